/*
 * Lets the player choose a kind and a level, sends a scan and lists what it finds. The kind
 * decides which levels are offered, through UpdateLevelDropdown. SearchLocations turns both
 * dropdown indices into subtypes by way of a SectorScan, and gives the task to the results list,
 * whose answer is ordered and filled into rows. The task under way is kept in running, which
 * blocks a second scan until Settle clears it.
 */
namespace Solvane.Game.WorldMap;

/// <summary>Scans the surroundings for locations of a kind, with the satellite uplink of the player's city.</summary>
[LanguageKeys]
public sealed class SectorScanningPanel : Component
{
    private const string ScanningBasicInfo = "scanning_basic_info";
    private const string AnyLevel = "scanning_any_level";
    private const string HighLevels = "scanning_high_levels";
    private const string CachedLevelText = "city_building_status_level_text";

    [Wired] private Dropdown locationDropdown = null!;
    [Wired] private Dropdown levelDropdown = null!;
    [Wired] private Button updateListButton = null!;
    [Wired] private UIRect scanning = null!;
    [Wired] private UIRect noSatelliteUplinkContainer = null!;
    [Wired] private Label infoText = null!;
    [Wired] private FetchedList results = null!;
    [Wired] private SectorScanningComponent listComponent = null!;

    /// <summary>What is grey while a scan runs.</summary>
    [Wired] private List<Graphic> choices = [];

    private readonly RowList<SectorScanningComponent, Location> scrollElements = new();
    /// <summary>
    /// Null when no scan is under way. Settle compares it by identity, so a late event of an
    /// earlier task cannot end a newer one.
    /// </summary>
    private LocationScanTask? running;

    public SectorScanningPanel() => this.WhenBonusesChange(ShowReach);

    private static City? Home => Player.GetCurrentHome();

    private static LocationCache? Known => SharedPlayerUtils.GetInstanceManager()?.LocationCache;

    protected override void HandleCreated()
    {
        locationDropdown.Changed.Add(_ => UpdateLevelDropdown());
        results.Object.SetActive(false);
    }

    protected override void HandleEnabled()
    {
        ShowReach();
        // ScanFor casts the dropdown index straight to the category, so the enum's values have to
        // run 0, 1, 2 and on without gaps for option and category to agree.
        locationDropdown.Options = [.. Enum.GetValues<SectorScanningCategory>().Select(NameOf)];
        locationDropdown.ShowCaption();
        // UpdateLevelDropdown sets the index back to 0, so the level is saved before and restored
        // after, and the player's choice survives reopening the panel.
        int level = levelDropdown.Index;
        UpdateLevelDropdown();
        levelDropdown.Index = level;
        // What was found may be gone by now, or far from a new home.
        if (results.Object.ActiveInHierarchy)
            SearchLocations();
    }

    /// <summary>The uplink may be finished while the player waits for it here.</summary>
    private void ShowReach()
    {
        // Without a home or an uplink the comparison is with null and gives false; an uplink of
        // level 0 counts as none, too.
        bool hasUplink = Home?.GetHighestLevelStructureByBuildingType(StructureType.SatelliteUplink)?.Level > 0;
        scanning.Object.SetActive(hasUplink);
        noSatelliteUplinkContainer.Object.SetActive(!hasUplink);
        infoText.Text = LanguageContext.GetText(ScanningBasicInfo, (int)(Player.GetCurrentPlayer()?.GetStatValue("scan_range") ?? 0));
    }

    /// <summary>Offers the levels of the chosen kind, if there are several.</summary>
    private void UpdateLevelDropdown()
    {
        // While there is no location cache, the options stay as they were.
        if (ScanFor(locationDropdown.Index) is not { } scan)
            return;
        levelDropdown.Object.SetActive(scan.Subtypes.Count > 1);
        // The order must match what SectorScan.GetSubtypes expects: any level, then high levels
        // where offered, then single ones. With a high choice and the levels 1, 2 and 3, index 3
        // means level 2.
        levelDropdown.Options =
        [
            new Option(LanguageContext.GetText(AnyLevel)),
            .. scan.HasHighChoice ? [new Option(LanguageContext.GetText(HighLevels, SectorScan.highLevel))] : Array.Empty<Option>(),
            .. scan.Levels.Select(static level => new Option(LanguageContext.GetText(CachedLevelText, level))),
        ];
        // The levels of the kind before mean nothing here.
        levelDropdown.Index = 0;
        levelDropdown.ShowCaption();
    }

    private void SearchLocations()
    {
        // Taken once, because the answer comes later and must be ordered by the level that was
        // asked for, even if the dropdown has moved since.
        int choice = levelDropdown.Index;
        if (running != null || ScanFor(locationDropdown.Index) is not { } scan)
            return;
        var task = new LocationScanTask(scan.GetSubtypes(choice));
        // A task that fails its own check is refused before running is set, so the panel stays
        // ready for another try.
        if (!task.Validate())
        {
            Refusals.Tell(this, task, Error.None);
            return;
        }

        task.RequestReceivedEvent.Add((_, _) => Settle(task));
        task.RequestFailedEvent.Add((_, _) => Settle(task));
        // Set before the list is asked, so that an answer that comes at once finds its task here
        // and can settle it.
        running = task;
        StyleScanning(isScanning: true);
        infoText.Object.SetActive(false);
        results.Object.SetActive(true);
        results.ShowWaiting();
        results.Ask(task, found =>
            scrollElements.Fill(results.Content, listComponent, scan.Order(found, choice, Home), static (row, one) => row.Init(one)));
        // If the list is no longer waiting after the call, the scan is over already. Settling
        // twice does no harm, as the second call finds running empty.
        if (results.Face != ListFace.Waiting)
            Settle(task);
    }

    private void Settle(LocationScanTask task)
    {
        // The answer may outlive the panel, and the widgets of one that is gone must not be
        // touched.
        if (running != task || this.IsGone())
            return;
        running = null;
        StyleScanning(isScanning: false);
    }

    private void StyleScanning(bool isScanning)
    {
        updateListButton.Interactable = !isScanning;
        foreach (Graphic choice in choices)
            choice.Colour = isScanning ? TextUtils.inactiveColor : Colour.White;
    }

    private void OnShowMeClick()
    {
        if (Home is { } home)
            CityUtils.GoToHighestLevelStructure(home, StructureType.SatelliteUplink);
    }

    /// <summary>
    /// Builds a new scan on each call, so the subtypes come from the cache as it is now; null while
    /// there is no cache.
    /// </summary>
    private static SectorScan? ScanFor(int category) =>
        Known is { } known ? new SectorScan(known, SectorScanningCategoryConverter.Get((SectorScanningCategory)category)) : null;

    private static Option NameOf(SectorScanningCategory category)
    {
        // The first subtype stands as the example for the whole kind. With no subtypes or no cache
        // there is none, and GetOption falls back on the enum's name unless the kind has a common
        // one.
        SectorScan? scan = ScanFor((int)category);
        return LocationKinds.GetOption(
            SectorScanningCategoryConverter.Get(category),
            scan?.Subtypes is [var first, ..] ? MoldManager.Get()?.FindMold<LocationMold>(first) : null);
    }
}
