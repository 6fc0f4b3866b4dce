namespace Solvane.Engine;

/// <summary>
/// Makes sprites of picture files. A file sprites.xml beside them may give borders and pivots, and tell which are finer than their size.
/// </summary>
internal static class SpriteFiles
{
    private static readonly Dictionary<string, Dictionary<string, SpriteSettings>> folders = [];

    /// <summary>The sprite reads its picture when it is first drawn.</summary>
    public static Sprite Read(string name, string path)
    {
        var folder = Path.GetDirectoryName(path)!;
        if (!folders.TryGetValue(folder, out var settings))
            folders[folder] = settings = ReadSettings(folder);
        var sprite = new Sprite(name, path);
        if (settings.TryGetValue(name, out var own))
            (sprite.Border, sprite.Pivot, sprite.IsFiner) = (own.Border, own.Pivot, own.IsFiner);
        return sprite;
    }

    public static void Reset() => folders.Clear();

    private static Dictionary<string, SpriteSettings> ReadSettings(string folder)
    {
        var settings = new Dictionary<string, SpriteSettings>();
        var file = Path.Combine(folder, "sprites.xml");
        if (!File.Exists(file))
            return settings;
        var errors = new ContentErrors();
        var pictures = Directory.GetFiles(folder).Select(f => Path.GetFileNameWithoutExtension(f)).ToHashSet();
        foreach (var element in ElementReader.Read(file, ContentFolder.Shown(file), errors)?.Children ?? [])
        {
            var name = element["name"] ?? "";
            if (!pictures.Contains(name))
                errors.AddUnknown(element.PlaceOf("name"), "There is no picture", name, pictures);
            var (border, pivot) = (Read<Vector4>(element, "border", errors), Read<Vector2>(element, "pivot", errors));
            var isFiner = Read<bool>(element, "finer", errors) == true;
            settings[name] = new SpriteSettings(
                border is { } b ? new Vector4(b.X, b.W, b.Z, b.Y) : default, pivot ?? new Vector2(0.5f), isFiner);
        }
        errors.Log();
        return settings;
    }

    private static T? Read<T>(Element element, string attribute, ContentErrors errors) where T : struct
    {
        if (element[attribute] is not { } text)
            return null;
        if (ValueReader.TryRead(typeof(T), text, out var value))
            return (T)value!;
        errors.Add(element.PlaceOf(attribute), $"{attribute} needs {ValueReader.Describe(typeof(T))}, not '{text}'");
        return null;
    }

    /// <param name="Border">Left, bottom, right and top, while files name left, top, right and bottom.</param>
    /// <param name="Pivot">From 0 to 1.</param>
    /// <param name="IsFiner">The picture has twice the sprite's pixels to each side.</param>
    private readonly record struct SpriteSettings(Vector4 Border, Vector2 Pivot, bool IsFiner);
}
