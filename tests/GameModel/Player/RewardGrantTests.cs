/*
 * Checks what CorePlayerController.GrantReward hands to a player: currencies, items, troops,
 * buffs, experience and the daily bonus. The constructor prepares a session whose player owns one
 * home with a shelter, and the tests share that player through the game field. Most tests go
 * through Grant, which parses a JSON reward and passes it to the controller with a quantity and a
 * multiplier. Results are then read from the player, the session's log and the raised events.
 */
namespace Solvane.GameModel.Tests;

public sealed class RewardGrantTests : IDisposable
{
    private const string Molds = """
        {
          "currency": { "_subtypes": { "gems": { "premium": true }, "food": {} } }, "item": { "_subtypes": { "boost": { "max_quantity": 5 }, "banner": {} } },
          "attribute": {}, "counter": { "_subtypes": { "gems_rewarded": {} } }, "trial": {}, "unit_type": { "_subtypes": { "infantry": {}, "wall": {} } },
          "unit": { "_subtypes": { "trooper": { "power": 2, "attributes": [{ "subtype": "speed", "value": 5 }], "unit_type": { "subtype": "infantry" } } } },
          "city": { "_subtypes": { "home": {} } }, "structure_level": {}, "structure": { "_subtypes": { "shelter": { "levels": [{}, {}] } } }, "reward": {}, "buff": {}, "march": {},
          "hero": { "_subtypes": { "general": { "levels": [{}] } } }, "stat": { "_subtypes": { "hero_xp_modifier": { "value": 1.0, "modifier": 0.5 } } }
        }
        """;

    private readonly TestSession game = new(Molds);

