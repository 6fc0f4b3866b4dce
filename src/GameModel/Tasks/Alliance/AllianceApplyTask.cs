namespace Solvane.GameModel.Tasks;

/// <summary>Asks an alliance that takes only whom it invites for an invitation.</summary>
public sealed class AllianceApplyTask(Alliance? alliance) : AnsweredTask
{
    public override bool Validate() =>
        alliance is { Status: AllianceStatus.InviteOnly, InvitedPlayer: false, Applied: false }
        && AllianceJoinTask.Validation(alliance, needsInvite: false) == AllianceJoinTask.ValidationResult.Success;

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Alliance(WireWords.Apply).Add(WireWords.AllianceUid, alliance!.GetUniqueId()).Recoverable().Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        alliance!.Applied = true;
        CorePlayerEvents.FireAllianceEvent(new AllianceApplicationEventArgs(alliance, null, AllianceApplicationEventType.Submitted));
    }
}

/// <summary>Takes the application back before it is answered.</summary>
public sealed class AllianceWithdrawTask(Alliance alliance) : AnsweredTask
{
    public override bool Validate() => Player.GetCurrentPlayer() != null && alliance.Applied;

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Alliance(WireWords.WithdrawApplication).Add(WireWords.AllianceUid, alliance.GetUniqueId()).Recoverable().Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        alliance.Applied = false;
        CorePlayerEvents.FireAllianceEvent(new AllianceApplicationEventArgs(alliance, null, AllianceApplicationEventType.Remove));
    }
}

/// <summary>Turns somebody away who wants to join. Whoever is wanted is invited.</summary>
public sealed class AllianceApplicationDeclineTask(AllianceApplication application) : AnsweredTask
{
    public override bool Validate() =>
        Player.GetCurrentPlayer() is { } player
        && Alliance.CheckPermission(player, Alliance.InvitePermission)
        && player.NetworkAlliance?.GetOpenApplication(application.Sender) != null;

    // Every member hears of it in the same way, whoever has decided it.
    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Alliance(WireWords.DeclineApplication).Add(WireWords.TargetUid, application.Sender).Recoverable().Build();
}
