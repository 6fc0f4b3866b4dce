namespace Solvane.GameModel.Tests;

/// <summary>
/// Enters the city and lets the server push things there, all the way from the packet to the model.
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
        game.EnterCity();
        game.Server.RefuseAll();
        game.Wait(1);
        // A game manager logs to the console.
        manager.SetLogger(log!);
        server = new FakeServer(manager.GetNetworkHandler());
        events = new NetworkEventHandler(manager.GetNetworkHandler());
        var parser = new NetworkEventParser(new NotificationParser());
        events.RegisterPacketHandler(new NetworkEventsPacketHandler(server.Network, events, parser));
        events.RegisterPacketHandler(new NetworkChatEventPacketHandler(events));
        Processor.Init(events);
        Processor.AddNotificationProcessor("alliance", new AllianceNotificationProcessor());
        Processor.AddNotificationProcessor("march", new MarchNotificationProcessor());
        Processor.AddNotificationProcessor("misc", new MiscNotificationProcessor());
        Processor.AddNotificationProcessor("social", new SocialNotificationProcessor());
        Processor.SetChatEventProcessor(new ChatEventProcessor());
        Processor.GameInit(playerLoadTime: 0);
        _ = (game.Log, game.Raised);
    }

    public NetProcessor Processor { get; } = new();

    public void Event(string type, string data) => server.Push($$"""
        { "type": "event", "data": { "events": [
          { "type": "{{type}}", "key": "{{++last}}", "timestamp": {{TimerManager.GetServerTimeSeconds()}}, "data": {{data}} }] } }
        """);

    /// <summary>
    /// An inbox entry. Its data are written as "id=1 intent=5", in the order in which they count. It may come so many seconds late.
    /// </summary>
    public void Notify(string type, string source, string data = "", int late = 0)
    {
        IEnumerable<JsonData> pairs = $"source={source} {data}"
            .Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)
            .Select(pair => pair.Split('='))
            .Select(pair => new JsonData { ["key"] = pair[0], ["value"] = pair[1] });
        Event("player_notification", new JsonData
        {
            ["id"] = ++last,
            ["notification"] = new JsonData
            {
                ["subtype"] = type,
                ["id"] = last,
                ["read"] = false,
                ["sent_ts"] = TimerManager.GetServerTimeSeconds() - late,
                ["data"] = JsonData.NewArray(pairs),
            },
        }.ToJson());
    }

    /// <summary>A line of the server's own in a chat.</summary>
    public void SystemLine(string content)
    {
        var chat = new JsonData { ["display"] = (int)ChatDisplayType.System, ["content"] = content };
        server.Push(new JsonData { ["type"] = "chat", ["data"] = new JsonData { ["uid"] = 1, ["chat"] = chat } }.ToJson());
    }

    public void Dispose()
    {
        events.Dispose();
        manager.Dispose();
        LogUtils.SetLogger(log);
    }
}
