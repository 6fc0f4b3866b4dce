/*
 * Lights an outline pixel by pixel as a raised plate and lays it over its own shadow, line and
 * sides. Draw rasterises the outline into a mask at Finer times the size, Surface turns the
 * distance from the edge into a height, and Shade derives a normal and a colour from the height's
 * slopes. The shaded bitmap is then shrunk and drawn last, over the parts drawn straight from the
 * path. Mask, heights and pixels share one width and height and are indexed row by row.
 */
using System.Runtime.InteropServices;
using System.Xml.Linq;
using SkiaSharp;

namespace Solvane.Pictures;

/// <summary>
/// Draws an outline as if cut from a plate: its face is flat, the distance to its edge rounds only the rim, and the common
/// light from the upper left gives shade, gleam and a faint second light from below. This makes flat icons one family.
/// </summary>
public sealed class ReliefPainter(Palette palette, IconPaths icons)
{
    private const int Finer = 3;

    public void Draw(SKCanvas canvas, XElement layer, SKRect whole)
    {
        var outline = new Outline(layer, whole, icons).Path();
        var (width, height) = ((int)whole.Width * Finer, (int)whole.Height * Finer);
        using var mask = Mask(outline, width, height);
        var alpha = new float[width * height];
        var pixels = mask.GetPixelSpan();
        // Bitmap rows may be padded, so the offset goes through RowBytes: with a width of 30, i =
        // 65 is row 2, column 5.
        for (var i = 0; i < alpha.Length; i++)
            alpha[i] = pixels[(i / width * mask.RowBytes) + (i % width)] / 255f;

        // The heights are measured in the finer pixels, so the rim's width has to grow with them:
        // 2.2 becomes 6.6.
        var bevel = layer.Number("bevel", 2.2f) * Finer;
        var surface = Surface(alpha, width, height, bevel);
        using var relief = Shade(surface, alpha, width, height, bevel, palette.List(layer.Text("fill", "steel-40 steel light")), layer);

        // The default fill must match the one given to Shade above, because the sides take their
        // colour from its first tone.
        var (depth, tones) = (layer.Number("depth", 2), layer.Text("fill", "steel-40 steel light").Split(' '));
        if (layer.Text("shadow", "#000814/70 2 3 5") is { Length: > 0 } shadow and not "none")
            DrawShadow(canvas, outline, shadow.Split(' '));
        if (layer.Text("outline", "#050B16/85 2.2") is { Length: > 0 } line and not "none")
            DrawOutline(canvas, outline, line.Split(' '));
        // Copies one unit apart merge into a solid side: depth 2 draws offsets 2 and 1, depth 0
        // draws none. The added shift darkens the tone further, so "steel-40" becomes
        // "steel-40-35".
        for (var step = depth; step > 0; step--)
            DrawSide(canvas, outline, step, palette[tones[0] + "-35"]);
        // A glow is a shadow without offset. It comes after the sides and so lies over them, but
        // under the face.
        if (layer.Text("glow") is { Length: > 0 } glow)
            DrawShadow(canvas, outline, [glow.Split(' ')[0], "0", "0", glow.Split(' ')[1]]);
        using var paint = new SKPaint { FilterQuality = SKFilterQuality.High };
        using var smaller = relief.Resize(new SKImageInfo((int)whole.Width, (int)whole.Height), SKFilterQuality.High);
        canvas.DrawBitmap(smaller, whole.Left, whole.Top, paint);
    }

    private static SKBitmap Mask(SKPath outline, int width, int height)
    {
        var mask = new SKBitmap(new SKImageInfo(width, height, SKColorType.Alpha8));
        using var canvas = new SKCanvas(mask);
        canvas.Clear();
        canvas.Scale(Finer);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.DrawPath(outline, paint);
        return mask;
    }

    /// <summary>
    /// Gives the rim the profile of a quarter circle. With a bevel of 6.6, a distance of 3.3 leaves
    /// rest = 0.5 and a height of 0.866 * 6.6 = 5.7; from 6.6 inwards the face is flat.
    /// </summary>
    private static float[] Surface(float[] alpha, int width, int height, float bevel)
    {
        var surface = DistanceField.Inside(alpha, width, height);
        for (var i = 0; i < surface.Length; i++)
        {
            var rest = 1 - Math.Min(surface[i] / bevel, 1);
            surface[i] = MathF.Sqrt(1 - (rest * rest)) * bevel;
        }
        // The last argument is kept at 1 or more, since 6.6 / 7 would be cut to 0.
        return DistanceField.Smooth(surface, width, height, Math.Max(1, (int)(bevel / 7)));
    }

