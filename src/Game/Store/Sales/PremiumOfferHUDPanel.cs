namespace Solvane.Game.Store;

/// <summary>
/// The sale that ends first, as a button of the HUD. The best one opens by itself when the player comes back, but only once, and only if
/// nothing else has greeted them; after that it is theirs to look at.
/// </summary>
public sealed class PremiumOfferHUDPanel : Component
{
    /// <summary>Seconds in which payments from before may still bring their goods.</summary>
    private const double MostWaiting = 15;

    [Wired] private UIRect offer = null!;
    [Wired] private Label countdownTimerText = null!;
    [Wired] private Image saleBanner = null!;
    [Wired] private Sprite discountedSaleSprite = null!;
    [Wired] private Sprite regularSaleSprite = null!;

    private readonly Countdown countdown;
    private Sale? sale;

    public PremiumOfferHUDPanel()
    {
        countdown = new Countdown(this) { Format = TimeUtils.GetTimeLeft, ShowsMinutes = true };
        this.WhenPurchaseEnds(OnBuySuccess);
        this.ListenAlways(hub => hub.SaleEvent, (_, args) => OnSaleEvent(args));
    }

    /// <summary>Of the sales with the most special look, the one with the best value.</summary>
    public static Sale? FindBest(IEnumerable<Sale> sales, IShop shop) => sales
        .Select(sale => (Sale: sale, Purchase: shop.GetPurchase(sale.TargetPurchase)))
        .Where(one => one.Purchase != null && (GetRank(one.Purchase) > 0 || one.Purchase.ExtraValue > 0))
        .OrderByDescending(one => GetRank(one.Purchase!)).ThenByDescending(one => one.Purchase!.ExtraValue)
        .FirstOrDefault().Sale;

    public void ShowFullScreenSale() => ShowFullScreenSale(sale, isAsked: true);

    protected override void HandleEnabled() => ShowEndingSale();

    protected override void HandleStarted() => CoreGameSession.OnPlayerSceneInit(_ =>
    {
        if (this.IsGone())
            return;
        ShowEndingSale();
        DailyGreeting.AfterCity(this, nameof(IntroduceBest), () => Routiner.Start(IntroduceBest()), later: 1);
    });

    private static int GetRank(Purchase purchase) => purchase.GetPurchaseStyle() switch
    {
        var style when PurchaseUtils.IsSeasonalStyle(style) => 2,
        var style when PurchaseUtils.IsFeaturedStyle(style) => 1,
        _ => 0,
    };

    private static PurchaseStyle? GetStyle(Sale sale) =>
        SharedPlayerUtils.GetInstanceManager()?.Shop?.GetPurchase(sale.TargetPurchase)?.GetPurchaseStyle();

    private static List<Sale> GetActive() => Player.GetCurrentPlayer()?.sales.FindAll(ShopOffers.IsRunning) ?? [];

    private static void ShowFullScreenSale(Sale? shown, bool isAsked)
    {
        if (shown == null || UIController.IsTutorialInProgress())
            return;
        // A festival may begin after the game has started, and its packs may outlast it.
        if (ServerConfigKeys.SolvaneForceOldSalePanel.Value
            || GetStyle(shown) is PurchaseStyle.Halloween or PurchaseStyle.Christmas or PurchaseStyle.BoxingDay)
            UIController.Window<FullScreenSalePanel>()?.Show(shown, isAsked);
        else
            UIController.Window<FullScreenSaleWindow>()?.Init(shown, isAsked);
    }

    private static void Introduce(Sale? shown)
    {
        if (!DailyGreeting.IsWanted || shown == null || UIController.IsTutorialInProgress()
            || StoredSettings.LastSaleShown.Value == shown.subtype)
            return;
        StoredSettings.LastSaleShown.Value = shown.subtype;
        Preferences.Save();
        ShowFullScreenSale(shown, isAsked: false);
    }

    /// <summary>Nobody is offered what they have just paid for, nor anything in the middle of their game.</summary>
    private static IEnumerator<Wait> IntroduceBest()
    {
        double end = Clock.Time + MostWaiting;
        yield return Wait.Until(() => !PurchasingManager.Instance.AwaitsGoods || HasWindows() || Clock.Time > end);
        if (!PurchasingManager.Instance.AwaitsGoods && !HasWindows() && SharedPlayerUtils.GetInstanceManager()?.Shop is { } shop)
            Introduce(FindBest(GetActive(), shop));

        static bool HasWindows() => ActivityManager.HasActivity() || ActivityQueue.HasActivities();
    }

    private void ShowEndingSale()
    {
        sale = GetActive().MinBy(sale => sale.ExpireTime);
        HudPlace.Show(offer.Object, sale != null);
        if (sale is not { } shown)
        {
            countdown.Stop();
            return;
        }

        saleBanner.Sprite = GetStyle(shown) == PurchaseStyle.Discounted ? discountedSaleSprite : regularSaleSprite;
        countdown.Until(() => shown.ExpireTime, countdownTimerText, ShowEndingSale);
    }

    private void OnBuySuccess(Purchase purchase, Sale? bought) => ShowEndingSale();

    private void OnSaleEvent(SaleEventArgs args)
    {
        if (args.saleEventType != SaleEventType.Added)
            return;
        // The first ones of a day come with the player, who wants to know first what has become of the city.
        if (sale == null && args.sale.ExpireTime > 0)
            DailyGreeting.AfterCity(this, nameof(Introduce), () => Introduce(args.sale), later: 1);
        ShowEndingSale();
    }
}
