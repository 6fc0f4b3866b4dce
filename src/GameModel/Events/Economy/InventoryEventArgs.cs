/*
 * Tells listeners that an inventory was initialised, or that an item was added to it or removed
 * from it. The event type is passed apart from the item details, so the caller must pass a pair
 * that fits.
 */
namespace Solvane.GameModel.Events;

public enum InventoryEventType
{
    InventoryInit = 0,
    ItemAdded = 1,
    ItemRemoved = 2,
}

/// <summary>
/// Everything after the inventory is optional, so InventoryInit needs two arguments; itemSubtype is
/// then null, and quantity and level are 0.
/// </summary>
public sealed class InventoryEventArgs(
    InventoryEventType eventType,
    Inventory inventory,
    string? itemSubtype = null,
    int itemQuantity = 0,
    int itemLevel = 0,
    ActionType action = ActionType.Default,
    ActionLocation location = ActionLocation.Default,
    object? usingObject = null) : EventArgs
{
    public readonly InventoryEventType eventType = eventType;
    public readonly Inventory inventory = inventory;
    public readonly ActionType action = action;
    public readonly ActionLocation location = location;
    public readonly object? usingObject = usingObject;
    public readonly string? itemSubtype = itemSubtype;
    public readonly int itemLevel = itemLevel;
    public readonly int itemQuantity = itemQuantity;

    /// <summary>The player has had what is added before, and gets it back.</summary>
    public bool IsKnown { get; init; }
}
