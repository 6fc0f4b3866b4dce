namespace Solvane.GameModel.Tasks;

/// <summary>Fires a missile of a silo that the player's alliance holds.</summary>
public sealed class LaunchNukeTask(Location? silo, int x, int y) : BaseTask
{
    private const int Reach = 2;

    private (int Missiles, long Time) before;
    private long launchedAt;

    /// <summary>
    /// All tiles that a missile hits. It spares cities with a shield, and whatever belongs to the player who has fired it.
    /// </summary>
    public static IEnumerable<RealmVectorStruct> ListStruckTiles(int x, int y) => TileArea.Around(x, y, Reach);

    public override bool Validate() =>
        Alliance.CheckPermission(Player.GetCurrentPlayer(), Alliance.AllianceLocationActivatePermission)
        && silo is { Activates: not 0 } && (silo.LastActivateTime <= 0 || HasRested(silo));

    protected override bool OnExecute()
    {
        before = (silo!.Activates, silo.LastActivateTime);
        // A number below 0 stands for missiles without end.
        if (silo.Activates > 0)
            silo.Activates--;
        silo.LastActivateTime = launchedAt = TimerManager.GetServerTimeSeconds();
        return true;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Alliance(WireWords.ActivateLocation)
        .Add(WireWords.LocationUid, silo!.UniqueId)
        .Add(WireWords.X, x)
        .Add(WireWords.Y, y)
        .Recoverable()
        .Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        WorldMapSilo? shown = SecurableController.Get()?.GetSilo(silo);
        SharedPlayerUtils.Raise(hub => hub.InvokeSecurableEvent(new SecurableEventArgs(SecurableEventType.LaunchNuke, shown, x, y)));
    }

    /// <summary>An ally was quicker, or nobody may attack now. The map may have told of the ally's missile by then.</summary>
    protected override void OnRequestFailed(NetCommandRequest request)
    {
        if (silo!.LastActivateTime == launchedAt)
            (silo.Activates, silo.LastActivateTime) = before;
    }

    private static bool HasRested(Location silo) =>
        SecurableController.Get() != null
        && TimerManager.GetServerTimeSeconds() >= silo.LastActivateTime + SecurableController.GetCooldownDuration();
}
