namespace Solvane.Game.CityPanels;

/// <summary>Something that a level brings, ready to be shown.</summary>
public sealed record LevelGain(string SpriteName, string Text);

/// <summary>What a structure's level brings that the one before did not.</summary>
[LanguageKeys]
public static class LevelGains
{
    private const string PowerKey = "details_panel_power";
    private const string PerMinuteKey = "facility_overview_display_type_per_min";

    /// <param name="target">The new level.</param>
    /// <param name="previous">The level before; null when there is none.</param>
    public static IEnumerable<LevelGain> Of(StructureLevel target, StructureLevel? previous)
    {
        foreach (RewardLine line in RewardLines.Of(target.Reward).Order(RewardKind.Currency, RewardKind.HeroXp))
            yield return new LevelGain(line.SpriteName, line.Text);
        if (target.PowerGain - (previous?.PowerGain ?? 0) is > 0 and var power)
            yield return new LevelGain("icon_reward_power", $"+{TextUtils.DisplayShortenedValue(power)} {Text(PowerKey)}");
        foreach (RewardLine line in RewardLines.Of(target.Reward).Order(RewardKind.Item))
            yield return new LevelGain(line.SpriteName, line.Text);

        foreach (Currency made in target.GeneratedResources)
        {
            long more = made.Quantity - (previous?.GeneratedResources.Get(made.subtype)?.Quantity ?? 0);
            if (more > 0)
                yield return new LevelGain(EnumUtils.GetCurrencySpriteName(made.subtype), $"+{SharedCostUtils.LargeValueFormat(more)} {Text(PerMinuteKey)}");
        }

        foreach (Stat stat in target.stats)
        {
            if (previous?.stats.Get(stat.subtype) is not { } before || before.Value != stat.Value || before.Modifier != stat.Modifier)
                yield return new LevelGain("icon_reward_stat", LanguageContext.GetServerLanguageEntry(stat.Name) ?? "");
        }

        foreach (var (subtype, quantity) in GetNewAllowances(target, previous))
        {
            yield return new LevelGain(
                EnumUtils.GetBuildingSpriteName(StructureTypeConverter.Get(subtype)), $"{LanguageContextHelper.GetStructureNameFromMold(subtype)} x{quantity}");
        }
    }

    /// <summary>How many more structures of each kind the city may have.</summary>
    public static IEnumerable<(string Subtype, int Quantity)> GetNewAllowances(StructureLevel target, StructureLevel? previous) =>
        from allowed in target.structureAllowances.GroupBy(one => one.TargetSubtype)
        let more = allowed.Sum(one => one.Quantity)
            - (previous?.structureAllowances.Where(one => one.TargetSubtype == allowed.Key).Sum(one => one.Quantity) ?? 0)
        where more > 0
        select (allowed.Key, more);

    private static string Text(string key) => LanguageContext.GetScriptLanguageEntry(key, key);
}
