/*
 * Turns a raw inbox entry into the typed notification object that fits its family and source.
 * NotificationParser.Create converts the entry's subtype and source words to enum values and
 * passes them to Create here, which looks first in the table of specific classes and falls back to
 * the family's general class. Both tables are filled once and only read afterwards. A new source
 * needs a row in the specific table only when its data calls for a class of its own; a new
 * NotificationType needs a key in both tables.
 */
namespace Solvane.GameModel.Notifications;

/// <summary>Which class reads the data of which inbox entry. The same source may mean something else in another family.</summary>
internal static class NotificationClasses
{
    /// <summary>
    /// The fallback class for each family, used when a source has no row in the other table. Create
    /// indexes this one directly, so a NotificationType without a key here would fail with
    /// KeyNotFoundException at the first such source. The values are factories rather than objects,
    /// because each entry needs a new notification wrapped around it. Sources that carry nothing
    /// beyond the family's common data can rely on this table: an Alliance entry with the source
    /// Join, for example, becomes a plain AllianceNotification, which is also the type that
    /// AllianceNotificationProcessor registers for it.
    /// </summary>
    private static readonly Dictionary<NotificationType, Func<Notification, BaseNotification>> plain = new()
    {
        [NotificationType.Social] = entry => new SocialNotification(entry),
        [NotificationType.Progress] = entry => new ProgressNotification(entry),
        [NotificationType.March] = entry => new MarchNotification(entry),
        [NotificationType.Misc] = entry => new MiscNotification(entry),
        [NotificationType.Alliance] = entry => new AllianceNotification(entry),
    };

