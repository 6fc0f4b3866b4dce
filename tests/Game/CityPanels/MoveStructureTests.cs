/*
 * Follows a building to another plot: an item in the bag opens the panel, building and plot are
 * chosen there or in the city, and the building moves once the server has answered. OpenFromBag is
 * the common start; it gives the player an alliance unless told not to, since the panel offers no
 * buildings without one. The city is read from a sample player whose research lab stands on
 * interior plot 2.
 */
namespace Solvane.Game.Tests.CityPanels;

/// <summary>From the crane in the bag to a building on another plot.</summary>
public sealed class MoveStructureTests : IDisposable
{
    private readonly TestGame game = NewCity.Open(_ => NewCity.Read("sample_player"));

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_building_goes_to_a_free_plot_once_the_server_agrees()
    {
        Structure laboratory = game.Home().GetStructureByBuildingSubtype("researchlab")!;
        Item crane = OpenFromBag();
        game.Click("selectButton[3]");
        Assert.Equal("Research Lab, Inside the walls - 2", game.Text("structureToMove"));

        // The free plots bear their numbers, and the city goes to the one that is typed.
        Assert.Equal("8", game.Text("PlotNumber"));
        game.Click("MoveStructurePanel/inputField");
        // The field begins with a single digit, so one Backspace empties it. Without this, typing
        // 9 would make 89.
        game.Press(KeyCode.Backspace);
        game.Type("9");
        Assert.Equal(9,
            ((SlotInstance)CitySelectionController.GetSelectionController()!.GetCurrentSelection().GetSlotInstance()!).SlotPosition);
        game.Press(KeyCode.Backspace);
        game.Type("8");

        game.Click("MoveStructurePanel/confirmButton");
        Assert.EndsWith("&item_subtype=structure_move&position=8", Assert.Single(game.Server.Sent), StringComparison.Ordinal);
        // Sending the request moves nothing yet; the laboratory still stands on plot 2.
        Assert.Equal(2, laboratory.Position);

        game.Server.Reply();
        game.Run(1);
        // The reply does both at once: the building goes to plot 8, and one of the five cranes is
        // used up.
        Assert.Equal((8, 4), (laboratory.Position, crane.Quantity));
        Assert.Null(SlotController.GetSlotController()!.Get(SlotType.Interior, 2)!.StructureObject);
        // The plots in the city must follow the data: the old one is empty, and the new one holds
        // the very same Structure object.
        Assert.Same(laboratory, SlotController.GetSlotController()!.Get(SlotType.Interior, 8)!.StructureObject!.GetStructure());
        Assert.False(game.IsShown("MoveStructurePanel"));
    }

    /// <summary>Whoever closes the program is asked, and may stay.</summary>
    [Fact]
    public void The_city_can_be_seen_and_chosen_in_again_after_a_message()
    {
        OpenFromBag();
        BaseInputController.ShowConfirmQuit();
        game.Run(0.5f);
        Assert.True(game.IsShown("NotificationBox"));
        ActivityManager.Back();
        game.Run(0.5f);
        // Back declines to quit and must bring the panel back without the blur behind it, as the
        // next choice is made by a click in the city.
        Assert.Equal((true, false), (game.IsShown("MoveStructurePanel"), game.IsShown("panelBackgroundBlur")));
        game.Click("Interior2");
        game.Run(0.5f);
        Assert.Equal("Research Lab, Inside the walls - 2", game.Text("structureToMove"));
    }

    [Fact]
    public void Building_and_plot_can_be_chosen_in_the_city()
    {
        OpenFromBag();
        ChooseLaboratory();
        // While the panel is open, a click on a building only fills in the choice and must not
        // open the window for that slot.
        Assert.Null(SlotSelectionPanel.Shown);

        // The city has it selected still.
        ActivityManager.Close(false);
        MoveStructurePanel.Open();
        game.Run(0.5f);
        // Here the click changes no selection, so a panel that listened only for changes would
        // miss it.
        ChooseLaboratory();
        game.Click("Interior9");
        game.Run(0.5f);
        Assert.Equal("9", game.Find("MoveStructurePanel/inputField").Get<InputField>()!.Text);

        void ChooseLaboratory()
        {
            game.Click("Interior2");
            game.Run(0.5f);
            Assert.Equal("Research Lab, Inside the walls - 2", game.Text("structureToMove"));
        }
    }

    [Fact]
    public void A_taken_plot_is_refused_here()
    {
        OpenFromBag();
        game.Click("selectButton[3]");
        // Writes the number straight into the field. The plot is checked on confirming and before
        // anything is sent, so a note appears and the server hears nothing.
        game.Find("inputField").Get<InputField>()!.Text = "3";
        game.Click("MoveStructurePanel/confirmButton");
        Assert.Empty(game.Server.Sent);
        Assert.True(game.IsShown("FrameNote"));
    }

    [Fact]
    public void A_building_that_was_taken_down_meanwhile_cannot_be_chosen_any_more()
    {
        Structure laboratory = game.Home().GetStructureByBuildingSubtype("researchlab")!;
        OpenFromBag();
        game.Click("selectButton[3]");
        game.Home().RemoveStructure(laboratory);
        // The event tells the open panel that the building is gone. Both the choice made earlier
        // and the entry in the list have to give it up.
        CorePlayerEvents.Get()!.InvokeStructureEvent(new StructureEventArgs(laboratory, StructureEventType.StructureDemolished));
        game.Run(0.5f);

        Assert.Equal("---", game.Text("structureToMove"));
        Assert.DoesNotContain("Research Lab", game.Text("selectButton[3]"), StringComparison.Ordinal);
    }

    [Fact]
    public void Without_an_alliance_there_is_nothing_to_move_until_the_player_joins_one()
    {
        OpenFromBag(hasAlliance: false);
        Assert.True(game.IsShown("noAllianceNote"));
        Assert.False(game.IsShown("moveableStructuresScrollview/selectButton"));

        // The alliance is set before the event is fired, so that whoever looks at the player on
        // hearing of it finds the alliance in place.
        game.Player.allianceUID.SetUniqueId(5);
        CorePlayerEvents.FireAllianceEvent(new AllianceEventArgs(null, AllianceEventType.Join));
        game.Run(0.5f);
        Assert.False(game.IsShown("noAllianceNote"));
        Assert.True(game.IsShown("moveableStructuresScrollview/selectButton"));
    }

    /// <summary>
    /// Puts five cranes into the bag and follows the item to its panel, after checking that it
    /// leads somewhere. The item returned is the bag's own entry, so a test can watch its quantity
    /// fall.
    /// </summary>
    private Item OpenFromBag(bool hasAlliance = true)
    {
        if (hasAlliance)
            game.Player.allianceUID.SetUniqueId(5);
        game.Player.Inventory.AddItem(MoveStructureItemTask.ItemSubtype, 5, 0, ignoreMax: true);
        Item crane = game.Player.Inventory.Get(MoveStructureItemTask.ItemSubtype)!;
        Assert.True(ItemPlaces.CanLead(crane));
        ItemPlaces.Lead(crane, UIController.GetUIController()!);
        game.Run(0.5f);
        return crane;
    }
}
