/*
 * Holds the outcome of an HTTP request and hands it to listeners as event arguments. A response
 * carries either a body and status or an exception and its message, depending on the constructor;
 * the other pair stays null or 0. Nothing can be set afterwards, so the static instances can be
 * shared.
 */
namespace Solvane.ClientFramework.Net;

public enum NetworkResult
{
    Success = 0,
    Error = 1,
    Cancelled = 2,
    TimedOut = 3,
}

/// <summary>How an HTTP request ended.</summary>
public sealed class HttpResponse
{
    public static readonly HttpResponse Error = new(NetworkResult.Error);
    public static readonly HttpResponse Cancelled = new(NetworkResult.Cancelled);

    /// <summary>
    /// HttpRequest passes no status on success, so a ResponseCode of 0 does not mean failure;
    /// Result decides.
    /// </summary>
    public HttpResponse(NetworkResult result, byte[]? data = null, int responseCode = 0) =>
        (Result, Data, ResponseCode) = (result, data, responseCode);

    public HttpResponse(NetworkResult result, Exception exception, string message) =>
        (Result, Exception, Message) = (result, exception, message);

    public Exception? Exception { get; }

    public string? Message { get; }

    public NetworkResult Result { get; }

    public byte[]? Data { get; }

    /// <summary>The HTTP status; 0 when unknown.</summary>
    public int ResponseCode { get; }
}

public sealed class HttpEventArgs(HttpResponse response) : EventArgs
{
    public HttpResponse Response { get; } = response;

    /// <summary>The body as text, or null without one.</summary>
    public static string? GetText(EventArgs? args) => FileUtils.GetString((args as HttpEventArgs)?.Response.Data);
}
