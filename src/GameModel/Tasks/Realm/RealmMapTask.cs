namespace Solvane.GameModel.Tasks;

/// <summary>Fetches a part of a realm's map. A failure answers with null.</summary>
public abstract class RealmMapTask(long realmUid) : QueryTask<RealmGridData>
{
    private readonly long requestTime = TimerManager.GetServerTimeSeconds();

    public EventSlot<RealmGridData?> GridResponseEvent => Answered;

    protected long RealmUid => realmUid;

    protected override bool AnswersFailure => true;

    protected override bool ForgetsHandlers => true;

    internal override bool AnswersLater => true;

    public override bool Validate() => base.Validate() && realmUid > 0;

    /// <summary>What a reply's "data" describes.</summary>
    public abstract RealmGridData ReadGrid(JsonData? data);

    // A grid can hold hundreds of players, so the main thread does not read it.
    protected sealed override void Read(JsonData? data) => WorkerPool.Run(() =>
    {
        try
        {
            Answer(ReadGrid(data));
        }
        catch (Exception e)
        {
            LogUtils.LogException(e);
            // The caller goes on to the next grid.
            Answer(null);
        }
    });

    /// <param name="gridX">The grid's column.</param>
    /// <param name="gridY">The grid's row.</param>
    /// <param name="contains">Who and what is in it.</param>
    /// <param name="alliancesKey">The server has two words for the alliances.</param>
    protected RealmGridData ReadContents(int gridX, int gridY, JsonData? contains, string alliancesKey)
    {
        var grid = new RealmGridData(realmUid, gridX, gridY, requestTime);
        grid.SetPlayers(this.GetList<Player, PlayerMold>(contains.Get(WireWords.Player)));
        grid.SetLocations(this.GetList<Location, LocationMold>(contains.Get("location")));
        if (this.GetList<Alliance, AllianceMold>(contains.Get(alliancesKey)) is { } alliances)
            grid.SetTerritoryNodes([.. alliances.SelectMany(alliance => alliance.nodes)]);
        return grid;
    }
}
