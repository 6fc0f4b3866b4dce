/*
 * Compares the helpers that write numbers, times, prices and names with literal results, language
 * by language. Most tests load a shipped language first, because the helpers read it from shared
 * state; the test of moments in the past passes the language as an argument. The session supplies
 * the current time, and Dispose puts the shared language back after each case.
 */
namespace Solvane.Game.Tests.Localization;

public sealed class NumbersAndTimesTests : IDisposable
{
    /// <summary>
    /// Day and month are both small but differ, so the expected dates show their order: 3/2/2030 in
    /// English, 2/3/2030 in Spanish.
    /// </summary>
    private static readonly long afternoon = new DateTimeOffset(2030, 3, 2, 14, 5, 0, TimeSpan.Zero).ToUnixTimeSeconds();

    private readonly TestSession game = new();

    /// <summary>
    /// English is loaded before the unload, so the last language chosen is the same whichever one
    /// the test has used.
    /// </summary>
    public void Dispose()
    {
        ShippedTexts.Load("en-US");
        ShippedTexts.Unload();
        game.Dispose();
    }

    /// <summary>
    /// The durations work out as 93,600 s = 26 h = 1 day 2 hours, and 309 s = 5 min 9 s. French and
    /// Russian part the thousands with a no-break space, which looks like a plain one in a failure
    /// message.
    /// </summary>
    [Theory]
    [InlineData("en-US", "1,234,567", "1.23M", "+ 12.5%", "1d 2h", "05m 09s", "14:05", "3/2/2030")]
    [InlineData("de-DE", "1.234.567", "1,23M", "+ 12,5%", "1T 2h", "05m 09s", "14:05", "02.03.2030")]
    [InlineData("es-ES", "1.234.567", "1,23M", "+ 12,5%", "1d 2h", "05m 09s", "14:05", "2/3/2030")]
    [InlineData("fr-FR", "1\u00a0234\u00a0567", "1,23M", "+ 12,5%", "1j 2h", "05m 09s", "14:05", "02/03/2030")]
    [InlineData("ru-RU", "1\u00a0234\u00a0567", "1,23М", "+ 12,5%", "1д 2ч", "05м 09с", "14:05", "02.03.2030")]
    public void Numbers_and_times_are_written_as_is_usual_in_the_chosen_language(
        string language, string whole, string shortened, string change, string duration, string countdown, string time, string date)
    {
        ShippedTexts.Load(language);
        // One comparison of whole lists shows all seven results when one is wrong. Only the last
        // word of the long display is taken, so the date must stand at its end.
        Assert.Equal(
            [whole, shortened, change, duration, countdown, time, date],
            [
                SharedFormatUtils.LargeValueFormat(1_234_567),
                TextUtils.DisplayShortenedValue(1_234_567),
                FormatUtils.DisplayModifierAsSignedPercentage(0.125, 1),
                TimeUtils.GetTimeDurationText(93_600),
                TimeUtils.GetTimeRemaining(309),
                TimeUtils.Short24HourTimeDisplay(afternoon, null),
                TimeUtils.LongDateTimeDisplay(afternoon, language).Split(' ')[^1],
            ]);
    }

    /// <summary>Else the brackets and numbers of a tag or a tile behind the name would change places.</summary>
    [Fact]
    public void Names_from_right_to_left_leave_the_tags_and_numbers_behind_them_in_place()
    {
        ShippedTexts.Load("en-US");
        // U+2068 and U+2069 isolate the direction of what is between them. They must enclose the
        // name alone: in the first case the tag is passed in together with the name but has to end
        // up outside.
        Assert.Equal(
            [
                "\u2068\u05E9\u05DC \u05D5\u05DD\u2069 <b>[TIN]</b> has called a rally against Mira at [3, 4].",
                "\u2068\u0645\u0631\u2069 (3, 4)",
            ],
            [
                LanguageContext.GetText("chat_rally_created_against", "\u05E9\u05DC \u05D5\u05DD <b>[TIN]</b>", "Mira", 3, 4),
                TextUtils.AtMarchTile("\u0645\u0631", 3, 4),
            ]);
    }

