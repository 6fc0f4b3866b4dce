/*
 * Tests the window for attacking an invader: how many strikes its slider allows, what they cost in
 * energy and which loot it promises. A test sets the hero's energy and the longest chain of
 * strikes before the window is initialised, then shows it and reads its controls. Later changes to
 * energy or slider need a further run or step before the result is read.
 */
namespace Solvane.Game.Tests.Marches;

public sealed class HuntTests
{
    /// <summary>A hit at an invader of level 1 costs 45.</summary>
    [Theory]
    [InlineData(45, 5, true, 1, 45)]
    [InlineData(44, 5, false, 1, 45)]
    [InlineData(250, 3, true, 3, 45)]
    [InlineData(250, 9, true, 5, 225)]
    public void The_hero_strikes_as_often_as_energy_and_skill_allow_and_it_takes(int energy, int chain, bool canHunt, int most, int cost)
    {
        using var road = new MarchRoad();
        road.Game.Home().GetDeployableHero()!.Energy = energy;
        road.Game.Session.ServerMolds.FindMold<StatMold>("hero_hunting_chain")!.value = chain;
        var window = UIController.Window<InvaderAttackPanel>()!;
        window.Init(Location.Create("invader_1")!);
        ActivityManager.Show(window, false);
        road.Game.Run(0.3f);

        Assert.Equal(canHunt, road.Game.IsEnabled("deployHeroButton"));
        // The limit is the smaller of the chain and the whole strikes that energy pays for: 250 /
        // 45 gives 5, which a chain of 3 cuts to 3. It stays at 1 with 44 energy, where only the
        // disabled button stops the attack.
        Assert.Equal(most, road.Game.Find("attackIntensitySlider").Get<Slider>()!.Max);
        Assert.Equal($"{cost}", road.Game.Text("energyCost"));
    }

    /// <summary>Whoever lacks energy at first goes on as if they had come with it, unless they have chosen for themselves.</summary>
    [Theory]
    [InlineData(0, 5)]
    [InlineData(3, 3)]
    public void As_many_strikes_are_proposed_as_new_energy_allows(int chosen, int expected)
    {
        using var road = new MarchRoad();
        Hero hero = road.Game.Home().GetDeployableHero()!;
        road.Game.Session.ServerMolds.FindMold<StatMold>("hero_hunting_chain")!.value = 9;
        // The energy pays for exactly the chosen strikes, 135 for 3. The later 250 allow 5, within
        // the chain of 9, yet a choice of 3 must stand.
        hero.Energy = chosen * 45;
        var window = UIController.Window<InvaderAttackPanel>()!;
        window.Init(Location.Create("invader_1")!);
        ActivityManager.Show(window, false);
        road.Game.Run(0.3f);
        Slider strikes = road.Game.Find("attackIntensitySlider").Get<Slider>()!;
        strikes.Value = chosen;

        hero.SetEnergy(250);
        road.Game.Run(0.1f);

        Assert.Equal(expected, strikes.Value);
    }

    /// <summary>Each strike finds its own, and nobody strikes at what is dead already.</summary>
    [Fact]
    public void The_crates_that_a_hunt_may_bring_follow_its_strikes()
    {
        using var road = new MarchRoad();
        road.Game.Session.ServerMolds.FindMold<StatMold>("hero_hunting_chain")!.value = 5;
        Hero hero = road.Game.Home().GetDeployableHero()!;
        hero.Energy = 1000;
        Location invader = Location.Create("invader_1")!;
        // Two strikes leave the invader just alive and the third kills it, so 5 strikes promise no
        // more crates than 3.
        invader.MonsterHealth = (int)SharedHuntUtils.GetDamage(road.Game.Player, hero, 2) + 1;
        var window = UIController.Window<InvaderAttackPanel>()!;
        window.Init(invader);
        ActivityManager.Show(window, false);
        road.Game.Run(0.3f);
        Slider strikes = road.Game.Find("attackIntensitySlider").Get<Slider>()!;

        foreach ((int chosen, string crates) in new[] { (1, "1 x Armory Crate"), (3, "3 x Armory Crate"), (5, "3 x Armory Crate") })
        {
            strikes.Value = chosen;
            // The loot list is read only after a step, which lets it follow the slider.
            road.Game.Step();
            List<Label> loot = [];
            road.Game.Find("lootList").GetAll(loot);
            Assert.Contains(crates, loot.Select(label => label.Text));
        }
    }
}
