/*
 * Checks the lookup tables that Shop, LocationCache and ObjectiveCache build from design data. All
 * tests read the same small set of documents, which the field game loads into a session. xUnit
 * makes a new instance of the class for each test, so a counter changed in one test does not reach
 * another, and Dispose ends the session. Each test builds its own cache from game.ServerMolds and
 * then compares its answers with the entries of the document.
 */
namespace Solvane.GameModel.Tests;

/// <summary>What is built from the design documents once, for all who look things up.</summary>
public sealed class CatalogueTests : IDisposable
{
    /// <summary>
    /// The arguments are the design data, the player and a third document, which alone marks the
    /// purchase secret as hidden. The objective test depends on the player's numbers: wins stands
    /// at 8 and win has reached level 1.
    /// </summary>
    private readonly TestSession game = new("""
        {
          "realm": { "_subtypes": { "generic": {}, "endgame": {} } },
          "tile": {}, "random_reward": {}, "cost": {}, "shop_category": { "_subtypes": { "boosts": {} } },
          "item": { "_subtypes": {
            "speed_up": { "category": { "subtype": "boosts" }, "item_costs": [{ "costs": [{ "subtype": "gold", "quantity": 5 }] }] },
            "gift": { "category": { "subtype": "boosts" } } } },
          "purchase": { "_subtypes": { "small": { "sku": "shared" }, "large": { "sku": "shared" }, "once": { "sku": "own" }, "secret": { "sku": "secret" } } },
          "sale": { "_subtypes": { "winter": { "target_purchase": "large", "sku_overwrite": "cheaper" } } },
          "location": { "_subtypes": {
            "farm_1": { "level": 1, "hero_rewards": [{}, {}] }, "farm_2": { "level": 2 }, "farm_3": { "level": 2, "spawn_realm_subtype": "endgame" },
            "yarrowmede": { "valid_tiles": [{ "x": 4, "y": 6 }] }, "stillmoor": {} } },
          "counter": { "_subtypes": { "wins": {} } }, "requirement": {}, "objective_level": {},
          "objective_category": { "_subtypes": { "category1": {}, "category5": {} } },
          "objective": { "_subtypes": {
            "win": { "category": { "subtype": "category1" }, "levels": [{},
              { "requirements": [{ "subtype": "counter", "target_subtype": "wins", "quantity": 5 }] },
              { "requirements": [{ "subtype": "counter", "target_subtype": "wins", "quantity": 10 }] }] },
            "lead": { "category": { "subtype": "category5" }, "levels": [{}, { "requirements": [{ "subtype": "counter", "target_subtype": "wins", "quantity": 7 }] }] } } }
        }
        """,
        """{ "devices": [{}], "counters": [{ "subtype": "wins", "quantity": 8 }], "objectives": [{ "subtype": "win", "level": 1 }] }""",
        """{ "purchase": { "_subtypes": { "secret": { "hidden": true } } } }""");

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_store_learns_each_product_once_and_not_what_is_hidden()
    {
        var shop = new Shop();
        shop.Init(game.ServerMolds, MoldManager.GetClient());
        // Small and large share one sku, which is listed once. The name cheaper comes from the
        // sku_overwrite of the winter sale, and secret is left out because the client's molds hide
        // it.
        Assert.Equal(["cheaper", "shared", "own"], shop.ProductSKUs);
        // Two purchases carry this sku, so it names neither of them and the answer is null.
        Assert.Null(shop.GetPurchaseByUniqueSku("shared"));
        Assert.Equal("once", shop.GetPurchaseByUniqueSku("own")!.subtype);
        // The gift is in the same category but has no item_costs, so it is not offered.
        Assert.Equal(["speed_up"], shop.GetItemsByCategory("boosts")!.Select(one => one.subtype));
    }

    [Fact]
    public void Locations_are_found_by_realm_category_and_tile()
    {
        // The function gives each location its category number: 1 for the farms, 0 for the two
        // others.
        var locations = new LocationCache(subtype => subtype.StartsWith("farm") ? 1 : 0);
        locations.Init(game.ServerMolds, null);
        Assert.Equal(["farm_1", "farm_2"], locations.GetLocationSubtypes("generic", 1)!);
        // Both farm_2 and farm_3 have level 2, but farm_3 names endgame as its realm. Farms that
        // name no realm are found under generic.
        Assert.Equal(["farm_2"], locations.GetLocationSubtypesByLevel("generic", 1, 2)!);
        Assert.Equal(["farm_3"], locations.GetLocationSubtypes("endgame", 1)!);
        // A known realm without locations of that category gives an empty list, while an unknown
        // realm gives null below.
        Assert.Equal([], locations.GetLocationSubtypesByLevel("endgame", 7, 2)!);
        Assert.Null(locations.GetLocationSubtypes("nowhere", 1));
        Assert.Equal("yarrowmede", locations.GetLandmarkLocation(4, 6)!.subtype);
        // Stillmoor has no valid_tiles, and must not turn up at 0, 0 for that reason.
        Assert.Null(locations.GetLandmarkLocation(0, 0));
        // A known location without hero_rewards has an empty list, and only an unknown one gives
        // null.
        Assert.Equal((2, 0, null),
            (locations.GetHeroRewardList("farm_1")!.Count, locations.GetHeroRewardList("farm_2")!.Count, locations.GetHeroRewardList("?")));
    }

    [Fact]
    public void Objectives_are_recommended_in_their_order()
    {
        // The name win occurs twice, once for each level, so the text has to be read as a
        // sequence; a dictionary would lose an entry.
        var objectives = new ObjectiveCache(game.ServerMolds, """{ "win": 1, "lead": 1, "win": 2, "gone": 1 }""");
        Assert.Equal(["E Missing objective: gone"], game.Log);
        // Level 1 of win is already reached. With 8 wins, lead 1 is complete because it needs 7,
        // and win 2 needs 10, so it is the first one still to do.
        Assert.Equal("win 2", Name(objectives.RecalculateIndex()!));
        Assert.Equal(["lead 1"], objectives.GetCompletedObjectives().Select(Name));
        Assert.Equal(["win", "lead"], objectives.GetCounterObjectives("wins")!);

        var list = new List<PriorityObjective>();
        // A maximum of 0 does not cut the list short: both open objectives come back.
        objectives.AddFilteredObjectives(list, [ObjectiveCategoryType.Structure, ObjectiveCategoryType.Hero], maximum: 0);
        Assert.Equal(["lead 1", "win 2"], list.Select(Name));

        // Now 8 + 5 = 13 wins exceed the 10 that win 2 needs, so it joins the completed ones after
        // the recalculation.
        game.Player.AdjustCounter("wins", 5);
        objectives.RecalculateIndexFast();
        Assert.Equal(["lead 1", "win 2"], objectives.GetCompletedObjectives().Select(Name));
    }

    private static string Name(PriorityObjective objective) => $"{objective.objectiveSubtype} {objective.level}";
}
