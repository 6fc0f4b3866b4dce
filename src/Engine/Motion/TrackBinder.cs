/*
 * Turns a track read from content into a BoundTrack that writes to a live object, and returns it
 * with that object. Bind finds the object by name, then looks for a dot in the field: without one,
 * BindObject picks a setting of the object or its transform; with one, BindField picks a wired
 * member of a component. Values of float, vector and colour type get a SmoothTrack with a typed
 * setter and a mixing function, the rest a SteppedTrack that sets boxed values. A failure at any
 * step travels back to the caller as null. Compiled setters are shared by all binds.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace Solvane.Engine;

/// <summary>Finds the object and the field that a track moves.</summary>
internal static class TrackBinder
{
    /// <summary>Settings of the object itself, by the names that templates use.</summary>
    private static readonly string[] objectFields = ["active", "position", "rotation", "scale", "at", "size"];

    /// <summary>Compiling one takes longer than all else that a new object's animation needs.</summary>
    private static readonly Dictionary<FieldInfo, DynamicMethod> setters = [];

    /// <returns>Null, and an error, when there is no such object or field.</returns>
    public static (BoundTrack Track, SceneObject Target)? Bind(FileTrack track, SceneObject root, ContentErrors errors)
    {
        if (Find(root, track.On) is not { } target)
        {
            errors.AddUnknown(track.Place, $"{root.Name} has nothing below it that is named", track.On, NamesBelow(root));
            return null;
        }

        // Only the first dot splits: "Lamp.glow" gives class "Lamp" and field "glow", while
        // "position" has no dot, gives -1 and is taken as a setting of the object itself.
        var dot = track.Field.IndexOf('.');
        var bound = dot < 0
            ? BindObject(track, target, errors)
            : BindField(track, target, track.Field[..dot], track.Field[(dot + 1)..], errors);
        return bound == null ? null : (bound, target);
    }

    private static BoundTrack? BindObject(FileTrack track, SceneObject target, ContentErrors errors)
    {
        var transform = target.Transform;
        switch (track.Field)
        {
            case "active":
                // Flags have nothing between them to mix, so they are stepped. They are read as
                // bool first, so that a bad text is reported, and then boxed, since SteppedTrack
                // holds objects.
                return Values<bool>(track, errors) is { } flags
                    ? new SteppedTrack(track.Times, [.. flags.Cast<object>()], v => target.SetActive((bool)v!))
                    : null;
            case "position":
                return Smooth<Vector3>(track, v => transform.LocalPosition = v, Vector3.Lerp, errors);
            case "rotation":
                // Angles are mixed axis by axis as plain numbers, not as rotations: halfway
                // between 0 and 720 is 360, so a track can ask for whole turns.
                return Smooth<Vector3>(track, v => transform.LocalAngles = v, Vector3.Lerp, errors);
            case "scale":
                return Smooth<Vector3>(track, v => transform.LocalScale = v, Vector3.Lerp, errors);
            // The guard belongs to the match: on a transform that is no UIRect, "at" and "size"
            // fall through to the default and are reported as unknown.
            case "at" when transform is UIRect rect:
                return Smooth<Vector2>(track, v => rect.AnchoredPosition = v, Vector2.Lerp, errors);
            case "size" when transform is UIRect rect:
                return Smooth<Vector2>(track, v => rect.SizeDelta = v, Vector2.Lerp, errors);
            default:
                errors.AddUnknown(track.Place, "An object has no field", track.Field, objectFields);
                return null;
        }
    }

    private static BoundTrack? BindField(FileTrack track, SceneObject target, string className, string field, ContentErrors errors)
    {
        if (target.Find(className) is not { } component)
        {
            errors.AddUnknown(track.Place, $"{target.Name} has no", className, target.Components.Select(c => c.GetType().Name));
            return null;
        }

        var members = WiredClass.Of(component.GetType());
        if (members.Find(field) is not { } member)
        {
            errors.AddUnknown(track.Place, $"{className} has no wired field", field, members.Names);
            return null;
        }

        // Types must match exactly, since each branch needs its own closed generic setter and
        // mixing function. A whole number, for example, is not widened to float but goes on to
        // Stepped.
        if (member.Type == typeof(float))
            return Smooth(track, Setter<float>(component, member), float.Lerp, errors);
        if (member.Type == typeof(Vector2))
            return Smooth(track, Setter<Vector2>(component, member), Vector2.Lerp, errors);
        if (member.Type == typeof(Vector3))
            return Smooth(track, Setter<Vector3>(component, member), Vector3.Lerp, errors);
        if (member.Type == typeof(Colour))
            return Smooth(track, Setter<Colour>(component, member), Colour.Lerp, errors);
        return Stepped(track, component, member, errors);
    }

    private static SmoothTrack<T>? Smooth<T>(
        FileTrack track, Action<T> set, Func<T, T, float, T> mix, ContentErrors errors) where T : struct =>
        Values<T>(track, errors) is { } values ? new SmoothTrack<T>(track.Times, values, track.Ease, set, mix) : null;

    private static SteppedTrack? Stepped(FileTrack track, Component component, WiredMember member, ContentErrors errors)
    {
        // Strings are reference types but are read from the text like values. Other reference
        // types are looked up as content by ContentOf.
        var isValue = member.Type.IsValueType || member.Type == typeof(string);
        var values = new object?[track.Values.Length];
        for (var i = 0; i < values.Length; i++)
        {
            if (!isValue)
                values[i] = ContentOf.Find(member.Type, track.Values[i], null, errors, track.Place);
            else if (!ValueReader.TryRead(member.Type, track.Values[i], out values[i]))
                errors.Add(track.Place, $"{track.Field} takes {ValueReader.Describe(member.Type)}, not '{track.Values[i]}'");
            // One missing value gives up the whole track, so a SteppedTrack made here holds no
            // nulls.
            if (values[i] == null)
                return null;
        }

        return new SteppedTrack(track.Times, values, v => member.Set(component, v));
    }

    /// <summary>
    /// Reads all values or none: the first text that does not fit adds an error and returns null. A
    /// track without values gives an empty array, which callers do not take for a failure.
    /// </summary>
    private static T[]? Values<T>(FileTrack track, ContentErrors errors) where T : struct
    {
        var values = new T[track.Values.Length];
        for (var i = 0; i < values.Length; i++)
        {
            if (!ValueReader.TryRead(typeof(T), track.Values[i], out var value))
            {
                errors.Add(track.Place, $"{track.Field} takes {ValueReader.Describe(typeof(T))}, not '{track.Values[i]}'");
                return null;
            }

            values[i] = (T)value!;
        }

        return values;
    }

    /// <summary>A setter that needs no boxing, since it runs in every frame.</summary>
    private static Action<T> Setter<T>(Component owner, WiredMember member)
    {
        // Without a field the member has to be a property with a setter; passing true also finds
        // one that is not public.
        if (member.Field is not { } field)
            return member.Property!.GetSetMethod(true)!.CreateDelegate<Action<T>>(owner);
        // The method is cached by field and not the delegate, because a delegate is bound to one
        // owner while the method serves every component with that field.
        if (!setters.TryGetValue(field, out var setter))
            setters[field] = setter = MakeSetter(field);
        return setter.CreateDelegate<Action<T>>(owner);
    }

    private static DynamicMethod MakeSetter(FieldInfo field)
    {
        // Does the same as ((DeclaringType)owner).field = value. The owner comes in as object, so
        // CreateDelegate can bind any component as first argument, and the value keeps the field's
        // own type, so it is not boxed. The last argument skips visibility checks, which lets the
        // method write private fields.
        var method = new DynamicMethod($"Set{field.Name}", null, [typeof(object), field.FieldType], typeof(TrackBinder).Module, true);
        var code = method.GetILGenerator();
        code.Emit(OpCodes.Ldarg_0);
        code.Emit(OpCodes.Castclass, field.DeclaringType!);
        code.Emit(OpCodes.Ldarg_1);
        code.Emit(OpCodes.Stfld, field);
        code.Emit(OpCodes.Ret);
        return method;
    }

    private static SceneObject? Find(SceneObject o, string name)
    {
        // An empty name means the object the search starts from. Otherwise the search goes depth
        // first and the first match wins, so a grandchild under the first child comes before a
        // second child of the same name.
        if (name == "" || o.Name == name)
            return o;
        foreach (var child in o.Transform.Children)
        {
            if (Find(child.Object, name) is { } match)
                return match;
        }

        return null;
    }

    /// <summary>
    /// Lists each child before the names beneath it, without the object itself: A holding B,
    /// followed by C, gives A, B, C.
    /// </summary>
    private static IEnumerable<string> NamesBelow(SceneObject o) =>
        o.Transform.Children.SelectMany(c => NamesBelow(c.Object).Prepend(c.Object.Name));
}
