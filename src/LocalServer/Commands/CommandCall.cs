namespace Solvane.LocalServer.Commands;

/// <summary>One command as its handler sees it.</summary>
/// <param name="Player">Who asks.</param>
/// <param name="Parameters">What came with the command.</param>
/// <param name="Store">The state to read and change, kept as a whole when the command succeeds.</param>
/// <param name="World">The game's players and its rules.</param>
public sealed record CommandCall(long Player, FormParameters Parameters, StoreChange Store, GameWorld World)
{
    /// <summary>The second in which the player gave the order.</summary>
    public long Moment => Parameters.Long(WireWords.OrderTime, Parameters.Long(WireWords.WishTime, Store.Now));

    /// <summary>The player's clock is a little fast, so what they order now may be due only then.</summary>
    public bool IsAhead => Moment > Store.Now && Moment <= Store.Now + BaseTask.LongestWay;

    /// <summary>
    /// What a command about the player does to others. It is done when the player has been left, as only one can be visited at a time.
    /// </summary>
    public List<Action> Later { get; } = [];

    /// <summary>Does something to another player once the command's own has been left.</summary>
    public void VisitLater(long other, Action<Player> step) => Later.Add(() => World.Visit(Store, other, step));
}
