namespace Solvane.Game.WorldMap;

/// <summary>What is known of the world around the player's city.</summary>
public static class Surroundings
{
    private const float LookSeconds = 0.25f;
    private const float LongestWait = 8;

    /// <summary>The nearest first. They come in some time after the map.</summary>
    public static IEnumerable<Location> Places
    {
        get
        {
            if (Player.GetCurrentHome() is not { } home || RealmCache.Get(home.Owner?.GetRealmUid() ?? 0) is not { } realm)
                return [];
            int[] steps = [-SharedRealmDefines.GridSize, 0, SharedRealmDefines.GridSize];
            return steps.SelectMany(
                right => steps.SelectMany(up => realm.GetGridDataFromTile(home.X + right, home.Y + up)?.GetLocations() ?? []))
                .OrderBy(place => SectorScan.GetDistance(home, place));
        }
    }

    private static bool IsFetching => RealmController.Get()?.GetRealmRequestQueue().GetRequest() != null;

    /// <summary>
    /// Shows a place and what can be done there. Without one, the map is shown: whoever looks at it already only has to see it.
    /// </summary>
    /// <param name="choose">Finds it among <see cref="Places"/>.</param>
    public static void GoTo(Func<IEnumerable<Location>, Location?> choose)
    {
        // Nobody tells of the map while it is not shown, and what stood there may be gone.
        if (HudStateManager.GetHudState() is not (HudState.WorldMap or HudState.NuclearWorldView))
        {
            if (Player.GetCurrentHome() is { } home)
                MapJump.To(home, () => WorldMapController.Get()?.StartRoutine(GoOnceKnown(choose)));
        }
        else if (Choose(choose) is { } place)
        {
            GoTo(place);
        }
        else
        {
            ActivityManager.Close(false);
            // Over a slow link they come some time after the player.
            if (IsFetching)
                WorldMapController.Get()?.StartRoutine(GoOnceKnown(choose));
        }
    }

    /// <summary>
    /// Attacks what is on a tile of the player's realm now, as the map would. A report knows only who was there, so the tile is shown as
    /// well, and others who live or work there since are left in peace.
    /// </summary>
    /// <param name="x">The tile's column.</param>
    /// <param name="y">The tile's row.</param>
    /// <param name="enemy">The player whom the report names; 0 for none.</param>
    public static void Attack(int x, int y, long enemy) => ActivityQueue.CloseAnd(() => MapJump.To(x, y, () =>
    {
        Select(x, y);
        WorldMapController.Get()?.StartRoutine(AttackOnceKnown(enemy));
    }));

    /// <summary>Where the player's troops are going, or anybody's are, there is less to do. It counts when there is nothing else.</summary>
    private static Location? Choose(Func<IEnumerable<Location>, Location?> choose)
    {
        Location[] places = [.. Places];
        return choose(places.Where(place => !IsTaken(place))) ?? choose(places);
    }

    private static bool IsTaken(Location place) => Player.GetCurrentPlayer() is { } player
        && (player.marches.Exists(march => march.Stage != MarchStage.Returning
                && (march.DestinationX, march.DestinationY) == (place.X, place.Y))
            || RealmCache.Get(player.GetRealmUid())?.GetMarchCache()
                .GetMarchByDestination(place.X, place.Y, MarchStage.Interacting) != null);

    private static void GoTo(Location place) => MapJump.To(place.X, place.Y, () => Select(place.X, place.Y));

    /// <summary>Goes there when the places are known, unless the player has clicked something or gone elsewhere meanwhile.</summary>
    private static IEnumerator<Wait> GoOnceKnown(Func<IEnumerable<Location>, Location?> choose)
    {
        object choice = MapJump.Choose();
        for (float waited = 0; waited < LongestWait && IsFetching; waited += LookSeconds)
            yield return Wait.Seconds(LookSeconds);
        if (HudStateManager.GetHudState() == HudState.WorldMap && choice == MapJump.LastChoice && !ActivityManager.HasActivity()
            && WorldSelectionController.GetSelectionController()?.selection.GetSelection() == null && Choose(choose) is { } place)
            GoTo(place);
    }

    /// <summary>The player may have let go of the tile meanwhile, as every window does.</summary>
    private static IEnumerator<Wait> AttackOnceKnown(long enemy)
    {
        if (WorldSelectionController.GetSelectionController()?.selection is not { } selection || selection.GetSelection() is not { } tile)
            yield break;
        var target = new WorldTarget(Player.GetCurrentPlayer()?.GetRealmUid() ?? 0, tile, March: null);
        for (float waited = 0; waited < LongestWait && target.Grid == null; waited += LookSeconds)
            yield return Wait.Seconds(LookSeconds);
        if (target.Grid == null || !ReferenceEquals(selection.GetSelection(), tile))
            yield break;
        if (enemy > 0 && WorldActions.FindVictim(target) is { } victim && victim.UniqueId != enemy)
        {
            Notices.Error(Error.LocationMismatch);
            yield break;
        }

        var possible = WorldActionRules.GetActions(target);
        if (possible.Contains(WorldActionType.Attack))
            WorldActions.Run(WorldActionType.Attack, target);
        // Some places are too strong for anything else.
        else if (possible.Contains(WorldActionType.Rally))
            WorldActions.Run(WorldActionType.Rally, target);
        else
            Notices.Error(target.City?.player.IsFriendlyWith(Player.GetCurrentPlayer()) == true
                ? Error.TargetIsAlly
                : Error.LocationMismatch);
    }

    /// <summary>Selects a tile of the map that is shown.</summary>
    public static void Select(int x, int y) =>
        WorldSelectionController.GetSelectionController()?.selection.SelectTile(new RealmVector(x, y), selectable: null, force: false);
}
