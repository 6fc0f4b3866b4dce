using static Solvane.GameModel.Tasks.AllianceJoinTask.ValidationResult;

namespace Solvane.Widgets.Localization;

/// <summary>Why the player cannot join an alliance.</summary>
[LanguageKeys]
public static class AllianceJoinErrors
{
    private const string JoinText = "alliance_button_join";
    private const string FullText = "alliance_button_full";

    private static readonly TextKeys<AllianceJoinTask.ValidationResult> reasons = new()
    {
        { AlreadyInAnAlliance, "alliance_join_has_alliance" },
        { AllianceClosed, "alliance_closed_error" },
        { NotInvited, "alliance_invite_expired_error" },
        { OtherRegion, "alliance_join_other_region" },
    };

    /// <summary>Null where nothing is in the way, or nothing that the player could change.</summary>
    public static string? Get(AllianceJoinTask.ValidationResult result) => reasons.Text(result);

    /// <summary>What the button to join says. It tells itself that an alliance is full.</summary>
    public static string GetButtonText(AllianceJoinTask.ValidationResult result) =>
        LanguageContext.GetText(result == MaxMembers ? FullText : JoinText);
}
