/*
 * Follows troops through their life in a city: ordered, queued, delivered, wounded, healed,
 * stationed with allies, rallied and counted. Tests load a city from JSON, act on its City,
 * Structure or ProductionQueue objects, and move the session's clock with Wait where time matters.
 * Queues hold batches until the last one is done and then hand them to the city, while hospitals,
 * shelters and rallies keep units in their own structure. Warnings and errors are read from the
 * session's log, so a refused or shortened request is checked by its text too.
 */
using static Solvane.GameModel.Data.UnitValidationResult;

namespace Solvane.GameModel.Tests;

public class TroopTests
{
    /// <summary>
    /// A bare JSON property without braces, since it is spliced into the city object; one test
    /// appends a further property after it.
    /// </summary>
    private const string Queues = """ "production_queues": [{ "subtype": "troops" }, { "subtype": "hospital" }] """;

    [Fact]
    public void The_wounded_fill_the_hospitals_and_then_take_the_beds_of_lesser_troops()
    {
        using TestSession game = SmallCity.Open("""
            { "subtype": "medicalbay", "level": 1 }, { "subtype": "medicalbay", "level": 2 }
            """);
        City city = game.Home();

        // The first bay has 30 beds and the second 50, so 60 troopers leave 20 beds free in the
        // second.
        city.AddDeadUnits(Unit.Create("trooper", 7, 60)!);
        Assert.Equal(["trooper 30", "trooper 30"], Beds());
        // Of the 25 veterans, 20 take the free beds of the second bay and 5 push troopers out of
        // the first.
        city.AddDeadUnits(Unit.Create("veteran", 7, 25)!);
        Assert.Equal(["trooper 25,veteran 5", "trooper 30,veteran 20"], Beds());
        // Both bays are full, and troopers do not displace their own kind, so these ten find no
        // bed.
        city.AddDeadUnits(Unit.Create("trooper", 7, 10)!);
        Assert.Equal(["trooper 25,veteran 5", "trooper 30,veteran 20"], Beds());
        city.AddDeadUnits(Unit.Create("champion", 7, 60)!);

        // The 60 champions push out 55 troopers and, once the first bay has no troopers left, 5
        // veterans there. The other 20 veterans keep their beds.
        Assert.Equal(["champion 30", "champion 30,veteran 20"], Beds());
        // The lost counters take in whoever fell, with or without a bed: 60 + 10 troopers and 25
        // veterans, although 20 of those veterans still lie in the second bay.
        Assert.Equal((70, 25), (game.Player.GetCounterQuantity("infantry_t1_lost"), game.Player.GetCounterQuantity("infantry_t2_lost")));

        // Skips the headquarters and sorts the entries within a bay, so the comparison doesn't
        // depend on the order in which units were put to bed.
        IEnumerable<string> Beds() => city.structures.Skip(1).Select(bay =>
            string.Join(',', bay.units.Select(one => $"{one.subtype} {one.Quantity}").Order()));
    }

    /// <summary>Reports tell of them before they are there.</summary>
    [Theory]
    [InlineData("trooper 20, veteran 5", "veteran 5, trooper 5")]
    [InlineData("trooper 5, champion 25", "champion 25")]
    [InlineData("veteran 9, champion 28, trooper 1", "champion 28, veteran 2")]
    public void Whom_the_hospitals_can_take_is_known_beforehand(string fallen, string saved)
    {
        using TestSession game = SmallCity.Open("""{ "subtype": "medicalbay", "level": 1 }""");
        Structure bay = game.Structure("medicalbay");
        // Leaves 10 of the 30 beds free and 20 held by troopers, who give way to higher tiers.
        game.Home().AddDeadUnits(Unit.Create("trooper", 7, 20)!);

        // Higher tiers are served first, whatever the order of the fallen. With 28 champions and 9
        // veterans, the champions take the 10 free beds and 18 of the troopers', which leaves 2
        // beds for veterans and none for the trooper.
        List<Unit> taken = game.Home().FindBeds(Read(fallen));
        Assert.Equal(saved, string.Join(", ", taken.Select(one => $"{one.subtype} {one.Quantity}")));
        game.Home().AddDeadUnits(taken);
        // Compares with at least, because the bay may still hold troopers from before. It ties the
        // forecast to AddDeadUnits: whoever was promised a bed has to be found in it.
        Assert.All(taken, one => Assert.True(bay.units.GetCount(one.subtype) >= one.Quantity));

        static List<Unit> Read(string troops) =>
            [.. troops.Split(", ").Select(one => one.Split(' ')).Select(one => Unit.Create(one[0], 7, long.Parse(one[1]))!)];
    }

