namespace Solvane.ClientCore.Data;

public partial class Reward : GameData
{
    [From("hero_xp")] public long HeroXpGain { get; set; }
    [From("alliance_cache_xp")] public long AllianceCacheXpGain { get; set; }
    [From("purchase_xp")] public long PurchaseXp { get; set; }
    [From("vip_points")] public long VipPointsGain { get; set; }
    [From("vip_seconds")] public int VipSecondsGain { get; set; }
    [From("carrier_limit")] public int CarrierLimit { get; set; }
    [From("bonus_daily_reward")] public string? BonusDailyReward { get; set; }
    [From("bonus_daily_days")] public int BonusDailyDays { get; set; }
    [From("battle_pass_points")] public long battlePassPoints;
    [From("currencies")] public readonly List<Currency> currencies = [];
    [From("items")] public readonly List<Item> items = [];
    [From("buffs")] public readonly List<Buff> buffs = [];
    [From("caches")] public readonly List<Cache> caches = [];
    [From("units")] public readonly List<Unit> units = [];
    [From("carriers")] public readonly List<Carrier> carriers = [];
    [From("alliance_buffs")] public readonly List<Buff> allianceBuffs = [];
    [From("alliance_items")] public readonly List<AllianceItem> allianceItems = [];
    [From("vanity_structures")] public readonly List<VanityStructure> vanityStructures = [];
    [From("profile_vanity")] public readonly List<ProfileVanity> profileVanity = [];
    [From("battle_pass_premium")] public string? battlePassPremium;
    public bool readOnly;
}
