namespace Solvane.ClientCore.Data;

/// <summary>Everything that one event can grant.</summary>
public partial class Reward : GameData, ICloneable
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

    public static Reward Create(string rewardSubtype) => throw new NotImplementedException();

    /// <summary>Works on these very lists.</summary>
    public static Reward Create(
        List<Currency>? currencies, List<Item>? items = null, List<Unit>? units = null, List<Cache>? caches = null) => throw new NotImplementedException();

    public static RewardSource GetRewardSource(int sourceCode) => throw new NotImplementedException();

    public object Clone() => throw new NotImplementedException();

    /// <summary>Every line of the reward, in the order in which it is shown.</summary>
    public List<IRewardable> GetRewardables() => throw new NotImplementedException();

    public void PopulateRewardables(List<IRewardable> list) => throw new NotImplementedException();

    /// <summary>A new reward that grants this one so many times.</summary>
    public Reward Multiply(int multiple) => throw new NotImplementedException();

    /// <summary>Doubles this very reward, so hand in a copy of one that others share.</summary>
    public void DoubleRewards() => throw new NotImplementedException();

    /// <summary>Takes the other reward's parts into this very reward, so hand in a copy of one that others share.</summary>
    public void Add(Reward other) => throw new NotImplementedException();

    public void SetReadOnly(bool value) => throw new NotImplementedException();
}
