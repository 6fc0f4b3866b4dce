using System.Net.Http.Headers;

namespace Solvane.Engine;

/// <summary>
/// One HTTP request. Its answer is whole in memory once it is done. There is no limit on the whole time, only on time without progress.
/// </summary>
public sealed class WebRequest(string method, string address) : IOperation, IDisposable
{
    private const int ConnectionsPerServer = 4;

    /// <summary>A server that never ends its answer would otherwise fill the memory.</summary>
    private const int LongestAnswer = 512 << 20;

    private const int ChunkSize = 32 * 1024;

    private static volatile Lazy<HttpClient> client = new(CreateClient);

    private readonly CancellationTokenSource end = new();
    private long received;
    private long expected;
    private volatile bool isDone;
    private bool isSent;
    private volatile bool isAborted;

    public string Method { get; } = method;

    public string Address { get; } = address;

    public byte[]? Body { get; set; }

    public string? ContentType { get; set; }

    /// <summary>Headers to send.</summary>
    public Headers Headers { get; } = new();

    /// <summary>Headers of the answer, once done.</summary>
    public Headers AnswerHeaders { get; } = new();

    /// <summary>Gives up after so many seconds without any progress; 0 waits for ever.</summary>
    public float StallSeconds { get; set; }

    /// <summary>A longer answer ends the request.</summary>
    public long MostBytes { get; set; } = LongestAnswer;

    /// <summary>Bytes received so far.</summary>
    public long Received => Interlocked.Read(ref received);

    public WebResult Result { get; private set; }

    /// <summary>The answer's status code, 0 without an answer.</summary>
    public int Code { get; private set; }

    public string Error { get; private set; } = "";

    /// <summary>The answer's body, also that of a refusal; null without an answer.</summary>
    public byte[]? Data { get; private set; }

    public bool IsDone => isDone;

    public float Progress => isDone ? 1 : Interlocked.Read(ref expected) is > 0 and var all ? Math.Min(1, (float)Received / all) : 0;

    /// <summary>
    /// The network may be another one now. Connections that were kept from the last one would swallow the next requests without a word.
    /// </summary>
    public static void ForgetConnections() => client = new Lazy<HttpClient>(CreateClient);

    public void Send()
    {
        if (isSent || isDone)
            return;
        isSent = true;
        _ = Task.Run(RunAsync);
    }

    /// <summary>From now on gives up after so many seconds without any progress.</summary>
    public void Limit(float seconds)
    {
        StallSeconds = seconds;
        Touch();
    }

    public void Abort()
    {
        if (isDone)
            return;
        isAborted = true;
        if (isSent)
            end.Cancel();
        else
            Finish(WebResult.ConnectionError, "Aborted.");
    }

    /// <summary>Ends the request if it is still under way.</summary>
    public void Dispose() => Abort();

    private static HttpClient CreateClient() => new(new SocketsHttpHandler
    {
        MaxConnectionsPerServer = ConnectionsPerServer,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    private async Task RunAsync()
    {
        try
        {
            using var request = CreateMessage();
            Touch();
            using var answer = await client.Value.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, end.Token);
            Code = (int)answer.StatusCode;
            ReadHeaders(answer.Headers);
            ReadHeaders(answer.Content.Headers);
            Interlocked.Exchange(ref expected, answer.Content.Headers.ContentLength ?? 0);
            Data = await ReadBodyAsync(answer.Content);
            if (Code >= 400)
                Finish(WebResult.ProtocolError, $"{Code} {answer.ReasonPhrase}");
            else
                Finish(WebResult.Success, "");
        }
        catch (OperationCanceledException)
        {
            Finish(WebResult.ConnectionError, isAborted ? "Aborted." : $"No progress for {StallSeconds} seconds.");
        }
        catch (Exception e) when (e is HttpRequestException or IOException)
        {
            Finish(WebResult.ConnectionError, e.InnerException?.Message ?? e.Message);
        }
        catch (Exception e)
        {
            // Nobody awaits this task, so an error that is not caught here would leave the caller waiting for ever.
            Finish(WebResult.ConnectionError, $"{Method} {Address} cannot be sent: {e.Message}");
        }
    }

    private HttpRequestMessage CreateMessage()
    {
        var request = new HttpRequestMessage(new HttpMethod(Method), Address);
        if (Body != null)
        {
            request.Content = new WatchedContent(Body, ChunkSize, Touch);
            if (ContentType != null)
                request.Content.Headers.ContentType = MediaTypeHeaderValue.Parse(ContentType);
        }

        foreach (var name in Headers.Names)
        {
            if (!request.Headers.TryAddWithoutValidation(name, Headers[name]))
                request.Content?.Headers.TryAddWithoutValidation(name, Headers[name]);
        }

        return request;
    }

    private async Task<byte[]> ReadBodyAsync(HttpContent content)
    {
        using var body = new MemoryStream();
        await using var source = await content.ReadAsStreamAsync(end.Token);
        var chunk = new byte[ChunkSize];
        int count;
        while ((count = await source.ReadAsync(chunk, end.Token)) > 0)
        {
            if (body.Length + count > MostBytes)
                throw new IOException($"The answer has more than {MostBytes} bytes.");
            body.Write(chunk, 0, count);
            Interlocked.Add(ref received, count);
            Touch();
        }

        return body.ToArray();
    }

    private void ReadHeaders(HttpHeaders headers)
    {
        foreach (var (name, values) in headers)
            AnswerHeaders[name] = string.Join(", ", values);
    }

    /// <summary>There was progress, so the time without any starts anew.</summary>
    private void Touch()
    {
        if (StallSeconds > 0)
            end.CancelAfter(TimeSpan.FromSeconds(StallSeconds));
    }

    private void Finish(WebResult result, string error)
    {
        (Result, Error) = (result, error);
        isDone = true;
    }

    /// <summary>A body that tells whenever a piece of it is on its way.</summary>
    private sealed class WatchedContent(byte[] bytes, int chunk, Action progress) : HttpContent
    {
        protected override async Task SerializeToStreamAsync(Stream stream, System.Net.TransportContext? context)
        {
            for (var at = 0; at < bytes.Length; at += chunk)
            {
                await stream.WriteAsync(bytes.AsMemory(at, Math.Min(chunk, bytes.Length - at)));
                progress();
            }
        }

        protected override bool TryComputeLength(out long length)
        {
            length = bytes.Length;
            return true;
        }
    }
}
