/*
 * Finds the city, territory or location on a tile by asking the realm's cache. The overloads
 * narrow down to one that takes a RealmCache: a realm number is looked up first, and calls without
 * a realm use the cache of the signed-in player's realm. Null means that the cache, its grid data
 * or the thing itself was not found.
 */
namespace Solvane.GameModel.Rules;

/// <summary>What stands on a tile, as far as the client knows. Where no realm is named, the signed-in player's is meant.</summary>
public static class SharedDestinationUtils
{
    public static IRealmLocation? GetDestination(long realmUid, int x, int y)
    {
        // A bad number is only logged; the lookup still goes on if there is a session.
        if (realmUid < 1)
            LogUtils.LogError("Passed invalid realm uid");
        return GameClient.Session == null ? null : GetDestination(RealmCache.Get(realmUid), x, y);
    }

    public static IRealmLocation? GetDestination(RealmCache? realmCache, int x, int y)
    {
        if (realmCache == null)
        {
            LogUtils.LogError("Passed invalid RealmCache");
            return null;
        }
        // The order decides what is returned when several things share a tile: a city first, then
        // a territory node, then a location.
        return realmCache.GetGridDataFromTile(x, y) is not { } grid ? null
            : grid.GetCityAt(x, y) ?? (IRealmLocation?)grid.GetTerritoryNodeAt(x, y) ?? grid.GetLocationAt(x, y);
    }

    /// <summary>
    /// The march gives only its coordinates; the realm is still the signed-in player's.
    /// </summary>
    public static Location? GetDestinationLocation(March march) => GetDestinationLocation(march.DestinationX, march.DestinationY);

    public static Location? GetDestinationLocation(int x, int y) => GetDestinationLocation(GetOwnCache(), x, y);

    public static Location? GetDestinationLocation(long realmUid, int x, int y) => GetDestinationLocation(RealmCache.Get(realmUid), x, y);

    /// <summary>
    /// Unlike GetDestination, this looks at locations alone and stays silent when there is no
    /// cache.
    /// </summary>
    public static Location? GetDestinationLocation(RealmCache? realmCache, int x, int y) =>
        realmCache?.GetGridDataFromTile(x, y)?.GetLocationAt(x, y);

    public static TerritoryTile? GetDestinationTerritory(int x, int y) => GetDestinationTerritory(GetOwnCache(), x, y);

    public static TerritoryTile? GetDestinationTerritory(long realmUid, int x, int y) =>
        GetDestinationTerritory(RealmCache.Get(realmUid), x, y);

    public static TerritoryTile? GetDestinationTerritory(RealmCache? realmCache, int x, int y) => realmCache?.GetTerritoryFromTile(x, y);

    public static RealmCity? GetDestinationCity(March march) => GetDestinationCity(march.DestinationX, march.DestinationY);

    public static RealmCity? GetDestinationCity(int x, int y) => GetDestinationCity(GetOwnCache(), x, y);

    public static RealmCity? GetDestinationCity(long realmUid, int x, int y) => GetDestinationCity(RealmCache.Get(realmUid), x, y);

    public static RealmCity? GetDestinationCity(RealmCache? realmCache, int x, int y) =>
        realmCache?.GetGridDataFromTile(x, y)?.GetRealmCityAt(x, y);

    /// <summary>
    /// With nobody signed in this is null, which the overloads above turn into a null result.
    /// </summary>
    private static RealmCache? GetOwnCache() => Player.GetCurrentPlayer() is { } player ? RealmCache.Get(player.GetRealmUid()) : null;
}
