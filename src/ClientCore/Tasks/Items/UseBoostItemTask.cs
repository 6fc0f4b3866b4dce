/*
 * Spends a number of speed-ups on one boostable target. The static Validate names the reason for a
 * refusal and can be asked without a task; the instance Validate reduces it to yes or no. UseItem
 * then takes the items, boosts the target, adds challenge points and raises the boost event.
 * CreateNetCommand chooses the command by the type of the target, and the item event follows only
 * in OnRequestReceived.
 */
namespace Solvane.ClientCore.Tasks;

/// <summary>Spends speed-ups on something that takes its time.</summary>
/// <param name="itemSubtype">The speed-up.</param>
/// <param name="boostable">What goes faster.</param>
/// <param name="location">Where the player did it.</param>
/// <param name="itemQuantity">How many are spent.</param>
public sealed class UseBoostItemTask(string itemSubtype, IBoost boostable, ActionLocation location, int itemQuantity = 1)
    : UseItemTask(itemSubtype, ActionType.SpeedUp, location, boostable)
{
    private const int SecondsPerMinute = 60;

    public UseBoostItemTask(Item item, IBoost boostable, ActionLocation location, int quantity)
        : this(item.subtype, boostable, location, quantity)
    {
    }

    /// <summary>
    /// The first test that fails decides the result, so a bad item is reported before a missing
    /// timer, and a missing timer before a wrong kind.
    /// </summary>
    public static UseItemValidateResult Validate(string itemSubtype, IBoost boostable, int quantity)
    {
        if (SharedItemUtils.StandardItemTaskValidate(itemSubtype, quantity) is var result and not UseItemValidateResult.Valid)
            return result;
        // No timer, one that may not be boosted and one that has run out all give the same result,
        // TimerMissing.
        if (boostable.GetTimer() is not { } timer || !timer.IsBoostingAllowed() || timer.IsCompleted())
            return Refuse("NO TIMER", UseItemValidateResult.TimerMissing);
        if (SharedItemUtils.GetSecondsFromSubtype(itemSubtype) < 1)
            return Refuse("NO TIME", UseItemValidateResult.NoTimeRemaining);
        // A mission has to be in the current player's list, as CreateNetCommand sends its position
        // there as the id. Without a player the comparison fails too.
        if (boostable is Mission mission && Player.GetCurrentPlayer()?.missions.Contains(mission) != true)
            return UseItemValidateResult.MissionNotOnPlayer;
        // A speed-up of kind Any fits every target, others only their own kind: one for Mission is
        // refused on a ProductionQueue.
        BoostType kind = SharedItemUtils.GetBoostType(itemSubtype);
        return kind == BoostType.Any || kind == boostable.GetBoostType()
            ? UseItemValidateResult.Valid
            : Refuse($"Invalid boost item: {kind} used on: {boostable.GetBoostType()}", UseItemValidateResult.InvalidBoostItemType);
    }

    public override bool Validate() => Validate(itemSubtype, boostable, itemQuantity) == UseItemValidateResult.Valid;

    protected override int GetUseQuantity() => itemQuantity;

    protected override bool UseItem(Player player)
    {
        player.Inventory.TakeItem(itemSubtype, itemQuantity, itemAction, location, boostable);
        long seconds = SharedItemUtils.GetSecondsFromSubtype(itemSubtype);
        // The whole amount goes into one call: 3 items of 300 seconds give a single boost of 900.
        boostable.Boost(seconds * itemQuantity);
        // Points count whole minutes per item, as the division cuts off the rest before
        // multiplying: 3 items of 90 seconds give 3 * 1 = 3 points, not 4. Production queues and
        // missions earn none.
        if (boostable.GetBoostType() is not (BoostType.ProductionQueue or BoostType.Mission))
            player.AddChallengePoints(ChallengePoint.UseBoost, itemQuantity * (seconds / SecondsPerMinute));
        SharedPlayerUtils.Raise(hub => hub.InvokeBoostEvent(
            new BoostEventArgs(BoostEventType.Boost, boostable.GetBoostType(), boostable.Subtype, itemSubtype)));
        return true;
    }

    /// <summary>
    /// Whatever is not a structure, research or mission is sent as a production queue of the
    /// current home, with city uid 0 when there is no home. The quantity is added once for all four
    /// forms.
    /// </summary>
    protected override NetCommand CreateNetCommand() => (boostable switch
    {
        Structure structure => TaskCommand.Structure(WireWords.Item)
            .Add(WireWords.ItemSubtype, itemSubtype).Uid(WireWords.StructureUid, structure.uniqueId),
        Research research => TaskCommand.Research(WireWords.Item)
            .Add(WireWords.ItemSubtype, itemSubtype).Add(WireWords.ResearchSubtype, research.subtype),
        Mission mission => TaskCommand.Mission(WireWords.Item)
            .Add(WireWords.ItemSubtype, itemSubtype).Add(WireWords.MissionId, Player.GetCurrentPlayer()!.missions.IndexOf(mission)),
        _ => TaskCommand.City(WireWords.Item)
            .Add(WireWords.ProductionQueueSubtype, boostable.Subtype)
            .Add(WireWords.CityUid, Player.GetCurrentHome()?.GetUniqueId() ?? 0)
            .Add(WireWords.ItemSubtype, itemSubtype),
    }).Add(WireWords.Quantity, itemQuantity).Build();

    protected override void OnRequestReceived(NetCommandRequest request) => RaiseItemEvent(ItemEventType.UseBoost);

    /// <summary>
    /// Logs the reason and hands the result back, so a refusal fits into one return expression.
    /// </summary>
    private static UseItemValidateResult Refuse(string reason, UseItemValidateResult result)
    {
        LogUtils.LogError(reason);
        return result;
    }
}