    /// <summary>
    /// Keyed first by family and then by source, since one source can occur in several families:
    /// GrantItem gives GrantItemSocialNotification under Social, EventRewardsNotification under
    /// Misc and GrantItemAllianceNotification under Alliance. Sources that need the same reading
    /// share a class, as the five from Recall to InteractJoinRally do with TargetMarchNotification.
    /// The initializers assign through the indexer, so a source listed twice in one family raises
    /// no error and the later row wins. An Alliance row must yield the class, or a subclass of it,
    /// that the source's handler in AllianceNotificationProcessor takes as its report.
    /// </summary>
    private static readonly Dictionary<NotificationType, Dictionary<NotificationSource, Func<Notification, BaseNotification>>> own = new()
    {
        [NotificationType.Social] = new()
        {
            [NotificationSource.Invite] = entry => new InviteSocialNotification(entry),
            [NotificationSource.Promote] = entry => new PromoteSocialNotification(entry),
            [NotificationSource.Demote] = entry => new DemoteSocialNotification(entry),
            [NotificationSource.AllyUpgrade] = entry => new AllyUpgradeSocialNotification(entry),
            [NotificationSource.AllyRescue] = entry => new AllyRescueSocialNotification(entry),
            [NotificationSource.GrantItem] = entry => new GrantItemSocialNotification(entry),
        },
        [NotificationType.Progress] = new()
        {
            [NotificationSource.HeroLevelup] = entry => new HeroLevelupProgressNotification(entry),
            [NotificationSource.ResearchLevelup] = entry => new ResearchLevelupProgressNotification(entry),
            [NotificationSource.StructureLevelup] = entry => new StructureLevelupProgressNotification(entry),
            [NotificationSource.VipLevelup] = entry => new VipLevelupProgressNotification(entry),
            [NotificationSource.ProductionComplete] = entry => new ProductionCompleteProgressNotification(entry),
        },
        [NotificationType.March] = new()
        {
            [NotificationSource.IncomingMarch] = entry => new IncomingMarchMarchNotification(entry),
            [NotificationSource.Attacked] = entry => new AttackedNotification(entry),
            [NotificationSource.Scouted] = entry => new ScoutedNotification(entry),
            [NotificationSource.Interacting] = entry => new MarchInteractingNotification(entry),
            [NotificationSource.Recall] = entry => new TargetMarchNotification(entry),
            [NotificationSource.InteractAssist] = entry => new TargetMarchNotification(entry),
            [NotificationSource.InteractDelivery] = entry => new TargetMarchNotification(entry),
            [NotificationSource.StationReturning] = entry => new TargetMarchNotification(entry),
            [NotificationSource.InteractJoinRally] = entry => new TargetMarchNotification(entry),
            [NotificationSource.InteractAttackMarch] = entry => new CombatMarchNotification(entry),
            [NotificationSource.InteractAttackCity] = entry => new CombatMarchNotification(entry),
            [NotificationSource.InteractRally] = entry => new CombatMarchNotification(entry),
            [NotificationSource.InteractRallyMarch] = entry => new CombatMarchNotification(entry),
            [NotificationSource.InteractScout] = entry => new InteractScoutMarchNotification(entry),
            [NotificationSource.InteractFailed] = entry => new InteractFailedMarchNotification(entry),
            [NotificationSource.JoinRallyReturning] = entry => new InteractFailedMarchNotification(entry),
            [NotificationSource.InteractTransfer] = entry => new InteractTransferMarchNotification(entry),
            [NotificationSource.InteractBuild] = entry => new InteractBuildMarchNotification(entry),
            [NotificationSource.InteractGather] = entry => new InteractGatherMarchNotification(entry),
            [NotificationSource.InteractAttackNpc] = entry => new InteractAttackNpcMarchNotification(entry),
            [NotificationSource.InteractContest] = entry => new InteractContestMarchNotification(entry),
            [NotificationSource.InteractSecure] = entry => new InteractSecureMarchNotification(entry),
            [NotificationSource.InteractHunt] = entry => new InteractHuntMarchNotification(entry),
            [NotificationSource.HeroReturned] = entry => new CapturedHeroMarchNotification(entry),
            [NotificationSource.HeroReleased] = entry => new CapturedHeroMarchNotification(entry),
            [NotificationSource.InteractCollect] = entry => new InteractCollectMarchNotification(entry),
            [NotificationSource.InteractAssault] = entry => new InteractAssaultMarchNotification(entry),
            [NotificationSource.InteractAttackTerritoryNode] = entry => new CombatTerritoryNodeNotification(entry),
            [NotificationSource.InteractRallyTerritoryNode] = entry => new CombatTerritoryNodeNotification(entry),
            [NotificationSource.InteractReinforce] = entry => new InteractReinforceNotification(entry),
            [NotificationSource.ReinforceReturning] = entry => new ReinforceReturningNotification(entry),
            [NotificationSource.ReceivedJoinRally] = entry => new ReceivedJoinRallyNotification(entry),
            [NotificationSource.InteractRallyNPC] = entry => new InteractRallyNPCNotification(entry),
        },
        [NotificationType.Misc] = new()
        {
            [NotificationSource.TerritoryUnitsDead] = entry => new TerritoryUnitsDeadMiscNotification(entry),
            [NotificationSource.HeroExecuted] = entry => new HeroExecutedMiscNotification(entry),
            [NotificationSource.HeroRevived] = entry => new HeroRevivedMiscNotification(entry),
            [NotificationSource.DroneReady] = entry => new DroneReadyMiscNotification(entry),
            [NotificationSource.DroneReturned] = entry => new DroneReturnedMiscNotification(entry),
            [NotificationSource.CityDemolished] = entry => new CityDemolishedMiscNotification(entry),
            [NotificationSource.SaleAvailable] = entry => new SaleAvailableMiscNotification(entry),
            [NotificationSource.CityNuked] = entry => new CityNukedMiscNotification(entry),
            [NotificationSource.MarchNuked] = entry => new MarchNukedMiscNotification(entry),
            [NotificationSource.TitleGranted] = entry => new TitleGrantedMiscNotification(entry),
            [NotificationSource.TitleRevoked] = entry => new TitleRevokedMiscNotification(entry),
            [NotificationSource.CarrierRevived] = entry => new CarrierRevivedMiscNotification(entry),
            [NotificationSource.StationedUnitsDead] = entry => new StationedUnitsDeadMiscNotification(entry),
            [NotificationSource.Purchase] = entry => new PurchaseNotification(entry),
            [NotificationSource.GrantItem] = entry => new EventRewardsNotification(entry),
        },
        [NotificationType.Alliance] = new()
        {
            [NotificationSource.Invite] = entry => new AllianceTargetNotification(entry),
            [NotificationSource.Kick] = entry => new AllianceTargetNotification(entry),
            [NotificationSource.Leader] = entry => new AllianceTargetNotification(entry),
            [NotificationSource.Promote] = entry => new AllianceRankNotification(entry),
            [NotificationSource.Demote] = entry => new AllianceRankNotification(entry),
            [NotificationSource.NameChange] = entry => new NameChangeAllianceNotification(entry),
            [NotificationSource.Edit] = entry => new EditAllianceNotification(entry),
            [NotificationSource.UseItem] = entry => new UseItemAllianceNotification(entry),
            [NotificationSource.OutpostCreated] = entry => new OutpostCreatedAllianceNotification(entry),
            [NotificationSource.AllyUpgrade] = entry => new AllyUpgradeAllianceNotification(entry),
            [NotificationSource.Rescue] = entry => new RescueAllianceNotification(entry),
            [NotificationSource.AdminEdit] = entry => new AdminEditNotification(entry),
            [NotificationSource.Teleport] = entry => new TeleportAllianceNotification(entry),
            [NotificationSource.ActivateLocation] = entry => new ActivateLocationNotification(entry),
            [NotificationSource.MutinyStarted] = entry => new AllianceStartMutinyNotification(entry),
            [NotificationSource.MutinyClaimed] = entry => new AllianceMutinyClaimNotification(entry),
            [NotificationSource.Rally] = entry => new RallyAllianceNotification(entry),
            [NotificationSource.RallyCancel] = entry => new RallyCancelAllianceNotification(entry),
            [NotificationSource.RallyFailed] = entry => new RallyFailedAllianceNotification(entry),
            [NotificationSource.RallyComplete] = entry => new RallyCompleteAllianceNotification(entry),
            [NotificationSource.AddedNapAlliance] = entry => new AddedNapAllianceNotification(entry),
            [NotificationSource.RemovedNapAlliance] = entry => new RemovedNapAllianceNotification(entry),
            [NotificationSource.NapViolation] = entry => new ViolatedNapAllianceNotification(entry),
            [NotificationSource.NodeBuilt] = entry => new AllianceNodeBuiltNotification(entry),
            [NotificationSource.NodeUpgraded] = entry => new AllianceNodeUpgradeNotification(entry),
            [NotificationSource.NodeDemolishStarted] = entry => new AllianceNodeDemolishStartNotification(entry),
            [NotificationSource.NodeDemolishComplete] = entry => new AllianceNodeDemolishedNotification(entry),
            [NotificationSource.NodeTeleported] = entry => new AllianceNodeTeleportNotification(entry),
            [NotificationSource.TerritoryNodeAttacked] = entry => new TerritoryNodeAttackedNotification(entry),
            [NotificationSource.InteractRallyTerritoryNode] = entry => new TerritoryNodeAttackedNotification(entry),
            [NotificationSource.CurrencyDonation] = entry => new AllianceDonateNotification(entry),
            [NotificationSource.IncomingMarch] = entry => new IncomingMarchAllianceNotification(entry),
            [NotificationSource.ReceivedReinforce] = entry => new AllianceReceivedReinforceNotification(entry),
            [NotificationSource.RallyStart] = entry => new RallyStartAllianceNotification(entry),
            [NotificationSource.InteractRally] = entry => new InteractRallyAllianceNotification(entry),
            [NotificationSource.InteractRallyNPC] = entry => new InteractRallyNPCAllianceNotification(entry),
            [NotificationSource.InteractRallyMarch] = entry => new InteractRallyMarchAllianceNotification(entry),
            [NotificationSource.AddItem] = entry => new AddItemAllianceNotification(entry),
            [NotificationSource.GrantItem] = entry => new GrantItemAllianceNotification(entry),
            [NotificationSource.ClaimedTrialReward] = entry => new ClaimedTrialRewardAllianceNotification(entry),
            [NotificationSource.UseItemMarch] = entry => new UseItemMarchAllianceNotification(entry),
        },
    };

