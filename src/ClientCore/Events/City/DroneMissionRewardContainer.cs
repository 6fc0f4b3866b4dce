/*
 * Carries a drone's premium currency and its other rewards unchanged from constructor to reader;
 * the list is handed out uncopied.
 */
namespace Solvane.ClientCore.Events;

/// <summary>What a drone brought home.</summary>
public sealed class DroneMissionRewardContainer(long premiumCurrencyQuantity, IReadOnlyList<DroneMissionReward> rewards)
{
    public long GetPremiumCurrencyValue() => premiumCurrencyQuantity;

    public IReadOnlyList<DroneMissionReward> GetRewards() => rewards;
}

public sealed record DroneMissionReward(int quantity, string subtype);
