/*
 * Buys the first item of the supply shop twice and then restarts the game at chosen intervals, to
 * see how long the purchases count and the sign for new goods stays up. ComeBack does each restart
 * and returns both values.
 */
namespace Solvane.Tests.EndToEnd;

public sealed class SupplyShopTests
{
    [Fact]
    public async Task What_was_bought_is_remembered_until_new_goods_come_on_the_next_day_and_are_announced_until_somebody_looks()
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        game.Run(1);
        Player player = Player.GetCurrentPlayer()!;
        string goods = player.SupplyShop!.supplyItems[0].TargetSubtype;
        int owned = player.Inventory.Quantity(goods);

        Assert.True(SupplyShopPanel.Open());
        game.Run(1);
        int answered = 0;
        // Counts the successful answers. The loop clicks again only after the answer to the click
        // before has arrived.
        CorePlayerEvents.Get()!.ItemEvent.Add((_, args) => answered += args?.eventType == ItemEventType.BuySuccess ? 1 : 0);
        for (int bought = 1; bought <= 2; bought++)
        {
            game.Click("buyButton");
            game.Until(() => answered == bought);
            game.Run(0.1f);
        }

        Assert.Equal((owned + 2, 2), (player.Inventory.Quantity(goods), player.SupplyShopBundle!.GetBoughtQuantity(goods)));

        Assert.Equal((2, false), ComeBack(seconds: 1));
        Assert.Equal((0, true), ComeBack(CommonTimeUtils.SecondsPerDay));
        // The sign survives a restart for as long as nobody has opened the shop.
        Assert.Equal((0, true), ComeBack(seconds: 1));
        Assert.True(SupplyShopPanel.Open());
        game.Run(1);
        game.Settle();
        Assert.Equal((0, false), ComeBack(seconds: 1));
        Assert.Empty(game.Notices);

        (int Bought, bool IsAnnounced) ComeBack(float seconds)
        {
            game.Restart(seconds);
            game.Until(() => GameScene.Get() != null && Player.GetCurrentPlayer() != null);
            game.Run(0.5f);
            // Reads the player anew, because the one held from the start of the test belongs to
            // the game before the restart.
            return (Player.GetCurrentPlayer()!.SupplyShopBundle!.GetBoughtQuantity(goods), game.IsShown("supplyShop/sign"));
        }
    }
}
