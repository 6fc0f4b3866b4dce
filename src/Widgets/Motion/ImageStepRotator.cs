namespace Solvane.Widgets;

/// <summary>Turns a sign in steps, such as a wheel of dots that says "wait".</summary>
public sealed class ImageStepRotator : Component
{
    [Wired] private float stepDuration = 0.08f;

    /// <summary>In degrees; to the left when positive.</summary>
    [Wired] private float stepAmount = -22.5f;

    private double stepTime;

    protected override void HandleFrame()
    {
        if (Clock.Time <= stepTime)
            return;
        stepTime = Clock.Time + stepDuration;
        Transform.LocalAngles = Transform.LocalAngles with { Z = (Transform.LocalAngles.Z + stepAmount) % 360 };
    }
}
