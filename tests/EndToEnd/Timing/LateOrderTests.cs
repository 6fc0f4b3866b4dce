/*
 * Plays a client against a local server over a simulated slow link and checks that both end with
 * the same player. A named scenario from the table is run by the theory, which sets up the game
 * and a link of 0.3 seconds each way, lets the scenario give its orders, settles and then compares
 * both sides. Scenarios share the current client player, the game's clock and its link, and steer
 * the last two to bring an order to the server in a chosen second. Order is the usual way to send
 * a task: it demands that the client allows it and moves on before an answer can be back. Times
 * read from timers, queues or marches mostly come after a Settle, as until then they are the
 * client's own guess.
 */
using Solvane.LocalServer;

namespace Solvane.Tests.EndToEnd;

/// <summary>
/// Orders over a slow link, given at the worst moment by players who wait for no answer. In the end both sides have the same player,
/// and nobody has had to load anew.
/// </summary>
public sealed partial class LateOrderTests
{
    /// <summary>
    /// The recruits, the marching troops and the counts taken at home have to be of the same kind,
    /// or the checks on how many came back would look at the wrong unit.
    /// </summary>
    private const string Infantry = "tier_1_light_infantry";

    /// <summary>
    /// The key is the name of the test case, so a new entry here is enough to have a scenario run.
    /// IsGrown chooses whether the game starts with the sample player. Scenarios that need more
    /// than the game are wrapped in a lambda that fills in the rest.
    /// </summary>
    private static readonly Dictionary<string, (bool IsGrown, Action<LinklessGame> Give)> orders = new()
    {
        ["a free finish as soon as it is offered"] = (false, FinishStructure),
        ["a free finish of a research"] = (true, FinishResearch),
        ["a free finish in the last second of VIP time"] = (true, FinishAsVipEnds),
        ["a finish that is paid for as the work comes to its end"] = (true, PayForLastSeconds),
        ["the next upgrade as soon as the last one has ended"] = (false, UpgradeAgain),
        ["work of all kinds while the link is silent"] = (true, WorkWhileSilent),
        ["troops to train while the link is silent"] = (true, TrainWhileSilent),
        ["a drone's next flight after the link was silent"] = (true, FlyAgain),
        ["an operation once more after the link was silent"] = (true, OperateAgain),
        ["an operation as its research ends"] = (true, OperateWithNewLevel),
        ["a boost after the link was silent"] = (true, game => UseInSilence(game, "boost_currency3_1d")),
        ["VIP time after the link was silent"] = (true, game => UseInSilence(game, "vip_time_1d")),
        ["a hidden city after the link was silent"] = (true, game => UseInSilence(game, "antiscout_1d")),
        ["a larger army for spies after the link was silent"] = (true, game => UseInSilence(game, "fake_army_8h")),
        ["a building right behind a speed-up"] = (false, BuildBehindSpeedUp),
        ["a march with troops who are just ready"] = (true, MarchWithRecruits),
        ["more troops as the last ones are ready"] = (true, TrainMore),
        ["a march that leaves as a minute begins"] = (true, MarchBeforeMinute),
        ["a speed-up behind another one that comes too late"] = (true, HastenTwice),
        ["a march that turns back"] = (true, TurnBack),
        ["a march whose hero takes the fast boots off right behind it"] = (true, TakeBootsOff),
        ["a march while the link is silent"] = (true, MarchInSilence),
        ["what is collected as a minute begins"] = (true, CollectInNewMinute),
        ["what a structure holds that is being taken down"] = (true, CollectWhileDemolishing),
        ["a full structure that is taken down just before a minute begins"] = (true, TakeDownBeforeMinute),
        ["troops to heal after others were hastened"] = (true, HealAgain),
        ["troops to heal behind others who are well before the server hears of it"] = (true, HealMore),
        ["troops to heal who are well before the server hears of them"] = (true, HealFew),
        ["troops to heal as a battle brings more"] = (true, HealInBattle),
        ["healing that an ally's help ends just before a minute begins"] = (true, GetHelpBeforeMinute),
        ["a raid as a minute begins"] = (true, game => GetRaided(game, second: 0, delay: 0.01)),
        ["a raid just before a minute begins"] = (true, game => GetRaided(game, second: 58, delay: 3)),
        ["a move to another region just before a minute begins"] = (true, MoveAway),
        ["the next rally as the last one leaves"] = (true, CallNextRally),
        ["what can be done with a structure that is being taken down"] = (true, TakeDownStructure),
        ["a structure that is taken down right after it was built"] = (true, TakeDownNewStructure),
        ["the visitors' gift in the day's last second"] = (true, TakeGift),
        ["the visitors' gift by a clock that is fast"] = (true, TakeGiftEarly),
        ["the day's reward that arrives on the next day"] = (true, game => TakeInSilence(game, () => new CollectDailyRewardTask(),
            () => Player.CanOpenDailyRewardPanel())),
        ["the day's chest that arrives on the next day"] = (true, game => TakeInSilence(game,
            () => new PurchasableRewardTask("free_purchasable_reward", ActionLocation.Shop))),
        ["the free turn of the wheel that arrives on the next day"] =
            (true, game => TakeInSilence(game, () => Turn(), () => Player.HasFreeSpin())),
        ["points for work that ends by a fast clock"] = (true, LookEarly),
        ["points for work that ends by a slow clock"] = (true, LookLate),
        ["the day's reward in its last second"] = (true, game => TakeEachDay(game, () => new CollectDailyRewardTask())),
        ["the day's chest in its last second"] =
            (true, game => TakeEachDay(game, () => new PurchasableRewardTask("free_purchasable_reward", ActionLocation.Shop))),
        ["the free turn of the wheel in its last second"] = (true, game => TakeEachDay(game, () => Turn(), () => Player.HasFreeSpin())),
        ["the reward of a trial that is claimed as the day ends"] = (true, ClaimTrial),
        ["the day's bonus of a purchase in its last second"] = (true, TakeBonusEachDay),
        ["a fallen hero whose price falls in the next second"] = (true, RaiseHero),
        ["what is collected as the clock jumps ahead"] = (true, JumpAhead),
        ["what is collected as the computer wakes up"] = (true, WakeUp),
        ["a rally as the computer wakes up"] = (true, RallyOnWakingUp),
        ["nothing at all as the computer wakes up in the next minute"] = (true, Doze),
        ["a mission while the item brings new ones"] = (true, game => StartMission(game, RenewByItem)),
        ["a mission while the list is asked for"] = (true, game => StartMission(game, RenewByClock)),
        ["the end of a prisoner whose time is just over"] = (true, Execute),
        ["what structures have produced as a raid takes it"] = (true, CollectInRaid),
        ["a paid turn of the wheel in the day's last second"] = (true, PayForTurn),
        ["an order while the wheel turns"] = (true, OrderBeforePrize),
        ["an order after both sides have counted differently"] = (true, OrderAfterMiscount),
        ["a rally right behind a shield"] = (true, RallyBehindShield),
        ["a refused rally right behind a shield"] = (true, RefuseRallyBehindShield),
        ["an outpost that is gone just before a minute begins"] = (true, TakeDownOutpost),
        ["a shield right behind a march"] = (true, ShieldBehindMarch),
        ["a rested hero whose hunt ends just before a minute begins"] = (true, Hunt),
        ["work that an ally's help ends"] = (true, GetHelp),
        ["a private line as the link breaks"] = (true, WriteAsLinkBreaks),
        ["letters that are read as another one comes"] = (true, ReadAsAnotherComes),
        ["an inbox that is read as news come"] = (true, ReadInboxAsNewsCome),
        ["help for all while allies ask and leave"] = (true, HelpAll),
        ["help for all right after leaving"] = (true, HelpAfterLeaving),
        ["help for all as the alliance sends the player away"] = (true, HelpAsSentAway),
        ["a mission of an alliance that sends the player away"] = (true, StartAllianceMission),
        ["the end of such a mission"] = (true, FinishAllianceMission),
        ["the prizes of an alliance's event as it sends the player away"] = (true, ClaimAllianceEvent),
        ["help right behind a look at the alliance"] = (true, HelpBehindLook),
        ["the newest cache as a newer one comes"] = (true, OpenAsNewerComes),
        ["all caches of a kind as more of it come"] = (true, OpenAsMoreCome),
        ["a cache in its last second"] = (true, OpenInLastSecond),
        ["old caches as the next one runs out"] = (true, DismissAsNextRunsOut),
    };

