/*
 * Checks a research step by step and returns the first obstacle as a result, changing nothing. The
 * entry by subtype picks the path: a research the player has is checked for its next level, an
 * unknown one for level 1. Both paths test requirements first and then branch by how the work is
 * to be paid for: time skip, instant, boosting or ordinary cost. Except for instant upgrades and
 * boosting, which can do without one, a free researcher is needed too, judged from the player's
 * stat and the running researches in the cache.
 */
namespace Solvane.GameModel.Rules;

/// <summary>Whether the current player may research something. The first check that fails decides.</summary>
public static class SharedResearchUtils
{
    /// <param name="researchSubtype">What is to be researched, known to the player or not.</param>
    /// <param name="instantUpgrade">Whether premium currency is to finish it at once.</param>
    /// <param name="playSounds">Whether a cost that cannot be paid is announced.</param>
    /// <param name="isBoosting">Whether speed-ups will end it right away.</param>
    /// <param name="timeSkip">Whether premium currency pays for what is missing, while the time runs.</param>
    public static ResearchValidationResult ValidateUpgrade(
        string researchSubtype, bool instantUpgrade = false, bool playSounds = false, bool isBoosting = false, bool timeSkip = false)
    {
        // Without a player under control nothing can be researched, whatever the subtype.
        if (Player.GetCurrentPlayer() is not { Controller: not null } player)
            return ResearchValidationResult.UnableToResearch;
        if (player.research.Get(researchSubtype) is { } research)
            return ValidateUpgrade(research, instantUpgrade, playSounds, isBoosting, timeSkip);
        return GetFirstLevel(researchSubtype) is { } level
            ? ValidateUpgrade(level, instantUpgrade, playSounds, isBoosting, timeSkip)
            : ResearchValidationResult.UnableToResearch;
    }

    /// <inheritdoc cref="ValidateUpgrade(string, bool, bool, bool, bool)"/>
    public static ResearchValidationResult ValidateUpgrade(
        Research? research, bool instantUpgrade = false, bool playSounds = false, bool isBoosting = false, bool timeSkip = false)
    {
        if (research == null)
            return ResearchValidationResult.UnableToResearch;
        // No next level means the research is at its top.
        if (research.GetNextLevel() is not { } next)
            return ResearchValidationResult.UpgradeLevelReached;
        Player? player = Player.GetCurrentPlayer();
        if (!SharedUpgradeUtils.ValidateRequirements(player, player?.GetHome(), next))
            return ResearchValidationResult.RequirementsNotMet;
        // A second researcher who is free cannot do the same level once more.
        if (research.IsUpgrading() && (timeSkip || !instantUpgrade))
            return ResearchValidationResult.ResearchersAreBusy;
        // Without a cost service a time skip is not priced here and falls through to the checks
        // below.
        if (timeSkip && SharedPlayerUtils.GetServiceNoErrors<ICostService>() != null)
            return ValidateTimeSkip(player, next, isBoosting);
        if (instantUpgrade)
        {
            // A running research gets this far only as an instant upgrade without time skip. It is
            // priced by the time that remains, one not yet started by the whole level. No
            // researcher is asked for.
            return PremiumResult(research.IsUpgrading()
                ? SharedUpgradeUtils.ValidateCompletePremiumCosts(player, research.GetUpgradeTimeRemaining(), playSounds)
                : SharedUpgradeUtils.ValidatePremiumCosts(player, next, playSounds));
        }
        if (isBoosting)
            return ValidateBoosting(player, next, playSounds, timeSkip);
        // The cost is checked first so that playSounds can announce it even when nobody is free.
        // The busy result still wins: with neither money nor researcher the answer is
        // ResearchersAreBusy.
        bool canPay = SharedUpgradeUtils.ValidateCosts(player, next, playSounds);
        return HasResearcherAvailable(player, next) ? CurrencyResult(canPay) : ResearchValidationResult.ResearchersAreBusy;
    }

    /// <summary>The same for the first level of what the player does not know yet.</summary>
    public static ResearchValidationResult ValidateUpgrade(
        ResearchLevel upgradeLevel, bool instantUpgrade = false, bool playSounds = false, bool isBoosting = false, bool timeSkip = false)
    {
        Player? player = Player.GetCurrentPlayer();
        if (!SharedUpgradeUtils.ValidateRequirements(player, player?.GetHome(), upgradeLevel))
            return ResearchValidationResult.RequirementsNotMet;
        if (timeSkip && SharedPlayerUtils.GetServiceNoErrors<ICostService>() != null)
            return ValidateTimeSkip(player, upgradeLevel, isBoosting);
        if (instantUpgrade)
            return PremiumResult(SharedUpgradeUtils.ValidatePremiumCosts(player, upgradeLevel, playSounds));
        if (isBoosting)
            return ValidateBoosting(player, upgradeLevel, playSounds, timeSkip);
        // Here the cost decides first: with neither money nor researcher the answer is
        // NotEnoughCurrency, unlike for a research the player already has.
        if (!SharedUpgradeUtils.ValidateCosts(player, upgradeLevel, playSounds))
            return ResearchValidationResult.NotEnoughCurrency;
        return HasResearcherAvailable(player, upgradeLevel)
            ? ResearchValidationResult.Success
            : ResearchValidationResult.ResearchersAreBusy;
    }

    /// <summary>
    /// Looks only at whether the research exists and is running, not at levels, requirements or
    /// costs.
    /// </summary>
    public static ResearchValidationResult ValidateResearch(Research? research)
    {
        if (research == null)
            return ResearchValidationResult.UnableToResearch;
        return research.IsUpgrading() ? ResearchValidationResult.AlreadyUpgrading : ResearchValidationResult.Success;
    }

