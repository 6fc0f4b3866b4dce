/*
 * Sets up the analytics handlers once the player is known, and forwards serious desync errors to
 * them. Start waits for the game manager, subscribes to its desync event and resets the analytics
 * manager; the handlers follow at once or on PlayerInitEvent. End takes both subscriptions back.
 */
namespace Solvane.Game.Analytics;

/// <summary>Gives every session its handlers, and reports when game and server no longer agree.</summary>
public sealed class AnalyticsGlobalListener(Component owner) : SystemEventListener(owner)
{
    public override void Start() => GameClient.OnManagerInit(manager =>
    {
        // The manager may arrive after this listener has ended, and subscribing then would leave a
        // handler nobody removes.
        if (IsDestroyed)
            return;
        manager.GetNetworkHandler().DesyncEvent += OnDesyncEvent;
        if (GameClient.Session is CoreGameSession session)
            OnSession(session);
        else
            LogUtils.LogError("No GameSession yet");
    });

    public override void End()
    {
        if (GameClient.GetManager() is GameManager manager)
            manager.GetNetworkHandler().DesyncEvent -= OnDesyncEvent;
        GameClient.Session?.PlayerInitEvent.Remove(OnPlayerInitEvent);
    }

    private static void OnSession(CoreGameSession session)
    {
        AnalyticsEventsManager.Get()?.Reset();
        if (session.GetPlayer() != null && session.IsPlayerInitialised())
            CreateHandlers();
        else
            session.PlayerInitEvent.Add(OnPlayerInitEvent);
    }

    private static void OnPlayerInitEvent(object? sender, EventArgs? args)
    {
        // Unsubscribes first, so that a repeated event does not create the handlers twice.
        GameClient.Session?.PlayerInitEvent.Remove(OnPlayerInitEvent);
        CreateHandlers();
    }

    private static void CreateHandlers()
    {
        AttributionAnalyticsHandler.CreateAttributionHandler();
        AppServicesAnalyticsHandler.CreateAppServicesHandler();
        // Comes last, when both handlers have been created.
        AnalyticsEventsManager.Get()?.Init();
    }

    private static void OnDesyncEvent(object? sender, DesyncEventArgs args)
    {
        if (args.Error is Error.FatalSyncError or Error.InvalidRequest or Error.PhpFatalError)
            AnalyticsEventsManager.Get()?.SendDesync(args.Error);
    }
}
