/*
 * Keeps the boost button of the HUD up to date. Refresh redraws the badge and all the signs when
 * buffs or city protections change, when a player is initialised and when the panel is enabled.
 * Notifications and a relocation of the city touch only the title sign, through ShowTitle.
 */
namespace Solvane.Game.Buffs;

/// <summary>The button of the boosts: how many there are, and signs for a shield, for fallout and for the player's title.</summary>
public sealed class BuffsHUDPanel : Component
{
    [Wired] private CountBadge badge = null!;
    [Wired] private SceneObject shieldIndicator = null!;
    [Wired] private SceneObject nukeDebuffIndicator = null!;
    [Wired] private SceneObject titleIndicator = null!;
    [Wired] private Image titleIcon = null!;

    public BuffsHUDPanel()
    {
        this.Follow(() => Player.GetCurrentPlayer()?.BuffManager.BuffEvent, Refresh);
        this.Follow(hub => hub.CityBuffEvent, Refresh);
        this.Follow(hub => hub.NotificationEvent, () => ShowTitle(Player.GetCurrentPlayer()?.Title));
        this.Listen(hub => hub.CityEvent, (_, args) =>
        {
            // The title belongs to the realm that the player has left.
            if (args.EventType == CityEventType.CityRelocated)
                ShowTitle(null);
        });
        this.Follow(() => GameClient.Session?.PlayerInitEvent, Refresh);
    }

    protected override void HandleEnabled() => Refresh();

    private void Refresh()
    {
        // Without a player the last state stays on the screen.
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        badge.SetValue(ActiveBuffs.Count(player), isCappedLow: true);
        shieldIndicator.SetActive(player.GetHome()?.HasShield() == true);
        // A single buff from a nuke is enough for this sign, whereas the fallout line of
        // ActiveBuffs needs all four production kinds to be harmed.
        nukeDebuffIndicator.SetActive(player.BuffManager.GetBuffs().Exists(buff => buff.Source == BuffSourceType.Nuke));
        ShowTitle(player.Title);
    }

    private void ShowTitle(Title? title)
    {
        titleIndicator.SetActive(title != null);
        if (title != null)
            SpriteResourceUtils.SetTitleSprite(TitleUtils.GetLook(title).Sprite, titleIcon);
    }
}
