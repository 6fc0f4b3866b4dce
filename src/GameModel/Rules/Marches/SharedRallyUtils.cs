namespace Solvane.GameModel.Rules;

/// <summary>What a rally costs, how long it gathers, and how many there may be.</summary>
public static class SharedRallyUtils
{
    private const string DefaultCostCurrency = "currency8";

    public static bool CanAffordRallyCost() =>
        Player.GetCurrentPlayer()?.CurrencySet.CanSubtract(
            GetRallyStartCostCurrencySubtype(), GetRallyStartCost()) == true;

    public static void TakeRallyCost(Player player) => player.CurrencySet.Subtract(
        GetRallyStartCostCurrencySubtype(), GetRallyStartCost(), RewardSource.Unknown);

    /// <summary>
    /// Whether a rally that could not start has cost its leader nothing: the target is gone, or an ally's by now, or the alliance has sent
    /// the leader away.
    /// </summary>
    public static bool IsPaidBack(Error obstacle) => obstacle is Error.LocationMismatch or Error.TargetIsAlly or Error.TargetNotAlly;

    public static void RefundRallyCost(Player player) => player.CurrencySet.Add(
        GetRallyStartCostCurrencySubtype(), GetRallyStartCost(), RewardSource.Unknown);

    public static string GetRallyStartCostCurrencySubtype(string defaultValue = DefaultCostCurrency) =>
        ServerConfigKeys.RallyStartCostCurrency.Or(defaultValue);

    public static long GetRallyStartCost(long defaultValue = 2500) => ServerConfigKeys.RallyStartCostQuantity.Or(defaultValue);

    /// <summary>Where the player's rallies gather; null without such a structure.</summary>
    public static Structure? FindRoom(Player player) =>
        player.GetHome() is { } home ? FindRoom(home) : null;

    public static Structure? FindRoom(City home) => SharedPlayerUtils.GetServiceNoErrors<ICityService>()?.GetRallyStructure(home);

    /// <summary>The choices for how long a rally gathers, in seconds.</summary>
    public static int[]? GetRallyDurations() => ServerConfigKeys.RallySeconds.Value;

    /// <summary>-1 for a choice that there is not.</summary>
    public static int GetBriefingDurationSeconds(BriefingDuration duration) =>
        GetRallyDurations() is { } durations && (uint)duration < (uint)durations.Length ? durations[(int)duration] : -1;

    public static int GetMinimumRallyMembers(int defaultValue) => ServerConfigKeys.MinimumRallyMembers.Or(defaultValue);

    /// <summary>The level that the rally's structure needs before the rally can leave.</summary>
    public static int GetRallyGoLevel(int defaultValue = 8) => ServerConfigKeys.RallyGoLevel.Or(defaultValue);

    /// <summary>How many rallies the player's alliance has, as far as is known.</summary>
    public static int GetRallyCountCached() => Player.GetCurrentPlayer()?.Controller?.GetRallyCache()?.Count ?? 0;

    public static int GetRallyLimit(Player? player) => (int)(player?.GetStatValue("alliance_rally_limit") ?? 0);

    /// <summary>Whether the signed-in player leads one.</summary>
    public static bool IsRallyInProgress() => Player.GetCurrentPlayer()?.HasRallyInProgress() == true;

    /// <summary>Whether one gathers at the structure.</summary>
    public static bool IsRallyInProgress(Structure? situationRoom) =>
        situationRoom is { RallyStartTime: >= 1 } && TimerManager.GetServerTimeSeconds() < situationRoom.RallyStartTime;

    /// <summary>The player's part of what a rally brought; what cannot be divided is the leader's.</summary>
    public static Reward GetMyRewardSplit(Player player, Reward reward, IReadOnlyList<long> playerUIDs, long ownerUid) =>
        SharedRewardUtils.Divide(reward, 1 + playerUIDs.Count(one => one != ownerUid), returnRemainder: ownerUid == player.UniqueId);
}
