/*
 * Runs each request at once through an HttpRequest of its own, so there is nothing to keep or to
 * dispose.
 */
namespace Solvane.Tests;

/// <summary>Performs the client's HTTP requests for real.</summary>
public sealed class PlainHttp : IHttpHandler
{
    public void QueueHttpRequest(HttpRequestData requestData) => QueueHttpRequest(requestData, null);

    public void QueueHttpRequest(HttpRequestData requestData, IStreamProgress? progress) => new HttpRequest(requestData, progress).Run();

    public void Dispose()
    {
    }
}
