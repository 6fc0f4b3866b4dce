/*
 * Checks how time, goods and currencies are priced in premium currency and how a player pays.
 * SharedCostBands turns speed-ups into price bands, Shop.Init supplies the goods on sale, and
 * SharedCostUtils answers with prices. Tests that need a shop go through OpenShop, since building
 * the JSON with Shop and Goods alone puts nothing on sale. Other tests pay from the player's
 * currencies and items directly.
 */
using System.Text;

namespace Solvane.GameModel.Tests;

public class PricingTests
{
    /// <summary>
    /// Left unsorted so that the test shows CalculateBands ordering the bands from largest to
    /// smallest.
    /// </summary>
    private static readonly (long Quantity, long Price)[] speedUps = [(86_400, 500), (60, 1), (3_600, 30)];

    /// <summary>
    /// The plain way uses a band while the time left exceeds it: 86,400 seconds are 23 hours at 30
    /// plus 60 minutes at 1, which is 750. The cheapest way switches to one larger pack as soon as
    /// the small ones would cost more. So 1,801 seconds cost 30 instead of 31, and 60,000 cost 500
    /// instead of 520. Started minutes count in full, so 61 seconds cost 2.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(1, 1, 1)]
    [InlineData(61, 2, 2)]
    [InlineData(1_800, 30, 30)]
    [InlineData(1_801, 30, 31)]
    [InlineData(3_600, 30, 60)]
    [InlineData(5_400, 60, 60)]
    [InlineData(60_000, 500, 520)]
    [InlineData(86_400, 500, 750)]
    [InlineData(90_000, 530, 560)]
    public void Time_is_priced_by_what_speed_ups_cost(long seconds, long cheapest, long plain)
    {
        List<CostBand> bands = SharedCostBands.CalculateBands([.. speedUps.Select(one => new PriceBand(one.Quantity, one.Price))]);

        // The third number is the longest time that smaller bands cover for the same price. For
        // 500 that is 16 hours at 30 (57,600 seconds) plus 20 minutes at 1 (1,200), so 58,800.
        Assert.Equal([(86_400, 500, 58_800), (3_600, 30, 1_800), (60, 1, 0)], bands.Select(one => (one.quantity, one.price, one.tierDown)));
        Assert.Equal(cheapest, PriceOf(seconds, bands, optimal: true));
        Assert.Equal(plain, PriceOf(seconds, bands, optimal: false));
    }

    [Fact]
    public void The_shop_makes_the_prices_and_new_goods_make_new_ones()
    {
        // Just the first speed-up may set the price of time. The others are for research, have no
        // duration in their name, or cost iron instead of gems; using one of them would change the
        // 4 below.
        using var game = new TestSession(Shop(
            SpeedUp("boost_structure_1m", 2),
            SpeedUp("boost_research_1m", 9),
            SpeedUp("boost_everything", 1),
            Goods("boost_structure_30s", "category_speedup", 1, "iron"),
            Goods("iron_1k", "category_currencyitem", 10)));
        Shop shop = OpenShop(game);

        Assert.Equal(4, SharedCostUtils.GetTimeCost(120, unit: false));
        Assert.Equal(100, SharedCostUtils.GetReviveCost(120));
        Assert.Equal(6, SharedCostUtils.GetCostInPremium("item", "boost_structure_1m", 3, unit: false));
        // Iron is sold by the thousand for 10, and a started pack counts in full, so 2,001 need
        // three packs.
        Assert.Equal(30, SharedCostUtils.GetCostInPremium("currency", "iron", 2_001, unit: false));
        Assert.Equal(7, SharedCostUtils.GetCostInPremium("currency", "gems", 7, unit: false));

        game.ServerMolds.ParseMolds(Encoding.UTF8.GetBytes(Shop(SpeedUp("boost_structure_1m", 5))));
        // Running Init again on the same shop must replace the old prices: time now costs 2 x 5 =
        // 10, and iron, no longer offered, must not keep its former price.
        shop.Init(game.ServerMolds, null);

        Assert.Equal(10, SharedCostUtils.GetTimeCost(120, unit: false));
        Assert.False(SharedCostUtils.IsForSale(SharedCostUtils.GetCostInPremium("currency", "iron", 1, unit: false)));
    }

