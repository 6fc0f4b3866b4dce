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
        UpdateName(player.GetDisplayName());
        playerPower.Text = TextUtils.DisplayShortenedValue(IsSelf ? player.Power : player.GetPower());
        UpdateRankDetails(player);
    }

    public void UpdateRankDetails(Player player) =>
        playerRank.Text = LanguageContext.GetServerLanguageEntry(player.AllianceRank?.Name ?? "~alliance_unranked") ?? "";

    public void UpdateName(string? name) => playerName.Text = Label.Escape(name ?? "");

    public bool IsPlayer(long playerUid) => Player.UniqueId == playerUid;

    protected bool IsSelf => Player.IsCurrentPlayer(Player.UniqueId);
}
