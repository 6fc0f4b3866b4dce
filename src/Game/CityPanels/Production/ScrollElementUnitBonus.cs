/*
 * Writes a bonus and its share, a fraction of one, as a signed percentage in one row of
 * TroopBuildingBonusesPanel.
 */
namespace Solvane.Game.CityPanels;

/// <summary>One bonus with its share.</summary>
public sealed class ScrollElementUnitBonus : Component
{
    [Wired] private Label label = null!;
    [Wired] private Label value = null!;

    public void Init(string name, double share) =>
        (label.Text, value.Text) = (name, SharedFormatUtils.LegacyPercentDisplay.DisplayModifierAsSignedPercentage(share, 1));
}
