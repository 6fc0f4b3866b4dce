namespace Solvane.ClientFramework.Net;

/// <summary>The requests in flight, and their numbers.</summary>
public sealed class NetCommandProcessQueue
{
    private readonly List<NetCommandRequest> processList = [];
    private volatile int maxRequests = 1;
    private int requestIdCounter;
    private int requestGroupCounter;

    /// <summary>The number of the last request whose reply has arrived since the last hard reset; 0 for none.</summary>
    public int LastAnswered { get; private set; }

    /// <summary>No request was numbered since the last hard reset.</summary>
    public bool IsNew() => Volatile.Read(ref requestIdCounter) == 0;

    public bool IsFull() => NumRequestsProcessing() >= maxRequests;

    public int Space() => maxRequests;

    public void SetMaxRequests(int count) => maxRequests = count;

    public int NumRequestsProcessing()
    {
        lock (processList)
            return processList.Count;
    }

    public NetCommandRequest? GetByRequestId(int requestId)
    {
        lock (processList)
            return processList.Find(request => request.RequestId == requestId);
    }

    /// <summary>The request that a reply is for; null when it is no longer in flight.</summary>
    public NetCommandRequest? TakeReply(int requestId)
    {
        // In one step: a hard reset between the two would begin the next session with a number from this one.
        lock (processList)
        {
            NetCommandRequest? request = GetByRequestId(requestId);
            if (request != null)
                LastAnswered = requestId;
            return request;
        }
    }

    public bool ContainsCommand(NetCommand command)
    {
        lock (processList)
            return processList.Exists(request => request.NetCommand == command);
    }

    public bool ContainsCommand(string command) => Find(sent => sent.Command == command) != null;

    public NetCommand? Find(Predicate<NetCommand> match)
    {
        lock (processList)
            return processList.Find(request => match(request.NetCommand))?.NetCommand;
    }

    /// <summary>A new request, or null while the command is in flight already.</summary>
    public NetCommandRequest? CreateRequest(NetCommand command, int groupId)
    {
        lock (processList)
        {
            if (processList.Exists(request => request.NetCommand == command))
                return null;
            var created = new NetCommandRequest(++requestIdCounter, groupId, command);
            processList.Add(created);
            return created;
        }
    }

    /// <summary>The group of the requests of one push; -1 where only one request goes at a time.</summary>
    public int CreateRequestGroupId()
    {
        if (maxRequests < 2)
            return -1;
        lock (processList)
            return processList.Count > 0 ? requestGroupCounter : ++requestGroupCounter;
    }

    public bool Remove(NetCommandRequest request)
    {
        lock (processList)
            return processList.Remove(request);
    }

    public NetCommandRequest[] GetProcessingRequests()
    {
        lock (processList)
            return [.. processList];
    }

    /// <summary>Takes all requests out of flight; they end without an outcome, and their commands are the caller's to keep.</summary>
    public NetCommandRequest[] ClearProcessingRequests()
    {
        NetCommandRequest[] requests;
        lock (processList)
        {
            requests = [.. processList];
            processList.Clear();
        }
        foreach (NetCommandRequest request in requests)
            request.Dispose();
        return requests;
    }

    public bool IsRequestTimedOut(long timeout)
    {
        lock (processList)
            return processList.Exists(request => request.IsTimedOut(timeout));
    }

    public void Clear()
    {
        lock (processList)
            processList.Clear();
    }

    /// <summary>The next request is number 1 again.</summary>
    public void ResetCallID()
    {
        lock (processList)
            requestIdCounter = requestGroupCounter = LastAnswered = 0;
    }
}
