/*
 * Follows an upgrade from payment to its effects, and covers the ways to shorten it: shards, free
 * seconds, help and boosts. BeginUpgrade pays and starts the clock, or completes the level at once
 * when it is instant or takes no time; EndUpgrade raises the level and brings power, events and
 * trial progress. SceneInit picks up work that was loaded from JSON and finishes what is already
 * due. Many tests set level durations or configuration first, because the running upgrade takes
 * its length from them.
 */
namespace Solvane.GameModel.Tests;

public class UpgradeTests
{
    /// <summary>
    /// The time is the cost divided by the speed, rounded up: 100 / 1.5 gives 67. A speed of zero
    /// or less counts as normal speed, which also avoids dividing by zero.
    /// </summary>
    [Theory]
    [InlineData(1.5, 100, 67)]
    [InlineData(1, 0, 0)]
    [InlineData(0, 100, 100)]
    [InlineData(-2, 100, 100)]
    public void Work_takes_whole_seconds(double speed, int cost, long seconds) =>
        Assert.Equal(seconds, SharedUpgradeUtils.GetUpgradeTimeSeconds(speed, cost));

    [Fact]
    public void An_upgrade_is_paid_at_once_and_brings_everything_at_its_end()
    {
        using TestSession game = SmallCity.Open(player: SmallCity.Purse(130));
        Structure headquarters = game.Structure("headquarters");

        List<Cost> costs = SharedUpgradeUtils.BeginUpgrade(headquarters);

        Assert.Equal(("currency4", 100L), (costs.Single().TargetSubtype, costs[0].Quantity));
        // The food is gone but the level is still 1. UpgradeTime is the moment of completion, not
        // a length, and goes back to 0 once the work is done.
        Assert.Equal((30, 1, game.Now + 120), (game.Food(), headquarters.Level, headquarters.UpgradeTime));
        game.Wait(119);
        Assert.True(headquarters.IsUpgrading());
        game.Wait(1);

        Assert.Equal((2, 0, 20), (headquarters.Level, headquarters.UpgradeTime, game.Player.Power));
        Assert.False(headquarters.IsUpgrading());
        // Storage and allowances follow from the level, so they grow with it at the end and not at
        // payment.
        Assert.Equal((2_000, 3), (game.Player.GetStorageLimit("currency4"), SharedStructureUtils.GetAllowance("hydroponicfarm")));
    }

    /// <summary>Two minutes and a hundred of food: with shards the level is bought, or only the food.</summary>
    [Theory]
    [InlineData(40, false, 7, 2)]
    [InlineData(40, true, 9, 1)]
    [InlineData(100, false, 8, 2)]
    [InlineData(100, true, 10, 1)]
    public void Shards_buy_the_level_or_what_is_missing(long food, bool skipTime, long shardsLeft, int level)
    {
        using TestSession game = SmallCity.Open(player: SmallCity.Purse(food, 10));

        // Food in hand is used up first. With 40 of 100, the missing 60 cost 1 shard and the two
        // minutes cost 2, so 10 shards become 7. With skipTime just the food is bought: 9 shards
        // are left and the upgrade runs its normal time.
        SharedUpgradeUtils.BeginUpgrade(game.Structure("headquarters"), instant: true, skipTime: skipTime);

        Assert.Equal((0, shardsLeft), (game.Food(), game.Player.CurrencySet.Quantity("currency1")));
        Assert.Equal((level, skipTime), (game.Structure("headquarters").Level, game.Structure("headquarters").IsUpgrading()));
    }

    /// <summary>The level takes two minutes.</summary>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(60, 1)]
    [InlineData(120, 0)]
    public void Nobody_pays_for_the_seconds_that_are_free(int free, long price)
    {
        using TestSession game = SmallCity.Open(player: SmallCity.Purse(100, 10));
        game.Services.AddService(new CostService());
        // These seconds come off before pricing: of 120, a price of 2 shards remains at 0 free, 1
        // at 60 and none at 120.
        game.Player.VipCompleteBase = free;
        // Asked before the upgrade begins, since the test then compares the amount taken with this
        // quoted price.
        Assert.Equal(price, SharedUpgradeUtils.GetStructurePremiumCurrencyUpgrade("headquarters", 2, -1));

        SharedUpgradeUtils.BeginUpgrade(game.Structure("headquarters"), instant: true);

        Assert.Equal((2, 10 - price), (game.Structure("headquarters").Level, game.Player.CurrencySet.Quantity("currency1")));
    }

