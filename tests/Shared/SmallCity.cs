namespace Solvane.Tests;

/// <summary>
/// A home with a few structures, troops and researches, and the game's own answers about them.
/// <code>using TestSession game = SmallCity.Open(); game.Home().GetStructureByBuildingSubtype("barracks")</code>
/// </summary>
public static class SmallCity
{
    /// <summary>Everything costs food (currency4); a minute saved and a hundred of food cost a shard (currency1) each.</summary>
    public const string Molds = """
        {
          "currency": { "_subtypes": { "currency1": { "premium": true }, "currency3": { "req_storage": true }, "currency4": { "req_storage": true } } },
          "cost": {}, "requirement": {}, "attribute": {}, "slot": {}, "structure_allowance": {}, "structure_level": {}, "research_level": {},
          "buff": {}, "reward": {}, "trial": {}, "item_category": {}, "item_costs": {}, "hero": {}, "hero_level": {}, "unit_group": {}, "device": {},
          "vip_level": {}, "player": { "vip_levels": [{}] },
          "city": { "width": 11, "height": 10, "_subtypes": { "home": { "max_life": 5000 }, "outpost": {} } },
          "counter": { "_subtypes": { "units_produced": {}, "infantry_t1_produced": {}, "infantry_t1_lost": {}, "infantry_t2_lost": {}, "ruin_demolished": {} } },
          "stat": { "value": 1.0, "modifier": 1.0, "_subtypes": {
            "structure_speed_modifier": {}, "research_speed_modifier": {}, "builders": {}, "researchers": {},
            "infantry_produce_speed_modifier": {}, "infantry_hospital_speed_modifier": {},
            "currency3_generate_modifier": {}, "structure_currency3_storage_modifier": {}, "structure_currency3_protected_modifier": {}, "structure_currency3_limit_modifier": {},
            "currency4_generate_modifier": {}, "structure_currency4_storage_modifier": {}, "structure_currency4_protected_modifier": {}, "structure_currency4_limit_modifier": {},
            "troops_productionqueue_capacity": { "modifier": 0.0 }, "hospital_productionqueue_capacity": { "modifier": 0.0 },
            "bonus_static_unit_capacity": { "modifier": 0.0 }, "bonus_hospital_unit_capacity": { "modifier": 0.0 },
            "bonus_shelter_unit_capacity": { "modifier": 0.0 }, "bonus_station_unit_capacity": { "modifier": 0.0 },
            "infantry_t1_cost_modifier": { "modifier": 0.0 }, "infantry_t2_cost_modifier": { "modifier": 0.0 }, "wall_t1_cost_modifier": { "modifier": 0.0 },
            "shelter_hospital_produced_units_modifier": { "modifier": 0.0 }, "march_speed": { "modifier": 0.0 } } },
          "item": { "_subtypes": {
            "boost_structure_1m": { "category": { "subtype": "category_speedup" }, "item_costs": [{ "costs": [{ "subtype": "currency", "target_subtype": "currency1", "quantity": 1 }] }] },
            "currency4_100": { "category": { "subtype": "category_currencyitem" }, "item_costs": [{ "costs": [{ "subtype": "currency", "target_subtype": "currency1", "quantity": 1 }] }] },
            "city_relocate_newbie": {} } },
          "unit_type": { "_subtypes": { "infantry": {}, "wall": {} } },
          "unit": { "_subtypes": {
            "trooper": { "unit_type": { "subtype": "infantry" }, "tier": 1, "power": 2, "build_cost": 10, "attributes": [{ "subtype": "speed", "value": 5 }],
                         "costs": [{ "subtype": "currency", "target_subtype": "currency4", "quantity": 4 }] },
            "veteran": { "unit_type": { "subtype": "infantry" }, "tier": 2, "power": 5, "build_cost": 30, "attributes": [{ "subtype": "speed", "value": 5 }],
                         "requirements": [{ "subtype": "research", "target_subtype": "drill", "level": 1 }] },
            "champion": { "unit_type": { "subtype": "infantry" }, "tier": 4, "attributes": [{ "subtype": "speed", "value": 5 }] },
            "mine": { "unit_type": { "subtype": "wall" }, "tier": 1, "power": 1, "build_cost": 5 } } },
          "production_queue": { "_subtypes": { "troops": { "entry_limit": 2 }, "hospital": {} } },
          "structure": { "_subtypes": {
            "headquarters": { "demolish_minimum": 1, "levels": [{},
              { "power": 10, "storage": [{ "subtype": "currency4", "quantity": 1000 }], "protection": [{ "subtype": "currency4", "quantity": 200 }],
                "structure_allowances": [{ "target_subtype": "barracks", "quantity": 1 }, { "target_subtype": "hydroponicfarm", "quantity": 2 }, { "target_subtype": "ruin", "quantity": 1 }] },
              { "power": 30, "upgrade_cost": 120, "costs": [{ "subtype": "currency", "target_subtype": "currency4", "quantity": 100 }],
                "storage": [{ "subtype": "currency4", "quantity": 2000 }], "structure_allowances": [{ "target_subtype": "hydroponicfarm", "quantity": 3 }] },
              { "power": 60, "upgrade_cost": 600, "requirements": [{ "subtype": "structure", "target_subtype": "barracks", "level": 1 }] }] },
            "barracks": { "slot": { "subtype": "interior" }, "target_production_queue": "troops", "width": 2, "height": 2, "levels": [{},
              { "power": 5, "upgrade_cost": 60, "costs": [{ "subtype": "currency", "target_subtype": "currency4", "quantity": 50 }],
                "production": [{ "subtype": "trooper" }, { "subtype": "veteran" }, { "subtype": "mine" }], "production_capacity": 20, "static_unit_capacity": 5 }] },
            "hydroponicfarm": { "slot": { "subtype": "interior" }, "levels": [{},
              { "power": 1, "upgrade_cost": 30, "costs": [{ "subtype": "currency", "target_subtype": "currency4", "quantity": 10 }],
                "generate": [{ "subtype": "currency4", "quantity": 10 }], "limit": [{ "subtype": "currency4", "quantity": 600 }] }] },
            "medicalbay": { "target_production_queue": "hospital", "levels": [{}, { "unit_capacity": 30 }, { "unit_capacity": 50 }] },
            "shelter": { "levels": [{}, { "unit_capacity": 100 }] },
            "securitystation": { "levels": [{}, { "unit_capacity": 40 }] },
            "ruin": { "levels": [{}, { "power": 1 }, { "power": 2, "upgrade_cost": 10, "auto_demolish": true }] } } },
          "research": { "_subtypes": {
            "drill": { "levels": [{},
              { "power": 7, "upgrade_cost": 300, "costs": [{ "subtype": "currency", "target_subtype": "currency4", "quantity": 40 }], "stats": [{ "subtype": "infantry_produce_speed_modifier", "modifier": 1.0, "value": 0.0 }] },
              { "power": 20, "upgrade_cost": 900, "requirements": [{ "subtype": "structure", "target_subtype": "headquarters", "level": 2 }] }] },
            "optics": { "levels": [{}, { "upgrade_cost": 100, "costs": [{ "subtype": "currency", "target_subtype": "currency4", "quantity": 5000 }] }] },
            "lost_art": { "levels": [{}] } } }
        }
        """;

