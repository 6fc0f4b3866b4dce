/*
 * Tracks a rotation of battle passes: the current one by number, the time the rotation ends, the
 * available templates and the subtype of the next.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("battle_pass_pool", Runtime = typeof(BattlePassPool))]
public partial class BattlePassPoolMold : ServerGameMold
{
    [Key(Lenient)] public long uid;
    [Key(Lenient | Quiet)] public long current_battle_pass;
    [Key(Lenient | Quiet)] public long rotation_end_ts;
    [Key] public BattlePassTemplateMold[]? battle_pass_templates;
    [Key(Lenient | Quiet)] public string? next_battle_pass_subtype;
}
