namespace Solvane.Widgets;

/// <summary>Turns its object for as long as it is shown.</summary>
public sealed class Turning : Component
{
    [Wired] private float degreesPerSecond = -240;

    /// <summary>The picture turns where it is, whichever side of its parent it keeps to.</summary>
    protected override void HandleCreated()
    {
        if (Transform is UIRect rect)
            (rect.AnchoredPosition, rect.Pivot) = (rect.AnchoredPosition + rect.Rect.Centre, new Vector2(0.5f));
    }

    protected override void HandleFrame() =>
        Transform.LocalAngles = Transform.LocalAngles with { Z = (Transform.LocalAngles.Z + (degreesPerSecond * Clock.Delta)) % 360 };
}
