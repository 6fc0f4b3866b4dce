namespace Solvane.GameModel.Localization;

/// <summary>A language and the content version of its downloaded files.</summary>
public sealed record LanguageVersionInfo(string? languageCode, int version = 0);
