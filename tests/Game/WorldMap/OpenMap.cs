namespace Solvane.Game.Tests.WorldMap;

internal static class OpenMap
{
    /// <summary>Gives the player's city a place in a realm, and goes out there.</summary>
    public static void Visit(TestGame game, int x, int y)
    {
        var realms = new RealmController();
        game.Session.Realms = realms;
        game.Player.realmUID.SetUniqueId(1);
        (game.Home().X, game.Home().Y) = (x, y);
        realms.GetRealmCache(1, autoRequestRealm: false).SetRealm((Realm)game.Session.ServerMolds.CloneMold<RealmMold>("generic")!);
        game.Click("worldButton");
        game.Until(IsShown);
        game.Run(1);
    }

    /// <summary>Whether the map is on the screen. Its terrain is read by another thread first.</summary>
    public static bool IsShown() => WorldMapController.Get()?.IsActive == true;
}
