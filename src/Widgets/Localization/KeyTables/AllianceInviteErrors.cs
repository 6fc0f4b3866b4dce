using static Solvane.GameModel.Tasks.AllianceInviteTask.ValidationResult;

namespace Solvane.Widgets.Localization;

/// <summary>Tells the player why somebody cannot be invited into the alliance.</summary>
[LanguageKeys]
public static class AllianceInviteErrors
{
    private const string Title = "alliance_invite_failed_title";

    /// <summary>What is logged, and the key of what the player reads; null where they can do nothing about it.</summary>
    private static readonly Dictionary<AllianceInviteTask.ValidationResult, (string Reason, string? MessageKey)> reports = new()
    {
        [InvalidSourcePlayer] = ("Current player is not valid", null),
        [InvalidTargetPlayer] = ("Target Player is not valid", "alliance_invite_target_error"),
        [InvalidAlliance] = ("Alliance is not valid", "alliance_invite_alliance_error"),
        [LacksInvitePermission] = ("Current player does not have invite permission", "alliance_invite_permission_warning"),
        [AlreadyInvited] = ("Target player is already invited", "alliance_invite_already_invited_warning"),
        [AlreadyInvitedDeclined] = ("Target player was invited but declined", "alliance_invite_declined_warning"),
        [AllianceClosed] = ("Alliance is closed", "alliance_invite_declined_warning"),
        [MaxInvites] = ("Alliance is invites maxed", "alliance_max_invites"),
        [OtherRegion] = ("Target player is in another region", "player_profile_other_realm"),
    };

    /// <returns>Whether there were words for it.</returns>
    public static bool ReportError(AllianceInviteTask.ValidationResult result)
    {
        if (!reports.TryGetValue(result, out var report))
            return false;
        LogInviteFail(report.Reason);
        return report.MessageKey != null && Notices.Show(NotificationBoxStyle.Error, Title, report.MessageKey) != null;
    }

    public static void LogInviteFail(string reason) => LogUtils.LogWarning("Failed to invite player - " + reason);
}
