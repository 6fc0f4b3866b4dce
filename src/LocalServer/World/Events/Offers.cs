namespace Solvane.LocalServer.World;

/// <summary>Finds the offers that suit what has happened to a player: their names begin with it.</summary>
internal static class Offers
{
    public const string Daily = "daily_offer";

    private const string Weekly = "weekly";

    /// <summary>From this level of the headquarters on, players are told of offers.</summary>
    private const int FirstLevel = 4;

    /// <summary>Whether clients notice by themselves that this has happened. Only the server knows newcomers and festivals.</summary>
    public static bool IsToldByClients(string happened) =>
        happened is Daily or "facility_zeroed" or "recovery_triggered" || happened.EndsWith("_shortage", StringComparison.Ordinal);

    /// <summary>
    /// Adds what needs no more reason than the day: for newcomers, for everybody, for the festival, and for a shelf that
    /// is empty. Returns the new ones.
    /// </summary>
    public static List<Sale> MakeForToday(Player player)
    {
        List<Sale> made = [.. Make(player, "welcome"), .. Make(player, Daily)];
        if (Festivals.Find(TimerManager.GetServerTimeSeconds()) is { } festival)
            made.AddRange(Make(player, festival));
        made.AddRange(FillShelf(player));
        return made;
    }

    /// <summary>Adds the offers to the player, and returns the new ones.</summary>
    public static List<Sale> Make(Player player, string happened, int most = int.MaxValue)
    {
        long now = TimerManager.GetServerTimeSeconds();
        List<Sale> made = [.. (MoldManager.Get()?.GetMolds<SaleMold>() ?? [])
            .Where(offer => offer.active && offer.subtype.StartsWith(happened, StringComparison.Ordinal) && IsFree(player, offer, now))
            .Take(most).Select(offer => (Sale)offer)];
        foreach (Sale sale in made)
        {
            sale.ExpireTime = sale.Duration > 0 ? now + sale.Duration : 0;
            player.AddSale(sale);
        }

        return made;
    }

    /// <summary>Lets the client of a player who is here know of new offers.</summary>
    public static void Tell(StoreChange store, GameDesign design, Player player, List<Sale> made) =>
        made.ForEach(sale =>
            store.Events.Add(player.UniqueId, WireWords.PlayerSale, new JsonData { ["sale_received"] = design.Writer.Write(sale) }));

    /// <summary>Tells whoever comes back of one of the day's offers, which stands for all. Newcomers have other things to read.</summary>
    public static void Announce(Player player, List<Sale> made)
    {
        if (made.Find(one => one.subtype.StartsWith(Daily, StringComparison.Ordinal)) is not { } daily
            || player.GetHomeLevel() < FirstLevel)
            return;
        Inbox.Leave(player, NotificationType.Misc, NotificationSource.SaleAvailable, new Report()
            .Add(NotificationWords.PurchaseSubtype, daily.TargetPurchase).Add(NotificationWords.Duration, daily.Duration));
    }

    /// <summary>The next pack of ordinary days, if no other is left. It makes room for festivals.</summary>
    private static List<Sale> FillShelf(Player player)
    {
        long now = TimerManager.GetServerTimeSeconds();
        long free = Festivals.GetSecondsToNext(now);
        if (free == 0 || player.sales.Exists(sale => sale.ExpireTime > now && !sale.Purchased))
            return [];
        List<Sale> made = Make(player, Weekly, most: 1);
        made.ForEach(sale => sale.ExpireTime = Math.Min(sale.ExpireTime, now + free));
        return made;
    }

    /// <summary>Whether the player has not had the offer yet, or long enough ago.</summary>
    private static bool IsFree(Player player, SaleMold offer, long now)
    {
        if (player.sales.Find(sale => sale.TargetPurchase == offer.target_purchase) is not { } last)
            return true;
        int delay = last.Purchased ? offer.reoffer_purchase_delay : offer.reoffer_expire_delay;
        return delay > 0 && last.ExpireTime > 0 && now >= last.ExpireTime + delay;
    }
}
