/*
 * Pairs the xp that one alliance cache level requires with its stats.
 */
namespace Solvane.GameModel.Data;

[Document("alliance_cache_level", Runtime = typeof(AllianceCacheLevel))]
public partial class AllianceCacheLevelMold : JsonGameMold
{
    [Key] public long xp_required;
    [Key] public StatMold[]? stats;
}
