namespace Solvane.ClientFramework.Net;

/// <summary>How often a command was tried again.</summary>
public sealed class NetCommandRetryCommand(NetCommand command)
{
    public NetCommand Command { get; } = command;

    public int RetryCount { get; set; }
}

/// <summary>Counts the retries of each command until it ends.</summary>
public sealed class NetCommandRetryInformation
{
    private readonly List<NetCommandRetryCommand> commands = [];

    /// <summary>Counts one more retry and returns how many there were.</summary>
    public int AddRetry(NetCommand command)
    {
        lock (commands)
        {
            NetCommandRetryCommand? known = commands.Find(entry => entry.Command == command);
            if (known == null)
                commands.Add(known = new NetCommandRetryCommand(command));
            return ++known.RetryCount;
        }
    }

    public void Forget(NetCommand command)
    {
        lock (commands)
            commands.RemoveAll(entry => entry.Command == command);
    }

    public void Clear()
    {
        lock (commands)
            commands.Clear();
    }
}
