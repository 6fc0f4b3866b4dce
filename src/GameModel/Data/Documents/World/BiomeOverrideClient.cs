/*
 * Names a biome together with start and end timestamps, in the same layout as
 * LightingOverrideClient.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("biome_override", Client = true)]
public partial class BiomeOverrideClient : ClientGameMold
{
    [Key] public string? biome;
    /// <summary>
    /// Both timestamps are 0 when unset, since long cannot be null.
    /// </summary>
    [Key(Lenient)] public long start_ts;
    [Key(Lenient)] public long end_ts;
}
