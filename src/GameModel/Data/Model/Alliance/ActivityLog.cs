/*
 * Runtime record of one logged activity: the player, the target, the level and the time. Each
 * property names its document key in From, and TargetSubtype starts as empty text, not null.
 */
namespace Solvane.GameModel.Data;

public partial class ActivityLog : GameData
{
    [From("player")] public long PlayerUid { get; set; }
    [From("target_subtype")] public string TargetSubtype { get; set; } = "";
    [From("created_ts")] public long CreatedTimeStamp { get; set; }
    [From("level")] public int Level { get; set; }
    [From("_player_name")] public string? PlayerName { get; set; }
    [From("_player_icon")] public int PlayerIcon { get; set; }
}
