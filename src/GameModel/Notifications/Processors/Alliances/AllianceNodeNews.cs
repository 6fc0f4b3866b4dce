/*
 * Keeps the alliance's territory nodes in step with what the server reports: building, upgrades,
 * moves, attacks, demolition and reinforcements. Each handler stops if the player has no alliance,
 * changes the node or the alliance's list of nodes, and takes off costs where the step has a
 * price. Changes to a standing node are announced through `RaiseNode`, and the loss of one through
 * `RaiseGone`, which also tells the world map. An attack that leaves the node standing adjusts its
 * health without an event from here.
 */
namespace Solvane.GameModel.Notifications;

/// <summary>The nodes that hold the alliance's ground.</summary>
internal static class AllianceNodeNews
{
    public static void HandleNodeBuilt(Player player, AllianceNodeBuiltNotification report)
    {
        if (player.NetworkAlliance is not { } alliance)
            return;
        string subtype = report.territoryNodeSubtype ?? "";
        // If no node can be made from the subtype, the handler stops before any cost is taken.
        if (TerritoryNode.GetNewTerritoryNode(alliance, subtype, report.nodeUid, report.targetX, report.targetY) is not { } node)
            return;
        alliance.RemoveCosts(node.allianceCosts);
        alliance.nodes.Add(node);
        RaiseNode(TerritoryNodeEventType.NodeBuilt, node);
    }

    public static void HandleNodeUpgraded(Player player, AllianceNodeUpgradeNotification report)
    {
        if (player.NetworkAlliance is not { } alliance || FindNode(alliance, report.nodeUid) is not { } node)
            return;
        // The level must go up first, since the counter and the costs below are both read for the
        // new level.
        node.Level++;
        // The counter keeps the highest level reached by any node of this subtype, so it is only
        // ever raised here. A node going from 3 to 4 lifts a counter of 3 by 1; a counter of 6
        // stays.
        if (alliance.GetCounter($"node_{node.subtype}_level") is { } reached && reached.Quantity < node.Level)
            reached.Add(node.Level - reached.Quantity);
        alliance.RemoveCosts(node.GetLevel()?.allianceCosts ?? []);
        RaiseNode(TerritoryNodeEventType.NodeUpgraded, node);
    }

    public static void HandleNodeDemolishStarted(Player player, AllianceNodeDemolishStartNotification report)
    {
        if (player.NetworkAlliance is not { } alliance || FindNode(alliance, report.UID) is not { } node)
            return;
        // Counted from when the report was sent, so late delivery doesn't push the end back.
        node.DemolitionCompleteTime = report.notification.SentTime + node.DemolitionDuration;
        RaiseNode(TerritoryNodeEventType.NodeDemolishStarted, node);
    }

    public static void HandleNodeDemolished(Player player, AllianceNodeDemolishedNotification report)
    {
        // If the node isn't in the list, nothing more happens, so repeated news raises no second
        // event.
        if (player.NetworkAlliance is not { } alliance || !alliance.RemoveTerritoryNode(report.territoryNodeUid))
            return;
        player.RemoveReinforcedUnits(report.territoryNodeUid);
        RaiseGone(TerritoryNodeEventType.NodeDemolishComplete, report.targetX, report.targetY, alliance.GetUniqueId());
    }

    public static void HandleNodeTeleported(Player player, AllianceNodeTeleportNotification report)
    {
        if (player.NetworkAlliance is not { } alliance || FindNode(alliance, report.nodeUid) is not { } node)
            return;
        alliance.RemoveCosts(node.teleportAllianceCosts);
        (node.X, node.Y) = (report.targetX, report.targetY);
        RaiseNode(TerritoryNodeEventType.NodeTeleported, node);
    }

    public static void HandleNodeAttacked(Player player, TerritoryNodeAttackedNotification battle)
    {
        if (player.NetworkAlliance is not { } alliance || battle.targetAllianceUid != player.GetAllianceUid())
            return;
        // A report without a positive node uid means the headquarters.
        TerritoryNode? node = battle.territoryNodeUID > 0
            ? alliance.GetTerritoryNode(battle.territoryNodeUID)
            : SharedAllianceUtils.GetHQNode(alliance);
        if (battle.territoryNodeLifeRemaining > 0)
        {
            // `AdjustHealth` is given a difference: with 500 health and 320 remaining it gets
            // -180.
            node?.AdjustHealth(battle.territoryNodeLifeRemaining - node.Health);
            return;
        }

        // The events below go out even if the node isn't known here, because they need only the
        // coordinates and the alliance's uid.
        if (node != null)
            alliance.nodes.Remove(node);
        RaiseGone(TerritoryNodeEventType.NodeDestroyed, battle.destinationX, battle.destinationY, battle.targetAllianceUid);
    }

    public static void HandleReceivedReinforce(Player player, AllianceReceivedReinforceNotification report)
    {
        if (player.NetworkAlliance is not { } alliance || report.targetAllianceUid != player.GetAllianceUid())
            return;
        if (SharedAllianceUtils.GetHQNode(alliance) is not { } headquarters)
        {
            LogUtils.LogError("Could not find territory node in the player's alliance");
            return;
        }

        LogUtils.Log($"Adding Reinforce Units [ownerUid={report.ownerUid}]");
        var owner = new UnitGroupOwnerData(report.ownerUid, cityOriginUid: -1, report.ownerName, report.ownerIcon);
        // The units are filed at the headquarters under the owner built from the report, which
        // also supplies the name and icon.
        SharedUnitUtils.AddUnits(headquarters.unitGroups, owner, report.units);
        RaiseNode(TerritoryNodeEventType.NodeReinforced, headquarters);
    }

    private static void RaiseNode(TerritoryNodeEventType type, TerritoryNode node) =>
        SharedPlayerUtils.Raise(hub => hub.InvokeTerritoryNodeEvent(new TerritoryNodeEventArgs(type, node)));

    /// <summary>
    /// Logs when nothing is found, so callers can simply return on null.
    /// </summary>
    private static TerritoryNode? FindNode(Alliance alliance, long uid)
    {
        TerritoryNode? node = alliance.GetTerritoryNode(uid);
        if (node == null)
            LogUtils.LogError("Could not find territory node in the players alliance");
        return node;
    }

    /// <summary>
    /// The world map is told first to drop the object. The node event carries coordinates and the
    /// alliance's uid in place of a node, which the alliance no longer has.
    /// </summary>
    private static void RaiseGone(TerritoryNodeEventType type, int x, int y, long allianceUid)
    {
        CorePlayerEvents.FireWorldMapEvent(new WorldMapEventArgs(WorldMapEventType.RemovedRealmObject, x, y));
        SharedPlayerUtils.Raise(hub => hub.InvokeTerritoryNodeEvent(new TerritoryNodeEventArgs(type, x, y, allianceUid)));
    }
}
