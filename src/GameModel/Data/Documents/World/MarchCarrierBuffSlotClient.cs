/*
 * Lists the stat subtypes of one slot in MarchIntentCarrierBuffSlotsClient.
 */
namespace Solvane.GameModel.Data;

[Document("march_carrier_buff_slot", Client = true)]
public partial class MarchCarrierBuffSlotClient : ClientGameMold
{
    [Key] public string?[]? stat_subtypes;
}
