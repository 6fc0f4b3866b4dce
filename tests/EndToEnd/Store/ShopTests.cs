/*
 * Drives the whole game through its interface to check what the shops, sales and rewards do as
 * days and festivals pass. Most tests start a RunningGame for a sample or new player, click
 * elements found by name, and wait with Until for answers that arrive later. Restart carries the
 * clock forward by some seconds and begins the game again, so scene and player must be awaited
 * before they are used. The test of ordinary packs uses a LinklessGame instead and enters at
 * chosen times. Owned and OpenShardsAsync serve the tests about shards and the season pass.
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
        // The free chest loses its button once it is taken, while the bought offer stays in place
        // with a countdown.
        Assert.False(game.IsShown("ShopPurchasableRewardComponent/buyButton"));
        Assert.True(game.IsShown("ShopPurchaseDailyComponent/countdownTimerText"));

        game.Restart(CommonTimeUtils.SecondsPerDay);
        // The manager is looked up anew at each check, as the lambda reads Instance each time. A
        // method group, as in the wait before, would stay bound to the instance found at the call.
        game.Until(() => GameScene.Get() != null && Player.GetCurrentPlayer() != null && PurchasingManager.Instance.IsReady());
        game.Run(1);
        OpenAndBuy();
        Assert.Empty(game.Notices);

        // Needs both the free chest and a daily offer to be there. The second call therefore
        // proves the return of both, since it goes through the same buttons as the first.
        void OpenAndBuy()
        {
            ShopPanel.Open(ShopShelf.DailyOffers);
            game.Run(0.5f);
            game.Click("ShopPurchasableRewardComponent/buyButton");
            game.Until(() => game.IsShown("PurchasableRewardCompletePanel"));
            game.Run(0.3f);
            game.Click("PurchasableRewardCompletePanel/okButton");
            game.Run(0.3f);
            game.BuyForMoney("ShopPurchaseDailyComponent");
        }
    }

    [Fact]
    public async Task An_open_shop_gets_its_new_offers_by_itself()
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        Open();
        game.BuyForMoney("ShopPurchaseDailyComponent");
        Assert.True(game.IsShown("ShopPurchaseDailyComponent/countdownTimerText"));

        // A minute short of a day, so that the countdown still runs when the shop opens and ends
        // while it is open.
        game.Restart(CommonTimeUtils.SecondsPerDay - 60);
        game.Until(() => GameScene.Get() != null && Player.GetCurrentPlayer() != null);
        Open();
        Assert.True(game.IsShown("ShopPurchaseDailyComponent/countdownTimerText"));
        // Nothing is opened or clicked here: the row has to change from countdown to offer by
        // itself.
        game.Until(() => !game.IsShown("ShopPurchaseDailyComponent/countdownTimerText"), frame: 1);
        game.BuyForMoney("ShopPurchaseDailyComponent");
        Assert.Empty(game.Notices);

        void Open()
        {
            game.Until(PurchasingManager.Instance.IsReady);
            game.Run(1);
            ShopPanel.Open(ShopShelf.DailyOffers);
            game.Run(0.5f);
        }
    }

    /// <summary>What was bought arrives a moment after the shop has heard of it.</summary>
    [Fact]
    public async Task The_pass_of_a_season_is_sold_once()
    {
        await using RunningGame game = await OpenShardsAsync();
        Assert.True(IsOffered());
        // Starts the purchase by its subtype without clicking a row, so the result does not depend
        // on where the pass stands on the shelf.
        PurchasingUtils.HandlePurchase(SharedPlayerUtils.GetInstanceManager()!.Shop.GetPurchase("season_pass"), null);
        game.Pay();
        // Waits for the panel and the premium entry together, because the panel alone would not
        // show that the player has the pass.
        game.Until(
            () => game.IsShown("ShopPurchaseCompletePanel") && Player.GetCurrentPlayer()!.battlePassContrib.Exists(one => one.Premium));
        game.Run(0.5f);
        // Only the beginning is compared, as the time left that follows changes with the moment of
        // the test.
        Assert.StartsWith("Season pass: 0 of 20 extra prizes reached, paid out in ", game.Text("placeNote"), StringComparison.Ordinal);
        Assert.False(IsOffered());

        bool IsOffered()
        {
            // Reads the rows that the open panel holds now. A row without a purchase yields null,
            // and the comparison with true counts it as not being the pass.
            List<ShopPurchaseBaseComponent> rows = [];
            UIController.Window<ShopPanel>()!.Object.GetAll(rows);
            return rows.Exists(one => one.GetPurchase()?.IsSeasonPass() == true);
        }
    }

    [Fact]
    public async Task Shards_for_two_weeks_come_once_a_day()
    {
        await using RunningGame game = await OpenShardsAsync();
        game.BuyForMoney("ShopPurchaseTrickleComponent");
        game.Until(() => game.IsShown("ShopPurchaseTrickleComponent/runningText"));
        Assert.False(game.IsShown("ShopPurchaseTrickleComponent/buyButton"));

        Restart(CommonTimeUtils.SecondsPerDay);
        game.Until(() => game.IsShown("DailyShardBoosterRewardPanel"));
        Assert.Equal("Day 1 / 14", game.Text("dayText"));
        // Taken while the panel is open and before the click, so the 100 more can come only from
        // collecting.
        long before = Owned();
        game.Run(0.3f);
        game.Click("DailyShardBoosterRewardPanel/collectButton");
        game.Run(1);
        Assert.Equal(before + 100, Owned());
        game.AssertInStep();

        // One second later it is still the same day, so neither the panel nor another 100 shards
        // may come.
        Restart(1);
        game.Run(1);
        Assert.False(game.IsShown("DailyShardBoosterRewardPanel"));
        Assert.Equal(before + 100, Owned());

        // The next day begins while the player is here.
        Restart(Player.GetCurrentPlayer()!.GetNextDailyRewardTime() - 10);
        // The restart left ten seconds of the day. After three of them at most seven remain, so
        // the panel must not be there yet.
        game.Run(3);
        Assert.False(game.IsShown("DailyShardBoosterRewardPanel"));
        // News of attacks would go first.
        ActivityManager.Close(false);
        // Twelve seconds outlast the seven that are left, so the day changes during this wait.
        game.Wait(12);
        game.Until(() => game.IsShown("DailyShardBoosterRewardPanel"));
        Assert.Equal("Day 2 / 14", game.Text("dayText"));
        game.Run(0.5f);
        // Closing the panel with Escape has to bring the shards just as the button does: the total
        // rises from before + 100 to before + 200.
        game.Press(KeyCode.Escape);
        game.Run(1);
        Assert.Equal(before + 200, Owned());
        game.AssertInStep();

        // The last day ends while the player looks at the shop.
        game.Prepare(player => player.BonusDailyExpireTime = TimerManager.GetServerTimeSeconds() + 30);
        // The shop opens within the 30 seconds that remain, so the row first shows the running
        // offer and must turn into one for sale while it is on view.
        ShopPanel.Open(ShopShelf.Shards);
        game.Run(0.5f);
        Assert.False(game.IsShown("ShopPurchaseTrickleComponent/buyButton"));
        game.Until(() => game.IsShown("ShopPurchaseTrickleComponent/buyButton"), frame: 1);

        void Restart(float seconds)
        {
            // The restart returns before scene and player are there, and what follows reads the
            // player without a check for null.
            game.Restart(seconds);
            game.Until(() => GameScene.Get() != null && Player.GetCurrentPlayer() != null);
        }
    }

    [Fact]
    public async Task Shards_that_nobody_has_taken_come_as_their_day_ends()
    {
        await using RunningGame game = await OpenShardsAsync();
        game.BuyForMoney("ShopPurchaseTrickleComponent");
        game.Until(() => game.IsShown("ShopPurchaseTrickleComponent/runningText"));
        // Taken once, before the first daily share, so the totals below add up: 100 after one day
        // has ended, 200 after two.
        long before = Owned();
        RestartBeforeMidnight(CommonTimeUtils.SecondsPerDay);
        // Fifteen seconds of the day are left and twenty pass. Nobody clicks the button, yet the
        // first 100 shards must arrive and the panel must go on to the second day.
        game.Wait(20);
        Assert.Equal(before + 100, Owned());
        AssertOffers("Day 2 / 14");
        game.AssertInStep();

        // About five seconds of the second day have passed by now. Without a further day added,
        // the restart lands 15 seconds before the end of that same day.
        RestartBeforeMidnight(0);
        // Lays another window over the reward. The shards must come all the same, and the change
        // of day must not push that window away.
        ActivityManager.Show(UIController.Window<VipPanel>(), false);
        game.Wait(20);
        Assert.Equal((before + 200, true), (Owned(), game.IsShown("VipPanel")));
        AssertOffers("Day 3 / 14");

        // GetNextDailyRewardTime gives the seconds left until the next reward, so this restarts 15
        // seconds before a day ends. With 0 it is the current day, with SecondsPerDay the one
        // after it.
        void RestartBeforeMidnight(long later)
        {
            game.Restart(Player.GetCurrentPlayer()!.GetNextDailyRewardTime() + later - 15);
            game.Until(() => game.IsShown("DailyShardBoosterRewardPanel"));
        }

        // News of attacks may lie over it, too.
        void AssertOffers(string day)
        {
            // Closes one window after another until the reward is on top. This relies on the
            // reward being open somewhere beneath them.
            while (!game.IsShown("DailyShardBoosterRewardPanel"))
            {
                ActivityManager.Close(false);
                game.Run(0.5f);
            }

            Assert.Equal(day, game.Text("dayText"));
        }
    }

    [Fact]
    public async Task The_best_sale_opens_by_itself_once()
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        // Nothing else greets the player today.
        game.Do(new CollectDailyRewardTask());
        // No news can have a higher id than this, so all of it counts as shown and none opens
        // before the sale.
        StoredSettings.LastNewsIdShown.Value = int.MaxValue;
        DailyGreeting.IsWanted = true;
        game.Until(() => game.IsShown("FullScreenSaleWindow"));
        // The setting keeps the subtype of the sale that was shown, which is how the same offer is
        // found again further down.
        Assert.Equal(("BUILDER’S PACK", "welcome_builder"), (game.Text("nameOfSale"), StoredSettings.LastSaleShown.Value));
        game.Run(0.3f);
        game.Click("FullScreenSaleWindow/closeButton");
        game.Run(0.3f);
        Assert.False(game.IsShown("FullScreenSaleWindow"));

        // Who asks for it does not wait, as what opens by itself does after a way across the map, and has seen it then.
        ActivityQueue.HoldFor(MapJump.SecondsToLook);
        Sale offer = Player.GetCurrentPlayer()!.sales.Find(one => one.subtype == StoredSettings.LastSaleShown.Value)!;
        // Prepares the window as one that opens by itself, while the queue is held. The click that
        // follows asks for the same sale and must show it within 0.3 seconds.
        UIController.Window<FullScreenSaleWindow>()!.Init(offer, isAsked: false);
        game.Click("offer/hudButton");
        game.Run(0.3f);
        Assert.True(game.IsShown("FullScreenSaleWindow"));
        game.Click("FullScreenSaleWindow/closeButton");
        // Runs until the hold is over. If the queued opening were still pending, the window would
        // come back now.
        game.Run(MapJump.SecondsToLook);
        Assert.False(game.IsShown("FullScreenSaleWindow"));
    }

    [Fact]
    public async Task Festivals_have_packs_and_a_page_of_their_own()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync();
        game.Until(() => GameScene.Get() != null && Player.GetCurrentPlayer() != null);
        // The festival begins while the player is here.
        game.Restart((350.5f * CommonTimeUtils.SecondsPerDay) - 60);
        game.Until(() => GameScene.Get() != null && Player.GetCurrentPlayer() != null);
        game.Run(5);
        DailyGreeting.IsWanted = true;
        // The sale has to join the player's list while the game runs, before the greeting can open
        // its page.
        game.Until(() => Player.GetCurrentPlayer()!.sales.Exists(sale => sale.TargetPurchase == "christmas_prototype_pack"), frame: 1);
        game.Until(() => game.IsShown("FullScreenSalePanel"));
        CheckPage();

        // After this restart the page is opened from the button on the main screen, and must look
        // just as it did when it came by itself.
        game.Restart();
        game.Until(() => GameScene.Get() != null && Player.GetCurrentPlayer() != null);
        game.Run(1);
        game.Click("offer/hudButton");
        game.Run(0.3f);
        CheckPage();

        // What is cheaper on such a day tells there by how much.
        var cheaper = (Sale)MoldManager.Get()!.FindMold<SaleMold>("currency5_shortage_pack")!;
        cheaper.ExpireTime = TimerManager.GetServerTimeSeconds() + 60;
        // The sale takes its price from another product, and the page has to work out the discount
        // from it: 75% off at $4.99 means an ordinary price of about $20.
        cheaper.SkuOverwrite = "mf_mini_builder_pack";
        UIController.Window<FullScreenSalePanel>()!.Show(cheaper, isAsked: true);
        game.Run(0.3f);
        Assert.Equal(("$4.99", "75% off"), (game.Text("FullScreenSalePanel/priceText"), game.Text("blackPercentageLabel")));
        Assert.Equal("button_red_reg", game.Find("FullScreenSalePanel/buyButton").Get<Image>()!.Sprite!.Name);

        // Leaves the page closed, so that it can be opened and checked again in another way.
        void CheckPage()
        {
            Assert.Equal((true, "CHRISTMAS PACK"), (game.IsShown("FullScreenSalePanel"), game.Text("nameOfSale")));
            Assert.Equal(("4,000", "Bonus shards: 4,000"),
                (game.Text("FullScreenSalePanel/shards"), game.Text("FullScreenSalePanel/listKeeperRewards")));
            game.Click("FullScreenSalePanel/closeButton");
            game.Run(0.3f);
            Assert.False(game.IsShown("FullScreenSalePanel"));
        }
    }

    [Fact]
    public void There_is_a_pack_on_every_ordinary_day_and_none_in_the_way_of_a_festival()
    {
        using var game = new LinklessGame();
        // The packs for newcomers are over by then.
        game.EnterAt(game.Now + (8 * CommonTimeUtils.SecondsPerDay));
        var packs = new List<string> { FindPack().subtype };
        // Adds four packs, each a week after the one before, so the list holds five with the
        // first.
        for (int week = 1; week <= 4; week++)
        {
            game.EnterAt(game.Now + (7 * CommonTimeUtils.SecondsPerDay));
            packs.Add(FindPack().subtype);
        }

        // The packs take turns in a round of four weeks: the five samples hold four different
        // ones, and the fifth equals the first.
        Assert.Equal((4, packs[0]), (packs.Distinct().Count(), packs[4]));

        game.EnterAt(new DateTimeOffset(2030, 10, 22, 12, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds());
        // The ordinary pack ends exactly two days from here. The next entry, three days on,
        // therefore finds the festival's pack and no leftover beside it.
        Assert.Equal(2 * CommonTimeUtils.SecondsPerDay, FindPack().ExpireTime - game.Now);
        game.EnterAt(game.Now + (3 * CommonTimeUtils.SecondsPerDay));
        Assert.Equal("halloween_pack", FindPack().subtype);

        // Does the check as well as the search: Assert.Single fails if no pack is running, and
        // also if two run at once.
        Sale FindPack() => Assert.Single(Player.GetCurrentPlayer()!.sales, one => one.ExpireTime > game.Now);
    }

    [Fact]
    public async Task Whoever_wants_news_by_mail_gets_shards_once()
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        game.Run(1);
        OpenSettings();
        game.Click("joinMailingListButton");
        game.Run(0.5f);
        InputField field = game.Find("emailField").Get<InputField>()!;
        long before = Player.GetCurrentPlayer()!.CurrencySet.Quantity(SharedCurrencyDefines.PremiumCurrencySubtype);

        // Nothing follows the @, so the address is turned down at once, without waiting for an
        // answer.
        field.Text = "mira@";
        game.Click("signUpButton");
        Assert.True(game.IsShown("emailInvalidLitePanel"));

        field.Text = "mira@example.com";
        game.Click("signUpButton");
        // The shards come with the server's answer, so the test waits for the sum instead of
        // reading it right after the click.
        game.Until(() => Player.GetCurrentPlayer()!.CurrencySet.Quantity(SharedCurrencyDefines.PremiumCurrencySubtype) == before + 100);
        game.Run(0.5f);
        Assert.False(game.IsShown("MailingListPanel"));
        // The settings are opened again because the button must be gone on a fresh look, too.
        // Without it there is no way here to a second reward.
        OpenSettings();
        Assert.False(game.IsShown("joinMailingListButton"));

        void OpenSettings()
        {
            ActivityManager.NewActivity(UIController.Window<SettingsPanel>()!, false);
            game.Run(0.5f);
            game.Click("generalTab");
            game.Run(0.3f);
        }
    }

    [Fact]
    public async Task A_content_pack_is_bought_in_its_store_and_claimed_here()
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        // Without a linked account the shelf offers no purchase but a way to the settings, where
        // the account can be linked.
        game.Prepare(player => player.SteamId = null);
        game.Run(1);
        ShopPanel.Open(ShopShelf.Bundles);
        game.Run(0.5f);
        game.Click("steamDlcButton");
        game.Run(0.5f);
        game.Click("accountLinkButton");
        game.Run(0.5f);
        Assert.True(game.IsShown("SettingsPanel"));

        // A player without a name of their own has a number.
        game.Prepare(player => (player.SteamId, player.Name) = ("mira", "1"));
        ShopPanel.Open(ShopShelf.Bundles);
        game.Run(0.5f);
        game.Click("steamDlcButton");
        game.Until(() => game.IsShown("ShopPurchaseSteamDlcComponent/buyButton"));
        game.Run(0.5f);
        Claim("ShopPurchaseSteamDlcComponent");
        game.Until(() => game.IsShown("ShopPurchaseCompletePanel"));
        game.Run(0.3f);
        game.Click("ShopPurchaseCompletePanel/okButton");
        game.Until(() => game.IsShown("ShopPurchaseSteamDlcComponent/dlcClaimedBy"));
        // The name is only the number "1", so the row shows it as Player#1.
        Assert.Equal("Claimed by Player#1", game.Text("dlcClaimedBy"));

        // With a second's delay the shop is closed before the answer to the claim arrives. The
        // panel of the finished purchase must still come, and without a notice.
        game.Server.Switches.ReplyDelay = TimeSpan.FromSeconds(1);
        Claim("ShopPurchaseSteamDlcComponent[2]");
        ActivityManager.Close(false);
        game.Until(() => game.IsShown("ShopPurchaseCompletePanel"));
        Assert.Empty(game.Notices);

        // The row is the name of a component, with an index such as [2] for the second of its
        // kind. The names of its buttons are appended to it.
        void Claim(string row)
        {
            game.Click(row + "/buyButton");
            game.Pay();
            // Paying does not yet give the goods. It turns the buy button into a claim button, and
            // the claim has to be confirmed once more.
            game.Until(() => game.IsShown(row + "/claimButton"));
            game.Run(0.3f);
            game.Click(row + "/claimButton");
            game.Run(0.5f);
            game.Click("DLCConfirmPanel/okButton");
        }
    }

    /// <summary>
    /// Looks the player up at each call, so it can be used on both sides of a restart.
    /// </summary>
    private static long Owned() => Player.GetCurrentPlayer()!.CurrencySet.Quantity(SharedCurrencyDefines.PremiumCurrencySubtype);

    /// <summary>A grown player looks at the shop's shards, and what else costs money.</summary>
    private static async Task<RunningGame> OpenShardsAsync()
    {
        // The caller owns the game that is returned and has to dispose of it, which the tests do
        // with await using.
        RunningGame game = await RunningGame.StartSamplePlayerAsync();
        // Purchases must be ready before the shelf is opened, as its rows are for sale for money.
        game.Until(PurchasingManager.Instance.IsReady);
        game.Run(1);
        ShopPanel.Open(ShopShelf.Shards);
        game.Run(0.5f);
        return game;
    }
}
