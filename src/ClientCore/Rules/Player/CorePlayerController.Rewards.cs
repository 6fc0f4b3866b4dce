/*
 * Brings together what the player gains: rewards, hero experience and energy, the alliance cache's
 * experience, and the yield of structures. Grants return nothing, while the Collect methods hand
 * back a CollectChangeSet for the caller.
 */
namespace Solvane.ClientCore.Rules;

/// <content>Rewards, experience and what the city has produced.</content>
public partial class CorePlayerController
{
    /// <summary>
    /// The reward may be null, so callers need not test for it. Quantity and the premium multiplier
    /// are 1 unless given, and the multiplier is a double, so it can be a fraction.
    /// </summary>
    public void GrantReward(Reward? reward, RewardSource source, int quantity = 1, double multiplyPremiumCurrency = 1) =>
        throw new NotImplementedException();

    public void GrantLevelReward(ILevelable levelable) => throw new NotImplementedException();

    public void GrantHeroXp(long xp) => throw new NotImplementedException();

    /// <summary>
    /// Unlike the short overload, this one names the hero, who may be null, and leaves it to the
    /// caller whether modifiers apply.
    /// </summary>
    public void GrantHeroXp(Hero? hero, long xp, int itemQuantity, bool applyModifier) => throw new NotImplementedException();

    /// <summary>Takes experience, but never a level.</summary>
    public void DeductHeroXp(Hero? hero, long xp) => throw new NotImplementedException();

    /// <summary>
    /// The energy is signed, so a single method can express a gain or a loss.
    /// </summary>
    public void AdjustHeroEnergy(Hero? hero, int energy) => throw new NotImplementedException();

    public void GrantAllianceCacheXp(long xp) => throw new NotImplementedException();

    public bool CanCollectResources(bool validateLimit) => throw new NotImplementedException();

    /// <summary>
    /// Three scopes share one result type: a whole city, a single structure, or everything.
    /// </summary>
    public CollectChangeSet Collect(City city) => throw new NotImplementedException();

    public CollectChangeSet Collect(Structure structure) => throw new NotImplementedException();

    public CollectChangeSet CollectAll() => throw new NotImplementedException();
}
