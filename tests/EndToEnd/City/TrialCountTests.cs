/*
 * Does what the daily trials ask for in several ways and checks that each way adds exactly the
 * expected amount to the trial's progress. Prepare stocks the player and raises the trials'
 * limits, then Check measures the progress around one action at a time. Train, Heal, Raise and
 * Study start work and return it, so that Await, SleepOver or Hasten can bring it to its end.
 * Deviations collect in faults and the trials touched in counted, and both are judged at the end.
 * A second test claims a trial after midnight that was fulfilled before it.
 */
using System.Runtime.CompilerServices;
using Solvane.LocalServer.Storage;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>What the trials of the day ask for counts in whichever way it is done, and once.</summary>
public sealed class TrialCountTests : IDisposable
{
    private const string Infantry = "tier_1_light_infantry";
    private const string SpeedUp = "boost_1d";
    private const string HealingSpeedUp = "boost_hospital_15m";
    private const string Food = "currency4_30k";
    private const string Capacity = "march_25_percent_capacity";
    private const string Haste = "march_25_percent_boost";
    /// <summary>
    /// This is the number of units per order and also the stock that Prepare adds of each item.
    /// Hasten takes one SpeedUp each for training, a structure, research and two missions, which
    /// makes exactly 5; another such check needs a larger stock.
    /// </summary>
    private const int Few = 5;

    /// <summary>So that one more than asked for shows.</summary>
    private const int Endless = 1000;

    /// <summary>
    /// xUnit creates a new instance for each test, so the game and both collections start afresh.
    /// </summary>
    private readonly LinklessGame game = new(hasSamplePlayer: true);
    private readonly List<string> faults = [];
    private readonly HashSet<string> counted = [];

    private static Player Player => Player.GetCurrentPlayer()!;

    private static City Home => Player.GetHome()!;

    public void Dispose() => game.Dispose();

    /// <summary>Marches have tests of their own for what they gather and hunt.</summary>
    [Fact]
    public void Everything_counts_once_in_each_way_of_doing_it()
    {
        Prepare();
        // The task is built inside a function because the open request it takes exists only after
        // Help has let a neighbour ask.
        Check("trial_help", 1,
            () => Help(1, () => new AllianceHelpSingleTask(AllianceHelpAllTask.FindOpen(Player.NetworkAlliance, Player)[0])));
        Check("trial_help", 3, () => Help(3, () => new AllianceHelpAllTask()));
        Check("trial_visitors", 1, () => Do(new CollectPeriodicRewardTask(delayRewardGrant: false)));
        Check("trial_daily_reward", 1, () => Do(new CollectDailyRewardTask()));
        Check("trial_free_chest", 1, () => Do(new PurchasableRewardTask("free_purchasable_reward", ActionLocation.Shop)));
        // This needs the trial completed by the check above, so the two must stay in this order.
        Check("trial_all", 1, () => Do(new ClaimDailyTrialTask("trial_free_chest", false)));

        // The same work ends in three ways: while the player looks on, while the player is away,
        // and by a speed-up. Each check finishes its work before the next begins, so the queues
        // are free again.
        foreach (Action<IBoost> end in new[] { Await, SleepOver, Hasten })
        {
            Check("trial_train", Few, () => end(Train()));
            Check("trial_heal", Few, () => end(Heal()));
            Check("trial_structure", 1, () => end(Raise()));
            Check("trial_research", 1, () => end(Study()));
            Check("trial_solo_missions", 1, () => Fly("category1", end));
            Check("trial_alliance_missions", 1, () => Fly("category2", end));
        }

        Check("trial_train", Few, () => Train(isInstant: true));
        Check("trial_heal", Few, () => Heal(isInstant: true));
        Check("trial_structure", 1, () => Raise(isInstant: true));
        Check("trial_research", 1, () => Study(isInstant: true));

        // One task that uses two items has to count as 2, not as one use.
        Check("trial_use_items", 2,
            () => Do(new UsePlayerItemTaskSLV(Player.Inventory.Get(Food, 0)!, ActionType.Default, ActionLocation.Inventory, 2)));
        // The next two checks act on the last march in the list, which is the one sent here, so
        // this must come first. The item sent along, the haste and the recall count one use each.
        Check("trial_use_items", 1, () => SendWith(Capacity));
        Check("trial_use_items", 1, () => Do(new UseMarchItemTask(Haste, Player.marches[^1].Id, ActionLocation.March)));
        Check("trial_use_items", 1, () => Do(new RecallMarchTask(Player.marches[^1], ActionLocation.March)));

        Assert.True(faults.Count == 0, string.Join('\n', faults));
        Assert.Empty(game.FindDifferences());
        // Trials without a check must be exactly these two, so a further trial in the day's list
        // fails here until it is covered. Order sorts the rest, so the expected names stand in
        // alphabetical order.
        Assert.Equal(["trial_gather", "trial_hunt"], Player.dailyTrials.Select(one => one.subtype).Except(counted).Order());
    }

