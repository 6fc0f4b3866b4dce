/*
 * Shows how many outpost vehicles the player has and, while that is none, a panel with a price
 * button for each of two currencies. Refresh works everything out anew from the current player, on
 * enabling and after item, money and march events, so no count or price is kept between calls.
 * Offer finds the cost index of a currency, and a click hands that index to Buy.
 */
namespace Solvane.Game.Realms;

/// <summary>How many mobile outpost vehicles the player has. Without one, it can be bought here.</summary>
public sealed class OutpostVehicleOffer : Component
{
    [Wired] private Label availableLabel = null!;
    [Wired] private UIRect buyPanel = null!;
    [Wired] private PriceButton shardsBuyButton = null!;
    [Wired] private PriceButton allianceBuyButton = null!;
    [Wired] private Label premiumCurrency = null!;
    [Wired] private Label allianceCurrency = null!;

    public OutpostVehicleOffer()
    {
        this.WhenItemsChange(Refresh);
        this.WhenMoneyChanges(Refresh);
        this.Follow(hub => hub.MarchEvent, Refresh);
    }

    /// <summary>
    /// Zero also without a current player, in which case Refresh shows the buy panel.
    /// </summary>
    public static int Owned => Player.GetCurrentPlayer() is { } player ? SharedMarchUtils.CountOutpostVehicles(player) : 0;

    public void Refresh()
    {
        int owned = Owned;
        availableLabel.Text = $"{LanguageContext.GetText("available_text")} {owned}";
        availableLabel.Colour = owned > 0 ? TextUtils.mainColor : TextUtils.problemColor;
        buyPanel.Object.SetActive(owned < 1);
        Offer(shardsBuyButton, CurrencyExtensions.PremiumCurrency, premiumCurrency);
        Offer(allianceBuyButton, CurrencyType.Alliance, allianceCurrency);
    }

    protected override void HandleEnabled() => Refresh();

    private void Offer(PriceButton button, CurrencyType currency, Label balance)
    {
        balance.Text = TextUtils.DisplayShortenedValue(Player.GetCurrentPlayer()?.CurrencySet.Quantity(currency) ?? 0);
        int index = BuildOutpostPanel.GetCostIndex(currency);
        // What has no price in a currency is not for sale in it.
        button.Object.SetActive(index >= 0);
        // The click keeps this index, so the purchase uses the cost entry whose price the button
        // shows.
        if (index >= 0)
            button.Show(Item.CreateItem(SharedItemDefines.MobileOutpostVehicleItem)!.GetCosts(index)!, () => Buy(index));
    }

    private void Buy(int costIndex) =>
        this.Try(new BuyItemTask(SharedItemDefines.MobileOutpostVehicleItem, costIndex, ActionLocation.Encampment, ActionType.Buy));
}
