using System.Text;

namespace Solvane.ClientCore.Utils;

/// <summary>
/// News with its tags taken out. A tag is a name in brackets, perhaps with a value, some text, and the name with a slash in brackets:
/// <c>[URL=https://example.com]Read more[/URL]</c>.
/// </summary>
public sealed class NewsContentParser
{
    private readonly List<NewsTag> tags = [];
    private readonly string text;

    public NewsContentParser(string content)
    {
        var rest = new StringBuilder();
        int position = 0;
        while (ReadTag(content, position) is { } tag)
        {
            tags.Add(tag);
            rest.Append(content, position, tag.start - position);
            position = tag.end + 1;
        }

        text = rest.Append(content, position, content.Length - position).ToString();
    }

    /// <summary>The news without the tags and what stands in them.</summary>
    public string GetText() => text;

    /// <summary>The first tag of this name, in whatever case.</summary>
    public NewsTag? GetTag(string name) => tags.Find(tag => tag.name.Equals(name, StringComparison.OrdinalIgnoreCase));

    private static NewsTag? ReadTag(string content, int position)
    {
        if (ReadBrackets(content, position) is not { } opening)
            return null;
        string name = GetName(opening.Text);
        int next = opening.End;
        while (ReadBrackets(content, next) is { } closing)
        {
            int slash = closing.Text.IndexOf('/');
            if (slash >= 0 && GetName(closing.Text[(slash + 1)..]) == name)
                return new NewsTag(name, opening.Text, content[(opening.End + 1)..closing.Start], opening.Start, closing.End);
            next = closing.End;
        }

        return null;
    }

    private static (string Text, int Start, int End)? ReadBrackets(string content, int position)
    {
        int start = content.IndexOf('[', position);
        int end = start < 0 ? -1 : content.IndexOf(']', start);
        return end < 0 ? null : (content[(start + 1)..end], start, end);
    }

    private static string GetName(string tag)
    {
        int start = 0;
        while (start < tag.Length && !char.IsLetterOrDigit(tag[start]))
            start++;
        if (start == tag.Length)
            return tag;
        int end = tag.IndexOfAny(['=', ' '], start);
        return end < 0 ? tag[start..] : tag[start..end];
    }
}

/// <param name="name">What kind of tag it is.</param>
/// <param name="openingTag">All that stands in the first brackets.</param>
/// <param name="innerText">What stands between the two pairs of brackets.</param>
/// <param name="start">Where its first bracket stands.</param>
/// <param name="end">Where its last bracket stands.</param>
public sealed class NewsTag(string name, string openingTag, string innerText, int start, int end)
{
    private const string OpenScheme = "http://";

    public readonly string name = name;
    public readonly string openingTag = openingTag;
    public readonly string innerText = innerText;
    public readonly int start = start;
    public readonly int end = end;

    /// <summary>The address that it names, over a secure line unless it is this machine's own.</summary>
    public string GetSecureUrlFromNewsTag()
    {
        int value = openingTag.IndexOf('=');
        string address = (value < 0 ? innerText : openingTag[(value + 1)..]).Trim();
        return address.StartsWith(OpenScheme, StringComparison.OrdinalIgnoreCase) && !OuterAddress.IsOnTheWeb(address)
            ? "https://" + address[OpenScheme.Length..]
            : address;
    }
}
