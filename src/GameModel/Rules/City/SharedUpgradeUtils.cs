namespace Solvane.GameModel.Rules;

/// <summary>
/// The rules of everything that rises level by level: how long it takes, what it costs, and how it begins and ends.
/// Where no player is named, the current one is meant.
/// </summary>
public static partial class SharedUpgradeUtils
{
    private const double LeastHelpShare = 0.01;

    /// <summary>Takes the costs and starts to wait, or ends the upgrade at once.</summary>
    /// <param name="upgradeable">What rises.</param>
    /// <param name="instant">Whether premium currency pays.</param>
    /// <param name="allowAllianceHelp">Whether allies may be asked.</param>
    /// <param name="location">Where the player ordered it.</param>
    /// <param name="skipTime">Whether premium currency pays for what is missing alone, while the time runs.</param>
    /// <param name="upgrading">Whether the player raised it, rather than someone else.</param>
    /// <returns>The costs that were taken.</returns>
    public static List<Cost> BeginUpgrade(
        IUpgradeable upgradeable,
        bool instant = false,
        bool allowAllianceHelp = true,
        ActionLocation location = ActionLocation.Default,
        bool skipTime = false,
        bool upgrading = true)
    {
        List<Cost> costs = DeductCosts(upgradeable, instant, ActionType.Upgrade, location, skipTime);
        long duration = GetUpgradeTimeSeconds(upgradeable, useStats: true);
        if ((instant && !skipTime) || duration < 1)
        {
            EndUpgrade(upgradeable, instant, upgrading);
            return costs;
        }
        upgradeable.UpgradeDuration = duration;
        long end = TimerManager.GetServerTimeSeconds() + duration;
        upgradeable.SetUpgradeTimer(new UpgradeTimer(upgradeable, end, duration, allowAllianceHelp));
        return costs;
    }

    /// <summary>Moves to the next level, with all that it brings.</summary>
    public static void EndUpgrade(IUpgradeable upgradeable, bool wasInstant = false, bool upgrading = false)
    {
        if (upgradeable.GetNextLevel() == null)
        {
            LogUtils.LogError($"{upgradeable.Subtype} has no level after {upgradeable.GetLevel()}");
            upgradeable.SetUpgradeTimer(null);
            return;
        }
        upgradeable.LevelUp(wasInstant, upgrading);
        upgradeable.SetUpgradeTimer(null);
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        player.AddPower(GetPowerGainForLevel(upgradeable, upgradeable.GetLevel()), contributeToChallenge: true,
            GetSourceForUpgradeType(upgradeable));
        player.Controller?.GrantLevelReward(upgradeable);
        if (upgradeable.GetUpgradeType() == UpgradeType.Research)
            player.AddTrialProgress(TrialSource.UpgradeResearch, 1);
        else if (upgradeable.GetCurrentLevel() is StructureLevel { AutoDemolish: false })
            player.AddTrialProgress(TrialSource.UpgradeStructure, 1);
    }

    /// <summary>Ends a running upgrade for premium currency.</summary>
    public static void FinishOnGoingUpgrade(IUpgradeable upgradeable, long upgradeTimeRemaining, long premiumCost)
    {
        if (Player.GetCurrentPlayer() is { } player)
            TakePremium(player, premiumCost);
        if (upgradeable.GetUpgradeTimer() is { } timer)
            TimerManager.RemoveTimer(timer);
        EndUpgrade(upgradeable, wasInstant: true);
    }

    /// <summary>Goes on with an upgrade that the server told of; false when its time had passed, and it is over now.</summary>
    public static bool ResumeUpgrade(IUpgradeable upgradeable, long upgradeTime, bool allowAllianceHelp)
    {
        if (TimerManager.GetServerTimeSeconds() >= upgradeTime)
        {
            EndUpgrade(upgradeable);
            return false;
        }
        // Bonuses may have changed since it began, which must not make it look longer or shorter.
        long duration = upgradeable.UpgradeDuration > 0 ? upgradeable.UpgradeDuration : GetUpgradeTimeSeconds(upgradeable, useStats: true);
        upgradeable.SetUpgradeTimer(new UpgradeTimer(upgradeable, upgradeTime, duration, allowAllianceHelp));
        return true;
    }

    /// <summary>Shortens a running upgrade by what one ally's help is worth.</summary>
    public static void ApplyHelp(IUpgradeable upgradeable)
    {
        long duration = SharedUpgradeDefines.UseInitialTimeForHelps && upgradeable.UpgradeDuration >= 0
            ? upgradeable.UpgradeDuration
            : GetUpgradeTimeSeconds(upgradeable, useStats: true);
        // What is shown of the work goes by the time with which it began.
        if (upgradeable.UpgradeDuration < 0)
            upgradeable.UpgradeDuration = duration;
        long share = GameMath.Ceiling(duration * LeastHelpShare);
        upgradeable.Boost(Math.Max(upgradeable.GetHelpTime(upgradeable.GetLevel()), share));
    }

    /// <summary>Raises what belongs to an ally, who gets all that comes with the level.</summary>
    public static List<Cost> AllyUpgrade(IUpgradeable upgradeable, ActionLocation location)
    {
        List<Cost> costs = DeductCosts(upgradeable, usePremium: true, ActionType.Upgrade, location, skipTime: false);
        upgradeable.SetLevel(upgradeable.GetLevel() + 1);
        return costs;
    }

    /// <summary>Buys a carrier's next level, which takes no time.</summary>
    public static List<Cost> UpgradeCarrier(Carrier carrier, bool usePremium, ActionLocation location)
    {
        List<Cost> costs = DeductCosts(carrier, usePremium, ActionType.Upgrade, location, skipTime: false);
        carrier.LevelUp(usePremium, false);
        var upgrade = new CarrierUpgradeEventArgs(carrier, CarrierEventType.UpgradeCompleted, carrier.Level, costs);
        SharedPlayerUtils.Raise(hub => hub.InvokeCarrierEvent(upgrade));
        if (Player.GetCurrentPlayer() is not { } player)
            return costs;
        if (player.GetCarrier(carrier.Id) is { } own)
            own.Level = carrier.Level;
        player.AddPower(GetPowerGainForLevel(carrier, carrier.Level), contributeToChallenge: true, PowerChangeSource.CarrierUpgrade);
        player.Controller?.GrantLevelReward(carrier);
        return costs;
    }

    /// <summary>What a level is worth more than the one before.</summary>
    public static long GetPowerGainForLevel(ILevelable levelable, int level) =>
        levelable.GetLevelAt(level) is { } reached
            ? Math.Max(0, reached.GetPowerGain() - (levelable.GetLevelAt(level - 1)?.GetPowerGain() ?? 0))
            : 0;

    public static PowerChangeSource GetSourceForUpgradeType(IUpgradeable upgradeable) => upgradeable.GetUpgradeType() switch
    {
        UpgradeType.Research => PowerChangeSource.ResearchUpgrade,
        UpgradeType.Carrier => PowerChangeSource.CarrierUpgrade,
        _ => PowerChangeSource.StructureUpgrade,
    };
}
