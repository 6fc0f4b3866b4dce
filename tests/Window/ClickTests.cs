/*
 * Makes real pointer input with xdotool against an open window and checks what one sampling of the
 * input reports. The tests share one order: wait for the tool to exit, let the display present,
 * then sample into an InputFrame, so that the whole gesture falls between two looks. xUnit builds
 * the class anew for each test, so no test sees the window or input of another, while the virtual
 * screen is shared.
 */
using System.Diagnostics;
using Solvane.Engine.Platform;

namespace Solvane.Window.Tests;

/// <summary>What a hand does faster than the window looks, such as the clicks of a touch pad.</summary>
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
    public void Clicks_within_one_frame_count_once_each(string button, PointerButton expected)
    {
        // The frame is reused, so Clear must come before the second sampling; that one proves that
        // a press is not reported twice.
        var input = new InputFrame();
        for (var click = 0; click < 5; click++)
        {
            using var hand = Process.Start("xdotool", ["mousemove", "960", "540", "mousedown", button, "mouseup", button]);
            hand.WaitForExit();
            platform.Display.Present();
            platform.Input.Sample(input);
            Assert.Equal((true, true, false),
                (input.ButtonPressed[(int)expected], input.ButtonReleased[(int)expected], input.ButtonHeld[(int)expected]));
            input.Clear();
            platform.Display.Present();
            platform.Input.Sample(input);
            Assert.DoesNotContain(true, input.ButtonPressed);
        }
    }

    [Fact]
    public void A_click_counts_where_it_was_made()
    {
        var input = new InputFrame();
        using var hand = Process.Start("xdotool",
            ["mousemove", "960", "540", "mousedown", "1", "mouseup", "1", "mousemove", "1000", "500"]);
        hand.WaitForExit();
        platform.Display.Present();
        platform.Input.Sample(input);
        // The window sits in the middle of a 1920 by 1080 screen, at (480, 270), and y counts from
        // its bottom: screen (1000, 500) is 520 across and 540 - 230 = 310 up.
        Assert.Equal((new Vector2(480, 270), new Vector2(480, 270), new Vector2(520, 310)),
            (input.PressedAt, input.ReleasedAt, input.Pointer));
    }

    [Fact]
    public void Each_step_of_the_wheel_counts()
    {
        var input = new InputFrame();
        using var hand = Process.Start("xdotool", ["mousemove", "960", "540", "click", "--repeat", "10", "--delay", "0", "5"]);
        hand.WaitForExit();
        platform.Display.Present();
        platform.Input.Sample(input);
        // X11 reports a wheel step down as a click of button 5, hence ten clicks give -10.
        Assert.Equal(-10, input.Wheel.Y);
    }

    /// <summary>Players choose them like keys.</summary>
    [Fact]
    public void The_buttons_at_the_thumb_are_keys()
    {
        var input = new InputFrame();
        using var hand = Process.Start("xdotool", ["mousemove", "960", "540", "click", "--delay", "0", "8", "click", "--delay", "0", "9"]);
        hand.WaitForExit();
        platform.Display.Present();
        platform.Input.Sample(input);
        Assert.Equal([KeyCode.Mouse3, KeyCode.Mouse4], input.KeysPressed);
        Assert.Equal(input.KeysPressed, input.KeysReleased.Distinct());
    }
}
