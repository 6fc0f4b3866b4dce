/*
 * Groups lists of goods with plain numbers and names for gains that have no object of their own.
 * One Create looks up a template by subtype, and the other wraps lists that the caller already
 * has. For display, GetRewardables flattens the reward into one list, in which battle pass and
 * hero experience get lines made from client molds.
 */
namespace Solvane.GameModel.Data;

/// <summary>Everything that one event can grant.</summary>
public sealed partial class Reward : GameData, ICloneable
{
    [From("currencies")] public readonly List<Currency> currencies;
    [From("items")] public readonly List<Item> items;
    [From("units")] public readonly List<Unit> units;
    [From("caches")] public readonly List<Cache> caches;
    [From("buffs")] public readonly List<Buff> buffs = [];
    [From("carriers")] public readonly List<Carrier> carriers = [];
    [From("alliance_buffs")] public readonly List<Buff> allianceBuffs = [];
    [From("alliance_items")] public readonly List<AllianceItem> allianceItems = [];
    [From("vanity_structures")] public readonly List<VanityStructure> vanityStructures = [];
    [From("profile_vanity")] public readonly List<ProfileVanity> profileVanity = [];
    [From("battle_pass_points")] public long battlePassPoints;
    [From("battle_pass_premium")] public string? battlePassPremium;
    public bool readOnly;

    public Reward(string type, string subtype)
        : this(type, subtype, [], [], [], [])
    {
    }

    /// <summary>
    /// These four lists are kept as they are, not copied, so Clone passes in fresh ones. The other
    /// lists start empty and are filled afterwards.
    /// </summary>
    private Reward(string type, string subtype, List<Currency> currencies, List<Item> items, List<Unit> units, List<Cache> caches)
        : base(type, subtype) => (this.currencies, this.items, this.units, this.caches) = (currencies, items, units, caches);

    [From("hero_xp")] public long HeroXpGain { get; set; }

    [From("alliance_cache_xp")] public long AllianceCacheXpGain { get; set; }

    [From("purchase_xp")] public long PurchaseXp { get; set; }

    [From("vip_points")] public long VipPointsGain { get; set; }

    [From("vip_seconds")] public int VipSecondsGain { get; set; }

    [From("carrier_limit")] public int CarrierLimit { get; set; }

    [From("bonus_daily_reward")] public string? BonusDailyReward { get; set; }

    [From("bonus_daily_days")] public int BonusDailyDays { get; set; }

    /// <summary>The reward of the subtype's template; an empty one for an unknown subtype.</summary>
    public static Reward Create(string rewardSubtype)
    {
        if (MoldManager.Get()?.GetMold<RewardMold>(rewardSubtype) is { } mold)
            return (Reward)mold;
        LogUtils.LogError("Missing reward subtype: " + rewardSubtype);
        // The requested subtype is kept, so the empty reward still tells which one was asked for.
        return new Reward("reward", rewardSubtype);
    }

    /// <summary>Works on these very lists.</summary>
    public static Reward Create(
        List<Currency>? currencies, List<Item>? items = null, List<Unit>? units = null, List<Cache>? caches = null) =>
        new("reward", "reward", currencies ?? [], items ?? [], units ?? [], caches ?? []);

    public string? GetBattlePassPremium() => battlePassPremium;

    /// <summary>Every line of the reward, in the order in which it is shown.</summary>
    public List<IRewardable> GetRewardables()
    {
        var list = new List<IRewardable>();
        PopulateRewardables(list);
        return list;
    }

    /// <summary>
    /// Appends without clearing, so a caller can gather several rewards in one list.
    /// </summary>
    public void PopulateRewardables(List<IRewardable> list)
    {
        // The order of this array is the order of the lines, with the pass and experience lines
        // after them.
        foreach (IEnumerable<IRewardable> goods in (IEnumerable<IRewardable>[])
            [items, allianceItems, currencies, caches, units, carriers, vanityStructures, buffs, allianceBuffs, profileVanity])
            list.AddRange(goods);
        // This line has no amount of its own, so null leaves the quantity from the mold.
        if (!string.IsNullOrEmpty(battlePassPremium))
            AddLine(list, "battle_pass_premium", null);
        // An amount of 0 gets no line, and neither does hero experience below. The remaining
        // gains, such as VipPointsGain and PurchaseXp, are not listed here.
        if (battlePassPoints > 0)
            AddLine(list, "battle_pass_points", battlePassPoints);
        if (HeroXpGain >= 1)
            AddLine(list, "hero_xp", HeroXpGain);
    }

    /// <summary>Marks the reward and what it holds as shared: later changes are made, but logged.</summary>
    public void SetReadOnly(bool value)
    {
        // The mark is passed on to currencies, items and caches; units, carriers, buffs and the
        // other lists are not touched. Passing false lifts it again in the same places.
        readOnly = value;
        currencies.ForEach(currency => currency.SetReadOnly(value));
        items.ForEach(item => item.SetReadOnly(value));
        caches.ForEach(cache => cache.readOnly = value);
    }

    /// <summary>
    /// Works on a clone of the mold, so the amount set here does not end up in the template.
    /// Without a client mold for the subtype no line is added. An amount of 250 replaces the mold's
    /// quantity, while null keeps it.
    /// </summary>
    private static void AddLine(List<IRewardable> list, string subtype, long? quantity)
    {
        if (MoldManager.GetClient()?.CloneMold<CustomRewardClient>(subtype) is not { } line)
            return;
        line.quantity = quantity ?? line.quantity;
        list.Add(line);
    }
}
