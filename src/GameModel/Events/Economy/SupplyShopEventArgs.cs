/*
 * Reports what happens to a supply shop: its opening, expiry, refresh and purchases. The base
 * takes its type from the caller, while the purchase class fixes it.
 */
namespace Solvane.GameModel.Events;

public enum SupplyShopEventType
{
    Expire = 0,
    Purchase = 1,
    RefreshStarted = 2,
    RefreshComplete = 3,
    ShopOpened = 4,
}

public class SupplyShopEventArgs(
    SupplyShop? supplyShop,
    SupplyShopBundle? supplyShopBundle,
    SupplyShopEventType eventType,
    bool refreshed) : EventArgs
{
    public SupplyShop? SupplyShop { get; } = supplyShop;

    public SupplyShopBundle? SupplyShopBundle { get; } = supplyShopBundle;

    public SupplyShopEventType EventType { get; } = eventType;

    public readonly bool refreshed = refreshed;
}

/// <summary>
/// Sets the type to Purchase and refreshed to false; the shop and the bundle may each be null, but
/// the item is required.
/// </summary>
public sealed class SupplyShopPurchaseEventArgs(
    SupplyShop? supplyShop,
    SupplyShopBundle? supplyShopBundle,
    SupplyShopItem supplyShopItem,
    int quantity) : SupplyShopEventArgs(supplyShop, supplyShopBundle, SupplyShopEventType.Purchase, refreshed: false)
{
    public readonly SupplyShopItem supplyShopItem = supplyShopItem;
    public readonly int quantity = quantity;
}
