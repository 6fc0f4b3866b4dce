namespace Solvane.Packages.Purchasing;

/// <summary>How far a purchase has come when its button was pressed; how it ends is told later.</summary>
public enum BuyResultType
{
    Success = 0,
    Pending = 1,
    Fail = 2,
}

public delegate void PriceCallback(string localisedPrice, float price, string isoCurrencyCode);

/// <summary>What the handler tells the purchasing manager.</summary>
/// <param name="handleGeneralPurchaseSuccess">The server has confirmed a store purchase.</param>
/// <param name="onPurchaseFailed">A purchase of that subtype has failed, for that reason.</param>
public sealed record PurchasingHandlerCallbacks(
    Action<Purchase, StorePurchase> handleGeneralPurchaseSuccess,
    Action<string?, string?> onPurchaseFailed);

/// <summary>The way to a store.</summary>
public interface IPurchasingHandler
{
    /// <summary>Payments that the store keeps open.</summary>
    IReadOnlyList<StorePurchase> OpenPayments { get; }

    /// <summary>Whether goods that were paid for may still arrive in this session.</summary>
    bool AwaitsGoods { get; }

    bool IsReady();

    /// <summary>Starts the store.</summary>
    void Awake();

    /// <summary>The game sells other things from now on.</summary>
    void Offer(IReadOnlyList<string> productSKUs);

    BuyResultType Buy(string purchaseSubtype, string? overwriteSku, string purchaseSource, Action? onBuySuccess, Action? onBuyFail);

    /// <summary>Answers at once, or as soon as the store is ready.</summary>
    void GetPlatformPrice(
        Purchase purchase, Sale? sale, PriceCallback priceFoundCallback, Action? priceNotFoundCallback, Action? awaitingPriceCallback);

    /// <summary>Drops those who still wait for prices.</summary>
    void ClearEvents();

    /// <summary>Takes up payments that have no goods yet.</summary>
    void OnPlayerInit(Player player);

    /// <summary>Closes all payments that the store still holds open.</summary>
    void ConfirmAllPendingPurchases();
}

public interface IPurchasingHandlerFactory
{
    IPurchasingHandler CreatePurchasingHandler(PurchasingHandlerCallbacks purchasingHandlerCallbacks, Shop shop);
}
