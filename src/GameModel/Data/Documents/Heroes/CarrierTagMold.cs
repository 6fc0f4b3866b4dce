/*
 * Names a tag that CarrierMold can list in its tags array.
 */
namespace Solvane.GameModel.Data;

[Document("carrier_tag", Runtime = typeof(CarrierTag))]
public partial class CarrierTagMold : JsonGameMold, INameable
{
    [Key] public string? name;

    public string? GetName() => name;
}