    /// <summary>What a window shows of a research, whatever it costs.</summary>
    public static ResearchValidationResult ValidateUpgradeNoCostNoResearchInProgress(Research? research)
    {
        // This also catches null, which is why research can be used without a check below.
        if (ValidateResearch(research) is var state and not ResearchValidationResult.Success)
            return state;
        if (research!.GetNextLevel() == null)
            return ResearchValidationResult.UpgradeLevelReached;
        return research.ValidateRequirements() ? ResearchValidationResult.Success : ResearchValidationResult.RequirementsNotMet;
    }

    /// <inheritdoc cref="ValidateUpgradeNoCostNoResearchInProgress"/>
    public static ResearchValidationResult ValidateUpgradeNoInstantNoCostNoResearchInProgress(string researchSubtype)
    {
        Player? player = Player.GetCurrentPlayer();
        // Only a research the player has can be running or at its top, so for an unknown one the
        // requirements of level 1 are all that is left to test.
        if (player?.research.Get(researchSubtype) is { } research)
            return ValidateUpgradeNoCostNoResearchInProgress(research);
        if (GetFirstLevel(researchSubtype) is not { } level)
            return ResearchValidationResult.UnableToResearch;
        return SharedUpgradeUtils.ValidateRequirements(player, player?.GetHome(), level)
            ? ResearchValidationResult.Success
            : ResearchValidationResult.RequirementsNotMet;
    }

    /// <summary>Whether a researcher is free now and will still be there when the work ends.</summary>
    public static bool HasResearcherAvailable(long upgradeTime) => HasResearcherAvailable(Player.GetCurrentPlayer(), upgradeTime);

    public static bool HasResearcherAvailable(IUpgradeLevel level) => HasResearcherAvailable(Player.GetCurrentPlayer(), level);

    private static bool HasResearcherAvailable(Player? player, IUpgradeLevel level) =>
        HasResearcherAvailable(player, SharedUpgradeUtils.GetUpgradeTimeSeconds(player, level, useStats: true));

    private static bool HasResearcherAvailable(Player? player, long upgradeTime)
    {
        if (player == null)
            return false;
        // Tests two moments, now and the last second of the work: 3600 seconds give offsets 0 and
        // 3599. A researcher who is there now but gone by the end does not count.
        return IsResearcherFree(0) && IsResearcherFree(upgradeTime - 1);

        // Has to be strictly more: with 2 researchers, 1 running research leaves one free and 2
        // leave none.
        bool IsResearcherFree(long offset) =>
            player.GetStatValue("researchers", offset) > GetBusyResearchers(player.Controller?.ResearchCache, offset);
    }

    /// <summary>How many researches will still be going on in so many seconds.</summary>
    public static int GetBusyResearchers(ResearchCache? cache, long offset)
    {
        // A missing cache counts as nothing running, so any researcher then seems free.
        if (cache == null)
        {
            LogUtils.LogError("ResearchCache is null");
            return 0;
        }
        long time = TimerManager.GetServerTimeSeconds() + offset;
        // A research that ends exactly at that time no longer counts, nor does one without a
        // timer. At server time 1000 and offset 3599, an end at 4599 is left out and one at 4600
        // is counted.
        return cache.GetCurrentResearch().Count(research => research.upgradeTimer?.GetCompletionTime() > time);
    }

    /// <summary>How many levels can be researched; 0 for an unknown research.</summary>
    public static int NumberOfLevelsInSkill(string researchSubtype)
    {
        // Unknown subtypes are logged as a warning, not an error.
        if (MoldManager.Get()?.FindMold<ResearchMold>(researchSubtype) is { } mold)
            return mold.GetMaxLevel();
        LogUtils.LogWarning("ResearchSubtype: " + researchSubtype);
        return 0;
    }

    // Level 0 is the unresearched one.
    private static ResearchLevel? GetFirstLevel(string researchSubtype) =>
        (ResearchLevel?)MoldManager.Get()?.FindMold<ResearchMold>(researchSubtype)?.GetLevelAt(1);

    /// <summary>
    /// Boosting needs no free researcher here. The price is worked out first and checked without
    /// sounds, whatever the caller chose.
    /// </summary>
    private static ResearchValidationResult ValidateTimeSkip(Player? player, ResearchLevel level, bool isBoosting)
    {
        long price = SharedUpgradeUtils.GetPremiumCostUpgrade(player, level);
        return isBoosting || HasResearcherAvailable(player, level)
            ? PremiumResult(SharedUpgradeUtils.ValidatePremiumCosts(player, price, false))
            : ResearchValidationResult.ResearchersAreBusy;
    }

    /// <summary>
    /// The researcher comes before the cost, so no cost is announced while all are busy. With
    /// timeSkip set, which gets here only when no cost service exists, the researcher is not asked
    /// for. The level's ordinary cost has to be payable, not a premium price.
    /// </summary>
    private static ResearchValidationResult ValidateBoosting(Player? player, ResearchLevel level, bool playSounds, bool timeSkip) =>
        !timeSkip && !HasResearcherAvailable(player, level)
            ? ResearchValidationResult.ResearchersAreBusy
            : CurrencyResult(SharedUpgradeUtils.ValidateCosts(player, level, playSounds));

    /// <summary>
    /// Keeps a lack of premium currency apart from a lack of ordinary currency, so callers can tell
    /// which is missing.
    /// </summary>
    private static ResearchValidationResult PremiumResult(bool canPay) =>
        canPay ? ResearchValidationResult.Success : ResearchValidationResult.NotEnoughPremiumCurrency;

    private static ResearchValidationResult CurrencyResult(bool canPay) =>
        canPay ? ResearchValidationResult.Success : ResearchValidationResult.NotEnoughCurrency;
}
