namespace Solvane.Game.Store;

/// <summary>
/// What can be had for money, each thing with its price, all that is in it and how long it is there; and a chest for nothing.
/// </summary>
[LanguageKeys]
public sealed class ShopPanel : WindowPanel
{
    [Wired] private TabSet tabs = null!;
    [Wired] private UIRect bundles = null!;
    [Wired] private UIRect dailyOffers = null!;
    [Wired] private UIRect shards = null!;
    [Wired] private UIRect noBundlesNote = null!;
    [Wired] private ShopPurchaseBaseComponent shardsTemplate = null!;
    [Wired] private ShopPurchaseTrickleComponent trickleTemplate = null!;
    [Wired] private ShopPurchaseBaseComponent passTemplate = null!;
    [Wired] private ShopPurchaseBundleComponent bundleTemplate = null!;
    [Wired] private ShopPurchaseDiscountedComponent discountedTemplate = null!;
    [Wired] private ShopPurchaseDailyComponent dailyOfferTemplate = null!;
    [Wired] private ShopPurchasableRewardComponent freeChestTemplate = null!;

    private readonly RowList<ShopPurchaseBaseComponent, Purchase> purchases = new();
    private readonly RowList<ShopPurchasableRewardComponent, string> chests = new();

    public ShopPanel()
    {
        this.WhenPurchaseEnds(OnBuySuccess);
        this.Follow(hub => hub.SaleEvent, InitOnEnable);
        // The pass of a season arrives after its purchase was told, and is not to be paid for twice.
        this.Follow(hub => hub.BattlePassEvent, InitOnEnable);
        this.Follow(hub => hub.PurchasableRewardEvent, UpdateNotifications);
        // Packs promise caches only to those who have allies.
        this.WhenAlliesChange(InitOnEnable);
    }

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    /// <summary>Opens the shop at one of its shelves. Whoever was short of shards goes on afterwards where they were.</summary>
    public static void Open(ShopShelf shelf)
    {
        if (UIController.Window<ShopPanel>() is not { } shop)
            return;
        ActivityManager.ShowOnce(shop, true);
        shop.tabs.Select((int)shelf);
    }

    /// <summary>Shows the contents of a pack, with its price.</summary>
    public void ViewMoreRewards(Purchase purchase, Sale? sale) =>
        UIController.Show<BundleContentsPanel>(window => window.PopulatePanel(purchase, sale), PanelType.Popup);

    /// <summary>Shows the contents of a pack.</summary>
    public void ViewBundle(Purchase purchase, Sale? sale) =>
        UIController.Show<BundleViewPanel>(window => window.PopulatePanel(purchase, sale), PanelType.Popup);

    /// <summary>Shows in the next frame what there is then.</summary>
    public void RefreshSoon() => Schedule(nameof(InitOnEnable), 0, InitOnEnable);

    /// <summary>Marks the shelf on which something is free.</summary>
    public void UpdateNotifications()
    {
        if (tabs.Tabs.Count > 0)
            tabs.Tabs[(int)ShopShelf.DailyOffers].SetNotificationIndicator(ShopPurchasableRewardComponent.FindReady() != null);
    }

    protected override void HandleEnabled()
    {
        InitOnEnable();
        if (IsOpening)
            tabs.Select((int)ShopShelf.Bundles);
        CorePlayerEvents.FirePremiumShopEvent(new PremiumShopEventArgs(PremiumShopEventTypes.OpenShop));
    }

    private void ShowContentPacks() => SteamDlcPanel.OnSteamDlcButtonClick();

    private void InitOnEnable()
    {
        if (Player.GetCurrentPlayer() is not { } player || SharedPlayerUtils.GetInstanceManager()?.Shop is not { } shop)
            return;
        purchases.Clear();
        foreach ((Purchase purchase, Sale? sale) in ShopOffers.List(player, shop))
            AddPurchaseToList(purchase, sale);
        noBundlesNote.Object.SetActive(!purchases.Items.Any(one => PurchaseLooks.GetShelf(one.GetPurchaseStyle()) == ShopShelf.Bundles));
        chests.Fill(dailyOffers, freeChestTemplate, [ShopPurchasableRewardComponent.FreeShopBox], (row, _) => row.Init());
        UpdateNotifications();
    }

    private void AddPurchaseToList(Purchase purchase, Sale? sale)
    {
        PurchaseStyle style = purchase.GetPurchaseStyle();
        (UIRect parent, ShopPurchaseBaseComponent template) = PurchaseLooks.GetShelf(style) switch
        {
            ShopShelf.Bundles => (bundles, PurchaseLooks.GetPage(style).isSaleDiscounted ? discountedTemplate : bundleTemplate),
            ShopShelf.DailyOffers => (dailyOffers, dailyOfferTemplate),
            _ => (shards, style == PurchaseStyle.Trickle ? trickleTemplate : purchase.IsSeasonPass() ? passTemplate : shardsTemplate),
        };
        purchases.Add(parent, template, purchase, (row, one) => row.Init(one, sale));
    }

    private void OnBuySuccess(Purchase purchase, Sale? sale)
    {
        if (sale?.subtype == "custom")
            Player.GetCurrentPlayer()?.sales.Remove(sale);
        // What the purchase opens beside its goods is open in the next frame.
        RefreshSoon();
    }
}