    /// <summary>
    /// The multiplier applies to one pack and is rounded down before counting: 7 x 0.5 becomes 3,
    /// and two packs cost 6, not 7. A pack costs at least 1, so a multiplier of 0.0 still gives 2.
    /// </summary>
    [Theory]
    [InlineData("0.5", 6)]
    [InlineData("0.0", 2)]
    public void Prices_for_troops_follow_the_configuration_that_holds_now(string multiplier, long price)
    {
        using var game = new TestSession(Shop(SpeedUp("boost_1m", 7), Goods("iron_1k", "category_currencyitem", 7)));
        OpenShop(game);
        // Asking once before the configuration changes proves that prices already worked out don't
        // outlive it.
        Assert.Equal((14, 14), Prices(unit: true));

        game.Configure($$"""{ "costs": { "unit_time_multiplier": {{multiplier}}, "unit_currency_multiplier": {{multiplier}} } }""");

        Assert.Equal((price, price), Prices(unit: true));
        Assert.Equal((14, 14), Prices(unit: false));

        static (long, long) Prices(bool unit) =>
            (SharedCostUtils.GetTimeCost(120, unit), SharedCostUtils.GetCostInPremium("currency", "iron", 2_000, unit));
    }

    [Theory]
    [InlineData("currency", "iron")]
    [InlineData("item", "relic")]
    public void What_has_no_price_is_not_free(string subtype, string target)
    {
        using var game = new TestSession(Shop("\"relic\": {}"), """{ "currencies": [{ "subtype": "gems", "quantity": 1000000000000 }] }""");

        long price = SharedCostUtils.GetCostInPremium(subtype, target, 1_000_000, unit: false);

        Assert.False(SharedCostUtils.IsForSale(price));
        // The price of unsold goods must stay out of reach of a trillion gems, and adding another
        // cost to it must not overflow into a sum that can be paid.
        Assert.False(SharedCostUtils.CanAffordCost("currency", "gems", price + SharedCostUtils.GetReviveCost(3_600)));
    }

    [Fact]
    public void A_player_pays_what_there_is()
    {
        using var game = new TestSession(
            Shop("\"brick\": {}"),
            """{ "currencies": [{ "subtype": "iron", "quantity": 30 }], "items": [{ "subtype": "brick", "quantity": 4 }] }""");

        // The 3 is a multiplier: 3 x 10 iron is exactly the 30 held and passes, while 3 x 2 bricks
        // exceed the 4 held.
        Assert.True(SharedCostUtils.CanAffordCosts([new Cost("currency", "iron", 10), new Cost("item", "brick", 1)], 3));
        Assert.False(SharedCostUtils.CanAffordCosts([new Cost("currency", "iron", 10), new Cost("item", "brick", 2)], 3));
        // Returns what was really taken, here 30 of the 100 asked for, instead of refusing.
        Assert.Equal(30, SharedCostUtils.TakeUntilEmpty(new Cost("currency", "iron", 100), game.Player,
            ActionType.Upgrade, ActionLocation.Structure));
        Assert.Equal(3, SharedCostUtils.TakeUntilEmpty(new Cost("item", "brick", 1), game.Player,
            ActionType.Upgrade, ActionLocation.Structure, null, 3));
        Assert.Equal((0, 1), (game.Player.CurrencySet.Quantity("iron"), game.Player.Inventory.Quantity("brick")));
        // A kind of cost that can't be taken is logged with the multiplied quantity, 2 x 3 = 6,
        // and doesn't throw.
        new Cost("favour", "mayor", 2).Take(game.Player, 3);
        Assert.Equal(["E You cannot take the required cost of 6 x favour mayor"], game.Log);
    }

    /// <summary>
    /// Takes ready JSON members such as those from Goods, without outer braces, and joins them with
    /// commas. With no items it is still valid JSON.
    /// </summary>
    private static string Shop(params string[] items) => $$"""
        { "currency": { "_subtypes": { "gems": { "premium": true }, "iron": {} } }, "item_category": {}, "item_costs": {}, "cost": {},
          "item": { "_subtypes": { {{string.Join(',', items)}} } } }
        """;

    /// <summary>
    /// Needs a session whose molds already hold the goods. Init reads them, and the shop is then
    /// set on the session.
    /// </summary>
    private static Shop OpenShop(TestSession game)
    {
        var shop = new Shop();
        shop.Init(game.ServerMolds, null);
        game.Shop = shop;
        return shop;
    }

    private static string SpeedUp(string subtype, int gems) => Goods(subtype, "category_speedup", gems);

    private static string Goods(string subtype, string category, int price, string currency = "gems") => $$"""
        "{{subtype}}": { "category": { "subtype": "{{category}}" },
          "item_costs": [{ "costs": [{ "subtype": "currency", "target_subtype": "{{currency}}", "quantity": {{price}} }] }] }
        """;

    /// <summary>
    /// GetCostFromBands has no parameter for the way of pricing, so a fake ICostService in a
    /// session of its own supplies OptimalInstantTime.
    /// </summary>
    private static long PriceOf(long seconds, List<CostBand> bands, bool optimal)
    {
        using var game = new TestSession();
        game.Services.AddService(FakeService.Of<ICostService>((nameof(ICostService.OptimalInstantTime), optimal)));
        return SharedCostBands.GetCostFromBands(seconds, timeCosts: true, bands);
    }
}