    private static SKBitmap Shade(float[] surface, float[] alpha, int width, int height, float bevel, SKColor[] tones, XElement layer)
    {
        var gleam = layer.Number("gleam", 60) / 100;
        var steep = layer.Number("steep", 80) / 100;
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        var pixels = new byte[width * height * 4];
        // The outermost pixels are left out because the slopes need a neighbour on every side;
        // they stay transparent.
        for (var y = 1; y < height - 1; y++)
        {
            for (var x = 1; x < width - 1; x++)
            {
                var i = (y * width) + x;
                if (alpha[i] == 0)
                    continue;
                var (slopeX, slopeY) =
                    ((surface[i + 1] - surface[i - 1]) * steep / 2, (surface[i + width] - surface[i - width]) * steep / 2);
                var length = MathF.Sqrt((slopeX * slopeX) + (slopeY * slopeY) + 1);
                // The normal leans away from the rising side; on the flat face it is (0, 0, 1).
                var (normalX, normalY, normalZ) = (-slopeX / length, -slopeY / length, 1 / length);
                var light = Math.Max(0, (normalX * -0.50f) + (normalY * -0.62f) + (normalZ * 0.60f));
                var below = Math.Max(0, (normalX * 0.55f) + (normalY * 0.75f) + (normalZ * 0.1f));
                var shine = MathF.Pow(Math.Max(0, (normalX * -0.29f) + (normalY * -0.36f) + (normalZ * 0.89f)), 28) * gleam;
                var fall = 0.62f * (0.5f - ((float)y / height));
                // On the flat face at half height, light is 0.60 and fall is 0, so the tone is
                // 0.548 of the range. With three tones that is 1.096: the second tone, 9.6 %
                // towards the third. Fall adds up to 0.31 at the top and takes as much away at the
                // bottom.
                var tone = Math.Clamp((light * 0.98f) - 0.04f + fall, 0, 1) * (tones.Length - 1);
                // A tone at the very top of the range must still leave a next tone to mix with: 2
                // of three tones gives step 1 and share 1.
                var step = Math.Min((int)tone, tones.Length - 2);
                var colour = tones.Length == 1 ? tones[0] : Palette.Mix(tones[step], tones[step + 1], tone - step);
                var edge = 1 - Math.Min(surface[i] / bevel, 1);
                Put(pixels, i * 4, colour, shine + (below * below * 0.35f * edge), alpha[i]);
            }
        }
        Marshal.Copy(pixels, 0, picture.GetPixels(), pixels.Length);
        return picture;
    }

    /// <summary>
    /// Writes red, green, blue and alpha in the bitmap's order, with the colours already multiplied
    /// by alpha as Premul demands. Opacity comes from the mask alone; the alpha of the tones is not
    /// used.
    /// </summary>
    private static void Put(byte[] pixels, int at, SKColor colour, float shine, float alpha)
    {
        pixels[at] = Lit(colour.Red, shine * 0.92f, alpha);
        pixels[at + 1] = Lit(colour.Green, shine * 0.98f, alpha);
        pixels[at + 2] = Lit(colour.Blue, shine, alpha);
        pixels[at + 3] = (byte)(alpha * 255);
    }

    private static byte Lit(byte colour, float shine, float alpha) => (byte)((colour + ((255 - colour) * Math.Clamp(shine, 0, 1))) * alpha);

    private void DrawShadow(SKCanvas canvas, SKPath outline, string[] shadow)
    {
        // The words are colour, right, down and softness; half the softness is the blur's sigma.
        var numbers = shadow[1..].Select(Reading.Number).ToArray();
        using var paint = new SKPaint
        {
            IsAntialias = true, Color = palette[shadow[0]], MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, numbers[2] / 2),
        };
        canvas.Save();
        canvas.Translate(numbers[0], numbers[1]);
        canvas.DrawPath(outline, paint);
        canvas.Restore();
    }

    /// <summary>The side of a thick plate, seen where it turns away from the light.</summary>
    private static void DrawSide(SKCanvas canvas, SKPath outline, float away, SKColor colour)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = colour };
        canvas.Save();
        canvas.Translate(away * 0.6f, away);
        canvas.DrawPath(outline, paint);
        canvas.Restore();
    }

    private void DrawOutline(SKCanvas canvas, SKPath outline, string[] line)
    {
        // The stroke is centred on the path and the plate later covers its inner half, so the
        // width is doubled to show in full outside.
        using var paint = new SKPaint
        {
            IsAntialias = true, Color = palette[line[0]], IsStroke = true,
            StrokeWidth = Reading.Number(line[1]) * 2, StrokeJoin = SKStrokeJoin.Round,
        };
        canvas.DrawPath(outline, paint);
    }
}
