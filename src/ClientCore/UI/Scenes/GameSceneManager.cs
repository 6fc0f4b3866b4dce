namespace Solvane.ClientCore.UI;

/// <summary>Knows the current scene and those that are loaded, and passes on what their roots tell.</summary>
public sealed class GameSceneManager
{
    private readonly List<IScene> loadedScenes = [];
    private IScene? scene;
    private int? loadingSceneIndex;

    /// <summary>A scene has run its first frame.</summary>
    public event SceneEvent? SceneStartEvent;

    /// <summary>How many scenes to play in have started in this run.</summary>
    public int GameSceneLoadedCount { get; private set; }

    /// <summary>Whether changes of scene are spread over frames.</summary>
    public static bool LoadGameScenesAsync() => ServerConfigKeys.LoadScenesAsync.Read(LoadingUtils.GetServerConfig());

    /// <summary>The scene that was registered last; it may be gone already.</summary>
    public IScene? GetScene() => scene;

    /// <summary>Makes a scene the current one and follows it.</summary>
    public void SetScene(IScene? newScene)
    {
        // Its windows are gone with it.
        if (scene != null)
            ActivityManager.GetActivityManager().ClearActivity();
        scene = newScene;
        if (newScene == null)
            return;
        newScene.SceneAwakeEvent -= OnSceneAwake;
        newScene.SceneAwakeEvent += OnSceneAwake;
        newScene.SceneStartEvent -= OnSceneStart;
        newScene.SceneStartEvent += OnSceneStart;
        newScene.SceneDestroyEvent -= OnSceneDestroy;
        newScene.SceneDestroyEvent += OnSceneDestroy;
    }

    /// <summary>The number of the scene that a restart goes back to.</summary>
    public int GetLoadingSceneIndex() => loadingSceneIndex ?? 0;

    public IScene? GetLoadedScene(SceneState state) => loadedScenes.Find(one => one.GetState() == state);

    public bool IsLoaded(SceneState state) => GetLoadedScene(state) != null;

    private void OnSceneAwake(IScene awake)
    {
        if (loadedScenes.Contains(awake))
            LogUtils.LogWarning("Scene was already loaded: " + awake.GetState());
        else
            loadedScenes.Add(awake);
    }

    private void OnSceneStart(IScene started)
    {
        SceneStartEvent?.Invoke(started);
        switch (started.GetState())
        {
            case SceneState.Loading when loadingSceneIndex == null:
                int index = started.GetSceneIndex();
                if (index < 0)
                    LogUtils.LogWarning("Loaded Scene was not enabled in build settings");
                else
                    loadingSceneIndex = index;
                break;

            case SceneState.Game or SceneState.Minigame or SceneState.TitanBattle:
                GameSceneLoadedCount++;
                break;
        }
    }

    private void OnSceneDestroy(IScene destroyed) => loadedScenes.Remove(destroyed);
}
