/*
 * Applies a realm event from the server to the cached grids, the march cache and the map on the
 * screen. OnRealmEvent drops events of a realm that is not viewed, narrows the touched grids to
 * the cached ones and picks a handler by type, or OnFarEvent when nothing of it is cached or
 * shown. For a change, the previous record found in those grids tells a newcomer from a move or an
 * update in place. What is added goes into the cache first and onto the map after. Where the event
 * leaves the owner of ground open, the grid is expired and asked for again.
 */
namespace Solvane.Game.WorldMap;

/// <content>What others do in the realm. The player's own cities and marches are told of by the model.</content>
public sealed partial class WorldMapEventListener
{
    public void OnRealmEvent(NetworkRealmEvent realmEvent)
    {
        // The handlers below use Cache! without a check of their own, and rely on this guard
        // having found a cache for the viewed realm.
        if (!controller.IsViewingWorldMap() || realmEvent.realmUid != controller.GetViewingRealm() || Cache is not { } cache)
            return;
        if (realmEvent.GetPlayer() is { } told && !IsOwn(told))
        {
            // This comes before the test for cached grids, so marches in both places get the fresh
            // owner even from an event that is far away.
            cache.GetMarchCache().SetOwner(told);
            controller.MarchController.SetOwner(told);
            if (realmEvent.GetMarch() is { Intent: MarchIntent.Rally } march)
                KeepRallyOnTime(told, march);
        }

        // An event without grids gives an empty array, which the far test below lets through: 0
        // touched goes to the switch, 2 touched with 1 cached goes there with that one, and 2
        // touched with none cached is far unless its march is shown.
        GridNodeMold[] touched = realmEvent.intersects ?? [];
        RealmSectorRequest? request = RealmController.Get()?.GetRealmRequestQueue().GetRequest();
        // The request hears of uncached grids too, since the narrowing to cached ones comes after
        // this.
        Array.ForEach(touched, node => request?.NoteChange(node.x, node.y));
        List<RealmGridData> grids = [.. touched.Select(node => cache.GetGridData(node.x, node.y)).OfType<RealmGridData>()];
        // A march on the screen must still be updated or removed when none of the grids it touches
        // is cached.
        bool isShownMarch = controller.MarchController.GetMarch(realmEvent.playerUid, realmEvent.marchId) != null;
        if (touched.Length > 0 && grids.Count == 0 && !isShownMarch)
        {
            OnFarEvent(realmEvent, touched);
            return;
        }

        // A type that is not listed changes nothing, but still reaches the refresh of the
        // selection below.
        switch (realmEvent.type)
        {
            case "new":
                OnNewEvent(realmEvent, grids);
                break;
            case "remove":
                OnRemoveEvent(realmEvent, grids);
                break;
            case "change":
                OnChangeEvent(realmEvent, grids);
                break;
            case "territory":
                cache.Expire(clearCache: false);
                controller.TriggerWorldUpdate();
                break;
        }

        controller.RefreshSelection();
    }

    /// <summary>
    /// Ids are compared, so another object for the same player counts as own too. Null does not.
    /// </summary>
    private static bool IsOwn(Player? player) => player != null && Player.IsCurrentPlayer(player.UniqueId);

    /// <summary>Allies march with a rally, and only the map tells them at once that its leader has sped it up.</summary>
    private static void KeepRallyOnTime(Player leader, March seen)
    {
        // Stage times mean something only within their stage, so they are copied when both id and
        // stage agree. If the rally's march has already moved on to another stage, it keeps its
        // own times.
        if (Player.GetCurrentPlayer()?.Controller?.GetRallyCache()?.GetDeployedRally(leader.UniqueId)?.GetMarch() is { } march
            && (march.Id, march.Stage) == (seen.Id, seen.Stage))
            (march.StageStartTime, march.StageCompleteTime) = (seen.StageStartTime, seen.StageCompleteTime);
    }

    /// <summary>
    /// Gives the alliance that a city's ground is stamped with, or -1 when its owner has none or
    /// cannot capture territory.
    /// </summary>
    private static long TerritoryOwner(Player player) =>
        player.HasAlliance() && player.CanCaptureTerritory() ? player.GetAllianceUid() : NoAlliance;

    /// <summary>Something has happened where the player has not looked yet.</summary>
    private void OnFarEvent(NetworkRealmEvent realmEvent, GridNodeMold[] touched)
    {
        // The grid may be on its way and still hold what has gone.
        if (touched is [var only] && realmEvent.type == "remove")
            KeepRemoval(realmEvent, only);
        // The silos are known wherever the player looks.
        if (realmEvent.GetLocation() is { } far && far.IsMissileSilo()
            && SecurableController.Get(realmEvent.realmUid)?.GetSecurable(far.UniqueId) is { } silo)
            TellSecurable(silo, far);
    }

