namespace Solvane.GameModel.Tasks;

/// <summary>
/// Reports what the player has paid for in the platform's store. The server checks the receipt, and the goods come as an inbox entry.
/// </summary>
/// <param name="purchase">What was bought.</param>
/// <param name="receipt">What the store has given for it: an object with "Store", "TransactionID" and "Payload".</param>
public abstract class PurchaseTask(Purchase purchase, string? receipt) : AnsweredTask
{
    private const string Payload = "Payload";

    /// <summary>The parts of a receipt that a test leaves empty.</summary>
    private static readonly string[] testRecord =
        ["autoRenewing", "orderId", "packageName", "productId", "purchaseTime", "purchaseState", "developerPayload", "purchaseToken"];

    protected readonly Purchase purchase = purchase;
    protected readonly string? receipt = receipt;

    public EventSlot<PremiumShopEventArgs> PurchaseResultEvent { get; } = new();

    public override bool Validate() =>
        Player.GetCurrentPlayer() != null && SharedPlayerUtils.GetInstanceManager()?.Shop.GetPurchase(purchase.subtype) != null;

    public override void ClearEvents()
    {
        base.ClearEvents();
        PurchaseResultEvent.Clear();
    }

    /// <summary>Receipts are made up for a test.</summary>
    protected abstract bool IsEditor();

    protected abstract bool IsAndroid();

    /// <summary>Adds what the server has to know of the store and its receipt.</summary>
    protected abstract void AddStandardPurchaseParams(TaskCommand command);

    protected abstract PremiumShopEventArgs GetFailedEvent(NetCommandRequest request);

    protected abstract PremiumShopEventArgs GetPurchaseEvent();

    protected override NetCommand CreateNetCommand()
    {
        TaskCommand command = TaskCommand.Player(WireWords.Purchase).Add(WireWords.PurchaseSubtype, purchase.subtype);
        if (!IsEditor())
            AddStandardPurchaseParams(command);
        else
            command.Add(WireWords.ReceiptType, WireWords.TestReceipt).Optional(WireWords.Receipt, WriteTestReceipt(), receipt != null);
        return command.Build();
    }

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() == null)
            return;
        Announce(GetPurchaseEvent());
        if (purchase.Reward is { BonusDailyDays: > 0, BonusDailyReward: { } daily })
            SharedPlayerUtils.Raise(hub => hub.InvokePledgeEvent(new PledgeRewardEventArgs(PledgeEventType.Started, Reward.Create(daily))));
    }

    protected override void OnRequestFailed(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() != null)
            Announce(GetFailedEvent(request));
    }

    private void Announce(PremiumShopEventArgs args)
    {
        PurchaseResultEvent.Post(this, args);
        CorePlayerEvents.FirePremiumShopEvent(args);
    }

    private string? WriteTestReceipt()
    {
        if (receipt == null || JsonData.Parse(receipt) is not { IsObject: true } unified)
            return null;
        unified[Payload] = "";
        if (IsAndroid())
        {
            var record = JsonData.NewObject();
            foreach (string part in testRecord)
                record[part] = part == "developerPayload" ? purchase.subtype : "";
            unified[Payload] = new JsonData { ["json"] = record.ToJson(), ["signature"] = "" }.ToJson();
        }

        return unified.ToJson();
    }
}
