namespace Solvane.GameModel.Tasks;

/// <summary>The players who hold the titles of a realm.</summary>
public sealed class RealmTitlesEvent(List<Player>? players) : EventArgs
{
    public readonly List<Player>? players = players;
}

/// <summary>Fetches who holds the titles of a realm.</summary>
public sealed class RealmRetrieveTitlesTask(long realmUid) : QueryTask<RealmTitlesEvent>
{
    /// <summary>The task is the sender.</summary>
    public EventSlot<RealmTitlesEvent?> TitlesReceivedEvent => Answered;

    protected override bool ForgetsHandlers => true;

    public override bool Validate() => base.Validate() && realmUid > 0;

    protected override NetCommand CreateNetCommand() => TaskCommand.Realm(WireWords.Titles).Add(WireWords.RealmUid, realmUid).Build();

    protected override void Read(JsonData? data)
    {
        if (data.Get(WireWords.Results) is { } results)
            Answer(this, new RealmTitlesEvent(this.GetList<Player, PlayerMold>(results)));
        else
            LogUtils.Log("Request data invalid: Titles");
    }
}
