namespace Solvane.Game.Tests.WorldMap;

internal static class OpenMap
{
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(20);

    /// <summary>Gives the player's city a place in a realm, and goes out there.</summary>
    public static void Visit(TestGame game, int x, int y)
    {
        var realms = new RealmController();
        game.Session.Realms = realms;
        game.Player.realmUID.SetUniqueId(1);
        (game.Home().X, game.Home().Y) = (x, y);
        realms.GetRealmCache(1, autoRequestRealm: false).SetRealm((Realm)game.Session.ServerMolds.CloneMold<RealmMold>("generic")!);
        game.Click("worldButton");
        Await(() => game.Step());
        game.Run(1);
    }

    /// <summary>Steps until the map is on the screen. Its terrain is read by another thread, in real time.</summary>
    public static void Await(Action step)
    {
        DateTime end = DateTime.UtcNow + patience;
        while (WorldMapController.Get()?.IsActive != true)
        {
            Assert.True(DateTime.UtcNow < end, "The world map did not open.");
            step();
            Thread.Sleep(1);
        }
    }
}
