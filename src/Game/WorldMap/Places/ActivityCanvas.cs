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

    public ActivityCanvas() => this.WhenLanguageChanges(ShowHeader);

    public override void SetLocation(Location shown)
    {
        base.SetLocation(shown);
        ShowHeader();
        healthBar.FillAmount = LeastHealthShown + (LocationHealth.GetPercentage(shown) / 100f * (1 - LeastHealthShown));
    }

    private void ShowHeader() => headerText.Text = LanguageContext.GetText(header);
}
