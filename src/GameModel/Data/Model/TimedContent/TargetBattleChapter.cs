/*
 * Pairs the subtype of a battle chapter with an active flag.
 */
namespace Solvane.GameModel.Data;

public partial class TargetBattleChapter : GameData
{
    [From("target_subtype")] public string TargetSubtype { get; set; } = "";
    [From("active")] public bool Active { get; set; }
}