    /// <summary>
    /// Only the names go to the test runner, since delegates cannot be written out as test data.
    /// The theory looks the scenario up again by its name.
    /// </summary>
    public static TheoryData<string> Orders => [.. orders.Keys];

    /// <summary>
    /// Looked up at each use instead of being kept, so that code running after a new entry into the
    /// game works on the player who is current then.
    /// </summary>
    private static Player Player => Player.GetCurrentPlayer()!;

    /// <summary>
    /// The city is likewise asked for anew each time. It fails on a player without a home.
    /// </summary>
    private static City Home => Player.GetHome()!;

    /// <summary>
    /// A scenario may leave the link as it likes and need not settle at its end, because that is
    /// done here before anything is compared.
    /// </summary>
    [Theory]
    [MemberData(nameof(Orders))]
    public void Whoever_waits_for_no_answer_stays_in_step(string order)
    {
        // The scenario is looked up before the game is made, because its flag decides which player
        // the game begins with.
        var (isGrown, give) = orders[order];
        using var game = new LinklessGame(hasSamplePlayer: isGrown);
        // This is only the link to start with. An answer needs 0.6 seconds for both ways, while
        // Order lets 0.1 pass, so a few orders in a row go out before the first answer.
        game.Link = new SlowLink(up: TimeSpan.FromSeconds(0.3), down: TimeSpan.FromSeconds(0.3));
        give(game);
        game.Settle();
        // Being out of step is checked first, as the troubles noted on the way tell more than the
        // differences that follow from them.
        Assert.True(game.IsInStep, string.Join('\n', game.Troubles));
        // What ends in this second has ended for both in the next.
        game.PassTo(game.Now + 2);
        string[] differences = [.. game.FindDifferences()];
        Assert.True(differences.Length == 0, string.Join('\n', differences));
    }

    /// <summary>Its answer would know nothing of that order, and be asked for once more.</summary>
    [Fact]
    public void The_game_looks_at_what_the_server_has_behind_an_order_given_meanwhile()
    {
        // The first Settle comes before the listener is added, so that what the game sends on
        // entering is not in the list.
        using var game = new LinklessGame(hasSamplePlayer: true);
        game.Settle();
        var sent = new List<string>();
        // Notes the commands in the order in which they are sent, which is what the test is about,
        // not the order of their answers.
        GameClient.GetManager()!.GetNetworkHandler()!.CommandHandler.SendRequestEvent +=
            (request, _) => sent.Add(((NetCommandRequest)request!).NetCommand.Command);
        // With a second each way, the answer to the first order is still two seconds off when the
        // second order is given.
        game.Link = new SlowLink(up: TimeSpan.FromSeconds(1), down: TimeSpan.FromSeconds(1));
        Order(game, new AllianceRalliesTask());
        // The look at the server is asked for between the two orders, and yet has to be sent
        // behind the later one.
        Reconciler.Current!.Expect();
        Order(game, new BuyItemTask("march_recall", 0, ActionLocation.March, ActionType.Buy));
        game.Settle();
        // The load comes once and last. Had it gone out before the purchase, it would stand in
        // second place or be there twice.
        Assert.Equal(["/alliance/rallies", "/player/buy", "/player/load"], sent);
        Assert.Empty(game.FindDifferences());
    }

    /// <summary>Gives an order that the game allows, and goes on at once.</summary>
    private static void Order(LinklessGame game, BaseTask task)
    {
        // Execute acts on the client at once and returns false if the client refuses. A refusal
        // here means that the scenario was set up wrongly, hence the list of troubles in the
        // message.
        Assert.True(task.Execute(), $"{task.GetType().Name} is not allowed.\n{string.Join('\n', game.Troubles)}");
        // Lets the order get under way, but is shorter than the 0.3 seconds of the usual link, so
        // the next order is given before the server has seen this one.
        game.Pass(TimeSpan.FromSeconds(0.1));
    }

    /// <summary>The queue of orders is so long that the last of them leaves seconds later.</summary>
    private static void KeepBusy(LinklessGame game)
    {
        // Each order carries another value, from {"a":0} to {"a":2}, so that no two of them are
        // alike.
        for (int i = 0; i < 3; i++)
            Order(game, new PlayerPreferenceSetTask("tutorial", $"{{\"a\":{i}}}"));
    }

    /// <summary>
    /// For moments that are known only by what the client itself shows, not by a second on the
    /// clock. The condition has to come true some time, as nothing else ends the loop.
    /// </summary>
    private static void PassUntil(LinklessGame game, Func<bool> done)
    {
        // Small steps keep the overshoot below 0.05 seconds, so that the next order follows almost
        // at once.
        while (!done())
            game.Pass(TimeSpan.FromSeconds(0.05));
    }

    /// <summary>Builders are free after that.</summary>
    private static void PassUpgrades(LinklessGame game) =>
        game.PassTo(Home.structures.Where(one => one.IsUpgrading()).Max(one => one.GetTimer()!.GetCompletionTime()) + 1);

    /// <summary>
    /// Fails if nothing can be upgraded at the moment, so callers need a free builder and enough
    /// goods.
    /// </summary>
    private static Structure FindSite() => FindSites().First();

    /// <summary>
    /// Whether a structure may be upgraded is left to the task's own check, so a site found here
    /// passes the same test as the order given for it. The search runs anew on each call.
    /// </summary>
    private static IEnumerable<Structure> FindSites() =>
        Home.structures.Where(one => one.GetNextLevel() != null && Upgrade(one).Validate());

