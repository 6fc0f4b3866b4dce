/*
 * Identifies by subtype the target of a titan's synergy.
 */
namespace Solvane.GameModel.Data;

[Document("titan_synergy", Runtime = typeof(TitanSynergy))]
public partial class TitanSynergyMold : ServerGameMold
{
    [Key] public string? target_subtype;
}
