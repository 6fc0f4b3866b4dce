/*
 * Plays the server's march reports against marches that the client has sent itself and checks
 * troops, food, counters, territory and rallies. A test usually sends a march, pushes one or more
 * reports whose key=value text On builds from that march, and reads the state of the player, the
 * home or the map. The reports have to come in the order of the journey, since a "return" removes
 * the march that the earlier ones refer to. Several tests end with an empty log, which shows that
 * client and server agree.
 */
namespace Solvane.GameModel.Tests;

/// <summary>What the server tells of the player's marches, from the way out to the way home. The home stands at (10, 10).</summary>
public sealed class MarchReportTests : IDisposable
{
    /// <summary>
    /// The hero's energy of 50 is what a hunt draws on, the securitystation takes in allied troops,
    /// and the war_room holds the player's own rally.
    /// </summary>
    private const string Structures = """
        { "subtype": "commandpost", "uid": 11, "level": 1, "heroes": [{ "subtype": "general", "uid": 70, "ownerUid": 7, "energy": 50 }] },
        { "subtype": "securitystation", "uid": 12, "level": 1 }, { "subtype": "war_room", "uid": 13, "level": 1 }
        """;

    /// <summary>
    /// Ends with a comma because the purse is appended to it. Alliance 5 is the owner expected
    /// wherever ground is won.
    /// </summary>
    private const string Player = """
        "alliance": 5, "_alliance": { "uid": 5 }, "home_realm": 3, "_challenges": {},
        "items": [{ "subtype": "mobile_outpost_vehicle", "quantity": 2 }],
        """;

    /// <summary>
    /// The purse holds 100 food, the starting point of the sums in the tests.
    /// </summary>
    private readonly TestSession game = SmallWorld.Open(Structures, Player + SmallCity.Purse(100));
    private readonly Pushes pushes;

    public MarchReportTests() => pushes = new Pushes(game);

    private Player Own => game.Player;

    /// <summary>
    /// Troops on a march are not counted: of the 100 at home, 10 that are sent leave 90.
    /// </summary>
    private long Troopers => game.Home().GetUnitCountByUnit("trooper");

    public void Dispose()
    {
        pushes.Dispose();
        game.Dispose();
    }

    [Fact]
    public void A_march_gathers_and_brings_home_what_the_server_says()
    {
        March march = game.Send(MarchIntent.Gather, 20, 12, units: 40);
        // The completion time lies far ahead, so the march stays at its target until the next
        // report moves it on.
        Push("interacting", $"{On(march)} stage_start_ts=100 stage_complete_ts=9999999999");
        Assert.Equal((MarchStage.Interacting, 9999999999), (march.Stage, march.StageCompleteTime));

        Push("interact_gather", $"{On(march)} subtype=camp randomreward_subtype=few randomreward_quantity=3 currency_currency4=25");
        Assert.Equal(MarchStage.Returning, march.Stage);
        // The camp costs 5, and the find is worth 1.
        Assert.Equal((98, 25), (game.Food(), Own.GetCounterQuantity("currency4_gathered")));
        Assert.Equal(3, game.Raised.Count(one => one.Arguments[0] is MarchRewardEventArgs { type: MarchRewardEventType.GatherReward }));

        Push("return", $"{On(march)} unit_trooper=40 currency_currency4=25");
        // The 40 troopers join the 60 at home, and the 25 carried are added to the 98.
        Assert.Equal((100, 123), (Troopers, game.Food()));
        Assert.Empty(Own.marches);
        Assert.Empty(game.Log);
        Assert.Equal(3, Own.notifications.Count);
    }

    [Fact]
    public void A_march_that_was_called_back_does_not_arrive_any_more()
    {
        March march = game.Send(MarchIntent.Gather, 20, 12, units: 40);
        // The recall turns the march round before the server's report of the arrival comes in.
        // That late report must not put it back to work at the target.
        march.Recall();
        Push("interacting", $"{On(march)} stage_start_ts=100 stage_complete_ts=9999999999");
        Assert.Equal(MarchStage.Returning, march.Stage);
    }

