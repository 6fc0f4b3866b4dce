/*
 * Builds a JSON receipt from the payment's purchase id for the base task, and answers the base's
 * questions about platform, command and events. The payload is JSON within a string, so it takes a
 * second parsing to read.
 */
namespace Solvane.Tests.EndToEnd;

/// <summary>Reports a payment as the store's own flow does.</summary>
internal sealed class StorePurchaseTask(Purchase purchase, StorePayment payment) : PurchaseTask(purchase, new JsonData
{
    ["Store"] = "SamsungApps",
    ["TransactionID"] = payment.PurchaseId,
    ["Payload"] = new JsonData { ["purchaseId"] = payment.PurchaseId }.ToJson(),
}.ToJson())
{
    protected override bool IsEditor() => HostPlatform.Current.IsEditor;

    protected override bool IsAndroid() => HostPlatform.Current.IsAndroid;

    protected override void AddStandardPurchaseParams(TaskCommand command) => command
        .Add(WireWords.Receipt, receipt).Add(WireWords.ReceiptType, HostPlatform.Current.PlatformWord).Add(WireWords.Deferred, false);

    // No receipt goes along with a failure, hence the null here.
    protected override PremiumShopEventArgs GetFailedEvent(NetCommandRequest request) =>
        new PurchaseCompleteEventArgs(PurchaseEventType.Fail, purchase, null);

    protected override PremiumShopEventArgs GetPurchaseEvent() =>
        new PurchaseCompleteEventArgs(PurchaseEventType.Success, purchase, receipt);
}
