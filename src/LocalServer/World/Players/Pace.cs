namespace Solvane.LocalServer.World;

/// <summary>
/// How often something may be done in a while that costs next to nothing, and disturbs others each time. A client of one's own would go on
/// all day.
/// </summary>
internal sealed class Pace(string kind, int most, int seconds)
{
    private const string Begin = "begin";
    private const string Count = "count";

    /// <summary>
    /// The marches of one player. Friends can attack each other so that theirs turn back for nothing, and would open one alarm window after
    /// the other in somebody's city, however far away it is. No hand sends as many: eight dropships fly at most, and next door and back
    /// takes them half a minute.
    /// </summary>
    public static readonly Pace Marches = new("march_pace", most: 20, CommonTimeUtils.SecondsPerMinute);

    /// <summary>All members of an alliance are warned each time when somebody of the same other one comes to their capital.</summary>
    public static readonly Pace Threats = new("threat_pace", most: 1, 10 * CommonTimeUtils.SecondsPerMinute);

    /// <summary>The messages of the day that one player sends to everyone, whether they are there or not.</summary>
    public static readonly Pace DayMessages = new("day_message_pace", most: 1, ChatRooms.AlertSeconds);

    /// <summary>The private letters of one player to anybody. Their own copies are no good for counting: they can be thrown away.</summary>
    public static readonly Pace Letters = new("letter_pace", most: 5, seconds: 10);

    public int Most => most;

    /// <summary>Counts one more.</summary>
    /// <param name="store">Keeps how many there were.</param>
    /// <param name="actor">Who does it.</param>
    /// <param name="now">The moment at which it happens.</param>
    /// <returns>Whether there were as many already.</returns>
    public bool IsTooFast(StoreChange store, long actor, long now)
    {
        JsonData? known = store.Documents.Read(kind, actor);
        JsonData done = known != null && (long)known[Begin] > now - seconds ? known : new JsonData { [Begin] = now, [Count] = 0 };
        int count = (int)done[Count]!;
        done[Count] = count + 1;
        store.Documents.Write(kind, actor, done);
        return count >= most;
    }
}
