/*
 * Loads one realm by its id, which must be above 0, and answers with the parsed record.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Fetches a realm's record. Nobody hears of a failure.</summary>
public sealed class RealmRetrieveTask(long realmUid) : QueryTask<Realm>
{
    public EventSlot<Realm?> RealmReceived => Answered;

    public override bool Validate() => base.Validate() && realmUid > 0;

    protected override NetCommand CreateNetCommand() => TaskCommand.Realm(WireWords.Load).Add(WireWords.RealmUid, realmUid).Build();

    protected override void Read(JsonData? data)
    {
        // The visit is marked before the record is parsed, so it counts even when there is no
        // MoldManager and the answer is null.
        SharedRealmUtils.MarkPlayerVisitedRealm();
        Answer(MoldManager.Get() is { } registry ? (Realm?)data.Get(LinkWords.Result).ParseBaseObject<RealmMold>(registry) : null);
    }
}
