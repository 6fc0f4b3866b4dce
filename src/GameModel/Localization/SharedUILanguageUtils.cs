namespace Solvane.GameModel.Localization;

/// <summary>The languages on offer.</summary>
public static class SharedUILanguageUtils
{
    /// <summary>The languages that the server names, or else the game's own.</summary>
    public static IReadOnlyList<string?>? GetSupportedLanguages() =>
        ServerConfigKeys.SupportedLanguages.Or(SharedPlayerUtils.GetServiceNoErrors<ILanguageService>()?.GetDefaultLanguages());

    public static bool IsSupportedLanguage(string? languageCode) =>
        !string.IsNullOrEmpty(languageCode) && GetSupportedLanguages()?.Contains(languageCode) == true;
}
