using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http;
using HttpRequest = Microsoft.AspNetCore.Http.HttpRequest;

namespace Solvane.LocalServer.Protocol;

/// <summary>Refuses requests that no client of the game makes, and logs those that fail: the web server itself has no log.</summary>
internal sealed class RequestGuard(LimitedLog log)
{
    public async Task HandleAsync(HttpContext context, RequestDelegate next)
    {
        if (IsForeign(context.Request))
        {
            context.Response.StatusCode = StatusCodes.Status403Forbidden;
            return;
        }

        try
        {
            await next(context);
        }
        catch (BadHttpRequestException fault) when (!context.Response.HasStarted)
        {
            context.Response.StatusCode = fault.StatusCode;
        }
        catch (Exception fault) when (!HasLeft(context, fault))
        {
            log.MessageLogError($"Server: {context.Request.Method} {context.Request.Path} failed.");
            log.MessageLogException(fault);
            if (context.Response.HasStarted)
                throw;
            context.Response.StatusCode = StatusCodes.Status500InternalServerError;
        }
    }

    /// <summary>Whoever goes away in the middle of a question can be met by its reader first.</summary>
    private static bool HasLeft(HttpContext context, Exception fault) =>
        fault is ConnectionResetException || context.RequestAborted.IsCancellationRequested;

    /// <summary>Browsers name the page that makes a request. The game names none, and the server's own pages name the server.</summary>
    private static bool IsForeign(HttpRequest request) =>
        request.Headers.Origin is { Count: > 0 } origin && origin != $"{request.Scheme}://{request.Host}";
}
