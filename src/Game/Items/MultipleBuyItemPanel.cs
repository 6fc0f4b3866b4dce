/*
 * Lets the player choose an amount and pay for it in one currency. SetItem turns the currency into
 * costIndex, on which Price, the maximum, the total and the purchase itself rest. The maximum is
 * what the player can afford, held between 1 and the usage limit: with 2500 in hand, a price of
 * 300 allows 8, and one of 5000 still allows 1.
 */
namespace Solvane.Game.Items;

/// <summary>Buys several of an item at once.</summary>
public sealed class MultipleBuyItemPanel : MultipleItemPanel
{
    [Wired] private Label buyButtonText = null!;
    [Wired] private Image costIcon = null!;
    [Wired] private Image shade = null!;
    [Wired] private UIRect shadeBelowHud = null!;

    private int costIndex;

    /// <summary>The alliance's store covers the player's resources, and is paid from none of them.</summary>
    private bool isPaidFromHud;

    public MultipleBuyItemPanel()
    {
        this.WhenMoneyChanges(RefreshUI);
        // Asked through a function, since no item is set yet when the constructor runs.
        this.CloseWithoutAlliance(() => Price?.TargetSubtype == SharedPlayerUtils.GetAllianceCurrency());
    }

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => isPaidFromHud ? base.GetMainHudBGOverlapObjects() : [];

    private Cost? Price => Item?.GetCosts(costIndex) is [var first, ..] ? first : null;

    public void SetItem(Item item, CurrencyType paymentCurrency)
    {
        // Must come before Show, which works out the maximum from Price and so from this index.
        costIndex = item.GetItemCostIndex(paymentCurrency);
        Show(item);
        SpriteResourceUtils.SetBundleSprite(EnumUtils.GetCurrencySpriteName(Price?.TargetSubtype), costIcon);
        // The total depends on the price as well as the amount, so it is written anew even if the
        // amount stays at 1.
        ShowTotalCost();
        isPaidFromHud = paymentCurrency != CurrencyType.Alliance;
        shade.Object.SetActive(!isPaidFromHud);
        shadeBelowHud.Object.SetActive(isPaidFromHud);
    }

    protected override void HandleCreated() => amountPicker.Changed.Add(ShowTotalCost);

    /// <summary>One can always be chosen: the button tells what is missing.</summary>
    protected override int CalculateMaximumValue(Item item) => Price is { Quantity: > 0 } price
        ? (int)Math.Clamp((Player.GetCurrentPlayer()?.CurrencySet.Quantity(price.TargetSubtype) ?? 0) / price.Quantity, 1, ItemUsageLimit)
        : 1;

    private long GetTotalCost() => (Price?.Quantity ?? 0) * amountPicker.Value;

    private void ShowTotalCost() => buyButtonText.Text = SharedCostUtils.LargeValueFormat(GetTotalCost());

    private void OnStartBuy()
    {
        if (Price?.TargetSubtype == SharedCurrencyDefines.PremiumCurrencySubtype)
            PremiumPurchaseWarning.ShowPremiumPurchasingWarning(OnBuyClick, GetTotalCost);
        else
            OnBuyClick();
    }

    private void OnBuyClick()
    {
        // The window closes only if Try accepts the purchase; after a refusal the chosen amount
        // stays for another attempt.
        if (Item != null && this.Try(
            new BuyItemTask(Item.subtype, amountPicker.Value, costIndex, ActionLocation.Shop, ActionType.Buy),
            explain: () => Notices.Error("unable_to_buy_text") != null))
            ActivityManager.Back(false);
    }
}
