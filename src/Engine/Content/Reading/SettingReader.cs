namespace Solvane.Engine;

/// <summary>Reads what a setting says: a plain value, an element, something of the content, or a list of these.</summary>
internal sealed class SettingReader(ContentErrors errors)
{
    /// <summary>The text as a value of that type. Faults are told, and null comes back.</summary>
    public object? Read(Type type, string text, SettingPlace at)
    {
        if (WiredKinds.ElementOf(type) is { } element)
            return ReadList(type, element, text, at);
        if (type.IsValueType || type == typeof(string))
        {
            if (ValueReader.TryRead(type, text, out var value))
                return value;
            errors.Add(at.Place, $"{at.Member.NameOn(at.Owner)} takes {ValueReader.Describe(type)}, not '{text}'");
            return null;
        }

        return text.StartsWith('#')
            ? ReadReference(type, text[1..], at)
            : ContentOf.Find(type, text, RootOf(at.Node), errors, at.Place);
    }

    private static SceneObject? RootOf(TemplateNode? node)
    {
        var root = node?.Object.Transform;
        while (root?.Parent != null)
            root = root.Parent;
        return root?.Object;
    }

    private object? ReadReference(Type type, string name, SettingPlace at)
    {
        var target = name == "" ? at.Node : at.Scope.Find(name);
        if (target == null)
        {
            errors.AddUnknown(at.Place, "There is no element", name, at.Scope.Names);
            return null;
        }

        if (References.Find(target.Object, type) is { } value)
            return value;
        if (!target.IsBroken)
            errors.Add(at.Place, $"{at.Member.NameOn(at.Owner)} takes a {type.Name}, and {target.Object.Name} has none");
        return null;
    }

    private object ReadList(Type type, Type element, string text, SettingPlace at)
    {
        // Points need their commas, so lists of them are parted by spaces.
        var isPoints = element == typeof(Vector2) || element == typeof(Vector3) || element == typeof(Vector4);
        var list = new ListBuilder(type, element);
        foreach (var part in text.Split(isPoints ? ' ' : ',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            if (Read(element, part, at) is { } value)
                list.Add(value);
        }

        return list.Finish();
    }
}

/// <param name="Place">In the file.</param>
/// <param name="Owner">Has the member.</param>
/// <param name="Member">What takes the value, for messages.</param>
/// <param name="Node">The element that has the setting; null outside of templates.</param>
/// <param name="Scope">Has the elements that can be named there.</param>
internal readonly record struct SettingPlace(FilePlace Place, object Owner, WiredMember Member, TemplateNode? Node, TemplateScope Scope);
