/*
 * Turns fractions and whole percentages into display text. The layout comes from
 * LegacyPercentDisplay, so a change there shows in the results of these methods. Two of them add a
 * step of their own: one cuts the value down to a single decimal before it is formatted, the other
 * puts a plus in front of a magnitude.
 */
using static Solvane.GameModel.Localization.SharedFormatUtils;

namespace Solvane.Widgets.Localization;

/// <summary>Percentages as the windows show them.</summary>
public static class FormatUtils
{
    public static string DisplayDoublePercentage(double fraction) => LegacyPercentDisplay.DisplayDoublePercentage(fraction);

    public static string DisplayDoublePercentageRound(double fraction) => LegacyPercentDisplay.DisplayDoublePercentageRound(fraction);

    /// <summary>One decimal, never rounded up. 0.044 is a little less in binary, and still 4.4 %.</summary>
    public static string DisplayDoublePercentageFloor1DP(double fraction) =>
        LegacyPercentDisplay.Percent(Math.Floor(GameMath.Round(fraction * 100 * 10)) / 10);

    public static string DisplayPercentageUnsigned(int percentage) => LegacyPercentDisplay.DisplayPercentageUnsigned(percentage);

    public static string DisplayModifierAsSignedPercentage(double modifier, int decimals) =>
        LegacyPercentDisplay.DisplayModifierAsSignedPercentage(modifier, decimals);

    public static string DisplayModifierAsNeutralPercentage(double modifier) =>
        LegacyPercentDisplay.DisplayModifierAsNeutralPercentage(modifier);

    public static string DisplayNegativePercentage(double value, double baseValue) =>
        LegacyPercentDisplay.DisplayNegativePercentage(value, baseValue);

    /// <summary>
    /// The modifier's own sign is dropped first, so -0.25 and 0.25 give the same text, and zero
    /// gets the plus as well.
    /// </summary>
    public static string DisplayModifierAsPositiveDecimalPercentage(double modifier) =>
        "+ " + LegacyPercentDisplay.DisplayDoublePercentage(Math.Abs(modifier));
}