    [Fact]
    public void Both_sides_compare_what_comes_home()
    {
        March march = game.Send(MarchIntent.Gather, 20, 12, units: 40);
        march.Return();
        Push("return", $"{On(march)} unit_trooper=39 unit_veteran=1");
        // The first return has already removed the march, so the same report finds none the second
        // time.
        Push("return", $"{On(march)}");
        Push("drone_ready", "id=1 intent=0");

        // Each unit type that differs gets its own error, even veterans, of which the march has
        // none. A march that is not found and a source without a handler are just warnings.
        Assert.Equal(
            [
                "E Unit quantity trooper is not the same, march: 40 notification: 39",
                "E Unit quantity veteran is not the same, march: 0 notification: 1",
                "W Unable to return march with id: 1 Intent: Gather", "W Unmapped source DroneReady",
            ],
            game.Log);
    }

    /// <summary>
    /// The two sources marked true also raise MarchInteract; the others turn the march round
    /// without it. The remaining=501 matters to the contest, where it leaves the ground without an
    /// owner.
    /// </summary>
    [Theory]
    [InlineData("recall", false)]
    [InlineData("interact_failed", false)]
    [InlineData("interact_scout", true)]
    [InlineData("interact_secure", true)]
    [InlineData("interact_contest", false)]
    public void Whoever_has_nothing_more_to_do_turns_home(string source, bool isSeen)
    {
        March march = game.Send(MarchIntent.Contest, 20, 12, units: 4);
        // Drops the events raised by sending the march, so that the check below sees those of the
        // report alone.
        _ = game.Raised;
        Push(source, $"{On(march)} remaining=501");

        Assert.Equal(MarchStage.Returning, march.Stage);
        Assert.Equal(isSeen, game.Raised.Any(one => one.Arguments[0] is MarchEventArgs { eventType: MarchEventType.MarchInteract }));
    }

    /// <summary>
    /// The border lies between these two values: with 501 remaining the tile has no owner, with 500
    /// it goes to alliance 5 and has supply.
    /// </summary>
    [Theory]
    [InlineData(501, 0)]
    [InlineData(500, 5)]
    public void Contested_ground_is_the_alliances_once_hardly_anyone_holds_it(int remaining, long owner)
    {
        March march = game.Send(MarchIntent.Contest, 20, 12, units: 4);
        Push("interact_contest", $"{On(march)} points=12 remaining={remaining}");

        TerritoryTile tile = game.Realm().GetTerritoryFromTile(20, 12)!;
        Assert.Equal((owner, owner > 0), (tile.GetAllianceUid(), tile.HasSupply()));
        // The points are credited in both cases, whether or not the ground was won.
        Assert.Equal(12, Own.GetCounterQuantity("alliance_territory_contested"));
    }

    /// <summary>A beast of level 3 is worth 4000 * 27 + 2000 points, and 100 food at its death.</summary>
    [Theory]
    [InlineData(400, 400, 100 + 80)]
    [InlineData(0, null, 100 + 80 + 200)]
    public void A_hunt_pays_for_each_blow_and_once_more_for_the_kill(int left, int? health, long food)
    {
        Location beast = game.Place("""{ "subtype": "beast", "uid": 9, "monster_health": 1000 }""", 20, 12);
        March march = HuntWithHero();
        Push("interact_hunt", $"""
            {On(march)} subtype=beast chain=4 damage=600 health_remaining={left} energy_cost=20 xp_earned=7 double_rewards=1
            randomreward_subtype=many randomreward_quantity=1
            """);

        // Energy falls from 50 to 30. The blow brings 80 food; the kill adds 200, which is the 100
        // of the beast doubled by double_rewards.
        Assert.Equal((30, 7, food), (march.Hero!.Energy, march.Hero.Xp, game.Food()));
        // A killed beast has to be gone from the map, which the test expresses as null; a
        // surviving one keeps the 400 that the server reports.
        Assert.Equal(health, game.Grid().GetLocationAt(20, 12) == null ? null : beast.MonsterHealth);
        // The counter rises by the chain of 4 and not by one per report, whereas the one for level
        // 3 below counts kills.
        Assert.Equal(4, Own.GetCounterQuantity("hunt_locations_attacks"));
        Assert.Equal(left > 0 ? 0 : 1, Own.GetCounterQuantity("hunt_locations_level3"));
        Assert.Equal(MarchStage.Returning, march.Stage);
    }

