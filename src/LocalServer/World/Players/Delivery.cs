using System.Globalization;

namespace Solvane.LocalServer.World;

/// <summary>Puts what was bought into the buyer's inbox, from where the client takes it.</summary>
internal static class Delivery
{
    /// <summary>
    /// Clients take each purchase as soon as it comes. The inbox throws none away, so one of a client that takes nothing would grow until
    /// every order of its player takes long.
    /// </summary>
    private const int MostWaiting = 50;

    /// <summary>Whether there is no room for another purchase until the player has taken some.</summary>
    public static bool IsFull(Player player) => FindWaiting(player).Count() >= MostWaiting;

    /// <param name="call">The command that has proved the purchase.</param>
    /// <param name="player">Who has bought.</param>
    /// <param name="purchase">What was bought.</param>
    /// <param name="sale">The offer by which it was bought.</param>
    /// <param name="paidAt">The second in which it was paid for.</param>
    public static void Send(CommandCall call, Player player, Purchase purchase, Sale? sale, long paidAt)
    {
        RewardMold goods = MoldManager.Get()!.FindMold<PurchaseMold>(purchase.subtype)!.reward
            ?? throw new RefusedException(Error.SaleNotFound, $"There is nothing in {purchase.subtype}.");
        JsonData reward = Multiply(goods, sale?.PremiumMultiply ?? 1);
        if (goods.battle_pass_premium != null && Seasons.FindPaidFor(player, paidAt) is { } season)
            reward["battle_pass_premium"] = season.UniqueId.ToString(CultureInfo.InvariantCulture);
        Report report = new Report().Add(NotificationWords.PurchaseSubtype, purchase.subtype).Give(reward, RewardSource.Purchase);
        Inbox.Tell(call.Store, player, NotificationType.Misc, NotificationSource.Purchase, report);
        Spoils.Share(call, player, purchase.Reward!.caches);
    }

    /// <summary>
    /// Gives the player what their client has not taken, because the game ended before it could. Returns what was bought, with the goods
    /// that came: an offer may have added to them.
    /// </summary>
    public static JsonData[] Finish(Player player)
    {
        Notification[] open = [.. FindWaiting(player)];
        JsonData[] bought =
        [
            .. open.Where(one => one.GetData(NotificationWords.PurchaseSubtype) != null).Select(one => new JsonData
            {
                [WireWords.Subtype] = one.GetData(NotificationWords.PurchaseSubtype),
                ["reward"] = one.rewardMold?.Write(MoldManager.Get()),
            }),
        ];
        foreach (Notification entry in open)
            new CollectNotificationRewardTask(entry.Id, purchaseSubtype: null).Simulate();
        return bought;
    }

    /// <summary>Lets the client thank for it, as it would have done then.</summary>
    public static void Announce(StoreChange store, long player, JsonData[] purchases) => Array.ForEach(purchases, purchase =>
        store.Events.Add(player, WireWords.PlayerPurchase, new JsonData { ["purchase"] = purchase }));

    private static IEnumerable<Notification> FindWaiting(Player player) =>
        player.notifications.Where(one => one.Reward != null && one.RewardSource == (int)RewardSource.Purchase);

    /// <summary>The goods with what an offer adds: more premium currency, and as much more of what regular customers get.</summary>
    private static JsonData Multiply(RewardMold goods, double multiplier)
    {
        JsonData reward = goods.Write(MoldManager.Get());
        if (multiplier <= 1)
            return reward;
        if (goods.purchase_xp > 0)
            reward["purchase_xp"] = GameMath.Ceiling(goods.purchase_xp * multiplier);
        foreach (JsonData currency in reward["currencies"]?.Items.OfType<JsonData>() ?? [])
        {
            if (MoldManager.Get()?.FindMold<CurrencyMold>((string)currency[WireWords.Subtype])?.premium == true)
                currency[WireWords.Quantity] = GameMath.Floor((long)currency[WireWords.Quantity] * multiplier);
        }

        return reward;
    }
}
