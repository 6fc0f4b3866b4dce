/*
 * Colours the ground point by point: Material hands out Paint as its pattern, and Paint asks Land
 * for the height, then either paints water and stops or lays wild land, pavement, roads, burns and
 * plots over each other in that order. Later layers replace or tint what earlier ones left in the
 * same Look. Paint relies on Land.Measure, so Land.Build has to run before anything is painted.
 * Free reads the same plan without painting, and Scatter uses it to keep trees and rocks off built
 * ground.
 */
using System.Numerics;

namespace Solvane.Pictures;

/// <summary>What lies on the ground at each place: water, sand, grass and rock, pavement, lawns, roads and the plots.</summary>
public sealed class GroundCover(CityPlan plan, Land land, Palette palette)
{
    /// <summary>How wide the pavement along a street is.</summary>
    private const float Kerb = 0.36f;

    private readonly Vector3 grass = Tone(palette, "#3A5745"), meadow = Tone(palette, "#4E6649"),
        earth = Tone(palette, "#655A4C"), lawn = Tone(palette, "#46664A"), clover = Tone(palette, "#587350"),
        sand = Tone(palette, "#9C8B70"), rock = Tone(palette, "#666D7D"),
        snow = Tone(palette, "#C3D0E0"), shallow = Tone(palette, "#2C93A4"),
        deep = Tone(palette, "#0B2A4A"), foam = Tone(palette, "#E4F6FA"),
        pavement = Tone(palette, "#747D8A"), asphalt = Tone(palette, "#363E4C"),
        paint = Tone(palette, "#E8EEF6"), yellow = Tone(palette, "#F2BE45"), chalk = Tone(palette, "#DDE4DC");

    public Material Material => new()
    {
        Name = "ground", Colour = grass, Other = grass, Pattern = Paint,
        Tile = Vector2.One, Glow = default, Shine = 0.02f, Mirror = 0, Grain = 0.07f,
    };

    /// <summary>How far a place is from anything built, for those who want to plant something there.</summary>
    public float Free(Vector2 place)
    {
        // Min throws on an empty sequence, so the plan needs at least one plot, one road and one
        // clearing. Each term is negative inside its own shape, and the smallest decides.
        var free = Math.Min(plan.Plots.Min(plot => Outside(place, plot)), plan.Roads.Min(road => road.Away(place) - (road.Wide / 2)));
        free = Math.Min(free, plan.Clearings.Min(clearing => Vector2.Distance(place, clearing.At) - clearing.Reach));
        // The paved square and a margin of 1.5 around it count as taken: with Paved at 20, a place
        // at X = 23 gets 1.5 at most.
        return Math.Min(free, Math.Max(Math.Abs(place.X), Math.Abs(place.Y)) - plan.Paved - 1.5f);
    }

    private void Paint(Material material, Vector2 at, ref Look look)
    {
        var (height, inland, steep) = land.Measure(at);
        if (height < Land.Sea + 0.01f)
        {
            // Measured heights run on below the sea although the mesh stops at its level, so this
            // difference is the depth of the water.
            Water(at, Land.Sea - height, ref look);
            return;
        }
        // Dividing by the material's base colour leaves only the variation the point came with,
        // which each layer multiplies onto its own tone. No channel of grass may therefore be
        // zero.
        var grain = look.Colour / grass;
        look.Colour = Wild(at, height, inland, steep, ref look) * grain;
        if (Math.Max(Math.Abs(at.X), Math.Abs(at.Y)) < plan.Paved)
            Pavement(at, ref look, grain);
        PaintRoads(at, ref look, grain);
        // A burn darkens whatever is there, down to a fifth at full strength, and noise frays its
        // rim. Plots come later and set their colour anew, so no burn shows on them.
        foreach (var burn in plan.Burns)
            look.Colour *= 1 - (0.8f * Noise.Step(1, 0.35f,
                (Vector2.Distance(at, burn.At) / burn.Reach) + ((Noise.Rough(at * 1.1f, 4, 95) - 0.5f) * 0.9f)));
        // The box keeps PaintPlot to plots close by; one that reached further than 6 from its
        // centre would be cut off there.
        foreach (var plot in plan.Plots)
            if (Math.Abs(at.X - plot.At.X) < 6 && Math.Abs(at.Y - plot.At.Y) < 6)
                PaintPlot(at, plot, ref look, grain);
    }

