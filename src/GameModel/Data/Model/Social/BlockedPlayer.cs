/*
 * Records whom a player has blocked and when, along with the target's name and icon.
 */
namespace Solvane.GameModel.Data;

public partial class BlockedPlayer : GameData
{
    [From("target")] public long Target { get; set; }
    [From("blocked_ts")] public long BlockedTime { get; set; }
    [From("_target_name")] public string? _TargetName { get; set; }
    [From("_target_icon")] public int _TargetIcon { get; set; }
}
