namespace Solvane.ClientCore.Loading;

/// <summary>Asks the server something before there is a link.</summary>
public abstract class HttpProcess : AbstractLoadingProcess
{
    private HttpRequestData? request;

    public override int MaxRetries => 3;

    protected abstract void Read(HttpEventArgs answer);

    /// <summary>The reply handler has ended the session for this error, and whoever tells the player why decides what follows.</summary>
    protected static bool EndsSession(JsonResponse response) =>
        response.Error != Error.None && ErrorUtils.IsDesyncError((int)response.Error);

    /// <summary>A form for the server's address for this question.</summary>
    protected static HttpRequestData CreateRequest(GameManager manager, string verb, string form) => new(
        manager.GetGameInformationProvider()!.GetServerEnvironment().GetNetworkDestination() + CommandInterface.Auth + verb,
        FileUtils.GetBytes(form));

    protected void Ask(LoadingStateData state, HttpRequestData question)
    {
        if (state.GameManager.GetNetworkHandler().HttpHandler is not { } http)
        {
            Fail("No http handler found");
            return;
        }

        request = question;
        request.ResponseEvent += OnResponse;
        http.QueueHttpRequest(request);
    }

    protected override void Cleanup()
    {
        if (request != null)
            request.ResponseEvent -= OnResponse;
    }

    private void OnResponse(object? sender, HttpEventArgs args)
    {
        if (IsRunning)
            Read(args);
    }
}
