using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Solvane.GameModel.Data;

/// <summary>
/// A JSON value on its way into a document: a node of a tree, or the next value of a text, for which no tree is made.
/// </summary>
/// <example><code>
/// Level level = value.Enter();
/// while (value.NextMember(ref level, out string? name))     // value is now the member's
///     ...
/// </code></example>
public ref struct DocumentValue
{
    private readonly MoldText? source;
    private readonly int offset;
    private JsonTokenReader reader;
    private JsonData? tree;

    public DocumentValue(JsonData? tree) => this.tree = tree;

    /// <summary>The value that begins at an offset of the text; what follows it is not looked at.</summary>
    public DocumentValue(MoldText source, int offset)
    {
        this.source = source;
        this.offset = offset;
        reader = new JsonTokenReader(source.Utf8.AsSpan(offset));
        reader.Read();
    }

    public readonly bool IsTree => source == null;

    public readonly bool IsNull => source == null ? tree == null : reader.Token == JsonToken.Null;

    public readonly bool IsObject => source == null ? tree is { IsObject: true } : reader.Token == JsonToken.ObjectStart;

    public readonly bool IsArray => source == null ? tree is { IsArray: true } : reader.Token == JsonToken.ArrayStart;

    /// <summary>Where the value stands, for the log; null for a tree.</summary>
    public readonly string? Place => source?.PlaceOf(offset + reader.Start);

    public int Int() => reader.Token == JsonToken.Int ? reader.Int : (int)Tree();

    public int LenientInt(bool warn = true) => reader.Token == JsonToken.Int ? reader.Int : Odd(warn).GetInt(warn);

    public long Long() => reader.Token == JsonToken.Int ? reader.Int : (long)Tree();

    public long LenientLong(bool warn = true) =>
        reader.Token is JsonToken.Int or JsonToken.Long ? reader.Long : Odd(warn).GetLong(warn);

    public double Double() => reader.Token == JsonToken.Double ? reader.Double : (double)Tree();

    public double LenientDouble() => reader.Token == JsonToken.Double ? reader.Double : Tree().GetDouble();

    public bool Bool() => reader.Token == JsonToken.Bool ? reader.Bool : (bool)Tree();

    public bool LenientBool(bool warn = true) => reader.Token == JsonToken.Bool ? reader.Bool : Odd(warn).GetBoolean(warn);

    public string Text() => reader.Token == JsonToken.Text ? reader.Text : (string)Tree();

    public string? LenientText(bool warn = true) => reader.Token == JsonToken.Text ? reader.Text : Odd(warn).GetString(warn);

    /// <summary>A text of which equal ones are one string, as subtypes are.</summary>
    public string SharedText() => reader.Token == JsonToken.Text ? reader.SharedText : string.Intern((string)Tree());

    /// <summary>The whole value as a tree.</summary>
    public JsonData? Tree() => source == null ? tree : reader.ReadTree();

    /// <summary>Tells the place of a value that is of another kind than its key; a tree has none.</summary>
    public readonly void WarnOfPlace()
    {
        if (source != null)
            FrameworkLogger.Warning($"{Place}: this value is of another kind than its key");
    }

    /// <summary>Begins to walk an object's members or an array's items.</summary>
    public readonly Level Enter() => new(tree, source == null ? 0 : reader.Depth, source == null ? 0 : offset + reader.Start);

    /// <summary>Moves to the next member's value; after the last one the value is the object again.</summary>
    public bool NextMember(ref Level level, [NotNullWhen(true)] out string? name)
    {
        if (source == null)
        {
            ArraySegment<JsonMember> members = level.Node!.Members;
            bool more = level.Next < members.Count;
            (name, tree) = more ? (members[level.Next].Name, members[level.Next].Value) : (null, level.Node);
            level.Next++;
            return more;
        }
        if (level.Ahead != null)
        {
            name = level.Ahead;
            level.Ahead = null;
            return true;
        }
        name = NextInText(in level) ? reader.Text : null;
        return name != null && reader.Read();
    }

    /// <summary>Moves to the next item; after the last one the value is the array again.</summary>
    public bool NextItem(ref Level level)
    {
        if (source != null)
            return NextInText(in level);
        IReadOnlyList<JsonData?> items = level.Node!.Items;
        bool more = level.Next < items.Count;
        tree = more ? items[level.Next] : level.Node;
        level.Next++;
        return more;
    }

    /// <summary>
    /// The "subtype" of an object that has just been entered, as far as it can be told before its other members are read.
    /// </summary>
    public string? TakeSubtype(ref Level level)
    {
        if (source == null)
            return level.Node.Get("subtype").GetString(warn: false) is { } subtype ? string.Intern(subtype) : null;
        if (!NextMember(ref level, out string? name))
            return null;
        if (name == "subtype" && reader.Token == JsonToken.Text)
            return reader.SharedText;
        level.Ahead = name;
        return null;
    }

    /// <summary>The entered object or array as a tree, whatever has been read of it.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public readonly JsonData? Again(in Level level) => source == null ? level.Node : new DocumentValue(source, level.Start).Tree();

    /// <summary>Goes on behind a member that failed half-way.</summary>
    public void Recover(in Level level)
    {
        while (source != null && reader.Depth > level.Depth + 1)
            reader.Read();
    }

    private JsonData? Odd(bool warn)
    {
        if (warn)
            WarnOfPlace();
        return Tree();
    }

    private bool NextInText(in Level level)
    {
        if (reader.Token is JsonToken.ObjectStart or JsonToken.ArrayStart)
        {
            // Nobody wanted the last member or item.
            if (reader.Depth > level.Depth)
                reader.Skip();
        }
        else if (reader.Token is JsonToken.ObjectEnd or JsonToken.ArrayEnd && reader.Depth == level.Depth)
        {
            return false;
        }
        reader.Read();
        return reader.Token is not (JsonToken.ObjectEnd or JsonToken.ArrayEnd);
    }

    /// <summary>How far an object or array has been walked.</summary>
    public struct Level(JsonData? node, int depth, int start)
    {
        internal readonly JsonData? Node = node;
        internal readonly int Depth = depth;
        internal readonly int Start = start;
        internal int Next;
        internal string? Ahead;

        /// <summary>Whether nothing of the text encloses this object.</summary>
        internal readonly bool IsOutermost => Node == null && Depth == 0;
    }
}
