namespace Solvane.Packages.Purchasing;

/// <summary>A payment that the store has taken, and keeps open until it is confirmed.</summary>
/// <param name="Product">What was paid for.</param>
/// <param name="Receipt">What proves it to the server: an object with "Store", "TransactionID" and "Payload".</param>
/// <param name="TransactionId">By which the store knows the payment.</param>
/// <param name="DeveloperPayload">The subtype that the game has noted with it; empty where the store keeps no notes.</param>
/// <param name="PaidAt">The second in which it was paid; null where the store does not tell.</param>
public sealed record StorePurchase(StoreProduct Product, string Receipt, string TransactionId, string DeveloperPayload, long? PaidAt);

/// <summary>Takes part in what a store tells.</summary>
public interface IStoreListener
{
    void OnInitialized(StoreController controller);

    void OnInitializeFailed(PurchaseFailureReason reason, string message);

    /// <summary>Somebody has paid, now or before the game ended. True when the store may close the payment at once.</summary>
    bool ProcessPurchase(StorePurchase paid);

    void OnPurchaseFailed(string productId, PurchaseFailureReason reason, string message);
}

/// <summary>The catalogue of a store, and the payments that are open in it.</summary>
/// <param name="store">Of the platform.</param>
/// <param name="listener">Decides what to do with payments.</param>
public sealed class StoreController(IStore store, IStoreListener listener) : IStoreCallback
{
    private readonly List<StorePurchase> open = [];
    private Dictionary<string, StoreProduct>? products;

    /// <summary>Payments whose goods have not been confirmed.</summary>
    public IReadOnlyList<StorePurchase> Open => open;

    /// <summary>The store has told which payments are open.</summary>
    public bool KnowsOpen { get; private set; }

    public void Start(IReadOnlyList<string> productIds)
    {
        store.Initialize(this);
        Offer(productIds);
    }

    /// <summary>Asks the store what these cost. Until it answers, the catalogue stays as it is.</summary>
    public void Offer(IReadOnlyList<string> productIds) => store.RetrieveProducts(productIds);

    /// <summary>The store knows which payments are still open, and reports them once more.</summary>
    public void RetrievePurchases()
    {
        open.Clear();
        KnowsOpen = false;
        store.RetrievePurchases();
    }

    /// <summary>Null for what the store doesn't sell.</summary>
    public StoreProduct? Find(string productId) => products?.GetValueOrDefault(productId);

    public void InitiatePurchase(StoreProduct product, string payload) => store.Purchase(product.Id, payload);

    public void ConfirmPendingPurchase(StorePurchase paid)
    {
        open.RemoveAll(purchase => purchase.TransactionId == paid.TransactionId);
        store.FinishTransaction(paid.Product.Id, paid.TransactionId);
    }

    public void OnProductsRetrieved(IReadOnlyList<StoreProduct> found)
    {
        bool isFirst = products == null;
        products = found.ToDictionary(product => product.Id, StringComparer.Ordinal);
        if (isFirst)
            listener.OnInitialized(this);
    }

    public void OnSetupFailed(PurchaseFailureReason reason, string message) => listener.OnInitializeFailed(reason, message);

    public void OnPurchaseSucceeded(string productId, string receipt, string transactionId, string developerPayload, long? paidAt = null)
    {
        string unified = new JsonData { ["Store"] = store.Name, ["TransactionID"] = transactionId, ["Payload"] = receipt }.ToJson();
        var paid = new StorePurchase(Find(productId) ?? new StoreProduct(productId, 0, "", ""), unified,
            transactionId, developerPayload, paidAt);
        // A player who wants to buy what is still open hears of the same payment again.
        open.RemoveAll(purchase => purchase.TransactionId == transactionId);
        open.Add(paid);
        if (listener.ProcessPurchase(paid))
            ConfirmPendingPurchase(paid);
    }

    public void OnPurchaseFailed(string productId, PurchaseFailureReason reason, string message) =>
        listener.OnPurchaseFailed(productId, reason, message);

    public void OnPurchasesRetrieved() => KnowsOpen = true;
}
