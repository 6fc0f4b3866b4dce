/*
 * Renders a mesh into a cropped bitmap and tells where the model's origin lies in it. Draw
 * measures the area with Bounds, looks through each pixel several times with a Tracer, and sums
 * colour, cover and glow in arrays that run row by row. Colours are linear and multiplied by cover
 * until ToBitmap divides them again. Bloom, ToBitmap and Crop then follow in this order, and Crop
 * moves the origin along with the cut.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Solvane.Pictures;

/// <summary>Draws a model into a picture just large enough for it and its shadow.</summary>
public static class ModelPainter
{
    private const float Exposure = 1.12f;
    private const int Margin = 6;
    private const int LargestSide = 512;

    /// <summary>The picture, and where in it the model's origin lies.</summary>
    public static (SKBitmap Bitmap, SKPoint Origin) Draw(Mesh mesh, float unit, int fineness, bool shadow, float scale = 1)
    {
        var area = Bounds(mesh, unit, shadow);
        var (width, height) = ((int)MathF.Ceiling(area.Width), (int)MathF.Ceiling(area.Height));
        // Left and Top are offsets from the model's origin: an area from -40 to 60 puts the origin
        // at x 40.
        var origin = new SKPoint(-area.Left, -area.Top);
        var tracer = new Tracer(mesh, shadow);
        var (colours, cover, glow) = (new Vector3[width * height], new float[width * height], new Vector3[width * height]);
        var samples = fineness * fineness;
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                var i = (y * width) + x;
                for (var sample = 0; sample < samples; sample++)
                {
                    // Samples sit in the middles of a small grid: with fineness 2 they lie at 0.25
                    // and 0.75 in both directions.
                    var (inX, inY) = (((sample % fineness) + 0.5f) / fineness, ((sample / fineness) + 0.5f) / fineness);
                    // Neighbouring samples get light directions far apart.
                    var seen = tracer.Look(new Vector2(x + inX - origin.X, origin.Y - y - inY) / unit, sample * 7 % samples, samples);
                    // Each sample is toned before averaging, so one very bright sample counts for
                    // at most 1 and edges stay smooth. Glow is left untoned for Bloom.
                    colours[i] += ToneMapped(seen.Colour) * seen.Cover / samples;
                    cover[i] += seen.Cover / samples;
                    glow[i] += seen.Glow / samples;
                }
            }
        }
        Bloom.Add(colours, cover, glow, width, height, unit);
        // Crop changes origin through the ref before the second value of the pair is read, so the
        // origin returned already fits the cropped picture.
        return (Crop(ToBitmap(colours, cover, width, height), (int)(LargestSide * scale), ref origin), origin);
    }

    public static Vector3 ToneMapped(Vector3 colour) => new(Curve(colour.X), Curve(colour.Y), Curve(colour.Z));

    /// <summary>Keeps dark tones apart and lets bright ones run softly into white.</summary>
    private static float Curve(float light)
    {
        light *= Exposure * 0.62f;
        // The fraction rises towards 2.51 / 2.43, a little over 1, hence the clamp. Light of 1
        // comes out at about 0.72.
        return Math.Clamp(light * ((2.51f * light) + 0.03f) / ((light * ((2.43f * light) + 0.59f)) + 0.14f), 0, 1);
    }

    public static SKBitmap ToBitmap(Vector3[] colours, float[] cover, int width, int height)
    {
        var pixels = new byte[width * height * 4];
        for (var i = 0; i < colours.Length; i++)
        {
            // Nearly empty pixels stay all zero, which also avoids dividing by a cover of 0.
            if (cover[i] < 0.004f)
                continue;
            // The bitmap holds colours without alpha multiplied in: 0.3 at cover 0.5 is written as
            // 0.6.
            var colour = colours[i] / cover[i];
            pixels[i * 4] = Shown(colour.X);
            pixels[(i * 4) + 1] = Shown(colour.Y);
            pixels[(i * 4) + 2] = Shown(colour.Z);
            pixels[(i * 4) + 3] = (byte)MathF.Round(Math.Min(1, cover[i]) * 255);
        }
        var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        Marshal.Copy(pixels, 0, bitmap.GetPixels(), pixels.Length);
        return bitmap;
    }

    private static byte Shown(float light) => (byte)MathF.Round(MathF.Pow(Math.Clamp(light, 0, 1), 1 / 2.2f) * 255);

    /// <summary>How far a model reaches in the picture, in units from its origin.</summary>
    public static (Vector2 Low, Vector2 High) Extent(Mesh mesh)
    {
        // Without triangles these start values come back unchanged, with low above high.
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var triangle in mesh.Triangles)
            foreach (var drawn in new[] { View.Project(triangle.A.Place), View.Project(triangle.B.Place), View.Project(triangle.C.Place) })
                (low, high) = (Vector2.Min(low, drawn), Vector2.Max(high, drawn));
        return (low, high);
    }

    private static SKRect Bounds(Mesh mesh, float unit, bool shadow)
    {
        var (low, high) = Extent(mesh);
        void Take(Vector3 place)
        {
            var drawn = View.Project(place);
            (low, high) = (Vector2.Min(low, drawn), Vector2.Max(high, drawn));
        }
        // Each corner slides against the sun's direction down to height 0, where its shadow falls;
        // corners below the ground stay where they are. Without shadow the Where lets nothing
        // through.
        foreach (var place in mesh.Triangles.Where(_ => shadow)
            .SelectMany(triangle => new[] { triangle.A.Place, triangle.B.Place, triangle.C.Place }))
            Take(place - (Light.Sun * (Math.Max(0, place.Z) / Light.Sun.Z)));
        foreach (var lamp in mesh.Lamps.Where(_ => shadow))
        {
            // A lamp also lights the ground beneath it, so its reach is measured there to both
            // sides and against View.Into.
            Take(lamp.Place with { Z = 0 } - (View.Right * lamp.Reach));
            Take(lamp.Place with { Z = 0 } + (View.Right * lamp.Reach));
            Take(lamp.Place with { Z = 0 } - (View.Into * lamp.Reach));
        }
        var lit = mesh.Triangles.Any(triangle => triangle.Material.Glow != default);
        // The margin is in pixels, the extra room for soft shadow and glow grows with the unit: 6
        // + 22.4 at unit 64.
        var spread = Margin + (shadow || lit ? unit * 0.35f : 0);
        // Picture rows run downwards while y in the model's view runs up, so the top comes from
        // high.Y and the bottom from low.Y.
        return new SKRect(
            MathF.Floor((low.X * unit) - spread), MathF.Floor((-high.Y * unit) - spread),
            MathF.Ceiling((high.X * unit) + spread), MathF.Ceiling((-low.Y * unit) + spread));
    }

    /// <summary>Only light and shadow reach beyond the largest side a shared page takes; they may end a little earlier.</summary>
    private static void Narrow(ref SKRectI area, int largest)
    {
        // Both sides lose about the same: 530 wide with 512 allowed drops 9 columns left and 9
        // right. Height is not limited.
        var over = area.Width - largest;
        if (over > 0)
            area = new SKRectI(area.Left + (over / 2), area.Top, area.Left + (over / 2) + largest, area.Bottom);
    }

    private static void FadeSides(SKBitmap bitmap, SKRectI area)
    {
        var pixels = bitmap.GetPixels();
        for (var y = area.Top; y < area.Bottom; y++)
        {
            for (var side = 0; side < Margin; side++)
            {
                foreach (var x in new[] { area.Left + side, area.Right - 1 - side })
                {
                    // The byte at offset 3 is alpha. It is scaled by 0, 1/6 and so on up to 5/6
                    // from the edge inwards, so a cut through light or shadow leaves no hard line.
                    var at = (((y * bitmap.Width) + x) * 4) + 3;
                    Marshal.WriteByte(pixels, at, (byte)(Marshal.ReadByte(pixels, at) * side / Margin));
                }
            }
        }
    }

    private static SKBitmap Crop(SKBitmap bitmap, int largest, ref SKPoint origin)
    {
        var pixels = bitmap.GetPixelSpan();
        var (left, top, right, bottom) = (bitmap.Width, bitmap.Height, 0, 0);
        for (var y = 0; y < bitmap.Height; y++)
        {
            for (var x = 0; x < bitmap.Width; x++)
            {
                if (pixels[(((y * bitmap.Width) + x) * 4) + 3] < 3)
                    continue;
                (left, top, right, bottom) = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x + 1), Math.Max(bottom, y + 1));
            }
        }
        // If no pixel is visible, right is still 0; the whole bitmap goes back and the origin
        // stays.
        if (right <= left)
            return bitmap;
        // One pixel of room is kept around the visible box where the bitmap has it; right and
        // bottom are exclusive.
        var area = new SKRectI(Math.Max(0, left - 1), Math.Max(0, top - 1),
            Math.Min(bitmap.Width, right + 1), Math.Min(bitmap.Height, bottom + 1));
        Narrow(ref area, largest);
        // Fading comes after narrowing, as it has to meet the final edges, and before the cut, as
        // it writes into the source bitmap.
        FadeSides(bitmap, area);
        var cropped = new SKBitmap(new SKImageInfo(area.Width, area.Height, bitmap.ColorType, bitmap.AlphaType));
        bitmap.ExtractSubset(cropped, area);
        origin = new SKPoint(origin.X - area.Left, origin.Y - area.Top);
        // ExtractSubset shares the memory of the large bitmap; the copy gets its own, only as
        // large as needed.
        return cropped.Copy();
    }
}
