/*
 * Holds the players, locations, territory nodes and ground of one grid, filled through the setters
 * after construction. Getters hand out the stored lists themselves, so a caller's change to a list
 * changes the grid. City lookups go through FindCity, which asks the signed-in player before the
 * listed ones. Tile coordinates are those of the whole realm; only the territory chunk counts from
 * the grid's own corner. RealmCache swaps in a new instance when the grid comes again.
 */
namespace Solvane.GameModel.WorldMap;

/// <summary>One square of a realm as the server last sent it. The signed-in player's own cities are looked for with the player.</summary>
public sealed partial class RealmGridData(long realmUid, int x, int y, long requestTime)
{
    public const int ExpireTimeSeconds = 360;

    public readonly long realmUid = realmUid;
    public readonly int x = x;
    public readonly int y = y;
    public readonly long requestTime = requestTime;
    public readonly int relativeTileX = x * SharedRealmDefines.GridSize;
    public readonly int relativeTileY = y * SharedRealmDefines.GridSize;
    /// <summary>
    /// Fixed at construction: a grid made at server second 1000 gets 1360, still counts as fresh at
    /// 1360 and is expired from 1361.
    /// </summary>
    public readonly long expireTimeSeconds = TimerManager.GetServerTimeSeconds() + ExpireTimeSeconds;
    private List<Player>? players;
    private List<Location>? locations;
    private List<TerritoryNode>? territoryNodes;
    private TerritoryChunk? territory;
    private bool expired;

    /// <summary>
    /// Looked up on each use, so a player who moves to another realm stops showing up in this grid
    /// at once.
    /// </summary>
    private Player? OwnPlayer => Player.GetCurrentPlayer() is { } player && player.GetRealmUid() == realmUid ? player : null;

    public void SetPlayers(List<Player>? newPlayers) => players = newPlayers;

    public void SetLocations(List<Location>? newLocations)
    {
        locations = newLocations;
        // Stamps each location with this grid's realm, whatever it held before.
        locations?.ForEach(location => location.Realm = realmUid);
    }

    public void SetTerritoryNodes(List<TerritoryNode>? nodes) => territoryNodes = nodes;

    public void SetTerritory(TerritoryChunk? chunk) => territory = chunk;

    public List<Player>? GetPlayers() => players;

    public List<Location>? GetLocations() => locations;

    public List<TerritoryNode>? GetTerritoryNodes() => territoryNodes;

    public TerritoryChunk? GetTerritory() => territory;

    public bool IsExpired() => expired || expireTimeSeconds < TimerManager.GetServerTimeSeconds();

    /// <summary>
    /// Cannot be undone on this instance; only a newly received grid is fresh again.
    /// </summary>
    public void Expire() => expired = true;

    public Location? GetLocationAt(int tileX, int tileY) => locations?.Find(location => location.X == tileX && location.Y == tileY);

    public TerritoryNode? GetTerritoryNodeAt(int tileX, int tileY) => territoryNodes?.Find(node => node.X == tileX && node.Y == tileY);

    public City? GetCityAt(int tileX, int tileY) => GetRealmCityAt(tileX, tileY)?.city;

    public RealmCity? GetRealmCityAt(int tileX, int tileY) => FindCity(player => player.GetCity(tileX, tileY));

    public Location? GetLocationById(long locationId) => locations?.Find(location => location.UniqueId == locationId);

    public City? GetCityById(long cityId) => FindCity(player => player.cities.Find(city => city.GetUniqueId() == cityId))?.city;

    public Player? GetPlayerById(long uniqueId) =>
        OwnPlayer is { } own && own.UniqueId == uniqueId ? own : players?.Find(player => player.UniqueId == uniqueId);

    /// <summary>
    /// Searches the listed players only, so the signed-in player's alliance is found just when one
    /// of them belongs to it.
    /// </summary>
    public Alliance? GetAlliance(long allianceUid) =>
        players?.Find(player => player.NetworkAlliance?.UID.GetUniqueId() == allianceUid)?.NetworkAlliance;

    public string? GetAllianceTag(long allianceUid)
    {
        if (players == null)
            return null;
        // The player's own alliance is answered from their own record, even if nobody listed here
        // belongs to it.
        if (Player.GetCurrentPlayer() is { NetworkAlliance: { } ownAlliance } own && own.GetAllianceUid() == allianceUid)
            return ownAlliance.Tag;
        foreach (Player player in players)
        {
            // A player may match by alliance id yet carry no tag; the alliance object is then
            // tried before the next player.
            if (player.GetAllianceUid() == allianceUid && player.AllianceTag != null)
                return player.AllianceTag;
            if (player.NetworkAlliance?.UID.GetUniqueId() == allianceUid)
                return player.NetworkAlliance.Tag;
        }
        return null;
    }

    /// <summary>
    /// With the grid's corner at tile (20, 10), realm tile (25, 13) becomes (5, 3) in the chunk.
    /// </summary>
    public TerritoryTile? GetTerritoryAt(int tileX, int tileY) => territory?.GetTerritory(tileX - relativeTileX, tileY - relativeTileY);

    public void UpdateTerritoryTile(int tileX, int tileY, TerritoryTile? tile) =>
        territory?.SetTerritory(tileX - relativeTileX, tileY - relativeTileY, tile);

    private RealmCity? FindCity(Func<Player, City?> find)
    {
        // The own record comes first, so it wins over any listed player with a matching city.
        if (OwnPlayer is { } own && find(own) is { } ownCity)
            return new RealmCity(ownCity, own);
        foreach (Player player in players ?? [])
        {
            if (find(player) is { } city)
                return new RealmCity(city, player);
        }
        return null;
    }
}
