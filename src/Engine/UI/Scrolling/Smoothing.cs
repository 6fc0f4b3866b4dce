namespace Solvane.Engine;

/// <summary>Moves a value to its goal like a spring that never swings over.</summary>
internal static class Smoothing
{
    public static (float Value, float Speed) Step(float value, float goal, float speed, float seconds, float delta)
    {
        if (delta <= 0)
            return (value, speed);
        var stiffness = 2 / Math.Max(seconds, 0.0001f);
        var x = stiffness * delta;
        // Stands in for e to the power of -x, close enough for frames of any length.
        var decay = 1 / (1 + x + (0.48f * x * x) + (0.235f * x * x * x));
        var away = value - goal;
        var change = (speed + (stiffness * away)) * delta;
        var next = goal + ((away + change) * decay);
        return away != 0 && away > 0 == next < goal ? (goal, 0) : (next, (speed - (stiffness * change)) * decay);
    }
}
