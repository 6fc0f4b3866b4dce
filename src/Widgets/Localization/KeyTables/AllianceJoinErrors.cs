using static Solvane.GameModel.Tasks.AllianceJoinTask.ValidationResult;

namespace Solvane.Widgets.Localization;

/// <summary>Why the player cannot join an alliance.</summary>
[LanguageKeys]
public static class AllianceJoinErrors
{
    private static readonly TextKeys<AllianceJoinTask.ValidationResult> reasons = new()
    {
        { AlreadyInAnAlliance, "alliance_join_has_alliance" },
        { AllianceClosed, "alliance_closed_error" },
        { NotInvited, "alliance_invite_expired_error" },
        { OtherRegion, "alliance_join_other_region" },
    };

    /// <summary>Null where nothing is in the way, or nothing that the player could change.</summary>
    public static string? Get(AllianceJoinTask.ValidationResult result) => reasons.Text(result);
}
