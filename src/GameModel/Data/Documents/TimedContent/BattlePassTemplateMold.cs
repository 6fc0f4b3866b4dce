/*
 * Links a uid to a target subtype, as one candidate in BattlePassPoolMold.battle_pass_templates.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("battle_pass_template", Runtime = typeof(BattlePassTemplate))]
public partial class BattlePassTemplateMold : ServerGameMold
{
    [Key(Lenient)] public long uid;
    [Key] public string? target_subtype;
}
