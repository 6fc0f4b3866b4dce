/*
 * Watches the network handler while enabled and drives two indicators, each cloned from its
 * template when first shown. A connection that is enabled but not ready shows the connection
 * indicator, which keeps the lag indicator away. The lag indicator has two causes: an answer that
 * asks for a retry, and a request that stays unanswered for too long. Three calls scheduled by
 * name do the timing, and HideLagIndicator cancels them together.
 */
using Solvane.Game.Boot;

namespace Solvane.Game.Hud;

/// <summary>Says over everything that the link is being brought back, or that the server takes long to answer.</summary>
public sealed class ConnectionIndicatorController : Component
{
    private const string ShowLagCall = nameof(ShowLagIndicator);
    private const string HideLagCall = nameof(HideLagIndicator);
    private const string SilenceCall = nameof(ShowSilence);

    /// <summary>From the screen's lower left corner, where windows have nothing.</summary>
    private static readonly Vector2 belowWindows = new(16, 8);

    [Wired] private SceneObject connectionIndicatorTemplate = null!;
    [Wired] private SceneObject lagIndicatorTemplate = null!;

    /// <summary>Seconds; 0 leaves it until the server answers.</summary>
    [Wired] private float hideSlowConnectionTime = 10;

    /// <summary>So many seconds may pass before the server answers.</summary>
    [Wired] private float longestSilence = 3;

    private SceneObject? connectionIndicator;
    private SceneObject? lagIndicator;
    private NetworkHandler? network;

    public ConnectionIndicatorController() => WhileEnabled(Subscribe, Unsubscribe);

    /// <summary>
    /// Repeated in each frame because a window can open or close while an indicator is shown.
    /// </summary>
    protected override void HandleFrame()
    {
        Place(connectionIndicator, connectionIndicatorTemplate);
        Place(lagIndicator, lagIndicatorTemplate);
    }

    private void Subscribe()
    {
        // Leaves network null, which tells Unsubscribe that there is nothing to detach.
        if (GameSession.GetCurrentSession() == null || ServerConfigKeys.ConnectionIndicatorDisabled.Value)
            return;
        // Kept in the field so that Unsubscribe detaches from the very object that was subscribed
        // to here.
        network = GameManager.Instance.GetNetworkHandler();
        network.ConnectionHandler.StateChangeEvent += OnConnectionStateChange;
        network.CommandHandler.SendRequestEvent += OnCommandSent;
        network.CommandHandler.ReceiveRequestEvent += OnCommandAnswered;
        network.DesyncEvent += OnSessionEnded;
        network.ServerKickEvent += OnSessionEnded;
        network.ServerShutdownEvent += OnSessionEnded;
    }

    private void Unsubscribe()
    {
        Cancel(ShowLagCall);
        Cancel(HideLagCall);
        Cancel(SilenceCall);
        if (network == null)
            return;
        network.ConnectionHandler.StateChangeEvent -= OnConnectionStateChange;
        network.CommandHandler.SendRequestEvent -= OnCommandSent;
        network.CommandHandler.ReceiveRequestEvent -= OnCommandAnswered;
        network.DesyncEvent -= OnSessionEnded;
        network.ServerKickEvent -= OnSessionEnded;
        network.ServerShutdownEvent -= OnSessionEnded;
        network = null;
    }

    private void OnConnectionStateChange(object? sender, TcpConnectionStateEventArgs args)
    {
        if (args.State == TcpConnectionState.Ready)
            connectionIndicator?.SetActive(false);
        else if (network!.ConnectionHandler.IsEnabled())
        {
            // Comes first so that no pending call brings the lag indicator up beside this one.
            HideLagIndicator();
            Show(ref connectionIndicator, connectionIndicatorTemplate);
        }
    }

    private void OnCommandSent(object? sender, EventArgs args)
    {
        // The wait runs from the first unanswered request: with 3 seconds, requests at 0 and 2
        // still show the indicator at 3. Starting again with each request would let steady sending
        // put it off forever.
        if (!IsScheduled(SilenceCall))
            Schedule(SilenceCall, longestSilence, ShowSilence);
    }

    /// <summary>A server that asks to try again is overloaded. A short moment of it is nobody's concern.</summary>
    private void OnCommandAnswered(object? sender, EventArgs args)
    {
        // Anything but a retry error counts as a real answer and ends the wait. A retry error
        // leaves SilenceCall running and shows the indicator after 1 second, unless a real answer
        // comes first.
        if (sender is not NetCommandRequest request || !ErrorUtils.IsRetryError((int)request.Error))
            HideLagIndicator();
        else if (!IsScheduled(ShowLagCall))
            Schedule(ShowLagCall, 1, ShowLagIndicator);
    }

    private void OnSessionEnded(object? sender, EventArgs args)
    {
        HideLagIndicator();
        connectionIndicator?.SetActive(false);
    }

    /// <summary>Stays until the server answers.</summary>
    private void ShowSilence()
    {
        ShowLagIndicator();
        // Must follow ShowLagIndicator, which may just have scheduled the hiding that is unwanted
        // here.
        Cancel(HideLagCall);
    }

    private void ShowLagIndicator()
    {
        // Checked when the delay is over, since the connection may have changed after the call was
        // scheduled.
        if (network?.ConnectionHandler.IsEnabled() != true || connectionIndicator?.ActiveSelf == true)
            return;
        Show(ref lagIndicator, lagIndicatorTemplate);
        if (hideSlowConnectionTime > 0)
            Schedule(HideLagCall, hideSlowConnectionTime, HideLagIndicator);
    }

    private void HideLagIndicator()
    {
        // Pending calls go too, or an indicator hidden now could come back after the answer.
        Cancel(ShowLagCall);
        Cancel(HideLagCall);
        Cancel(SilenceCall);
        lagIndicator?.SetActive(false);
    }

    private static void Show(ref SceneObject? indicator, SceneObject template)
    {
        // Without a canvas nothing is created, and a later call tries again.
        if (GameScene.Get()?.GetCanvas() is not { } canvas)
            return;
        indicator ??= SceneObject.Clone(template, canvas.Transform);
        // Moved behind its siblings at each showing, because others may have been added to the
        // canvas since.
        indicator.Transform.SetLast();
        indicator.SetActive(true);
        Place(indicator, template);
    }

    private static void Place(SceneObject? indicator, SceneObject template)
    {
        if (indicator?.ActiveSelf != true)
            return;
        // The template is never moved, so it keeps the usual place to return to when the last
        // window closes.
        var (place, home) = ((UIRect)indicator.Transform, (UIRect)template.Transform);
        bool isOverWindow = ActivityManager.HasActivity();
        place.AnchorLow = isOverWindow ? Vector2.Zero : home.AnchorLow;
        place.AnchorHigh = isOverWindow ? Vector2.Zero : home.AnchorHigh;
        place.Pivot = isOverWindow ? Vector2.Zero : home.Pivot;
        place.AnchoredPosition = isOverWindow ? belowWindows : home.AnchoredPosition;
    }
}
