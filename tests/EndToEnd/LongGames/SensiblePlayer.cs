/*
 * Plays a game through by an ordered list of wishes, each with a function that offers tasks for
 * it, the preferred ones first. LookIn takes a wish, plays the first task that validates and asks
 * the same function again, since the deed has changed what is possible. When none is left it goes
 * on to the next wish. A task that the client allows but game.Do does not carry out goes to
 * refused and ends its wish for this visit. Successes are counted in deeds, which TellDeeds
 * empties, and noted in fulfilled, which lasts as long as the player.
 */
namespace Solvane.Tests.EndToEnd;

/// <summary>Plays as a person would who looks in every few hours and does whatever there is to do.</summary>
/// <param name="game">Where they play.</param>
/// <param name="done">Told after each deed.</param>
internal sealed partial class SensiblePlayer(LinklessGame game, Action<string> done)
{
    private const string Headquarters = "headquarters";
    /// <summary>
    /// The share of a stock that one cost may take while goods are saved for the headquarters: from
    /// 1000 in stock, a cost of 290 passes and one of 310 does not.
    /// </summary>
    private const double ShareToSpend = 0.3;
    private const int ObjectivesAtOnce = 100;
    /// <summary>
    /// The level that the home needs before the player looks for an alliance.
    /// </summary>
    private const int LevelOfAllies = 6;

    /// <summary>Nobody has so much to do at one time.</summary>
    private const int MostDeeds = 60;

    private static MoldManager Documents => MoldManager.Get()!;

    private readonly List<string> refused = [];
    private readonly Dictionary<string, int> deeds = [];
    /// <summary>
    /// Never emptied, unlike deeds, because Unfulfilled asks about the whole game.
    /// </summary>
    private readonly HashSet<string> fulfilled = [];

    private static Player Player => Player.GetCurrentPlayer()!;

    private static City Home => Player.GetHome()!;

    /// <summary>What the client allowed and the server did not.</summary>
    public IReadOnlyList<string> Refused => refused;

    /// <summary>The wishes that have never come true.</summary>
    public IEnumerable<string> Unfulfilled => Wishes.Select(one => one.Name).Except(fulfilled);

    /// <summary>
    /// The order is the order of play: rewards and goods come in before building, research and
    /// training spend them, and works begin before speed-ups and help are asked for. The names are
    /// keys in deeds and fulfilled, so two wishes with one name would be counted as one. The
    /// functions read the state when they are called, not when the list is built.
    /// </summary>
    private IEnumerable<(string Name, Func<IEnumerable<BaseTask>> Ways)> Wishes =>
    [
        ("settle", () => [new CityPlaceTask()]),
        ("take the day's reward", () =>
            [.. Player.CanOpenDailyRewardPanel()
                ? [new CollectDailyRewardTask()]
                : Array.Empty<BaseTask>(), new CollectPeriodicRewardTask(delayRewardGrant: false)]),
        ("finish for free", () => Works().Select(one => new InstantFinishTask(one))),
        ("collect", () => Home.structures.Where(HasGoods).Select(one => new CollectResourcesTask(one)).Any(one => one.Validate())
            ? [new CollectResourcesTask()] : []),
        ("take a mission's pay", () => Player.missions.Select(one => new MissionCollectTask(one))),
        ("claim objectives", ClaimObjectives),
        ("look for missions", () => Player.Controller!.GetMissionController().IsExpired() ? [new MissionRefreshTask()] : []),
        ("start a mission", () =>
            Player.missions.Where(one => !one.IsStarted()).Select(one => new MissionStartTask(one, isInstantComplete: false))),
        ("open supplies", OpenSupplies),
        ("buy what the headquarters lacks", BuyLateParts),
        ("heal", Heal),
        ("build", Build),
        ("research", Research),
        ("train", Train),
        ("learn a skill", LearnSkills),
        ("use a speed-up", SpeedUp),
        ("join an alliance", JoinAlliance),
        ("ask for help", () => Player.HasAlliance() ? Works().Select(one => new RequestHelpTask(one)) : []),
        ("call a rally", CallRally),
        ("march", March),
    ];

