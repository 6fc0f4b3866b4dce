/*
 * Checks keyboard and clipboard of a DesktopPlatform window against a real X server, which the
 * class fixture runs. Layouts are set with setxkbmap and keys sent with xdotool, both as separate
 * programs that Run waits for; then Present and Sample fill an InputFrame that the test compares.
 * The screen and its layout outlive a single test, so the keyboard tests each set the layout they
 * need first.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using Solvane.Engine.Platform;

namespace Solvane.Window.Tests;

public sealed class KeyTests(VirtualScreen screen) : IClassFixture<VirtualScreen>
{
    /// <summary>
    /// The keys are pressed by their places: the first of the row with Q, and the last of the one below it that an American finds after L.
    /// </summary>
    [Theory]
    [InlineData("us", KeyCode.Q, KeyCode.Y, KeyCode.Semicolon)]
    [InlineData("de", KeyCode.Q, KeyCode.Z, KeyCode.Semicolon)]
    [InlineData("fr", KeyCode.A, KeyCode.Y, KeyCode.M)]
    [InlineData("ru", KeyCode.Q, KeyCode.Y, KeyCode.Semicolon)]
    public void A_key_is_what_stands_on_it(string keyboard, params KeyCode[] expected)
    {
        // The layout is set before the window opens. The keycodes sent below stay the same in
        // every case: 24, 29 and 47 give Q, Y and Semicolon under "us", but A, Y and M under "fr".
        Run("setxkbmap", "-display", screen.Name, keyboard);
        using var platform = new DesktopPlatform("Keys", 960, 540);
        var input = new InputFrame();
        Run("xdotool", "key", "--delay", "50", "24", "29", "47");
        platform.Display.Present();
        platform.Input.Sample(input);
        Assert.Equal(expected, input.KeysPressed);
    }

    [Fact]
    public void A_keyboard_that_is_chosen_while_the_window_is_open_counts_from_then_on()
    {
        Run("setxkbmap", "-display", screen.Name, "us");
        using var platform = new DesktopPlatform("Keys", 960, 540);
        var input = new InputFrame();
        Run("setxkbmap", "-display", screen.Name, "fr");
        // Word of the new layout reaches the open window through the X server, so frames go on for
        // a second before keys are pressed.
        for (var end = DateTime.UtcNow.AddSeconds(1); DateTime.UtcNow < end;)
            platform.Display.Present();
        Run("xdotool", "key", "--delay", "50", "24", "29", "47");
        platform.Display.Present();
        platform.Input.Sample(input);
        Assert.Equal([KeyCode.A, KeyCode.Y, KeyCode.M], input.KeysPressed);
    }

    /// <summary>Dictation and password stores do so.</summary>
    [Fact]
    public void A_sentence_that_is_typed_at_once_arrives_whole()
    {
        const string sentence = "send all your troops to our outpost before the night is over";
        Run("setxkbmap", "-display", screen.Name, "us");
        using var platform = new DesktopPlatform("Keys", 960, 540);
        var input = new InputFrame();
        // Without a delay the whole sentence is waiting before the single Present and Sample.
        // Return comes from a second call, so it must be the last key pressed, and it must add
        // nothing to the text.
        Run("xdotool", "type", "--delay", "0", sentence);
        Run("xdotool", "key", "Return");
        platform.Display.Present();
        platform.Input.Sample(input);
        Assert.Equal((sentence, KeyCode.Return), (input.Text.ToString(), input.KeysPressed[^1]));
    }

    [Fact]
    public void What_was_copied_is_pasted_unless_the_program_that_has_it_hangs()
    {
        using var platform = new DesktopPlatform("Keys", 960, 540);
        platform.Display.Clipboard = "troops";
        Assert.Equal("troops", platform.Display.Clipboard);
        // A null name makes Xlib read DISPLAY, which the fixture has set. This second connection
        // plays the other program: it takes the clipboard but never handles an event, so a request
        // for the content gets no answer.
        var other = LinuxScreen.XOpenDisplay(0);
        var window = LinuxScreen.XCreateSimpleWindow(other, LinuxScreen.XDefaultRootWindow(other), 0, 0, 1, 1, 0, 0, 0);
        _ = XSetSelectionOwner(other, LinuxScreen.XInternAtom(other, "CLIPBOARD", onlyIfExists: 0), window, 0);
        // Before that the game still owns what it has copied, and would answer itself.
        _ = XSync(other, discard: 0);
        Assert.Empty(platform.Display.Clipboard);
        _ = LinuxScreen.XCloseDisplay(other);
    }

    /// <summary>
    /// Each argument is passed on as one, so a sentence with spaces stays whole. An exit code other
    /// than 0 fails the test here.
    /// </summary>
    private static void Run(string program, params string[] arguments)
    {
        using var process = Process.Start(program, arguments);
        process.WaitForExit();
        Assert.Equal(0, process.ExitCode);
    }

    [DllImport("libX11.so.6")]
    private static extern int XSetSelectionOwner(nint screen, nuint selection, nuint window, nuint time);

    [DllImport("libX11.so.6")]
    private static extern int XSync(nint screen, int discard);
}
