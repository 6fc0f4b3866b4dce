/*
 * Turns colour expressions into SKColor values, using a dictionary filled once at loading. The
 * indexer matches the text, looks up or parses the base colour, applies the shifts in order
 * through Mix and scales the alpha last; List does this for each part of a spaced list.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using SkiaSharp;

namespace Solvane.Pictures;

/// <summary>The game's colours by name. "cyan+20/50" is cyan, 20 % lighter, at half strength.</summary>
public sealed partial class Palette
{
    private readonly Dictionary<string, SKColor> colours = [];

    private Palette(XElement root)
    {
        foreach (var colour in root.Elements())
            colours.Add(colour.Name.LocalName, SKColor.Parse(colour.Attribute("is")!.Value));
    }

    public static Palette Load(string file) => new(XDocument.Load(file).Root!);

    public SKColor this[string text]
    {
        get
        {
            var parts = Expression().Match(text.Trim());
            var name = parts.Groups["name"].Value;
            // Success is tested first, since a failed match leaves the name empty and name[0]
            // would then throw.
            if (!parts.Success || (name[0] != '#' && !colours.ContainsKey(name)))
                throw new RecipeException($"unknown colour '{text}'");
            var colour = name[0] == '#' ? SKColor.Parse(name) : colours[name];
            foreach (Capture step in parts.Groups["shift"].Captures)
            {
                var shift = float.Parse(step.Value, CultureInfo.InvariantCulture) / 100;
                // Each shift works on the result of the one before: "-40-35" keeps 0.6 * 0.65 = 39
                // % of the base and takes the rest from "dark". The file must therefore define
                // "light" and "dark".
                colour = Mix(colour, shift > 0 ? colours["light"] : colours["dark"], Math.Abs(shift));
            }
            if (parts.Groups["alpha"].Success)
            {
                var strength = float.Parse(parts.Groups["alpha"].Value, CultureInfo.InvariantCulture) / 100;
                // Strength scales the alpha the colour already has: 255 at "/50" gives 127.5,
                // which rounds to 128.
                colour = colour.WithAlpha((byte)MathF.Round(colour.Alpha * strength));
            }
            return colour;
        }
    }

    public SKColor[] List(string text) => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(part => this[part])];

    public static SKColor Mix(SKColor from, SKColor to, float share) => new(
        (byte)MathF.Round(from.Red + ((to.Red - from.Red) * share)),
        (byte)MathF.Round(from.Green + ((to.Green - from.Green) * share)),
        (byte)MathF.Round(from.Blue + ((to.Blue - from.Blue) * share)),
        from.Alpha);

    [GeneratedRegex(@"^(?<name>#[0-9A-Fa-f]+|[a-z][A-Za-z]*)(?<shift>[+-]\d+)*(/(?<alpha>\d+))?$")]
    private static partial Regex Expression();
}
