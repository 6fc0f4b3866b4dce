using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Solvane.GameModel.Localization;

/// <summary>The rules of language codes and keys.</summary>
public static partial class LanguageUtils
{
    /// <summary>Every key of a language file begins with it.</summary>
    public const char LanguageStringIdentifier = '~';

    public const string GuiLanguagePrefix = "gui_";
    public const string ScriptLanguagePrefix = "script_";
    public const string InitLanguagePrefix = "init_";
    public const string ClientFilenamePrefix = "client_";

    [GeneratedRegex(@"^[a-z]{2}\-[A-Z]{2}\z")]
    private static partial Regex LanguageRegex { get; }

    [GeneratedRegex(@"^~?[a-z0-9_]+\z")]
    private static partial Regex LanguageEntryRegex { get; }

    public static bool ValidateLanguagePrefix(string key) => key.StartsWith(LanguageStringIdentifier);

    public static bool ValidateLanguageEntry(string key, bool validatePrefix) =>
        (!validatePrefix || ValidateLanguagePrefix(key)) && LanguageEntryRegex.IsMatch(key);

    /// <summary>Whether this is a code like "en-US", and so also safe in a file name.</summary>
    public static bool ValidateLanguageCode(string? code) => code != null && LanguageRegex.IsMatch(code);

    public static string StripLanguagePrefix(string name) => name.StartsWith(LanguageStringIdentifier) ? name[1..] : name;

    /// <summary>The key of a text that somebody typed into a window: "Build Now" is "build_now".</summary>
    public static string ConvertToLanguageTag(string text)
    {
        var tag = new StringBuilder(text.Length);
        for (var i = 0; i < text.Length; i++)
        {
            var isEdge = i == 0 || i == text.Length - 1;
            if (text[i] is '_' or '-' || (text[i] == ' ' && !isEdge))
                tag.Append('_');
            else if (char.IsLetter(text[i]))
                tag.Append(char.ToLowerInvariant(text[i]));
            else if (text[i] == ':' && i > 0 && i == text.Length - 1)
                tag.Append("_colon");
        }

        return tag.Length > 0 && tag[^1] == '_' ? tag.ToString(0, tag.Length - 1) : tag.ToString();
    }

    /// <summary>
    /// The key under which the language files hold a document's name: its type and subtype, or the subtype alone where that begins with
    /// the type, as in "~structure_barracks" and "~currency3".
    /// </summary>
    public static string DocumentNameKey(string type, string subtype) =>
        LanguageStringIdentifier + (subtype.StartsWith(type, StringComparison.Ordinal) ? subtype : $"{type}_{subtype}");

    /// <summary>The keys of a numbered family, from 1 on.</summary>
    public static string[] CreateLanguageArray(string format, int count)
    {
        if (!format.Contains("{0}"))
            throw new FormatException("Invalid format needs to have: {0} in the string");
        return [.. Enumerable.Range(1, count).Select(number => string.Format(CultureInfo.InvariantCulture, format, number))];
    }

    /// <summary>The language that the player chose, or else the device's.</summary>
    public static string GetUserLanguageCode(string? configured) =>
        ValidateLanguageCode(configured) ? configured! : GetSystemLanguageCode();

    public static string GetSystemLanguageCode() => GetSystemLanguageCodeEngine(DeviceLanguages.Current);

    public static string GetSystemLanguageCodeEngine(DeviceLanguage language) =>
        DeviceLanguages.Find(language)?.Code ?? LanguageContext.Instance.GetDefaultLanguageCode();

    /// <summary>The device's language in two capital letters, as the support pages want it.</summary>
    public static string Get2LetterISOCodeFromSystemLanguage() => DeviceLanguages.Find(DeviceLanguages.Current)?.TwoLetters ?? "EN";
}
