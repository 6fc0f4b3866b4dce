/*
 * Presses the keys bound to actions and checks which window is open and where the camera stands.
 * Each test starts its own game, through EnterAsync or by itself, and has to do so before Press,
 * which works on the inherited game.
 */
namespace Solvane.Tests.EndToEnd;

/// <summary>Players press keys at any moment, not only with the city before them.</summary>
public sealed class KeyStateTests : PlayedTests
{
    /// <summary>
    /// Nothing is started up front, because the tests need different players: two a sample player,
    /// one a new one.
    /// </summary>
    public override Task InitializeAsync() => Task.CompletedTask;

    /// <summary>The server has booked the gift, so nobody may go without it, even while they look at what is in it.</summary>
    [Fact]
    public async Task No_key_closes_what_waits_for_an_answer()
    {
        await EnterAsync();
        ReturningMovingPlayer.ShowPanel(ReturningMovingPlayer.PlacementType.Relocating);
        game.Run(0.5f);
        game.Click("ReturningMovingPlayer/bundleReward");
        game.Run(0.5f);
        Assert.True(game.IsShown("ItemDetailsPanel"));
        // Without the Shift that it has at first.
        KeybindingsManager.instance!.States.Set(KeybindType.SwitchView, new Keybind(KeyCode.W));
        List<KeybindType> closing = [];
        // Nothing is opened again between the keys, so once one has closed the window, those after
        // it are listed too; the first in the list is the one to look into.
        foreach (KeybindType action in KeybindStates.Actions)
        {
            Press(action);
            if (!game.IsShown("ItemDetailsPanel") || HudStateManager.GetHudState() != HudState.PlayerBase)
                closing.Add(action);
        }

        Assert.Empty(closing);
        // One step back must lead to the gift, which shows that it was still waiting behind the
        // details.
        ActivityManager.Back(false);
        Assert.IsType<ReturningMovingPlayer>(ActivityManager.GetCurrentPanel());
    }

    [Fact]
    public async Task Keys_lead_from_the_city_to_outposts_and_nowhere_under_a_window()
    {
        await EnterAsync();
        // In the city this key changes nothing; from the world map, further down, it leads home.
        Press(KeybindType.CenterFacility);
        Assert.Equal(HudState.PlayerBase, HudStateManager.GetHudState());
        City outpost = Player.GetCities().First(city => !city.IsHome());
        Press(KeybindType.CenterAlpha);
        game.Until(() => WorldMapController.Get()?.IsActive == true);
        AssertAt(outpost);

        // The same key opens the window and closes it again, so the jump home is tried once
        // beneath it, in vain, and once without it.
        Press(KeybindType.OpenVIP);
        Press(KeybindType.CenterFacility);
        Assert.True(game.IsShown("VipPanel"));
        AssertAt(outpost);
        Press(KeybindType.OpenVIP);
        Press(KeybindType.CenterFacility);
        AssertAt(Home);

        // Alpha is lost, and the one that is left is still called Bravo.
        outpost.Tag = 3;
        // No city answers to this key any more, so the view must stay at home, where the last jump
        // has left it.
        Press(KeybindType.CenterAlpha);
        AssertAt(Home);
        Press(KeybindType.CenterBravo);
        AssertAt(outpost);
    }

    [Fact]
    public async Task Who_has_no_place_in_the_world_yet_gets_one_before_its_silos_are_listed()
    {
        game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
        // Makes sure that the player starts without a place, or the last check would prove
        // nothing.
        Assert.True(RealmUIStateController.CanPlace());
        Press(KeybindType.OpenSilos);
        game.Until(() => game.IsShown("ActiveMissileSilosPanel"));
        game.Until(() => game.IsShown("ActiveMissileSiloComponent"));
        Assert.False(RealmUIStateController.CanPlace());
    }

    private static void AssertAt(City city)
    {
        // The camera must stand exactly over the centre of the city in x and z; its height is left
        // out.
        Vector3 place = WorldMapController.Get()!.GetWorldBuilder().GetWorldPositionCenter(city.X, city.Y);
        Vector3 view = HudStateManager.Get()!.worldCamera!.Transform.Position;
        Assert.Equal((HudState.WorldMap, place.X, place.Z), (HudStateManager.GetHudState(), view.X, view.Z));
    }

    private async Task EnterAsync()
    {
        game = await RunningGame.StartSamplePlayerAsync();
        game.EnterCity();
        game.Run(0.5f);
    }

    private void Press(KeybindType action)
    {
        // Takes the key that is bound at this moment, without modifiers, and then gives the camera
        // time to arrive, as AssertAt compares exactly.
        game.Press(KeybindingsManager.instance!.States.Get(action).GetKeyCode());
        game.Run(1);
    }
}
