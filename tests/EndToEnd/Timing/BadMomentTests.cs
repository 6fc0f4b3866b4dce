/*
 * Lets orders of the player cross with events on the server, such as departures, raids, kicks and
 * the ends of seasons, and checks that both sides agree afterwards. Do carries out a task or a
 * change on the server, whereas Execute alone leaves the order on its way, so that Jump, PassTo or
 * Settle decides what comes first. DoLate lets seconds pass or a deed happen before the order
 * arrives. EnterAt begins the game anew at a given time. Most tests end with FindDifferences,
 * which has to be empty, and the helpers at the end prepare rallies, marches and kicks.
 */
using Solvane.LocalServer.Commands;
using Solvane.LocalServer.Protocol;
using Solvane.LocalServer.Storage;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>What others do just when it fits least, and players who change their minds.</summary>
public sealed class BadMomentTests : IDisposable
{
    /// <summary>
    /// Names the player in changes made on the server, where the client's Player object must not be
    /// used in place of the stored one.
    /// </summary>
    private const long Uid = 1;
    private const string SpeedUp = "march_50_percent_boost";

    /// <summary>
    /// xUnit creates an instance of the class for each test case, so each begins with a game of its
    /// own, which Dispose ends.
    /// </summary>
    private readonly LinklessGame game = new(hasSamplePlayer: true);

    /// <summary>
    /// Looked up at each use, as EnterAt begins the game anew. Home and Room build on it and stay
    /// current in the same way.
    /// </summary>
    private static Player Player => Player.GetCurrentPlayer()!;

    private static City Home => Player.GetHome()!;

    private static Structure Room => Home.GetStructureByBuildingSubtype("war_room")!;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_parts_with_the_alliance_leads_none_of_its_rallies_any_more(bool isSentAway)
    {
        Assert.True(game.Do(CreateRally()));
        if (isSentAway)
        {
            // Here the leader's kick happens on the server and the client only hears of it, while
            // in the other case the player's own task starts it.
            SendPlayerAway();
        }
        else
        {
            // Who else belongs to the alliance must be known first.
            SharedAllianceUtils.GetAllianceContainer(Player.GetAllianceUid())!.LookupMembers();
            game.Settle();
            Assert.True(game.Do(new AllianceLeaveTask()));
        }

        Assert.False(Player.HasAlliance());
        Assert.False(Player.HasRallyInProgress());
        Assert.Empty(game.FindDifferences());
    }

    [Fact]
    public void An_outpost_for_which_an_ally_pays_in_the_same_moment_rises_once_and_costs_its_owner_nothing()
    {
        Structure core = Player.cities.Find(one => one.IsOutpost())!.GetOutpostStructure()!;
        (int level, long shards) = (core.Level + 1, Player.CurrencySet.Quantity(CurrencyType.Shards));
        // The gift names the same next level that the player's own upgrade asks for, so both
        // orders compete for a single step.
        Report gift = new Report()
            .Add(NotificationWords.StructureUid, core.GetUniqueId())
            .Add(NotificationWords.StructureSubtype, core.subtype)
            .Add(NotificationWords.Level, level);
        // The deed puts the gift into the player's inbox on the server before the player's upgrade
        // arrives there. The late order must still be answered without an error.
        Error? answer = game.DoLate(new UpgradeStructureTask(core, instantUpgrade: true), deed: (store, world) => world.Visit(
            store, Uid, owner => Inbox.Tell(store, owner, NotificationType.Social, NotificationSource.AllyUpgrade, gift)));

        Assert.Equal(Error.None, answer);
        game.PassTo(game.Now + 2);
        // One level has been gained, not two, and the shards are back at their old sum although
        // the player had ordered an instant upgrade.
        Assert.Equal((level, shards), (core.Level, Player.CurrencySet.Quantity(CurrencyType.Shards)));
        Assert.Empty(game.FindDifferences());
    }

    /// <summary>The order arrives in the second in which the rally is due, before the server has woken for it.</summary>
    [Fact]
    public void A_rally_and_a_march_that_leave_together_both_come_home()
    {
        // Stops a second before the departure. The march is then ordered, and the jump of one
        // second brings both into the same second.
        game.PassTo(CallRally() - 1);
        SendAsOthersLeave(afterSecond: true);
    }

    /// <summary>The server has not woken yet for what sends the player's troops home.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Troops_whom_the_server_sends_home_and_a_march_that_leaves_all_come_home(bool isFromRally)
    {
        game.PassTo(isFromRally ? AwaitEndOfRally() : TakeDownOutpost());
        SendAsOthersLeave(afterSecond: false);
    }

