namespace Solvane.ClientCore.Net;

/// <summary>One text of the link.</summary>
/// <param name="receivedTime">The device's clock when the entry was made, in ticks of UTC.</param>
/// <param name="packetTime">Client time in milliseconds.</param>
/// <param name="packet">The whole text.</param>
public sealed record MessageHistoryEntry(long receivedTime, long packetTime, string packet);

/// <summary>Texts in the order in which they came or went.</summary>
public sealed class MessageHistory
{
    // Received texts come from the reader's thread.
    private readonly Lock access = new();
    private readonly List<MessageHistoryEntry> receivedPackets = [];
    private readonly List<MessageHistoryEntry> sentPackets = [];

    /// <summary>The sender is the text.</summary>
    public EventSlot<EventArgs?> OnPacketReceived { get; } = new();

    /// <inheritdoc cref="OnPacketReceived"/>
    public EventSlot<EventArgs?> OnPacketSent { get; } = new();

    public IReadOnlyList<MessageHistoryEntry> GetReceivedPackets() => Copy(receivedPackets);

    public IReadOnlyList<MessageHistoryEntry> GetSentPackets() => Copy(sentPackets);

    public void AddPacketReceived(string packet, long packetTime) => Add(receivedPackets, OnPacketReceived, packet, packetTime);

    public void AddPacketSent(string packet, long packetTime) => Add(sentPackets, OnPacketSent, packet, packetTime);

    private void Add(List<MessageHistoryEntry> list, EventSlot<EventArgs?> added, string packet, long packetTime)
    {
        lock (access)
            list.Add(new MessageHistoryEntry(TimerManager.Clock.GetUtcNow().Ticks, packetTime, packet));
        added.Post(packet, null);
    }

    private MessageHistoryEntry[] Copy(List<MessageHistoryEntry> list)
    {
        lock (access)
            return [.. list];
    }
}

/// <summary>Keeps every text of the link while a developer looks on. It grows without an end.</summary>
public sealed class NetworkHistory
{
    private MessageHistory messageHistory = new();
    private NetworkHandler? networkHandler;

    public bool IsAttached() => networkHandler != null;

    public MessageHistory GetMessageHistory() => messageHistory;

    public void Attach(NetworkHandler network)
    {
        networkHandler = network ?? throw new ArgumentException("NetworkHandler cannot be null");
        network.TcpHandler.PacketReader.PacketReceived += OnPacketReceived;
        network.TcpHandler.PacketWriter.PacketSent += OnPacketSent;
        network.TcpHandler.Connection.DisconnectedEvent += OnDisconnected;
    }

    public void Detach()
    {
        if (networkHandler is not { } network)
            return;
        networkHandler = null;
        network.TcpHandler.PacketReader.PacketReceived -= OnPacketReceived;
        network.TcpHandler.PacketWriter.PacketSent -= OnPacketSent;
        network.TcpHandler.Connection.DisconnectedEvent -= OnDisconnected;
    }

    /// <summary>Starts afresh; whoever still holds the old history keeps it.</summary>
    public void Reset() => messageHistory = new MessageHistory();

    private void OnPacketReceived(object? sender, TcpPacketEventArgs args)
    {
        if (args.TextPacket?.Text is { } text)
            messageHistory.AddPacketReceived(text, args.PacketTime);
    }

    private void OnPacketSent(object? sender, TcpPacketEventArgs args)
    {
        if (FileUtils.GetString(args.Packet?.Data) is { } text)
            messageHistory.AddPacketSent(text, args.PacketTime);
    }

    private void OnDisconnected(object? sender, TcpDisconnectedEventArgs args) =>
        messageHistory.AddPacketReceived("connection disconnected", TimerManager.GetClientTimeMilliseconds());
}
