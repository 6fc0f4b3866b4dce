/*
 * Answers the three POST requests a client makes before it opens the link, each with a JSON reply
 * stamped with the store's time. The private Map wraps each handler: it reads the body as a form
 * and turns refusals and database faults into failure replies. Version and Config only report,
 * while Device enters the player in the store and issues the login code that goes out together
 * with the link's address.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Microsoft.Data.Sqlite;
using HttpRequest = Microsoft.AspNetCore.Http.HttpRequest;

namespace Solvane.LocalServer.Protocol;

/// <summary>What clients ask over HTTP before they open the link: versions, configuration, and who they are.</summary>
internal sealed class AuthEndpoints(
    ServerOptions options, GameStore store, ContentFiles content, LoginCodes loginCodes, string linkAddress, LimitedLog log)
{
    /// <summary>No device has keys of so many letters. Each new pair is stored, and anybody can come with as many as they like.</summary>
    private const int LongestDevice = 1000;

    public void Map(IEndpointRouteBuilder routes)
    {
        Map(routes, WireWords.Version, Version);
        Map(routes, WireWords.Config, (_, _) => Config());
        Map(routes, LinkWords.Device, (_, form) => Device(form));
    }

    /// <summary>
    /// Failures go out with HTTP status 200, too; the client learns of them from the reply itself.
    /// Other kinds of exception are not caught here.
    /// </summary>
    private void Map(IEndpointRouteBuilder routes, string verb, Func<HttpRequest, FormParameters, ServerReply> answer) =>
        routes.MapPost(CommandInterface.Auth + verb, async (HttpRequest request) =>
        {
            using var body = new StreamReader(request.Body);
            string form = await body.ReadToEndAsync();
            ServerReply reply;
            try
            {
                // The form is built inside the try, so that a RefusedException thrown while it is
                // read is answered like one from the handler.
                reply = answer(request, new FormParameters(form));
            }
            catch (RefusedException refusal)
            {
                reply = ServerReply.Failure(refusal.Error, refusal.Message);
            }
            catch (SqliteException fault)
            {
                log.MessageLogError($"Server: {store.Explain(fault).Message}");
                reply = ServerReply.Failure(Error.DatabaseError, fault.Message);
            }
            return Results.Text(reply.ToJson(store.Now), "application/json");
        });

    private ServerReply Version(HttpRequest request, FormParameters form)
    {
        if (Outdated(form) is { } refusal)
            return refusal;
        // A client that names no protocol counts as LinkProtocol.First. One with a higher number
        // than the server's passes, and finds the server's number in the reply.
        if (form.Int(LinkWords.Protocol, LinkProtocol.First) < options.Protocol)
            return ServerReply.Failure(Error.UpdateRequired, "This server needs a newer version of the game.");
        // The address is made from the request, so it has the host and port by which this client
        // came.
        JsonData data = content.Describe($"{request.Scheme}://{request.Host}", form.Text(LinkWords.Language, ContentFiles.DefaultLanguage));
        data[WireWords.Version] = options.Version;
        data[LinkWords.Protocol] = options.Protocol;
        data[WireWords.Maintenance] = options.Switches.Maintenance;
        data[WireWords.PvpDisabled] = options.Switches.PvpDisabledUntil;
        return ServerReply.Success(data);
    }

    /// <summary>
    /// Looks at neither the client's version nor the switches, so it answers during maintenance as
    /// well.
    /// </summary>
    private ServerReply Config()
    {
        JsonData config = content.ServerConfig();
        // Only the older pages of sales have pictures for festivals.
        if (Festivals.Find(store.Now) != null)
            ServerConfigKeys.SolvaneForceOldSalePanel.Write(config, true);
        return ServerReply.Success(config);
    }

    private ServerReply Device(FormParameters form)
    {
        // Version only reports maintenance; here the switches can refuse. Both checks come before
        // anything is stored.
        if ((Outdated(form) ?? options.Switches.Refusal()) is { } refusal)
            return refusal;
        string language = content.Offer(form.Text(LinkWords.Language, ContentFiles.DefaultLanguage));
        (string key, string hardware) = (form.Text(LinkWords.LoginKey), form.Text(LinkWords.LoginHwid));
        // Key and hardware count together: 1000 letters pass, 1001 are refused before the store is
        // changed.
        if (key.Length + hardware.Length > LongestDevice)
            return ServerReply.Failure(Error.SecurityLimit, "No device is called so.");
        // CallRunner.Begin stores this same text from the Visitor, and FindDevice is compared with
        // it. Built in another way, it would make known devices look like strange ones.
        string device = $"{key} {hardware}";
        long player = store.Change(change =>
        {
            long entered = change.Players.Enter(key, hardware);
            // Whoever plays may choose another language at any time. A device that had the player before has to begin anew first.
            if (change.Players.FindDevice(entered) == device)
                PlayerLanguages.Set(change, entered, language);
            return entered;
        });
        // For a device that did not have the player before, the language is not set above; it
        // travels in the Visitor behind the login code.
        return ServerReply.Success(new JsonData
        {
            [LinkWords.Server] = linkAddress,
            [LinkWords.LoginCode] = loginCodes.Issue(new(player, device, language)),
        });
    }

    /// <summary>
    /// Null lets the client go on, as it does whenever the switches require no version. The
    /// switches are read anew for each request.
    /// </summary>
    private ServerReply? Outdated(FormParameters form) =>
        options.Switches.RequiredClientVersion is { } required
        && !VersionReader.IsVersionValid(required, form.Text(LinkWords.ClientVersion, ""))
            ? ServerReply.Failure(Error.UpdateRequired, $"This server needs version {required} of the game.")
            : null;
}
