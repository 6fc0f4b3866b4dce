using Solvane.LocalServer;

namespace Solvane.Tests.EndToEnd;

/// <content>Orders for something that the player has lost meanwhile, without having heard of it.</content>
public sealed partial class LateOrderTests
{
    private static readonly Dictionary<string, Func<LinklessGame, (BaseTask Order, Action<Player> Lose)>> losses = new()
    {
        ["a mission that is not in the list"] = game => ClaimMission(game, player => player.missions.Clear()),
        ["a mission that is still under way"] = game => ClaimMission(game, player => player.missions.ForEach(one => one.TakeStartBack())),
    };

    public static TheoryData<string> Losses => [.. losses.Keys];

    /// <summary>The client has paid or gained by then, and must not go on with that.</summary>
    [Theory]
    [MemberData(nameof(Losses))]
    public void An_order_for_what_is_lost_loads_the_game_anew(string lost)
    {
        using var game = new LinklessGame(hasSamplePlayer: true);
        (BaseTask order, Action<Player> lose) = losses[lost](game);
        long uid = Player.UniqueId;
        Assert.Equal(Error.FatalSyncError, game.DoLate(order, deed: (store, world) => world.Visit(store, uid, lose)));
        Assert.False(game.IsInStep);
        game.EnterAt(game.Now);
        Assert.Empty(game.FindDifferences());
    }

    /// <summary>The goods that have changed hands here are put right with the next look at what the server has.</summary>
    [Theory]
    [InlineData("what an outpost holds")]
    [InlineData("what all structures hold")]
    [InlineData("a piece of gear")]
    [InlineData("what the supply shop has")]
    [InlineData("what the wheel brings")]
    [InlineData("an upgrade at once")]
    [InlineData("a research at once")]
    [InlineData("a dropship's next level")]
    public void Whoever_is_refused_a_few_goods_goes_on_without_them(string wanted)
    {
        using var game = new LinklessGame(hasSamplePlayer: true);
        PassUpgrades(game);
        Assert.Equal(Error.Sync, game.DoRefused(wanted switch
        {
            "what an outpost holds" => new CollectResourcesTask(Player.cities.Find(one => one.IsOutpost())!.structures.Find(HoldsGoods)),
            "what all structures hold" => new CollectResourcesTask(),
            "what the supply shop has" => new BuySupplyShopItemTask(
                Player.SupplyShop!.supplyItems[0].TargetSubtype,
                Player.SupplyShop.supplyItems[0].TargetSubtype, Player.SupplyShopBundle!.Bundle, 1,
                ActionLocation.SupplyShop, ActionType.Buy),
            "what the wheel brings" => new SpinTask(highSpin: false),
            "an upgrade at once" => new UpgradeStructureTask(FindSite(), instantUpgrade: true),
            "a research at once" => new UpgradeResearchTask(FindResearch(), instantUpgrade: true),
            "a dropship's next level" => Player.marchCarriers.Select(one => new CarrierUpgradeTask(one, one, instantUpgrade: true))
                .First(one => one.Validate()),
            _ => new DismantleItemTask(Player.Inventory.GetItems().First(one => one.Slot != null), ActionLocation.Forge),
        }));
        Assert.True(game.IsInStep);
        game.PassTo(game.Now + 2);
        Assert.Empty(game.FindDifferences());

        static bool HoldsGoods(Structure one) => one.CurrencySet.GetCurrencies().Exists(goods => goods.Quantity > 0);
    }

    /// <summary>
    /// A raid has taken what the order costs, and the player has yet to hear of it. What they have given to speed it up comes back too.
    /// </summary>
    [Theory]
    [InlineData("an item")]
    [InlineData("troops")]
    [InlineData("the wounded")]
    [InlineData("a structure")]
    [InlineData("an upgrade")]
    [InlineData("a research")]
    public void An_order_that_cannot_be_paid_any_more_is_taken_back(string wanted)
    {
        const string speedUp = "boost_3m";
        using var game = new LinklessGame(hasSamplePlayer: true);
        PassUpgrades(game);
        var (order, findWork) = Want(wanted);
        long uid = Player.UniqueId;
        int owned = Player.Inventory.Quantity(speedUp);
        game.Link = new SlowLink(up: TimeSpan.FromSeconds(0.3), down: TimeSpan.FromSeconds(0.3));
        game.Do((store, world) => world.Visit(store, uid, player => player.CurrencySet.GetCurrencies().ForEach(one => one.SetQuantity(0))));
        Error? answer = null;
        order.RequestFailedEvent.Add((request, _) => answer = ((NetCommandRequest)request!).Error);

        Order(game, order);
        if (findWork() is { } work)
            Order(game, new UseBoostItemTask(speedUp, work, ActionLocation.BoostPanel));
        game.Settle();

        Assert.Equal(Error.Sync, answer);
        Assert.True(game.IsInStep);
        game.PassTo(game.Now + 2);
        Assert.Equal(owned, Player.Inventory.Quantity(speedUp));
        Assert.Empty(game.FindDifferences());
    }

