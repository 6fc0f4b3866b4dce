using System.Xml.Linq;

namespace Solvane.Pictures;

/// <summary>Writes the list beside a folder's pictures: those that are stretched by their middle or hang from another point.</summary>
public static class SpriteList
{
    /// <summary>Pictures that were not drawn this time keep their line.</summary>
    public static void Write(string folder, IEnumerable<Picture> pictures, ISet<Picture> drawn)
    {
        var file = Path.Combine(folder, "sprites.xml");
        var known = File.Exists(file)
            ? XDocument.Load(file).Root!.Elements().ToDictionary(line => line.Text("name"))
            : [];
        var lines = pictures.OrderBy(picture => picture.Name, StringComparer.Ordinal)
            .Select(picture => drawn.Contains(picture) ? Line(picture) : known.GetValueOrDefault(picture.Name))
            .Where(line => line?.Attributes().Count() > 1)
            .ToList();
        if (lines.Count > 0)
            File.WriteAllText(file, new XElement("Sprites", lines) + "\n");
    }

    private static XElement Line(Picture picture) => new("Sprite",
        new XAttribute("name", picture.Name),
        picture.Border == "" ? null : new XAttribute("border", Four(picture.Border)),
        picture.Pivot == "" ? null : new XAttribute("pivot", picture.Pivot),
        picture.IsFiner ? new XAttribute("finer", true) : null);

    private static string Four(string border) => border.Contains(',') ? border : string.Join(',', Enumerable.Repeat(border, 4));
}
