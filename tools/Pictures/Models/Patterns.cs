/*
 * Computes surface detail from a point's position instead of from images. Named finds a pattern by
 * its name, and the caller runs it with a material, a point and a Look that the pattern changes in
 * place. Most patterns divide the point by the material's Tile and work with the whole part, which
 * picks a tile, and the fraction within it; Noise supplies the variation between tiles. Patterns
 * hold no state, so a point gets the same look each time.
 */
using System.Numerics;

namespace Solvane.Pictures;

/// <summary>How a surface looks at one point.</summary>
public struct Look
{
    public Vector3 Colour;
    public Vector3 Glow;
    public float Shine;
    public float Mirror;
    /// <summary>Added to the direction the surface faces: bumps too small to be built.</summary>
    public Vector3 Tilt;
}

/// <summary>Changes a surface's look by where the point lies on it.</summary>
public delegate void Pattern(Material material, Vector2 at, ref Look look);

/// <summary>The patterns that materials name.</summary>
public static class Patterns
{
    /// <summary>
    /// Keys are matched exactly, including upper and lower case.
    /// </summary>
    private static readonly Dictionary<string, Pattern> all = new()
    {
        ["plain"] = (Material _, Vector2 _, ref Look _) => { },
        ["plates"] = Plates,
        ["ribs"] = Ribs,
        ["windows"] = Windows,
        ["slats"] = Slats,
        ["stripes"] = Stripes,
        ["cells"] = Cells,
        ["rows"] = Rows,
        ["band"] = Band,
        ["checks"] = Checks,
        ["stains"] = Stains,
        ["ripples"] = Ripples,
    };

    /// <summary>
    /// An unknown name stops with an error that quotes it, so a misspelt name cannot pass as a
    /// plain surface.
    /// </summary>
    public static Pattern Named(string name) => all.TryGetValue(name, out var pattern)
        ? pattern
        : throw new RecipeException($"no pattern '{name}'");

    /// <summary>Metal plates of slightly different tone with dark seams.</summary>
    private static void Plates(Material material, Vector2 at, ref Look look)
    {
        var row = MathF.Floor(at.Y / material.Tile.Y);
        // Shifts every other row by half a plate. In negative odd rows the remainder is -1, and a
        // shift of -0.5 puts the seams at the same places as +0.5.
        var x = (at.X / material.Tile.X) + (row % 2 * 0.5f);
        // The fractions are scaled back to surface units, so seams keep their width whatever the
        // size of the tile.
        var (column, inX, inY) = (MathF.Floor(x), Part(x) * material.Tile.X, Part(at.Y / material.Tile.Y) * material.Tile.Y);
        look.Colour *= 0.86f + (0.28f * Noise.Cell((int)column, (int)row, 7));
        // Distance to the nearest plate edge. Each plate darkens 0.018 on its own side, so a seam
        // is 0.036 wide, and the light strip shows only between 0.018 and 0.04 below the upper
        // edge.
        var edge = Math.Min(Math.Min(inX, material.Tile.X - inX), Math.Min(inY, material.Tile.Y - inY));
        if (edge < 0.018f)
            look.Colour = Vector3.Lerp(look.Colour, material.Other, 0.75f);
        else if (inY > material.Tile.Y - 0.04f)
            look.Colour *= 1.22f;
    }

    private static void Ribs(Material material, Vector2 at, ref Look look)
    {
        // Brightness falls from 1.12 to 0.97 over the first half, drops to 0.77 and climbs back to
        // 0.92, which reads as a raised rib beside a groove.
        var wave = Part(at.X / material.Tile.X);
        look.Colour *= wave < 0.5f ? 1.12f - (wave * 0.3f) : 0.62f + (wave * 0.3f);
    }

    /// <summary>Panes in a wall; some are lit.</summary>
    private static void Windows(Material material, Vector2 at, ref Look look)
    {
        // The added half puts the middle of a pane, not a tile's border, at a horizontal position
        // of 0.
        var (x, y) = ((at.X / material.Tile.X) + 0.5f, at.Y / material.Tile.Y);
        var (inX, inY) = (Part(x), Part(y));
        // Cleared before the early return below, so the wall between panes does not glow.
        look.Glow = default;
        look.Colour *= 0.94f + (0.12f * Noise.Cell((int)MathF.Floor(x), (int)MathF.Floor(y), 3));
        if (inX is < 0.2f or > 0.8f || inY is < 0.3f or > 0.78f)
        {
            if (inY < 0.06f)
                look.Colour *= 0.6f;
            return;
        }
        // A different seed from the wall's tone, so which panes are lit does not follow the
        // brightness of the wall.
        var chance = Noise.Cell((int)MathF.Floor(x), (int)MathF.Floor(y), 11);
        look.Colour = material.Other;
        (look.Mirror, look.Shine) = (0.35f, 0.6f);
        // About 62 of 100 panes are lit. The same chance also varies their strength: with chance
        // 0.5, halfway up the tile, the factor is 0.55 + 0.225 + 0.2 = 0.975.
        if (chance < 0.62f)
            look.Glow = material.Glow * (0.55f + (0.45f * inY) + (chance * 0.4f));
    }

