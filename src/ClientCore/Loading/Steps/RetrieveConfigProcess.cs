/*
 * Posts a request for the server's configuration and stores the parsed values in the loading
 * state. Execute sends it through the base class, Read moves the answer to a worker, and Parse
 * returns to the main thread to store the result or to fail.
 */
namespace Solvane.ClientCore.Loading;

/// <summary>Fetches the values that the server tunes.</summary>
public sealed class RetrieveConfigProcess : HttpProcess
{
    /// <summary>The server wants a body, even if it says nothing.</summary>
    private const string NoParameters = "&";

    private LoadingStateData state = null!;

    public override LoadingState State => LoadingState.Config;

    public override void Execute(LoadingStateData runState)
    {
        state = runState;
        Ask(runState, CreateRequest(runState.GameManager, WireWords.Config, NoParameters));
    }

    protected override void Read(HttpEventArgs answer) => OnWorker(() => Parse(HttpEventArgs.GetText(answer)));

    private void Parse(string? text)
    {
        if (JsonUtils.ConvertToJsonData(text) is not { } json)
        {
            OnMainThread(() => Fail("Invalid Response"));
            return;
        }

        JsonResponse response = state.GameManager.GetNetworkHandler().JsonResponseHandler.HandleResponse(json)!;
        if (!response.Success)
        {
            // For an error that ends the session this step neither fails nor completes, as the
            // reply handler has already acted on it.
            if (!EndsSession(response))
                OnMainThread(() => Fail("Invalid config response"));
            return;
        }

        var config = new ServerConfig();
        SharedJsonConfig.TryParse(config, json);
        OnMainThread(() =>
        {
            // Stored before Complete, so that the steps that follow find the values.
            state.Config = config;
            Complete();
        });
    }
}
