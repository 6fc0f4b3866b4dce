namespace Solvane.Game.WorldMap;

/// <content>The marks on what is selected. Each is made when it is first needed.</content>
public sealed partial class WorldSelectionController
{
    // Signs of blocked land rise above the ground.
    private const float BlockedHeight = 30;

    // A missile is aimed at what stands on the tile, which must not hide the mark.
    private const float ReticleHeight = WorldMapController.ObjectHeight + 2;

    private SpriteRenderer? selectionIndicator;
    private SpriteRenderer? nuclearReticle;
    private DropshipMark? marchSelectionIndicator;

    private static TileSelectionResources Resources => ResourceManager.GetTileInfoPanelResources();

    public void UpdateSelectionIndicator(int x, int y) =>
        PutOn(x, y, ref selectionIndicator, Resources.selectionObject, GetTarget(new RealmVector(x, y)).IsBlocked ? BlockedHeight : 0);

    public void UpdateNuclearReticle(int x, int y) => PutOn(x, y, ref nuclearReticle, Resources.nuclearReticleTemplate, ReticleHeight);

    public void HideSelectionIndicator() => selectionIndicator?.Object.SetActive(false);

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

    private void PutOn(int x, int y, ref SpriteRenderer? mark, SpriteRenderer template, float height)
    {
        mark ??= SceneObject.Clone(template, GameScene.Get()?.worldObjectGroup?.Transform);
        mark.Transform.Position = controller.GetPosition(x, y, height);
        mark.Object.SetActive(true);
        SoundManager.instance?.PlaySelectPressSFX();
    }
}
