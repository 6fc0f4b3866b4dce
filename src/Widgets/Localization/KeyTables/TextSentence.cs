using System.Text;

namespace Solvane.Widgets.Localization;

/// <summary>Sentences that list things: "power, hero and troops."</summary>
internal static class TextSentence
{
    /// <param name="keys">The language keys of what is listed.</param>
    /// <param name="andKey">The language key of the word before the last thing.</param>
    public static string Of(IReadOnlyList<string> keys, string andKey)
    {
        var sentence = new StringBuilder();
        for (var i = 0; i < keys.Count; i++)
        {
            if (i > 0)
                sentence.Append(i < keys.Count - 1 ? ", " : $" {LanguageContext.GetText(andKey)} ");
            sentence.Append(LanguageContext.GetText(keys[i]));
        }

        return sentence.Append('.').ToString();
    }
}
