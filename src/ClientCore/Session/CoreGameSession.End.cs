namespace Solvane.ClientCore.Session;

/// <content>How a session ends: first what it does, when the game starts over, and then, when the next one begins, all of it.</content>
public abstract partial class CoreGameSession
{
    /// <summary>Stops everything that runs. The player stays, since windows may still look at them.</summary>
    public void PreDispose()
    {
        LanguageSwitch.LeaveToLoading();
        resourceProducer?.Dispose();
        gameManager.GetSceneManager().SceneStartEvent -= SceneChanged;
        loadingManager?.Dispose();
        player?.Controller?.Dispose();
        networkEventHandler.Dispose();
        chatManager?.Dispose();
        chatManager = null;
        watcherManager.Dispose();
        globalEvents.Clear();
        gameManager.GetNetworkStatistics().Detach();
    }

    public void Dispose()
    {
        if (IsDisposed)
            return;
        PreDispose();
        TimerManager.SetTimerManager(null);
        allianceSystemCache.ClearCache();
        playerCache.ClearCache();
        topListCache.ClearCache();
        netProcessor.Destroy(networkEventHandler);
        player?.Dispose();
        realmController.Dispose();
        SceneInitEvent.Clear();
        ServerConfigLoaded.Clear();
        sessionCounters.Clear();
        reconciler.Dispose();
        IsDisposed = true;
    }
}
