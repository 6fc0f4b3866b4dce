/*
 * Describes what happens to an item, from use and purchase to sale, and also player renames.
 * ItemEventArgs holds just the event type and the derived classes add the details, so a listener
 * reads the type and then casts to the class that carries the data.
 */
namespace Solvane.GameModel.Events;

public enum ItemEventType
{
    Use = 0,
    UseWithReward = 1,
    UseWithRewardComplete = 2,
    Buy = 3,
    BuySuccess = 4,
    BuyFailed = 5,
    PlayerRename = 6,
    PlayerIconChange = 7,
    UseBoost = 8,
    UseMarch = 9,
    UseExecuteSuccess = 10,
    Sell = 11,
}

public class ItemEventArgs(ItemEventType eventType) : EventArgs
{
    public readonly ItemEventType eventType = eventType;
}

/// <summary>
/// The caller chooses the event type, so one class can serve Buy, BuySuccess and BuyFailed.
/// </summary>
public sealed class BuyItemEventArgs(
    ItemEventType itemEventType,
    string itemSubtype,
    int quantity,
    int costIndex,
    ActionLocation location,
    ActionType actionType) : ItemEventArgs(itemEventType)
{
    public readonly string itemSubtype = itemSubtype;
    public readonly int quantity = quantity;
    public readonly int costIndex = costIndex;
    public readonly ActionLocation location = location;
    public readonly ActionType actionType = actionType;
}

/// <summary>
/// Fixes the type to PlayerRename, so type and class agree.
/// </summary>
public sealed class PlayerRenameEventArgs(string? itemSubtype, string? oldName, string? newName) : ItemEventArgs(ItemEventType.PlayerRename)
{
    /// <summary>Null when the name has come with a linked account.</summary>
    public readonly string? itemSubtype = itemSubtype;
    public readonly string? oldName = oldName;
    public readonly string? newName = newName;
}