    /// <summary>How often each wish has come true since the last time.</summary>
    public string TellDeeds()
    {
        // The text is finished before the counts are cleared, so each call tells only what has
        // happened since the one before.
        string told = string.Join(", ", deeds.Select(one => $"{one.Key} {one.Value}"));
        deeds.Clear();
        return told;
    }

    /// <summary>Does one thing after the other until nothing is left to do.</summary>
    public void LookIn()
    {
        // Lets Look fetch the map anew, as hours may have passed since the last visit.
        seen.Clear();
        foreach (var (name, ways) in Wishes)
        {
            // The function is called anew in each round, because the last deed may have used up
            // goods or started a work. Only as many tasks are made as it takes to find a valid
            // one. The limit ends a wish that would always find something more after 60 deeds.
            for (int i = 0; i < MostDeeds && ways().FirstOrDefault(one => one.Validate()) is { } task; i++)
            {
                if (!game.Do(task))
                {
                    refused.Add($"{name}: {task.GetType().Name}. {string.Join('\n', game.Troubles)}");
                    // The next round would most likely offer the same task again, so the wish is
                    // given up until the next visit.
                    break;
                }

                deeds[name] = deeds.GetValueOrDefault(name) + 1;
                fulfilled.Add(name);
                done($"{name} ({task.GetType().Name})");
            }
        }
    }

    private static bool HasGoods(Structure structure) => structure.CurrencySet.GetCurrencies().Exists(one => one.Quantity > 0);

    /// <summary>
    /// Buildings and research under way, seen alike as something that can be hurried, finished or
    /// helped with.
    /// </summary>
    private static IEnumerable<IBoost> Works() => Home.structures.Where(one => one.IsUpgrading()).Cast<IBoost>()
        .Concat(Player.research.Where(one => one.IsUpgrading()));

    private static IEnumerable<BaseTask> ClaimObjectives()
    {
        // An objective without progress counts as level 0, so its level 1 is looked at. After the
        // last level there is no next one, and the objective drops out.
        string[] reached =
        [
            .. Documents.GetMolds<ObjectiveMold>()!
                .Where(one => one.GetLevelAt((Player.GetObjective(one.subtype)?.Level ?? 0) + 1) is { } next
                    && RequirementUtils.CheckRequirementsMet(next.requirements))
                .Select(one => one.subtype).Take(ObjectivesAtOnce),
        ];
        // Claims them all with one task, and offers none when nothing is reached.
        return reached.Length == 0 ? [] : [new ObjectiveCollectMultipleTask(reached, ObjectivesAtOnce)];
    }

    /// <summary>Goods wait in their packages until the headquarters needs them.</summary>
    private static IEnumerable<BaseTask> OpenSupplies()
    {
        // Null at the highest level. Then no cost is open, and only items that begin with
        // "bundle_" are used.
        StructureLevel? goal = Home.GetStructureByBuildingSubtype(Headquarters)!.GetNextLevel();
        // A package belongs to a cost when its name starts with the cost's name and an underscore:
        // one that begins with "currency4_" is opened only while currency4 falls short.
        return Player.Inventory.GetItems()
            .Where(item => item.subtype.StartsWith("bundle_", StringComparison.Ordinal) || goal?.costs.Exists(cost =>
                !SharedCostUtils.CanAffordCost(cost)
                && item.subtype.StartsWith(cost.TargetSubtype + "_", StringComparison.Ordinal)) == true)
            .Select(item => new UsePlayerItemTaskSLV(item, ActionType.OpenChest, ActionLocation.Inventory));
    }

