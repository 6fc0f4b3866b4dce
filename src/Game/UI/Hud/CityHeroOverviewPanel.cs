/*
 * Keeps the HUD's summary of the current player up to date. The constructor subscribes to events:
 * those for power, VIP and hero redraw their own part, while player updates, player
 * initialisation, a change of language and enabling redraw everything through Refresh. The update
 * methods read the current player anew instead of storing one.
 */
using System.Globalization;

namespace Solvane.Game.UI;

/// <summary>Who the player is: portrait and level of the hero, name, power and VIP level.</summary>
public sealed class CityHeroOverviewPanel : Component
{
    [Wired] private Image heroImage = null!;
    [Wired] private UIRect heroLevelImage = null!;
    [Wired] private Label heroLevelText = null!;
    [Wired] private Slider heroExpSlider = null!;
    [Wired] private Label playerNameText = null!;
    [Wired] private Label cityPowerText = null!;
    [Wired] private Label cityVIPLevel = null!;

    public CityHeroOverviewPanel()
    {
        this.Listen(hub => hub.PowerChangedEvent, (_, _) => UpdatePower());
        this.Listen(hub => hub.VipEvent, (_, args) => OnVipEvent(args));
        this.Listen(hub => hub.HeroEvent, (_, _) => UpdateHero());
        this.Listen(hub => hub.HeroXpChangedEvent, (_, _) => UpdateHero());
        this.Listen(hub => hub.PlayerUpdateEvent, (_, _) => Refresh());
        this.Listen(() => GameClient.Session?.PlayerInitEvent, (_, _) => Refresh());
        this.WhenLanguageChanges(Refresh);
    }

    protected override void HandleEnabled() => Refresh();

    private void Refresh()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        playerNameText.Text = Label.Escape(player.GetDisplayName() ?? "");
        UpdatePower();
        UpdateVip();
        UpdateHero();
    }

    private void UpdatePower() => cityPowerText.Text = SharedCostUtils.LargeValueFormat(Player.GetCurrentPlayer()?.GetPower() ?? 0);

    private void UpdateVip() =>
        cityVIPLevel.Text = $"{LanguageContext.GetText("vip_capitals")} {Player.GetCurrentPlayer()?.displayVipLevel ?? 0}";

    private void OnVipEvent(VipEventArgs args)
    {
        UpdateVip();
        // Other VIP events change just the text; the voice and the toast are for a new level.
        if (args.eventType != VipEventType.VipLevelUp || Player.GetCurrentPlayer() is not { } player)
            return;
        SoundManager.instance?.PlayVIPLevelUpVoiceFX();
        ToastAreaPanel.Show<VIPLevelUpToastPanel>(toast => toast.Init(player.displayVipLevel));
    }

    private void UpdateHero()
    {
        // A hero held by an enemy is still shown when there is no current one. With neither, level
        // and slider are hidden and the portrait stays as it is.
        Hero? hero = Player.GetCurrentHero() ?? Player.GetCurrentPlayer()?.GetHeroCapturedByEnemy();
        heroLevelImage.Object.SetActive(hero != null);
        heroExpSlider.Object.SetActive(hero != null);
        if (hero == null)
            return;
        heroLevelText.Text = hero.Level.ToString(CultureInfo.InvariantCulture);
        heroExpSlider.SetSilently(ShareOfLevel(hero));
        SpriteResourceUtils.SetHeroThumbnailSprite((HeroAvatarType)hero.Icon, heroImage);
    }

    /// <summary>
    /// How far the hero is between two levels, from 0 to 1. If this level needs 1000 XP, the next
    /// 3000, and the hero has 1500, the share is 500 / 2000 = 0.25. Without a next level the bar is
    /// full.
    /// </summary>
    private static float ShareOfLevel(Hero hero)
    {
        long begin = hero.GetCurrentLevel()?.XpRequired ?? 0;
        // Requiring more XP for the next level than for this one also keeps the divisor above
        // zero.
        return hero.GetLevelAt(hero.Level + 1) is { } next && next.XpRequired > begin
            ? Math.Clamp((float)(hero.Xp - begin) / (next.XpRequired - begin), 0, 1)
            : 1;
    }
}
