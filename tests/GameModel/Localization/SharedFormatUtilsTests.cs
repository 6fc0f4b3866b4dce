/*
 * Pins how numbers become text for the player: shortened and grouped values, percentages, slider
 * positions and level numerals. The results depend on the current culture and on the loaded suffix
 * texts, so the constructor sets en-US and Dispose puts both back. xUnit builds a new instance for
 * each case, so a test may switch the culture freely.
 */
using System.Globalization;
using static Solvane.GameModel.Localization.SharedFormatUtils;

namespace Solvane.GameModel.Tests;

public sealed class SharedFormatUtilsTests : IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor body, so this still holds the culture from
    /// before en-US.
    /// </summary>
    private readonly CultureInfo before = CultureInfo.CurrentCulture;
    /// <summary>
    /// No text for billions is loaded, hence the bare 9.99 expected for 9,999,999,999.
    /// </summary>
    private readonly LoadedTexts texts = new(("~script_thousands_short", "K"), ("~script_millions_short", "M"),
        ("~script_trillions_short", "T"));

    public SharedFormatUtilsTests() => CultureInfo.CurrentCulture = new("en-US");

    public void Dispose()
    {
        CultureInfo.CurrentCulture = before;
        texts.Dispose();
    }

    /// <summary>
    /// Digits are cut, not rounded: 15,590 gives 15.5K.
    /// </summary>
    [Theory]
    [InlineData(999, "999")]
    [InlineData(-5_000, "-5000")]
    [InlineData(1_000, "1K")]
    [InlineData(1_999, "1.99K")]
    [InlineData(15_590, "15.5K")]
    [InlineData(999_999, "999K")]
    [InlineData(1_000_000, "1M")]
    [InlineData(9_999_999, "9.99M")]
    [InlineData(9_999_999_999, "9.99")]
    [InlineData(long.MaxValue, "9223372T")]
    public void Large_numbers_are_cut_to_three_digits_and_never_show_more_than_there_is(long value, string text) =>
        Assert.Equal(text, DisplayShortenedValue(value));

    [Fact]
    public void Rounding_to_the_nearest_is_for_those_who_ask() => Assert.Equal("2K", DisplayShortenedValue(1_999, invert: true));

    [Theory]
    [InlineData("en-US", "1,234,567", "1.23M", "12.5%")]
    [InlineData("de-DE", "1.234.567", "1,23M", "12,5%")]
    [InlineData("es-ES", "1.234.567", "1,23M", "12,5%")]
    [InlineData("fr-FR", "1\u00a0234\u00a0567", "1,23M", "12,5%")]
    [InlineData("ru-RU", "1\u00a0234\u00a0567", "1,23M", "12,5%")]
    public void Numbers_follow_the_players_country(string culture, string grouped, string shortened, string percentage)
    {
        CultureInfo.CurrentCulture = new(culture);
        Assert.Equal(grouped, LargeValueFormat(1_234_567));
        Assert.Equal(shortened, DisplayShortenedValue(1_234_567));
        Assert.Equal(percentage, LegacyPercentDisplay.DisplayModifierAsNeutralPercentage(0.125));
    }

    /// <summary>
    /// The sign follows the value before rounding: 0.05 shows as + 0%, while an exact 0 has none.
    /// Here 2.5 becomes 3.
    /// </summary>
    [Theory]
    [InlineData(-12.345, 1, "- 12.3%")]
    [InlineData(0.05, 0, "+ 0%")]
    [InlineData(2.5, 0, "+ 3%")]
    [InlineData(0, 2, "0%")]
    public void Changes_carry_a_sign_and_a_blank(double percentage, int decimals, string text) =>
        Assert.Equal(text, LegacyPercentDisplay.DisplaySignedPercentage(percentage, decimals));

    /// <summary>
    /// 1 of 8 is 12.5 and goes down to 12; 3 of 8 is 37.5 and goes up to 38.
    /// </summary>
    [Fact]
    public void Sliders_round_halves_to_even_and_stand_at_0_without_a_length()
    {
        Assert.Equal(12, GetPercentageFromSlider(1, 8));
        Assert.Equal(38, GetPercentageFromSlider(3, 8));
        Assert.Equal(0, GetPercentageFromSlider(5, 0));
    }

    [Fact]
    public void Levels_beyond_the_numerals_are_shown_as_numbers()
    {
        using var log = new LogRecorder();
        // The Select is lazy: the error is logged while this assertion walks through it, so the
        // log must be read afterwards.
        Assert.Equal(["I", "X", "11"], new[] { 1, 10, 11 }.Select(GetRomanNumerals));
        Assert.Equal(["error: Missing roman numeral index: 11"], log.TakeLines());
    }
}
