namespace Solvane.Game.Store;

/// <summary>One sale on a page of its own: what is in it, what it costs and how long it is there.</summary>
[LanguageKeys]
public abstract class FullScreenBaseSale : WindowPanel
{
    private const string ExtraValueKey = "extra_value";
    private const string EpicDealKey = "epic_deal";
    private const string NewUnitsKey = "new_units";

    [Wired] private Image background = null!;
    [Wired] private Label nameOfSale = null!;
    [Wired] private UIRect blackPercentageSticker = null!;
    [Wired] private Label blackPercentageLabel = null!;
    [Wired] private UIRect yellowStickerLeft = null!;
    [Wired] private UIRect? yellowStickerRight;
    [Wired] private List<Label> yellowPercentageLabel = [];
    [Wired] private SaleParticles particles = null!;
    [Wired] private FullScreenRewardsContainer rewardContainer = null!;
    [Wired] private FullScreenSaleShardBooster boosterContainer = null!;
    [Wired] private FullScreenSalePurchaseHandler purchaseHandler = null!;

    public override bool DarkBlur => true;

    /// <summary>How much less a cheaper pack costs is worked out from the prices of the store.</summary>
    protected virtual bool CountsDiscount => false;

    public void Fill(Purchase purchase, Sale sale)
    {
        PageInfo page = GetPage(purchase.GetPurchaseStyle());
        SpriteResourceUtils.SetBundleSprite(PurchaseLooks.GetBackground(purchase, page), background);
        nameOfSale.Text = TextUtils.Capitals(LanguageContext.GetServerLanguageEntry(purchase.Name));
        nameOfSale.Colour = page.colourOfSaleName;
        particles.ParticleColour = page.particleColour;
        ShowStickers(page, purchase);
        rewardContainer.Object.SetActive(!page.isBoosterSale);
        boosterContainer.Object.SetActive(page.isBoosterSale);
        if (page.isBoosterSale)
            boosterContainer.Init(purchase);
        else
            rewardContainer.Init(purchase, page, sale);
        purchaseHandler.Init(sale, purchase, page.isSaleDiscounted ? blackPercentageLabel : null, CountsDiscount);
    }

    /// <summary>Also when something lies over it.</summary>
    public void OnClose() => ActivityManager.Remove(GetType(), includeContentPanels: false);

    /// <summary>What the page looks like for a style of purchase.</summary>
    protected abstract PageInfo GetPage(PurchaseStyle style);

    /// <summary>Shows a sale: at once where the player has asked for it, else as soon as no other window is open.</summary>
    protected void Open(Sale sale, bool isAsked)
    {
        if (SharedPlayerUtils.GetInstanceManager()?.Shop?.GetPurchase(sale.TargetPurchase) is not { } purchase)
        {
            LogUtils.LogError("Purchase is missing: " + sale.TargetPurchase);
            return;
        }

        if (isAsked)
        {
            // One that waits to open by itself has been seen with it.
            ActivityQueue.GetQueue()?.RemoveAll(GetType());
            Show();
        }
        else
        {
            ActivityQueue.ShowActivityQueued(GetType(), ActivityDuplicateBehaviour.Replace, Show);
        }

        bool Show()
        {
            if (!ShopOffers.IsRunning(sale) || UIController.IsTutorialInProgress())
                return false;
            Fill(purchase, sale);
            ActivityManager.Show(this, PanelType.Window, false);
            return true;
        }
    }

    private void ShowStickers(PageInfo page, Purchase purchase)
    {
        string value = purchase.ExtraValue > 0
            ? LanguageContext.GetText(ExtraValueKey, SharedCostUtils.LargeValueFormat(purchase.ExtraValue))
            : "";
        string yellow = page.isYellowStickerDisplayingEpicDeal ? LanguageContext.GetText(EpicDealKey)
            : page.isDisplayYellowStickerNewUnitsSticker ? LanguageContext.GetText(NewUnitsKey)
            : value;
        yellowPercentageLabel.ForEach(label => label.Text = yellow);
        blackPercentageLabel.Text = page.isBlackStickerDisplayingEpicDeal ? LanguageContext.GetText(EpicDealKey) : value;
        blackPercentageSticker.Object.SetActive(
            page.isDisplayBlackPercentStickerBeingSet && (page.isSaleDiscounted || blackPercentageLabel.Text != ""));
        yellowStickerLeft.Object.SetActive(page.isYellowStickerLeft && yellow != "");
        yellowStickerRight?.Object.SetActive(page.isYellowStickerRight && yellow != "");
    }
}
