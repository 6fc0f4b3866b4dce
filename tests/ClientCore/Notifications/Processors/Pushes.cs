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
        events.RegisterPacketHandler(new NetworkEventsPacketHandler(server.Network, events, new NetworkEventParser(new NotificationParser())));
        events.RegisterPacketHandler(new NetworkChatEventPacketHandler(events));
        Processor.Init(events);
        Processor.AddNotificationProcessor("alliance", new AllianceNotificationProcessor());
        Processor.AddNotificationProcessor("march", new MarchNotificationProcessor());
        Processor.AddNotificationProcessor("misc", new MiscNotificationProcessor());
        Processor.AddNotificationProcessor("social", new SocialNotificationProcessor());
        Processor.SetChatEventProcessor(new ChatEventProcessor());
        Processor.GameInit(playerLoadTime: 0);
    }

    public NetProcessor Processor { get; } = new();

    public void Event(string type, string data) => server.Push($$"""
        { "type": "event", "data": { "events": [
          { "type": "{{type}}", "key": "{{++last}}", "timestamp": {{TimerManager.GetServerTimeSeconds()}}, "data": {{data}} }] } }
        """);

    /// <summary>An inbox entry. Its data are written as "id=1 intent=5", in the order in which they count.</summary>
    public void Notify(string type, string source, string data = "") => Event("player_notification", $$"""
        { "id": {{++last}}, "notification": { "subtype": "{{type}}", "id": {{last}}, "read": false, "sent_ts": {{TimerManager.GetServerTimeSeconds()}}, "data": [
          { "key": "source", "value": "{{source}}" } {{string.Concat(data.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Select(Entry))}}
        ] } }
        """);

    /// <summary>A line of the server's own in a chat.</summary>
    public void SystemLine(string content) => server.Push(new JsonData
    {
        ["type"] = "chat",
        ["data"] = new JsonData { ["uid"] = 1, ["chat"] = new JsonData { ["display"] = (int)ChatDisplayType.System, ["content"] = content } },
    }.ToJson());

    private static string Entry(string pair) => pair.Split('=') is [var key, var value]
        ? $$""", { "key": "{{key}}", "value": "{{value}}" }"""
        : throw new ArgumentException("This is no key and value: " + pair);

    public void Dispose()
    {
        events.Dispose();
        manager.Dispose();
        LogUtils.SetLogger(log);
    }
}
