/*
 * Renames an alliance and its tag in two steps: UseItem leaves everything as it is, and
 * OnRequestReceived sets both texts, raises the alliance event and takes the item. Validate must
 * have passed before the command is built, since the alliance may be null until then.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Gives the alliance another name and tag, once the server agrees.</summary>
public sealed class UseAllianceRenameTask(Alliance? alliance, string itemSubtype, string allianceName, string allianceTag)
    : UseItemTask(itemSubtype, ActionType.RenameAlliance, ActionLocation.Alliance, alliance)
{
    /// <summary>
    /// Passes on only the subtype, so the inherited item field stays null and item events are built
    /// from the subtype.
    /// </summary>
    public UseAllianceRenameTask(Alliance? alliance, Item item, string allianceName, string allianceTag)
        : this(alliance, item.subtype, allianceName, allianceTag)
    {
    }

    protected override bool CountsAtOnce => false;

    protected override bool UndoesTheLast => true;

    /// <summary>
    /// The alliance and the player are checked first; without an IAllianceService the task is
    /// refused, whatever the name and tag are.
    /// </summary>
    public override bool Validate() =>
        alliance != null
        && Player.GetCurrentPlayer() is { } player
        && Alliance.CheckPermission(player, Alliance.EditPermission)
        && player.Inventory.HasItem(itemSubtype)
        && SharedPlayerUtils.GetService<IAllianceService>() is { } service
        && service.IsValidName(allianceName)
        && service.IsValidTag(allianceTag);

    protected override bool UseItem(Player player) => true;

    protected override NetCommand CreateNetCommand() => TaskCommand.Alliance(WireWords.Item)
        .Add(WireWords.ItemSubtype, itemSubtype)
        .Add(WireWords.AllianceTag, allianceTag)
        .Add(WireWords.AllianceName, allianceName)
        .Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        (alliance!.Name, alliance.Tag) = (allianceName, allianceTag);
        // Raised after both texts are set, so a listener that reads the alliance finds the new tag
        // too, which the event does not carry as text.
        SharedPlayerUtils.Raise(hub => hub.InvokeAllianceEvent(
            new AllianceTextEventArgs(alliance, AllianceEventType.NameChanged, allianceName)));
        TakeItems(player);
    }
}
