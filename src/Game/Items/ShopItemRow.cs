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
    [Wired] private PriceButton priceButton = null!;
    [Wired] private Button useButton = null!;
    [Wired] private SceneObject? useSpinner;

    private Item? item;

    protected ShopItemRow()
    {
        Request = new RequestButton(this);
        this.Listen(() => Player.GetCurrentPlayer()?.Inventory.InventoryEvent, (_, _) => UpdateState());
    }

    protected RequestButton Request { get; }

    protected Item Item => item!;

    protected int Owned => Player.GetCurrentPlayer()?.Inventory.Quantity(Item.subtype) ?? 0;

    public Item? GetItem() => item;

    protected void Init(Item shown)
    {
        item = shown;
        itemName.Text = LanguageContext.GetServerLanguageEntry(shown.Name) ?? "";
        SpriteResourceUtils.SetBundleSprite(SpriteUtils.GetItemSpriteName(shown.subtype), itemImage);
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

    private void UpdateState()
    {
        if (item == null)
            return;
        itemNumHave.Text = LanguageContext.GetText(Owned < 1 ? HaveNoneKey : HaveKey, Owned);
        useButton.Object.SetActive(Owned > 0);
        IReadOnlyList<Cost> costs = item.ItemCosts.Count == 0 ? [] : item.GetCosts(item.GetItemCostIndex(CurrencyType.Shards)) ?? [];
        priceButton.Object.SetActive(costs.Count > 0);
        priceButton.Show(costs, OnBuyButton);
    }

    private void OnBuyButton()
    {
        if (UIController.GetUIController()?.mainHudPanel?.multipleBuyItemPanel is not { } window)
            return;
        window.SetItem(item!, CurrencyType.Shards);
        ActivityManager.Show(window, PanelType.Popup, false);
    }
}
