namespace Solvane.GameModel.Tasks;

/// <summary>What a rally goes for, as others are shown it.</summary>
public sealed record RallyTarget(int X, int Y, string? Type, string? Name, int PlayerIcon);

/// <summary>Calls the alliance to a rally.</summary>
/// <param name="situationRoom">The structure where it gathers.</param>
/// <param name="assignedCarriers">The carriers that will take the troops along.</param>
/// <param name="target">What it goes for.</param>
/// <param name="seconds">How long it gathers.</param>
public sealed class CreateRallyTask(Structure? situationRoom, List<AssignedCarrier>? assignedCarriers, RallyTarget target, int seconds)
    : RallyTask(situationRoom)
{
    public CreateRallyTask(Structure? situationRoom, List<AssignedCarrier>? assignedCarriers, RallyTarget target, BriefingDuration duration)
        : this(situationRoom, assignedCarriers, target, SharedRallyUtils.GetBriefingDurationSeconds(duration))
    {
    }

    private (long End, long Next) shieldBefore;
    private int shieldEnds;

    protected override bool CountsAtOnce => true;

    public override bool Validate() =>
        base.Validate()
        && Player.GetCurrentPlayer() is { } player
        && player.HasAlliance()
        && SharedRallyUtils.CanAffordRallyCost()
        && !player.HasRallyInProgress()
        && !IsLastOneLeaving
        && SharedRallyUtils.GetRallyCountCached() < SharedRallyUtils.GetRallyLimit(player)
        && seconds > 0
        && SharedCarrierUtils.ValidateCarriersAvailable(player, assignedCarriers)
        && !(SharedMarchDefines.MarchCarrierRequireUniqueStats && SharedMarchUtils.HasDuplicatStatsInAssignedCarriers(assignedCarriers));

    /// <summary>The news of its departure clears the room, which must not hold the next rally by then.</summary>
    private bool IsLastOneLeaving =>
        situationRoom?.RallyStartTime > 0 && TimerManager.GetServerTimeSeconds() < situationRoom.RallyStartTime + LongestWay;

    protected override bool OnExecute()
    {
        Player player = Player.GetCurrentPlayer()!;
        SharedRallyUtils.TakeRallyCost(player);
        if (player.GetHome() is { } home)
        {
            shieldBefore = (home.ShieldExpireTime, home.HostileShieldTimeStamp);
            home.CancelShield(isEarly: true);
            shieldEnds = home.ShieldEnds;
        }

        Structure room = situationRoom!;
        room.rallyAssignedCarriers = assignedCarriers is { Count: > 0 } ? assignedCarriers : null;
        (room.RallyTargetX, room.RallyTargetY, room.RallyTargetType) = (target.X, target.Y, target.Type);
        (room.RallyTargetName, room.RallyTargetPlayerIcon) = (target.Name, target.PlayerIcon);
        (room.RallyStartTime, room.RallyDuration) = (TimerManager.GetServerTimeSeconds() + seconds, seconds);
        room.RallyCapacity = (int)player.GetStatValue("rally_capacity");
        return true;
    }

    protected override NetCommand CreateNetCommand() => Command("rally")
        .Add(WireWords.X, target.X)
        .Add(WireWords.Y, target.Y)
        .Add("seconds", seconds)
        .Carriers(assignedCarriers)
        .Recoverable()
        .Build();

    /// <summary>The player may have been sent away from the alliance just before, and would lead a rally that there is not.</summary>
    protected override void OnRequestFailed(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        SharedRallyUtils.RefundRallyCost(player);
        // A march that has left since has ended the shield too.
        if (player.GetHome() is { } home && home.ShieldEnds == shieldEnds)
            home.RestoreShield(shieldBefore.End, shieldBefore.Next);
        situationRoom!.ClearRally();
    }
}
