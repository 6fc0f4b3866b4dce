/*
 * Checks the rules for heroes: experience and level rewards, equipment sets, skill points,
 * bonuses, and where a hero goes after being revived or rescued. One mold table serves most tests,
 * and its small numbers are chosen so that each source can be told apart in a sum. Simple cases
 * build a lone hero with Read, while tests that need GetHero or the skill checks to find the hero
 * read a whole player with a march. The two tests about a hero's place open a city of their own
 * and must enter it before heroes can be moved.
 */
namespace Solvane.GameModel.Tests;

public sealed class HeroTests : IDisposable
{
    /// <summary>
    /// Subtypes take over the fields of the mold they stand under unless they set their own:
    /// hero_attack_modifier has the 0.5 of stat, while city_combat_modifier replaces it with 0.2.
    /// Levels are counted from 0, so the first entry is what a hero has without experience.
    /// </summary>
    private const string Molds = """
        {
          "hero": { "_subtypes": { "general": { "levels": [
            { "skill_points": 1, "attributes": [{ "subtype": "attack", "value": 5 }], "reward": { "currencies": [{ "subtype": "food",
              "quantity": 1000 }] } },
            { "xp_required": 100, "skill_points": 3, "monster_skill_points": 1, "reward": { "currencies": [{ "subtype": "food",
              "quantity": 1 }] } },
            { "xp_required": 250, "skill_points": 6, "reward": { "currencies": [{ "subtype": "food", "quantity": 10 }] } }] } } },
          "hero_level": {}, "hero_skill_level": {}, "hero_skill_category": { "_subtypes": { "category1": {}, "category2": {} } },
          "hero_skill": { "_subtypes": {
            "might": { "category": { "subtype": "category1" }, "levels": [{}, {}, {}] },
            "wall": { "category": { "subtype": "category1" }, "levels": [{}] },
            "lore": { "category": { "subtype": "category1" }, "levels": [{}, { "requirements": [{ "subtype": "global",
              "target_subtype": "hero_level", "level": 9, "quantity": 9 }] }] },
            "claws": { "category": { "subtype": "category2" }, "levels": [{}, {}] } } },
          "requirement": {}, "attribute": {}, "reward": {}, "trial": {}, "currency": { "_subtypes": { "food": {} } }, "slot": {},
            "item_level": {},
          "item_set": { "_subtypes": { "wolf": { "bonuses": [{}, {}, { "attributes": [{ "subtype": "attack", "value": 7 }] }] } } },
            "item_set_bonus": {},
          "item": { "_subtypes": {
            "helmet": { "slot": { "subtype": "head" }, "set": { "subtype": "wolf" }, "levels": [{ "attributes": [{ "subtype": "attack",
              "value": 2 }] }] },
            "ring": { "slot": { "subtype": "hand" }, "set": { "subtype": "wolf" }, "levels": [{}] } } },
          "stat": { "value": 1.0, "modifier": 0.5, "_subtypes": {
            "hero_attack_modifier": {}, "hero_monster_attack_modifier": {}, "hero_speed_modifier": {},
            "city_combat_modifier": { "modifier": 0.2 }, "march_combat_modifier": { "modifier": 0.1 } } },
          "counter": { "_subtypes": { "hero_levelups": {}, "hero_xp_earned": {} } },
          "city": { "_subtypes": { "home": {} } }, "structure": { "_subtypes": { "tent": {} } }
        }
        """;

