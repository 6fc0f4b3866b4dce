/*
 * Creates the floating panels when the scene starts, binds them to structures and keeps them in
 * step with the game's events. HandleStarted clones the templates, subscribes and fills the
 * panels; from then on a selection goes through ShowSelection and a change of a structure through
 * OnStructureEvent, and both end in UpdateOverlays. The field selectedSlot is shared by these
 * paths, since the name over the selection takes the place of other panels there. Panels made by
 * Spawn and rising messages are registered in places, which makes room between them late in each
 * frame.
 */
namespace Solvane.Game.CityScene;

/// <summary>
/// Owns everything that floats over the city's structures, and decides after each selection and each change of a structure what is shown
/// over which.
/// </summary>
public sealed partial class WorldUIController : Component
{
    private static readonly SingleComponent<WorldUIController> single = new();
    /// <summary>
    /// X and Z move a panel away from the centre of its plot. Y is added to the common overlay
    /// height, not to the height of the plot.
    /// </summary>
    private static readonly Vector3 hqPanelOffset = new(-10, 1, 85);
    private static readonly Vector3 wallPanelOffset = new(-85, 1, 60);
    private static readonly Vector3 defaultPanelOffset = new(0, 1, 50);

    /// <summary>
    /// Each of these kinds gets one production panel, which BindPanels ties to the structure of the
    /// highest level. A kind left out here has none, and GetProductionStructureWorldPanel gives
    /// null for it.
    /// </summary>
    private static readonly StructureType[] producers =
    [
        StructureType.Barracks, StructureType.Factory, StructureType.Wall, StructureType.MedicalBay, StructureType.ExperimentationChamber,
        StructureType.AlienGeneticsLab, StructureType.RoboticsBay,
    ];

    [Wired] private BuildingStatusPanel buildingStatusTemplate = null!;
    [Wired] private PlotNumber plotNumberTemplate = null!;
    [Wired] private BuildingProgressPanel buildingProgressTemplate = null!;
    [Wired] private ResearchLabPanel researchWorldUITemplate = null!;
    [Wired] private ProductionStructureWorldPanel structureProductionWorldUITemplate = null!;
    [Wired] private DroneWorldPanel droneWorldUITemplate = null!;
    [Wired] private HeroWorldPanel heroWorldUITemplate = null!;
    [Wired] private RallyWorldPanel rallyWorldUITemplate = null!;
    [Wired] private CityHealthWarningPanel headquartersCriticalHealthWorldTemplate = null!;
    [Wired] private FacilityResourceIndicator resourceIndicatorTemplate = null!;
    [Wired] private CollectResourceMessage resourceCollectMessageTemplate = null!;
    [Wired] private CollectResourceMessage resourceCollectAllMessageTemplate = null!;
    [Wired] private CollectResourceTrailIndicator resourceTrailTemplate = null!;
    [Wired] private ShortLived collectEffectTemplate = null!;
    [Wired] private SpriteRenderer upgradeMarkTemplate = null!;
    [Wired] private SpriteRenderer selectionRingTemplate = null!;
    [Wired] private Animator hqUpgradeEffectTemplate = null!;
    [Wired] private FinishedMessage finishedMessageTemplate = null!;
    [Wired] public WorldSelectors worldSelectors = null!;

    private readonly Dictionary<StructureType, ProductionStructureWorldPanel> productionCanvases = [];
    private readonly List<PlotNumber> plotNumbers = [];
    private readonly OverlayPlaces places = new();
    private readonly PlotAvailableIndicators plotIndicators = new();
    /// <summary>
    /// Made in HandleStarted and not here, because it needs a wired template; plotIndicators needs
    /// none.
    /// </summary>
    private StructureUpgradeIndicators upgradeIndicators = null!;
    private StructureSelectionIndicators selectionIndicators = null!;
    private BuildingStatusPanel selectionCanvas = null!;
    private ResearchLabPanel researchCanvas = null!;
    private DroneWorldPanel droneCanvas = null!;
    private HeroWorldPanel heroCanvas = null!;
    private RallyWorldPanel rallyCanvas = null!;
    private CityHealthWarningPanel cityHealthWarningCanvas = null!;
    private CameraController? cityCamera;
    private CitySelection? selection;
    /// <summary>
    /// Set only by ShowSelection. UpdatePanel and RefreshResourceIndicators compare with it, so
    /// they show the new state only if they run after it.
    /// </summary>
    private SlotInstance? selectedSlot;

