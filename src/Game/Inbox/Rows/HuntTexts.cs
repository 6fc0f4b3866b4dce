/*
 * Puts a hunt into words, either as a march row through Fill or as a toast through Announce. Both
 * take their sentence from Outcome and their goods from Rewards, so the two agree. Remaining
 * health above zero means the monster still stands, and that one test decides the verb, the
 * toast's style, the monster's own reward and the last fact.
 */
namespace Solvane.Game.Inbox;

/// <summary>A strike of the hero at a monster: how hard it was hit, and what that brought.</summary>
internal static class HuntTexts
{
    public static void Fill(ComponentPanelMarchNotification row, InteractHuntMarchNotification hunt)
    {
        row.Init(Outcome(hunt), hunt);
        row.SetAdditionalInfo(string.Join("   ", Facts(hunt, MonsterOf(hunt))));
        row.ShowHero(hunt.hero, LanguageContext.GetText("hunt_notification_hero"));
        RewardLine[] rewards = Rewards(hunt);
        // Items count by quantity and other lines as one, so that large sums do not swell the
        // heading: 3 of an item and 500 experience give 4.
        row.ShowRewards(rewards, count: rewards.Sum(line => line.Kind == RewardKind.Item ? line.Quantity : 1));
        row.SetExpanded(rewards.Length > 0);
    }

    /// <summary>Says at once how the hunt went; the inbox has the rest.</summary>
    public static void Announce(InteractHuntMarchNotification hunt) => GenericToastPanel.ShowToast(
        Outcome(hunt), RewardLines.InWords(Rewards(hunt)), hunt.healthRemaining > 0 ? ToastStyle.Neutral : ToastStyle.Success);

    /// <summary>"Your hero has beaten: Invader"</summary>
    private static string Outcome(InteractHuntMarchNotification hunt)
    {
        string deed = LanguageContext.GetText(
            hunt.healthRemaining > 0 ? "hunt_notification_hero_attacked" : "hunt_notification_hero_defeated");
        return $"{deed} {LanguageContext.GetServerLanguageEntry(MonsterOf(hunt)?.name)}";
    }

    /// <summary>
    /// Null when no mold is found; callers then go without the name, the reward or the percentage.
    /// </summary>
    private static LocationMold? MonsterOf(InteractHuntMarchNotification hunt) =>
        MoldManager.Get()?.GetMold<LocationMold>(hunt.locationSubtype ?? "");

    /// <summary>
    /// The random and the hero's reward grow with the chain, the monster's own does not and comes
    /// only when it is beaten. A quantity of 2 at chain 3, doubled, gives 2 * 3 * 2 = 12, while the
    /// monster's reward is given twice.
    /// </summary>
    private static RewardLine[] Rewards(InteractHuntMarchNotification hunt)
    {
        int factor = hunt.doubleRewards ? 2 : 1;
        return
        [
            .. InboxTexts.Goods(hunt, hunt.randomReward, hunt.randomRewardQuantity * hunt.chain * factor),
            .. InboxTexts.Goods(hunt, hunt.heroReward, hunt.heroRewardQuantity * hunt.chain * factor),
            .. InboxTexts.Goods(hunt, hunt.healthRemaining > 0 ? null : (Reward?)MonsterOf(hunt)?.reward, factor),
        ];
    }

    private static IEnumerable<string> Facts(InteractHuntMarchNotification hunt, LocationMold? monster)
    {
        yield return Fact(LanguageContext.GetText("hunt_notification_chain"), SharedTextUtils.ToString(hunt.chain));
        yield return Fact(LanguageContext.GetText("hunt_notification_damage_done"), SharedCostUtils.LargeValueFormat(hunt.damage));
        yield return Fact(
            LanguageContext.GetText("hunt_notification_experience_earned"),
            $"{SharedCostUtils.LargeValueFormat(hunt.xpEarned)} {LanguageContext.GetText("hunt_notification_experience_xp")}");
        // A beaten monster has no health left to tell of, so the list ends after three facts.
        if (hunt.healthRemaining < 1)
            yield break;
        // The cast comes before the division, to keep the fraction: 250 left of 1000 is 25
        // percent. An unknown monster, or one without a full health above zero, gets no share,
        // which also avoids dividing by zero.
        string share = monster is { monster_health: > 0 } ? $" ({(float)hunt.healthRemaining / monster.monster_health * 100:N2}%)" : "";
        yield return Fact(LanguageContext.GetText("hunt_notification_health_remaining"),
            SharedCostUtils.LargeValueFormat(hunt.healthRemaining) + share);
    }

    private static string Fact(string name, string value) => $"{name} {TextUtils.ColorTag(value, TextUtils.highlightedHex)}";
}
