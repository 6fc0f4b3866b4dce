namespace Solvane.Game.Tutorials;

/// <summary>The guide, with a short line about what to do. It stands where it covers nothing that matters.</summary>
public sealed class TutorialHint : Component
{
    private const float Distance = 16;

    [Wired] private Label infoText = null!;

    public void Say(string text) => infoText.Text = text;

    /// <param name="isLow">What the player looks at is in the lower half.</param>
    public void KeepAwayFrom(bool isLow)
    {
        UIRect place = UIRect!;
        place.AnchorLow = place.AnchorHigh = place.Pivot = new Vector2(0.5f, isLow ? 1 : 0);
        place.AnchoredPosition = new Vector2(0, isLow ? -Distance : Distance);
    }
}
