/*
 * Checks which offers the shop lists and in what order, what its windows promise and thank for,
 * and which sale or look is chosen. A game with a fake player is opened for each test, and a fake
 * shop answers from the purchases dictionary, which is filled from the loaded molds. Offer puts
 * sales on the player, after which the tests either call the listing code directly or open a
 * window and read its labels. Windows that find the shop through the session need Session.Shop to
 * be set before they open.
 */
using static Solvane.Widgets.Localization.PurchaseStyle;

namespace Solvane.Game.Tests.Store;

/// <summary>What the shop shows to whom.</summary>
public sealed class ShopTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    private readonly Dictionary<string, Purchase> purchases;
    private readonly IShop shop;

    public ShopTests()
    {
        // The molds are there because the field initializer has opened the game before this body
        // runs.
        purchases = MoldManager.Get()!.GetMolds<PurchaseMold>()!.ToDictionary(mold => mold.subtype, mold => (Purchase)mold);
        // Both functions look into the dictionary when they are called, so a purchase that a test
        // adds later is found as well. An unknown name gives null.
        Func<object?[], object?> all = _ => purchases;
        Func<object?[], object?> find = name => purchases.GetValueOrDefault((string)name[0]!);
        shop = FakeService.Of<IShop>((nameof(IShop.GetPurchases), all), (nameof(IShop.GetPurchase), find));
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_best_packs_come_first_and_what_is_over_or_sold_out_is_not_shown()
    {
        long now = game.Session.Now;
        game.Player.sales.Clear();
        Offer("mini_builder_pack", now + 60);
        Offer("mega_general_pack", now + 60);
        // An offer that ends at this very second is already over.
        Offer("armory_pack", now);
        Offer("recovery_pack", now + 60, bought: 1, limit: 1);
        // One of two has been bought, so this pack is still for sale, unlike the one above.
        Offer("mech_pack", now + 60, bought: 1, limit: 2);
        Offer("mega_general_pack", now + 90);
        // A daily offer that was bought stays in the list although its time lies in the past, but
        // behind the other sales.
        Offer("daily_offer_tier1_bundle", now - 60, bought: 1, limit: 1);

        List<(Purchase Purchase, Sale? Sale)> offers = ShopOffers.List(game.Player, shop);

        Assert.Equal(
            ["mega_general_pack", "mech_pack", "mini_builder_pack", "daily_offer_tier1_bundle"],
            offers.Where(one => one.Sale != null).Select(one => one.Purchase.subtype));
        // Two sales lead to the same pack. It is listed once, with the sale that ends at 60
        // seconds and not the one at 90.
        Assert.Equal(now + 60, offers[0].Sale!.ExpireTime);
        // What has no sale follows from the shop's own purchases, shards by rising amount and then
        // the trickle pack.
        Assert.Equal(
            ["shards_500", "shards_1100", "shards_2400", "shards_6500", "shards_14000", "trickle_pack"],
            offers.Where(one => one.Sale == null).Select(one => one.Purchase.subtype));
    }

    /// <summary>
    /// For a daily offer the expiry holds the moment of purchase, and the wait is what is left of
    /// 86,400 seconds. Bought one second ago leaves 86,399; bought 86,399 seconds ago leaves 1.
    /// Only a full day makes it outdated, and an expiry of 0 means that it was not bought, so there
    /// is neither a wait nor anything outdated.
    /// </summary>
    [Theory]
    [InlineData(0, 0, false)]
    [InlineData(-1, 86_399, false)]
    [InlineData(-86_399, 1, false)]
    [InlineData(-86_400, 0, true)]
    public void A_daily_offer_can_be_had_again_after_a_day(int boughtAt, long wait, bool isOutdated)
    {
        var sale = (Sale)new SaleMold { expire_ts = boughtAt == 0 ? 0 : game.Session.Now + boughtAt };
        Assert.Equal((wait, isOutdated), (ShopOffers.GetDailyWait(sale), ShopOffers.IsOutdated(sale)));
    }

    /// <summary>The player's lists hear of it up to two minutes later.</summary>
    [Theory]
    [InlineData(5, true)]
    [InlineData(6, false)]
    public void As_soon_as_a_season_begins_its_pass_is_sold_and_only_once(long bought, bool isOffered)
    {
        const string tiers = """ "tiers": [{ "points_required": 180 }] """;
        // Season 5 ends in the same second in which season 6 begins, but the lists still name 5 as
        // active and 6 as future. The listing has to go by the times and not by the list a season
        // is in.
        game.Player.battlePasses = (BattlePasses)game.Session.Read<BattlePassesMold>($$"""
            { "active": [{ "subtype": "season", "uid": 5, "start_ts": 1, "end_ts": {{game.Session.Now}}, {{tiers}} }],
              "future": [{ "subtype": "season", "uid": 6, "start_ts": {{game.Session.Now}}, "end_ts": {{game.Session.Now + 90}}, {{tiers}} }] }
            """);
        // A premium pass for season 5 says nothing about season 6, so the pass is offered. One for
        // season 6 means that it is already owned.
        BattlePassContrib part = BattlePassContrib.Create(bought);
        part.Premium = true;
        game.Player.battlePassContrib.Add(part);
        Assert.Equal(isOffered, ShopOffers.List(game.Player, shop).Exists(one => one.Purchase.IsSeasonPass()));
    }

    /// <summary>The shop opens at another shelf, which may stay open while one season follows the other.</summary>
    [Fact]
    public void The_pass_counts_down_and_tells_of_its_season_also_when_its_shelf_is_opened_later()
    {
        const string tiers = """ "tiers": [{ "points_required": 180 }] """;
        game.Session.Shop = shop;
        long end = game.Session.Now + 60;
        // Both seasons are known from the start: the first ends after 60 seconds, the second after
        // 150.
        game.Player.battlePasses = (BattlePasses)game.Session.Read<BattlePassesMold>($$"""
            { "active": [{ "subtype": "season", "uid": 5, "start_ts": 1, "end_ts": {{end}}, {{tiers}} }],
              "future": [{ "subtype": "season", "uid": 6, "start_ts": {{end}}, "end_ts": {{end + 90}}, {{tiers}} }] }
            """);
        // These points reach the one tier of the running season, which makes its extra prize
        // count.
        game.Player.AddBattlePassPoints(180);
        ShopPanel.Open(ShopShelf.Bundles);
        game.Run(0.5f);
        game.Wait(20);
        ShopPanel.Open(ShopShelf.Shards);
        game.Run(0.5f);
        game.Wait(10);
        // Wait moves the session clock and Run does not, so 20 and 10 of the 60 seconds have
        // passed.
        Assert.Equal("30s", game.Text("ShopPurchasePassComponent/time"));
        Assert.Contains("1 of 1 extra prizes", game.Text("ShopPurchasePassComponent/extrasLabel"), StringComparison.Ordinal);

        ShopPanel.Open(ShopShelf.Bundles);
        game.Wait(40);
        ShopPanel.Open(ShopShelf.Shards);
        game.Run(0.5f);
        // After 70 seconds the second season is running, and 150 less 70 leaves 80. The points
        // belonged to the first season, so the count starts again at 0.
        Assert.Equal("1m 20s", game.Text("ShopPurchasePassComponent/time"));
        Assert.Contains("0 of 1 extra prizes", game.Text("ShopPurchasePassComponent/extrasLabel"), StringComparison.Ordinal);
    }

    /// <summary>Its goods come a moment later, and those of a season that has just ended hold for that one.</summary>
    [Fact]
    public void The_thanks_for_a_pass_promise_only_what_it_holds_for()
    {
        game.Player.battlePasses = (BattlePasses)game.Session.Read<BattlePassesMold>($$"""
            { "active": [{ "subtype": "season", "uid": 6, "start_ts": 1, "end_ts": {{game.Session.Now + 90}},
              "tiers": [{ "points_required": 180 }] }] }
            """);
        // Premium has not been granted yet, so the window may not name any prizes.
        ShopPurchaseCompletePanel.Thank(purchases["season_pass"], sale: null);
        game.Run(0.5f);
        Assert.Equal("", game.Text("placeNote"));

        game.Player.AddBattlePassPoints(180);
        // The grant changes the player, and the event tells the open window to fill in its note.
        // Points have to be there before, or the count would not be 1 of 1.
        var bought = new BattlePassEventArgs(game.Player.GrantBattlePassPremium("season"), BattlePassEventType.UnlockedPremium);
        SharedPlayerUtils.Raise(hub => hub.InvokeBattlePassEvent(bought));
        game.Run(0.1f);
        Assert.StartsWith("Season pass: 1 of 1 extra prizes", game.Text("placeNote"), StringComparison.Ordinal);
    }

    [Fact]
    public void A_pack_shows_five_things_and_counts_the_others()
    {
        Purchase purchase = purchases["mega_builder_pack"];
        game.JoinAlliance(6, "leader");
        List<RewardLine> shown = PackContents.GetPreview(purchase, sale: null, out int more);
        // Six things are in the pack for a member of an alliance: five are shown and one is
        // counted.
        Assert.Equal((5, 1), (shown.Count, more));
        Assert.Equal(RewardKind.Cache, shown[0].Kind);

        var sale = (Sale)new SaleMold { premium_multiply = 2 };
        // The multiplier of 2 gives the preview a line of its own with 5,000 at the top, so one
        // thing more falls behind the five. The full list has a single line for shards with the
        // whole sum of 10,000.
        Assert.Contains("5,000", PackContents.GetPreview(purchase, sale, out more)[0].Name);
        Assert.Equal(2, more);
        Assert.Equal("10,000 Shards", PackContents.GetAll(purchase, sale).Single(line => line.Source is Currency { Premium: true }).Text);

        // The casino currency is part of the preview only while high spins are off for the player.
        game.Player.HighSpinEnabled = false;
        Assert.Contains(PackContents.GetPreview(purchases["mech_pack"], null, out _), line => line.SpriteName == "currency_casino");
        game.Player.HighSpinEnabled = true;
        Assert.DoesNotContain(PackContents.GetPreview(purchases["mech_pack"], null, out _), line => line.SpriteName == "currency_casino");
    }

    /// <summary>Whoever has just founded an alliance is alone in it.</summary>
    [Theory]
    [InlineData(1, "")]
    [InlineData(2, "The caches went to your allies.")]
    public void Caches_are_promised_and_thanked_for_where_there_are_allies(int members, string note)
    {
        game.JoinAlliance(6, "leader");
        // The alliance just joined was made from an empty mold, so one with the wanted number of
        // members is put into the container. The player counts as a member: 1 means no allies, 2
        // means one.
        SharedAllianceUtils.GetAllianceContainer(6)!.SetAlliance((Alliance)new AllianceMold { uid = 6, _members_count = members });
        Purchase pack = purchases["mini_builder_pack"];
        string[] promised = note == "" ? [] : ["Each ally gets: Bronze Cache"];
        // The full list and the preview have to agree, as both make the same promise.
        Assert.Equal(promised, PackContents.GetAll(pack, sale: null).Where(line => line.Kind == RewardKind.Cache).Select(line => line.Text));
        Assert.Equal(promised,
            PackContents.GetPreview(pack, sale: null, out _).Where(line => line.Kind == RewardKind.Cache).Select(line => line.Text));
        ShopPurchaseCompletePanel.Thank(pack, sale: null);
        game.Run(0.5f);
        Assert.Equal(note, game.Text("placeNote"));
    }

    /// <summary>An application may be accepted, or the only ally leave, while the player looks at a pack.</summary>
    [Fact]
    public void Open_packs_promise_caches_as_long_as_there_are_allies()
    {
        game.Session.Shop = shop;
        game.Player.sales.Clear();
        Purchase pack = purchases["mini_builder_pack"];
        // An hour is far more than the test lets pass, so the sale can't end in between.
        Offer(pack.subtype, game.Session.Now + 3600);
        Sale sale = game.Player.sales[0];
        Action[] windows =
        [
            () => game.Show<ShopPanel>(),
            () => game.Show<BundleViewPanel>().PopulatePanel(pack, sale),
            () => game.Show<BundleContentsPanel>().PopulatePanel(pack, sale),
            () => game.Show<FullScreenSalePanel>().Fill(pack, sale),
        ];
        foreach (Action open in windows)
        {
            // The round before leaves the player in the alliance, as the MemberLeave event there
            // stands for the ally and not for the player.
            game.Player.ExitAlliance();
            open();
            game.Run(0.1f);
            Assert.False(IsPromised());
            game.JoinAlliance(6, "member");
            Tell(AllianceEventType.Join, members: 2);
            Assert.True(IsPromised());
            Tell(AllianceEventType.MemberLeave, members: 1);
            Assert.False(IsPromised());
            ActivityManager.Close(false);
            game.Run(0.1f);
        }

        void Tell(AllianceEventType type, int members)
        {
            // The container is changed before the event is fired, because the windows look up the
            // number of members when they hear of it. The other way round they would draw the old
            // state.
            SharedAllianceUtils.GetAllianceContainer(6)!.SetAlliance((Alliance)new AllianceMold { uid = 6, _members_count = members });
            CorePlayerEvents.FireAllianceEvent(new AllianceEventArgs(game.Player.NetworkAlliance, type));
            game.Run(0.1f);
        }

        static bool IsPromised()
        {
            List<Label> labels = [];
            ((Component)ActivityManager.GetCurrentPanel()!).Object.GetAll(labels);
            // Lines that are not needed may still exist in the window, so labels on inactive
            // objects don't count.
            return labels.Exists(label =>
                label.Object.ActiveInHierarchy && label.Text.StartsWith("Each ally gets", StringComparison.Ordinal));
        }
    }

    [Fact]
    public void Thanks_for_shards_over_days_tell_what_is_still_to_come()
    {
        ShopPurchaseCompletePanel.Thank(purchases["trickle_pack"], sale: null);
        game.Run(0.5f);
        List<Label> labels = [];
        game.Find("ShopPurchaseCompletePanel").GetAll(labels);
        Assert.Contains(labels, label => label.Text == "Each day you play: 100. Days: 14");
    }

    [Fact]
    public void The_last_pack_leaves_a_word_behind_when_its_time_is_over()
    {
        game.Session.Shop = shop;
        game.Player.sales.Clear();
        Offer("mini_builder_pack", game.Session.Now + 2);
        game.Show<ShopPanel>();
        Assert.False(game.IsShown("noBundlesNote"));
        // The sale ends after two seconds, so the clock passes its end by one. The window is not
        // opened again; the frames that follow have to bring the note.
        game.Session.Wait(3);
        game.Run(1.5f);
        Assert.True(game.IsShown("noBundlesNote"));
    }

    [Fact]
    public void Every_look_has_its_picture_and_stands_on_a_shelf()
    {
        // Sprites are named without folder or extension, so the bare file names are what the looks
        // are compared with.
        string[] pictures = [.. Directory.EnumerateFiles(Path.Combine(Repository.Content, "sprites"), "*.png", SearchOption.AllDirectories)
            .Select(Path.GetFileNameWithoutExtension)!];
        Assert.All(Enum.GetValues<PurchaseStyle>(), style => Assert.Contains(PurchaseLooks.GetPage(style).backgroundSpriteName, pictures));
        Assert.All(Enum.GetValues<PurchaseStyle>(), style => Assert.Contains(SaleLayouts.Get(style).backgroundSpriteName, pictures));
        Assert.All(purchases.Values, purchase => Assert.Contains(PurchaseLooks.GetPicture(purchase), pictures));
        Assert.All(purchases.Values, purchase => Assert.Contains(PurchaseLooks.GetBackground(purchase), pictures));
        // The first entry is the style with the value 0, which stands on the shelf for shards.
        Assert.Equal(
            [ShopShelf.Shards, ShopShelf.Bundles, ShopShelf.Shards, ShopShelf.DailyOffers, ShopShelf.Shards, ShopShelf.Bundles],
            new[] { default, Mini, Trickle, DailyOffer, ChristmasDiscount, AlienBreacherPack }.Select(PurchaseLooks.GetShelf));
    }

    /// <summary>
    /// The ending is removed together with the number before it. Without a number the name stays
    /// whole, as that pack counts as a full one itself.
    /// </summary>
    [Theory]
    [InlineData("mega_builder_pack1_discount", "mega_builder_pack")]
    [InlineData("mega_builder_pack_discount", "mega_builder_pack_discount")]
    [InlineData("mega_builder_pack", "mega_builder_pack")]
    public void A_cheaper_pack_is_named_after_the_full_one(string subtype, string full) =>
        Assert.Equal(full, Discount.BaseMoldSubtype((Purchase)new PurchaseMold { subtype = subtype }));

    [Fact]
    public void The_most_special_sale_is_shown_first_and_then_the_most_valuable()
    {
        (string Purchase, PurchaseStyle Style, int Value)[] offers =
        [
            ("plain", Mini, 0), ("rich", Mega, 50), ("as_rich", Mega, 50), ("featured", Mech, 10), ("seasonal", BlackFriday, 0),
        ];
        List<Sale> sales = [];
        foreach ((string name, PurchaseStyle style, int value) in offers)
        {
            // The shop finds these because it looks into the dictionary on each call. A sale
            // refers to its purchase by target_purchase, and both bear the same name here, so the
            // result can be compared by subtype.
            purchases[name] = (Purchase)new PurchaseMold { subtype = name, style = (int)style, extra_value = value };
            sales.Add((Sale)new SaleMold { subtype = name, target_purchase = name });
        }

        // A plain pack is not worth showing, even when it is the only sale.
        Assert.Null(PremiumOfferHUDPanel.FindBest([sales[0]], shop));
        // Style and value are equal for rich and as_rich, so the earlier one wins.
        Assert.Equal("rich", PremiumOfferHUDPanel.FindBest(sales.Take(3), shop)?.subtype);
        // Style goes before value: featured wins with 10 against 50, and seasonal below with 0.
        Assert.Equal("featured", PremiumOfferHUDPanel.FindBest(sales.Take(4), shop)?.subtype);
        Assert.Equal("seasonal", PremiumOfferHUDPanel.FindBest(sales, shop)?.subtype);
    }

    /// <summary>The city has 1,000 health, so it is critical below 200. Attacks elsewhere are on other tiles.</summary>
    [Theory]
    [InlineData("city", 150, 150, true, true)]
    [InlineData("city", 150, 40, true, false)]
    [InlineData("city", 150, 150, false, false)]
    [InlineData("outpost", 0, 10, false, true)]
    [InlineData("outpost", 1, 10, false, false)]
    [InlineData("city", 900, 0, true, true, 100)]
    [InlineData("city", 900, 0, true, false, 99)]
    public void An_offer_helps_after_attacks_that_broke_something(
        string city, int life, int damage, bool isAtHome, bool isHeavy, int dead = 0)
    {
        City home = game.Player.GetHome()!;
        home.MaxHealth = 1000;
        (string Key, object Value)[] data =
        [
            ("source", "attacked"), ("city_subtype", city), ("city_life_remaining", life),
            ("city_damage", damage), ("destination_x", home.X + (isAtHome ? 0 : 1)), ("destination_y", home.Y),
            ("defender_unit_tier_1_light_infantry_1", 100), ("dead_defender_unit_tier_1_light_infantry_1", dead),
        ];
        var attack = new AttackedNotification(new Notification(new NotificationMold
        {
            subtype = "march", data = [.. data.Select(one => new DataMold { key = one.Key, value = $"{one.Value}" })],
        }));
        // With 150 left after 150 damage the city had 300, so this attack took it below 200. After
        // 40 damage it had 190 and was critical before. An outpost counts when nothing is left of
        // it, wherever it lies. Without damage, the loss of all 100 defenders counts, but 99 do
        // not.
        Assert.Equal(isHeavy, PremiumOfferRevengePackHandler.IsHeavy(attack, game.Player));
    }

    private void Offer(string purchase, long until, int bought = 0, int limit = 1) => game.Player.sales.Add((Sale)new SaleMold
    {
        // The running number keeps sales apart that lead to the same purchase.
        subtype = purchase + game.Player.sales.Count, target_purchase = purchase,
        expire_ts = until, purchased = bought > 0, purchase_count = bought, purchase_limit = limit,
    });
}
