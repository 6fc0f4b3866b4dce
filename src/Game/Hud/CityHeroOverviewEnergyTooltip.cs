/*
 * Writes the shown hero's energy and its maximum into one label, when enabled and whenever the
 * hero's energy or skills change, since both numbers are read anew each time.
 */
namespace Solvane.Game.Hud;

/// <summary>The hero's energy in numbers.</summary>
[LanguageKeys]
public sealed class CityHeroOverviewEnergyTooltip : Component
{
    private const string EnergyKey = "hud_hero_energy";

    [Wired] private Label energyValue = null!;

    public CityHeroOverviewEnergyTooltip()
    {
        this.Follow(hub => hub.HeroEnergyChangedEvent, UpdateEnergy);
        this.Follow(hub => hub.HeroSkillEvent, UpdateEnergy);
    }

    protected override void HandleEnabled() => UpdateEnergy();

    private void UpdateEnergy()
    {
        // Without a hero the label keeps its last text.
        if (HeroContext.Shown is { } hero)
            energyValue.Text = LanguageContext.GetText(
                EnergyKey, SharedCostUtils.LargeValueFormat(hero.Energy), SharedCostUtils.LargeValueFormat(hero.GetMaxEnergy()));
    }
}
