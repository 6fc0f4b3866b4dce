/*
 * Describes one friend of a player. Target is the friend's number in the game, while the Facebook,
 * Steam and Epic ids stay null unless set. Name, level, icon and last activity come from keys that
 * begin with an underscore.
 */
namespace Solvane.GameModel.Data;

public partial class Friend : GameData
{
    [From("real_name")] public string? RealName { get; set; }
    [From("facebook_id")] public string? FacebookId { get; set; }
    [From("steam_id")] public string? SteamId { get; set; }
    [From("epic_id")] public string? EpicId { get; set; }
    [From("target")] public long Target { get; set; }
    [From("last_collected_ts")] public long LastCollectedTime { get; set; }
    [From("removed")] public bool Removed { get; set; }
    [From("_target_name")] public string? TargetName { get; set; }
    [From("_target_level")] public int TargetLevel { get; set; }
    [From("_last_active_ts")] public long LastActiveTs { get; set; }
    [From("_target_player_icon")] public int PlayerIcon { get; set; }
}
