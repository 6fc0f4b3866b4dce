/*
 * Answers what a rank permits and finds ranks in the loaded molds by subtype or position. The
 * AllianceRank lookups convert what the mold lookups find.
 */
namespace Solvane.GameModel.Rules;

/// <summary>The ranks of alliances and what they allow.</summary>
public static class AllianceRankUtils
{
    public static bool HasPermission(AllianceRank? rank, string permissionSubtype)
    {
        // Being listed is enough to grant a permission; a missing rank is logged and refused.
        if (rank != null)
            return rank.permissions.Get(permissionSubtype) != null;
        LogUtils.LogError("Null rank");
        return false;
    }

    public static AllianceRankMold? GetRankMoldBySubtype(string subtype) => MoldManager.Get()?.GetMold<AllianceRankMold>(subtype);

    public static AllianceRank? GetRankBySubtype(string subtype) => (AllianceRank?)GetRankMoldBySubtype(subtype);

    /// <summary>
    /// Null without a mold manager or a match.
    /// </summary>
    public static AllianceRankMold? GetRankMoldAtPosition(int position) =>
        MoldManager.Get()?.GetMolds<AllianceRankMold>()?.Find(one => one.position == position);

    public static AllianceRank? GetRankAtPosition(int position) => (AllianceRank?)GetRankMoldAtPosition(position);
}
