/*
 * Lists the game's events as methods with empty default bodies, so that a handler can pick the few
 * it cares for and a new event does not break the existing handlers. Because the bodies are
 * defaults, a method left out of a class can be called only through the interface. A handler's
 * method whose name or parameters differ from those here still compiles, but the empty default is
 * what runs. Change a signature here and in its implementations together.
 */
namespace Solvane.Game.Analytics;

/// <summary>Everything that the game reports of its player. A handler implements only what it passes on.</summary>
public interface IAnalyticsHandler : ICoreAnalyticsHandler
{
    /// <summary>
    /// The result may be null, so an implementation has to check it before reading from it.
    /// </summary>
    void SendCacheClaimed(CacheCollectResult? result)
    {
    }

    void SendAllianceCreate(long allianceId, string allianceTag, string allianceName)
    {
    }

    void SendAllianceJoin(long allianceId)
    {
    }

    void SendAllianceLeave(long allianceId)
    {
    }

    void SendBoostItem(string type, string? itemSubtype, string? targetSubtype)
    {
    }

    void SendCasinoSpin(bool isHighRoller, int chipsCost, RandomReward? reward)
    {
    }

    void SendDailyRewardCollected(Reward reward)
    {
    }

    void SendDroneCollect(DroneMissionRewardContainer reward)
    {
    }

    void SendDroneDeploy(string missionSubtype)
    {
    }

    void SendCarrierChange(string oldCarrierSubtype, string newCarrierSubtype)
    {
    }

    /// <summary>
    /// Costs may be null as well as empty here and in the other events that carry them.
    /// </summary>
    void SendCarrierUpgrade(Carrier carrier, int upgradeToLevel, IReadOnlyList<Cost>? costs)
    {
    }

    void SendEquipmentLevelUp(Item? oldItem, Item? newItem)
    {
    }

    void SendChallengeCollected(ChallengePoint pointSource, int highestTier)
    {
    }

    void SendFriendCollected(long shardValue)
    {
    }

    void SendHeroLevelChange(long current, long delta)
    {
    }

    void SendHeroSkill(string skillSubtype, int points)
    {
    }

    void SendItemUse(string? itemSubtype, long quantity)
    {
    }

    void SendMarchItem(string? itemSubtype)
    {
    }

    void SendObjectiveCollect(Objective? objective)
    {
    }

    void SendPeriodicRewardCollected(Reward reward)
    {
    }

    void SendPlayerRename(string itemSubtype)
    {
    }

    void SendPremiumPurchaseCompleted(string purchaseSubtype)
    {
    }

    void SendPremiumPurchaseStarted(string purchaseSubtype, string? productId, string? purchaseSource)
    {
    }

    /// <summary>
    /// A result is not proof of a payment: AttributionAnalyticsHandler checks resultType for
    /// Success before it reports revenue.
    /// </summary>
    void SendPremiumPurchasingResult(PurchasingResultEventArgs result)
    {
    }

    void SendPurchasableRewardCollected(Reward reward)
    {
    }

    void SendCurrencyGiven(string currency, double amount)
    {
    }

    void SendResearch(Research research, IReadOnlyList<Cost>? costs)
    {
    }

    void SendUserPurchase(ItemMold itemMold, int premiumCost, int quantity)
    {
    }

    void SendShardCollect(Reward reward)
    {
    }

    void SendStructureBuild(Structure structure, IReadOnlyList<Cost>? costs)
    {
    }

    void SendStructureUpgrade(Structure structure, IReadOnlyList<Cost>? costs)
    {
    }

    void SendTutorial(IReadOnlyList<string> subStages)
    {
    }

    void SendUnitProduction(string unitSubtype, long quantity, bool isInstant, IReadOnlyList<Cost>? costs)
    {
    }

    void SendCollectedResources(CurrencySet currency)
    {
    }

    void SendBattle(bool isWinner, MarchIntent intent, bool initiated, long powerLost)
    {
    }

    /// <summary>
    /// AppServicesAnalyticsHandler implements this one to log the error by its name.
    /// </summary>
    void SendDesync(Error error)
    {
    }
}
