/*
 * Assigns an array of rewards to a range of core levels.
 */
namespace Solvane.GameModel.Data;

[Document("reward_bracket", Runtime = typeof(RewardBracket))]
public partial class RewardBracketMold : JsonGameMold
{
    [Key] public int min_core_level;
    [Key] public int max_core_level;
    [Key] public RewardMold[]? rewards;
}
