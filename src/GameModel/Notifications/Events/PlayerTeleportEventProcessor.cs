/*
 * Completes a move of the player's city once the server has confirmed it. Apply chooses between
 * Teleport, for a move within the realm, and Relocate, for a move to another one, and afterwards
 * clears the marks of the pending teleport on the home. Both paths settle the landmark before the
 * controller moves the city, because that step depends on the state at the old place. An invasion
 * also needs a return time; if it depends on a realm that is not loaded yet, OnRealmUpdateEvent
 * sets it later.
 */
namespace Solvane.GameModel.Notifications;

/// <summary>The home has arrived at its new place, in the same realm or in another one.</summary>
public sealed class PlayerTeleportEventProcessor : PlayerEventProcessor<NetworkPlayerTeleportEvent>
{
    protected override void Apply(Player player, NetworkPlayerTeleportEvent pushed)
    {
        if (player.GetHome() is not { } home || player.Controller is not { } controller)
            return;
        // Both checks only report. The server has already moved the city, so the client follows in
        // any case.
        if (!home.Teleporting)
            LogUtils.LogError("Home is not marked as teleporting, but teleport event happened");
        else if (!player.realmUID.HasUniqueId())
            LogUtils.LogError("Player does not have a realm, but teleport event happened");

        // An event without a realm falls back to the player's own, compares equal and goes to
        // Teleport. So does a player who has no realm yet.
        if (player.realmUID.HasUniqueId() && pushed.GetRealmUid(player) != player.GetRealmUid())
            Relocate(player, controller, home, pushed);
        else
            Teleport(player, controller, home, pushed);
        (home.Teleporting, home.TeleportInvading, home.TeleportCapturable) = (false, false, null);
        (home.TeleportRealm, home.TeleportX, home.TeleportY) = (-1, -1, -1);
    }

    private static void Teleport(Player player, CorePlayerController controller, City home, NetworkPlayerTeleportEvent moved)
    {
        string realmSubtype = moved.GetRealmSubtype(player);
        HandleReleaseCapturable(controller, home, moved);
        // Null when no zone is found there; then neither prisoners nor shield are touched.
        ZoneMold? zone = SharedWorldMapUtils.GetZone(realmSubtype, moved.x, moved.y);
        controller.TeleportCity(home, moved.x, moved.y);
        // Prisoners go free only if the new zone requires a level and neither this move nor the
        // player counts as an invasion.
        if (zone is { level_required: > 0 } && !moved.invading && !player.IsInvader())
            controller.ReleasePrisoners();
        if (zone is { instagib: true })
            home.CancelShield();
    }

    private static void Relocate(Player player, CorePlayerController controller, City home, NetworkPlayerTeleportEvent moved)
    {
        long realmUid = moved.GetRealmUid(player);
        string realmSubtype = moved.GetRealmSubtype(player);
        HandleReleaseCapturable(controller, home, moved);
        // The reward is for outposts, and the move takes them down.
        HandleRelocateReward(player);
        // Taken before RelocateCity, as the cooldown below depends on the realm that the player
        // leaves.
        long oldRealmUid = player.GetRealmUid();
        controller.RelocateCity(home, moved.x, moved.y, realmUid, realmSubtype, moved.invading);
        // An invasion is a stay for a while, so the home realm is kept; SetInvasionReturnTime
        // compares against it.
        if (!moved.invading)
            player.HomeRealm = realmUid;
        player.UpdateCachedRealms();
        if (moved.invading)
            SetInvasionReturnTime(player, realmUid, moved.timestamp);
        // The cooldown starts on leaving the end game realm, whichever realm the city goes to.
        if (oldRealmUid == SharedRealmDefines.EndGameRealmUid)
            home.PrimaryCooldownTime = TimerManager.GetServerTimeSeconds() + SharedRealmUtils.GetPrimaryRealmCooldownDuration();
        if (SharedWorldMapUtils.GetZone(realmSubtype, moved.x, moved.y) is { instagib: true })
            home.CancelShield();
        new PlayerReloadChallengesTask().Execute();
        // What lay in the outposts was collected, perhaps with a minute that the server has counted without them.
        Reconciler.Current?.Expect();
    }

