/*
 * Moves troops between home and shelter in OnRequestReceived, so both places keep their stacks
 * until the server has answered. ShelterTask holds the shared check, command, event and error
 * message. ShelterUnitTask and UnshelterUnitTask supply the command word, the side that is left,
 * the direction of the move and the message text.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Moves troops between the home and its shelter, once the server agrees.</summary>
/// <param name="structure">The shelter.</param>
/// <param name="units">Who moves.</param>
public abstract class ShelterTask(Structure structure, List<Unit> units) : AnsweredTask
{
    /// <summary>
    /// Kept as a field because UnshelterUnitTask reads it for Present.
    /// </summary>
    protected readonly Structure structure = structure;

    protected abstract string Verb { get; }

    protected abstract ShelterEventType EventType { get; }

    /// <summary>The troops at the place that is left.</summary>
    protected abstract IReadOnlyList<Unit> Present { get; }

    /// <summary>
    /// An empty order is refused. A stack of the same subtype in Present must cover the order: 50
    /// out of 80 pass, 90 out of 80 do not.
    /// </summary>
    public override bool Validate() =>
        units.Count > 0
        && units.TrueForAll(unit =>
            unit.Quantity > 0 && Present.All(stack => stack.subtype != unit.subtype || stack.Quantity >= unit.Quantity));

    /// <summary>
    /// Runs once for each ordered unit; an implementation must take from one side what it gives to
    /// the other, or troops are lost or doubled.
    /// </summary>
    protected abstract void Move(City home, Structure shelter, Unit unit);

    /// <summary>What the player reads when the server knows of other troops.</summary>
    protected abstract string? GetSyncMessage(IUnitService service);

    protected override NetCommand CreateNetCommand() => TaskCommand.Structure(Verb)
        .Uid(WireWords.StructureUid, structure.uniqueId)
        .Units(units.Select(unit => (unit.subtype, unit.Quantity)))
        .Recoverable()
        .Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Player.GetCurrentHome() is not { } home)
            return;
        // The shelter is looked up when the answer arrives, and Move works on that one.
        if (SharedPlayerUtils.GetServiceNoErrors<ICityService>()?.GetShelterStructure(home) is { } shelter)
            units.ForEach(unit => Move(home, shelter, unit));
        SharedPlayerUtils.Raise(hub => hub.InvokeUnitEvent(new ShelterEventArgs(EventType, structure, units)));
    }

    protected override void OnRequestFailed(NetCommandRequest request)
    {
        // Only a sync error is explained to the player here; other errors, or a missing service or
        // message, end without a box.
        if (request.Error != Error.Sync
            || SharedPlayerUtils.GetServiceNoErrors<IUnitService>() is not { } service
            || GetSyncMessage(service) is not { } message)
            return;
        SharedPlayerUtils.GetServiceNoErrors<INotificationBoxService>()
            ?.ShowError(message, NotificationBoxDisplayType.PopupWindow, NotificationBoxResult.Ok);
    }
}

/// <summary>Hides troops in the shelter.</summary>
public sealed class ShelterUnitTask(Structure structure, List<Unit> units) : ShelterTask(structure, units)
{
    protected override string Verb => WireWords.Shelter;

    protected override ShelterEventType EventType => ShelterEventType.Sheltered;

    protected override IReadOnlyList<Unit> Present => Player.GetCurrentHome()?.units ?? [];

    protected override void Move(City home, Structure shelter, Unit unit)
    {
        home.RemoveUnits(unit);
        shelter.AddUnit(unit);
    }

    protected override string GetSyncMessage(IUnitService service) => service.GetShelterSyncErrorMessage();
}

/// <summary>Calls troops out of the shelter.</summary>
public sealed class UnshelterUnitTask(Structure structure, List<Unit> units) : ShelterTask(structure, units)
{
    protected override string Verb => WireWords.Unshelter;

    protected override ShelterEventType EventType => ShelterEventType.Unsheltered;

    /// <summary>
    /// The shelter is the side that is left here, so its own stacks limit the order.
    /// </summary>
    protected override IReadOnlyList<Unit> Present => structure.units;

    protected override void Move(City home, Structure shelter, Unit unit)
    {
        home.AddUnits(unit);
        shelter.RemoveUnit(unit);
    }

    protected override string GetSyncMessage(IUnitService service) => service.GetUnshelterSyncErrorMessage();
}
