/*
 * Checks chests with random contents: the chances shown, the request that opens them, and the
 * reward panel with its timing, interruptions and refusals. Most tests begin with Open, which puts
 * crates into the bag, may type a number, and clicks the use button, so that a request is waiting
 * for its answer. The test then chooses the moment to reply with Drawn or to refuse. Run counts in
 * seconds, which matters because the opening takes time before the collect button appears.
 */
namespace Solvane.Game.Tests.Items;

public sealed class ChestTests : IDisposable
{
    private const string Crate = "bundle_crafting_loot";

    private readonly TestGame game = NewCity.Open();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_chances_of_every_chest_are_those_that_the_server_draws_by()
    {
        List<ItemMold> chests = [.. MoldManager.Get()!.GetMolds<ItemMold>()!.Where(one => one.contains_random is { Length: > 0 })];
        // All passes on an empty list, so this makes sure that there are chests to check. The
        // chances of each must add up to 1, to three decimal places.
        Assert.NotEmpty(chests);
        Assert.All(chests, chest => Assert.Equal(1, chest.contains_random!.Sum(one => one.chance), 3));

        game.Show<LootBoxPercentageInformationPanel>(PanelType.Popup).Init(MoldManager.Get()!.GetMold<ItemMold>(Crate));
        game.Step();
        Assert.Equal(("Possible find 1", "9.38%"), (game.Text("DropChanceHeader/nameText"), game.Text("DropChanceHeader/quantityText")));
        Assert.Equal("x 4", game.Text("scrollingPanel/BundleContentsComponent/quantityText"));
    }

    [Fact]
    public void Several_chests_open_at_once_and_show_equal_things_together()
    {
        Open(owned: 5, typed: "3");
        Assert.Equal($"/player/item?item_subtype={Crate}&quantity=3", Assert.Single(game.Server.Sent));
        Assert.Equal("3x Armory Crate", game.Text("headerLabel"));
        Assert.False(game.IsShown("LootBoxRewardPanel/collectButton"));

        game.Server.Reply(Drawn);
        game.Run(0.5f);
        // The answer alone isn't enough: half a second after it the chest is still opening. After
        // three seconds in all, the contents and the button are there.
        Assert.False(game.IsShown("LootBoxRewardPanel/collectButton"));
        game.Run(2.5f);
        Assert.Equal("You found", game.Text("headerLabel"));
        // Drawn holds the first reward twice, and its 8 pieces of plastic stand in one tile. With
        // leather as the second kind there are two tiles and no third.
        Assert.Equal(("Plastic", "x 8"), (game.Text("LootReward/nameText"), game.Text("LootReward/quantityText")));
        Assert.True(game.IsShown("LootReward[2]"));
        Assert.False(game.IsShown("LootReward[3]"));

        // The bag comes back without fading in anew.
        game.Click("LootBoxRewardPanel/collectButton");
        Assert.Equal(1, game.Find("InventoryPanel").GetInChildren<CanvasGroup>()!.Alpha);
    }

    /// <summary>
    /// One touch comes early in the opening and one late. In both cases the rewards show directly
    /// after the click, with no time run in between, and the sound has played once, so skipping
    /// neither drops nor repeats it.
    /// </summary>
    [Theory]
    [InlineData(0.1f)]
    [InlineData(1.6f)]
    public void A_touch_skips_to_what_is_in_the_chest_which_opens_with_one_sound(float seconds)
    {
        Open(owned: 1, typed: null);
        game.Server.Reply(Drawn);
        game.Run(seconds);
        game.Click("skipArea");
        Assert.Single(game.Sounds, "ui_item_lootbox");
        Assert.True(game.IsShown("LootBoxRewardPanel/collectButton"));
        Assert.True(game.IsShown("LootReward"));
    }

    /// <summary>
    /// The player leaves either after the answer has come or while it is still on its way. Both
    /// orders must end in the toast, or the player would never learn what the chest held.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_leaves_before_the_chest_is_open_is_told_in_passing(bool isDrawn)
    {
        Open(owned: 1, typed: null);
        if (isDrawn)
            game.Server.Reply(Drawn);
        game.Step(3);
        ActivityManager.Close(false);
        if (!isDrawn)
            game.Server.Reply(Drawn);
        game.Run(0.5f);
        Assert.Equal("Armory Crate", game.Text("toastAreaPanel/titleText"));
    }

    [Fact]
    public void A_chest_that_is_covered_meanwhile_opens_all_the_same()
    {
        Open(owned: 1, typed: null);
        // Covers the panel before the answer arrives, so the opening has to start, or go on, once
        // the box is closed.
        NotificationBox.Show("Title", "Message", NotificationBoxStyle.Info, NotificationButtonStyle.DefaultButtonOk);
        game.Server.Reply(Drawn);
        game.Run(0.5f);
        game.Click("NotificationBoxButton/button");
        game.Run(3);
        Assert.True(game.IsShown("LootBoxRewardPanel/collectButton"));
    }

