namespace Solvane.GameModel.Session;

/// <summary>What the configuration says about the client itself.</summary>
public static class ClientConfigDefines
{
    /// <summary>Whether the loading of content bundles is logged.</summary>
    public static bool VerboseAssetBundleLogging => ServerConfigKeys.VerboseAssetBundleLogging.Value;
}
