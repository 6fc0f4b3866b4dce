/*
 * Sets up one handler per alliance source in the constructor. The base class looks the handler up
 * by the entry's source, runs it on the current player and then announces the entry. The handlers
 * bring the client's own state in line with what the entry reports: the cached alliance, the
 * player's membership, a structure, a captive hero or the inventory. A report that no longer fits
 * that state is dropped without a log line.
 */
namespace Solvane.GameModel.Notifications;

/// <summary>Lets the player follow what an alliance and its members do for or to the player.</summary>
public sealed class SocialNotificationProcessor : NotificationProcessor<SocialNotification>
{
    public SocialNotificationProcessor()
        : base("Unmapped alliance notification source ")
    {
        On<SocialNotification>(HandleInvite, NotificationSource.Invite);
        On<SocialNotification>(HandleDecline, NotificationSource.DeclineInvite);
        On<SocialNotification>(HandleKick, NotificationSource.Kick);
        // The type given here must be the one that arrives with this source, because On casts the
        // entry to it and another type would throw.
        On<AllyUpgradeSocialNotification>(HandleAllyUpgrade, NotificationSource.AllyUpgrade);
        On<AllyRescueSocialNotification>(HandleAllyRescue, NotificationSource.AllyRescue);
        On<GrantItemSocialNotification>(HandleGrantItem, NotificationSource.GrantItem);
        // Each member hears of these from the alliance.
        Ignore(NotificationSource.Leader, NotificationSource.Promote, NotificationSource.Demote, NotificationSource.MutinyStarted);
    }

    private static void HandleInvite(Player player, SocialNotification report) => Answer(report, isInvited: true);

    /// <summary>The alliance does not want the player, who has asked to join.</summary>
    private static void HandleDecline(Player player, SocialNotification report) => Answer(report, isInvited: false);

    private static void Answer(SocialNotification report, bool isInvited)
    {
        // Works only on an alliance the cache already has a container for; without a session, a
        // container or a loaded alliance no event is fired.
        if (GameClient.Session?.GetAllianceSystemCache() is not { } alliances
            || !alliances.HasContainer(report.allianceUid)
            || alliances.GetContainer(report.allianceUid, AllianceSystemCache.RefreshSeconds).Alliance.Value is not { } alliance)
            return;
        (alliance.InvitedPlayer, alliance.Applied) = (isInvited, false);
        // Comes after both flags are set, so a listener reading the alliance finds the new state.
        CorePlayerEvents.FireAllianceEvent(new AllianceApplicationEventArgs(alliance, null, AllianceApplicationEventType.Remove));
    }

    /// <summary>The player was sent away.</summary>
    private static void HandleKick(Player player, SocialNotification report)
    {
        // The alliance's uid is read from the player, so this has to come before ExitAlliance.
        if (player.HasAlliance())
            AllianceNotificationUtils.RemoveAllianceMember(player.UniqueId, player.GetAllianceUid());
        player.ExitAlliance();
        CorePlayerEvents.FireAllianceEvent(new AlliancePlayerUidEventArgs(null, AllianceEventType.Kicked, player.UniqueId));
    }

    /// <summary>
    /// A report of level 5 does nothing to a structure at 5 or above, but raises one at 4. A level
    /// of 0 or less skips that comparison.
    /// </summary>
    private static void HandleAllyUpgrade(Player player, AllyUpgradeSocialNotification report)
    {
        // The player may have paid for the same level in this moment. It rises once, and the server gives the money back.
        if (SharedStructureUtils.GetByUid(player, report.structureUid) is not { } structure
            || (report.level > 0 && structure.Level >= report.level))
            return;
        if (structure.IsUpgradedToMax())
            LogUtils.LogError("Structure was already upgraded to max when ally upgrade happened");
        else
            SharedUpgradeUtils.EndUpgrade(structure, wasInstant: true, upgrading: false);
    }

    private static void HandleAllyRescue(Player player, AllyRescueSocialNotification report)
    {
        // A rescue that names another player, or a hero not among this player's captives, changes
        // nothing.
        if (report.playerUid == player.UniqueId && player.FindCaptive(report.hero) is { } hero)
            SharedHeroUtils.Rescue(player, hero);
    }

    private static void HandleGrantItem(Player player, GrantItemSocialNotification report)
    {
        if (report.itemSubtype != null)
            player.Inventory.AddItem(report.itemSubtype, report.itemQuantity, ignoreMax: true);
    }
}