    /// <summary>
    /// Only makes the task. Callers either validate it, to ask whether the upgrade is possible, or
    /// hand it to Order.
    /// </summary>
    private static UpgradeStructureTask Upgrade(Structure site) => new(site);

    /// <summary>
    /// The site is chosen first and the queue filled before the upgrade, so that the upgrade begins
    /// later on the server than on the client.
    /// </summary>
    private static void FinishStructure(LinklessGame game)
    {
        Structure site = FindSite();
        KeepBusy(game);
        Order(game, Upgrade(site));
        Finish(game, site);
    }

    /// <summary>The item goes with the same command as the one that moves structures, and nobody builds while that is under way.</summary>
    private static void BuildBehindSpeedUp(LinklessGame game)
    {
        // The Settle ends the upgrade's own exchange, so that only the speed-up is still on its
        // way when the farm is ordered 0.1 seconds later.
        Structure headquarters = Home.GetStructureByBuildingSubtype("headquarters")!;
        Order(game, Upgrade(headquarters));
        game.Settle();
        Order(game, new UseBoostItemTask("boost_3m", headquarters, ActionLocation.BoostPanel));
        StructureMold farm = MoldManager.Get()!.FindMold<StructureMold>("hydroponicfarm")!;
        Order(game, new BuildStructureTaskSLV(farm.subtype, SensiblePlayer.FindPlot(farm)));
    }

    /// <summary>
    /// The queue has to be filled before Study gives its order, or the research would not be held
    /// up by it.
    /// </summary>
    private static void FinishResearch(LinklessGame game)
    {
        KeepBusy(game);
        Finish(game, Study(game));
    }

    /// <summary>
    /// Begins the first research that can be raised now and returns the player's own entry for it,
    /// whose timer and level the callers go on to read. It fails if no research is possible.
    /// </summary>
    private static Research Study(LinklessGame game)
    {
        string subtype = MoldManager.Get()!.GetMolds<ResearchMold>()!.Select(one => one.subtype)
            .First(one => SharedResearchUtils.ValidateUpgrade(one) == ResearchValidationResult.Success);
        // The order comes before the lookup, as a research that was never begun might have no
        // entry yet.
        Order(game, new UpgradeResearchTask(subtype));
        return Player.research.Get(subtype)!;
    }

    /// <summary>
    /// Orders the free finish in the first second in which it is offered. With 300 free seconds and
    /// an end at 1000, that is second 700.
    /// </summary>
    private static void Finish(LinklessGame game, IBoost work)
    {
        // Without this the completion time would still be the client's guess, and the free finish
        // could come a little too early for the server.
        game.Settle();
        game.PassTo(work.GetTimer()!.GetCompletionTime() - CountFreeSeconds());
        Order(game, new InstantFinishTask(work));
    }

    /// <summary>The end of a work that costs nothing to finish.</summary>
    private static long CountFreeSeconds() => Enumerable.Range(1, 3600).TakeWhile(seconds => Player.CheckInstantFinish(seconds)).Last();

    /// <summary>What has ended by itself before the order is there is not raised once more, and costs nothing.</summary>
    private static void PayForLastSeconds(LinklessGame game)
    {
        // Three things have to hold at the end: the level has risen by one, not two, and the price
        // has been paid back in full.
        string premium = SharedPlayerUtils.GetService<ICostService>()!.GetPremiumCurrencySubtype()!;
        Research research = Study(game);
        // The level and the currency are noted only after the start of the research has been
        // settled, so that its own costs are not counted among those of the finish.
        game.Settle();
        (int next, long owned) = (research.Level + 1, Player.CurrencySet.Quantity(premium));
        // A minute more than is free, so that the finish has a price.
        long rest = CountFreeSeconds() + 60;
        game.PassTo(research.GetTimer()!.GetCompletionTime() - rest);
        // The order arrives 40 seconds after the work has ended by itself. If 300 seconds are
        // free, it is given 360 before the end and travels for 400.
        game.Link = new SlowLink(up: TimeSpan.FromSeconds(rest + 40), down: TimeSpan.FromSeconds(0.3));
        Order(game, new UpgradeResearchTask(research.subtype, instantUpgrade: true));
        // The client pays at once, without waiting for the server. Unless this holds, the
        // repayment checked below would prove nothing.
        Assert.True(Player.CurrencySet.Quantity(premium) < owned);
        game.Link = new SlowLink(up: TimeSpan.Zero, down: TimeSpan.Zero);
        game.Settle();
        // The same amount as before shows that the price came back, and the level that the
        // research was not raised twice.
        Assert.Equal((next, owned), (research.Level, Player.CurrencySet.Quantity(premium)));
    }

    /// <summary>
    /// Here the client's own clock ends the first upgrade, and the second is ordered within 0.05
    /// seconds of that.
    /// </summary>
    private static void UpgradeAgain(LinklessGame game)
    {
        Structure site = FindSite();
        KeepBusy(game);
        Order(game, Upgrade(site));
        // The completion time that is read next has to be the server's, since the queue has made
        // the upgrade begin late.
        game.Settle();
        game.PassTo(site.GetTimer()!.GetCompletionTime() - 1);
        PassUntil(game, () => !site.IsUpgrading());
        // The site is searched anew, as the one just finished may not be open to a further
        // upgrade.
        Order(game, Upgrade(FindSite()));
    }

    /// <summary>The orders are so late that the server begins all of it later.</summary>
    private static void WorkWhileSilent(LinklessGame game)
    {
        // Only the research is held up for 50 seconds. The link is quick again right after, with
        // no Settle between, so the later orders are given while the first is still under way.
        game.Link = new SlowLink(up: TimeSpan.FromSeconds(50), down: TimeSpan.FromSeconds(0.3));
        Study(game);
        game.Link = new SlowLink(up: TimeSpan.FromSeconds(0.3), down: TimeSpan.FromSeconds(0.3));
        Structure port = Home.structures.First(one => one.Drone?.GetState() == Drone.DroneState.Idle);
        Order(game, new StartDroneTask(port, port.Drone!.missions[0].subtype));
        // Missions are tried one by one, and the first that the client allows is started.
        Order(game, Player.missions.Select(one => new MissionStartTask(one, isInstantComplete: false)).First(one => one.Validate()));
    }

    /// <summary>
    /// The 50 recruits are begun by the client at once and by the server some 50 seconds later, so
    /// the queue's end has to be moved.
    /// </summary>
    private static void TrainWhileSilent(LinklessGame game)
    {
        OrderInSilence(game, new ProduceUnitTask(Home.GetStructureByBuildingSubtype("barracks")!, Infantry, 50));
        // What the server has told in the silence was out of date when it came, so the client asks again some seconds later.
        game.Pass(TimeSpan.FromSeconds(10));
    }

