/*
 * Fills the experience and energy bars and shows one of three panels, picked by whether the hero
 * is free, dead or captured. Init switches the panels and the two add buttons and then draws both
 * bars, while the subscriptions from the constructor redraw a single bar when something changes
 * it. Init hands on the hero from its caller, but the bars read HeroContext.Shown, so the two have
 * to agree on the hero.
 */
namespace Solvane.Game.Heroes;

/// <summary>The hero's experience and energy, with what raises them, and where it is.</summary>
public sealed class HeroMainPanel : Component
{
    [Wired] private Slider heroXPSlider = null!;
    [Wired] private Label heroXPLabel = null!;
    [Wired] private Button addheroXPButton = null!;
    [Wired] private Image addHeroXPButtonIcon = null!;
    [Wired] private SceneObject maxExpContainer = null!;
    [Wired] private Slider heroEnergySlider = null!;
    [Wired] private Label heroEnergyLabel = null!;
    [Wired] private Button addHeroEnergyButton = null!;
    [Wired] private Image addHeroEnergyButtonIcon = null!;
    [Wired] private HeroMainFacilityPanel facilityContainer = null!;
    [Wired] private HeroMainCapturedPanel capturedContainer = null!;
    [Wired] private HeroMainHospitalPanel hospitalContainer = null!;

    public HeroMainPanel()
    {
        this.Follow(hub => hub.HeroEnergyChangedEvent, ShowEnergy);
        this.WhenBonusesChange(ShowEnergy);
        this.Follow(hub => hub.HeroXpChangedEvent, ShowExperience);
    }

    /// <param name="hero">Null while an enemy holds it.</param>
    public void Init(Hero? hero)
    {
        HeroSituation situation = HeroContext.Situation;
        facilityContainer.Object.SetActive(situation == HeroSituation.Free);
        hospitalContainer.Object.SetActive(situation == HeroSituation.Dead);
        capturedContainer.Object.SetActive(situation == HeroSituation.Captured);
        // The situation vouches for the hero: Free and Dead must come with one that is not null,
        // or the panel below gets null despite the "!". A captured hero arrives here as null and
        // is taken from HeroContext.Shown instead.
        if (situation == HeroSituation.Free)
            facilityContainer.Init(hero!);
        else if (situation == HeroSituation.Dead)
            hospitalContainer.Init(hero!);
        else if (HeroContext.Shown is { } captive)
            capturedContainer.Init(captive);
        SetUsable(addheroXPButton, addHeroXPButtonIcon, situation == HeroSituation.Free);
        SetUsable(addHeroEnergyButton, addHeroEnergyButtonIcon, situation == HeroSituation.Free);
        ShowExperience();
        ShowEnergy();
    }

    private static void SetUsable(Button button, Image icon, bool isUsable)
    {
        ButtonUtils.ChangeButtonType(isUsable ? ButtonType.PrimaryActiveSmall : ButtonType.DisabledSmall, button);
        icon.Colour = isUsable ? Colour.White : TextUtils.inactiveColor;
        OffNote.Set(button, HeroContext.Obstacle);
    }

    private void ShowExperience()
    {
        if (HeroContext.Shown is not { } hero)
            return;
        bool isAtTop = hero.GetNextLevel() == null;
        // Below the top, both numbers count from the start of the present level. With 1,500
        // points, a level that begins at 1,000 and a next one at 3,000, progress is 500 and span
        // 2,000. At the top both are the threshold of the level itself, whatever hero.Xp says.
        long begin = hero.GetXpCurrent();
        (long progress, long span) = isAtTop ? (begin, begin) : (hero.Xp - begin, hero.GetXpNext() - begin);
        maxExpContainer.SetActive(isAtTop);
        heroXPLabel.Text = $"{TextUtils.DisplayShortenedValue(progress, invert: isAtTop)}/{TextUtils.DisplayShortenedValue(span)}";
        heroXPSlider.SetSilently(isAtTop ? 1 : SharedHeroUtils.UpdateHeroXPSlider(progress, span));
    }

    private void ShowEnergy()
    {
        if (HeroContext.Shown is not { } hero)
            return;
        heroEnergyLabel.Text = $"{SharedCostUtils.LargeValueFormat(hero.Energy)}/{SharedCostUtils.LargeValueFormat(hero.GetMaxEnergy())}";
        // The helper is named for experience, but it takes a part and its whole, so energy and its
        // maximum go through it as well.
        heroEnergySlider.SetSilently(SharedHeroUtils.UpdateHeroXPSlider(hero.Energy, hero.GetMaxEnergy()));
    }
}
