namespace Solvane.ClientCore.Loading;

/// <summary>Asks the server something before there is a link.</summary>
public abstract class HttpProcess(string verb) : AbstractLoadingProcess
{
    private HttpRequestData? request;

    public override int MaxRetries => 3;

    protected abstract void Read(HttpEventArgs answer);

    /// <summary>The reply handler has ended the session for this error, and whoever tells the player why decides what follows.</summary>
    protected static bool EndsSession(JsonResponse response) =>
        response.Error != Error.None && ErrorUtils.IsDesyncError((int)response.Error);

    /// <summary>Sends the form to the server's address for this question.</summary>
    protected void Ask(LoadingStateData state, string form)
    {
        if (state.GameManager.GetNetworkHandler().HttpHandler is not { } http)
        {
            Fail("No http handler found");
            return;
        }

        string server = state.GameManager.GetGameInformationProvider()!.GetServerEnvironment().GetNetworkDestination();
        request = new HttpRequestData(server + CommandInterface.Auth + verb, FileUtils.GetBytes(form));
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
