namespace Solvane.GameModel.Notifications;

/// <summary>
/// The rallies of all members, from the call to the way home. Where something is missing, the server is asked for all of them.
/// </summary>
internal static class AllianceRallyNews
{
    public static void HandleRally(Player player, RallyAllianceNotification report)
    {
        if (GetRallies(player) is not { } rallies || AllianceNotificationUtils.GetContainer(player) is not { } container)
            return;
        long call = report.notification.Id;
        // Remembers the newest call of each leader. If call 71 still waits when call 75 comes from
        // the same leader, the callback for 71 finds 75 here and gives up, so only the newer one
        // adds a rally.
        rallies.Called[report.playerUid] = call;
        // Subscribed before the refresh is asked for, so that its result can't be missed.
        container.MembersRetrieved.Add(OnMembersRetrieved);
        container.ForceMemberRefresh();

        void OnMembersRetrieved(object? sender, List<Player> members)
        {
            // Unsubscribes before any check, so the callback runs once even if it gives up.
            // Otherwise later refreshes would run it again with an old report.
            container.MembersRetrieved.Remove(OnMembersRetrieved);
            // Time has passed since the call, so the player is fetched anew. The rally is dropped
            // if the player has gone, now has another rally cache, or the call was started,
            // cancelled or replaced meanwhile.
            if (Player.GetCurrentPlayer() is not { } current
                || GetRallies(current) != rallies
                || rallies.Called.GetValueOrDefault(report.playerUid) != call)
                return;
            rallies.Called.Remove(report.playerUid);
            AddRally(current, rallies, members, report);
        }
    }

    public static void HandleRallyStart(Player player, RallyStartAllianceNotification report)
    {
        if (GetRallies(player) is not { } rallies)
            return;
        // Drops a call that still waits for its members. Without this, a late refresh would add a
        // rally as gathering although it has already set out.
        rallies.Called.Remove(report.playerUid);
        Rally? rally = rallies.GetBriefingRally(report.playerUid);
        March? own = report.playerUid == player.UniqueId ? player.GetRallyMarch() : null;
        // The player's own rally uses the real march if there is one; otherwise a march is made
        // from the report. If the rally or the march is missing, all rallies are requested from
        // the server.
        if (rally != null && (own ?? CreateRallyMarch(rally, report)) is { } march)
            rally.Start(march);
        else
            rallies.RequestRallies();
    }

    public static void HandleRallyCancel(Player player, AllianceTileNotification report)
    {
        // The troops come home with the city's arrival.
        if (report.playerUid == player.UniqueId && player.GetHome() is { Teleporting: true } home)
            home.TeleportingRallyCancel = true;
        else
            CancelRally(player, report);
    }

    public static void HandleRallyFailed(Player player, RallyFailedAllianceNotification report)
    {
        CancelRally(player, report);
        // The cost comes back only to the leader, and only for errors that `IsPaidBack` accepts.
        if (SharedRallyUtils.IsPaidBack(report.error) && report.playerUid == player.UniqueId)
            SharedRallyUtils.RefundRallyCost(player);
    }

    public static void HandleRallyComplete(Player player, AllianceNotification report) => CompleteRally(player, report.playerUid);

    public static void HandleRallyCombat(Player player, AllianceMarchNotification battle)
    {
        // The leader has a report of its own, which counts the leader's losses.
        if (battle.ownerUid != player.UniqueId)
        {
            MarchArmy[] armies = [battle.combatResult.attacker, battle.combatResult.defender];
            // The player's troops may stand on either side, so both armies are searched. Without
            // any the loss is 0.
            MarchArmy? own = Array.Find(armies, one => one.GetByOwner(player.UniqueId) != null);
            player.SubtractPower(own?.GetByOwner(player.UniqueId)?.GetPowerLoss() ?? 0, PowerChangeSource.RallyCombat);
        }

        // Must come before `CompleteRally`, which removes the very units and rally that `Bury`
        // goes through.
        Bury(player, battle);
        // With no survivors there is no march home to wait for, so the rally is completed at once.
        if (battle.outcome.IsWipedOut())
        {
            CompleteRally(player, battle.ownerUid);
            return;
        }
        if (FindDeployed(player, battle.ownerUid) is not { } rally)
        {
            GetRallies(player)?.RequestRallies();
            return;
        }

        // The player's own march may have turned back by its own report.
        if (rally.GetMarch() is { } march && march.Stage != MarchStage.Returning)
        {
            // `Follow` comes after `Return`, so that the server's times, if given, are the last
            // ones written.
            march.Return(recall: false, playReturnSound: march.IsOwnedByCurrentPlayer());
            Follow(march, battle.stageStartTime, battle.stageCompleteTime);
        }

        RaiseRally(RallyEventType.InteractCombat, rally);
    }

