namespace Solvane.Game.CityScene;

/// <summary>
/// Moves the camera of one view: drags, pinches and the wheel, glides to a place, following an object, and the edges of the world. Half
/// the visible height is the zoom, so a larger number shows more.
/// </summary>
public sealed partial class CameraController : AdvancedCameraController
{
    private Camera viewCamera = null!;
    private AudioListener? cachedAudioListener;
    private bool preventCameraManipulation;
    private Vector2 screen;

    public override event Action<bool>? OnDragChanged;

    public event Action? CameraEnabled;

    public override event Action<bool>? CameraMoved;

    public override event Action? CameraZoomed;

    public override event Action? CameraStopped;

    public override event Action? ZoomCompleted;

    /// <summary>Where the view starts. Its height places the ears.</summary>
    [Wired] public Vector3 DefaultCityView { get; set; }

    public override Camera GetCamera() => viewCamera;

    public override Vector3 GetCameraOffset() => Vector3.Zero;

    public bool IsCameraLocked() => preventCameraManipulation;

    /// <summary>Keeps the player from moving the camera.</summary>
    /// <param name="stopCamera">Also ends what moves it now.</param>
    public void LockCamera(bool stopCamera)
    {
        preventCameraManipulation = true;
        if (!stopCamera)
            return;
        StopZoom();
        StopMovement();
    }

    public void UnlockCamera() => preventCameraManipulation = false;

    public bool IsDragging() => dragging;

    public bool IsZooming() => zooming;

    private static bool IsCoveredByWindow() => ActivityManager.GetCurrentPanel()?.BlockInput == true;

    protected override void HandleCreated()
    {
        viewCamera = Object.Get<Camera>()!;
        screen = Application.ScreenSize;
        cachedAudioListener = Object.GetInChildren<AudioListener>(inactive: true);
        SetMouseScrollSpeed(Math.Clamp(StoredSettings.MouseScrollSpeed.Value, 0, 2));
    }

    protected override void HandleEnabled()
    {
        (zooming, dragging, moving, edgeScrolling) = (false, false, false, false);
        mouseEdgeScrollVelocity = 0;
        SetAudioListenerZoom();
        CameraEnabled?.Invoke();
    }

    protected override void HandleDisabled()
    {
        preventCameraManipulation = false;
        uiHits.Clear();
    }

    protected override void HandleFrame()
    {
        if (screen != Application.ScreenSize)
        {
            screen = Application.ScreenSize;
            FitScreen();
        }

        if (preventCameraManipulation || UIController.IsTutorialInProgress())
            return;
        HandleTouchMovement();
        HandleElasticZoom();
        if (Input.Touches.IsEmpty)
            HandleMouseEdgeScroll();
        HandleMouseZoom();
    }
}
