namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    [Wired] public Component? premiumOfferHUDPanel;
    [Wired] public WindowPanel? shopPanel;
    [Wired] public WindowPanel? shopPurchaseCompletePanel;
    [Wired] public WindowPanel? purchasableRewardCompletePanel;
    [Wired] public WindowPanel? dailyShardBoosterRewardPanel;
    [Wired] public WindowPanel? shardReactorFacebookPanel;
    [Wired] public WindowPanel? shardReactorMainPanel;
    [Wired] public WindowPanel? shardReactorLoadingPanel;
}