    private void Water(Vector2 at, float depth, ref Look look)
    {
        var ripple = Noise.Rough(at * 1.3f, 3, 70);
        look.Colour = Vector3.Lerp(shallow, deep, Noise.Step(0, 1.15f, depth + (ripple * 0.15f))) * (0.82f + (0.3f * ripple));
        // Noise on either side of the point, subtracted along X and along Y, gives the slope of
        // the ripples.
        var (slopeX, slopeY) = (Noise.Rough((at * 1.9f) + new Vector2(0.1f, 0), 3, 71)
            - Noise.Rough((at * 1.9f) - new Vector2(0.1f, 0), 3, 71),
            Noise.Rough((at * 1.9f) + new Vector2(0, 0.1f), 3, 71) - Noise.Rough((at * 1.9f) - new Vector2(0, 0.1f), 3, 71));
        look.Tilt = new Vector3(slopeX, slopeY, 0) * 0.8f;
        (look.Shine, look.Mirror) = (0.55f, 0.16f);
        var wave = depth + ((Noise.Rough(at * 0.9f, 3, 72) - 0.5f) * 0.3f);
        // Foam lies thickly where the jittered depth is under 0.06, and as a faint second line
        // around 0.26.
        if (wave < 0.06f || Math.Abs(wave - 0.26f) < 0.018f)
            look.Colour = Vector3.Lerp(look.Colour, foam, wave < 0.06f ? 0.75f : 0.35f);
    }

    /// <summary>
    /// Each blend covers those before it, so their order is their rank: meadow, worked earth, sand,
    /// rock, snow. The tilt set here stays only on open land, since pavement, roads and plots reset
    /// it.
    /// </summary>
    private Vector3 Wild(Vector2 at, float height, float inland, float steep, ref Look look)
    {
        var patches = Noise.Rough(at / 4.2f, 5, 80);
        var colour = Vector3.Lerp(grass, meadow, Noise.Step(0.4f, 0.62f, patches));
        colour *= 0.78f + (0.44f * Noise.Rough(at * 3.1f, 3, 81));
        var worked = Noise.Step(31, 25, Math.Max(Math.Abs(at.X), Math.Abs(at.Y)) + ((Noise.Rough(at / 2.6f, 4, 82) - 0.5f) * 12));
        worked *= Noise.Step(0.36f, 0.66f, Noise.Rough(at / 3.1f, 4, 87));
        colour = Vector3.Lerp(colour, earth * (0.75f + (0.5f * Noise.Rough(at * 1.4f, 4, 83))), worked * 0.75f);
        colour = Vector3.Lerp(colour, sand * (0.86f + (0.28f * Noise.Rough(at * 2.2f, 3, 84))), Noise.Step(2.1f, 0.7f, inland));
        // Height helps steepness along: at height 4 it adds 0.2, so rock begins at a slope of 0.22
        // instead of 0.42.
        colour = Vector3.Lerp(colour, rock * (0.65f + (0.7f * Noise.Rough(at * 1.7f, 4, 85))),
            Noise.Step(0.42f, 0.8f, steep + (height * 0.05f)));
        // The second factor keeps snow off steep faces. With patches at 0.5 the snow line starts
        // at height 3.45 and is complete at 4.65.
        colour = Vector3.Lerp(colour, snow, Noise.Step(4.2f, 5.4f, height + (patches * 1.5f)) * Noise.Step(1.5f, 0.8f, steep));
        look.Tilt = new Vector3(
            Noise.Rough((at * 3.4f) + new Vector2(0.12f, 0), 2, 86) - Noise.Rough((at * 3.4f) - new Vector2(0.12f, 0), 2, 86),
            Noise.Rough((at * 3.4f) + new Vector2(0, 0.12f), 2, 86) - Noise.Rough((at * 3.4f) - new Vector2(0, 0.12f), 2, 86), 0) * 0.9f;
        return colour;
    }

    /// <summary>Pavements along the streets, and lawns behind them.</summary>
    private void Pavement(Vector2 at, ref Look look, Vector3 grain)
    {
        look.Tilt = default;
        var away = plan.Roads.Min(road => road.Away(at) - (road.Wide / 2));
        // Lawn begins 0.41 from the road's edge, except in the plan's squares, which stay paved
        // however far the road is.
        if (away > Kerb + 0.05f && !plan.Squares.Any(square => Outside(at, square) < 0))
        {
            look.Colour = Lawn(at) * grain;
            return;
        }
        // Floor, unlike a plain cast, gives slabs left of zero their own numbers: X = -0.5 falls
        // in slab -1, 1.05 from its left edge.
        var (x, y) = (MathF.Floor(at.X / 1.55f), MathF.Floor(at.Y / 1.55f));
        var (inX, inY) = (at.X - (x * 1.55f), at.Y - (y * 1.55f));
        var tone = 0.86f + (0.2f * Noise.Cell((int)x, (int)y, 90)) + ((Noise.Rough(at / 2, 4, 91) - 0.5f) * 0.35f);
        look.Colour = pavement * grain * tone;
        if (inX < 0.035f || inY < 0.035f)
            look.Colour *= 0.72f;
        // What is left beyond the kerb is the narrow rim before a lawn, or a square; both come out
        // lighter.
        if (away > Kerb)
            look.Colour *= 1.25f;
    }

