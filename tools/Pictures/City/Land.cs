/*
 * Works out the shape of the ground on a grid that follows the directions of the view, and keeps
 * it for later questions. Build fills the points in parallel and joins them into a mesh; Measure
 * then reads between the same points, so painting and planting agree with what is drawn. Until
 * Build has run, Measure finds only zeros. Height rests on Inland, the wobbling distance from the
 * coast line.
 */
using System.Numerics;

namespace Solvane.Pictures;

/// <summary>The lie of the land around the city: level where people build, hills and mountains behind, a beach before the sea.</summary>
public sealed class Land
{
    public const float Sea = -0.42f;
    private const float Step = 0.3f;
    /// <summary>
    /// Half the side of the level square around the origin: hills and mountains only begin to rise
    /// beyond it.
    /// </summary>
    private const float Built = 27.5f;
    private readonly CityPlan plan;
    /// <summary>
    /// Half extents in world units, and the number of grid cells. Each row has one point more than
    /// it has cells, hence the columns + 1 in every index.
    /// </summary>
    private readonly int wide, deep, columns, rows;
    private readonly (Corner Corner, Vector3 Measures)[] points;

    public Land(CityPlan plan)
    {
        this.plan = plan;
        (wide, deep) = ((int)((plan.Width / plan.Unit / 2) + 4), (int)((plan.Height / plan.Unit) + 14));
        (columns, rows) = ((int)(wide * 2 / Step), (int)(deep * 2 / Step));
        points = new (Corner, Vector3)[(columns + 1) * (rows + 1)];
    }

    /// <summary>How far inland a place is; below 0 it is in the sea.</summary>
    private float Inland(Vector2 place)
    {
        // With fewer than two coast points no stretch is looked at, and everything counts as far
        // inland.
        var (best, side) = (float.MaxValue, 1f);
        for (var i = 0; i + 1 < plan.Coast.Length; i++)
        {
            var (from, to) = (plan.Coast[i], plan.Coast[i + 1]);
            var way = to - from;
            var nearest = from + (way * Math.Clamp(Vector2.Dot(place - from, way) / way.LengthSquared(), 0, 1));
            var distance = Vector2.DistanceSquared(place, nearest);
            // Land lies to the left of the coast's direction: for a coast running towards +X,
            // places with a larger Y are inland. The small margin keeps the earlier stretch when
            // two tie at a shared point.
            if (distance < best - 1e-4f)
                (best, side) = (distance, (way.X * (place.Y - from.Y)) - (way.Y * (place.X - from.X)) > 0 ? 1 : -1);
        }
        return (MathF.Sqrt(best) * side) + ((Noise.Rough(place / 3.4f, 3, 50) - 0.5f) * 2.2f);
    }

    private float Height(Vector2 place)
    {
        var inland = Inland(place);
        var away = Math.Max(Math.Abs(place.X), Math.Abs(place.Y)) - Built;
        // Roads that leave the city stay level for a while.
        var wild = Noise.Step(0, 9, away) * Noise.Step(0.8f, 4, plan.Roads.Min(road => road.Away(place)));
        var hills = (Noise.Rough(place / 7, 4, 60) - 0.42f) * 2.4f * wild;
        var back = ((place.Y - place.X) / 2) - 24 + ((Noise.Rough(place / 6, 2, 61) - 0.5f) * 6);
        var left = -((place.X + place.Y) / 2) - 25 + ((Noise.Rough(place / 6, 2, 62) - 0.5f) * 6);
        // Folds the noise so that its middle becomes a crest: 0.5 gives 1, while 0 and 1 give 0.
        var ridge = 1 - Math.Abs((Noise.Rough(place / 5.5f, 5, 63) * 2) - 1);
        var mountains = (Noise.Step(0, 8, back) * 5.2f) + (Noise.Step(0, 9, left) * 3.2f);
        var height = hills + (mountains * wild * (0.25f + (0.9f * ridge * ridge)));
        // The sea bed lies at -0.9 on the coast line and sinks to -1.86 at 8 out. The blend
        // reaches 1 at inland 2, so the shortcut for dry land leaves no step.
        return inland > 2 ? height : float.Lerp(-0.9f + (Math.Max(inland, -8) * 0.12f), height, Noise.Step(-1.6f, 2, inland));
    }

    /// <summary>The ground as a mesh, as far as the picture shows it.</summary>
    public Mesh Build(Material cover)
    {
        var mesh = new Mesh();
        // Each turn writes only its own point, so no lock is needed.
        Parallel.For(0, points.Length, i =>
        {
            var place = (View.Right * (((i % (columns + 1)) * Step) - wide)) + (View.Into * (((i / (columns + 1)) * Step) - deep));
            points[i] = At(new Vector2(place.X, place.Y));
        });
        for (var row = 0; row < rows; row++)
        {
            for (var column = 0; column < columns; column++)
            {
                var i = (row * (columns + 1)) + column;
                mesh.Curved(cover, points[i].Corner, points[i + 1].Corner, points[i + columns + 2].Corner, points[i + columns + 1].Corner);
            }
        }
        return mesh;
    }

    /// <summary>Height, distance from the sea and steepness at a place of the ground as built.</summary>
    public (float Height, float Inland, float Steep) Measure(Vector2 place)
    {
        // Undoes the placing in Build, which needs View.Right and View.Into to be perpendicular
        // unit vectors. The upper limit leaves a next column and row to read, and places off the
        // grid take the value of its border.
        var right = Math.Clamp((Vector3.Dot(new Vector3(place, 0), View.Right) + wide) / Step, 0, columns - 0.001f);
        var into = Math.Clamp((Vector3.Dot(new Vector3(place, 0), View.Into) + deep) / Step, 0, rows - 0.001f);
        var (column, row) = ((int)right, (int)into);
        var (shareRight, shareInto) = (right - column, into - row);
        var i = (row * (columns + 1)) + column;
        var near = Vector3.Lerp(points[i].Measures, points[i + 1].Measures, shareRight);
        var far = Vector3.Lerp(points[i + columns + 1].Measures, points[i + columns + 2].Measures, shareRight);
        var measures = Vector3.Lerp(near, far, shareInto);
        return (measures.X, measures.Y, measures.Z);
    }

    private (Corner Corner, Vector3 Measures) At(Vector2 place)
    {
        const float near = 0.2f;
        var height = Height(place);
        // Heights are raised to the sea before subtracting, so open water has a level normal and
        // no steepness.
        var slope = new Vector2(
            Math.Max(Sea, Height(place + new Vector2(near, 0))) - Math.Max(Sea, Height(place - new Vector2(near, 0))),
            Math.Max(Sea, Height(place + new Vector2(0, near))) - Math.Max(Sea, Height(place - new Vector2(0, near)))) / (2 * near);
        // The mesh gets the height cut off at the sea, while the measures keep the true one, from
        // which GroundCover takes the depth.
        return (new Corner(new Vector3(place, Math.Max(Sea, height)), Vector3.Normalize(new Vector3(-slope, 1)), place),
            new Vector3(height, Inland(place), slope.Length()));
    }
}
