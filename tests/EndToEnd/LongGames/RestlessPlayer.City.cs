/*
 * Holds the table of what the player can do at home, from collecting and building to waiting for
 * work to end. Each deed picks its object from the client's present state, lets the dice settle
 * amounts and options, and returns an empty string if nothing was done. With is the common way: it
 * draws candidates, has the game's own check decide, and sends the task through Do. Since dice are
 * thrown in conditions too, a changed order of checks changes the rest of a seeded game.
 */
namespace Solvane.Tests.EndToEnd;

/// <content>Everything that can be done at home, in any order.</content>
internal sealed partial class RestlessPlayer
{
    private const string Premium = "currency1";
    /// <summary>
    /// Candidates that With draws before it gives up. It also sets how seldom the check is skipped:
    /// once in 4 * 4 draws.
    /// </summary>
    private const int Tries = 4;

    /// <summary>What the server refused although nobody had come between.</summary>
    public List<string> Refused { get; } = [];

    private static MoldManager Documents => MoldManager.Get()!;

    /// <summary>
    /// Buildings of all the player's cities, but only what is being upgraded at the moment of
    /// listing. The cast gives buildings and research the common type that speedups, help and
    /// timers work with.
    /// </summary>
    private static IEnumerable<IBoost> Upgrades =>
        Player.cities.SelectMany(one => one.structures).Where(one => one.IsUpgrading()).Cast<IBoost>()
            .Concat(Player.research.Where(one => one.IsUpgrading()));

    /// <summary>
    /// Everything with an end that can be waited for or hastened. Production counts at home only,
    /// and empty queues are left out because they have nothing to finish.
    /// </summary>
    private static IEnumerable<IBoost> Works =>
        Upgrades.Concat(Home.productionQueues.Where(one => !one.IsEmpty())).Concat(Player.missions.Where(one => one.IsInProgress()));

    /// <summary>
    /// Null until one is built; hiding and coming out then do nothing.
    /// </summary>
    private static Structure? Shelter => Home.structures.Find(one => one.IsShelter());

    private static IEnumerable<Hero> Prisoners => Home.structures.Where(one => one.IsPrison()).SelectMany(one => one.heroes);

    /// <summary>
    /// What has a slot can be worn; Use takes only the items without one.
    /// </summary>
    private static IEnumerable<Item> Gear => Player.Inventory.GetItems().Where(one => one.Slot != null);

