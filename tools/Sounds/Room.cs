namespace Solvane.Sounds;

/// <summary>The echo of a room: many short delays that feed themselves.</summary>
public static class Room
{
    private static readonly int[] combs = [1116, 1188, 1277, 1356, 1422, 1491];
    private static readonly int[] passes = [556, 441, 225];

    /// <param name="sound">It must be long enough to hold what echoes after it.</param>
    /// <param name="amount">How loud the room is: 0 none, 1 as loud as the sound itself.</param>
    /// <param name="size">How much of the sound comes back, below 1.</param>
    public static void AddTo(Recording sound, float amount, float size)
    {
        if (amount <= 0)
            return;
        for (var channel = 0; channel < sound.Channels.Length; channel++)
        {
            var dry = sound.Channels[channel];
            var wet = new float[dry.Length];
            foreach (var length in combs)
                Comb(dry, wet, length + (channel * 23), size);
            foreach (var length in passes)
                Pass(wet, length + (channel * 23));
            for (var i = 0; i < dry.Length; i++)
                dry[i] += wet[i] * amount;
        }
    }

    private static void Comb(float[] dry, float[] wet, int length, float size)
    {
        var line = new float[length];
        var dull = 0f;
        for (int i = 0, at = 0; i < dry.Length; i++, at = (at + 1) % length)
        {
            var back = line[at];
            dull = (back * 0.7f) + (dull * 0.3f);
            line[at] = dry[i] + (dull * size);
            wet[i] += back / combs.Length;
        }
    }

    private static void Pass(float[] wet, int length)
    {
        var line = new float[length];
        for (int i = 0, at = 0; i < wet.Length; i++, at = (at + 1) % length)
        {
            var back = line[at];
            line[at] = wet[i] + (back * 0.5f);
            wet[i] = back - wet[i];
        }
    }
}
