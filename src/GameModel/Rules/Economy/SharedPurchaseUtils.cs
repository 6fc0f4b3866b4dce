namespace Solvane.GameModel.Rules;

/// <summary>What a purchase in the platform's store changes beside the goods, alike for client and server.</summary>
public static class SharedPurchaseUtils
{
    /// <summary>Stands for any product, where the store is made up for a test.</summary>
    private const string TestSku = "test";

    /// <summary>From this tier on the casino's high wheel is open.</summary>
    private const int HighSpinTier = 50;

    /// <summary>The offer that the player has made use of; null when the purchase was made without one.</summary>
    /// <param name="player">Who has bought.</param>
    /// <param name="purchase">What was bought.</param>
    /// <param name="targetSku">What the store calls it.</param>
    /// <param name="paidAt">When the money was taken, where that is known: an offer that ran then holds,
    /// however late the goods come.</param>
    public static Sale? GetTargetSale(Player player, Purchase purchase, string? targetSku, long? paidAt = null)
    {
        LogUtils.Log("Target SKU: " + targetSku);
        List<Sale> sales = player.GetSalesByPurchaseSubtype(purchase.subtype);
        if (sales.Count == 0)
            return null;
        Error error = Error.None;
        Sale? chosen = null;
        foreach (Sale sale in sales)
        {
            if (sale.Purchased && (!sale.Repurchasable || sale.PurchaseCount >= sale.PurchaseLimit))
                error = Error.SalePurchased;
            else if (sale.IsExpired(includeGracePeriod: true, paidAt))
                error = Error.SaleExpired;
            else if (string.IsNullOrEmpty(targetSku) || targetSku == TestSku || targetSku == GetSku(sale, purchase))
                chosen = sale;
        }

        if (chosen != null)
            return chosen;
        chosen = sales.Find(one => one.IsPurchaseInProgress());
        LogUtils.LogError($"{(chosen == null ? "Purchasing" : "Recovered purchasing")} Error: {error} purchase: {purchase.subtype}");
        return chosen;
    }

    /// <summary>Notes that the player has bought something.</summary>
    public static void MarkPurchased(Player player, Purchase purchase, Sale? sale, long? paidAt = null)
    {
        if (sale != null)
            MarkPurchased(sale, paidAt);
        OpenHighSpin(player, purchase);
    }

    /// <summary>
    /// An offer without an end is over with its payment, for client and server alike: the next one comes so long after it.
    /// </summary>
    public static void MarkPurchased(Sale sale, long? paidAt = null)
    {
        sale.Purchased = true;
        sale.PurchaseCount++;
        sale.SetPurchaseInProgress(false);
        if (sale.ExpireTime < 1)
            sale.ExpireTime = paidAt ?? TimerManager.GetServerTimeSeconds();
    }

    /// <summary>A large purchase brings that beside its goods.</summary>
    public static void OpenHighSpin(Player player, Purchase purchase)
    {
        if (purchase.Tier >= HighSpinTier)
            player.HighSpinEnabled = true;
    }

    /// <summary>What the shop gives for nothing can be had again.</summary>
    public static void RenewRewards(Player player) => player.purchasableRewards.ForEach(one => one.Purchased = 0);

    /// <summary>What the store calls a purchase that is made with an offer.</summary>
    public static string GetSku(Sale sale, Purchase purchase) => string.IsNullOrEmpty(sale.SkuOverwrite) ? purchase.Sku : sale.SkuOverwrite;
}
