namespace Solvane.Game.Heroes;

/// <summary>Refreshes the hero with items.</summary>
public sealed class HeroAddEnergyPanel : HeroItemsPanel
{
    [Wired] private Label energyValue = null!;
    [Wired] private Slider energySlider = null!;

    public HeroAddEnergyPanel()
    {
        this.Follow(hub => hub.HeroEnergyChangedEvent, Refresh);
        this.WhenBonusesChange(Refresh);
    }

    protected override ShopCategoryType Category => ShopCategoryType.HeroEnergy;

    protected override void Show(Hero hero)
    {
        int most = hero.GetMaxEnergy();
        energySlider.Object.SetActive(most > 0);
        energyValue.Text = SharedCostUtils.LargeValueFormat(hero.Energy) + (most > 0 ? $"/{SharedCostUtils.LargeValueFormat(most)}" : "");
        energySlider.SetSilently(SharedHeroUtils.UpdateHeroXPSlider(hero.Energy, most));
    }
}
