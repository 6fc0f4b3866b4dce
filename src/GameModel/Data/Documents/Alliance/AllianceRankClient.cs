/*
 * Gives the sprite for the alliance rank of the same subtype.
 */
namespace Solvane.GameModel.Data;

[Document("alliance_rank", Client = true)]
public partial class AllianceRankClient : ClientGameMold
{
    [Key] public SpriteRefClient? sprite;
}
