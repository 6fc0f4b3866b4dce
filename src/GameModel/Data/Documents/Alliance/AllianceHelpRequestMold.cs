/*
 * Describes a player's request for help with a target, its limit and lifetime, and the helps given
 * so far as nested documents.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("alliance_help_request", Runtime = typeof(AllianceHelpRequest))]
public partial class AllianceHelpRequestMold : JsonGameMold, IDataTarget
{
    /// <summary>
    /// Names the target's template; the inherited subtype belongs to the request itself, so the two
    /// must not be mixed up.
    /// </summary>
    [Key] public string? target_subtype;
    [Key(Lenient)] public long id;
    [Key(Lenient | Quiet)] public int level;
    [Key] public int limit;
    [Key(Lenient | Quiet)] public long player;
    [Key(Lenient | Quiet)] public long created_ts;
    [Key(Lenient | Quiet)] public long expire_ts;
    [Key(Lenient | Quiet)] public string? _player_name;
    [Key(Lenient | Quiet)] public int _player_icon;
    [Key] public AllianceHelpMold[]? helpers;
    [Key] public int _untold;

    public string? GetTargetSubtype() => target_subtype;
}
