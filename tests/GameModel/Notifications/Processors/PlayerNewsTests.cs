namespace Solvane.GameModel.Tests;

/// <summary>Inbox entries about the player that have nothing to do with marches.</summary>
public sealed class PlayerNewsTests : IDisposable
{
    /// <summary>
    /// The barracks start at level 0 so that a finished upgrade is visible as level 1. The other
    /// two are where a free hero and a fallen one are looked up.
    /// </summary>
    private const string Structures = """
        { "subtype": "commandpost", "uid": 11, "level": 1 }, { "subtype": "medicalbay", "uid": 12, "level": 1 },
        { "subtype": "barracks", "uid": 14, "level": 0 }
        """;

    /// <summary>
    /// Hero 70 starts as a captive, because "_heroes" lists heroes held by other players. Both
    /// groups of troopers start at 10, one in an alliance node and one with player 20, so losses
    /// can be told apart.
    /// </summary>
    private const string Player = """
        "alliance": 5, "_alliance": { "uid": 5, "nodes": [{ "subtype": "headquarters", "uid": 50, "unit_groups": [
          { "owner": 7, "units": [{ "subtype": "trooper", "owner": 7, "quantity": 10 }] }] }] },
        "_heroes": [{ "_player_name": "Mira", "heroes": [{ "subtype": "general", "uid": 70 }] }],
        "_stationed_units": [{ "player": 20, "x": 20, "y": 12, "units": [{ "subtype": "trooper", "owner": 7, "quantity": 10 }] }]
        """;

    private readonly TestSession game = SmallWorld.Open(Structures, Player);
    private readonly Pushes pushes;

    public PlayerNewsTests() => pushes = new Pushes(game);

    private Player Own => game.Player;

    public void Dispose()
    {
        // Pushes goes first because it was built on the session, and it puts back the logger it
        // found there.
        pushes.Dispose();
        game.Dispose();
    }

    [Fact]
    public void An_executed_hero_is_revived_at_home_and_forgets_a_little()
    {
        pushes.Notify("misc", "hero_executed", "captor_uid=20 hero_uid=70 hero_name=Rex hero_xp=130 hero_icon=1");
        Hero hero = game.Structure("medicalbay").GetHero()!;
        Assert.Equal((70, null), (hero.UniqueIdObject.GetUniqueId(), Own.NetworkCapturedHeroes));

        // A loss of 500 from 130 would end at -370, so the value below can only come from the
        // lower bound.
        hero.SetXp(130);
        pushes.Notify("misc", "hero_revived", "hero_uid=70 hero_name=Rex hero_xp=130 hero_icon=1 xp_lost=500");
        Assert.Same(hero, game.Structure("commandpost").GetHero());
        // At 100 begins the level, which is never lost.
        Assert.Equal(100, hero.Xp);
    }

    [Fact]
    public void An_ally_frees_the_hero_finishes_a_structure_and_gives_an_item()
    {
        // The player is 7, so the rescue of player 8 must leave the hero captive. The next line
        // would fail on null otherwise.
        pushes.Notify("social", "ally_rescue", "player_uid=8 hero_uid=70 hero_name=Rex hero_xp=0 hero_icon=1");
        Own.GetHeroCapturedByEnemy()!.ReturnTime = game.Now + Hero.HeroCaptureTime;
        pushes.Notify("social", "ally_rescue", "player_uid=7 hero_uid=70 hero_name=Rex hero_xp=0 hero_icon=1");
        pushes.Notify("social", "ally_upgrade", "structure_uid=14 structure_subtype=barracks");
        pushes.Notify("social", "grant_item", "subtype=march_recall quantity=2");

        Hero free = game.Structure("commandpost").GetHero()!;
        Assert.Equal((70, false), (free.UniqueIdObject.GetUniqueId(), free.IsAway()));
        Assert.Equal((1, 2), (game.Structure("barracks").Level, Own.Inventory.Quantity("march_recall")));
    }

    [Fact]
    public void Titles_come_and_go()
    {
        pushes.Notify("misc", "title_granted", "player_uid=20 alliance_uid=6 title_subtype=duke");
        Assert.Equal(("duke", 6), (Own.Title!.subtype, Own.Title.GrantedByAlliance));
        // The names differ, which is logged, yet the duke title is taken all the same. That is why
        // the matching revocation after it finds the title already gone.
        pushes.Notify("misc", "title_revoked", "title_subtype=baron");
        pushes.Notify("misc", "title_revoked", "title_subtype=duke");

        Assert.Null(Own.Title);
        Assert.Equal(["W Existing title being revoked is not the same: baron player title: duke", "W Title already revoked"], game.Log);
    }

    [Fact]
    public void Troops_fall_where_they_were_left()
    {
        pushes.Notify("misc", "stationed_units_dead", "player_uid=20 x=20 y=12 dead_unit_trooper=4");
        // No node is named here, so the loss has to find the player's own group: 10 - 3 = 7. The
        // entry before names the host and the place: 10 - 4 = 6.
        pushes.Notify("misc", "territory_node_units_dead", "dead_unit_trooper=3");

        Assert.Equal(6, Own.stationedUnits[0].GetUnitCount("trooper"));
        Assert.Equal(7, Own.NetworkAlliance!.nodes[0].unitGroups[0].GetUnitCount("trooper"));
    }

    [Fact]
    public void What_was_bought_is_collected_by_itself()
    {
        // Written out as a raw event because Notify only makes flat pairs and cannot carry a
        // reward.
        pushes.Event("player_notification", """
            { "id": 9, "notification": { "subtype": "misc", "id": 9, "read": false, "sent_ts": 1, "reward_source": 29,
              "reward": { "currencies": [{ "subtype": "currency4", "quantity": 5 }] },
              "data": [{ "key": "source", "value": "purchase" }, { "key": "purchase_subtype", "value": "starter" }] } }
            """);

        Assert.Equal(5, game.Food());
        Assert.Equal(["/player/collect_notification?notification_id=9"], game.Server.Sent);
    }

    [Fact]
    public void Who_is_sent_away_is_in_no_alliance()
    {
        pushes.Notify("social", "kick", "alliance_uid=5");
        // Troops standing with player 20 leave the list together with the membership.
        Assert.Equal((false, 0), (Own.HasAlliance(), Own.stationedUnits.Count));
        Assert.Contains(game.Raised, one => one.Arguments[0] is AlliancePlayerUidEventArgs { EventType: AllianceEventType.Kicked });
    }

    [Fact]
    public void Everything_reaches_the_inbox_and_those_who_follow_it()
    {
        int processed = 0;
        // Only entries of "misc" are counted here, so the promotion, which "social" handles, does
        // not raise the number.
        pushes.Processor.GetNotificationProcessor("misc")!.OnNotificationProcessed.Add((_, _) => processed++);
        pushes.Notify("misc", "sale_available", "purchase_subtype=starter");
        pushes.Notify("social", "promote", "new_rank=officer");
        pushes.Notify("progress", "vip_levelup", "level=2");

        // Three are pushed but two are kept: Pushes registers no processor for "progress".
        Assert.Equal((2, 1), (Own.notifications.Count, processed));
        Assert.Equal(["W Missing handling for SaleAvailable"], game.Log);
    }
}
