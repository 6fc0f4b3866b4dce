/*
 * Describes timers for structures and research. What the timer upgrades decides between building,
 * upgrading and researching, and supplies the name. A timer of another class gives empty strings
 * and a logged error.
 */
using System.Diagnostics.CodeAnalysis;

namespace Solvane.Widgets.Localization;

[LanguageKeys]
public sealed class UpgradeTimerDescription : ITimerDescription
{
    public const string BuildingTextTag = "timer_action_building";
    public const string UpgradingTextTag = "timer_action_upgrading";
    public const string ResearchingTextTag = "timer_action_researching";

    public string GetTimerActionName(ITimer timer)
    {
        if (!IsUpgrade(timer, out var upgrade))
            return "";
        // Level 0 must be tested before the general structure case, which would match it too.
        // Everything else counts as research, even a missing upgradeable.
        string key = upgrade.GetUpgradeable() switch
        {
            Structure { Level: 0 } => BuildingTextTag,
            Structure => UpgradingTextTag,
            _ => ResearchingTextTag,
        };
        return LanguageContext.GetText(key);
    }

    /// <summary>A research with several levels is named with the one that it reaches.</summary>
    public string GetTimerActionDescription(ITimer timer)
    {
        // Here, unlike in the action name, a missing upgradeable gives an empty text.
        if (!IsUpgrade(timer, out var upgrade) || upgrade.GetUpgradeable() is not { } upgradeable)
            return "";
        string name = LanguageContext.GetServerLanguageEntry(upgradeable.GetName()) ?? "";
        // Structures and research with a single level show only the name. Research at level 2 of 5
        // gets a 3 behind its name.
        return upgradeable is Structure || upgradeable.GetMaxLevel() == 1
            ? name
            : name + " " + SharedTextUtils.ToString(upgradeable.GetLevel() + 1);
    }

    /// <summary>
    /// The attribute tells the compiler that the timer is not null after true, so callers need no
    /// second check.
    /// </summary>
    private static bool IsUpgrade(ITimer timer, [NotNullWhen(true)] out UpgradeTimer? upgrade)
    {
        upgrade = timer as UpgradeTimer;
        if (upgrade == null)
            LogUtils.LogError("Timer is not an UpgradeTimer: " + timer);
        return upgrade != null;
    }
}
