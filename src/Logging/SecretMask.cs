/*
 * Masks secret values in a text, going from one '=' or ':' to the next in a single pass. Hide
 * takes the word left of the sign from NameBefore, lets IsSecret judge it, and gets the bounds of
 * what follows from ValueAfter. The text is searched and not parsed as JSON, so broken or mixed
 * lines are handled too.
 */
using System.Text;

namespace Solvane.Logging;

/// <summary>
/// Hides the values of keys, tokens, codes, receipts and e-mail addresses in command lines and JSON before they are logged.
/// </summary>
public static class SecretMask
{
    private const string Mask = "***";
    /// <summary>
    /// Limits how far NameBefore looks back. A longer name loses its beginning, which leaves its
    /// ending to be matched.
    /// </summary>
    private const int LongestName = 40;

    /// <summary>Whatever the name's beginning, as in "oauth_token" and "PushToken".</summary>
    private static readonly string[] endings =
        ["token", "secret", "password", "receipt", "signature", "email", "email_address", "hwid", "endpoint_arn"];

    /// <summary>
    /// These must match whole and in case: "code" is hidden, while "error_code" stays readable.
    /// </summary>
    private static readonly HashSet<string> names = new(StringComparer.Ordinal)
    {
        "Key", "login_key", "cloud_key",
        "code", "login_code", "thirdparty_code", "reward_code", "webstore_auth_code",
        "facebook_url", "google_url", "steam_url", "amazon_url", "epic_url", "tarnwick_url",
    };

    private static readonly HashSet<string>.AlternateLookup<ReadOnlySpan<char>> nameLookup = names.GetAlternateLookup<ReadOnlySpan<char>>();

    public static string Hide(string text)
    {
        // Created at the first hit, so a text without secrets comes back as the same string.
        StringBuilder? masked = null;
        int copied = 0;
        for (int next = 0; next < text.Length;)
        {
            int sign = text.AsSpan(next).IndexOfAny('=', ':');
            if (sign < 0)
                break;
            sign += next;
            next = sign + 1;
            // Goes on right after the sign, not after the value, so a secret inside a harmless
            // value is still found.
            if (!IsSecret(NameBefore(text, sign)))
                continue;
            (int start, int end) = ValueAfter(text, next);
            if (start == end)
                continue;
            (masked ??= new StringBuilder(text.Length)).Append(text, copied, start - copied).Append(Mask);
            // Resumes behind the value, so signs within it don't count: "token=a=b&x=1" becomes
            // "token=***&x=1".
            copied = next = end;
        }
        return masked == null ? text : masked.Append(text, copied, text.Length - copied).ToString();
    }

    private static bool IsSecret(ReadOnlySpan<char> name)
    {
        if (name.IsEmpty)
            return false;
        foreach (string ending in endings)
        {
            if (name.EndsWith(ending, StringComparison.OrdinalIgnoreCase))
                return true;
        }
        return nameLookup.Contains(name);
    }

    /// <summary>The name in name=value, name[]=value or "name":value, the quotes perhaps escaped.</summary>
    private static ReadOnlySpan<char> NameBefore(string text, int sign)
    {
        ReadOnlySpan<char> before = text.AsSpan(Math.Max(0, sign - LongestName), Math.Min(sign, LongestName));
        if (text[sign] == ':')
        {
            // A colon counts only after a quoted name; times and plain prose such as "Error: text"
            // are passed over.
            if (!before.EndsWith('"'))
                return [];
            before = before.TrimEnd("\"\\");
        }
        else if (before.EndsWith("%5B%5D"))
        {
            before = before[..^"%5B%5D".Length];
        }
        else if (before.EndsWith("[]"))
        {
            before = before[..^"[]".Length];
        }
        int start = before.Length;
        while (start > 0 && (char.IsAsciiLetterOrDigit(before[start - 1]) || before[start - 1] == '_'))
            start--;
        return before[start..];
    }

    private static (int Start, int End) ValueAfter(string text, int start)
    {
        while (start < text.Length && text[start] == ' ')
            start++;
        int quote = start;
        while (quote < text.Length && text[quote] == '\\')
            quote++;
        // The backslashes before the opening quote tell how deeply the JSON is escaped, and
        // ClosingQuote needs their number to find the matching end.
        if (quote < text.Length && text[quote] == '"')
            return (quote + 1, ClosingQuote(text, quote + 1, quote - start));
        // An opening brace or bracket gives an empty value, so Hide moves on to the names inside
        // it.
        int length = text.AsSpan(start).IndexOfAny("&,;\"{}[]() \r\n\t");
        return (start, length < 0 ? text.Length : start + length);
    }

    /// <summary>Where the text ends whose opening quote had this many backslashes; the backslashes of the closing one are left.</summary>
    private static int ClosingQuote(string text, int from, int backslashes)
    {
        for (int at = text.IndexOf('"', from); at >= 0; at = text.IndexOf('"', at + 1))
        {
            int start = at;
            while (start > from && text[start - 1] == '\\')
                start--;
            // After a plain opening quote, the \" in a\"b" has one backslash too many and is
            // skipped; the last quote has none and ends the value.
            if (at - start == backslashes)
                return start;
        }
        // Without a closing quote, as in a line cut short, everything to the end is masked.
        return text.Length;
    }
}