    [Theory]
    [InlineData(MarchIntent.Gather, 1)]
    [InlineData(MarchIntent.AttackNpc, 3)]
    public void Of_those_who_fell_at_work_a_share_is_saved(MarchIntent intent, long saved)
    {
        using TestSession game = SmallCity.Open("""{ "subtype": "medicalbay", "level": 1 }""");
        // The intent of the march decides the share: of three fallen troopers one is saved after
        // gathering, and three after an attack on an NPC.
        game.Home().AddDeadUnits([Unit.Create("trooper", 7, 3)!], intent);
        Assert.Equal(saved, game.Structure("medicalbay").GetTotalUnitCount());
    }

    [Fact]
    public void Allied_troops_are_spread_over_the_stations_and_never_doubled()
    {
        using TestSession game = SmallCity.Open("""
            { "subtype": "securitystation", "level": 1 }, { "subtype": "securitystation", "level": 1 }
            """);

        // A station takes 40. The 50 troopers fill the first and put 10 into the second, which
        // leaves room for 30 of the 40 veterans.
        game.Home().StationAssistUnits([Unit.Create("trooper", 99, 50)!, Unit.Create("veteran", 99, 40)!], "Mira", 3);

        Assert.Equal([40, 40], game.Home().structures.Skip(1).Select(one => one.GetTotalUnitCount()));
        Assert.Equal("Mira", game.Home().structures[1].units[0].NetworkOwnerName);
        Assert.Equal(["W Could not add all the units: veteran Amount: 40 Added: 30"], game.Log);
        // The ten veterans without a place are logged but do not end up among the city's own
        // units.
        Assert.Empty(game.Home().units);
    }

    /// <summary>
    /// Asking for more than is there removes what there is and warns; 10 of 4 leaves 0, not a
    /// negative count. Asking for zero changes nothing and warns as well.
    /// </summary>
    [Theory]
    [InlineData(4, 4, 0, "")]
    [InlineData(4, 3, 1, "")]
    [InlineData(4, 10, 0, "W Insufficient units to remove. Unit: trooper Quantity: 10")]
    [InlineData(0, 1, 0, "W There were no units to remove. Unit: trooper Quantity: 1")]
    [InlineData(4, 0, 4, "W Attempted to remove zero units.")]
    public void Troops_leave_as_far_as_they_are_there(int held, int removed, int left, string log)
    {
        using TestSession game = SmallCity.Open(city: held == 0 ? "" : $$""" "units": [{ "subtype": "trooper", "quantity": {{held}} }] """);

        game.Home().RemoveUnits("trooper", removed);

        Assert.Equal((left, log), (game.Home().GetUnitCountByUnit("trooper"), string.Join('|', game.Log)));
    }

    [Fact]
    public void Troops_belong_to_the_queue_of_whoever_makes_them()
    {
        using TestSession game = SmallCity.Open(city: Queues + """
            , "units": [{ "subtype": "trooper", "quantity": 4 }, { "subtype": "mine", "quantity": 2 }, { "subtype": "champion", "quantity": 1 }]
            """);

        // Mines count for the troops queue just as troopers do, which makes 4 + 2. The champion
        // belongs to no queue, so it is left out of the sum and logged as an error.
        Assert.Equal(6, game.Home().GetUnitCountByQueue("troops", ignoreRenownUnits: false));
        Assert.Equal(["E Unit  has no production queue, owner: 7"], game.Log);
    }

    [Fact]
    public void The_best_values_are_those_of_troops_that_cost_something()
    {
        using TestSession game = SmallCity.Open();
        var cache = new UnitCache();

        cache.Init(game.ServerMolds, null);

        // Troops and defences have separate maxima, so a value found among the one does not show
        // up in the other.
        Assert.Equal((2, 0), (cache.GetUnitMaxValue((int)UnitStatType.Power), cache.GetDefenseMaxValue((int)UnitStatType.Power)));
        // The highest tier is 4 although infantry has no tier 3. Tiers can have gaps, and a lookup
        // by type and tier has to reckon with null.
        Assert.Equal((4, "veteran"), (cache.GetMaxUnitTier(), cache.GetUnitByUnitType("infantry", 2)?.subtype));
        Assert.Null(cache.GetUnitByUnitType("infantry", 3));
        // A stat index below the range yields 0 instead of an exception.
        Assert.Equal(0, cache.GetUnitMaxValue(-1));
    }

