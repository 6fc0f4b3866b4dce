namespace Solvane.LocalServer.World;

/// <summary>
/// How many marches a player sends within a minute. Friends can attack each other so that their marches turn back for nothing, and would
/// open one alarm window after the other in somebody's city, however far away it is.
/// </summary>
internal static class MarchPace
{
    /// <summary>More than any hand sends: eight dropships fly at most, and next door and back takes them half a minute.</summary>
    public const int Most = 20;

    private const string Kind = "march_pace";
    private const string Begin = "begin";
    private const string Count = "count";

    /// <summary>Counts one more.</summary>
    /// <returns>Whether there were as many already.</returns>
    public static bool IsTooFast(StoreChange store, long player)
    {
        JsonData? known = store.Documents.Read(Kind, player);
        JsonData sent = known != null && (long)known[Begin] > store.Now - CommonTimeUtils.SecondsPerMinute
            ? known
            : new JsonData { [Begin] = store.Now, [Count] = 0 };
        int count = (int)sent[Count]!;
        sent[Count] = count + 1;
        store.Documents.Write(Kind, player, sent);
        return count >= Most;
    }
}
