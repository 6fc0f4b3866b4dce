namespace Solvane.GameModel.Notifications;

/// <summary>
/// Where everything arrives that the server pushes. It is held until the game scene stands; then what the player's snapshot does not
/// contain yet is caught up on, and from there on each event goes straight to the processor of its type.
/// </summary>
public sealed class NetProcessor
{
    /// <summary>Others act on these.</summary>
    private static readonly HashSet<string> handledElsewhere =
        [WireWords.PlayerNotification, WireWords.AllianceNotification, WireWords.PlayerThirdParty, WireWords.Kick, WireWords.Shutdown];

    private readonly Dictionary<string, INotificationProcessor> processors = new(StringComparer.Ordinal);
    private readonly Dictionary<string, INetEventProcessor> networkProcessors = new(StringComparer.Ordinal);
    private List<(object? Sender, AbstractNetworkEvent Event)>? bufferedNetworkEvents = [];
    private List<(object? Sender, AbstractNotificationEvent Event)>? bufferedNotificationEvents = [];
    private List<(object? Sender, NetworkChatEventArgs Event)>? bufferedChatEvents = [];
    private IChatEventProcessor? chatProcessor;
    private bool destroyed;

    /// <summary>Raised inside the dispatch of each chat line, before the processor gets it.</summary>
    public EventSlot<NetworkChatEventArgs> ChatEvents { get; } = new();

    /// <summary>What others act on. They hear of it once the game scene stands, also of what has come before.</summary>
    public EventSlot<AbstractNetworkEvent> OtherEvents { get; } = new();

    public void Init(NetworkEventHandler? eventHandler)
    {
        eventHandler?.NotificationEvents.Add(OnNotificationEvent);
        eventHandler?.NetworkEvents.Add(OnNetworkEvents);
        eventHandler?.ChatEvents.Add(OnChatEvent);
        NetProcessorInit.Init(this);
    }

    /// <summary>The last one of a type counts.</summary>
    public void AddNetEventProcessors(string eventType, INetEventProcessor processor) => networkProcessors[eventType] = processor;

    /// <inheritdoc cref="AddNetEventProcessors"/>
    public void AddNotificationProcessor(string notificationType, INotificationProcessor processor) =>
        processors[notificationType] = processor;

    public void SetChatEventProcessor(IChatEventProcessor processor) => chatProcessor = processor;

    public INotificationProcessor? GetNotificationProcessor(string notificationType) => processors.GetValueOrDefault(notificationType);

    /// <summary>Ends the waiting, and catches up: first on events, then on inbox entries, then on chats.</summary>
    /// <param name="playerLoadTime">The server second of the player's snapshot, which holds everything up to it; below 1 for none.</param>
    public void GameInit(long playerLoadTime)
    {
        Replay(ref bufferedNetworkEvents, ProcessNetworkEvent, one => IsNews(one.timestamp), "Old buffered network event ignored.");
        Replay(ref bufferedNotificationEvents, ProcessNotificationEvent,
            one => IsNews(one.GetSentTime()), "Old buffered notification event ignored.");
        Replay(ref bufferedChatEvents, ProcessChatEvent, _ => true, "");

        bool IsNews(long time) => playerLoadTime < 1 || time > playerLoadTime;
    }

    /// <summary>From now on nothing is done; the next session has its own player.</summary>
    public void Destroy(NetworkEventHandler? eventHandler)
    {
        destroyed = true;
        eventHandler?.NotificationEvents.Remove(OnNotificationEvent);
        eventHandler?.NetworkEvents.Remove(OnNetworkEvents);
        eventHandler?.ChatEvents.Remove(OnChatEvent);
    }

    // One event that fails must not cost the rest, nor the start of the scene.
    private static void Replay<T>(ref List<(object?, T)>? buffer, Action<object?, T> process, Predicate<T> isNews, string ignored)
    {
        List<(object?, T)> held = buffer ?? [];
        buffer = null;
        foreach (var (sender, item) in held)
        {
            if (isNews(item))
                Guarded.Run(() => process(sender, item));
            else
                LogUtils.Log(ignored);
        }
    }

    private void OnNetworkEvents(object? sender, AbstractNetworkEvent args) =>
        Take(bufferedNetworkEvents, ProcessNetworkEvent, sender, args);

    private void OnNotificationEvent(object? sender, AbstractNotificationEvent args) =>
        Take(bufferedNotificationEvents, ProcessNotificationEvent, sender, args);

    private void OnChatEvent(object? sender, NetworkChatEventArgs args) => Take(bufferedChatEvents, ProcessChatEvent, sender, args);

    private void Take<T>(List<(object?, T)>? buffer, Action<object?, T> process, object? sender, T item)
    {
        if (destroyed)
            return;
        if (buffer != null)
            buffer.Add((sender, item));
        else
            process(sender, item);
    }

    private void ProcessNetworkEvent(object? sender, AbstractNetworkEvent networkEvent)
    {
        string type = networkEvent.type ?? "";
        if (networkProcessors.TryGetValue(type, out INetEventProcessor? processor))
        {
            Question.NoteChange();
            DoAsOf(networkEvent.timestamp, () => processor.HandleEvent(sender, networkEvent));
        }
        else if (handledElsewhere.Contains(type))
            OtherEvents.RaiseNow(sender, networkEvent);
        else
            LogUtils.LogWarning("Unhandled Network Event: " + type);
    }

    private void ProcessNotificationEvent(object? sender, AbstractNotificationEvent notificationEvent)
    {
        if (GetNotificationProcessor(notificationEvent.GetNotificationType() ?? "") is not { } processor)
            return;
        Question.NoteChange();
        processor.AddNotification(notificationEvent.GetNotification()!);
        DoAsOf(notificationEvent.GetSentTime(), () => processor.HandleNotification(sender, notificationEvent));
        if (Player.GetCurrentPlayer() is { } player && GameClient.Session?.GetNotificationParser() is { } parser)
            InboxRoom.Make(player, parser);
    }

    /// <summary>However late it is heard, it has happened when the server did it: behind what had ended and begun by then.</summary>
    private static void DoAsOf(long second, Action step)
    {
        if (second < 1 || TimerManager.Instance() is not { } clock)
        {
            step();
            return;
        }

        // Right after a sign-in the server dates news ahead, or the client would take it for known.
        second = Math.Min(second, clock.GetServerTimeNow());
        clock.At(second, () =>
        {
            GameClient.Session?.GetResourceProducer()?.CatchUp();
            step();
        });
        Reconciler.Current?.AfterNewsOf(second);
    }

    private void ProcessChatEvent(object? sender, NetworkChatEventArgs chatEvent)
    {
        ChatEvents.RaiseNow(sender, chatEvent);
        chatProcessor?.HandleEvent(sender, chatEvent);
    }
}