    /// <summary>Each takes ten seconds, and the player trains three times as fast.</summary>
    [Theory]
    [InlineData(false, false, 4, "{}", 40)]
    [InlineData(false, true, 4, "{}", 14)]
    [InlineData(false, true, 0, "{}", 1)]
    [InlineData(true, true, 4, """{ "hospital_time_multiplier": 0.25 }""", 10)]
    [InlineData(true, true, 4, "{}", 1)]
    public void A_batch_takes_whole_seconds_and_one_at_least(bool hospital, bool useStats, long quantity, string costs, long seconds)
    {
        using TestSession game = SmallCity.Open();
        game.Configure($$"""{ "costs": {{costs}} }""");
        // The buff's 2 is added to a base of 1, which gives three times the speed.
        game.Player.BuffManager.AddBuff(
            Buff.CreateBuff("infantry_produce_speed_modifier", BuffSourceType.Item, 0, 2, 0, permanent: true), 1);

        // Four units take 40 seconds; at triple speed that is 13.3, rounded up to 14. The hospital
        // row gives 40 × 0.25 = 10, so this speed bonus does not count for healing. Without a
        // configured multiplier the healing time comes to nothing and is lifted to the minimum of
        // 1.
        Assert.Equal(seconds, SharedUnitUtils.CalculateProductionTimeSeconds("infantry", 10, useStats, quantity, hospital));
    }

    [Fact]
    public void Batches_run_one_after_another_and_come_home_together()
    {
        using TestSession game = SmallCity.Open("""{ "subtype": "barracks", "level": 1 }""", Queues);
        ProductionQueue queue = game.Home().GetProductionQueue("troops")!;

        // Add does not validate: the veteran queued below would be refused by ValidateProduction
        // at this barracks level. Callers have to check an order first.
        queue.Add(Unit.Create("trooper", 7, 3)!);
        Assert.Equal((30, 0f), (queue.GetRemainingProductionTime(), queue.GetCompletedProductionScalar()));
        game.Wait(15);
        queue.Add(Unit.Create("veteran", 7, 1)!);
        // The 15 seconds left of the troopers plus 30 for the veteran; two batches fill the queue.
        Assert.Equal((45, true), (queue.GetRemainingProductionTime(), queue.IsFull()));
        game.Wait(44);
        // The troopers were through 29 seconds ago, but nothing is handed over until the last
        // batch is done.
        Assert.Equal(0, game.Home().GetTotalUnitCount());
        game.Wait(1);

        Assert.Equal((3, 1, 11), (game.Home().GetUnitCountByUnit("trooper"), game.Home().GetUnitCountByUnit("veteran"), game.Player.Power));
        Assert.Equal((4, 3), (game.Player.GetCounterQuantity("units_produced"), game.Player.GetCounterQuantity("infantry_t1_produced")));
        Assert.True(queue.IsEmpty());
        queue.Add(Unit.Create("trooper", 7, 1)!);
        // A boost longer than the 10 seconds left finishes the batch at once and delivers it,
        // without the clock moving.
        queue.Boost(60);
        Assert.Equal(4, game.Home().GetUnitCountByUnit("trooper"));
    }

    [Fact]
    public void A_queue_that_was_sped_up_keeps_its_length_when_the_game_starts_anew()
    {
        using TestSession game = SmallCity.Open("""{ "subtype": "barracks", "level": 1 }""", Queues);
        ProductionQueue queue = game.Home().GetProductionQueue("troops")!;
        queue.Add(Unit.Create("trooper", 7, 3)!);
        queue.Boost(10);

        // Resume sets up the timer again from the stored times, as after a restart. The boost may
        // shorten the 20 seconds that remain, but not the full length of 30, or progress would be
        // shown wrongly.
        queue.Resume();

        Assert.Equal((30, 20), (queue.troopTimer!.GetDuration(), queue.troopTimer.GetTimeRemaining()));
        Assert.Equal(30, queue.GetTotalProductionTime());
    }

