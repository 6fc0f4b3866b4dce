/*
 * Finds a stat of a structure level by subtype and logs missing input.
 */
namespace Solvane.GameModel.Data;

public static class StructureLevelMoldExtensions
{
    public static StatMold? GetStatBySubtype(this StructureLevelMold level, string? subtype)
    {
        // These checks only log; the lookup below still runs with the null.
        if (level.stats == null)
            LogUtils.LogError("Stats array for this structure level is null");
        else if (subtype == null)
            LogUtils.LogError("Subtype is null");
        return level.stats.GetMold(subtype);
    }
}
