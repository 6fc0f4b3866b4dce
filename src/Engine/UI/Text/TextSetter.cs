using SkiaSharp;
using Topten.RichTextKit;

namespace Solvane.Engine;

/// <summary>Sets texts: measures them and paints them.</summary>
internal static class TextSetter
{
    private const int MostMeasured = 8192;
    private const int BoldWeight = 700;
    private const int RegularWeight = 400;

    /// <summary>Between a number and its percent sign, as a share of the font's size.</summary>
    private const float PercentBlank = 0.2f;

    private static readonly TextBlock block = new();
    private static readonly List<(string Text, TextFace Face)> pieces = [];
    private static readonly Dictionary<TextRequest, Vector2> measured = [];
    private static readonly Dictionary<StyleKey, Style> styles = [];

    /// <summary>Width and height of all lines. No text has no size.</summary>
    public static Vector2 Measure(in TextRequest request)
    {
        if (request.Text.Length == 0)
            return default;
        if (measured.TryGetValue(request, out var size))
            return size;
        var text = Set(request, Colour.White);
        if (measured.Count >= MostMeasured)
            measured.Clear();
        return measured[request] = new Vector2(text.MeasuredWidth, text.MeasuredHeight);
    }

    /// <summary>Lays the text out. The block is good until the next call.</summary>
    /// <param name="request">What to set.</param>
    /// <param name="colour">Of letters without a colour tag.</param>
    public static TextBlock Set(in TextRequest request, Colour colour)
    {
        EngineStats.TextLayouts++;
        block.Clear();
        pieces.Clear();
        TextTags.Split(request.Text, new TextFace(request.Bold, Italic: false, request.Size, null), pieces);
        for (var i = 0; i < pieces.Count; i++)
        {
            var (text, face) = pieces[i];
            var isShare = request.PartsPercent && i + 1 < pieces.Count && pieces[i + 1].Text[0] == '%';
            foreach (var (part, font) in Emoji.Split(WidenSpaces(request.Width > 0 ? HoldNumbers(text) : text), request.Font))
                Add(part, new StyleKey(font, face.Size, face.Bold, face.Italic, face.Colour ?? colour), request.PartsPercent, isShare);
        }

        block.MaxWidth = request.Width > 0 ? request.Width : null;
        block.MaxLines = request.Lines > 0 ? request.Lines : null;
        // What players write from right to left begins on the right.
        block.BaseDirection = TextDirection.Auto;
        block.Alignment = request.Side switch { 0 => TextAlignment.Auto, 1 => TextAlignment.Right, _ => TextAlignment.Center };
        if (request.Width > 0 && request.Text.Contains(SoftHyphens.Mark))
            SoftHyphens.Show(block);
        return block;
    }

    public static void Reset()
    {
        measured.Clear();
        styles.Clear();
    }

    /// <summary>
    /// Keeps a number on the line of the word or sign that it belongs to: "Level 14" never ends with "Level", nor "+ 5%" with "+",
    /// nor the tile [169, 453] with its first number.
    /// </summary>
    private static string HoldNumbers(string text)
    {
        char[]? held = null;
        for (var i = 1; i < text.Length - 1; i++)
        {
            if (text[i] == ' ' && char.IsAsciiDigit(text[i + 1])
                && (char.IsLetter(text[i - 1]) || text[i - 1] is ':' or '+' or '-' || IsTile(text.AsSpan(0, i))))
                (held ??= text.ToCharArray())[i] = '\u00a0';
        }

        return held == null ? text : new string(held);
    }

    /// <summary>Whether a text ends within a tile: "[169,".</summary>
    private static bool IsTile(ReadOnlySpan<char> text) =>
        text[^1] == ',' && text[..^1].TrimEnd("0123456789") is { Length: > 0 } before
        && before.Length < text.Length - 1 && before[^1] is '[' or '(';

    /// <summary>The narrow space, as in "9:03 AM", has next to no width in the font of headings.</summary>
    private static string WidenSpaces(string text) => text.Replace('\u202f', '\u00a0');

    /// <summary>"50 %", where the language wants it so. The text stays as it is: the last digit takes more room.</summary>
    /// <param name="text">Of one face.</param>
    /// <param name="key">Its look.</param>
    /// <param name="partsPercent">Whether the language does.</param>
    /// <param name="isShare">The percent sign follows in another face.</param>
    private static void Add(string text, in StyleKey key, bool partsPercent, bool isShare)
    {
        var start = 0;
        for (var i = 0; partsPercent && i < text.Length; i++)
        {
            if (!char.IsAsciiDigit(text[i]) || !(i + 1 < text.Length ? text[i + 1] == '%' : isShare))
                continue;
            block.AddText(text[start..i], StyleOf(key));
            block.AddText(text[i..(i + 1)], StyleOf(key with { Spacing = key.Size * PercentBlank }));
            start = i + 1;
        }

        block.AddText(text[start..], StyleOf(key));
    }

    private static Style StyleOf(in StyleKey key)
    {
        if (styles.TryGetValue(key, out var style))
            return style;
        if (styles.Count >= MostMeasured)
            styles.Clear();
        return styles[key] = new Style
        {
            FontFamily = key.Font,
            FontSize = key.Size,
            FontWeight = key.Bold ? BoldWeight : RegularWeight,
            FontItalic = key.Italic,
            LetterSpacing = key.Spacing,
            TextColor = new SKColor(Encode(key.Colour.R), Encode(key.Colour.G), Encode(key.Colour.B), (byte)((key.Colour.A * 255) + 0.5f)),
        };
    }

    // Texts are painted into linear bitmaps, which gives dark and light letters the same weight, but stores colours darker.
    private static byte Encode(float channel)
    {
        var encoded = channel <= 0.0031308f ? channel * 12.92f : (1.055f * MathF.Pow(channel, 1 / 2.4f)) - 0.055f;
        return (byte)Math.Clamp((encoded * 255) + 0.5f, 0, 255);
    }

    private readonly record struct StyleKey(string Font, float Size, bool Bold, bool Italic, Colour Colour, float Spacing = 0);
}
