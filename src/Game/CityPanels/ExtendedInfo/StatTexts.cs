using static Solvane.GameModel.Localization.SharedFormatUtils.LegacyPercentDisplay;

namespace Solvane.Game.CityPanels;

/// <summary>What a stat of a level says: a number, a bonus such as "+ 12.5%", or the share that is left of something.</summary>
public static class StatTexts
{
    public const string None = "-";

    private const string Tax = "march_currency_tax_modifier";
    private const string ExperienceLoss = "hero_xp_loss_modifier";

    public static string Of(Stat? stat) => stat switch
    {
        null => None,
        { Value: < 0 } when IsTime(stat) => "- " + TimeUtils.GetTimeDurationText(-(long)stat.Value),
        { Value: not 0 } => SharedCostUtils.LargeValueFormat((long)stat.Value),
        { Modifier: not 0, subtype: Tax } => DisplayDoublePercentageRound(GetBase(stat) + stat.Modifier),
        { Modifier: not 0, subtype: ExperienceLoss } => DisplayDoublePercentageRound(1 - GetBase(stat) - stat.Modifier),
        { Modifier: > 0 } => OfShare(stat, stat.Modifier),
        { Modifier: < 0 } when IsFailure(stat) => OfShare(stat, stat.Modifier),
        { Modifier: < 0 } => DisplayDoublePercentageRound(1 + stat.Modifier),
        _ => None,
    };

    /// <summary>The same of one source among several: what it takes off by itself, and not what would be left without the others.</summary>
    public static string OfPart(Stat? stat) => stat is { Value: 0, Modifier: < 0 } ? OfShare(stat, stat.Modifier) : Of(stat);

    /// <summary>What a stat brings beside words that say what becomes better, such as "+ 250" or "- 5%"; empty for nothing.</summary>
    /// <param name="stat">As it will be.</param>
    /// <param name="before">As it is; null for one that begins.</param>
    public static string OfGain(Stat? stat, Stat? before = null) =>
        ((stat?.Value ?? 0) - (before?.Value ?? 0), (stat?.Modifier ?? 0) - (before?.Modifier ?? 0)) switch
        {
            (> 0 and var value, _) => "+ " + SharedCostUtils.LargeValueFormat((long)value),
            (< 0 and var value, _) when IsTime(stat) => "- " + TimeUtils.GetTimeDurationText(-(long)value),
            (0, not 0 and var share) => OfShare(stat, share),
            _ => "",
        };

    /// <summary>
    /// What a stat adds or takes away. The documents count up what is saved of a price, and count what goes wrong where players read what
    /// goes well.
    /// </summary>
    public static string OfShare(Stat? stat, double share) => DisplayModifierAsSignedPercentage(
        stat != null && (IsFailure(stat) || stat.subtype.EndsWith("_cost_modifier", StringComparison.Ordinal)) ? -share : share, 1);

    public static bool IsTime(Stat? stat) => stat?.subtype.EndsWith("_seconds", StringComparison.Ordinal) == true;

    private static bool IsFailure(Stat stat) =>
        stat.subtype == ExperienceLoss || stat.subtype.EndsWith("_failure_modifier", StringComparison.Ordinal);

    private static double GetBase(Stat stat) => MoldManager.Get()?.FindMold<StatMold>(stat.subtype)?.modifier ?? 1;
}
