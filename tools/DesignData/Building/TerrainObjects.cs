namespace Solvane.DesignData.Building;

/// <summary>
/// Places what stands on the ground only to be looked at: bridges over straits, and ruins on rocks, where nobody can build.
/// </summary>
internal static class TerrainObjects
{
    private const string Water = "water";
    private const string Rock = "rock";
    private const int RuinSeed = 7;
    private const double RuinShare = 0.004;

    /// <summary>Corners of water that a bridge spans at most.</summary>
    private const int WidestStrait = 3;
    private const int BridgeDistance = 8;

    /// <summary>How far the water goes on to both sides: around a pond everybody would walk.</summary>
    private const int ShortestArm = 4;

    public static JsonData Write(TerrainBuilder terrain)
    {
        var bridges = new List<(string Id, int X, int Y, double Offset)>();
        var ruins = new List<(string Id, int X, int Y, double Offset)>();
        for (int x = 0; x < terrain.Size - WidestStrait; x++)
        {
            for (int y = 0; y < terrain.Size - WidestStrait; y++)
            {
                if (Noise.Random(x, y, RuinSeed) < RuinShare && IsAll(terrain, Rock, x, y, 2, 2))
                    ruins.Add(("ruin", x, y, 0));
                if (bridges.Exists(one => Math.Max(Math.Abs(one.X - x), Math.Abs(one.Y - y)) < BridgeDistance))
                    continue;
                for (int width = 2; width <= WidestStrait; width++)
                {
                    // A bridge over three corners ends between two tiles, and takes the middle of both directions.
                    if (IsStrait((along, across) => GroundAt(terrain, x + along, y + across), width))
                        bridges.Add(("bridge_x", x + 1, y, (width - 2) / 2.0));
                    else if (IsStrait((along, across) => GroundAt(terrain, x + across, y + along), width))
                        bridges.Add(("bridge_y", x, y + 1, (width - 2) / 2.0));
                }
            }
        }

        return new JsonData
        {
            ["tiles"] = JsonData.NewArray([]),
            ["objects"] = JsonData.NewArray(bridges.Concat(ruins).Select(one => (JsonData?)new JsonData
            {
                ["id"] = one.Id, ["x"] = one.X, ["y"] = one.Y, ["offset"] = one.Offset, ["global"] = false,
            })),
        };
    }

    /// <summary>Whether land lies on both sides of water that is so many corners wide and goes on.</summary>
    private static bool IsStrait(Func<int, int, string?> groundAt, int width) => Enumerable.Range(0, width).All(across =>
        groundAt(0, across) == null && groundAt(width + 1, across) == null
        && Enumerable.Range(1, width).All(along => groundAt(along, across) == Water))
        && Enumerable.Range(-ShortestArm, width + (2 * ShortestArm)).All(across =>
            Enumerable.Range(0, width + 2).Any(along => groundAt(along, across) == Water));

    /// <summary>Beyond the edge all goes on as it is there.</summary>
    private static string? GroundAt(TerrainBuilder terrain, int x, int y) =>
        terrain.GroundAt(Math.Clamp(x, 0, terrain.Size), Math.Clamp(y, 0, terrain.Size));

    private static bool IsAll(TerrainBuilder terrain, string ground, int x, int y, int width, int height) =>
        Enumerable.Range(0, width * height).All(i => terrain.GroundAt(x + (i % width), y + (i / width)) == ground);
}