    [Fact]
    public void Whoever_leaves_the_alliance_as_their_rally_sets_out_gets_the_troops_back()
    {
        SharedAllianceUtils.GetAllianceContainer(Player.GetAllianceUid())!.LookupMembers();
        game.PassTo(CallRally() - 1);
        // Only the client has left so far. The jump then moves the clock to the second of the
        // departure, so that leaving and setting out meet.
        Assert.True(new AllianceLeaveTask().Execute());
        game.Jump(TimeSpan.FromSeconds(1));

        Assert.False(Player.HasAlliance());
        Assert.Empty(game.FindDifferences());
        // An hour is time enough for the troops to come back, whichever way they were sent.
        game.PassTo(game.Now + 3600);
        Assert.Empty(Player.marches);
        Assert.Empty(game.FindDifferences());
    }

    [Fact]
    public void A_rally_that_leaves_before_it_is_called_off_goes_on()
    {
        game.PassTo(CallRally() - 1);
        // The order is given one second before the departure and arrives two seconds later, one
        // second too late. The server refuses it, and the client must take its cancellation back.
        Assert.Equal(Error.NoRallyInProgress, game.DoLate(new CancelRallyTask(Room), seconds: 2));
        Assert.Equal(MarchStage.Marching, Player.GetRallyMarch()!.Stage);
        Assert.Empty(game.FindDifferences());
    }

    [Fact]
    public void A_shield_calls_the_rally_off_that_would_end_it()
    {
        long departure = CallRally();
        Assert.True(game.Do(new UseShieldItemTaskSLV("shield_8h", Home, ActionLocation.Inventory)));
        Assert.False(Player.HasRallyInProgress());
        // Goes past the planned departure, since a rally that still set out would end the shield.
        game.PassTo(departure + 5);
        Assert.True(Home.HasShield());
        Assert.Empty(game.FindDifferences());
    }

    [Fact]
    public void A_rally_that_the_server_refuses_costs_nothing()
    {
        // Calling a rally costs currency8 and ends a shield. Both values are noted first, because
        // the client changes them before the server has answered.
        Home.ApplyShield(3600);
        (long shield, long paid) = (Home.ShieldExpireTime, Player.CurrencySet.Quantity("currency8"));
        long alliance = Player.GetAllianceUid();

        // The server has already removed the player from the alliance when the order arrives, so
        // it refuses the rally, and the client has to restore shield and currency.
        Assert.Equal(Error.SecurityLimit, game.DoLate(CreateRally(), deed: (store, world) => SendPlayerAway(store, world, alliance)));

        Assert.False(Player.HasRallyInProgress());
        Assert.Equal((shield, paid), (Home.ShieldExpireTime, Player.CurrencySet.Quantity("currency8")));
    }

    [Fact]
    public void A_speed_up_for_a_march_that_is_home_already_is_given_back()
    {
        Assert.True(game.Do(CreateRally()));
        March march = GameModel.Data.March.Create(Home, Player, Home.X + 30, Home.Y, MarchIntent.Gather);
        (march.Id, march.Stage, march.StageCompleteTime) = (77, MarchStage.Returning, game.Now + 600);
        // Adds the march on the client alone. The server knows of none with this id, just as if it
        // had come home already.
        Player.marches.Add(march);
        int before = Player.Inventory.GetQuantityAll(SpeedUp);

        // The client takes the item from the inventory at once. The answer Sync must make it put
        // the item back.
        Assert.Equal(Error.Sync, game.DoLate(new UseMarchItemTask(SpeedUp, march.Id, ActionLocation.March)));

        Assert.Equal(before, Player.Inventory.GetQuantityAll(SpeedUp));
    }

    [Fact]
    public void A_speed_up_in_the_last_second_of_the_way_out_is_not_spent_on_the_way_home()
    {
        March march = Send(MarchIntent.AttackScout, FindEnemy(), units: 0);
        int before = Player.Inventory.GetQuantityAll(SpeedUp);
        game.PassTo(march.StageCompleteTime - 1);
        // The order is given in the last second of the way out, but the march has turned round
        // before the server deals with it.
        Assert.True(new UseMarchItemTask(SpeedUp, march.Id, ActionLocation.March).Execute());
        game.PassTo(game.Now + 2);

        // The item is back in the inventory and the march is on its way home at its ordinary pace.
        // The last step shows that the same item still works when it is meant for the way back.
        Assert.Equal((MarchStage.Returning, before), (march.Stage, Player.Inventory.GetQuantityAll(SpeedUp)));
        Assert.Empty(game.FindDifferences());
        Assert.True(game.Do(new UseMarchItemTask(SpeedUp, march.Id, ActionLocation.March)));
    }

