/*
 * Renames the player in two steps: UseItem changes nothing, and OnRequestReceived takes the item
 * and sets the name when the answer arrives.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Gives the player another name, once the server agrees.</summary>
public sealed class PlayerRenameTask(string playerName, ActionLocation location)
    : UseItemTask(SharedItemDefines.PlayerRenameItem, ActionType.RenamePlayer, location, Player.GetCurrentPlayer())
{
    protected override bool CountsAtOnce => false;

    protected override bool UndoesTheLast => true;

    public override bool Validate() =>
        Player.GetCurrentPlayer()?.Inventory.HasItem(SharedItemDefines.PlayerRenameItem) == true && Player.IsValidName(playerName);

    /// <summary>
    /// Returning true lets OnExecute announce the use, although nothing is spent yet; false would
    /// end it without the event.
    /// </summary>
    protected override bool UseItem(Player player) => true;

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Player(WireWords.Item).Add(WireWords.ItemSubtype, itemSubtype).Add(WireWords.PlayerName, playerName).Build();

    /// <summary>
    /// The base version is not called, so its ItemEventType.Use is not raised.
    /// </summary>
    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        TakeItems(player);
        SharedPlayerUtils.Rename(player, playerName, itemSubtype);
    }
}
