/*
 * Sends player events through the pushes and checks how they change the player: help, messages,
 * spoils, buffs, rewards, captives and rallies. The session starts with an alliance, open help
 * requests, one conversation, one stack of chests and one captive hero, which the events then
 * extend or alter. Where an event needs data from the server, the test answers the request and
 * runs a frame before it looks at the result.
 */
namespace Solvane.GameModel.Tests;

/// <summary>What pushed events do to the player.</summary>
public sealed class PlayerEventTests : IDisposable
{
    private const string Structures = """
        { "subtype": "medicalbay", "uid": 12, "level": 1 }, { "subtype": "war_room", "uid": 13, "level": 1, "rally_capacity": 100 }
        """;

    /// <summary>
    /// Requests 1 to 3 are the player's own and 4 belongs to player 20. Of the two own requests for
    /// an item, item_help_id marks 1 as the current one.
    /// </summary>
    private const string Player = """
        "alliance": 5, "_alliance": { "uid": 5, "help_requests": [
          { "subtype": "item", "id": 1, "player": 7, "target_subtype": "march_recall" },
          { "subtype": "item", "id": 2, "player": 7, "target_subtype": "march_recall" },
          { "subtype": "structure", "id": 3, "player": 7 }, { "subtype": "item", "id": 4, "player": 20 }] },
        "item_help_id": 1, "conversations": [{ "target": 20, "limit": 100 }], "caches": [{ "subtype": "chest", "stack": true, "quantity": 1 }],
        "_heroes": [{ "x": 1, "y": 1, "heroes": [{}] }]
        """;

    private readonly TestSession game = SmallWorld.Open(Structures, Player);
    private readonly Pushes pushes;

    public PlayerEventTests() => pushes = new Pushes(game);

    private Player Own => game.Player;

    public void Dispose()
    {
        pushes.Dispose();
        game.Dispose();
    }

    /// <summary>Everybody sees who has helped; the goods or the time saved are the asker's.</summary>
    [Theory]
    [InlineData(1, 3, null)]
    [InlineData(2, 0, "W Unable to find item help request id: 2")]
    [InlineData(4, 0, null)]
    public void Help_with_an_item_reaches_who_has_asked_for_it(int request, int items, string? log)
    {
        Push("player_help", $$"""
            { "help_request_id": {{request}}, "player_uid": 20, "player_name": "Mira", "player_icon": 2, "quantity": 3 }
            """);

        // Request 1 is the current one and brings its 3 items. Request 2 is the player's own but
        // not current, hence the warning; 4 is somebody else's, so it brings nothing and is no
        // reason to complain.
        Assert.Equal(items, Own.Inventory.Quantity("march_recall"));
        // The helper is noted on the alliance's request in all three cases, even where no item is
        // handed out.
        Assert.Equal("Mira", Own.NetworkAlliance!.GetAllianceHelpById(request)!.helpers.Single().PlayerName);
        Assert.Equal(log == null ? [] : [log], game.Log);
    }

    [Fact]
    public void Help_shortens_the_work_that_it_was_asked_for()
    {
        Structure headquarters = game.Structure("headquarters");
        SharedUpgradeUtils.ResumeUpgrade(headquarters, game.Now + 1000, allowAllianceHelp: true);
        // Ties the running upgrade to request 3; through this id the help finds the work that it
        // shortens.
        headquarters.HelpRequestId = 3;
        long before = headquarters.GetUpgradeTimeRemaining();

        Push("player_help", """{ "help_request_id": 3, "player_uid": 20, "player_name": "Mira", "player_icon": 2 }""");

        Assert.True(headquarters.GetUpgradeTimeRemaining() < before);
    }

    [Fact]
    public void A_first_private_message_is_announced_once_the_partner_is_known()
    {
        Push("player_message", """{ "message": { "sender": 20, "target": 7, "content": "Hi" } }""");
        // The partner is the sender in one message and the target in the other. Both have to land
        // in the existing conversation with player 20 and not open a second one.
        Push("player_message", """{ "message": { "sender": 7, "target": 20, "content": "Hello" } }""");
        Assert.Equal(2, Own.conversations.Single().messages.Count);
        Assert.Equal(2, game.Raised.Count(one => one.Arguments[0] is ConversationMessageEventArgs));

        // Player 30 is a stranger, so the conversation is added at once, but its announcement
        // waits for the name and icon in the server's reply.
        Push("player_message", """{ "message": { "sender": 30, "target": 7, "content": "Peace?" } }""");
        Assert.Equal(2, Own.conversations.Count);
        Assert.DoesNotContain(game.Raised, one => one.Name == "InvokeConversationEvent");
        game.Server.Reply("""{ "result": { "uid": 30, "name": "Vex", "player_icon": 4 } }""");
        // The reply takes effect in this frame; after it the conversation has its name, and New is
        // raised exactly once.
        game.Frame();

        Assert.Equal(("Vex", 4), (Own.conversations[1].TargetName, Own.conversations[1].TargetIcon));
        Assert.Single(game.Raised, one => one.Arguments[0] is ConversationEventArgs { EventType: ConversationEventType.New });
    }

