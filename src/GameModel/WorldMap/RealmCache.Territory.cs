namespace Solvane.GameModel.WorldMap;

/// <content>Whose ground it is, and where cities lock it. A shielded city locks its own tile alone.</content>
public partial class RealmCache
{
    private const int LockSide = 3;
    private const long SameOwner = -1;

    /// <summary>Until when shields that have run out are known.</summary>
    private long shieldsSeen = TimerManager.GetServerTimeSeconds();

    /// <summary>One tile has another owner; a negative one keeps the owner and only looks at the lock again.</summary>
    public void UpdateTerritory(int x, int y, long allianceUid)
    {
        if (GetTerritoryFromTile(x, y) is not { } tile)
            return;
        if (tile is not TerritoryTileInstance instance)
            GetGridDataFromTile(x, y)!.UpdateTerritoryTile(x, y, instance = tile.ToInstance());
        bool wasLocked = instance.IsLocked();
        instance.SetLocked(IsLocked(x, y));
        if (allianceUid >= 0)
        {
            bool staysLocked = wasLocked && instance.IsLocked();
            instance.SetAllianceUid(staysLocked ? 0 : allianceUid);
            instance.SetSupply(!staysLocked);
        }
        FireTerritoryUpdateEvent(x, y, instance);
    }

    /// <summary>The ground around a city or node has another owner.</summary>
    public void UpdateSurroundingTerritory(int tileX, int tileY, long allianceUid, bool onlyStampCenter)
    {
        foreach (RealmVectorStruct tile in TileArea.Box(tileX, tileY, LockSide, LockSide))
            UpdateTerritory(tile.x, tile.y, onlyStampCenter && tile != new RealmVectorStruct(tileX, tileY) ? -1 : allianceUid);
    }

    /// <summary>Nobody tells of a shield that runs out by itself, from when on its city locks the ground around it again.</summary>
    public void FollowShields()
    {
        (long before, shieldsSeen) = (shieldsSeen, TimerManager.GetServerTimeSeconds());
        if (Player.GetCurrentPlayer() is { } own && own.GetRealmUid() == RealmUid)
            Follow(own);
        foreach (RealmGridData grid in gridCache)
        {
            for (int i = 0; i < (grid.GetPlayers()?.Count ?? 0); i++)
                Follow(grid.GetPlayers()![i]);
        }

        void Follow(Player player)
        {
            foreach (City city in player.cities)
            {
                if (city.ShieldExpireTime > before && city.ShieldExpireTime <= shieldsSeen)
                    UpdateSurroundingTerritory(city.X, city.Y, SameOwner, onlyStampCenter: true);
            }
        }
    }

    public void UpdateTerritoryTile(int tileX, int tileY, TerritoryTile? tile)
    {
        if (GetGridDataFromTile(tileX, tileY) is not { } grid)
            return;
        grid.UpdateTerritoryTile(tileX, tileY, tile);
        FireTerritoryUpdateEvent(tileX, tileY, tile);
    }

    public void FireTerritoryUpdateEvent(int tileX, int tileY, TerritoryTile? tile) =>
        TerritoryUpdateEvent.Post(
            this, new TerritoryEventArgs(GetGridDataFromTile(tileX, tileY), tile, new RealmVectorStruct(tileX, tileY)));

    /// <summary>Whether a city on the tile or beside it keeps others from building there.</summary>
    public bool IsLocked(int tileX, int tileY, int width = LockSide, int height = LockSide)
    {
        if (IsBlocked(tileX, tileY))
            return false;
        foreach (RealmVectorStruct tile in TileArea.Box(tileX, tileY, width, height))
        {
            if (GetGridDataFromTile(tile.x, tile.y)?.GetCityAt(tile.x, tile.y) is { } city
                && (tile == new RealmVectorStruct(tileX, tileY) || IsStrongNeighbour(city)))
                return true;
        }
        return false;
    }

