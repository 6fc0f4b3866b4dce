/*
 * Follows a purchase from PurchasingUtils.HandlePurchase over the till and the server to the
 * goods. game.Pay pays an order the client has made, while a StorePayTask run directly pays
 * without the PurchasingManager knowing of it. Restarts, delays, doubts and kicks then break in,
 * and the tests compare Owned with the amount before and look at OpenPayments and the thanks. A
 * purchase can be made only once the manager is ready: InitializeAsync waits for that, and tests
 * that buy after a restart wait again.
 */
using Solvane.Engine;
using Solvane.LocalServer;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>From the buy button over the store to the goods: whatever breaks in between, what was paid for comes once.</summary>
public sealed class PurchaseTests : PlayedTests
{
    private const string Pack = "shards_500";
    /// <summary>
    /// What one Pack gives. Goods that came twice would show as 1000 more instead of 500.
    /// </summary>
    private const long Shards = 500;

    public override async Task InitializeAsync()
    {
        await base.InitializeAsync();
        // The base has to start the game first, as there is no manager to wait for without it.
        game.Until(PurchasingManager.Instance.IsReady);
    }

    [Fact]
    public void What_is_paid_for_comes_once()
    {
        long before = Owned();
        int unread = Player.GetCurrentPlayer()!.GetNotificationUnreadCount();
        // Successes and failures go into one list in the order they come, so its length tells how
        // many purchases have ended. A failure without a reason is kept as an empty text.
        List<string> ends = [];
        PurchasingManager.Instance.OnBuySuccess += (purchase, _) => ends.Add(purchase.subtype);
        PurchasingManager.Instance.OnBuyFailed += (_, reason) => ends.Add(reason ?? "");

        Buy();
        // A second order is refused while the first is open, and must not be reported as an end:
        // ends[1] has to be the later success, which leaves room for only one failure before it.
        Assert.Equal(BuyResultType.Fail, PurchasingUtils.HandlePurchase(Find(), null, null, null, null));
        game.Run(0.3f);
        // Two boxes have to be answered, with a pause for each, before the purchase counts as
        // given up.
        game.Click("NotificationBox[2]/NotificationBoxButton/button");
        game.Run(0.3f);
        game.Click("NotificationBoxButton[1]/button");
        game.Until(() => ends.Count == 1);
        Assert.Contains("ui_error", game.Sounds);
        Assert.False(PurchasingManager.Instance.IsAnyPurchaseInProgress());
        Assert.Equal(before, Owned());
        // The player has only changed their mind.
        Assert.Empty(game.Errors);

        Buy();
        game.Pay();
        game.Until(() => ends.Count == 2 && Owned() > before);
        Assert.Contains("ui_buy", game.Sounds);
        // Leaves time for goods that come twice, before the amount is checked.
        game.Run(1);
        Assert.Equal((Pack, before + Shards), (ends[1], Owned()));
        Assert.True(game.IsShown("ShopPurchaseCompletePanel"));
        Assert.Empty(PurchasingManager.Instance.OpenPayments);
        // The goods came through the inbox, which has nothing to say of them.
        Assert.Equal(unread, Player.GetCurrentPlayer()!.GetNotificationUnreadCount());

        // Orders the pack and lets the box for it open, which the next step answers.
        void Buy()
        {
            Assert.Equal(BuyResultType.Success, PurchasingUtils.HandlePurchase(Find(), null, null, null, null));
            game.Run(0.3f);
        }
    }

    [Fact]
    public void Goods_that_take_their_time_are_announced()
    {
        // Four seconds without a reply are long enough for the pending panel to open before the
        // goods are there.
        game.Server.Switches.ReplyDelay = TimeSpan.FromSeconds(4);
        Assert.Equal(BuyResultType.Success, PurchasingUtils.HandlePurchase(Find(), null, null, null, null));
        game.Pay();
        game.Until(() => game.IsShown("ShopPurchasePendingPanel"), frame: 0.1f);
        // Whoever wants more meanwhile is asked to wait, and no longer than that.
        PurchasingUtils.HandlePurchase(Find(), null);
        game.Run(0.3f);
        Assert.True(game.IsShown("NotificationBox"));
        game.Until(() => game.IsShown("ShopPurchaseCompletePanel"));
        game.Run(1.5f);
        // Nothing has been clicked, so both windows must have closed by themselves once the goods
        // came.
        Assert.Equal((false, false), (game.IsShown("ShopPurchasePendingPanel"), game.IsShown("NotificationBox")));
    }

