/*
 * Works out how many whole seconds a level takes, from its cost in seconds at speed 1 and a speed.
 * The GetUpgradeTimeSeconds overloads and their structure and research variants differ in where
 * the cost comes from: a live level object, or the mold found by subtype and level. All of them
 * get the speed from GetSpeed and meet in the overload that takes a speed and a cost, which
 * divides through AtSpeed and rounds up. BeginUpgrade, ResumeUpgrade and ApplyHelp take their
 * durations from here. Nothing is stored, so a stat that changes gives another time at the next
 * call.
 */
namespace Solvane.GameModel.Rules;

/// <content>How long the next level takes.</content>
public static partial class SharedUpgradeUtils
{
    /// <summary>How fast the player raises such things.</summary>
    public static double GetStatValue(UpgradeType upgradeType) => GetSpeed(Player.GetCurrentPlayer(), upgradeType, useStats: true);

    public static double GetStatValue(string statSubtype) => Player.GetCurrentPlayer()?.GetStatValue(statSubtype) ?? 0;

    /// <summary>
    /// Rounds up, so a cost above 0 gives at least one second: a cost of 100 at speed 1.5 is 66.67
    /// and becomes 67. BeginUpgrade relies on a result below 1 to end an upgrade without a timer.
    /// </summary>
    public static long GetUpgradeTimeSeconds(double upgradeSpeed, int upgradeCost) => GameMath.Ceiling(AtSpeed(upgradeCost, upgradeSpeed));

    /// <summary>
    /// Times the level after the current one, so the answer changes once the level has risen. At
    /// the highest level the cost is 0, and so is the time.
    /// </summary>
    public static long GetUpgradeTimeSeconds(IUpgradeable upgradeable, bool useStats) =>
        GetUpgradeTimeSeconds(GetSpeed(Player.GetCurrentPlayer(), upgradeable.GetUpgradeType(), useStats), GetUpgradeCost(upgradeable));

    public static long GetUpgradeTimeSeconds(IUpgradeLevel level, bool useStats) =>
        GetUpgradeTimeSeconds(Player.GetCurrentPlayer(), level, useStats);

    public static long GetUpgradeTimeSeconds(Player? player, IUpgradeLevel level, bool useStats) =>
        GetUpgradeTimeSeconds(GetSpeed(player, level.GetUpgradeType(), useStats), GetUpgradeCost(level));

    public static long GetStructureUpgradeTimeSeconds(string subtype, int level, bool useStats) =>
        GetStructureUpgradeTimeSeconds(Player.GetCurrentPlayer(), subtype, level, useStats);

    /// <summary>
    /// Here the level is the one to be reached, since its own cost is read, not that of the level
    /// after it.
    /// </summary>
    public static long GetStructureUpgradeTimeSeconds(Player? player, string subtype, int level, bool useStats) =>
        GetUpgradeTimeSeconds(GetSpeed(player, UpgradeType.Structure, useStats), GetStructureUpgradeCost(subtype, level));

    public static long GetResearchUpgradeTimeSeconds(string subtype, int level, bool useStats) =>
        GetUpgradeTimeSeconds(GetSpeed(Player.GetCurrentPlayer(), UpgradeType.Research, useStats), GetResearchUpgradeCost(subtype, level));

    /// <summary>The seconds that the next level takes at speed 1; 0 without one.</summary>
    public static int GetUpgradeCost(IUpgradeable upgradeable) => GetUpgradeCost(upgradeable.GetNextLevel() as IUpgradeLevel);

    /// <summary>
    /// Null stands for no next level, and also for one that is not an IUpgradeLevel, since the cast
    /// before it gives null then.
    /// </summary>
    public static int GetUpgradeCost(IUpgradeLevel? level) => level?.GetUpgradeTimeCost() ?? 0;

    /// <summary>
    /// Read from the mold, so no structure has to exist. An unknown subtype or level gives 0, just
    /// like a level that takes no time.
    /// </summary>
    public static int GetStructureUpgradeCost(string subtype, int level) =>
        MoldManager.Get()?.FindMold<StructureMold>(subtype)?.GetLevelAt(level)?.upgrade_cost ?? 0;

    public static int GetResearchUpgradeCost(string subtype, int level) =>
        MoldManager.Get()?.FindMold<ResearchMold>(subtype)?.GetLevelAt(level)?.upgrade_cost ?? 0;

    public static StructureLevel? GetStructureLevel(string subtype, int level) =>
        SharedPlayerUtils.GetInstanceManager()?.StructureCache.GetCachedInstance(subtype)?.GetLevelAt(level);

    public static ResearchLevel? GetResearchLevel(string subtype, int level) =>
        SharedPlayerUtils.GetInstanceManager()?.ResearchCache.GetCachedInstance(subtype)?.GetLevelAt(level);

    /// <summary>How long work takes. Without a speed it is done as if nothing made it faster or slower.</summary>
    internal static double AtSpeed(double seconds, double speed) => speed > 0 ? seconds / speed : seconds;

    /// <summary>
    /// Research has a stat of its own, and every other type, carriers included, goes by the
    /// structure speed. Without a player the speed is 0, which AtSpeed treats like 1 and does not
    /// divide by.
    /// </summary>
    private static double GetSpeed(Player? player, UpgradeType upgradeType, bool useStats) => useStats
        ? player?.GetStatValue(upgradeType == UpgradeType.Research ? "research_speed_modifier" : "structure_speed_modifier") ?? 0
        : 1;
}
