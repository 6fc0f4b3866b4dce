namespace Solvane.Game.Store;

/// <summary>The lower end of a sale's page: its price, how often it can be had, and the time that is left.</summary>
[LanguageKeys]
public sealed class FullScreenSalePurchaseHandler : Component
{
    private const string DiscountKey = "sale_discount";
    private const string CheaperKey = "sale_price_cut";
    private const string WasKey = "was_sale";
    private const string LimitKey = "purchase_limit_text";
    private const string CountKey = "purchase_limit_count_text";

    [Wired] private StorePriceButton price = null!;
    [Wired] private Label oldPrice = null!;
    [Wired] private UIRect purchaseLimitContainer = null!;
    [Wired] private Label purchaseLimitLabel = null!;
    [Wired] private Label purchaseCountLabel = null!;
    [Wired] private UIRect timeLeft = null!;
    [Wired] private Label countdownTimerText = null!;

    private readonly Countdown countdown;
    private Sale? sale;

    public FullScreenSalePurchaseHandler()
    {
        countdown = new Countdown(this) { Format = TimeUtils.GetClockText };
        this.WhenPurchaseEnds(OnBuySuccess);
    }

    /// <summary>The sale is bought or over.</summary>
    [Wired("onCloseThisWindow")] public Signal OnCloseThisWindow { get; } = new();

    /// <param name="newSale">The sale.</param>
    /// <param name="purchase">What it sells.</param>
    /// <param name="discountLabel">Tells how much less it costs than otherwise; null where it does not.</param>
    /// <param name="isCounted">It tells the difference of the two prices, whatever the sale says itself.</param>
    public void Init(Sale newSale, Purchase purchase, Label? discountLabel, bool isCounted)
    {
        sale = newSale;
        price.Show(purchase, newSale);
        price.MarkReduced(discountLabel != null);
        bool isLimited = newSale.PurchaseCount < newSale.PurchaseLimit;
        purchaseLimitContainer.Object.SetActive(isLimited);
        purchaseLimitLabel.Text = LanguageContext.GetText(LimitKey);
        purchaseCountLabel.Text = LanguageContext.GetText(CountKey, newSale.PurchaseCount, newSale.PurchaseLimit);
        oldPrice.Object.SetActive(false);
        if (discountLabel == null)
            return;
        discountLabel.Text = newSale.Discount < 1
            ? LanguageContext.GetText(CheaperKey)
            : LanguageContext.GetText(DiscountKey, SharedCostUtils.LargeValueFormat(newSale.Discount));
        Discount.Find(purchase, newSale, (full, saving) =>
        {
            if (this.IsGone() || sale != newSale)
                return;
            oldPrice.Text = $"{LanguageContext.GetText(WasKey)} {full}";
            oldPrice.Object.SetActive(true);
            if (isCounted)
                discountLabel.Text = LanguageContext.GetText(DiscountKey, saving);
        });
    }

    protected override void HandleEnabled()
    {
        timeLeft.Object.SetActive(sale is { ExpireTime: > 0 });
        if (sale is { ExpireTime: > 0 } shown)
            countdown.Until(() => shown.ExpireTime, countdownTimerText, OnCloseThisWindow.Raise);
    }

    private void OnBuySuccess(Purchase bought, Sale? boughtSale) => OnCloseThisWindow.Raise();
}
