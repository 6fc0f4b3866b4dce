/*
 * Writes a layer's text centred in its box: first a dark outline, then the fill over it, so that
 * half of the outline stays visible around the letters. Draw takes its measures from the layer's
 * attributes. Face loads each font file at first use and keeps it in a dictionary shared by later
 * calls.
 */
using System.Xml.Linq;
using SkiaSharp;

namespace Solvane.Pictures;

/// <summary>Writes short marks such as "3h" or "II" into pictures.</summary>
public sealed class TextPainter(Palette palette, string fonts)
{
    private readonly Dictionary<string, SKTypeface> faces = [];

    public void Draw(SKCanvas canvas, XElement layer, SKRect whole)
    {
        var (box, text, size) = (layer.Box(whole), layer.Text("text"), layer.Number("high", 24));
        if (text == "")
            return;
        using var paint = new SKPaint { Typeface = Face(layer.Text("font", "Exo2-Bold")),
            TextSize = size, IsAntialias = true, TextAlign = SKTextAlign.Center };
        var widest = layer.Number("wide", box.Width);
        // Text that is too wide shrinks in proportion: size 24, measured as 60 where 40 is
        // allowed, becomes 16.
        if (paint.MeasureText(text) is var width && width > widest)
            paint.TextSize = size * widest / width;
        var (x, y) = (box.MidX, box.MidY + (paint.TextSize * 0.36f));
        (paint.IsStroke, paint.StrokeWidth, paint.StrokeJoin, paint.Color) =
            (true, size * 0.22f, SKStrokeJoin.Round, palette["#050B16/90"]);
        canvas.DrawText(text, x, y, paint);
        (paint.IsStroke, paint.Color) = (false, palette[layer.Text("fill", "white")]);
        canvas.DrawText(text, x, y, paint);
    }

    private SKTypeface Face(string name)
    {
        lock (faces)
        {
            // FromFile gives null for a file it cannot load, and the throw comes before Add, so a
            // failed name is not kept.
            if (!faces.TryGetValue(name, out var face))
                faces.Add(name, face = SKTypeface.FromFile(Path.Combine(fonts, name + ".ttf"))
                    ?? throw new RecipeException($"no font '{name}'"));
            return face;
        }
    }
}