    /// <summary>
    /// Flies, collects late and flies again. The collecting is what goes through the silence.
    /// </summary>
    private static void FlyAgain(LinklessGame game)
    {
        Structure port = Home.structures.First(one => one.Drone?.GetState() == Drone.DroneState.Idle);
        Order(game, Fly());
        game.Settle();
        game.PassTo(port.Drone!.CompleteTime!.Value);
        OrderInSilence(game, new CollectDroneTask(port));
        // CompleteTime is read again here, because the value from before the collecting belongs to
        // the flight that is over.
        game.PassTo(port.Drone.CompleteTime!.Value);
        Order(game, Fly());

        StartDroneTask Fly() => new(port, port.Drone!.missions[0].subtype);
    }

    /// <summary>
    /// Begins an operation through the silence and once more in the second in which its cooldown
    /// ends. That second is right only if the client has taken over the server's later count.
    /// </summary>
    private static void OperateAgain(LinklessGame game)
    {
        Research operation = Player.research.First(one => one.GetCurrentLevel()?.buffs.Count > 0);
        OrderInSilence(game, Begin());
        game.PassTo(operation.CooldownTime);
        Order(game, Begin());

        OperationsBuffTask Begin() => new(operation, operation.subtype);
    }

    /// <summary>The server has the next level by then, which gives more.</summary>
    private static void OperateWithNewLevel(LinklessGame game)
    {
        // The operation must be usable at its present level and open to an upgrade as well, since
        // the scenario does both with the same one.
        Research operation = Player.research.First(one => one.GetCurrentLevel()?.buffs.Count > 0
            && SharedResearchUtils.ValidateUpgrade(one.subtype) == ResearchValidationResult.Success);
        Order(game, new UpgradeResearchTask(operation.subtype));
        game.Settle();
        game.PassTo(operation.GetTimer()!.GetCompletionTime() - 1);
        // Given one second before the research ends and three seconds on its way, the order
        // arrives two seconds after the end.
        game.Link = new SlowLink(up: TimeSpan.FromSeconds(3), down: TimeSpan.FromSeconds(0.3));
        Order(game, new OperationsBuffTask(operation, operation.subtype));
    }

    /// <summary>
    /// The task is chosen by the kind of item, so one scenario serves for boosts, VIP time and the
    /// rest. The player has to own the item.
    /// </summary>
    private static void UseInSilence(LinklessGame game, string subtype)
    {
        Item item = Player.Inventory.GetItems().First(one => one.subtype == subtype);
        OrderInSilence(game, ItemUtils.IdentifyItemTaskType(item, ActionLocation.Inventory, quantity: 1)!);
        // The game looks again until an answer is not too old for it.
        game.PassTo(game.Now + CommonTimeUtils.SecondsPerMinute);
    }

    /// <summary>The order is so late that the server counts from a later second.</summary>
    private static void OrderInSilence(LinklessGame game, BaseTask task)
    {
        // Takes the place of whatever link was set before, and leaves the usual one of 0.3 seconds
        // behind.
        game.Link = new SlowLink(up: TimeSpan.FromSeconds(50), down: TimeSpan.FromSeconds(0.3));
        Order(game, task);
        // Has to come before the link is changed back. On return the late order has been answered.
        game.Settle();
        game.Link = new SlowLink(up: TimeSpan.FromSeconds(0.3), down: TimeSpan.FromSeconds(0.3));
    }

    /// <summary>It is the first order that is late.</summary>
    private static void TrainMore(LinklessGame game)
    {
        game.Link = null;
        Order(game, Train());
        // Up to one second before the first five are ready. The next order then takes three
        // seconds and arrives two after their end, when the client had still seen a busy queue.
        game.PassTo(Home.GetProductionQueue("infantry")!.FinishTime - 1);
        game.Link = new SlowLink(up: TimeSpan.FromSeconds(3), down: TimeSpan.FromSeconds(0.3));
        Order(game, Train());

        static ProduceUnitTask Train() => new(Home.GetStructureByBuildingSubtype("barracks")!, Infantry, 5);
    }

    /// <summary>
    /// The recruits are counted by the client before the server can have been asked about them.
    /// </summary>
    private static void MarchWithRecruits(LinklessGame game)
    {
        KeepBusy(game);
        Order(game, new ProduceUnitTask(Home.GetStructureByBuildingSubtype("barracks")!, Infantry, 5));
        game.Settle();
        ProductionQueue queue = Home.GetProductionQueue("infantry")!;
        // Goes close to the end first, and then in small steps until the client itself has emptied
        // the queue.
        game.PassTo(queue.FinishTime - 1);
        PassUntil(game, queue.IsEmpty);
        // The count is taken only now, so that the new recruits are in it. The march would do
        // without them otherwise, and the case would not be tested.
        March(game, Home.GetUnitCountByUnit(Infantry));
    }

    /// <summary>The player hears of it in the next minute, in which there was nothing to rest from.</summary>
    private static void Hunt(LinklessGame game)
    {
        // A march is prepared for each monster in turn until one passes the check. The rest are
        // never built, as the sequence is read only as far as needed.
        MarchTask hunt = game.Look(Home.X, Home.Y)!.GetLocations()!.Where(one => one.IsMonsterTile()).Select(monster =>
        {
            var staging = new StagingMarch(Player.GetRealmUid(), new RealmVector(monster.X, monster.Y), MarchIntent.Hunt, (Player?)null);
            staging.SetOrigin(Home);
            staging.SetChainAttacks(1);
            March march = staging.CreateMarch()!;
            march.carriers.Add(new AssignedCarrier(Player.marchCarriers.First(one => SharedCarrierUtils.IsCarrierAvailable(Player, one))));
            march.Hero = Home.GetDeployableHero();
            return new MarchTask(staging, ActionLocation.March);
        }).First(one => one.Validate());
        Order(game, hunt);
        game.Settle();
        // Orders still arrive at once, but the news of the hunt is held back for a minute.
        game.Link = new SlowLink(up: TimeSpan.Zero, down: TimeSpan.FromMinutes(1));
        game.PassTo(Player.marches[^1].StageCompleteTime + 1);
        // The long delay has to end before the Settle, or the news of the next steps would be late
        // as well.
        game.Link = new SlowLink(up: TimeSpan.Zero, down: TimeSpan.Zero);
        // News that comes with a minute lets the client look too early, and once more a second later.
        game.Settle();
        game.PassTo(game.Now + 1);
    }

    /// <summary>
    /// Sends infantry with the first free carrier, by default to the tile three to the right of
    /// home. The march returned is the one on the client; read its times only after a Settle if the
    /// server's are wanted. It fails if no carrier is free.
    /// </summary>
    private static March March(LinklessGame game, long troops, MarchIntent intent = MarchIntent.Contest, City? target = null)
    {
        var tile = new RealmVector(target?.X ?? Home.X + 3, target?.Y ?? Home.Y);
        var staging = new StagingMarch(Player.GetRealmUid(), tile, intent, (Player?)null);
        staging.SetOrigin(Home);
        March march = staging.CreateMarch()!;
        march.carriers.Add(new AssignedCarrier(Player.marchCarriers.First(one => SharedCarrierUtils.IsCarrierAvailable(Player, one))));
        march.AdjustUnit(Infantry, troops);
        Order(game, new MarchTask(staging, ActionLocation.March));
        return march;
    }

