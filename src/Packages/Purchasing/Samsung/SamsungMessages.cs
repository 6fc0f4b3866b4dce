namespace Solvane.Packages.Purchasing;

/// <summary>What the library on the device can be asked for. Its answers come later, as texts.</summary>
public interface ISamsungLibrary
{
    void Init(ISamsungStoreCallback callback);

    void SetOperationMode(string mode);

    /// <param name="itemIds">An empty text asks for all.</param>
    void GetProductDetails(string itemIds);

    void GetOwnedList(string itemType);

    void StartPayment(string itemId, string passThroughParam);

    /// <param name="purchaseIds">With commas between them.</param>
    void ConsumePurchasedItems(string purchaseIds);
}

/// <summary>Hears the library's answers, each an object.</summary>
public interface ISamsungStoreCallback
{
    void OnGetProductsDetails(string json);

    void OnGetOwnedProducts(string json);

    void OnConsumePurchasedItems(string json);

    void OnPayment(string json);
}

public enum SamsungAppsMode
{
    Production = 0,
    AlwaysSucceed = 1,
    AlwaysFail = 2,
}

public enum ResponseCode
{
    Success = 0,
    PaymentCancelled = 1,
    ErrorInitialization = -1000,
    ErrorCommon = -1002,
    ErrorAlreadyPurchased = -1003,
    ErrorProductDoesNotExist = -1005,
    ErrorNetworkNotAvailable = -1008,
}

/// <summary>What has become of a payment that was to be closed.</summary>
public enum ConsumeStatusCode
{
    Success = 0,
    InvalidPurchaseId = 1,
    FailedOrder = 2,
    NonConsumableItem = 3,
    AlreadyConsumed = 4,
    UnauthorizedUser = 5,
    UnexpectedServiceError = 9,
}

/// <summary>An answer of the library: a code, a message, and what was asked for.</summary>
internal sealed class SamsungAnswer
{
    private readonly JsonData? error;

    public SamsungAnswer(string json)
    {
        JsonData? answer = Parse(json);
        error = answer.Get("errorInfo");
        Results = answer.Get("results");
        IsObject = answer is { IsObject: true };
    }

    public bool IsObject { get; }

    public JsonData? Results { get; }

    /// <summary>An answer that names no code counts as a cancelled one.</summary>
    public ResponseCode Code => error.Get("errorCode") is { } code ? (ResponseCode)(int)code : ResponseCode.PaymentCancelled;

    public bool IsGood => error != null && Code == ResponseCode.Success;

    public string Message => error == null ? "" : $"error: {Text(error, "errorString")}, message: {Text(error, "extraString")}";

    public IEnumerable<JsonData> Rows => Results?.Items.OfType<JsonData>() ?? [];

    public static string Text(JsonData? row, string key) => row.Get(key)?.GetString(warn: false) ?? "";

    private static JsonData? Parse(string json)
    {
        try
        {
            return JsonData.Parse(json);
        }
        catch (System.Text.Json.JsonException)
        {
            return null;
        }
    }
}
