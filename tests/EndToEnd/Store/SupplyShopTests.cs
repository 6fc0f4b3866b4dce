namespace Solvane.Tests.EndToEnd;

public sealed class SupplyShopTests
{
    [Fact]
    public async Task The_server_remembers_what_was_bought_until_new_goods_come_on_the_next_day()
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        game.Run(1);
        Player player = Player.GetCurrentPlayer()!;
        string goods = player.SupplyShop!.supplyItems[0].TargetSubtype;
        int owned = player.Inventory.Quantity(goods);

        Assert.True(SupplyShopPanel.Open());
        game.Run(1);
        int answered = 0;
        CorePlayerEvents.Get()!.ItemEvent.Add((_, args) => answered += args?.eventType == ItemEventType.BuySuccess ? 1 : 0);
        for (int bought = 1; bought <= 2; bought++)
        {
            game.Click("buyButton");
            game.Until(() => answered == bought);
            game.Run(0.1f);
        }

        Assert.Equal((owned + 2, 2), (player.Inventory.Quantity(goods), player.SupplyShopBundle!.GetBoughtQuantity(goods)));

        Assert.Equal(2, Bought(seconds: 1));
        Assert.Equal(0, Bought(CommonTimeUtils.SecondsPerDay));
        Assert.Empty(game.Notices);

        int Bought(float seconds)
        {
            game.Restart(seconds);
            game.Until(() => GameScene.Get() != null && Player.GetCurrentPlayer() != null);
            return Player.GetCurrentPlayer()!.SupplyShopBundle!.GetBoughtQuantity(goods);
        }
    }
}
