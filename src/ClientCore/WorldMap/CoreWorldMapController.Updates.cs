namespace Solvane.ClientCore.WorldMap;

/// <content>When the map is looked through again while the camera moves.</content>
public abstract partial class CoreWorldMapController
{
    /// <summary>What happens meanwhile puts the update off, but for no longer than this: a busy region would never be shown.</summary>
    private const float LongestDelay = 1;

    private double nextMapUpdateTime;
    private bool updateScheduled;

    /// <summary>How many seconds the camera must rest before what has come into view is asked for.</summary>
    [Wired] public float PanningLoadDelay { get; set; } = 0.15f;

    /// <summary>Shows what is in view as soon as the camera rests; true when that was at once.</summary>
    /// <param name="forceDelay">Waits in any case.</param>
    public bool TriggerWorldUpdate(bool forceDelay = false)
    {
        if (!IsActive)
            return false;
        if (!forceDelay && PanningLoadDelay <= 0)
        {
            UpdateWorldFromCamera();
            return true;
        }

        nextMapUpdateTime = Clock.Time + PanningLoadDelay;
        if (!updateScheduled)
            StartRoutine(DelayedUpdate());
        return false;
    }

    /// <summary>Follows the camera and the link. While the map is hidden it does neither.</summary>
    protected void Follow(AdvancedCameraController camera)
    {
        camera.CameraStopped += OnCameraStopped;
        camera.CameraMoved += OnCameraMoved;
        camera.CameraZoomed += OnCameraZoomed;
        camera.ZoomCompleted += OnZoomCompleted;
        camera.OnDragChanged += OnDragChanged;
        if (GameClient.GetManager()?.GetNetworkHandler()?.GetConnectionStateHandler() is { } link)
            link.StateChangeEvent += OnTcpStateChange;
        updateScheduled = false;
    }

    protected void Leave(AdvancedCameraController camera)
    {
        camera.CameraStopped -= OnCameraStopped;
        camera.CameraMoved -= OnCameraMoved;
        camera.CameraZoomed -= OnCameraZoomed;
        camera.ZoomCompleted -= OnZoomCompleted;
        camera.OnDragChanged -= OnDragChanged;
        if (GameClient.GetManager()?.GetNetworkHandler()?.GetConnectionStateHandler() is { } link)
            link.StateChangeEvent -= OnTcpStateChange;
    }

    /// <summary>Lays the ground that has come into view.</summary>
    protected abstract void ChunkUpdate();

    protected virtual void OnCameraZoomed() => OnCameraMoved(tracked: false);

    /// <summary>Shows what is in view, if that has not just been done.</summary>
    protected virtual void OnCameraMoved(bool tracked)
    {
        if (!IsActive)
            return;
        ChunkUpdate();
        if (Clock.Time <= nextMapUpdateTime)
            return;
        UpdateWorldFromCamera();
        nextMapUpdateTime = Clock.Time + PanningLoadDelay;
    }

    private void OnCameraStopped()
    {
        if (!TriggerWorldUpdate())
            ChunkUpdate();
    }

    private void OnZoomCompleted() => TriggerWorldUpdate();

    private void OnDragChanged(bool dragging)
    {
        if (!dragging)
            TriggerWorldUpdate();
    }

    private IEnumerator<Wait> DelayedUpdate()
    {
        updateScheduled = true;
        double latest = Clock.Time + LongestDelay;
        while (Clock.Time <= Math.Min(nextMapUpdateTime, latest))
            yield return Wait.Frame;
        updateScheduled = false;
        UpdateWorldFromCamera();
    }
}
