/*
 * Keeps the alliance-controlled landmarks of one realm and the time they were last asked for. The
 * base class replaces the list through Take, then has Announce send it out.
 */
namespace Solvane.GameModel.WorldMap;

/// <summary>The landmarks of a realm that alliances control.</summary>
public sealed class ControllableController(long realmUid) : LandmarkController<Location>(realmUid)
{
    private IReadOnlyList<Location> controllables = [];

    /// <summary>The server second of the last request.</summary>
    public long LastLoadTimestamp { get; private set; }

    public static ControllableController? Get() => OfOwnRealm(Get);

    public static ControllableController? Get(long realmUid) => RealmCache.Get(realmUid)?.GetControllableController();

    public void RequestControllables() => Request();

    protected override RealmLandmarksTask<Location> CreateTask()
    {
        // Set when the task is made, so it tells when the client asked, not when an answer came. A
        // request that the base class turns away leaves it unchanged.
        LastLoadTimestamp = TimerManager.GetServerTimeSeconds();
        return new RealmRetrieveControllablesTask(RealmUid);
    }

    protected override void Take(IReadOnlyList<Location> landmarks) => controllables = landmarks;

    protected override void Announce(IPlayerEvents hub) =>
        hub.InvokeLandmarkEvent(new LandmarkControllablesEventArgs(LandmarkEventType.ControllablesReceived, controllables));
}
