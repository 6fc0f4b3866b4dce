namespace Solvane.ClientCore.Loading;

public static class LoadingUtils
{
    /// <summary>The server's configuration as soon as it is known: the session's, or while it loads the one of the running steps.</summary>
    public static ServerConfig? GetServerConfig() =>
        GameClient.Session?.GetServerConfig() ?? CoreGameSession.Current?.GetLoadingManager()?.GetLoadingStateData().Config;

    /// <summary>The configuration of this run, or else the session's.</summary>
    public static ServerConfig? GetServerConfig(LoadingStateData state) =>
        state.Config ?? state.GameManager.GetGameSession()?.GetServerConfig();
}