    /// <summary>The message that says so is the only way on.</summary>
    [Fact]
    public void Nobody_is_told_to_wait_for_goods_once_the_session_is_over()
    {
        game.Server.Switches.ReplyDelay = TimeSpan.FromSeconds(1);
        PurchasingUtils.HandlePurchase(Find(), null);
        game.Pay();
        // The payment is known but not settled, held up by the delayed reply; the kick has to fall
        // into this gap.
        game.Until(() => PurchasingManager.Instance.OpenPayments.Count == 1);
        game.Server.Kick();
        game.Until(() => game.Notices.Count == 1);
        // Long enough for the panel to open if it were still going to.
        game.Run(3);
        Assert.False(game.IsShown("ShopPurchasePendingPanel"));
    }

    [Fact]
    public void What_was_paid_before_the_game_ended_comes_at_the_next_start()
    {
        string[] packs = [Pack, "shards_1100"];
        long before = Owned();
        // Paid without the client's own till, so the goods can come only when the next start asks
        // for open payments.
        foreach (string pack in packs)
            game.Run(new StorePayTask("mf_" + pack, pack));
        game.Restart();
        // Both packs together bring 500 + 1100 = 1600.
        game.Until(() => GameScene.Get() != null && Player.GetCurrentPlayer() != null && Owned() == before + Shards + 1100);
        // Each pack is thanked for in a panel of its own. In a set, thanks for the same pack twice
        // would leave one name and fail the count below.
        HashSet<string> thanks = [];
        foreach (string _ in packs)
        {
            game.Until(() => game.IsShown("ShopPurchaseCompletePanel"));
            game.Run(0.5f);
            thanks.Add(game.Text("ShopPurchaseCompletePanel/itemName"));
            game.Click("ShopPurchaseCompletePanel/okButton");
            game.Run(0.5f);
        }

        Assert.Equal(packs.Length, thanks.Count);
    }

    /// <summary>The answers take longer than the player needs to see the city.</summary>
    [Fact]
    public void What_was_paid_before_the_game_ended_is_not_offered_while_it_is_on_its_way()
    {
        game.EnterCity();
        // Nothing else greets the player at the next start.
        game.Do(new CollectDailyRewardTask());
        // With the highest possible id stored, no news can be newer than what was shown.
        StoredSettings.LastNewsIdShown.Value = int.MaxValue;
        game.Run(new StorePayTask("mf_mini_builder_pack", "mini_builder_pack"));
        game.Restart();
        DailyGreeting.IsWanted = true;
        game.Until(() => GameSession.GetCurrentSession()?.IsPlayerInitialised() == true);
        // Set only once the player is there, so that the sign-in is not held up but the answers
        // about the payment are.
        game.Server.Switches.ReplyDelay = TimeSpan.FromSeconds(4);
        // Whatever opens first is judged: if an offer came before the thanks, the next line would
        // fail.
        game.Until(() => ActivityManager.HasActivity());
        Assert.True(game.IsShown("ShopPurchaseCompletePanel"));
    }

