/*
 * Records that one player invited another, and tells whether the invitation was declined or has
 * run out.
 */
namespace Solvane.GameModel.Data;

public partial class AllianceInvite : GameData
{
    public AllianceInvite()
        : this("alliance_invite", "alliance_invite")
    {
    }

    [From("target")] public long TargetUniqueId { get; set; }
    [From("sender")] public long SenderUniqueId { get; set; }
    [From("decline_ts")] public long DeclineTime { get; set; }
    [From("created_ts")] public long CreatedTime { get; set; }

    public static AllianceInvite Create(long targetUid, long playerUid) => new()
    {
        TargetUniqueId = targetUid,
        SenderUniqueId = playerUid,
        CreatedTime = TimerManager.GetServerTimeSeconds(),
    };

    /// <summary>
    /// A decline time of 0 means that nobody has declined.
    /// </summary>
    public bool IsDeclined() => DeclineTime > 0;
}

public static class AllianceInviteExtensions
{
    /// <summary>
    /// The timeout itself still counts as valid: with 100 seconds, an invite created at 1000 holds
    /// at 1100 and is expired at 1101.
    /// </summary>
    public static bool IsExpired(this AllianceInvite invite) =>
        TimerManager.GetServerTimeSeconds() - invite.CreatedTime > SharedAllianceUtils.GetAllianceInviteTimeout();
}
