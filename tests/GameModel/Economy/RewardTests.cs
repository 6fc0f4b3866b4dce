/*
 * Checks the arithmetic on rewards: multiplying, doubling, dividing, summing and listing their
 * content. Most tests read a Reward from the Chest text in a session built from Molds, run one
 * operation, and compare the parts by kind. Whether an operation changes the reward or returns a
 * new one matters to callers: DoubleRewards works in place, whereas Multiply leaves its source as
 * it was. The session must exist before a reward is read or created, as copies depend on its
 * molds.
 */
namespace Solvane.GameModel.Tests;

public class RewardTests
{
    /// <summary>
    /// The chest template holds 999 gold while the Chest text has 10. A copy that took its content
    /// from the template instead of the reward would therefore show.
    /// </summary>
    private const string Molds = """
        {
          "reward": { "_subtypes": { "chest": { "currencies": [{ "subtype": "gold", "quantity": 999 }] } } },
          "currency": { "_subtypes": { "gold": {}, "iron": {} } }, "item": { "_subtypes": { "flare": {} } },
          "cache": { "_subtypes": { "crate": {} } }, "carrier": { "_subtypes": { "hawk": {}, "kite": {} } }, "buff": {},
          "unit": { "_subtypes": { "grunt": {} } }, "vanity_structure": { "_subtypes": { "fountain": {} } },
          "alliance_item": { "_subtypes": { "missile": {} } }
        }
        """;

    /// <summary>
    /// The quantities are chosen for division by 3: 10 leaves a remainder, and 2 is too small to
    /// give each share one.
    /// </summary>
    private const string Chest = """
        { "subtype": "chest", "hero_xp": 10, "vip_seconds": 60, "carrier_limit": 1,
          "currencies": [{ "subtype": "gold", "quantity": 10 }, { "subtype": "iron", "quantity": 2 }],
          "items": [{ "subtype": "flare", "quantity": 5 }], "caches": [{ "subtype": "crate", "quantity": 2 }],
          "carriers": [{ "subtype": "hawk" }, { "subtype": "kite" }], "units": [{ "subtype": "grunt", "quantity": 10 }],
          "buffs": [{ "subtype": "speed", "duration": 100, "modifier": 0.5 }, { "subtype": "luck", "permanent": true }] }
        """;

    [Fact]
    public void A_multiple_is_a_reward_of_its_own()
    {
        using var game = new TestSession(Molds);
        var chest = (Reward)game.Read<RewardMold>(Chest);

        // Carriers have no quantity, so they are repeated, with copies of one carrier side by
        // side. For buffs it is the duration that grows, 100 x 3 = 300.
        Reward three = chest.Multiply(3);

        Assert.Equal([30, 6], three.currencies.Select(one => one.Quantity));
        Assert.Equal(["hawk", "hawk", "hawk", "kite", "kite", "kite"], three.carriers.Select(one => one.subtype));
        Assert.Equal((30, 180, 3, 300), (three.HeroXpGain, three.VipSecondsGain, three.CarrierLimit, three.buffs[0].Duration));
        Assert.Equal((10, 10), (chest.currencies[0].Quantity, chest.HeroXpGain));
        // A factor of 0 gives an empty list, not null.
        Assert.Empty(chest.Multiply(0).carriers);
    }

    [Fact]
    public void Doubling_changes_the_reward_itself()
    {
        using var game = new TestSession(Molds);
        var chest = (Reward)game.Read<RewardMold>(Chest);

        // Here the list of carriers is appended to itself, so the order is hawk, kite, hawk, kite
        // and not grouped as in Multiply.
        chest.DoubleRewards();

        Assert.Equal([20, 4], chest.currencies.Select(one => one.Quantity));
        Assert.Equal(["hawk", "kite", "hawk", "kite"], chest.carriers.Select(one => one.subtype));
        Assert.Equal([2, 2], chest.caches.Select(one => one.Quantity));
        Assert.Equal((10, 200, 20, 60), (chest.items[0].Quantity, chest.buffs[0].Duration, chest.HeroXpGain, chest.VipSecondsGain));
    }