    /// <param name="structures">What stands in the home beside the headquarters.</param>
    /// <param name="city">More about the home.</param>
    /// <param name="player">More about the player.</param>
    /// <param name="headquarters">More about the headquarters.</param>
    public static TestSession Open(string structures = "", string city = "", string player = "", string headquarters = "\"level\": 1")
    {
        var game = new TestSession(Molds);
        game.Services.AddService(new StructureService());
        game.Services.AddService(new CityService());
        game.Services.AddService(new GameTimerService());
        game.Services.AddService(new CostService());
        SharedStructureDefines.Init(game);
        SharedCostDefines.Init(game);
        game.Player = (Player)game.Read<PlayerMold>($$"""
            { "uid": 7, "devices": [{}], {{Part(player)}}
              "cities": [{ "subtype": "home", "uid": 1, {{Part(city)}}
                "structures": [{ "subtype": "headquarters", "uid": 10, {{headquarters}} }{{(structures == "" ? "" : "," + structures)}}] }] }
            """);
        game.Player.EarlyInit();
        _ = game.Log;
        return game;
    }

    public static City Home(this TestSession game) => game.Player.GetHome()!;

    public static Structure Structure(this TestSession game, string subtype) => game.Home().GetStructureByBuildingSubtype(subtype)!;

    public static long Food(this TestSession game) => game.Player.CurrencySet.Quantity("currency4");

    /// <summary>The player's currencies, as part of a player.</summary>
    public static string Purse(long food, long shards = 0) =>
        $$"""
        "currencies": [{ "subtype": "currency4", "quantity": {{food}} }, { "subtype": "currency1", "quantity": {{shards}} }]
        """;

    private static string Part(string json) => json == "" ? "" : json + ",";
}
