/*
 * Applies reports about cities, heroes, titles, drones, lost troops, rewards and purchases to the
 * player. The constructor ties each notification source to a report type and a handler, which
 * receives the player and the typed report. The handlers do not depend on each other and the class
 * holds no state of its own: they change the player, its controller or its alliance, and the title
 * and drone handlers raise an event. A purchase differs, as its reward is claimed by a task and
 * not applied here.
 */
namespace Solvane.GameModel.Notifications;

/// <summary>Lets the player follow what happened to its cities, heroes, titles and purchases.</summary>
public sealed class MiscNotificationProcessor : NotificationProcessor<MiscNotification>
{
    /// <summary>
    /// A new kind of report needs its own entry here, with the report type its handler expects.
    /// </summary>
    public MiscNotificationProcessor()
        : base("Missing handling for ")
    {
        On<CityDemolishedMiscNotification>(HandleCityDemolished, NotificationSource.CityDemolished);
        // A city the player no longer has is passed over silently, whereas a missing one is logged
        // for a demolition.
        On<CityNukedMiscNotification>((player, report) => player.GetCity(report.cityUid)?.Nuke(), NotificationSource.CityNuked);
        // Fails the march without the refund of costs and tax that
        // MovementOutcomes.HandleInteractFailed makes for an ordinary failure.
        On<MarchNukedMiscNotification>(
            (player, report) => player.GetMarch(report.marchId)?.InteractFailed(), NotificationSource.MarchNuked);
        // The drone reports change nothing in the model here; they just raise an event, so neither
        // argument is used.
        On<MiscNotification>((_, _) => Raise(DroneEventType.Returned), NotificationSource.DroneReturned);
        On<MiscNotification>((_, _) => Raise(DroneEventType.Available), NotificationSource.DroneReady);
        On<HeroRevivedMiscNotification>(HandleHeroRevived, NotificationSource.HeroRevived);
        On<HeroExecutedMiscNotification>(HandleHeroExecuted, NotificationSource.HeroExecuted);
        On<TitleGrantedMiscNotification>(HandleTitleGranted, NotificationSource.TitleGranted);
        On<TitleRevokedMiscNotification>(HandleTitleRevoked, NotificationSource.TitleRevoked);
        On<StationedUnitsDeadMiscNotification>((player, report) => report.RemoveStationedUnits(player),
            NotificationSource.StationedUnitsDead);
        On<TerritoryUnitsDeadMiscNotification>(HandleTerritoryUnitsDead, NotificationSource.TerritoryUnitsDead);
        On<PurchaseNotification>(HandlePurchase, NotificationSource.Purchase);
        On<EventRewardsNotification>(HandleEventRewards, NotificationSource.GrantItem);
    }

    private static void HandleEventRewards(Player player, EventRewardsNotification report)
    {
        player.Controller?.GrantReward(report.reward, RewardSource.ChallengeTier);
        // The server has counted the medals, too.
        Reconciler.Current?.Expect();
    }

    private static void HandleCityDemolished(Player player, CityDemolishedMiscNotification report)
    {
        if (player.GetCity(report.uid) is { } city)
            player.Controller!.DemolishCity(city, destroyedByEnemy: false);
        else
            LogUtils.LogError("City demolish notification could not find the city to demolish.");
    }

    /// <summary>The hero has recovered, and remembers a little less.</summary>
    private static void HandleHeroRevived(Player player, HeroRevivedMiscNotification report)
    {
        // Revival comes before the lookup, so the experience is taken from the hero as the player
        // has it afterwards.
        SharedHeroUtils.Revive(player);
        Hero? hero = player.GetHero();
        if (hero == null)
            LogUtils.LogError("Unable to find hero to apply xp loss to.");
        // Whoever has just reached a level has nothing to forget.
        if (report.xpLost > 0)
            player.Controller!.DeductHeroXp(hero, report.xpLost);
    }

    private static void HandleHeroExecuted(Player player, HeroExecutedMiscNotification report)
    {
        // The captive is the one the model knows, or one made from the report if the player has no
        // hero at all. A player whose hero is free gets null, and nobody is executed.
        if (player.FindCaptive(report.hero) is { } hero)
            SharedHeroUtils.Execute(player, hero);
        // Runs whether or not a captive was found, and after the search, which asks the player for
        // the captured hero.
        player.EndCaptivity();
    }

    private static void HandleTitleGranted(Player player, TitleGrantedMiscNotification report)
    {
        // The event follows the grant, so listeners read the new state.
        SharedTitleUtils.GrantTitle(player, report.titleSubtype ?? "", report.allianceUid, report.playerUid);
        Raise(TitleEventType.Granted);
    }

    private static void HandleTitleRevoked(Player player, TitleRevokedMiscNotification report)
    {
        if (player.Title is not { } title)
        {
            LogUtils.LogWarning("Title already revoked");
            return;
        }

        // A different title is logged but taken all the same: if the report names A while the
        // player holds B, the player ends up without a title.
        if (title.subtype != report.titleSubtype)
        {
            LogUtils.LogWarning(
                $"Existing title being revoked is not the same: {report.titleSubtype} player title: {title.subtype}");
        }

        player.Title = null;
        Raise(TitleEventType.Revoked);
    }

    /// <summary>
    /// Removes just the player's own dead from the groups at the alliance's headquarters node.
    /// Without an alliance or such a node nothing happens.
    /// </summary>
    private static void HandleTerritoryUnitsDead(Player player, TerritoryUnitsDeadMiscNotification report)
    {
        if (SharedAllianceUtils.GetHQNode(player.NetworkAlliance) is { } headquarters)
            SharedUnitUtils.RemoveUnits(headquarters.unitGroups, player.UniqueId, report.DeadUnits);
    }

    /// <summary>Nobody should have to open the inbox to get what was paid for.</summary>
    private static void HandlePurchase(Player player, PurchaseNotification report)
    {
        long id = report.notification.Id;
        // A server waits for its player's client to ask for it.
        if (GameClient.GetManager()?.GetNetworkHandler() == null)
            return;
        // The claim runs as an unattended task, so this handler does not report its result; a
        // failure shows up as a warning with the notification's id.
        BaseTask.GiveUnattended(() =>
        {
            if (!new CollectNotificationRewardTask(id, report.purchaseSubtype).Execute())
                LogUtils.LogWarning("Unable to claim purchase notification " + id);
        });
    }

    /// <summary>
    /// The type of the enum value decides between this overload and the one for titles.
    /// </summary>
    private static void Raise(DroneEventType type) => SharedPlayerUtils.Raise(hub => hub.InvokeDroneEvent(new DroneEventArgs(type)));

    private static void Raise(TitleEventType type) => SharedPlayerUtils.Raise(hub => hub.InvokeTitleEvent(new TitleEventArgs(type)));
}
