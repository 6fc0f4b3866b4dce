/*
 * Remembers how high a set of player counters stood, so that later changes to them can be undone.
 * The constructor hands the starting quantities to Track, OnStoreChanges hands in the later ones
 * under the same subtypes, and OnRevert takes each recorded change back off the live counter. It
 * therefore has to be created before the counters move.
 */
namespace Solvane.GameModel.Tasks;

public sealed class CounterTransaction : QuantityTransaction
{
    private readonly string[] trackedCounterSubtypes;

    public CounterTransaction(params string[] counterSubtypes)
    {
        trackedCounterSubtypes = counterSubtypes;
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        foreach (string subtype in counterSubtypes)
        {
            // A counter at zero is not tracked here, but its subtype stays in the list that
            // OnStoreChanges walks.
            if (Find(player, subtype) is { Quantity: > 0 } counter)
                Track(subtype, counter.Quantity);
        }
    }

    protected override void OnStoreChanges(Player player)
    {
        foreach (string subtype in trackedCounterSubtypes)
        {
            if (Find(player, subtype) is { } counter)
                StoreChange(subtype, counter.Quantity);
        }
    }

    protected override bool OnRevert(Player player)
    {
        foreach (SubtypeTransactionState state in states.Values)
        {
            if (Find(player, state.subtype) is not { } counter)
                continue;
            // A recorded change of 3 on a counter at 10 adds -3 and leaves 7.
            counter.Add(-state.change);
            // The server has none in which nothing was ever counted.
            if (counter.Quantity == 0)
                player.counters.Remove(counter);
        }

        return true;
    }

    private static Counter? Find(Player player, string subtype)
    {
        Counter? counter = player.GetCounter(subtype);
        if (counter == null)
            LogUtils.LogError("Missing Counter: " + subtype);
        return counter;
    }
}
