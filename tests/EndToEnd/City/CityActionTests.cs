/*
 * Plays a new player's city through the client's own tasks against a local server and checks that
 * both sides end up with the same state. InitializeAsync starts the player and enters the city
 * before a test; the test then sets up what it needs through game.Prepare, gives orders through
 * game.Do and lets time pass with game.Wait. Tests that have to look between an order and its
 * answer call Execute or game.Run instead and follow the task's events. After a restart the city
 * is entered again and its buildings are looked up afresh.
 */
using Solvane.LocalServer;

namespace Solvane.Tests.EndToEnd;

/// <summary>What players do in their city, in their own client and on the server, which must agree after every step.</summary>
public sealed class CityActionTests : PlayedTests
{
    private const string Infantry = "tier_1_light_infantry";

    /// <summary>
    /// Looked up at each use, so it also gives the right object after a restart, when a reference
    /// kept from before would belong to the old game. The exclamation mark checks nothing: without
    /// a headquarters the test fails where the value is used.
    /// </summary>
    private static Structure Headquarters => Home.GetStructureByBuildingSubtype("headquarters")!;

    /// <summary>
    /// xUnit makes a new instance of the class for each test, so each one begins with its own new
    /// player and none sees what another has built or spent.
    /// </summary>
    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
    }

    [Fact]
    public void A_city_grows_and_is_as_it_was_when_the_game_starts_again()
    {
        // The upgrade has to be still running for the boost to have something to shorten. Three
        // minutes are enough to finish it, so the level is 2 and nothing is left running.
        game.Do(new UpgradeStructureTask(Headquarters));
        Assert.True(Headquarters.IsUpgrading());
        game.Do(new UseBoostItemTask("boost_3m", Headquarters, ActionLocation.BoostPanel));
        Assert.Equal((2, false), (Headquarters.Level, Headquarters.IsUpgrading()));

        // Read before the order, because building takes its price from this balance.
        long oil = Player.CurrencySet.Quantity("currency5");
        // The task stays in a variable because it is the task that hands out the new building,
        // once it has run.
        var build = new BuildStructureTaskSLV("hydroponicfarm", SmallCity.Plot(3, "slot8"));
        game.Run(build);
        Structure farm = build.Structure!;
        Assert.True(Player.CurrencySet.Quantity("currency5") < oil);
        // One second more than the remaining time puts the clock past the end of the timer and not
        // right on it.
        game.Wait(farm.GetUpgradeTimeRemaining() + 1);
        Assert.Equal((1, false), (farm.Level, farm.IsUpgrading()));

        // What the farm makes lies in its own CurrencySet until it is collected. The two sides are
        // therefore compared before CollectResourcesTask empties it, while a difference in the
        // amount made would still show.
        game.Wait(3 * 60);
        Assert.True(farm.CurrencySet.Quantity("currency4") > 0);
        game.AssertInStep();
        game.Do(new CollectResourcesTask());

        game.Do(new UpgradeStructureTask(farm));
        // The upgrade is left running when the game stops, and the hour has to be enough to end
        // it. The farm is then found by its uid, as the variable still holds the building of the
        // game before the restart.
        game.Restart(seconds: 3600);
        game.EnterCity();
        Assert.Equal(2, Home.GetStructureByUid(farm.GetUniqueId())!.Level);
    }

    [Fact]
    public void A_crane_moves_a_building_on_both_sides_and_only_to_free_plots()
    {
        // Two cranes, so that the refused and the successful move can be told apart by the count:
        // the first must use none and the second one, which leaves 1.
        game.Prepare(player => player.Inventory.AddItem(MoveStructureItemTask.ItemSubtype, 2, ignoreMax: true));
        Structure post = Home.structures.First(one => one.Slot?.subtype == "slot7");
        int taken = post.Position;
        int free = MoveStructureItemTask.GetFreePlots(Home, post).First();
        // The building's own plot is taken, by itself, so the client turns the order down before
        // anything is sent or used up.
        Assert.False(new MoveStructureItemTask(Crane(), post, taken, ActionLocation.Structure).Execute());

        game.Do(new MoveStructureItemTask(Crane(), post, free, ActionLocation.Structure));

        game.AssertInStep();
        Assert.Equal((free, 1), (post.Position, Crane().Quantity));
        // Fetched at each call, so the quantity at the end is the one in the inventory then.
        static Item Crane() => Player.Inventory.Get(MoveStructureItemTask.ItemSubtype)!;
    }

    [Fact]
    public void An_upgrade_whose_link_breaks_is_paid_and_done_once()
    {
        long food = Player.CurrencySet.Quantity("currency4");
        // The server is to swallow one reply: the order reaches it, but the client does not hear
        // of it.
        game.Server.Switches.RepliesToLose = 1;
        var upgrade = new UpgradeStructureTask(Headquarters);
        bool isDone = false;
        // The handler has to be there before Execute, or an early answer could be missed. Execute
        // is called directly because this test steers the wait for the answer itself.
        upgrade.RequestReceivedEvent.Add((_, _) => isDone = true);
        Assert.True(upgrade.Execute());
        // The client pays at the moment of the order, so the price is known before the server has
        // answered.
        long paid = food - Player.CurrencySet.Quantity("currency4");
        // The counter reaches 0 when the reply has been lost. Very short frames keep the game from
        // running on far beyond that moment before the link is cut.
        game.Until(() => game.Server.Switches.RepliesToLose == 0, frame: 0.001f);

        game.CutLink();
        game.Until(() => isDone);

        game.AssertInStep();
        // Food less what was paid is just the balance right after Execute, so a second charge on
        // sending again, or a refund, would show here. Level 2, and not 3, a minute later shows
        // the same for the upgrade.
        Assert.Equal(food - paid, Player.CurrencySet.Quantity("currency4"));
        game.Wait(60);
        Assert.Equal(2, Headquarters.Level);
        game.AssertInStep();
    }

    [Fact]
    public void Each_minute_feeds_and_mends_a_troubled_city_alike_on_both_sides()
    {
        // Sets up all that the minutes work on: a damaged city whose last damage is long past,
        // food, two million soldiers who eat it, and buildings of level 3 that produce something.
        game.Prepare(player =>
        {
            City home = player.GetHome()!;
            home.AdjustHealth(-120);
            home.LastDamagedTime = 0;
            player.CurrencySet.Add("currency4", 10_000_000, RewardSource.Unknown);
            home.AddUnits(Unit.Create(Infantry, player.UniqueId, 2_000_000)!);
            // GetLevelAt and generate may both be null; comparing null with 0 gives false, so such
            // buildings drop out.
            string[] producers = [.. MoldManager.Get()!.GetMolds<StructureMold>()!
                .Where(one => one.GetLevelAt(3)?.generate?.Length > 0).Select(one => one.subtype)];
            foreach (var (index, subtype) in producers.Index())
            {
                // Uids count up from 900, so no two of these buildings share one. Those with an
                // even index get a billion of each good they make, the others start empty, and so
                // both the stop at a full store and normal production are covered.
                Structure structure = home.PutUp(subtype, level: 3, uid: 900 + index);
                // Every second one is full.
                foreach (Currency made in index % 2 == 0 ? structure.GetCurrentLevel()!.GeneratedResources : [])
                    structure.CurrencySet.Add(made.subtype, 1_000_000_000, RewardSource.Unknown);
            }
        });
        // Taken after the preparation, so the ten million just added are part of it and only what
        // the minutes change is measured.
        long food = Player.CurrencySet.Quantity("currency4");

        game.Wait(180);

        game.AssertInStep();
        Assert.True(Player.CurrencySet.Quantity("currency4") < food);
        Assert.Equal(Home.MaxHealth, Home.Health);
        Assert.True(Home.structures.Count(one => one.CurrencySet.GetCurrencies().Exists(held => held.Quantity > 0)) > 3);
    }

    [Fact]
    public void Troops_are_trained_hidden_wounded_and_healed()
    {
        game.Do(new ProduceUnitTask(Find("barracks"), Infantry, 10));
        game.Wait(Home.GetProductionQueue("infantry")!.GetRemainingProductionTime() + 1);
        // The 10 ordered here and the 50 that were there before.
        Assert.Equal(60, Home.GetUnitCountByUnit(Infantry));
        game.AssertInStep();

        // Moves 20 soldiers from the army to the wounded, which leaves 40. Both calls are needed:
        // without RemoveUnits the same soldiers would count twice and healing would end at 80.
        game.Prepare(player =>
        {
            player.GetHome()!.AddDeadUnits([Unit.Create(Infantry, player.UniqueId, 20)!]);
            player.GetHome()!.RemoveUnits(Infantry, 20);
            player.GetHome()!.PutUp("shelter");
        });
        Structure bay = Find("medicalbay");
        game.Do(new HealUnitTask(bay, [Unit.Create(Infantry, Player.UniqueId, 20)!]));
        game.Wait(Home.GetProductionQueue("hospital")!.GetRemainingProductionTime() + 3);
        // The end of the queue's time is not yet the return of the troops, so the test goes on
        // until 40 + 20 are home again.
        game.Until(() => Home.GetUnitCountByUnit(Infantry) == 60);
        game.AssertInStep();
        Assert.Equal(20, Player.dailyTrials.Get("trial_heal")!.Progress);

        game.Do(new ShelterUnitTask(Find("shelter"), [Unit.Create(Infantry, Player.UniqueId, 25)!]));
        // 60 less the 25 sent to hide are 35. Taking 5 back out leaves 20 in the shelter.
        Assert.Equal((35, 25), (Home.GetUnitCountByUnit(Infantry), Find("shelter").GetTotalUnitCount()));
        game.Do(new UnshelterUnitTask(Find("shelter"), [Unit.Create(Infantry, Player.UniqueId, 5)!]));
        Assert.Equal(20, Find("shelter").GetTotalUnitCount());
    }

    [Fact]
    public void Items_are_bought_and_used()
    {
        int boosts = Player.Inventory.GetQuantityAll("boost_15m");
        game.Do(new BuyItemTask("boost_15m", 2, 0, ActionLocation.ItemStore, ActionType.Buy));
        // Compared with the count from before, because a new player may already own some.
        Assert.Equal(boosts + 2, Player.Inventory.GetQuantityAll("boost_15m"));

        game.Do(new BuyItemTask("bundle_crafting_loot", 1, 0, ActionLocation.ItemStore, ActionType.Buy));
        // Opening takes the only crate, the one just bought, so the count has to fall to 0.
        game.Do(new UsePlayerItemTaskSLV(Player.Inventory.Get("bundle_crafting_loot", 0)!, ActionType.OpenChest, ActionLocation.Inventory));
        Assert.Equal(0, Player.Inventory.GetQuantityAll("bundle_crafting_loot"));
    }

    [Fact]
    public void What_lies_in_the_city_is_found_once_a_day()
    {
        Assert.Empty(Home.resourceRewards);
        // At the first level nothing lies about; level 3 brings the finds that PickUp expects.
        game.Prepare(player => player.GetHome()!.GetStructureByBuildingSubtype("headquarters")!.Level = 3);
        PickUp();
        game.Restart();
        game.EnterCity();
        // A restart on the same day must not bring back what was taken. Only a full day later are
        // there three again.
        Assert.DoesNotContain(Home.resourceRewards, one => one.Active);

        game.Restart(CommonTimeUtils.SecondsPerDay);
        game.EnterCity();
        PickUp();

        // Reads the balance itself, so it can be used on both days: three finds at 5 each make 15.
        void PickUp()
        {
            long before = Player.CurrencySet.Quantity(SharedCurrencyDefines.PremiumCurrencySubtype);
            // Copied into an array first, because collecting changes which rewards are active.
            ResourceReward[] finds = [.. Home.resourceRewards.Where(one => one.Active)];
            Assert.Equal(3, finds.Length);
            foreach (ResourceReward find in finds.Reverse())
                game.Do(new CollectResourceRewardTask(find, Home));
            Assert.Equal(before + 15, Player.CurrencySet.Quantity(SharedCurrencyDefines.PremiumCurrencySubtype));
            // The first find has already been taken by now, so a second order for it is refused on
            // the client.
            Assert.False(new CollectResourceRewardTask(finds[0], Home).Execute());
        }
    }

    [Fact]
    public void All_that_is_found_in_the_city_goes_at_once_and_brings_its_shards_with_the_answers()
    {
        game.Prepare(player => player.GetHome()!.GetStructureByBuildingSubtype("headquarters")!.Level = 3);
        // Half a second each way keeps the answer at least a second away, which leaves time to see
        // what the client does on its own.
        game.Server.Switches.Link = new SlowLink(up: TimeSpan.FromSeconds(0.5), down: TimeSpan.FromSeconds(0.5));
        long before = Player.CurrencySet.Quantity(SharedCurrencyDefines.PremiumCurrencySubtype);
        List<CityCollectableObject> finds = [];
        // GetAll adds to the list it is given, so the finds of all roots gather in one.
        foreach (SceneObject root in Scenes.Active.Roots)
            root.GetAll(finds);
        Assert.Equal(3, finds.Count);
        Vector3 place = game.Find("Interior8").Transform.Position;
        foreach (var (index, find) in finds.Index())
        {
            // All three share one name, so each click has to make its find vanish before the next
            // can reach another. They lie at 0, 80 and 160 along x, apart from each other but near
            // the place the camera goes to.
            find.Object.Name = "find";
            // It lies anywhere, and may be out of sight.
            find.Transform.Position = place + new Vector3(80 * index, 0, 0);
        }

        game.Run(1);
        game.Find("cityCamera").Get<CameraController>()!.SnapCameraPosition(place);
        game.Run(0.1f);
        foreach (CityCollectableObject _ in finds)
            game.Click("find");
        // Checked before any answer can have come: the finds are gone at once, but the message
        // about the gain is not there yet.
        Assert.Equal((false, false), (game.IsShown("find"), IsGainShown()));
        game.Until(IsGainShown);
        game.Until(() => Player.CurrencySet.Quantity(SharedCurrencyDefines.PremiumCurrencySubtype) == before + 15);

        bool IsGainShown() => game.IsShown("CollectResourceMessage");
    }

    [Fact]
    public void A_research_is_paid_for_and_finished_at_once()
    {
        game.Prepare(player => player.CurrencySet.Add("currency1", 100_000, RewardSource.Unknown));
        game.Do(new UpgradeStructureTask(Headquarters, instantUpgrade: true));
        var lab = new BuildStructureTaskSLV("researchlab", SmallCity.Plot(3, "slot7"), instantFinish: true);
        game.Do(lab);
        Assert.Equal(1, lab.Structure!.Level);
        // Asked only now, when the lab stands, since the check goes by the player's present state.
        // First throws if no research can be done at once.
        string research = MoldManager.Get()!.GetMolds<ResearchMold>()!.Select(one => one.subtype).First(subtype =>
            SharedResearchUtils.ValidateUpgrade(subtype, instantUpgrade: true) == ResearchValidationResult.Success);
        game.Do(new UpgradeResearchTask(research, instantUpgrade: true));
        Assert.Equal(1, Player.research.Get(research)!.Level);
    }

    [Fact]
    public void An_operation_helps_for_some_hours_and_then_has_to_rest()
    {
        const string subtype = "operationsconstructionknowledge";
        const string speed = "structure_speed_modifier";
        // Gives the research at level 3 directly, without a lab or the levels before it.
        game.Prepare(player => player.research.Add(new Research(MoldManager.Get()!.FindMold<ResearchMold>(subtype)!) { Level = 3 }));
        Research operation = Player.research.Get(subtype)!;
        double before = Player.GetStatValue(speed);

        game.Do(new OperationsBuffTask(operation, subtype));
        Assert.Equal(0.06, Player.GetStatValue(speed) - before, precision: 4);
        // One second past the buff's duration, after which the value must be back where it was.
        game.Wait(operation.GetCurrentLevel()!.buffs[0].Duration + 1);
        Assert.Equal(before, Player.GetStatValue(speed), precision: 4);
        // 22 * 3600 = 79,200 seconds of rest are still ahead when the effect is over. The
        // tolerance allows for the time that the steps themselves take.
        Assert.Equal(22 * 3600, operation.CooldownTime - TimerManager.GetServerTimeSeconds(), tolerance: 10);

        bool isRefused = false;
        var early = new OperationsBuffTask(operation, subtype);
        // The refusal comes as an event after the order, so the test waits for it and does not go
        // by what Execute returns.
        early.RequestFailedEvent.Add((_, _) => isRefused = true);
        early.Execute();
        game.Until(() => isRefused);
        game.Restart();
        game.EnterCity();
        // After a restart the player is loaded again, which shows that the refused order left no
        // effect behind.
        Assert.Equal(before, Player.GetStatValue(speed), precision: 4);
    }

    [Fact]
    public void A_new_player_has_a_free_chest_and_notes_for_support()
    {
        PurchasableReward free = Player.purchasableRewards.Get("free_purchasable_reward")!;
        Assert.Equal(("premium_shop_free_chest", 0), (free.Reward!.items.Single().subtype, free.Purchased));

        PlayerPreferenceUtils.StorePurchaseInPreferences("shards_500");
        // Lets the note get through before the restart, as it is read back from the newly loaded
        // player.
        game.Settle();
        game.Restart();
        game.EnterCity();
        Assert.Contains("shards_500", Player.GetPreference("purchases")!.Value);
    }

    [Fact]
    public void A_day_brings_its_reward_missions_and_objectives()
    {
        game.Do(new CollectDailyRewardTask());
        game.Do(new CollectPeriodicRewardTask(delayRewardGrant: false));

        // A mission without a category is skipped too, since null == false is not true.
        Mission mission = Player.missions.First(one => one.Category?.RequireAlliance == false);
        game.Do(new MissionStartTask(mission, isInstantComplete: false));
        game.Do(new UseBoostItemTask("boost_15m", mission, ActionLocation.BoostPanel));
        game.Wait(mission.GetTimerTimeRemaining() + 1);
        // Counted before collecting, which must take exactly this one mission off the list.
        int left = Player.missions.Count - 1;
        game.Do(new MissionCollectTask(mission));
        Assert.Equal(left, Player.missions.Count);

        // Chosen after the steps above, because they may have met some requirements themselves.
        // One is collected alone and the rest together, so the counter must reach 1 + (n - 1) = n.
        // With none reached, reached[0] would throw.
        string[] reached = [.. MoldManager.Get()!.GetMolds<ObjectiveMold>()!
            .Where(one => RequirementUtils.CheckRequirementsMet(one.GetLevelAt(1)?.requirements)).Select(one => one.subtype)];
        game.Do(new ObjectiveCollectTaskSLV(reached[0], 1));
        game.Do(new ObjectiveCollectMultipleTask(reached[1..], 100));
        Assert.Equal(reached.Length, Player.GetCounterQuantity("objectives_collected"));
    }

    /// <summary>Some objectives pay in experience alone.</summary>
    [Fact]
    public void Objectives_that_are_collected_together_bring_the_heros_experience_too()
    {
        // Sets the counter that the objective looks at, which saves training the ten soldiers.
        game.Prepare(player => player.AdjustCounter("light_infantry_t1_produced", 10));
        long before = Player.GetHero()!.Xp;

        game.Do(new ObjectiveCollectMultipleTask(["objective_train_marines"], 100));

        Assert.Equal(before + 40, Player.GetHero()!.Xp);
    }

    [Fact]
    public void The_wheel_turns_and_a_trial_of_the_day_pays()
    {
        // Fills up the trials so that the first can be claimed below without playing for it.
        game.Prepare(player => player.dailyTrials.ForEach(trial => trial.Progress = trial.MaxProgress));
        var spin = new SpinTask(highSpin: false);
        CasinoSpinEventArgs? result = null;
        spin.SpinResultEvent.Add((_, args) => result = args);
        game.Run(spin);
        game.Until(() => result != null);
        // The event only tells what was won. The client has to grant it itself, the reward times
        // its quantity, before the two sides can agree.
        Player.Controller!.GrantReward(result!.reward!.Reward!.Multiply(result.quantity), RewardSource.Spin);
        game.AssertInStep();

        game.Do(new ClaimDailyTrialTask(Player.dailyTrials[0].subtype, doubleReward: false));
        Assert.False(new ClaimDailyTrialTask(Player.dailyTrials[0].subtype, doubleReward: false).Execute());
    }

    [Fact]
    public void A_hero_learns_dresses_and_gets_a_name()
    {
        const string helmet = "gear_recruit_helmet";
        game.Prepare(player =>
        {
            string[] items =
                ["hero_xp_20k", "hero_energy_100", "hero_rename", "hero_icon", "hero_skill_reset", "shield_8h", "player_rename"];
            foreach (string item in items)
                player.Inventory.AddItem(item, 2, ignoreMax: true);
            // Two helmets of level 1, so one can be taken apart after the other has been worn.
            player.Inventory.AddItem(helmet, 2, 1, ignoreMax: true);
        });
        Hero hero = Player.GetHero()!;
        game.Do(new UseHeroXpItemTask("hero_xp_20k", hero, ActionLocation.Hero, 2));
        game.Do(new UseHeroEnergyItemTask("hero_energy_100", hero, ActionLocation.Hero));
        game.Do(new UseHeroRenameItemTask("hero_rename", hero, "Ada Voss", ActionLocation.Hero));
        game.Do(new UseHeroChangeIconItemTask("hero_icon", hero, 2, ActionLocation.Hero));
        // Two items of 20,000 each give the 40,000, which also means that the hero began with
        // none.
        Assert.Equal(("Ada Voss", 2, 40_000), (hero.Name, hero.Icon, hero.Xp));

        // Picked after the experience was used, since what a hero may learn depends on the state
        // at that moment.
        string skill = MoldManager.Get()!.GetMolds<HeroSkillMold>()!.Select(one => one.subtype)
            .First(one => SharedHeroUtils.ValidateUpgrade(one) == HeroSkillValidationResult.Success);
        game.Do(new HeroSkillLevelUpTask(hero, null, skill, 1));
        game.Do(new HeroItemUseTask("hero_skill_reset", hero, ActionType.ResetHeroSkills, ActionLocation.HeroSkills));

        game.Do(new EquipItemTask(Player.Inventory.Get(helmet, 1)!, ActionLocation.HeroEquip));
        // Single also checks that the helmet is the only thing worn.
        game.Do(new UnequipItemTask(hero.equipped.Single()));
        game.Do(new DismantleItemTask(Player.Inventory.Get(helmet, 1)!, ActionLocation.Forge));

        game.Do(new UseShieldItemTaskSLV(Player.Inventory.Get("shield_8h", 0)!, ActionLocation.Inventory));
        Assert.True(Home.HasShield());
        game.Do(new PlayerRenameTask("Mira", ActionLocation.PlayerProfile));
        Assert.Equal("Mira", Player.Name);
        game.Do(new JoinMailingListTask("mira@example.com"));
        Assert.True(Player.MailingList);

        // Looks the player up as others would, so the names given above must have reached the
        // server and not just this client.
        var lookup = new PlayerLookupTask(Player.UniqueId);
        Player? seen = null;
        lookup.PlayerReceived.Add((_, player) => seen = player);
        game.Do(lookup);
        game.Until(() => seen != null);
        Assert.Equal(("Mira", Player.Power, "Ada Voss"), (seen!.Name, seen.GetPower(), seen.GetHero()!.Name));
    }

    /// <summary>
    /// Searches anew at each call, so it also finds the shelter that was only put up in the middle
    /// of a test.
    /// </summary>
    private static Structure Find(string subtype) => Home.GetStructureByBuildingSubtype(subtype)!;
}
