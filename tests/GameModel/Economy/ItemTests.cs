/*
 * Checks what items do and cost: effects read from their subtype, prices under running offers,
 * use, validation and dismantling. The tests share the Molds text, and a session built from it
 * supplies the molds, player and clock. Several calls, such as Item.CreateItem and
 * StandardItemTaskValidate, are given no session or player, so the session must exist before them.
 * Effects are then read back from the player's currencies, buffs, inventory and log.
 */
namespace Solvane.GameModel.Tests;

public class ItemTests
{
    /// <summary>
    /// The entries are built in contrasting pairs: sure_chest has a chance of 1.0 and lucky_chest
    /// 0.5, while rifle has both item_costs and level costs and bolt has level costs alone.
    /// Changing a quantity here changes the expected numbers of the tests below.
    /// </summary>
    private const string Molds = """
        {
          "currency": { "_subtypes": { "gems": { "premium": true }, "currency3": {} } },
          "cost": {}, "item_costs": {}, "item_level": {}, "item_costs_override": {}, "overwrite": {}, "active_period": {},
          "buff": {}, "reward": {}, "random_reward": {},
          "item": { "_subtypes": {
            "scrap": {}, "bolt": { "levels": [{ "costs": [{ "subtype": "item", "target_subtype": "scrap", "quantity": 3 }] }] },
            "currency3_10k": {}, "high_spin": {}, "hero_xp_boost_8h": {}, "boost_currency3_1d": {}, "odd_thing": {},
            "sure_chest": { "contains_random": [{ "chance": 1.0, "reward": { "currencies": [{ "subtype": "gems", "quantity": 5 }] } }] },
            "lucky_chest": { "contains_random": [{ "chance": 0.5, "reward": { "currencies": [{ "subtype": "gems", "quantity": 50 }] } }] },
            "rifle": {
              "item_costs": [{ "costs": [{ "subtype": "item", "target_subtype": "scrap", "quantity": 8 }, { "subtype": "currency", "target_subtype": "currency3", "quantity": 100 }] }],
              "levels": [
                { "costs": [{ "subtype": "item", "target_subtype": "scrap", "quantity": 10 }] },
                { "costs": [{ "subtype": "item", "target_subtype": "scrap", "quantity": 10 }] },
                { "costs": [{ "subtype": "item", "target_subtype": "scrap", "quantity": 10 }, { "subtype": "currency", "target_subtype": "currency3", "quantity": 50 }] }
              ]
            },
            "flare": { "item_costs": [{ "costs": [{ "subtype": "currency", "target_subtype": "gems", "quantity": 40 }, { "subtype": "item", "target_subtype": "scrap", "quantity": 1 }] }] }
          } }
        }
        """;

    /// <summary>
    /// The part after the last underscore is the amount, and its letter is read in two ways: 5m is
    /// 300 seconds as a time but 5,000,000 as a quantity. A k is no unit of time, so 10k gives 0
    /// seconds, and h multiplies no quantity, so 2h gives 2. Digits inside the name, as in
    /// currency12, are left alone. An empty last part or a letter without digits is no amount, so
    /// the name stays whole and the value is null.
    /// </summary>
    [Theory]
    [InlineData("boost_structure_5m", 300, 5_000_000, "boost_structure", "5m", BoostType.Structure)]
    [InlineData("boost_non_hospital_2h", 7_200, 2, "boost_non_hospital", "2h", BoostType.ProductionQueue)]
    [InlineData("currency12_10k", 0, 10_000, "currency12", "10k", BoostType.Any)]
    [InlineData("vip_time_1w", 604_800, 1, "vip_time", "1w", BoostType.Any)]
    [InlineData("crate_25", 0, 25, "crate", "25", BoostType.Any)]
    [InlineData("crate_", 0, 0, "crate_", null, BoostType.Any)]
    [InlineData("crate", 0, 0, "crate", null, BoostType.Any)]
    [InlineData("big_crate_k", 0, 0, "big_crate_k", null, BoostType.Any)]
    public void A_name_tells_the_effect_and_how_much_of_it(
        string subtype, long seconds, long quantity, string name, string? value, BoostType boost)
    {
        Assert.Equal(seconds, SharedItemUtils.GetSecondsFromSubtype(subtype));
        Assert.Equal(quantity, SharedItemUtils.GetQuantityFromString(subtype));
        Assert.Equal((name, value), (SharedItemUtils.TrimItemSubtype(subtype, out string? amount), amount));
        Assert.Equal(boost, SharedItemUtils.GetBoostType(subtype));
    }

    [Fact]
    public void An_offer_changes_the_price_while_it_runs_and_not_a_second_longer()
    {
        using var game = new TestSession(Molds);
        long now = game.Now;
        // The offers overlap from now + 5 to now + 10, and in that span the second one's price of
        // 25 holds.
        game.Player.Overwrites = [Offer(12, now, now + 10), Offer(25, now + 5, now + 100)];
        Item flare = Item.CreateItem("flare")!;

        Assert.Equal(12, flare.GetPremiumCurrencyCost());
        game.Wait(5);
        Assert.Equal(25, flare.GetPremiumCurrencyCost());
        // The clock is now at now + 11, past the first offer's end, and the second still runs.
        game.Wait(6);
        Assert.Equal(25, flare.GetPremiumCurrencyCost());
        // An offer replaces the cost with the same target and keeps the rest, so the scrap from
        // the flare's own costs is still there.
        Assert.Equal(["gems", "scrap"], flare.GetCosts(0)!.Select(one => one.TargetSubtype));
        // At now + 111 both offers are over and the flare's own price of 40 returns.
        game.Wait(100);
        Assert.Equal(40, flare.GetPremiumCurrencyCost());

        // The raw string starts with two dollar signs, so double braces insert values and single
        // ones stay JSON.
        Overwrite Offer(long price, long start, long end) => (Overwrite)game.Read<OverwriteMold>($$"""
            { "active_periods": [{ "start_ts": {{start}}, "end_ts": {{end}} }],
              "item_costs_overrides": [{ "target_subtype": "flare", "costs": [{ "subtype": "currency", "target_subtype": "gems", "quantity": {{price}} }] }] }
            """);
    }

