/*
 * Checks that Clock.Time still resolves a single frame after 604,800 seconds. A float of that size
 * moves in steps of 0.0625, more than the 1/60 of a frame, so the time has to be kept more finely.
 */
namespace Solvane.Engine.Tests;

public sealed class ClockTests
{
    private const int SecondsPerWeek = 7 * 24 * 3600;

    [Fact]
    public void A_frame_is_as_long_as_ever_when_the_game_has_run_for_a_week()
    {
        using var host = HeadlessHost.Start();
        double device = 0;
        // Frames of the greatest length reach the week in few steps.
        while (Clock.Time < SecondsPerWeek)
            Pass(Clock.LongestFrame);
        for (var frame = 0; frame < 10; frame++)
        {
            var before = Clock.Time;
            Pass(1 / 60.0);
            Assert.Equal(1 / 60.0, Clock.Time - before, 6);
        }

        // Advance takes the device's running time, not a frame's length, so the lengths are summed
        // here.
        void Pass(double seconds) => Clock.Advance(device += seconds, DateTime.UnixEpoch, slept: 0);
    }
}
