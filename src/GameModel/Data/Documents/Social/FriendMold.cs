/*
 * Describes one friend link: outside account ids, a numeric target, a last-collected time and a
 * removed flag, plus underscored fields with details of the target.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("friend", Runtime = typeof(Friend))]
public partial class FriendMold : JsonGameMold
{
    [Key(Lenient | Quiet)] public string? real_name;
    [Key(Lenient | Quiet)] public string? facebook_id;
    [Key(Lenient | Quiet)] public string? steam_id;
    [Key(Lenient | Quiet)] public string? epic_id;
    [Key(Lenient | Quiet)] public long target;
    [Key(Lenient | Quiet)] public long last_collected_ts;
    [Key] public bool removed;
    /// <summary>
    /// Key gets no explicit name here, so the leading underscore lives in the field name alone.
    /// </summary>
    [Key(Lenient | Quiet)] public string? _target_name;
    [Key(Lenient | Quiet)] public int _target_level;
    [Key(Lenient | Quiet)] public long _last_active_ts;
    [Key(Lenient | Quiet)] public int _target_player_icon;
}
