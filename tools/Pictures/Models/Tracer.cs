/*
 * Follows rays through a model's triangles to find what one point of a picture shows. Look sends a
 * ray along the view: a hit goes to Shade, which gathers sun, sky, lamps and reflection, and a
 * miss may go to GroundShadow. Shade and Reflected call each other, and the depth ends this after
 * one reflection. The sample number selects the directions for sun and sky by a fixed rule, so
 * callers should go through the samples from 0 to samples - 1 and average them.
 */
using System.Numerics;

namespace Solvane.Pictures;

/// <summary>What came back along one look: light, how much of it hides what is behind, and light that spreads around it.</summary>
public struct Seen
{
    public Vector3 Colour;
    public float Cover;
    public Vector3 Glow;
}

/// <summary>
/// Lights a model: sun with soft shadows, sky light that does not reach corners, lamps, and reflections.
/// Every pixel looks in the same few directions, so that surfaces come out clean instead of grainy.
/// </summary>
public sealed class Tracer
{
    private const float AmbientReach = 1.6f;
    private readonly Triangle[] triangles;
    private readonly LampGrid lamps;
    private readonly RayTree tree;
    private readonly bool catchesShadow;
    private readonly float ambientReach;

    public Tracer(Mesh mesh, bool catchesShadow, float ambientReach = AmbientReach)
    {
        (triangles, lamps, this.catchesShadow, this.ambientReach) =
            ([.. mesh.Triangles], new LampGrid(mesh.Lamps), catchesShadow, ambientReach);
        // The tree gets the same array that Shade reads, because a hit names its triangle by an
        // index; the array has to be filled first.
        tree = new RayTree(triangles);
    }

    /// <summary>Looks at the model along the view through a point of the picture, given in units from the origin.</summary>
    public Seen Look(Vector2 at, int sample, int samples)
    {
        // The ray starts 200 units before the picture's plane, so that parts of the model nearer
        // to the viewer are met as well.
        var from = (View.Right * at.X) + (View.Up * at.Y) - (View.Way * 200);
        if (tree.Find(from, View.Way, 1000, false, out var hit))
        {
            var colour = Shade(hit, from, View.Way, sample, samples, 0, out var glow);
            return new Seen { Colour = colour, Cover = 1, Glow = glow };
        }
        return catchesShadow ? GroundShadow(View.Ground(at), sample, samples) : default;
    }

    private Vector3 Shade(in Hit hit, Vector3 from, Vector3 way, int sample, int samples, int depth, out Vector3 glow)
    {
        ref readonly var triangle = ref triangles[hit.Triangle];
        var material = triangle.Material;
        // U is the weight of corner B and V that of C; A has the rest, so the three add up to 1.
        var (u, v, w) = (hit.U, hit.V, 1 - hit.U - hit.V);
        var place = from + (way * hit.Distance);
        var normal = Vector3.Normalize((triangle.A.Normal * w) + (triangle.B.Normal * u) + (triangle.C.Normal * v));
        // A surface seen from behind is lit as if it faced the viewer.
        if (Vector3.Dot(normal, way) > 0)
            normal = -normal;
        var at = (triangle.A.Pattern * w) + (triangle.B.Pattern * u) + (triangle.C.Pattern * v);

        var look = new Look { Colour = material.Colour, Shine = material.Shine, Mirror = material.Mirror, Glow = material.Glow };
        // Noise of 0.5 leaves the colour as it is: with a grain of 0.1 the factor is 0.9 + 0.2 *
        // 0.5 = 1.
        look.Colour *= 1 - material.Grain
            + (2 * material.Grain * Noise.Rough(new Vector2(place.X + (place.Z * 0.7f), place.Y - (place.Z * 0.6f)) * 2.3f, 3, 40));
        // The pattern changes the look in place, so it has to run before its tilt, colour and
        // shine are used below.
        material.Pattern(material, at, ref look);
        normal = Vector3.Normalize(normal + look.Tilt);

        // Rays start slightly off the surface, or they would hit the triangle they leave.
        var raised = place + (normal * 0.004f);
        var facing = Vector3.Dot(normal, Light.Sun);
        var sun = facing > 0 && !tree.Find(raised, SunWay(sample, samples), 400, true, out _) ? facing : 0;
        // A reflected surface gets a fixed share of sky, which saves three more rays for each
        // reflection.
        var open = depth == 0 ? Openness(raised, normal, sample, samples) : 0.7f;
        var up = (normal.Z + 1) / 2;
        var light = (Light.SunColour * sun)
            + (Vector3.Lerp(Light.GroundColour, Light.SkyColour, up) * open)
            + (Light.FillColour * (Math.Max(0, Vector3.Dot(normal, Light.Fill)) * (0.35f + (0.65f * open))))
            + lamps.LightAt(place, normal);
        var colour = look.Colour * light;

        var half = Vector3.Normalize(Light.Sun - way);
        if (sun > 0 && look.Shine > 0)
            colour += Light.SunColour * (MathF.Pow(Math.Max(0, Vector3.Dot(normal, half)), 24) * look.Shine);
        // Mirrors are stronger at a flat angle: seen head-on the dot product is -1 and 0.45 of the
        // mirror value counts, seen edge-on it is 0 and all of it does.
        if (look.Mirror > 0 && depth == 0)
            colour = Vector3.Lerp(colour, Reflected(raised, way, normal, sample, samples),
                look.Mirror * (0.45f + (0.55f * MathF.Pow(1 + Vector3.Dot(way, normal), 2))));
        glow = look.Glow;
        return colour + look.Glow;
    }

