using System.Diagnostics;
using Solvane.Engine.Platform;

namespace Solvane.Window.Tests;

/// <summary>Clicks of a touch pad: the button is up again before the window looks.</summary>
public sealed class ClickTests : IClassFixture<VirtualScreen>, IDisposable
{
    private readonly DesktopPlatform platform = new("Clicks", 960, 540);

    public ClickTests(VirtualScreen screen)
    {
        Assert.StartsWith(":", screen.Name);
        Application.Start(platform, "");
    }

    public void Dispose()
    {
        Application.End();
        platform.Dispose();
    }

    [Theory]
    [InlineData("1", PointerButton.Left)]
    [InlineData("3", PointerButton.Right)]
    public void Those_within_one_frame_count_once_each(string button, PointerButton expected)
    {
        var input = new InputFrame();
        for (var click = 0; click < 5; click++)
        {
            using var hand = Process.Start("xdotool", ["mousemove", "960", "540", "mousedown", button, "mouseup", button]);
            hand.WaitForExit();
            platform.Display.Present();
            platform.Input.Sample(input);
            Assert.Equal((true, true, false), (input.ButtonPressed[(int)expected], input.ButtonReleased[(int)expected], input.ButtonHeld[(int)expected]));
            input.Clear();
            platform.Display.Present();
            platform.Input.Sample(input);
            Assert.DoesNotContain(true, input.ButtonPressed);
        }
    }
}
