/*
 * Shows one player's name and portrait in a row, and on a click hands that player to
 * BeginConversation, which does nothing for null or for the current player.
 */
namespace Solvane.Game.Chats;

/// <summary>A player to write to.</summary>
public sealed class ComponentPanelSearchPlayer : Component
{
    [Wired] private Image portraitImage = null!;
    [Wired] private Label playerNameText = null!;

    private Player? targetPlayer;

    public void SetPlayer(Player player)
    {
        targetPlayer = player;
        playerNameText.Text = PlayerTexts.GetName(player);
        SpriteResourceUtils.SetHeroThumbnailSprite(player.PlayerIcon, portraitImage);
    }

    private void OnSelectClick() => MessageConversationPanel.BeginConversation(this, targetPlayer);
}
