/*
 * Keeps the members in an array filled from the front, so that their text order survives. Lookups,
 * writes and removals find their place through IndexOf, which scans small objects and, for larger
 * ones, builds a dictionary on the first search. While that dictionary exists, it must give each
 * name's current position in the array.
 */
namespace Solvane.ClientFramework.Utils;

/// <summary>The members of one object in text order, with an index once there are many of them.</summary>
internal sealed class JsonMembers
{
    private const int IndexFrom = 16;

    private JsonMember[] members = new JsonMember[4];
    private Dictionary<string, int>? index;

    public int Count { get; private set; }

    public ArraySegment<JsonMember> All => new(members, 0, Count);

    public JsonData? Find(string name)
    {
        int at = IndexOf(name);
        return at < 0 ? null : members[at].Value;
    }

    public bool Contains(string name) => IndexOf(name) >= 0;

    /// <summary>
    /// Order counts: members a, b differ from b, a.
    /// </summary>
    public bool HasSameContent(JsonMembers other)
    {
        if (Count != other.Count)
            return false;
        for (int i = 0; i < Count; i++)
        {
            if (members[i].Name != other.members[i].Name || !JsonData.HaveSameContent(members[i].Value, other.members[i].Value))
                return false;
        }
        return true;
    }

    /// <summary>A name that is already there keeps its place and takes the new value.</summary>
    public void Set(string name, JsonData? value)
    {
        int at = IndexOf(name);
        if (at >= 0)
        {
            members[at] = new JsonMember(name, value);
            return;
        }
        if (Count == members.Length)
            Array.Resize(ref members, Count * 2);
        members[Count] = new JsonMember(name, value);
        index?.Add(name, Count);
        Count++;
    }

    public bool Remove(string name)
    {
        int at = IndexOf(name);
        if (at < 0)
            return false;
        // Lowered first, so that Count - at is the number of members behind the gap: with five
        // members and at = 1, three move up.
        Count--;
        Array.Copy(members, at + 1, members, at, Count - at);
        members[Count] = default;
        // The positions behind the gap have shifted, so the next search among 16 or more members
        // builds the index anew.
        index = null;
        return true;
    }

    private int IndexOf(string name)
    {
        // A missing name must give -1, as the default 0 is the first member's position.
        if (Count >= IndexFrom)
            return (index ??= BuildIndex()).GetValueOrDefault(name, -1);
        for (int i = 0; i < Count; i++)
        {
            if (members[i].Name == name)
                return i;
        }
        return -1;
    }

    private Dictionary<string, int> BuildIndex()
    {
        var built = new Dictionary<string, int>(Count * 2);
        for (int i = 0; i < Count; i++)
            built.Add(members[i].Name, i);
        return built;
    }
}