    [Fact]
    public void A_march_founds_an_outpost_and_stays_there()
    {
        // The camp occupies the tile on which the outpost is to stand, so the test can check that
        // founding clears it away.
        game.Place("""{ "subtype": "camp", "uid": 9 }""", 20, 12);
        March march = HuntWithHero(MarchIntent.Build);
        Push("interact_build", $"{On(march)} structure_subtype=outpost_harvest structure_uid=900 city_uid=90");

        City outpost = Own.GetCity(90)!;
        Assert.Equal((20, 12, 40, 1), (outpost.X, outpost.Y, outpost.GetUnitCountByUnit("trooper"), outpost.structures[0].Level));
        // The hero moves in as the same object. A copy would let the player's hero and the one in
        // the outpost drift apart.
        Assert.Same(Own.GetHero(), outpost.GetPrimaryHeroStructure()!.GetHero());
        Assert.Equal((1, 0), (Own.Inventory.Quantity("mobile_outpost_vehicle"), Own.marches.Count));
        Assert.Null(game.Grid().GetLocationAt(20, 12));
        Assert.Equal(5, game.Realm().GetTerritoryFromTile(20, 12)!.GetAllianceUid());

        March transfer = game.Send(MarchIntent.Transfer, 20, 12, units: 10);
        Push("interact_transfer", On(transfer));
        // The outpost has 40 + 10. The home has 90 and not 50, because HuntWithHero fills its
        // march without taking the 40 from there.
        Assert.Equal((50, 90), (outpost.GetUnitCountByUnit("trooper"), Troopers));
        Assert.Empty(game.Log);
    }

    [Fact]
    public void Troops_and_goods_go_to_allies_and_come_back()
    {
        March assist = game.Send(MarchIntent.Assist, 20, 12, units: 10);
        Push("interact_assist", $"{On(assist)} target_owner_uid=20 target_owner_name=Mira unit_trooper=10");
        Assert.Equal((10, 90, 0), (Own.GetStationedUnitsAt(20)!.GetUnitCount("trooper"), Troopers, Own.marches.Count));
        // The march left the list when the troops were stationed. This report has to put one back,
        // which Single then picks up for the return.
        Push("station_returning", $"{On(assist)} target_owner_uid=20 unit_trooper=10");
        Assert.Empty(Own.stationedUnits);
        Push("return", $"{On(Own.marches.Single())} unit_trooper=10");
        Assert.Equal(100, Troopers);

        March delivery = game.Send(MarchIntent.Delivery, 20, 12);
        // The food is loaded after the march was sent, and neither report below names a currency.
        // The purse must stand at 100 in the end.
        delivery.AdjustCurrency("currency4", 50);
        Push("interact_delivery", On(delivery));
        Push("return", On(delivery));
        Assert.Equal(100, game.Food());
    }