    private void KeepRemoval(NetworkRealmEvent realmEvent, GridNodeMold grid)
    {
        // An id below 1 means that the event does not name such a thing. The city is looked at
        // first, then the location; the removal of a march is not kept here.
        if (realmEvent.cityUid >= 1)
            Keep(WorldMapTransactionType.DeleteCity, realmEvent.cityUid);
        else if (realmEvent.locationUid >= 1)
            Keep(WorldMapTransactionType.DeleteLocation, realmEvent.locationUid);

        void Keep(WorldMapTransactionType type, long uid) =>
            controller.TransactionHandler.AddTransaction(new WorldMapTransaction(type, uid, grid.x, grid.y));
    }

    private void OnNewEvent(NetworkRealmEvent realmEvent, List<RealmGridData> grids)
    {
        Player? player = realmEvent.GetPlayer();
        switch (realmEvent.dataResult)
        {
            // The guarded case must stay first: without data, a city id of 0 is merely logged,
            // while an id of 12 names a city that cannot be drawn and falls to the next case,
            // which fetches the map again.
            case RealmLoadResult.None when realmEvent.cityUid < 1:
                LogUtils.LogWarning("Nothing to update in realm event");
                break;
            case RealmLoadResult.None:
                LogUtils.LogWarning("New City with no data, reloading world map");
                ExpireWorldMap();
                break;
            case RealmLoadResult.City when !IsOwn(player) && realmEvent.GetCity() is { } city:
                AddCity(player!, city);
                break;
            case RealmLoadResult.Location:
                // No previous record is passed, so the location is added and spawned as a new one.
                UpdateLocation(null, realmEvent.GetLocation()!);
                break;
            case RealmLoadResult.March when !IsOwn(player) && realmEvent.GetMarch() is { } march:
                UpdateMarch(player!, march, grids);
                break;
        }
    }

    private void OnRemoveEvent(NetworkRealmEvent realmEvent, List<RealmGridData> grids)
    {
        if (realmEvent.cityUid >= 1)
        {
            // A city that the player still has is left alone, whatever the event says.
            if (Player.GetCurrentPlayer()?.HasCity(realmEvent.cityUid) == true)
                return;
            // The player's own are off the map already, but not their ground.
            if (Player.IsCurrentPlayer(realmEvent.playerUid))
                grids.ForEach(AskAgain);
            // The query runs as the loop advances, so a grid has dropped the city before Leave is
            // called for it. Grids that did not hold it give null, which OfType filters out.
            foreach (City city in grids.Select(grid => grid.RemoveCityById(realmEvent.cityUid)).OfType<City>())
                Leave(city);
        }
        else if (realmEvent.locationUid >= 1)
        {
            foreach (Location location in grids.Select(grid => grid.RemoveLocationById(realmEvent.locationUid)).OfType<Location>())
                controller.RemoveLocation(location);
        }
        else if (realmEvent.marchId >= 1 && !Player.IsCurrentPlayer(realmEvent.playerUid))
        {
            // A grid that is on its way may still hold it.
            controller.TransactionHandler.AddTransaction(WorldMapTransaction.OfMarch(realmEvent.playerUid, realmEvent.marchId));
            grids.ForEach(grid => grid.RemoveMarchById(realmEvent.playerUid, realmEvent.marchId));
            controller.MarchController.RemoveMarch(realmEvent.playerUid, realmEvent.marchId);
            // Whoever listens to the cached march is told of its end, as it gets no further
            // updates once it is out of the cache.
            Cache!.GetMarchCache()
                .RemoveMarch(realmEvent.playerUid, realmEvent.marchId)?.march.FireEvent(MarchEventType.MarchComplete, silent: true);
        }
    }

    private void OnChangeEvent(NetworkRealmEvent realmEvent, List<RealmGridData> grids)
    {
        switch (realmEvent.dataResult)
        {
            case RealmLoadResult.None:
                LogUtils.LogWarning("Nothing to update");
                break;
            case RealmLoadResult.City when !IsOwn(realmEvent.GetPlayer()) && realmEvent.GetCity() is { } city:
                // The old record is looked for in the touched cached grids alone. When none of
                // them has it, UpdateCity gets null and treats the city as newly arrived.
                UpdateCity(grids.Select(grid => grid.GetCityById(city.GetUniqueId())).FirstOrDefault(one => one != null),
                    realmEvent.GetPlayer()!, city);
                break;
            case RealmLoadResult.Location:
                Location location = realmEvent.GetLocation()!;
                UpdateLocation(grids.Select(grid => grid.GetLocationById(location.UniqueId)).FirstOrDefault(one => one != null), location);
                break;
            case RealmLoadResult.March when !IsOwn(realmEvent.GetPlayer()) && realmEvent.GetMarch() is { } march:
                UpdateMarch(realmEvent.GetPlayer()!, march, grids);
                break;
        }
    }

