namespace Solvane.ClientCore.Tasks;

/// <summary>Fetches one grid of a realm with everyone and everything in it. A failure answers with null.</summary>
/// <param name="realm">The realm, as far as it is known; it tells how many grids there are.</param>
/// <param name="realmUid">The realm's id.</param>
/// <param name="x">The grid's column.</param>
/// <param name="y">The grid's row.</param>
public sealed class RealmRetrieveGridTask(Realm? realm, long realmUid, int x, int y) : QueryTask<RealmGridData>
{
    private readonly long requestTime = TimerManager.GetServerTimeSeconds();

    public EventSlot<RealmGridData?> GridResponseEvent => Answered;

    protected override bool AnswersFailure => true;

    protected override bool ForgetsHandlers => true;

    public override bool Validate() =>
        base.Validate() && realmUid > 0 && SharedRealmDefines.IsValidCoordinate(realm.GetRealmGridDimension(), x, y);

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Realm(WireWords.Grid).Add(WireWords.RealmUid, realmUid).Add(WireWords.GridX, x).Add(WireWords.GridY, y).Build();

    // A grid can hold hundreds of players, so the main thread does not read it.
    protected override void Read(JsonData? data) => WorkerPool.Run(() =>
    {
        try
        {
            Answer(ReadGrid(data));
        }
        catch (Exception e)
        {
            FrameworkLogger.Exception(e);
            // Whoever waits for this grid goes on to the next one.
            Answer(null);
        }
    });

    /// <summary>The grid that a reply's "data" describes.</summary>
    public RealmGridData ReadGrid(JsonData? data)
    {
        Player? own = Player.GetCurrentPlayer();
        JsonData? contains = data.Get("contains");
        var grid = new RealmGridData(realmUid, x, y, requestTime);
        List<Player>? players = this.GetList<Player, PlayerMold>(contains.Get("player"));
        players?.RemoveAll(one => one.UniqueId == own?.UniqueId);
        grid.SetPlayers(players);
        grid.SetLocations(this.GetList<Location, LocationMold>(contains.Get("location")));
        if (this.GetList<Alliance, AllianceMold>(contains.Get("alliances")) is { } alliances)
            grid.SetTerritoryNodes([.. alliances.SelectMany(NodesOf)]);
        if (data.Get("control") is { Kind: JsonKind.String } control)
        {
            long ownAlliance = own?.GetRealmUid() == realmUid ? own.GetAllianceUid() : 0;
            grid.SetTerritory(new TerritoryChunk(x, y, TerritoryReader.Read((string)control!, ownAlliance)));
        }
        return grid;
    }

    private static List<TerritoryNode> NodesOf(Alliance alliance)
    {
        foreach (TerritoryNode node in alliance.nodes)
            node.alliance = alliance;
        return alliance.nodes;
    }
}
