/*
 * Passes each report of the game on to the registered analytics handlers. It implements the same
 * interface as they do, so callers speak to one object and need not know who listens. Nearly all
 * the methods wrap their arguments in a lambda and hand it to Each, which runs it through the base
 * class's ProcessHandlers; SendDesync goes there directly, because it alone asks to wait for
 * initialisation. A new kind of report needs a method in the interface, one here and one in the
 * handlers.
 */
namespace Solvane.Game.Analytics;

/// <inheritdoc/>
public sealed class AnalyticsEventsManager : CoreAnalyticsEventsManager, IAnalyticsHandler
{
    /// <summary>
    /// Hides the base method to give the narrower type. The result is null when there is no manager
    /// or it is of another class, so callers use ?. and their report is then dropped without a
    /// word.
    /// </summary>
    public static new AnalyticsEventsManager? Get() => CoreAnalyticsEventsManager.Get() as AnalyticsEventsManager;

    /// <summary>
    /// The manager fits this parameter too, but must not be added to itself: each report would then
    /// lead back to Each.
    /// </summary>
    public void AddAnalyticsHandler(IAnalyticsHandler handler) => Add(handler);

    public void SendCacheClaimed(CacheCollectResult? result) => Each(handler => handler.SendCacheClaimed(result));

    /// <summary>
    /// Carries tag and name besides the id, whereas joining and leaving report the id alone.
    /// </summary>
    public void SendAllianceCreate(long allianceId, string allianceTag, string allianceName) =>
        Each(one => one.SendAllianceCreate(allianceId, allianceTag, allianceName));

    public void SendAllianceJoin(long allianceId) => Each(handler => handler.SendAllianceJoin(allianceId));

    public void SendAllianceLeave(long allianceId) => Each(handler => handler.SendAllianceLeave(allianceId));

    public void SendBoostItem(string type, string? itemSubtype, string? targetSubtype) =>
        Each(one => one.SendBoostItem(type, itemSubtype, targetSubtype));

    /// <summary>
    /// The reward may be null and is passed on as it is, so handlers have to allow for a spin
    /// without one.
    /// </summary>
    public void SendCasinoSpin(bool isHighRoller, int chipsCost, RandomReward? reward) =>
        Each(one => one.SendCasinoSpin(isHighRoller, chipsCost, reward));

    public void SendDailyRewardCollected(Reward reward) => Each(handler => handler.SendDailyRewardCollected(reward));

    public void SendDroneCollect(DroneMissionRewardContainer reward) => Each(handler => handler.SendDroneCollect(reward));

    public void SendDroneDeploy(string missionSubtype) => Each(handler => handler.SendDroneDeploy(missionSubtype));

    public void SendCarrierChange(string oldCarrierSubtype, string newCarrierSubtype) =>
        Each(one => one.SendCarrierChange(oldCarrierSubtype, newCarrierSubtype));

    /// <summary>
    /// Null costs are not turned into an empty list here, nor in the other methods that take costs;
    /// a handler has to cope with both.
    /// </summary>
    public void SendCarrierUpgrade(Carrier carrier, int upgradeToLevel, IReadOnlyList<Cost>? costs) =>
        Each(one => one.SendCarrierUpgrade(carrier, upgradeToLevel, costs));

    public void SendEquipmentLevelUp(Item? oldItem, Item? newItem) => Each(handler => handler.SendEquipmentLevelUp(oldItem, newItem));

    public void SendChallengeCollected(ChallengePoint pointSource, int highestTier) =>
        Each(one => one.SendChallengeCollected(pointSource, highestTier));

    public void SendFriendCollected(long shardValue) => Each(handler => handler.SendFriendCollected(shardValue));

    /// <summary>
    /// The first number is the level reached, the second the gain: from level 10 to 12 arrives as
    /// 12 and 2.
    /// </summary>
    public void SendHeroLevelChange(long current, long delta) => Each(handler => handler.SendHeroLevelChange(current, delta));

    public void SendHeroSkill(string skillSubtype, int points) => Each(handler => handler.SendHeroSkill(skillSubtype, points));

    /// <summary>
    /// Serves plain item use as well as items used for a reward; march items have their own method.
    /// </summary>
    public void SendItemUse(string? itemSubtype, long quantity) => Each(handler => handler.SendItemUse(itemSubtype, quantity));

    public void SendMarchItem(string? itemSubtype) => Each(handler => handler.SendMarchItem(itemSubtype));

    public void SendObjectiveCollect(Objective? objective) => Each(handler => handler.SendObjectiveCollect(objective));

    public void SendPeriodicRewardCollected(Reward reward) => Each(handler => handler.SendPeriodicRewardCollected(reward));

    public void SendPlayerRename(string itemSubtype) => Each(handler => handler.SendPlayerRename(itemSubtype));

    public void SendPremiumPurchaseCompleted(string purchaseSubtype) => Each(one => one.SendPremiumPurchaseCompleted(purchaseSubtype));

    public void SendPremiumPurchaseStarted(string purchaseSubtype, string? productId, string? purchaseSource) =>
        Each(one => one.SendPremiumPurchaseStarted(purchaseSubtype, productId, purchaseSource));

    public void SendPremiumPurchasingResult(PurchasingResultEventArgs result) => Each(one => one.SendPremiumPurchasingResult(result));

    public void SendPurchasableRewardCollected(Reward reward) => Each(handler => handler.SendPurchasableRewardCollected(reward));

    public void SendCurrencyGiven(string currency, double amount) => Each(handler => handler.SendCurrencyGiven(currency, amount));

    public void SendResearch(Research research, IReadOnlyList<Cost>? costs) => Each(handler => handler.SendResearch(research, costs));

    /// <summary>
    /// The scene listener gives the price from the chosen cost entry and the quantity side by side,
    /// without multiplying them; a handler that wants a total has to do so.
    /// </summary>
    public void SendUserPurchase(ItemMold itemMold, int premiumCost, int quantity) =>
        Each(one => one.SendUserPurchase(itemMold, premiumCost, quantity));

    public void SendShardCollect(Reward reward) => Each(handler => handler.SendShardCollect(reward));

    public void SendStructureBuild(Structure structure, IReadOnlyList<Cost>? costs) =>
        Each(one => one.SendStructureBuild(structure, costs));

    public void SendStructureUpgrade(Structure structure, IReadOnlyList<Cost>? costs) =>
        Each(one => one.SendStructureUpgrade(structure, costs));

    public void SendTutorial(IReadOnlyList<string> subStages) => Each(handler => handler.SendTutorial(subStages));

    public void SendUnitProduction(string unitSubtype, long quantity, bool isInstant, IReadOnlyList<Cost>? costs) =>
        Each(one => one.SendUnitProduction(unitSubtype, quantity, isInstant, costs));

    public void SendCollectedResources(CurrencySet currency) => Each(handler => handler.SendCollectedResources(currency));

    public void SendBattle(bool isWinner, MarchIntent intent, bool initiated, long powerLost) =>
        Each(one => one.SendBattle(isWinner, intent, initiated, powerLost));

    /// <summary>One from before the player is known waits for that.</summary>
    public void SendDesync(Error error) => ProcessHandlers<IAnalyticsHandler>(handler => handler.SendDesync(error), awaitManagerInit: true);

    /// <summary>
    /// The handler type is inferred from the delegate's type, which is why SendDesync, passing a
    /// bare lambda, has to name it. With false, a report does not ask to be held back until the
    /// manager is initialised.
    /// </summary>
    private void Each(Action<IAnalyticsHandler> tell) => ProcessHandlers(tell, awaitManagerInit: false);
}