    /// <summary>Whether the signed-in player's ground reaches the tile.</summary>
    public bool CanSupply(int tileX, int tileY)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return false;
        return TileArea.CrossVectors.Select(step => GetTerritoryFromTile(tileX + step.x, tileY + step.y))
            .Any(tile => tile != null && (player.HasAlliance()
                ? tile.HasSupply() && tile.IsFriendlyTerritory(player.GetAllianceUid())
                : tile.IsNeutral()));
    }

    /// <summary>Whether a city wins ground for its alliance: one that is neither shielded nor a mere harvester.</summary>
    public static bool CanContest(City city) =>
        !city.HasShield() && !(city.IsOutpost() && city.GetOutpostStructure()?.IsHarvestOutpost() == true);

    /// <summary>Nobody's ground, which those whose city stands beside it can win.</summary>
    public bool IsContestable(int tileX, int tileY) =>
        GetTerritoryFromTile(tileX, tileY) is { } tile && tile.IsNeutral() && tile.IsLocked();

    /// <summary>Whether a city of somebody else stands beside the tile, so that its ground falls to neither.</summary>
    public bool IsContestedByEnemy(Player owner, int tileX, int tileY) => TileArea.SurroundingVectors.Any(step =>
        GetGridDataFromTile(tileX + step.x, tileY + step.y)?.GetRealmCityAt(tileX + step.x, tileY + step.y) is { } beside
        && !beside.player.IsFriendlyWith(owner) && CanContest(beside.city));

    private static bool IsStrongNeighbour(City city) =>
        (city.IsHome() && !city.HasShield())
        || (city.IsOutpost() && city.GetOutpostStructure()?.IsStrategicOutpost() == true);

    // Terrain that is not there yet blocks nothing.
    private bool IsBlocked(int tileX, int tileY) => GetWorldMap()?.IsBlocked(tileX, tileY) == true;

    /// <summary>Sets the locks of a grid that has just come; the server sends it without any.</summary>
    private void UpdateLocks(RealmGridData data)
    {
        WorldMap? terrain = GetWorldMap();
        foreach (City city in CitiesOf(data.GetPlayers()).Concat(OwnCities()))
        {
            Lock(city.X, city.Y);
            if (CanContest(city))
                LockAround(city);
        }
        foreach (RealmVectorStruct step in TileArea.SurroundingVectors)
        {
            foreach (City city in CitiesOf(GetGridData(data.x + step.x, data.y + step.y)?.GetPlayers()))
            {
                if (IsAtBorder(city) && CanContest(city))
                    LockAround(city);
            }
        }

        IEnumerable<City> OwnCities() =>
            Player.GetCurrentPlayer() is { } player && player.GetRealmUid() == RealmUid ? player.cities : [];

        bool IsAtBorder(City city)
        {
            int size = SharedRealmDefines.GridSize;
            return city.X == data.relativeTileX - 1 || city.X == data.relativeTileX + size
                || city.Y == data.relativeTileY - 1 || city.Y == data.relativeTileY + size;
        }

        void LockAround(City city)
        {
            foreach (RealmVectorStruct step in TileArea.SurroundingVectors)
            {
                if (terrain?.IsBlocked(city.X + step.x, city.Y + step.y) != true)
                    Lock(city.X + step.x, city.Y + step.y);
            }
        }

        void Lock(int x, int y) => GetGridDataFromTile(x, y)?.GetTerritory()?.SetLocked(x, y, locked: true);
    }

    /// <summary>
    /// What has left since the grid came last, or has a shield by now, may still lock tiles of the grids beside it. Nobody has told of it
    /// if the link was lost.
    /// </summary>
    private void FreeGroundOfGone(List<Player>? before, RealmGridData data)
    {
        foreach (City city in CitiesOf(before).Where(CanContest))
        {
            if (data.GetCityAt(city.X, city.Y) is not { } now || !CanContest(now))
                UpdateSurroundingTerritory(city.X, city.Y, SameOwner, onlyStampCenter: true);
        }
    }

    private static IEnumerable<City> CitiesOf(IReadOnlyList<Player>? players) => players?.SelectMany(player => player.cities) ?? [];
}