    /// <summary>
    /// A deed that stands here several times comes up more often in an even draw. Hiding needs
    /// troops that fit into the free room of the shelter. Waiting until midnight ends 0 to 3
    /// seconds before it: 400 seconds ahead of midnight, the wait is 397 to 400, so that the next
    /// deeds fall around the change of day.
    /// </summary>
    private (string, Func<string>)[] DeedsAtHome =>
    [
        .. Dealings, .. Gifts, .. Interruptions,
        ("collect", () => Do(new CollectResourcesTask())), ("collect", () => With(Home.structures, one => new CollectResourcesTask(one))),
        ("raise", () => With(Home.structures.Where(one => one.GetNextLevel() != null), one => new UpgradeStructureTask(one, IsRare))),
        ("raise an outpost", () => With(Outposts.SelectMany(one => one.structures).Where(one => one.GetNextLevel() != null),
            one => new UpgradeStructureTask(one, IsRare))),
        ("build", Build), ("build", Build),
        ("tear down", () => IsRare ? With(Home.structures, one => new DemolishStructureTask(Home, one)) : ""),
        ("train", Train), ("train", Train),
        ("heal", () => With(Home.structures.Where(one => one.IsHospital()), bay => new HealUnitTask(bay, Some(bay.units), IsRare))),
        ("research", () => With(
            Documents.GetMolds<ResearchMold>()!.Where(one =>
                SharedResearchUtils.ValidateUpgrade(one.subtype) == ResearchValidationResult.Success),
            one => new UpgradeResearchTask(one.subtype))),
        ("operation", () => With(
            Player.research.Where(one => one.GetCurrentLevel()?.buffs.Count > 0 && one.CooldownTime < game.Now),
            one => new OperationsBuffTask(one, one.subtype))),
        ("finish", () => With(Upgrades, one => new InstantFinishTask(one))),
        ("hasten", Hasten), ("hasten", Hasten),
        ("ask for help", () => !Player.HasAlliance() ? "" : With(Works, one => new RequestHelpTask(one))),
        ("hide", () => Shelter is { } shelter && Some(Home.GetDeployableUnits()) is var some
            && some.GetTotalCount() <= shelter.GetFreeUnitCapacity(Player) ? Do(new ShelterUnitTask(shelter, some)) : ""),
        ("come out", () => Shelter is { } shelter ? Do(new UnshelterUnitTask(shelter, Some(shelter.units))) : ""),
        ("mission", () => With(Player.missions, one => new MissionStartTask(one, one.Duration == 0 || one.CanInstantFinish(Player)))),
        ("mission's pay", () => With(Player.missions, one => new MissionCollectTask(one))),
        ("no mission", () => IsRare ? With(Player.missions, one => new MissionDismissTask(one)) : ""),
        ("day's reward", () => Player.LastDailyRewardTime < CommonTimeUtils.GetMidnightYesterday() ? Do(new CollectDailyRewardTask()) : ""),
        ("saucer", () => Do(new CollectPeriodicRewardTask(delayRewardGrant: false))),
        ("trial", () => With(Player.dailyTrials, one => new ClaimDailyTrialTask(one.subtype, false))),
        ("objectives", Claim), ("objectives", Claim),
        ("use", Use), ("use", Use), ("use", Use),
        ("buy", Buy), ("buy", Buy),
        ("dress", () => With(Gear, one => new EquipItemTask(one, ActionLocation.HeroEquip))),
        ("undress", () => With(Player.GetHero()?.equipped ?? [], one => new UnequipItemTask(one))),
        ("improve", () => With(Gear, one => new ItemUpgradeGearTask(one, ActionLocation.HeroEquip))),
        ("melt", () => IsRare ? With(Gear, one => new DismantleItemTask(one, ActionLocation.Forge)) : ""),
        ("learn", () => Player.GetHero() is not { } hero ? "" : With(
            Documents.GetMolds<HeroSkillMold>()!.Where(one =>
                SharedHeroUtils.ValidateUpgrade(one.subtype) == HeroSkillValidationResult.Success),
            one => new HeroSkillLevelUpTask(hero, hero.skills.Get(one.subtype), one.subtype, 1))),
        ("release", () => With(Prisoners, one => new HeroReleaseTask(one))),
        ("execute", () => With(Prisoners, one => new HeroExecuteTask(one))),
        ("raise the hero", () => RaiseHero(Premium)),
        ("drone", () => With(Drones(Drone.DroneState.Idle), one => new StartDroneTask(one, Pick(one.Drone!.missions)!.subtype))),
        ("drone's find", () => Afterwards(With(Drones(Drone.DroneState.Waiting), one => new CollectDroneTask(one)))),
        ("wheel", () => Afterwards(Do(new SpinTask(IsRare)))),
        ("finds", () => With(Home.resourceRewards, one => new CollectResourceRewardTask(one, Home))),
        ("caches", () => Player.GetClaimableCaches() is > 0 and var caches
            ? Do(new AllianceClaimCachesTaskSLV(dice.Next(caches) + 1))
            : ""),
        ("chest", () => With(Player.purchasableRewards, one => new PurchasableRewardTask(one.subtype, ActionLocation.Shop))),
        ("help", () => AllianceHelpAllTask.FindOpen(Player.NetworkAlliance, Player).Length > 0 ? Do(new AllianceHelpAllTask()) : ""),
        ("wait", () => Wait(dice.Next(30))), ("wait", () => Wait(dice.Next(7200))), ("wait", () => Wait(dice.Next(40_000))),
        ("wait until midnight",
            () => IsRare ? Wait(CommonTimeUtils.SecondsPerDay - (game.Now % CommonTimeUtils.SecondsPerDay) - dice.Next(4)) : ""),
        ("wait until some work ends", WaitForWork), ("wait until some work ends", WaitForWork), ("wait until some work ends", WaitForWork),
        ("others", LetOthers),
    ];

    /// <summary>
    /// Throws a new die at each reading and is true once in four. Inside With it is read anew for
    /// each candidate, so two readings in one deed can differ.
    /// </summary>
    private bool IsRare => dice.Next(4) == 0;

    /// <summary>
    /// Buildings without a drone give null here, which equals no state.
    /// </summary>
    private static IEnumerable<Structure> Drones(Drone.DroneState state) => Home.structures.Where(one => one.Drone?.GetState() == state);

    /// <summary>Tries it with some of them until the game allows it; now and then the player insists on what it does not.</summary>
    private string With<T>(IEnumerable<T> all, Func<T, BaseTask?> task)
        where T : class
    {
        // Copied once, so that all draws come from the same list even if the source is read from
        // living state.
        T[] some = [.. all];
        // An empty list gives null and ends the loop at once. The same candidate may be drawn
        // again.
        for (int i = 0; i < Tries && Pick(some) is { } one; i++)
        {
            // The die is thrown first: once in 16 the task goes out without being validated, which
            // tries how the server answers a wish that the client would not allow. A null task
            // just costs one draw.
            if (task(one) is { } wish && (dice.Next(Tries * 4) == 0 || wish.Validate()))
                return $"{one} {Do(wish)}";
        }

        return "";
    }

    /// <summary>The client books this only in a window, or when its next start shows it.</summary>
    private string Afterwards(string told)
    {
        // An empty text means that nothing was sent, so there is no need to enter anew.
        if (told.Length > 0)
            game.EnterAt(game.Now);
        return told;
    }

    /// <summary>
    /// Only heroes whose return still lies ahead can be bought back early; for the others there is
    /// nothing to pay for.
    /// </summary>
    private string RaiseHero(string currency) => With(
        Home.structures.Where(one => one.IsHospital()).SelectMany(one => one.heroes).Where(one => one.ReturnTime > game.Now),
        one => new HeroReviveTask(one, currency));