    [Fact]
    public void Allies_send_troops_and_goods_to_the_player()
    {
        Push("received_assist", "id=4 owner_uid=20 owner_name=Mira destination_x=10 destination_y=10 unit_trooper=15");
        Structure station = game.Structure("securitystation");
        Assert.Equal((15, 20), (station.GetTotalUnitCount(), station.units[0].Owner));
        // Takes the 15 troopers out of the station again, so that the count below is 0; the
        // delivery brings the food from 100 to 108.
        Push("assist_departed", "id=4 owner_uid=20 destination_x=10 destination_y=10 unit_trooper=15");
        Push("received_delivery", "id=5 owner_uid=20 destination_x=10 destination_y=10 currency_currency4=8");

        Assert.Equal((0, 108), (station.GetTotalUnitCount(), game.Food()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Troops_wait_in_the_leaders_rally_and_come_home_from_it(bool isKnown)
    {
        City leader = game.Settle(20, 20, 12, """, "structures": [{ "subtype": "war_room", "uid": 201, "level": 1 }] """);
        // Owner and City are linked by hand, so that the room can be traced to player 20 as the
        // leader of the rally.
        leader.Owner = game.Grid().GetPlayerById(20);
        Structure room = leader.structures[0];
        room.City = leader;
        // Without this entry the client knows no rally of the leader, and the room gets no group
        // for player 7.
        if (isKnown)
            Own.Controller!.GetRallyCache()!.AddRallyToList(new Rally("Mira", 1, 3, room, null));

        March join = game.Send(MarchIntent.JoinRally, 20, 12, units: 10);
        Push("interact_join_rally", $"{On(join)} target_owner_uid=20");
        Assert.Equal(isKnown ? 10 : null, room.GetUnitGroup(7)?.GetUnitCount());
        // The player's own records do not depend on the list of rallies: the contribution and the
        // 10 rallied units are noted in both cases.
        Assert.Equal((10, 90), (Own.GetCounterQuantity("rally_contribution"), Troopers));
        Assert.Equal(10, Own.GetRalliedUnits(20)?.GetUnitCount());

        // Four of the 10 have fallen. The march home is made from the 6 reported here, so the
        // return matches it without an error and leaves 90 + 6 = 96.
        Push("join_rally_returning", "id=2 owner_uid=7 intent=14 start_x=10 start_y=10 destination_x=20 destination_y=12 unit_trooper=6");
        Assert.False(Own.HasRalliedUnits());
        Push("return", $"{On(Own.marches.Single())} unit_trooper=6");
        Assert.Equal(96, Troopers);
        Assert.Empty(game.Log);
    }

    [Fact]
    public void The_players_own_rally_gathers_and_marches()
    {
        Structure room = game.Structure("war_room");
        (room.RallyCapacity, room.RallyStartTime, room.RallyTargetType, room.RallyTargetName) = (50, game.Now + 60, "location", "camp");
        room.AddUnitGroup(7, 1, Unit.Create("trooper", 7, 10)!);
        Push("received_join_rally", "id=3 owner_uid=20 owner_name=Mira intent=14 origin_uid=200 unit_trooper=5");
        // A repeated report must not add the 5 troopers twice; it is logged and the existing group
        // stays as it is.
        Push("received_join_rally", "id=3 owner_uid=20 owner_name=Mira intent=14 origin_uid=200 unit_trooper=5");
        Assert.Equal(["E Rally already has unit group for player with uid: 20"], game.Log);
        // Over a slow link it is heard of only when the rally should have left.
        room.RallyStartTime = game.Now - 5;
        Push("received_join_rally", "id=4 owner_uid=21 owner_name=Joel intent=14 origin_uid=210 unit_trooper=3");

        Push("rally_start", "id=1 owner_uid=7 intent=15 start_x=10 start_y=10 destination_x=20 destination_y=12");
        March march = Own.GetRallyMarch()!;
        // 10 + 5 + 3 = 18. The groups pass from the room to the march, which leaves the room
        // empty, and the target comes from the room because the report does not name it.
        Assert.Equal((18, "camp", 5, 0), (march.GetTotalUnitCount(), march.DestinationSubtype, march.AllianceUid, room.unitGroups.Count));
        Assert.Equal("Mira", march.GetUnitGroup(20)!.GetOwnerName());
    }

    /// <summary>
    /// Builds the march directly instead of sending it, so that it can carry the hero. The 40
    /// troopers are not deducted from the home, and the log is read to drop what the set-up has
    /// written.
    /// </summary>
    private March HuntWithHero(MarchIntent intent = MarchIntent.Hunt)
    {
        March march = March.Create(game.Home(), Own, 20, 12, intent);
        march.Hero = Own.GetHero();
        march.AdjustUnit("trooper", 40);
        Own.AddMarch(march);
        _ = game.Log;
        return march;
    }

    private void Push(string source, string data) => pushes.Notify("march", source, data);

    /// <summary>
    /// The intent is written as its number and the coordinates come from the march, so a report
    /// fits the march it is built from. The line break separates pairs just as a space does.
    /// </summary>
    private static string On(March march) => $"""
        id={march.Id} owner_uid=7 intent={(int)march.Intent} start_x={march.StartX} start_y={march.StartY}
        destination_x={march.DestinationX} destination_y={march.DestinationY}
        """;
}
