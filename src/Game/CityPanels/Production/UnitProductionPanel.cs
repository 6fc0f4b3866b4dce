/*
 * Shows in tabs the troops that a structure makes, with the number owned, and opens the order
 * window for a touched one. SetStructure names the structure, and HandleEnabled then rebuilds the
 * tabs if requiresRebuild is set and refreshes the numbers. Troop and bonus changes lead to
 * Refresh too, which also reads the pages again when the structure's level has changed. The pages,
 * the made subtypes and the shown level belong together and are replaced together in FindUnits.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.CityPanels;

/// <summary>The troops that a structure makes, and what it is busy with. Touched troops can be ordered.</summary>
public sealed class UnitProductionPanel : WindowPanel, IStructurePanel, IReusedPanel
{
    /// <summary>The hint's arrow ends above the button.</summary>
    private const float HintHeight = 52;

    [Wired] private Label headerLabel = null!;
    [Wired] private Label totalUnitsLabel = null!;
    [Wired] private Label totalUnitsValue = null!;
    [Wired] private CurrentProductionPanel currentProductionPanel = null!;
    [Wired] private TabSet tabs = null!;
    [Wired] private UnitPanel spawnableUnitPanel = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private ScrollView scrollViewRect = null!;
    [Wired] private UIRect noUnitsNote = null!;
    [Wired] private LitePanel unlearnTroopsInfoPanel = null!;

    private readonly RowList<UnitPanel, Unit> listObjects = new();
    private IReadOnlyList<UnitTab> pages = [];

    /// <summary>The subtypes of the troops that are made here; the tabs may show others beside them.</summary>
    private string[] made = [];
    private Structure? structure;
    private int shownLevel;
    /// <summary>
    /// Set by SetStructure and cleared by RebuildTabs. While it is set, the pages may still belong
    /// to another structure, so Refresh leaves them alone.
    /// </summary>
    private bool requiresRebuild;

    public UnitProductionPanel()
    {
        this.WhenTroopsChange(Refresh);
        this.WhenBonusesChange(Refresh);
        // The lambda reads the field when it is called, so it follows a switch to another
        // structure.
        this.CloseWithStructure(() => structure);
        this.TellTutorials();
    }

    public IReadOnlyList<UnitPanel> Entries => listObjects.Rows;

    /// <summary>Where the troops are made.</summary>
    public StructureType? Maker => structure?.GetStructureType();

    public TroopBuildingPanel? troopBuildingPanel => UIController.Window<TroopBuildingPanel>();

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    /// <summary>Also while the window is open, as keys lead from one maker to another. Who stays with one keeps the tab.</summary>
    public void SetStructure(Structure structure)
    {
        // The compound assignment keeps an earlier request that has not been served. Naming the
        // same structure in an open window adds none, which is what preserves the tab.
        requiresRebuild |= !IsActiveAndEnabled || structure != this.structure;
        this.structure = structure;
        // A window that is not active only remembers the structure; the tabs are built once it is
        // enabled.
        if (IsActiveAndEnabled)
            HandleEnabled();
    }

    Action IReusedPanel.KeepSubject()
    {
        // Copied now, because the field may hold another structure by the time the returned action
        // runs.
        Structure? shown = structure;
        return () =>
        {
            if (shown != null)
                SetStructure(shown);
        };
    }

    /// <summary>Coming back from an order, the player finds the tab as it was.</summary>
    protected override void HandleEnabled()
    {
        if (structure == null)
            return;
        if (requiresRebuild)
            RebuildTabs(structure);
        Refresh();
    }

    private void RebuildTabs(Structure shown)
    {
        requiresRebuild = false;
        headerLabel.Text = GetText(shown.GetStructureType() switch
        {
            StructureType.Barracks => "production_panel_troop_header",
            StructureType.Factory => "production_panel_vehicle_header",
            StructureType.Wall => "production_panel_defense_header",
            _ => "production_panel_specialized_header",
        });
        currentProductionPanel.UpdatePanel(shown);
        FindUnits(shown);
        // Tabs beyond the number of pages are hidden and get an empty title: with 3 pages, the
        // tabs from index 3 on are switched off.
        for (int index = 0; index < tabs.Tabs.Count; index++)
        {
            tabs.Tabs[index].Object.SetActive(index < pages.Count);
            tabs.Tabs[index].SetTitleText(pages.ElementAtOrDefault(index)?.Title ?? "");
        }

        tabs.Select(0);
        OnTabClick(0);
    }

    private void FindUnits(Structure shown)
    {
        shownLevel = shown.Level;
        pages = UnitTab.Of(shown);
        // A kind can stand on several pages, so duplicates go first, or the total would count it
        // twice. The producer check then drops kinds that the tabs show but another structure
        // makes.
        made = [.. pages.SelectMany(page => page.Units).Select(unit => unit.subtype).Distinct()
            .Where(unit => UnitCache.GetStructureSubtypeFromUnitSubtype(unit) == shown.subtype)];
    }

    private void OnTabClick(int index)
    {
        ShowPage(index);
        scrollViewRect.VerticalNormalizedPosition = 1;
    }

    /// <summary>
    /// Needs pages filled by FindUnits and an index within them. Unlike OnTabClick it does not
    /// scroll, so a level change keeps the player's place.
    /// </summary>
    private void ShowPage(int index)
    {
        listObjects.EmptyNote = noUnitsNote.Object;
        listObjects.Fill(scrollView, spawnableUnitPanel, pages[index].Units, (row, unit) => row.Init(unit, OnClick, ExplainOwned));
    }

    private void Refresh()
    {
        // With some levels come new kinds of specialists.
        if (!requiresRebuild && structure is { } risen && risen.Level != shownLevel)
        {
            // This also stores the new level, so the pages are read again once for each change and
            // not at every refresh.
            FindUnits(risen);
            ShowPage(tabs.SelectedIndex);
        }

        // Rows are updated in place instead of filled again, so their numbers can roll up from the
        // old value.
        foreach (UnitPanel row in listObjects.Rows)
            row.Refresh();
        UpdateTotalUnits();
    }

    private void UpdateTotalUnits()
    {
        if (structure?.City is not { } city)
            return;
        // Adds up those in the city, in its bunker and deployed: 100, 20 and 30 make 150.
        long count = made.Sum(
            unit => city.GetUnitCountByUnit(unit) + city.GetBunkerUnitCountByUnit(unit) + SharedUnitUtils.GetDeployedTroops(unit));
        // The structure's own capacity only decides whether a limit is shown; the limit itself is
        // that of the whole city.
        totalUnitsValue.Text = structure.CalculateDefencesCapacity() > 0
            ? $"{TextUtils.DisplayShortenedValue(count)} / {TextUtils.DisplayShortenedValue(city.CalculateDefencesCapacity())}"
            : SharedCostUtils.LargeValueFormat(count);
        totalUnitsLabel.Text = GetText(structure.GetStructureType() switch
        {
            StructureType.Barracks => "troop_production_troops_trained",
            StructureType.Factory => "troop_production_vehicles_built",
            StructureType.Wall => "troop_production_defenses_built",
            StructureType.RoboticsBay => "troop_production_mech_built",
            StructureType.ExperimentationChamber => "troop_production_prototype_built",
            StructureType.AlienGeneticsLab => "troop_production_aliens_built",
            _ => "troop_production_total_units",
        });
    }

    private void OnClick(Unit unit)
    {
        if (structure == null || troopBuildingPanel is not { } window)
            return;
        // The window gets its structure and unit before it is shown.
        window.PopulatePanel(structure, unit);
        ActivityManager.Show(window, false);
    }

    private void ExplainOwned(UIRect place)
    {
        unlearnTroopsInfoPanel.Object.SetActive(true);
        unlearnTroopsInfoPanel.Transform.Position = place.Position;
        // Must come after the position is set, which would otherwise overwrite this offset.
        unlearnTroopsInfoPanel.UIRect!.AnchoredPosition += new Vector2(0, HintHeight);
    }

    private void OnTroopInfoClick()
    {
        if (structure == null)
            return;
        ProductionQueueType queue = ProductionQueueTypeConverter.Get(structure.ProductionQueue);
        UIController.Show<UnitOverviewPanel>(window => window.Init(queue));
    }
}