    public RewardGrantTests()
    {
        // Granted troops are housed by asking this service for the shelter's subtype, so it must
        // name the structure that the molds and the player below use.
        game.Services.AddService(FakeService.Of<IStructureService>((nameof(IStructureService.GetShelterSubtype), "shelter")));
        game.Player = (Player)game.Read<PlayerMold>(
            """{ "cities": [{ "subtype": "home", "uid": 1, "structures": [{ "subtype": "shelter", "level": 1 }] }] }""");
        game.Player.Controller = new CorePlayerController();
        // Reading the log discards what loading has written, so that tests which compare the whole
        // log see only their own lines.
        _ = game.Log;
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Gems are 100 * 3 * multiplier, while food stays at 7 * 3 = 21. Purchase experience is
    /// multiplied as well and rounded up: 10 * 3 * 1.01 = 30.3 becomes 31.
    /// </summary>
    [Theory]
    [InlineData(1.0, 300, 30)]
    [InlineData(1.5, 450, 45)]
    [InlineData(1.01, 303, 31)]
    public void Purchases_multiply_premium_currency_alone(double multiplier, long gems, long experience)
    {
        Grant("""
            { "purchase_xp": 10, "currencies": [{ "subtype": "gems", "quantity": 100 }, { "subtype": "food", "quantity": 0 }, { "subtype": "food", "quantity": 7 }] }
            """, 3, multiplier);

        // The food entry with quantity 0 is logged and skipped, and the food entry after it is
        // still paid.
        Assert.Equal((gems, 21, experience), (Held("gems"), Held("food"), game.Player.PurchaseXp));
        Assert.Equal(gems, game.Player.GetCounterQuantity("gems_rewarded"));
        // Gems raise a reward event, food does not.
        Assert.Equal(
            ["gems"], game.Raised.Select(one => one.Arguments[0]).OfType<PlayerRewardCurrencyEventArgs>().Select(one => one.subtype));
        Assert.Equal(["E Currency quantity is incorrect: food quantity: 0"], game.Log.Where(one => one.Contains("quantity")));
    }

    [Fact]
    public void Several_rewards_bring_their_vip_points_as_many_times()
    {
        Grant("""{ "vip_points": 5 }""", 3);

        Assert.Equal(15, game.Player.VipPoints);
    }

    /// <summary>
    /// Experience is 10 * 3 = 30, and the modifier of 0.5 makes it 45. The buff's 100 seconds
    /// become a single buff of 300, not three buffs side by side. The carrier limit ignores the
    /// quantity and rises by 1.
    /// </summary>
    [Fact]
    public void Experience_and_buffs_come_as_often_as_the_reward_and_room_for_dropships_once()
    {
        // The player's only hero is on a march, so the experience has to reach him there.
        game.Player.marches.Add((March)game.Read<MarchMold>("""{ "hero": { "subtype": "general" } }"""));

        Grant("""{ "hero_xp": 10, "carrier_limit": 1, "buffs": [{ "subtype": "speed", "duration": 100 }] }""", 3);

        Assert.Equal((45, 1, game.Now + 300),
            (game.Player.GetHero()!.Xp, game.Player.CarrierLimit, game.Player.BuffManager.GetBuffs().Single().ExpireTime));
    }

    [Fact]
    public void What_cannot_be_given_costs_the_player_nothing_else()
    {
        Reward reward = Read(
            """{ "currencies": [{ "subtype": "food", "quantity": 5 }], "items": [{ "subtype": "boost", "quantity": 2 }, { "subtype": "banner", "quantity": 1 }] }""");
        // The unknown currency and item stand first in their lists, so the entries behind them
        // arrive only if the grant goes on after a failure.
        reward.currencies.Insert(0, new Currency("currency", "fairy_dust") { Quantity = 1 });
        reward.items.Insert(0, new Item("item", "fairy_wand") { Quantity = 1 });

        game.Player.Controller!.GrantReward(reward, RewardSource.Unknown, 4);

        // Food is 5 * 4 = 20. Boosts would be 2 * 4 = 8 but stop at their max_quantity of 5;
        // banners have no such limit and reach 4.
        Assert.Equal((20, 5, 4), (Held("food"), game.Player.Inventory.Quantity("boost"), game.Player.Inventory.Quantity("banner")));
        Assert.Contains("X Unable to create a currency of subtype: fairy_dust", game.Log);
    }

    [Fact]
    public void Troops_go_where_they_are_safe_and_the_reward_stays_as_it_was()
    {
        Reward reward = Read("""{ "units": [{ "subtype": "trooper", "quantity": 3 }] }""");
        // The same reward object is granted twice, first doubled and then once: 3 * 2 + 3 = 9
        // troopers with a power of 2 each. Were the reward's own unit scaled or placed in the
        // shelter, the second grant would start from a wrong number.
        game.Player.Controller!.GrantReward(reward, RewardSource.Unknown, 2);
        game.Player.Controller.GrantReward(reward, RewardSource.Unknown);

        Assert.Empty(game.Log);
        Unit sheltered = game.Player.GetHome()!.structures[0].units.Single();
        Assert.Equal((9, 18, 3), (sheltered.Quantity, game.Player.Power, reward.units[0].Quantity));
        // With a shelter in the city, no troops are left standing in the city itself.
        Assert.Empty(game.Player.GetHome()!.units);
    }

    [Fact]
    public void A_daily_bonus_runs_to_its_end_before_the_next_one_starts()
    {
        Grant("""{ "bonus_daily_reward": "gold", "bonus_daily_days": 2 }""");
        // Gold is still running, so this grant changes neither the reward nor its end.
        Grant("""{ "bonus_daily_reward": "iron", "bonus_daily_days": 9 }""");
        // It is noon: three days after the last midnight are two and a half from now.
        Assert.Equal(("gold", game.Now + 216_000), (game.Player.BonusDailyReward, game.Player.BonusDailyExpireTime));

        // The bonus is over in the very second of its expiry, so iron is accepted without a
        // further wait.
        game.Wait(216_000);
        Grant("""{ "bonus_daily_reward": "iron", "bonus_daily_days": 9 }""");
        Assert.Equal("iron", game.Player.BonusDailyReward);
    }

    [Fact]
    public void Senseless_rewards_are_refused_and_a_disposed_controller_gives_nothing()
    {
        // The controller is kept in a variable so that it can still be called after the player is
        // disposed.
        CorePlayerController controller = game.Player.Controller!;
        controller.GrantReward(null, RewardSource.Spin);
        controller.GrantReward(Read("{}"), RewardSource.Spin, quantity: 0);
        Assert.Equal(["E Reward was null in GrantReward() from Spin", "E Invalid quantity for grant reward: reward quantity: 0"], game.Log);

        game.Player.Dispose();
        controller.Detach();
        controller.GrantReward(Read("""{ "currencies": [{ "subtype": "food", "quantity": 5 }] }"""), RewardSource.Spin);
        Assert.Equal(0, Held("food"));
    }

    private long Held(string currency) => game.Player.CurrencySet.Quantity(currency);

    private Reward Read(string json) => (Reward)game.Read<RewardMold>(json);

    private void Grant(string reward, int quantity = 1, double multiplier = 1) =>
        game.Player.Controller!.GrantReward(Read(reward), RewardSource.Unknown, quantity, multiplier);
}
