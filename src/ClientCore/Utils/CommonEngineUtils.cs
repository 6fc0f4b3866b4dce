namespace Solvane.ClientCore.Utils;

/// <summary>What the core does with the engine as a whole.</summary>
public static class CommonEngineUtils
{
    /// <summary>Ends the running game and goes back to the loading scene, which begins the next one.</summary>
    public static void RestartGame()
    {
        if (GameClient.GetManager() is not GameManager { IsDisposed: false } manager || GameClient.IsShuttingDown())
            return;
        ActivityManager.GetActivityManager().ClearActivity();
        manager.GetInstanceManager()?.Reset();
        manager.GetGameSession()?.PreDispose();
        if (manager.GetNetworkHandler().ConnectionHandler.IsEnabled())
            manager.GetNetworkHandler().ConnectionHandler.DisableTcp();
        Scenes.Load(manager.GetSceneManager().GetLoadingSceneIndex());
    }
}
