namespace Solvane.Engine;

/// <summary>Random numbers for looks and small decisions.</summary>
public static class Chance
{
    // Rules draw as well, on the threads of a server in the same program.
    private static Random random = Random.Shared;

    /// <summary>A whole number from <paramref name="from"/> up to, but not including, <paramref name="below"/>.</summary>
    public static int Int(int from, int below) => below > from ? random.Next(from, below) : from;

    /// <summary>A number between both ends, both included.</summary>
    public static float Range(float from, float to) => from + ((to - from) * (random.Next(0, 1 << 24) / (float)((1 << 24) - 1)));

    /// <summary>Brings the elements into any order.</summary>
    public static void Shuffle<T>(T[] array) => random.Shuffle(array);

    /// <summary>Starts the same row of numbers again, for tests.</summary>
    public static void Seed(int seed) => random = new Random(seed);
}
