namespace Solvane.ClientFramework.Net;

/// <summary>One HTTP request: a POST when it has a body, else a GET. Its answer comes on the main thread.</summary>
public sealed class HttpRequestData
{
    public static readonly int DefaultNetworkTimeout = 10_000;

    public HttpRequestData(string uri, byte[]? postData = null, string? contentType = null)
        : this(uri, postData, DefaultNetworkTimeout, contentType)
    {
    }

    public HttpRequestData(string uri, byte[]? postData, int timeout, string? contentType) =>
        (Uri, PostData, Timeout, ContentType) = (uri, postData, timeout, contentType);

    public event EventHandler<HttpEventArgs>? ResponseEvent;

    public string Uri { get; }

    public byte[]? PostData { get; }

    /// <summary>The body's type; form encoding when there is none.</summary>
    public string? ContentType { get; }

    public Dictionary<string, string>? Headers { get; set; }

    /// <summary>Milliseconds; 0 or less lets a request take as long as it likes.</summary>
    public int Timeout { get; }

    /// <summary>The address; a malformed one fails here.</summary>
    public Uri GetUri() => new(Uri, UriKind.Absolute);

    public void HandleResponse(HttpResponse response) =>
        MessageHandler.InvokeGenericSafe(ref ResponseEvent, this, new HttpEventArgs(response));
}
