/*
 * Client-side document for a single fractional weight, used as the list element of
 * MarchPriorityStatWeightsClient.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("march_stat_weight", Client = true)]
public partial class MarchStatWeightClient : ClientGameMold
{
    [Key(Lenient)] public double weight;
}
