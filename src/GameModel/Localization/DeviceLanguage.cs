/*
 * Names the languages that DeviceLanguages has entries for, and Unknown for the rest.
 */
namespace Solvane.GameModel.Localization;

/// <summary>The languages that a device may be set to.</summary>
public enum DeviceLanguage
{
    /// <summary>
    /// Values count on from each row's first number, so Arabic is 1. An eleventh name in this row
    /// would get 10, the same value as English.
    /// </summary>
    Afrikaans = 0, Arabic, Basque, Belarusian, Bulgarian, Catalan, Chinese, Czech, Danish, Dutch,
    English = 10, Estonian, Faroese, Finnish, French, German, Greek, Hebrew, Hungarian, Icelandic,
    Indonesian = 20, Italian, Japanese, Korean, Latvian, Lithuanian, Norwegian, Polish, Portuguese, Romanian,
    Russian = 30, SerboCroatian, Slovak, Slovenian, Spanish, Swedish, Thai, Turkish, Ukrainian, Vietnamese,
    ChineseSimplified = 40, ChineseTraditional, Hindi, Unknown,
}
