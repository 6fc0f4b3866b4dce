using Solvane.Game.Tests.CityPanels;

namespace Solvane.Game.Tests.WorldMap;

public sealed class WorldMapTests
{
    [Fact]
    public void One_tap_leads_to_the_players_place_in_the_world_and_one_back()
    {
        using TestGame game = OpenWorld();

        Assert.Equal(HudState.WorldMap, HudStateManager.GetHudState());
        WorldMapController map = WorldMapController.Get()!;
        Assert.Equal(new RealmVectorStruct(100, 120), map.GetCameraTile());
        Assert.Single(map.GetWorldMapObjectPools().SelectMany(pool => pool.ActiveObjects).OfType<CityCanvas>());

        game.Click("cityButton");
        game.Run(1);

        Assert.Equal(HudState.PlayerBase, HudStateManager.GetHudState());
        Assert.False(map.IsActive);
        Assert.Empty(game.Errors);
    }

    private static TestGame OpenWorld()
    {
        TestGame game = NewCity.Open();
        game.Player.realmUID.SetUniqueId(1);
        (game.Home().X, game.Home().Y) = (100, 120);
        game.Click("worldButton");
        OpenMap.Await(() => game.Step());
        game.Run(1);
        return game;
    }
}
