/*
 * Client-side document that groups march stat weights into separate lists for attributes, stats
 * and race stats.
 */
namespace Solvane.GameModel.Data;

[Document("march_priority_stat_weights", Client = true)]
public partial class MarchPriorityStatWeightsClient : ClientGameMold
{
    [Key] public MarchStatWeightClient[]? attributes;
    [Key] public MarchStatWeightClient[]? stats;
    [Key] public MarchStatWeightClient[]? race_stats;
}
