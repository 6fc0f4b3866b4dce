/*
 * Sends packets with events through the packet handler into NetworkEventHandler, and checks what
 * listeners hear and what the server is told. FakeServer plays the other side: Push delivers a
 * packet, Sent shows the request that waits for an answer, and Reply or Refuse ends it so that the
 * next one can go. An event is known by its key, which decides whether it counts as new and which
 * acknowledgement goes out. The test with the scene goes one step further, to NetProcessor, which
 * holds events back until GameInit and then hands them to the processor for their type.
 */
namespace Solvane.GameModel.Tests;

public sealed class PushedEventsTests : IDisposable
{
    private readonly TestSession game = new("""{ "unit": { "marine": {} } }""");
    private readonly GameManager manager = new();
    private readonly FakeServer server;
    private readonly NetworkEventHandler events;
    /// <summary>
    /// Filled in the order in which the handler passes events on; a repeated key that is held back
    /// leaves no trace here.
    /// </summary>
    private readonly List<AbstractNetworkEvent> heard = [];

    public PushedEventsTests()
    {
        server = new FakeServer(manager.GetNetworkHandler());
        events = new NetworkEventHandler(manager.GetNetworkHandler());
        events.RegisterPacketHandler(new NetworkEventsPacketHandler(server.Network, events, new NetworkEventParser(null)));
        events.NetworkEvents.Add((_, one) => heard.Add(one));
    }

    public void Dispose()
    {
        events.Dispose();
        manager.Dispose();
        game.Dispose();
    }

    /// <summary>
    /// While the message about 7 is unanswered, 8 has to wait. After the refusal both events come
    /// again: listeners hear neither, but 7 is acknowledged a second time, whereas 8, whose message
    /// is still on its way, is not.
    /// </summary>
    [Fact]
    public void An_event_counts_once_however_often_it_comes_and_the_server_learns_that_it_has()
    {
        server.Push(Packet(Event("player_reward", "7")));
        server.Push(Packet(Event("player_reward", "7"), Event("player_sale", "8")));
        Assert.Equal(["player_reward", "player_sale"], heard.Select(one => one.type));
        Assert.Equal(["/event/acknowledge?event_keys[]=7"], server.Sent);

        server.Refuse(Error.LookupNotFound);
        Assert.Equal(["/event/acknowledge?event_keys[]=8"], server.Sent);
        server.Push(Packet(Event("player_reward", "7"), Event("player_sale", "8")));
        Assert.Equal(2, heard.Count);
        server.Reply();
        Assert.Equal(["/event/acknowledge?event_keys[]=7"], server.Sent);
    }

    /// <summary>
    /// An order would wait for one message after the other. It must not overtake them: the server takes what it has not heard of for news
    /// that the player has not seen.
    /// </summary>
    [Fact]
    public void An_order_comes_behind_the_events_that_the_player_has_heard_of_which_are_told_together()
    {
        // The first event is acknowledged at once and alone; the other 29 gather behind it while
        // it waits for its answer.
        for (int key = 1; key <= 30; key++)
            server.Push(Packet(Event("player_sale", $"{key}")));
        // Queued after 30 events and before the 31st, so it has to go between the message with the
        // 29 and the one for 31.
        server.Network.CommandHandler.QueueCommand(new NetCommand("/player/load"));
        server.Push(Packet(Event("player_sale", "31")));

        Assert.Equal(["/event/acknowledge?event_keys[]=1"], server.Sent);
        server.Reply();
        // Splitting at the key's name gives one piece more than there are keys, hence the minus
        // one.
        Assert.Equal(29, server.Sent.Single().Split("event_keys[]").Length - 1);
        server.Reply();
        Assert.Equal(["/player/load"], server.Sent);
        server.Reply();
        Assert.Equal(["/event/acknowledge?event_keys[]=31"], server.Sent);
    }

    /// <summary>The server ends the link of whoever sends it too many parameters at once.</summary>
    [Fact]
    public void After_a_long_sleep_the_server_learns_of_thousands_of_events_part_by_part()
    {
        // One message takes 1000 keys at most. The first leaves with 1000 of the 2500; the 2501st
        // event joins the 1500 that wait, which makes 1000 and then 501.
        server.Push(Packet([.. Enumerable.Range(1, 2500).Select(key => Event("player_sale", $"{key}"))]));
        server.Push(Packet(Event("player_sale", "2501")));
        var told = new List<int>();
        // The reply stands in the loop's step, so it comes after the count and lets the next part
        // go.
        for (int part = 0; part < 3; part++, server.Reply())
            told.Add(server.Sent.Single().Split("event_keys[]").Length - 1);
        Assert.Equal([1000, 1000, 501], told);
    }

    [Fact]
    public void What_came_before_the_link_broke_does_not_count_again_until_the_server_knows()
    {
        server.Push(Packet(Event("player_reward", "7")));
        // Reset does not forget 7 as long as its acknowledgement is unanswered, so the second push
        // stays unheard. Once the server has replied, Reset does forget it, and the third push
        // counts as a new event.
        events.Reset();
        server.Push(Packet(Event("player_reward", "7")));
        Assert.Single(heard);

        server.Reply();
        events.Reset();
        server.Push(Packet(Event("player_reward", "7")));
        Assert.Equal(2, heard.Count);
    }

