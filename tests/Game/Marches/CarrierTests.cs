/*
 * Plays the hangar bay through its window: giving a dropship a class and raising it, changing its
 * class with a bought item, and freeing it when its rally has failed. A test changes the player or
 * the city, calls Open to show the window, clicks, and lets Server.Reply answer what was sent.
 * Some changes wait for that answer and others do not, so the order of clicks, replies and Run
 * calls matters.
 */
namespace Solvane.Game.Tests.Marches;

public sealed class CarrierTests : IDisposable
{
    private readonly MarchRoad road = new();

    private TestGame Game => road.Game;

    private Carrier First => Game.Player.marchCarriers[0];

    public void Dispose() => road.Dispose();

    [Fact]
    public void A_dropship_is_given_its_class_and_raised_until_it_is_at_its_best()
    {
        Open();
        // All classes ask for an airstrip.
        Assert.True(Game.IsShown("complexRequirementPanel/RequirementPanel"));
        Assert.False(Game.IsEnabled("upgradeButton"));

        // Without the airstrip the button was disabled. The window is opened again below, so that
        // it is built with the airstrip and the money in place.
        Game.Home().AddStructure((Structure)Game.Session.Read<StructureMold>("""{ "subtype": "airstrip", "uid": 40, "level": 25 }"""));
        foreach (string currency in (string[])["currency5", "currency6"])
            Game.Player.CurrencySet.SetCurrency(currency, 100_000_000, default);
        Open();
        Game.Click("upgradeButton");
        Game.Run(0.5f);
        Game.Click("chooseClass[4]");
        Game.Click("HangarBayChooseDropshipClassPanel/upgradeButton");
        Assert.EndsWith("/carrier/upgrade?carrier_id=1&carrier_subtype=cargo", Game.Server.Sent[^1], StringComparison.Ordinal);
        Game.Server.Reply();
        Game.Run(0.5f);
        Assert.Equal("Level 2 Cargo Dropship", Game.Text("dropshipClass"));

        // The loop runs from the level that the choice of a class has left up to this one, with
        // one request and one reply for each step.
        int best = First.GetMaxLevel();
        Game.Click("upgradeButton");
        Game.Run(0.5f);
        for (int level = First.Level; level < best; level++)
        {
            Game.Click("HangarBayUpgradeDropshipPanel/upgradeButton");
            Game.ClickAgain();
            Game.Server.Reply();
            Assert.Equal(level + 1, First.Level);
            Game.Run(0.7f);
        }

        Assert.Equal(best, First.Level);
        Assert.False(Game.IsShown("HangarBayUpgradeDropshipPanel"));
        Assert.False(Game.IsEnabled("upgradeButton"));
    }

    [Fact]
    public void Without_the_item_a_new_class_is_bought_and_taken_at_once()
    {
        (First.subtype, First.Mold, First.Level) = ("speed", Game.Session.ServerMolds.FindMold<CarrierMold>("speed"), 2);
        Open();
        // With no currency1 the click must send nothing and leave the class alone; the second half
        // repeats it with 10,000.
        Game.Player.CurrencySet.SetCurrency("currency1", 0, default);
        Game.Click("changeClassButton");
        Game.Run(0.5f);
        Game.Click("useButton/buyButton");
        Game.Run(0.5f);
        Assert.Empty(Game.Server.Sent);
        Assert.Equal("speed", First.subtype);
        ActivityManager.Back(false);

        Game.Player.CurrencySet.SetCurrency("currency1", 10_000, default);
        Game.Run(0.5f);
        Game.Click("useButton/buyButton");
        // This answers the purchase. The request that uses the item goes out after it, which is
        // why that one is the last sent below.
        Game.Server.Reply();
        Game.Run(0.5f);
        Assert.EndsWith("/carrier/item?carrier_id=1&carrier_subtype=combat&item_subtype=carrier_change", Game.Server.Sent[^1],
            StringComparison.Ordinal);
        // The server has not answered yet.
        Assert.Equal(("combat", "Level 3 Combat Dropship"), (First.subtype, Game.Text("dropshipClass")));
    }

    [Fact]
    public void A_dropship_is_free_in_an_open_hangar_as_soon_as_its_rally_has_failed()
    {
        Game.Home().AddStructure((Structure)Game.Session.Read<StructureMold>(
            """{ "subtype": "war_room", "uid": 41, "level": 5, "rally_assigned_carriers": [{ "id": 1 }] }"""));
        Structure room = Game.Home().GetStructureByBuildingSubtype("war_room")!;
        Open();
        Assert.False(IsFirstFree());

        room.ClearRally();
        // The window stays open from the first check to the last, so this event has to make it
        // look again at the room, which must be cleared by then.
        SharedPlayerUtils.Raise(hub => hub.InvokeRallyEvent(
            new RallyEventArgs(RallyEventType.Cancelled, new Rally("Mira", 0, 1, room, march: null))));
        Game.Run(0.5f);
        Assert.True(IsFirstFree());

        static bool IsFirstFree()
        {
            List<ComponentPanelDropship> rows = [];
            UIController.Window<HangerBayPanel>()!.Object.GetAll(rows);
            return rows[0].IsAvailable;
        }
    }

    private void Open()
    {
        ActivityManager.Close(false);
        HangerBayPanel.Open();
        Game.Run(0.5f);
    }
}
