namespace Solvane.Game.Items;

/// <summary>Buys several of an item at once.</summary>
public sealed class MultipleBuyItemPanel : WindowPanel
{
    public const int ItemUsageLimit = 100;

    [Wired] private Label itemNameText = null!;
    [Wired] private Label itemDescriptionText = null!;
    [Wired] private Image itemIcon = null!;
    [Wired] private AmountPicker amountPicker = null!;
    [Wired] private Label buyButtonText = null!;
    [Wired] private Image costIcon = null!;

    private Item? item;
    private int costIndex;

    public MultipleBuyItemPanel() =>
        this.Listen(() => Player.GetCurrentPlayer()?.CurrencySet.CurrencyChanged, (_, _) => RefreshUI());

    private Cost? Price => item?.GetCosts(costIndex) is [var first, ..] ? first : null;

    public void SetItem(Item bought, CurrencyType paymentCurrency)
    {
        (item, costIndex) = (bought, bought.GetItemCostIndex(paymentCurrency));
        itemNameText.Text = LanguageContext.GetServerLanguageEntry(bought.Name) ?? "";
        itemDescriptionText.Text = GameScene.GetItemDescription(EnumUtils.GetItemTypeFromSubtype(bought.subtype)) ?? "";
        SpriteResourceUtils.SetSprite(SpriteUtils.GetItemSpriteName(bought.subtype), itemIcon);
        SpriteResourceUtils.SetSprite(EnumUtils.GetCurrencySpriteName(Price?.TargetSubtype), costIcon);
        RefreshUI();
        amountPicker.Set(1);
        ShowTotalCost();
    }

    protected override void HandleCreated() => amountPicker.Changed.Add(ShowTotalCost);

    private long GetTotalCost() => (Price?.Quantity ?? 0) * amountPicker.Value;

    private void ShowTotalCost() => buyButtonText.Text = SharedFormatUtils.LargeValueFormat(GetTotalCost());

    /// <summary>One can always be chosen: the button tells what is missing.</summary>
    private void RefreshUI()
    {
        if (Price is not { Quantity: > 0 } price)
            return;
        long affordable = (Player.GetCurrentPlayer()?.CurrencySet.Quantity(price.TargetSubtype) ?? 0) / price.Quantity;
        amountPicker.SetMaximum((int)Math.Clamp(affordable, 1, ItemUsageLimit));
    }

    private void OnStartBuy()
    {
        if (Price?.TargetSubtype == SharedCurrencyDefines.PremiumCurrencySubtype)
            PremiumPurchaseWarning.ShowPremiumPurchasingWarning(OnBuyClick, GetTotalCost);
        else
            OnBuyClick();
    }

    private void OnBuyClick()
    {
        if (item != null && new BuyItemTask(item.subtype, amountPicker.Value, costIndex, ActionLocation.Shop, ActionType.Buy).Execute())
            ActivityManager.Back(false);
        else
            Notices.Error("unable_to_buy_text");
    }
}