    /// <summary>For a moment the client has counted on its reward, too.</summary>
    [Theory]
    [InlineData("troops")]
    [InlineData("a structure")]
    [InlineData("a research")]
    public void An_objective_that_only_a_refused_order_had_reached_is_still_to_do(string wanted)
    {
        using var game = new LinklessGame(hasSamplePlayer: true);
        PassUpgrades(game);
        Change(game, player =>
        {
            player.CurrencySet.GetCurrencies().ForEach(one => one.SetQuantity(50_000_000));
            // All objectives before the one in question are complete.
            if (wanted != "troops")
                MoldManager.Get()!.GetMolds<CounterMold>()!.ForEach(one => player.AdjustCounter(one.subtype, 1_000_000_000));
            if (wanted == "a research")
                player.GetHome()!.structures.ForEach(one => one.Level = one.GetMaxLevel());
        });
        var objectives = (ObjectiveCache)SharedPlayerUtils.GetInstanceManager()!.ObjectiveCache!;
        string target = objectives.RecalculateIndex()!.GetObjectiveLevel()!.requirements[0].TargetSubtype;
        BaseTask order = wanted switch
        {
            "troops" => new ProduceUnitTask(Home.GetStructureByBuildingSubtype("barracks")!, Infantry, 10, instant: true),
            "a structure" => new UpgradeStructureTask(Home.GetStructureByBuildingSubtype(target)!, instantUpgrade: true),
            _ => new UpgradeResearchTask(target, instantUpgrade: true),
        };
        (int waiting, int reached) = (objectives.GetCompletedObjectiveCount(), 0);
        order.RequestFailedEvent.Add((_, _) => reached = objectives.GetCompletedObjectiveCount());

        Assert.Equal(Error.Sync, game.DoRefused(order));
        game.PassTo(game.Now + 2);
        Assert.Equal((waiting + 1, waiting), (reached, objectives.GetCompletedObjectiveCount()));
    }

    /// <summary>Else nothing could be built any more until the game is loaded anew.</summary>
    [Fact]
    public void A_city_may_have_as_many_structures_as_before_a_refused_upgrade()
    {
        using var game = new LinklessGame(hasSamplePlayer: true);
        PassUpgrades(game);
        string[] allowed = Describe();
        Assert.Equal(Error.Sync, game.DoRefused(new UpgradeStructureTask(FindSites().First(), instantUpgrade: true)));
        game.PassTo(game.Now + 2);
        Assert.Equal(allowed, Describe());

        static string[] Describe() => [.. Home.structureAllowances.Select(one => $"{one.TargetSubtype} {one.Quantity}").Order()];
    }

    /// <summary>Premium currency pays for missing goods too, and a raid has just taken those that the player counted on.</summary>
    [Theory]
    [InlineData("troops")]
    [InlineData("the wounded")]
    [InlineData("a structure")]
    [InlineData("a dropship")]
    public void Nobody_pays_more_at_once_than_they_have_read(string wanted)
    {
        using var game = new LinklessGame(hasSamplePlayer: true);
        PassUpgrades(game);
        string premium = SharedPlayerUtils.GetService<ICostService>()!.GetPremiumCurrencySubtype()!;
        Change(game, player => player.CurrencySet.GetCurrencies().ForEach(one => one.SetQuantity(1_000_000)));
        StructureMold farm = MoldManager.Get()!.FindMold<StructureMold>("hydroponicfarm")!;
        Structure bay = Home.structures.First(one => one.IsHospital() && one.units.Count > 0);
        BaseTask order = wanted switch
        {
            "troops" => new ProduceUnitTask(Home.GetStructureByBuildingSubtype("barracks")!, Infantry, 50, instant: true),
            "the wounded" => new HealUnitTask(bay, [bay.units[0].Copy(5)!], instant: true),
            "a dropship" => Player.marchCarriers.Select(one => new CarrierUpgradeTask(one, one, instantUpgrade: true))
                .First(one => one.Validate()),
            _ => new BuildStructureTaskSLV(farm.subtype, SensiblePlayer.FindPlot(farm), instantFinish: true),
        };
        long uid = Player.UniqueId;

        Error? answer = game.DoLate(order, deed: (store, world) => world.Visit(store, uid, player =>
            player.CurrencySet.GetCurrencies().FindAll(one => one.subtype != premium).ForEach(one => one.SetQuantity(0))));

        Assert.Equal(Error.Sync, answer);
        Assert.True(game.IsInStep);
        game.PassTo(game.Now + 2);
        Assert.Equal(1_000_000, Player.CurrencySet.Quantity(premium));
        Assert.Empty(game.FindDifferences());
    }

