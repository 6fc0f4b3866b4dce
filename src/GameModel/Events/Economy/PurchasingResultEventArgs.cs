namespace Solvane.GameModel.Events;

/// <summary>What the platform's store sells, as it describes it.</summary>
/// <param name="Id">By which the store knows it.</param>
/// <param name="LocalizedPrice">In the player's currency.</param>
/// <param name="IsoCurrencyCode">Of the price, such as "EUR".</param>
/// <param name="LocalizedPriceString">As the player reads it.</param>
public sealed record StoreProduct(string Id, decimal LocalizedPrice, string IsoCurrencyCode, string LocalizedPriceString);

/// <summary>How a purchase went, with all that is known of it.</summary>
public sealed class PurchasingResultEventArgs(
    PurchaseResultType resultType,
    StoreProduct? product,
    string? purchaseSubtype,
    Purchase? purchase,
    string? receipt,
    string? error,
    bool isFeatured) : PurchasingEventArgs(PurchaseEventType.Result)
{
    public readonly PurchaseResultType resultType = resultType;
    public readonly StoreProduct? product = product;
    public readonly string? purchaseSubtype = purchaseSubtype;
    public readonly Purchase? purchase = purchase;
    public readonly string? receipt = receipt;
    public readonly string? error = error;
    public readonly bool isFeatured = isFeatured;

    public override string? Sku => purchase?.Sku;
}
