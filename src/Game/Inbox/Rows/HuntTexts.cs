namespace Solvane.Game.Inbox;

/// <summary>A strike of the hero at a monster: how hard it was hit, and what that brought.</summary>
internal static class HuntTexts
{
    public static void Fill(ComponentPanelMarchNotification row, InteractHuntMarchNotification hunt)
    {
        var monster = MoldManager.Get()?.GetMold<LocationMold>(hunt.locationSubtype ?? "");
        bool isAlive = hunt.healthRemaining > 0;
        string title = isAlive ? LanguageContext.GetText("hunt_notification_hero_attacked") : LanguageContext.GetText("hunt_notification_hero_defeated");
        row.Init($"{title} {LanguageContext.GetServerLanguageEntry(monster?.name)}", hunt);
        row.SetAdditionalInfo(string.Join("   ", Facts(hunt, monster)));
        row.ShowHero(hunt.hero, LanguageContext.GetText("hunt_notification_hero"));

        int factor = hunt.doubleRewards ? 2 : 1;
        RewardLine[] rewards =
        [
            .. InboxTexts.Goods(hunt.randomReward, hunt.randomRewardQuantity * hunt.chain * factor),
            .. InboxTexts.Goods(hunt.heroReward, hunt.heroRewardQuantity * hunt.chain * factor),
            .. InboxTexts.Goods(isAlive ? null : (Reward?)monster?.reward, factor),
        ];
        row.ShowRewards(rewards, count: rewards.Sum(line => line.Kind == RewardKind.Item ? line.Quantity : 1));
        row.SetExpanded(rewards.Length > 0);
    }

    private static IEnumerable<string> Facts(InteractHuntMarchNotification hunt, LocationMold? monster)
    {
        yield return Fact(LanguageContext.GetText("hunt_notification_chain"), SharedTextUtils.ToString(hunt.chain));
        yield return Fact(LanguageContext.GetText("hunt_notification_damage_done"), SharedCostUtils.LargeValueFormat(hunt.damage));
        yield return Fact(
            LanguageContext.GetText("hunt_notification_experience_earned"),
            $"{SharedCostUtils.LargeValueFormat(hunt.xpEarned)} {LanguageContext.GetText("hunt_notification_experience_xp")}");
        if (hunt.healthRemaining < 1)
            yield break;
        string share = monster is { monster_health: > 0 } ? $" ({(float)hunt.healthRemaining / monster.monster_health * 100:N2}%)" : "";
        yield return Fact(LanguageContext.GetText("hunt_notification_health_remaining"), SharedCostUtils.LargeValueFormat(hunt.healthRemaining) + share);
    }

    private static string Fact(string name, string value) => $"{name} {TextUtils.ColorTag(value, TextUtils.highlightedHex)}";
}