    private Vector3 Reflected(Vector3 place, Vector3 way, Vector3 normal, int sample, int samples)
    {
        var back = Vector3.Reflect(way, normal);
        return tree.Find(place, back, 60, false, out var hit) ? Shade(hit, place, back, sample, samples, 1, out _) : Light.Sky(back);
    }

    /// <summary>The share of the sky that is free above a place.</summary>
    private float Openness(Vector3 place, Vector3 normal, int sample, int samples)
    {
        const int looks = 3;
        // The helper axis must not be parallel to the normal, as their cross product would have no
        // length to normalize.
        var right = Vector3.Normalize(Vector3.Cross(normal, Math.Abs(normal.Z) > 0.9f ? Vector3.UnitX : Vector3.UnitZ));
        var over = Vector3.Cross(normal, right);
        var open = 0f;
        for (var i = 0; i < looks; i++)
        {
            var number = (sample * looks) + i;
            // Numbers run on across samples, so that together they cover the half sphere evenly,
            // with more looks near the normal. A single sample has heights of 1/6, 1/2 and 5/6,
            // which lean along the normal by 0.91, 0.71 and 0.41.
            var height = (number + 0.5f) / (samples * looks);
            var (sin, cos) = MathF.SinCos(number * 2.3999632f);
            var flat = MathF.Sqrt(height);
            var way = (right * (cos * flat)) + (over * (sin * flat)) + (normal * MathF.Sqrt(1 - height));
            // Near things close off more than far ones: a hit at a quarter of the reach counts as
            // 0.5 * 0.8 = 0.4 open, a miss as 1.
            open += tree.Find(place, way, ambientReach, false, out var hit) ? MathF.Sqrt(hit.Distance / ambientReach) * 0.8f : 1;
        }
        return open / looks;
    }

    /// <summary>The sun is a disc, not a point: samples look at different parts of it, which softens the shadow's edge.</summary>
    private static Vector3 SunWay(int sample, int samples)
    {
        var (sin, cos) = MathF.SinCos(sample * 2.3999632f);
        var reach = 0.045f * MathF.Sqrt((sample + 0.5f) / samples);
        return Vector3.Normalize(Light.Sun + (View.Right * (cos * reach)) + (View.Up * (sin * reach)));
    }

    private Seen GroundShadow(Vector3 place, int sample, int samples)
    {
        var raised = place + (Vector3.UnitZ * 0.004f);
        var dark = tree.Find(raised, SunWay(sample, samples), 400, true, out _) ? 0.50f : 0;
        var closed = 1 - Openness(raised, Vector3.UnitZ, sample, samples);
        // The two shadows multiply what they let through: dark 0.5 and closed 0.4 leave 0.5 * 0.66
        // = 0.33, so the cover is 0.67.
        var cover = 1 - ((1 - dark) * (1 - (closed * 0.85f)));
        var lit = lamps.LightAt(place, Vector3.UnitZ) * 0.35f;
        var strength = Math.Min(0.75f, Math.Max(lit.X, Math.Max(lit.Y, lit.Z)));
        var whole = cover + (strength * (1 - cover));
        // The colour is divided by the whole cover, so that laying it over a background with that
        // cover brings back the sum; without any cover there is nothing to divide by.
        return new Seen { Colour = whole > 0
            ? ((new Vector3(0.006f, 0.010f, 0.028f) * cover) + (lit * (1 - (cover * 0.5f)))) / whole
            : default, Cover = whole };
    }
}
