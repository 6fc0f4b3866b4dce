/*
 * Adds a rarity to a challenge category for the client's use.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("challenge_category", Client = true)]
public partial class ChallengeCategoryClient : ClientGameMold
{
    [Key(Lenient | Quiet)] public int rarity;
}
