/*
 * Lists the kinds of troops of one production queue, with a row of totals above them. Init stores
 * the queue and fills the window; later troop changes run Refresh again, which looks up the units
 * anew.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.CityPanels;

/// <summary>All kinds of troops that a production queue makes, and where the player's are.</summary>
public sealed class UnitOverviewPanel : WindowPanel
{
    [Wired] private Label panelHeader = null!;
    [Wired] private UnitOverviewComponent totals = null!;
    [Wired] private UnitOverviewComponent unitListComponent = null!;
    [Wired] private UIRect scrollview = null!;
    [Wired] private ScrollView scrollViewArea = null!;

    private readonly RowList<UnitOverviewComponent, Unit> scrollElements = new();

    /// <summary>
    /// Null until the first Init. The change handler is registered in the constructor, so Refresh
    /// has to cope with having no queue yet.
    /// </summary>
    private ProductionQueueType? shown;

    public UnitOverviewPanel() => this.WhenTroopsChange(Refresh);

    public void Init(ProductionQueueType queue)
    {
        shown = queue;
        Refresh();
        // Done here and not in Refresh, so troop changes leave the player's scroll position alone.
        scrollViewArea.VerticalNormalizedPosition = 1;
    }

    private void Refresh()
    {
        if (shown is not { } queue)
            return;
        List<Unit> units = FindUnits(queue);
        panelHeader.Text = QueueTexts.NameTroops(queue);
        string total = GetText(queue switch
        {
            ProductionQueueType.Infantry => "unit_overview_total_infantry",
            ProductionQueueType.Defense => "unit_overview_total_defenses",
            ProductionQueueType.Specialized => "unit_overview_total_specialized",
            _ => "unit_overview_total_vehicles",
        });
        // Takes the same list as the rows, so the totals match their sum.
        totals.Count(total, units);
        scrollElements.Fill(scrollview, unitListComponent, units, (row, unit) => row.Init(unit));
    }

    private static List<Unit> FindUnits(ProductionQueueType queue)
    {
        UnitTypeGroup types = EnumUtils.GetValidProductionQueueUnitTypes(queue);
        UnitTypeGroup? specialists = EnumUtils.GetValidProductionQueueSpecialisedUnitTypes(queue);
        // A queue without specialists gives a null group, which the comparison with true turns
        // into no match.
        return (SharedPlayerUtils.GetInstanceManager()?.UnitCache.GetUnits() ?? []).FindAll(unit =>
            types.IsUnitTypeInGroup(unit.UnitType?.subtype) || specialists?.IsUnitTypeInGroup(unit.UnitType?.subtype) == true);
    }
}
