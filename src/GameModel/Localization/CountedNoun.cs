using System.Globalization;

namespace Solvane.GameModel.Localization;

/// <summary>Nouns that bend after their number: "1 sector", "5 sectors".</summary>
/// <example><code>CountedNoun.After(1, "sectors_text")</code></example>
public static class CountedNoun
{
    /// <summary>The text of the key, or of the key with "_one" or "_few" at its end where the language needs another form.</summary>
    public static string After(long number, string key) => LanguageContext.GetText(key + Ending(number));

    private static string Ending(long number) => CultureInfo.CurrentCulture.TwoLetterISOLanguageName switch
    {
        "ru" => (number % 100, number % 10) switch
        {
            ( >= 11 and <= 14, _) => "",
            (_, 1) => "_one",
            (_, >= 2 and <= 4) => "_few",
            _ => "",
        },
        "fr" => number is 0 or 1 ? "_one" : "",
        _ => number == 1 ? "_one" : "",
    };
}
