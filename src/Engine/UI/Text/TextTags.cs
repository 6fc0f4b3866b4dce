using System.Globalization;
using System.Text;

namespace Solvane.Engine;

/// <summary>How a piece of text differs from the label around it.</summary>
internal readonly record struct TextFace(bool Bold, bool Italic, float Size, Colour? Colour);

/// <summary>Splits a text with tags into pieces of one face each.</summary>
internal static class TextTags
{
    /// <summary>Stands after a "&lt;" that must show as it is written. It has no width and is left out again.</summary>
    private const char Guard = '\u2060';

    private const string LeftOverride = "\u202d";
    private const string RightOverride = "\u202e";

    /// <summary>So many marks a letter may bear. Some scripts pile them up, and more would cover the lines above.</summary>
    private const int MostMarks = 3;

    /// <summary>
    /// So many characters make one sign at most: a family of four, each with a skin colour. No line ends within a sign, and a longer one
    /// would be wider than the screen.
    /// </summary>
    private const int LongestSign = 24;

    /// <summary>Has no width, and parts a sign.</summary>
    private const char Gap = '\u200b';

    /// <summary>
    /// What players write, to be put into a text: it holds no tags, nothing that would turn letters of a plain language around, no
    /// towers of marks and no endless signs.
    /// </summary>
    public static string Escape(string text) => WithoutTowers(Guarded(text).Replace(LeftOverride, "").Replace(RightOverride, ""));

    /// <summary>The same for fields, where every letter keeps its place for the caret.</summary>
    public static string Guarded(string text) => text.Replace("<", "<" + Guard);

    /// <summary>The text as it reads, for places that know no tags.</summary>
    public static string Plain(string text)
    {
        var pieces = new List<(string Text, TextFace Face)>();
        Split(text, default, pieces);
        return string.Concat(pieces.Select(static piece => piece.Text)).Replace(SoftHyphens.Mark.ToString(), "");
    }

    /// <summary>Adds the pieces in order.</summary>
    public static void Split(string text, TextFace face, List<(string Text, TextFace Face)> into)
    {
        if (!text.Contains('<'))
        {
            into.Add((text, face));
            return;
        }
        var open = new Stack<(string Tag, TextFace Before)>();
        var (start, at) = (0, 0);
        while ((at = text.IndexOf('<', at)) >= 0)
        {
            var end = text.IndexOf('>', at);
            var next = face;
            if (end < 0 || !Apply(text[(at + 1)..end], open, ref next))
            {
                at++;
                continue;
            }
            Add(text[start..at], face, into);
            face = next;
            at = start = end + 1;
        }
        Add(text[start..], face, into);
    }

    private static string WithoutTowers(string text)
    {
        // Plain languages have none.
        if (!text.AsSpan().ContainsAnyInRange('\u0300', '\uffff'))
            return text;
        var kept = new StringBuilder(text.Length);
        var marks = 0;
        var (sign, next) = (0, 0);
        for (int at = 0, length; at < text.Length; at += length)
        {
            if (at >= next)
                (sign, next) = (at, at + StringInfo.GetNextTextElementLength(text.AsSpan(at)));
            else if (at - sign >= LongestSign)
            {
                kept.Append(Gap);
                sign = at;
            }
            Rune.DecodeFromUtf16(text.AsSpan(at), out var letter, out length);
            var kind = Rune.GetUnicodeCategory(letter);
            var isMark = kind is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark;
            // Marks go on above each other across what cannot be seen.
            if (kind != UnicodeCategory.Format)
                marks = isMark ? marks + 1 : 0;
            if (!isMark || marks <= MostMarks)
                kept.Append(text, at, length);
        }
        return kept.ToString();
    }

    private static void Add(string text, TextFace face, List<(string Text, TextFace Face)> into)
    {
        text = text.Replace("<" + Guard, "<");
        if (text.Length > 0)
            into.Add((text, face));
    }

    private static bool Apply(string tag, Stack<(string Tag, TextFace Before)> open, ref TextFace face)
    {
        if (tag.StartsWith('/'))
        {
            if (open.Count == 0 || !open.Peek().Tag.Equals(tag[1..], StringComparison.OrdinalIgnoreCase))
                return false;
            face = open.Pop().Before;
            return true;
        }
        var parts = tag.Split('=', 2);
        var value = parts.Length > 1 ? parts[1].Trim('"', '\'', ' ') : null;
        if (Change(parts[0].ToLowerInvariant(), value, face) is not { } changed)
            return false;
        open.Push((parts[0], face));
        face = changed;
        return true;
    }

    private static TextFace? Change(string name, string? value, TextFace face) => (name, value) switch
    {
        ("b", null) => face with { Bold = true },
        ("i", null) => face with { Italic = true },
        ("size", { } size) when float.TryParse(size, CultureInfo.InvariantCulture, out var number) && number is > 0 and < 1000 =>
            face with { Size = number },
        ("color", { } colour) when ColourNames.Parse(colour) is { } parsed => face with { Colour = parsed },
        _ => null,
    };
}
