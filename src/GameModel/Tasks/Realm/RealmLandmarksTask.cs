/*
 * Queries a realm for its landmarks. The generic base refuses a realm id of 0 or less and builds
 * the command from the verb that a subclass passes in; the subclass turns the reply into a list
 * and hands it to Answer. Kinds that consist of locations share one Read, while capturables merge
 * two lists into one.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Fetches the landmarks of one kind in a realm.</summary>
public abstract class RealmLandmarksTask<T>(long realmUid, string verb) : QueryTask<IReadOnlyList<T>>
    where T : class
{
    protected override bool ForgetsHandlers => true;

    protected override bool AnswersAtOnce => true;

    public override bool Validate() => base.Validate() && realmUid > 0;

    protected override NetCommand CreateNetCommand() => TaskCommand.Realm(verb).Add(WireWords.RealmUid, realmUid).Build();
}

/// <summary>Fetches landmarks that are always locations.</summary>
public abstract class RealmLocationsTask(long realmUid, string verb) : RealmLandmarksTask<Location>(realmUid, verb)
{
    public EventSlot<IReadOnlyList<Location>?> OnLocationsReceived => Answered;

    protected override void Read(JsonData? data)
    {
        // An empty list is answered like any other, but when GetList gives null, Answer is not
        // called here.
        if (this.GetList<Location, LocationMold>(data.Get(LinkWords.Result)) is { } locations)
            Answer(locations);
    }
}

/// <summary>The capital landmark and the silos.</summary>
public sealed class RealmRetrieveSecurableTask(long realmUid) : RealmLocationsTask(realmUid, WireWords.Securable);

public sealed class RealmRetrieveControllablesTask(long realmUid) : RealmLocationsTask(realmUid, WireWords.Controllable);

/// <summary>Landmarks that are free, then the players who hold one.</summary>
public sealed class RealmRetrieveCapturableTask(long realmUid) : RealmLandmarksTask<Capturable>(realmUid, WireWords.Capturable)
{
    protected override void Read(JsonData? data)
    {
        // A list that GetList cannot supply counts as empty, so the other one still gets through
        // and the answer is not null.
        List<Location> locations = this.GetList<Location, LocationMold>(data.Get("locations")) ?? [];
        List<Player> players = this.GetList<Player, PlayerMold>(data.Get("players")) ?? [];
        // The order is kept: 2 locations and 3 players give locations at 0 and 1 and players at 2
        // to 4.
        Answer([.. locations.Select(location => new Capturable(location)), .. players.Select(player => new Capturable(player))]);
    }

    protected override void OnRequestFailed(NetCommandRequest request)
    {
        LogUtils.LogWarning("Capturable realm task failed!");
        base.OnRequestFailed(request);
    }
}
