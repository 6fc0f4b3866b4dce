/*
 * Records one activity of a player against a target subtype, with its creation time and level.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("activity_log", Runtime = typeof(ActivityLog))]
public partial class ActivityLogMold : JsonGameMold, IDataTarget
{
    [Key(Lenient | Quiet)] public long player;
    [Key] public string? target_subtype;
    [Key(Lenient | Quiet)] public long created_ts;
    [Key(Lenient | Quiet)] public int level;
    /// <summary>
    /// The player's name and icon are marked NotCloned, whereas the player number itself is not.
    /// </summary>
    [Key(Lenient | Quiet), NotCloned] public string? _player_name;
    [Key(Lenient | Quiet), NotCloned] public int _player_icon;

    public string? GetTargetSubtype() => target_subtype;
}
