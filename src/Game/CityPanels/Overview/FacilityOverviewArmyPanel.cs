/*
 * Lists the player's troops, one row for each ArmyCount, under three totals. Init runs when the
 * window is opened and again whenever troops change, so it has to stay repeatable.
 */
namespace Solvane.Game.CityPanels;

/// <summary>All kinds of troops: how many are at home, away and in the shelter.</summary>
[LanguageKeys]
public sealed class FacilityOverviewArmyPanel : WindowPanel
{
    private const string ArmyOverview = "army_overview";

    [Wired] private Label categoryName = null!;
    [Wired] private Label totalStationedUnits = null!;
    [Wired] private Label totalDeploymentUnits = null!;
    [Wired] private Label totalBunkerUnits = null!;
    [Wired] private UIRect scrollviewTransform = null!;
    [Wired] private ComponentPanelFacilityOverviewArmy scrollingElement = null!;

    private readonly RowList<ComponentPanelFacilityOverviewArmy, ArmyCount> rows = new();

    public FacilityOverviewArmyPanel() => this.WhenTroopsChange(Init);

    public void Init()
    {
        categoryName.Text = LanguageContext.GetText(ArmyOverview);
        rows.Fill(scrollviewTransform, scrollingElement, ArmyCount.OfPlayer(), (row, count) => row.Init(count));
        // The totals are summed from the items the list was just filled with, so Fill must come
        // first. That way rows and totals rest on the same reading of ArmyCount.
        totalStationedUnits.Text = SharedCostUtils.LargeValueFormat(rows.Items.Sum(one => one.Stationed));
        totalDeploymentUnits.Text = SharedCostUtils.LargeValueFormat(rows.Items.Sum(one => one.Deployed));
        totalBunkerUnits.Text = SharedCostUtils.LargeValueFormat(rows.Items.Sum(one => one.Bunkered));
    }
}
