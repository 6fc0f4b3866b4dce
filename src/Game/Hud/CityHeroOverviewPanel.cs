/*
 * Keeps the player's corner of the HUD up to date by listening to events and redrawing the part
 * concerned. Refresh redraws all of it, when enabled and after changes to the player, the name,
 * the session or the language; UpdatePower, UpdateVip and UpdateHero each handle one part.
 * UpdateHero shows or hides the hero's elements first and fills them only if there is a hero. The
 * last level shown is remembered, so that a different one can be celebrated.
 */
namespace Solvane.Game.Hud;

/// <summary>The player's portrait, the hero's level, experience and energy, name, power and VIP level.</summary>
[LanguageKeys]
public sealed class CityHeroOverviewPanel : Component
{
    private const string VipCapitals = "vip_capitals";
    private const float GlowDuration = 0.6f;
    private static readonly Vector3 punchScale = new(0.5f);

    [Wired] private Image heroImage = null!;
    [Wired] private Material heroImageMaterial = null!;
    [Wired] private SceneObject noHeroMask = null!;
    [Wired] private UIRect heroLevelImage = null!;
    [Wired] private Label heroLevelText = null!;
    [Wired] private Image levelGlow = null!;
    [Wired] private Image stateOverlay = null!;
    [Wired] private SceneObject shineOverlay = null!;
    [Wired] private CountBadge generalSkillPoints = null!;
    [Wired] private CountBadge invaderSkillPoints = null!;
    [Wired] private Slider heroExpSlider = null!;
    [Wired] private Slider heroEnergySlider = null!;
    [Wired] private CanvasGroup bars = null!;
    [Wired] private SceneObject energyTooltip = null!;
    [Wired] private Label playerNameText = null!;
    [Wired] private Label cityPowerText = null!;
    [Wired] private Label cityVIPLevel = null!;
    [Wired] private Image cityVIPButtonBackground = null!;
    [Wired] private Sprite activeButtonBG = null!;
    [Wired] private Sprite inActiveButtonBG = null!;
    [Wired] private Colour activeVipColour;
    [Wired] private Colour inactiveVipColour;

    /// <summary>
    /// Made in HandleCreated, which must have run before anything calls UpdatePower.
    /// </summary>
    private RollingNumber power = null!;
    private int shownLevel;

    public CityHeroOverviewPanel()
    {
        // Only a change of power rolls the number; a full refresh sets it directly.
        this.Listen(hub => hub.PowerChangedEvent, (_, _) => UpdatePower(isRolling: true));
        this.Listen(hub => hub.VipEvent, (_, args) => OnVipEvent(args));
        this.Listen(hub => hub.HeroEvent, (_, _) => UpdateHero());
        this.Listen(hub => hub.HeroXpChangedEvent, (_, _) => UpdateHero());
        this.Listen(hub => hub.HeroEnergyChangedEvent, (_, _) => UpdateHero());
        this.Listen(hub => hub.HeroSkillEvent, (_, _) => UpdateHero());
        this.Listen(hub => hub.PlayerUpdateEvent, (_, _) => Refresh());
        this.Listen(hub => hub.ItemEvent, (_, args) => OnItemEvent(args));
        // Passed as a function because there may be no session, and then no event to listen to.
        this.Listen(() => GameClient.Session?.PlayerInitEvent, (_, _) => Refresh());
        this.WhenLanguageChanges(Refresh);
    }

    protected override void HandleCreated() => power = new RollingNumber(cityPowerText, SharedCostUtils.LargeValueFormat);

    protected override void HandleEnabled() => Refresh();

