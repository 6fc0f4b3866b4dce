namespace Solvane.ClientFramework.Net;

public sealed partial class NetCommandHandler
{
    private long commandResponseTimeoutDurationMs = 30000;
    private long pollEnabledTime;
    private volatile bool pollEnabled = true;

    /// <summary>How long a reply may take before its command is sent once more; below 1 it may take for ever.</summary>
    public void SetCommandResponseTimeout(long milliseconds)
    {
        commandResponseTimeoutDurationMs = milliseconds;
        if (milliseconds < 1)
            pollEnabled = false;
    }

    /// <summary>No reply is late while the application sleeps.</summary>
    public void DisablePoll() => pollEnabled = false;

    /// <summary>Replies may be late again, but only to what is sent from now on.</summary>
    public void EnablePoll()
    {
        pollEnabledTime = TimerManager.GetClientTimeMilliseconds();
        pollEnabled = true;
    }

    private static void Report(string message, LogLevel level = LogLevel.Error) => KelmLogger.Log(message, level, KelmCategory.Networking);

    private void OnNetworkPoll()
    {
        long timeout = commandResponseTimeoutDurationMs;
        if (!enabled || !pollEnabled || timeout <= 0 || !requestQueue.IsRequestTimedOut(timeout))
            return;
        FrameworkLogger.Error("Request timed out");
        NetCommandRequest[] requests = requestQueue.GetProcessingRequests();
        foreach (NetCommandRequest request in requests)
        {
            if (request.IsDisposed)
                Report("Request already disposed");
            else if (!request.IsTimedOut(timeout))
                Report("Request not timed out");
            else if (request.GetSentTime() <= pollEnabledTime)
                Report("Ignoring old sent request", LogLevel.Warning);
            else if (!SendOnceMore(request, requests.Length))
                return;
        }
    }

    /// <summary>False when the request had its second chance already: then the session ends.</summary>
    private bool SendOnceMore(NetCommandRequest request, int requests)
    {
        MessageQueue.Invoke(CommandTimeoutEvent, request);
        Report($"Request Timed Out{(requests < 2 ? " (2)" : "")}: {request.GetApiCommand()}");
        // The second wait begins here already: on a stalled link the line may not be written for a while.
        request.StartWaiting();
        if (request.TimeoutCount++ < 1 && protocolHandlers[NetCommandProtocol.Tcp].Send(request))
            return true;
        Reset();
        networkHandler.ThrowDesync(Error.ClientConnectionTimeout, false, request.GetApiCommand(), request.DesyncMessage);
        return false;
    }
}
