/*
 * Describes one VIP level: the points it requires and the reward, stats and instant-finish seconds
 * that belong to it.
 */
namespace Solvane.GameModel.Data;

[Document("vip_level", Runtime = typeof(VipLevel))]
public partial class VipLevelMold : JsonGameMold
{
    [Key] public int points_required;
    [Key] public int instant_finish_seconds;
    [Key] public RewardMold? reward;
    [Key] public StatMold[]? stats;
    [Key] public MissionCategoryMold[]? mission_generate;
}
