namespace Solvane.Game.Profile;

/// <summary>Leads the ruler of the realm to the titles that they can grant to somebody.</summary>
public sealed class PlayerProfileTitleEditButton : Component
{
    private const string Edit = "icon_title_edit";
    private const string Grant = "icon_title";

    [Wired] private Image titleEditIcon = null!;

    private Player? titlePlayer;

    public void Show(Player player)
    {
        titlePlayer = player;
        Object.SetActive(Player.GetCurrentPlayer() is { } current && SharedTitleUtils.RulesOver(current, player));
        SpriteResourceUtils.SetBundleSprite(player.Title != null ? Edit : Grant, titleEditIcon);
    }

    private void OnClick() => PlayerWindows.Open(PlayerWindows.GrantTitle, titlePlayer!, PanelType.Window, animate: false);
}
