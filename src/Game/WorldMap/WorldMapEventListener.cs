namespace Solvane.Game.WorldMap;

/// <summary>Has the server tell what happens in the viewed realm, and changes what is known and what is shown with it.</summary>
public sealed partial class WorldMapEventListener(WorldMapController controller) : CoreWorldMapEventListener
{
    private const long NoAlliance = -1;

    private readonly HeardEvents heard = new();

    private static CoreGameSession? Session => GameClient.Session is CoreGameSession { IsDisposed: false } session ? session : null;

    private RealmCache? Cache => RealmCache.Get(controller.GetViewingRealm());

    public override void OnEnableWorld()
    {
        OnDisableWorld();
        long realm = controller.GetViewingRealm();
        Session?.GetWatcherManager()?.RealmWatcher.Watch(realm);
        heard.AtEnd(() => Session?.GetWatcherManager()?.RealmWatcher.Unwatch(realm));
        heard.Add(Session?.NetworkEventHandler.RealmEvents, (_, args) => OnRealmEvent(args.realmEvent));
        heard.Add(CorePlayerEvents.Get()?.AllianceEvent, OnAllianceEvent);
        heard.Add(CorePlayerEvents.Get()?.WorldMapEvent, OnWorldMapEvent);
        HearAtHome(CorePlayerEvents.Get()?.TerritoryNodeEvent, OnTerritoryNodeEvent);
        HearAtHome(CorePlayerEvents.Get()?.CityEvent, OnCityEvent);
        HearAtHome(CorePlayerEvents.Get()?.CityBuffEvent, OnCityBuffEvent);
        HearAtHome(CorePlayerEvents.Get()?.ItemEvent, OnItemEvent);
        HearAtHome(CorePlayerEvents.Get()?.TitleEvent, (_, _) => ShowOwner());
        HearAtHome(CorePlayerEvents.Get()?.WorldMapEvent, OnPlaceEvent);
        HearAtHome(CorePlayerEvents.Get()?.SecurableEvent, OnSecurableEvent);
        HearAtHome(Session?.NetProcessor.ChatEvents, OnChatReceived);
        HearAtHome(CorePlayerEvents.Get()?.NotificationEvent, OnNotification);
    }

    public override void OnDisableWorld() => heard.End();

    /// <summary>
    /// What is told of a tile of the player's own region means nothing while another one is looked at, which has the same tiles.
    /// </summary>
    private void HearAtHome<T>(EventSlot<T>? slot, EventHandler<T> handler) => heard.Add(slot, (sender, args) =>
    {
        if (!controller.GetWorldMapView().IsViewingOtherRealm())
            handler(sender, args);
    });

    /// <summary>
    /// Fetches the whole map again, since whose is what has changed. What is known already takes its new colours at once.
    /// </summary>
    private void ExpireWorldMap()
    {
        Cache?.Expire(clearCache: false);
        if (!controller.IsViewingWorldMap())
            return;
        controller.DeactivateCities();
        controller.TriggerTerritoryUpdate();
        controller.TriggerWorldUpdate();
    }

    private void OnAllianceEvent(object? sender, AllianceEventArgs args)
    {
        if (args.EventType is AllianceEventType.Join or AllianceEventType.Leave or AllianceEventType.Kicked or AllianceEventType.NameChanged
            or AllianceEventType.NapAdded or AllianceEventType.NapRemoved)
            ExpireWorldMap();
    }

    private void OnCityEvent(object? sender, CityEventArgs args)
    {
        City city = args.City;
        if (args.EventType is CityEventType.DestroyedHome or CityEventType.CityTeleported)
            AskAgain(Cache?.GetGridDataFromTile(args.PreviousX, args.PreviousY));
        switch (args.EventType)
        {
            case CityEventType.OutpostCreated or CityEventType.OutpostUpgraded or CityEventType.DemolishStart:
                controller.UpdateCity(
                    city.Owner ?? Player.GetCurrentPlayer()!, city, controller.GetCameraTile(),
                    spawn: args.EventType == CityEventType.OutpostCreated);
                break;
            case CityEventType.DemolishComplete:
                controller.RemoveCity(city, teleportAnimation: true);
                break;
            case CityEventType.DestroyedHome:
                controller.DestroyedCity(args.PreviousX, args.PreviousY);
                if (controller.IsViewingWorldMap())
                    controller.ZoomToHome();
                break;
            case CityEventType.DestroyedOutpost:
                controller.DestroyedCity(args.PreviousX, args.PreviousY);
                controller.RemoveCity(city, teleportAnimation: false);
                break;
            case CityEventType.CityTeleported when HudStateManager.GetHudState() == HudState.WorldMap:
                controller.ZoomToLocation(city);
                break;
        }
    }

