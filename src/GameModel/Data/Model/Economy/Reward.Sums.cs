/*
 * Copies, multiplies, doubles and adds up rewards. Multiply works on a fresh Clone and leaves this
 * reward alone, while DoubleRewards, Add and AddBesides change the reward they are called on.
 * Clone and AddBesides both pass the plain gains through AddGains, so a new gain on Reward belongs
 * there, and in Multiply if it should scale.
 */
namespace Solvane.GameModel.Data;

/// <content>Copies and sums.</content>
public sealed partial class Reward
{
    public object Clone()
    {
        // The reward's own readOnly mark is not carried over, so the copy of a shared reward
        // starts unmarked.
        var copy = new Reward(type, subtype, DeepCopyList(currencies), DeepCopyList(items), DeepCopyList(units), DeepCopyList(caches))
        {
            battlePassPoints = battlePassPoints,
            battlePassPremium = battlePassPremium,
            BonusDailyReward = BonusDailyReward,
        };
        copy.buffs.AddRange(DeepCopyList(buffs));
        copy.carriers.AddRange(DeepCopyList(carriers));
        copy.allianceBuffs.AddRange(DeepCopyList(allianceBuffs));
        copy.allianceItems.AddRange(DeepCopyList(allianceItems));
        copy.vanityStructures.AddRange(DeepCopyList(vanityStructures));
        copy.profileVanity.AddRange(DeepCopyList(profileVanity));
        copy.AddGains(this);
        return copy;
    }

    /// <summary>A new reward that grants this one so many times.</summary>
    public Reward Multiply(int multiple)
    {
        var product = (Reward)Clone();
        if (multiple == 1)
            return product;
        // Buffs last longer instead of getting stronger: a duration of 60 times 3 becomes 180, in
        // one buff.
        foreach (Buff buff in product.allianceBuffs.Concat(product.buffs))
            buff.Duration *= multiple;
        foreach (IQuantifiable goods in (IEnumerable<IQuantifiable>)
        [
            .. product.allianceItems, .. product.caches, .. product.items,
            .. product.units, .. product.vanityStructures, .. product.currencies,
        ])
            goods.SetQuantity(goods.GetQuantity() * multiple);
        // Carriers are multiplied by number, so the list is emptied and refilled with clones: two
        // carriers times 3 give six separate objects. The array keeps the originals while the list
        // is cleared. Enumerable.Range throws on a negative count, hence the lower bound of 0,
        // which leaves no carriers.
        Carrier[] once = [.. product.carriers];
        product.carriers.Clear();
        foreach (Carrier carrier in once)
            product.carriers.AddRange(Enumerable.Range(0, Math.Max(0, multiple)).Select(_ => (Carrier)carrier.Clone()));
        // The numbers scale along with the goods; profileVanity, battlePassPremium and
        // BonusDailyReward stay as Clone copied them.
        product.BonusDailyDays *= multiple;
        product.HeroXpGain *= multiple;
        product.AllianceCacheXpGain *= multiple;
        product.PurchaseXp *= multiple;
        product.VipPointsGain *= multiple;
        product.VipSecondsGain *= multiple;
        product.CarrierLimit *= multiple;
        product.battlePassPoints *= multiple;
        return product;
    }

    /// <summary>Doubles the goods of this very reward, so hand in a copy of one that others share.</summary>
    public void DoubleRewards()
    {
        if (readOnly)
            LogUtils.LogError("This reward is marked readonly!");
        // The inner spread takes a snapshot before the list grows. The added entries are the same
        // objects again, not clones as in Multiply, so a change to one shows in both places; the
        // same goes for caches below.
        carriers.AddRange([.. carriers]);
        currencies.ForEach(currency => currency.Add(currency.Quantity));
        items.ForEach(item => item.Quantity *= 2);
        units.ForEach(unit => unit.Quantity *= 2);
        buffs.ForEach(buff => buff.Duration *= 2);
        caches.AddRange([.. caches]);
        // Alliance goods, battle pass points and the other gains keep their amounts.
        HeroXpGain *= 2;
    }

    /// <summary>Takes the other reward's parts, the same objects, into this very reward.</summary>
    public void Add(Reward other)
    {
        items.AddRange(other.items);
        currencies.AddRange(other.currencies);
        units.AddRange(other.units);
        AddBesides(other);
    }

    /// <summary>The same for all but items, currencies and units.</summary>
    public void AddBesides(Reward other)
    {
        allianceItems.AddRange(other.allianceItems);
        caches.AddRange(other.caches);
        carriers.AddRange(other.carriers);
        vanityStructures.AddRange(other.vanityStructures);
        buffs.AddRange(other.buffs);
        allianceBuffs.AddRange(other.allianceBuffs);
        profileVanity.AddRange(other.profileVanity);
        battlePassPoints += other.battlePassPoints;
        // The first value wins here and in the next line: a name that is already set is kept,
        // while the points above add up.
        battlePassPremium ??= other.battlePassPremium;
        BonusDailyReward ??= other.BonusDailyReward;
        AddGains(other);
    }

    /// <summary>
    /// Adds to what is there: 100 hero experience and 50 make 150. On a new reward, whose gains are
    /// still 0, this amounts to a copy, which is how Clone uses it. The battle pass points are not
    /// included, so both callers handle them themselves.
    /// </summary>
    private void AddGains(Reward other)
    {
        HeroXpGain += other.HeroXpGain;
        AllianceCacheXpGain += other.AllianceCacheXpGain;
        PurchaseXp += other.PurchaseXp;
        VipPointsGain += other.VipPointsGain;
        VipSecondsGain += other.VipSecondsGain;
        CarrierLimit += other.CarrierLimit;
        BonusDailyDays += other.BonusDailyDays;
    }
}
