namespace Solvane.Game.Realms;

/// <summary>Warns those who come back to a region that is about to close, or are there when it is announced.</summary>
public sealed class RegionEventListener(Component owner) : SystemEventListener(owner)
{
    public override void Start()
    {
        // What has happened during loading is made up for when the scene begins, and the home may arrive with it.
        CoreGameSession.OnPlayerInit(HomeMove.Expect);
        Listen(GameClient.Session?.SceneInitEvent, OnSceneInit);
        Listen(CoreGameSession.Current?.NetworkEventHandler.RealmEvents, OnRealmEvent);
    }

    private static void OnSceneInit(object? sender, EventArgs? args)
    {
        RegionClosurePanel.CheckRealmClosure();
        UIController.Part<RegionMergeHUDPanel>()?.CheckForRealmShutdown();
    }

    private static void OnRealmEvent(object? sender, NetworkRealmEventArgs args)
    {
        if (args.realmEvent.data is not Realm told || RealmController.Get()?.GetRealmCache(told.UniqueId, autoRequestRealm: false)
            is not { Realm: { } realm } cache)
            return;
        (realm.Shutdown, realm.ShutdownTime) = (told.Shutdown, told.ShutdownTime);
        cache.SetRealm(realm);
        if (!RegionUtils.IsOwn(realm))
            return;
        UIController.Part<RegionMergeHUDPanel>()?.CheckForRealmShutdown();
        if (realm.Shutdown)
            RegionClosurePanel.Warn(realm);
    }
}
