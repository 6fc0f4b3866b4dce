/*
 * Empties a structure and marks it as leaving in OnExecute, but takes it out of the city only in
 * OnRequestReceived. OnRequestFailed undoes both steps with the amounts kept in lost, so an
 * instance serves a single order. The later methods rely on Validate for a city and a structure
 * that are not null.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Takes a structure down once the server agrees.</summary>
public sealed class DemolishStructureTask(City? city, Structure? structure) : AnsweredTask
{
    private static readonly string command = CommandInterface.Structure + WireWords.Demolish;

    private readonly List<(Currency Goods, long Quantity)> lost = [];

    /// <summary>
    /// The reference check refuses a Structure object that the city no longer holds at its place,
    /// even if another of the same subtype stands there.
    /// </summary>
    public override bool Validate() =>
        city != null
        && structure != null
        && !Orders.IsUnderWay(command)
        && SharedPlayerUtils.GetServiceNoErrors<IStructureService>()?.ValidateDemolish(city, structure) == true
        && ReferenceEquals(FindInPlace(city, structure), structure);

    // What lies in it goes with it, also for a player who collects before the answer.
    protected override bool OnExecute()
    {
        // AddRange reads the amounts at once, so they are noted before the next line sets them to
        // zero.
        lost.AddRange(structure!.CurrencySet.GetCurrencies().Select(currency => (currency, currency.Quantity)));
        lost.ForEach(one => one.Goods.SetQuantity(0));
        return structure.IsLeaving = true;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Of(command).Uid(WireWords.StructureUid, structure!.uniqueId).Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        if (request.Answer is { } data)
            player.SetDemolishRemaining(data.Get(WireWords.Remaining).GetInt(), data.Get(WireWords.ResetTime).GetLong());
        city!.RemoveStructure(structure!);
        SharedPlayerUtils.GetServiceNoErrors<IStructureService>()?.SetSlotToEmpty(structure!);
        var args = new StructureEventArgs(structure!, StructureEventType.StructureDemolished);
        SharedPlayerUtils.Raise(hub => hub.InvokeStructureEvent(args));
    }

    protected override void OnRequestFailed(NetCommandRequest request)
    {
        structure!.IsLeaving = false;
        // Adds instead of setting, so goods that came in meanwhile stay: 500 noted and 20 there
        // now give 520.
        lost.ForEach(one => one.Goods.SetQuantity(one.Goods.Quantity + one.Quantity));
    }

    /// <summary>
    /// Position 0 counts as a slot; a negative one means the coordinates decide.
    /// </summary>
    private static Structure? FindInPlace(City city, Structure structure) => structure.Position >= 0
        ? city.GetStructureByType(structure.subtype, structure.Position)
        : city.GetStructureByType(structure.subtype, structure.X, structure.Y);
}
