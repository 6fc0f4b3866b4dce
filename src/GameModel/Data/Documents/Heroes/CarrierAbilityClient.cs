/*
 * Supplies the sprite that represents a carrier ability on the client.
 */
namespace Solvane.GameModel.Data;

[Document("carrier_ability", Client = true)]
public partial class CarrierAbilityClient : ClientGameMold
{
    [Key] public SpriteRefClient? sprite;
}
