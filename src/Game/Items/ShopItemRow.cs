namespace Solvane.Game.Items;

/// <summary>An item that helps with what the window is about: the player uses one, or buys one.</summary>
[LanguageKeys]
public abstract class ShopItemRow : Component
{
    private const string HaveNoneKey = "shop_have_no_items";
    private const string HaveKey = "shop_have_items";

    [Wired] private Label itemName = null!;
    [Wired] private Label itemNumHave = null!;
    [Wired] private Image itemImage = null!;
    [Wired] private Image rarityFrame = null!;

    /// <summary>Null where nothing is sold.</summary>
    [Wired] private PriceButton? priceButton;
    [Wired] private Button useButton = null!;
    [Wired] private SceneObject? useSpinner;

    private Item? item;
    private CurrencyType payment;

    protected ShopItemRow()
    {
        Request = new RequestButton(this);
        this.WhenItemsChange(UpdateState);
    }

    protected RequestButton Request { get; }

    protected Item Item => item!;

    protected int Owned => Player.GetCurrentPlayer()?.Inventory.Get(Item.subtype, Item.Level)?.Quantity ?? 0;

    protected Button UseButton => useButton;

    public Item? GetItem() => item;

    /// <param name="shown">What the row is about.</param>
    /// <param name="currency">What it is paid with, if it has several prices.</param>
    protected void Init(Item shown, CurrencyType currency = CurrencyType.Shards)
    {
        (item, payment) = (shown, currency);
        itemName.Text = LanguageContext.GetServerLanguageEntry(shown.Name) ?? "";
        SpriteResourceUtils.SetBundleSprite(SpriteUtils.GetItemSpriteName(shown.subtype), itemImage);
        SpriteResourceUtils.SetBundleSprite(SpriteUtils.GetRarityFrameName(shown.Rarity), rarityFrame);
        UpdateState();
    }

    /// <summary>The player has touched the use button.</summary>
    protected abstract void OnUseButton();

    /// <summary>Uses one; false when the task was refused at once, which is told.</summary>
    protected bool Use(BaseTask task, Action? onSuccess = null, Action<Error>? onFailure = null)
    {
        if (Request.Run(task, useButton, useSpinner, onSuccess, onFailure))
            return true;
        Notices.Error("shop_item_use_error");
        return false;
    }

    /// <summary>Shows how many the player has, and what goes with it.</summary>
    protected virtual void ShowOwned(int owned)
    {
        itemNumHave.Text = DescribeOwned(owned);
        useButton.Object.SetActive(owned > 0);
    }

    protected virtual string DescribeOwned(int owned) =>
        LanguageContext.GetText(owned < 1 ? HaveNoneKey : HaveKey, SharedCostUtils.LargeValueFormat(owned));

    protected void UpdateState()
    {
        ShowOwned(Owned);
        IReadOnlyList<Cost> costs = Item.ItemCosts.Count == 0 || ItemUtils.HasAllOf(Item)
            ? []
            : Item.GetCosts(Item.GetItemCostIndex(payment)) ?? [];
        priceButton?.Object.SetActive(costs.Count > 0);
        priceButton?.Show(costs, OnBuyButton);
    }

    private void OnBuyButton() => UIController.Show<MultipleBuyItemPanel>(window => window.SetItem(item!, payment), PanelType.Popup);
}