    /// <summary>Mown grass, lighter where the sun has dried it.</summary>
    private Vector3 Lawn(Vector2 at) =>
        Vector3.Lerp(lawn, clover, Noise.Step(0.35f, 0.65f, Noise.Rough(at / 1.7f, 3, 96))) * (0.8f
            + (0.4f * Noise.Rough(at * 3.3f, 3, 97)));

    /// <summary>Roads run into each other: only their common edge is marked, and no lines cross a junction.</summary>
    private void PaintRoads(Vector2 at, ref Look look, Vector3 grain)
    {
        // Keeps the road in which the point lies deepest, and how deep it lies in the runner-up.
        // Taking the deepest merges crossing roads into one surface, and the runner-up betrays a
        // junction. The plan needs at least one road.
        var (nearest, edge, next) = (plan.Roads[0], float.MinValue, float.MinValue);
        foreach (var road in plan.Roads)
        {
            var inside = (road.Wide / 2) - road.Away(at);
            if (inside > edge)
                (nearest, edge, next) = (road, inside, edge);
            else if (inside > next)
                next = inside;
        }
        if (edge < -0.08f)
            return;
        look.Tilt = default;
        if (edge < 0)
        {
            look.Colour = pavement * grain * 1.18f;
            return;
        }
        look.Colour = asphalt * grain * (0.9f + (0.25f * Noise.Rough(at * 1.2f, 3, 92)));
        var along = Math.Abs(at.X - nearest.Line[0].X) + Math.Abs(at.Y - nearest.Line[0].Y);
        // Half the width less the depth is the distance from the centre line. Dashes are 0.5 long
        // with gaps of 0.4, and stop once a second road comes within 0.15. Because edge belongs to
        // the deepest road, the side line below vanishes where another road covers it.
        if ((nearest.Wide / 2) - edge < 0.035f && next < -0.15f && along % 0.9f < 0.5f)
            look.Colour = Vector3.Lerp(look.Colour, nearest.Wide > 1.5f ? yellow : paint, 0.8f);
        else if (edge is > 0.06f and < 0.1f)
            look.Colour = Vector3.Lerp(look.Colour, paint, 0.45f);
    }

    /// <summary>
    /// Bare earth gains on grass from 0.15 inside the edge to 1.3 inside, and the noise cell taken
    /// from the plot's position makes some plots more worn than others.
    /// </summary>
    private void PaintPlot(Vector2 at, Plot plot, ref Look look, Vector3 grain)
    {
        var outside = Outside(at, plot);
        if (outside > 0.12f)
            return;
        look.Tilt = default;
        if (outside > 0)
        {
            look.Colour = pavement * grain * 1.1f;
            return;
        }
        // Ground that waits for its builders: trodden earth in the middle, grass where nobody walks.
        var trodden = Noise.Step(0.46f, 0.74f, (Noise.Rough(at * 1.1f, 4, 93) * 0.7f) + (0.36f * Noise.Step(-0.15f, -1.3f, outside))
            + (0.16f * (Noise.Cell((int)(plot.At.X * 5), (int)(plot.At.Y * 5), 99) - 0.5f)));
        var soil = earth * (0.75f + (0.5f * Noise.Rough(at * 2.3f, 4, 94)));
        look.Colour = Vector3.Lerp(Lawn(at), soil, trodden) * grain;
        // Noise breaks the chalk line, so it looks worn rather than freshly drawn.
        if (outside is > -0.19f and < -0.13f && Noise.Rough(at * 2.1f, 2, 98) > 0.4f)
            look.Colour = Vector3.Lerp(look.Colour, chalk, 0.55f);
    }

    private static float Outside(Vector2 place, Plot plot) => Outside(place, (plot.At, plot.Size));

    private static float Outside(Vector2 place, (Vector2 At, Vector2 Size) area)
    {
        // Negative inside, positive outside. The diagonal term cuts half a unit off each corner:
        // the corner point itself has from = (0, 0) and so lies 0.35 outside.
        var from = Vector2.Abs(place - area.At) - (area.Size / 2);
        // The pad's corners are cut like every other plate of the game.
        return Math.Max(Math.Max(from.X, from.Y), (from.X + from.Y + 0.5f) * 0.7071f);
    }

    private static Vector3 Tone(Palette palette, string colour) => Material.Linear(palette[colour]);
}
