/*
 * Pairs a reward with the points required for it, within a ChallengeBracketMold.
 */
namespace Solvane.GameModel.Data;

[Document("challenge_tier", Runtime = typeof(ChallengeTier))]
public partial class ChallengeTierMold : JsonGameMold
{
    [Key] public RewardMold? reward;
    [Key] public long points_required;
}
