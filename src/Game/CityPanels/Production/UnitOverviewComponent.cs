/*
 * Fills a row with three counts, either for one kind through Init, which sets picture and tier and
 * then hands over to Count, or for a list through Count alone. The counts are read at the call, so
 * the owner must call again when troops change.
 */
namespace Solvane.Game.CityPanels;

/// <summary>How many troops of one or more kinds are at home, away and in the shelter.</summary>
public sealed class UnitOverviewComponent : Component
{
    [Wired] private Label unitTypeLabel = null!;
    [Wired] private Label facilityValue = null!;
    [Wired] private Label deployedValue = null!;
    [Wired] private Label bunkeredValue = null!;
    /// <summary>
    /// Icon and tier may be left unwired where only Count is used; Init needs both.
    /// </summary>
    [Wired] private Image? unitIcon;
    [Wired] private Label? unitTier;

    public void Init(Unit unit)
    {
        SpriteResourceUtils.SetTroopSprite(unit.subtype, unitIcon!);
        unitTier!.Text = unit.Tier > 0 ? SharedFormatUtils.GetRomanNumerals(unit.Tier) : "";
        Count(LanguageContext.GetServerLanguageEntry(unit.Name) ?? "", [unit]);
    }

    /// <summary>
    /// Sums over the list: kinds with 10 and 5 at home show 15, and an empty list shows 0.
    /// </summary>
    public void Count(string name, IReadOnlyList<Unit> units)
    {
        unitTypeLabel.Text = name;
        Show(units.Sum(unit => SharedUnitUtils.GetFacilityTroops(unit.subtype)), facilityValue);
        Show(units.Sum(unit => SharedUnitUtils.GetDeployedTroops(unit.subtype)), deployedValue);
        Show(units.Sum(unit => SharedUnitUtils.GetBunkeredTroops(unit.subtype)), bunkeredValue);
    }

    private static void Show(long troops, Label label)
    {
        label.Text = SharedCostUtils.LargeValueFormat(troops);
        label.Colour = troops > 0 ? TextUtils.highlightedColor : TextUtils.inactiveColor;
    }
}
