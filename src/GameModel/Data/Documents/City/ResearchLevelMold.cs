/*
 * Holds one entry of a research's level table: what the level requires and costs, and the power,
 * reward, stats and buffs that come with it.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("research_level", Runtime = typeof(ResearchLevel))]
public partial class ResearchLevelMold : JsonGameMold
{
    [Key] public RequirementMold[]? requirements;
    [Key] public CostMold[]? costs;
    [Key(Lenient)] public long power;
    [Key] public int upgrade_cost;
    [Key] public RewardMold? reward;
    [Key] public StatMold[]? stats;
    [Key] public int cooldown;
    [Key] public BuffMold[]? buffs;
}
