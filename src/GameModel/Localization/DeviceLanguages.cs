/*
 * Leads from the device's settings to the codes for language files and support. Current takes the
 * two letters of the system's UI culture, and OfLetters looks them up in the table; Find then
 * gives the whole entry of a language. Both searches go from the top and stop at the first match.
 * Letters that aren't in the table end as Unknown.
 */
using System.Globalization;
using static Solvane.GameModel.Localization.DeviceLanguage;

namespace Solvane.GameModel.Localization;

/// <summary>
/// A device language, its two letters on the system, the code of its language files (null: the default one) and its support code.
/// </summary>
internal sealed record DeviceLanguageEntry(DeviceLanguage Language, string SystemLetters, string? Code, string TwoLetters);

internal static class DeviceLanguages
{
    /// <summary>
    /// Order matters where letters repeat: "zh" stands in three entries, so OfLetters gives
    /// Chinese, and the other two can be reached only through Find. The support code can't be
    /// derived from the system letters: "he" has IW, "nb" has NO and "hi" has IN.
    /// </summary>
    private static readonly DeviceLanguageEntry[] entries =
    [
        new(Afrikaans, "af", "af-ZA", "AF"),
        new(Arabic, "ar", "ar-EG", "AR"),
        new(Basque, "eu", "eu-ES", "EU"),
        new(Belarusian, "be", "be-BY", "BY"),
        new(Bulgarian, "bg", "bg-BG", "BG"),
        new(Catalan, "ca", "ca-ES", "CA"),
        new(Chinese, "zh", "zh-CN", "ZH"),
        new(Czech, "cs", "cs-CZ", "CS"),
        new(Danish, "da", "da-DK", "DA"),
        new(Dutch, "nl", "nl-NL", "NL"),
        new(English, "en", null, "EN"),
        new(Estonian, "et", "et-EE", "ET"),
        new(Faroese, "fo", "fo-FO", "FO"),
        new(Finnish, "fi", "fi-FI", "FI"),
        new(French, "fr", "fr-FR", "FR"),
        new(German, "de", "de-DE", "DE"),
        new(Greek, "el", "el-GR", "EL"),
        new(Hebrew, "he", "he-IL", "IW"),
        new(Hungarian, "hu", "hu-HU", "HU"),
        new(Icelandic, "is", "is-IS", "IS"),
        new(Indonesian, "id", "id-ID", "ID"),
        new(Italian, "it", "it-IT", "IT"),
        new(Japanese, "ja", "ja-JP", "JA"),
        new(Korean, "ko", "ko-KR", "KO"),
        new(Latvian, "lv", "lv-LV", "LV"),
        new(Lithuanian, "lt", "lt-LT", "LT"),
        new(Norwegian, "nb", "nb-NO", "NO"),
        new(Polish, "pl", "pl-PL", "PL"),
        new(Portuguese, "pt", "pt-BR", "PT"),
        new(Romanian, "ro", "ro-RO", "RO"),
        new(Russian, "ru", "ru-RU", "RU"),
        new(SerboCroatian, "hr", "hr-HR", "SH"),
        new(Slovak, "sk", "sk-SK", "SK"),
        new(Slovenian, "sl", "sl-SI", "SL"),
        new(Spanish, "es", "es-ES", "ES"),
        new(Swedish, "sv", "sv-SE", "SV"),
        new(Thai, "th", "th-TH", "TH"),
        new(Turkish, "tr", "tr-TR", "TR"),
        new(Ukrainian, "uk", "uk-UA", "UK"),
        new(Vietnamese, "vi", "vi-VN", "VI"),
        new(ChineseSimplified, "zh", "zh-CN", "ZH"),
        new(ChineseTraditional, "zh", "zh-CN", "ZH"),
        new(Hindi, "hi", null, "IN"),
    ];

    /// <summary>What this device is set to.</summary>
    public static DeviceLanguage Current => OfLetters(CultureInfo.CurrentUICulture.TwoLetterISOLanguageName);

    /// <summary>
    /// Returns null for Unknown, which has no entry. That differs from an entry whose Code is null,
    /// as for English and Hindi, which asks for the default files.
    /// </summary>
    public static DeviceLanguageEntry? Find(DeviceLanguage language) => Array.Find(entries, entry => entry.Language == language);

    /// <summary>
    /// Compares exactly, case included: "en" gives English, but "EN" gives Unknown.
    /// </summary>
    public static DeviceLanguage OfLetters(string letters) =>
        Array.Find(entries, entry => entry.SystemLetters == letters)?.Language ?? Unknown;
}
