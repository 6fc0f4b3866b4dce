namespace Solvane.Game.Realms;

/// <summary>Warns those who come back to a region that is about to close.</summary>
public sealed class RegionEventListener(Component owner) : SystemEventListener(owner)
{
    public override void Start()
    {
        // What has happened during loading is made up for when the scene begins, and the home may arrive with it.
        CoreGameSession.OnPlayerInit(HomeMove.Expect);
        Listen(GameClient.Session?.SceneInitEvent, OnSceneInit);
    }

    private static void OnSceneInit(object? sender, EventArgs? args)
    {
        RegionClosurePanel.CheckRealmClosure();
        UIController.Part<RegionMergeHUDPanel>()?.CheckForRealmShutdown();
    }
}