    /// <summary>A city has come to its tile.</summary>
    private void AddCity(Player player, City city)
    {
        Keep(player, city);
        // The ground is stamped after the city is stored and before it is shown.
        Cache!.UpdateSurroundingTerritory(city.X, city.Y, TerritoryOwner(player), onlyStampCenter: true);
        controller.AddCity(city);
    }

    private void Keep(Player player, City city)
    {
        // When the grid of the tile is not cached, nothing is stored, and the callers go on to the
        // map regardless.
        RealmGridData? grid = Cache!.GetGridDataFromTile(city.X, city.Y);
        // The owner may have another name or alliance by now.
        grid?.UpdateCity(player);
        grid?.AddCity(player, city);
    }

    private void UpdateCity(City? previous, Player player, City city)
    {
        if (previous == null)
        {
            // There is no old tile to free here, so whatever the map shows for this city is taken
            // off before it is added.
            controller.RemoveCity(city, teleportAnimation: true);
            AddCity(player, city);
            return;
        }

        if ((previous.X, previous.Y) != (city.X, city.Y))
        {
            // For a move from (10, 4) to (12, 4), the old record goes and its tile is freed before
            // the new one is added. Both tiles may lie in one grid, where the opposite order would
            // remove the city just added.
            Cache!.GetGridDataFromTile(previous.X, previous.Y)?.RemoveCityById(previous.GetUniqueId());
            Leave(previous);
            AddCity(player, city);
            return;
        }

        // The news of the first one changes the owner of all.
        City[] changed = previous.Owner is { } owner && owner.GetAllianceUid() != player.GetAllianceUid() ? [.. owner.cities] : [];
        // The list above has to be taken before this call, which passes the new owner data to the
        // grid; afterwards the old and new alliance could no longer be told apart.
        Keep(player, city);
        // Under a shield it locks no more than its own tile.
        if (previous.HasShield() != city.HasShield())
            Cache!.UpdateSurroundingTerritory(city.X, city.Y, NoAlliance, onlyStampCenter: true);
        foreach (City one in changed)
            GiveGround(one, player.GetAllianceUid());
        if (changed.Length > 0)
            controller.RemoveCity(previous, teleportAnimation: false);
        // A change of alliance has just removed the shown city, so it must be spawned again.
        // Otherwise the one on the map is updated in place.
        controller.UpdateCity(player, city, controller.GetCameraTile(), spawn: changed.Length > 0);
    }

    /// <summary>The tile under a city belongs to its owner's alliance, or to nobody.</summary>
    private void GiveGround(City city, long allianceUid)
    {
        if (Cache!.GetTerritoryFromTile(city.X, city.Y) is not { } tile)
            return;
        // A tile of another kind is turned into an instance that can be changed, and has to be
        // written back to the cache below to count.
        TerritoryTileInstance own = tile as TerritoryTileInstance ?? tile.ToInstance();
        // A negative id is stored as 0, so -1 becomes 0 while 42 stays 42. Supply is set
        // afterwards because it depends on the alliance just given.
        own.SetAllianceUid(Math.Max(allianceUid, 0));
        own.SetSupply(own.HasAlliance());
        Cache.UpdateTerritoryTile(city.X, city.Y, own);
        // The city may stand on the ground of others.
        if (!own.HasAlliance())
            AskAgain(Cache.GetGridDataFromTile(city.X, city.Y));
    }

    /// <summary>
    /// A city is not on its tile any more. One that others are fighting for has fallen; the player's own victories show that by themselves.
    /// </summary>
    private void Leave(City left)
    {
        // The march is looked up before the city is taken off, and decides between destruction and
        // the teleport animation.
        bool hasFallen = controller.MarchController.GetMarchByDestination(left.X, left.Y, MarchStage.Interacting) is { } enemy
            && !enemy.player.IsCurrentPlayer() && SharedMarchUtils.IsAttackOnCity(enemy.March.Intent);
        if (hasFallen)
            controller.DestroyedCity(left.X, left.Y);
        controller.RemoveCity(left, teleportAnimation: !hasFallen);
        FreeGround(left);
    }

