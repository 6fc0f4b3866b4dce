namespace Solvane.Widgets;

/// <summary>
/// Offers to have at once, for premium currency, what would take its time. It looks like a price and not like the ordinary way.
/// </summary>
[LanguageKeys]
public sealed class InstantButton : Component
{
    private const string FreeKey = "free_recommended_mission";
    private const string TooDearKey = "error_not_enough_currency_named_text";

    [Wired] private Button button = null!;
    [Wired] private Label captionText = null!;
    [Wired] private Image priceIcon = null!;
    [Wired] private Label priceText = null!;

    public Button Button => button;

    /// <param name="canBuy">Whether the button can be clicked.</param>
    /// <param name="caption">On the button.</param>
    /// <param name="price">In premium currency; null when it is not for sale.</param>
    public void Show(bool canBuy, string caption, long? price)
    {
        bool isFree = price == 0;
        ButtonUtils.ChangeButtonType(!canBuy ? ButtonType.Disabled : isFree ? ButtonType.GreenActive : ButtonType.PriceActive, button);
        captionText.Text = caption;
        bool isForSale = price is { } asked && SharedCostUtils.IsForSale(asked);
        priceIcon.Object.SetActive(isForSale && !isFree);
        priceText.Object.SetActive(isForSale);
        bool isTooDear = isForSale
            && Player.GetCurrentPlayer()?.CurrencySet.CanSubtract(SharedCurrencyDefines.PremiumCurrencySubtype, price!.Value) == false;
        OffNote.Set(button, isTooDear ? LanguageContext.GetText(TooDearKey,
            LanguageContextHelper.GetCurrencyNameFromMold(SharedCurrencyDefines.PremiumCurrencySubtype)) : null);
        priceText.Text = isFree ? LanguageContext.GetText(FreeKey) : TextUtils.Price(price ?? 0);
    }

    /// <summary>Whoever double-clicks means to pay once.</summary>
    protected override void HandleCreated() => button.Clicked.Add(() => Input.NoteDone(Object));
}