    [Fact]
    public void What_was_done_in_the_evening_still_pays_in_the_morning()
    {
        Do(new CollectDailyRewardTask());
        // The reward is collected before midnight and the trial claimed one second after it, when
        // the day has already changed.
        game.EnterAt(CommonTimeUtils.GetMidnight() + 1);

        Do(new ClaimDailyTrialTask("trial_daily_reward", false));

        Assert.True(Player.dailyTrials.Get("trial_daily_reward")!.Claimed);
        Assert.Empty(game.FindDifferences());
    }

    /// <summary>The player has plenty of everything, and nothing under way.</summary>
    private void Prepare()
    {
        game.PassTo(game.Now + (2 * CommonTimeUtils.SecondsPerHour));
        long uid = Player.UniqueId;
        game.Do((store, world) => world.Visit(store, uid, player =>
        {
            foreach (string subtype in (string[])[SpeedUp, HealingSpeedUp, Food, Capacity, Haste, "march_recall"])
                player.Inventory.AddItem(subtype, Few, ignoreMax: true);
            foreach (Currency one in player.CurrencySet.GetCurrencies())
                one.Quantity = 50_000_000;
            // The free chest keeps its own limit, because its trial has to be complete for the
            // claim in the test. With a limit of 1000, a single chest would not complete it.
            foreach (Trial one in player.dailyTrials.Where(one => one.subtype != "trial_free_chest"))
                one.MaxProgress = Endless;
        }));
        // The stock was changed in the server's store; entering again gives the client that same
        // player.
        game.EnterAt(game.Now);
    }

    /// <summary>
    /// The language fills way with the source text of act, so a fault reads like "trial_train: 6
    /// instead of 5 by () =&gt; end(Train())".
    /// </summary>
    private void Check(string trial, long amount, Action act, [CallerArgumentExpression(nameof(act))] string way = "")
    {
        long before = Player.dailyTrials.Get(trial)!.Progress;
        act();
        // The server lets the healed go a moment later.
        game.PassTo(game.Now + 5);
        counted.Add(trial);
        // The trial is looked up again instead of being kept from before, since act may have
        // entered the game anew. Too much is a fault just as too little is.
        if (Player.dailyTrials.Get(trial)!.Progress - before is var more && more != amount)
            faults.Add($"{trial}: {more} instead of {amount} by {way}");
    }

    private void Do(BaseTask task) => Assert.True(game.Do(task), $"{task} was refused.\n{string.Join('\n', game.Troubles)}");

    private void Await(IBoost work) => game.PassTo(work.GetTimer()!.GetCompletionTime());

    /// <summary>
    /// Entering one second after completion means that the work ended while the player was away,
    /// whereas Await stays in the game.
    /// </summary>
    private void SleepOver(IBoost work) => game.EnterAt(work.GetTimer()!.GetCompletionTime() + 1);

