namespace Solvane.ClientCore.UI;

/// <summary>Begins a session as soon as its scene is there, and goes on once the game is loaded.</summary>
public abstract class CoreLoadingScene : CoreCanvasScene
{
    /// <summary>The scene is seen before the work begins.</summary>
    [Wired] private bool delayLoading = true;

    protected CoreGameSession? Session { get; private set; }

    public override SceneState GetState() => SceneState.Loading;

    protected virtual void LoadGame() => Session!.LoadGame();

    protected abstract void LoadGameScene();

    protected override void SceneAwake()
    {
        GameManager.Instance.StartGame();
        Session = GameManager.Instance.GetGameSession()!;
        Session.GetLoadingManager()!.LoadingCompleted.Add((_, _) => LoadGameScene());
    }

    protected override void SceneStart()
    {
        if (delayLoading)
            MessageQueue.InvokeAction(LoadGame);
        else
            LoadGame();
    }
}
