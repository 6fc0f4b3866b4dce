/*
 * Slider row for one currency of a shipment, bounded by the player's capacity stat and by what the
 * stock allows after tax. Tax follows from the slider's amount and its text is renewed on update,
 * while the owned amount is written when the row is enabled and when money changes.
 */
namespace Solvane.Game.Marches;

/// <summary>How much of a currency goes to an ally. The tax comes on top.</summary>
public sealed class MarchTradeSelectionPanel : BalancedSlider
{
    [Wired] private CurrencyType currencyType;
    [Wired] private Image resourceImage = null!;
    [Wired] private Label resourceName = null!;
    [Wired] private Label taxedAmountText = null!;
    [Wired] private Label ownedText = null!;

    public MarchTradeSelectionPanel() => this.WhenMoneyChanges(ShowOwned);

    public string CurrencySubtype => CurrencyTypeConverter.Get(currencyType);

    public static double TaxRate => Player.GetCurrentPlayer()?.GetStatValue("march_currency_tax_modifier") ?? 0;

    public override long GetMaximumCapacity() => (long)(Player.GetCurrentPlayer()?.GetStatValue("march_currency_capacity") ?? 0);

    /// <summary>
    /// Rounded up, so a rate of 0.05 on 10 gives 0.5 and costs 1.
    /// </summary>
    public long Tax => GameMath.Ceiling(TaxRate * GetAmount());

    /// <summary>What the player has, less the tax on all of it.</summary>
    public override long GetCurrentCapacity()
    {
        long owned = Player.GetCurrentPlayer()?.CurrencySet.Quantity(CurrencySubtype) ?? 0;
        // With 1000 owned and a rate of 0.25 the limit is 750; sending that adds a tax of 188,
        // which makes 938, so the stock covers both.
        return owned - GameMath.Ceiling(TaxRate * owned);
    }

    protected override void HandleEnabled()
    {
        resourceName.Text = LanguageContextHelper.GetCurrencyNameFromMold(CurrencySubtype) ?? "";
        SpriteResourceUtils.SetCurrencySprite(currencyType, resourceImage);
        ShowOwned();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        taxedAmountText.Text = Tax >= 1 ? "+" + TextUtils.DisplayShortenedValue(Tax) : "";
    }

    private void ShowOwned() => ownedText.Text =
        LanguageContext.GetText("have_text")
            + TextUtils.DisplayShortenedValue(Player.GetCurrentPlayer()?.CurrencySet.Quantity(CurrencySubtype) ?? 0);
}
