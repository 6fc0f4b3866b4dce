/*
 * Sends one request on a worker task and turns each way it can end into an HttpResponse, so that
 * failures reach the listener as answers and not as exceptions. Run starts Perform, which builds
 * the message, sends it and reads the body in blocks; Complete then raises the event. The
 * constructor subscribes the request data, which passes the answer on to its own listeners. All
 * requests share one client, while a timer for each request ends it when no progress is made.
 */
using System.Net.Http.Headers;

namespace Solvane.ClientFramework.Net;

/// <summary>The framework's own way to perform one request, for when no <see cref="IHttpHandler"/> is installed.</summary>
public sealed class HttpRequest
{
    /// <summary>The shortest time without any progress that ends a request which has a time-out.</summary>
    public const int StallSeconds = 30;

    private const string FormEncoding = "application/x-www-form-urlencoded";
    private const int ReadBlock = 8192;

    /// <summary>
    /// The client's own time-out covers a whole request and would cut off long downloads, so it is
    /// off and the stall timer in Perform takes its place. Without the cookie container, no cookie
    /// passes from one request to another.
    /// </summary>
    private static readonly HttpClient client = new(new SocketsHttpHandler { UseCookies = false, MaxConnectionsPerServer = 4 })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    private readonly HttpRequestData requestData;
    private readonly IStreamProgress? progress;

    public HttpRequest(HttpRequestData requestData, IStreamProgress? progress = null)
    {
        this.requestData = requestData;
        this.progress = progress;
        ResponseEvent += requestData.HandleResponse;
    }

    public delegate void HttpResponseEvent(HttpResponse response);

    /// <summary>Raised once, on the thread that finished the request.</summary>
    public event HttpResponseEvent? ResponseEvent;

    /// <summary>Starts the request, or performs it inside the call.</summary>
    public void Run(bool asynchronous = true)
    {
        Task request = Task.Run(async () => Complete(await Perform()));
        // Blocks the calling thread until the listeners of ResponseEvent have run as well.
        if (!asynchronous)
            request.Wait();
    }

    private async Task<HttpResponse> Perform()
    {
        // Starts before the connection is made, so connecting and waiting for the headers together
        // have to fit into one stall time.
        using var stalled = new CancellationTokenSource(StallTime, TimerManager.Clock);
        try
        {
            using HttpRequestMessage message = CreateMessage();
            using HttpResponseMessage answer = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, stalled.Token);
            NetLogger.Message($"Http Code: {answer.StatusCode} Description: {answer.ReasonPhrase}");
            byte[] body = await ReadBody(answer.Content, stalled);
            if (answer.IsSuccessStatusCode)
                return new HttpResponse(NetworkResult.Success, body);
            // An error answer with a body keeps both the body and the status, since the server may
            // explain the failure there. Without a body, EnsureSuccessStatusCode throws, and the
            // last catch turns that into a response with the exception's message.
            if (body.Length > 0)
                return new HttpResponse(NetworkResult.Error, body, (int)answer.StatusCode);
            answer.EnsureSuccessStatusCode();
            return HttpResponse.Error;
        }
        catch (OperationCanceledException) when (stalled.IsCancellationRequested)
        {
            return Fail(new TimeoutException($"No progress for {StallTime.TotalSeconds} s: {SecretMask.Hide(requestData.Uri)}"));
        }
        catch (Exception e)
        {
            return Fail(e);
        }
    }

    /// <summary>
    /// The request's time-out can lengthen the limit but not shorten it below StallSeconds: 10000
    /// ms gives 30 s, 45000 ms gives 45 s, and 0 or less sets no limit.
    /// </summary>
    private TimeSpan StallTime => requestData.Timeout > 0
        ? TimeSpan.FromMilliseconds(Math.Max(requestData.Timeout, StallSeconds * 1000))
        : Timeout.InfiniteTimeSpan;

    private HttpRequestMessage CreateMessage()
    {
        // GetUri throws on a malformed address; as this runs inside Perform's try, that too
        // becomes an error response.
        var message = new HttpRequestMessage(HttpMethod.Get, requestData.GetUri());
        message.Headers.ConnectionClose = true;
        // These are request headers only. A content type has to come through ContentType, because
        // this collection does not take content headers.
        foreach (var (name, value) in requestData.Headers ?? [])
            message.Headers.TryAddWithoutValidation(name, value);
        if (requestData.PostData is { } body)
        {
            message.Method = HttpMethod.Post;
            message.Content = new ByteArrayContent(body);
            message.Content.Headers.ContentType = MediaTypeHeaderValue.Parse(requestData.ContentType ?? FormEncoding);
        }
        return message;
    }

    private async Task<byte[]> ReadBody(HttpContent content, CancellationTokenSource stalled)
    {
        // Progress reports a total of -1 when the server states no length.
        long expected = content.Headers.ContentLength ?? -1;
        await using Stream stream = await content.ReadAsStreamAsync(stalled.Token);
        using var body = new MemoryStream();
        byte[] block = new byte[ReadBlock];
        int read;
        while ((read = await stream.ReadAsync(block, stalled.Token)) > 0)
        {
            // Each block that arrives restarts the countdown, so a slow transfer may take far
            // longer than the stall time as long as data keeps coming.
            stalled.CancelAfter(StallTime);
            // Checked before the block is stored, so the buffer never grows past the limit, even
            // when the server states no length or a wrong one.
            if (body.Length + read > CompressionUtils.LongestText)
                throw new InvalidDataException($"The answer has more than {CompressionUtils.LongestText} bytes");
            body.Write(block, 0, read);
            progress?.UpdateProgress(body.Length, expected);
        }
        return body.ToArray();
    }

    private static HttpResponse Fail(Exception failure)
    {
        NetLogger.Exception(failure);
        return new HttpResponse(NetworkResult.Error, failure, failure.Message);
    }

    private void Complete(HttpResponse response)
    {
        // A listener's exception is logged here; otherwise it would fault the task and come out of
        // Wait in a blocking Run.
        try
        {
            ResponseEvent?.Invoke(response);
        }
        catch (Exception e)
        {
            NetLogger.Exception(e);
        }
    }
}