    /// <summary>Whoever is on the way eats nothing at home.</summary>
    private static void MarchBeforeMinute(LinklessGame game)
    {
        // All the infantry leaves in the last second, so the two sides would count another number
        // of eaters if they put the march into different minutes.
        PassToEndOf(game, CommonTimeUtils.SecondsPerMinute);
        March(game, Home.GetUnitCountByUnit(Infantry));
    }

    /// <summary>The first one fills the day's trial and is refused, so it is the second one that counts.</summary>
    private static void HastenTwice(LinklessGame game)
    {
        // The trial is brought to one short of its end first. With a maximum of 5 the loop stops
        // at 4, and the very next item completes it.
        Trial trial = Player.dailyTrials.Get("trial_use_items")!;
        Item food = Player.Inventory.Get("currency4_30k", 0)!;
        while (trial.Progress < trial.MaxProgress - 1)
            Order(game, new UsePlayerItemTaskSLV(food, ActionType.Default, ActionLocation.Inventory));
        March march = March(game, 1);
        game.Settle();
        // With eight seconds left, the first boost takes away so much that the second comes too
        // late to go with it as the client had reckoned.
        game.PassTo(march.StageCompleteTime - 8);
        Order(game, new UseMarchItemTask("march_50_percent_boost", march.Id, ActionLocation.March));
        Order(game, new UseMarchItemTask("march_25_percent_boost", march.Id, ActionLocation.March));
        // Complete on the client already, before the server has said anything.
        Assert.True(trial.IsComplete);
        game.Settle();
        // Makes sure that the refusal did happen. Without it the check on the trial below would
        // pass for the wrong reason.
        Assert.Contains("Refunding march item: march_50_percent_boost", game.Troubles);
        Assert.True(trial.IsComplete);
    }

    /// <summary>Others are warned of a march before it arrives, so it leaves later than other orders count.</summary>
    private static void MarchInSilence(LinklessGame game)
    {
        // The order is 20 seconds on its way, yet the march counts from 15 or 16 seconds after it
        // was given. So about five seconds are counted back, not the whole delay.
        game.Link = new SlowLink(up: TimeSpan.FromSeconds(20), down: TimeSpan.FromSeconds(0.3));
        long ordered = game.Now;
        March march = March(game, 1);
        // Until the answer is there, StageStartTime is the client's own value.
        game.Settle();
        Assert.InRange(march.StageStartTime, ordered + 15, ordered + 16);
    }

    /// <summary>
    /// The start is read after the Settle, so the recall falls into the third second of a march
    /// that both sides know.
    /// </summary>
    private static void TurnBack(LinklessGame game)
    {
        March march = March(game, 1);
        game.Settle();
        game.PassTo(march.StageStartTime + 3);
        Order(game, new RecallMarchTask(march, ActionLocation.March));
    }

    /// <summary>The march begins here only with the answer, and then they are off already.</summary>
    private static void TakeBootsOff(LinklessGame game)
    {
        // No Settle stands between the two, so the boots are off on the client before the march
        // has been confirmed.
        March(game, 1);
        Order(game, new UnequipItemTask(Player.GetHero()!.equipped.Get("gear_storm_boots_set")!));
    }

    private static void CollectInNewMinute(LinklessGame game)
    {
        // Goes to the first second of the next minute: from 130 to 180, and from 120 to 180 too,
        // as a minute that has just begun is not taken.
        game.PassTo(game.Now - (game.Now % CommonTimeUtils.SecondsPerMinute) + CommonTimeUtils.SecondsPerMinute);
        Order(game, new CollectResourcesTask());
    }

    /// <summary>The server's word on the first comes when the next lie there.</summary>
    private static void HealAgain(LinklessGame game)
    {
        // Three orders in a row with no Settle: one to heal, one item that ends it, and one to
        // heal again in the queue that is free on the client only.
        Order(game, Heal(1));
        string hurry = Player.Inventory.GetItems().First(one => one.Category?.subtype == "category_hospital_speedup").subtype;
        Order(game, new UseBoostItemTask(hurry, Home.GetProductionQueue(ProductionQueue.HospitalSubtype)!, ActionLocation.BoostPanel, 1));
        Order(game, Heal(1));
    }

    /// <summary>
    /// Takes the wounded from the first entry of the first hospital, so there has to be a hospital
    /// with somebody in it, and at least as many as are asked for.
    /// </summary>
    private static HealUnitTask Heal(long quantity)
    {
        Structure bay = Home.structures.First(one => one.IsHospital());
        return new HealUnitTask(bay, [bay.units[0].Copy(quantity)!]);
    }

    /// <summary>The server waits for a late order, but not so long.</summary>
    private static void HealMore(LinklessGame game)
    {
        game.Link = null;
        Order(game, Heal(5));
        game.PassTo(Home.GetProductionQueue(ProductionQueue.HospitalSubtype)!.FinishTime - 1);
        // Sent one second before the first five are well, the order arrives eight seconds after
        // that.
        game.Link = new SlowLink(up: TimeSpan.FromSeconds(9), down: TimeSpan.FromSeconds(0.3));
        Order(game, Heal(7));
    }

    /// <summary>Something else has happened to the player by then, so the server has gone past the end of the treatment.</summary>
    private static void HealFew(LinklessGame game)
    {
        (long uid, long before) = (Player.UniqueId, Home.GetUnitCountByUnit(Infantry));
        // The count at home was taken before this, so that the two can be told from those who were
        // there already.
        game.Link = new SlowLink(up: TimeSpan.FromSeconds(9), down: TimeSpan.FromSeconds(0.3));
        Order(game, Heal(2));
        game.PassTo(Home.GetProductionQueue(ProductionQueue.HospitalSubtype)!.FinishTime + 2);
        // Brings the server's player up to the present while the order to heal may still be on its
        // way.
        game.Do((store, world) => world.PassTime(store, uid));
        game.Settle();
        game.Pass(TimeSpan.FromSeconds(10));
        // Exactly two more: they are neither lost by the late order nor counted twice.
        Assert.Equal(before + 2, Home.GetUnitCountByUnit(Infantry));
    }

    /// <summary>On the server the battle comes first.</summary>
    private static void HealInBattle(LinklessGame game)
    {
        // The client orders one second before the attack arrives. With four seconds on the way,
        // the order reaches the server three seconds after it.
        game.PassTo(Attack(game) - 1);
        game.Link = new SlowLink(up: TimeSpan.FromSeconds(4), down: TimeSpan.FromSeconds(0.3));
        Order(game, Heal(5));
    }

