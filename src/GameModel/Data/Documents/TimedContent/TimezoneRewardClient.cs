/*
 * Adds a sprite under the document name that TimezoneRewardMold also uses.
 */
namespace Solvane.GameModel.Data;

[Document("timezone_reward", Client = true)]
public partial class TimezoneRewardClient : ClientGameMold
{
    [Key] public SpriteRefClient? sprite;
}
