namespace Solvane.ClientFramework.Utils;

/// <summary>Ordinal prefix and suffix tests for hot paths.</summary>
public static class StringExtensions
{
    public static bool StartsWithFast(this string text, string match) => text.StartsWith(match, StringComparison.Ordinal);

    /// <summary>Whether the match stands at this index of the text.</summary>
    public static bool StartsWithFast(this string text, string match, int start) =>
        (uint)start < (uint)text.Length && text.AsSpan(start).StartsWith(match);

    public static bool EndsWithFast(this string text, string match) => text.EndsWith(match, StringComparison.Ordinal);
}
