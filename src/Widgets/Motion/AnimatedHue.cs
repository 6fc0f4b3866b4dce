namespace Solvane.Widgets;

public enum HueDirection
{
    Up = 0,
    Down = 1,
}

/// <summary>A hue that goes from 1 to 255 and back.</summary>
public sealed class AnimatedHue(HueDirection direction)
{
    private const int Lowest = 1;
    private const int Highest = 255;
    private const int Step = 8;

    private int value = direction == HueDirection.Up ? Lowest : Highest;

    /// <summary>The next value. Past an end it turns round, and stays at that end for a step.</summary>
    public int Animate()
    {
        if (direction == HueDirection.Up && value > Highest)
            (direction, value) = (HueDirection.Down, Highest);
        else if (direction == HueDirection.Down && value < Lowest)
            (direction, value) = (HueDirection.Up, Lowest);
        else
            value += direction == HueDirection.Up ? Step : -Step;
        return value;
    }
}
