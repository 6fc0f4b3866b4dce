namespace Solvane.ClientFramework.Net;

/// <summary>Performs HTTP requests; each answer reaches its request's <see cref="HttpRequestData.HandleResponse"/> once.</summary>
public interface IHttpHandler : IDisposable
{
    void QueueHttpRequest(HttpRequestData requestData);

    void QueueHttpRequest(HttpRequestData requestData, IStreamProgress? progress);

    /// <summary>The network may be another one now, so the next requests need connections of their own.</summary>
    void ForgetConnections()
    {
    }
}
