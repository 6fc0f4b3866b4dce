namespace Solvane.ClientCore.Session;

/// <summary>What the client itself takes from the configuration when it arrives.</summary>
public static class ClientConfigDefines
{
    /// <summary>Whether the loading of content bundles is logged.</summary>
    public static bool VerboseAssetBundleLogging { get; private set; }

    public static void Init(ServerConfig config) => VerboseAssetBundleLogging = ServerConfigKeys.VerboseAssetBundleLogging.Read(config);
}
