namespace Solvane.Tests;

/// <summary>Keeps HTTP requests until the test answers them.</summary>
public sealed class FakeTransport : IHttpHandler
{
    public List<HttpRequestData> Waiting { get; } = [];

    /// <summary>How often the client has thought that its network may be another one.</summary>
    public int Networks { get; private set; }

    public void QueueHttpRequest(HttpRequestData requestData) => Waiting.Add(requestData);

    public void QueueHttpRequest(HttpRequestData requestData, IStreamProgress? progress)
    {
        Waiting.Add(requestData);
        progress?.UpdateProgress(1, 2);
    }

    public void ForgetConnections() => Networks++;

    /// <summary>Answers the oldest request with this body, or with a failure.</summary>
    public void Answer(string? body)
    {
        HttpRequestData request = Waiting[0];
        Waiting.RemoveAt(0);
        request.HandleResponse(body == null ? HttpResponse.Error : new HttpResponse(NetworkResult.Success, FileUtils.GetBytes(body)));
        FrameworkHost.Frame();
    }

    public void Dispose() => Waiting.Clear();
}
