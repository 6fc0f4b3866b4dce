using System.Text;

namespace Solvane.GameModel.Data;

/// <summary>
/// Finds where the templates of a molds file begin. The file is one object of types; a type holds the keys of its base
/// template and, last, "_subtypes" with one object for each further template.
/// </summary>
internal sealed class MoldIndex(MoldText text, Predicate<string> isType)
{
    private readonly byte[] utf8 = text.Utf8;

    /// <summary>The types by name, in the file's order.</summary>
    public OrderedDictionary<string, MoldType> Types { get; } = new(StringComparer.Ordinal);

    public void Read()
    {
        int root = utf8.AsSpan().IndexOf((byte)'{');
        if (root < 0 || !utf8.AsSpan(root).Contains((byte)'}'))
            throw new FormatException("Invalid document");
        if (ReadTypes(root + 1, utf8.Length, whole: true))
            return;
        // A brace too few or too many would drag the following types along, so each one is looked at for itself.
        Types.Clear();
        List<int> starts = FindTypeLines();
        starts.Add(utf8.AsSpan().LastIndexOf((byte)'}'));
        for (int i = 0; i + 1 < starts.Count; i++)
        {
            int count = Types.Count;
            if (ReadTypes(starts[i], starts[i + 1], whole: false))
                continue;
            while (Types.Count > count)
                Types.RemoveAt(count);
            Complain(starts[i], "the braces of this type do not match, so it is left out");
        }
    }

    /// <summary>Reads the types between two places; false when the braces do not match.</summary>
    private bool ReadTypes(int from, int to, bool whole)
    {
        var scanner = new BraceScanner(utf8.AsSpan(from, to - from));
        int depth = 1;
        int gap = from;
        MoldType? type = null;
        bool inSubtypes = false;
        for (int at = scanner.Next(); at >= 0; at = scanner.Next())
        {
            int brace = from + at;
            depth += utf8[brace] == '{' ? 1 : -1;
            switch (depth, utf8[brace])
            {
                case (2, (byte)'{'):
                    type = AddType(TakeGap(gap, brace, null), brace);
                    break;
                case (3, (byte)'{') when utf8.AsSpan(0, brace).TrimEnd(": \t\r\n"u8).EndsWith("\"_subtypes\""u8):
                    (inSubtypes, gap) = (true, brace + 1);
                    if (type != null)
                        type.HasNoBaseKeys = utf8.AsSpan(type.Start + 1).TrimStart(" \t\r\n"u8).StartsWith("\"_subtypes\""u8);
                    break;
                case (4, (byte)'{') when inSubtypes:
                    if (TakeGap(gap, brace, type) is { } subtype)
                        type?.Subtypes.Add((subtype, brace, brace));
                    break;
                case (3, (byte)'}') when inSubtypes:
                    gap = brace + 1;
                    break;
                case (2, (byte)'}') when inSubtypes:
                    TakeGap(gap, brace, type);
                    inSubtypes = false;
                    if (utf8.AsSpan(brace + 1).TrimStart(" \t\r\n"u8) is not [(byte)'}', ..])
                        Complain(brace, "the keys after \"_subtypes\" are not read");
                    break;
                case (1, (byte)'}'):
                    (type, gap) = (null, brace + 1);
                    break;
                case (0, _):
                    TakeGap(gap, brace, null);
                    return whole && scanner.Next() < 0;
            }
        }
        return !whole && depth == 1;
    }

    /// <summary>
    /// The name that stands right before a brace. What else stands in the gap is no object: an empty array is a subtype without keys.
    /// </summary>
    private string? TakeGap(int from, int brace, MoldType? type)
    {
        while (true)
        {
            int start = from + 1 + utf8.AsSpan(from, brace - from).IndexOf((byte)'"');
            int length = start > from ? utf8.AsSpan(start, brace - start).IndexOf((byte)'"') : -1;
            if (length < 0)
                return null;
            string name = JsonNames.GetShared(utf8.AsSpan(start, length));
            ReadOnlySpan<byte> value = utf8.AsSpan(start + length + 1, brace - start - length - 1).TrimStart(": \t\r\n"u8);
            if (value.IsEmpty)
                return name;
            if (type != null && value[0] == '[' && value[1..].TrimStart(" \t\r\n"u8) is [(byte)']', ..])
                type.Subtypes.Add((name, start, 0));
            else
                Complain(start, $"\"{name}\" is not an object");
            int end = value[0] == '"' ? value[1..].IndexOf((byte)'"') + 1 : value.IndexOf(value[0] == '[' ? (byte)']' : (byte)',');
            if (end < 0)
                return null;
            from = brace - value.Length + end + 1;
        }
    }

    private MoldType? AddType(string? name, int brace)
    {
        if (name == null)
            return null;
        var type = new MoldType(name, brace);
        if (Types.TryAdd(name, type))
            return type;
        Complain(brace, $"\"{name}\" stands here again, only the first one counts");
        return null;
    }

    /// <summary>The lines on which a type begins: all are indented like the first one.</summary>
    private List<int> FindTypeLines()
    {
        var starts = new List<int>();
        int indentation = -1;
        for (int line = 0; line < utf8.Length;)
        {
            int length = utf8.AsSpan(line).IndexOf((byte)'\n');
            int end = length < 0 ? utf8.Length : line + length;
            int start = line + utf8.AsSpan(line, end - line).IndexOf((byte)'"');
            if (start >= line && (indentation < 0 || start - line == indentation) && BeginsType(start, end))
            {
                indentation = starts.Count == 0 && utf8.AsSpan(line, start - line).Contains((byte)'{') ? 0 : start - line;
                starts.Add(start);
            }
            line = end + 1;
        }
        return starts;
    }

    private bool BeginsType(int quote, int end)
    {
        ReadOnlySpan<byte> rest = utf8.AsSpan(quote + 1, end - quote - 1);
        int length = rest.IndexOf((byte)'"');
        return length > 0 && rest[(length + 1)..].TrimStart(": \t"u8) is [(byte)'{', ..]
            && isType(Encoding.UTF8.GetString(rest[..length]));
    }

    private void Complain(int position, string what) => FrameworkLogger.Error($"{text.PlaceOf(position)}: {what}");
}
