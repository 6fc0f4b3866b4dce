namespace Solvane.Widgets;

/// <summary>A cost in a currency. When the player has too little, it is red, and a button leads to what brings more.</summary>
public sealed class CurrencyRequirementPanel : Component
{
    [Wired] private Image currencyIcon = null!;
    [Wired] private Label currencyName = null!;
    [Wired] private Label currencyValue = null!;
    [Wired] private Button getMoreButton = null!;

    private CurrencyType currency;

    /// <param name="cost">What is asked for.</param>
    /// <param name="metRequirements">Whether nothing but the price is in the way; the server may then have an offer that helps.</param>
    public void SetCost(Cost cost, bool metRequirements = false)
    {
        bool canAfford = SharedCostUtils.CanAffordCost(cost);
        currency = CurrencyTypeConverter.Get(cost.TargetSubtype);
        if (!canAfford && metRequirements)
            CoreAnalyticsEventsManager.Get()?.SendCurrencyShortage(cost.TargetSubtype);
        SpriteResourceUtils.SetCostSprite(cost, currencyIcon);
        currencyName.Text = LanguageContextHelper.GetCurrencyNameFromMold(cost.TargetSubtype) ?? "";
        currencyValue.Text = TextUtils.DisplayShortenedValue(cost.Quantity);
        currencyValue.Colour = canAfford ? TextUtils.mainColor : TextUtils.problemColor;
        getMoreButton.Object.SetActive(!canAfford);
    }

    private void GetMore() => UIController.GetUIController()?.OpenSupplies(currency);
}
