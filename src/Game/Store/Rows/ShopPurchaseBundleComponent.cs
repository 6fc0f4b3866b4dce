/*
 * Extends the basic offer with a background, a preview of its rewards, a purchase count and a sale
 * countdown. Init calls the base first, since Shards and SaleCountdown read the Purchase and Sale
 * that are set there. When the sale runs out, Leave hides the row and has the shop refresh.
 */
namespace Solvane.Game.Store;

/// <summary>A pack that is on sale for a while: a picture, what is in it, how long it is there and how often it can be had.</summary>
[LanguageKeys]
public class ShopPurchaseBundleComponent : ShopPurchaseBaseComponent
{
    private const string MoreKey = "premium_shop_more";
    private const string CountKey = "purchase_limit_count_text";

    [Wired] private Image background = null!;
    [Wired] private Label shardText = null!;
    [Wired] private UIRect listObject = null!;
    [Wired] private RewardItemPanel itemRowComponent = null!;
    [Wired] private Button viewMoreButton = null!;
    [Wired] private Label viewMoreButtonLabel = null!;
    [Wired] private UIRect saleTime = null!;
    [Wired] private Label countdownTimerText = null!;
    [Wired] private Label purchaseCountLabel = null!;

    private readonly RowList<RewardItemPanel, RewardLine> entries = new();
    private readonly Countdown countdown;

    public ShopPurchaseBundleComponent() => countdown = new Countdown(this) { Format = TimeUtils.GetClockText };

    public override void Init(Purchase purchase, Sale? sale)
    {
        base.Init(purchase, sale);
        SpriteResourceUtils.SetBundleSprite(PurchaseLooks.GetBackground(purchase), background);
        shardText.Text = Shards;
        entries.Fill(listObject, itemRowComponent, PackContents.GetPreview(purchase, sale, out int more), (row, line) => row.Init(line));
        // The preview reports how many rewards it left out; the button appears only if that is at
        // least one.
        viewMoreButton.Object.SetActive(more > 0);
        viewMoreButtonLabel.Text = LanguageContext.GetText(MoreKey, more);
        // With 1 of 3 bought the count is shown; at 3 of 3, or without a sale, the text is empty.
        purchaseCountLabel.Text = sale != null && sale.PurchaseCount < sale.PurchaseLimit
            ? LanguageContext.GetText(CountKey, sale.PurchaseCount, sale.PurchaseLimit)
            : "";
        SaleCountdown();
    }

    protected override void HandleEnabled()
    {
        // Enabling can come before the first Init, when there is no purchase yet.
        if (Purchase != null)
            SaleCountdown();
    }

    private void SaleCountdown()
    {
        saleTime.Object.SetActive(Sale != null);
        if (Sale is { } sale)
            countdown.Until(() => sale.ExpireTime, countdownTimerText, Leave);
    }

    /// <summary>Removes the offer. It may have been the last one of the page.</summary>
    private void Leave()
    {
        Object.SetActive(false);
        Object.GetInParents<ShopPanel>()?.RefreshSoon();
    }

    private void ViewMoreRewards() => UIController.Window<ShopPanel>()?.ViewMoreRewards(Purchase, Sale);
}
