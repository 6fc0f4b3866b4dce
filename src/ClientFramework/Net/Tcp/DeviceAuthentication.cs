/*
 * Builds the HTTP request by which a device asks where to connect, and reads the answer.
 * CreateRequest fills a form from the client's information and its server environment. Read looks
 * under data for the server and the login code, and splits the server into host and port.
 */
using System.Globalization;

namespace Solvane.ClientFramework.Net;

/// <summary>Where to connect and the code to log in with, as the server tells a device that it knows.</summary>
/// <param name="Host">The game server's name or address.</param>
/// <param name="Port">Its port.</param>
/// <param name="LoginCode">Good for one login.</param>
internal sealed record DeviceAuthentication(string Host, int Port, string LoginCode)
{
    public static HttpRequestData CreateRequest(IGameInformationProvider client)
    {
        IServerEnvironment server = client.GetServerEnvironment();
        var form = new HttpPostParamBuilder();
        form.AddParam(LinkWords.LoginHwid, client.GetDeviceUid());
        form.AddParam(LinkWords.LoginKey, client.GetLoginKey());
        form.AddParam(LinkWords.DeviceAgent, client.GetUserAgent());
        form.AddParam(LinkWords.Language, client.GetUserLanguageCode());
        form.AddParam(LinkWords.Platform, client.GetPlatform());
        form.AddParam(LinkWords.ClientVersion, server.GetClientVersion());
        // This id and the cloud key are left out altogether when null or empty, rather than sent
        // blank.
        if (client.GetSwrveId() is { Length: > 0 } swrveId)
            form.AddParam(LinkWords.SwrveId, swrveId);
        if (client.GetCloudKey() is { Length: > 0 } cloudKey)
            form.AddParam(LinkWords.CloudKey, cloudKey);
        // A clock reading that converts to zero or less is left out of the form.
        long localTime = CommonTimeUtils.ToUnixTimeTicks(TimerManager.Clock.GetLocalNow().DateTime.Ticks);
        if (localTime > 0)
            form.AddParam(LinkWords.ClientTime, localTime);
        string address = server.GetNetworkDestination() + CommandInterface.Auth + LinkWords.Device;
        return new HttpRequestData(address, FileUtils.GetBytes(form.ToString()));
    }

    /// <summary>Null when the answer lacks anything.</summary>
    public static DeviceAuthentication? Read(JsonData answer)
    {
        JsonData? data = answer.Get(LinkWords.Data);
        string? server = data.GetPropertyString(LinkWords.Server);
        string? code = data.GetPropertyString(LinkWords.LoginCode);
        // The last colon divides host from port, so "a:b:9000" gives host "a:b" and port 9000. A
        // missing server gives -1, which fails the check below.
        int colon = server?.LastIndexOf(':') ?? -1;
        // NumberStyles.None admits digits only, so a sign or a space fails, and ushort ends at
        // 65535: "game:70000" gives null.
        return code != null && colon >= 0
            && ushort.TryParse(server.AsSpan(colon + 1), NumberStyles.None, CultureInfo.InvariantCulture, out ushort port)
            ? new DeviceAuthentication(server![..colon], port, code)
            : null;
    }
}
