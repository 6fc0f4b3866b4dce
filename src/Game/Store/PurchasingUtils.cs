/*
 * Checks a purchase, hands it to PurchasingManager and keeps the marks that say one is in
 * progress. HandlePurchase needs a purchase, a player, no other purchase under way and a sale
 * without fault, in that order. A sale with costs is then paid in the game, anything else goes
 * through the store. The marks set after a store purchase has started are what IsBusy finds at the
 * next click.
 */
namespace Solvane.Game.Store;

/// <summary>What a buy button does, before the purchasing manager takes over.</summary>
[LanguageKeys]
public static class PurchasingUtils
{
    private const string Processing = "purchase_processing";
    private const string InProgress = "purchase_in_progress";
    private const string Failed = "purchase_failed";
    private const string SaleNotAvailable = "purchase_sale_not_available";
    private const string StoreNotAvailable = "purchasing_not_available";

    /// <summary>Where purchases are made that name no place.</summary>
    private static string DefaultSource => "premium_shop_list";

    /// <summary>True when the purchase is under way.</summary>
    public static bool HandlePurchase(Purchase? purchase, Sale? sale) =>
        HandlePurchase(purchase, sale, null, null, null) != BuyResultType.Fail;

    /// <summary>
    /// Only OnFail invokes onBuyFail. The checks before the manager is called return Fail without
    /// it, so a caller has to look at the result as well.
    /// </summary>
    public static BuyResultType HandlePurchase(Purchase? purchase, Sale? sale, Action? onBuySuccess, Action? onBuyFail, string? source)
    {
        if (purchase == null)
        {
            LogUtils.LogError("Unable to purchase nothing");
            return BuyResultType.Fail;
        }

        if (Player.GetCurrentPlayer() is not { } player)
            return BuyResultType.Fail;
        PurchasingManager manager = PurchasingManager.Instance;
        if (IsBusy())
        {
            // The thanks for that purchase tell more.
            Notices.Show(NotificationBoxStyle.Error, Processing, InProgress).Until(() => !IsBusy());
            return BuyResultType.Fail;
        }

        if (sale != null && FindFault(sale) is { } fault)
        {
            LogUtils.LogError($"Invalid Purchase Request: {fault}. Player UID: {player.UniqueId}");
            return Refuse(Failed, SaleNotAvailable);
        }

        // Only leaves a trace in the log; the purchase goes on.
        if (PurchasingTracker.Instance.HasPurchased(purchase.subtype))
            LogUtils.LogWarning($"Similar purchase detected: {purchase.subtype}, Player UID: {player.UniqueId}");
        if (sale is { costs.Count: > 0 })
            return PriceButton.TellMissing(sale.costs) ? BuyResultType.Fail : manager.BuyForCosts(purchase, sale, onBuySuccess, OnFail);

        // The var pattern always matches and merely names the result. A failure gets a notice here
        // only if the manager isn't ready; otherwise the result is passed on without one.
        if (manager.Buy(purchase.subtype, sale?.SkuOverwrite, source ?? DefaultSource, onBuySuccess, OnFail) is var result
            && result == BuyResultType.Fail)
            return manager.IsReady() ? result : Refuse(Failed, StoreNotAvailable);
        SetSaleInProgressState(sale, purchase, isSaleInProgress: true);
        return result;

        bool IsBusy() => player.IsAnySaleInProgress() || manager.IsAnyPurchaseInProgress();

        void OnFail()
        {
            LogUtils.LogError($"Failed to buy A [sale={sale?.subtype}, purchase={purchase.subtype}]");
            SetSaleInProgressState(sale, purchase, isSaleInProgress: false);
            onBuyFail?.Invoke();
        }
    }

    /// <summary>
    /// The platform's store tells itself what went wrong in it; of an offer for the game's own currencies nobody else does.
    /// </summary>
    public static void TellFailure(string? reason)
    {
        if (reason == PurchasingManager.TaskFailed)
            TellOver();
    }

    /// <summary>What the player was about to buy is not there any more.</summary>
    public static void TellOver() => Refuse(Failed, SaleNotAvailable);

    /// <summary>
    /// Without a sale only the manager's general mark changes.
    /// </summary>
    public static void SetSaleInProgressState(Sale? sale, Purchase purchase, bool isSaleInProgress)
    {
        if (sale != null)
        {
            // Leaves both marks as they are, the general one too, if the product isn't consumable.
            // A missing shop service gives null, which is not true either, and ends the same way.
            if (SharedPlayerUtils.GetServiceNoErrors<IShopService>()?.IsConsumable(purchase.Sku) != true)
                return;
            sale.SetPurchaseInProgress(isSaleInProgress);
        }

        PurchasingManager.Instance.SetAnyPurchaseInProgress(isSaleInProgress);
    }

    /// <summary>
    /// The first match wins. A repurchasable sale bought 3 times with a limit of 3 has reached it;
    /// bought twice, it goes on to the check for expiry. Null means no fault.
    /// </summary>
    private static string? FindFault(Sale sale) => sale switch
    {
        { Purchased: true, Repurchasable: false } => "Sale was already purchased, but sale is not repurchasable",
        { Purchased: true } when sale.PurchaseCount >= sale.PurchaseLimit => "Sale was already purchased and sale has reached limit",
        _ when sale.IsExpired(includeGracePeriod: true) => "Sale has expired",
        _ => null,
    };

    /// <summary>
    /// Returns Fail so that a caller can show the notice and leave in one statement.
    /// </summary>
    private static BuyResultType Refuse(string titleKey, string messageKey)
    {
        Notices.Show(NotificationBoxStyle.Error, titleKey, messageKey);
        return BuyResultType.Fail;
    }
}
