/*
 * Answers language questions through ILanguageService, so that callers need not know the static
 * helpers behind it. Language codes go to the shared UI helpers, while the warning texts are
 * looked up as script language entries under the private keys. Nothing is cached, so each call
 * looks its text up anew.
 */
namespace Solvane.Widgets.Localization;

[LanguageKeys]
public sealed class LanguageService : ILanguageService
{
    /// <summary>
    /// Keys come in pairs, a title or header and a body, and each is looked up by its own method.
    /// </summary>
    private const string HealingHelpTitle = "alliance_healing_help_warning_header";
    private const string HealingHelpBody = "alliance_healing_help_warning_body";
    private const string MissingPermissionTitle = "error_missing_permission_title";
    private const string MissingPermissionBody = "error_missing_permission_body";
    private const string OutOfDiskSpaceTitle = "error_out_of_disk_space_title";
    private const string OutOfDiskSpaceBody = "error_out_of_disk_space_body";

    public bool IsSupportedLanguage(string? languageCode) => SharedUILanguageUtils.IsSupportedLanguage(languageCode);

    public string[] GetDefaultLanguages() => UILanguageUtils.DefaultLanguages;

    /// <summary>
    /// A missing entry is passed on as null, with no fallback text. Title and body are separate
    /// lookups, so one can be null while the other is not.
    /// </summary>
    public string? GetAllianceHealingHelpWarningTitle() => LanguageContext.GetScriptLanguageEntry(HealingHelpTitle);

    public string? GetAllianceHealingHelpWarningBody() => LanguageContext.GetScriptLanguageEntry(HealingHelpBody);

    public string? GetMissingPermissionTitle() => LanguageContext.GetScriptLanguageEntry(MissingPermissionTitle);

    public string? GetMissingPermissionBody() => LanguageContext.GetScriptLanguageEntry(MissingPermissionBody);

    public string? GetOutOfDiskSpaceTitle() => LanguageContext.GetScriptLanguageEntry(OutOfDiskSpaceTitle);

    public string? GetOutOfDiskSpaceBody() => LanguageContext.GetScriptLanguageEntry(OutOfDiskSpaceBody);
}
