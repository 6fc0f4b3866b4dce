/*
 * Takes requests from callers, moves them to the message queue and starts a WebRequest for each
 * without waiting for earlier ones. Every started request gets a routine that waits for its end
 * and hands over the response, and a second one for progress if the caller asked for it. The list
 * of running requests lets waking from sleep and disposal reach them all. Once disposed is set,
 * new requests are dropped and outstanding ones go unanswered.
 */
namespace Solvane.ClientCore.Net;

/// <summary>Sends the client's HTTP requests through the engine, all at once, and answers them on the main thread.</summary>
public sealed class EngineHttpHandler : Component, IHttpHandler
{
    private const string FormEncoding = "application/x-www-form-urlencoded";
    private const float SecondsBetweenReports = 0.5f;

    /// <summary>What was on its way when the computer fell asleep either arrives soon after or never.</summary>
    private const float PatienceAfterSleep = 5;

    private readonly List<WebRequest> requests = [];
    /// <summary>
    /// Volatile because queueing may read it on another thread than the one that disposes.
    /// </summary>
    private volatile bool disposed;

    public void QueueHttpRequest(HttpRequestData requestData) => QueueHttpRequest(requestData, null);

    public void QueueHttpRequest(HttpRequestData requestData, IStreamProgress? progress)
    {
        if (disposed)
            return;
        // A null request is only logged; its caller gets no response. The rest waits for the
        // message queue, so the list of requests is not touched from the caller's thread.
        if (requestData == null)
            LogUtils.LogError("Invalid request as request data is null");
        else
            MessageQueue.InvokeAction(() => Start(requestData, progress));
    }

    public void ForgetConnections() => WebRequest.ForgetConnections();

    /// <summary>Ends what is under way; nobody who waits for it hears back.</summary>
    public void Dispose()
    {
        disposed = true;
        requests.ForEach(one => one.Dispose());
        requests.Clear();
    }

    protected override void HandlePaused(bool paused)
    {
        if (paused)
            return;
        // Connections from before the sleep may be dead without the client knowing, so new
        // requests should not reuse them. Requests already under way get a short limit instead of
        // being cut off, as their answer may still come.
        ForgetConnections();
        requests.ForEach(static one => one.Limit(PatienceAfterSleep));
    }

    protected override void HandleDestroyed() => Dispose();

    private void Start(HttpRequestData requestData, IStreamProgress? progress)
    {
        // Checked again, since the handler may have been disposed while the action waited in the
        // queue.
        if (disposed)
            return;
        // Only a missing body makes a GET; an empty one still posts. Timeout is in milliseconds
        // and can lengthen the stall limit but not shorten it below HttpRequest.StallSeconds:
        // 90000 gives at least 90 seconds. Zero or less sets 0.
        var request = new WebRequest(requestData.PostData == null ? "GET" : "POST", requestData.Uri)
        {
            Body = requestData.PostData,
            ContentType = requestData.PostData == null ? null : requestData.ContentType ?? FormEncoding,
            StallSeconds = requestData.Timeout > 0 ? Math.Max(HttpRequest.StallSeconds, requestData.Timeout / 1000f) : 0,
        };
        foreach (var (name, value) in requestData.Headers ?? [])
            request.Headers[name] = value;
        requests.Add(request);
        request.Send();
        StartRoutine(Answer(request, requestData));
        if (progress != null)
            StartRoutine(Report(request, progress));
    }

    private IEnumerator<Wait> Answer(WebRequest request, HttpRequestData requestData)
    {
        yield return Wait.For(request);
        // Removed before the response is handled, so that a callback which disposes this handler
        // does not meet the finished request in the list.
        requests.Remove(request);
        if (!disposed)
            requestData.HandleResponse(ResponseOf(request));
    }

    private IEnumerator<Wait> Report(WebRequest request, IStreamProgress progress)
    {
        while (true)
        {
            // Waits first, so a request that ends within half a second reports no progress at all.
            // The end itself is not reported either; the response tells of it.
            yield return Wait.Seconds(SecondsBetweenReports);
            if (disposed || request.IsDone)
                yield break;
            // Read once, so that both arguments rest on the same count while data keeps arriving.
            long received = request.Received;
            progress.UpdateProgress(received, received + (long)((1 - request.Progress) * received));
        }
    }

    private static HttpResponse ResponseOf(WebRequest request)
    {
        bool hasBody = request.Data is { Length: > 0 };
        // A success without a body counts as an error, because callers expect data. A protocol
        // error with a body keeps the body and the status code, so the caller can read what the
        // server said; without a body it ends in the default branch like a broken connection.
        switch (request.Result)
        {
            case WebResult.Success when hasBody:
                return new HttpResponse(NetworkResult.Success, request.Data);
            case WebResult.Success:
                LogUtils.LogWarning("Http Request Received: 0");
                return HttpResponse.Error;
            case WebResult.ProtocolError when hasBody:
                return new HttpResponse(NetworkResult.Error, request.Data, request.Code);
            default:
                LogUtils.LogWarning(request.Error.Length == 0 ? "Unknown Http Error" : "Http Error: " + request.Error);
                return HttpResponse.Error;
        }
    }
}
