/*
 * Gives the client the sprite of a purchasable reward.
 */
namespace Solvane.GameModel.Data;

[Document("purchasable_reward", Client = true)]
public partial class PurchasableRewardClient : ClientGameMold
{
    [Key] public SpriteRefClient? sprite;
}
