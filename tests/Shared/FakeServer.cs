namespace Solvane.Tests;

/// <summary>Stands behind the client's real command pipeline: keeps what was sent and answers it, without a link.</summary>
/// <example><code>
/// Assert.True(new UpgradeStructureTask(structure).Execute());
/// Assert.Equal("/structure/upgrade?structure_uid=3", game.Server.Sent.Single());
/// game.Server.Reply();
/// </code></example>
public sealed class FakeServer : IDisposable
{
    private readonly Queue<NetCommandRequest> waiting = new();
    private readonly List<string> sent = [];

    /// <param name="network">The client's side; null for one of its own.</param>
    public FakeServer(NetworkHandler? network = null)
    {
        Network = network ?? new NetworkHandler();
        Network.CommandHandler.SendRequestEvent += (request, _) => Keep((NetCommandRequest)request!);
    }

    public NetworkHandler Network { get; }

    /// <summary>What was sent since the last look, with readable parameters.</summary>
    public string[] Sent
    {
        get
        {
            Settle();
            string[] seen = [.. sent];
            sent.Clear();
            return seen;
        }
    }

    /// <summary>The server does the oldest command that waits.</summary>
    /// <param name="data">The members of the reply's "data".</param>
    /// <param name="next">What else the server says in the same moment, after the reply.</param>
    public void Reply(string data = "{}", Action? next = null) => Answer(LinkWords.Success, Error.None, data, next);

    public void Refuse(Error error, string data = "{}", Action? next = null) => Answer(LinkWords.Error, error, data, next);

    /// <summary>The server refuses whatever waits, for tests that begin after it.</summary>
    public void RefuseAll()
    {
        Settle();
        while (waiting.Count > 0)
            Refuse(Error.LookupNotFound);
        sent.Clear();
    }

    /// <summary>The server says something that nobody asked for.</summary>
    public void Push(string packet) => Push(packet, next: null);

    public void Dispose() => Network.Dispose();

    private void Push(string packet, Action? next)
    {
        TcpPacketHandler packets = Network.TcpHandler.PacketHandler;
        packets.GetPacketFilter(TcpPacketType.Json)!.ReceivePacket(packets, packet, TimerManager.GetClientTimeMilliseconds());
        next?.Invoke();
        Settle();
    }

    private void Answer(string type, Error error, string data, Action? next)
    {
        Settle();
        Assert.True(waiting.Count > 0, "No command waits for an answer.");
        JsonData reply = JsonData.Parse(data)!;
        reply[LinkWords.RequestId] = waiting.Dequeue().RequestId;
        Push(new JsonData
        {
            [LinkWords.Type] = type,
            [LinkWords.Time] = TimerManager.GetServerTimeSeconds(),
            [LinkWords.Error] = (int)error,
            [LinkWords.Data] = reply,
        }.ToJson(), next);
    }

    private void Keep(NetCommandRequest request)
    {
        waiting.Enqueue(request);
        sent.Add(Uri.UnescapeDataString(request.GetTcpCommandCall().Split(' ')[^1]));
    }

    /// <summary>A command, its answer and what follows from it take a few frames.</summary>
    private static void Settle()
    {
        for (int frame = 0; frame < 5; frame++)
            FrameworkHost.Frame();
    }
}
