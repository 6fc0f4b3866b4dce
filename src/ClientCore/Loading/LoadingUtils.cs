namespace Solvane.ClientCore.Loading;

public static class LoadingUtils
{
    /// <summary>The configuration of this run, or else the session's.</summary>
    public static ServerConfig? GetServerConfig(LoadingStateData state) => state.Config ?? state.GameManager.GetGameSession()?.GetServerConfig();
}