    private void Refresh()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        playerNameText.Text = PlayerTexts.GetName(player);
        UpdatePower(isRolling: false);
        UpdateVip();
        UpdateHero();
    }

    private void UpdatePower(bool isRolling) => power.Show(Player.GetCurrentPlayer()?.GetPower() ?? 0, isRolling);

    private void UpdateVip()
    {
        Player? player = Player.GetCurrentPlayer();
        // A missing player compares as false and is shown as inactive, with level 0.
        bool isActive = player?.vipLevel > 0;
        cityVIPLevel.Text = $"{LanguageContext.GetText(VipCapitals)} {player?.displayVipLevel ?? 0}";
        cityVIPLevel.Colour = isActive ? activeVipColour : inactiveVipColour;
        cityVIPButtonBackground.Sprite = isActive ? activeButtonBG : inActiveButtonBG;
    }

    private void OnItemEvent(ItemEventArgs args)
    {
        // Of the item events only a rename touches what is shown here.
        if (args is PlayerRenameEventArgs)
            Refresh();
    }

    private void OnVipEvent(VipEventArgs args)
    {
        // Any VIP event can change the level or its colours, so this comes before the filter that
        // lets only a level-up through to the toast.
        UpdateVip();
        if (args.eventType != VipEventType.VipLevelUp || Player.GetCurrentPlayer() is not { } player)
            return;
        // Read before the callback is handed over, so the toast names the level of this event even
        // if it runs after another change.
        int reached = player.displayVipLevel;
        args.WhenAgreed(() =>
        {
            SoundManager.instance?.PlayVIPLevelUpVoiceFX();
            ToastAreaPanel.Show<VIPLevelUpToastPanel>(toast => toast.Init(reached));
        });
    }

    private void UpdateHero()
    {
        Hero? hero = HeroContext.Shown;
        noHeroMask.SetActive(hero == null);
        heroImage.Object.SetActive(hero != null);
        heroLevelImage.Object.SetActive(hero != null);
        bars.Object.SetActive(hero != null);
        ShowSkillPoints(Player.GetCurrentHero());
        ShowState();
        // The elements below are hidden by now and may keep old values. The remembered level stays
        // as well, so a hero who returns at the same level is not celebrated.
        if (hero == null)
            return;
        SpriteResourceUtils.SetHeroThumbnailSprite(hero.Icon, heroImage);
        heroExpSlider.SetSilently(ShareOfLevel(hero));
        // The helper's name speaks of experience, but here it gets energy and its maximum, and the
        // result goes to the energy bar.
        heroEnergySlider.SetSilently(SharedHeroUtils.UpdateHeroXPSlider(hero.Energy, hero.GetMaxEnergy()));
        // This must come before the new level is stored, or the two would always be equal. Any
        // difference counts, also a lower level or the first hero shown after 0.
        if (shownLevel != hero.Level)
            CelebrateLevel();
        shownLevel = hero.Level;
        heroLevelText.Text = TextUtils.Level(shownLevel);
    }

    private void ShowSkillPoints(Hero? hero)
    {
        int general = hero?.GetAvailableGeneralSkillPoints() ?? 0;
        int invader = hero?.GetAvailableMonsterSkillPoints() ?? 0;
        // One point of either kind is enough for the shine.
        shineOverlay.SetActive(general > 0 || invader > 0);
        generalSkillPoints.SetWholeValue(general);
        invaderSkillPoints.SetWholeValue(invader);
    }

    /// <summary>A hero who cannot lead is grey, with a sign that says why.</summary>
    private void ShowState()
    {
        string? state = HeroContext.StateSprite;
        stateOverlay.Object.SetActive(state != null);
        // Null takes the special material off again, so a hero who can lead gets the normal look
        // back.
        heroImage.Material = state == null ? null : heroImageMaterial;
        bars.Alpha = state == null ? 1 : 0.4f;
        if (state != null)
            SpriteResourceUtils.SetBundleSprite(state, stateOverlay);
    }

    private void OnNameClick()
    {
        if (Player.GetCurrentPlayer() is { } player)
            PlayerProfileCompact.Open(player);
    }

    private void OnBarsClick() => energyTooltip.SetActive(true);

    private void CelebrateLevel()
    {
        // A punch may still be running when the next one starts; from a scale of one it doesn't
        // build on a half-grown badge. The same value is set at the end to leave no remainder.
        heroLevelImage.LocalScale = Vector3.One;
        heroLevelImage.PunchScale(punchScale, GlowDuration, vibrato: 0, elasticity: 0.5f)
            .OnComplete(() => heroLevelImage.LocalScale = Vector3.One);
        // White brings the glow back to full strength after an earlier fade, so there is something
        // to fade out again.
        levelGlow.Colour = Colour.White;
        levelGlow.AlphaTo(0, GlowDuration);
    }

    private static float ShareOfLevel(Hero hero)
    {
        long begin = hero.GetCurrentLevel()?.XpRequired ?? 0;
        // If the level begins at 1000 and the next at 3000, 1500 experience fills a quarter. The
        // cast comes before the division, as whole numbers would give 0. At the last level, or
        // where the next one needs no more, the bar is full and nothing is divided by zero.
        return hero.GetLevelAt(hero.Level + 1) is { } next && next.XpRequired > begin
            ? Math.Clamp((float)(hero.Xp - begin) / (next.XpRequired - begin), 0, 1)
            : 1;
    }
}
