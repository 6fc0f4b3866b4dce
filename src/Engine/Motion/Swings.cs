namespace Solvane.Engine;

/// <summary>Punches and shakes.</summary>
public static class Swings
{
    /// <summary>Swells by an amount and swings back.</summary>
    /// <param name="t">What swings.</param>
    /// <param name="amount">The first and largest change.</param>
    /// <param name="seconds">Until it rests again.</param>
    /// <param name="vibrato">Swings a second; 0 goes out and back once.</param>
    /// <param name="elasticity">How far it swings to the other side, from 0 to 1.</param>
    public static Tween PunchScale(this Transform t, Vector3 amount, float seconds, int vibrato = 10, float elasticity = 1) =>
        new SwingTween(() => t.LocalScale, v => t.LocalScale = v, seconds, () => Punch(amount, seconds, vibrato, elasticity)).On(t);

    /// <summary>Turns by an amount, in degrees, and swings back.</summary>
    /// <inheritdoc cref="PunchScale"/>
    public static Tween PunchTurn(this Transform t, Vector3 amount, float seconds, int vibrato = 10, float elasticity = 1) =>
        new SwingTween(() => t.LocalAngles, v => t.LocalAngles = v, seconds, () => Punch(amount, seconds, vibrato, elasticity)).On(t);

    /// <summary>Throws the place about at random.</summary>
    /// <param name="t">What shakes.</param>
    /// <param name="strength">The largest distance along each axis.</param>
    /// <param name="seconds">Until it rests again.</param>
    /// <param name="vibrato">Swings a second.</param>
    /// <param name="randomness">Degrees by which each swing may miss the opposite of the last one.</param>
    /// <param name="fading">Gets weaker towards the end.</param>
    public static Tween ShakePosition(
        this Transform t, Vector3 strength, float seconds, int vibrato = 10, float randomness = 90, bool fading = true) =>
        new SwingTween(
            () => t.LocalPosition,
            v => t.LocalPosition = v,
            seconds,
            () => Shake(strength, seconds, vibrato, randomness, fading)).On(t);

    private static Vector3[] Punch(Vector3 amount, float seconds, int vibrato, float elasticity)
    {
        var offsets = new Vector3[CountSwings(seconds, vibrato) + 1];
        for (var i = 1; i < offsets.Length - 1; i++)
        {
            var left = 1 - ((i - 1) / (float)(offsets.Length - 2));
            offsets[i] = amount * left * (i % 2 == 1 ? 1 : -Math.Clamp(elasticity, 0, 1));
        }

        return offsets;
    }

    private static Vector3[] Shake(Vector3 strength, float seconds, int vibrato, float randomness, bool fading)
    {
        var offsets = new Vector3[CountSwings(seconds, vibrato) + 1];
        var angle = Chance.Range(0, 360);
        for (var i = 1; i < offsets.Length - 1; i++)
        {
            var left = fading ? 1 - ((i - 1) / (float)(offsets.Length - 2)) : 1;
            var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(angle));
            var tilt = MathF.Sin(float.DegreesToRadians(Chance.Range(-randomness, randomness)));
            offsets[i] = strength * new Vector3(cosine, sine, tilt) * left;
            angle += 180 + Chance.Range(-randomness, randomness);
        }

        return offsets;
    }

    private static int CountSwings(float seconds, int vibrato) => Math.Max(2, (int)(vibrato * seconds));
}
