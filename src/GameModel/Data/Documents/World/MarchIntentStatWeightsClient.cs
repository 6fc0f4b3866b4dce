/*
 * Keeps three separate weight lists, for attributes, stats and race stats, which share the element
 * type MarchStatWeightClient.
 */
namespace Solvane.GameModel.Data;

[Document("march_intent_stat_weights", Client = true)]
public partial class MarchIntentStatWeightsClient : ClientGameMold
{
    [Key] public MarchStatWeightClient[]? attributes;
    [Key] public MarchStatWeightClient[]? stats;
    [Key] public MarchStatWeightClient[]? race_stats;
}