    [Fact]
    public void What_has_no_template_any_more_is_left_out_of_copies()
    {
        using var game = new TestSession(Molds);
        // Silver, lantern, archer and raft have no entry in Molds. Reading accepts them; copying
        // drops them.
        var chest = (Reward)game.Read<RewardMold>("""
            { "currencies": [{ "subtype": "silver", "quantity": 1 }, { "subtype": "gold", "quantity": 2 }],
              "items": [{ "subtype": "lantern", "quantity": 1 }], "units": [{ "subtype": "archer", "quantity": 1 }], "carriers": [{ "subtype": "raft" }] }
            """);

        Reward twice = chest.Multiply(2);

        // Gold alone remains, 2 x 2 = 4.
        Assert.Equal([("gold", 4L)], twice.GetRewardables().Select(one => (one.GetDocumentSubtype(), one.GetQuantity())));
        FlattenedRewards sum = SharedRewardUtils.GetFlattenedRewards([chest]);
        // A kind with nothing left is null in the flattened rewards, not an empty list, so readers
        // must check for it.
        Assert.Equal((1, null, null), (sum.currencies!.Count, sum.items, sum.units));
    }

    [Fact]
    public void Shares_and_the_rest_are_the_whole_again()
    {
        using var game = new TestSession(Molds);
        var chest = (Reward)game.Read<RewardMold>(Chest);

        Reward share = SharedRewardUtils.Divide(chest, 3, returnRemainder: false);
        // The remainder is what is left after two equal shares: 10 gold are 3 + 3 + 4. A caller
        // dividing by n must hand out n - 1 shares and one rest, or the sum is wrong.
        Reward rest = SharedRewardUtils.Divide(chest, 3, returnRemainder: true);

        // Iron has 2 / 3 = 0 for a share, so it is left out there, and the rest carries both
        // pieces.
        Assert.Equal([("gold", 3L)], share.currencies.Select(one => (one.subtype, one.Quantity)));
        Assert.Equal([("gold", 4L), ("iron", 2L)], rest.currencies.Select(one => (one.subtype, one.Quantity)));
        Assert.Equal((1, 3), (share.items[0].Quantity, rest.items[0].Quantity));
        Assert.Equal((0, 2, 3, 4), (share.caches.Count, rest.caches[0].Quantity, share.units[0].Quantity, rest.units[0].Quantity));
        Assert.Equal((3, 4), (share.HeroXpGain, rest.HeroXpGain));
        // A buff is divided by its duration, 100 into 33, 33 and 34, and keeps its full modifier.
        Assert.Equal([("speed", 33, 0.5)], share.buffs.Select(one => (one.subtype, one.Duration, one.Modifier)));
        Assert.Equal([("speed", 34, 0.5)], rest.buffs.Select(one => (one.subtype, one.Duration, one.Modifier)));
    }

    [Fact]
    public void What_cannot_be_divided_is_whole_in_each_share()
    {
        using var game = new TestSession(Molds);
        var chest = (Reward)game.Read<RewardMold>("""
            { "carriers": [{ "subtype": "hawk" }], "vanity_structures": [{ "subtype": "fountain", "quantity": 1 }],
              "alliance_items": [{ "subtype": "missile", "quantity": 1 }], "battle_pass_points": 7 }
            """);

        // Share and rest must both hold these parts whole. The 7 battle pass points are not split
        // either, so three receivers get 7 each.
        foreach (bool isRest in new[] { false, true })
        {
            Reward share = SharedRewardUtils.Divide(chest, 3, isRest);
            Assert.Equal(
                ("hawk", "fountain", "missile", 7),
                (share.carriers.Single().subtype, share.vanityStructures.Single().subtype,
                    share.allianceItems.Single().subtype, share.battlePassPoints));
        }
    }

    [Fact]
    public void A_share_may_be_more_than_32_bits_hold()
    {
        using var game = new TestSession(Molds);
        // The odd amount lies beyond the range of an int, and so do both halves. Going through 32
        // bits anywhere would spoil them, and the odd unit must end up in the rest.
        Reward hoard = Reward.Create([Currency.Create("gold", 10_000_000_001)!]);

        Assert.Equal(5_000_000_000, SharedRewardUtils.Divide(hoard, 2, returnRemainder: false).currencies[0].Quantity);
        Assert.Equal(5_000_000_001, SharedRewardUtils.Divide(hoard, 2, returnRemainder: true).currencies[0].Quantity);
    }