    /// <summary>The barracks hold 20 and 5 mines; the queue takes two batches, of which the first is there.</summary>
    [Theory]
    [InlineData("trooper", 4, 16, 0, "", Success)]
    [InlineData("trooper", 4, 15, 0, "", NotEnoughCurrency)]
    [InlineData("trooper", 0, 16, 0, "", UnableToProduce)]
    [InlineData("trooper", 17, 1_000, 0, "", ProductionCapacityReached)]
    [InlineData("trooper", 17, 0, 1_000, "instant", Success)]
    [InlineData("trooper", 17, 0, 1_000, "instant skip", ProductionCapacityReached)]
    [InlineData("trooper", 4, 0, 0, "instant", NotEnoughPremiumCurrency)]
    [InlineData("trooper", 4, 16, 0, "full", ProductionQueueIsFull)]
    [InlineData("trooper", 17, 1_000, 0, "full", ProductionCapacityReached)]
    [InlineData("trooper", 4, 0, 1_000, "full instant", Success)]
    [InlineData("trooper", 17, 0, 1_000, "waiting instant", CollectionRequired)]
    [InlineData("mine", 1, 0, 0, "", Success)]
    [InlineData("mine", 2, 0, 0, "", DefenceCapacityReached)]
    [InlineData("mine", 2, 0, 1_000, "instant", DefenceCapacityReached)]
    [InlineData("champion", 1, 0, 0, "", UnableToProduce)]
    [InlineData("veteran", 1, 0, 0, "", RequirementsNotMet)]
    public void The_first_check_that_fails_decides_about_an_order(
        string subtype, long quantity, long food, long shards, string way, UnitValidationResult expected)
    {
        using TestSession game = SmallCity.Open(
            """{ "subtype": "barracks", "level": 1 }""", Queues, SmallCity.Purse(food, shards));
        // The order is judged with a batch of 4 troopers already queued. A trooper costs 4 food,
        // so 16 pays for four and 15 does not; 17 more would make 21 where 20 fit. Instant orders
        // pass both this capacity and a full queue, but with skip the capacity counts again. The
        // limit for mines holds for instant orders too.
        game.EnterCity();
        ProductionQueue queue = game.Home().GetProductionQueue("troops")!;
        // Add takes no food, so the purse of the row is still whole when the order is validated.
        queue.Add(Unit.Create("trooper", 7, 4)!);
        if (way.Contains("full"))
            queue.EntryLimit = 1;
        // Has to be set before ProduceAll, so that the finished batch waits for collection instead
        // of going home. A waiting batch blocks even an instant order.
        queue.Collection = way.Contains("waiting");
        if (queue.Collection)
            queue.ProduceAll();

        bool instant = way.Contains("instant");
        bool timeSkip = way.Contains("skip");
        Unit unit = Unit.Create(subtype, 7, quantity)!;
        Assert.Equal(expected, SharedUnitUtils.ValidateProduction(
            game.Structure("barracks"), unit, quantity, quantity, instant, timeSkip: timeSkip));
    }

    [Theory]
    [InlineData(1_800, 60)]
    [InlineData(36_000, 360)]
    public void An_ally_helps_a_queue_by_a_hundredth_but_a_minute_at_least(long rest, long helped)
    {
        using TestSession game = SmallCity.Open(city: Queues);
        ProductionQueue queue = game.Home().GetProductionQueue("troops")!;
        // A hundredth of 1,800 seconds is 18, which is lifted to 60; of 36,000 it is 360, which
        // stands.
        queue.FinishTime = game.Now + rest;

        Assert.Equal(helped, queue.GetHelpTime());
    }

    [Fact]
    public void What_was_finished_while_the_player_was_away_is_not_delivered_again()
    {
        using TestSession game = SmallCity.Open(city: """
            "production_queues": [
              { "subtype": "troops", "start_ts": 5, "finish_ts": 1000, "units": [{ "subtype": "trooper", "quantity": 9 }] },
              { "subtype": "hospital", "start_ts": 5, "finish_ts": 9999999999, "units": [{ "subtype": "trooper", "quantity": 9 }] }]
            """);

        game.Home().SceneInit();

        // Counts batches, not troops: the first queue ended long ago and is emptied, the second
        // keeps its batch.
        Assert.Equal([0, 1], game.Home().productionQueues.Select(one => one.units.Count));
        // The nine troopers are not added here, because the city's data from the server is taken
        // to include them already.
        Assert.Equal(0, game.Home().GetTotalUnitCount());
        // The timer of the hospital queue is told apart by its type, although its units are
        // ordinary troopers.
        Assert.Equal(TimerType.Healing, game.Home().productionQueues[1].troopTimer!.GetTimerType());
    }

    /// <summary>The server told of the player ten seconds ago.</summary>
    [Theory]
    [InlineData(11, 0)]
    [InlineData(10, 0)]
    [InlineData(9, 3)]
    [InlineData(0, 3)]
    public void What_is_finished_while_the_game_loads_is_delivered(int secondsAgo, long delivered)
    {
        using TestSession game = SmallCity.Open(city: Queues);
        // The dividing line for delivery. A batch that ended at or before this moment is taken as
        // known to the server and merely dropped; one that ended later has to be handed over here.
        // Hence 10 seconds ago delivers nothing and 9 delivers three.
        game.Player.LastAccessedTime = game.Now - 10;
        ProductionQueue queue = game.Home().GetProductionQueue("troops")!;
        // Filled directly together with both times, not through Add, so the queue looks like one
        // just loaded, with its end already past.
        queue.units.Add(Unit.Create("trooper", 7, 3)!);
        (queue.StartTime, queue.FinishTime) = (game.Now - 100, game.Now - secondsAgo);

        game.Home().SceneInit();

        Assert.Equal((delivered, true), (game.Home().GetTotalUnitCount(), queue.IsEmpty()));
    }