    [Theory]
    [InlineData(49, 9)]
    [InlineData(50, 10)]
    public void A_running_upgrade_is_finished_for_the_price_of_its_rest_unless_that_is_free(int free, long left)
    {
        using TestSession game = SmallCity.Open(player: SmallCity.Purse(100, 10));
        game.Services.AddService(new CostService());
        game.Player.VipCompleteBase = free;
        Structure headquarters = game.Structure("headquarters");
        SharedUpgradeUtils.BeginUpgrade(headquarters);
        game.Wait(70);
        // After 70 of 120 seconds 50 are left. With 49 of them free, the one second over still
        // costs a whole shard; with 50 free the price is nothing.
        long price = SharedUpgradeUtils.GetRestPrice(game.Player, headquarters.GetUpgradeTimeRemaining());

        SharedUpgradeUtils.FinishOnGoingUpgrade(headquarters, headquarters.GetUpgradeTimeRemaining(), price);
        // Runs well past the planned end: the old timer must not raise the level a second time.
        game.Wait(500);

        Assert.Equal((2, left), (headquarters.Level, game.Player.CurrencySet.Quantity("currency1")));
    }

    [Theory]
    [InlineData(1_200, 60)]
    [InlineData(12_001, 121)]
    [InlineData(36_000, 360)]
    public void Help_takes_off_a_hundredth_or_the_level_s_own_time(int duration, long helped)
    {
        using TestSession game = SmallCity.Open();
        Structure headquarters = game.Structure("headquarters");
        // Has to be set before BeginUpgrade, which works out the duration from it.
        headquarters.GetNextLevel()!.UpgradeCost = duration;
        SharedUpgradeUtils.BeginUpgrade(headquarters);

        headquarters.ApplyHelp();

        // A hundredth is rounded up, so 12,001 gives 121, while 1,200 would give 12 and is lifted
        // to the level's 60 seconds.
        Assert.Equal(duration - helped, headquarters.GetUpgradeTimeRemaining());
    }

    /// <summary>The level takes ten hours now.</summary>
    [Theory]
    [InlineData(false, 12_000, 360, 12_000)]
    [InlineData(true, 12_000, 120, 12_000)]
    [InlineData(true, -1, 360, 36_000)]
    public void Help_may_go_by_the_time_that_the_upgrade_took_at_its_start(bool useInitial, long initial, long helped, long kept)
    {
        using TestSession game = SmallCity.Open(headquarters: $"\"level\": 1, \"upgrade_ts\": 9999999999, \"upgrading_for\": {initial}");
        // Chooses the base for help: the present ten hours give 360 seconds, the stored 12,000
        // give 120. A stored length of -1 counts as unknown, so the present one is used and kept
        // instead.
        game.Configure($$"""{ "game": { "use_initial_time_for_helps": {{(useInitial ? "true" : "false")}} } }""");
        Structure headquarters = game.Structure("headquarters");
        headquarters.GetNextLevel()!.UpgradeCost = 36_000;
        game.Home().SceneInit();

        headquarters.ApplyHelp();

        Assert.Equal((9_999_999_999 - helped, kept), (headquarters.UpgradeTime, headquarters.UpgradeDuration));
    }

    /// <summary>The speed may have changed while the player was away.</summary>
    [Theory]
    [InlineData(12_000, 12_000)]
    [InlineData(0, 36_000)]
    public void Work_looks_as_long_as_when_it_began(int began, int shown)
    {
        using TestSession game = SmallCity.Open(headquarters: $"\"level\": 1, \"upgrade_ts\": 9999999999, \"upgrading_for\": {began}");
        game.Structure("headquarters").GetNextLevel()!.UpgradeCost = 36_000;
        game.Home().SceneInit();

        // The length stored at the start wins over the present 36,000; a stored 0 counts as
        // missing and falls back to it.
        Assert.Equal(shown, game.Structure("headquarters").GetUpgradeDuration());
    }

    [Fact]
    public void A_level_that_takes_no_time_is_there_at_once_and_never_costs_power()
    {
        using TestSession game = SmallCity.Open("""{ "subtype": "medicalbay", "level": 1 }""");
        Structure bay = game.Structure("medicalbay");
        // Makes the first level worth 5. The step to level 2 then gains 0 and not a negative
        // number, so an upgrade doesn't lower the player's power.
        bay.GetCurrentLevel()!.PowerGain = 5;

        SharedUpgradeUtils.BeginUpgrade(bay);

        Assert.Equal((2, false, 0), (bay.Level, bay.IsUpgrading(), SharedUpgradeUtils.GetPowerGainForLevel(bay, 2)));
    }

