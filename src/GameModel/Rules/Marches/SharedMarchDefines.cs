/*
 * Gathers the march and combat settings in one place, next to the constants that go with them. The
 * properties read their configuration key on each access and keep nothing here, so callers
 * shouldn't expect two reads to agree if the configuration changes between them.
 */
namespace Solvane.GameModel.Rules;

/// <summary>What the configuration says about marches and combat.</summary>
public static class SharedMarchDefines
{
    public const string AdvancedCombatMode = "advanced";
    public const string MonsterCombatMode = "monster";

    // Tiles in a minute, unless the configuration says otherwise.
    public const int MarchScoutSpeed = 40;
    /// <summary>
    /// At 4 tiles a minute a delivery over 20 tiles takes 5 minutes, where a scout at 40 needs half
    /// a minute.
    /// </summary>
    public const int MarchDeliverySpeed = 4;
    public const int MarchRallySpeed = 3;
    public const int MarchCollectSpeed = 10;

    /// <summary>Marches of these kinds cost nothing.</summary>
    public static readonly IReadOnlyList<MarchIntent> FreeIntents =
    [
        MarchIntent.Rally, MarchIntent.Assist, MarchIntent.Delivery, MarchIntent.Gather, MarchIntent.Contest, MarchIntent.JoinRally,
        MarchIntent.Reinforce,
    ];

    public static double MinimumRallyContribution => ServerConfigKeys.MinimumRallyContrib.Value;

    public static bool NPCDeadToHospital => ServerConfigKeys.NpcDeadToHospital.Value;

    public static bool GatheringDeadToHospital => ServerConfigKeys.GatheringDeadToHospital.Value;

    public static bool ContestingDeadToHospital => ServerConfigKeys.ContestingDeadToHospital.Value;

    public static bool SecuringDeadToHospital => ServerConfigKeys.SecuringDeadToHospital.Value;

    /// <summary>Whether those who join a rally have a part of its loot.</summary>
    public static bool SplitRallyRewards => ServerConfigKeys.SplitRallyRewards.Value;

    public static bool SplitChallengeContrib => ServerConfigKeys.SplitChallengeContrib.Value;

    public static bool MergeIntents => ServerConfigKeys.MergeIntents.Value;

    /// <summary>
    /// Passed on as configured, without a check against the mode constants above.
    /// </summary>
    public static string CombatMode => ServerConfigKeys.CombatMode.Value;

    public static int PercentageDamageForNpcReward => ServerConfigKeys.PercNpcForReward.Value;

    public static int RaidTaxPercentage => ServerConfigKeys.RaidTax.Value;

    public static bool MarchCarrierRequireUniqueStats => ServerConfigKeys.CarriersUniqueStats.Value;

    /// <summary>
    /// The configuration lists intents by their enum numbers, so renumbering MarchIntent changes
    /// which are hostile. Without a list no intent is.
    /// </summary>
    public static bool IsHostileIntent(MarchIntent intent) => ServerConfigKeys.HostileIntents.Value?.Contains((int)intent) == true;

    public static double GetConfigMarchSpeedMultiplier() => ServerConfigKeys.MarchSpeed.Value;
}
