/*
 * Points to a battle pass by subtype, as an entry of a BattlePassPool.
 */
namespace Solvane.GameModel.Data;

public partial class BattlePassTemplate : GameData
{
    [From("uid")] public long UniqueId { get; set; }
    [From("target_subtype")] public string TargetSubtype { get; set; } = "";
}
