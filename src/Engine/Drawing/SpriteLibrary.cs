/*
 * Keeps a table from names to sprites, filled from one content folder. Open empties it, enters the
 * pictures by short name and by path, and only then applies the sprites.xml files, because these
 * look up their sprites in the finished table. An unknown sprite or a bad list of numbers is
 * logged and skipped, so the rest still loads.
 */
using System.Globalization;
using System.Xml;
using System.Xml.Linq;

namespace Solvane.Engine;

/// <summary>The sprites of the content folder by name. Pictures are read when they are first drawn.</summary>
internal static class SpriteLibrary
{
    /// <summary>
    /// Both keys of a picture lead to the same object, so settings applied through one show through
    /// the other.
    /// </summary>
    private static readonly Dictionary<string, Sprite> sprites = new(StringComparer.Ordinal);

    public static IReadOnlyCollection<string> Names => sprites.Keys;

    /// <summary>Lists all pictures below that folder. Beside them, sprites.xml may give borders and pivots.</summary>
    public static void Open(string folder)
    {
        Reset();
        if (!Directory.Exists(folder))
            return;
        // The file system promises no order; sorting settles which of two namesakes gets the short
        // name.
        foreach (var file in Directory.EnumerateFiles(folder, "*.png", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            Add(folder, file);
        foreach (var file in Directory.EnumerateFiles(folder, "sprites.xml", SearchOption.AllDirectories))
            ReadSettings(file);
    }

    /// <summary>By file name, or by folder and file name; null when there is none.</summary>
    public static Sprite? Find(string name) => sprites.GetValueOrDefault(name);

    public static void Reset() => sprites.Clear();

    private static void Add(string folder, string file)
    {
        var name = Path.GetFileNameWithoutExtension(file);
        var sprite = new Sprite(name, file);
        if (!sprites.TryAdd(name, sprite))
            EngineLog.Warning($"{file}: another sprite has the same name and comes first.");
        // Below content, content/ui/ok.png gets the key ui/ok, by which it is found even when
        // another picture holds ok.
        sprites[Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/')] = sprite;
    }

    private static void ReadSettings(string file)
    {
        try
        {
            var folder = Path.GetFileName(Path.GetDirectoryName(file));
            // The whole document is parsed before the first element is applied, so malformed XML
            // changes no sprite.
            foreach (var element in XDocument.Load(file, LoadOptions.SetLineInfo).Root!.Elements("Sprite"))
                Apply(element, $"{file}({((IXmlLineInfo)element).LineNumber})", folder!);
        }
        catch (XmlException e)
        {
            EngineLog.Error(e, file);
        }
    }

    private static void Apply(XElement element, string place, string folder)
    {
        var name = element.Attribute("name")?.Value ?? "";
        // For ok in ui/sprites.xml this tries ui/ok before ok.
        if ((Find($"{folder}/{name}") ?? Find(name)) is not { } sprite)
        {
            EngineLog.Error($"{place}: there is no sprite '{name}'.");
            return;
        }
        if (Numbers(element, "border", 4, place) is { } border)
            sprite.Border = new Vector4(border[0], border[3], border[1], border[2]);
        if (Numbers(element, "pivot", 2, place) is { } pivot)
            sprite.Pivot = new Vector2(pivot[0], pivot[1]);
    }

    /// <summary>
    /// Null without a message when the attribute is missing, and with one when it is malformed;
    /// either way the caller keeps the sprite's value.
    /// </summary>
    private static float[]? Numbers(XElement element, string attribute, int count, string place)
    {
        if (element.Attribute(attribute) is not { } text)
            return null;
        var parts = text.Value.Split(',');
        var numbers = new float[parts.Length];
        for (var i = 0; i < parts.Length; i++)
        {
            // One unreadable part empties the array: "0.5,x" ends with length 0 and fails the
            // count check below.
            if (!float.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i]))
                numbers = [];
            if (numbers.Length == 0)
                break;
        }
        if (numbers.Length == count)
            return numbers;
        EngineLog.Error($"{place}: {attribute} needs {count} numbers, not '{text.Value}'.");
        return null;
    }
}
