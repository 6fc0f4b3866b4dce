/*
 * Answers whether requirements are met, be they Requirement objects or molds. Every overload
 * unpacks its input and ends in the CheckRequirementMet that takes plain values, where the subtype
 * picks the kind of test and the target subtype says what is tested. What quantity and level mean
 * depends on that kind, and some kinds ignore one or both. Lists are met when each entry is, and
 * checking stops at the first that fails. Nothing is changed by asking.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Solvane.GameModel.Rules;

/// <summary>Whether a player meets what is asked for. Without a player named, the current one and the home city are asked about.</summary>
public static partial class RequirementUtils
{
    public static bool CheckRequirementMet(Player? player, City? city, Requirement requirement) =>
        CheckRequirementMet(player, city, requirement.subtype, requirement.TargetSubtype, requirement.Quantity, requirement.Level);

    public static bool CheckRequirementMet(Player? player, City? city, RequirementMold requirement) =>
        CheckRequirementMet(player, city, requirement.subtype, requirement.target_subtype, requirement.quantity, requirement.level);

    public static bool CheckRequirementMet(RequirementMold requirement) =>
        Player.GetCurrentPlayer() is { } player && CheckRequirementMet(player, player.GetHome(), requirement);

    /// <summary>
    /// Without a current player even an empty list is not met; with one, a null list counts as
    /// empty and is met.
    /// </summary>
    public static bool CheckRequirementsMet(IReadOnlyList<Requirement>? requirements) =>
        Player.GetCurrentPlayer() is { } player && (requirements ?? []).All(one => CheckRequirementMet(player, player.GetHome(), one));

    /// <summary>
    /// A null or empty list is met here even without a player, since no entry is left to fail.
    /// </summary>
    public static bool CheckRequirementsMet(Player? player, City? city, RequirementMold[]? requirements)
    {
        // Without a closure for each list: hundreds of objectives ask at once.
        foreach (RequirementMold requirement in requirements ?? [])
        {
            if (!CheckRequirementMet(player, city, requirement))
                return false;
        }

        return true;
    }

    /// <summary>
    /// Null is met before the player is looked at, while an empty list still needs a current
    /// player.
    /// </summary>
    public static bool CheckRequirementsMet(RequirementMold[]? requirements) =>
        requirements == null || (Player.GetCurrentPlayer() is { } player && CheckRequirementsMet(player, player.GetHome(), requirements));

    /// <summary>
    /// Something the player lacks gives null, and null &gt;= level is false, so a missing research
    /// or objective fails even at level 0.
    /// </summary>
    public static bool CheckRequirementMet(Player? player, City? city, string? subtype, string? targetSubtype, int quantity, int level)
    {
        if (player == null)
            return false;
        switch (subtype)
        {
            case "item":
                return HasItem(player, targetSubtype, level);
            case "global":
                // The level carries a time in seconds. The cast to uint reads a negative int as a
                // moment past 2,147,483,647, the largest that an int can hold, as long as overflow
                // is not checked.
                return IsTimeMet(targetSubtype, (uint)level);
            case "player":
                return IsPlayerMet(player, targetSubtype, quantity, level);
            case "counter":
                return targetSubtype != null && player.GetCounterQuantity(targetSubtype) >= quantity;
            case "research":
                return player.research.Get(targetSubtype)?.Level >= level;
            case "objective":
                return player.objectives.Get(targetSubtype)?.Level >= level;
            case "structure":
                // A quantity of 0 still asks for one structure, and without a city the answer is
                // no.
                return targetSubtype != null && city?.HasStructureCount(targetSubtype, level, Math.Max(quantity, 1)) == true;
            case "hero_skill":
                return player.GetHero()?.skills.Get(targetSubtype)?.Level >= level;
            default:
                LogUtils.LogError($"You do not meet the prerequisite of {quantity} x {subtype} {targetSubtype} (Level {level})");
                return false;
        }
    }

    /// <summary>
    /// Gear that the hero wears counts as well as the inventory. The quantity is not asked about,
    /// so one item of a sufficient level is enough.
    /// </summary>
    private static bool HasItem(Player player, string? subtype, int level) =>
        player.Inventory.GetHighestLevel(subtype)?.Level >= level
        || player.GetHero()?.equipped.Exists(item => item.subtype == subtype && item.Level >= level) == true;

    private static bool IsTimeMet(string? condition, long time)
    {
        switch (condition)
        {
            case "server_time_gte":
                return TimerManager.GetServerTimeSeconds() >= time;
            case "server_time_lte":
                return TimerManager.GetServerTimeSeconds() <= time;
            default:
                LogUtils.LogError("Unhandled requirement");
                return false;
        }
    }

    private static bool IsPlayerMet(Player player, string? condition, int quantity, int level)
    {
        if (condition == null)
            return false;
        // Whole days are compared, as the division drops the rest: with level 7, an account 7 days
        // and 23 hours old still passes, and one of 8 days does not.
        if (condition == "created_days_ago_lte")
            return TimerManager.Instance() != null
                && (TimerManager.GetServerTimeSeconds() - player.CreatedTime) / CommonTimeUtils.SecondsPerDay <= level;
        // Names that fit the mission pattern are looked up in the battle chapters; any other name
        // is taken for a counter.
        Match mission = Mission().Match(condition);
        return mission.Success ? IsMissionMet(player, mission, quantity) : player.counters.Get(condition)?.Quantity >= quantity;
    }

    [GeneratedRegex(SharedCarrierBattleUtils.battleMissionRequirementPattern)]
    private static partial Regex Mission();

    /// <summary>
    /// The groups are chapter, index and measure. The chapter may hold underscores and digits
    /// itself: battle_chapter_ice_2_5_stars means chapter ice_2, index 5.
    /// </summary>
    private static bool IsMissionMet(Player player, Match target, int quantity)
    {
        // The pattern allows any number of digits, so an index too large for an int fails here
        // instead of throwing.
        if (!int.TryParse(target.Groups[2].Value, NumberStyles.None, CultureInfo.InvariantCulture, out int index))
            return false;
        BattleChapterMission? mission = player.GetBattleChapter(target.Groups[1].Value)?.missions.At(index);
        // Without the mission the value is null and the comparison false, even for a quantity of
        // 0.
        return target.Groups[3].Value switch
        {
            "stars" => mission?.Stars,
            "total_completed" => mission?.TotalCompleted,
            _ => mission?.FewestTurns,
        } >= quantity;
    }
}
