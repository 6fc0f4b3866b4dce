/*
 * Fills one line of a silo's ranking with place, tag, name and points, or with fixed values when
 * nobody has a score. The place comes from the caller; nothing is sorted here.
 */
namespace Solvane.Game.Realms;

/// <summary>An alliance's place in the fight for a silo.</summary>
public sealed class SiloLeaderboardComponent : Component
{
    [Wired] private Label rank = null!;
    [Wired] private Label allianceTag = null!;
    [Wired] private Label allianceName = null!;
    [Wired] private Label score = null!;

    public void Init(int place, AllianceControl alliance)
    {
        rank.Text = SharedTextUtils.ToString(place);
        allianceTag.Text = Label.Escape($"({alliance.networkAllianceTag})");
        // Membership is tested before the ids are compared, so a player without an alliance sees
        // every line in the enemy colour.
        allianceTag.Colour = Player.GetCurrentPlayer() is { } player && player.HasAlliance() && player.GetAllianceUid() == alliance.Alliance
            ? TextUtils.friendlyColor
            : TextUtils.enemyColor;
        allianceName.Text = Label.Escape(alliance.networkAllianceName ?? "");
        score.Text = SharedCostUtils.LargeValueFormat(alliance.Points);
    }

    /// <summary>The first place while nobody fights.</summary>
    public void InitNoScore() => (rank.Text, allianceTag.Text, allianceName.Text, score.Text) = ("1", "", "-", "0");
}