    /// <summary>
    /// Expects a type and source taken from the same notification, since nothing here compares them
    /// with its data; a mismatched pair would build a class that looks for the wrong fields. For
    /// example, (Progress, VipLevelup) gives VipLevelupProgressNotification, while (Progress,
    /// GrantItem) finds no row under Progress and gives ProgressNotification, although three other
    /// families know GrantItem. Each call builds a new object, so two calls for one entry return
    /// separate objects around the same notification.
    /// </summary>
    public static BaseNotification Create(NotificationType type, NotificationSource source, Notification notification)
    {
        // The outer lookup uses the indexer and the inner one TryGetValue: a family without a
        // table is an error, while a source without a row is an ordinary case. A number outside
        // the five NotificationType values therefore throws KeyNotFoundException here, before any
        // fallback is tried. When a row exists, its factory runs at once, and an exception from
        // the notification's constructor reaches the caller.
        if (own[type].TryGetValue(source, out var create))
            return create(notification);
        // Only Misc reports a source without a row, and the warning does not stop the entry: it
        // still becomes a MiscNotification below. The other families pass this point silently,
        // which for Alliance is normal, since Join, Leave and DeclineInvite have handlers in
        // AllianceNotificationProcessor but no class of their own. A Misc source that is meant to
        // use the general class would log this at each creation until it gets a row.
        if (type == NotificationType.Misc)
            LogUtils.LogWarning($"Missing handling for {source}");
        // The general class wraps the same entry, so only the reading of source-specific fields is
        // lost. An unlisted Social source, for instance, still yields allianceUid, playerUid and
        // the other shared fields, because the specific Social classes extend SocialNotification.
        return plain[type](notification);
    }
}
