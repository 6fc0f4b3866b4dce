/*
 * Reads the materials that models refer to by name, one for each element of an XML file. Load
 * hands each element to Read, which fills gaps with defaults and turns palette colours into linear
 * light. Shading can then add and multiply them, and ModelPainter turns the result back for the
 * screen.
 */
using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;

namespace Solvane.Pictures;

/// <summary>What a surface is made of.</summary>
public sealed class Material
{
    public required string Name { get; init; }
    public required Vector3 Colour { get; init; }
    /// <summary>The pattern's other colour: seams, dark panes, stripes.</summary>
    public required Vector3 Other { get; init; }
    public required Pattern Pattern { get; init; }
    public required Vector2 Tile { get; init; }
    /// <summary>Light that the surface, or the lit part of its pattern, gives off itself.</summary>
    public required Vector3 Glow { get; init; }
    public required float Shine { get; init; }
    public required float Mirror { get; init; }
    public required float Grain { get; init; }

    /// <summary>
    /// The element's name is the key, so two elements with the same name make ToDictionary throw.
    /// </summary>
    public static Dictionary<string, Material> Load(string file, Palette palette) =>
        XDocument.Load(file).Root!.Elements().Select(element => Read(element, palette)).ToDictionary(material => material.Name);

    /// <summary>
    /// Without "other" the second colour is the first at 0.35 of its light. "power" matters only
    /// together with "glow".
    /// </summary>
    private static Material Read(XElement element, Palette palette)
    {
        var colour = Linear(palette[element.Text("colour", "steel")]);
        return new Material
        {
            Name = element.Name.LocalName,
            Colour = colour,
            Other = element.Text("other") is { Length: > 0 } other ? Linear(palette[other]) : colour * 0.35f,
            Pattern = Patterns.Named(element.Text("pattern", "plain")),
            Tile = element.Numbers("tile", 1) switch { [var all] => new(all), [var x, var y] => new(x, y), _ => Vector2.One },
            Glow = element.Text("glow") is { Length: > 0 } glow ? Linear(palette[glow]) * element.Number("power", 2) : default,
            Shine = element.Number("shine", 0.12f),
            Mirror = element.Number("mirror"),
            Grain = element.Number("grain", 0.10f),
        };
    }

    /// <summary>
    /// Alpha is dropped. A byte of 128 becomes about 0.22, and ModelPainter.Shown takes the same
    /// power back.
    /// </summary>
    public static Vector3 Linear(SKColor colour) => new(Linear(colour.Red), Linear(colour.Green), Linear(colour.Blue));

    private static float Linear(byte part) => MathF.Pow(part / 255f, 2.2f);
}
