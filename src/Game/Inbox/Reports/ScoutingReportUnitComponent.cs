namespace Solvane.Game.Inbox;

/// <summary>A name and a number in a report: troops, or a bonus.</summary>
public sealed class ScoutingReportUnitComponent : Component
{
    [Wired] private Image unitIcon = null!;
    [Wired] private Label unitName = null!;
    [Wired] private Label unitValue = null!;

    /// <param name="name">What it is.</param>
    /// <param name="value">How many or how much.</param>
    /// <param name="unit">The troops whose picture stands before them; null for none.</param>
    public void Init(string? name, string value, string? unit = null)
    {
        (unitName.Text, unitValue.Text) = (name ?? "", value);
        unitIcon.Object.SetActive(unit != null);
        if (unit != null)
            SpriteResourceUtils.SetTroopSprite(unit, unitIcon);
    }
}
