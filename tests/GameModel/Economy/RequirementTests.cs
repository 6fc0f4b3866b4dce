/*
 * Puts one player through RequirementUtils.CheckRequirementMet, a row for each case. The subtype
 * picks the kind of test, the target names the thing looked for, and quantity and level are the
 * thresholds, whose meaning depends on the kind. The rows lean on the exact numbers in the Player
 * text, so the two must change together.
 */
namespace Solvane.GameModel.Tests;

public class RequirementTests
{
    private const string Molds = """
        {
          "city": { "_subtypes": { "home": {} } }, "structure": { "_subtypes": { "lab": {}, "wall": {} } },
          "item": { "_subtypes": { "sword": {}, "helmet": {} } }, "counter": { "_subtypes": { "kills": {} } },
          "research": { "_subtypes": { "optics": {} } }, "objective": {}, "device": {},
          "march": {}, "hero": {}, "hero_skill": { "_subtypes": { "might": {} } },
          "battle_chapter": { "_subtypes": { "red_canyon": {} } }, "battle_chapter_mission": {}
        }
        """;

    /// <summary>
    /// The helmet is worn by a marching hero and isn't in the items list, yet it meets an item
    /// requirement. Missions are counted from 0, so red_canyon_1 is the second one, with 3 stars,
    /// and index 2 lies past the end.
    /// </summary>
    private const string Player = """
        { "created_ts": 1768392000,
          "cities": [{ "subtype": "home", "structures": [{ "subtype": "lab", "level": 4 }, { "subtype": "wall", "level": 2 }, { "subtype": "wall", "level": 3 }] }],
          "marches": [{ "hero": { "equipped": [{ "subtype": "helmet", "level": 3 }], "skills": [{ "subtype": "might", "level": 2 }] } }],
          "battle_chapters": [{ "subtype": "red_canyon", "missions": [{}, { "stars": 3, "total_completed": 5 }] }],
          "items": [{ "subtype": "sword", "level": 2, "quantity": 1 }], "counters": [{ "subtype": "kills", "quantity": 7 }],
          "research": [{ "subtype": "optics", "level": 1 }], "devices": [{}], "objectives": [{ "subtype": "first_steps", "level": 3 }] }
        """;

    /// <summary>
    /// Two walls of level 2 are met by levels 2 and 3, but two of level 3 are not. A structure with
    /// quantity 0 still needs one at the level asked. A missing counter counts as 0 under counter
    /// but fails under player, even for 0. Unknown kinds and missions past the end fail too.
    /// </summary>
    [Theory]
    [InlineData("structure", "lab", 0, 4, true)]
    [InlineData("structure", "lab", 0, 5, false)]
    [InlineData("structure", "wall", 2, 2, true)]
    [InlineData("structure", "wall", 2, 3, false)]
    [InlineData("item", "sword", 1, 2, true)]
    [InlineData("item", "helmet", 1, 3, true)]
    [InlineData("item", "helmet", 1, 4, false)]
    [InlineData("hero_skill", "might", 0, 2, true)]
    [InlineData("hero_skill", "might", 0, 3, false)]
    [InlineData("counter", "kills", 7, 0, true)]
    [InlineData("counter", "deaths", 0, 0, true)]
    [InlineData("counter", "deaths", 1, 0, false)]
    [InlineData("player", "kills", 7, 0, true)]
    [InlineData("player", "deaths", 0, 0, false)]
    [InlineData("player", "created_days_ago_lte", 0, 1, true)]
    [InlineData("player", "created_days_ago_lte", 0, 0, false)]
    [InlineData("player", "battle_chapter_red_canyon_1_stars", 3, 0, true)]
    [InlineData("player", "battle_chapter_red_canyon_1_stars", 4, 0, false)]
    [InlineData("player", "battle_chapter_red_canyon_1_total_completed", 5, 0, true)]
    [InlineData("player", "battle_chapter_red_canyon_2_stars", 0, 0, false)]
    [InlineData("research", "optics", 0, 1, true)]
    [InlineData("research", "optics", 0, 2, false)]
    [InlineData("objective", "first_steps", 0, 3, true)]
    [InlineData("global", "server_time_lte", 0, 1768478400, true)]
    [InlineData("global", "server_time_gte", 0, 1768478401, false)]
    [InlineData("global", "server_time_gte", 0, int.MinValue, false)] // In 2038.
    [InlineData("luck", "any", 0, 0, false)]
    public void Each_kind_of_requirement_has_its_own_test(string subtype, string target, int quantity, int level, bool met)
    {
        // The date rows pass seconds in level: 1768478400 is created_ts plus 86,400, one day. The
        // int.MinValue row stands for 2,147,483,648, one more than an int holds; read as a
        // negative number it would lie in the past and the requirement would be met.
        using var game = new TestSession(Molds, Player);

        Assert.Equal(met, RequirementUtils.CheckRequirementMet(game.Player, game.Player.GetHome(), subtype, target, quantity, level));
    }
}
