/*
 * Names one synergy target of a titan by its subtype.
 */
namespace Solvane.GameModel.Data;

public partial class TitanSynergy : GameData
{
    [From("target_subtype")] public string TargetSubtype { get; set; } = "";
}
