/*
 * Raises an event for each change in the state of the current player's battle passes. The state is
 * derived from the pass at every update, and the tracker, which knows passes by their unique id,
 * returns those that differ from what it saw before.
 */
namespace Solvane.GameModel.Rules;

public enum BattlePassState
{
    Future = 0,
    Active = 1,
    Ended = 2,
}

/// <summary>Tells when battle passes appear, start and end.</summary>
public sealed class BattlePassTracker
{
    private readonly StateTracker<BattlePass, BattlePassState> tracker = new(pass => pass.UniqueId, GetBattlepassState);

    /// <summary>
    /// Being finished is asked first and wins over being active. What is neither counts as Future.
    /// </summary>
    public static BattlePassState GetBattlepassState(BattlePass battlePass) =>
        battlePass.IsFinished() ? BattlePassState.Ended : battlePass.IsActive() ? BattlePassState.Active : BattlePassState.Future;

    /// <param name="fireEvents">Whether anyone is told; what is seen now is not new the next time.</param>
    public void UpdateBattlePasses(bool fireEvents)
    {
        Player? player = Player.GetCurrentPlayer();
        if (player == null)
            LogUtils.LogWarning("Missing player when tracking battlepass");
        if (player?.battlePasses is not { } passes)
        {
            // Forgets what was seen, so that later passes are not compared with states from
            // before.
            tracker.Clear();
            return;
        }
        var changes = tracker.Update(passes.activeBattlePasses.Concat(passes.futureBattlePasses).Concat(passes.pastBattlePasses));
        if (fireEvents)
            changes.ForEach(one => Raise(one.Item, one.State));
    }

    private static void Raise(BattlePass pass, BattlePassState? state)
    {
        // A missing state and Future both mean that the pass has only appeared.
        BattlePassEventType type = state switch
        {
            BattlePassState.Active => BattlePassEventType.BattlepassStarted,
            BattlePassState.Ended => BattlePassEventType.BattlepassEnded,
            _ => BattlePassEventType.BattlepassAdded,
        };
        SharedPlayerUtils.Raise(hub => hub.InvokeBattlePassEvent(new BattlePassEventArgs(pass, type)));
    }
}
