/*
 * Saves a composed march under a name and loads it again, first with all troops at home, then with
 * some gone. MarchRoad supplies the game and the march window, while Save and Use go through the
 * window of saved loadouts by clicks. The steps build on each other, since the loadout saved first
 * is the one used and later overwritten.
 */
using Solvane.Game.Tests.Marches;

namespace Solvane.Game.Tests.Loadouts;

public sealed class LoadoutsPanelTests : IDisposable
{
    private readonly MarchRoad road = new();

    private TestGame Game => road.Game;

    public void Dispose() => road.Dispose();

    [Fact]
    public void A_march_is_saved_under_a_name_and_put_together_again_as_far_as_it_can_be()
    {
        road.ChooseTroops();
        Game.Click("clearButton");
        Game.Click("savedButton");
        Game.Run(0.5f);
        // With an empty march and nothing saved, both notes are shown at once.
        Assert.True(Game.IsShown("nothingComposedNote") && Game.IsShown("noLoadoutsNote"));
        Game.Click("LoadoutsPanel/closeButton");
        Game.Run(0.5f);

        Game.Click("fillButton");
        Save("Harvest");
        Game.Click("LoadoutsPanel/closeButton");
        Game.Run(0.5f);
        Game.Click("clearButton");
        Assert.Equal("0/500", Game.Text("troopCountText"));

        Use();
        Assert.Equal("500/500", Game.Text("troopCountText"));
        // The full march of 500 is made of 400 and 100, which the later numbers rest on.
        Assert.Equal([400L, 100L], road.Rows.Select(row => row.GetAmount()));
        Assert.Equal(500, road.March.GetTotalUnitCount());

        // Some of the troops have left meanwhile.
        Game.Home().units.Find(unit => unit.subtype == MarchRoad.Best)!.Quantity = 150;
        // The loadout asks for 400 of the best troops but 150 are left, so the march becomes 150 +
        // 100 = 250 and a note tells of the gap.
        Use();
        Assert.Equal("250/500", Game.Text("troopCountText"));
        Assert.True(Game.IsShown("noteText"));

        // The same name replaces the loadout: there is no second row to use, and the count is now
        // 250.
        Save("Harvest", withEnter: true);
        Assert.False(Game.IsShown("useButton[2]"));
        Assert.Equal("250", Game.Text("troopCount"));
        Game.Click("forgetButton");
        Assert.True(Game.IsShown("noLoadoutsNote"));
        Assert.Empty(Game.Errors);
    }

    /// <summary>
    /// The first click on saveButton, without a name, moves to the name field, so the typing that
    /// follows lands there. The window stays open afterwards.
    /// </summary>
    private void Save(string name, bool withEnter = false)
    {
        Game.Click("savedButton");
        Game.Run(0.5f);
        // Without a name it leads to the field.
        Game.Click("saveButton");
        Game.Type(name);
        if (withEnter)
            Game.Press(KeyCode.Return);
        else
            Game.Click("saveButton");
        Game.Step(2);
    }

    /// <summary>
    /// Expects the window to be closed. It clicks the first useButton, which suffices while there
    /// is one loadout.
    /// </summary>
    private void Use()
    {
        Game.Click("savedButton");
        Game.Run(0.5f);
        Game.Click("useButton");
        Game.Run(0.5f);
    }
}
