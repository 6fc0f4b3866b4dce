/*
 * Fills the name, power and rank of a member's row; a derived row that overrides SetPlayer calls
 * the base first, since Player and IsSelf can be used only after it.
 */
namespace Solvane.Game.Alliances;

/// <summary>A member in the list of an alliance.</summary>
public abstract class AllianceMemberRow : Component
{
    [Wired] private Label playerName = null!;
    [Wired] private Label playerPower = null!;
    [Wired] private Label playerRank = null!;

    protected Player Player { get; private set; } = null!;

    public virtual void SetPlayer(Player player)
    {
        Player = player;
        playerName.Text = Label.Escape(player.GetDisplayName() ?? "");
        playerPower.Text = TextUtils.DisplayShortenedValue(IsSelf ? player.Power : player.GetPower());
        // A member without a rank gets the entry for ~alliance_unranked.
        playerRank.Text = LanguageContext.GetServerLanguageEntry(player.AllianceRank?.Name ?? "~alliance_unranked") ?? "";
    }

    protected bool IsSelf => Player.IsCurrentPlayer(Player.UniqueId);
}
