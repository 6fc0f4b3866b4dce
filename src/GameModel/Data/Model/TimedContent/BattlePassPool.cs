/*
 * Holds a rotation of battle passes: the current one by number, the next by subtype, which may be
 * null, the end of the rotation and the templates to draw on.
 */
namespace Solvane.GameModel.Data;

public partial class BattlePassPool : GameData
{
    [From("uid")] public long UniqueId { get; set; }
    [From("current_battle_pass")] public long CurrentBattlePass { get; set; }
    [From("rotation_end_ts")] public long RotationEndTime { get; set; }
    [From("battle_pass_templates")] public readonly List<BattlePassTemplate> battlePassTemplates = [];
    [From("next_battle_pass_subtype")] public string? NextBattlePassSubtype { get; set; }
}
