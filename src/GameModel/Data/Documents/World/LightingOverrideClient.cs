/*
 * Names a lighting setup together with start and end timestamps, in the same layout as
 * BiomeOverrideClient.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("lighting_override", Client = true)]
public partial class LightingOverrideClient : ClientGameMold
{
    [Key] public string? lighting;
    [Key(Lenient)] public long start_ts;
    [Key(Lenient)] public long end_ts;
}
