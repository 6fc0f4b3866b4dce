/*
 * Draws a flat shape from the attributes of its layer, where an empty or missing attribute leaves
 * its part out. Draw paints everything into one canvas layer from back to front: shadow, glow and
 * fill first, then hatch, inner light and rim clipped to the outline, and the edge last without
 * the clip. Fill and edge both get their paint from Gradient, and the other parts split their
 * attribute into a colour followed by numbers.
 */
using System.Xml.Linq;
using SkiaSharp;

namespace Solvane.Pictures;

/// <summary>
/// Draws one flat layer: shadow, glow, fill, inner light and edge of an outline. Light comes from the upper left,
/// so "rim" brightens the left and upper inside of the edge and fades towards the lower right.
/// </summary>
public sealed class ShapePainter(Palette palette, IconPaths icons)
{
    public void Draw(SKCanvas canvas, XElement layer, SKRect whole)
    {
        var outline = new Outline(layer, whole, icons);
        // The parts are joined at full strength and faded together when this layer is restored, so
        // the shadow does not show through a faded fill. Strength 50 gives an alpha of 127.
        canvas.SaveLayer(new SKPaint { Color = SKColors.White.WithAlpha((byte)(layer.Number("strength", 100) * 2.55f)) });
        if (layer.Text("shadow") is { Length: > 0 } shadow)
            DrawShadow(canvas, outline, shadow.Split(' '));
        if (layer.Text("glow") is { Length: > 0 } glow)
            DrawGlow(canvas, outline, glow.Split(' '));
        if (layer.Text("fill") is { Length: > 0 } fill)
            using (var paint = Gradient(layer, fill, outline.Box))
                canvas.DrawPath(outline.Path(), paint);
        // Hatch, inner light and rim rely on this clip to stay inside the outline. It must be
        // dropped before the edge is drawn, and the second Restore below closes the layer opened
        // at the top.
        canvas.Save();
        canvas.ClipPath(outline.Path(), antialias: true);
        if (layer.Text("hatch") is { Length: > 0 } hatch)
            DrawHatch(canvas, outline.Box, hatch.Split(' '));
        if (layer.Text("inner") is { Length: > 0 } inner)
            DrawInner(canvas, outline, inner.Split(' '));
        if (layer.Text("rim") is { Length: > 0 } rim)
            DrawRim(canvas, outline, layer.Number("rimAt"), rim.Split(' '));
        canvas.Restore();
        if (layer.Text("edge") is { Length: > 0 } edge)
            DrawEdge(canvas, layer, outline, edge);
        canvas.Restore();
    }

    /// <summary>
    /// Fill and edge both come here with the same layer, so "stops", "radial" and "angle" apply to
    /// both. One colour gives a plain paint, and those attributes are then not read.
    /// </summary>
    private SKPaint Gradient(XElement layer, string colours, SKRect box)
    {
        var stops = palette.List(colours);
        // Stretched pictures must not be dithered, or the dots would become streaks; they are all small.
        var paint = new SKPaint { IsAntialias = true, IsDither = box.Width > 200 && box.Height > 100, Color = stops[0] };
        if (stops.Length == 1)
            return paint;
        // The paint's alpha also scales the shader's, so a half-transparent first stop left here
        // would thin out the whole gradient.
        paint.Color = SKColors.White;
        // Percentages become shares from 0 to 1, one for each colour; null spreads the colours
        // evenly.
        var places = layer.Numbers("stops") is { Length: > 0 } given ? [.. given.Select(place => place / 100)] : (float[]?)null;
        if (layer.Text("radial") is { Length: > 0 } radial)
        {
            // The three numbers are the centre's x and y in percent of the box and the radius in
            // percent of its longer side. "50 30 60" in a box of 100 by 50 puts the centre at (50,
            // 15) from its corner, with radius 60.
            var (centre, reach) = (Reading.Numbers(radial), Math.Max(box.Width, box.Height));
            paint.Shader = SKShader.CreateRadialGradient(
                new SKPoint(box.Left + (box.Width * centre[0] / 100), box.Top + (box.Height * centre[1] / 100)),
                reach * centre[2] / 100, stops, places, SKShaderTileMode.Clamp);
            return paint;
        }
        // y grows downwards, so the default of 90 runs from top to bottom and 0 from left to
        // right.
        var angle = layer.Number("angle", 90) * MathF.PI / 180;
        var (x, y) = (MathF.Cos(angle) * box.Width / 2, MathF.Sin(angle) * box.Height / 2);
        paint.Shader = SKShader.CreateLinearGradient(
            new SKPoint(box.MidX - x, box.MidY - y), new SKPoint(box.MidX + x, box.MidY + y), stops, places, SKShaderTileMode.Clamp);
        return paint;
    }