    /// <summary>Hunts bring too few of the items that late upgrades ask for, and there are more than enough shards.</summary>
    private static IEnumerable<BaseTask> BuyLateParts() =>
        Home.GetStructureByBuildingSubtype(Headquarters)!.GetNextLevel() is not { } goal ? [] : goal.costs
            .Where(cost => SharedCostUtils.IsItem(cost) && !SharedCostUtils.CanAffordCost(cost))
            .Select(cost => new BuyItemTask(cost.TargetSubtype, 1, 0, ActionLocation.Shop, ActionType.Buy));

    private IEnumerable<BaseTask> JoinAlliance()
    {
        // Also keeps the question below from being sent again once an alliance is joined.
        if (Player.HasAlliance() || !Player.realmUID.HasUniqueId() || Player.GetHomeLevel() < LevelOfAllies)
            return [];
        List<Alliance> open = [];
        var question = new AllianceRetrieveRecommendedTask();
        question.RecommendRetrieveEvent.Add((_, found) => open.AddRange(found ?? []));
        // The handler fills the list during this call, so the tasks are made from it only
        // afterwards. If the question fails, the list is empty and nothing is offered.
        game.Do(question);
        return open.Select(one => new AllianceJoinTask(one));
    }

    private static IEnumerable<BaseTask> Heal()
    {
        foreach (Structure bay in Home.structures.Where(one => one.IsHospital() && one.units.Count > 0))
        {
            // Offers one task for each kind of wounded, with all of that kind in it.
            foreach (Unit wounded in bay.units.Where(one => one.Quantity > 0))
                yield return new HealUnitTask(bay, [wounded.Copy(wounded.Quantity)!]);
        }
    }

    /// <summary>The headquarters first, then new structures, then what the headquarters waits for, then whatever is quickest.</summary>
    private static IEnumerable<BaseTask> Build()
    {
        StructureLevel? goal = Home.GetStructureByBuildingSubtype(Headquarters)!.GetNextLevel();
        // What is already being raised or has no further level is left out.
        var raised = Home.structures.Where(one => !one.IsUpgrading() && one.GetNextLevel() != null).Select(one => (
            Level: one.GetNextLevel()!, Kind: one.subtype, IsNew: false,
            Task: (BaseTask)new UpgradeStructureTask(one)));
        // Kinds that have no free plot drop out here, so each task has a place to build on.
        var founded = Home.structureAllowances.Select(one => Documents.FindMold<StructureMold>(one.TargetSubtype)).OfType<StructureMold>()
            .Select(one => (Mold: one, Plot: FindPlot(one)))
            .Where(one => one.Plot != null).Select(one => (
                Level: (StructureLevel)one.Mold.GetLevelAt(1)!, Kind: one.Mold.subtype, IsNew: true,
                Task: (BaseTask)new BuildStructureTaskSLV(one.Mold.subtype, one.Plot!)));
        // The headquarters is exempt from LeavesEnough, because it is what the goods are saved
        // for. Among those of equal rank the lowest UpgradeCost goes first.
        return raised.Concat(founded).Where(one => one.Kind == Headquarters || LeavesEnough(goal, one.Level.costs))
            .OrderBy(one => Rank(goal, one.Kind, one.IsNew)).ThenBy(one => one.Level.UpgradeCost).Select(one => one.Task);
    }

    /// <summary>
    /// Tries the positions from 0 up and returns the first on which the kind may be built, or null.
    /// A kind without a slot, or a city without such slots, gives a count of 0, so the slot is
    /// never read when it is missing.
    /// </summary>
    internal static ISlotIdentifier? FindPlot(StructureMold mold) => Enumerable.Range(0, Home.slots.Get(mold.slot?.subtype)?.Quantity ?? 0)
        .Select(position => SmallCity.Plot(position, mold.slot!.subtype))
        .FirstOrDefault(plot => SharedStructureUtils.ValidateBuild(mold.subtype, plot) == StructureValidationResult.Success);

