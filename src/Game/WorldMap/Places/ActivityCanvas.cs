namespace Solvane.Game.WorldMap;

/// <summary>Enemies on the map: what they are, and how many of them are left.</summary>
public sealed class ActivityCanvas : LocationCanvas
{
    // Even one that is nearly beaten shows a part of its bar.
    private const float LeastHealthShown = 0.12f;

    /// <summary>The language key of what they are.</summary>
    [Wired] private string header = "";
    [Wired] private Label headerText = null!;
    [Wired] private Image healthBar = null!;

    /// <summary>Moves those that do not lie still.</summary>
    [Wired] private Animator? animator;

    public ActivityCanvas() => this.WhenLanguageChanges(ShowHeader);

    public override void SetLocation(Location shown)
    {
        base.SetLocation(shown);
        ShowHeader();
        // They would all move as one.
        animator?.Restart(Chance.Range(0, 3));
        healthBar.FillAmount = LeastHealthShown + (LocationHealth.GetPercentage(shown) / 100f * (1 - LeastHealthShown));
    }

    private void ShowHeader() => headerText.Text = LanguageContext.GetText(header);
}
