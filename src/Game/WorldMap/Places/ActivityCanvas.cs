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
        // Otherwise all of them would move in step. Those that are told of again go on where they are.
        if (location?.UniqueId != shown.UniqueId)
            animator?.Restart(Chance.Range(0, 3));
        base.SetLocation(shown);
        ShowHeader();
        healthBar.FillAmount = leastHealthShown + (LocationHealth.GetHealthValueFromLocation(shown) / 100f * (1 - leastHealthShown));
    }

    /// <summary>The raids' huge enemies are seen from afar.</summary>
    public override bool IgnoreCameraBounds() =>
        location != null && EnumUtils.FindWorldLocationBaseType(location.subtype) is WorldLocationBaseType.RaidMegaship
            or WorldLocationBaseType.RaidTitanicStrider;

    /// <summary>Landmarks and the raids' enemies are looked for by name; null for all others.</summary>
    private string? OwnName => location is { } shown && (shown.RequireRally || shown.IsLandmark())
        ? LanguageContext.GetServerLanguageEntry(shown.Name)
        : null;

    private void ShowHeader() => headerText.Text = OwnName ?? LanguageContext.GetText(header);
}
