/*
 * Shows a title and a list of names with values, either the stats of a category or the capacities
 * of the home city. Init and InitCapacities each hand Begin an action that builds their page. The
 * action is kept, and Refresh runs it again when power or bonuses change, so the page opened last
 * is the one recomputed. Both pages end in Show, which writes the title and fills the rows.
 */
namespace Solvane.Game.CityPanels;

/// <summary>The player's values of one category.</summary>
[LanguageKeys]
public sealed class FacilityOverviewStatPanel : WindowPanel
{
    private const string KnowledgeName = "facility_overview_category_knowledge_name";
    private const string BarracksTrainingCapacity = "facility_overview_barracks_training_capacity";
    private const string FactoryProductionCapacity = "facility_overview_factory_production_capacity";
    private const string WallsProductionCapacity = "facility_overview_walls_production_capacity";
    private const string WallsTotalCapacity = "facility_overview_walls_total_capacity";
    private const string HospitalTotalCapacity = "facility_overview_hospital_total_capacity";
    private const string CapacityOverview = "facility_overview_capacity";

    [Wired] private Label categoryName = null!;
    [Wired] private ScrollView listView = null!;
    [Wired] private UIRect scrollviewTransform = null!;
    [Wired] private ValueRow scrollingElement = null!;

    private readonly RowList<ValueRow, (string Name, string Value)> rows = new();

    /// <summary>
    /// Builds the current page; null until Begin has run, and Refresh does nothing until then.
    /// </summary>
    private Action? fill;

    public FacilityOverviewStatPanel()
    {
        this.WhenPowerChanges(Refresh);
        this.WhenBonusesChange(Refresh);
    }

    public IReadOnlyList<(string Name, string Value)> Lines => rows.Items;

    public void Init(OverviewPanelType category) => Begin(() =>
    {
        string key = EnumUtils.GetFacilityOverviewName(category);
        // A category whose name key is empty gets the knowledge title. The stats are looked up
        // again at each refresh.
        Show(key.Length > 0 ? key : KnowledgeName, FacilityOverviewStats.Of(category).Select(Describe));
    });

    public void InitCapacities() => Begin(ShowCapacities);

    private void Begin(Action newFill)
    {
        // Must be stored before Refresh, which runs it. The scroll position is set here and not in
        // Refresh, so a change of power or bonuses does not move the list under the player.
        fill = newFill;
        Refresh();
        listView.VerticalNormalizedPosition = 1;
    }

    private void Refresh() => fill?.Invoke();

    private void ShowCapacities()
    {
        // Without a player or a home city the page keeps its earlier title and rows.
        if (Player.GetCurrentPlayer() is not { } player || player.GetHome() is not { } home)
            return;
        (string Key, long Room)[] capacities =
        [
            (BarracksTrainingCapacity, BuildingStateLines.GetRoomForOrders(home, StructureType.Barracks)),
            (FactoryProductionCapacity, BuildingStateLines.GetRoomForOrders(home, StructureType.Factory)),
            (WallsProductionCapacity, BuildingStateLines.GetRoomForOrders(home, StructureType.Wall)),
            (WallsTotalCapacity, home.CalculateDefencesCapacity()),
            (HospitalTotalCapacity, home.GetStructureListByBuildingType(StructureType.MedicalBay).Sum(one => one.GetUnitCapacity(player))),
        ];
        Show(CapacityOverview, capacities.Select(one => (LanguageContext.GetText(one.Key), SharedCostUtils.LargeValueFormat(one.Room))));
    }

    private static (string Name, string Value) Describe(FacilityOverviewStat line)
    {
        // Throws when the stat cannot be calculated, and also when there is no current player,
        // though the message names the tag in both cases. As Select is lazy, this happens while
        // the rows are being filled, after the title was set.
        Stat total = Player.GetCurrentPlayer()?.CalculateStat(line.Tag) ?? throw new ArgumentException($"STATTAG {line.Tag} IS INVALID");
        return (line.GetName(total), line.GetValue(total));
    }

    private void Show(string nameKey, IEnumerable<(string Name, string Value)> lines)
    {
        categoryName.Text = LanguageContext.GetText(nameKey);
        rows.Fill(scrollviewTransform, scrollingElement, lines, (row, line) => row.Init(line.Name, line.Value));
    }
}
