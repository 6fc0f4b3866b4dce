/*
 * Turns entries about fights with monsters into typed objects: one for a march, one for the
 * player's rally and one for a hero's hunt. Fields are parsed while the object is built, so later
 * reads do no parsing. ListSpoils combines the parsed rewards with the outcome and the place's
 * mold. The rally adds a translated name as target owner, since its opponent is a place and not a
 * player. The hunt derives from MarchNotification directly and so has no ListSpoils.
 */
using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.GameModel.Notifications;

/// <summary>A march has fought the monsters of a location.</summary>
public class InteractAttackNpcMarchNotification(Notification notification) : CombatMarchNotification(notification)
{
    /// <summary>
    /// ListSpoils uses this as the key of the LocationMold, so it decides which place's own reward
    /// is added.
    /// </summary>
    public readonly string? subtype = notification.GetData(Subtype);
    public readonly Reward? reward = notification.ParseReward(RandomRewardPrefix);
    public readonly int rewardQuantity = notification.ParseRewardQuantity(RandomRewardPrefix);
    public readonly Reward? heroReward = notification.ParseReward(HeroRewardPrefix);
    public readonly int heroRewardQuantity = notification.ParseRewardQuantity(HeroRewardPrefix);
    public readonly Reward? annihilateReward = notification.ParseReward(AnnihilatePrefix);
    public readonly int annihilateRewardQuantity = notification.ParseRewardQuantity(AnnihilatePrefix);
    public readonly bool surrender = notification.ParseBoolean(Surrender);

    /// <summary>What was found at a beaten place, and is for all who fought; the hero's finds are not.</summary>
    public IEnumerable<Reward> ListSpoils()
    {
        // A surrender ends the list at once, even if the outcome counts as a victory. The caller
        // gets an empty sequence, not null.
        if (surrender || !outcome.IsVictory())
            yield break;
        // A quantity below 1 still gives the reward once: 0 becomes 1, while 3 stays 3.
        if (reward != null)
            yield return reward.Multiply(Math.Max(1, rewardQuantity));
        if (outcome != CombatOutcome.VictoryAnnihilation)
            yield break;
        // The place's own reward comes from its mold and not from the entry. A missing
        // MoldManager, mold or reward skips it without a warning.
        if ((Reward?)MoldManager.Get()?.GetMold<LocationMold>(subtype)?.reward is { } ofPlace)
            yield return ofPlace;
        // Here 0 means nothing was won, unlike the random reward above, which is raised to 1.
        if (annihilateReward != null && annihilateRewardQuantity > 0)
            yield return annihilateReward.Multiply(annihilateRewardQuantity);
    }
}

/// <summary>The player's rally has fought the monsters of a location.</summary>
public sealed class InteractRallyNPCNotification(Notification notification) : InteractAttackNpcMarchNotification(notification)
{
    /// <summary>The name of the location.</summary>
    public override string? targetOwnerName { get; } = GetLocationName(notification.GetData(Subtype));

    /// <summary>
    /// Static because a property initializer calls it while the object is built, when instance
    /// members are out of reach. The name is therefore fixed in the language of that moment.
    /// </summary>
    private static string GetLocationName(string? subtype)
    {
        if (MoldManager.Get()?.GetMold<LocationMold>(subtype ?? "") is { } location)
            return LanguageContext.GetServerLanguageEntry(location.name) ?? "";
        LogUtils.LogWarning($"LocationMold does not exist [locationSubtype={subtype}]");
        return "";
    }
}

/// <summary>A hero has hunted a monster.</summary>
public sealed class InteractHuntMarchNotification(Notification notification) : MarchNotification(notification)
{
    public readonly int chain = notification.ParseInt(Chain);
    public readonly double chainBonus = notification.ParseDouble(ChainBonus);
    public readonly int damage = notification.ParseInt(Damage);
    public readonly int healthRemaining = notification.ParseInt(HealthRemaining);
    public readonly int energyCost = notification.ParseInt(EnergyCost);
    public readonly int energyRemaining = notification.ParseInt(EnergyRemaining);
    public readonly int energyMax = notification.ParseInt(EnergyMax);
    public readonly double raceModifier = notification.ParseDouble(RaceModifier);
    public readonly int xpEarned = notification.ParseInt(XpEarned);
    public readonly bool doubleRewards = notification.ParseBoolean(DoubleRewards);
    /// <summary>
    /// Reward and quantity stay apart, and this class does not multiply them; whoever wants the
    /// total has to, as ListSpoils does for a march.
    /// </summary>
    public readonly Reward? randomReward = notification.ParseReward(RandomRewardPrefix);
    public readonly int randomRewardQuantity = notification.ParseRewardQuantity(RandomRewardPrefix);
    public readonly Reward? annihilateReward = notification.ParseReward(AnnihilatePrefix);
    public readonly int annihilateRewardQuantity = notification.ParseRewardQuantity(AnnihilatePrefix);
    public readonly Reward? heroReward = notification.ParseReward(HeroRewardPrefix);
    public readonly int heroRewardQuantity = notification.ParseRewardQuantity(HeroRewardPrefix);
}
