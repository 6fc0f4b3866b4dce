namespace Solvane.Game.WorldMap;

/// <summary>
/// Leads to a place on the world map, from wherever the player is.
/// <code>MapJump.To(bookmark.X, bookmark.Y);</code>
/// </summary>
public static class MapJump
{
    /// <summary>Windows that open by themselves let the player look first.</summary>
    public const float SecondsToLook = 4;

    /// <summary>
    /// Stands for the place that was chosen last. Windows stay open while the world is being built, and lead to others; what is known of it
    /// may come late, too.
    /// </summary>
    internal static object? LastChoice { get; private set; }

    /// <summary>The player has chosen another place, be it known by now or not. Whatever still leads to an earlier one gives up.</summary>
    internal static object Choose() => LastChoice = new object();

    /// <param name="x">The tile of the player's own realm, as is the other.</param>
    /// <param name="y">The row.</param>
    /// <param name="then">What follows once the map is shown.</param>
    public static void To(int x, int y, Action? then = null) => To(map => map.ZoomToTile(x, y), map => map.SnapToTile(x, y), then);

    /// <summary>To where it stands on arrival: a new home gets its place on the way.</summary>
    public static void To(IRealmLocation place, Action? then = null) =>
        To(map => map.ZoomToTile(place.GetX(), place.GetY()), map => map.SnapToTile(place.GetX(), place.GetY()), then);

    public static void To(March march, Action? then = null) => To(map => map.ZoomToMarch(march), map => map.SnapToMarch(march), then);

    /// <summary>Goes to a tile of the realm that is looked at, whosever it is.</summary>
    public static void Within(int x, int y)
    {
        if (WorldMapController.Get() is not { IsActive: true } map)
        {
            To(x, y);
            return;
        }

        Choose();
        ActivityManager.Close(true);
        map.ZoomToTile(x, y);
    }

    /// <param name="glide">Sends the camera there over the map.</param>
    /// <param name="appear">Begins there, for whoever comes from elsewhere.</param>
    /// <param name="then">What follows once the map is shown.</param>
    private static void To(Action<WorldMapController> glide, Action<WorldMapController> appear, Action? then)
    {
        if (HudStateManager.Get() is not { } hud)
            return;
        if (RealmUIStateController.CanPlace())
        {
            hud.realmUIStateController?.Place(CityPlaceSource.World, () => To(glide, appear, then));
            return;
        }

        object choice = Choose();
        // A player who aims a missile goes on aiming.
        if (hud.State is HudState.WorldMap or HudState.NuclearWorldView)
        {
            ActivityQueue.HoldFor(SecondsToLook);
            ActivityManager.Close(true);
            Arrive(glide);
            return;
        }

        hud.OnStateChanged.Add(OnStateChanged);
        hud.ShowWorld();

        void OnStateChanged(object? sender, HudState state)
        {
            hud.OnStateChanged.Remove(OnStateChanged);
            // The player may have turned elsewhere meanwhile.
            if (state != HudState.WorldMap || choice != LastChoice)
                return;
            ActivityQueue.HoldFor(SecondsToLook);
            Arrive(appear);
        }

        void Arrive(Action<WorldMapController> look)
        {
            if (WorldMapController.Get() is not { } map)
                return;
            look(map);
            then?.Invoke();
        }
    }
}
