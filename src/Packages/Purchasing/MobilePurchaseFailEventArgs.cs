/*
 * Carries the server's error together with the store payment it concerns; the base gets no
 * receipt.
 */
namespace Solvane.Packages.Purchasing;

/// <summary>The server does not deliver.</summary>
public sealed class MobilePurchaseFailEventArgs(
    Purchase? purchase,
    StorePurchase paid,
    Error error) : MobilePurchaseEventArgs(PurchaseEventType.Fail, purchase, receipt: null, paid)
{
    public readonly Error error = error;
}
