namespace Solvane.GameModel.Tasks;

/// <summary>A page of the list of realms.</summary>
public sealed class RealmListEventArgs(List<Realm> realms, int pageNum, int total) : EventArgs
{
    public readonly List<Realm> realms = realms;
    public readonly int pageNum = pageNum;

    /// <summary>How many realms there are in all.</summary>
    public readonly int total = total;
}

/// <summary>Fetches the list of realms.</summary>
/// <param name="pageNum">The page; below 0 for no particular one.</param>
public sealed class RealmListTask(int pageNum) : QueryTask<RealmListEventArgs>
{
    /// <summary>The list of realms is the sender.</summary>
    public EventSlot<RealmListEventArgs?> OnRealmsReceived => Answered;

    protected override bool ForgetsHandlers => true;

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Player(WireWords.Realms).Optional(WireWords.Page, pageNum, pageNum >= 0).Build();

    protected override void Read(JsonData? data)
    {
        if (this.GetList<Realm, RealmMold>(data.Get(WireWords.Realms)) is not { } realms)
            return;
        realms = [.. realms.OrderBy(realm => realm.UniqueId)];
        Answer(realms, new RealmListEventArgs(realms, pageNum, data.Get("total").GetInt()));
    }
}
