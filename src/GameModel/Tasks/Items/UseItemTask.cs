namespace Solvane.GameModel.Tasks;

/// <summary>Spends items of the player on an effect. The use is announced when it is done here, and again when the server agrees.</summary>
/// <param name="itemSubtype">What is spent.</param>
/// <param name="itemAction">The kind of use.</param>
/// <param name="location">Where the player did it.</param>
/// <param name="usingObject">What the item is used on.</param>
public abstract class UseItemTask(string itemSubtype, ActionType itemAction, ActionLocation location, object? usingObject) : BaseTask
{
    protected readonly string itemSubtype = itemSubtype;
    protected readonly ActionType itemAction = itemAction;
    protected readonly ActionLocation location = location;
    protected readonly object? usingObject = usingObject;

    /// <summary>The item itself, where the task was made from it.</summary>
    protected Item? item;

    protected UseItemTask(Item item, ActionType itemAction, ActionLocation location, object? usingObject)
        : this(item.subtype, itemAction, location, usingObject) => this.item = item;

    /// <summary>The local effect. False when there is none; then nothing may have been spent.</summary>
    protected abstract bool UseItem(Player player);

    protected virtual int GetUseQuantity() => 1;

    protected bool TakeItems(Player player) => player.UseItems(itemSubtype, GetUseQuantity(), itemAction, location, usingObject);

    protected override bool OnExecute()
    {
        if (Player.GetCurrentPlayer() is not { } player || !UseItem(player))
            return false;
        RaiseItemEvent(ItemEventType.UseExecuteSuccess);
        return true;
    }

    protected override void OnRequestReceived(NetCommandRequest request) => RaiseItemEvent(ItemEventType.Use);

    protected void RaiseItemEvent(ItemEventType type) => RaiseItemEvent(type, usingObject);

    protected void RaiseItemEvent(ItemEventType type, object? usedOn) => SharedPlayerUtils.Raise(hub => hub.InvokeItemEvent(item == null
        ? new UseItemEventArgs(itemSubtype, itemAction, location, usedOn, GetUseQuantity(), type)
        : new UseItemEventArgs(item, itemAction, location, usedOn, GetUseQuantity(), type)));
}
