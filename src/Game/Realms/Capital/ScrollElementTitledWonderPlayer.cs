/*
 * Shows a title holder in the realm, with a remove button for a player who rules over them. The
 * row removes nothing itself: a press goes to the owning panel, which gets the title while it is
 * locked and the holder once it is not.
 */
namespace Solvane.Game.Realms;

/// <summary>Somebody in the realm with a title. The ruler can take it away once it is old enough.</summary>
public sealed class ScrollElementTitledWonderPlayer : TitleRow
{
    [Wired] private Label playerName = null!;
    [Wired] private Label allianceTag = null!;
    [Wired] private Button removeTitleButton = null!;
    [Wired] private Image removeTitleButtonIcon = null!;

    private WonderPlayerTitlesPanel playerTitlesPanel = null!;
    private Player holder = null!;

    public ScrollElementTitledWonderPlayer() => this.EachMinute(ShowLock);

    public void Init(WonderPlayerTitlesPanel list, Player player)
    {
        (playerTitlesPanel, holder) = (list, player);
        ShowTitle(player.Title!);
        playerName.Text = PlayerTexts.GetName(player);
        string? tag = PlayerTexts.GetAllianceTag(player);
        // Both checks count: without an alliance or a tag the label would show empty brackets.
        allianceTag.Object.SetActive(player.HasAlliance() && !string.IsNullOrEmpty(tag));
        allianceTag.Text = Label.Escape($"({tag})");
        allianceTag.Colour = AllianceUtils.AllianceColor(Player.GetCurrentPlayer(), player);
        removeTitleButton.Object.SetActive(SharedTitleUtils.RulesOver(Player.GetCurrentPlayer()!, player));
        ShowLock();
    }

    /// <summary>
    /// A locked button only looks disabled; it still takes presses, which lead to the cooldown.
    /// </summary>
    private void ShowLock()
    {
        bool isLocked = SharedTitleUtils.IsLocked(holder.Title);
        ButtonUtils.ChangeButtonType(isLocked ? ButtonType.DisabledActiveSmall : ButtonType.PrimaryActiveSmall, removeTitleButton);
        SpriteResourceUtils.SetBundleSprite(isLocked ? "glyph_lock" : "glyph_close", removeTitleButtonIcon);
    }

    private void OnRemoveTitleClick()
    {
        // Checked anew, since the look is renewed once a minute and the lock may have ended in
        // between.
        if (SharedTitleUtils.IsLocked(holder.Title))
            playerTitlesPanel.OnCooldownTitleClick(holder.Title!);
        else
            playerTitlesPanel.OnRemoveTitleClick(holder);
    }

    private void OnProfileClick() => PlayerProfileCompact.Open(holder);
}
