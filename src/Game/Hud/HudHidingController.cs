namespace Solvane.Game.Hud;

/// <summary>
/// Lets the HUD shrink towards the edges while the player drags the world map, so that more of it is to be seen, and brings it
/// back as soon as the map rests.
/// </summary>
public sealed class HudHidingController(GameHUD mainHudPanel)
{
    private const float HudHideTime = 0.3f;
    private const float HudHidingDelayTime = 1.5f;
    private const float HudShowingDelayTime = 0.3f;
    private const string ShowCall = "ShowHud";

    private CameraController? camera;
    private Sequence? hudSequence;
    private double hudHidingStartTime;
    private bool wasCameraMoving;
    private bool isHidingHud;

    /// <summary>Begins, unless the player has switched it off.</summary>
    public void EnableHiding()
    {
        DisableHiding();
        if (!StoredSettings.WorldScrollHudHiding.Value || mainHudPanel.hudStateManager is not { } views)
            return;
        views.OnStateChanged.Add(OnHudStateChanged);
        camera = views.worldCamera?.Object.Get<CameraController>();
        camera?.CameraMoved += OnCameraMoved;
        camera?.CameraStopped += OnCameraStopped;
    }

    public void DisableHiding()
    {
        mainHudPanel.hudStateManager?.OnStateChanged.Remove(OnHudStateChanged);
        camera?.CameraMoved -= OnCameraMoved;
        camera?.CameraStopped -= OnCameraStopped;
        camera = null;
        if (isHidingHud)
            ShowHudElements();
    }

    public void HideHudElements()
    {
        isHidingHud = true;
        ScaleHudElements(0);
    }

    public void ShowHudElements()
    {
        isHidingHud = false;
        ScaleHudElements(1);
    }

    /// <summary>What stands at the upper and lower edges shrinks in height, the rest in width.</summary>
    private IEnumerable<(Transform? Part, bool IsUpright)> GetParts()
    {
        PlatformSpecificHUD? hud = mainHudPanel.currentHUD;
        yield return (mainHudPanel.hudTopGroup, true);
        yield return (mainHudPanel.hudRightGroup, false);
        yield return (mainHudPanel.premiumCurrencyHUDPanel?.Transform, true);
        yield return (hud?.topGroup, true);
        yield return (hud?.bottomGroup, true);
        yield return (hud?.leftGroup, false);
        yield return (hud?.rightGroup, false);
        yield return (hud?.mainCurrencyHUDPanel?.Transform, true);
    }

    private void OnCameraMoved(bool isTracked)
    {
        if (isTracked)
        {
            // The player has let go of the map: the camera follows a march by itself, which can take hours.
            OnCameraStopped();
            return;
        }

        if (camera?.IsCameraLocked() == true)
            return;
        if (!wasCameraMoving)
        {
            hudHidingStartTime = Clock.Time + HudHidingDelayTime;
            mainHudPanel.Cancel(ShowCall);
        }
        else if (!isHidingHud && Clock.Time > hudHidingStartTime)
        {
            HideHudElements();
        }

        wasCameraMoving = true;
    }

    private void OnCameraStopped()
    {
        if (isHidingHud && wasCameraMoving)
            mainHudPanel.Schedule(ShowCall, HudShowingDelayTime, ShowHudElements);
        wasCameraMoving = false;
    }

    private void OnHudStateChanged(object? sender, HudState state)
    {
        hudSequence?.Kill();
        // A map that is left while it glides never tells that it rests.
        (isHidingHud, wasCameraMoving) = (false, false);
        foreach (var (part, _) in GetParts())
            part?.LocalScale = Vector3.One;
    }

    private void ScaleHudElements(float scale)
    {
        hudSequence?.Kill();
        hudSequence = new Sequence();
        foreach (var (part, isUpright) in GetParts())
        {
            if (part != null)
                hudSequence.Join(isUpright ? part.ScaleYTo(scale, HudHideTime) : part.ScaleXTo(scale, HudHideTime));
        }
    }
}
