/*
 * Checks which refresh rate and native resolution are chosen from the modes a display reports.
 * Each test replaces the mode list of the headless host and then asks SharedGraphicsSettingUtils,
 * so the host must be running first.
 */
namespace Solvane.ClientCore.Tests;

public sealed class GraphicsSettingTests : IDisposable
{
    private readonly HeadlessHost host = HeadlessHost.Start(1280, 720);

    public void Dispose() => host.Dispose();

    /// <summary>
    /// The argument least is a lower limit: it wins over 0 and over 75, while 59.94 counts as 60.
    /// </summary>
    [Theory]
    [InlineData(60, 120, 30, 120)]
    [InlineData(59.94f, 0, 30, 60)]
    [InlineData(0, 0, 30, 30)]
    [InlineData(60, 75, 240, 240)]
    public void The_highest_rate_of_the_screen_is_the_target(float first, float second, int least, int expected)
    {
        host.Platform.Display.Modes = [new(1920, 1080, true, first), new(1280, 720, false, second)];
        Assert.Equal(expected, SharedGraphicsSettingUtils.GetHighestScreenRefreshRate(least));
    }

    [Fact]
    public void The_native_resolution_takes_the_best_rate_of_its_size()
    {
        host.Platform.Display.Modes =
            [new(2560, 1440, false, 60), new(1280, 720, false, 240), new(2560, 1440, false, 144), new(2560, 1440, true)];
        Assert.Equal(new DisplayMode(2560, 1440, true, 144), SharedGraphicsSettingUtils.GetNativeResolution(isMobile: false));
        Assert.Equal(new DisplayMode(1280, 720, true, 240), SharedGraphicsSettingUtils.GetNativeResolution(isMobile: true));
        // No mode measures 800 by 600, so the rate passed in, 50, is kept.
        Assert.Equal(new DisplayMode(800, 600, true, 50), SharedGraphicsSettingUtils.SetValidRefreshRate(new(800, 600, true, 50)));
    }
}