    /// <summary>A player who leaves a landmark gives it up.</summary>
    private static void HandleReleaseCapturable(CorePlayerController controller, City home, NetworkPlayerTeleportEvent moved)
    {
        // A home that holds no landmark has nothing to give up. Otherwise a move without a
        // landmark abdicates, the same landmark is kept, and a different one is only logged.
        if (home.Capturable == null)
            return;
        if (moved.capturable == null)
            controller.Abdicate(home);
        else if (moved.capturable != home.Capturable)
            LogUtils.LogError($"Capturable is not the same, Client: {home.Capturable}, Server: {moved.capturable}");
    }

    /// <summary>A player who leaves a realm that closes is paid for the outposts.</summary>
    private static void HandleRelocateReward(Player player)
    {
        if (!player.realmUID.HasUniqueId())
            return;
        // The cached realm is a fallback and is not requested here; if neither source knows the
        // realm, no reward is announced.
        Realm? realm = player.NetworkRealm ?? GetRealmCache(player.GetRealmUid())?.Realm;
        if (realm is { Shutdown: true })
            CorePlayerEvents.FirePlayerRewardEvent(new PlayerRewardRelocateEventArgs(player.GetNumOutposts()));
    }

    private static void SetInvasionReturnTime(Player player, long realmUid, long movedAt)
    {
        // The end game realm is tested first, so its end decides even during a realm war. Arriving
        // in the home realm outside these cases sets no time and logs nothing.
        if (realmUid == SharedRealmDefines.EndGameRealmUid)
            ReturnAtEndOfRealm(player, realmUid);
        else if (player.RealmWar is { } war && war.IsActive() && war.IsHostileRealm(player, realmUid))
            player.InvasionReturnTime = Math.Min(movedAt + SharedRealmUtils.GetRealmWarAutoReturnSeconds(), war.EndTime);
        else if (realmUid != player.HomeRealm)
            LogUtils.LogError("Cannot set invasion return time, target realm: " + realmUid);
    }

    private static void ReturnAtEndOfRealm(Player player, long realmUid)
    {
        if (GetRealmCache(realmUid) is not { } cache)
            return;
        if (cache.Realm is { } realm)
        {
            player.InvasionReturnTime = realm.EndTime;
            return;
        }
        // Removing before adding keeps the handler subscribed once, even if a second invasion
        // starts before the realm has arrived.
        cache.RealmUpdateEvent.Remove(OnRealmUpdateEvent);
        cache.RealmUpdateEvent.Add(OnRealmUpdateEvent);
        // The handler is attached before the request goes out, so the answer cannot be missed.
        if (!cache.IsRequestingRealm())
            cache.RequestRealm();
    }

    /// <summary>The realm has told when it ends. Who has gone home by then stays there.</summary>
    private static void OnRealmUpdateEvent(object? sender, EventArgs? args)
    {
        // An update that comes before the realm is loaded leaves the handler attached, to wait for
        // the next one.
        if (sender is not RealmCache { Realm: { } realm } cache || realm.UniqueId != SharedRealmDefines.EndGameRealmUid)
            return;
        cache.RealmUpdateEvent.Remove(OnRealmUpdateEvent);
        // The player is looked up anew because time has passed since the move; someone who is no
        // longer in that realm must not get a return time.
        if (Player.GetCurrentPlayer() is { } player && player.GetRealmUid() == realm.UniqueId)
            player.InvasionReturnTime = realm.EndTime;
    }

    private static RealmCache? GetRealmCache(long realmUid) => RealmController.Get()?.GetRealmCache(realmUid, autoRequestRealm: false);
}
