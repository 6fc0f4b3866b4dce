/*
 * Records an invite between two ids, with its creation and decline times; the ids must be resolved
 * elsewhere.
 */
namespace Solvane.ClientCore.Data;

public partial class AllianceInvite : GameData
{
    [From("target")] public long TargetUniqueId { get; set; }
    [From("sender")] public long SenderUniqueId { get; set; }
    [From("decline_ts")] public long DeclineTime { get; set; }
    [From("created_ts")] public long CreatedTime { get; set; }
}
