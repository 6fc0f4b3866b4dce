/*
 * Gives a landmark the sprite that the client shows for it.
 */
namespace Solvane.ClientCore.Data;

[Document("landmark", Client = true)]
public partial class LandmarkClient : ClientGameMold
{
    [Key] public SpriteRefClient? sprite;
}
