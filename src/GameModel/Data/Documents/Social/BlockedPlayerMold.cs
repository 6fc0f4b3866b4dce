/*
 * Records which player is blocked and since when, with the target's icon and name carried
 * alongside.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("blocked_player", Runtime = typeof(BlockedPlayer))]
public partial class BlockedPlayerMold : JsonGameMold
{
    [Key(Lenient)] public long target;
    [Key(Lenient | Quiet)] public long blocked_ts;
    [Key(Lenient | Quiet)] public int _target_icon;
    [Key(Lenient | Quiet)] public string? _target_name;
}