    /// <summary>The server has booked it, and the game was closed before the goods arrived.</summary>
    [Fact]
    public void What_came_while_the_game_was_closed_is_thanked_for_once()
    {
        game.EnterCity();
        (long uid, long before) = (Player.GetCurrentPlayer()!.UniqueId, Owned());
        game.Restart(60, () => game.Server.Change(store => game.Server.World.Visit(store, uid, player =>
        {
            JsonData goods = MoldManager.Get()!.FindMold<PurchaseMold>(Pack)!.reward!.Write(MoldManager.Get());
            // An offer has doubled them.
            goods["currencies"]![0]![WireWords.Quantity] = 2 * Shards;
            // The notice names the pack and carries the goods themselves, so the doubled amount
            // counts and not the one of the mold.
            Inbox.Tell(store, player, NotificationType.Misc, NotificationSource.Purchase, new Report()
                .Add(NotificationWords.PurchaseSubtype, Pack).Give(goods, RewardSource.Purchase));
        })));
        game.Until(() => game.IsShown("ShopPurchaseCompletePanel"));
        Assert.Equal(before + (2 * Shards), Owned());
        List<Label> labels = [];
        game.Find("ShopPurchaseCompletePanel").GetAll(labels);
        // 2 × 500 makes 1,000: the panel has to show what came, not what the pack holds by itself.
        Assert.Contains(labels, label => label.Text == "1,000 Shards");
        game.EnterCity();

        game.Restart();
        game.EnterCity();
        game.Run(1);
        // A further start must bring neither the thanks nor the goods again.
        Assert.False(game.IsShown("ShopPurchaseCompletePanel"));
        Assert.Equal(before + (2 * Shards), Owned());
    }

    /// <summary>The first payment has not been heard of here, so the player tries once more.</summary>
    [Fact]
    public void What_is_paid_for_already_is_not_paid_again()
    {
        game.Run(1);
        long before = Owned();
        game.Run(new StorePayTask("mf_" + Pack, Pack));
        PurchasingUtils.HandlePurchase(Find(), null);
        game.Pay();
        // Two tries to pay, but the goods of one: 500 more, not 1000.
        game.Until(() => game.IsShown("ShopPurchaseCompletePanel") && Owned() == before + Shards);
        // A second payment left open would bring its goods at this start, so the amount is checked
        // once more afterwards.
        game.Restart();
        game.EnterCity();
        game.Run(1);
        Assert.Equal(before + Shards, Owned());
    }

    /// <summary>The player hears of it, and need neither pay again nor do anything else.</summary>
    [Fact]
    public void What_was_paid_for_with_a_doubted_receipt_comes_at_the_next_start()
    {
        game.Run(1);
        long before = Owned();
        // Only one receipt is doubted, so the try at the next start goes through.
        game.Server.Switches.ReceiptsToDoubt = 1;
        PurchasingUtils.HandlePurchase(Find(), null);
        game.Pay();
        game.Until(() => game.IsShown("NotificationBox"));
        Assert.False(PurchasingManager.Instance.IsAnyPurchaseInProgress());
        // The payment stays open although the purchase has ended, which is what lets the next
        // start deliver the goods.
        Assert.Equal((1, before), (PurchasingManager.Instance.OpenPayments.Count, Owned()));

        game.Restart();
        game.Until(() => game.IsShown("ShopPurchaseCompletePanel") && Owned() == before + Shards);
        game.Run(1);
        Assert.Equal(before + Shards, Owned());
    }

    /// <summary>
    /// The store calls it by a name that is no purchase of the game, and this device doesn't remember having asked for it.
    /// </summary>
    [Fact]
    public void An_offer_with_a_store_name_of_its_own_comes_on_another_device_too()
    {
        const string Offered = "mini_builder_pack";
        // Only the sale connects this store name with mini_builder_pack. It is set through
        // game.Visit and not on the client's own player.
        game.Visit(Player.GetCurrentPlayer()!.UniqueId,
            player => player.sales.Find(one => one.TargetPurchase == Offered)!.SkuOverwrite = "mf_builder_half_price");
        long before = Owned();
        game.Run(new StorePayTask("mf_builder_half_price", Offered));
        game.Restart();
        game.Until(() => GameScene.Get() != null && Player.GetCurrentPlayer() != null && Owned() > before);
        game.Until(() => game.IsShown("ShopPurchaseCompletePanel"));
    }

    [Fact]
    public void What_was_paid_just_before_the_game_had_to_load_anew_comes_afterwards()
    {
        long before = Owned();
        PurchasingUtils.HandlePurchase(Find(), null);
        game.Pay();
        // Waits for the moment when the payment is known but its goods are not yet settled, and
        // loads the game anew right then.
        game.Until(() => PurchasingManager.Instance.OpenPayments.Count == 1);
        GameManager.Instance.RestartGame();
        game.Run(0.5f);
        game.Until(() => GameScene.Get() != null && Player.GetCurrentPlayer() != null && Owned() == before + Shards);
        game.Run(1);
        Assert.Equal(before + Shards, Owned());
        // The payment has been closed along with the goods, so no later start can bring them
        // again.
        Assert.Empty(PurchasingManager.Instance.OpenPayments);
    }

