/*
 * Checks what a carrier is worth, when it is free and how it is upgraded. The molds give one kind
 * of carrier with two ranks and two levels, both counted from 0, and the player owns two of them,
 * the second of which is on a march. Tests change the first one through Hawk or replace the whole
 * player, then ask Carrier, SharedCarrierUtils or SharedUpgradeUtils for the result.
 */
namespace Solvane.GameModel.Tests;

public sealed class CarrierTests : IDisposable
{
    private const string Molds = """
        {
          "carrier": { "_subtypes": { "hawk": { "race": { "subtype": "human" }, "ranks": [{}, { "power": 7,
            "stats": [{ "subtype": "lift", "value": 2.0 }] }],
            "levels": [{ "revive_seconds": 3601, "power": 1, "attributes": [{ "subtype": "load", "value": 10 },
              { "subtype": "protection", "value": 10 }], "stats": [{ "subtype": "lift", "value": 1.0 }, { "subtype": "fuel" }] },
                       { "rank_required": 1, "power": 3, "costs": [{ "subtype": "currency", "target_subtype": "food", "quantity": 5 }] }] } } },
          "carrier_level": {}, "carrier_rank": {}, "race": { "_subtypes": { "human": {} } }, "attribute": {}, "cost": {},
            "currency": { "_subtypes": { "food": {} } },
          "stat": { "_subtypes": { "lift": {}, "fuel": {}, "carrier_load_modifier": { "value": 1.0, "modifier": 0.25 },
            "human_load_modifier": { "value": 1.0, "modifier": 0.1 },
            "carrier_protection_modifier": {}, "human_protection_modifier": { "value": 1.0, "modifier": 5.0 },
              "carrier_revive_seconds_modifier": { "value": 1.0, "modifier": 0.5 } } },
          "march": {}, "assigned_carrier": {}, "structure": { "_subtypes": { "pad": {} } }, "city": { "_subtypes": { "home": {} } }
        }
        """;

    private readonly TestSession game = new(Molds, """
        { "march_carriers": [{ "subtype": "hawk", "id": 1, "rank": 1 }, { "subtype": "hawk", "id": 2 }],
          "marches": [{ "carriers": [{ "id": 2 }] }] }
        """);

    /// <summary>
    /// Looks the carrier up in the player's list on each use, so tests see the player's own object
    /// and not a copy.
    /// </summary>
    private Carrier Hawk => game.Player.marchCarriers[0];

    public void Dispose() => game.Dispose();

    [Fact]
    public void Level_rank_and_bonuses_make_a_carrier()
    {
        // Hawk has level 0 and rank 1, and both count: power is 1 + 7 and lift is 1.0 + 2.0.
        Assert.Equal((8, 3.0), (Hawk.GetCurrentPower(), Hawk.GetStat("lift")!.Value));
        // A load of 10 gains from the carrier bonus of 0.25 and the human bonus of 0.1, and the
        // fraction is cut off to give 13. With the carrier bonus alone it would be 12. Protection
        // stays at 10 although a human modifier of 5.0 exists for it, so that one is not applied.
        Assert.Equal((13, 10.0), (Hawk.GetLoad(game.Player), Hawk.CalculateAttribute(game.Player, "protection")));
        // Lift comes from both the level and the rank but is listed once. Fuel is listed although
        // it has no value.
        Assert.Equal(["lift", "fuel"], new AssignedCarrier(Hawk).activeStats.Select(one => one.TargetSubtype));
    }

    [Fact]
    public void A_carrier_is_free_unless_it_is_destroyed_or_on_its_way()
    {
        // Carrier 1 is at home, 2 is on the march, and 3 does not exist, which counts as not
        // available.
        Assert.Equal([true, false, false], new long[] { 1, 2, 3 }.Select(one => SharedCarrierUtils.IsCarrierAvailable(game.Player, one)));
        Hawk.Kill(game.Player);
        // The bonus of 0.5 halves 3601 seconds to 1800.5, and the half second is dropped. The
        // carrier is free again at exactly that time, not one second later.
        Assert.Equal(game.Now + 1800, Hawk.ReturnTimeStamp);
        game.Wait(1799);
        Assert.False(SharedCarrierUtils.IsCarrierAvailable(game.Player, Hawk));
        game.Wait(1);
        Assert.True(SharedCarrierUtils.IsCarrierAvailable(game.Player, Hawk));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void The_carriers_of_a_march_have_four_active_stats_between_them(int ofSecond, bool isAbove)
    {
        game.Player = (Player)game.Read<PlayerMold>($$"""{ "marches": [{ "carriers": [{{Carrier(3)}}, {{Carrier(ofSecond)}}] }] }""");

        Assert.Equal(isAbove, SharedCarrierUtils.IsAboveCarrierActiveStatLimit(game.Player, game.Player.marches[0]));

        static string Carrier(int stats) => $$"""{ "active_stats": [{{string.Join(",", Enumerable.Repeat("{}", stats))}}] }""";
    }

    [Theory]
    [InlineData(1, 0, 5, CarrierValidationResult.Success)]
    [InlineData(0, 0, 5, CarrierValidationResult.RequirementsNotMet)]
    [InlineData(0, 0, 4, CarrierValidationResult.CannotAffordUpgradeCosts)]
    [InlineData(1, 1, 5, CarrierValidationResult.UpgradeLevelReached)]
    public void The_first_thing_in_the_way_of_an_upgrade_is_told(int rank, int level, int food, CarrierValidationResult result)
    {
        game.Player.CurrencySet.Add("food", food, RewardSource.Unknown);
        (Hawk.Rank, Hawk.Level) = (rank, level);
        Assert.Equal(result, SharedCarrierUtils.ValidateCarrierUpgrade(Hawk, instantUpgrade: false, playSounds: false));
    }

    [Fact]
    public void An_upgrade_is_paid_and_there_at_once()
    {
        game.Player.CurrencySet.Add("food", 7, RewardSource.Unknown);
        game.Player.Controller = new CorePlayerController();
        // The upgrade is given a clone, as a window might hold one. The level has to change on the
        // player's own carrier, which Hawk reads below.
        var shown = (Carrier)Hawk.Clone()!;

        SharedUpgradeUtils.UpgradeCarrier(shown, usePremium: false, ActionLocation.Default);

        // Food is 7 - 5. Power grows by the difference between the levels, 3 - 1, while the rank's
        // 7 plays no part in it.
        Assert.Equal((1, 2, 2), (Hawk.Level, game.Player.Power, game.Player.CurrencySet.Quantity("food")));
    }
}