    [Fact]
    public void Spoils_of_a_kind_are_stacked_where_they_can_be()
    {
        Push("player_cache", """{ "cache_received": { "subtype": "chest", "stack": true, "quantity": 2 } }""");
        Push("player_cache", """{ "cache_received": { "subtype": "relic", "quantity": 1 } }""");
        Push("player_cache", """{ "cache_received": { "subtype": "relic", "quantity": 1 } }""");

        // The chests are marked as a stack and add up to 1 + 2 = 3. The relics carry no such mark,
        // so two equal ones remain separate entries.
        Assert.Equal([("chest", 3), ("relic", 1), ("relic", 1)], Own.caches.Select(one => (one.subtype, one.Quantity)));
    }

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 1)]
    public void A_buff_takes_the_place_of_another_one_or_stands_beside_it(bool replace, int buffs)
    {
        string expires = $"\"duration\": 60, \"expire_ts\": {game.Now + 60}";
        Push("player_buff", $$"""{ "buff_received": { "subtype": "builders", "value": 1, "source": 2, {{expires}} } }""");
        // Subtype and source are the same as before, so replace alone decides between one buff and
        // two. JsonData writes the bool as JSON, where plain formatting would give "True".
        Push("player_buff", $$"""
            { "buff_received": { "subtype": "builders", "value": 2, "source": 2, {{expires}} }, "replace": {{new JsonData(replace)}} }
            """);

        Assert.Equal(buffs, Own.BuffManager.GetBuffs().Count);
    }

    [Fact]
    public void Rewards_saved_troops_and_news_of_the_captive_hero_arrive()
    {
        Push("player_reward", """{ "reward": { "currencies": [{ "subtype": "currency4", "quantity": 5 }] }, "source": 7 }""");
        Push("player_add_saved_units", """{ "units": { "trooper": 3 } }""");
        Push("player_killed_units", """{ "units": { "trooper": 4 } }""");
        // The captive starts out at (1, 1) without a name; the event moves the entry that already
        // exists and names its hero.
        Push("player_prisoner_teleport", """{ "player_uid": 30, "city_uid": 300, "x": 8, "y": 9, "hero_name": "Butterfly" }""");

        // Saved troops go to the medicalbay, while killed ones just raise a counter.
        Assert.Equal((5, 3, 4), (game.Food(), game.Structure("medicalbay").GetTotalUnitCount(), Own.GetCounterQuantity("units_killed")));
        CapturedHeroes captivity = Own.NetworkCapturedHeroes![0];
        Assert.Equal((8, 9, "Butterfly"), (captivity.X, captivity.Y, captivity.GetHero()!.Name));
        Assert.Contains(game.Raised, one => one.Arguments[0] is PlayerRewardLiteralEventArgs { rewardSource: RewardSource.Location });
    }

    /// <summary>Whoever leads the rally may not have asked for the list of all of them.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_leaves_a_rally_takes_no_troops_along(bool isListed)
    {
        Structure room = game.Structure("war_room");
        // Two groups are needed to show that the group of the player who leaves goes and the other
        // one stays.
        room.AddUnitGroups(20, 200, [Unit.Create("trooper", 20, 15)!]);
        room.AddUnitGroups(21, 210, [Unit.Create("trooper", 21, 5)!]);
        if (isListed)
            Own.Controller!.GetRallyCache()!.AddRallyToList(new Rally("Mira", 1, 3, room, null));

        // The event names the player but no rally, so the room has to be found even when the rally
        // is not in the cache.
        Push("player_rally_remove", """{ "player_uid": 20 }""");

        Assert.Equal([21], room.unitGroups.Select(one => one.Owner));
        Assert.Contains(game.Raised, one => one.Arguments[0] is RallyEventArgs);
    }

    [Fact]
    public void Without_a_player_nothing_is_applied()
    {
        // With the player gone there is no state to compare. The log shows instead that the events
        // are passed over without a complaint, even one with an empty body.
        game.Player = null!;
        Push("player_reward", """{ "reward": { "currencies": [{ "subtype": "currency4", "quantity": 5 }] } }""");
        Push("alliance_help", "{}");
        Assert.Empty(game.Log);
    }

    private void Push(string type, string data) => pushes.Event(type, data);
}
