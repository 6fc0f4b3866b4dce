/*
 * Gathers all that one reward can give: experience and points, currencies, items, units, caches,
 * buffs and more. Several lists are lazy, and reward types can nest: a cache holds random rewards,
 * each with a reward of its own.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("reward", Runtime = typeof(Reward))]
public partial class RewardMold : JsonGameMold
{
    [Key(Lenient)] public long hero_xp;
    [Key(Lenient)] public long purchase_xp;
    [Key(Lenient)] public long alliance_cache_xp;
    [Key(Lenient)] public long vip_points;
    [Key] public int vip_seconds;
    [Key] public int carrier_limit;
    [Key(Lenient | Quiet)] public string? bonus_daily_reward;
    [Key(Lenient | Quiet)] public int bonus_daily_days;
    [Key(Quantifiable)] public LazyMoldArray<CurrencyMold>? currencies;
    /// <summary>
    /// Carries both options because ItemMold has a quantity and a level; currencies and caches have
    /// only a quantity.
    /// </summary>
    [Key(Quantifiable | Levelable)] public LazyMoldArray<ItemMold>? items;
    [Key(Quantifiable)] public LazyMoldArray<UnitMold>? units;
    [Key(Quantifiable)] public LazyMoldArray<CacheMold>? caches;
    [Key(Levelable)] public LazyMoldArray<CarrierMold>? carriers;
    [Key] public BuffMold[]? buffs;
    [Key] public SaleMold[]? sales;
    [Key] public AllianceItemMold[]? alliance_items;
    [Key] public BuffMold[]? alliance_buffs;
    [Key] public VanityStructureMold[]? vanity_structures;
    [Key(Lenient | Quiet)] public long battle_pass_points;
    [Key(Lenient | Quiet)] public string? battle_pass_premium;
    [Key] public ProfileVanityMold[]? profile_vanity;
}