    [Fact]
    public void A_march_leaves_from_where_the_city_stands_by_then()
    {
        StagingMarch composed = Compose(MarchIntent.AttackScout, FindEnemy(), units: 0);
        // The march was composed with the old place as its origin. Moving the city in between
        // shows whether the start is taken from the plan or from the city as it stands at
        // departure.
        Assert.True(game.Do(new UseRandomTeleportTask(Home)));
        game.PassTo(game.Now + 60);
        Assert.True(game.Do(new MarchTask(composed, ActionLocation.March)));

        Assert.Equal((Home.X, Home.Y), (composed.March!.StartX, composed.March.StartY));
        Assert.Empty(game.FindDifferences());
    }

    [Fact]
    public void Whoever_finds_somebody_else_at_a_field_is_not_told_that_it_is_empty()
    {
        long rival = FindEnemy().Owner!.UniqueId;
        Location field = game.Look(Home.X, Home.Y)!.GetLocations()!.Find(one => one.IsResourceTile())!;
        // Puts a rival's march straight into the world, with its arrival one second from now, so
        // that it holds the field before the player's troops get there.
        game.Do((store, world) => world.Visit(store, rival, player =>
        {
            March first = GameModel.Data.March.Create(player.GetHome(), player, field.X, field.Y, MarchIntent.Gather);
            first.AddUnits([Unit.Create("tier_1_light_infantry", rival, 1000)!]);
            player.AddMarch(first);
            first.StageCompleteTime = store.Now + 1;
            return ServerReply.Success();
        }));
        March march = Send(MarchIntent.Gather, field, units: 100);
        game.PassTo(march.StageCompleteTime + 1);

        Assert.Equal(MarchStage.Returning, march.Stage);
        // The newest notification stands last. Its error must be that of a place which is no
        // longer what the march was sent to, so that the player is not told of an empty field.
        Assert.Equal($"{(int)Error.LocationMismatch}", Player.notifications[^1][NotificationWords.ErrorCode]);
    }

    [Fact]
    public void Who_collects_before_hearing_of_a_raid_keeps_nothing_that_was_taken()
    {
        (long raider, int x, int y) = (FindEnemy().Owner!.UniqueId, Home.X, Home.Y);
        // The raid is created on the server alone and arrives after one second. Its size makes
        // sure that there is something to take, which is checked below.
        game.Do((store, world) => world.Visit(store, raider, player =>
        {
            March raid = GameModel.Data.March.Create(player.GetHome(), player, x, y, MarchIntent.AttackPlayerRaid);
            raid.AddUnits([Unit.Create("tier_2_heavy_infantry", raider, 200_000)!]);
            player.AddMarch(raid);
            raid.StageCompleteTime = store.Now + 1;
            return ServerReply.Success();
        }));

        // The client collects at once, but the order arrives after six seconds, when the raid of
        // the first second is over. What was taken must not remain on the client.
        Assert.Equal(Error.None, game.DoLate(new CollectResourcesTask(), seconds: 6));

        Notification report = Player.notifications.Last(one => one.GetSource() == NotificationSource.Attacked);
        Assert.NotEmpty(new AttackedNotification(report).structureCurrencies);
        // Compares the currencies only, as other differences are not the subject here.
        Assert.DoesNotContain(game.FindDifferences(), one => one.Contains("currencies"));
    }

    [Fact]
    public void Nobody_is_asked_to_help_those_who_have_left()
    {
        // Waits up to twelve hours, an hour at a time, and stops as soon as an ally asks for help.
        for (int i = 0; i < 12 && AskingAlly == 0; i++)
            game.PassTo(game.Now + 3600);
        // Kept in a variable, because the property would name another ally, or 0, once this one
        // has left.
        long asking = AskingAlly;
        Assert.NotEqual(0, asking);

        game.Do((store, world) => Call<AllianceLeave>(store, world, asking, ""));

        Assert.DoesNotContain(Player.NetworkAlliance!.helpRequests, one => one.Player == asking);
        Assert.Empty(game.FindDifferences());
    }