    private static void Slats(Material material, Vector2 at, ref Look look)
    {
        // The lower 45 percent of each tile is the gap, which takes the second colour and the
        // glow; the slat above it brightens upwards from 0.93 to 1.15.
        var part = Part(at.Y / material.Tile.Y);
        look.Colour = part < 0.45f ? material.Other : look.Colour * (0.75f + (part * 0.4f));
        look.Glow = part < 0.45f ? material.Glow : default;
    }

    private static void Stripes(Material material, Vector2 at, ref Look look)
    {
        // The sum stays the same along a diagonal, so the stripes slant, and only the tile's X
        // sets their width.
        if (Part((at.X + at.Y) / material.Tile.X) < 0.5f)
            look.Colour = material.Other;
    }

    /// <summary>Dark glass cells in a bright grid.</summary>
    private static void Cells(Material material, Vector2 at, ref Look look)
    {
        var (x, y) = (Part(at.X / material.Tile.X), Part(at.Y / material.Tile.Y));
        // Lines lie only on the low sides of a cell, because the next cell supplies the line on
        // the other side.
        if (x < 0.07f || y < 0.07f)
        {
            look.Colour = material.Other;
            look.Mirror = 0;
        }
        else
        {
            look.Colour *= 0.75f + (0.5f * (x + y) / 2);
        }
    }

    /// <summary>Planted rows: leaves over earth.</summary>
    private static void Rows(Material material, Vector2 at, ref Look look)
    {
        var (row, part) = (MathF.Floor(at.Y / material.Tile.Y), Part(at.Y / material.Tile.Y));
        // Half the width of the leaves, from 0.24 to 0.4 of a row. Multiplying the row by 7 gives
        // each row its own stretch of noise, so their edges differ.
        var leaf = 0.24f + (0.16f * Noise.Soft(at.X / material.Tile.X * 2.2f, row * 7, 5));
        look.Colour = Math.Abs(part - 0.5f) < leaf
            ? look.Colour * (0.7f + (0.75f * Noise.Soft(at.X / material.Tile.X * 4, (row * 9) + (part * 3), 6)))
            : material.Other;
    }

    /// <summary>A line of light around the body, at the tile's height and as wide as its second number.</summary>
    private static void Band(Material material, Vector2 at, ref Look look)
    {
        // Unlike the tiled patterns, this one does not repeat. With a tile of (1, 0.2), the glow
        // covers heights 0.9 to 1.1 and the second colour 0.82 to 1.18, which leaves an unlit
        // border.
        var away = Math.Abs(at.Y - material.Tile.X);
        look.Glow = away < material.Tile.Y / 2 ? material.Glow : default;
        if (away < material.Tile.Y * 0.9f)
            look.Colour = material.Other;
    }

    private static void Checks(Material material, Vector2 at, ref Look look)
    {
        var (x, y) = (MathF.Floor(at.X / material.Tile.X), MathF.Floor(at.Y / material.Tile.Y));
        var (inX, inY) = (Part(at.X / material.Tile.X), Part(at.Y / material.Tile.Y));
        look.Colour *= 0.9f + (0.2f * Noise.Cell((int)x, (int)y, 9));
        // Dividing by the tile keeps the joints 0.035 surface units wide at any tile size.
        if (inX < 0.035f / material.Tile.X || inY < 0.035f / material.Tile.Y)
            look.Colour = Vector3.Lerp(look.Colour, material.Other, 0.7f);
    }

    /// <summary>
    /// Noise below 0.42 leaves the colour alone and above 0.68 replaces it fully; between them the
    /// stain has a soft edge.
    /// </summary>
    private static void Stains(Material material, Vector2 at, ref Look look) =>
        look.Colour = Vector3.Lerp(look.Colour, material.Other, Noise.Step(0.42f, 0.68f, Noise.Rough(at / material.Tile, 4, 21)));

    private static void Ripples(Material material, Vector2 at, ref Look look)
    {
        var wave = Noise.Rough(at / material.Tile, 3, 31);
        look.Colour = Vector3.Lerp(material.Other, look.Colour, wave);
        // Brightens the thin contour where the noise passes through 0.5, which draws winding
        // lines.
        if (Math.Abs(wave - 0.5f) < 0.012f)
            look.Colour += new Vector3(0.05f, 0.09f, 0.11f);
    }

    /// <summary>
    /// Floor makes negative values repeat in the same direction: -0.25 gives 0.75.
    /// </summary>
    private static float Part(float value) => value - MathF.Floor(value);
}
