/*
 * Fills one row of an alliance's contributor list from a player, a rank and points that the caller
 * supplies, and keeps the player so that a tap can open the compact profile.
 */
using System.Globalization;

namespace Solvane.Game.Challenges;

/// <summary>A member of the alliance, and their points for a challenge. A tap tells more of them.</summary>
public sealed class ContributorRankComponent : Component
{
    [Wired] private Image backgroundImage = null!;
    [Wired] private Label rankText = null!;
    [Wired] private Image icon = null!;
    [Wired] private Label playerName = null!;
    [Wired] private Label allianceRank = null!;
    [Wired] private Label pointsEarned = null!;

    private Player? member;

    public void InitAllianceMember(Player player, int rank, long points)
    {
        member = player;
        // The player's own row is marked whatever its rank; the others alternate, so rank 1 gets
        // "row" and rank 2 "row_alternate".
        string look = player.IsCurrentPlayer() ? "row_selected" : int.IsOddInteger(rank) ? "row" : "row_alternate";
        SpriteResourceUtils.SetBundleSprite(look, backgroundImage);
        rankText.Text = rank.ToString(CultureInfo.CurrentCulture);
        playerName.Text = PlayerTexts.GetName(player);
        allianceRank.Text = PlayerTexts.GetAllianceRank(player);
        pointsEarned.Text = SharedCostUtils.LargeValueFormat(points);
        SpriteResourceUtils.SetHeroThumbnailSprite(player.PlayerIcon, icon);
    }

    private void OnViewClick()
    {
        // A tap before InitAllianceMember has run does nothing.
        if (member != null)
            PlayerProfileCompact.Open(member);
    }
}