    [Fact]
    public void Some_of_those_healed_at_once_stay_in_the_shelter()
    {
        using TestSession game = SmallCity.Open("""{ "subtype": "shelter", "level": 1 }""", Queues);
        game.Player.BuffManager.AddBuff(
            Buff.CreateBuff("shelter_hospital_produced_units_modifier", BuffSourceType.Item, 0, 0.5, 0, permanent: true), 1);

        game.Home().GetProductionQueue("hospital")!.InstantProduce(Unit.Create("trooper", 7, 7)!, fireEvent: false);

        // Half of seven is 3.5, and the odd trooper goes to the shelter. The city's total does not
        // include those in the shelter.
        Assert.Equal((4, 3), (game.Structure("shelter").GetTotalUnitCount(), game.Home().GetTotalUnitCount()));
    }

    [Fact]
    public void A_rally_without_room_takes_nobody_not_even_by_name()
    {
        using TestSession game = SmallCity.Open("""{ "subtype": "barracks", "level": 1, "rally_capacity": 5 }""");
        Structure rally = game.Structure("barracks");

        // Of the 12 offered, 3 troopers and 2 veterans fill the 5 places; the other veterans are
        // left out without a log entry.
        rally.AddUnitGroups(20, 1, [Unit.Create("trooper", 20, 3)!, Unit.Create("veteran", 20, 9)!]);
        rally.AddUnitGroups(21, 2, [Unit.Create("trooper", 21, 1)!]);

        // The refused player must not leave an empty group behind, so one group remains.
        Assert.Equal((5, 1), (rally.GetUnitGroupCount(), rally.unitGroups.Count));
        Assert.Equal(["E No rally capacity remaining in this structure."], game.Log);
    }

    /// <summary>
    /// Ten march, four stand with an ally, and three are in the own rally, which the server may list among the joined ones.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void Troops_that_are_out_are_counted_once(bool isListed, bool hasLeft)
    {
        using TestSession game = SmallWorld.Open("""{ "subtype": "war_room", "level": 1, "rally_capacity": 50 }""");
        Player player = game.Player;
        game.Send(MarchIntent.AttackNpc, 20, 10, units: 10);
        player.AddStationedUnits(StationedUnits.Create(1, 1, 20, "Mira", 1, [Unit.Create("trooper", player.UniqueId, 4)!]));
        Structure rally = game.Structure("war_room");
        rally.AddUnitGroups(player.UniqueId, 1, [Unit.Create("trooper", player.UniqueId, 3)!]);
        // Taken before the rally is listed or leaves, so the last check shows that neither step
        // changes the player's power.
        long power = CorePlayerController.CalculatePowerFromPlayer(player);
        // Adds the same three troopers a second time, as members of a joined rally; they must not
        // be counted twice.
        if (isListed)
            player.AddRalliedUnits(player.UniqueId, game.Home().X, game.Home().Y, rally.GetUnitGroup(player.UniqueId)!);
        if (hasLeft)
        {
            // The march has to receive the groups before ClearRally empties the structure,
            // otherwise the three troopers would be lost.
            game.Send(MarchIntent.Rally, 20, 10).AddUnitGroups(rally.unitGroups);
            rally.ClearRally();
        }

        // 10 marching, 4 stationed and 3 in the rally, wherever those three are listed.
        Assert.Equal(17, SharedUnitUtils.GetDeployedTroops("trooper"));
        Assert.Equal(power, CorePlayerController.CalculatePowerFromPlayer(player));
    }

    [Fact]
    public void Troops_are_taken_from_the_latest_group_first()
    {
        using TestSession game = SmallCity.Open();
        var groups = new List<UnitGroup>();
        foreach (int quantity in new[] { 6, 8 })
        {
            var group = new UnitGroup { Owner = 7 };
            group.AddUnit(Unit.Create("trooper", 7, quantity)!);
            groups.Add(group);
        }

        SharedUnitUtils.RemoveUnit(groups, 7, Unit.Create("trooper", 7, 10));

        // Ten of fourteen go, which leaves 4. The group that was emptied is taken out of the
        // caller's own list, so indexes into it do not stay valid.
        Assert.Equal(4, Assert.Single(groups).GetUnitCount());
    }
}
