/*
 * Adds the target carrier to a phase change client action.
 */
namespace Solvane.GameModel.Data;

[Document("client_action", Client = true)]
public partial class CarrierBattlePhaseChangeClientAction : ClientActionClient
{
    [Key] public string? target_carrier;
}
