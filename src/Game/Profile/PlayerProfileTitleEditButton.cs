namespace Solvane.Game.Profile;

/// <summary>Leads the ruler of the realm to the titles that they can grant to somebody.</summary>
public sealed class PlayerProfileTitleEditButton : Component
{
    private const string Edit = "icon_title_edit";
    private const string Grant = "icon_title";

    [Wired] private Image titleEditIcon = null!;

    private Player? titlePlayer;

    public PlayerProfileTitleEditButton() => this.Follow(hub => hub.TitleEvent, () => Show(titlePlayer!));

    public void Show(Player player)
    {
        titlePlayer = player;
        Object.SetActive(CanGrantTitle(player));
        SpriteResourceUtils.SetBundleSprite(player.Title != null ? Edit : Grant, titleEditIcon);
    }

    /// <summary>Only rulers grant titles, in their realm, and nobody takes theirs.</summary>
    private static bool CanGrantTitle(Player player) =>
        Player.GetCurrentPlayer() is { } current
        && SharedTitleUtils.IsRealmLeader(current)
        && !SharedTitleUtils.IsRealmLeader(player)
        && current.GetRealmUid() == player.GetRealmUid();

    private void OnClick() => PlayerWindows.Open(PlayerWindows.GrantTitle, titlePlayer!, PanelType.Window, animate: false);
}