    [Fact]
    public void A_large_purchase_tells_that_it_opens_the_high_stakes()
    {
        Player player = Player.GetCurrentPlayer()!;
        // Switched off first, so that it can be true at the end only through the purchase.
        player.HighSpinEnabled = false;
        // Takes the first purchase of tier 50 or above that needs no unlocking, and throws if the
        // shop has none.
        Purchase large = SharedPlayerUtils.GetInstanceManager()!.Shop.GetPurchases().Values.First(
            one => one.Tier >= 50 && !one.RequireUnlock);
        PurchasingUtils.HandlePurchase(large, null);
        game.Pay();
        game.Until(() => game.IsShown("ShopPurchaseCompletePanel"));
        List<Label> labels = [];
        game.Find("ShopPurchaseCompletePanel").GetAll(labels);
        Assert.Contains(labels, label => label.Text == LanguageContext.GetText("high_roller_unlock"));
        Assert.True(player.HighSpinEnabled);
    }

    [Fact]
    public void An_offer_for_the_games_own_currency_is_paid_with_it()
    {
        const string food = "currency4";
        Player player = Player.GetCurrentPlayer()!;
        Sale sale = player.sales.Find(one => one.TargetPurchase == "mini_builder_pack")!;
        Purchase pack = SharedPlayerUtils.GetInstanceManager()!.Shop.GetPurchase(sale.TargetPurchase)!;
        long stock = player.CurrencySet.Quantity(food);

        // One more than the player has, so the client refuses by itself. With a stock of 100 the
        // price is 101.
        sale.costs.Add(new Cost("currency", food, stock + 1));
        Buy(BuyResultType.Fail, told: true);

        // The server does not know of this price.
        sale.costs[0].Quantity = 10;
        // The client finds ten affordable and reports Success. The refusal comes afterwards as a
        // box, and the stock has to be whole again.
        Buy(BuyResultType.Success, told: true);
        Assert.Equal(stock, player.CurrencySet.Quantity(food));

        // Now both sides know the same price, so the purchase goes through and a stock of 100 ends
        // at 90.
        game.Visit(player.UniqueId, served =>
        {
            served.sales.Find(one => one.TargetPurchase == sale.TargetPurchase)!.costs.Add(new Cost("currency", food, 10));
        });
        Buy(BuyResultType.Success, told: false);
        game.Until(() => game.IsShown("ShopPurchaseCompletePanel"));
        game.AssertInStep();
        Assert.Equal((stock - 10, true), (player.CurrencySet.Quantity(food), sale.Purchased));

        // Here told says whether a box has to appear. It is clicked away so that the next order
        // does not meet it.
        void Buy(BuyResultType expected, bool told)
        {
            Assert.Equal(expected, PurchasingUtils.HandlePurchase(pack, sale, null, null, null));
            if (told)
                game.Until(() => game.IsShown("NotificationBox"));
            game.Run(0.5f);
            Assert.Equal(told, game.IsShown("NotificationBox"));
            if (told)
                game.Click("NotificationBoxButton[1]/button");
            game.Run(0.5f);
        }
    }

    /// <summary>The game still asks then what was paid for earlier, and must not hear of this payment too.</summary>
    [Fact]
    public void Whoever_buys_right_after_the_start_reads_of_no_failure()
    {
        game.Restart();
        game.Until(() => GameSession.GetCurrentSession()?.IsPlayerInitialised() == true);
        // Each exchange now takes 0.8 seconds, so the question about earlier payments can still be
        // open while this one is paid. It is set after the sign-in, which is not slowed.
        game.Server.Switches.Link = new SlowLink(up: TimeSpan.FromSeconds(0.4), down: TimeSpan.FromSeconds(0.4));
        game.Until(PurchasingManager.Instance.IsReady);
        List<string?> failures = [];
        PurchasingManager.Instance.OnBuyFailed += (_, reason) => failures.Add(reason);
        long before = Owned();
        Assert.Equal(BuyResultType.Success, PurchasingUtils.HandlePurchase(Find(), null, null, null, null));
        game.Pay();
        game.Until(() => Owned() == before + Shards);
        // Gives a late failure time to be reported.
        game.Run(2);
        Assert.Empty(failures);
    }

