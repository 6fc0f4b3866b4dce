namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    [Wired] public PremiumOfferHUDPanel? premiumOfferHUDPanel;
    public ShopPanel? shopPanel => UIController.Window<ShopPanel>();
    public ShopPurchaseCompletePanel? shopPurchaseCompletePanel => UIController.Window<ShopPurchaseCompletePanel>();
    public PurchasableRewardCompletePanel? purchasableRewardCompletePanel => UIController.Window<PurchasableRewardCompletePanel>();
    public DailyShardBoosterRewardPanel? dailyShardBoosterRewardPanel => UIController.Window<DailyShardBoosterRewardPanel>();
    public ShardCondenserFacebookPanel? shardReactorFacebookPanel => UIController.Window<ShardCondenserFacebookPanel>();
    public ShardCondenserPanel? shardReactorMainPanel => UIController.Window<ShardCondenserPanel>();
    public ShardReactorLoadingPanel? shardReactorLoadingPanel => UIController.Window<ShardReactorLoadingPanel>();
}
