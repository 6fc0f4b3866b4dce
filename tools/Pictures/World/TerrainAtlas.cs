using System.Numerics;
using SkiaSharp;

namespace Solvane.Pictures;

/// <summary>
/// The ground of the world map: 8 x 8 square cells, seen from straight above. The four sets of sixteen lead from open
/// land to water, sand, rock and forest. A cell's number within its set tells which corners are not open land:
/// 1 the bottom one, 2 the right, 4 the top, 8 the left. Any cells whose corners agree fit together without a seam.
/// </summary>
/// <param name="palette">Has the colours.</param>
/// <param name="cell">The side of a cell, in pixels.</param>
public sealed class TerrainAtlas(Palette palette, int cell)
{
    private const int Side = 8, Fineness = 2;

    // The game shades its hills, and the ground is as light as the models that stand on it only before that.
    private const float Daylight = 1.7f;

    private readonly Vector3 open = Tone(palette, "#39523C"), dry = Tone(palette, "#475B3E"), water = Tone(palette, "#0E283F"),
        shallow = Tone(palette, "#1C5268"), beach = Tone(palette, "#6B6455"),
        sand = Tone(palette, "#625B4C"), sandDark = Tone(palette, "#524C41"),
        rock = Tone(palette, "#474F5D"), rockLight = Tone(palette, "#626C7C"),
        moss = Tone(palette, "#263F2C"), mossLight = Tone(palette, "#37563A");

    public SKBitmap Draw()
    {
        var size = Side * cell;
        var (colours, cover) = (new Vector3[size * size], Enumerable.Repeat(1f, size * size).ToArray());
        Parallel.For(0, size, y =>
        {
            for (var x = 0; x < size; x++)
            {
                var kind = (y / cell * Side) + (x / cell);
                for (var sample = 0; sample < Fineness * Fineness; sample++)
                {
                    // The cell's first coordinate runs from its bottom corner to the right one, the second to the left one.
                    var at = new Vector2((x % cell) + ((sample % Fineness) + 0.5f) / Fineness, cell
                        - (y % cell) - (((sample / Fineness) + 0.5f) / Fineness)) / cell;
                    colours[(y * size) + x] += ModelPainter.ToneMapped(Lit(kind, at)) / (Fineness * Fineness);
                }
            }
        });
        return ModelPainter.ToBitmap(colours, cover, size, size);
    }

    private Vector3 Lit(int kind, Vector2 at)
    {
        const float near = 0.006f;
        var (height, colour) = Ground(kind, at);
        var slope = new Vector2(Ground(kind, at + new Vector2(near, 0)).Height
            - height, Ground(kind, at + new Vector2(0, near)).Height - height) / near;
        // On the map the first coordinate points where models have their y, the second against their x.
        var normal = Vector3.Normalize(new Vector3(slope.Y, -slope.X, 1));
        var sun = Math.Max(0, Vector3.Dot(normal, Light.Sun));
        return colour * Daylight * ((Light.SunColour * sun) + Light.SkyColour);
    }

    private (float Height, Vector3 Colour) Ground(int kind, Vector2 at)
    {
        var (set, corners) = (kind / 16, kind % 16);
        var own = Window(at) * (Noise.Rough((at * 2.6f) + new Vector2(kind * 7, 3), 3, 300 + kind) - 0.5f);
        var patches = Noise.Wrapped(at * 3, 3, 4, 310) + (own * 1.1f);
        var grain = Noise.Wrapped(at * 16, 16, 3, 311);
        // Only sharp variants are large enough to show single tufts.
        var tufts = Noise.Wrapped(at * 64, 64, 2, 313);
        var colour = Vector3.Lerp(open, dry, Noise.Step(0.35f, 0.75f, patches)) * (0.70f + (0.30f * grain) + (0.26f * tufts));
        var height = (patches * 0.05f) + (grain * 0.008f) + (tufts * 0.003f);
        // A hint of the grid, enough to count tiles by.
        if (Math.Min(Math.Min(at.X, 1 - at.X), Math.Min(at.Y, 1 - at.Y)) < 0.006f)
            colour *= 1.09f;
        if (corners == 0)
            return (height, colour);
        var share = Share(corners, at) + ((Noise.Wrapped(at * 5, 5, 4, 312) - 0.5f) * 0.42f);
        return set switch
        {
            0 => Water(at, share, height, colour),
            1 => Sand(at, share, height, colour),
            2 => Rock(at, share, height, colour, own),
            _ => Forest(at, share, height, colour),
        };
    }

