namespace Solvane.Game.CityPanels;

/// <summary>A speed-up: the player uses one, or buys one.</summary>
[LanguageKeys]
public sealed class ScrollElementShopBoost : Component
{
    private const string HaveNoneKey = "shop_have_no_items";
    private const string HaveKey = "shop_have_items";

    [Wired] private Label itemName = null!;
    [Wired] private Label itemNumHave = null!;
    [Wired] private Image itemImage = null!;
    [Wired] private PriceButton priceButton = null!;
    [Wired] private Button useButton = null!;
    [Wired] private SceneObject? useSpinner;

    private readonly RequestButton request;
    private Item? item;
    private SpeedUpPanel panel = null!;
    private IBoost upgradeable = null!;

    public ScrollElementShopBoost()
    {
        request = new RequestButton(this);
        this.Listen(() => Player.GetCurrentPlayer()?.Inventory.InventoryEvent, (_, _) => UpdateState());
    }

    public Item? GetItem() => item;

    public void Init(Item shown, SpeedUpPanel owner, IBoost boostable)
    {
        (item, panel, upgradeable) = (shown, owner, boostable);
        itemName.Text = LanguageContext.GetServerLanguageEntry(shown.Name) ?? "";
        SpriteResourceUtils.SetBundleSprite(SpriteUtils.GetItemSpriteName(shown.subtype), itemImage);
        UpdateState();
    }

    private void UpdateState()
    {
        if (item == null)
            return;
        int owned = Player.GetCurrentPlayer()?.Inventory.Quantity(item.subtype) ?? 0;
        itemNumHave.Text = LanguageContext.GetText(owned < 1 ? HaveNoneKey : HaveKey, owned);
        useButton.Object.SetActive(owned > 0);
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

    /// <summary>Of several the player may use as many as the work can take.</summary>
    private void OnUseButton()
    {
        if (request.IsPending)
            return;
        int owned = Player.GetCurrentPlayer()?.Inventory.Quantity(item!.subtype) ?? 0;
        if (owned > 1 && UIController.GetUIController()?.mainHudPanel?.multipleItemUsePanel is { } window)
        {
            window.SetItem(item!, quantity => new UseBoostItemTask(item!, upgradeable, ActionLocation.Shop, quantity), upgradeable);
            ActivityManager.Show(window, PanelType.Popup, false);
            return;
        }

        if (request.Run(new UseBoostItemTask(item!.subtype, upgradeable, ActionLocation.Shop), useButton, useSpinner))
            panel.UpdateProgress();
        else
            Notices.Error("shop_item_use_error");
    }
}
