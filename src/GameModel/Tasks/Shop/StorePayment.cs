namespace Solvane.GameModel.Tasks;

/// <summary>Something that was paid for in the store and has not been delivered yet.</summary>
/// <param name="PurchaseId">What proves the payment.</param>
/// <param name="ProductId">What the store calls the goods.</param>
/// <param name="PassThrough">What the buyer has noted with the payment.</param>
/// <param name="Time">The second in which it was paid.</param>
public sealed record StorePayment(string PurchaseId, string ProductId, string PassThrough, long Time)
{
    public static StorePayment Read(JsonData? json) => new(
        (string)json.Get(WireWords.PurchaseId), (string)json.Get(WireWords.ProductId), (string)json.Get(WireWords.PassThrough),
        (long)json.Get(WireWords.Time));

    public JsonData Write() => new()
    {
        [WireWords.PurchaseId] = PurchaseId,
        [WireWords.ProductId] = ProductId,
        [WireWords.PassThrough] = PassThrough,
        [WireWords.Time] = Time,
    };
}

/// <summary>
/// Pays in the store of the local server, which takes no money. It stands in for the platform's store where there is none; what it answers
/// goes into the receipt.
/// </summary>
public sealed class StorePayTask(string productId, string passThrough) : QueryTask<StorePayment>
{
    protected override NetCommandHaste Haste => NetCommandHaste.Urgent;

    protected override bool AnswersFailure => true;

    protected override NetCommand CreateNetCommand() => TaskCommand.Of(WireWords.Store + WireWords.Pay)
        .Add(WireWords.ProductId, productId).Add(WireWords.PassThrough, passThrough).Build();

    protected override void Read(JsonData? data) => Answer(StorePayment.Read(data.Get(LinkWords.Result)));
}

/// <summary>Asks the same store what the player has paid for and not got yet, perhaps because the game ended in between.</summary>
public sealed class StoreOwnedTask : QueryTask<List<StorePayment>>
{
    /// <summary>Asked behind the next payment, it would tell of that one too, and have it delivered twice.</summary>
    protected override NetCommandHaste Haste => NetCommandHaste.Ordinary;

    protected override bool AnswersFailure => true;

    protected override NetCommand CreateNetCommand() => TaskCommand.Of(WireWords.Store + WireWords.Owned).Build();

    protected override void Read(JsonData? data) => Answer([.. (data.Get(WireWords.Results)?.Items ?? []).Select(StorePayment.Read)]);
}