    public WorldUIController()
    {
        // The session and its producer may both be missing, in which case there is no event to
        // give. A refresh before the start does nothing, as the list of bubbles is still empty.
        this.Follow(() => GameClient.Session?.GetResourceProducer()?.ResourceProductionEvent, RefreshResourceIndicators);
        this.Listen(() => GameClient.Session?.SceneInitEvent, (_, _) => plotIndicators.RefreshIndicators(Player.GetCurrentPlayer()));
    }

    /// <summary>Null outside the game scene.</summary>
    public static WorldUIController? Get() => single.Instance;

    public ResearchLabPanel GetResearchPanel() => researchCanvas;

    public HeroWorldPanel GetHeroPanel() => heroCanvas;

    public DroneWorldPanel GetDronePanel() => droneCanvas;

    /// <summary>Null for what produces no troops.</summary>
    public ProductionStructureWorldPanel? GetProductionStructureWorldPanel(StructureType type) =>
        productionCanvases.GetValueOrDefault(type);

    public static void ZoomToPosition(Vector3 position) =>
        CitySelectionController.GetSelectionController()?.GetCameraController()?.SetCameraPosition(position);

    /// <summary>Where panels over a plot stand. All lie above all structures, since what is in front would cover them.</summary>
    public static Vector3 GetAnchor(SlotInstance slot)
    {
        Vector3 offset = slot.GetSlotType() switch
        {
            SlotType.Headquarters => hqPanelOffset,
            SlotType.Wall => wallPanelOffset,
            _ => defaultPanelOffset,
        };
        // The plot's own height is dropped. A headquarters at (100, 7, 200) gets its panel at X 90
        // and Z 285, one above the overlay height.
        return (slot.Transform.Position + offset) with { Y = CityHeights.Overlays + offset.Y };
    }

    /// <summary>Numbers these plots, and no others any more. Each number lies on its plot, where the player clicks.</summary>
    public void ShowNumbers(IEnumerable<SlotInstance> plots)
    {
        // The old numbers go first, so an empty sequence simply clears them all.
        EngineUtils.ClearComponentList(plotNumbers);
        foreach (SlotInstance plot in plots)
        {
            PlotNumber number = Spawn(plotNumberTemplate);
            places.Put(number, plot.Transform.Position with { Y = CityHeights.Overlays });
            number.Init(plot);
            plotNumbers.Add(number);
        }
    }