    /// <summary>What a city has left is not locked by it any more. Only the server knows whose it is now.</summary>
    private void FreeGround(City left)
    {
        Cache!.UpdateSurroundingTerritory(left.X, left.Y, NoAlliance, onlyStampCenter: true);
        // A city without an alliance held no ground for one, so the grid need not be fetched
        // again.
        if (left.Owner?.HasAlliance() != true)
            return;
        AskAgain(Cache!.GetGridDataFromTile(left.X, left.Y));
    }

    private void AskAgain(RealmGridData? grid)
    {
        // Without a cached grid there is nothing to expire, but the world update is still
        // triggered.
        grid?.Expire();
        controller.TriggerWorldUpdate();
    }

    private void UpdateLocation(Location? previous, Location location)
    {
        RealmGridData? grid = Cache!.GetGridDataFromTile(location.X, location.Y);
        if (previous == null)
        {
            grid?.AddLocation(location);
        }
        else if ((previous.X, previous.Y) == (location.X, location.Y))
        {
            grid?.UpdateLocation(location);
            TellSecurable(previous, location);
        }
        else
        {
            Cache.GetGridDataFromTile(previous.X, previous.Y)?.RemoveLocationById(previous.UniqueId);
            controller.RemoveLocation(previous);
            grid?.AddLocation(location);
        }

        // This runs for new, moved and unmoved locations alike; spawn is true only where no
        // previous record was given.
        controller.UpdateLocation(location, controller.GetCameraTile(), spawn: previous == null);
    }

    /// <summary>Tells what has become of a silo or of the capital landmark.</summary>
    private void TellSecurable(Location previous, Location location)
    {
        long realm = controller.GetViewingRealm();
        // Ordinary locations end here, as the realm's securables do not list them.
        if (SecurableController.Get(realm) is not { } securables || securables.GetSecurable(location.UniqueId) == null)
            return;
        if (location.IsCapitalLandmark() && AllianceUtils.GetMothershipState(previous) is var before
            && before != AllianceUtils.GetMothershipState(location))
        {
            CorePlayerEvents.FireSecurableEvent(new SecurableEventArgs(SecurableEventType.CapitalCityStateChanged, before, location));
        }
        else if (location.IsMissileSilo())
        {
            // An expiry time going from 0 to 500 counts as a capture, one from 500 to 900 does
            // not. The test must precede the copying below, because a far event passes the
            // securables' own record as the previous one.
            if (previous.ExpireTime < 1 && location.ExpireTime > 0)
                CorePlayerEvents.FireSecurableEvent(new SecurableEventArgs(SecurableEventType.SiloCaptured, location));
            if (securables.GetSilo(location) is { } silo)
            {
                SharedWonderUtils.CopySecurableState(location, silo.GetLocation(), realm);
                SharedWonderUtils.FollowAllianceControl(realm, location, silo.GetLocation());
            }
        }

        // Sent for any listed securable, even if nothing above applied, and after the silo's state
        // is copied so that listeners can read the new one.
        CorePlayerEvents.FireSecurableEvent(new SecurableEventArgs(SecurableEventType.AllianceControlUpdated, location));
    }

    /// <summary>
    /// A march can have a record in the march cache, copies in the grids it crosses and one on the
    /// map. They may be the same object or different ones, so identity is checked before updating.
    /// </summary>
    private void UpdateMarch(Player player, March march, List<RealmGridData> crossed)
    {
        RealmMarchCache marches = Cache!.GetMarchCache();
        March? known = marches.GetMarch(player, march)?.march;
        if (known == null)
        {
            marches.AddMarch(new RealmMarch(player, march));
            crossed.ForEach(grid => grid.AddMarch(player, march));
        }
        else if (known != march)
        {
            known.Update(march);
            // Each grid that was fetched while the march crossed it has a record of its own.
            foreach (March copy in crossed.Select(grid => grid.GetPlayerById(player.UniqueId)?.GetMarch(march.Id)).OfType<March>())
                copy.UpdateCopyFields(march);
        }

        if (controller.MarchController.GetMarch(player, march) is not { } shown)
        {
            // A march that was not shown is spawned from the event's data and needs no further
            // update.
            controller.MarchController.SpawnMarch(player, march);
            return;
        }

        // If the map shares its object with the cache, that was updated above already; if it holds
        // the event's own object, there is nothing to copy.
        if (shown.March != march && shown.March != known)
            shown.March.Update(march);
        controller.MarchController.UpdateWorldMarch(shown);
    }
}