    public static void HandleUseItemMarch(Player player, UseItemMarchAllianceNotification report)
    {
        // For somebody else's march only the times of the cached copy change, and only if the id
        // matches. The player's own march goes through `Hasten`.
        if (report.targetUid != player.UniqueId)
        {
            // The player's troops in the rally are there earlier, too.
            if (GetRallies(player)?.GetDeployedRally(report.targetUid)?.GetMarch() is { } joined && joined.Id == report.targetMarchId)
                Follow(joined, report.stageStartTime, report.stageCompleteTime);
            return;
        }

        if (player.GetMarch(report.targetMarchId) is { } march)
            march.Hasten(report.stageStartTime, report.stageCompleteTime);
        else
            LogUtils.LogError("Player uid matched the AllianceUseItemMarchNotification but the march id was not found on the player!");
    }

    private static void CompleteRally(Player player, long ownerUid)
    {
        // Done before any check, because lent units are kept on the player and must go even if the
        // alliance or the cached rally is missing.
        player.RemoveRalliedUnits(ownerUid);
        if (player.NetworkAlliance == null)
            return;
        if (GetRallies(player) is not { } rallies)
        {
            LogUtils.Log($"Unable to complete rally from player: {ownerUid} no rally cache!");
            return;
        }
        if (rallies.GetDeployedRally(ownerUid) is not { } rally)
        {
            LogUtils.LogWarning($"Unable to complete rally from player: {ownerUid} not cached!");
            return;
        }

        rallies.RemoveRally(rally);
        RaiseRally(RallyEventType.Completed, rally);
    }

    /// <summary>
    /// Null without an alliance, even if the controller still has a cache. `FindDeployed` then
    /// falls back on the rallies left behind.
    /// </summary>
    private static AllianceRallyCache? GetRallies(Player player) =>
        player.NetworkAlliance == null ? null : player.Controller?.GetRallyCache();

    /// <summary>A rally on its way, also one with the player's troops whose alliance the player has left.</summary>
    private static Rally? FindDeployed(Player player, long leader) =>
        GetRallies(player)?.GetDeployedRally(leader) ?? player.Controller?.LeftRallies.FirstOrDefault(one => one.GetOwnerUid() == leader);

    private static void RaiseRally(RallyEventType type, Rally rally) =>
        SharedPlayerUtils.Raise(hub => hub.InvokeRallyEvent(new RallyEventArgs(type, rally)));

    private static void AddRally(Player player, AllianceRallyCache rallies, List<Player> members, RallyAllianceNotification report)
    {
        // For the player's own rally the player object itself is used, not its copy from the
        // member list, so that the real structure is found and filled in.
        Player? leader = report.playerUid == player.UniqueId ? player : members.Find(one => one.UniqueId == report.playerUid);
        Structure? room = leader == player ? SharedRallyUtils.FindRoom(player) : CreateRoom(leader, report);
        if (leader == null || room == null)
            return;
        (room.RallyTargetType, room.RallyTargetName) = (report.targetType, report.targetName);
        (room.RallyTargetX, room.RallyTargetY, room.RallyTargetPlayerIcon) = (report.targetX, report.targetY, report.targetPlayerIcon);
        (room.RallyCapacity, room.RallyDuration) = (report.capacity, report.seconds);
        // This is when the gathering ends, not when it was called: sent at 1000 with 300 seconds
        // gives 1300.
        room.RallyStartTime = report.notification.SentTime + report.seconds;
        if (report.carrierId > 0)
            room.rallyAssignedCarriers = [new AssignedCarrier(report.carrierId, report.carrierSubtype, report.carrierLevel, 0)];
        rallies.AddCreatedRally(new Rally(report.playerName, leader.PlayerIcon, report.realmUid, room, null));
    }

    /// <summary>A stand-in for the structure at which another member's rally gathers.</summary>
    private static Structure? CreateRoom(Player? leader, RallyAllianceNotification report)
    {
        if (leader == null
            || SharedPlayerUtils.GetServiceNoErrors<IStructureService>()?.GetRallyStructureSubtype() is not { } subtype
            || (Structure?)MoldManager.Get()?.GetMold<StructureMold>(subtype) is not { } room)
            return null;
        // The city matters later: `CreateRallyMarch` needs it and its owner. If no home can be
        // made, the rally is still added, but its start makes no march and asks the server
        // instead.
        room.City = leader.GetHome() ?? AddHome(leader, report);
        return room;
    }

