/*
 * Checks the wheel of the casino: the draw by the server, the payment, the free spin and the high
 * stakes. Spin opens the wheel and presses the button but leaves the request open, so that a test
 * can choose when the answer comes and whether it is a prize or a refusal. Prizes are counted
 * through Packs, before and after, since the wheel, the reward window and the toast must together
 * pay them exactly once.
 */
namespace Solvane.Game.Tests.Rewards;

public sealed class WheelTests : IDisposable
{
    /// <summary>
    /// The inventory key of what the draw below pays; if the two no longer match, the counts of
    /// before + 3 fail.
    /// </summary>
    private const string Food = "currency4_30k";

    /// <summary>Three packs of food.</summary>
    private const string Drawn = """{ "subtype": "spin_low_1", "quantity": 3 }""";

    private readonly TestGame game = NewCity.Open();

    /// <summary>
    /// A player without this item has no entry, which counts as 0.
    /// </summary>
    private int Packs => game.Player.Inventory.Get(Food)?.Quantity ?? 0;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_light_stops_at_what_the_server_has_drawn()
    {
        int before = Packs;
        Spin();
        Assert.Equal("/player/spin", Assert.Single(game.Server.Sent));
        game.Server.Reply(Drawn);
        // The answer is there, but the wheel still turns: no prize window after 1, one after 6.
        game.Run(1);
        Assert.False(game.IsShown("CasinoRewardPanel"));
        game.Run(5);
        Assert.True(game.IsShown("CasinoRewardPanel"));
        // A path without a number finds the first slot, and that is the one holding the drawn
        // prize. The light is told by the name of its border sprite.
        Assert.Equal("wheel_wedge_lit", game.Find("CasinoPanel/ring/CasinoRewardSlot/border").Get<Image>()!.Sprite!.Name);
        Assert.Equal(before + 3, Packs);

        game.Click("okButton");
        game.Run(0.5f);
        Assert.Equal("5K", game.Text("spinCostText"));
        Assert.True(game.IsEnabled("spinButton"));
    }

    [Fact]
    public void The_chances_on_the_wheel_are_those_that_the_server_draws_by()
    {
        game.Show<CasinoPanel>();
        // The chances are weights that need not add up to 1, so each is divided by their sum:
        // weights of 1 and 3 would read as 25% and 75%. The slots count from 1, the rewards from
        // 0, and both must be in the same order.
        double luck = game.Player.spinRewards.Sum(one => one.Chance);
        Assert.Equal(
            game.Player.spinRewards.Select(one => FormatUtils.DisplayDoublePercentage(one.Chance / luck)),
            game.Player.spinRewards.Select((_, index) => game.Text($"CasinoRewardSlot[{index + 1}]/chanceText")));
    }

    [Fact]
    public void A_touch_skips_to_the_prize()
    {
        Spin();
        game.Click("skipArea");
        // The touch comes before the answer, so there is no prize to skip to yet. Once the reply
        // is in, four steps are enough, where an untouched wheel would go on turning.
        game.Run(1);
        Assert.False(game.IsShown("CasinoRewardPanel"));
        game.Server.Reply(Drawn);
        game.Step(4);
        Assert.True(game.IsShown("CasinoRewardPanel"));
    }

    /// <summary>
    /// The answer may come before or after the window closes. Either way the packs must arrive at
    /// once, with a toast in place of the prize window.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_closes_the_window_while_it_turns_has_the_prize_as_soon_as_it_is_drawn(bool isDrawn)
    {
        int before = Packs;
        Spin();
        if (isDrawn)
            game.Server.Reply(Drawn);
        game.Run(0.5f);
        game.Click("CasinoPanel/closeButton");
        game.Run(0.5f);
        if (!isDrawn)
            game.Server.Reply(Drawn);
        game.Run(0.5f);
        Assert.Equal(before + 3, Packs);
        Assert.True(ToastAreaPanel.GetPanel()!.Get<ClaimRewardToastPanel>()!.Object.ActiveSelf);

        game.Show<CasinoPanel>();
        // As long as a whole turn takes in the first test, to prove that the wheel neither resumes
        // nor pays a second time.
        game.Run(6);
        Assert.False(game.IsShown("CasinoRewardPanel"));
        Assert.True(game.IsEnabled("spinButton"));
        Assert.Equal(before + 3, Packs);
    }

    [Fact]
    public void After_a_refusal_the_wheel_stands_still_and_can_be_turned_again()
    {
        Spin();
        game.Server.Refuse(Error.LookupNotFound);
        game.Run(0.5f);
        Assert.True(game.IsEnabled("spinButton"));
        Assert.False(game.IsShown("skipArea"));
        game.Click("highRollerTab");
        Assert.Contains("50K", game.Text("noHighRollerText"), StringComparison.Ordinal);
        Assert.False(game.IsShown("spinButton"));
        game.Click("passButton");
        game.Run(0.5f);
        Assert.Equal("High Roller Pass", game.Text("ItemsCategoryPanel/itemName"));
    }

    [Fact]
    public void Midnight_brings_a_free_spin_to_whoever_looks_at_the_wheel()
    {
        // The free spin of today counts as used, so the wheel asks for 5K.
        game.Player.LastFreeSpinTime = game.Session.Now;
        game.Show<CasinoPanel>();
        Assert.Equal("5K", game.Text("spinCostText"));
        // Waits until one second past midnight with the wheel open all the while, so the open
        // window has to change its price itself.
        game.Session.Wait(CommonTimeUtils.GetMidnight() - game.Session.Now + 1);
        game.Step(2);
        Assert.Equal("Free spin", game.Text("spinCostText"));
    }

    /// <summary>The store may answer only after the player has gone back to the wheel.</summary>
    [Fact]
    public void A_purchase_that_is_told_over_the_wheel_opens_the_high_stakes()
    {
        game.Show<CasinoPanel>();
        game.Click("highRollerTab");
        Assert.True(game.IsShown("noHighRoller"));
        game.Show<ShopPurchaseCompletePanel>(PanelType.Popup);
        // Set while the popup covers the wheel, so the wheel must read it again when Back uncovers
        // it.
        game.Player.HighSpinEnabled = true;
        ActivityManager.Back();
        game.Run(0.5f);
        Assert.Equal((false, true), (game.IsShown("noHighRoller"), game.IsShown("spinButton")));
    }

    /// <summary>As the game loads anew after a lost link, with all its windows.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_plays_for_high_stakes_finds_them_again_after_the_game_has_loaded_anew(bool hasPass)
    {
        game.Player.HighSpinEnabled = true;
        CasinoPanel left = game.Show<CasinoPanel>();
        game.Click("highRollerTab");
        Assert.Equal(("50K", true), (game.Text("spinCostText"), game.IsShown("freeSpinMark")));
        ActivityManager.Close(false);
        // Closing alone might keep the window for reuse. With its object destroyed, the chosen tab
        // can only come back from something kept outside it. Without the pass that choice must not
        // hold, and the wheel returns to the low stakes with their free spin.
        SceneObject.Destroy(left.Object);
        game.Step();
        game.Player.HighSpinEnabled = hasPass;
        game.Show<CasinoPanel>();
        Assert.Equal((hasPass ? "50K" : "Free spin", hasPass), (game.Text("spinCostText"), game.IsShown("freeSpinMark")));
    }

    private void Spin()
    {
        game.Show<CasinoPanel>();
        game.Run(0.3f);
        // Makes sure that the spin costs nothing, since the tests go on from there to the price of
        // 5K.
        Assert.Equal("Free spin", game.Text("spinCostText"));
        game.Click("spinButton");
    }
}