    [Fact]
    public void Whoever_leaves_the_till_has_not_bought()
    {
        // Escape, closing the window and opening another shelf must each end the order; otherwise
        // the next round would not get Success.
        foreach (Action leave in (Action[])[() => game.Press(KeyCode.Escape),
            () => ActivityManager.Close(true), () => ShopPanel.Open(ShopShelf.Shards)])
        {
            Assert.Equal(BuyResultType.Success, PurchasingUtils.HandlePurchase(Find(), null, null, null, null));
            game.Run(0.5f);
            leave();
            game.Run(0.5f);
            Assert.False(PurchasingManager.Instance.IsAnyPurchaseInProgress());
        }
    }

    [Fact]
    public void Whoever_has_paid_while_an_offer_ran_gets_all_of_it_later()
    {
        game.Run(1);
        const string doubled = "mini_builder_pack";
        Assert.Equal(2, Player.GetCurrentPlayer()!.sales.Find(sale => sale.TargetPurchase == doubled)!.PremiumMultiply);
        long before = Owned();
        game.Run(new StorePayTask("mf_" + doubled, doubled));
        // Ten days later the offer is over, but the payment was made while it ran.
        game.Restart(10 * CommonTimeUtils.SecondsPerDay);
        game.Until(() => GameScene.Get() != null && Player.GetCurrentPlayer() != null && Owned() > before);
        game.Run(1);
        // The pack's 1000 are doubled by the offer. Without it only 1000 would come, and the panel
        // names the other 1,000 as the bonus.
        Assert.Equal(before + 2000, Owned());
        game.AssertInStep();
        List<Label> labels = [];
        game.Find("ShopPurchaseCompletePanel").GetAll(labels);
        Assert.Contains(labels, label => label.Text.Contains(LanguageContext.GetText("bonus_shards", "1,000"), StringComparison.Ordinal));
    }

    /// <summary>What the player has reached would count nothing for the pass of the next season.</summary>
    [Fact]
    public void A_pass_whose_season_ends_at_the_till_is_not_sold_for_the_next_one()
    {
        game.EnterCity();
        long end = SeasonStanding.Of(Player)!.Season.EndTime;
        // Comes back a minute before the season ends: with 5000 seconds left, the player stays
        // away for 4940.
        game.Restart(end - TimerManager.GetServerTimeSeconds() - 60);
        game.EnterCity();
        game.Until(PurchasingManager.Instance.IsReady);
        // Steps on until at most five seconds are left, so that the pass can still be ordered but
        // its season ends at the till.
        game.Until(() => TimerManager.GetServerTimeSeconds() >= end - 5, frame: 1);
        PurchasingUtils.HandlePurchase(SharedPlayerUtils.GetInstanceManager()!.Shop.GetPurchase("season_pass"), null);
        game.Until(() => game.IsShown("NotificationBoxButton[2]/button"));

        // Six seconds carry the open order past the end of the season, after which it has to be
        // given up with a message.
        game.Pass(6);
        game.Run(1.5f);
        Assert.Equal(LanguageContext.GetText("purchase_sale_not_available"), game.Text("NotificationBox/messageText"));
        Assert.False(PurchasingManager.Instance.IsAnyPurchaseInProgress());
    }

    private static Purchase Find() => SharedPlayerUtils.GetInstanceManager()!.Shop.GetPurchase(Pack)!;

    /// <summary>
    /// Throws while there is no player, so waits across a restart first check for the player or for
    /// the thanks. It reads the client's amount; AssertInStep is what compares it with the server.
    /// </summary>
    private static long Owned() => Player.GetCurrentPlayer()!.CurrencySet.Quantity(SharedCurrencyDefines.PremiumCurrencySubtype);
}