    private (float Height, Vector3 Colour) Water(Vector2 at, float share, float height, Vector3 colour)
    {
        if (share < 0.5f)
            return (height, Vector3.Lerp(colour, beach, Noise.Step(0.38f, 0.48f, share)));
        var ripple = Noise.Wrapped(at * 12, 12, 2, 320);
        var sea = Vector3.Lerp(shallow, water, Noise.Step(0.5f, 0.78f, share)) * (0.92f + (0.16f * ripple));
        return (ripple * 0.006f, share < 0.525f ? sea + new Vector3(0.10f, 0.14f, 0.15f) : sea);
    }

    private (float Height, Vector3 Colour) Sand(Vector2 at, float share, float height, Vector3 colour)
    {
        var dunes = Noise.Wrapped(new Vector2(at.X + at.Y, at.Y - at.X) * 4, 4, 3, 330);
        var dust = Vector3.Lerp(sandDark, sand, 0.3f + (0.4f * dunes)) * (0.80f
            + (0.20f * Noise.Wrapped(at * 20, 20, 2, 331)) + (0.20f * Noise.Wrapped(at * 64, 64, 2, 332)));
        var much = Noise.Step(0.40f, 0.60f, share);
        return (float.Lerp(height, dunes * 0.05f, much), Vector3.Lerp(colour, dust, much));
    }

    private (float Height, Vector3 Colour) Rock(Vector2 at, float share, float height, Vector3 colour, float own)
    {
        var ridge = 1 - Math.Abs((Noise.Wrapped(at * 4, 4, 5, 340) * 2) - 1 + own);
        var much = Noise.Step(0.42f, 0.62f, share);
        return (height + (ridge * ridge * 0.20f * much), Vector3.Lerp(colour, Vector3.Lerp(rock, rockLight, ridge * ridge), much));
    }

    /// <summary>The floor below the trees, which the game lets stand on it.</summary>
    private (float Height, Vector3 Colour) Forest(Vector2 at, float share, float height, Vector3 colour)
    {
        var growth = Noise.Wrapped(at * 9, 9, 4, 350);
        var floor = Vector3.Lerp(moss, mossLight, Noise.Step(0.35f, 0.7f, growth)) * (0.80f + (0.40f * Noise.Wrapped(at * 40, 40, 2, 351)));
        var much = Noise.Step(0.30f, 0.66f, share);
        return (height + (growth * 0.04f * much), Vector3.Lerp(colour, floor, much));
    }

    /// <summary>How much of the set's other ground is near: all at its corners, none at the open ones.</summary>
    private static float Share(int corners, Vector2 at)
    {
        float Corner(int bit) => (corners & bit) != 0 ? 1 : 0;
        return float.Lerp(float.Lerp(Corner(1), Corner(2), at.X), float.Lerp(Corner(8), Corner(4), at.X), at.Y);
    }

    /// <summary>1 in the middle of the cell and 0 at its sides, where neighbours have to agree.</summary>
    private static float Window(Vector2 at) =>
        Noise.Step(0, 0.25f, at.X) * Noise.Step(1, 0.75f, at.X) * Noise.Step(0, 0.25f, at.Y) * Noise.Step(1, 0.75f, at.Y);

    private static Vector3 Tone(Palette palette, string colour) => Material.Linear(palette[colour]);
}
