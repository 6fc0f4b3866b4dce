/*
 * Holds the yield of a drone mission, premium currency and a list of finds, and merges it into a
 * single Reward built from clones.
 */
namespace Solvane.GameModel.Events;

/// <summary>What a drone brought home.</summary>
public sealed class DroneMissionRewardContainer(long premiumCurrencyQuantity, IReadOnlyList<DroneMissionReward> rewards)
{
    public IReadOnlyList<DroneMissionReward> GetRewards() => rewards;

    /// <summary>All of it as one reward. A find counts once, whatever its quantity says.</summary>
    public Reward CreateReward()
    {
        // A find whose lookup yields null, or whose Reward is null, is dropped by OfType without
        // an error. The array matters: finds is walked three times below, and a lazy query would
        // call RandomReward.Create anew on each walk.
        Reward[] finds = [.. rewards.Select(one => RandomReward.Create(one.subtype)?.Reward).OfType<Reward>()];
        List<Currency> currencies = Copy(finds.SelectMany(reward => reward.currencies));
        // With 50 premium and two finds of one currency each, the list has three entries and the
        // premium one comes first. Zero adds no entry.
        if (premiumCurrencyQuantity > 0)
            currencies.Insert(0, Currency.Create(SharedCurrencyDefines.PremiumCurrencySubtype, premiumCurrencyQuantity)!);
        return Reward.Create(currencies, Copy(finds.SelectMany(reward => reward.items)), Copy(finds.SelectMany(reward => reward.units)));
    }

    /// <summary>
    /// Cloning keeps the merged reward from holding the same instances as the finds.
    /// </summary>
    private static List<T> Copy<T>(IEnumerable<T> goods)
        where T : ICloneable => [.. goods.Select(one => (T)one.Clone())];
}

public sealed record DroneMissionReward(int quantity, string subtype);
