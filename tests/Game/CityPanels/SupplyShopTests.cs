/*
 * Tries the supply shop's window: the sign in the city, the limit on each kind of goods and the
 * look of a price that cannot be paid. Each test gives the player the shop from its mold before
 * the panel is opened, and the one that buys adds a bundle and research notes to pay with.
 */
namespace Solvane.Game.Tests.CityPanels;

/// <summary>Goods of which there are only some until the next stock.</summary>
public sealed class SupplyShopTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    public void Dispose() => game.Dispose();

    [Fact]
    public void New_goods_that_come_before_the_players_eyes_are_no_news_in_the_city()
    {
        game.Player.SupplyShop = (SupplyShop)MoldManager.Get()!.FindMold<SupplyShopMold>("supply_shop_1")!;
        SupplyShopPanel.Open();
        game.Run(0.5f);

        // The new stock comes while the window is open, so the player has seen it, and no sign may
        // be left once the window is closed.
        CorePlayerEvents.FireSupplyShopEvent(
            new SupplyShopEventArgs(game.Player.SupplyShop, null, SupplyShopEventType.RefreshComplete, refreshed: true));
        game.Run(0.5f);
        ActivityManager.Close(false);
        game.Run(0.5f);
        Assert.False(game.IsShown("supplyShop/sign"));
    }

    [Fact]
    public void What_is_bought_out_is_marked_and_sold_no_more()
    {
        game.Player.SupplyShop = (SupplyShop)MoldManager.Get()!.FindMold<SupplyShopMold>("supply_shop_1")!;
        game.Player.SupplyShopBundle = new SupplyShopBundle("supply_shop_1", game.Session.Now);
        // One note more than the five purchases cost, so it is the limit and not a lack of notes
        // that stops the sixth.
        game.Player.Inventory.AddItem("research_notes", 6, 0, ignoreMax: true);
        SupplyShopPanel.Open();
        game.Run(0.5f);

        for (int bought = 1; bought <= 5; bought++)
        {
            game.Click("buyButton[3]");
            // The request is answered before the second click comes, so a lock that held only
            // until the reply would let that click buy again.
            game.Server.Reply();
            game.Run(0.2f);
            // The second half of a double click buys no more.
            game.ClickAgain();
            game.Run(0.5f);
            Assert.Equal($"Bought: {bought}/5", game.Text("purchasedText[3]"));
        }

        Assert.Equal("1", game.Text("inventoryQuantity"));
        Assert.Equal("Sold out", game.Text("buyButton[3]"));
        game.Click("buyButton[3]");
        Assert.Equal("Sold out", game.Text("NotificationBox/headerText"));
        // Neither the repeated clicks nor the one on sold-out goods reached the server.
        Assert.Equal(5, game.Server.Sent.Count());
    }

    [Fact]
    public void What_the_player_cannot_pay_is_red_and_not_on_green_at_every_look()
    {
        game.Player.SupplyShop = (SupplyShop)MoldManager.Get()!.FindMold<SupplyShopMold>("supply_shop_1")!;
        foreach (int notes in new[] { 0, 100 })
        {
            game.Player.Inventory.AddItem("research_notes", notes, 0, ignoreMax: true);
            // Looks twice at each amount, because a window that is opened again must not fall back
            // to other colours.
            for (int look = 0; look < 2; look++)
            {
                SupplyShopPanel.Open();
                game.Run(0.5f);
                Assert.Equal(notes == 0 ? TextUtils.problemColor : TextUtils.mainColor,
                    game.Find("buyButton[3]").GetInChildren<Label>()!.Colour);
                // The button's picture must agree with the text: with 0 notes the disabled one,
                // with 100 the green one.
                Assert.Equal(ButtonUtils.GetSpriteName(notes == 0 ? ButtonType.DisabledActive : ButtonType.GreenActive),
                    game.Find("buyButton[3]").Get<Image>()!.Sprite!.Name);
                ActivityManager.Close(false);
                game.Run(0.5f);
            }
        }
    }
}