    [Fact]
    public void Challenges_of_alliances_count_again_in_the_next_alliance()
    {
        // Copies the ids into an array. The property is a query that runs anew each time it is
        // read, so without the copy the last comparison would set the present list against itself.
        long[] counted = [.. ChallengesOfAlliances];
        Assert.NotEmpty(counted);
        long alliance = Player.GetAllianceUid();
        SendPlayerAway();
        Assert.Empty(ChallengesOfAlliances);

        // Opens the alliance in its stored document, so that the player who was sent away can join
        // again without being let in by anybody.
        game.Do((store, world) =>
            store.Documents.Write(AllianceRegister.Kind, alliance, Open(store.Documents.Read(AllianceRegister.Kind, alliance)!)));
        var question = new AllianceLookupTask(alliance);
        Alliance? next = null;
        // The alliance comes through the event and not as a result of the task. Do has to finish
        // before it is used for joining.
        question.Answered.Add((_, found) => next = found);
        Assert.True(game.Do(question));
        Assert.True(game.Do(new AllianceJoinTask(next)));

        Assert.Equal(counted, ChallengesOfAlliances);
        Assert.Empty(game.FindDifferences());
    }

    /// <summary>Many save what they have for that moment. The lists of challenges are asked for again only a minute later.</summary>
    [Fact]
    public void What_is_done_as_soon_as_a_challenge_starts_counts()
    {
        Challenge next = Player.NetworkChallenges!.futureChallenges.Find(one => one.PointSource == ChallengePoint.GainPowerUnits)!;
        // Stops in the very second of the start, where the client must already count the challenge
        // as active although its lists still name it among the future ones.
        game.PassTo(next.StartTime);
        Structure barracks = Home.GetStructureByBuildingSubtype("barracks")!;
        // Instant production finishes at once, so the power is gained in that same second.
        Assert.True(game.Do(new ProduceUnitTask(barracks, "tier_1_light_infantry", 5, instant: true)));

        long points = Player.GetChallengeContribution(next)!.Points;
        Assert.True(points > 0);
        Assert.Empty(game.FindDifferences());
        Assert.True(game.Do(new PlayerReloadChallengesTask()));
        // The server's lists replace the client's own count here. Equal points mean that both
        // counted the same deed.
        Assert.Equal(points, Player.GetChallengeContribution(next)!.Points);
    }

    [Fact]
    public void What_is_earned_and_bought_as_soon_as_a_season_starts_belongs_to_it()
    {
        BattlePass last = Assert.Single(Player.GetActiveBattlePasses()!);
        // Enters a minute before the end, so that one round of earning falls into the old season
        // and the other, five seconds after the end, into the new one.
        game.EnterAt(last.EndTime - 60);
        Earn();
        game.PassTo(last.EndTime + 5);
        Earn();
        // Asks for the pass by the subtype of the last season and must get the one that starts
        // where that season ended.
        Assert.Equal(last.EndTime, Player.GrantBattlePassPremium(last.subtype)!.StartTime);
        // Both entries hold 10 points. Anything carried over from the round before the end would
        // make them larger.
        Assert.Equal([(false, 10), (true, 10)], Player.battlePassContrib.Select(one => (one.Premium, one.Points)));

        void Earn()
        {
            // The reward is collected first, because the trial claimed next is the one for
            // collecting it.
            Assert.True(game.Do(new CollectDailyRewardTask()));
            Assert.True(game.Do(new ClaimDailyTrialTask("trial_daily_reward", doubleReward: false)));
            Assert.Empty(game.FindDifferences());
        }
    }

    /// <summary>Many buy it on the last evening, when they know what it brings. The goods may come at once, or at the next start.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_pass_that_was_paid_for_in_time_pays_for_its_season(bool isClosedMeanwhile)
    {
        // The points are added on the server before the game is entered again, so that the season
        // has prizes for the pass to pay out.
        game.Do((store, world) => world.Visit(store, Uid, player => player.AddBattlePassPoints(500)));
        BattlePass season = Assert.Single(Player.GetActiveBattlePasses()!);
        // One second is left of the season when the payment is made, and the goods are asked for
        // only after its end.
        game.EnterAt(season.EndTime - 1);
        int boosts = Player.Inventory.Quantity("boost_8h");
        Purchase pass = SharedPlayerUtils.GetInstanceManager()!.Shop.GetPurchase("season_pass")!;
        StorePayment? payment = null;
        var pay = new StorePayTask(pass.Sku, pass.subtype);
        pay.Answered.Add((_, answer) => payment = answer);
        Assert.True(game.Do(pay));

        // Either the game is started again a day later, or it stays open and passes the end by
        // about a second.
        if (isClosedMeanwhile)
            game.EnterAt(game.Now + CommonTimeUtils.SecondsPerDay);
        else
            game.PassTo(game.Now + 2);
        Assert.True(game.Do(new StorePurchaseTask(pass, payment!)));
        Assert.True(game.Do(new BattlePassRefreshTask()));

        // The boost proves that the paid pass gave out a prize of the season in which it was
        // bought.
        Assert.Equal(boosts + 1, Player.Inventory.Quantity("boost_8h"));
        // The new season must not get the pass as well, since one payment covers a single season.
        Assert.True(SeasonStanding.Of(Player) is { HasPass: false });
        Assert.Empty(game.FindDifferences());
    }

