namespace Solvane.GameModel.Tasks;

/// <summary>Lifts a structure to another plot of its kind, once the server agrees.</summary>
public sealed class MoveStructureItemTask : UseItemTask
{
    public const string ItemSubtype = "structure_move";

    private static readonly string command = CommandInterface.Structure + WireWords.Item;

    private readonly Structure structure;
    private readonly int position;

    public MoveStructureItemTask(Item item, Structure structure, int position, ActionLocation location)
        : base(item, ActionType.Default, location, structure) =>
        (this.structure, this.position) = (structure, position);

    /// <summary>Whether structures on plots of this kind can be moved at all: those of which the player decides where they stand.</summary>
    public static bool IsMovable(Structure structure) =>
        !structure.Unmovable && !structure.IsLeaving && structure.Slot?.subtype is "slot7" or "slot8";

    /// <summary>The plots to which the structure could be moved.</summary>
    public static IEnumerable<int> GetFreePlots(City city, Structure structure) => structure.Slot?.subtype is { } plot
        ? Enumerable.Range(0, city.GetSlot(plot)?.Quantity ?? 0).Where(number => city.GetStructureBySlot(plot, number) == null)
        : [];

    /// <summary>
    /// A structure is on its way to a plot, which is still empty here. Speed-ups share the command, and are in nobody's way.
    /// </summary>
    internal static bool IsUnderWay =>
        Orders.IsUnderWay(one => one.Command == command && one.Params.Contains(ItemSubtype, StringComparison.Ordinal));

    protected override bool CountsAtOnce => false;

    public override bool Validate() =>
        itemSubtype == ItemSubtype
        && Player.GetCurrentPlayer()?.Inventory.Quantity(itemSubtype) > 0
        && structure.City is { } city
        && IsMovable(structure)
        && GetFreePlots(city, structure).Contains(position)
        && !IsUnderWay;

    protected override bool UseItem(Player player) => true;

    protected override NetCommand CreateNetCommand() => TaskCommand.Of(command)
        .Uid(WireWords.StructureUid, structure.uniqueId).Add(WireWords.ItemSubtype, itemSubtype).Add(WireWords.Position, position).Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        TakeItems(player);
        var args = new StructureMoveEventArgs(structure, structure.Position);
        structure.Position = position;
        SharedPlayerUtils.Raise(hub => hub.InvokeStructureEvent(args));
        base.OnRequestReceived(request);
    }
}
