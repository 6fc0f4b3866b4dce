namespace Solvane.Packages.Purchasing;

public enum PurchaseFailureReason
{
    PurchasingUnavailable = 0,
    ExistingPurchasePending = 1,
    ProductUnavailable = 2,
    SignatureInvalid = 3,
    UserCancelled = 4,
    PaymentDeclined = 5,
    DuplicateTransaction = 6,
    Unknown = 7,
}

/// <summary>A platform's store, behind the same few calls as any other.</summary>
public interface IStore
{
    /// <summary>As receipts name it.</summary>
    string Name { get; }

    void Initialize(IStoreCallback callback);

    /// <summary>Asks what the store says of the products that the game sells.</summary>
    void RetrieveProducts(IReadOnlyList<string> productIds);

    /// <summary>Asks for payments whose goods have not been delivered. Each is reported as if it had just been made.</summary>
    void RetrievePurchases();

    void Purchase(string productId, string developerPayload);

    /// <summary>The goods have been delivered; the store may forget the payment.</summary>
    void FinishTransaction(string productId, string transactionId);
}

/// <summary>Hears what a store answers.</summary>
public interface IStoreCallback
{
    void OnProductsRetrieved(IReadOnlyList<StoreProduct> products);

    void OnSetupFailed(PurchaseFailureReason reason, string message);

    /// <param name="productId">What was paid for.</param>
    /// <param name="receipt">What proves it.</param>
    /// <param name="transactionId">By which the store knows the payment.</param>
    /// <param name="developerPayload">What the game has noted with it; empty where the store keeps no notes.</param>
    /// <param name="paidAt">The second in which it was paid; null where the store does not tell.</param>
    void OnPurchaseSucceeded(string productId, string receipt, string transactionId, string developerPayload, long? paidAt = null);

    void OnPurchaseFailed(string productId, PurchaseFailureReason reason, string message);

    /// <summary>Every payment without goods has been reported, or the store cannot tell them now.</summary>
    void OnPurchasesRetrieved();
}