    /// <summary>Shadow: colour, right, down, softness.</summary>
    private void DrawShadow(SKCanvas canvas, Outline outline, string[] shadow)
    {
        var numbers = shadow[1..].Select(Reading.Number).ToArray();
        using var paint = new SKPaint { IsAntialias = true, Color = palette[shadow[0]], MaskFilter = Blur(numbers[2]) };
        canvas.Save();
        canvas.Translate(numbers[0], numbers[1]);
        canvas.DrawPath(outline.Path(), paint);
        canvas.Restore();
    }

    /// <summary>Glow: colour and softness, all around.</summary>
    private void DrawGlow(SKCanvas canvas, Outline outline, string[] glow)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = palette[glow[0]], MaskFilter = Blur(Reading.Number(glow[1])) };
        canvas.DrawPath(outline.Path(), paint);
    }

    /// <summary>Inner: colour and softness of a light that seeps in from the edge.</summary>
    private void DrawInner(SKCanvas canvas, Outline outline, string[] inner)
    {
        // The stroke is centred on the edge and as wide as the softness. The clip set in Draw
        // hides its outer half, and the blur carries the rest inwards.
        var softness = Reading.Number(inner[1]);
        using var paint = new SKPaint
        {
            IsAntialias = true, Color = palette[inner[0]], MaskFilter = Blur(softness), IsStroke = true, StrokeWidth = softness,
        };
        canvas.DrawPath(outline.Path(), paint);
    }

    private void DrawRim(SKCanvas canvas, Outline outline, float at, string[] rim)
    {
        // The width may be left out and is then 1.
        var (colour, width) = (palette[rim[0]], rim.Length > 1 ? Reading.Number(rim[1]) : 1);
        var box = outline.Box;
        using var paint = new SKPaint
        {
            IsAntialias = true, IsStroke = true, StrokeWidth = width,
            Shader = SKShader.CreateLinearGradient(new SKPoint(box.Left, box.Top), new SKPoint(box.Left + (box.Width * 0.3f), box.Bottom),
                [colour, colour.WithAlpha((byte)(colour.Alpha * 0.35f)), colour.WithAlpha(0)], [0, 0.45f, 1], SKShaderTileMode.Clamp),
        };
        // A stroke spreads half its width to each side of its path, so that half is added to the
        // distance: "rimAt" 2 with width 1 asks for 2.5.
        canvas.DrawPath(outline.Path(at + (width / 2)), paint);
    }

    /// <summary>Hatch: colour, step and width of slanted lines.</summary>
    private void DrawHatch(SKCanvas canvas, SKRect box, string[] hatch)
    {
        var (step, width) = (Reading.Number(hatch[1]), Reading.Number(hatch[2]));
        using var paint = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = width, Color = palette[hatch[0]] };
        // Each line moves right by as much as it climbs, so the first must start a box height left
        // of the box to reach the upper left corner. A box 100 wide and 40 high with step 10 takes
        // 14 lines. The step must be above zero for the loop to end, and the extra unit at both
        // ends keeps the line ends out of sight.
        for (var x = box.Left - box.Height; x < box.Right; x += step)
            canvas.DrawLine(x, box.Bottom + 1, x + box.Height + 2, box.Top - 1, paint);
    }

    private void DrawEdge(SKCanvas canvas, XElement layer, Outline outline, string edge)
    {
        var width = layer.Number("width", 1.5f);
        // The gradient spans the same box as the fill's, not the stroke's own bounds.
        using var paint = Gradient(layer, edge, outline.Box);
        (paint.IsStroke, paint.StrokeWidth, paint.StrokeJoin) = (true, width, SKStrokeJoin.Miter);
        if (layer.Text("ends") == "round")
            (paint.StrokeCap, paint.StrokeJoin) = (SKStrokeCap.Round, SKStrokeJoin.Round);
        canvas.DrawPath(outline.Path(width / 2), paint);
    }

    /// <summary>
    /// Null leaves the paint without a mask filter, so a softness of 0 draws a sharp shape;
    /// otherwise half the softness is the blur's sigma.
    /// </summary>
    private static SKMaskFilter? Blur(float softness) => softness > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, softness / 2) : null;
}
