/*
 * Shows one ally as a row with a radio mark. SetPlayer has to come before any other use, because
 * it supplies both the player and the callback for clicks.
 */
namespace Solvane.Game.Marches;

/// <summary>An ally who can be sent something.</summary>
public sealed class ScrollElementAllianceMemberTrade : Component
{
    [Wired] private Image heroAvatar = null!;
    [Wired] private Image onlineIndicator = null!;
    [Wired] private Label playerName = null!;
    [Wired] private Label powerText = null!;
    [Wired] private UIRect radioOn = null!;

    private Player player = null!;
    private Action<ScrollElementAllianceMemberTrade>? onSelected;

    public Player GetPlayer() => player;

    public void SetPlayer(Player shown, Action<ScrollElementAllianceMemberTrade> select)
    {
        (player, onSelected) = (shown, select);
        playerName.Text = PlayerTexts.GetName(shown);
        powerText.Text = PlayerTexts.GetPower(shown);
        SpriteResourceUtils.SetHeroThumbnailSprite(shown.PlayerIcon, heroAvatar);
        SpriteResourceUtils.SetBundleSprite(shown.Online ? "badge_green" : "radio_off", onlineIndicator);
        // A filled row starts unmarked; the list marks the chosen one again afterwards.
        SetSelected(false);
    }

    public void SetSelected(bool isSelected) => radioOn.Object.SetActive(isSelected);

    /// <summary>
    /// Does not set its own mark: the callback receives the row, unmarks the former choice and then
    /// calls SetSelected.
    /// </summary>
    private void OnClick() => onSelected?.Invoke(this);
}
