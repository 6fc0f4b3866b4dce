/*
 * Adapts the device's library to IStore: requests go out, and the answers come back as JSON
 * through the ISamsungStoreCallback methods, which turn them into IStoreCallback calls. Initialize
 * must come first, since it sets the callback those answers need. A payment, whether new from
 * OnPayment or still owned from OnGetOwnedProducts, passes through Succeed, and its purchase ID
 * returns through FinishTransaction to be consumed. Between request and answer the instance holds
 * the product list and the product and payload of the latest payment.
 */
using System.Globalization;

namespace Solvane.Packages.Purchasing;

/// <summary>
/// The store of the device's maker. What was paid for and never delivered is reported again, and only delivered goods are used up.
/// </summary>
/// <param name="library">Of the device.</param>
/// <param name="mode">Other than on live servers, payments are made up.</param>
public sealed class SamsungSDKStore(ISamsungLibrary library, SamsungAppsMode mode) : IStore, ISamsungStoreCallback
{
    private const string PassThrough = "mPassThroughParam";
    private const decimal LeastPrice = 0.01m;

    private IStoreCallback callback = null!;
    private IReadOnlyList<string> initProducts = [];
    /// <summary>
    /// Failed payments are reported under this ID, not under one read from the answer. Purchase
    /// overwrites it, so it names the latest request only.
    /// </summary>
    private string product = "";
    private string payload = "";

    public string Name => "SamsungApps";

    public void Initialize(IStoreCallback storeCallback)
    {
        callback = storeCallback;
        LogUtils.Log("Samsung Mode: " + mode);
        library.Init(this);
        library.SetOperationMode(mode switch
        {
            SamsungAppsMode.Production => "OPERATION_MODE_PRODUCTION",
            SamsungAppsMode.AlwaysFail => "OPERATION_MODE_TEST_FAILURE",
            _ => "OPERATION_MODE_TEST",
        });
    }

    public void RetrieveProducts(IReadOnlyList<string> productIds)
    {
        // The request below asks for the whole catalogue, so this list is what narrows the answer
        // to the game's own products.
        initProducts = productIds;
        library.GetProductDetails("");
    }

    public void RetrievePurchases() => library.GetOwnedList("all");

    public void Purchase(string productId, string developerPayload)
    {
        (product, payload) = (productId, developerPayload);
        library.StartPayment(productId, developerPayload);
    }

    /// <summary>
    /// The transaction ID is the purchase ID that Succeed reported; the product ID isn't needed to
    /// consume it.
    /// </summary>
    public void FinishTransaction(string productId, string transactionId) => library.ConsumePurchasedItems(transactionId);

    public void OnGetProductsDetails(string json)
    {
        var answer = new SamsungAnswer(json);
        if (!answer.IsGood)
        {
            string message = "Unable to retrieve product details " + answer.Message;
            LogUtils.LogError(message);
            callback.OnSetupFailed(PurchaseFailureReason.ProductUnavailable, message);
            return;
        }

        ILookup<bool, JsonData> rows = answer.Rows.ToLookup(row => initProducts.Contains(IdOf(row)));
        if (rows[false].Any())
            LogUtils.Log("The game does not sell these: " + string.Join(", ", rows[false].Select(IdOf)));
        // An empty list is passed on too. The IDs must be distinct, as StoreController keys a
        // dictionary by them.
        callback.OnProductsRetrieved([.. rows[true].Select(Describe)]);
    }

    public void OnGetOwnedProducts(string json)
    {
        var answer = new SamsungAnswer(json);
        if (!answer.IsGood)
        {
            LogUtils.LogError("Unable to retrieve owned products: " + answer.Message);
            // Told on failure too: StoreController resets KnowsOpen before it asks, and this call
            // is what sets it again.
            callback.OnPurchasesRetrieved();
            return;
        }

        JsonData[] owned = [.. answer.Rows.Where(
            one => SamsungAnswer.Text(one, "mType") == "item" && SamsungAnswer.Text(one, "mConsumableYN") == "Y")];
        if (owned.Length == 0)
            library.ConsumePurchasedItems("");
        foreach (JsonData one in owned)
            Succeed(one);
        // Comes after the loop, so that the open payments are listed before KnowsOpen turns true.
        callback.OnPurchasesRetrieved();
    }

