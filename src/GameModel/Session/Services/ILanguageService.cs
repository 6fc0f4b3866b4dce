namespace Solvane.GameModel.Session;

/// <summary>The game's languages, and what it tells the player in them.</summary>
public interface ILanguageService
{
    bool IsSupportedLanguage(string? languageCode);

    string[] GetDefaultLanguages();

    string? GetAllianceHealingHelpWarningTitle();

    string? GetAllianceHealingHelpWarningBody();

    string? GetMissingPermissionTitle();

    string? GetMissingPermissionBody();

    string? GetOutOfDiskSpaceTitle();

    string? GetOutOfDiskSpaceBody();
}
