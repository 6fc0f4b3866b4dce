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

/// <summary>The server does not deliver.</summary>
public sealed class MobilePurchaseFailEventArgs(
    Purchase? purchase,
    StorePurchase paid,
    Error error) : MobilePurchaseEventArgs(PurchaseEventType.Fail, purchase, receipt: null, paid)
{
    public readonly Error error = error;
}

/// <summary>What kind of receipts the server gets.</summary>
public static class PurchasePlatformUtils
{
    public static bool IsAndroid() => (GameClient.GetManager() as GameManager)?.GetGameInformationProvider()?.GetPlatform() == "android";

    /// <summary>Receipts are made up for a test.</summary>
    public static bool IsEditor() => SharedPlayerUtils.GetServiceNoErrors<IShopService>()?.GetReceiptType() == WireWords.TestReceipt;
}

/// <summary>Has the server check what the store has taken money for.</summary>
public sealed class PurchasingPurchaseTask(Purchase purchase, StorePurchase paid, bool deferred) : PurchaseTask(purchase, paid.Receipt)
{
    protected override bool IsEditor() => PurchasePlatformUtils.IsEditor();

    protected override bool IsAndroid() => PurchasePlatformUtils.IsAndroid();

    protected override void AddStandardPurchaseParams(TaskCommand command) => command
        .Add(WireWords.Receipt, receipt!)
        .Add(WireWords.ReceiptType, SharedPlayerUtils.GetService<IShopService>()!.GetReceiptType())
        .Add(WireWords.Deferred, deferred ? 1 : 0);

    protected override PremiumShopEventArgs GetFailedEvent(NetCommandRequest request) =>
        new MobilePurchaseFailEventArgs(purchase, paid, request.Error);

    protected override PremiumShopEventArgs GetPurchaseEvent() =>
        new MobilePurchaseEventArgs(PurchaseEventType.Success, purchase, receipt, paid);
}
