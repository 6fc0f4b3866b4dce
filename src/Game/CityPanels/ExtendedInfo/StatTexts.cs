using static Solvane.ClientCore.Localization.SharedFormatUtils.LegacyPercentDisplay;

namespace Solvane.Game.CityPanels;

/// <summary>What a stat of a level says: a number, a bonus such as "+ 12.5%", or the share that is left of something.</summary>
public static class StatTexts
{
    public const string None = "-";

    /// <summary>Losses and taxes count down from what they are without the structure.</summary>
    private static readonly string[] reductions = ["hero_xp_loss_modifier", "march_currency_tax_modifier"];

    public static string Of(Stat? stat) => stat switch
    {
        null => None,
        { Value: < 0 } when IsTime(stat) => "- " + TimeUtils.GetTimeDurationText(-(long)stat.Value),
        { Value: not 0 } => SharedCostUtils.LargeValueFormat((long)stat.Value),
        { Modifier: not 0 } when reductions.Contains(stat.subtype) => DisplayDoublePercentageRound(GetBase(stat) + stat.Modifier),
        { Modifier: > 0 } => OfShare(stat, stat.Modifier),
        { Modifier: < 0 } when stat.subtype.EndsWith("_failure_modifier", StringComparison.Ordinal) => OfShare(stat, stat.Modifier),
        { Modifier: < 0 } => DisplayDoublePercentageRound(1 + stat.Modifier),
        _ => None,
    };

    /// <summary>What a stat adds or takes away. The documents count up what is saved of a price.</summary>
    public static string OfShare(Stat? stat, double share) =>
        DisplayModifierAsSignedPercentage(stat?.subtype.EndsWith("_cost_modifier", StringComparison.Ordinal) == true ? -share : share, 1);

    public static bool IsTime(Stat? stat) => stat?.subtype.EndsWith("_seconds", StringComparison.Ordinal) == true;

    private static double GetBase(Stat stat) => MoldManager.Get()?.FindMold<StatMold>(stat.subtype)?.modifier ?? 1;
}
