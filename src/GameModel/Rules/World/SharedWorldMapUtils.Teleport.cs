/*
 * Decides whether a player's city may move to a tile, and gives the reason when it may not.
 * IsTeleportDestinationValid first checks realm, territory and terrain for the chosen tile alone,
 * then hands the tiles of the city's area to ValidateTile one by one. The first result other than
 * Success ends the search, so the order of checks settles which reason is reported when several
 * apply.
 */
namespace Solvane.GameModel.Rules;

public enum TeleportValidation
{
    Success = 0,
    FailSystem = 1,
    EnemyTerritory = 2,
    NoGridData = 3,
    BlockedOtherCity = 4,
    CurrentLocation = 5,
    BlockedNpc = 6,
    BlockedLocation = 7,
    BlockedMarch = 8,
    Blocked = 9,
}

/// <content>Whether a city may move to a tile. The first check that fails decides.</content>
public static partial class SharedWorldMapUtils
{
    private const int CitySide = 3;

    public static TeleportValidation IsTeleportDestinationValid(Player player, int x, int y, long realmUid, bool validateWorldBlocking)
    {
        if (RealmCache.Get(realmUid) is not { } realm)
            return TeleportValidation.FailSystem;
        // A tile without territory passes, as does neutral or friendly ground.
        if (realm.GetTerritoryFromTile(x, y) is { } territory
            && !territory.IsNeutral()
            && !territory.IsFriendlyTerritory(player.GetAllianceUid()))
            return TeleportValidation.EnemyTerritory;
        if (realm.GetWorldMap() is not { } terrain)
            return TeleportValidation.FailSystem;
        if (validateWorldBlocking && terrain.GetTileBlocking(x, y) is not (TileBlocking.Unblocked or TileBlocking.NoTerritory))
            return TeleportValidation.Blocked;
        // Tiles beyond the map's edge are dropped first, so they cannot cause a refusal.
        foreach (RealmVectorStruct tile in TileArea.Box(x, y, CitySide, CitySide).Where(one => terrain.IsInBounds(one.x, one.y)))
        {
            TeleportValidation result = ValidateTile(player, realm, tile, isCentre: tile == new RealmVectorStruct(x, y));
            if (result != TeleportValidation.Success)
                return result;
        }
        return TeleportValidation.Success;
    }

    private static TeleportValidation ValidateTile(Player player, RealmCache realm, RealmVectorStruct tile, bool isCentre)
    {
        if (realm.GetGridDataFromTile(tile.x, tile.y) is not { } grid)
            return TeleportValidation.NoGridData;
        if (grid.GetRealmCityAt(tile.x, tile.y) is { } found)
        {
            if (found.city.IsOutpost() || found.player.UniqueId != player.UniqueId)
                return TeleportValidation.BlockedOtherCity;
            // The player's own city, unless it is an outpost, refuses the move only on the chosen
            // tile. On another tile of the area the remaining checks go on.
            if (isCentre)
                return TeleportValidation.CurrentLocation;
        }
        if (grid.GetLocationAt(tile.x, tile.y) is { } location)
            return location.Neutralize || location.IsMonsterTile() ? TeleportValidation.BlockedNpc : TeleportValidation.BlockedLocation;
        // Only a march in the Interacting stage is asked for, so one still on its way here does
        // not block.
        return realm.GetMarchCache().GetMarchByDestination(tile.x, tile.y, MarchStage.Interacting) != null
            ? TeleportValidation.BlockedMarch
            : TeleportValidation.Success;
    }
}
