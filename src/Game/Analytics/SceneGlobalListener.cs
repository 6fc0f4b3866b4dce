/*
 * Starts the analytics listener for a scene once the session's scene is initialised, and restarts
 * it for each later session. Start registers for new sessions; OnSessionInit then either goes on
 * at once or waits for SceneInitEvent, and both ways lead to OnSceneAvailable.
 */
namespace Solvane.Game.Analytics;

/// <summary>Lets the player be heard as soon as the session's scene stands.</summary>
public sealed class SceneGlobalListener(Component owner) : SystemEventListener(owner)
{
    private readonly List<ISystemEventListener> listeners = [];
    private bool hasEnded;

    public override void Start()
    {
        if (listeners.Count > 0)
            LogUtils.LogWarning("Listeners already set");
        listeners.Add(new AnalyticsSceneListener(Owner));
        GameManager.OnGameSessionInit(OnSessionInit);
    }

    public override void End()
    {
        // The registration made in Start is not withdrawn here, so this flag makes later session
        // callbacks return early.
        hasEnded = true;
        GameClient.Session?.SceneInitEvent.Remove(OnSceneInitEvent);
        Guarded.Each(listeners, listener => listener.End());
    }

    private void OnSessionInit(CoreGameSession session)
    {
        if (hasEnded)
            return;
        // Ended before they are started again, so that listeners do not stay active from the
        // previous session.
        foreach (ISystemEventListener listener in listeners)
            listener.End();
        if (session.IsSceneInitialised())
            OnSceneAvailable(session);
        else
            session.SceneInitEvent.Add(OnSceneInitEvent);
    }

    private void OnSceneInitEvent(object? sender, EventArgs? args)
    {
        if (GameClient.Session is not CoreGameSession session)
            return;
        // Removed on the first call, so one scene does not start the listeners twice.
        session.SceneInitEvent.Remove(OnSceneInitEvent);
        OnSceneAvailable(session);
    }

    private void OnSceneAvailable(CoreGameSession session)
    {
        if (session.GetPlayer() == null)
            LogUtils.LogError("Player is not set in SceneGlobalListener");
        Guarded.Each(listeners, listener => listener.Start());
    }
}
