namespace Solvane.ClientFramework.Net;

/// <summary>The commands that wait to be sent, in the order of the player's actions but for <see cref="NetCommandHaste"/>.</summary>
public sealed class NetCommandQueue
{
    /// <summary>So many others pass a patient command at most. Then it has its turn, however busy the player is.</summary>
    private const int MostPassing = 3;

    private readonly List<NetCommand> commandQueue = [];
    private int tasksQueued;

    /// <summary>How many wait, read without waiting for anyone.</summary>
    public int Count() => Volatile.Read(ref tasksQueued);

    public void Add(NetCommand command) => Insert(int.MaxValue, command);

    public void Insert(int index, NetCommand command)
    {
        lock (commandQueue)
            commandQueue.Insert(Math.Min(index, commandQueue.Count), command);
        Interlocked.Increment(ref tasksQueued);
    }

    public bool Remove(NetCommand command)
    {
        bool removed;
        lock (commandQueue)
            removed = commandQueue.Remove(command);
        if (removed)
            Interlocked.Decrement(ref tasksQueued);
        return removed;
    }

    /// <summary>
    /// Takes up to this many commands whose prerequisites are met; those that wait for theirs are passed over and keep their places.
    /// </summary>
    public NetCommand[] Get(int count)
    {
        if (Count() == 0)
            return [];
        var taken = new List<NetCommand>();
        lock (commandQueue)
        {
            while (taken.Count < count && FindNext() is { } next)
            {
                taken.Add(next);
                commandQueue.Remove(next);
                Interlocked.Decrement(ref tasksQueued);
            }
        }
        return [.. taken];
    }

    /// <summary>Takes all commands of a kind, whether or not they could be sent.</summary>
    public List<NetCommand> TakeAll(Predicate<NetCommand> match)
    {
        List<NetCommand> taken;
        lock (commandQueue)
        {
            taken = commandQueue.FindAll(match);
            commandQueue.RemoveAll(match);
        }
        Interlocked.Add(ref tasksQueued, -taken.Count);
        return taken;
    }

    /// <summary>Whether a command waits to be sent, and none behind it but patient ones.</summary>
    public bool IsLast(NetCommand command)
    {
        lock (commandQueue)
            return commandQueue.FindLast(queued => queued.Haste != NetCommandHaste.Patient) == command;
    }

    public bool ContainsCommand(string command) => Find(queued => queued.Command == command) != null;

    public NetCommand? Find(Predicate<NetCommand> match)
    {
        if (Count() == 0)
            return null;
        lock (commandQueue)
            return commandQueue.Find(match);
    }

    /// <summary>Drops all commands; those who wait for them never hear back.</summary>
    public void Clear()
    {
        lock (commandQueue)
        {
            foreach (NetCommand command in commandQueue)
                command.ClearEvents();
            Interlocked.Add(ref tasksQueued, -commandQueue.Count);
            commandQueue.Clear();
        }
    }

    private static bool IsReady(NetCommand command) => command.Prerequisite?.IsMet() != false;

    private NetCommand? FindNext()
    {
        NetCommand? first = commandQueue.Find(IsReady);
        if (first is not { Haste: NetCommandHaste.Patient, TimesPassed: < MostPassing }
            || !commandQueue.Exists(one => one.Haste == NetCommandHaste.Urgent && IsReady(one)))
            return first;
        int next = commandQueue.FindIndex(one => one.Haste != NetCommandHaste.Patient && IsReady(one));
        commandQueue.GetRange(0, next).ForEach(one => one.TimesPassed++);
        return commandQueue[next];
    }
}
