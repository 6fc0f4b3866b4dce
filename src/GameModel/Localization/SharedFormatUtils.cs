using System.Globalization;

namespace Solvane.GameModel.Localization;

/// <summary>How numbers become texts. What the player owns is never shown larger than it is.</summary>
[LanguageKeys]
public static class SharedFormatUtils
{
    private const long ShortenedFrom = 1_000;

    private static readonly string[] numerals = ["I", "II", "III", "IV", "V", "VI", "VII", "VIII", "IX", "X"];

    /// <summary>The four units with the commas that divide by them; the largest comes first.</summary>
    private static readonly (long Size, string Commas, string SuffixKey)[] units =
    [
        (1_000_000_000_000, ",,,,", "trillions_short"),
        (1_000_000_000, ",,,", "billions_short"),
        (1_000_000, ",,", "millions_short"),
        (1_000, ",", "thousands_short"),
    ];

    /// <summary>Three digits and a unit, such as 15.5K.</summary>
    /// <param name="invert">Rounds to the nearest instead of down.</param>
    public static string DisplayShortenedValue(long value, bool invert = false)
    {
        if (value < ShortenedFrom)
            return DisplayUnsignedValue(value);

        var (size, commas, suffixKey) = Array.Find(units, unit => value >= unit.Size);
        var (digits, lastDigit) = (value / size) switch
        {
            < 10 => (".##", size / 100),
            < 100 => (".#", size / 10),
            _ => (".", size),
        };
        // The formatter rounds; half a last digit less makes it cut.
        var shown = invert ? value : value - (lastDigit / 2);
        return shown.ToString("#" + commas + digits, CultureInfo.CurrentCulture) + LanguageContext.GetScriptLanguageEntry(suffixKey);
    }

    /// <summary>All digits in groups, with blanks that do not break the line and are wide enough to be seen.</summary>
    public static string LargeValueFormat(long quantity) =>
        quantity.ToString("n0", CultureInfo.CurrentCulture).Replace(' ', '\u00a0').Replace('\u202f', '\u00a0').TrimStart();

    public static string GetRomanNumerals(int value)
    {
        if (value >= 1 && value <= numerals.Length)
            return numerals[value - 1];
        FrameworkLogger.Error("Missing roman numeral index: " + value);
        return DisplayUnsignedValue(value);
    }

    /// <summary>A slider's place in whole percent; a slider without a length stands at 0.</summary>
    public static int GetPercentageFromSlider(float value, float max) =>
        max == 0 ? 0 : (int)MathF.Round(value / max * 100, MidpointRounding.ToEven);

    public static string DisplayUnsignedValue(long value) => value.ToString(CultureInfo.InvariantCulture);

    /// <summary>Percentages; a modifier of 0.25 is 25 %.</summary>
    public static class LegacyPercentDisplay
    {
        public static string DisplayPercentageUnsigned(int percentage) => DisplayUnsignedValue(percentage) + "%";

        public static string DisplayDoublePercentage(double fraction) => Percent(fraction * 100);

        public static string DisplayDoublePercentageRound(double fraction) => Percent(GameMath.Round(fraction * 100, 1));

        public static string DisplayNegativePercentage(double value, double baseValue) => Percent((baseValue + value) * 100);

        public static string DisplayModifierAsSignedPercentage(double modifier, int decimals) =>
            DisplaySignedPercentage(modifier * 100, decimals);

        public static string DisplaySignedPercentage(double percentage, int decimals) => percentage switch
        {
            0 => "0%",
            > 0 => "+ " + Percent(GameMath.Round(percentage, decimals)),
            _ => "- " + Percent(GameMath.Round(-percentage, decimals)),
        };

        public static string DisplayModifierAsNeutralPercentage(double modifier) => Percent(modifier * 100);

        /// <summary>At most 15 digits, which hides what binary fractions leave behind.</summary>
        public static string Percent(double percentage) => percentage.ToString("G15", CultureInfo.CurrentCulture) + "%";
    }
}
