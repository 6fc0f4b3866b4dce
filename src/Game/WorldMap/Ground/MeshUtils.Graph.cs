namespace Solvane.Game.WorldMap;

/// <content>What a unit is good at, as a star with a point for each of its values.</content>
public static partial class MeshUtils
{
    // The picture has the filling in its lower third, the outline half way up, and the knot at its top left.
    private const float FillHeight = 0.34f;
    private const float OutlineHeight = 0.5f;

    /// <summary>Half a knot's size, in widths of the outline.</summary>
    private const float KnotSize = 2;

    private static readonly Vector2[] unitDirections = [new(0, 1), new(1, 0.5f), new(1, -0.5f), new(0, -1), new(-1, -0.5f), new(-1, 0.5f)];
    private static readonly Vector2[] defenseDirections = [new(0, 1), new(1, 0), new(0, -1), new(-1, 0)];
    private static readonly float[] fillSides = [0.5f, 1, 0.5f, 1, 0.5f, 1];
    private static readonly float[] defenseFillSides = [0.5f, 1, 0.5f, 0.5f];

    /// <param name="into">Gets the corners and triangles.</param>
    /// <param name="colour">Of the whole graph.</param>
    /// <param name="scaler">The length of a point that reaches its maximum.</param>
    /// <param name="elementScale">The width of the outline.</param>
    /// <param name="stats">Attack, defense, health, speed, power and load, each with its maximum.</param>
    public static void GenerateUnitGraphComponent(
        VertexBuilder into, Colour colour, float scaler, float elementScale, params ReadOnlySpan<(long Value, long Maximum)> stats) =>
        AddGraph(into, colour, scaler, elementScale, unitDirections, fillSides, stats);

    /// <inheritdoc cref="GenerateUnitGraphComponent"/>
    /// <param name="stats">Attack, defense, health and power, each with its maximum.</param>
    public static void GenerateDefenseGraphComponent(
        VertexBuilder into, Colour colour, float scaler, float elementScale, params ReadOnlySpan<(long Value, long Maximum)> stats) =>
        AddGraph(into, colour, scaler, elementScale, defenseDirections, defenseFillSides, stats);

    private static void AddGraph(
        VertexBuilder into, Colour colour, float scaler, float width, Vector2[] directions, float[] sides,
        ReadOnlySpan<(long Value, long Maximum)> stats)
    {
        int count = directions.Length;
        Span<Vector2> points = stackalloc Vector2[count];
        int middle = into.Add(Vector2.Zero, new Vector2(0.5f, 0), colour);
        for (int i = 0; i < count; i++)
        {
            points[i] = directions[i] * GameMath.Share(stats[i].Value, stats[i].Maximum) * scaler;
            into.Add(points[i], new Vector2(sides[i], FillHeight), colour);
        }

        for (int i = 0; i < count; i++)
            into.AddTriangle(middle, middle + 1 + i, middle + 1 + ((i + 1) % count));
        for (int i = 0; i < count; i++)
        {
            int next = (i + 1) % count;
            Vector2 along = Normalise(points[i] - points[next]);
            Vector2 outwards = new Vector2(along.Y, -along.X) * width;
            int first = into.Add(points[i] + outwards, new Vector2(0.5f, OutlineHeight), colour);
            into.Add(points[next] + outwards, new Vector2(1, OutlineHeight), colour);
            into.AddTriangle(middle + 1 + i, first, middle + 1 + next);
            into.AddTriangle(first, first + 1, middle + 1 + next);
        }

        foreach (Vector2 point in points)
            AddNodeVerts(into, point + (Normalise(point) * width / 2), colour, width * KnotSize);
    }

    private static void AddNodeVerts(VertexBuilder into, Vector2 centre, Colour colour, float half)
    {
        int first = into.Add(centre - new Vector2(half), new Vector2(0, OutlineHeight), colour);
        into.Add(centre + new Vector2(-half, half), new Vector2(0, 1), colour);
        into.Add(centre + new Vector2(half), new Vector2(0.5f, 1), colour);
        into.Add(centre + new Vector2(half, -half), new Vector2(0.5f, OutlineHeight), colour);
        into.AddTriangle(first, first + 1, first + 2);
        into.AddTriangle(first, first + 2, first + 3);
    }

    private static Vector2 Normalise(Vector2 vector) => vector.Length() <= 0.00001f ? Vector2.Zero : Vector2.Normalize(vector);
}
