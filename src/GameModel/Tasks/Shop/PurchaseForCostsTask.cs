/*
 * Orders an offer by its purchase subtype and settles the price on the client only after the
 * server's answer. A success deducts the sale's costs and a failure leaves them alone. Both then
 * go through Announce, which posts to this task's own slot before the game-wide shop event.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Buys an offer that costs the game's own currencies. They are taken when the server has agreed.</summary>
public sealed class PurchaseForCostsTask(Purchase purchase, Sale sale) : AnsweredTask
{
    public EventSlot<PremiumPurchaseForCostsEventArgs> PurchaseResultEvent { get; } = new();

    /// <summary>
    /// Each cost is checked by itself, and a sale with an empty cost list passes.
    /// </summary>
    public override bool Validate() => sale.costs.TrueForAll(cost => SharedCostUtils.CanAffordCost(cost));

    public override void ClearEvents()
    {
        base.ClearEvents();
        PurchaseResultEvent.Clear();
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Player(WireWords.PurchaseForCosts).Add(WireWords.PurchaseSubtype, purchase.subtype).Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        // The costs come off before the announcement, so listeners run after the deduction.
        SharedUpgradeUtils.DeductCosts(player, sale.costs, ActionType.PurchaseSale, ActionLocation.Shop, player, 1);
        Announce(PurchaseForCostsResult.Success);
    }

    protected override void OnRequestFailed(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() != null)
            Announce(PurchaseForCostsResult.Failed);
    }

    private void Announce(PurchaseForCostsResult result)
    {
        var args = new PremiumPurchaseForCostsEventArgs(result, purchase, sale);
        PurchaseResultEvent.Post(this, args);
        CorePlayerEvents.FirePremiumShopEvent(args);
    }
}