    public void OnConsumePurchasedItems(string json)
    {
        var answer = new SamsungAnswer(json);
        if (!answer.IsGood)
            LogUtils.LogError("Unable to retrieve consumed products: " + answer.Message);
        // The outcome is only logged. ConfirmPendingPurchase dropped the payment from the open
        // ones before it asked for this.
        foreach (JsonData one in answer.Rows)
            NoteConsumed(one);
    }

    public void OnPayment(string json)
    {
        var answer = new SamsungAnswer(json);
        if (!answer.IsObject || answer.Results == null)
        {
            callback.OnPurchaseFailed(
                product, PurchaseFailureReason.SignatureInvalid, answer.IsObject ? "No results provided" : "Received invalid json");
            return;
        }

        string received = SamsungAnswer.Text(answer.Results, PassThrough);
        if (received != payload)
            LogUtils.LogError($"Payload did not match: {received} valid: {payload}");
        // An item already purchased is a payment still open, so it is reported as paid again and
        // can then be delivered and consumed. An answer without a code reads as PaymentCancelled
        // and ends as UserCancelled.
        if (answer.Code is ResponseCode.Success or ResponseCode.ErrorAlreadyPurchased)
            Succeed(answer.Results);
        else
            callback.OnPurchaseFailed(
                product, answer.Code == ResponseCode.PaymentCancelled
                    ? PurchaseFailureReason.UserCancelled
                    : PurchaseFailureReason.Unknown, answer.Message);
    }

    /// <summary>What the store does not close it reports again, and does not sell once more.</summary>
    private static void NoteConsumed(JsonData row)
    {
        string purchaseId = SamsungAnswer.Text(row, "mPurchaseId");
        var status = (ConsumeStatusCode)row.Get("mStatusCode").GetInt();
        if (status == ConsumeStatusCode.Success)
            LogUtils.Log("Consumed product: " + purchaseId);
        else if (status == ConsumeStatusCode.AlreadyConsumed)
            LogUtils.Log("Already consumed product: " + purchaseId);
        else
            LogUtils.LogWarning($"Unable to consume: {SamsungAnswer.Text(row, "mStatusString")}, code: {status}");
    }

    private static string IdOf(JsonData row) => SamsungAnswer.Text(row, "mItemId");

    private static StoreProduct Describe(JsonData row) => new(
        IdOf(row), ReadPrice(SamsungAnswer.Text(row, "mItemPrice")), SamsungAnswer.Text(row, "mCurrencyCode"),
        SamsungAnswer.Text(row, "mItemPriceString"));

    /// <summary>Some devices write it as their language does.</summary>
    private static decimal ReadPrice(string text)
    {
        // The device's culture is tried only when the invariant one yields no positive price, and
        // each failed try is logged. An empty text fails twice and gives 0.01, so the result is
        // above zero in every case.
        foreach (CultureInfo culture in new[] { CultureInfo.InvariantCulture, CultureInfo.CurrentCulture })
        {
            if (decimal.TryParse(text, NumberStyles.Currency, culture, out decimal price) && price > 0)
                return price;
            LogUtils.LogError("Unable to parse price: " + text);
        }

        return LeastPrice;
    }

    /// <summary>
    /// A time without an offset is read as UTC. Unreadable text gives null, which StorePurchase
    /// allows.
    /// </summary>
    private static long? ReadTime(string text) =>
        DateTimeOffset.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out DateTimeOffset time)
            ? time.ToUnixTimeSeconds()
            : null;

    private void Succeed(JsonData row)
    {
        string purchaseId = SamsungAnswer.Text(row, "mPurchaseId");
        // For purchase ID A1 the receipt is an object whose purchaseId is A1, which
        // StoreController wraps as "Payload". The note comes from the row and not from the payload
        // field, since an owned payment may stem from an earlier run.
        callback.OnPurchaseSucceeded(
            IdOf(row), new JsonData { ["purchaseId"] = purchaseId }.ToJson(),
            purchaseId, SamsungAnswer.Text(row, PassThrough),
            ReadTime(SamsungAnswer.Text(row, "mPurchaseDate")));
    }
}