    /// <summary>
    /// Each kind of unit comes along by the toss of a coin, with 1 to 99 men but no more than there
    /// are: of 30 men, a 64 takes 30 and a 12 takes 12. The result may be empty. Copies are
    /// returned, so the city's own units keep their numbers.
    /// </summary>
    private List<Unit> Some(IEnumerable<Unit> units) =>
        [.. units.Where(_ => dice.Next(2) == 0).Select(one => one.Copy(Math.Min(one.Quantity, dice.Next(1, 100)))!)];

    /// <summary>
    /// Kinds without a fitting plot are dropped before the draw. If none is left, the draw gives a
    /// default pair, whose missing plot is the sign to do nothing.
    /// </summary>
    private string Build()
    {
        (string Kind, ISlotIdentifier? Plot) chosen = Pick(Home.structureAllowances.Select(one =>
            Documents.FindMold<StructureMold>(one.TargetSubtype)).OfType<StructureMold>()
            .Select(one => (one.subtype, SensiblePlayer.FindPlot(one))).Where(one => one.Item2 != null));
        return chosen.Plot == null ? "" : $"{chosen.Kind} {Do(new BuildStructureTaskSLV(chosen.Kind, chosen.Plot, IsRare))}";
    }

    /// <summary>
    /// Hospitals are left out although they have a queue, since theirs is for healing. The number
    /// is 1 to 59, cut to the room that is left: a 45 with room for 20 asks for 20.
    /// </summary>
    private string Train() => With(Home.structures.Where(one => one.ProductionQueue != null && !one.IsHospital() && one.GetCurrentLevel()?.production.Count > 0), one =>
        new ProduceUnitTask(one, Pick(one.GetCurrentLevel()!.production)!.subtype, Math.Min(dice.Next(1, 60), RoomFor(one)), IsRare));

    /// <summary>No window offers more at once.</summary>
    private static int RoomFor(Structure barracks) => Home.CalculateProductionCapacity(Home.GetProductionQueue(barracks.ProductionQueue)!);

    /// <summary>
    /// The work is drawn first, because it decides which items fit: general speedups suit any of
    /// it, those for hospitals only a hospital's queue. One or two are used at once.
    /// </summary>
    private string Hasten() => Pick(Works) is not { } work ? "" : With(
        Player.Inventory.GetItems().Where(one => one.Category?.subtype == "category_speedup"
            || (one.Category?.subtype == "category_hospital_speedup" && work is ProductionQueue queue && queue.IsHospital())),
        one => new UseBoostItemTask(one.subtype, work, ActionLocation.BoostPanel, dice.Next(1, 3)));

    private string Claim()
    {
        // An objective not yet begun counts as level 0, so its level 1 is looked at. One that has
        // no next level gives null and drops out. Of those whose requirements are met, the first 1
        // to 4 are taken.
        string[] reached =
        [
            .. Documents.GetMolds<ObjectiveMold>()!
                .Where(one => one.GetLevelAt((Player.GetObjective(one.subtype)?.Level ?? 0) + 1) is { } next
                    && RequirementUtils.CheckRequirementsMet(next.requirements))
                .Select(one => one.subtype).Take(dice.Next(1, 5)),
        ];
        return reached.Length == 0 ? "" : Do(new ObjectiveCollectMultipleTask(reached, 100));
    }

    /// <summary>
    /// Uses one or two of an item, but never more than there are. Items for which the game knows no
    /// task from the inventory are passed over.
    /// </summary>
    private string Use() =>
        Pick(Player.Inventory.GetItems().Where(one => one.Slot == null)) is { } item
        && ItemUtils.IdentifyItemTaskType(item, ActionLocation.Inventory, Math.Min((int)item.Quantity, dice.Next(1, 3))) is { } task
            ? $"{item.subtype} {Do(task)}"
            : "";

    /// <summary>
    /// Any sold item can be drawn; whether the player may buy it is left to the check in With.
    /// </summary>
    private string Buy() => With(Documents.GetMolds<ItemMold>()!.Where(IsSold), one =>
        new BuyItemTask(one.subtype, dice.Next(1, 3), 0, ActionLocation.ItemStore, ActionType.Buy));

    /// <summary>No window sells what gear is made of, though it has a price.</summary>
    private static bool IsSold(ItemMold item) =>
        item.GetCosts(0) is { Length: > 0 } && item.category?.subtype != SharedItemDefines.GearMaterials;

    private string WaitForWork()
    {
        // Work without a timer counts as 0 and drops out, as does what ends within a second, so
        // that the wait below is never zero or negative.
        List<long> ends = [.. Works.Select(one => one.GetTimer()?.GetCompletionTime() ?? 0).Where(one => one > game.Now + 1)];
        // Lands a second before, on or after the next end, where client and server are most likely
        // to differ. At 1000, with ends at 1001 and 1300, the first is ignored and the wait is 299
        // to 301 seconds.
        return ends.Count == 0 ? "" : Wait(ends.Min() - game.Now + dice.Next(-1, 2));
    }
}
