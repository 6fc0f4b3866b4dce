/*
 * Describes the steps of a store purchase as a branch of the premium shop events. They share the
 * inherited type Purchase, and eventType tells the steps apart.
 */
namespace Solvane.GameModel.Events;

public enum PurchaseEventType
{
    Success = 0,
    Fail = 1,
    Result = 2,
    StandaloneResult = 3,
}

public enum PurchaseResultType
{
    Success = 0,
    PurchaseFailed = 1,
    VerificationFailed = 2,
}

/// <summary>A step of a purchase in the store.</summary>
public abstract class PurchasingEventArgs(PurchaseEventType eventType) : PremiumShopEventArgs(PremiumShopEventTypes.Purchase)
{
    public readonly PurchaseEventType eventType = eventType;

    public abstract string? Sku { get; }
}

public class PurchaseCompleteEventArgs(PurchaseEventType eventType, Purchase? purchase, string? receipt) : PurchasingEventArgs(eventType)
{
    public Purchase? Purchase { get; } = purchase;

    public string? Receipt { get; } = receipt;

    /// <summary>
    /// Null when there is no purchase, since it is read from Purchase on each call.
    /// </summary>
    public override string? Sku => Purchase?.Sku;
}
