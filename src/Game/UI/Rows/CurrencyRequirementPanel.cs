/*
 * Fills one cost row from a Cost: icon, name, shortened quantity and a colour for whether the
 * player can pay.
 */
namespace Solvane.Game.UI;

/// <summary>A cost in a currency, red when the player has too little.</summary>
public sealed class CurrencyRequirementPanel : Component
{
    [Wired] private Image currencyIcon = null!;
    [Wired] private Label currencyName = null!;
    [Wired] private Label currencyValue = null!;

    public void SetCost(Cost cost)
    {
        SpriteResourceUtils.SetCostSprite(cost, currencyIcon);
        currencyName.Text = LanguageContextHelper.GetCurrencyNameFromMold(cost.TargetSubtype) ?? "";
        currencyValue.Text = TextUtils.DisplayShortenedValue(cost.Quantity);
        // Judged only at this moment, so SetCost must run again after the balance changes. Both
        // cases set a colour, which lets a reused row lose its red.
        currencyValue.Colour = SharedCostUtils.CanAffordCost(cost) ? TextUtils.mainColor : TextUtils.problemColor;
    }
}
