/*
 * Checks how a unit's costs and attributes follow from its molds and the owner's bonuses. Both
 * tests open a session on the small mold set below and load three troopers for a chosen owner;
 * player 7 is the session's own.
 */
namespace Solvane.GameModel.Tests;

public class UnitRulesTests
{
    /// <summary>
    /// The second cost has quantity 0 and must drop out of the result, since the test expects a
    /// single cost.
    /// </summary>
    private const string Molds = """
        {
          "currency": { "_subtypes": { "food": {} } }, "cost": {}, "attribute": {}, "race": { "_subtypes": { "human": {} } }, "trial": {}, "unit_type": { "_subtypes": { "infantry": {} } },
          "stat": { "value": 1.0, "_subtypes": { "infantry_t1_cost_modifier": { "modifier": 0.25 }, "infantry_attack_modifier": { "modifier": 0.1 }, "human_attack_modifier": { "modifier": 0.05 } } },
          "unit": { "_subtypes": { "trooper": { "tier": 1, "race": { "subtype": "human" }, "unit_type": { "subtype": "infantry" }, "attributes": [{ "subtype": "attack", "value": 7 }],
            "costs": [{ "subtype": "currency", "target_subtype": "food", "quantity": 100 }, { "subtype": "currency", "target_subtype": "food", "quantity": 0 }] } } }
        }
        """;

    [Theory]
    [InlineData(false, 10, 750)]
    [InlineData(true, 10, 150)]
    [InlineData(true, 1, 15)]
    public void Healing_costs_a_part_of_making_the_troops(bool hospital, int quantity, long food)
    {
        using TestSession game = Open();
        // Without a controller on the player no costs are worked out, and the result is null.
        Assert.Null(Trooper(game, 7).GetProductionCosts(hospital, quantity));
        game.Player.Controller = new CorePlayerController();
        // 10 × 100 less a quarter is 750; healing takes a fifth of that, 150.
        Cost cost = Trooper(game, 7).GetProductionCosts(hospital, quantity)!.Single();
        Assert.Equal(("food", food), (cost.TargetSubtype, cost.Quantity));
    }

    [Fact]
    public void Bonuses_help_the_players_own_troops_alone()
    {
        using TestSession game = Open();
        // Bonuses are added before multiplying: 7 × (1 + 0.1 + 0.05) = 8.05.
        Assert.Equal(8.05, Trooper(game, 7).CalculateAttribute(null, "attack", multiplyQuantity: false));
        Assert.Equal(24.15, Trooper(game, 7).CalculateAttribute(null, "attack", multiplyQuantity: true));
        Assert.Equal(21, Trooper(game, 8).CalculateAttribute(null, "attack", multiplyQuantity: true));
    }

    private static TestSession Open() => new(Molds, """{ "uid": 7 }""");

    private static Unit Trooper(TestSession game, int owner) =>
        (Unit)game.Read<UnitMold>($$"""{ "subtype": "trooper", "owner": {{owner}}, "quantity": 3 }""");
}
