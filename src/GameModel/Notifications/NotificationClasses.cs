namespace Solvane.GameModel.Notifications;

/// <summary>Which class reads the data of which inbox entry. The same source may mean something else in another family.</summary>
internal static class NotificationClasses
{
    private static readonly Dictionary<NotificationType, Func<Notification, BaseNotification>> plain = new()
    {
        [NotificationType.Social] = one => new SocialNotification(one),
        [NotificationType.Progress] = one => new ProgressNotification(one),
        [NotificationType.March] = one => new MarchNotification(one),
        [NotificationType.Misc] = one => new MiscNotification(one),
        [NotificationType.Alliance] = one => new AllianceNotification(one),
    };

    private static readonly Dictionary<NotificationType, Dictionary<NotificationSource, Func<Notification, BaseNotification>>> own = new()
    {
        [NotificationType.Social] = new()
        {
            [NotificationSource.Invite] = one => new InviteSocialNotification(one),
            [NotificationSource.Promote] = one => new PromoteSocialNotification(one),
            [NotificationSource.Demote] = one => new DemoteSocialNotification(one),
            [NotificationSource.AllyUpgrade] = one => new AllyUpgradeSocialNotification(one),
            [NotificationSource.AllyRescue] = one => new AllyRescueSocialNotification(one),
            [NotificationSource.GrantItem] = one => new GrantItemSocialNotification(one),
        },
        [NotificationType.Progress] = new()
        {
            [NotificationSource.HeroLevelup] = one => new HeroLevelupProgressNotification(one),
            [NotificationSource.ResearchLevelup] = one => new ResearchLevelupProgressNotification(one),
            [NotificationSource.StructureLevelup] = one => new StructureLevelupProgressNotification(one),
            [NotificationSource.VipLevelup] = one => new VipLevelupProgressNotification(one),
            [NotificationSource.ProductionComplete] = one => new ProductionCompleteProgressNotification(one),
        },
        [NotificationType.March] = new()
        {
            [NotificationSource.IncomingMarch] = one => new IncomingMarchMarchNotification(one),
            [NotificationSource.Attacked] = one => new AttackedNotification(one),
            [NotificationSource.Scouted] = one => new ScoutedNotification(one),
            [NotificationSource.Interacting] = one => new MarchInteractingNotification(one),
            [NotificationSource.Recall] = one => new TargetMarchNotification(one),
            [NotificationSource.InteractAssist] = one => new TargetMarchNotification(one),
            [NotificationSource.InteractDelivery] = one => new TargetMarchNotification(one),
            [NotificationSource.StationReturning] = one => new TargetMarchNotification(one),
            [NotificationSource.InteractJoinRally] = one => new TargetMarchNotification(one),
            [NotificationSource.InteractAttackMarch] = one => new CombatMarchNotification(one),
            [NotificationSource.InteractAttackCity] = one => new CombatMarchNotification(one),
            [NotificationSource.InteractRally] = one => new CombatMarchNotification(one),
            [NotificationSource.InteractRallyMarch] = one => new CombatMarchNotification(one),
            [NotificationSource.InteractScout] = one => new InteractScoutMarchNotification(one),
            [NotificationSource.InteractFailed] = one => new InteractFailedMarchNotification(one),
            [NotificationSource.JoinRallyReturning] = one => new InteractFailedMarchNotification(one),
            [NotificationSource.InteractTransfer] = one => new InteractTransferMarchNotification(one),
            [NotificationSource.InteractBuild] = one => new InteractBuildMarchNotification(one),
            [NotificationSource.InteractGather] = one => new InteractGatherMarchNotification(one),
            [NotificationSource.InteractAttackNpc] = one => new InteractAttackNpcMarchNotification(one),
            [NotificationSource.InteractContest] = one => new InteractContestMarchNotification(one),
            [NotificationSource.InteractSecure] = one => new InteractSecureMarchNotification(one),
            [NotificationSource.InteractHunt] = one => new InteractHuntMarchNotification(one),
            [NotificationSource.HeroReturned] = one => new CapturedHeroMarchNotification(one),
            [NotificationSource.HeroReleased] = one => new CapturedHeroMarchNotification(one),
            [NotificationSource.InteractCollect] = one => new InteractCollectMarchNotification(one),
            [NotificationSource.InteractAssault] = one => new InteractAssaultMarchNotification(one),
            [NotificationSource.InteractAttackTerritoryNode] = one => new CombatTerritoryNodeNotification(one),
            [NotificationSource.InteractRallyTerritoryNode] = one => new CombatTerritoryNodeNotification(one),
            [NotificationSource.InteractReinforce] = one => new InteractReinforceNotification(one),
            [NotificationSource.ReinforceReturning] = one => new ReinforceReturningNotification(one),
            [NotificationSource.ReceivedJoinRally] = one => new ReceivedJoinRallyNotification(one),
            [NotificationSource.InteractRallyNPC] = one => new InteractRallyNPCNotification(one),
        },
        [NotificationType.Misc] = new()
        {
            [NotificationSource.TerritoryUnitsDead] = one => new TerritoryUnitsDeadMiscNotification(one),
            [NotificationSource.HeroExecuted] = one => new HeroExecutedMiscNotification(one),
            [NotificationSource.HeroRevived] = one => new HeroRevivedMiscNotification(one),
            [NotificationSource.DroneReady] = one => new DroneReadyMiscNotification(one),
            [NotificationSource.DroneReturned] = one => new DroneReturnedMiscNotification(one),
            [NotificationSource.CityDemolished] = one => new CityDemolishedMiscNotification(one),
            [NotificationSource.SaleAvailable] = one => new SaleAvailableMiscNotification(one),
            [NotificationSource.CityNuked] = one => new CityNukedMiscNotification(one),
            [NotificationSource.MarchNuked] = one => new MarchNukedMiscNotification(one),
            [NotificationSource.TitleGranted] = one => new TitleGrantedMiscNotification(one),
            [NotificationSource.TitleRevoked] = one => new TitleRevokedMiscNotification(one),
            [NotificationSource.CarrierRevived] = one => new CarrierRevivedMiscNotification(one),
            [NotificationSource.StationedUnitsDead] = one => new StationedUnitsDeadMiscNotification(one),
            [NotificationSource.Purchase] = one => new PurchaseNotification(one),
        },
        [NotificationType.Alliance] = new()
        {
            [NotificationSource.Invite] = one => new AllianceTargetNotification(one),
            [NotificationSource.Kick] = one => new AllianceTargetNotification(one),
            [NotificationSource.Leader] = one => new AllianceTargetNotification(one),
            [NotificationSource.Promote] = one => new AllianceRankNotification(one),
            [NotificationSource.Demote] = one => new AllianceRankNotification(one),
            [NotificationSource.NameChange] = one => new NameChangeAllianceNotification(one),
            [NotificationSource.Edit] = one => new EditAllianceNotification(one),
            [NotificationSource.UseItem] = one => new UseItemAllianceNotification(one),
            [NotificationSource.OutpostCreated] = one => new OutpostCreatedAllianceNotification(one),
            [NotificationSource.AllyUpgrade] = one => new AllyUpgradeAllianceNotification(one),
            [NotificationSource.Rescue] = one => new RescueAllianceNotification(one),
            [NotificationSource.AdminEdit] = one => new AdminEditNotification(one),
            [NotificationSource.Teleport] = one => new TeleportAllianceNotification(one),
            [NotificationSource.ActivateLocation] = one => new ActivateLocationNotification(one),
            [NotificationSource.MutinyStarted] = one => new AllianceStartMutinyNotification(one),
            [NotificationSource.MutinyClaimed] = one => new AllianceMutinyClaimNotification(one),
            [NotificationSource.Rally] = one => new RallyAllianceNotification(one),
            [NotificationSource.RallyCancel] = one => new RallyCancelAllianceNotification(one),
            [NotificationSource.RallyFailed] = one => new RallyFailedAllianceNotification(one),
            [NotificationSource.RallyComplete] = one => new RallyCompleteAllianceNotification(one),
            [NotificationSource.AddedNapAlliance] = one => new AddedNapAllianceNotification(one),
            [NotificationSource.RemovedNapAlliance] = one => new RemovedNapAllianceNotification(one),
            [NotificationSource.NapViolation] = one => new ViolatedNapAllianceNotification(one),
            [NotificationSource.NodeBuilt] = one => new AllianceNodeBuiltNotification(one),
            [NotificationSource.NodeUpgraded] = one => new AllianceNodeUpgradeNotification(one),
            [NotificationSource.NodeDemolishStarted] = one => new AllianceNodeDemolishStartNotification(one),
            [NotificationSource.NodeDemolishComplete] = one => new AllianceNodeDemolishedNotification(one),
            [NotificationSource.NodeTeleported] = one => new AllianceNodeTeleportNotification(one),
            [NotificationSource.TerritoryNodeAttacked] = one => new TerritoryNodeAttackedNotification(one),
            [NotificationSource.InteractRallyTerritoryNode] = one => new TerritoryNodeAttackedNotification(one),
            [NotificationSource.CurrencyDonation] = one => new AllianceDonateNotification(one),
            [NotificationSource.IncomingMarch] = one => new IncomingMarchAllianceNotification(one),
            [NotificationSource.ReceivedReinforce] = one => new AllianceReceivedReinforceNotification(one),
            [NotificationSource.RallyStart] = one => new RallyStartAllianceNotification(one),
            [NotificationSource.InteractRally] = one => new InteractRallyAllianceNotification(one),
            [NotificationSource.InteractRallyNPC] = one => new InteractRallyNPCAllianceNotification(one),
            [NotificationSource.InteractRallyMarch] = one => new InteractRallyMarchAllianceNotification(one),
            [NotificationSource.AddItem] = one => new AddItemAllianceNotification(one),
            [NotificationSource.GrantItem] = one => new GrantItemAllianceNotification(one),
            [NotificationSource.ClaimedTrialReward] = one => new ClaimedTrialRewardAllianceNotification(one),
            [NotificationSource.UseItemMarch] = one => new UseItemMarchAllianceNotification(one),
        },
    };

    public static BaseNotification Create(NotificationType type, NotificationSource source, Notification notification)
    {
        if (own[type].TryGetValue(source, out var create))
            return create(notification);
        if (type == NotificationType.Misc)
            LogUtils.LogWarning($"Missing handling for {source}");
        return plain[type](notification);
    }
}