    /// <summary>
    /// The bonus is what the sale adds to 1,000 gold: a factor of 1.5 adds 500. A factor of 1.0005
    /// adds half a unit, which is dropped, and 0.5 would take 500 away, which is held at 0.
    /// </summary>
    [Theory]
    [InlineData(1.5, 500)]
    [InlineData(1.0005, 0)]
    [InlineData(0.5, 0)]
    public void A_sale_adds_whole_units_of_premium_currency_and_takes_none(double multiply, long bonus)
    {
        using var game = new TestSession(Molds);
        var purchase = new Purchase("purchase", "pack") { Reward = Reward.Create([Currency.Create("gold", 1_000)!]) };

        Assert.Equal(bonus, purchase.GetBonusPremiumCurrency(new Sale("sale", "sale") { PremiumMultiply = multiply }, "gold"));
    }

    [Fact]
    public void A_summary_has_everything_once_and_leaves_the_rewards_alone()
    {
        using var game = new TestSession(Molds);
        var chest = (Reward)game.Read<RewardMold>(Chest);
        var other = (Reward)game.Read<RewardMold>(
            """{ "currencies": [{ "subtype": "gold", "quantity": 5 }], "carriers": [{ "subtype": "hawk" }], "vanity_structures": [{ "subtype": "fountain", "quantity": 1 }] }""");

        // The same reward is passed twice on purpose and must count twice: gold is 10 + 5 + 5 = 20
        // and hawks are 1 + 1 + 1 = 3.
        FlattenedRewards sum = SharedRewardUtils.GetFlattenedRewards([chest, other, other]);

        Assert.Equal([("gold", 20L), ("iron", 2L)], sum.currencies!.Select(one => (one.subtype, one.Quantity)));
        Assert.Equal([("hawk", 3L), ("kite", 1L)], sum.carriers!.Select(one => (one.gameDataObject.subtype, one.quantity)));
        // Adding up must work on copies: the sum shows 2 fountains while the reward they came from
        // still has 1.
        Assert.Equal((2, 1), (sum.vanityStructures![0].Quantity, other.vanityStructures[0].Quantity));
        Assert.Equal((10, 5, 10), (sum.heroXp![0], sum.items![0].Quantity, sum.units![0].Quantity));
        Assert.Equal(10, chest.currencies[0].Quantity);
    }

    [Fact]
    public void What_is_collected_together_gives_all_that_each_part_gives()
    {
        using var game = new TestSession(Molds);
        var chest = (Reward)game.Read<RewardMold>(Chest);
        var pass = (Reward)game.Read<RewardMold>(
            """{ "vip_points": 7, "battle_pass_points": 30, "battle_pass_premium": "season", "currencies": [{ "subtype": "gold", "quantity": 5 }] }""");

        // Unlike the flattened summary, this returns a Reward, in which carriers stay separate
        // entries. Points add up over both passes, 2 x 7 = 14 and 2 x 30 = 60, while the premium
        // pass is a name and is kept once.
        Reward sum = SharedRewardUtils.Sum([chest, pass, pass]);

        Assert.Equal([("gold", 20L), ("iron", 2L)], sum.currencies.Select(one => (one.subtype, one.Quantity)));
        Assert.Equal((5, 10, 2), (sum.items[0].Quantity, sum.units[0].Quantity, sum.caches[0].Quantity));
        Assert.Equal((2, 2), (sum.carriers.Count, sum.buffs.Count));
        Assert.Equal((10, 60, 14, 60, "season"),
            (sum.HeroXpGain, sum.VipSecondsGain, sum.VipPointsGain, sum.battlePassPoints, sum.battlePassPremium));
    }

    [Fact]
    public void Lines_come_in_a_fixed_order_with_the_gains_last()
    {
        // The client molds name two custom rewards, and those are the two gains that get a line.
        // The chest's vip_seconds and carrier_limit have none in the list below.
        using var game = new TestSession(Molds,
            clientMolds: """{ "custom_reward": { "_subtypes": { "hero_xp": {}, "battle_pass_points": {} } } }""");
        var chest = (Reward)game.Read<RewardMold>(Chest);
        chest.battlePassPoints = 100;

        // The order is items, currencies, caches, units, carriers, buffs, then gains, which
        // differs from the order in the Chest text. Carriers and buffs count as 1 each.
        Assert.Equal(
            [("flare", 5L), ("gold", 10L), ("iron", 2L), ("crate", 2L), ("grunt", 10L), ("hawk", 1L),
                ("kite", 1L), ("speed", 1L), ("luck", 1L), ("battle_pass_points", 100L), ("hero_xp", 10L)],
            chest.GetRewardables().Select(one => (one.GetDocumentSubtype(), one.GetQuantity())));
    }
}
