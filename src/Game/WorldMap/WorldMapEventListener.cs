namespace Solvane.Game.WorldMap;

/// <summary>Has the server tell what happens in the viewed realm, and changes the map with it.</summary>
public sealed partial class WorldMapEventListener(WorldMapController controller) : CoreWorldMapEventListener
{
    private long watchedRealm;

    private static RealmWatcher? Watcher => GameClient.Session?.GetWatcherManager()?.RealmWatcher;

    public override void OnEnableWorld()
    {
        watchedRealm = controller.GetViewingRealm();
        Watcher?.Watch(watchedRealm);
    }

    public override void OnDisableWorld()
    {
        if (watchedRealm > 0)
            Watcher?.Unwatch(watchedRealm);
        watchedRealm = 0;
    }
}
