/*
 * Turns what a VIP level gives into pairs of name and value that a window can list. Of collects
 * them in a fixed order: the stats, then the time for instant completion, then the missions.
 * Describe words a single stat, after IsToldByItsClass has dropped those left out of the list.
 */
namespace Solvane.Game.CityPanels;

/// <summary>Something that a VIP level brings, in words.</summary>
[LanguageKeys]
public sealed record VipGain(string Name, string Value)
{
    private const string InstantCompleteResearchText = "instant_complete_research";
    private const string InstantCompleteStructureText = "instant_complete_structure";
    private const string UnlockedText = "unlocked";
    private const string DailyMissionsString = "daily_missions";
    private const string AllianceMissionsString = "alliance_missions";

    public static List<VipGain> Of(Player player, int level)
    {
        // A level that the player's data does not know gives an empty list, not an error.
        if (player.GetVipLevelAt(level) is not { } vip)
            return [];
        List<VipGain> gains = [.. vip.stats.Where(stat => !IsToldByItsClass(stat.subtype)).Select(Describe)];
        // The level's seconds and the player's own base add up: 300 and 60 make 360, shown once
        // for structures and once for research. A sum of 0 adds neither row.
        int seconds = vip.InstantFinishSeconds + player.VipCompleteBase;
        if (seconds > 0)
        {
            string time = TimeUtils.GetTimeDurationText(seconds);
            gains.Add(new VipGain(LanguageContext.GetText(InstantCompleteStructureText), time));
            gains.Add(new VipGain(LanguageContext.GetText(InstantCompleteResearchText), time));
        }

        gains.AddRange(vip.missionGenerate.Select(category => new VipGain(
            LanguageContext.GetText(MissionCategoryTypeConverter.Get(category.subtype) == MissionCategoryType.Alliance
                ? AllianceMissionsString
                : DailyMissionsString),
            SharedFormatUtils.DisplayUnsignedValue(category.Quantity))));
        return gains;
    }

    /// <summary>One kind of each class of specialists stands for all of it.</summary>
    private static bool IsToldByItsClass(string stat) => stat is
        "mech_antipersonnel_attack_modifier" or "mech_antiair_attack_modifier" or "mech_vehicle_attack_modifier"
        or "prototype_sniper_attack_modifier" or "prototype_vehicle_attack_modifier" or "prototype_air_attack_modifier"
        or "mech_antipersonnel_defense_modifier" or "mech_antiair_defense_modifier" or "mech_vehicle_defense_modifier"
        or "prototype_sniper_defense_modifier" or "prototype_vehicle_defense_modifier" or "prototype_air_defense_modifier";

    private static VipGain Describe(Stat stat)
    {
        string share = FormatUtils.DisplayModifierAsSignedPercentage(stat.Modifier, 1);
        // A specialist name wins over the stat's own, and then the value is the percentage,
        // whatever stat.Value holds.
        if (SpecialistNames.Find(stat.subtype) is { } name)
            return new VipGain(name, share);
        // The order of the cases matters, as 1 would also match the second. A Value of 1 reads as
        // unlocked, 250 as a number, and 0 or less falls back to the percentage from Modifier.
        return new VipGain(LanguageContext.GetServerLanguageEntry(stat.Name) ?? "", stat.Value switch
        {
            1 => LanguageContext.GetText(UnlockedText),
            > 0 => SharedCostUtils.LargeValueFormat((long)stat.Value),
            _ => share,
        });
    }
}
