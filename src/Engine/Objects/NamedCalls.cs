/*
 * Start queues an entry, Run calls those whose time on Clock.Time has come, and Cancel or Drop
 * removes them. An owner has at most one entry per name, because Start cancels the earlier one.
 * Life.Calls counts the owner's entries and spares Find and Drop a needless search. Run first
 * gathers what is due in a list of its own, since the called methods may start or cancel calls
 * themselves.
 */
namespace Solvane.Engine;

/// <summary>Calls that components asked for by name, once or again and again.</summary>
internal static class NamedCalls
{
    private static readonly List<Entry> entries = [];
    private static readonly List<Entry> due = [];
    private static long lastNumber;

    public static int Count => entries.Count;

    /// <param name="every">Negative for a single call.</param>
    public static void Start(Component owner, string name, float delay, float every, Action? run)
    {
        if (owner.IsDestroyed || owner.Object.IsTemplate)
            return;
        // A given delegate is used as it is; otherwise the name is looked up through the owner's
        // kind.
        run ??= owner.Life.Kind.FindCall(owner, name);
        if (run == null)
        {
            ProgramLog.Error($"{owner.LogName} has no method '{name}' without arguments to call.");
            return;
        }

        Cancel(owner, name);
        // A negative delay counts as zero; the number keeps calls with equal Due in the order they
        // were started.
        entries.Add(new Entry(owner, name, run, every, ++lastNumber) { Due = Clock.Time + Math.Max(0, delay) });
        owner.Life.Calls++;
    }

    public static bool IsWaiting(Component owner, string name) => Find(owner, name) >= 0;

    public static void Cancel(Component owner, string name)
    {
        if (Find(owner, name) is var index and >= 0)
            RemoveAt(index);
    }

    public static void Drop(Component owner)
    {
        // Goes backwards so that RemoveAt shifts only entries already visited.
        for (var i = entries.Count - 1; i >= 0 && owner.Life.Calls > 0; i--)
        {
            if (ReferenceEquals(entries[i].Owner, owner))
                RemoveAt(i);
        }
    }

    public static void Run()
    {
        foreach (var entry in entries)
        {
            if (entry.Due <= Clock.Time)
                due.Add(entry);
        }

        due.Sort(static (a, b) => a.Due != b.Due ? a.Due.CompareTo(b.Due) : a.Number.CompareTo(b.Number));
        foreach (var entry in due)
        {
            // An earlier call in this run may have cancelled this one, which is still in due.
            if (entry.IsDropped)
                continue;

            // A single call is forgotten before it runs, so that it may ask for itself again.
            if (entry.Every < 0)
                RemoveAt(entries.IndexOf(entry));
            else
                entry.Due = NextDue(entry);
            try
            {
                entry.Run();
            }
            catch (Exception e)
            {
                ProgramLog.Error(e, $"{entry.Owner.LogName}, call '{entry.Name}'");
            }
        }

        due.Clear();
    }

    public static void Reset() => entries.Clear();

    // Keeps the rhythm; runs that a long frame missed are not made up.
    private static double NextDue(Entry entry)
    {
        // An interval of zero is due again at the next Run and must not reach the division below.
        if (entry.Every == 0)
            return Clock.Time;
        // With Due 10, Every 2 and the time at 15, missed is 2 (12 and 14), and the next run falls
        // at 10 + 3 * 2 = 16.
        var missed = Math.Floor((Clock.Time - entry.Due) / entry.Every);
        return entry.Due + ((missed + 1) * entry.Every);
    }

    private static int Find(Component owner, string name)
    {
        for (var i = 0; i < entries.Count && owner.Life.Calls > 0; i++)
        {
            if (ReferenceEquals(entries[i].Owner, owner) && entries[i].Name == name)
                return i;
        }

        return -1;
    }

    private static void RemoveAt(int index)
    {
        entries[index].IsDropped = true;
        entries[index].Owner.Life.Calls--;
        entries.RemoveAt(index);
    }

    private sealed class Entry(Component owner, string name, Action run, float every, long number)
    {
        public Component Owner { get; } = owner;

        public string Name { get; } = name;

        public Action Run { get; } = run;

        public float Every { get; } = every;

        public long Number { get; } = number;

        public double Due { get; set; }

        public bool IsDropped { get; set; }
    }
}
