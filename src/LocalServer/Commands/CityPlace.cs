namespace Solvane.LocalServer.Commands;

/// <summary>Finds a place for the home of a player who steps into the world for the first time, or comes back to it.</summary>
public sealed class CityPlace : PlayerCommand
{
    /// <summary>
    /// What newcomers can beat with the troops and the hero that they begin with, and how far to the right of their city it stands.
    /// </summary>
    private static readonly (string Subtype, int Distance)[] firstEnemies = [("scavengers_sector_1", 3), ("invader_1", -4)];

    public override string Path => CommandInterface.City + WireWords.Place;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        City home = FindCity(call, player);
        long realm = Realms.FindForNewcomers(call.Store);
        call.World.EnterRealm(call.Store, realm);
        RealmMap map = call.World.OpenMap(call.Store);
        if (!home.IsHome() || Realms.FindLanding(call.Store, realm) is not { } landing
            || map.FindHome(realm, landing.X, landing.Y) is not { } tile)
            return ServerReply.Failure(Error.LookupNotFound, "There is no place for the city.");
        return Grant(new CityPlaceTask(), () =>
        {
            if (player.HomeRealm >= 1)
                WelcomeGift.Give(player, WelcomeGift.AfterReturn);
            else
                Array.ForEach(firstEnemies, one => map.SpawnNear(one.Subtype, realm, tile.X + one.Distance, tile.Y, promised: tile));
            return new JsonData
            {
                [WireWords.RealmUid] = realm,
                [WireWords.X] = tile.X,
                [WireWords.Y] = tile.Y,
                ["realm"] = Realms.Read(call.Store, realm),
                // As long as for those whose home was destroyed.
                ["shield_until_ts"] = call.Store.Now + City.GetRandomTeleportShieldDuration(),
            };
        });
    }
}