    [Fact]
    public void Events_ride_on_replies_and_wait_until_the_documents_are_there()
    {
        server.Network.CommandHandler.QueueCommand(new NetCommand("/player/load"));
        // Events may also come inside the reply to an ordinary command, without a packet of their
        // own.
        server.Reply($$"""{ "events": [{{Event("player_sale", "1")}}] }""");
        Assert.Single(heard);

        // Puts managers in place into which this test loads no documents. The event pushed next is
        // neither heard nor acknowledged.
        MoldManager.Install(MoldManagerInit.Init(), MoldManagerInit.ClientInit());
        server.Push(Packet(Event("player_sale", "2")));
        Assert.Single(heard);
        Assert.DoesNotContain("/event/acknowledge?event_keys[]=2", server.Sent);
    }

    /// <summary>
    /// A kick is exempt from the rule that a key counts once: both carry key 1, and both raise
    /// ServerKickEvent.
    /// </summary>
    [Fact]
    public void Who_is_sent_away_twice_goes_twice()
    {
        int kicks = 0;
        server.Network.ServerKickEvent += (_, _) => kicks++;
        server.Push(Packet(Event("kick", "1")));
        server.Push(Packet(Event("kick", "1")));
        Assert.Equal(2, kicks);
    }

    /// <summary>Whatever is missing or wrong in an event, the next one counts.</summary>
    [Theory]
    [InlineData("""{ "type": "TYPE", "key": "k", "data": {} }""")]
    [InlineData("""{ "type": "TYPE" }""")]
    [InlineData("""{ "type": "TYPE", "key": "k", "timestamp": "x", "acknowledge": 7, "data": { "reward": 1, "units": { "nobody": 1 }, "player_name": 5 } }""")]
    public void Events_of_every_type_survive_data_that_makes_no_sense(string json)
    {
        // The last name is unknown to the parser and must come out as a plain NetworkEvent; IsType
        // accepts no derived class.
        string[] types =
        [
            "alliance_activity_log", "alliance_application", "alliance_application_decline", "alliance_cache_xp", "alliance_help",
            "alliance_help_remove", "alliance_nap_alliance", "alliance_trial_progress", "player_message", "player_add_saved_units",
            "player_buff", "player_cache", "player_challenge_contrib", "player_help", "player_killed_units", "player_prisoner_teleport",
            "player_production", "player_purchase", "player_rally_remove", "player_regenerate_supply_shop", "player_return_home",
            "player_reward", "player_sale", "player_teleport", "player_third_party", "player_stationed_unit", "something_new",
        ];
        foreach (string type in types)
        {
            // The types share one key in the rows that have a key, so the handler must forget it
            // before the next type is pushed.
            events.Reset();
            // Replace minds the case, so it changes the TYPE mark but not the property called
            // type.
            server.Push(Packet(json.Replace("TYPE", type)));
        }

        Assert.Equal(types, heard.Select(one => one.type));
        Assert.IsType<NetworkEvent>(heard[^1]);
    }

    [Fact]
    public void Events_wait_for_the_game_scene_and_what_the_player_was_loaded_with_is_not_applied_again()
    {
        var applied = new Applied();
        var processor = new NetProcessor();
        processor.Init(events);
        processor.AddNetEventProcessors("player_sale", applied);
        // The timestamps lie around the load time of 100 that GameInit gets below. Of those
        // waiting, 99 and 100 are taken as already contained in the loaded player, while 101 and
        // 102 are applied.
        server.Push(Packet(Event("player_sale", "old", 99), Event("player_sale", "same", 100),
            Event("player_sale", "broken", 101), Event("player_sale", "new", 102), Event("player_third_party", "lost", 102)));
        Assert.Empty(applied.Keys);

        // Whoever acts on what has no processor comes with the scene.
        var others = new List<string?>();
        processor.OtherEvents.Add((_, one) => others.Add(one.key));
        processor.GameInit(playerLoadTime: 100);
        // The processor throws on broken, and new is still applied after it.
        Assert.Equal(["broken", "new"], applied.Keys);
        Assert.Equal(["lost"], others);
        // The load time sifts only what waited for the scene: this event is older than 100 and is
        // applied all the same.
        server.Push(Packet(Event("player_sale", "late", 50)));
        Assert.Equal(["broken", "new", "late"], applied.Keys);

        // Destroy takes the same handler that Init got and ends the listening, so the next push
        // leaves Keys at three.
        processor.Destroy(events);
        server.Push(Packet(Event("player_sale", "too late", 200)));
        Assert.Equal(3, applied.Keys.Count);
    }

    /// <summary>
    /// The event asks for an acknowledgement, which the tests on Sent rely on. The time matters
    /// only where a load time is compared with it.
    /// </summary>
    private static string Event(string type, string key, int time = 1) =>
        $$"""{ "type": "{{type}}", "key": "{{key}}", "timestamp": {{time}}, "acknowledge": true, "data": {} }""";

    private static string Packet(params string[] events) =>
        $$"""{ "type": "event", "data": { "events": [{{string.Join(',', events)}}] } }""";

    private sealed class Applied : INetEventProcessor
    {
        public List<string> Keys { get; } = [];

        public void HandleEvent(object? sender, AbstractNetworkEvent networkEvent)
        {
            // The key is noted before the throw, so Keys shows that the broken event did get here.
            Keys.Add(networkEvent.key!);
            if (networkEvent.key == "broken")
                throw new InvalidOperationException("This one cannot be applied.");
        }
    }
}
