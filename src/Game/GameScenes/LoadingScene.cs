namespace Solvane.Game.GameScenes;

/// <summary>Starts a session, shows how it loads, and goes on to the game.</summary>
public sealed partial class LoadingScene : SolvaneScene
{
    /// <summary>The scene that follows.</summary>
    [Wired] private string levelName = "";

    private CoreGameSession? session;

    public override SceneState GetState() => SceneState.Loading;

    protected override void SceneAwake()
    {
        GameManager.Instance.StartGame();
        session = GameManager.Instance.GetGameSession()!;
        session.GetLoadingManager()!.LoadingCompleted.Add(OnLoadingCompleted);
    }

    // A frame later, so that the scene is seen before the work begins.
    protected override void SceneStart() => MessageQueue.InvokeAction(() =>
    {
        session!.LoadGame();
        // The rules of marches need the ground before the map is opened.
        GameManager.Instance.GetInstanceManager()?.WorldMapCacheManager.GetDefaultWorldMapCache().LoadWorldMap();
    });

    private void OnLoadingCompleted(object? sender, LoadingStateEvent args)
    {
        FrameworkLogger.Message($"Loading Completed [{levelName}]");
        Scenes.LoadAsync(levelName);
    }
}
