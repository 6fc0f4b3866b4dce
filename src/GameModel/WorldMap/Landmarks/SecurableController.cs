namespace Solvane.GameModel.WorldMap;

/// <summary>The capital landmark and the missile silos of a realm.</summary>
public sealed class SecurableController(long realmUid) : LandmarkController<Location>(realmUid)
{
    private readonly List<WorldMapSilo> silos = [];
    private Location? capitalLandmark;

    public static SecurableController? Get() => OfOwnRealm(Get);

    public static SecurableController? Get(long realmUid) => RealmCache.Get(realmUid)?.GetSecurableController();

    /// <summary>How long a landmark of the kind rests after it was used.</summary>
    public static int GetCooldownDuration(string locationSubtype = SharedWonderUtils.MissileSiloSubtype) =>
        MoldManager.Get()?.FindMold<LocationMold>(locationSubtype)?.activate_cooldown ?? 0;

    public void RequestSecurables() => Request();

    public Location? GetSecurable(long locationUid) =>
        capitalLandmark?.UniqueId == locationUid
            ? capitalLandmark
            : silos.Find(silo => silo.GetLocation().UniqueId == locationUid)?.GetLocation();

    /// <summary>The capital landmark as its grid shows it now.</summary>
    public Location? GetCapitalLandmark()
    {
        if (capitalLandmark != null && SharedWonderUtils.GetCapitalLandmarkFromCache(RealmUid) is { } shown)
        {
            SharedWonderUtils.CopyLocationState(shown, capitalLandmark);
            SharedWonderUtils.MergeAllianceControl(RealmUid, shown, capitalLandmark);
            SharedWonderUtils.FollowAllianceControl(RealmUid, shown, capitalLandmark);
        }
        return capitalLandmark;
    }

    public List<WorldMapSilo> GetSilos() => silos;

    /// <summary>The silo that covers the tile, its own or one beside it.</summary>
    public WorldMapSilo? GetSiloAt(int x, int y) => silos.Find(silo => Math.Abs(silo.X - x) <= 1 && Math.Abs(silo.Y - y) <= 1);

    public WorldMapSilo? GetSilo(Location? location) =>
        location == null ? null : silos.Find(silo => silo.X == location.X && silo.Y == location.Y);

    /// <summary>The silo from which the player may launch now.</summary>
    public WorldMapSilo? GetCurrentActiveSilo() =>
        Player.GetCurrentPlayer() is { } player && Alliance.CheckPermission(player, Alliance.AllianceLocationActivatePermission)
            ? silos.Find(silo => silo.CanLaunchNuke() && silo.GetLeadingAllianceUid() == player.GetAllianceUid())
            : null;

    protected override RealmLandmarksTask<Location> CreateTask() => new RealmRetrieveSecurableTask(RealmUid);

    protected override void Take(IReadOnlyList<Location> landmarks)
    {
        silos.Clear();
        silos.AddRange(landmarks.Where(location => location.IsMissileSilo()).Select(location => new WorldMapSilo(location, RealmUid)));
        capitalLandmark = landmarks.LastOrDefault(location => location.IsCapitalLandmark());
        // Nobody tells of the map while the player is in the city, so its grid may be older.
        if (capitalLandmark is { } latest && SharedWonderUtils.GetCapitalLandmarkFromCache(RealmUid) is { } shown)
        {
            SharedWonderUtils.CopyLocationState(latest, shown);
            SharedWonderUtils.FollowAllianceControl(RealmUid, latest, shown);
        }
    }

    protected override void Announce(IPlayerEvents hub) =>
        hub.InvokeSecurableEvent(new SecurableEventArgs(SecurableEventType.SecurablesReceived));
}
