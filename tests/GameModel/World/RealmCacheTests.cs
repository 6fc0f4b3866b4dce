/*
 * Checks what the realm cache does with map grids and the ground on them: which grid it drops when
 * full, when one expires, which grids an area touches, and who holds or locks a tile. The first
 * two tests build a RealmCache by hand; the others take the one in SmallWorld, whose grids are 50
 * tiles wide. Tile 49 thus lies in grid 0 and tile 50 in grid 1, and cities near that edge affect
 * both sides.
 */
namespace Solvane.GameModel.Tests;

public class RealmCacheTests
{
    [Fact]
    public void A_full_cache_gives_up_the_grid_that_is_farthest_away_and_keeps_newer_ones_in_place()
    {
        using var game = new TestSession();
        var cache = new RealmCache(3, 3) { realm = new Realm("realm", "generic") };
        // The second (1, 0) replaces the first in its slot and takes no new one. When (2, 0)
        // arrives the three slots are full, and (0, 0) and (4, 0) are both two grids away; the
        // earlier one goes, the rest close up, and the newcomer takes the last slot.
        foreach (var (x, y) in new[] { (0, 0), (1, 0), (4, 0), (1, 0), (2, 0) })
            cache.UpdateGridData(new RealmGridData(3, x, y, 0));

        Assert.Equal([-1, 0, 1, 2], new[] { 0, 1, 4, 2 }.Select(x => cache.GetCacheIndex(x, 0)));
        Assert.False(cache.GetGridData(2, 0)!.IsExpired());
        // A grid is still good after exactly 360 and expires with the next tick.
        game.Wait(360);
        Assert.False(cache.GetGridData(2, 0)!.IsExpired());
        game.Wait(1);
        Assert.True(cache.GetGridData(2, 0)!.IsExpired());

        // Who asks for something far away goes on looking at the same map.
        cache.Shown = [new(4, 0)];
        // Grid 4 is the farthest from the new grid 0 but is being shown, so it is spared. Grid 2
        // goes instead, being farther away than grid 1.
        cache.UpdateGridData(new RealmGridData(3, 0, 0, 0));
        Assert.Equal([2, 0, 1, -1], new[] { 0, 1, 4, 2 }.Select(x => cache.GetCacheIndex(x, 0)));
    }

    [Fact]
    public void Terrain_that_is_missing_is_told_once()
    {
        using var game = new TestSession();
        var cache = new RealmCache(3);
        for (int i = 0; i < 4; i++)
        {
            // The first two rounds have no realm and the last two have a realm without a map. Both
            // states are met twice, yet each message may appear in the log only once.
            if (i == 2)
                cache.SetRealm(new Realm("realm", "generic"));
            Assert.Null(cache.GetWorldMap());
        }

        Assert.Equal(["W Realm was not loaded, returning default worldmap", "E World Map not loaded"], game.Log);
    }

    /// <summary>The realm has two grids along each side.</summary>
    [Theory]
    [InlineData(10, 10, 49, 49, "(0, 0)")]
    [InlineData(10, 10, 60, 70, "(0, 0) (0, 1) (1, 0) (1, 1)")]
    [InlineData(60, 10, 160, 10, "(1, 0)")]
    [InlineData(60, 10, 10, 10, "")]
    public void An_area_is_covered_column_by_column(int ax, int ay, int bx, int by, string expected)
    {
        using TestSession game = SmallWorld.Open();

        // The realm ends at tile 100, so the area reaching to x 160 is cut down to grid (1, 0).
        // Corners given in reverse, from 60 back to 10, cover nothing.
        Assert.Equal(expected, string.Join(' ', game.Realm().GetVisibleGrids(new(ax, ay), new(bx, by))));
    }

