/*
 * Uses up one item to turn a carrier into the class of another. OnExecute takes the item, swaps
 * subtype and mold and raises an event; the command then names carrier, new subtype and item.
 * ChangeClass is shared with CarrierUpgradeTask.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Makes a carrier one of another class, for an item.</summary>
public sealed class CarrierChangeTask(Carrier? carrier, Carrier? targetCarrier) : BaseTask
{
    private const string ChangeItem = "carrier_change";

    /// <summary>
    /// Read when the task is created, because ChangeClass overwrites the subtype and the event
    /// needs the old one.
    /// </summary>
    private readonly string? previousSubtype = carrier?.subtype;

    public override bool Validate() =>
        carrier != null && targetCarrier != null && Player.GetCurrentPlayer()?.Inventory.HasItem(ChangeItem) == true;

    /// <summary>Gives the carrier the other one's document.</summary>
    internal static void ChangeClass(Carrier carrier, Carrier target)
    {
        // The same class leaves the mold untouched, which lets an upgrade without a class change
        // call this too.
        if (carrier.subtype == target.subtype)
            return;
        carrier.subtype = target.subtype;
        carrier.Mold = target.Mold;
    }

    protected override bool OnExecute()
    {
        Player.GetCurrentPlayer()!.UseItems(ChangeItem, 1, ActionType.ChangeType, ActionLocation.Default, carrier);
        ChangeClass(carrier!, targetCarrier!);
        SharedPlayerUtils.Raise(hub => hub.InvokeCarrierEvent(new CarrierChangedEventArgs(targetCarrier!, previousSubtype!)));
        return true;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Carrier(WireWords.Item)
        .Add(WireWords.CarrierId, carrier!.Id)
        .Add(WireWords.CarrierSubtype, targetCarrier!.subtype)
        .Add(WireWords.ItemSubtype, ChangeItem)
        .Build();
}
