namespace Solvane.ClientCore.WorldMap;

/// <content>Sends the camera to places. Zooming glides there, snapping is there at once.</content>
public abstract partial class CoreWorldMapController
{
    public void ZoomToHome() => ZoomToLocation(Player.GetCurrentHome());

    /// <summary>Goes to a place of the player's own region, if that is the one on the map.</summary>
    public void ZoomToLocation(IRealmLocation? location)
    {
        if (location != null && !worldMapView.IsViewingOtherRealm())
            ZoomToTile(location.GetX(), location.GetY());
    }

    /// <param name="clearFollowSelection">Lets go of what the camera follows; else it goes on following.</param>
    public void ZoomToTile(int x, int y, bool clearFollowSelection = true)
    {
        if (!CanMove())
            return;
        IAdvancedCameraController camera = GetCameraController();
        if (clearFollowSelection)
            camera.ClearFollowSelection();
        camera.SetCameraPosition(GetWorldBuilder().GetWorldPositionCenter(x, y) + camera.GetCameraOffset());
        LoadMap(x, y);
    }

    public void SnapToHome() => SnapToLocation(Player.GetCurrentHome());

    public void SnapToLocation(IRealmLocation? location)
    {
        if (location != null)
            SnapToTile(location.GetX(), location.GetY());
    }

    public void SnapToTile(int x, int y)
    {
        if (!CanMove())
            return;
        Snap(GetWorldBuilder().GetWorldPositionCenter(x, y));
        ForceWorldUpdate();
        LoadMap(x, y);
    }

    public void SnapToWorldPosition(Vector3 position)
    {
        if (!CanMove())
            return;
        Snap(position);
        UpdateWorldFromCamera();
    }

    /// <summary>Looks at a march and selects it, at once where it is in the scene.</summary>
    public void SnapToMarch(March? march)
    {
        if (CanShow(march) && FindMarch(march!) is { } shown && shown.HasWorldObject())
            SnapToWorldPosition(shown.GetWorldObject().Transform.Position);
        ZoomToMarch(march);
    }

    /// <summary>
    /// Looks at a march and selects it. One that goes nowhere is at home, and one that comes from another realm is seen only there.
    /// </summary>
    public void ZoomToMarch(March? march)
    {
        if (march is { Hidden: true } || march?.IsInstant() == true)
        {
            ZoomToHome();
            return;
        }
        if (!CanShow(march))
            return;
        Vector2 place = SharedWorldMapUtils.CurrentMarchPosition(march!);
        var tile = new RealmVector((int)place.X, (int)place.Y);
        ZoomToTile(tile.x, tile.y);
        AbstractWorldMapMarch? shown = FindMarch(march!);
        // The record that a window knows is replaced when rallies are asked for again. The map's own follows the news.
        SelectionController?.GetCurrentSelection<WorldMapSelection>()?.SelectMarch(shown?.March ?? march, tile, shown, force: true);
    }

    private static bool CanShow(March? march) =>
        march?.IsInstant() == false && CoreHudStateManager.Instance?.GetState() == HudState.WorldMap;

    private AbstractWorldMapMarch? FindMarch(March march) => MarchController.GetMarch(march.GetOwnerUid(), march.Id);

    private bool CanMove()
    {
        if (IsActiveAndEnabled)
            return true;
        LogUtils.LogWarning("Ignoring zoom to location as world map controller is disabled");
        return false;
    }

    private void Snap(Vector3 position)
    {
        Vector3 offset = GetCameraController().GetCameraOffset();
        GetCameraController().SnapCameraPosition(position + (offset with { Y = 0 }));
    }
}
