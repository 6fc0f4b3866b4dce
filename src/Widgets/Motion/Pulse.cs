namespace Solvane.Widgets;

/// <summary>Lets a button swell and shrink from time to time, to draw the eye to it.</summary>
public sealed class Pulse : Component
{
    /// <summary>Share of the size in a second.</summary>
    [Wired] private float speed = 0.08f;
    [Wired] private float min = 0.9f;
    [Wired] private float max = 1.1f;

    /// <summary>Seconds of rest between two pulses.</summary>
    [Wired] private float intervalMin = 2;

    /// <summary>0 lets it pulse without rest.</summary>
    [Wired] private float intervalMax = 5;

    private float scale;
    private int direction;
    private float restLeft;
    private bool isReturning;

    private bool Rests => intervalMax > 0;

    /// <summary>Begins anew, or stops where it is.</summary>
    public void SetEnabled(bool isEnabled)
    {
        Enabled = isEnabled;
        if (isEnabled)
            Begin();
    }

    protected override void HandleStarted() => Begin();

    protected override void HandleFrame()
    {
        if (direction == 0)
        {
            restLeft -= Clock.Delta;
            if (restLeft > 0)
                return;
            (direction, isReturning) = (1, false);
        }

        Move();
        Transform.LocalScale = new Vector3(scale, scale, 1);
    }

    private void Begin()
    {
        (scale, isReturning) = (1, false);
        if (Rests)
            Rest();
        else
            direction = 1;
    }

    private void Rest() => (direction, restLeft) = (0, Chance.Range(intervalMin, intervalMax));

    /// <summary>From 1 to the largest size, down to the smallest and back to 1.</summary>
    private void Move()
    {
        scale += speed * direction * Clock.Delta;
        if (scale >= max)
            direction = -1;
        else if (scale <= min)
            (direction, isReturning) = (1, true);
        if (!Rests || !isReturning || direction < 0 || scale < 1)
            return;
        scale = 1;
        isReturning = false;
        Rest();
    }
}
