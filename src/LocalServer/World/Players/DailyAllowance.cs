namespace Solvane.LocalServer.World;

/// <summary>
/// How often a day a player may do what costs next to nothing and brings something each time. A client of their own would never end.
/// </summary>
internal sealed class DailyAllowance(string kind, int most)
{
    private const string Day = "day";
    private const string Count = "count";

    /// <summary>Building anew raises the player's power, which counts in challenges.</summary>
    public static readonly DailyAllowance Demolitions = new("demolitions", 10);

    /// <summary>Allies are paid for each answer, however short the work is.</summary>
    public static readonly DailyAllowance HelpRequests = new("help_requests", 200);

    /// <summary>Each of them is paid, and new accounts could come to ask one after the other.</summary>
    public static readonly DailyAllowance Helps = new("helps", 2000);

    /// <summary>
    /// Friends can take each other's hero again and again: to bring one back at once costs little beside what its death pays.
    /// </summary>
    public static readonly DailyAllowance PaidExecutions = new("paid_executions", 10);

    /// <summary>
    /// Each win outside leaves something for every ally. Who fights without a pause would bring all of them days of speed-ups in an hour.
    /// </summary>
    public static readonly DailyAllowance SharedWins = new("shared_wins", 100);

    /// <summary>Each new alliance helps once more with troops that are under way.</summary>
    public static readonly DailyAllowance Joins = new("joins", 10);

    /// <summary>All who can invite are told each time, and whoever withdraws an application can send the next one at once.</summary>
    public static readonly DailyAllowance Applications = new("applications", 30);

    /// <summary>The next midnight, when it begins anew.</summary>
    public static long ResetTime => CommonTimeUtils.GetMidnightYesterday() + CommonTimeUtils.SecondsPerDay;

    /// <summary>Uses it. An order that has come late, from the day before, counts for the new one.</summary>
    /// <param name="store">Keeps how often it was used.</param>
    /// <param name="player">Whose it is; the player is visited.</param>
    /// <param name="times">How often at once. It may be more than are left, as no window tells how many those are.</param>
    /// <returns>How often it can still be used today; -1 if it was used up before.</returns>
    public int Use(StoreChange store, Player player, int times = 1)
    {
        long today = CommonTimeUtils.GetMidnightYesterday();
        JsonData used = store.Documents.Read(kind, player.UniqueId) ?? new JsonData { [Day] = 0 };
        if ((long)used[Day] < today)
            (used[Day], used[Count]) = (today, 0);
        int count = (int)used[Count]!;
        if (count >= most)
            return -1;
        used[Count] = count + times;
        store.Documents.Write(kind, player.UniqueId, used);
        return Math.Max(0, most - count - times);
    }
}
