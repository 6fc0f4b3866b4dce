/*
 * Gives the player rewards, hero experience, hero energy, alliance cache experience and collected
 * resources. Level rewards pass through GrantReward, which checks its input and leaves the paying
 * out to a RewardGrant; the collect methods leave their work to SharedResourceCollectUtils. They
 * rely on the player that Attach sets and Detach clears, so without one a reward is dropped
 * silently and a collect gives an empty change set.
 */
namespace Solvane.GameModel.Rules;

/// <content>Rewards, experience and what the city has produced.</content>
public partial class CorePlayerController
{
    public void GrantReward(Reward? reward, RewardSource source, int quantity = 1, double multiplyPremiumCurrency = 1)
    {
        if (disposed || player == null)
            return;
        // The wait for this source ends before the reward is checked, so a null reward or a
        // quantity below 1 ends it too.
        Reconciler.Current?.EndAwaiting(source);
        if (reward == null)
            LogUtils.LogError($"Reward was null in GrantReward() from {source}");
        else if (quantity < 1)
            LogUtils.LogError($"Invalid quantity for grant reward: {reward.subtype} quantity: {quantity}");
        else
            new RewardGrant(this, player, reward, source, quantity, multiplyPremiumCurrency).Run();
    }

    /// <summary>What the level gives that has just been reached.</summary>
    public void GrantLevelReward(ILevelable levelable)
    {
        // A level without a reward stops here, so the upgradeable's own GrantReward is not called
        // for it either.
        if (levelable.GetCurrentLevel()?.GetLevelReward() is not { } reward)
            return;
        GrantReward(reward, RewardSource.Unknown);
        (levelable as IUpgradeable)?.GrantReward(levelable.GetLevel());
    }

    /// <summary>A hero who has fallen or is held gets it as well, or what a reward has promised would be lost.</summary>
    public void GrantHeroXp(long xp)
    {
        if (!disposed)
            GrantHeroXp(player?.FindHero(), xp, 1, applyModifier: true);
    }

    public void GrantHeroXp(Hero? hero, long xp, int itemQuantity, bool applyModifier)
    {
        if (disposed || player == null || hero == null)
            return;
        // The quantity is multiplied in first, so the modifier sees the whole: 50 xp from 3 items
        // goes in as 150.
        long gained = xp * itemQuantity;
        if (applyModifier)
            gained = Hero.ApplyXpModifier(player, gained);
        hero.AdjustXp(gained);
        // Challenge points count what the hero really got, after the modifier.
        player.AddChallengePoints(ChallengePoint.HeroXp, gained);
        SharedPlayerUtils.Raise(hub => hub.InvokeHeroXpChangedEvent());
    }

    /// <summary>Takes experience, but never a level.</summary>
    public void DeductHeroXp(Hero? hero, long xp)
    {
        if (hero == null)
        {
            LogUtils.LogError("Hero is not available, cannot apply xp loss!");
            return;
        }
        // A negative loss would raise the experience below, so anything under 1 is turned away.
        if (xp < 1)
        {
            LogUtils.LogWarning("No Experience lost from hero, xp attempted to be deducted: " + xp);
            return;
        }
        // The current level's requirement is the floor: a hero with 1050 xp in a level that needs
        // 1000 loses only 50 of 200. Without a level the floor is 0.
        long left = Math.Max(hero.Xp - xp, hero.GetCurrentLevel()?.XpRequired ?? 0);
        if (left == hero.Xp)
            return;
        hero.SetXp(left);
        SharedPlayerUtils.Raise(hub => hub.InvokeHeroXpChangedEvent());
    }

    public void AdjustHeroEnergy(Hero? hero, int energy) => hero?.SetEnergy(hero.Energy + energy);

    public void GrantAllianceCacheXp(long xp)
    {
        if (disposed)
            return;
        if (Alliance is { } alliance)
            alliance.SetCacheXp(alliance.CacheXp + xp);
        else
            LogUtils.LogWarning($"Losing {xp} alliance cache XP, because player doesn't have an alliance.");
    }

    public bool CanCollectResources(bool validateLimit) =>
        !disposed && player != null && SharedResourceCollectUtils.CanCollectResources(player, validateLimit);

    public CollectChangeSet Collect(City city) =>
        player == null ? CollectChangeSet.Empty : SharedResourceCollectUtils.Collect(player, city);

    /// <summary>
    /// One fallback covers both a missing player and a null result for the structure, so callers
    /// get a change set either way.
    /// </summary>
    public CollectChangeSet Collect(Structure structure) =>
        (player == null ? null : SharedResourceCollectUtils.Collect(player, structure)) ?? CollectChangeSet.Empty;

    public CollectChangeSet CollectAll() =>
        disposed || player == null ? CollectChangeSet.Empty : SharedResourceCollectUtils.CollectAll(player);
}
