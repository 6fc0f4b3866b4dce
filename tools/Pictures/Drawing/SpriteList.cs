using System.Xml.Linq;

namespace Solvane.Pictures;

/// <summary>Writes the list beside a folder's pictures: those that are stretched by their middle or hang from another point.</summary>
public static class SpriteList
{
    public static void Write(string folder, IEnumerable<Picture> pictures)
    {
        var lines = pictures.Where(picture => picture.Border != "" || picture.Pivot != "")
            .OrderBy(picture => picture.Name, StringComparer.Ordinal)
            .Select(picture => new XElement("Sprite",
                new XAttribute("name", picture.Name),
                picture.Border == "" ? null : new XAttribute("border", Four(picture.Border)),
                picture.Pivot == "" ? null : new XAttribute("pivot", picture.Pivot)))
            .ToList();
        if (lines.Count > 0)
            File.WriteAllText(Path.Combine(folder, "sprites.xml"), new XElement("Sprites", lines) + "\n");
    }

    private static string Four(string border) => border.Contains(',') ? border : string.Join(',', Enumerable.Repeat(border, 4));
}
