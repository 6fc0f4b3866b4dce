namespace Solvane.Packages.Purchasing;

/// <summary>Decides what a payment was for, has the server check it, and closes it when the goods have come.</summary>
public sealed class CorePurchasingController(
    EnginePurchasingHandler handler, PurchasingHandlerCallbacks callbacks, IPurchasingPopupHandler popups)
{
    /// <summary>Says nothing about the payment: the server was not reached, or would have refused everything.</summary>
    private static readonly Error[] passing =
    [
        Error.NetworkError, Error.RetryRequest, Error.ClientThirdPartyTimeout, Error.ReLoginRequired, Error.CallHistoryLost,
        Error.Suspended, Error.PlayerMaintenance, Error.Maintenance, Error.ShutdownInProgress,
    ];

    /// <summary>The server doesn't believe the receipt, or has failed over it.</summary>
    private static readonly Error[] doubtful =
        [Error.InvalidReceipt, Error.ReceiptEmpty, Error.PhpFatalError, Error.InternalServerError, Error.DatabaseError];

    private readonly StoredPurchases record =
        new(GameManager.Current?.GetGameInformationProvider()?.GetPreferenceKeyPrefix() ?? "");

    /// <summary>What the store calls a purchase of the game.</summary>
    public static string GetProductId(string sku) => sku + SharedPlayerUtils.GetServiceNoErrors<IShopService>()?.GetProductPostfix();

    /// <summary>Asks the store to take the money.</summary>
    /// <exception cref="InvalidOperationException">The store doesn't sell it.</exception>
    public void TryBuy(string purchaseSubtype, string? overwriteSku, string purchaseSource)
    {
        Purchase? purchase = SharedPlayerUtils.GetInstanceManager()?.Shop.GetPurchase(purchaseSubtype);
        string productId = GetProductId(string.IsNullOrEmpty(overwriteSku) ? purchase?.Sku ?? "" : overwriteSku);
        CorePlayerEvents.FirePremiumShopEvent(new PremiumPurchaseStartedEventArgs(purchaseSubtype, productId, purchaseSource));
        if (handler.FindProduct(productId) is not { } product)
            throw new InvalidOperationException($"Buy Failed - Not found or not available for purchase {productId}.");
        Forget(productId);
        record.Add(new PurchaseJson(productId, purchaseSubtype, purchaseSource));
        handler.InitiatePurchase(product, purchaseSubtype);
    }

    public void OnPurchaseCancelled(string productId) => Forget(productId);

    /// <summary>What the player had chosen when the payment was started; else what the product's name says.</summary>
    public string? GetPurchaseSubtypeFromProduct(string productId)
    {
        string prefix = SharedPlayerUtils.GetServiceNoErrors<IShopService>()?.GetProductPrefix() ?? "";
        string? derived = productId.Length > prefix.Length ? productId[prefix.Length..] : null;
        string? chosen = record.GetPurchase(productId)?.PurchaseSubtype;
        if (chosen != null && chosen != derived)
            KelmLogger.Log($"Purchase subtype mismatch: {derived} vs {chosen}", LogLevel.Error, KelmCategory.Purchasing);
        return chosen ?? derived;
    }

    /// <summary>Takes a payment to the server.</summary>
    public void StandardProcessPurchase(StorePurchase paid)
    {
        IShop? shop = SharedPlayerUtils.GetInstanceManager()?.Shop;
        // What was noted with the payment itself is also known on another device, and where offers have store names of their own.
        if ((Find(paid.DeveloperPayload) ?? Find(GetPurchaseSubtypeFromProduct(paid.Product.Id))) is not { } purchase)
        {
            LogUtils.LogError($"Failed to find purchase [productId={paid.Product.Id}]");
            HandlePurchaseFail(new MobilePurchaseFailEventArgs(null, paid, Error.SaleNotFound));
            return;
        }

        var task = new PurchasingPurchaseTask(purchase, paid, deferred: false);
        task.PurchaseResultEvent.Add(OnPurchaseResult);
        if (task.Execute())
            popups.ShowPending();

        Purchase? Find(string? subtype) => string.IsNullOrEmpty(subtype) ? null : shop?.GetPurchase(subtype);
    }

    private void OnPurchaseResult(object? sender, PremiumShopEventArgs args)
    {
        if (args is MobilePurchaseFailEventArgs failed)
            HandlePurchaseFail(failed);
        else if (args is MobilePurchaseEventArgs { Purchase: { } purchase } bought)
            HandlePurchaseSuccess(bought, purchase);
    }

    private void HandlePurchaseSuccess(MobilePurchaseEventArgs bought, Purchase purchase)
    {
        handler.ConfirmPendingPurchase(bought.paid);
        callbacks.handleGeneralPurchaseSuccess(purchase, bought.paid);
        Guarded.Run(() => handler.TrackIAP(PurchaseResultType.Success, bought.paid.Product, purchase, error: null, bought.Receipt));
        Forget(bought.paid.Product.Id);
    }

    private void HandlePurchaseFail(MobilePurchaseFailEventArgs failed)
    {
        if (passing.Contains(failed.error))
        {
            LogUtils.LogError("Unexpected error: " + failed.error);
        }
        else
        {
            // What the client knows and the server doesn't may be sold again tomorrow.
            bool isDoubtful = doubtful.Contains(failed.error) || (failed.error == Error.SaleNotFound && failed.Purchase != null);
            if (isDoubtful)
                handler.Postpone(failed.paid);
            else
                handler.ConfirmPendingPurchase(failed.paid);
            PurchaseResultType result = isDoubtful ? PurchaseResultType.VerificationFailed : PurchaseResultType.PurchaseFailed;
            handler.TrackIAP(result, failed.paid.Product, failed.Purchase, GetErrorString(failed.error), receipt: null);
        }

        popups.ShowSupportErrorPopup(failed.error, failed);
        callbacks.onPurchaseFailed(failed.Purchase?.subtype, failed.error.ToString());
    }

    private void Forget(string productId)
    {
        if (record.GetPurchase(productId) != null)
            record.RemoveProduct(productId);
    }

    private static string GetErrorString(Error error) =>
        SharedPlayerUtils.GetServiceNoErrors<INotificationBoxService>()?.GetErrorMessage(error) is { } message
            ? $"{error} - {message}"
            : $"{error}";
}
