namespace Solvane.Game.WorldMap;

/// <summary>
/// Turns taps on the world map into the selection of a tile or march, and shows what is selected and what can be done with it.
/// </summary>
public sealed partial class WorldSelectionController : SelectionController
{
    /// <summary>How far a finger may miss a dropship, in units of the scene.</summary>
    private const float DropshipReach = 36;

    /// <summary>How far pictures rise above their tiles.</summary>
    private const float PictureRise = 40;
    private const float PictureStep = 10;

    /// <summary>Half of what the panels over tiles take of the screen's width.</summary>
    private const float TooltipReach = 0.11f;

    /// <summary>How much further the HUD's buttons come in on the right, where those panels stand.</summary>
    private const float SideButtons = 0.07f;

    public readonly WorldMapSelection selection = new();
    public readonly WorldTooltipController tooltipController;

    [Wired] public WorldMapController controller = null!;

    public WorldSelectionController()
    {
        tooltipController = new WorldTooltipController(this);
        selection.SelectionChanged += OnSelectionChanged;
        selection.SelectionChanged += tooltipController.OnSelectionChanged;
        this.Listen(() => ActivityManager.GetActivityManager().FirstActivityStarted, (_, _) => selection.Deselect());
    }

    public WorldMapBuilder builder => controller.Builder;

    /// <summary>Null outside the game scene.</summary>
    public static WorldSelectionController? GetSelectionController() => GameScene.Get()?.worldSelectionController;

    public static WorldSelectionPanel? GetWorldSelectionPanel() => UIController.Part<WorldSelectionPanel>();

    public override WorldMapSelection GetCurrentSelection() => selection;

    /// <summary>Tells anew what the selected tile is and what can be done there, and lets go of a march that has left the map.</summary>
    public void Refresh()
    {
        if (selection.GetSelectedMarch() is { owner: { } owner } march)
        {
            AbstractWorldMapMarch? shown = controller.MarchController.GetMarch(owner, march);
            // The player's own leave the map for a moment when they turn around.
            if (shown == null && Player.GetCurrentPlayer()?.marches.Contains(march) != true)
                selection.Deselect();
            // Whoever comes from a window may be here before the march.
            else if (shown != null && shown.March != march)
                selection.SelectMarch(shown.March, selection.GetSelection()!, shown, force: true);
        }

        if (!selection.HasTileSelection())
            return;
        GetWorldSelectionPanel()?.UpdateUI();
        FollowPlace(selection.GetSelection()!);
        if (!selection.HasMarchSelection())
            tooltipController.OnSelectionChanged(selection);
    }

    protected override void HandleCreated()
    {
        base.HandleCreated();
        controller.SelectionController = this;
    }

    protected override void HandleEnabled() => selection.Deselect();

    protected override void HandleDisabled() => selection.Deselect();

    protected override void HandleDestroyed()
    {
        selection.ClearEvent();
        base.HandleDestroyed();
    }

    protected override void HandleFrame()
    {
        base.HandleFrame();
        tooltipController.Follow();
    }

    protected override void OnDragChanged(bool dragging)
    {
        base.OnDragChanged(dragging);
        if (dragging)
            selection.Deselect();
    }

    protected override void OnFireButtonUp()
    {
        Vector3 place = selectionCamera.ScreenToWorld(GetInputPosition());
        // What flies over something is in front of it, and so are names.
        if (FindDropship(place) is { } flying)
            selection.SelectMarch(flying.March, GetTarget(place).Position, flying, force: false);
        else
            HandleTile(FindNamed(place) ?? FindPictured(place));
    }

    /// <summary>The place whose name is under the finger.</summary>
    private WorldTarget? FindNamed(Vector3 place)
    {
        foreach (IWorldMapPoolable shown in controller.GetWorldMapObjectPools().SelectMany(pool => pool.ActiveObjects))
        {
            if (shown.GetSceneObject().GetInChildren<Canvas>() is { Enabled: true, Transform.Children: [var plate, ..] }
                && Covers(plate, place))
                return GetTarget(new RealmVector(shown.GetX(), shown.GetY()));
        }

        return null;
    }

    private static bool Covers(Transform plate, Vector3 place)
    {
        if (plate is not UIRect rect || !plate.Object.ActiveInHierarchy)
            return false;
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.GetWorldCorners(corners);
        (Vector3 low, Vector3 high) = (corners[0], corners[2]);
        return place.X >= low.X && place.X <= high.X && place.Z >= low.Z && place.Z <= high.Z;
    }

