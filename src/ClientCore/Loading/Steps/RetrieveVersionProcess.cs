/*
 * Asks the server for its content version and decides whether this client may go on. Execute posts
 * the client's language, version and platform; Read sorts the answer into failures and a success,
 * which goes to Take. Take sets the clock, checks the version data and stores it in the loading
 * state, where UpdateProcess needs it. A refusal goes through ThrowDesync, and the step then
 * neither completes nor fails by itself.
 */
using System.Net;

namespace Solvane.ClientCore.Loading;

/// <summary>Learns which content the server expects, and its time.</summary>
public sealed class RetrieveVersionProcess : HttpProcess
{
    private LoadingStateData state = null!;

    public override LoadingState State => LoadingState.Version;

    private NetworkHandler Network => state.GameManager.GetNetworkHandler();

    public static HttpRequestData CreateRequest(GameManager manager)
    {
        GameInformation client = manager.GetGameInformationProvider()!;
        var form = new HttpPostParamBuilder();
        form.AddParam(LinkWords.Language, client.GetUserLanguageCode());
        form.AddParam(LinkWords.ClientVersion, client.GetServerEnvironment().GetClientVersion());
        form.AddParam(LinkWords.Platform, client.GetPlatform());
        // A client at the first protocol leaves the parameter out.
        if (client.Protocol > LinkProtocol.First)
            form.AddParam(LinkWords.Protocol, client.Protocol);
        return CreateRequest(manager, WireWords.Version, form.ToString());
    }

    public override void Execute(LoadingStateData runState)
    {
        state = runState;
        Ask(runState, CreateRequest(runState.GameManager));
    }

    protected override void Read(HttpEventArgs answer)
    {
        string? text = HttpEventArgs.GetText(answer);
        // Tested before the text is parsed, so that the message can carry the response code or the
        // server's own words.
        if (answer.Response.Result == NetworkResult.Error)
            Fail(Describe(answer.Response.ResponseCode, text));
        else if (JsonUtils.ConvertToJsonData(text) is not { } json)
            Fail("Invalid Response");
        else if (Network.JsonResponseHandler.HandleResponse(json) is not { } response)
            Fail("Invalid version response");
        else if (response.Success)
            Take(json, response.Time);
        else if (!EndsSession(response))
            Fail($"Invalid version response [error={response.Error}]");
    }

    private static string Describe(int code, string? text)
    {
        if (!string.IsNullOrEmpty(text))
            return "Invalid Version response: " + text;
        // Reached only without a text. Code 0 gives the general message, while 404 ends in
        // "NotFound", the name of the enum value.
        return code == 0 ? "Invalid Version Response" : "Invalid Http Response, response code: " + (HttpStatusCode)code;
    }

    private void Take(JsonData json, long time)
    {
        // A time of 0 or less must not reach the clock.
        if (time < 1)
        {
            Fail("Invalid time response: " + json.ToJson());
            return;
        }

        // Set ahead of the checks below, so a client that is turned away has the server's time as
        // well.
        TimerManager.Instance()?.SetServerTime(time);
        var version = new HttpVersionResponse(json.Get(LinkWords.Data));
        if (version.version == null)
        {
            Network.ThrowDesync(Error.ClientVersionMismatch);
            return;
        }

        if (version.maintenance)
        {
            Network.ThrowDesync(Error.ClientServerMaintenance);
            return;
        }

        GameInformation client = state.GameManager.GetGameInformationProvider()!;
        // The server must know at least the client's protocol: server 2 with client 3 is refused,
        // server 3 with client 2 goes on.
        if (version.protocol < client.Protocol)
        {
            Network.ThrowDesync(Error.InvalidVersion);
            return;
        }

        // Kept only after all checks have passed.
        state.VersionResponse = version;
        client.ServerVersion = version.version;
        Complete();
    }
}
