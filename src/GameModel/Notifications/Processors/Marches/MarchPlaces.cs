namespace Solvane.GameModel.Notifications;

/// <summary>What stands where a march has gone, as far as the player's client knows it.</summary>
internal static class MarchPlaces
{
    public static LocationMold? GetDocument(string? subtype)
    {
        LocationMold? location = MoldManager.Get()?.GetMold<LocationMold>(subtype);
        if (location == null)
            LogUtils.LogError("There is no template for the location: " + subtype);
        return location;
    }

    /// <summary>What the player pays for what the march did there, as far as it can be paid.</summary>
    public static void TakeCosts(Player player, LocationMold? location) => SharedUpgradeUtils.TakeCostsUntilEmpty(
        location?.costs, player, ActionType.Default, ActionLocation.March, player, totalCosts: null);

    public static RealmCache? GetRealm(Player player) =>
        RealmCache.Get(player.GetRealmUid());

    public static Location? GetLocation(Player player, int x, int y) =>
        GetRealm(player)?.GetGridDataFromTile(x, y)?.GetLocationAt(x, y);

    public static LocationMold? GetLandmark(Player player, MarchNotification report) => SharedLandmarkUtils.GetClientLandmarkAt(
        SharedRealmUtils.GetRealmSubtype(player.GetRealmUid()), report.destinationX, report.destinationY);

    /// <summary>What stood there is gone.</summary>
    public static void Despawn(Player player, int x, int y)
    {
        if (GetRealm(player)?.GetGridDataFromTile(x, y)?.RemoveLocationByPosition(x, y) is { } location)
            CorePlayerEvents.FireWorldMapEvent(new WorldMapEventArgs(WorldMapEventType.RemoveLocation, location));
    }

    /// <summary>The same for what the player alone sees; false when there was nothing of that kind.</summary>
    public static bool DespawnPrivate(Player player, int x, int y)
    {
        if (player.GetPrivateLocation(x, y) is not { } found)
            return false;
        player.privateLocations!.Remove(found);
        CorePlayerEvents.FireWorldMapEvent(new WorldMapEventArgs(WorldMapEventType.RemoveLocation, found.GetLocation()));
        return true;
    }
}
