/*
 * Describes one level of a carrier: what it gives in power, stats, attributes and abilities, and
 * what it asks for. Upgrade costs and requirements are kept apart from those for buying, and the
 * upgrade methods use only the former. Carrier reads the row at its current level alone, so each
 * row has to hold full values and not additions to the row below.
 */
namespace Solvane.GameModel.Data;

public partial class CarrierLevel : GameData, IUpgradeLevel, IAttributed
{
    [From("power")] public long Power { get; set; }
    [From("tier")] public int Tier { get; set; }
    [From("revive_seconds")] public int ReviveSeconds { get; set; }
    [From("abilities")] public readonly List<CarrierAbility> abilities = [];
    [From("attributes")] public readonly List<Attribute> attributes = [];
    [From("requirements")] public readonly List<Requirement> requirements = [];
    [From("costs")] public readonly List<Cost> costs = [];
    [From("stats")] public readonly List<Stat> stats = [];
    [From("destruction_reward")] public Reward? destroyReward;
    [From("buy_costs")] public readonly List<Cost> buyCosts = [];
    [From("xp_required")] public long XpRequired { get; set; }
    [From("rank_required")] public int RankRequired { get; set; }
    [From("rarity_overwrite")] public int RarityOverwrite { get; set; }
    [From("buy_requirements")] public readonly List<Requirement> buyRequirements = [];

    /// <summary>
    /// Returns the list itself and not a copy, so later changes to costs show through.
    /// </summary>
    public IReadOnlyList<Cost> GetUpgradeCosts() => costs;

    public IReadOnlyList<Requirement> GetUpgradeRequirements() => requirements;

    /// <summary>A carrier's levels are bought at once.</summary>
    public int GetUpgradeTimeCost() => 0;

    public UpgradeType GetUpgradeType() => UpgradeType.Carrier;

    IReadOnlyList<Attribute> IAttributed.Attributes => attributes;

    /// <summary>What the missing part of the costs is worth in premium currency.</summary>
    public long GetPremiumCosts() => SharedUpgradeUtils.GetPremiumCurrencyCosts(costs, unit: false);

    /// <summary>
    /// Requirements are checked against the player's home; a player without one fails, even if the
    /// list is empty.
    /// </summary>
    public bool HasRequirements(Player player) =>
        player.GetHome() is { } home && SharedUnitUtils.ValidateRequirements(player, home, requirements);

    /// <summary>
    /// This is the level's whole Power, with no subtraction of the level before.
    /// </summary>
    public long GetPowerGain() => Power;

    /// <summary>
    /// Levels grant nothing on being reached; destroyReward is a separate field and is not offered
    /// here.
    /// </summary>
    public Reward? GetLevelReward() => null;

    public IReadOnlyList<Stat>? GetStats() => stats;

    public Stat? GetStat(string? statSubtype) => stats.Get(statSubtype);

    public void QueryStats(IStatQuery query) => query.HandleStats(stats);
}