    private void OnItemEvent(object? sender, ItemEventArgs args)
    {
        if (args is PlayerRenameEventArgs)
            ShowOwner();
    }

    /// <summary>The player's cities bear their owner's name and title.</summary>
    private void ShowOwner() => Player.GetCurrentPlayer()?.cities.ForEach(controller.UpdateShownCity);

    private void OnCityBuffEvent(object? sender, CityBuffEventArgs args)
    {
        // Under a shield a city locks no more than its own tile.
        if (args.CityBuffType == CityBuffType.Shield)
            Cache?.UpdateSurroundingTerritory(args.city.X, args.city.Y, NoAlliance, onlyStampCenter: true);
        controller.UpdateShownCity(args.city);
    }

    /// <summary>
    /// The player's alliance hears at once of its headquarters. Where one has come or gone, the land around has another owner too.
    /// </summary>
    private void OnTerritoryNodeEvent(object? sender, TerritoryNodeEventArgs args)
    {
        if (args.node is { } node && Cache?.GetGridDataFromTile(node.X, node.Y)?.GetTerritoryNodeAt(node.X, node.Y) is { } known)
        {
            (known.Level, known.Health) = (node.Level, node.Health);
            controller.UpdateTerritoryNode(known, controller.GetCameraTile(), spawn: false);
            return;
        }

        Cache?.Expire(clearCache: false);
        controller.TriggerWorldUpdate();
    }

    private void OnSecurableEvent(object? sender, SecurableEventArgs args)
    {
        if (args.eventType == SecurableEventType.LaunchNuke && args.GetSilo()?.GetLocation() is { } silo)
            controller.LaunchNuke(silo.X, silo.Y, args.GetTargetX(), args.GetTargetY());
        else if (args.eventType == SecurableEventType.SiloCaptured)
            SoundManager.instance?.PlayMissileSiloCapturedVoiceFX();
        else if (HudStateManager.GetHudState() == HudState.NuclearWorldView && SecurableController.Get()?.GetCurrentActiveSilo() == null)
            // An ally has fired the last missile while the player aimed it.
            HudStateManager.Get()?.SetState(HudState.WorldMap, animate: false);
    }

    /// <summary>The server announces missiles to all. The player's own one is on the screen already.</summary>
    private void OnChatReceived(object? sender, NetworkChatEventArgs args)
    {
        if (controller.Camera.IsCameraLocked() || MissileLaunch.Hear((Chat)args.chat) is not { } launch)
            return;
        controller.ShowLaunch(launch.From.X, launch.From.Y, launch.Target.X, launch.Target.Y);
        SoundManager.instance?.PlayMissileLaunchDetectedVoiceFX();
    }

    /// <summary>Whoever is hit by a missile hears of that before it is announced.</summary>
    private void OnNotification(object? sender, NotificationEventArgs args)
    {
        if (args is not SingleNotificationEventArgs { eventType: NotificationEventType.Added, notification: { } news }
            || news.GetSource() != NotificationSource.CityNuked)
            return;
        var hit = new CityNukedMiscNotification(news);
        controller.AwaitStrike(hit.targetX, hit.targetY);
    }

    private void OnWorldMapEvent(object? sender, WorldMapEventArgs args)
    {
        if (args.eventType is WorldMapEventType.TriggerTerritoryUpdate or WorldMapEventType.TriggerUpdate)
            controller.TriggerTerritoryUpdate();
        if (args.eventType is WorldMapEventType.TriggerWorldUpdate or WorldMapEventType.TriggerUpdate)
            controller.TriggerWorldUpdate();
    }

    private void OnPlaceEvent(object? sender, WorldMapEventArgs args)
    {
        if (args.eventType == WorldMapEventType.DestroyEnemyCity)
            controller.DestroyedCity(args.x, args.y);
        else if (args.eventType == WorldMapEventType.RemoveLocation)
            controller.RemoveLocation(args.location);
        else if (args.eventType == WorldMapEventType.MoveCity && args.city != null)
            controller.MoveCity(args.city, args.oldX, args.oldY, args.x, args.y);
    }
}
