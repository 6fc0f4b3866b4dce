namespace Solvane.Tests;

/// <summary>
/// Lets the server push things into a test's game, all the way from the packet to the model.
/// <code>using var pushes = new Pushes(game); pushes.Event("player_rally_remove", """{ "player_uid": 20 }""");</code>
/// </summary>
internal sealed class Pushes : IDisposable
{
    private readonly ILogger? log = LogUtils.Get();
    private readonly GameManager manager = new();
    private readonly FakeServer server;
    private readonly NetworkEventHandler events;
    private int last;

    public Pushes(TestSession game)
    {
        // A game manager logs to the console.
        manager.SetLogger(log!);
        server = new FakeServer(manager.GetNetworkHandler());
        manager.SetMoldManager(game.ServerMolds);
        events = new NetworkEventHandler(manager);
        events.RegisterPacketHandler(new NetworkEventsPacketHandler(server.Network, events, new NetworkEventParser(null)));
        events.RegisterPacketHandler(new NetworkChatEventPacketHandler(events));
        Processor.Init(events);
        Processor.SetChatEventProcessor(new ChatEventProcessor());
        Processor.GameInit(playerLoadTime: 0);
    }

    public NetProcessor Processor { get; } = new();

    public void Event(string type, string data) => server.Push($$"""
        { "type": "event", "data": { "events": [
          { "type": "{{type}}", "key": "{{++last}}", "timestamp": {{TimerManager.GetServerTimeSeconds()}}, "data": {{data}} }] } }
        """);

    /// <summary>A line of the server's own in a chat.</summary>
    public void SystemLine(string content) => server.Push(new JsonData
    {
        ["type"] = "chat",
        ["data"] = new JsonData { ["uid"] = 1, ["chat"] = new JsonData { ["display"] = (int)ChatDisplayType.System, ["content"] = content } },
    }.ToJson());

    public void Dispose()
    {
        events.Dispose();
        manager.Dispose();
        LogUtils.SetLogger(log);
    }
}
