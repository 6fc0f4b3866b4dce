/*
 * Shows the goods of the supply shop, how much of the shop's currency the player has and the time
 * until new stock. Once Open has found a shop and the window is enabled, ShowGoods marks the goods
 * as seen, reports the opening and lets Fill draw everything. After that events drive it: expiry
 * makes the controller refresh, and the completed refresh runs ShowGoods again. A change to the
 * player's items redraws the currency count alone.
 */
namespace Solvane.Game.CityPanels;

/// <summary>A few goods for one kind of item. New ones come regularly.</summary>
[LanguageKeys]
public sealed class SupplyShopPanel : SolvaneContentPanel
{
    private const string HeaderKey = "resource_exchange_header";
    private const string AboutKey = "resource_exchange_info_text";
    private const string NewStockKey = "supply_shop_refresh_stock";

    [Wired] private Label inventoryQuantity = null!;
    [Wired] private Image resourceIcon = null!;
    [Wired] private Label refreshText = null!;
    [Wired] private UIRect contentPanel = null!;
    [Wired] private SupplyShopScrollElement elementTemplate = null!;

    private readonly RowList<SupplyShopScrollElement, SupplyShopItem> rows = new();
    private readonly Countdown countdown;
    /// <summary>
    /// Null until Fill has found a currency. UpdateInventory and the click on the resource do
    /// nothing before that.
    /// </summary>
    private Item? currencyItem;

    public SupplyShopPanel()
    {
        countdown = new Countdown(this) { Format = DescribeTime };
        this.Listen(hub => hub.SupplyShopEvent, (_, args) => OnSupplyShopEvent(args));
        this.WhenItemsChange(UpdateInventory);
    }

    private static SupplyShopController? Controller => Player.GetCurrentPlayer()?.Controller?.GetSupplyShopController();

    /// <summary>False while the shop has nothing for the player.</summary>
    public static bool Open()
    {
        if (Player.GetCurrentPlayer()?.SupplyShop == null || GlobalWindowFactory.Instance is not { } windows)
            return false;
        ActivityManager.Show(windows.Frame(windows.Content<SupplyShopPanel>()), true);
        return true;
    }

    protected override void SetHeader() => GetWindow()?.SetHeaderText(LanguageContext.GetText(HeaderKey), false);

    protected override void HandleEnabled() => ShowGoods();

    private static string DescribeTime(long seconds) =>
        LanguageContext.GetText(NewStockKey, TextUtils.Highlight(TimeUtils.GetTimeDurationText(seconds)));

    private void OnSupplyShopEvent(SupplyShopEventArgs args)
    {
        // Expiry changes no rows by itself; they are drawn again when RefreshComplete arrives.
        // ShopOpened, which ShowGoods fires, has no branch here, so it cannot start ShowGoods over
        // again.
        if (args.EventType == SupplyShopEventType.RefreshComplete)
            ShowGoods();
        else if (args.EventType == SupplyShopEventType.Expire)
            Controller?.Refresh(force: false);
    }

    /// <summary>The player sees them, so the city need not tell of them.</summary>
    private void ShowGoods()
    {
        // Comes before the event, so that a listener asking NewSupplies.AreWaiting already finds
        // the goods seen.
        NewSupplies.MarkSeen();
        if (Player.GetCurrentPlayer() is { } player)
            CorePlayerEvents.FireSupplyShopEvent(
                new SupplyShopEventArgs(player.SupplyShop, player.SupplyShopBundle, SupplyShopEventType.ShopOpened, refreshed: false));
        Fill();
    }

    private void Fill()
    {
        // The first currency of the shop serves for the whole list. Without a shop or a usable
        // currency the method leaves before it touches anything, so what was drawn earlier stays.
        if (Player.GetCurrentPlayer()?.SupplyShop is not { } shop
            || Item.CreateItem(shop.currencies.At(0)?.TargetSubtype) is not { } currency)
            return;
        // Has to be set before UpdateInventory, which reads this field and not the local variable.
        currencyItem = currency;
        SpriteResourceUtils.SetBundleSprite(SpriteUtils.GetItemSpriteName(currency.subtype), resourceIcon);
        UpdateInventory();
        rows.Fill(contentPanel, elementTemplate, shop.supplyItems, (row, entry) => row.Init(entry, currency));
        countdown.Until(() => Controller?.NextResetTime ?? 0, refreshText);
    }

    private void UpdateInventory()
    {
        if (currencyItem != null && Player.GetCurrentPlayer() is { } player)
            inventoryQuantity.Text = SharedCostUtils.LargeValueFormat(player.Inventory.Quantity(currencyItem.subtype));
    }

    private void OnInfoButtonClick() => Notices.Tell(HeaderKey, AboutKey);

    private void OnResourceButtonClick()
    {
        if (currencyItem is { } currency)
            ItemDetailsPanel.Open(window => window.HandleContents(currency));
    }
}
