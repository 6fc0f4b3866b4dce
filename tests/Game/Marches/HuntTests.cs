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

        Assert.Equal(canHunt, road.Game.Find("deployHeroButton").Get<Button>()!.Interactable);
        Assert.Equal(most, road.Game.Find("attackIntensitySlider").Get<Slider>()!.Max);
        Assert.Equal($"{cost}", road.Game.Text("energyCost"));
    }
}
