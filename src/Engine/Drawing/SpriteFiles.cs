using System.Globalization;
using System.Xml;
using System.Xml.Linq;

namespace Solvane.Engine;

/// <summary>Makes sprites of picture files. A file sprites.xml beside them may give borders and pivots.</summary>
internal static class SpriteFiles
{
    private static readonly Dictionary<string, Dictionary<string, SpriteSettings>> folders = [];

    /// <summary>The sprite reads its picture when it is first drawn.</summary>
    public static Sprite Read(string name, string path)
    {
        var folder = Path.GetDirectoryName(path)!;
        if (!folders.TryGetValue(folder, out var settings))
            folders[folder] = settings = ReadSettings(Path.Combine(folder, "sprites.xml"));
        var sprite = new Sprite(name, path);
        if (settings.TryGetValue(name, out var own))
            (sprite.Border, sprite.Pivot) = (own.Border, own.Pivot);
        return sprite;
    }

    public static void Reset() => folders.Clear();

    private static Dictionary<string, SpriteSettings> ReadSettings(string file)
    {
        var settings = new Dictionary<string, SpriteSettings>();
        if (!File.Exists(file))
            return settings;
        try
        {
            foreach (var element in XDocument.Load(file, LoadOptions.SetLineInfo).Root!.Elements("Sprite"))
            {
                var place = $"{file}({((IXmlLineInfo)element).LineNumber})";
                var name = element.Attribute("name")?.Value ?? "";
                if (!File.Exists(Path.Combine(Path.GetDirectoryName(file)!, name + ".png")))
                    EngineLog.Error($"{place}: there is no picture '{name}.png' beside this file.");
                settings[name] = ReadSettings(element, place);
            }
        }
        catch (XmlException e)
        {
            EngineLog.Error(e, file);
        }
        return settings;
    }

    private static SpriteSettings ReadSettings(XElement element, string place)
    {
        var border = Numbers(element, "border", 4, place) ?? [0, 0, 0, 0];
        var pivot = Numbers(element, "pivot", 2, place) ?? [0.5f, 0.5f];
        return new SpriteSettings(new Vector4(border[0], border[3], border[2], border[1]), new Vector2(pivot[0], pivot[1]));
    }

    private static float[]? Numbers(XElement element, string attribute, int count, string place)
    {
        if (element.Attribute(attribute)?.Value is not { } text)
            return null;
        var parts = text.Split(',');
        var numbers = new float[parts.Length];
        var isValid = parts.Length == count;
        for (var i = 0; i < parts.Length; i++)
            isValid &= float.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i]);
        if (isValid)
            return numbers;
        EngineLog.Error($"{place}: {attribute} needs {count} numbers, not '{text}'.");
        return null;
    }

    /// <param name="Border">Left, bottom, right and top.</param>
    /// <param name="Pivot">From 0 to 1.</param>
    private readonly record struct SpriteSettings(Vector4 Border, Vector2 Pivot);
}