    /// <summary>
    /// Hospital queues take their own kind of speed-up; other queues, structures, research and
    /// missions take the general one.
    /// </summary>
    private void Hasten(IBoost work) =>
        Do(new UseBoostItemTask(work is ProductionQueue queue && queue.IsHospital() ? HealingSpeedUp : SpeedUp, work,
            ActionLocation.BoostPanel));

    private ProductionQueue Train(bool isInstant = false)
    {
        Do(new ProduceUnitTask(Home.GetStructureByBuildingSubtype("barracks")!, Infantry, Few, isInstant));
        return Home.GetProductionQueue("infantry")!;
    }

    private ProductionQueue Heal(bool isInstant = false)
    {
        Structure bay = Home.structures.First(one => one.IsHospital() && one.units.Count > 0);
        Do(new HealUnitTask(bay, [bay.units[0].Copy(Few)!], isInstant));
        return Home.GetProductionQueue(ProductionQueue.HospitalSubtype)!;
    }

    /// <summary>
    /// Goes from the lowest level upwards and builds a task for each structure until one validates;
    /// that same task is then sent. First throws if nothing can be upgraded.
    /// </summary>
    private Structure Raise(bool isInstant = false)
    {
        (Structure site, UpgradeStructureTask task) = Home.structures.OrderBy(one => one.Level)
            .Select(one => (one, new UpgradeStructureTask(one, isInstant))).First(one => one.Item2.Validate());
        Do(task);
        return site;
    }

    private Research Study(bool isInstant = false)
    {
        string subtype = MoldManager.Get()!.GetMolds<ResearchMold>()!.Select(one => one.subtype)
            .First(one => SharedResearchUtils.ValidateUpgrade(one) == ResearchValidationResult.Success);
        Do(new UpgradeResearchTask(subtype, isInstant));
        return Player.research.Get(subtype)!;
    }

    private void Fly(string category, Action<IBoost> end)
    {
        // Missions without a duration are left out, since the ways of ending work rely on a timer.
        Mission shortest = Player.missions.Where(one => one.Category!.subtype == category && one.Duration > 0 && !one.IsStarted())
            .MinBy(one => one.Duration)!;
        Do(new MissionStartTask(shortest, isInstantComplete: false));
        end(shortest);
        // The mission is looked up again by its state, because SleepOver enters the game anew.
        // Each call collects what it has started, so no completed one is left over from an earlier
        // call.
        Do(new MissionCollectTask(Player.missions.Find(one => one.IsCompleted())));
    }

    private void Help(int count, Func<BaseTask> help)
    {
        long alliance = Player.GetAllianceUid();
        game.Do((store, world) =>
        {
            // ToArray settles the list of neighbours before their requests change the store. With
            // fewer neighbours than count, the progress falls short and Check reports it.
            foreach (long ally in AllianceRegister.FindNeighbours(store, alliance).Take(count).ToArray())
                NeighbourRequests.AskForHelp(world, store, new Plan(1, store.Now, ally, NeighbourRequests.Ask, ""));
        });
        Do(help());
    }

    /// <summary>
    /// Sends five infantry with a free carrier to gather at the first resource tile in view of the
    /// home city. The item is attached before the march is created and is used by sending it, not
    /// by a task of its own.
    /// </summary>
    private void SendWith(string item)
    {
        Location field = game.Look(Home.X, Home.Y)!.GetLocations()!.First(one => one.IsResourceTile());
        var staging = new StagingMarch(Player.GetRealmUid(), new RealmVector(field.X, field.Y), MarchIntent.Gather, (Player?)null);
        staging.SetOrigin(Home);
        staging.SetBoostItemSubtype(item);
        March march = staging.CreateMarch()!;
        march.carriers.Add(new AssignedCarrier(Player.marchCarriers.First(one => SharedCarrierUtils.IsCarrierAvailable(Player, one))));
        march.AdjustUnit(Infantry, Few);
        Do(new MarchTask(staging, ActionLocation.March));
    }
}
