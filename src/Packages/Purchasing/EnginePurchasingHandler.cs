namespace Solvane.Packages.Purchasing;

/// <summary>
/// Between the game and a store: starts it, and asks it for payments and prices. Which payments have no goods yet is known to the store
/// alone: each session begins with asking for them, so that none is lost with the session before.
/// </summary>
/// <param name="callbacks">Of the purchasing manager.</param>
/// <param name="productSKUs">What the game sells there.</param>
/// <param name="popups">For what goes wrong.</param>
/// <param name="store">Of the platform.</param>
public sealed class EnginePurchasingHandler(
    PurchasingHandlerCallbacks callbacks,
    IReadOnlyList<string> productSKUs,
    IPurchasingPopupHandler popups,
    IStore store) : IPurchasingHandler, IStoreListener
{
    private const string ClassName = nameof(EnginePurchasingHandler);

    private readonly HashSet<string> postponed = [];
    private readonly List<Action> awaitingPrices = [];
    private StoreController? storeController;
    private CorePurchasingController? purchasingController;

    public IReadOnlyList<StorePurchase> OpenPayments => storeController?.Open ?? [];

    public bool AwaitsGoods =>
        storeController is not { KnowsOpen: true } || OpenPayments.Any(paid => !postponed.Contains(paid.TransactionId));

    private CorePurchasingController Controller => purchasingController ??= new CorePurchasingController(this, callbacks, popups);

    public bool IsReady() => storeController != null;

    public void Awake() => new StoreController(store, this).Start(productSKUs);

    public void Offer(IReadOnlyList<string> newProductSKUs)
    {
        if (storeController == null)
            new StoreController(store, this).Start(newProductSKUs);
        else
            storeController.Offer(newProductSKUs);
    }

    public BuyResultType Buy(string purchaseSubtype, string? overwriteSku, string purchaseSource, Action? onBuySuccess, Action? onBuyFail)
    {
        if (!IsReady())
        {
            LogUtils.LogWarning($"{ClassName} Purchasing not ready [purchaseSubtype={purchaseSubtype}]");
        }
        else if (Guarded.Run(() => Controller.TryBuy(purchaseSubtype, overwriteSku, purchaseSource)))
        {
            onBuySuccess?.Invoke();
            return BuyResultType.Success;
        }

        onBuyFail?.Invoke();
        return BuyResultType.Fail;
    }

    public void GetPlatformPrice(
        Purchase purchase, Sale? sale, PriceCallback priceFoundCallback, Action? priceNotFoundCallback, Action? awaitingPriceCallback)
    {
        if (IsReady())
        {
            Answer();
            return;
        }

        awaitingPriceCallback?.Invoke();
        awaitingPrices.Add(Answer);

        void Answer()
        {
            if (FindProduct(purchase, sale) is { } product)
                priceFoundCallback(product.LocalizedPriceString, (float)product.LocalizedPrice, product.IsoCurrencyCode);
            else
                priceNotFoundCallback?.Invoke();
        }
    }

    public void ClearEvents() => awaitingPrices.Clear();

    public void OnPlayerInit(Player player) => storeController?.RetrievePurchases();

    public void ConfirmAllPendingPurchases()
    {
        foreach (StorePurchase paid in OpenPayments.ToArray())
            ConfirmPendingPurchase(paid);
    }

    /// <summary>Leaves a payment to the next start of the game: with every session it would only fail again.</summary>
    public void Postpone(StorePurchase paid) => postponed.Add(paid.TransactionId);

    public void ConfirmPendingPurchase(StorePurchase paid) => storeController?.ConfirmPendingPurchase(paid);

    /// <summary>Null when the store doesn't sell it.</summary>
    public StoreProduct? FindProduct(string productId) => storeController?.Find(productId);

    public void InitiatePurchase(StoreProduct product, string purchaseSubtype)
    {
        // A store does not sell again what is still open, but reports it; then the player waits for it.
        postponed.Clear();
        storeController?.InitiatePurchase(product, purchaseSubtype);
    }

    /// <summary>Tells all who measure it how a purchase went.</summary>
    public void TrackIAP(PurchaseResultType resultType, StoreProduct product, Purchase? purchase, string? error, string? receipt)
    {
        bool isFeatured = purchase != null && SharedPlayerUtils.GetServiceNoErrors<IShopService>()?.IsFeatured(purchase) == true;
        CorePlayerEvents.FirePremiumShopEvent(
            new PurchasingResultEventArgs(resultType, product, purchase?.subtype, purchase, receipt, error, isFeatured));
    }

    void IStoreListener.OnInitialized(StoreController controller)
    {
        storeController = controller;
        Action[] waiting = [.. awaitingPrices];
        awaitingPrices.Clear();
        Guarded.Each(waiting, answer => answer());
        if (Player.GetCurrentPlayer() is { } player)
            OnPlayerInit(player);
    }

    void IStoreListener.OnInitializeFailed(PurchaseFailureReason reason, string message) =>
        LogUtils.LogError($"{ClassName}: {reason}, Message: {message}");

    bool IStoreListener.ProcessPurchase(StorePurchase paid) => ProcessPurchase(paid);

    void IStoreListener.OnPurchaseFailed(string productId, PurchaseFailureReason reason, string message)
    {
        callbacks.onPurchaseFailed(Controller.GetPurchaseSubtypeFromProduct(productId), message.Length > 0 ? message : reason.ToString());
        if (reason == PurchaseFailureReason.UserCancelled)
            Controller.OnPurchaseCancelled(productId);
    }

    private bool ProcessPurchase(StorePurchase paid)
    {
        LogUtils.Log($"{ClassName} OnBuySuccess [productId={paid.Product.Id}]");
        if (Player.GetCurrentPlayer() == null)
            LogUtils.LogWarning($"{ClassName} Player was null, purchase stays open [product={paid.Product.Id}]");
        else if (!postponed.Contains(paid.TransactionId))
            Guarded.Run(() => Controller.StandardProcessPurchase(paid));
        return false;
    }

    private StoreProduct? FindProduct(Purchase purchase, Sale? sale)
    {
        if (!string.IsNullOrEmpty(sale?.SkuOverwrite))
        {
            if (FindProduct(CorePurchasingController.GetProductId(sale.SkuOverwrite)) is { } product)
                return product;
            LogUtils.LogError("Unable to find sku overwrite: " + sale.SkuOverwrite);
        }

        return FindProduct(CorePurchasingController.GetProductId(purchase.Sku));
    }
}