    /// <summary>The server knows it no more when the next order comes.</summary>
    private static void TakeDownStructure(LinklessGame game)
    {
        // Both conditions matter: the structure must hold something, so that collecting from it
        // would be worth refusing, and it must be one that can be taken down.
        Structure rig = Home.structures.First(
            one => one.CurrencySet.GetCurrencies().Exists(goods => goods.Quantity > 0) && Demolish(one).Validate());
        Order(game, Demolish(rig));
        // The client has to refuse these two by itself, as no answer has come yet. Collecting from
        // the whole city stays allowed and must leave this structure out.
        Assert.False(new CollectResourcesTask(rig).Validate());
        Assert.False(Upgrade(rig).Validate());
        Order(game, new CollectResourcesTask());
    }

    /// <summary>The server has yet to number it.</summary>
    private static void TakeDownNewStructure(LinklessGame game)
    {
        // A builder has to be free, or the new structure could not be ordered.
        PassUpgrades(game);
        StructureMold farm = MoldManager.Get()!.FindMold<StructureMold>("hydroponicfarm")!;
        var building = new BuildStructureTaskSLV(farm.subtype, SensiblePlayer.FindPlot(farm), instantFinish: true);
        Order(game, building);
        // The structure comes from the task itself, which has set it on the client as it was
        // executed. The server has not confirmed it yet.
        Order(game, Demolish(building.Structure!));
        game.Settle();
        Assert.DoesNotContain(building.Structure, Home.structures);
    }

    /// <summary>The shield has been asked for first, so the rally ends it.</summary>
    private static void RallyBehindShield(LinklessGame game)
    {
        // The rally is prepared before the shield is ordered, so that the two orders follow each
        // other with nothing between them.
        CreateRallyTask rally = CallRally(game);
        Order(game, new UseShieldItemTaskSLV("shield_8h", Home, ActionLocation.Inventory));
        Order(game, rally);
    }

    /// <summary>The shield comes after all.</summary>
    private static void RefuseRallyBehindShield(LinklessGame game)
    {
        CreateRallyTask rally = CallRally(game);
        Order(game, new UseShieldItemTaskSLV("shield_8h", Home, ActionLocation.Inventory));
        // Together with the 0.1 seconds in Order this makes 0.4: the shield has reached the server
        // after 0.3, but its answer needs 0.6.
        game.Pass(TimeSpan.FromSeconds(0.3));
        Assert.NotNull(game.DoRefused(rally));
        // The client had ended the shield for the rally that was refused, so it has to be there
        // again.
        Assert.True(Home.HasShield());
    }

    /// <summary>The news that the last one has left would take the next one along.</summary>
    private static void CallNextRally(LinklessGame game)
    {
        // Prepared early but kept back, so that it can be given in the very second in which the
        // first one leaves.
        CreateRallyTask next = CallRally(game);
        Order(game, CallRally(game));
        game.Settle();
        game.PassTo(SharedRallyUtils.FindRoom(Player)!.RallyStartTime);
        // It is the client that refuses here, before anything is sent. Called directly, because
        // Order would fail on a refusal.
        Assert.False(next.Execute());
    }

    /// <summary>
    /// Only prepares a rally against the first place nearby that has troops, with one free carrier
    /// and the shortest briefing. The caller gives the order when the moment has come.
    /// </summary>
    private static CreateRallyTask CallRally(LinklessGame game)
    {
        Location camp = game.Look(Home.X, Home.Y)!.GetLocations()!.First(one => one.HasUnits());
        Carrier carrier = Player.marchCarriers.First(one => SharedCarrierUtils.IsCarrierAvailable(Player, one));
        return new CreateRallyTask(
            SharedRallyUtils.FindRoom(Player), [new AssignedCarrier(carrier)],
            new RallyTarget(camp.X, camp.Y, "location", camp.subtype, 0), BriefingDuration.BriefingShort);
    }

    /// <summary>The outposts stay behind, and what lies in them is collected. The player hears of it in the next minute.</summary>
    private static void MoveAway(LinklessGame game)
    {
        const string Ticket = "city_relocate";
        long next = Player.NetworkRealm!.relocateAllowed[0].Realm;
        (int X, int Y) free = default;
        (long owner, int x, int y) = (Player.UniqueId, Home.X, Home.Y);
        // The free place is searched on the server's map, close to where the city stands now, and
        // the ticket is put into the server's inventory.
        game.Do((store, world) =>
        {
            free = world.OpenMap(store).FindFree(next, x, y, room: 1)!.Value;
            world.Visit(store, owner, player => player.Inventory.AddItem(Ticket, 1, ignoreMax: true));
        });
        // The client knows nothing of the ticket until it has entered anew.
        game.EnterAt(game.Now);
        // The other region is asked for beforehand, while there is still time before the last
        // second of the minute.
        RealmController.Get()!.GetRealmCache(next, autoRequestRealm: true);
        PassToEndOf(game, CommonTimeUtils.SecondsPerMinute);
        Order(game, new CityRelocateTask(Ticket, free.X, free.Y, next, "generic"));
        game.Settle();
        Assert.Equal(next, Player.GetRealmUid());
        // Given to the client's player only. The comparison at the end shows whether the server's
        // player has the same.
        WelcomeGift.Give(Player, WelcomeGift.AfterMove);
    }

    /// <summary>The player hears in the next minute that it is gone.</summary>
    private static void TakeDownOutpost(LinklessGame game)
    {
        // Picked for its production, since an outpost that yields nothing would not show in which
        // minute it stopped.
        City outpost = Player.cities.First(
            one => one != Home && one.structures.Exists(two => two.GetCurrentLevel()?.GeneratedResources.Count > 0));
        PassToEndOf(game, CommonTimeUtils.SecondsPerMinute);
        Order(game, new DemolishCityTask(outpost));
        game.Settle();
        // The end has to fall so late in a minute that the news, six seconds on its way, comes in
        // the next: 55 becomes 61, and 59 becomes 65.
        Assert.InRange(outpost.DemolitionCompleteTime % CommonTimeUtils.SecondsPerMinute, 55, 59);
        game.Link = new SlowLink(up: TimeSpan.Zero, down: TimeSpan.FromSeconds(6));
        game.PassTo(outpost.DemolitionCompleteTime + 20);
        Assert.DoesNotContain(outpost, Player.cities);
    }

    /// <summary>The march has been ordered first, so the shield stands, though the march's answer ends one.</summary>
    private static void ShieldBehindMarch(LinklessGame game)
    {
        // Neither the player nor a friend will do, as the march has to be one that may be sent
        // against another player.
        Player enemy = game.Look(Home.X, Home.Y)!.GetPlayers()!
            .First(one => one.UniqueId != Player.UniqueId && !one.IsFriendlyWith(Player));
        March(game, 1, MarchIntent.AttackPlayerRaid, enemy.GetHome());
        Order(game, new UseShieldItemTaskSLV("shield_8h", Home, ActionLocation.Inventory));
        game.Settle();
        Assert.True(Home.HasShield());
    }

