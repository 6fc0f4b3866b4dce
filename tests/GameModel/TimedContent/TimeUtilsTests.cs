/*
 * Checks how spans of time are put into words and when a reward tied to the player's local morning
 * can be claimed. LoadedTexts supplies the unit letters that the texts are built from. The reward
 * tests pass a UTC offset, the window's hours and the last claim to GetRewardState, then compare
 * the state and the window it gives back, measured from game.Now.
 */
namespace Solvane.GameModel.Tests;

public sealed class TimeUtilsTests : IDisposable
{
    private const long Hour = 3_600;
    private const long Day = 86_400;

    private readonly TestSession game = new();
    private readonly LoadedTexts texts = new(
        ("~script_seconds_short", "s"), ("~script_minutes_short", "m"), ("~script_hours_short", "h"), ("~script_days_short", "d"));

    public void Dispose()
    {
        texts.Dispose();
        game.Dispose();
    }

    /// <summary>
    /// In a duration, a larger unit takes over only once it is exceeded: 60 seconds stay "60s" and
    /// 61 become "1m 1s". A countdown switches at the full unit, so 3,600 is "60m" in one and "1h
    /// 00m 00s" in the other.
    /// </summary>
    [Theory]
    [InlineData(0, "0s", "00m 00s")]
    [InlineData(60, "60s", "01m 00s")]
    [InlineData(61, "1m 1s", "01m 01s")]
    [InlineData(120, "2m", "02m 00s")]
    [InlineData(3_600, "60m", "1h 00m 00s")]
    [InlineData(36_000, "10h", "10h 00m 00s")]
    [InlineData(86_400, "24h", "1d 0h 00m")]
    [InlineData(97_500, "1d 3h", "1d 03h 05m")]
    public void Durations_and_countdowns_name_their_largest_units(long seconds, string duration, string remaining)
    {
        Assert.Equal(duration, TimeUtils.GetTimeDurationText(seconds));
        Assert.Equal(remaining, TimeUtils.GetTimeRemaining(seconds));
    }

    /// <summary>
    /// Unlike the plain duration, which shortens 120 seconds to "2m", this text keeps the empty
    /// smaller unit. A single-digit day is padded with a space.
    /// </summary>
    [Theory]
    [InlineData(60, "<size=35>60</size>s")]
    [InlineData(120, "<size=35>2</size>m <size=35>0</size>s")]
    [InlineData(86_401, "<size=35> 1</size>d <size=35>0</size>h")]
    public void Large_numbers_keep_their_zeros(long seconds, string text) =>
        Assert.Equal(text, TimeUtils.GetTimeDurationTextLargeNumbers(seconds));

    /// <summary>
    /// Seconds are cut off, so 30 of them give "0m", and an empty smaller unit is dropped.
    /// </summary>
    [Theory]
    [InlineData(30, "0m")]
    [InlineData(7_260, "2h 1m")]
    [InlineData(90_000, "1d 1h")]
    [InlineData(172_800, "2d")]
    public void The_past_is_told_in_whole_minutes(long ago, string text) =>
        Assert.Equal(text, TimeUtils.GetTimeSince(game.Now - ago));

    /// <summary>It is noon UTC. The reward waits from 8 to 10 in the morning where the player lives.</summary>
    [Theory]
    [InlineData(0, 0, TimezoneRewardState.Expired, 20)]
    [InlineData(0, -3, TimezoneRewardState.Claimed, 20)]
    [InlineData(-3, 0, TimezoneRewardState.Active, -1)]
    [InlineData(-3, -1, TimezoneRewardState.Claimed, 23)]
    [InlineData(-6, 0, TimezoneRewardState.Future, 2)]
    [InlineData(11, 0, TimezoneRewardState.Expired, 9)]
    [InlineData(21, 0, TimezoneRewardState.Active, -1)]
    public void Rewards_of_the_morning_follow_the_players_own_day(int zone, int claimed, TimezoneRewardState state, int opensIn)
    {
        // A claim time of 0 stands for never claimed; other rows give hours relative to now.
        long lastClaim = claimed == 0 ? 0 : game.Now + (claimed * Hour);
        int offset = (int)(zone * Hour);
        Assert.Equal(
            state,
            TimezoneRewardUtils.GetRewardState(0, offset, (int)(8 * Hour), (int)(10 * Hour), lastClaim, out long start, out long end));
        // Once a window is over or claimed, the start given is the next day's. In zone 0 it is
        // noon, so 8 o'clock is 20 hours away; at -3 it is 9, and the window opened an hour ago.
        Assert.Equal((opensIn * Hour, 2 * Hour), (start - game.Now, end - start));
    }

    /// <summary>Nine hours ahead of UTC, the morning's window is open from 23 to 1 o'clock.</summary>
    [Theory]
    [InlineData(true, TimezoneRewardState.Claimed)]
    [InlineData(false, TimezoneRewardState.Active)]
    public void A_window_across_the_servers_midnight_pays_once(bool claimedBeforeMidnight, TimezoneRewardState state)
    {
        // Moves the clock to midnight UTC, 9 o'clock for the player. A claim one second ago lies
        // on the server's previous day but in the same window, so it still counts.
        game.Wait(12 * Hour);
        long lastClaim = game.Now - (claimedBeforeMidnight ? 1 : Day);

        Assert.Equal(
            state,
            TimezoneRewardUtils.GetRewardState(0, (int)(9 * Hour), (int)(8 * Hour), (int)(10 * Hour), lastClaim, out _, out _));
    }

    [Fact]
    public void Another_time_zone_brings_no_second_reward_within_a_day()
    {
        // Change times are passed in the player's local time, hence the added offset. A change 60
        // seconds short of a day before the opening delays it by those 60 seconds. A change made
        // just now closes today's window, and the next one opens at tomorrow's usual hour.
        int offset = (int)(-3 * Hour);
        long start = game.Now - Hour;
        Assert.Equal(TimezoneRewardState.Active, State(start - Day + offset + 60, out long opens));
        Assert.Equal(start + 60, opens);
        Assert.Equal(TimezoneRewardState.Future, State(game.Now + offset, out opens));
        Assert.Equal(start + Day, opens);

        TimezoneRewardState State(long changed, out long from) =>
            TimezoneRewardUtils.GetRewardState(changed, offset, (int)(8 * Hour), (int)(10 * Hour), 0, out from, out _);
    }
}
