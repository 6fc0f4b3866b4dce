namespace Solvane.Game.GameScenes;

/// <summary>Starts a session, shows how it loads, and goes on to the game when both the splash and the loading are over.</summary>
public sealed class LoadingScene : CoreLoadingScene, IPictureScene
{
    [Wired] private ResourceManager? resourceManager;

    /// <summary>The scene that follows.</summary>
    [Wired] private string levelName = "";
    [Wired] private SplashScreen splashPanel = null!;
    [Wired] private DisplayLoadProgress loadingProgress = null!;

    /// <summary>The largest pictures of the scene that follows.</summary>
    [Wired] private List<Sprite> nextPictures = [];

    private bool splashEnded;
    private bool loadComplete;
    private int awaitedPictures;

    public LoadingScene() => Windows = new SceneWindows(this);

    /// <summary>For those who are not let in.</summary>
    public SceneWindows Windows { get; }

    public ResourceManager? Pictures => resourceManager;

    /// <summary>Null while another scene is shown.</summary>
    public static LoadingScene? Get() => Current as LoadingScene;

    protected override void SceneAwake()
    {
        SharedPushNotificationUtils.CancelAllNotifications();
        SharedPushNotificationUtils.CancelAllScheduledNotifications();
        base.SceneAwake();
        // A new attempt does not go on with what was loaded before.
        Session!.GetLoadingManager()!.LoadingStateChanged.Add((_, step) => loadComplete = step.loadingState == LoadingState.Complete);
    }

    protected override void SceneStart()
    {
        base.SceneStart();
        if (GameManager.Instance.GetSceneManager().GameSceneLoadedCount == 0)
        {
            splashPanel.Play(OnSplashEnded);
            return;
        }

        // A player who has played already wants to go on.
        splashPanel.Object.SetActive(false);
        OnSplashEnded();
    }

    protected override void LoadGame()
    {
        base.LoadGame();
        // The rules of marches need the ground before the map is opened.
        GameManager.Instance.GetInstanceManager()?.WorldMapCacheManager.GetDefaultWorldMapCache().LoadWorldMap();
    }

    protected override void LoadGameScene()
    {
        loadComplete = true;
        LogUtils.Log($"Loading Completed [{levelName}]");
        if (CityBackgroundLoader.QualityFor(Application.MemoryMegabytes) != CityBackgroundLoader.HighQuality)
            return;
        // The first frame of the next scene would read those that are still missing, and stand as long. After a reload, some of the
        // first attempt may still be awaited.
        awaitedPictures += nextPictures.Count;
        nextPictures.ForEach(picture => picture.ReadAhead(() => awaitedPictures--));
    }

    /// <summary>
    /// By now all news of this frame have arrived. A session that has ended is not entered: the player reads why, and loads again. If the
    /// scene went while that is open, it would count as read.
    /// </summary>
    protected override void HandleLateFrame()
    {
        if (splashEnded && loadComplete && awaitedPictures == 0 && GameManager.Instance.GetNetworkHandler().ConnectionHandler.IsEnabled())
            Scenes.LoadAsync(levelName);
    }

    private void OnSplashEnded()
    {
        splashEnded = true;
        loadingProgress.SetShowProgress(true);
    }
}