    /// <summary>
    /// The order leaves 0.2 seconds before the day ends and travels for 0.3, so it arrives on the
    /// next day.
    /// </summary>
    private static void TakeGift(LinklessGame game)
    {
        PassToMidnight(game);
        Order(game, new CollectPeriodicRewardTask(delayRewardGrant: false));
    }

    /// <summary>The server waits for the second in which the player is already.</summary>
    private static void TakeGiftEarly(LinklessGame game)
    {
        // At least a day ahead of both the present and the next due time, so that the gift is
        // certainly not open before.
        long due = Math.Max(game.Now, Player.NextPeriodTime) + CommonTimeUtils.SecondsPerDay;
        Change(game, player => player.NextPeriodTime = due);
        game.PassTo(due - 2);
        // The client's clock now runs two seconds ahead of the game's, and for it the gift is due.
        TimerManager.Instance()!.SetServerTime(due);
        Order(game, new CollectPeriodicRewardTask(delayRewardGrant: false));
        game.Settle();
        Assert.True(Player.NextPeriodTime > due);
        // The clock is set right again, as the comparison at the end would otherwise look at two
        // different seconds.
        TimerManager.Instance()!.SetServerTime(game.Now);
    }

    /// <summary>The server looks back no further than to the new day, and what was taken counts as that one's.</summary>
    private static void TakeInSilence(LinklessGame game, Func<BaseTask> take, Func<bool>? isThere = null)
    {
        // Ordered in the last second of the day, the task arrives 50 seconds later, well into the
        // next one.
        PassToMidnight(game);
        OrderInSilence(game, take());
        game.Pass(TimeSpan.FromSeconds(5));
        // A fresh task is made for the check, which is why a function is passed and not a task.
        // Where validating would not tell, as with the wheel that can also be paid for, isThere
        // gives the answer instead.
        Assert.False(isThere?.Invoke() ?? take().Validate(), "The game offers what the server would refuse.");
    }

    /// <summary>Whoever takes today's in the last second can take tomorrow's a moment later.</summary>
    private static void TakeEachDay(LinklessGame game, Func<BaseTask> take, Func<bool>? isThere = null)
    {
        PassToMidnight(game);
        Order(game, take());
        game.Settle();
        // Two seconds are enough to get over midnight, since the first order was given in the
        // day's last second.
        game.Pass(TimeSpan.FromSeconds(2));
        Assert.True(isThere?.Invoke() ?? take().Validate(), "There is nothing on the next day.");
        Order(game, take());
    }

    /// <summary>The wheel's window books what was won.</summary>
    private static SpinTask Turn(Action<Reward>? show = null)
    {
        var turn = new SpinTask(highSpin: false);
        // The prize is multiplied by the quantity before it is handed on. Without a show of its
        // own the caller has it booked at once, in place of the window.
        turn.SpinResultEvent.Add((_, result) => (show ?? Book)(result!.reward!.Reward!.Multiply(result.quantity)));
        return turn;
    }

    /// <summary>
    /// Changes the client's player only, as the server has booked its own side with the turn.
    /// </summary>
    private static void Book(Reward won) => Player.Controller!.GrantReward(won, RewardSource.Spin);

    /// <summary>The server has booked the prize, which the client must not take for a difference.</summary>
    private static void OrderBeforePrize(LinklessGame game)
    {
        Reward? won = null;
        // Keeps the prize instead of booking it, so that the client is behind the server while the
        // next order goes out.
        Order(game, Turn(prize => won = prize));
        OrderAsMinuteBegins(game);
        game.Settle();
        game.PassTo(game.Now + 5);
        // Has to come after the Settle, as the prize is known only with the answer, and before the
        // end, as the sides would differ without it.
        Book(won!);
    }

    /// <summary>Whatever the reason was.</summary>
    private static void OrderAfterMiscount(LinklessGame game)
    {
        long uid = Player.UniqueId;
        // The treatment and the march are there to be changed below: without them the server would
        // have neither a hospital queue nor a march to alter.
        Order(game, Heal(5));
        March march = March(game, troops: 10);
        game.Settle();
        // Unlike Change, this does not let the client enter anew. It learns of the differences
        // only through the order that follows.
        game.Do((store, world) => world.Visit(store, uid, player =>
        {
            City home = player.GetHome()!;
            home.Health -= 10;
            player.GetMarch(march.Id)!.StageCompleteTime += 300;
            player.CurrencySet.Subtract("currency4", 7, RewardSource.Unknown);
            player.Inventory.AddItem("shield_8h", 2, ignoreMax: true);
            player.AdjustCounter("currency4_generated", 3);
            player.challengeContrib.First(one => one.IsActive()).AddPoints(11);
            player.dailyTrials.First(one => !one.IsComplete).AddProgress(1);
            home.GetUnit(Infantry)!.Quantity -= 4;
            home.GetDeployableHero()!.Energy -= 6;
            home.GetDeployableHero()!.Xp -= 8;
            home.structures.First(one => one.IsHospital()).units[0].Quantity += 9;
            home.structures.First(one => one.CurrencySet.ContainsCurrency()).CurrencySet.GetCurrencies()[0].Quantity++;
            home.GetProductionQueue(ProductionQueue.HospitalSubtype)!.units[0].Quantity--;
            // Troops and other things that count for power have been altered directly, so the sum
            // is worked out again.
            player.Controller!.CalculatePower(PowerChangeSource.Init);
        }));
        // The answer to this order is the client's chance to find the differences and put them
        // right without loading anew.
        OrderAsMinuteBegins(game);
    }

    /// <summary>
    /// Given at second 59.8 and 0.3 seconds on its way, the order arrives at 60.1, so the minute
    /// has changed between sending and arriving.
    /// </summary>
    private static void OrderAsMinuteBegins(LinklessGame game)
    {
        PassToEndOf(game, CommonTimeUtils.SecondsPerMinute);
        Order(game, new PlayerPreferenceSetTask("tutorial", "{}"));
    }

    /// <summary>The server would take the place in the old list for one in the new.</summary>
    private static void StartMission(LinklessGame game, Action<LinklessGame> renew)
    {
        // The list is copied, as the renewal replaces what the player is offered. At least two
        // have to be there, for the first is started and the last is tried later.
        Mission[] offered = [.. Player.missions.Where(one => one.Category?.RequireAlliance == false && one.Duration > 0)];
        Order(game, new MissionStartTask(offered[0], isInstantComplete: false));
        game.Settle();
        game.PassTo(offered[0].GetTimer()!.GetCompletionTime());
        // Returns while the new list is still on its way, so the client has the old one.
        renew(game);
        // Until the new list is there, the client must neither start nor collect a mission. Both
        // are called directly, as a refusal is what is wanted.
        Assert.False(new MissionStartTask(offered[^1], isInstantComplete: false).Execute());
        Assert.False(new MissionCollectTask(offered[0]).Execute());
        game.Settle();
        // The mission is looked up again in the list that has come, not taken from the copy.
        Order(game, new MissionCollectTask(Player.missions.First(one => one.IsCompleted())));
    }

