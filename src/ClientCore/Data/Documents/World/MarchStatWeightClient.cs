/*
 * Gives a march stat a fractional weight for the client to use.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("march_stat_weight", Client = true)]
public partial class MarchStatWeightClient : ClientGameMold
{
    [Key(Lenient)] public double weight;
}