    [Fact]
    public void Using_items_has_the_effect_that_their_name_tells()
    {
        using var game = new TestSession(Molds);
        Player player = game.Player;

        // Two items give one buff of twice the time, 2 x 8 h = 57,600 seconds, with the modifier
        // not doubled.
        Assert.True(SharedItemUtils.PerformItemUseActions(player, "hero_xp_boost_8h", 2));
        Assert.True(SharedItemUtils.PerformItemUseActions(player, "boost_currency3_1d", 1));
        // The amount in the name is multiplied by the number used: 3 x 10,000 = 30,000.
        Assert.True(SharedItemUtils.PerformItemUseActions(player, "currency3_10k", 3));
        Assert.True(SharedItemUtils.PerformItemUseActions(player, "high_spin", 1));
        // High spins are already on from the line before, so a second use is refused and logged as
        // an error. An item whose name tells no effect also returns false, but with a warning.
        Assert.False(SharedItemUtils.PerformItemUseActions(player, "high_spin", 1));
        Assert.False(SharedItemUtils.PerformItemUseActions(player, "odd_thing", 1));

        Assert.Equal(30_000, player.CurrencySet.Quantity("currency3"));
        Assert.Equal(
            [("hero_xp_modifier", 0.25, 57_600), ("currency3_generate_modifier", 0.5, 86_400)],
            player.BuffManager.GetBuffs().Select(one => (one.subtype, one.Modifier, one.Duration)));
        Assert.Equal(["E This player has already enabled high spins", "W Use Item Not Working Currently!: odd_thing"], game.Log);
    }

    [Fact]
    public void Only_a_chest_that_always_holds_the_same_is_opened_without_the_server()
    {
        using var game = new TestSession(Molds);
        game.Player.Controller = new CorePlayerController();

        // Three chests of 5 gems make 15. The lucky chest must add nothing locally, or the sum
        // below would be 65.
        Assert.True(SharedItemUtils.PerformItemUseActions(game.Player, "sure_chest", 3));
        Assert.False(SharedItemUtils.PerformItemUseActions(game.Player, "lucky_chest", 1));

        Assert.Equal(15, game.Player.CurrencySet.Quantity("gems"));
    }

    /// <summary>
    /// The limit of 100 applies to chests with random content, as 200 scrap pass. With 200 chests
    /// held, 101 breaks the limit, while 201 would break both rules and reports the missing items,
    /// so that result takes precedence. An item that isn't held is missing even for a quantity of
    /// 0.
    /// </summary>
    [Theory]
    [InlineData("lucky_chest", 100, UseItemValidateResult.Valid)]
    [InlineData("lucky_chest", 101, UseItemValidateResult.RandomRewardLimitReached)]
    [InlineData("lucky_chest", 201, UseItemValidateResult.ItemMissing)]
    [InlineData("scrap", 200, UseItemValidateResult.Valid)]
    [InlineData("flare", 0, UseItemValidateResult.ItemMissing)]
    public void Items_must_be_held_and_only_so_many_chests_open_at_once(string subtype, int quantity, UseItemValidateResult result)
    {
        // The validation gets no player as an argument and works on the one this session sets up.
        using var game = new TestSession(
            Molds, """{ "items": [{ "subtype": "lucky_chest", "quantity": 200 }, { "subtype": "scrap", "quantity": 200 }] }""");

        Assert.Equal(result, SharedItemUtils.StandardItemTaskValidate(subtype, quantity));
    }

    /// <summary>
    /// A quarter comes back. At level 0 that is 8 / 4 = 2 scrap and 100 / 4 = 25 currency from
    /// item_costs. At level 2 the level costs count as well: 150 / 4 = 37.5 currency is cut to 37.
    /// A quarter of all 38 scrap listed would be 9, but 8 is expected, so the way of rounding
    /// matters here.
    /// </summary>
    [Theory]
    [InlineData(0, 2, 25)]
    [InlineData(2, 8, 37)]
    public void Gear_that_is_taken_apart_gives_a_part_of_its_costs_back(int level, int scrap, long currency)
    {
        using var game = new TestSession(Molds);
        Item rifle = Item.Create("rifle", 1, level)!;

        Assert.Equal([("scrap", scrap)], SharedItemUtils.GetEquipmentDismantleItems(rifle).Select(one => (one.subtype, one.Quantity)));
        Assert.Equal(currency, SharedItemUtils.GetEquipmentDismantleCurrency(rifle)!.Quantity);
    }

    [Fact]
    public void Too_small_a_part_of_the_costs_is_nothing()
    {
        using var game = new TestSession(Molds);

        // A quarter of 3 scrap is less than one whole, and no entry with a quantity of 0 may
        // appear in the inventory.
        new ItemService().GiveDismantleRewards(Item.Create("bolt", 1)!);

        Assert.Empty(game.Player.Inventory.GetItems());
    }
}
