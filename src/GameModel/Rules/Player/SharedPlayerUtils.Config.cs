namespace Solvane.GameModel.Rules;

/// <content>What the server's configuration says about players.</content>
public static partial class SharedPlayerUtils
{
    public static bool HasUnitUpkeep() => ServerConfigKeys.UnitUpkeep.Value;

    public static bool GenerateToPlayer() => ServerConfigKeys.GenerateToPlayer.Value;

    public static string GetAllianceCurrency() => ServerConfigKeys.AllianceCurrency.Value;

    public static int GetBlockedPlayerLimit(int defaultValue) => ServerConfigKeys.BlockedPlayerLimit.OrWithoutConfig(defaultValue);

    public static int GetCacheLimit(int defaultValue) => ServerConfigKeys.CacheLimit.OrWithoutConfig(defaultValue);

    public static int GetNapAllianceLimit(int defaultValue) => ServerConfigKeys.NapAllianceLimit.OrWithoutConfig(defaultValue);

    public static int GetConversationLimit() => ServerConfigKeys.ConversationLimit.Value;

    /// <summary>How many times a realm war counts points of this kind; below 0 it does not count them.</summary>
    public static int GetRealmWarMultiplier(string key) => ServerConfigKeys.RealmWarMultiplier[key];

    public static int GetRandomRewardItemLimit() => ServerConfigKeys.RandomRewardItemLimit.Value;

    public static string? GetRelocateReward() => ServerConfigKeys.CityRelocateReward.Value;
}
