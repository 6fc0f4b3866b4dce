/*
 * Holds an array of carrier buff slots, each with its own stat subtypes.
 */
namespace Solvane.GameModel.Data;

[Document("march_intent_carrier_buff_slots", Client = true)]
public partial class MarchIntentCarrierBuffSlotsClient : ClientGameMold
{
    [Key] public MarchCarrierBuffSlotClient[]? slots;
}
