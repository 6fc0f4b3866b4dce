using System.Numerics;
using SkiaSharp;

namespace Solvane.Pictures;

/// <summary>
/// The sea from above, which goes on at each side as it ends on the other. The map shows it many times as large, so it has nothing finer
/// than its swell: lines of foam would look like scratches.
/// </summary>
public static class OpenSea
{
    private const float Near = 0.004f;

    public static SKBitmap Draw(Palette palette, int size)
    {
        var (deep, light) = (Material.Linear(palette["#0A2F57"]), Material.Linear(palette["#15557C"]));
        var (colours, cover) = (new Vector3[size * size], Enumerable.Repeat(1f, size * size).ToArray());
        Parallel.For(0, colours.Length, i =>
        {
            var at = new Vector2((i % size) + 0.5f, (i / size) + 0.5f) / size;
            var height = Height(at);
            var slope = new Vector2(Height(at + new Vector2(Near, 0)) - height, Height(at + new Vector2(0, Near)) - height) / Near;
            var sun = Vector3.Dot(Vector3.Normalize(new Vector3(slope * 0.022f, 1)), Vector3.Normalize(new Vector3(-0.5f, -0.6f, 0.8f)));
            var currents = Noise.Wrapped(at * 3, 3, 4, 401);
            colours[i] = ModelPainter.ToneMapped(Vector3.Lerp(deep, light, currents * 0.75f) * (0.35f + (1.1f * sun)));
        });
        return ModelPainter.ToBitmap(colours, cover, size, size);
    }

    private static float Height(Vector2 at) => (Noise.Wrapped(at * 9, 9, 2, 402) * 0.7f) + (Noise.Wrapped(at * 22, 22, 2, 403) * 0.3f);
}
