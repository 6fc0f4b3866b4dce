/*
 * Shows the hero's current and maximum energy and its regeneration rate alongside the HeroEnergy
 * shop items. The base class lists the items and calls Show through Refresh, which the constructor
 * also ties to energy events and bonus changes.
 */
namespace Solvane.Game.Heroes;

/// <summary>Refreshes the hero with items, and tells how soon rest does the same.</summary>
[LanguageKeys]
public sealed class HeroAddEnergyPanel : HeroItemsPanel
{
    private const string UseKey = "hero_energy_use";

    [Wired] private Label energyUse = null!;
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
        energyUse.Text = LanguageContext.GetText(UseKey, Hero.GetHeroEnergyRegenRate());
        // A maximum of 0 hides the slider and leaves the current energy without a slash part.
        energySlider.Object.SetActive(most > 0);
        energyValue.Text = SharedCostUtils.LargeValueFormat(hero.Energy) + (most > 0 ? $"/{SharedCostUtils.LargeValueFormat(most)}" : "");
        energySlider.SetSilently(SharedHeroUtils.UpdateHeroXPSlider(hero.Energy, most));
    }
}
