/*
 * Keeps the points of running battle passes so that a change to them can be taken back. The
 * constructor tracks the points as they stand, OnStoreChanges hands in those after the change, and
 * OnRevert takes the noted change off again and raises an event for each pass. Contributions are
 * matched by Key throughout.
 */
using System.Globalization;

namespace Solvane.GameModel.Tasks;

/// <summary>Points in the battle passes that have not ended.</summary>
public sealed class BattlePassPointsTransaction : QuantityTransaction
{
    public BattlePassPointsTransaction()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        foreach (BattlePassContrib contrib in Running(player).Where(one => one.Points >= 1))
            Track(Key(contrib), contrib.Points);
    }

    protected override void OnStoreChanges(Player player)
    {
        foreach (BattlePassContrib contrib in Running(player))
            StoreChange(Key(contrib), contrib.Points);
    }

    protected override bool OnRevert(Player player)
    {
        foreach (SubtypeTransactionState state in states.Values)
        {
            if (player.battlePassContrib.Find(one => Key(one) == state.subtype) is not { } contrib)
            {
                LogUtils.LogError("Missing BattlePassContrib: " + state.subtype);
                continue;
            }
            // Only the change is subtracted, so points that came in later stay: with a change of
            // 5, a count that has reached 18 becomes 13.
            contrib.Points -= state.change;
            SharedPlayerUtils.Raise(hub => hub.InvokeBattlePassEvent(
                new BattlePassEventArgs(player.GetBattlePass(contrib.BattlePass), BattlePassEventType.PointsAdded)));
        }
        return true;
    }

    /// <summary>
    /// An unknown pass yields null, which fails the comparison; one ending in this very second
    /// still counts.
    /// </summary>
    private static IEnumerable<BattlePassContrib> Running(Player player) =>
        player.battlePassContrib.Where(one => player.GetBattlePass(one.BattlePass)?.EndTime >= TimerManager.GetServerTimeSeconds());

    private static string Key(BattlePassContrib contrib) => contrib.BattlePass.ToString(CultureInfo.InvariantCulture);
}
