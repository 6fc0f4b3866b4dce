namespace Solvane.LocalServer.World;

/// <summary>
/// What chance gives to a player. Whoever leaves the game before the answer has it, but never hears what it
/// was, so their next snapshot tells. So it is with what a season pays to a game that was left open, once its player is elsewhere.
/// </summary>
/// <param name="isUnattended">The game has given the order by itself.</param>
internal sealed class Winnings(bool isUnattended)
{
    /// <summary>Under this name they are kept, and listed in the snapshot, as rewards that the player has already.</summary>
    private const string Untold = "_untold_winnings";

    /// <summary>Of all other rewards players know beforehand what they are.</summary>
    private static readonly HashSet<RewardSource> drawn =
    [
        RewardSource.Item, RewardSource.Cache, RewardSource.Drone, RewardSource.PeriodicReward, RewardSource.Spin,
        RewardSource.ResourceReward, RewardSource.HeroExecute,
    ];

    private readonly List<JsonData> found = [];

    /// <summary>Null for nothing.</summary>
    public JsonData? Found => found.Count > 0 ? JsonData.NewArray(found) : null;

    /// <summary>Carries out an order of the player who is being visited, and notes what it brings.</summary>
    public ServerReply Watch(Func<ServerReply> order)
    {
        EventSlot<RewardGrantedEventArgs> granted = CorePlayerEvents.Get()!.RewardGrantedEvent;
        granted.Add(Note);
        try
        {
            return order();
        }
        finally
        {
            granted.Remove(Note);
        }
    }

    /// <summary>Keeps for a player's next start what they have not heard of.</summary>
    public static void Keep(StoreChange store, long player, JsonData winnings) => store.Documents.Write(Untold, player, winnings);

    /// <summary>Adds to a snapshot what was kept for it.</summary>
    /// <returns>What the player hears of with it; null for nothing.</returns>
    public static JsonData? Tell(StoreChange store, long player, JsonData snapshot)
    {
        if (store.Documents.Read(Untold, player) is not { } winnings)
            return null;
        store.Documents.Delete(Untold, player);
        snapshot[Untold] = winnings;
        return winnings;
    }

    private void Note(object? sender, RewardGrantedEventArgs args)
    {
        if (isUnattended ? args.source == RewardSource.BattlePassTier : drawn.Contains(args.source))
            found.Add(Goods.Of(args.reward));
    }
}
