/*
 * Names a biome and the start and end times of its override; readers compare the times.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("biome_override", Client = true)]
public partial class BiomeOverrideClient : ClientGameMold
{
    [Key] public string? biome;
    [Key(Lenient)] public long start_ts;
    [Key(Lenient)] public long end_ts;
}
