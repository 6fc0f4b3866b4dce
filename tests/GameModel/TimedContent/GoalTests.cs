/*
 * Follows missions, daily trials and objectives from their progress to their pay. The constructor
 * gives the session's player one unstarted patrol mission and a controller, and the tests then
 * move the clock with game.Wait. Collecting a mission also feeds the trial and the counters, so
 * several tests compare food, progress and counter together. Collect and Claim return a
 * TransactionSet whose Revert must take back all of these. The objective tests only read molds and
 * compute rewards, goals and unit tiers from them.
 */
namespace Solvane.GameModel.Tests;

/// <summary>Missions, trials and objectives.</summary>
public sealed class GoalTests : IDisposable
{
    /// <summary>
    /// A level's number is its index in "levels", so the empty first entry is level 0 and the
    /// mill's costs of 90 food and 3 ore belong to level 1.
    /// </summary>
    private const string Molds = """
        {
          "mission": { "_subtypes": { "patrol": { "duration": 600, "category": { "subtype": "category1" },
            "rarity": { "subtype": "rare" },
                       "reward": { "currencies": [{ "subtype": "food", "quantity": 5 }] } } } },
          "mission_category": {}, "mission_rarity": {}, "reward": {}, "currency": { "_subtypes": { "food": {}, "ore": {} } }, "cost": {},
          "trial": { "_subtypes": {
            "missions": { "source": 6, "max_progress": 1, "contribute_to_claimed": true,
              "reward": { "currencies": [{ "subtype": "food", "quantity": 3 }] } },
            "trials": { "source": 0, "max_progress": 5 } } },
          "counter": { "_subtypes": { "missions_category1_collected": {}, "missions_rare_collected": {}, "daily_trials_claimed": {} } },
          "structure_level": {}, "structure": { "_subtypes": { "mill": { "levels": [{}, { "costs": [
            { "subtype": "currency", "target_subtype": "food", "quantity": 90 }, { "subtype": "currency", "target_subtype": "ore",
              "quantity": 3 }] }] } } },
          "objective": {}, "objective_level": {}, "objective_category": {}, "requirement": {}
        }
        """;

    private readonly TestSession game = new(Molds, """{ "missions": [{ "subtype": "patrol" }] }""");