    /// <summary>Players do all this as long as they have not heard of the battle.</summary>
    [Theory]
    [InlineData("a lesson")]
    [InlineData("a portrait")]
    [InlineData("a skill")]
    [InlineData("gear that it puts on")]
    [InlineData("gear that it takes off")]
    [InlineData("gear that is melted")]
    [InlineData("better gear")]
    public void Whatever_a_hero_was_to_get_whom_an_enemy_has_just_taken_stays_at_home(string wanted)
    {
        using var game = new LinklessGame(hasSamplePlayer: true);
        Change(game, player =>
        {
            Hero own = player.GetHero()!;
            own.SetXpWithoutLevelUp(own.GetLevelXp(Hero.HeroCaptureLevel));
            foreach (Cost cost in own.equipped[0].GetLevelAt(own.equipped[0].Level + 1)!.costs.Where(SharedCostUtils.IsItem))
                player.Inventory.AddItem(cost.TargetSubtype, (int)cost.Quantity, ignoreMax: true);
        });
        Hero hero = Player.GetHero()!;
        AssertTooLate(game, AwaitEnemy(game, Home, MarchIntent.AttackPlayerCapture), () => Occupy(hero, wanted));
        Assert.Same(hero, Player.GetHeroCapturedByEnemy());
        game.PassTo(game.Now + 5);
        Assert.Empty(game.FindDifferences());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nothing_more_is_done_with_an_outpost_that_has_just_fallen(bool isTakenDown)
    {
        using var game = new LinklessGame(hasSamplePlayer: true);
        Change(game, player =>
        {
            City weak = player.cities.Find(one => one.IsOutpost())!;
            weak.AdjustHealth(1 - weak.Health);
        });
        City outpost = Player.cities.Find(one => one.IsOutpost())!;
        AssertTooLate(game, AwaitEnemy(game, outpost, MarchIntent.AttackPlayerDestroy), () =>
            isTakenDown ? new DemolishCityTask(outpost) : new UpgradeStructureTask(outpost.structures[0], instantUpgrade: true));
        Assert.DoesNotContain(outpost, Player.cities);
        game.PassTo(game.Now + 5);
        Assert.Empty(game.FindDifferences());
    }

    /// <summary>Some are given before the player hears of the refusal, and some in a window that is still open then.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Orders_for_a_structure_that_is_refused_are_refused_too(bool isBuiltAtOnce)
    {
        using var game = new LinklessGame(hasSamplePlayer: true);
        PassUpgrades(game);
        game.Link = new SlowLink(up: TimeSpan.FromSeconds(0.3), down: TimeSpan.FromSeconds(0.3));
        StructureMold farm = MoldManager.Get()!.FindMold<StructureMold>("hydroponicfarm")!;
        var building = new BuildStructureTaskSLV(farm.subtype, SensiblePlayer.FindPlot(farm), isBuiltAtOnce);
        var answers = new List<Error>();

        game.Do("refuse 1");
        Order(game, building);
        Structure site = building.Structure!;
        BaseTask[] early = isBuiltAtOnce
            ? [Upgrade(site)]
            : [new RequestHelpTask(site), new UseBoostItemTask("boost_3m", site, ActionLocation.BoostPanel)];
        GiveAll([.. early, Shelter()]);
        GiveAll([Shelter(), new CollectDroneTask(site)]);

        Assert.Equal(Enumerable.Repeat(Error.LookupNotFound, early.Length + 3), answers);
        Assert.True(game.IsInStep);
        game.PassTo(game.Now + 2);
        Assert.Empty(game.FindDifferences());

        ShelterUnitTask Shelter() => new(site, [Unit.Create(Home.units[0].subtype, Player.UniqueId, 3)!]);

        void GiveAll(BaseTask[] orders)
        {
            foreach (BaseTask order in orders)
            {
                order.RequestFailedEvent.Add((request, _) => answers.Add(((NetCommandRequest)request!).Error));
                Order(game, order);
            }

            game.Settle();
        }
    }

    /// <summary>An order that costs something, and what it begins.</summary>
    private static (BaseTask Order, Func<IBoost?> FindWork) Want(string wanted)
    {
        switch (wanted)
        {
            case "an item":
                return (new BuyItemTask("boost_1h", 3, 0, ActionLocation.Shop, ActionType.Buy), () => null);
            case "troops":
                Structure barracks = Home.GetStructureByBuildingSubtype("barracks")!;
                return (new ProduceUnitTask(barracks, Infantry, 50), () => Home.GetProductionQueue(barracks.ProductionQueue));
            case "the wounded":
                return (Heal(5), () => Home.GetProductionQueue(ProductionQueue.HospitalSubtype));
            case "a structure":
                StructureMold farm = MoldManager.Get()!.FindMold<StructureMold>("hydroponicfarm")!;
                var building = new BuildStructureTaskSLV(farm.subtype, SensiblePlayer.FindPlot(farm));
                return (building, () => building.Structure);
            case "an upgrade":
                Structure site = FindSites().MaxBy(one => SharedUpgradeUtils.GetUpgradeTimeSeconds(one, useStats: true))!;
                return (Upgrade(site), () => site);
            default:
                string research = FindResearch();
                return (new UpgradeResearchTask(research), () => Player.research.Get(research));
        }
    }

    private static string FindResearch() => MoldManager.Get()!.GetMolds<ResearchMold>()!
        .First(one => SharedResearchUtils.ValidateUpgrade(one.subtype) == ResearchValidationResult.Success).subtype;

    /// <returns>The second in which a neighbour comes with more troops than the player can beat.</returns>
    private static long AwaitEnemy(LinklessGame game, City target, MarchIntent intent)
    {
        (int X, int Y) goal = (target.X, target.Y);
        long enemy = game.Look(Home.X, Home.Y)!.GetPlayers()!.First(one => one != Player && !one.IsFriendlyWith(Player)).UniqueId;
        long arrival = 0;
        game.Do((store, world) => world.Visit(store, enemy, player =>
        {
            player.GetHome()!.BuildPrison();
            March march = GameModel.Data.March.Create(player.GetHome(), player, goal.X, goal.Y, intent);
            march.AddUnits([Unit.Create("tier_2_heavy_infantry", player.UniqueId, 60_000)!]);
            player.AddMarch(march);
        }));
        game.Do((store, _) => arrival = store.Marches.Next()!.Time);
        return arrival;
    }

    /// <summary>Orders something after the battle, of which the player has not heard yet.</summary>
    private static void AssertTooLate(LinklessGame game, long battle, Func<BaseTask> create)
    {
        game.Link = new SlowLink(up: TimeSpan.FromSeconds(0.3), down: TimeSpan.FromSeconds(3));
        // The server has waited a little for what the player ordered before the battle.
        game.PassTo(battle + 4);
        BaseTask order = create();
        Error? answer = null;
        order.RequestFailedEvent.Add((request, _) => answer = ((NetCommandRequest)request!).Error);
        Order(game, order);
        game.Settle();
        Assert.Equal((Error.LookupNotFound, true), (answer, game.IsInStep));
    }

    private static BaseTask Occupy(Hero hero, string wanted)
    {
        Item worn = hero.equipped[0];
        switch (wanted)
        {
            case "a lesson":
                return new UseHeroXpItemTask(
                    Player.Inventory.GetItems().First(one => one.Category?.subtype == "category_heroxp"), hero, ActionLocation.Hero, 1);
            case "a portrait":
                return new UseHeroChangeIconItemTask("hero_icon", hero, hero.Icon + 1, ActionLocation.Hero);
            case "a skill":
                string skill = MoldManager.Get()!.GetMolds<HeroSkillMold>()!
                    .First(one => SharedHeroUtils.ValidateUpgrade(one.subtype) == HeroSkillValidationResult.Success).subtype;
                return new HeroSkillLevelUpTask(hero, hero.skills.Get(skill), skill, 1);
            case "gear that it puts on":
                Item gear = Player.Inventory.GetItems().First(one => EquipItemTask.IsWearable(one) && hero.HasRoomFor(one));
                return new EquipItemTask(gear, ActionLocation.HeroEquip);
            case "gear that it takes off":
                return new UnequipItemTask(worn);
            case "gear that is melted":
                return new DismantleEquippedItemTask(hero, worn);
            default:
                return new EquippedItemUpgradeTask(hero, worn, ActionLocation.HeroEquip);
        }
    }

    private static (BaseTask Order, Action<Player> Lose) ClaimMission(LinklessGame game, Action<Player> lose)
    {
        Mission mission = Player.missions.First(one => one.Category?.RequireAlliance == false && one.Duration > 0);
        Order(game, new MissionStartTask(mission, isInstantComplete: false));
        game.Settle();
        game.PassTo(mission.GetTimer()!.GetCompletionTime() + 1);
        return (new MissionCollectTask(mission), lose);
    }
}
