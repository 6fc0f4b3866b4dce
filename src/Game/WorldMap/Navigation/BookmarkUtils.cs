/*
 * Sorts a tile into a kind and builds the name under which it is listed. GetTileName fetches the
 * cached grid, lets GetTileType choose the kind, then takes the wording from the city, outpost,
 * silo or location that the kind points to. Nothing is stored between calls: the realm caches are
 * read anew, so the same tile may get another answer once more data has come in.
 */
using static Solvane.Game.WorldMap.TileInfoPanelType;

namespace Solvane.Game.WorldMap;

/// <summary>Names the places that players mark.</summary>
public static class BookmarkUtils
{
    /// <summary>What units may hold, and what a place is then.</summary>
    private static readonly Dictionary<WorldLocationBaseType, TileInfoPanelType> camps = new()
    {
        [WorldLocationBaseType.Aliens] = Alien,
        [WorldLocationBaseType.BlackOpsSector] = BlackOps,
        [WorldLocationBaseType.CrashedDropship] = CrashedDropship,
        [WorldLocationBaseType.CovertTestingStation] = CovertTestingStation,
        [WorldLocationBaseType.Invader] = Invader,
        [WorldLocationBaseType.Scavengers] = Scavengers,
        [WorldLocationBaseType.HostileCrashSite] = HostileCrashSite,
    };

    /// <summary>Null while nothing is known of the tile.</summary>
    public static RealmGridData? GetBookmarkGrid(long realmId, int x, int y) =>
        RealmController.Get()?.GetRealmCache(realmId, autoRequestRealm: true).GetGridDataFromTile(x, y);

    /// <summary>
    /// The tests run by rank, and the first that fits wins: city, resource, listed camp, silo, and
    /// Basic for the rest.
    /// </summary>
    public static TileInfoPanelType GetTileType(RealmGridData? grid, int x, int y)
    {
        // Without a grid only the view can tell: another realm on show gives OtherRegion, while a
        // missing controller counts as Basic.
        if (grid == null)
            return WorldMapController.Get()?.GetWorldMapView().IsViewingOtherRealm() == true ? OtherRegion : Basic;
        // The outpost test comes before the title test, so an outpost of a titled player stays an
        // Outpost.
        if (grid.GetRealmCityAt(x, y) is { } shown)
            return shown.city.IsOutpost() ? Outpost : shown.player.Title != null ? CityTitle : TileInfoPanelType.City;
        Location? location = grid.GetLocationAt(x, y);
        if (location?.IsResourceTile() == true)
            return Resource;
        // A unit tile whose kind is not in camps falls through to the silo test instead of ending
        // here.
        if (location?.IsUnitTile() == true
            && camps.TryGetValue(EnumUtils.FindWorldLocationBaseType(location.subtype), out TileInfoPanelType camp))
            return camp;
        return GetSiloLocation(x, y) == null ? Basic : Silo;
    }

    /// <summary>Null while nothing is known of the tile, and for open land.</summary>
    public static string? GetTileName(long realmId, int x, int y)
    {
        if (GetBookmarkGrid(realmId, x, y) is not { } grid)
            return null;
        // Resources, camps and plain tiles share the fourth arm, which takes the name of the
        // location on the tile; with no location the result is null.
        return GetTileType(grid, x, y) switch
        {
            TileInfoPanelType.City or CityTitle => GetCityName(grid, x, y),
            Outpost => GetOutpostName(grid, x, y),
            Silo => GameScene.GetSiloDescription(new SiloDescriptions().GetStaticSiloNameFromCoords(x, y)),
            _ when grid.GetLocationAt(x, y) is { } location => LanguageContext.GetServerLanguageEntry(location.Name),
            _ => null,
        };
    }

    public static string? GetCityName(RealmGridData grid, int x, int y) =>
        grid.GetRealmCityAt(x, y) is { } home ? $"{LanguageContext.GetText("main_facility_text")} ({home.player.GetDisplayName()})" : null;

    public static string? GetOutpostName(RealmGridData grid, int x, int y)
    {
        if (grid.GetRealmCityAt(x, y) is not { } outpost)
            return null;
        string name = LanguageContext.GetText("outpost_text");
        // A Tag of 0 gives "outpost (player)"; a Tag above 0 puts the outpost's own display name
        // before the bracket.
        if (outpost.city.Tag > 0)
            name += $" {outpost.city.GetDisplayName()}";
        return $"{name} ({outpost.player.GetDisplayName()})";
    }

    /// <summary>The silo of the player's own realm that covers the tile.</summary>
    public static Location? GetSiloLocation(int x, int y) => Player.GetCurrentPlayer() is { } player
        ? SharedLandmarkUtils.FindSilo(RealmController.Get()?.GetRealmCache(player.GetRealmUid(), autoRequestRealm: true), x, y)
        : null;
}
