namespace Solvane.GameModel.Net;

/// <summary>
/// Brings each event once, however often the server sends it, and tells the server which ones have arrived.
/// </summary>
public sealed class NetworkEventsPacketHandler(
    NetworkHandler networkHandler, NetworkEventHandler eventHandler, INetworkEventParser eventParser)
    : INetworkEventPacketHandler
{
    private const int MaxNotificationBuffer = 50;

    /// <summary>After a long sleep there may be more than the server takes in one message.</summary>
    private const int MostKeys = 1000;

    private static readonly JsonPath eventsPath = new(LinkWords.Data, "events");

    private readonly HashSet<string> keysAcknowledging = [];

    /// <summary>The last message to the server about events, which can name more of them until it is sent.</summary>
    private (NetCommand Command, List<string> Keys)? latest;

    private readonly Queue<string> handledNotificationBuffer = new(MaxNotificationBuffer);

    /// <summary>Events that have been handled, but the server may not know it and send them again, also over the next link.</summary>
    private readonly HashSet<string> unconfirmed = [];

    public bool HandlesEventType(string type) => type is LinkWords.Success or LinkWords.Error or LinkWords.EventPacket;

    public void ParseEvent(MoldManager moldManager, JsonData root)
    {
        if (eventsPath.Get(root) is not { IsArray: true, Count: > 0 } events)
            return;

        // The server sends them again, since nobody says that they have arrived.
        if (!moldManager.HasMoldsLoaded())
        {
            LogUtils.LogWarning($"Skipped {events.Count} events as player/molds have not yet loaded.");
            return;
        }

        var acknowledged = new List<string>();
        foreach (JsonData? one in events.Items)
        {
            if (one.Get(LinkWords.Type).GetString(warn: false) is { } type)
                Handle(type, one!, acknowledged);
        }

        if (acknowledged.Count > 0)
            Acknowledge(acknowledged);
    }

    public INotificationParser? GetNotificationParser() => eventParser.GetNotificationParser();

    public void Reset() => handledNotificationBuffer.Clear();

    public void Dispose()
    {
        Reset();
        eventParser.GetNotificationParser()?.Dispose();
    }

    private void Handle(string type, JsonData json, List<string> acknowledged)
    {
        // These two end the session at once, also when they were heard before.
        if (type == WireWords.Kick)
            networkHandler.FireKickEvent(this, null);
        else if (type == WireWords.Shutdown)
            networkHandler.FireShutdownEvent(this,
                new ShutdownEventArgs(json.Get(LinkWords.Data).Get(WireWords.RealmUid).GetLong(warn: false) > 0));

        AbstractNetworkEvent networkEvent = eventParser.ParseEvent(type, json);
        if (string.IsNullOrEmpty(networkEvent.key))
            LogUtils.LogError("Network Event with no key: " + networkEvent.type);
        else if (IsRepeated(networkEvent, acknowledged))
            return;

        eventHandler.NetworkEvents.Post(this, networkEvent);
        if (eventParser.CreateNotificationEvent(type, json) is not { } notification)
            return;
        if (notification.ValidateNotification())
            eventHandler.NotificationEvents.Post(this, notification);
        else
            LogUtils.LogError("Exception occurred when parsing network notification.");
    }

    private bool IsRepeated(AbstractNetworkEvent networkEvent, List<string> acknowledged)
    {
        string key = networkEvent.key!;
        if (networkEvent.acknowledge && !keysAcknowledging.Contains(key))
            acknowledged.Add(key);
        if (handledNotificationBuffer.Contains(key) || unconfirmed.Contains(key))
            return true;
        if (networkEvent.acknowledge)
            unconfirmed.Add(key);
        if (handledNotificationBuffer.Count >= MaxNotificationBuffer)
            handledNotificationBuffer.Dequeue();
        handledNotificationBuffer.Enqueue(key);
        return false;
    }

    /// <summary>
    /// Orders wait for each other, so whatever comes while one such message waits is told in it too. But each order of the player stays
    /// behind what they had heard of by then: the server decides by that what they have seen, and what they mean.
    /// </summary>
    private void Acknowledge(List<string> keys)
    {
        keysAcknowledging.UnionWith(keys);
        if (latest is { } waiting && waiting.Keys.Count + keys.Count <= MostKeys && networkHandler.CommandHandler.IsLast(waiting.Command))
        {
            waiting.Keys.AddRange(keys);
            waiting.Command.Params = Write(waiting.Keys).Params;
            return;
        }

        foreach (string[] part in keys.Chunk(MostKeys))
            Tell([.. part]);
    }

    private void Tell(List<string> keys)
    {
        NetCommand command = Write(keys);
        if (!networkHandler.CommandHandler.QueueCommand(command))
        {
            ClearResponse(keys);
            return;
        }

        latest = (command, keys);
        command.ResponseReceived += (_, _) =>
        {
            unconfirmed.ExceptWith(keys);
            ClearResponse(keys);
        };
        command.ResponseFailed += (_, _) => ClearResponse(keys);
    }

    private void ClearResponse(List<string> keys) => keysAcknowledging.ExceptWith(keys);

    private static NetCommand Write(List<string> keys) =>
        TaskCommand.Event(WireWords.Acknowledge).AddEach(WireWords.EventKeys, keys).Build();
}