    private static City? AddHome(Player leader, RallyAllianceNotification report)
    {
        // The home is filled with just the uid and coordinates from the report and then added to
        // the leader.
        if (City.Create(City.HomeSubtype) is not { } home)
            return null;
        home.UniqueIdObject.SetUniqueId(report.cityUid);
        (home.X, home.Y) = (report.cityX, report.cityY);
        leader.AddCity(home);
        return home;
    }

    private static March? CreateRallyMarch(Rally rally, RallyStartAllianceNotification report)
    {
        if (rally.GetSituationRoom() is not { City: { Owner: { } owner } city } room)
            return null;
        March march = March.Create(city, owner, report.targetX, report.targetY, MarchIntent.Rally);
        (march.Id, march.Stage, march.AllianceUid) = (report.marchId, MarchStage.Marching, owner.GetAllianceUid());
        march.AddUnitGroups(room.unitGroups);
        march.SetRallyTarget(room);
        march.StageStartTime = report.notification.SentTime;
        // A calculated end serves as fallback and needs the start time set first. Sent at 1000
        // with a duration of 120 gives 1000 to 1120; a report of 990 to 1090 then replaces both,
        // while an end of 0 leaves them.
        march.StageCompleteTime = march.StageStartTime + march.CalculateMarchDuration();
        Follow(march, report.stageStartTime, report.stageCompleteTime);
        return march;
    }

    /// <summary>What speeds up the marches of others is only known to them, so the server's word counts, if there is one.</summary>
    private static void Follow(March march, long stageStartTime, long stageCompleteTime)
    {
        if (stageCompleteTime > 0)
            (march.StageStartTime, march.StageCompleteTime) = (stageStartTime, stageCompleteTime);
    }

    private static void CancelRally(Player player, AllianceTileNotification report)
    {
        AllianceRallyCache? rallies = GetRallies(player);
        // A cancel can arrive while the call still waits for members. Forgetting the call keeps
        // the refresh from adding a rally that is already over.
        rallies?.Called.Remove(report.playerUid);
        if (rallies?.GetBriefingRally(report.playerUid) is not { } rally)
        {
            if (report.playerUid == player.UniqueId)
                ClearOwnRally(player, report);
            else
                LogUtils.Log($"Unable to cancel rally from player: {report.playerUid} not cached!");
            player.RemoveRalliedUnits(report.playerUid);
            return;
        }

        // Another destination means that the cancel belongs to a different rally of this leader,
        // so the cached one and the units lent to it stay.
        if ((rally.GetTargetDestinationX(), rally.GetTargetDestinationY()) != (report.targetX, report.targetY))
        {
            LogUtils.LogWarning("Found a Rally but the destination is not the same.");
            return;
        }

        rallies!.RemoveRally(rally);
        // Raised after the rally has left the cache but before its structure is cleared, so
        // listeners can still read the details there.
        RaiseRally(RallyEventType.Cancelled, rally);
        rally.GetSituationRoom()?.ClearRally();
        player.RemoveRalliedUnits(report.playerUid);
    }

    /// <summary>The player's own is over, even if they have left the alliance or not looked at its rallies yet.</summary>
    private static void ClearOwnRally(Player player, AllianceTileNotification report)
    {
        // The target must match, so that a cancel for one target doesn't clear a rally called
        // against another.
        if (SharedRallyUtils.FindRoom(player) is { } room && (room.RallyTargetX, room.RallyTargetY) == (report.targetX, report.targetY))
            room.ClearRally();
    }

    /// <summary>Takes fallen troops out of the march, and out of what the player has.</summary>
    private static void Bury(Player player, AllianceMarchNotification battle)
    {
        IEnumerable<UnitGroup> marching = FindDeployed(player, battle.ownerUid)?.GetUnitGroups() ?? [];
        // The player's lent units are kept apart from those in the rally, so both are gone
        // through. `GetRalliedUnits` may give null, which `OfType` filters out.
        foreach (UnitGroup group in marching.Append(player.GetRalliedUnits(battle.ownerUid)).OfType<UnitGroup>())
        {
            // Survivors are matched by owner in the attacking army. A group whose owner isn't
            // there stays as it is.
            if (battle.combatResult.attacker.GetByOwner(group.Owner) is { } fought)
                group.Keep(fought.GetSurvivors);
        }
    }
}