    private readonly TestSession game = new(Molds);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(0, 99, 0, 0, 0)]
    [InlineData(0, 100, 1, 1, 1)]
    [InlineData(0, 9999, 2, 11, 2)]
    [InlineData(100, 150, 2, 10, 1)]
    [InlineData(250, -200, 0, 0, 0)]
    public void Experience_raises_a_hero_and_pays_every_level_on_the_way(int before, int gained, int level, long food, long levelUps)
    {
        game.Player.Controller = new CorePlayerController();
        Hero hero = Read($$"""{ "xp": {{before}} }""");
        hero.AdjustXp(gained);

        Assert.Equal((level, food), (hero.Level, game.Player.CurrencySet.Quantity("food")));
        Assert.Equal(levelUps, game.Player.GetCounterQuantity("hero_levelups"));
        Assert.Equal(gained, game.Player.GetCounterQuantity("hero_xp_earned"));
        // The level kept on the hero and the one worked out from the experience alone have to
        // agree.
        Assert.Equal(level, SharedHeroUtils.CalculateLevel(hero.Xp));
    }

    [Fact]
    public void Experience_that_comes_with_a_level_leads_on_to_the_next()
    {
        game.Player = (Player)game.Read<PlayerMold>("""
            { "marches": [{ "hero": { "subtype": "general", "levels": [
              {}, { "xp_required": 100, "reward": { "hero_xp": 150 } },
              { "xp_required": 250, "reward": { "currencies": [{ "subtype": "food", "quantity": 10 }] } }] } }] }
            """);
        game.Player.Controller = new CorePlayerController();
        Hero hero = game.Player.GetHero()!;

        // The 100 lead to level 1, whose reward of 150 makes 250 and so reaches level 2 within the
        // same call. Both level-ups are counted and the food of level 2 is paid.
        hero.AdjustXp(100);

        Assert.Equal((2, 250, 10), (hero.Level, hero.Xp, game.Player.CurrencySet.Quantity("food")));
        Assert.Equal(2, game.Player.GetCounterQuantity("hero_levelups"));
    }

    [Fact]
    public void Pieces_of_one_set_worn_together_help_more()
    {
        Hero hero = Read("""{ "equipped": [{ "subtype": "helmet", "quantity": 1 }] }""");
        Item ring = Item.Create("ring", 1)!;
        hero.EquipItem(ring);

        ItemSetRecord record = hero.itemSetRecords.Single();
        // The bonuses of a set are looked up by the number of pieces worn, so the 7 is the entry
        // at index 2.
        Assert.Equal((2, 7), (record.GetQuantity(), record.GetAttributeValue("attack")));
        // This 7 is not the set bonus: GetAttack adds the 5 of the level and the 2 of the helmet
        // and leaves the set out.
        Assert.Equal((7, "ring"), (hero.GetAttack(), hero.GetEquippedItem(ring.Slot!)!.subtype));
        // The owner has to be set first, because the modifiers help only a hero that belongs to
        // the player.
        hero.OwnerUniqueId = game.Player.UniqueId;
        Assert.Equal((5 + 2 + 7) * 1.5, hero.CalculateAttribute(null, "attack"));

        hero.UnequipItem(ring);
        // With one piece left the same record remains in use, its count lowered and its bonus
        // gone. It is dropped from the hero only with the last piece, as the check at the end
        // shows.
        Assert.Equal((1, 0, 0), (record.GetQuantity(), record.GetAttributeValue("attack"), hero.GetEquipCount(ring.Slot!)));
        hero.UnequipItem(hero.equipped[0]);
        Assert.Empty(hero.itemSetRecords);
    }

    [Theory]
    [InlineData("might", 0, 100, HeroSkillValidationResult.Success)]
    [InlineData("might", 1, 0, HeroSkillValidationResult.NotEnoughSkillPoints)]
    [InlineData("might", 2, 9999, HeroSkillValidationResult.UpgradeLevelReached)]
    [InlineData("wall", 0, 100, HeroSkillValidationResult.Error)]
    [InlineData("lore", 0, 100, HeroSkillValidationResult.RequirementsNotMet)]
    [InlineData("claws", 0, 0, HeroSkillValidationResult.NotEnoughSkillPoints)]
    [InlineData("claws", 0, 100, HeroSkillValidationResult.Success)]
    [InlineData("unknown", 0, 100, HeroSkillValidationResult.Error)]
    public void Skills_take_the_points_of_their_own_tree(string skill, int mightSpent, int xp, HeroSkillValidationResult result)
    {
        game.Player = (Player)game.Read<PlayerMold>($$"""
            { "marches": [{ "hero": { "subtype": "general", "xp": {{xp}}, "skills": [{ "subtype": "might",
              "level": {{mightSpent}} }] } }] }
            """);
        Assert.Equal(result, SharedHeroUtils.ValidateUpgrade(skill));
    }

    [Theory]
    [InlineData("might", 2)]
    [InlineData("unknown", 0)]
    public void A_skill_takes_a_point_for_each_level_after_the_first(string skill, int points) =>
        Assert.Equal(points, SharedHeroUtils.NumberOfLevelsInSkill(skill));

    [Fact]
    public void More_points_spent_than_earned_leave_none()
    {
        Hero hero = Read("""{ "skills": [{ "subtype": "might", "level": 2 }] }""");
        // One point earned less two spent would be -1. The result is held at 0 and a warning is
        // logged.
        Assert.Equal(0, hero.GetAvailableSkillPoints(HeroSkillCategoryType.General));
        Assert.Equal(["W Spent more skill points than there are."], game.Log);
        hero.skills[0].LevelUp(3);
        // LevelUp adds to the level, 2 + 3, without stopping at the end of the skill's table, and
        // raises one event for the whole step.
        Assert.Equal((5, "InvokeHeroSkillEvent"), (hero.skills[0].Level, game.Raised.Single().Name));
    }

    [Fact]
    public void A_revived_hero_is_always_somewhere()
    {
        using TestSession city = SmallCity.Open("""
            { "subtype": "medicalbay", "level": 1, "uid": 11, "heroes": [{ "subtype": "general", "uid": 5, "return_ts": 99 }] }
            """);
        // Reviving fails as long as the city has not been entered, and the hero stays where it is.
        Assert.False(SharedHeroUtils.Revive(city.Player));
        city.EnterCity();
        Assert.True(SharedHeroUtils.Revive(city.Player));

        Assert.False(city.Structure("medicalbay").HasHero());
        // Single proves that the hero is in exactly one structure: neither lost on leaving the
        // medical bay nor left in two places. A return time of 0 marks it as back, so reviving it
        // again fails.
        Assert.Equal(0, city.Home().structures.SelectMany(one => one.heroes).Single().ReturnTime);
        Assert.False(SharedHeroUtils.Revive(city.Player));
    }

    [Theory]
    [InlineData("commandpost")]
    [InlineData("shelter")]
    public void A_rescued_hero_is_always_somewhere(string structure)
    {
        using TestSession city = SmallCity.Open(
            $$"""{ "subtype": "{{structure}}", "level": 1, "uid": 11 }""",
            player: """ "_heroes": [{ "heroes": [{ "subtype": "general", "uid": 5 }] }] """);
        city.EnterCity();
        Hero hero = city.Player.GetHeroCapturedByEnemy()!;

        SharedHeroUtils.Rescue(city.Player, hero);

        Assert.Null(city.Player.GetHeroCapturedByEnemy());
        // The hero goes to the command post if the city has one and otherwise to the headquarters.
        // It has to be the same object, moved and not copied.
        Assert.Same(hero, city.Structure(structure == "commandpost" ? structure : "headquarters").GetHero());
    }

    /// <summary>The hero has 10 of each; its owner adds a half, a city a fifth and a march a tenth.</summary>
    [Theory]
    [InlineData(7, "attack", 15, 17, 16)]
    [InlineData(7, "monster_attack", 15, 15, 16)]
    [InlineData(7, "speed", 15, 15, 15)]
    [InlineData(8, "attack", 10, 10, 10)]
    public void Bonuses_help_the_own_hero_where_they_apply(int owner, string attribute, double alone, double inCity, double onMarch)
    {
        game.Player = (Player)game.Read<PlayerMold>("""{ "uid": 7, "cities": [{ "subtype": "home", "uid": 1 }], "marches": [{}] }""");
        Hero hero = Read($$"""{ "levels": [{ "attributes": [{ "subtype": "{{attribute}}", "value": 10 }] }] }""");
        hero.OwnerUniqueId = owner;

        GameData?[] places = [null, game.Player.cities[0], game.Player.marches[0]];
        Assert.Equal([alone, inCity, onMarch], places.Select(place => hero.CalculateAttribute(place, attribute)));
    }

    [Fact]
    public void Heroes_are_the_same_by_their_ids()
    {
        // Experience plays no part in equality. Two heroes without an id are different, or all
        // such heroes would be taken for one.
        Assert.Equal(Read("""{ "uid": 3 }"""), Read("""{ "uid": 3, "xp": 100 }"""));
        Assert.NotEqual(Read("""{ "uid": 3 }"""), Read("""{ "uid": 4 }"""));
        Assert.NotEqual(Read("{}"), Read("{}"));
    }

    private Hero Read(string json)
    {
        JsonData data = JsonData.Parse(json)!;
        // Sets the subtype for the caller, so the short texts in the tests need only name what
        // matters to them.
        data["subtype"] = "general";
        return (Hero)game.Read<HeroMold>(data.ToJson());
    }
}
