/*
 * Applies server reports about rallies to the client's model, for the player's own rally and for
 * troops sent to others. An ally's troops go from the report into a unit group of the situation
 * room at the player's home, while the player's own troops go from their march into a group
 * through Contribute. That group is kept in the room, if the room is known, and in the player's
 * list of rallied units. HandleRallyStart then turns what the room has gathered into a march and
 * clears the rally, so the joins have to come before it. HandleJoinRallyReturning undoes the entry
 * in the list and sends the troops home; SettlingOutcomes uses it for reinforcements as well.
 */
namespace Solvane.GameModel.Notifications;

/// <summary>The player's own rally, and the troops sent to those of others.</summary>
internal static class RallyOutcomes
{
    /// <summary>
    /// Adds an ally's troops to the player's rally. The checks all come before the first change, so
    /// a rejected report leaves the room as it was.
    /// </summary>
    public static void HandleReceivedJoinRally(Player player, ReceivedJoinRallyNotification report)
    {
        if (!player.HasAlliance())
        {
            LogUtils.LogError("Rally started but the player is not in an alliance");
            return;
        }
        if (player.GetHome() is not { } home)
            return;
        // The client may hear of it only when the rally has left; what its march takes along is what the structure holds.
        if (SharedRallyUtils.FindRoom(home) is not { RallyStartTime: > 0 } room)
        {
            LogUtils.LogError("Rally started but the situation room does not have a rally");
            return;
        }
        // The player's own troops are entered by Contribute under the same uid, so this report
        // must not add them again.
        if (report.ownerUid == player.UniqueId)
            return;
        // One group for each owner: a repeated report is refused whole, or its troops would count
        // twice.
        if (room.HasUnitGroupFor(report.ownerUid))
        {
            LogUtils.LogError("Rally already has unit group for player with uid: " + report.ownerUid);
            return;
        }

        // The units go in without a name or icon, so the group is looked up again to receive both.
        room.AddUnitGroups(report.ownerUid, report.originUid, report.units);
        if (room.GetUnitGroup(report.ownerUid) is { } group)
        {
            group.SetOwnerName(report.ownerName);
            group.SetOwnerIcon(report.ownerIcon);
        }

        if (player.Controller!.GetRallyCache() is { } rallies)
            RaiseContributed(rallies.GetBriefingRally(player.UniqueId));
    }

    /// <summary>
    /// The player's troops have reached a rally. They leave the march and become a unit group
    /// there.
    /// </summary>
    public static void HandleInteractJoinRally(Player player, TargetMarchNotification report)
    {
        if (player.GetMarch(report.marchId) is not { } march)
        {
            LogUtils.LogError("March does not exist");
            return;
        }

        Rally? rally = player.Controller!.GetRallyCache()?.GetBriefingRally(report.targetOwnerUid);
        // The news of the player's own rally may come after the troops that had no way to go.
        Structure? room = rally?.GetSituationRoom()
            ?? (report.targetOwnerUid == player.UniqueId ? SharedRallyUtils.FindRoom(player) : null);
        // Has to run before HandOver, which empties march.units; the other way round the group
        // would get no troops. It also runs without a room, so that the player's own list still
        // knows where the troops are.
        Contribute(player, march, room, report);
        // The rally may still be null here, when the room was found at the player's home instead
        // of through the cache.
        if (room != null)
            RaiseContributed(rally);
        march.HandOver();
    }

    public static void HandleRallyStart(Player player, MarchNotification report)
    {
        if (!player.HasAlliance())
        {
            LogUtils.LogError("Rally started but the player is not in an alliance");
            return;
        }
        if (player.GetHome() is not { } home)
            return;
        if (SharedRallyUtils.FindRoom(home) is not { } room)
        {
            LogUtils.LogError("Rally started but the player does not have a situation room");
            return;
        }
        // Checked before the march is made, since the groups in the room are its troops.
        if (room.unitGroups.Count == 0)
        {
            LogUtils.LogError("Rally started but the situation room does not have any unit groups");
            return;
        }

        March march = March.Create(home, player, report.destinationX, report.destinationY, MarchIntent.Rally);
        march.AllianceUid = player.GetAllianceUid();
        march.AddUnitGroups(room.unitGroups);
        // The march gets its own clones of the carriers; a room without a list gives none.
        march.carriers.AddRange((room.rallyAssignedCarriers ?? []).Select(carrier => (AssignedCarrier)carrier.Clone()));
        march.SetRallyTarget(room);
        player.AddMarch(march);
        // Comes last, because the groups, carriers and target of the march are all read from the
        // room above.
        room.ClearRally();
    }

    /// <summary>
    /// Takes the player's troops out of a rally and sends them home with the units the report
    /// tells, not those that were recorded on joining.
    /// </summary>
    public static void HandleJoinRallyReturning(Player player, MarchNotification report)
    {
        player.RemoveRalliedUnits(report.destinationX, report.destinationY);
        // The player's own rally, whose city may have moved since.
        if (player.GetCity(report.destinationX, report.destinationY) != null)
            player.RemoveRalliedUnits(player.UniqueId);
        // If the city they started from is no longer on that tile, the troops go to the home city.
        City? city = player.GetCity(report.startX, report.startY) ?? player.GetHome();
        March march = March.Create(city, player, report.destinationX, report.destinationY, MarchIntent.JoinRally);
        march.AddUnits(report.units.Copies());
        march.Stage = MarchStage.Returning;
        (march.DestinationName, march.DestinationPlayerIcon) = (player.Name, player.PlayerIcon);
        // A march that takes time is added to the player and comes home later. An instant one is
        // not added: it gets an id and completes here, and because the player does not own it the
        // owned check is skipped.
        if (!march.IsInstant())
        {
            player.AddMarch(march);
            return;
        }

        march.Id = player.NextMarchId();
        march.Complete(playSound: true, skipOwnedCheck: true);
    }

    /// <param name="player">Who joins.</param>
    /// <param name="march">The troops that have come.</param>
    /// <param name="room">Where they wait; null when the player does not know of the rally, or no longer.</param>
    /// <param name="report">What the server tells.</param>
    private static void Contribute(Player player, March march, Structure? room, TargetMarchNotification report)
    {
        // The origin is -1 when no city of the player stands where the march started.
        long origin = player.GetCity(march.StartX, march.StartY)?.GetUniqueId() ?? -1;
        // Without a room a loose group is made, so the steps below work the same in both cases.
        UnitGroup group = room?.GetOrAddUnitGroup(player.UniqueId, origin)
            ?? new UnitGroup { CityOriginUid = origin, Owner = player.UniqueId };
        march.units.ForEach(group.AddUnit);
        // Allies read whose troops these are.
        group.SetOwnerName(player.Name);
        group.SetOwnerIcon(player.PlayerIcon);
        // Filed under the rally owner and the tile, the two keys by which HandleJoinRallyReturning
        // removes it again.
        player.AddRalliedUnits(report.targetOwnerUid, report.destinationX, report.destinationY, group);
        // Counts the march and not the group, which may hold earlier troops: if 50 join a group of
        // 100, the counter rises by 50.
        player.AdjustCounter("rally_contribution", march.units.GetTotalCount());
    }

    private static void RaiseContributed(Rally? rally) =>
        SharedPlayerUtils.Raise(hub => hub.InvokeRallyEvent(new RallyEventArgs(RallyEventType.UnitsContributed, rally)));
}