    [Theory]
    [InlineData("en-US", "40 Power", "40 VIP points", "You have defeated Vex!", "+ 10% All production")]
    [InlineData("de-DE", "40 Macht", "40 VIP-Punkte", "Gegner besiegt: Vex.", "Gesamte Produktion + 10%")]
    [InlineData("es-ES", "Poder: 40", "Puntos VIP: 40", "Rival vencido: Vex.", "Toda la producción + 10%")]
    [InlineData("fr-FR", "Puissance\u00a0: 40", "Points VIP\u00a0: 40", "Adversaire vaincu\u00a0: Vex.", "Toute la production + 10%")]
    [InlineData("ru-RU", "Мощь: 40", "Очки VIP: 40", "Вы победили: Vex.", "Всё производство + 10%")]
    public void Amounts_and_names_stand_in_a_sentence_as_each_language_has_it(
        string language, string power, string points, string victory, string bonus)
    {
        ShippedTexts.Load(language);
        // The order of amount and label belongs to the language, "40 Power" but "Poder: 40", so
        // callers pass both parts and do not join them. The mark behind "Vex" comes from
        // Exclaimed, as the joined text ends with the name.
        Assert.Equal(
            [power, points, victory, bonus],
            [
                TextUtils.Amount("40", LanguageContext.GetText("details_panel_power")),
                TextUtils.Amount("40", LanguageContext.GetGuiLanguageEntry("~gui_vip_points_title", "VIP points")),
                TextUtils.Exclaimed(LanguageContext.GetText("you_have_defeated_text") + "Vex"),
                TextUtils.Bonus("+ 10%", LanguageContext.GetText("resource_generation_all_description")),
            ]);
    }

    /// <summary>
    /// The session starts at noon on 15 January. 23 hours earlier is 13:00 the day before, still
    /// within a day and shown as a time; 25 hours earlier is 11:00 on the 14th and shown as a date.
    /// </summary>
    [Theory]
    [InlineData("en-US", 23, "13:00")]
    [InlineData("en-US", 25, "1/14")]
    [InlineData("de-DE", 25, "14.01.")]
    [InlineData("ru-RU", 25, "14.01")]
    [InlineData("fr-FR", 25, "14/01")]
    public void A_time_of_day_is_of_the_last_day_and_older_lines_have_their_date(string language, int hoursAgo, string shown) =>
        Assert.Equal(shown, TimeUtils.GetMomentText(game.Now - (hoursAgo * CommonTimeUtils.SecondsPerHour), language));

    /// <summary>Whoever has set it wrong, or back, compares with what it shows.</summary>
    [Theory]
    [InlineData(3, "15:00")]
    [InlineData(-26, "10:00")]
    public void Moments_are_told_by_the_clock_of_the_device(int hoursAhead, string shown)
    {
        ShippedTexts.Load("en-US");
        long noon = game.Now;
        // The session's noon is read before the clock is replaced. A device three hours ahead then
        // stands at 15:00:02 and must show that noon as 15:00; the two odd seconds must not reach
        // the text.
        TimerManager.Clock = new StepClock(DateTimeOffset.FromUnixTimeSeconds(noon).AddHours(hoursAhead).AddSeconds(2));

        Assert.Equal(shown, TimeUtils.Short24HourTimeDisplay(noon, null));
    }

    /// <summary>
    /// Shares are cut off at a tenth of a percent, not rounded: 12.399 gives 12.3. As a double,
    /// 0.57 * 100 lies just below 57, so simply cutting that product would show 56.9%.
    /// </summary>
    [Theory]
    [InlineData(0.044, "4.4%")]
    [InlineData(0.57, "57%")]
    [InlineData(0.12399, "12.3%")]
    [InlineData(0.9999, "99.9%")]
    public void A_share_is_never_shown_larger_and_no_tenth_smaller_than_it_is(double share, string shown)
    {
        ShippedTexts.Load("en-US");

        Assert.Equal(shown, FormatUtils.DisplayDoublePercentageFloor1DP(share));
    }

    /// <summary>
    /// A price is shortened only where nothing is lost: 1,400 is exactly 1.4K, while 1,265 and
    /// 12,345 are written out.
    /// </summary>
    [Theory]
    [InlineData(950, "950")]
    [InlineData(1_400, "1.4K")]
    [InlineData(1_265, "1,265")]
    [InlineData(250_000, "250K")]
    [InlineData(12_345, "12,345")]
    public void A_price_is_what_is_paid(long price, string shown)
    {
        ShippedTexts.Load("en-US");

        Assert.Equal(shown, TextUtils.Price(price));
    }

    /// <summary>
    /// The usual .NET upper-casing leaves "ß" as it is, so it has to be turned into "SS"
    /// separately.
    /// </summary>
    [Fact]
    public void Capitals_leave_no_small_letter_among_them() => Assert.Equal("SIEG: GROSSANGRIFF", TextUtils.Capitals("Sieg: Großangriff"));
}
