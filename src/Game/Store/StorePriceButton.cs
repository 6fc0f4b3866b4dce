/*
 * Show takes a purchase with its sale and finds the price, either from the sale's own costs or by
 * asking the purchasing manager, whose answer may come later. A click starts the payment, and the
 * end of any purchase, good or bad, comes back through the handlers registered in the constructor.
 * Each change of price or buying state runs through Refresh, which derives the whole look from
 * those two fields.
 */
namespace Solvane.Game.Store;

/// <summary>
/// Buys something for money. It shows what the store asks for it, and waits while it is being bought.
/// <code>price.Show(purchase, sale);</code>
/// </summary>
[LanguageKeys]
public sealed class StorePriceButton : Component
{
    private const string NotFoundKey = "product_not_found";

    [Wired] private Button buyButton = null!;
    [Wired] private Label priceText = null!;
    [Wired] private SceneObject spinner = null!;

    private Purchase? purchase;
    private Sale? sale;
    private string? price;
    private bool isBuying;

    public StorePriceButton() => this.WhenPurchaseEnds(OnBuySuccess, OnBuyFailed);

    public void Show(Purchase newPurchase, Sale? newSale)
    {
        (purchase, sale, price) = (newPurchase, newSale, null);
        // A row can be filled again while its sale is still being paid for, so the waiting state
        // is taken from the sale.
        isBuying = newSale?.IsPurchaseInProgress() == true;
        // A sale with a first cost is priced in that game currency, and the store is not asked.
        if (newSale is { costs: [{ } cost, ..] })
            SetPrice(TextUtils.Amount(SharedCostUtils.LargeValueFormat(cost.Quantity),
                LanguageContextHelper.GetCurrencyNameFromMold(cost.TargetSubtype)));
        else
            PurchasingManager.Instance.GetPrice(newPurchase, newSale, (text, _, _) => Take(text), () => Take(null));
        Refresh();

        void Take(string? text)
        {
            // The answer can come after the button is gone or shows another purchase; it is
            // dropped then, or it would put a wrong price here.
            if (!this.IsGone() && purchase == newPurchase)
                SetPrice(text ?? LanguageContext.GetText(NotFoundKey));
        }
    }

    /// <summary>A price that is lower than otherwise stands out.</summary>
    public void MarkReduced(bool isReduced)
    {
        ButtonUtils.SetButtonBackground(isReduced ? "button_red_reg" : "button_green_reg", buyButton);
        buyButton.Looks.DisabledSprite = SpriteResourceUtils.GetBundleSprite("button_disabled_reg");
    }

    protected override void HandleDisabled() => SetBuying(false);

    private void SetPrice(string text)
    {
        price = text;
        Refresh();
    }

    private void SetBuying(bool value)
    {
        isBuying = value;
        Refresh();
    }

    private void Refresh()
    {
        // The spinner covers two waits: for the price, and for the end of a purchase.
        bool isWaiting = isBuying || price == null;
        buyButton.Interactable = !isBuying;
        priceText.Text = isWaiting ? "" : price!;
        spinner.SetActive(isWaiting);
    }

    private void OnBuy()
    {
        if (purchase != null && PurchasingUtils.HandlePurchase(purchase, sale))
            SetBuying(true);
    }

    /// <summary>
    /// Purchases made elsewhere are told here too, so only one with this button's subtype ends its
    /// wait.
    /// </summary>
    private void OnBuySuccess(Purchase bought, Sale? boughtSale) => SetBuying(isBuying && bought.subtype != purchase?.subtype);

    /// <summary>
    /// A failure without a subtype may concern any purchase, so it ends the wait as well.
    /// </summary>
    private void OnBuyFailed(string? subtype, string? reason) => SetBuying(isBuying && subtype != null && subtype != purchase?.subtype);
}
