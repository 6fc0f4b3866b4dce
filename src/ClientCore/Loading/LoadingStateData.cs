namespace Solvane.ClientCore.Loading;

/// <summary>What one run of the loading steps gathers, and hands over to the session at its end.</summary>
public sealed class LoadingStateData(LoadingManager loadingManager)
{
    public GameManager GameManager => loadingManager.GameManager;

    /// <summary>What the server told of itself and its content.</summary>
    public HttpVersionResponse? VersionResponse { get; set; }

    public ServerConfig? Config { get; set; }

    /// <summary>The signed-in player.</summary>
    public Player? Player { get; set; }

    /// <summary>The server second in which the player was as loaded; what was told before is contained in it.</summary>
    public long PlayerRequestTime { get; set; }
}
