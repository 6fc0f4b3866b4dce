/*
 * Keeps the capturable landmarks of one realm, with its capital held apart for lookup. The base
 * class sends the request, and on an answer calls Take before Announce, so the event already
 * carries the new list.
 */
namespace Solvane.GameModel.WorldMap;

/// <summary>The landmarks of a realm that players' homes can stand on, and who stands there.</summary>
public sealed class CapturableController(long realmUid) : LandmarkController<Capturable>(realmUid)
{
    private IReadOnlyList<Capturable> capturables = [];
    private Capturable? capitalCity;

    public static CapturableController? Get() => OfOwnRealm(Get);

    public static CapturableController? Get(long realmUid) => RealmCache.Get(realmUid)?.GetCapturableController();

    public void RequestCapturables() => Request();

    /// <summary>
    /// The capital is tried first, so it wins if another landmark has the same subtype.
    /// </summary>
    public Capturable? GetCapturable(string locationSubtype) =>
        capitalCity?.Subtype == locationSubtype ? capitalCity : capturables.FirstOrDefault(one => one.Subtype == locationSubtype);

    protected override RealmLandmarksTask<Capturable> CreateTask() => new RealmRetrieveCapturableTask(RealmUid);

    protected override void Take(IReadOnlyList<Capturable> landmarks)
    {
        capturables = landmarks;
        // Worked out anew from each answer, and null when the new list has no capital.
        capitalCity = landmarks.LastOrDefault(one => one.IsCapitalLandmark());
    }

    protected override void Announce(IPlayerEvents hub) =>
        hub.InvokeLandmarkEvent(new LandmarkCapturablesEventArgs(LandmarkEventType.CapturablesReceived, capturables));
}
