/*
 * Tab 0 takes the units in the structure and groups them by owner; the other tab takes the current
 * player's stationed units and joins them by host and tile. Events, changed bonuses and enabling
 * lead through UpdatePanelInfo to OnTab, which clears the spawned components, has a populate
 * method build new ones with Spawn, and then picks a note by their number. The structure comes
 * from Init or SetStructure; until then tab 0 counts zero troops and lists none.
 */
namespace Solvane.Game.Marches;

/// <summary>The troops that allies have sent to defend the player's city, and those that the player has sent to them.</summary>
public sealed class SecurityStationPanel : WindowPanel, IStructurePanel
{
    [Wired] private TabSet tabs = null!;
    [Wired] private UIRect stationedPanelHeader = null!;
    [Wired] private UIRect donatedPanelHeader = null!;
    [Wired] private Label troopValue = null!;
    [Wired] private Slider fullCapacitySlider = null!;
    [Wired] private Label deployedTroopValued = null!;
    [Wired] private Label deployLimit = null!;
    [Wired] private UIRect spawnArea = null!;
    [Wired] private UIRect noStationedNote = null!;
    [Wired] private UIRect noDonatedNote = null!;
    [Wired] private UIRect noAllianceNote = null!;
    [Wired] private ComponentPanelRecievedTroopHeader receivedTemplate = null!;
    [Wired] private ComponentPanelDonatedTroopHeader donatedTemplate = null!;
    [Wired] private ComponentPanelDeploymentTroopInformation unitTemplate = null!;

    /// <summary>
    /// Headers and unit rows alike, for whichever tab is open. The notes depend on its count, so it
    /// has to be emptied before a tab is filled and counted afterwards.
    /// </summary>
    private readonly List<Component> spawned = [];
    private Structure? structure;

    public SecurityStationPanel()
    {
        this.Listen(hub => hub.AllianceEvent, (_, args) => RefreshIf(
            args.EventType is AllianceEventType.Leave or AllianceEventType.Kicked or AllianceEventType.NameChanged));
        this.Listen(hub => hub.UnitEvent, (_, args) => RefreshIf(
            args.eventType is UnitEventType.Stationed or UnitEventType.UnitsCorrected));
        this.Listen(hub => hub.CombatResultEvent, (_, args) => RefreshIf(!args.npc));
        this.WhenBonusesChange(UpdatePanelInfo);
        // Passed as a function because the structure is still null while the constructor runs.
        this.CloseWithStructure(() => structure);
    }

    public override bool BlockInput => true;

    /// <summary>
    /// Stores the structure without drawing it. If the panel is already on screen, the change shows
    /// at the next UpdatePanelInfo.
    /// </summary>
    public void Init(Structure shown) => structure = shown;

    public void SetStructure(Structure structure) => Init(structure);

    /// <summary>Fills the tab that is open anew.</summary>
    public void UpdatePanelInfo() => OnTab(tabs.SelectedIndex);

    protected override void HandleEnabled()
    {
        // A panel that is merely enabled again keeps its tab, but still needs the refill below,
        // because HandleDisabled has emptied the list.
        if (IsOpening)
            tabs.Select(0);
        UpdatePanelInfo();
    }

    protected override void HandleDisabled() => EngineUtils.ClearComponentList(spawned);

    /// <summary>What the player has with the same ally on the same tile belongs together.</summary>
    internal static List<StationedUnits> CombineStationedUnits(IEnumerable<StationedUnits> stationed) =>
    [
        .. stationed.GroupBy(station => station.PlayerUid).SelectMany(host => host.GroupBy(station => (station.X, station.Y))).Select(place =>
        {
            // Two stations with the same ally at (3, 4) and a third with that ally at (5, 5) give
            // two entries. Name and icon come from the first station of each tile.
            StationedUnits first = place.First();
            // A new entry with an empty list collects the units, so that AddUnits is not called on
            // a station in the player's own list.
            var all = StationedUnits.Create(first.X, first.Y, first.PlayerUid, first.NetworkPlayerName, first.NetworkPlayerIcon, []);
            foreach (StationedUnits one in place)
                all.AddUnits(one.units);
            return all;
        }),
    ];

    private void RefreshIf(bool isConcerned)
    {
        if (isConcerned)
            UpdatePanelInfo();
    }

    private void OnTab(int tab)
    {
        EngineUtils.ClearComponentList(spawned);
        stationedPanelHeader.Object.SetActive(tab == 0);
        donatedPanelHeader.Object.SetActive(tab != 0);
        if (tab == 0)
            PopulateStationedUnits();
        else
            PopulateDonatedTroops();
        // Has to follow the fill, since the notes count what was spawned. As soon as anything is
        // listed all three notes are off, even without an alliance; otherwise exactly one is on.
        bool hasAllies = Player.GetCurrentPlayer()?.HasAlliance() == true;
        noStationedNote.Object.SetActive(tab == 0 && hasAllies && spawned.Count == 0);
        noDonatedNote.Object.SetActive(tab != 0 && hasAllies && spawned.Count == 0);
        noAllianceNote.Object.SetActive(!hasAllies && spawned.Count == 0);
    }

    private void PopulateStationedUnits()
    {
        long capacity = structure?.GetUnitCapacity(Player.GetCurrentPlayer()) ?? 0;
        long count = structure?.GetTotalUnitCount() ?? 0;
        fullCapacitySlider.SetSilently((float)GameMath.Share(count, capacity));
        troopValue.Text = $"{SharedCostUtils.LargeValueFormat(count)} / {SharedCostUtils.LargeValueFormat(capacity)}";
        // Leaving out units with no quantity also drops owners who have nothing else here. Each
        // group therefore has at least one unit, which SetHeader relies on when it reads the name
        // and icon from units[0].
        foreach (IGrouping<long, Unit> sender in (structure?.units ?? []).Where(unit => unit.Quantity > 0).GroupBy(unit => unit.Owner))
            Spawn(receivedTemplate, [.. sender], (header, units) => header.SetHeader(sender.Key, units));
    }

    private void PopulateDonatedTroops()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        // Empty places are dropped after joining, so they neither get a header nor count against
        // the limit below.
        List<StationedUnits> all = CombineStationedUnits(player.stationedUnits).FindAll(station => station.units.Count > 0);
        foreach (StationedUnits one in all)
            Spawn(donatedTemplate, one.units, (header, _) => header.SetHeader(one));
        deployedTroopValued.Text = SharedCostUtils.LargeValueFormat(all.Sum(station => station.units.GetTotalCount()));
        // Counts joined places, not stations or troops: two stations on one ally's tile use up 1.
        // The cast cuts off a fraction of the limit, so 3.9 reads as 3.
        deployLimit.Text = $"{all.Count} / {(long)(player.CalculateStat("march_stationed_units_limit")?.Value ?? 0)}";
    }

    /// <summary>
    /// The header is created before its unit rows, so that it stands over them. Each component
    /// enters the spawned list before it is filled, so the next clearing reaches it even if filling
    /// fails.
    /// </summary>
    private void Spawn<T>(T template, List<Unit> units, Action<T, List<Unit>> fill)
        where T : StationedTroopHeader
    {
        T header = EngineUtils.InstantiateFromTemplate(template, spawnArea.Object);
        spawned.Add(header);
        fill(header, units);
        foreach (Unit unit in units)
        {
            ComponentPanelDeploymentTroopInformation row = EngineUtils.InstantiateFromTemplate(unitTemplate, spawnArea.Object);
            spawned.Add(row);
            row.Init(unit);
        }
    }

    private void OnFindAllianceClick() => AllianceRecommendedPanel.OnAllianceButtonClick();
}
