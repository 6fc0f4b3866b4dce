namespace Solvane.Game.WorldMap;

/// <summary>Enemies on the map: what they are, and how many of them are left.</summary>
public sealed class ActivityCanvas : LocationBaseCanvas
{
    /// <summary>What is shown of the bar when they are nearly beaten.</summary>
    [Wired] private float leastHealthShown = 0.12f;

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
        healthBar.FillAmount = leastHealthShown + (LocationHealth.GetHealthValueFromLocation(shown) / 100f * (1 - leastHealthShown));
    }

    /// <summary>The raids' huge enemies are seen from afar.</summary>
    public override bool IgnoreCameraBounds() =>
        location != null && EnumUtils.FindWorldLocationBaseType(location.subtype) is WorldLocationBaseType.RaidMegaship or WorldLocationBaseType.RaidTitanicStrider;

    private void ShowHeader() => headerText.Text = LanguageContext.GetText(header);
}
