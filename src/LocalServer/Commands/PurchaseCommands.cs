using System.Security.Cryptography;

namespace Solvane.LocalServer.Commands;

/// <summary>Takes a payment in the server's own store, where nothing costs money.</summary>
public sealed class StorePay : PlayerCommand
{
    public override string Path => WireWords.Store + WireWords.Pay;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        if (call.World.Design.IsLive)
            return ServerReply.Failure(Error.SaleNotFound, "This server sells through the platform's store alone.");
        string product = call.Parameters.Text(WireWords.ProductId);
        // Like every store, it takes no money for what was paid already and has not come yet.
        if (call.Store.Payments.Open(player.UniqueId).Find(one => one.Receipt.ProductId == product) is { } open)
            return ServerReply.Result(open.Receipt.Write());
        if (Delivery.IsFull(player))
            return ServerReply.Failure(Error.SecurityLimit, "The player has yet to take what they have bought.");
        if (!Receipts.Sells(player, product))
            return ServerReply.Failure(Error.SaleNotFound, $"The store does not sell {product} now.");
        var receipt = new StorePayment(
            RandomNumberGenerator.GetHexString(32, lowercase: true), product,
            call.Parameters.Text(WireWords.PassThrough, ""), call.Store.Now);
        call.Store.Payments.Add(new Payment(player.UniqueId, receipt));
        return ServerReply.Result(receipt.Write());
    }
}

/// <summary>Tells what the player has paid for in that store and not got yet.</summary>
public sealed class StoreOwned : CommandHandler
{
    public override string Path => WireWords.Store + WireWords.Owned;

    public override ServerReply Handle(CommandCall call) => ServerReply.Success(new JsonData
    {
        [WireWords.Results] = JsonData.NewArray(call.Store.Payments.Open(call.Player).Select(one => one.Receipt.Write())),
    });
}

/// <summary>Checks a receipt, and delivers what was paid for into the inbox.</summary>
public sealed class PlayerPurchase : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.Purchase;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        string subtype = call.Parameters.Text(WireWords.PurchaseSubtype);
        if (call.World.Design.Instances.Shop.GetPurchases().GetValueOrDefault(subtype) is not { } purchase)
            return ServerReply.Failure(Error.SaleNotFound, $"Nobody sells {subtype}.");
        Payment payment = Receipts.Check(call, player, purchase);
        call.Store.Payments.Deliver(payment.Receipt.PurchaseId, subtype);
        Sale? sale = SharedPurchaseUtils.GetTargetSale(player, purchase, payment.Receipt.ProductId, payment.Receipt.Time);
        SharedPurchaseUtils.MarkPurchased(player, purchase, sale, payment.Receipt.Time);
        Delivery.Send(call, player, purchase, sale, payment.Receipt.Time);
        return ServerReply.Success();
    }
}

/// <summary>Buys what is sold for money otherwise, while an offer of the player names a price in the game's own currencies.</summary>
public sealed class PlayerPurchaseForCosts : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.PurchaseForCosts;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        string subtype = call.Parameters.Text(WireWords.PurchaseSubtype);
        Sale? sale = player.GetSalesByPurchaseSubtype(subtype).Find(one =>
            one.costs.Count > 0 && !one.IsExpired(includeGracePeriod: true)
            && (!one.Purchased || (one.Repurchasable && one.PurchaseCount < one.PurchaseLimit)));
        if (sale == null || call.World.Design.Instances.Shop.GetPurchases().GetValueOrDefault(subtype) is not { } purchase)
            return ServerReply.Failure(Error.SaleNotFound, $"Nobody offers {subtype} for that.");
        if (!SharedUpgradeUtils.ValidateCosts(player, sale.costs, fireEvents: false))
            return ServerReply.Failure(Error.LookupNotFound, "The player has paid for something else in the meantime.");
        SharedUpgradeUtils.DeductCosts(player, sale.costs, ActionType.PurchaseSale, ActionLocation.Shop, player, 1);
        player.Controller?.GrantReward(purchase.Reward, RewardSource.Purchase, 1, sale.PremiumMultiply);
        Spoils.Share(call, player, purchase.Reward?.caches ?? []);
        SharedPurchaseUtils.MarkPurchased(player, purchase, sale);
        return ServerReply.Success();
    }
}

/// <summary>Buys an offer for the game's own currencies.</summary>
public sealed class PlayerPurchasableReward : PlayerCommand
{
    /// <summary>When each player has bought each of them last.</summary>
    private const string Purchases = "purchasable_rewards";

    public override string Path => CommandInterface.Player + WireWords.PurchasableReward;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        string subtype = call.Parameters.Text(WireWords.PurchasableRewardSubtype);
        JsonData times = call.Store.Documents.Read(Purchases, player.UniqueId) ?? JsonData.NewObject();
        // The offers have been renewed while the order was on its way. It can still have the last one, once, and leaves the new one there.
        bool isLate = FindRenewal(call.Store.Now) <= call.Store.Present;
        if (isLate && FindRenewal(times[subtype].GetLong(warn: false)) >= FindRenewal(call.Store.Now))
            return ServerReply.Failure(Error.FatalSyncError, "The player has had it.");
        ServerReply reply = DoForGood(new PurchasableRewardTask(subtype, ActionLocation.Shop));
        if (!reply.IsSuccess)
            return reply;
        times[subtype] = call.Store.Now;
        call.Store.Documents.Write(Purchases, player.UniqueId, times);
        if (isLate)
            player.purchasableRewards.Get(subtype)!.Purchased--;
        return reply;
    }

    private static long FindRenewal(long time) => TimeWindow.NextBoundary(0, PlayerRewardController.GetPlayerRewardRefreshSeconds(), time);
}
