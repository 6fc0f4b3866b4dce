/*
 * Starts an alliance rally at a structure. Validate checks the alliance, the cost, the rally limit
 * and the carriers. OnExecute then pays, cancels the home's shield and writes the rally onto the
 * structure, so that the client can show it from there. CreateNetCommand adds the coordinates, the
 * seconds and the carriers; the target's type, name and icon are only stored locally.
 */
namespace Solvane.ClientCore.Tasks;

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
    /// <summary>
    /// Turns the duration into seconds at once, so the check, the stored rally and the command all
    /// use the same number.
    /// </summary>
    public CreateRallyTask(Structure? situationRoom, List<AssignedCarrier>? assignedCarriers, RallyTarget target, BriefingDuration duration)
        : this(situationRoom, assignedCarriers, target, SharedRallyUtils.GetBriefingDurationSeconds(duration))
    {
    }

    /// <summary>
    /// The count must be below the limit: with a limit of 3, a count of 2 passes and 3 does not.
    /// Carriers with duplicate stats are refused only while MarchCarrierRequireUniqueStats is set.
    /// </summary>
    public override bool Validate() =>
        base.Validate()
        && Player.GetCurrentPlayer() is { } player
        && player.HasAlliance()
        && SharedRallyUtils.CanAffordRallyCost()
        && !player.HasRallyInProgress()
        && SharedRallyUtils.GetRallyCountCached() < SharedRallyUtils.GetRallyLimit(player)
        && seconds > 0
        && SharedCarrierUtils.ValidateCarriersAvailable(player, assignedCarriers)
        && !(SharedMarchDefines.MarchCarrierRequireUniqueStats && SharedMarchUtils.HasDuplicatStatsInAssignedCarriers(assignedCarriers));

    /// <summary>
    /// Uses the player and the structure without a test, so both must exist by now.
    /// </summary>
    protected override bool OnExecute()
    {
        Player player = Player.GetCurrentPlayer()!;
        SharedRallyUtils.TakeRallyCost(player);
        player.GetHome()?.CancelShield();
        Structure room = situationRoom!;
        // RallyStartTime holds the end of the gathering, not its beginning: called at server
        // second 1000 with 300 seconds, it becomes 1300 and RallyDuration 300.
        room.rallyAssignedCarriers = assignedCarriers;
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
}