    /// <summary>
    /// Reading Log and Raised empties them, so what the first frame logs or raises does not turn up
    /// in a test's own assertions.
    /// </summary>
    public GoalTests()
    {
        game.Player.Controller = new CorePlayerController();
        game.Frame();
        _ = (game.Log, game.Raised);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Boosting before the start and starting twice are only logged: neither adds an event to the
    /// three expected below.
    /// </summary>
    [Fact]
    public void A_mission_runs_ends_early_when_sped_up_and_pays()
    {
        Mission mission = game.Player.missions[0];
        mission.Boost(1);
        mission.Start();
        mission.Start();
        Assert.Equal(["W  is not currently upgrading so cannot be boosted.", "E Mission already in progress."], game.Log);

        // The patrol lasts 600 seconds, so a boost of 500 leaves 100. It must still run after 99
        // and be complete one second later.
        mission.Boost(500);
        Assert.Equal(game.Now + 100, ((MissionMold)mission.ToDocument()).complete_ts);
        game.Wait(99);
        Assert.True(mission.IsInProgress());
        game.Wait(1);
        Assert.True(mission.IsCompleted());
        Assert.Equal((MissionEventType[])[MissionEventType.Start, MissionEventType.Boost, MissionEventType.Complete], Heard());

        TransactionSet paid = mission.Collect()!;
        Assert.Equal((5, 1, 1), (Food, game.Player.dailyTrials.Get("missions")!.Progress, Counted("missions_rare_collected")));
        // One Revert has to undo the food, the trial's progress and the counter together, or a
        // refused collection would leave some of its gains behind.
        Assert.True(paid.Revert());
        Assert.Equal((0, 0, 0), (Food, game.Player.dailyTrials.Get("missions")!.Progress, Counted("missions_rare_collected")));
    }

    /// <summary>
    /// An end time of 0 means not started, a future one is running and needs a timer, and a past
    /// one is complete without a timer.
    /// </summary>
    [Theory]
    [InlineData(0, false, false)]
    [InlineData(100, true, false)]
    [InlineData(-1, false, true)]
    public void Offered_missions_go_on_where_they_were(int endsIn, bool runs, bool isOver)
    {
        long end = endsIn == 0 ? 0 : game.Now + endsIn;
        var offered = (Mission)game.Read<MissionMold>($$"""{ "subtype": "patrol", "complete_ts": {{end}} }""");
        game.Player.SetMissions([offered]);
        // Handing the player its own list must neither empty it nor add a second timer for the
        // running mission.
        game.Player.SetMissions(game.Player.missions);

        Assert.Equal((runs, isOver), (offered.IsInProgress(), offered.IsCompleted()));
        Assert.Equal(runs ? 1 : 0, TimerManager.Instance()!.GetTimers().Length);
        Assert.Same(offered, game.Player.missions.Single());
    }

    /// <summary>
    /// Claiming pays nothing before the trial is full. Doubled, the reward of 3 food becomes 6, and
    /// a second claim returns null, so it cannot pay twice.
    /// </summary>
    [Fact]
    public void A_trial_pays_once_and_counts_for_those_that_ask_for_trials()
    {
        Trial trial = game.Player.dailyTrials.Get("missions")!;
        Assert.Null(trial.Claim(doubleReward: false, fireTrialEvent: true));
        trial.AddProgress(7);
        TransactionSet paid = trial.Claim(doubleReward: true, fireTrialEvent: true)!;
        Assert.Null(trial.Claim(doubleReward: true, fireTrialEvent: true));

        Assert.Equal((6, 1, 1), (Food, game.Player.dailyTrials.Get("trials")!.Progress, Counted("daily_trials_claimed")));
        Assert.True(paid.Revert());
        Assert.Equal((0, false), (Food, trial.Claimed));
    }

    /// <summary>
    /// The trial already stands at its maximum of 1, so collecting the mission adds nothing to it.
    /// Revert may take back only what was really added; subtracting the attempted 1 would leave 0.
    /// </summary>
    [Fact]
    public void A_refusal_takes_nothing_from_a_trial_that_was_full_before()
    {
        Trial trial = game.Player.dailyTrials.Get("missions")!;
        trial.AddProgress(1);

        Assert.True(game.Player.missions[0].Collect()!.Revert());

        Assert.Equal((0, 1), (Food, trial.Progress));
    }

    /// <summary>
    /// Progress survives only if the trial is neither claimed nor marked ResetProgress. The claimed
    /// mark is cleared in all three cases.
    /// </summary>
    [Theory]
    [InlineData(false, false, 5)]
    [InlineData(true, false, 0)]
    [InlineData(false, true, 0)]
    public void A_new_day_keeps_only_progress_that_is_unclaimed_and_may_count_on(bool claimed, bool resets, long progress)
    {
        Trial trial = game.Player.dailyTrials.Get("trials")!;
        (trial.Progress, trial.Claimed, trial.ResetProgress) = (5, claimed, resets);

        trial.Reset();

        Assert.Equal((progress, false), (trial.Progress, trial.Claimed));
    }

    /// <summary>
    /// Level 1 has no reward of its own, so it is worked out from the mill's costs. The results fit
    /// 25 percent of 90 food (22.5) for category1 and 15 percent (13.5) for category2, rounded
    /// down. The 3 ore come to less than one and must leave no entry, as Single would throw on two.
    /// Level 2 pays its own 4 food, and level 0 asks for nothing and pays nothing.
    /// </summary>
    [Theory]
    [InlineData("category1", 1, "food 22")]
    [InlineData("category2", 1, "food 13")]
    [InlineData("category3", 1, null)]
    [InlineData("category1", 2, "food 4")]
    [InlineData("category1", 0, null)]
    public void An_objective_without_a_reward_pays_back_a_part_of_the_costs(string category, int level, string? reward)
    {
        var objective = (Objective)game.Read<ObjectiveMold>($$"""
            { "category": { "subtype": "{{category}}" }, "level": {{level}}, "levels": [
              {}, { "requirements": [{ "subtype": "structure", "target_subtype": "mill", "level": 1 }] },
              { "reward": { "currencies": [{ "subtype": "food", "quantity": 4 }] } }] }
            """);
        Currency? paid = objective.CalculateReward()?.currencies.Single();
        Assert.Equal(reward, paid == null ? null : $"{paid.subtype} {paid.Quantity}");
    }

    /// <summary>
    /// Which number is shown depends on the category: the quantity for a counter, but the level (4,
    /// not 1) for a structure. Nine hero_levelups show as 10, one more than the count. In
    /// category15 the counter is picked even behind another requirement, and -1 means that none was
    /// found.
    /// </summary>
    [Theory]
    [InlineData("category3", """{ "subtype": "counter", "quantity": 500 }""", 500)]
    [InlineData("category1", """{ "subtype": "structure", "quantity": 1, "level": 4 }""", 4)]
    [InlineData("category5", """{ "subtype": "counter", "target_subtype": "hero_levelups", "quantity": 9 }""", 10)]
    [InlineData("category15", """{ "subtype": "objective", "level": 2 }, { "subtype": "counter", "quantity": 7 }""", 7)]
    [InlineData("category15", """{ "subtype": "objective", "level": 2 }""", -1)]
    public void The_goal_of_an_objective_is_shown_as_one_number(string category, string requirements, int value)
    {
        ObjectiveMold objective = game.Read<ObjectiveMold>($$"""
            { "category": { "subtype": "{{category}}" }, "levels": [{}, { "requirements": [{{requirements}}] }] }
            """);
        Assert.Equal(value, PriorityObjective.GetObjectiveValue(objective, 1));
    }

    /// <summary>
    /// The tier needs both the letter t and a unit name before it; otherwise the result is -1 and
    /// null. Tiers of two digits are read whole.
    /// </summary>
    [Theory]
    [InlineData("infantry_t3_produced", 3, "infantry")]
    [InlineData("tank_t10_produced", 10, "tank")]
    [InlineData("tank_10_produced", -1, null)]
    [InlineData("t3_produced", -1, null)]
    public void Counters_of_trained_troops_name_their_tier(string counter, int tier, string? units)
    {
        SharedObjectiveUtils.GetUnitTierFromCounter(counter, out int found, out string? subtype);
        Assert.Equal((tier, units), (found, subtype));
    }

    private long Food => game.Player.CurrencySet.Quantity("food");

    private long Counted(string counter) => game.Player.GetCounterQuantity(counter);

    /// <summary>
    /// Reading empties the session's list of events, so a test must compare all it expects in one
    /// call.
    /// </summary>
    private MissionEventType[] Heard() =>
        [.. game.Raised.Select(one => one.Arguments[0]).OfType<MissionEventArgs>().Select(one => one.EventType)];
}
