/*
 * Invites the player to join a rally: Init keeps the rally and shows the player's own name and
 * portrait, and OnJoinClick opens the troop selection for that rally.
 */
namespace Solvane.Game.Marches;

/// <summary>Asks the player to take part.</summary>
public sealed class RallyInfoNoTroopsComponent : Component
{
    [Wired] private Label playerName = null!;
    [Wired] private Image heroAvatar = null!;

    private Rally rally = null!;

    /// <summary>
    /// Must run before a click, which passes on the rally stored here.
    /// </summary>
    public void Init(Rally joinable)
    {
        rally = joinable;
        Player? player = Player.GetCurrentPlayer();
        playerName.Text = PlayerTexts.GetName(player);
        SpriteResourceUtils.SetHeroThumbnailSprite(player?.PlayerIcon ?? 0, heroAvatar);
    }

    private void OnJoinClick() => ComponentPanelOpenRally.GoToAddTroopsPanel(rally);
}
