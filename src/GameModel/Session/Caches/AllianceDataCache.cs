/*
 * Builds the list of cache levels from the alliance base mold in Init and hands out that same list
 * until Clear or another Init replaces it.
 */
namespace Solvane.GameModel.Session;

/// <summary>What each level of an alliance's cache holds.</summary>
public sealed class AllianceDataCache : IDataCache
{
    private IReadOnlyList<AllianceCacheLevel> allianceCacheLevels = [];

    /// <summary>
    /// A missing base mold counts as one without levels.
    /// </summary>
    public void Init(MoldManager moldManager, MoldManager? clientMoldManager) => allianceCacheLevels =
        GameData.CreateAsReadOnlyList<AllianceCacheLevelMold, AllianceCacheLevel>(
            moldManager.GetBaseMold<AllianceMold>()?.cache_levels ?? []);

    public void Clear() => allianceCacheLevels = [];

    public IReadOnlyList<AllianceCacheLevel> GetAllianceCacheLevels() => allianceCacheLevels;
}
