/*
 * Fills in the hooks of PurchaseTask for one store payment: the command carries its receipt, and
 * both result events hand the same payment on, so that a listener can tell which one was checked.
 */
namespace Solvane.Packages.Purchasing;

/// <summary>Has the server check what the store has taken money for.</summary>
public sealed class PurchasingPurchaseTask(Purchase purchase, StorePurchase paid, bool deferred) : PurchaseTask(purchase, paid.Receipt)
{
    protected override bool IsEditor() => PurchasePlatformUtils.IsEditor();

    protected override bool IsAndroid() => PurchasePlatformUtils.IsAndroid();

    /// <summary>
    /// The shop service must exist by now, as its receipt type is read without a null check.
    /// </summary>
    protected override void AddStandardPurchaseParams(TaskCommand command) => command
        .Add(WireWords.Receipt, receipt!)
        .Add(WireWords.ReceiptType, SharedPlayerUtils.GetService<IShopService>()!.GetReceiptType())
        .Add(WireWords.Deferred, deferred ? 1 : 0);

    protected override PremiumShopEventArgs GetFailedEvent(NetCommandRequest request) =>
        new MobilePurchaseFailEventArgs(purchase, paid, request.Error);

    protected override PremiumShopEventArgs GetPurchaseEvent() =>
        new MobilePurchaseEventArgs(PurchaseEventType.Success, purchase, receipt, paid);
}
