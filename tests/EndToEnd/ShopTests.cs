/*
 * Buys from the shop's daily shelf, restarts the game a day later and buys again. OpenAndBuy holds
 * the whole purchase and is the same on both days, so the second round gets through only if the
 * free chest and the offer can be had anew.
 */
namespace Solvane.Tests.EndToEnd;

/// <summary>What the shop has anew every day.</summary>
public sealed class ShopTests
{
    [Fact]
    public async Task The_free_chest_and_the_daily_offers_come_back_on_the_next_day()
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        game.Until(PurchasingManager.Instance.IsReady);
        game.Run(1);
        OpenAndBuy();

        ShopPanel.Open(ShopShelf.DailyOffers);
        game.Run(0.5f);
        // The first round has used up both: the chest has no button and the offer counts down.
        // Without this check the second round could pass though nothing had ever run out.
        Assert.False(game.IsShown("ShopPurchasableRewardComponent/buyButton"));
        Assert.True(game.IsShown("ShopPurchaseDailyComponent/countdownTimerText"));

        game.Restart(CommonTimeUtils.SecondsPerDay);
        game.Until(() => GameScene.Get() != null && Player.GetCurrentPlayer() != null && PurchasingManager.Instance.IsReady());
        game.Run(1);
        OpenAndBuy();
        Assert.Empty(game.Notices);

        void OpenAndBuy()
        {
            ShopPanel.Open(ShopShelf.DailyOffers);
            game.Run(0.5f);
            game.Click("ShopPurchasableRewardComponent/buyButton");
            game.Until(() => game.IsShown("PurchasableRewardCompletePanel"));
            game.Run(0.3f);
            game.Click("PurchasableRewardCompletePanel/okButton");
            game.Run(0.3f);
            game.Click("ShopPurchaseDailyComponent/buyButton");
            game.Run(0.3f);
            // The offer, unlike the chest, asks before it is bought.
            game.Click("NotificationBoxButton[2]/button");
            game.Until(() => game.IsShown("ShopPurchaseCompletePanel"));
            game.Run(0.3f);
            game.Click("ShopPurchaseCompletePanel/okButton");
            game.Run(0.3f);
        }
    }
}
