namespace Solvane.Game.WorldMap;

/// <content>The marks on what is selected. Each is made when it is first needed.</content>
public sealed partial class WorldSelectionController
{
    // Signs of blocked land rise above the ground, others just above the woods and the shore that lie on it.
    private const float BlockedHeight = 30;
    private const float OpenHeight = 2;

    // What stands on the tile must not hide the mark.
    private const float OverPlaces = WorldMapController.ObjectHeight + 2;

    // The ring around a place breathes as the one around a plot of the city does.
    private const float Breath = 1.06f;
    private const float BreathSeconds = 0.9f;

    // Silos and landmarks cover so many tiles each way.
    private const float WideSide = 3;

    private SpriteRenderer? selectionIndicator;
    private SpriteRenderer? placeMark;
    private SpriteRenderer? nuclearReticle;
    private DropshipMark? marchSelectionIndicator;

    private static TileSelectionResources Resources => ResourceManager.GetTileInfoPanelResources();

    /// <summary>Lies on free ground, and goes around what stands there.</summary>
    public void UpdateSelectionIndicator(int x, int y)
    {
        Mark(x, y);
        SoundManager.instance?.PlaySelectPressSFX();
    }

    public void UpdateNuclearReticle(int x, int y)
    {
        PutOn(x, y, ref nuclearReticle, Resources.nuclearReticleTemplate, OverPlaces);
        SoundManager.instance?.PlaySelectPressSFX();
    }

    public void HideSelectionIndicator()
    {
        selectionIndicator?.Object.SetActive(false);
        if (placeMark == null)
            return;
        Tween.KillTarget(placeMark.Transform);
        placeMark.Object.SetActive(false);
    }

    public void HideNuclearReticle() => nuclearReticle?.Object.SetActive(false);

    /// <summary>Marks a march and follows it with the camera.</summary>
    public void UpdateMarchSelectionIndicator(AbstractWorldMapMarch? shown)
    {
        if (shown == null || !shown.HasWorldObject())
            return;
        marchSelectionIndicator ??= SceneObject.Clone(Resources.dropshipMark, GameScene.Get()?.worldObjectGroup?.Transform);
        marchSelectionIndicator.Follow(() => GetDropshipPosition(shown));
        marchSelectionIndicator.Object.SetActive(true);
        (cameraController as CameraController)?.SetFollowSelection(marchSelectionIndicator.Object);
    }

    public void ClearMarchSelectionIndicator()
    {
        marchSelectionIndicator?.Object.SetActive(false);
        cameraController?.ClearFollowSelection();
    }

    private void Mark(int x, int y)
    {
        HideSelectionIndicator();
        WorldTarget target = GetTarget(new RealmVector(x, y));
        if (target.WidePlace is { } wide)
            PutAround(wide.X, wide.Y, WideSide);
        else if (target.HasPlace)
            PutAround(x, y, 1);
        else
            PutOn(x, y, ref selectionIndicator, Resources.selectionObject, target.IsBlocked ? BlockedHeight : OpenHeight);
    }

    /// <summary>What stands on the selected tile may come to be known later, or leave.</summary>
    private void FollowPlace(RealmVector tile)
    {
        WorldTarget target = GetTarget(tile);
        SpriteRenderer? wrong = target.HasPlace || target.WidePlace != null ? selectionIndicator : placeMark;
        if (wrong?.Object.ActiveSelf == true)
            Mark(tile.x, tile.y);
    }

    private void PutAround(int x, int y, float side)
    {
        PutOn(x, y, ref placeMark, Resources.placeMark, OverPlaces);
        float size = Resources.placeMark.Transform.LocalScale.X * side;
        placeMark!.Transform.LocalScale = new Vector3(size);
        placeMark.Transform.ScaleTo(size * Breath, BreathSeconds).Eased(Ease.InOutSine).Loops(-1).From();
    }

    private void PutOn(int x, int y, ref SpriteRenderer? mark, SpriteRenderer template, float height)
    {
        mark ??= SceneObject.Clone(template, GameScene.Get()?.worldObjectGroup?.Transform);
        mark.Transform.Position = controller.GetPosition(x, y, height);
        mark.Object.SetActive(true);
    }
}