    /// <summary>While the headquarters only lacks goods, the rest must not eat them up.</summary>
    private static bool LeavesEnough(StructureLevel? goal, List<Cost> costs) =>
        goal == null || !RequirementUtils.CheckRequirementsMet(goal.requirements) || SharedCostUtils.CanAffordCosts(goal.costs)
        || costs.TrueForAll(cost => !cost.IsCurrency() || Player.CurrencySet.Quantity(cost.TargetSubtype) * ShareToSpend >= cost.Quantity);

    /// <summary>
    /// The lowest number is built first. The headquarters is tested before all else, and a new
    /// structure ranks 1 even if the headquarters waits for its kind.
    /// </summary>
    private static int Rank(StructureLevel? goal, string kind, bool isNew) =>
        kind == Headquarters ? 0 : isNew ? 1 : goal?.requirements.Exists(need => need.TargetSubtype == kind) == true ? 2 : 3;

    private static IEnumerable<BaseTask> Research()
    {
        // One research at a time, so nothing is offered while one is running.
        if (Player.research.Exists(one => one.IsUpgrading()))
            return [];
        StructureLevel? goal = Home.GetStructureByBuildingSubtype(Headquarters)!.GetNextLevel();
        // What has not been researched counts as level 0, so its level 1 comes next. After the
        // last level Next is null, and it must be tested before the cast and the costs below.
        return Documents.GetMolds<ResearchMold>()!
            .Select(one => (one.subtype, Next: one.GetLevelAt((Player.research.Get(one.subtype)?.Level ?? 0) + 1)))
            .Where(one => one.Next != null
                && SharedResearchUtils.ValidateUpgrade(one.subtype) == ResearchValidationResult.Success
                && LeavesEnough(goal, ((ResearchLevel)one.Next).costs))
            .OrderBy(one => one.Next!.upgrade_cost)
            .Select(one => new UpgradeResearchTask(one.subtype));
    }

    /// <summary>The best troops that can be had, as many as fit, or else fewer.</summary>
    private static IEnumerable<BaseTask> Train()
    {
        foreach (Structure barracks in Home.structures.Where(one => one.ProductionQueue != null && !one.IsHospital()))
        {
            // Waits until the queue is known and empty, so a batch is never added to a running
            // one.
            if (barracks.GetCurrentLevel() is not { } level || Home.GetProductionQueue(barracks.ProductionQueue)?.IsEmpty() != true)
                continue;
            foreach (Unit unit in level.production.OrderByDescending(one => one.Tier))
            {
                // Quarters the number until one can be paid for: 100, 25, 6, 1, and the 0 after
                // that ends the loop. All numbers of the best troops come before the next lower
                // tier, so a few good ones win over many weaker ones.
                for (int quantity = level.GetRoomForTroops(); quantity > 0; quantity /= 4)
                    yield return new ProduceUnitTask(barracks, unit.subtype, quantity);
            }
        }
    }

    /// <summary>
    /// Raises a skill by one level at a time; LookIn asks again after each, so points are spent
    /// until no skill validates. Without a hero there is nothing to learn.
    /// </summary>
    private static IEnumerable<BaseTask> LearnSkills() => Player.GetHero() is not { } hero ? [] : Documents.GetMolds<HeroSkillMold>()!
        .Where(one => SharedHeroUtils.ValidateUpgrade(one.subtype) == HeroSkillValidationResult.Success)
        .Select(one => new HeroSkillLevelUpTask(hero, hero.skills.Get(one.subtype), one.subtype, 1));

    /// <summary>Speed-ups go where the wait is longest.</summary>
    private static IEnumerable<BaseTask> SpeedUp() => Works().OrderByDescending(one => one.GetTimer()?.GetTimeRemaining()).Take(1)
        .SelectMany(work => Player.Inventory.GetItems().Where(one => one.subtype.StartsWith("boost_", StringComparison.Ordinal))
            .Select(one => new UseBoostItemTask(one.subtype, work, ActionLocation.BoostPanel)));
}
