namespace Solvane.GameModel.Notifications;

/// <summary>Keeps what is known of an alliance's people in step.</summary>
public static class AllianceNotificationUtils
{
    /// <summary>A member is gone.</summary>
    public static void RemoveAllianceMember(long playerUid, AllianceContainer container)
    {
        List<Player>? members = container.Members.Value;
        if (members?.FindLastIndex(player => player.UniqueId == playerUid) is >= 0 and var index)
            members.RemoveAt(index);
        if (container.Alliance.Value is { } alliance)
            alliance.NetworkMemberCount = members?.Count ?? alliance.NetworkMemberCount - 1;
        TryRemovePlayerFromCache(playerUid);
    }

    /// <inheritdoc cref="RemoveAllianceMember(long, AllianceContainer)"/>
    public static void RemoveAllianceMember(long playerUid, long allianceUid)
    {
        if (SharedAllianceUtils.GetAllianceContainer(allianceUid) is { } container)
            RemoveAllianceMember(playerUid, container);
    }

    /// <summary>Removes the invitations of a player who has joined.</summary>
    public static void RemoveInvites(Player player, long playerUid) => player.NetworkAlliance?.RemoveInvite(playerUid);

    /// <summary>Removes the application of a player who has joined or was invited, and returns it if there was one.</summary>
    public static AllianceApplication? RemoveApplications(Player player, long playerUid)
    {
        AllianceApplication? application = player.NetworkAlliance?.applications.Find(one => one.Sender == playerUid);
        if (application != null)
            player.NetworkAlliance!.applications.Remove(application);
        return application;
    }

    /// <summary>What the session knows of somebody is out of date.</summary>
    public static bool TryRemovePlayerFromCache(long playerUid) => GameClient.Session?.GetPlayerCache().RemoveFromCache(playerUid) == true;

    /// <summary>What the session knows of the player's alliance; null for a player who has left.</summary>
    internal static AllianceContainer? GetContainer(Player player) =>
        player.HasAlliance() ? SharedAllianceUtils.GetAllianceContainer(player.GetAllianceUid()) : null;
}