    protected override void HandleStarted()
    {
        // From here on Get returns this controller.
        single.Take(this);
        SoundManager.Reminded += OnReminded;
        // The event belongs to SoundManager and not to this object, so the handler has to be taken
        // off when the controller goes.
        WhenDestroyed(() => SoundManager.Reminded -= OnReminded);
        selectionIndicators = new StructureSelectionIndicators(worldSelectors, SpawnRing(selectionRingTemplate));
        upgradeIndicators = new StructureUpgradeIndicators(upgradeMarkTemplate);
        selectionCanvas = Spawn(buildingStatusTemplate);
        researchCanvas = Spawn(researchWorldUITemplate);
        // All panels have to exist before BindPanels is called below, because UpdateOverlays
        // touches each of them without a check for null.
        foreach (StructureType type in producers)
            productionCanvases[type] = Spawn(structureProductionWorldUITemplate);
        droneCanvas = Spawn(droneWorldUITemplate);
        heroCanvas = Spawn(heroWorldUITemplate);
        rallyCanvas = Spawn(rallyWorldUITemplate);
        cityHealthWarningCanvas = Spawn(headquartersCriticalHealthWorldTemplate);

        this.ListenAlways(hub => hub.StructureEvent, OnStructureEvent);
        this.ListenAlways(hub => hub.CollectEvent, OnCollectEvent);
        this.ListenAlways(hub => hub.ResearchEvent, (_, args) => OnResearchEvent(args));
        this.ListenAlways(hub => hub.UnitProductionEvent, (_, args) => OnUnitProductionEvent(args));
        this.ListenAlways(hub => hub.HospitalEvent, (_, _) => UpdateOverlays());
        this.ListenAlways(hub => hub.UnitEvent, (_, _) => UpdateOverlays());
        this.ListenAlways(hub => hub.CityEvent, OnCityEvent);
        // Without a selection controller both stay null. Then nothing is subscribed, ShowSelection
        // finds no plot and the camera calls do nothing.
        selection = CitySelectionController.GetSelectionController()?.GetCurrentSelection();
        cityCamera = CitySelectionController.GetSelectionController()?.GetCameraController() as CameraController;
        selection?.SelectionChanged += OnSceneSelection;

        // Shows the state the city already has, since the events only tell of later changes.
        BindPanels();
        InitResourceIndicators();
        upgradeIndicators.RefreshIndicators(Player.GetCurrentPlayer());
    }

    /// <summary>After everything that may have shown or hidden a panel in this frame.</summary>
    protected override void HandleLateFrame()
    {
        // Behind a window nothing has to make room, and all is in place when it closes.
        if (cityCamera is { Object.ActiveInHierarchy: true } && ActivityManager.GetCurrentPanel()?.BlockInput != true)
            places.MakeRoom(cityCamera.GetCamera());
    }

    /// <summary>
    /// The selection is the same object that HandleStarted subscribed to, kept in a field so that
    /// the handler is removed from the right one.
    /// </summary>
    protected override void HandleDestroyed() => selection?.SelectionChanged -= OnSceneSelection;

    /// <summary>
    /// Unlike the copies of Spawn, a ring is not added to places, so making room for panels does
    /// not concern it.
    /// </summary>
    private static SpriteRenderer SpawnRing(SpriteRenderer template)
    {
        SpriteRenderer ring = SceneObject.Clone(template, SlotController.GetSlotController()!.Models);
        ring.Object.SetActive(false);
        return ring;
    }

    private T Spawn<T>(T template)
        where T : Component, ICityOverlay
    {
        T copy = SceneObject.Clone(template, SlotController.GetSlotController()!.Models);
        // A copy starts hidden, since it has neither a place nor a structure yet. UpdatePanel
        // leaves panels without a structure alone, so they stay hidden until they are bound.
        copy.Object.SetActive(false);
        places.Add(copy);
        return copy;
    }

    private void OnSceneSelection(ICurrentSelection changed)
    {
        // Read before ShowSelection, which overwrites the field. If the same plot is selected
        // again, the camera stays where it is.
        SlotInstance? former = selectedSlot;
        ShowSelection();
        // A plot whose structure has grown is selected anew, and the player may look elsewhere by then.
        if (selectedSlot != null && selectedSlot != former)
            cityCamera?.BringIntoView(selectedSlot.Transform.Position, GetAnchor(selectedSlot));
    }

