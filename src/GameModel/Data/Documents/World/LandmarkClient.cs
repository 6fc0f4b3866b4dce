/*
 * Gives a landmark its sprite; the rest comes from the base class.
 */
namespace Solvane.GameModel.Data;

[Document("landmark", Client = true)]
public partial class LandmarkClient : ClientGameMold
{
    [Key] public SpriteRefClient? sprite;
}
