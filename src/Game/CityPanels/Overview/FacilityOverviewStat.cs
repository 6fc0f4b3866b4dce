/*
 * Joins a stat's tag to the way it is written, and turns the player's total into a name and a
 * text. GetValue chooses by display type and by LockValue: locked stats are written as shares, the
 * others as whole numbers or durations. Pairs that make no sense end in Fail.
 */
using static Solvane.Game.CityPanels.FacilityOverviewStatDisplayType;

namespace Solvane.Game.CityPanels;

/// <summary>A stat in the overview.</summary>
/// <param name="Tag">The stat.</param>
/// <param name="DisplayType">How it is written.</param>
[LanguageKeys]
public sealed record FacilityOverviewStat(string Tag, FacilityOverviewStatDisplayType DisplayType = Default)
{
    private const string PerMinuteText = "facility_overview_display_type_per_min";

    /// <summary>
    /// A specialist's name goes before the stat's own; with neither, the name is empty.
    /// </summary>
    public string GetName(Stat stat) => SpecialistNames.Find(Tag) ?? LanguageContext.GetServerLanguageEntry(stat.Name) ?? "";

    /// <summary>The player's value in words.</summary>
    /// <param name="stat">The player's total of the stat.</param>
    public string GetValue(Stat stat)
    {
        double value = stat.CalculateValue();
        bool isLowered = stat.Modifier < 0;
        // Locked examples: RemoveBase turns 1.25 into a signed 0.25, Invert turns -0.2 into a
        // signed 0.2, and NeutralReverse turns 0.3 into 0.7. The last arm catches a locked Time.
        return (DisplayType, stat.LockValue) switch
        {
            (Default, true) => Neutral(value),
            (Invert, true) => value <= 0 ? Signed(-value) : Neutral(-value),
            (RemoveBase, true) => isLowered ? FormatUtils.DisplayNegativePercentage(value - 1, 1) : Signed(value - 1),
            (NeutralReverse, true) => Neutral(1 - value),
            (NeutralReverse, false) => Whole(1 - value),
            (PerMinute, true) =>
                (isLowered ? FormatUtils.DisplayNegativePercentage(value, 1) : Signed(value)) + LanguageContext.GetText(PerMinuteText),
            (PerMinute, false) => Whole(value) + LanguageContext.GetText(PerMinuteText),
            (Time, false) => TimeUtils.GetTimeDurationText((long)value),
            (Default or Invert, false) => Whole(value),
            (RemoveBase, false) => Fail("TRYING TO REMOVE BASE FROM A FLAT VALUE"),
            _ => Fail("TRYING TO FORMAT A PERCENTAGE FOR TIME"),
        };
    }

    private static string Signed(double share) => FormatUtils.DisplayModifierAsSignedPercentage(share, 1);

    private static string Neutral(double share) => FormatUtils.DisplayModifierAsNeutralPercentage(share);

    /// <summary>
    /// The cast drops the fraction, so 12.9 is written as 12.
    /// </summary>
    private static string Whole(double value) => SharedCostUtils.LargeValueFormat((long)value);

    /// <summary>
    /// Logs and gives an empty text instead of throwing, so one unsuitable stat does not keep the
    /// other rows from being shown.
    /// </summary>
    private static string Fail(string reason)
    {
        LogUtils.LogError(reason);
        return "";
    }
}
