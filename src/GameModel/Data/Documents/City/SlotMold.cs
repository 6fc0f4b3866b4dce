/*
 * Pairs a slot's name with a quantity; CityMold lists these documents.
 */
namespace Solvane.GameModel.Data;

[Document("slot", Runtime = typeof(Slot))]
public partial class SlotMold : JsonGameMold, INameable
{
    [Key] public string? name;
    [Key] public int quantity;

    public string? GetName() => name;
}
