/*
 * Sends the command to join one alliance and applies the answer to the signed-in player.
 * Validation stops at the first obstacle and names it, and Validate turns that into a yes or no.
 * The task itself changes no membership until OnRequestReceived has merged an alliance from the
 * answer; it then moves the player in, updates the cached container and fires the Join event last,
 * so listeners find those changes done. A failure leaves membership alone and is either shown to
 * the player, with a refresh of the cached alliance, or logged.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Joins an alliance that is open or has invited the player.</summary>
public sealed class AllianceJoinTask(Alliance? alliance) : EnterAllianceTask
{
    public enum ValidationResult
    {
        Success = 0,
        AllianceJoinInProgress = 1,
        AlreadyInAnAlliance = 2,
        CurrentPlayerInvalid = 3,
        AllianceInvalid = 4,
        AllianceClosed = 5,
        NotInvited = 6,
        MaxMembers = 7,
        OtherRegion = 8,
    }

    /// <summary>Whether the signed-in player may join, or what is in the way.</summary>
    /// <param name="alliance">Where to.</param>
    /// <param name="needsInvite">False to learn whether an invitation would do.</param>
    public static ValidationResult Validation(Alliance? alliance, bool needsInvite = true)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return ValidationResult.CurrentPlayerInvalid;
        if (player.HasAlliance())
            return ValidationResult.AlreadyInAnAlliance;
        if (alliance == null || !alliance.UID.HasUniqueId())
            return ValidationResult.AllianceInvalid;
        if (alliance.Status == AllianceStatus.Closed)
            return ValidationResult.AllianceClosed;
        // With needsInvite false, an invite-only alliance goes on to the checks below, so a caller
        // can tell a missing invitation from a full alliance or another realm.
        if (needsInvite && alliance is { Status: AllianceStatus.InviteOnly, InvitedPlayer: false })
            return ValidationResult.NotInvited;
        // With a maximum of 50, 49 members pass and 50 give MaxMembers. A maximum of zero or less
        // sets no limit here.
        if (alliance.NetworkMaxMemberCount > 0 && alliance.NetworkMemberCount >= alliance.NetworkMaxMemberCount)
            return ValidationResult.MaxMembers;
        if (alliance.RealmUid != player.GetHomeRealmUid())
            return ValidationResult.OtherRegion;
        // This comes last, so AllianceJoinInProgress implies that the other checks have passed.
        // Validate relies on that when it accepts the result.
        return Orders.IsUnderWay(CommandInterface.Alliance + WireWords.Join)
            ? ValidationResult.AllianceJoinInProgress
            : ValidationResult.Success;
    }

    // Whoever is joining already hears that it takes a moment.
    public override bool Validate() => Validation(alliance) is ValidationResult.Success or ValidationResult.AllianceJoinInProgress;

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Alliance(WireWords.Join).Add(WireWords.AllianceUid, alliance!.GetUniqueId()).Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        JsonData? document = request.Answer.Get(WireWords.Alliance);
        if (Player.GetCurrentPlayer() is not { } player || document == null)
            return;
        // Counted before the merge, so the join counts even if no alliance can be made from the
        // document.
        player.AdjustCounter(Counter.AlliancesJoined, 1);
        if ((Alliance?)MoldManager.Get()?.MergeWithMold<AllianceMold>(document) is not { } joined)
            return;
        player.JoinAlliance(joined);
        joined.RemoveInvite(player);
        player.SetInviteResponded(joined.GetUniqueId());
        if (SharedAllianceUtils.GetAllianceContainer(joined.GetUniqueId()) is { } container)
        {
            container.SetAlliance(joined);
            // Without a loaded member list there is nothing to add to, and no member refresh is
            // forced either.
            if (container.Members.Value is { } members)
            {
                members.Add(player);
                container.ForceMemberRefresh();
            }
        }

        // The flag is cleared on the instance the task was given, whichever object the merge
        // returned.
        alliance!.InvitedPlayer = false;
        CorePlayerEvents.FireAllianceEvent(new AllianceEventArgs(joined, AllianceEventType.Join));
    }

    protected override void OnRequestFailed(NetCommandRequest request)
    {
        if (ErrorUtils.IsClientSafeError((int)request.Error))
        {
            // The alliance may have filled up or closed since the player looked.
            SharedAllianceUtils.GetAllianceContainer(alliance!.GetUniqueId())?.ForceAllianceRefresh();
            SharedPlayerUtils.GetServiceNoErrors<INotificationBoxService>()?.ShowError(
                request.Error, NotificationBoxDisplayType.PopupWindow, NotificationBoxResult.Ok);
        }
        else
        {
            LogUtils.LogError("OnRequestFailed() Probable desync error: " + request.Error);
        }
    }
}
