/*
 * Carries the data behind the runtime type Location: its spawn settings, requirements, rewards,
 * occupants and position, along with timestamps and counters for its current state. Settings and
 * state sit side by side in one class, so a reader cannot tell from the type alone which values
 * change. LocationClient describes the same document name for the client, with different fields.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("location", Runtime = typeof(Location))]
public partial class LocationMold : JsonGameMold, INameable
{
    [Key(Lenient)] public long uid;
    [Key] public int level;
    [Key] public int spawn_amount;
    [Key(Lenient)] public double spawn_chance;
    [Key] public bool expire_on_empty;
    /// <summary>
    /// The two durations are independent ints that both start at 0, and nothing here checks that
    /// the minimum is not above the maximum.
    /// </summary>
    [Key(Lenient | Quiet)] public int min_duration;
    [Key(Lenient | Quiet)] public int max_duration;
    [Key(Lenient | Quiet)] public int points_required;
    [Key(Lenient | Quiet)] public int activate_cooldown;
    [Key(Lenient | Quiet)] public int secure_seconds;
    [Key(Lenient | Quiet)] public string? spawn_on_destroy;
    [Key] public RewardMold? reward;
    [Key] public CacheMold? cache;
    [Key] public bool singular_control;
    [Key] public bool neutralize;
    [Key(Lenient | Quiet)] public long last_alliance;
    /// <summary>
    /// Lenient without Quiet, although last_alliance just before it has both.
    /// </summary>
    [Key(Lenient)] public bool require_alliance;
    [Key] public RaceMold? race;
    [Key(Lenient | Quiet)] public long last_active_ts;
    [Key(Lenient | Quiet)] public int activates;
    [Key(Lenient | Quiet)] public long damage_taken;
    [Key(Lenient | Quiet)] public long lock_ts;
    [Key(Lenient | Quiet)] public long expire_ts;
    [Key(Lenient | Quiet)] public long created_ts;
    [Key(Lenient | Quiet)] public int monster_energy_cost;
    [Key(Lenient | Quiet)] public int monster_health;
    /// <summary>
    /// Declared before x, so take care to match by name and not by position when copying the pair
    /// to a GridNodeMold.
    /// </summary>
    [Key] public int y;
    [Key] public int x;
    [Key(Lenient | Quiet)] public long realm;
    [Key] public string? name;
    /// <summary>
    /// The three random reward lists hold LazyMold wrappers, so an element is not itself a
    /// RandomRewardMold; reward and merge_reward are direct references.
    /// </summary>
    [Key] public LazyMold<RandomRewardMold>[]? random_rewards;
    [Key] public LazyMold<RandomRewardMold>[]? hero_rewards;
    [Key] public LazyMold<RandomRewardMold>[]? annihilate_rewards;
    [Key] public CostMold[]? costs;
    [Key] public CurrencyMold[]? currencies_per_hour;
    [Key] public CurrencyMold[]? currencies;
    [Key] public UnitMold[]? units;
    [Key] public AllianceControlMold[]? alliance_control;
    [Key] public ZoneMold[]? spawn_zones;
    [Key] public BuffMold[]? activate_buffs;
    [Key] public TileMold[]? valid_tiles;
    [Key] public int activate_condition;
    [Key] public ZoneMold[]? buff_zones;
    [Key] public bool despawn;
    [Key] public RewardMold? merge_reward;
    [Key] public bool block_radar;
    [Key] public bool removing;
    [Key(Lenient | Quiet)] public long last_gather_ts;
    [Key(Lenient | Quiet)] public string? spawn_realm_subtype;
    [Key(Lenient | Quiet)] public string? required_carrier_race;
    [Key] public bool require_rally;
    [Key] public LocationBiomeMold[]? biomes;
    [Key] public bool random_reward_modifiers;
    [Key] public int controllable_group;

    /// <summary>
    /// Looks only at the first tile, so any further ones are ignored. A null array gives null, but
    /// an array that is present must have at least one element, because index 0 is read without a
    /// length check.
    /// </summary>
    public TileMold? GetValidTile() => valid_tiles?[0];

    /// <summary>
    /// Returns the stored string as it is, or null when the location has no name.
    /// </summary>
    public string? GetName() => name;
}
