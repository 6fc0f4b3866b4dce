/*
 * Feeds SamsungSDKStore the JSON answers of the store's library by hand and checks what reaches
 * the game. The library and the shop are fakes; the shop's fake records its calls, which the tests
 * turn into text or take apart. The constructor initializes the store first, since the answers are
 * reported to the shop given there. Reading the game's log also empties it, so each check sees
 * only what was written since the last one.
 */
namespace Solvane.Packages.Tests;

/// <summary>What the game hears of the answers that the store's library gives.</summary>
public sealed class SamsungStoreTests : IDisposable
{
    /// <summary>
    /// Members without outer braces, put in for PAID in the rows. The note is the one passed to
    /// Purchase.
    /// </summary>
    private const string Paid = """ "results": { "mItemId": "sku", "mPurchaseId": "7", "mPassThroughParam": "note" } """;
    /// <summary>
    /// The text ends in a comma and a space because the last argument of the call is empty.
    /// </summary>
    private const string Success = """OnPurchaseSucceeded: sku, {"purchaseId":"7"}, 7, note, """;

    private readonly TestSession game = new();
    private readonly IStoreCallback shop = FakeService.Of<IStoreCallback>();
    private readonly SamsungSDKStore store = new(FakeService.Of<ISamsungLibrary>(), SamsungAppsMode.AlwaysSucceed);

    public SamsungStoreTests()
    {
        store.Initialize(shop);
        // Throws away what the setup has logged, so that the tests can count from the first line.
        _ = game.Log;
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Codes 0 and -1003 are a success if results are present; without results, 0 is a failure. An
    /// answer without errorInfo counts as cancelled even if it holds a purchase. Each answer leads
    /// to exactly one call, or the game would wait for ever or pay out twice.
    /// </summary>
    [Theory]
    [InlineData("no object", "OnPurchaseFailed: pack, SignatureInvalid, Received invalid json")]
    [InlineData("""{ "errorInfo": { "errorCode": 0 } }""", "OnPurchaseFailed: pack, SignatureInvalid, No results provided")]
    [InlineData("""{ "errorInfo": { "errorCode": 0 }, PAID }""", Success)]
    [InlineData("""{ "errorInfo": { "errorCode": -1003 }, PAID }""", Success)]
    [InlineData("""{ "errorInfo": { "errorCode": 1, "errorString": "no" }, PAID }""",
        "OnPurchaseFailed: pack, UserCancelled, error: no, message: ")]
    [InlineData("""{ "errorInfo": { "errorCode": -1008, "errorString": "net", "extraString": "off" }, PAID }""",
        "OnPurchaseFailed: pack, Unknown, error: net, message: off")]
    [InlineData("{ PAID }", "OnPurchaseFailed: pack, UserCancelled, ")]
    public void Every_answer_ends_a_payment(string answer, string heard)
    {
        // A failure names the product asked for here, "pack", while a success names the one in the
        // answer, "sku".
        store.Purchase("pack", "note");
        store.OnPayment(answer.Replace("PAID", Paid, StringComparison.Ordinal));
        Assert.Equal([heard], FakeService.CallsOf(shop).Select(call => $"{call.Name}: {string.Join(", ", call.Arguments)}"));
    }

    [Fact]
    public void What_is_not_sold_or_not_closed_is_named_in_the_log()
    {
        store.RetrieveProducts(["a", "b"]);
        store.OnGetProductsDetails("""
            { "errorInfo": { "errorCode": 0 }, "results": [
              { "mItemId": "a", "mItemPrice": "4.99" }, { "mItemId": "old", "mItemPrice": "4.99" }, { "mItemId": "b", "mItemPrice": "0" }] }
            """);
        var products = (IReadOnlyList<StoreProduct>)FakeService.CallsOf(shop).Single().Arguments[0]!;
        // "old" was not asked for and is left out, and a price of 0 is raised to 0.01.
        Assert.Equal([("a", 4.99m), ("b", 0.01m)], products.Select(one => (one.Id, one.LocalizedPrice)));
        Assert.Equal("The game does not sell these: old", game.Log[0]);

        store.OnConsumePurchasedItems("""
            { "errorInfo": { "errorCode": 0 }, "results": [
              { "mPurchaseId": "1", "mStatusCode": 0 }, { "mPurchaseId": "2", "mStatusCode": 4 },
              { "mPurchaseId": "3", "mStatusCode": 5, "mStatusString": "Somebody else has paid" }] }
            """);
        // Status 0 and 4 are plain messages, 5 is a warning with the text from the answer. The
        // line about "old" is absent because it was read before.
        Assert.Equal(
            ["Consumed product: 1", "Already consumed product: 2", "W Unable to consume: Somebody else has paid, code: UnauthorizedUser"],
            game.Log);
    }
}
