/*
 * Sets up a scene object from the attributes that belong to the object and not to its components.
 * Apply handles rectangle, position, rotation, scale and layer, in this order, and expects the
 * parent to have been done before. A value that cannot be read is told to the errors and then
 * counts as missing, so the default stands. IsOne tells which attributes to keep from the
 * components, also those handled elsewhere, such as id, to, add and key.
 */
namespace Solvane.Engine;

/// <summary>The attributes that set up the scene object itself: its name, place and size.</summary>
internal static class ObjectSettings
{
    /// <summary>Where an anchor's name puts the lower left and the upper right anchor.</summary>
    private static readonly Dictionary<string, Vector4> anchors = new()
    {
        ["top-left"] = new(0, 1, 0, 1),
        ["top"] = new(0.5f, 1, 0.5f, 1),
        ["top-right"] = new(1, 1, 1, 1),
        ["left"] = new(0, 0.5f, 0, 0.5f),
        ["centre"] = new(0.5f, 0.5f, 0.5f, 0.5f),
        ["right"] = new(1, 0.5f, 1, 0.5f),
        ["bottom-left"] = new(0, 0, 0, 0),
        ["bottom"] = new(0.5f, 0, 0.5f, 0),
        ["bottom-right"] = new(1, 0, 1, 0),
        ["stretch"] = new(0, 0, 1, 1),
        ["stretch-top"] = new(0, 1, 1, 1),
        ["stretch-middle"] = new(0, 0.5f, 1, 0.5f),
        ["stretch-bottom"] = new(0, 0, 1, 0),
        ["stretch-left"] = new(0, 0, 0, 1),
        ["stretch-centre"] = new(0.5f, 0, 0.5f, 1),
        ["stretch-right"] = new(1, 0, 1, 1),
    };

    /// <summary>
    /// Has to stand above names, since static fields are filled in the order they are written.
    /// </summary>
    private static readonly string[] rectOnly = ["anchor", "pivot", "at", "size", "inset"];
    private static readonly HashSet<string> names =
        [.. rectOnly, "id", "name", "to", "active", "add", "objectLayer", "position", "rotation", "scale", "key"];

    public static bool IsOne(string attribute) => names.Contains(attribute);

    /// <summary>The object's name by an id, which may lead into a record or a list.</summary>
    public static string NameOf(string id)
    {
        // 'Window.Rows[]' becomes 'Rows'. Without a dot LastIndexOf gives -1, and the whole name
        // is kept.
        var name = id.EndsWith("[]", StringComparison.Ordinal) ? id[..^2] : id;
        return name[(name.LastIndexOf('.') + 1)..];
    }

    public static bool NeedRect(TemplateNode node) => node.Settings.Exists(s => Array.IndexOf(rectOnly, s.Name) >= 0);

    /// <summary>Sets name, layer and place. Whether the object is active is left to the caller.</summary>
    public static void Apply(TemplateNode node, ContentErrors errors)
    {
        var transform = node.Object.Transform;
        // Comes first, so that position replaces what 'at' gave where both are written.
        if (transform is UIRect rect)
            ApplyRect(node, rect, errors);
        if (Read<Vector3>(node, "position", errors) is { } position)
            Move(transform, position);
        if (Read<Vector3>(node, "rotation", errors) is { } rotation)
            transform.LocalAngles = rotation;
        if (Read<Vector3>(node, "scale", errors) is { } scale)
            transform.LocalScale = scale;
        // Parents come first, so what is below a layer's object belongs to it, too.
        node.Object.Layer = transform.Parent?.Object.Layer ?? 0;
        if (node.Find("objectLayer") is not { } layer)
            return;
        // With an unknown name the parent's layer stays.
        if (Layers.Index(layer.Value) is var index and >= 0)
            node.Object.Layer = index;
        else
            errors.AddUnknown(layer.Place, "There is no layer", layer.Value, Layers.Names);
    }

    private static void Move(Transform transform, Vector3 position)
    {
        // The parent's rectangle is not known for good yet, so a rectangle is moved from its anchors.
        if (transform is UIRect rect)
            rect.AnchoredPosition = new Vector2(position.X, position.Y);
        // For a rectangle only Z is taken here, as X and Y were set through its anchors.
        transform.LocalPosition = transform is UIRect ? transform.LocalPosition with { Z = position.Z } : position;
    }

    private static void ApplyRect(TemplateNode node, UIRect rect, ContentErrors errors)
    {
        var anchor = ReadAnchor(node, errors);
        (rect.AnchorLow, rect.AnchorHigh) = (new Vector2(anchor.X, anchor.Y), new Vector2(anchor.Z, anchor.W));
        // Without a pivot it is the middle between the anchors: 'top-left' gives (0, 1), 'stretch'
        // gives (0.5, 0.5).
        rect.Pivot = Read<Vector2>(node, "pivot", errors) ?? (rect.AnchorLow + rect.AnchorHigh) / 2;
        // An axis stretches when its two anchors differ. 'stretch-top' has (0, 1) and (1, 1), so X
        // stretches and Y does not, and the size without a setting is (0, 100).
        var stretches = (X: anchor.X != anchor.Z, Y: anchor.Y != anchor.W);
        rect.SizeDelta = Read<Vector2>(node, "size", errors) ?? new Vector2(stretches.X ? 0 : 100, stretches.Y ? 0 : 100);
        rect.AnchoredPosition = Read<Vector2>(node, "at", errors) ?? default;
        if (Read<Vector4>(node, "inset", errors) is { } inset)
        {
            // Only stretched axes take the inset, in the order left, bottom, right, top, with the
            // last two negated: 10, 20, 30, 40 on 'stretch' gives the offsets (10, 20) and (-30,
            // -40). The other axes get their own offsets back.
            var (low, high) = (rect.OffsetLow, rect.OffsetHigh);
            rect.OffsetLow = new Vector2(stretches.X ? inset.X : low.X, stretches.Y ? inset.Y : low.Y);
            rect.OffsetHigh = new Vector2(stretches.X ? -inset.Z : high.X, stretches.Y ? -inset.W : high.Y);
        }
    }

    private static Vector4 ReadAnchor(TemplateNode node, ContentErrors errors)
    {
        if (node.Find("anchor") is not { } setting)
            return anchors["centre"];
        if (anchors.TryGetValue(setting.Value, out var anchor))
            return anchor;
        // Four numbers also do, as the lower left and then the upper right anchor.
        if (setting.Value.Contains(',') && ValueReader.TryRead(typeof(Vector4), setting.Value, out var four))
            return (Vector4)four!;
        errors.AddUnknown(setting.Place, "There is no anchor", setting.Value, anchors.Keys);
        return anchors["centre"];
    }

    private static T? Read<T>(TemplateNode node, string name, ContentErrors errors) where T : struct
    {
        if (node.Find(name) is not { } setting)
            return null;
        if (ValueReader.TryRead(typeof(T), setting.Value, out var value))
            return (T)value!;
        errors.Add(setting.Place, $"{name} takes {ValueReader.Describe(typeof(T))}, not '{setting.Value}'");
        return null;
    }
}