    /// <summary>The tile under the finger, or what rises over it from the tile in front where it is open land.</summary>
    private WorldTarget FindPictured(Vector3 place)
    {
        WorldTarget target = GetTarget(place);
        if (!IsOpen(target))
            return target;
        for (float rise = PictureStep; rise <= PictureRise; rise += PictureStep)
        {
            WorldTarget inFront = GetTarget(place - new Vector3(0, 0, rise));
            if (inFront.HasPlace)
                return inFront;
        }

        return target;
    }

    /// <summary>Nothing is there that a tap could mean.</summary>
    private bool IsOpen(WorldTarget target) => target is { City: null, Location: null, Node: null, Silo: null, Mothership: null }
        && controller.MarchController.GetMarchByDestination(target.Position.x, target.Position.y, MarchStage.Interacting) == null;

    private void HandleTile(WorldTarget target)
    {
        RealmVector tile = target.Position;
        Location? mothership = target.IsBlocked && target.Silo == null ? target.Mothership : null;
        if (target.IsBlocked && target.Silo == null && mothership == null)
            selection.Deselect();
        else if (controller.MarchController.GetMarchByDestination(tile.x, tile.y, MarchStage.Interacting) is { } present)
            selection.SelectMarch(present.March, tile, present, force: false);
        else if (mothership == null || !target.IsCoreOf(mothership) || !WonderUtils.ShowMothershipPanel(target.RealmUid))
            SelectTile(tile);
    }

    private void SelectTile(RealmVector tile)
    {
        selection.SelectTile(tile, null, force: false);
        Vector3 origin = builder.GetBuilderPosition();
        float width = (selectionCamera.ViewportToWorld(Vector2.UnitX) - selectionCamera.ViewportToWorld(Vector2.Zero)).X;
        (cameraController as CameraController)?.BringIntoView(
            origin + builder.GetTileBottom(tile.x, tile.y) - new Vector3(TooltipReach * width, 0, 0),
            origin + builder.GetTileTop(tile.x, tile.y) + new Vector3((TooltipReach + SideButtons) * width, 0, 0));
    }

    /// <summary>The march whose carrier is under the finger; the nearest of several.</summary>
    private AbstractWorldMapMarch? FindDropship(Vector3 place)
    {
        (AbstractWorldMapMarch? nearest, float least) = (null, DropshipReach * DropshipReach);
        foreach (AbstractWorldMapMarch shown in controller.MarchController.GetMarches())
        {
            if (shown.March.Stage is not (MarchStage.Marching or MarchStage.Returning)
                || shown.March.IsStageComplete() || !shown.HasWorldObject())
                continue;
            Vector3 way = GetDropshipPosition(shown) - place;
            float distance = (way.X * way.X) + (way.Z * way.Z);
            if (distance <= least)
                (nearest, least) = (shown, distance);
        }

        return nearest;
    }

    private Vector3 GetDropshipPosition(AbstractWorldMapMarch shown)
    {
        Vector2 tile = shown.GetWorldMarchPosition();
        return builder.GetWorldPositionCenter(0, 0) + CameraController.GetWorldVector(tile.X, tile.Y);
    }

    private WorldTarget GetTarget(Vector3 place)
    {
        RealmVectorStruct tile = builder.GetTilePosition(place.X, place.Z);
        return GetTarget(new RealmVector(tile.x, tile.y));
    }

    private WorldTarget GetTarget(RealmVector tile) => new(controller.GetViewingRealm(), tile, March: null);

    private void OnSelectionChanged(ICurrentSelection changed)
    {
        if (IsDestroyed || GetWorldSelectionPanel() is not { } panel)
            return;
        if (selection.GetSelectedMarch() is { } march)
        {
            ShowActions(panel, isKnown: !controller.GetWorldMapView().IsViewingOtherRealm());
            HideSelectionIndicator();
            HideNuclearReticle();
            UpdateMarchSelectionIndicator(march.owner == null ? null : controller.MarchController.GetMarch(march.owner, march));
            return;
        }

        ClearMarchSelectionIndicator();
        ShowActions(panel, isKnown: selection.HasTileSelection());
        bool isNuclear = HudStateManager.GetHudState() == HudState.NuclearWorldView;
        if (selection.GetSelection() is { } tile && isNuclear)
            UpdateNuclearReticle(tile.x, tile.y);
        else
            HideNuclearReticle();
        if (selection.GetSelection() is { } chosen && !isNuclear)
            UpdateSelectionIndicator(chosen.x, chosen.y);
        else
            HideSelectionIndicator();
    }

    private void ShowActions(WorldSelectionPanel panel, bool isKnown)
    {
        if (!isKnown)
        {
            panel.Object.SetActive(false);
        }
        else if (HudStateManager.GetHudState() != HudState.PlayerBase)
        {
            panel.Init(selection, controller.GetViewingRealm());
            panel.Object.SetActive(true);
        }
    }
}
