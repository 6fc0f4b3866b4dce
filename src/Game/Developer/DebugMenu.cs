/*
 * Opens the debug windows and switches three tools on and off: the network recorder, an overlay
 * and a camera capture. The recorder is reached through its static Instance, while the overlay and
 * the capture are held in fields here. HandleEnabled brings the toggles in line with all three
 * whenever the menu is enabled.
 */
namespace Solvane.Game.Developer;

/// <summary>Leads to the developers' tools.</summary>
public sealed class DebugMenu : WindowPanel
{
    [Wired] private Toggle recordToggle = null!;
    [Wired] private Toggle overlayToggle = null!;
    [Wired] private Toggle filmToggle = null!;
    [Wired] private UIDebug overlayTemplate = null!;

    private UIDebug? overlay;
    private WorldCameraCapture? film;

    public override bool BlockInput => false;

    public override bool DisableBlur => true;

    private static NetworkHandler Network => GameManager.Instance.GetNetworkHandler();

    protected override void HandleEnabled()
    {
        // Set silently, because running the toggle handlers here would start or stop the very
        // tools whose state is being read.
        recordToggle.SetSilently(NetworkSessionRecorder.Instance != null);
        overlayToggle.SetSilently(!overlay.IsGone());
        filmToggle.SetSilently(film != null);
    }

    private static void ShowWindow<T>()
        where T : WindowPanel => UIController.Show<T>(type: PanelType.Popup);

    private void OpenProfilePanel() => ShowWindow<ProfilePanelDebug>();

    private void OpenConnectionDebugPanel() => ShowWindow<ConnectionDebug>();

    private void OpenDebugPanel() => DebugPanel.OnDebugButtonClick();

    private void OpenNetworkHistoryPanel()
    {
        // The history window is opened only while a recorder exists; otherwise a message says so.
        if (NetworkSessionRecorder.Instance == null)
            NotificationBox.ShowCritical("Network Recorder", "No network recorder active");
        else
            ShowWindow<NetworkPanelDebug>();
    }

    private void OnRecordToggle(bool isOn)
    {
        if (isOn)
            NetworkSessionRecorder.Start(GameManager.Instance);
        else
            NetworkSessionRecorder.Stop();
    }

    /// <summary>Opens a panel that stays beside the world map while that is moved, so it is no part of the window stack.</summary>
    private void OpenRealmDebugPanel()
    {
        // Activated directly instead of through UIController.Show. The step back follows even if
        // there is no such window.
        UIController.Window<RealmDebugPanel>()?.Object.SetActive(true);
        ActivityManager.Back();
    }

    private void OnOverlayToggle(bool isOn)
    {
        // Switching on does nothing if an overlay is still alive or there is no canvas scene to
        // hold it. In the latter case the toggle shows off again when the menu is next enabled.
        if (!isOn)
            SceneObject.Destroy(overlay?.Object);
        else if (overlay.IsGone() && CoreCanvasScene.Current is { } scene)
            overlay = SceneObject.Clone(overlayTemplate, scene.GetLayerTransform(SceneCanvasGroupLayer.Critical));
    }

    /// <summary>Gives the camera of the present view its keys.</summary>
    private void OnFilmToggle(bool isOn)
    {
        // The old capture goes first in either case, so a change of view cannot leave one behind
        // on the former camera. Without a view or a camera the field becomes null.
        SceneObject.RemoveComponent(film);
        film = isOn && HudStateManager.Get() is { } views ? views.GetCameraFromState(views.State)?.Object.Add<WorldCameraCapture>() : null;
    }

    /// <summary>Any of the reasons for which a session can end.</summary>
    private void Desync()
    {
        // Reads the reasons from the enum itself, so a newly added one takes part without a change
        // here.
        Error[] reasons = Enum.GetValues<Error>();
        Network.ThrowDesync(reasons[Chance.Int(0, reasons.Length)]);
    }

    private void ReloadGame() => Network.ThrowDesync(Error.FatalSyncError, instantReload: true);
}
