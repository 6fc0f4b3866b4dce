namespace Solvane.Game.Store;

/// <summary>The contents of a pack on sale, how long it is there and what it costs.</summary>
public sealed class BundleContentsPanel : WindowPanel
{
    [Wired] private Label productName = null!;
    [Wired] private UIRect scrollview = null!;
    [Wired] private ScrollView listView = null!;
    [Wired] private BundleContentsComponent lineTemplate = null!;
    [Wired] private StorePriceButton price = null!;
    [Wired] private UIRect countdownTimer = null!;
    [Wired] private Label countdownTimerText = null!;

    private readonly RowList<BundleContentsComponent, RewardLine> scrollElements = new();
    private readonly Countdown countdown;
    private Purchase? purchase;
    private Sale? sale;

    public BundleContentsPanel()
    {
        countdown = new Countdown(this) { Format = TimeUtils.GetClockText };
        this.WhenPurchaseEnds(OnBuySuccess);
        this.WhenAlliesChange(ListContents);
    }

    public void PopulatePanel(Purchase newPurchase, Sale? newSale)
    {
        (purchase, sale) = (newPurchase, newSale);
        ListContents();
        price.Object.SetActive(newSale != null);
        countdownTimer.Object.SetActive(newSale != null);
    }

    protected override void HandleEnabled()
    {
        listView.ResetVertical(1);
        if (purchase == null || sale is not { } offer)
            return;
        price.Show(purchase, offer);
        countdown.Until(() => offer.ExpireTime, countdownTimerText, Leave);
    }

    private void ListContents() => BundleViewPanel.Fill(purchase, sale, productName, scrollview, lineTemplate, scrollElements);

    private void OnBuySuccess(Purchase bought, Sale? boughtSale) => Leave();

    /// <summary>Also when something lies over it.</summary>
    private static void Leave() => ActivityManager.Remove(typeof(BundleContentsPanel), includeContentPanels: false);
}
