/*
 * Carries the numeric rarity of a challenge category, as referenced by ChallengeClient.category.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("challenge_category", Client = true)]
public partial class ChallengeCategoryClient : ClientGameMold
{
    [Key(Lenient | Quiet)] public int rarity;
}
