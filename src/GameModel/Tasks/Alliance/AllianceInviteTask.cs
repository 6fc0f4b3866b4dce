namespace Solvane.GameModel.Tasks;

/// <summary>Asks another player to join the alliance.</summary>
public sealed class AllianceInviteTask(Player? target, Alliance? alliance) : BaseTask
{
    private AllianceInvite? sent;

    public enum ValidationResult
    {
        Success = 0,
        InvalidSourcePlayer = 1,
        InvalidTargetPlayer = 2,
        InvalidAlliance = 3,
        LacksInvitePermission = 4,
        AlreadyInvited = 5,
        AlreadyInvitedDeclined = 6,
        AllianceClosed = 7,
        MaxInvites = 8,
        OtherRegion = 9,
    }

    /// <summary>Whether the signed-in player may invite, or what is in the way.</summary>
    /// <param name="target">Who would be invited.</param>
    /// <param name="alliance">The alliance that invites.</param>
    /// <param name="checkDeclined">Whoever has declined is not asked again.</param>
    public static ValidationResult Validation(Player? target, Alliance? alliance, bool checkDeclined)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return ValidationResult.InvalidSourcePlayer;
        if (target == null)
            return ValidationResult.InvalidTargetPlayer;
        if (alliance == null)
            return ValidationResult.InvalidAlliance;
        if (alliance.Status == AllianceStatus.Closed)
            return ValidationResult.AllianceClosed;
        if (alliance.RealmUid != target.GetHomeRealmUid())
            return ValidationResult.OtherRegion;
        if (alliance.invites.Count(one => !one.IsExpired()) >= SharedAllianceUtils.GetAllianceInviteLimit())
            return ValidationResult.MaxInvites;
        if (!Alliance.CheckPermission(player, Alliance.InvitePermission))
            return ValidationResult.LacksInvitePermission;
        return alliance.GetInvite(target) switch
        {
            null => ValidationResult.Success,
            // Nobody can answer it any more.
            { } invite when invite.IsExpired() => ValidationResult.Success,
            { } invite when !invite.IsDeclined() => ValidationResult.AlreadyInvited,
            _ => checkDeclined ? ValidationResult.AlreadyInvitedDeclined : ValidationResult.Success,
        };
    }

    public override bool Validate() => Validation(target, alliance, checkDeclined: true) == ValidationResult.Success;

    protected override bool OnExecute()
    {
        alliance!.AddInvite(sent = AllianceInvite.Create(target!.UniqueId, Player.GetCurrentPlayer()!.UniqueId));
        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Alliance(WireWords.Invite).Add(WireWords.TargetUid, target!.UniqueId).Recoverable().Build();

    /// <summary>Another member may have invited them in the same moment. That invitation stays.</summary>
    protected override void OnRequestFailed(NetCommandRequest request) => alliance!.invites.Remove(sent!);
}
