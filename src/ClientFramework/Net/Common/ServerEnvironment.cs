/*
 * Tells the client which kind of server it works with, where that server is and how the client
 * states its own version. ServerEnvironment takes the values once in its constructor and keeps
 * them unchanged. Whether this is a development environment, and so which version text is given,
 * follows from the server type.
 */
namespace Solvane.ClientFramework.Net;

public enum ServerType
{
    Dev = 0,
    Staging = 1,
    Live = 2,
    Test = 3,
}

/// <summary>Which servers this client talks to.</summary>
public interface IServerEnvironment
{
    ServerType GetServerType();

    /// <summary>Scheme and host of the HTTP interface, without a trailing slash.</summary>
    string GetNetworkDestination();

    string GetAssetBundleExtension();

    bool IsDevEnvironment();

    string GetClientVersion();
}

public sealed class ServerEnvironment : IServerEnvironment
{
    private readonly ServerType serverType;
    private readonly string networkDestination;
    private readonly string assetBundleExtension;
    private readonly string? version;

    public ServerEnvironment(ServerType serverType, string networkDestination, string assetBundleExtension, string? version)
    {
        this.serverType = serverType;
        this.networkDestination = networkDestination;
        this.assetBundleExtension = assetBundleExtension;
        this.version = version;
        // A missing version is only reported and construction goes on, because GetClientVersion
        // uses the value for Live alone.
        if (string.IsNullOrEmpty(version))
            NetLogger.Warning("Server Environment Version is null or empty: " + version);
    }

    public ServerType GetServerType() => serverType;

    public string GetNetworkDestination() => networkDestination;

    public string GetAssetBundleExtension() => assetBundleExtension;

    public bool IsDevEnvironment() => serverType != ServerType.Live;

    /// <summary>
    /// Dev, Staging and Test give "dev" whatever the version is; Live with "1.4" gives "v1.4".
    /// </summary>
    public string GetClientVersion() => IsDevEnvironment() ? "dev" : "v" + version;
}