    [Fact]
    public void Cities_lock_the_ground_around_them_unless_they_are_shielded()
    {
        using TestSession game = SmallWorld.Open();
        game.Settle(30, 20, 20);
        game.Settle(31, 30, 30, """, "shield_until_ts": 9999999999 """);
        game.Realm().UpdateGridData(game.Grid());

        // A city locks the tiles up to one step away: (21, 21) is locked and (22, 20) is not. The
        // shielded city at (30, 30) locks only its own tile, and (11, 10) is locked by the
        // player's home at (10, 10).
        Assert.Equal(
            [true, true, false, true, false, true],
            new[] { (20, 20), (21, 21), (22, 20), (30, 30), (31, 30), (11, 10) }
                .Select(one => game.Realm().GetTerritoryFromTile(one.Item1, one.Item2)!.IsLocked()));
        Assert.False(TerritoryTile.Empty.IsLocked());
        Assert.Equal([true, false, true], new[] { 21, 22, 20 }.Select(x => game.Realm().IsLocked(x, 20)));
    }

    /// <summary>The city stood at the edge of one grid, and locked tiles of the next one.</summary>
    [Fact]
    public void Ground_is_free_when_its_grid_or_the_one_beside_it_comes_without_the_city()
    {
        using TestSession game = SmallWorld.Open();
        RealmCache realm = game.Realm();
        game.Settle(30, 20, 49);
        // Grid (0, 1) arrives with free ground only, but tile 50 must be locked all the same,
        // because the city at y 49 in the grid beside it reaches over the edge.
        Receive(1);
        Assert.Equal([true, true], Locks());

        Receive(0);
        Assert.Equal([false, false], Locks());

        // The query is evaluated anew on enumeration, so the assertions see the locks as they are
        // at that moment.
        IEnumerable<bool> Locks() => new[] { 48, 50 }.Select(y => realm.GetTerritoryFromTile(20, y)!.IsLocked());

        void Receive(int y)
        {
            var grid = new RealmGridData(SmallWorld.RealmUid, 0, y, game.Now);
            grid.SetTerritory(new TerritoryChunk(0, y, SmallWorld.FreeGround()));
            realm.UpdateGridData(grid);
        }
    }

    [Fact]
    public void Ground_changes_hands_where_no_city_keeps_it_locked()
    {
        using TestSession game = SmallWorld.Open();
        game.Player.allianceUID.SetUniqueId(7);
        RealmCache realm = game.Realm();
        var changes = new List<string>();
        realm.TerritoryUpdateEvent.Add((_, args) => changes.Add($"{args.position}"));

        realm.UpdateTerritory(40, 40, 7);
        realm.UpdateTerritory(11, 10, 7);
        // Only the centre changes hands, yet the event is raised for the nine tiles around and
        // including it. It is raised for the locked tile (11, 10) too, so a listener can't
        // conclude from it that the owner changed.
        realm.UpdateSurroundingTerritory(30, 30, 7, onlyStampCenter: true);
        game.Frame();

        TerritoryTile free = realm.GetTerritoryFromTile(40, 40)!;
        Assert.Equal((7, true, true), (free.GetAllianceUid(), free.IsFriendlyTerritory(), free.HasSupply()));
        Assert.Equal((0, false), (realm.GetTerritoryFromTile(11, 10)!.GetAllianceUid(), realm.GetTerritoryFromTile(11, 10)!.HasSupply()));
        Assert.Equal([0, 7], new[] { 29, 30 }.Select(x => realm.GetTerritoryFromTile(x, 30)!.GetAllianceUid()));
        Assert.Equal(
            ["(40, 40)", "(11, 10)", "(29, 29)", "(29, 30)", "(29, 31)", "(30, 29)",
                "(30, 30)", "(30, 31)", "(31, 29)", "(31, 30)", "(31, 31)"],
            changes);
        Assert.Equal([true, false], new[] { 41, 42 }.Select(x => realm.CanSupply(x, 40)));
        // Beyond the realm's edge nobody has ground, whoever has it at the other side of the grid.
        realm.UpdateTerritory(49, 40, 7);
        Assert.False(realm.CanSupply(0, 41));
    }

    [Fact]
    public void The_signed_in_player_is_found_in_the_world_but_never_stored_there()
    {
        using TestSession game = SmallWorld.Open();

        Assert.Same(game.Home(), SharedDestinationUtils.GetDestination(SmallWorld.RealmUid, 10, 10));
        game.Grid().AddCity(game.Player, game.Home());
        // The refused city leaves no trace: the player list is still null, not an empty list.
        Assert.Null(game.Grid().GetPlayers());
        Assert.Equal(["E Can't add current player to the realm grid cache player array!"], game.Log);
    }
}
