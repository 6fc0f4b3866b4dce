namespace Solvane.GameModel.Data;

/// <content>What members may do if their rank allows it. The design tells with the same words which rank does.</content>
public partial class Alliance
{
    public const string LeavePermission = "leave";
    public const string ChatPermission = "chat";

    /// <summary>Lets a member say something that reaches those who are away, too.</summary>
    public const string AlertPermission = "chat_alert";

    public const string RallyPermission = "rally";

    /// <summary>Lets a member ask others in, and answer those who want to join.</summary>
    public const string InvitePermission = "invite";

    public const string KickPermission = "kick";
    public const string PromotePermission = "promote";
    public const string DemotePermission = "demote";
    public const string ChangeLeaderPermission = "change_leader";

    /// <summary>Lets a member change the alliance's name, texts and settings, and make and end pacts.</summary>
    public const string EditPermission = "edit";

    /// <summary>Lets a member use what the alliance holds on the map.</summary>
    public const string AllianceLocationActivatePermission = "activate_location";

    /// <summary>Lets a member grant and take titles at such a place.</summary>
    public const string AllianceLocationTitlePermission = "activate_location_target";

    public static IReadOnlyList<string> Permissions { get; } =
    [
        LeavePermission, ChatPermission, AlertPermission, RallyPermission, InvitePermission, KickPermission, PromotePermission,
        DemotePermission, ChangeLeaderPermission, EditPermission, AllianceLocationActivatePermission, AllianceLocationTitlePermission,
    ];

    /// <summary>Whether the player's rank allows this. An alliance without a positive id is none.</summary>
    public static bool CheckPermission(IPlayer? player, string permissionSubtype) =>
        player?.AllianceRank is { } rank && player.GetAllianceUid() > 0 && rank.HasPermission(permissionSubtype);
}