    [Fact]
    public void Lists_that_are_asked_for_while_the_player_acts_show_what_was_done()
    {
        game.PassTo(game.Now + CommonTimeUtils.SecondsPerDay);
        SupplyShopItem goods = Player.SupplyShop!.supplyItems[0];
        string? shelf = Player.SupplyShopBundle!.Bundle;
        // Both requests for lists leave before the purchase and the production, and nothing is
        // awaited until Settle. Their answers could therefore overwrite on the client what was
        // done after them.
        Assert.True(new PlayerReloadChallengesTask().Execute());
        Assert.True(new PlayerReloadSupplyShopTask().Execute());
        Assert.True(new BuySupplyShopItemTask(goods.TargetSubtype, goods.TargetSubtype,
            shelf, 1, ActionLocation.SupplyShop, ActionType.Buy).Execute());
        Structure barracks = Home.GetStructureByBuildingSubtype("barracks")!;
        Assert.True(new ProduceUnitTask(barracks, "tier_1_light_infantry", 5, instant: true).Execute());
        game.Settle();

        Assert.Equal(1, Player.SupplyShopBundle!.GetBoughtQuantity(goods.TargetSubtype));
        Assert.Empty(game.FindDifferences());
    }

    /// <summary>Whoever parts with the alliance while troops of both are in a rally, nothing of it stays behind.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void Troops_come_home_from_a_rally_although_its_leader_or_their_owner_has_left(bool isLeader, bool isUnderWay)
    {
        Structure room = AwaitRally();
        // The ids are taken while the rally is still known to the client, as leaving the alliance
        // may remove it from view.
        long leader = room.City!.Owner!.UniqueId;
        March march = Join(room);
        game.PassTo(march.StageCompleteTime + 1);
        Assert.True(Player.HasRalliedUnits());
        // One second past the start the rally is on its way. Otherwise the player's troops wait in
        // the leader's city.
        if (isUnderWay)
            game.PassTo(room.RallyStartTime + 1);

        if (isLeader)
            game.Do((store, world) => Call<AllianceLeave>(store, world, leader, ""));
        else
            SendPlayerAway();
        // Troops that still wait are released at once. Those already on the way stay with the
        // rally until it is over, and come home within the hour that follows.
        Assert.Equal(isUnderWay, Player.HasRalliedUnits());
        Assert.Empty(game.FindDifferences());
        game.PassTo(game.Now + 3600);

        Assert.Empty(game.FindDifferences());
        Assert.False(Player.HasRalliedUnits());
        Assert.Empty(Player.marches);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Troops_on_their_way_to_a_rally_turn_back_when_its_leader_is_no_ally_any_more(bool isLeader)
    {
        Structure room = AwaitRally();
        long leader = room.City!.Owner!.UniqueId;
        March march = Join(room);
        if (isLeader)
            game.Do((store, world) => Call<AllianceLeave>(store, world, leader, ""));
        else
            SendPlayerAway();
        // The alliance ended while the troops were still walking. They learn of it on arrival and
        // turn round there.
        game.PassTo(march.StageCompleteTime + 1);

        Assert.Equal((MarchStage.Returning, false), (march.Stage, Player.HasRalliedUnits()));
        Assert.Empty(game.FindDifferences());
        Assert.DoesNotContain(game.Troubles, one => one.Contains("Exception", StringComparison.Ordinal));
    }

    /// <summary>Of what happens meanwhile, the home's arrival is heard before the victory that sends it there.</summary>
    [Fact]
    public void A_landmark_that_is_won_while_the_game_loads_is_the_players_home()
    {
        // Leaves out the capital, so that an ordinary landmark is taken.
        LocationMold landmark = SharedPlayerUtils.GetInstanceManager()!.LocationCache.LandmarkLocations
            .First(one => one.subtype != SharedRealmDefines.CapitalLandmarkSubtype);
        TileMold tile = landmark.GetValidTile()!;
        long realm = Player.GetRealmUid();
        game.Do((store, world) =>
        {
            RealmMap map = world.OpenMap(store);
            Location place = map.LocationAt(realm, tile.x, tile.y)!;
            // Leaves a single soldier of each kind on guard, so that 500 units are sure to win.
            place.units.ForEach(one => one.Quantity = 1);
            map.Change(place);
        });
        March march = Send(MarchIntent.AttackNpcCapturable, game.Look(tile.x, tile.y)!.GetLocationAt(tile.x, tile.y)!, units: 500);
        game.PassTo(march.StageCompleteTime - 1);
        // The game is entered one second before the troops arrive and takes ten to load, so the
        // victory and the move happen in between.
        game.EnterAt(game.Now, wait: 10);

        // The home stands on the landmark's tile, and Teleporting is false: the move must be
        // complete and not stuck halfway.
        Assert.Equal((tile.x, tile.y, landmark.subtype, false), (Home.X, Home.Y, Home.Capturable, Home.Teleporting));
    }

    [Fact]
    public void Whoever_falls_in_the_rally_of_an_ally_is_missed_before_the_others_are_home()
    {
        Structure room = AwaitRally();
        long leader = room.City!.Owner!.UniqueId;
        game.PassTo(Join(room).StageCompleteTime + 1);
        game.PassTo(room.RallyStartTime + 1);
        Rally rally = Player.Controller!.GetRallyCache()!.GetDeployedRally(leader)!;
        // Thirty seconds after its arrival the rally has fought but is not home yet, so the losses
        // must already be known to the player.
        game.PassTo(rally.GetMarch()!.StageCompleteTime + 30);

        // The player sent 100. At least one has fallen and at least one is alive, so the test
        // really covers partial losses.
        Assert.InRange(rally.GetUnitGroup(Uid)!.GetUnitCount(), 1, 99);
        Assert.Empty(game.FindDifferences());
        long power = Player.Power;
        game.EnterAt(game.Now);
        // Entering anew takes the power from the server. The same number as before means that the
        // client had already subtracted the fallen.
        Assert.Equal(power, Player.Power);
        game.PassTo(game.Now + 3600);
        Assert.False(Player.HasRalliedUnits());
        Assert.Empty(game.FindDifferences());
    }

    /// <summary>Whoever has no place for rallies of their own does not ask for those of others when the game begins.</summary>
    [Fact]
    public void Troops_come_home_from_a_rally_that_is_called_off_before_the_player_has_heard_of_it()
    {
        Structure room = AwaitRally();
        (long leader, string command) = (room.City!.Owner!.UniqueId, $"{WireWords.StructureUid}={room.GetUniqueId()}");
        game.PassTo(Join(room).StageCompleteTime + 1);
        game.Do((store, world) => world.Visit(store, Uid, player =>
        {
            // Removes the building on the server only. The next entry then gives the client a home
            // without it, and with that no reason to ask for rallies.
            player.GetHome()!.structures.RemoveAll(one => one.subtype == SharedStructureDefines.RallySubtype);
            return ServerReply.Success();
        }));
        game.EnterAt(game.Now);
        // The troops are known to be away although the rally itself is not, which is the state in
        // which the cancellation has to work.
        Assert.True(Player.HasRalliedUnits());
        game.Do((store, world) => Call<StructureRallyCancel>(store, world, leader, command));

        Assert.False(Player.HasRalliedUnits());
        Assert.Empty(game.FindDifferences());
    }

    [Fact]
    public void A_drone_flies_again_and_again_although_the_game_was_closed()
    {
        // Searches again at each call, because entering the game replaces the structures.
        Structure Uplink() => Home.structures.Find(one => one.Drone != null)!;
        for (int i = 0; i < 3; i++)
        {
            Assert.NotEmpty(Uplink().Drone!.missions);
            Assert.True(game.Do(new StartDroneTask(Uplink(), "collect_8h")));
            // An hour into the mission the game is entered again. The timer must be set up once
            // more, or nothing would notice the end of the flight.
            game.EnterAt(game.Now + 3600);
            Assert.NotNull(Uplink().Drone!.droneTimer);
            game.PassTo(Uplink().Drone!.CompleteTime!.Value + 1);
            Assert.True(game.Do(new CollectDroneTask(Uplink())));
            // After collecting, another span of time runs before the drone is ready. It too has to
            // survive a new start, and the next round begins when it is over.
            game.EnterAt(game.Now + 60);
            Assert.NotNull(Uplink().Drone!.droneTimer);
            game.PassTo(Uplink().Drone!.CompleteTime!.Value + 1);
        }

        Assert.DoesNotContain(game.Troubles, one => one.Contains("Exception", StringComparison.Ordinal));
    }

    [Fact]
    public void Troops_from_the_first_day_hide_and_come_out_like_others()
    {
        Structure Shelter() => Home.GetStructureByBuildingSubtype("shelter")!;
        Unit first = Home.units.Find(one => one.subtype == "tier_1_light_infantry")!;
        // Counts what is hidden already, since the shelter of the sample player need not be empty.
        long hidden = Shelter().units.Where(one => one.subtype == first.subtype).Sum(one => one.Quantity);
        Assert.True(game.Do(new ShelterUnitTask(Shelter(), [first.Copy(20)!])));

        // The 20 must join the stack of their kind. A second stack of the same subtype would fail
        // here, even with the right sum.
        Unit stack = Assert.Single(Shelter().units, one => one.subtype == first.subtype);
        Assert.Equal(hidden + 20, stack.Quantity);
        Assert.Empty(game.FindDifferences());
        Assert.True(game.Do(new UnshelterUnitTask(Shelter(), [stack.Clone()!])));
        Assert.Empty(game.FindDifferences());
    }

    /// <summary>
    /// Holds the ids of running challenges that need an alliance. They are sorted, so two lists can
    /// be compared whatever the order of their entries.
    /// </summary>
    private static IEnumerable<long> ChallengesOfAlliances =>
        Player.challengeContrib.Where(one => one.RequireAlliance && one.IsActive()).Select(one => one.Challenge).Order();

    /// <summary>
    /// Gives 0 when no ally asks for help. The player's own requests do not count.
    /// </summary>
    private static long AskingAlly => Player.NetworkAlliance!.helpRequests.Find(one => one.Player != Player.UniqueId)?.Player ?? 0;

    /// <summary>
    /// Takes the first player near the home who is neither the player nor a friend, and throws if
    /// there is none.
    /// </summary>
    private City FindEnemy() =>
        game.Look(Home.X, Home.Y)!.GetPlayers()!.First(one => one.UniqueId != Uid && !one.IsFriendlyWith(Player)).GetHome()!;

    private CreateRallyTask CreateRally()
    {
        // The target is a place near home that is held by units, so there is something to attack.
        Location camp = game.Look(Home.X, Home.Y)!.GetLocations()!.Find(one => one.HasUnits())!;
        return new(Room, [new AssignedCarrier(Player.marchCarriers[0])], new RallyTarget(camp.X, camp.Y, "location", camp.subtype, 0), 300);
    }

    /// <summary>
    /// Expects that something of the player's is about to leave in this second. It orders a march
    /// without waiting and checks that both are listed and later come home.
    /// </summary>
    private void SendAsOthersLeave(bool afterSecond)
    {
        StagingMarch composed = Compose(
            MarchIntent.AttackNpc, game.Look(Home.X, Home.Y)!.GetLocations()!.Find(one => one.HasUnits())!, units: 500);
        Assert.Empty(Player.marches);
        Assert.True(new MarchTask(composed, ActionLocation.March).Execute());
        // A jump of zero still lets the order reach the server without moving the clock, so
        // whatever is due has not been dealt with yet when it arrives.
        game.Jump(TimeSpan.FromSeconds(afterSecond ? 1 : 0));

        // The march that the server started must stand before the player's own, as it left first.
        Assert.Equal((2, composed.March), (Player.marches.Count, Player.marches[^1]));
        // Client and server number marches separately. If the client had to correct the id, the
        // two had counted in a different order.
        Assert.DoesNotContain("March id does not match, fixing...", game.Troubles);
        Assert.Empty(game.FindDifferences());
        game.PassTo(game.Now + 3600);
        Assert.Empty(Player.marches);
        Assert.Empty(game.FindDifferences());
    }

    /// <returns>The second in which the player's rally leaves.</returns>
    private long CallRally()
    {
        // The rally alone would set out without the player's infantry, so 100 of them join it.
        Assert.True(game.Do(CreateRally()));
        Join(Room);
        return Room.RallyStartTime;
    }

    /// <returns>The second in which the player's troops leave for home.</returns>
    private long AwaitEndOfRally()
    {
        Structure room = AwaitRally();
        long leader = room.City!.Owner!.UniqueId;
        Join(room);
        game.PassTo(room.RallyStartTime + 2);
        March? rally = null;
        // The rally belongs to an ally, so its stage is read from the leader's stored player on
        // the server, every ten seconds until it is on the way back.
        while (rally?.Stage != MarchStage.Returning)
        {
            game.PassTo(game.Now + 10);
            game.Do((store, world) => world.Visit(store, leader, player => rally = player.GetRallyMarch()!));
        }

        Assert.True(Player.HasRalliedUnits());
        // The joined troops part from the rally when it reaches the leader's city, so its arrival
        // is the second of their departure.
        return rally.StageCompleteTime;
    }

    /// <returns>The second in which the outpost is gone, and its troops leave for home.</returns>
    private long TakeDownOutpost()
    {
        // The outpost gets ten soldiers on the server, so there are troops to send home. The
        // client learns of them by entering anew.
        game.Do((store, world) => world.Visit(store, Uid, player =>
            player.cities.Find(one => one.IsOutpost())!.units.Add(Unit.Create("tier_1_light_infantry", Uid, 10)!)));
        game.EnterAt(game.Now);
        // It takes an hour. Exactly an hour after the player has come, raiders look at them, which would wake the server.
        game.PassTo(game.Now + 1);
        City outpost = Player.cities.Find(one => one.IsOutpost())!;
        Assert.True(game.Do(new DemolishCityTask(outpost)));
        return outpost.DemolitionCompleteTime;
    }

    /// <summary>Sends troops to a rally.</summary>
    private March Join(Structure room) => Send(MarchIntent.JoinRally, room.City!, units: 100);

    /// <summary>
    /// Composes a march and sends it, and returns the client's own object, whose stage and times
    /// change as the game goes on. If the order fails, the game's troubles become the message.
    /// </summary>
    private March Send(MarchIntent intent, IRealmLocation target, int units)
    {
        StagingMarch staging = Compose(intent, target, units);
        Assert.True(game.Do(new MarchTask(staging, ActionLocation.March)), string.Join('\n', game.Troubles));
        return staging.March!;
    }

    /// <summary>
    /// Prepares a march without sending it, so that a test can let something happen before the
    /// order. It needs a free carrier and throws if there is none; zero units are allowed, as for
    /// scouts.
    /// </summary>
    private StagingMarch Compose(MarchIntent intent, IRealmLocation target, int units)
    {
        // Looks at the target first, so that the client knows the place when the march is made.
        game.Look(target.GetX(), target.GetY());
        var staging = new StagingMarch(Player.GetRealmUid(), new RealmVector(target.GetX(), target.GetY()), intent, (Player?)null);
        staging.SetOrigin(Home);
        March march = staging.CreateMarch()!;
        march.carriers.Add(new AssignedCarrier(Player.marchCarriers.First(one => SharedCarrierUtils.IsCarrierAvailable(Player, one))));
        march.AdjustUnit("tier_1_light_infantry", units);
        return staging;
    }

    /// <summary>
    /// Changes the document it was given and returns that same object, which is convenient for
    /// writing it back in one expression.
    /// </summary>
    private static JsonData Open(JsonData alliance)
    {
        alliance["status"] = (int)AllianceStatus.Open;
        return alliance;
    }

    /// <summary>An ally calls one before long.</summary>
    private Structure AwaitRally()
    {
        // Allies greet whom they know.
        game.EnterAt(game.Now + 60);
        AllianceRallyCache known = Player.Controller!.GetRallyCache()!;
        // Tries for half an hour of game time, 60 steps of 30 seconds, and asks for the list of
        // rallies after each step.
        for (int i = 0; i < 60; i++)
        {
            game.PassTo(game.Now + 30);
            known.RequestRallies();
            game.Settle();
            // Skips the player's own rally, and those whose room the client does not know yet,
            // because troops are sent to the city of that room.
            if (known.GetRallies()?.Find(one => one.GetSituationRoom() != null && one.GetOwnerUid() != Player.UniqueId) is { } rally)
                return rally.GetSituationRoom()!;
        }

        throw new InvalidOperationException("Nobody has called a rally.");
    }

    private void SendPlayerAway()
    {
        // The alliance is read from the client before the change starts, since the overload below
        // works on the server's documents alone.
        long alliance = Player.GetAllianceUid();
        game.Do((store, world) => SendPlayerAway(store, world, alliance));
    }

    /// <summary>
    /// Only somebody of rank can send a member away, so the alliance's leader is looked up in the
    /// stored documents and gives the order.
    /// </summary>
    private static void SendPlayerAway(StoreChange store, GameWorld world, long alliance) => Call<AllianceKick>(
        store, world,
        store.Documents.FindAllies(alliance).Find(one => one.Document["alliance_rank"]?["subtype"].GetString(warn: false) == "leader").Id,
        $"{WireWords.TargetUid}={Uid}");

    /// <summary>Another player calls a command.</summary>
    private static void Call<T>(StoreChange store, GameWorld world, long uid, string parameters)
        where T : CommandHandler, new() =>
        Assert.True(store.Attempt(() => new T().Handle(new CommandCall(uid, new FormParameters(parameters), store, world))).IsSuccess);
}
