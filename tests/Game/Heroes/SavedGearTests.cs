/*
 * Checks what a saved set of gear puts on the hero when its pieces are gone, improved or lesser.
 * Each test dresses the hero and calls SaveGear, changes what is worn and held, and ends with
 * UseSavedGear. The order matters, since UseSavedGear clicks a button in the hero's window, which
 * SaveGear opens and leaves open.
 */
namespace Solvane.Game.Tests.Heroes;

/// <summary>Gear that players keep under a name.</summary>
public sealed class SavedGearTests : ArmoryOwner
{
    [Fact]
    public void A_saved_set_is_worn_again_but_for_the_pieces_that_are_gone()
    {
        Wear("gear_ranger_helmet", 1);
        Wear("gear_ranger_boots", 1);
        SaveGear();

        game.Click("statsTab");
        Hero.equipped.Clear();
        Have("gear_ranger_helmet", 1, 1);
        Wear("gear_recruit_helmet", 1);
        Wear("gear_recruit_boots", 1);
        Wear("gear_recruit_chest", 1);
        UseSavedGear();

        // The helmet is still held and goes on. The saved boots are gone, so the recruit boots
        // stay, and the chest comes off because the set had none.
        Assert.Equal(["gear_ranger_helmet", "gear_recruit_boots"], Hero.equipped.Select(worn => worn.subtype).Order());
        Assert.Equal($"{Hero.GetDefense()}", game.Text("attributeRows/ComponentPanelHeroStat[2]/statValue"));
        Assert.True(game.IsShown("noteText"));
    }

    /// <summary>The set was saved with a helmet of level 1, and the hero wears another one since.</summary>
    [Theory]
    [InlineData(2, 2)]
    [InlineData(2, 1, 2)]
    [InlineData(3, 2, 3)]
    public void Of_a_saved_piece_that_was_improved_the_best_is_worn(int worn, params int[] held)
    {
        Wear("gear_ranger_helmet", 1);
        SaveGear();

        Hero.equipped.Clear();
        Wear("gear_recruit_helmet", 1);
        // In the second case the level 1 helmet is still there just as it was saved, and level 2
        // is worn all the same.
        foreach (int level in held)
            Have("gear_ranger_helmet", 1, level);
        UseSavedGear();

        Assert.Equal(("gear_ranger_helmet", worn), Hero.equipped.Select(one => (one.subtype, one.Level)).Single());
        Assert.False(game.IsShown("noteText"));
    }

    /// <summary>The set was saved with a helmet of level 3. Only a lesser one is left of it.</summary>
    [Theory]
    [InlineData("gear_recruit_helmet", 1, "gear_recruit_helmet", 1)]
    [InlineData("gear_ranger_helmet", 1, "gear_ranger_helmet", 2)]
    [InlineData(null, 0, "gear_ranger_helmet", 2)]
    public void A_lesser_piece_takes_no_other_gears_place_and_the_player_hears_of_it(
        string? worn, int level, string expected, int expectedLevel)
    {
        Wear("gear_ranger_helmet", 3);
        SaveGear();
        Hero.equipped.Clear();
        if (worn != null)
            Wear(worn, level);
        // Level 2 falls short of the saved 3. It goes on only if the place is empty or holds the
        // same piece at a lower level, like the 1 of the second case.
        Have("gear_ranger_helmet", 1, 2);
        UseSavedGear();

        Assert.Equal((expected, expectedLevel), Hero.equipped.Select(one => (one.subtype, one.Level)).Single());
        Assert.True(game.IsShown("noteText"));
    }

    private void SaveGear()
    {
        game.Show<HeroPanel>();
        game.Click("savedGearButton");
        game.Run(0.5f);
        // The field must be clicked first, so that the typed name goes there.
        game.Click("nameField");
        game.Type("Hunt");
        game.Click("saveButton");
        game.Click("LoadoutsPanel/closeButton");
        game.Run(0.5f);
    }

    private void UseSavedGear()
    {
        game.Click("savedGearButton");
        game.Run(0.5f);
        game.Click("useButton");
        game.Run(0.5f);
    }
}
