namespace Solvane.GameModel.Tasks;

/// <summary>Starts a mission, or finishes it at once.</summary>
/// <param name="mission">Which one.</param>
/// <param name="isInstantComplete">Whether it is over as soon as it begins.</param>
/// <param name="carriers">Who goes; null for nobody.</param>
public sealed class MissionStartTask(Mission? mission, bool isInstantComplete, List<Carrier>? carriers = null) : BaseTask
{
    private int missionId;

    public override bool Validate()
    {
        if (Player.GetCurrentPlayer() is not { } player || mission == null
            || !player.missions.Contains(mission) || MissionRefreshTask.IsListUnknown)
            return false;
        if (mission.Category?.RequireAlliance == true && !player.HasAlliance())
            return false;
        if (mission.IsStarted() && !isInstantComplete)
            return false;
        return AreCarriersFit(mission)
            && (mission.Duration < 1 || player.missions.TrueForAll(other => other == mission || LeavesRoom(mission, other)));
    }

    protected override bool OnExecute()
    {
        List<Mission> missions = Player.GetCurrentPlayer()!.missions;
        missionId = missions.IndexOf(mission!);
        if (isInstantComplete)
        {
            mission!.Instant();
            missions.RemoveAt(missionId);
            return true;
        }

        mission!.Start();
        mission.Carriers.AddRange((carriers ?? []).Select(carrier => new AssignedCarrier(carrier)));
        return true;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Mission(isInstantComplete ? WireWords.Instant : WireWords.Start)
        .Add(WireWords.MissionId, missionId)
        .AddEach(WireWords.CarrierIds, (carriers ?? []).Select(carrier => carrier.Id))
        .Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Delay > 0 && mission!.GetTimer()?.IsCompleted() == false)
            mission.Boost(-Delay);
    }

    /// <summary>The alliance may have sent the player away in the same moment.</summary>
    protected override void OnRequestFailed(NetCommandRequest request)
    {
        if (isInstantComplete)
        {
            // The mission has left the list, in which the server still has it.
            new MissionRefreshTask().Execute();
            return;
        }

        mission!.TakeStartBack();
        UseBoostItemTask.Withdraw(mission);
    }

    private bool AreCarriersFit(Mission wanted)
    {
        if (carriers == null)
            return wanted.CarriersRequired < 1;
        return (wanted.CarriersRequired < 1 || wanted.CarriersRequired == carriers.Count)
            && carriers.TrueForAll(carrier => carrier.Level >= wanted.CarrierLevel
                && (wanted.CarrierRace == null || carrier.race?.subtype == wanted.CarrierRace.subtype));
    }

    /// <summary>One mission of a category runs at a time, and a carrier flies one.</summary>
    private bool LeavesRoom(Mission wanted, Mission other)
    {
        bool isSameKind = wanted.Category != null && other.Category?.subtype == wanted.Category.subtype;
        return !(isSameKind && other.IsInProgress())
            && (carriers ?? []).TrueForAll(carrier => !other.Carriers.Exists(assigned => assigned.id == carrier.Id));
    }
}
