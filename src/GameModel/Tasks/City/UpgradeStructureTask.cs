/*
 * Begins an upgrade of a structure or ends a running one early, and raises one structure event for
 * either case. StartUpgradeTask notes the level, finds the rest that is to be finished, sets the
 * price and then goes through Begin or Finish. CreateNetCommand reads the level and price from the
 * fields, so it has to run after that.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Upgrades a structure, or finishes its running upgrade for premium currency.</summary>
/// <param name="structure">What rises.</param>
/// <param name="instantUpgrade">Whether premium currency pays and it is done at once.</param>
/// <param name="location">Where the player ordered it.</param>
/// <param name="skipTime">Whether premium currency pays for missing resources alone, while the time runs.</param>
/// <param name="timeRemaining">The rest of the running upgrade that is to be finished; -1 begins a new one.</param>
public sealed class UpgradeStructureTask(
    Structure structure,
    bool instantUpgrade = false,
    ActionLocation location = ActionLocation.Structure,
    bool skipTime = false,
    long timeRemaining = UpgradeTask.NotStarted)
    : UpgradeTask(instantUpgrade)
{
    private readonly City? city = structure.City;
    private long premiumCost;
    private int currentLevel;

    public override bool Validate() =>
        !structure.IsLeaving
        && SharedStructureUtils.ValidateUpgrade(city, structure, instantUpgrade, playSounds: true, isBoosting: false, skipTime)
            == StructureValidationResult.Success;

    protected override IUpgradeable? Work => structure;

    protected override string GetInterface() => CommandInterface.Structure;

    protected override bool StartUpgradeTask()
    {
        // Must be read before the upgrade starts, because the command and the event build on the
        // old level: from level 4, the command can carry 4 and the event names 5.
        currentLevel = structure.Level;
        long rest = GetRestToFinish(structure, skipTime, timeRemaining);
        // The price has to stand before Finish runs, which hands premiumCost on to be charged.
        premiumCost = GetPremiumCost(rest);
        CountOutpostUpgrade(structure);
        EventInfo info = rest == NotStarted ? Begin() : Finish(rest);
        // With skipTime the time still runs, so even an instant order is reported as started, not
        // completed.
        bool isDone = instantUpgrade && !skipTime;
        SharedPlayerUtils.Raise(hub => hub.InvokeStructureEvent(new StructureUpgradeEventArgs(
            structure,
            isDone ? StructureEventType.StructureInstantCompleted : StructureEventType.StructureConstructionStarted,
            isDone,
            info.UpgradeToLevel,
            info.Costs,
            info.UpgradeTime,
            structureClaimed: false)));
        return true;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Of(GetCommandString())
        .Uid(WireWords.StructureUid, structure.uniqueId)
        .Optional(WireWords.PremiumCost, premiumCost, instantUpgrade && SendsPremiumCost)
        .Flag(WireWords.SkipTime, skipTime)
        .Optional(WireWords.CurrentLevel, currentLevel, SendsLevel)
        .Build(structure);

    /// <summary>
    /// Three cases: without a plain instant upgrade, the next level's own premium cost; for a new
    /// instant one, the price of Level + 1; for a running one, the price of the rest alone.
    /// </summary>
    private long GetPremiumCost(long rest)
    {
        if (!instantUpgrade || skipTime)
            return SharedUpgradeUtils.GetPremiumCostUpgrade(structure.GetNextLevel());
        return rest == NotStarted
            ? SharedUpgradeUtils.GetStructurePremiumCurrencyUpgrade(structure.subtype, structure.Level + 1, NotStarted)
            : SharedUpgradeUtils.GetRestPrice(Player.GetCurrentPlayer(), rest);
    }

    private EventInfo Begin()
    {
        // The time is asked for while the structure is still as it was before BeginUpgrade.
        long time = SharedUpgradeUtils.GetUpgradeTimeSeconds(structure, useStats: true);
        List<Cost> costs = SharedUpgradeUtils.BeginUpgrade(
            structure, instantUpgrade, allowAllianceHelp: true, location, skipTime, upgrading: true);
        return new EventInfo(currentLevel + 1, time, costs);
    }

    /// <summary>
    /// The event gets the rest as its time, and the premium price as its only cost; if no premium
    /// subtype is found, the cost list is empty.
    /// </summary>
    private EventInfo Finish(long rest)
    {
        string? premium = SharedPlayerUtils.GetServiceNoErrors<ICostService>()?.GetPremiumCurrencySubtype();
        SharedUpgradeUtils.FinishOnGoingUpgrade(structure, rest, premiumCost);
        return new EventInfo(currentLevel + 1, rest, premium == null ? [] : [new Cost("currency", premium, premiumCost)]);
    }

    /// <summary>
    /// Lets Begin and Finish return the same shape, so the caller raises the event in one place.
    /// </summary>
    private readonly record struct EventInfo(int UpgradeToLevel, long UpgradeTime, List<Cost> Costs);
}