    /// <summary>Rings the selected plot and names what stands there by now.</summary>
    private void ShowSelection()
    {
        selectedSlot = selection?.GetSlotInstance() as SlotInstance;
        // Null for an empty plot too, which then gets a ring but no name.
        Structure? structure = selectedSlot == null ? null : Player.GetCurrentHome()?.GetStructureBySlot(selectedSlot);
        if (selectedSlot == null)
        {
            selectionIndicators.Remove();
        }
        else
        {
            SoundManager.instance?.PlaySelectPressSFX();
            selectionIndicators.HandleSelection(selectedSlot, selectedSlot.Transform.Position with { Y = CityHeights.Overlays });
        }

        // A structure under construction has its progress panel instead of a name.
        // FinishConstruction calls this method again, and so the name appears when the work is
        // done.
        bool hasStatus = structure != null && !structure.IsUpgrading();
        selectionCanvas.Object.SetActive(hasStatus);
        if (hasStatus)
        {
            places.Put(selectionCanvas, GetAnchor(selectedSlot!));
            selectionCanvas.Init(selectedSlot!);
        }

        // Last, because the panel over the newly selected plot has to give way and the one over
        // the former plot may return.
        UpdateOverlays();
    }

    private void OnCityEvent(object? sender, CityEventArgs args)
    {
        // The engineers collect for the first outpost, too.
        if (args.EventType == CityEventType.OutpostCreated)
            InitResourceIndicators();
        UpdateOverlays();
    }

    private void OnStructureEvent(object? sender, StructureEventArgs args)
    {
        // Outposts have no plot in the city, so nothing here floats over them. Their creation is
        // handled by OnCityEvent.
        if (args.Structure.IsOutpost())
            return;
        switch (args.EventType)
        {
            case StructureEventType.StructureConstructionStarted or StructureEventType.StructureConstructionResumed:
                SpawnConstructionUI(args.Structure);
                break;
            case StructureEventType.StructureConstructionCompleted:
                FinishConstruction(args.Structure);
                break;
            case StructureEventType.StructureDemolished:
                // A demolished structure only loses what floated over it, while one that moved or
                // whose upgrade was taken back gets it anew through Follow.
                Forget(args.Structure);
                break;
            case StructureEventType.StructureMoved or StructureEventType.StructureUpgradeTakenBack:
                Follow(args.Structure);
                break;
            default:
                // Other events leave before the refresh below, so only the cases above renew the
                // upgrade marks and the free plots.
                return;
        }

        // What a structure waits for, or what can be built, may depend on any other one.
        upgradeIndicators.RefreshIndicators(Player.GetCurrentPlayer());
        plotIndicators.RefreshIndicators(Player.GetCurrentPlayer());
    }

    /// <summary>
    /// Frees all panels of a structure. Panels are kept and used again, but a bubble belongs to one
    /// structure and is destroyed.
    /// </summary>
    private void Forget(Structure structure)
    {
        foreach (StructureWorldPanel panel in GetPanels().Where(one => ReferenceEquals(one.GetStructure(), structure)))
            panel.Release();
        if (GetFacilityResourceIndicator(structure) is { } indicator)
        {
            // Taken off the list before it is destroyed, so that RefreshResourceIndicators does
            // not meet it any more and a new bubble can be made for the same structure.
            resourceBuildingIndicators.Remove(indicator);
            SceneObject.Destroy(indicator.Object);
        }

        // The released panels may now take another structure of their kind, for instance the next
        // highest barracks.
        BindPanels();
        ShowSelection();
    }

    /// <summary>Moves everything that floats over a structure to its new plot.</summary>
    private void Follow(Structure structure)
    {
        // Bound panels keep their place, so they are released and bound again, which puts them
        // over the new plot.
        Forget(structure);
        // Forget released the construction's panel as well; work that goes on needs one again at
        // the new place.
        if (structure.IsUpgrading())
            SpawnConstructionUI(structure);
        InitResourceIndicators();
    }

    private void FinishConstruction(Structure structure)
    {
        // Comes first, because a construction panel that still belongs to the structure keeps the
        // bubble hidden.
        GetConstructionCanvas(structure)?.Release();
        ShowFinished(structure);
        // A first construction may have brought the first structure of its kind, for which a panel
        // has been waiting empty.
        BindPanels();
        InitResourceIndicators();
        ShowSelection();
    }
}
