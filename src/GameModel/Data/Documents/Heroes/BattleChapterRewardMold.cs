/*
 * Ties a reward to the number of stars it requires and records whether it was claimed.
 */
namespace Solvane.GameModel.Data;

[Document("battle_chapter_reward", Runtime = typeof(BattleChapterReward))]
public partial class BattleChapterRewardMold : JsonGameMold
{
    [Key] public bool claimed;
    [Key] public int required_stars;
    [Key] public RewardMold? reward;
}
