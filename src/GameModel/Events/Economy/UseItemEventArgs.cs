/*
 * Describes the use of an item, with or without rewards, for listeners of item events. Both
 * classes can be built from an Item or from a subtype, and they differ in what they then fill in:
 * UseItemEventArgs takes the subtype from the item, whereas UseRewardItemEventArgs leaves it null.
 */
namespace Solvane.GameModel.Events;

public sealed class UseItemEventArgs(
    string? itemSubtype,
    ActionType itemAction,
    ActionLocation location,
    object? usingObject,
    long quantity,
    ItemEventType eventType) : ItemEventArgs(eventType)
{
    /// <summary>
    /// Set by the constructor that takes an Item; null when the event was built from a subtype.
    /// </summary>
    public readonly Item? item;
    public readonly string? itemSubtype = itemSubtype;
    public readonly ActionType action = itemAction;
    public readonly ActionLocation location = location;
    public readonly object? usingObject = usingObject;
    public readonly long quantity = quantity;

    /// <summary>
    /// Reads item.subtype before the body runs, so item must not be null; it fills both item and
    /// itemSubtype.
    /// </summary>
    public UseItemEventArgs(
        Item item,
        ActionType itemAction,
        ActionLocation location,
        object? usingObject,
        long quantity,
        ItemEventType eventType)
        : this(item.subtype, itemAction, location, usingObject, quantity, eventType) => this.item = item;
}

/// <summary>An item that gave rewards; it is known either by itself or by its subtype.</summary>
public sealed class UseRewardItemEventArgs(
    ItemEventType eventType,
    string? itemSubtype,
    IReadOnlyList<Reward>? rewards,
    ActionType action,
    ActionLocation location,
    object? usingObject,
    long quantity) : ItemEventArgs(eventType)
{
    public readonly Item? item;
    public readonly string? itemSubtype = itemSubtype;
    public readonly ActionType action = action;
    public readonly ActionLocation location = location;
    public readonly object? usingObject = usingObject;
    public readonly long quantity = quantity;
    public readonly IReadOnlyList<Reward>? rewards = rewards;

    /// <summary>
    /// Passes a null subtype, so a listener must get it from item; with the other constructor it is
    /// item that is null.
    /// </summary>
    public UseRewardItemEventArgs(
        ItemEventType eventType,
        Item item,
        IReadOnlyList<Reward>? rewards,
        ActionType action,
        ActionLocation location,
        object? usingObject,
        long quantity)
        : this(eventType, itemSubtype: null, rewards, action, location, usingObject, quantity) => this.item = item;
}
