/*
 * Describes one level of an objective, with its requirements, power and reward; ObjectiveMold
 * holds these in its levels.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("objective_level", Runtime = typeof(ObjectiveLevel))]
public partial class ObjectiveLevelMold : JsonGameMold
{
    [Key] public RewardMold? reward;
    [Key(Lenient)] public long power;
    [Key] public RequirementMold[]? requirements;
}