    /// <summary>The ruin's second level is its end.</summary>
    [Theory]
    [InlineData("medicalbay", 0, true, "StructureConstructionCompleted claimed", 1)]
    [InlineData("medicalbay", 0, false, "StructureConstructionCompleted", 1)]
    [InlineData("medicalbay", 1, true, "StructureConstructionCompleted", 1)]
    [InlineData("ruin", 1, true, "StructureDemolished", 0)]
    public void A_new_level_is_told_and_counted_unless_it_ends_the_structure(
        string subtype, int level, bool instant, string told, int progress)
    {
        using TestSession game = SmallCity.Open($$"""{ "subtype": "{{subtype}}", "level": {{level}} }""");
        // Ties the trial to upgrades before EnterCity, so that it is in place when the level is
        // reached.
        game.ServerMolds.FindMold<TrialMold>("hunter")!.source = (int)TrialSource.UpgradeStructure;
        game.EnterCity();

        // A structure brought to its first level at once is reported as claimed; a later level or
        // a timed one is not. The ruin ends with level 2, so it raises the demolition event and
        // adds no trial progress.
        SharedUpgradeUtils.EndUpgrade(game.Structure(subtype), instant, upgrading: true);

        // Single also makes sure that one structure event is raised and not two.
        StructureEventArgs raised = game.Raised.Select(one => one.Arguments[0]).OfType<StructureEventArgs>().Single();
        Assert.Equal(told, raised.EventType + (raised is StructureUpgradeEventArgs { structureClaimed: true } ? " claimed" : ""));
        Assert.Equal(progress, game.Player.dailyTrials.Get("hunter")!.Progress);
    }

    /// <summary>The headquarters reaches level 2.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void A_newcomer_s_free_moves_end_with_one_level(int lastLevel, bool isKept)
    {
        using TestSession game = SmallCity.Open();
        game.Services.AddService(new ItemService());
        game.Configure($$"""{ "game": { "cross_realm_level": {{lastLevel}} } }""");
        game.Player.Inventory.AddItem("city_relocate_newbie", 2, ignoreMax: true);

        SharedUpgradeUtils.EndUpgrade(game.Structure("headquarters"));

        // The items go when the new level equals the configured one, not when it is merely past
        // it: reaching 2 keeps them for a setting of 1 as well as of 3.
        Assert.Equal(isKept, game.Player.Inventory.HasItem("city_relocate_newbie"));
    }

    [Fact]
    public void What_was_due_while_the_player_was_away_is_finished_once()
    {
        // The JSON is written before there is a session to ask for the time, so this has to match
        // the moment at which the session's clock starts; otherwise the 50 seconds below would not
        // come out.
        long now = new DateTimeOffset(2026, 1, 15, 12, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();
        using TestSession game = SmallCity.Open(
            $$"""
            { "subtype": "barracks", "level": 0, "upgrade_ts": {{now + 50}} }, { "subtype": "ruin", "level": 1, "upgrade_ts": {{now - 5}} }
            """,
            headquarters: $"\"level\": 1, \"upgrade_ts\": {now - 1}");

        game.Home().SceneInit();
        Assert.Equal((2, 50), (game.Structure("headquarters").Level, game.Structure("barracks").GetUpgradeTimeRemaining()));
        // Finishing the ruin's last level takes it out of the city and counts as a demolition.
        Assert.Null(game.Home().GetStructureByBuildingSubtype("ruin"));
        Assert.Equal(1, game.Player.GetCounterQuantity("ruin_demolished"));
        // A second start finds no end time left on the headquarters, so the level is not granted
        // again.
        game.Home().SceneInit();

        Assert.Equal(2, game.Structure("headquarters").Level);
    }

    [Fact]
    public void Nothing_rises_past_its_last_level()
    {
        using TestSession game = SmallCity.Open(headquarters: "\"level\": 3");
        Structure headquarters = game.Structure("headquarters");

        SharedUpgradeUtils.EndUpgrade(headquarters);

        // The request is logged and dropped, with neither a level nor power granted.
        Assert.Equal((3, 0), (headquarters.Level, game.Player.Power));
        Assert.Equal(["E headquarters has no level after 3"], game.Log);
    }

    [Fact]
    public void What_is_gone_stores_nothing()
    {
        using TestSession game = SmallCity.Open();
        Assert.Equal(1_000, game.Home().GetStorageLimit("currency4", 1));

        game.Home().RemoveStructure(game.Structure("headquarters"));

        // The limit is summed from the structures that stand, so it falls to 0 with the one that
        // gave 1,000.
        Assert.Equal(0, game.Home().GetStorageLimit("currency4", 1));
    }

    [Fact]
    public void Only_running_work_is_boosted()
    {
        using TestSession game = SmallCity.Open("""{ "subtype": "barracks", "level": 1, "name": "Barracks" }""");

        game.Structure("barracks").Boost(10);

        // A boost without running work changes no time and leaves a warning with the structure's
        // name.
        Assert.Equal(["W Barracks is not currently upgrading so cannot be boosted."], game.Log);
    }
}
