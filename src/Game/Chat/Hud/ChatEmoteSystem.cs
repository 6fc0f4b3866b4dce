/*
 * Replaces emote tags in a text, one separator pair after the other. ParseEmotes finds a start
 * marker, FindTag tries the emotes behind it, and Skip matches the key and then the end marker,
 * each with its own allowance for a slip. Later separators work on the text that earlier ones have
 * changed.
 */
namespace Solvane.Game.Chats;

/// <summary>Turns tags such as ":star:" into the signs that they stand for. Small slips of the pen are forgiven.</summary>
public sealed class ChatEmoteSystem : Component
{
    private const int WhiteSpaceAllowance = 1;

    [Wired] private List<EmoteSeparator> separators = [];
    [Wired] private List<EmoteData> emotes = [];
    [Wired] private int parseAttemptLimit = 64;

    public IReadOnlyList<EmoteData> Emotes => emotes;

    public TagParsingResult ParseEmotes(string text)
    {
        bool isChanged = false;
        foreach (EmoteSeparator separator in separators)
        {
            if (text.Length <= separator.start.Length + separator.end.Length)
                continue;
            int at = Find(text, separator.start);
            // The limit ends the loop even when an emote's value contains its own tag again.
            for (int attempt = 0; at >= 0 && attempt < parseAttemptLimit && FindTag(text, at, separator) is { } found; attempt++)
            {
                // Replaces each copy of this spelling, whatever its case: ":star: :STAR:" takes
                // one attempt.
                text = text.Replace(found.Tag, found.Value, StringComparison.OrdinalIgnoreCase);
                isChanged = true;
                at = Find(text, separator.start);
            }
        }

        return new TagParsingResult(text, isChanged ? 1 : 0);
    }

    private static int Find(string text, string marker) =>
        text.IndexOf(marker, marker.Length == 1 ? StringComparison.Ordinal : StringComparison.OrdinalIgnoreCase);

    private (string Tag, string Value)? FindTag(string text, int at, EmoteSeparator separator)
    {
        int keyAt = at + separator.start.Length;
        // The first emote in list order that fits wins.
        foreach (EmoteData emote in emotes)
        {
            if (Skip(text, keyAt, emote.key) is { } afterKey && Skip(text, afterKey, separator.end) is { } end)
                return (text[at..end], emote.value);
        }

        return null;
    }

    /// <summary>The place behind a word that begins here, or after one blank or misplaced letter; null when it does not.</summary>
    private static int? Skip(string text, int at, string word)
    {
        // With "star" at 1 in ": star:", slip 0 fails on the blank, slip 1 matches and 6 is
        // returned.
        for (int slip = 0; slip <= WhiteSpaceAllowance; slip++)
        {
            if (at + slip + word.Length > text.Length)
                return null;
            if (string.Compare(text, at + slip, word, 0, word.Length, StringComparison.OrdinalIgnoreCase) == 0)
                return at + slip + word.Length;
            // Only a blank or a letter of the word itself may be skipped: "sstar" passes, "xstar"
            // does not.
            if (!char.IsWhiteSpace(text[at]) && !word.Contains(text[at], StringComparison.OrdinalIgnoreCase))
                return null;
        }

        return null;
    }
}