    /// <summary>
    /// The paper is bought with shards and used 0.1 seconds later, before the purchase has been
    /// answered.
    /// </summary>
    private static void RenewByItem(LinklessGame game)
    {
        const string Paper = "new_missions_category1";
        Order(game, new BuyItemTask(Paper, 1, Item.Create(Paper, 1)!.GetItemCostIndex(CurrencyType.Shards),
            ActionLocation.Trials, ActionType.Buy));
        Order(game, new UsePlayerItemTaskSLV(Player.Inventory.Get(Paper, 0)!, ActionType.TrialRefresh, ActionLocation.Trials));
    }

    /// <summary>
    /// Asks for the list in the second in which it is due, and lets 0.1 seconds pass so that the
    /// request is under way but not answered.
    /// </summary>
    private static void RenewByClock(LinklessGame game)
    {
        game.PassTo(Player.Controller!.GetMissionController().GetNextMissionRefresh());
        Player.Controller!.GetMissionController().RequestMissions();
        game.Pass(TimeSpan.FromSeconds(0.1));
    }

    /// <summary>
    /// The client gives the order, and the server lets the prisoner go before it arrives.
    /// </summary>
    private static void Execute(LinklessGame game)
    {
        Hero prisoner = Player.GetCapturedHeroes().First(one => one.Level >= HeroExecuteTask.ExecuteLevel);
        (long owner, long uid) = (Player.UniqueId, prisoner.UniqueIdObject.GetUniqueId());
        // Called directly, so that no time passes before the server's side is changed. The hero is
        // found there by his number, as the server has a player of its own.
        Assert.True(new HeroExecuteTask(prisoner).Execute());
        game.Do((store, world) => world.Visit(store, owner, player =>
            SharedHeroUtils.LeavePrison(player, player.GetCapturedHeroes().First(one => one.UniqueIdObject.GetUniqueId() == uid))));
    }

    private static void CollectInRaid(LinklessGame game)
    {
        // The first order is given 0.1 seconds before the attack arrives, and each one after it
        // 0.1 later, so they fall on both sides of that moment.
        game.PassTo(Attack(game) - 1);
        game.Pass(TimeSpan.FromSeconds(0.9));
        // The structures are put into an array first, because each order empties one and so
        // changes what the filter would find.
        foreach (Structure one in Home.structures.Where(one =>
            one.CurrencySet.GetCurrencies().Exists(goods => goods.Quantity > 0)).ToArray())
            Order(game, new CollectResourcesTask(one));
    }

    /// <summary>In the minute's first second the minute comes first, and before it the raid, though the player hears of it later.</summary>
    private static void GetRaided(LinklessGame game, int second, double delay)
    {
        // The first attack only serves to measure how long the way is. Twice that time is waited,
        // so that it is over before the second one is sent.
        long way = Attack(game) - game.Now;
        game.PassTo(game.Now + (2 * way));
        // Waits until an attack sent now arrives in the wanted second. With now 1000, a way of 90
        // and second 58, 1032 leaves 12, so it is sent at 1048 and arrives at 1138, which is 58
        // seconds into a minute.
        game.PassTo(game.Now + CommonTimeUtils.SecondsPerMinute - ((game.Now + way - second) % CommonTimeUtils.SecondsPerMinute));
        long arrival = Attack(game);
        Assert.Equal(second, arrival % CommonTimeUtils.SecondsPerMinute);
        // Set only for the news of the raid. With second 58 and a delay of 3 it comes one second
        // into the next minute.
        game.Link = new SlowLink(up: TimeSpan.Zero, down: TimeSpan.FromSeconds(delay));
        game.PassTo(arrival + 6);
    }

    /// <returns>The second in which the enemies arrive.</returns>
    private static long Attack(LinklessGame game)
    {
        // The time is read from the server's next march, so no other march may be due before the
        // attack.
        long arrival = 0;
        game.Do("attack 50000");
        game.Do((store, _) => arrival = store.Marches.Next()!.Time);
        return arrival;
    }

    /// <summary>
    /// The collecting follows 0.1 seconds behind the demolition, while the client still waits for
    /// its answer.
    /// </summary>
    private static void CollectWhileDemolishing(LinklessGame game)
    {
        Structure farm = Home.structures.First(IsProducer);
        Order(game, Demolish(farm));
        Order(game, new CollectResourcesTask());
        game.Settle();
        Assert.DoesNotContain(farm, Home.structures);
    }

    /// <summary>It is empty then, but produces nothing more.</summary>
    private static void TakeDownBeforeMinute(LinklessGame game)
    {
        // A whole day lets the structure fill up before it is taken down.
        game.Pass(TimeSpan.FromDays(1));
        Structure farm = Home.structures.First(IsProducer);
        // The counter is named after the goods, as in currency4_generated for currency4.
        string generated = farm.CurrencySet.GetCurrencies()[0].subtype + "_generated";
        long before = Player.GetCounterQuantity(generated);
        // Goes to second 59 of the present minute: from 125 to 179.
        game.PassTo(game.Now + 59 - (game.Now % 60));
        game.Link = new SlowLink(up: TimeSpan.FromSeconds(4), down: TimeSpan.FromSeconds(0.3));
        Order(game, Demolish(farm));
        // The new minute has begun by now, at about second 62, but the order needs four seconds
        // and has not arrived. So the structure still stands, and the unchanged counter shows that
        // the client has let it produce nothing.
        game.Pass(TimeSpan.FromSeconds(3));
        Assert.Contains(farm, Home.structures);
        Assert.Equal(before, Player.GetCounterQuantity(generated));
    }

    /// <summary>
    /// Goes by what the structure can hold and by whether it may be taken down, as callers need
    /// both.
    /// </summary>
    private static bool IsProducer(Structure one) => one.CurrencySet.ContainsCurrency() && Demolish(one).Validate();

    /// <summary>
    /// Only makes the task, so that it can also be used to ask whether the demolition is allowed.
    /// </summary>
    private static DemolishStructureTask Demolish(Structure one) => new(Home, one);

    /// <summary>
    /// The first turn uses up the free one, so that the one in the day's last second has to be paid
    /// for.
    /// </summary>
    private static void PayForTurn(LinklessGame game)
    {
        Order(game, Turn());
        game.Settle();
        PassToMidnight(game);
        Order(game, Turn());
    }

    /// <summary>
    /// A day ends where the seconds of the clock divide evenly by the length of a day.
    /// </summary>
    private static void PassToMidnight(LinklessGame game) => PassToEndOf(game, CommonTimeUtils.SecondsPerDay);

    /// <summary>Into the last second of a minute or day.</summary>
    private static void PassToEndOf(LinklessGame game, long seconds)
    {
        // From 130 with a minute of 60 this goes to 179, and the next line to 179.8. In the last
        // second already, it stays there and does not skip to the next minute.
        game.PassTo(game.Now - (game.Now % seconds) + seconds - 1);
        game.Pass(TimeSpan.FromSeconds(0.8));
    }
}
