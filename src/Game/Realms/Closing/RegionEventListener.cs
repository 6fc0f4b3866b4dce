namespace Solvane.Game.Realms;

/// <summary>Warns those who come back to a region that is about to close.</summary>
public sealed class RegionEventListener(Component owner) : SystemEventListener(owner)
{
    public override void Start() => GameClient.Session?.SceneInitEvent.Add(OnSceneInit);

    public override void End() => GameClient.Session?.SceneInitEvent.Remove(OnSceneInit);

    private static void OnSceneInit(object? sender, EventArgs? args)
    {
        if (Player.GetCurrentPlayer() is { } player)
            HomeMove.Expect(player);
        RegionClosurePanel.CheckRealmClosure();
        UIController.Part<RegionMergeHUDPanel>()?.CheckForRealmShutdown();
    }
}
