namespace Solvane.Game.Inbox;

/// <summary>A name and a number in a report: troops, or a bonus.</summary>
public sealed class ScoutingReportUnitComponent : Component
{
    [Wired] private Label unitName = null!;
    [Wired] private Label unitValue = null!;

    public void Init(string? name, string value) => (unitName.Text, unitValue.Text) = (name ?? "", value);
}
