/*
 * Grants a reward and alliance items to a range of positions, bounded by min_position and
 * max_position.
 */
namespace Solvane.GameModel.Data;

[Document("challenge_position_bonus", Runtime = typeof(ChallengePositionBonus))]
public partial class ChallengePositionBonusMold : JsonGameMold
{
    [Key] public RewardMold? reward;
    [Key] public int max_position;
    [Key] public int min_position;
    [Key] public AllianceItemMold[]? alliance_items;
}
