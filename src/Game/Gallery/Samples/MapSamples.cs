/*
 * Prepares the windows around the world map, partly by changing what the program keeps. Mark adds
 * bookmarks to the player's own, and Settle puts a place into the cached region. Both look first
 * whether their work is done, so a window can be opened again without doubles. The region report
 * instead gets a Realm made only for it.
 */
namespace Solvane.Game.Gallery;

/// <summary>The windows around the world map.</summary>
internal sealed class MapSamples : WindowSamples
{
    public MapSamples()
    {
        Add<BookmarkPanel>((_, player) => Mark(player, (233, 278, "Old harbour"), (101, 45, "Where we lost the dropship"), (9, 540, null)));
        Add<RegionStatusInfoPanel>((window, _) => window.Init(isClosed: true, RealmPopulation.High));
        Add<RegionReportPanel>((window, player) => window.Init(MakeRegion(player)));
        Add<AlienReportPanel>((window, player) => window.SetTarget(Settle("invasion_alien_hive_8", player)));
    }

    private static void Mark(Player player, params (int X, int Y, string? Name)[] places)
    {
        BookmarkManager manager = GameManager.Instance.GetBookmarkManager();
        // Loading comes first, so that the check in the loop knows the bookmarks already kept.
        manager.LoadBookmarks();
        foreach (var (x, y, name) in places)
        {
            if (!manager.ContainsBookmark(player, x, y))
                manager.AddBookmark(player, new Bookmark(x, y, name));
        }
    }

    /// <summary>
    /// The id is one above that of the player's region, so the two cannot be taken for the same.
    /// </summary>
    private static Realm MakeRegion(Player player) => new("realm", RealmMold.DefaultRealmMold)
    {
        UniqueId = player.GetRealmUid() + 1,
        Name = "Ashen Reach",
        Population = RealmPopulation.High,
        Age = RealmAge.Established,
        TopAllianceMold = new AllianceMold { tag = "IRON", name = "Iron Lanterns" },
        TopPlayerMold = new PlayerMold { name = "Mira of the Hollow" },
    };

    /// <summary>Puts a place beside the player's home, as far as this program knows.</summary>
    private static WorldTarget Settle(string subtype, Player player)
    {
        RealmCache cache = RealmController.Get()!.GetRealmCache(player.GetRealmUid(), autoRequestRealm: true);
        (int x, int y) = (Home(player).X + 1, Home(player).Y);
        // A place can only be added to a grid the cache knows. If it has none for this tile, an
        // empty one is entered, which the lookups below rely on.
        if (cache.GetGridDataFromTile(x, y) == null)
        {
            RealmVectorStruct grid = SharedRealmDefines.GetGrid(x, y);
            cache.UpdateGridData(new RealmGridData(player.GetRealmUid(), grid.x, grid.y, TimerManager.GetServerTimeSeconds()));
        }

        // Whatever already stands on the tile stays, and nothing is added when the subtype gives
        // no location.
        if (cache.GetGridDataFromTile(x, y)!.GetLocationAt(x, y) == null && Location.Create(subtype) is { } place)
        {
            (place.X, place.Y) = (x, y);
            cache.GetGridDataFromTile(x, y)!.AddLocation(place);
        }

        // The target names the tile alone. For a home at 100, 60 that is 101, 60.
        return new WorldTarget(player.GetRealmUid(), new RealmVector(x, y), March: null);
    }
}