    [Fact]
    public void The_store_counts_the_chests_that_are_left()
    {
        game.Player.Inventory.AddItem(Crate, 5, ignoreMax: true);
        game.Show<ItemsCategoryPanel>().PopulatePanel(ShopCategoryType.Chests);
        game.Run(0.2f);
        List<ScrollElementShopExpanded> rows = [];
        game.Find("ItemsCategoryPanel").GetAll(rows);
        SceneObject crate = rows.Find(row => row.GetItem()!.subtype == Crate)!.Object;
        Assert.Equal("You have: 5", Count());

        // Of 5 crates 2 are opened, which leaves 3, and the one added below makes 4. The store's
        // row must show the total after both changes.
        LootBoxRewardPanel.Open(game.Player.Inventory.Get(Crate)!, 2, ActionLocation.Shop);
        game.Run(0.1f);
        game.Server.Reply(Drawn);
        game.Step(3);
        // There was another one in them.
        game.Player.Inventory.AddItem(Crate, 1, ignoreMax: true);
        game.Step(2);
        game.Click("skipArea");
        game.Click("LootBoxRewardPanel/collectButton");
        game.Run(0.5f);
        Assert.Equal("You have: 4", Count());

        string Count()
        {
            List<Label> labels = [];
            // Includes inactive labels, so the count is found even if its label is switched off at
            // that moment.
            crate.GetAll(labels, inactive: true);
            return labels.Find(label => label.Object.Name == "itemNumHave")!.Text;
        }
    }

    [Fact]
    public void A_refusal_leads_back_to_the_bag()
    {
        Open(owned: 1, typed: null);
        game.Server.Refuse(Error.LookupNotFound);
        game.Run(0.5f);
        Assert.False(game.IsShown("LootBoxRewardPanel"));
        Assert.True(game.IsShown("InventoryPanel"));
    }

    /// <summary>
    /// Nothing typed, or 0, counts as 1; 7 is cut to the 5 owned; 250 is cut to 100 although 300
    /// are owned. For a single chest the request carries no quantity and ends with the subtype.
    /// </summary>
    [Theory]
    [InlineData("0", 5, 1)]
    [InlineData("", 5, 1)]
    [InlineData("7", 5, 5)]
    [InlineData("250", 300, 100)]
    public void No_more_chests_open_than_there_are(string typed, int owned, int opened)
    {
        Open(owned, typed);
        Assert.EndsWith(opened == 1 ? Crate : "quantity=" + opened, Assert.Single(game.Server.Sent));
    }

    [Fact]
    public void A_gift_leaves_the_number_that_is_being_written()
    {
        game.Player.Inventory.AddItem(Crate, 50, ignoreMax: true);
        game.Show<InventoryPanel>().UpdateInventoryList(MainShopCategoryType.Bundle);
        game.Step();
        InputField count = game.Find("useValue").Get<InputField>()!;
        game.Click("useValue");
        game.Type("1");
        // Looks for a different item of the crate's own category, so that its row joins the tab on
        // show. Then the list changes between the two key presses, and "12" proves that the field
        // kept its text and its focus.
        ItemMold crate = MoldManager.Get()!.GetMold<ItemMold>(Crate)!;
        game.Player.Inventory.AddItem(MoldManager.Get()!.GetMolds<ItemMold>()!
            .First(one => one != crate && one.category?.subtype == crate.category!.subtype).subtype, 1, ignoreMax: true);
        game.Step(3);
        game.Type("2");
        Assert.Equal("12", count.Text);
        Assert.True(game.IsShown("scrollView/ScrollElementInventory[2]/useValue"));
    }

    /// <summary>Plastic twice, and leather.</summary>
    private const string Drawn =
        $$"""{ "rewards": [{ "subtype": "{{Crate}}_1", "quantity": 2 }, { "subtype": "{{Crate}}_2", "quantity": 1 }] }""";

    /// <summary>
    /// Leaves the request sent but unanswered. With typed null the number field isn't touched; an
    /// empty string clears it and leaves it empty, which is a case of its own.
    /// </summary>
    private void Open(int owned, string? typed)
    {
        game.Player.Inventory.AddItem(Crate, owned, ignoreMax: true);
        game.Show<InventoryPanel>().UpdateInventoryList(MainShopCategoryType.Bundle);
        game.Step();
        if (typed != null)
        {
            game.Click("useValue");
            game.Press(KeyCode.Backspace);
            // The row looks again when something changes in the city, and leaves the field to the player.
            game.Player.Inventory.AddItem("boost_1h", 1, ignoreMax: true);
            game.Step(2);
            game.Type(typed);
        }

        game.Click("scrollView/ScrollElementInventory/useButton");
        game.Run(0.1f);
    }
}
