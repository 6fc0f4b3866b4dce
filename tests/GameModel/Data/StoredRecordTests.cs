/*
 * Follows a stored player through reading, conversion to a Player record and writing by
 * RecordJson. The text is written twice to show that the result is stable, and then read once more
 * to check the values in the record itself. The templates in the session supply what the stored
 * text leaves out, such as level tables.
 */
namespace Solvane.GameModel.Tests;

public class StoredRecordTests
{
    [Fact]
    public void What_a_server_stores_of_heroes_carriers_and_caches_comes_back_as_it_was()
    {
        // The level tables have two entries, indexes 0 and 1, which is why the carrier's highest
        // level is 1. The subtypes named here are the ones the stored text refers to.
        using var game = new TestSession("""
            {
              "hero": { "_subtypes": { "general": { "levels": [{}, { "xp_required": 10 }] } } }, "hero_level": {},
                "hero_skill": { "_subtypes": { "might": { "levels": [{}, {}] } } }, "hero_skill_level": {},
              "carrier": { "_subtypes": { "hawk": { "levels": [{}, {}] } } }, "carrier_level": {},
                "cache": { "_subtypes": { "box": { "stackable": true } } }, "mission": { "_subtypes": { "patrol": {} } },
              "march": {}, "assigned_carrier": {}, "active_stat": {}, "item": { "_subtypes": { "helmet": {} } },
                "counter": { "_subtypes": { "dailies": {} } }
            }
            """);
        const string Stored = """
            { "marches": [{ "hero": { "subtype": "general", "uid": 4, "xp": 12, "skills": [{ "subtype": "might", "level": 1 }],
              "equipped": [{ "subtype": "helmet", "quantity": 1 }] },
                            "carriers": [{ "id": 1, "_carrier_subtype": "hawk", "_carrier_level": 1,
                              "active_stats": [{ "target_subtype": "lift" }] }] }],
              "march_carriers": [{ "subtype": "hawk", "id": 1, "level": 1, "rank": 2 }], "caches": [{ "subtype": "box", "quantity": 3,
                "source_player": 9 }],
              "missions": [{ "subtype": "patrol", "complete_ts": 99 }], "counters": [{ "subtype": "dailies", "quantity": 5 }],
                "vip_expire_ts": 77, "last_free_spin_ts": 66 }
            """;
        JsonData first = Write(Stored);
        // The first result is compared with a second pass and not with Stored, whose layout and
        // key order need not match the writer's. A value lost in the first pass would go unnoticed
        // here, so the checks below look at the record.
        Assert.Equal(first.ToJson(), Write(first.ToJson()).ToJson());

        var player = (Player)game.Read<PlayerMold>(first.ToJson());
        Hero hero = player.marches[0].Hero!;
        // The hero's level is not stored: 12 xp reaches the 10 that the entry at index 1 requires,
        // which gives level 1.
        Assert.Equal((4, 1, 1, "helmet"), (hero.UniqueIdObject.GetUniqueId(), hero.Level, hero.skills[0].Level, hero.equipped[0].subtype));
        Assert.Equal((1, 2, 1), (player.marchCarriers[0].Level, player.marchCarriers[0].Rank, player.marchCarriers[0].GetMaxLevel()));
        Assert.Equal("lift", player.marches[0].carriers[0].activeStats[0].TargetSubtype);
        Assert.Equal((3, 99), (player.caches[0].Quantity, player.missions[0].CompleteTime));
        Assert.Equal((77, 66), (player.VipExpireTime, player.LastFreeSpinTime));

        // Each call makes a new Player from the text, so nothing can survive from one pass to the
        // next except through the JSON.
        JsonData Write(string json) => new RecordJson(game.ServerMolds).Write((Player)game.Read<PlayerMold>(json));
    }
}
