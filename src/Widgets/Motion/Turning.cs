namespace Solvane.Widgets;

/// <summary>Turns its object for as long as it is shown.</summary>
public sealed class Turning : Component
{
    /// <summary>Most answers come sooner, and the sign of a wait would only flash up.</summary>
    private const float UnseenSeconds = 0.08f;

    [Wired] private float degreesPerSecond = -240;

    /// <summary>The picture turns where it is, whichever side of its parent it keeps to.</summary>
    protected override void HandleCreated()
    {
        if (Transform is UIRect rect)
            (rect.AnchoredPosition, rect.Pivot) = (rect.AnchoredPosition + rect.Rect.Centre, new Vector2(0.5f));
    }

    protected override void HandleEnabled()
    {
        SetSeen(false);
        Schedule(nameof(SetSeen), UnseenSeconds, () => SetSeen(true));
    }

    protected override void HandleFrame() =>
        Transform.LocalAngles = Transform.LocalAngles with { Z = (Transform.LocalAngles.Z + (degreesPerSecond * Clock.Delta)) % 360 };

    private void SetSeen(bool isSeen) => Object.Get<Graphic>()?.Enabled = isSeen;
}
