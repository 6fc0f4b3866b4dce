namespace Solvane.Packages.Purchasing;

/// <summary>The server has checked the receipt of a store purchase, and delivers.</summary>
public class MobilePurchaseEventArgs(
    PurchaseEventType eventType,
    Purchase? purchase,
    string? receipt,
    StorePurchase paid) : PurchaseCompleteEventArgs(eventType, purchase, receipt)
{
    public readonly StorePurchase paid = paid;
}
