/*
 * Plays through the item store as a player would: buying what an upgrade lacks, opening a shelf at
 * a wanted item, the pass for high stakes, and the counters of food and oil. Each test opens its
 * own city, clicks controls by name, and lets the game run for half a second after a window opens
 * or changes before it reads. Purchases go to a fake server, which records the request and answers
 * when told to.
 */
namespace Solvane.Game.Tests.Items;

public sealed class StoreTests
{
    [Fact]
    public void What_an_upgrade_lacks_is_bought_from_the_shelf_that_its_arrow_leads_to()
    {
        using TestGame game = NewCity.Open();
        // Sets the scene before the window opens: from this level the upgrade asks for a Data
        // Disk, and the currency is there to pay for it.
        game.Home().GetStructureByBuildingSubtype("headquarters")!.Level = 14;
        game.Player.CurrencySet.SetCurrency("currency1", 1000, default);
        game.Click("Headquarters0");
        game.Click("Upgrade");
        game.Run(0.5f);
        List<RequirementPanel> requirements = [];
        game.Find("BaseConfirmPanel").GetAll(requirements);
        // Places in a path count from 1, while FindIndex counts from 0: a panel found at index 2
        // is RequirementPanel[3].
        int place =
            requirements.FindIndex(one => one.Object.GetInChildren<Label>()!.Text.StartsWith("Data Disk", StringComparison.Ordinal)) + 1;

        // It may stand further down in the list.
        game.Find($"RequirementPanel[{place}]/goToRequirementButton").Get<Button>()!.Clicked.Raise();
        game.Run(0.5f);
        Assert.Equal("Item store", game.Text("panelHeader"));
        game.Click("scrollView/buyButton");
        // What the player has stays bright, as it is paid from there.
        Assert.Equal((true, false), (game.IsShown("MultipleBuyItemPanel/shadeBelowHud"), game.IsShown("MultipleBuyItemPanel/shade")));
        // One press takes the quantity from 1 to 2, which the request below then carries.
        game.Click("plusButton");
        game.Click("MultipleBuyItemPanel/buyButton");
        Assert.Equal("/player/buy?item_subtype=core_data_disk&quantity=2&itemcosts_id=0", Assert.Single(game.Server.Sent));
        // The count on the shelf is read after the reply has been handled, and has to show both
        // disks.
        game.Server.Reply();
        game.Run(0.5f);
        Assert.Equal("You have: 2", game.Text("scrollView/itemNumHave"));

        game.Click("ItemsCategoryPanel/backButton");
        game.Run(0.5f);
        Assert.True(game.IsShown("BaseConfirmPanel"));
    }

    [Fact]
    public void The_shelf_begins_where_the_wanted_item_is_in_sight()
    {
        using TestGame game = NewCity.Open();
        ItemsPanel.OnCategoryButtonClickExternal(ShopCategoryType.CoreUpgrades);
        game.Run(0.5f);
        List<ScrollElementShopExpanded> rows = [];
        game.Find("ItemsCategoryPanel").GetAll(rows);
        string last = $"ScrollElementShopExpanded[{rows.Count}]/infoButton";
        // Makes sure that the last row starts out of sight. Otherwise the click after OpenAt would
        // succeed without any scrolling and prove nothing.
        Assert.Throws<InvalidOperationException>(() => game.Click(last));

        // The wanted item is the last on its shelf, so the list has to scroll for the same click
        // to work now.
        ItemsPanel.OpenAt(rows[^1].GetItem()!.subtype);
        game.Run(0.5f);
        game.Click(last);
        Assert.True(game.IsShown("ItemDetailsPanel"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_plays_for_high_stakes_already_is_sold_no_other_pass(bool isOpen)
    {
        using TestGame game = NewCity.Open();
        // Has to be set before the shelf opens. The pass is listed in both cases, and just its buy
        // button depends on the flag.
        game.Player.HighSpinEnabled = isOpen;
        ItemsPanel.OnCategoryButtonClickExternal(ShopCategoryType.Highspin);
        game.Run(0.5f);
        Assert.Equal("High Roller Pass", game.Text("scrollView/itemName"));
        Assert.Equal(!isOpen, game.IsShown("scrollView/buyButton"));
    }

    [Fact]
    public void A_counter_opens_its_currency_turns_to_it_and_closes_it()
    {
        using TestGame game = NewCity.Open();
        game.Click("foodPanel");
        game.Run(0.5f);
        // The label carries markup for its looks; the shortest match from "<" to ">" is cut out so
        // that the plain words can be compared.
        Assert.Equal("Stored: 12K / 90K", System.Text.RegularExpressions.Regex.Replace(game.Text("haveResourceValue"), "<.*?>", ""));
        Assert.Equal("30K Food", game.Text("scrollView/itemName"));

        // With the food shelf open, another counter switches the shelf; a second click on that
        // same counter closes the window and leaves no activity.
        game.Click("oilPanel");
        game.Run(0.5f);
        Assert.Equal("30K Oil", game.Text("scrollView/itemName"));
        game.Click("oilPanel");
        game.Run(0.5f);
        Assert.False(ActivityManager.HasActivity());
    }
}
