/*
 * Routes each JSON packet of the link to the first registered handler that claims its type word.
 * That handler reads the packet and posts what it finds to the event slots here, where listeners
 * pick it up. A packet whose type nobody claims is dropped without a log entry, so handlers must
 * be registered before their packets come. A lost connection resets the handlers but leaves them
 * registered; Dispose ends the routing for good.
 */
namespace Solvane.GameModel.Net;

/// <summary>
/// Takes what the server says without being asked, also when that rides on a reply, and tells those who listen, a frame later.
/// </summary>
public sealed class NetworkEventHandler : IDisposable
{
    private readonly List<INetworkEventPacketHandler> packetHandlers = [];
    private readonly NetworkHandler network;
    private readonly ITcpPacketFilter packets;
    private bool disposed;

    public NetworkEventHandler(NetworkHandler network)
    {
        this.network = network;
        TcpHandler link = network.TcpHandler;
        packets = link.PacketHandler.GetPacketFilter(TcpPacketType.Json)!;
        packets.PacketReceived += OnPacketReceived;
        link.Connection.DisconnectedEvent += OnDisconnectedEvent;
    }

    public EventSlot<AbstractNetworkEvent> NetworkEvents { get; } = new();

    public EventSlot<AbstractNotificationEvent> NotificationEvents { get; } = new();

    public EventSlot<NetworkRealmEventArgs> RealmEvents { get; } = new();

    public EventSlot<NetworkChatEventArgs> ChatEvents { get; } = new();

    /// <summary>Of several handlers of one type the first one counts.</summary>
    public void RegisterPacketHandler(INetworkEventPacketHandler handler) => packetHandlers.Add(handler);

    public INetworkEventPacketHandler? GetPacketHandler(string type) => packetHandlers.Find(handler => handler.HandlesEventType(type));

    public void Reset() => packetHandlers.ForEach(handler => handler.Reset());

    public void Dispose()
    {
        if (disposed)
            return;
        // Set before the teardown, so that a packet or a disconnect that comes in the middle of it
        // is ignored.
        disposed = true;
        NetworkEvents.Clear();
        NotificationEvents.Clear();
        RealmEvents.Clear();
        ChatEvents.Clear();
        packetHandlers.ForEach(handler => handler.Dispose());
        packets.PacketReceived -= OnPacketReceived;
        network.TcpHandler.Connection.DisconnectedEvent -= OnDisconnectedEvent;
    }

    private void OnPacketReceived(object? sender, EventArgs args)
    {
        if (disposed || args is not JsonEventArgs { Json: { } root } || root.Get(LinkWords.Type).GetString(warn: false) is not { } type)
            return;
        // The MoldManager is fetched anew for each packet, and only if a handler claims the type.
        Guarded.Run(() => GetPacketHandler(type)?.ParseEvent(MoldManager.Get()!, root));
    }

    private void OnDisconnectedEvent(object? sender, EventArgs args)
    {
        if (!disposed)
            Reset();
    }
}
