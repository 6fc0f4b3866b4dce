/*
 * Finds battle passes of the current player by id and works out which tier a contribution has
 * reached.
 */
namespace Solvane.GameModel.Rules;

public static class BattlePassUtils
{
    public static BattlePass? GetBattlePass(long battlePassUid, bool logError) =>
        Find(player => player.GetBattlePass(battlePassUid), logError ? $"Cannot find Battle Pass({battlePassUid})" : null);

    public static BattlePass? GetPastBattlePass(long battlePassUid, bool logError) =>
        Find(player => player.GetPastBattlePass(battlePassUid), logError ? $"Cannot find past Battle Pass({battlePassUid})" : null);

    /// <summary>The last tier that the points reach; the first one also before it is reached. Below 0 without tiers.</summary>
    public static int GetCurrentTierIndex(BattlePassContrib contrib) =>
        GetCurrentTierIndex(GetBattlePass(contrib.BattlePass, logError: true), contrib);

    /// <inheritdoc cref="GetCurrentTierIndex(BattlePassContrib)"/>
    public static int GetCurrentTierIndex(BattlePass? pass, BattlePassContrib contrib)
    {
        // Relies on tiers sorted by rising points. With tiers at 100, 250 and 500, 300 points give
        // index 1; 50 points match none, and the -1 is raised to 0.
        if (pass?.tiers is { Count: > 0 } tiers)
            return Math.Max(0, tiers.FindLastIndex(tier => contrib.Points >= tier.PointsRequired));
        LogUtils.LogError("Couldn't find current tier");
        return -1;
    }

    /// <summary>
    /// The error is logged only when there is no current player. Whatever the lookup returns, null
    /// included, is passed on.
    /// </summary>
    private static BattlePass? Find(Func<Player, BattlePass?> find, string? error)
    {
        if (Player.GetCurrentPlayer() is { } player)
            return find(player);
        if (error != null)
            LogUtils.LogError(error);
        return null;
    }
}
