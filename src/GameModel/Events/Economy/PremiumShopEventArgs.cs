/*
 * Describes what happens in the premium shop, with the type on the base class and the details in
 * subclasses. PurchasingEventArgs passes Purchase and SteamDlcEventArgs passes SteamDlc, so store
 * and DLC events reach the same listeners.
 */
namespace Solvane.GameModel.Events;

public enum PremiumShopEventTypes
{
    OpenShop = 0,
    PurchaseStarted = 1,
    Purchase = 2,
    PurchaseForCosts = 3,
    SteamDlc = 4,
}

public enum PurchaseForCostsResult
{
    Success = 0,
    Failed = 1,
}

public class PremiumShopEventArgs(PremiumShopEventTypes type) : EventArgs
{
    public readonly PremiumShopEventTypes type = type;
}

public sealed class PremiumPurchaseStartedEventArgs(
    string purchaseSubtype,
    string? productId,
    string? purchaseSource) : PremiumShopEventArgs(PremiumShopEventTypes.PurchaseStarted)
{
    public readonly string purchaseSubtype = purchaseSubtype;
    public readonly string? productId = productId;
    public readonly string? purchaseSource = purchaseSource;
}

/// <summary>
/// Carries the outcome in result; purchase and sale may each be null, so check them apart from it.
/// </summary>
public sealed class PremiumPurchaseForCostsEventArgs(
    PurchaseForCostsResult result,
    Purchase? purchase,
    Sale? sale) : PremiumShopEventArgs(PremiumShopEventTypes.PurchaseForCosts)
{
    public readonly PurchaseForCostsResult result = result;
    public readonly Purchase? purchase = purchase;
    public readonly Sale? sale = sale;
}
