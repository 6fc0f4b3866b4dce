/*
 * Requests one kind of landmark in a realm, the kind being the verb that each subclass passes to
 * the shared base. The base checks the realm id and builds the command, so a subclass only has to
 * turn the reply into a list and hand it to Answer.
 */
namespace Solvane.ClientCore.Tasks;

/// <summary>Fetches the landmarks of one kind in a realm.</summary>
public abstract class RealmLandmarksTask<T>(long realmUid, string verb) : QueryTask<IReadOnlyList<T>>
    where T : class
{
    public EventSlot<IReadOnlyList<T>?> OnReceived => Answered;

    protected override bool ForgetsHandlers => true;

    public override bool Validate() => base.Validate() && realmUid > 0;

    protected override NetCommand CreateNetCommand() => TaskCommand.Realm(verb).Add("realm_uid", realmUid).Build();
}

/// <summary>The capital landmark and the silos.</summary>
public sealed class RealmRetrieveSecurableTask(long realmUid) : RealmLandmarksTask<Location>(realmUid, "securable")
{
    protected override void Read(JsonData? data)
    {
        // A null from GetList leaves the query unanswered here, while an empty list still matches
        // the pattern and is answered.
        if (this.GetList<Location, LocationMold>(data.Get(LinkWords.Result)) is { } locations)
            Answer(locations);
    }
}

public sealed class RealmRetrieveControllablesTask(long realmUid) : RealmLandmarksTask<Location>(realmUid, "controllable")
{
    protected override void Read(JsonData? data)
    {
        if (this.GetList<Location, LocationMold>(data.Get(LinkWords.Result)) is { } locations)
            Answer(locations);
    }
}

/// <summary>Landmarks that are free, then the players who hold one.</summary>
public sealed class RealmRetrieveCapturableTask(long realmUid) : RealmLandmarksTask<Capturable>(realmUid, "capturable")
{
    protected override void Read(JsonData? data)
    {
        // A missing list counts as empty, so this query answers even when the reply names neither
        // locations nor players.
        List<Location> locations = this.GetList<Location, LocationMold>(data.Get("locations")) ?? [];
        List<Player> players = this.GetList<Player, PlayerMold>(data.Get("players")) ?? [];
        Answer([.. locations.Select(one => new Capturable(one)), .. players.Select(one => new Capturable(one))]);
    }
}
