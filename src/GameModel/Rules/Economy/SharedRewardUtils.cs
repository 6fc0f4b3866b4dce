namespace Solvane.GameModel.Rules;

/// <summary>Sums rewards up and shares them out.</summary>
public static class SharedRewardUtils
{
    /// <summary>What the rewards give together; they stay as they are.</summary>
    public static FlattenedRewards GetFlattenedRewards(IEnumerable<Reward> rewards)
    {
        var sum = new FlattenedRewards();
        foreach (Reward reward in rewards)
        {
            if (reward.HeroXpGain > 0)
                sum.AddHeroXp(reward.HeroXpGain);
            reward.items.ForEach(sum.AddItem);
            reward.currencies.ForEach(sum.AddCurrency);
            reward.units.ForEach(sum.AddUnit);
            reward.vanityStructures.ForEach(sum.AddVanityStructure);
            reward.carriers.ForEach(sum.AddCarrier);
        }
        return sum;
    }

    /// <summary>One reward that gives all that these give, with one entry for each kind of item, currency and troops.</summary>
    public static Reward Sum(IReadOnlyList<Reward> rewards)
    {
        FlattenedRewards goods = GetFlattenedRewards(rewards);
        Reward sum = Reward.Create(goods.currencies, goods.items, goods.units);
        foreach (Reward reward in rewards)
            sum.AddBesides(reward);
        return sum;
    }

    /// <summary>The items with one entry for each kind, whose first item takes the sum; the same list when none occurs twice.</summary>
    public static List<Item> FlattenItemList(List<Item> items)
    {
        var sum = new List<Item>();
        foreach (Item item in items)
            sum.AddStack(one => one.subtype == item.subtype, item.Quantity, () => item);
        return sum.Count == items.Count ? items : sum;
    }

    /// <summary>
    /// One share of so many, or the share that also holds what the division left over. What cannot be divided is whole in each.
    /// </summary>
    public static Reward Divide(Reward reward, int num, bool returnRemainder)
    {
        if (num <= 1)
            return reward;
        var share = new Reward(reward.type, reward.subtype)
        {
            BonusDailyReward = reward.BonusDailyReward,
            BonusDailyDays = (int)Part(reward.BonusDailyDays),
            CarrierLimit = (int)Part(reward.CarrierLimit),
            HeroXpGain = Part(reward.HeroXpGain),
            AllianceCacheXpGain = Part(reward.AllianceCacheXpGain),
            PurchaseXp = Part(reward.PurchaseXp),
            VipPointsGain = Part(reward.VipPointsGain),
            VipSecondsGain = (int)Part(reward.VipSecondsGain),
        };
        foreach (Buff buff in reward.buffs.Where(one => !one.Permanent))
        {
            var part = (Buff)buff.Clone();
            part.Duration = (int)Part(buff.Duration);
            share.buffs.Add(part);
        }
        share.carriers.AddRange(reward.carriers);
        share.vanityStructures.AddRange(reward.vanityStructures);
        share.allianceBuffs.AddRange(reward.allianceBuffs);
        share.allianceItems.AddRange(reward.allianceItems);
        share.profileVanity.AddRange(reward.profileVanity);
        (share.battlePassPoints, share.battlePassPremium) = (reward.battlePassPoints, reward.battlePassPremium);
        Share(reward.caches, share.caches);
        Share(reward.currencies, share.currencies);
        Share(reward.items, share.items);
        Share(reward.units, share.units);
        return share;

        long Part(long quantity) => returnRemainder ? quantity - (quantity / num * (num - 1)) : quantity / num;

        void Share<T>(List<T> whole, List<T> parts)
            where T : class, IQuantifiable, ICloneable
        {
            foreach (T goods in whole)
            {
                long quantity = Part(goods.GetQuantity());
                if ((quantity <= 0 && !returnRemainder) || goods.Clone() is not T part)
                    continue;
                part.SetQuantity(quantity);
                parts.Add(part);
            }
        }
    }
}
