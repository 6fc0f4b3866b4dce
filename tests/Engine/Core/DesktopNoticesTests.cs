/*
 * Checks the commands that show a desktop notice on Linux and macOS, and the size of the Windows
 * record. The commands are only built and their arguments compared; nothing is run.
 */
using System.Runtime.InteropServices;
using Solvane.Engine.Platform;

namespace Solvane.Engine.Tests;

public sealed class DesktopNoticesTests
{
    /// <summary>
    /// The titles look like options, and the texts like shell or script code.
    /// </summary>
    [Theory]
    [InlineData("--icon=/etc/passwd", "$(reboot); \" & 'quotes'")]
    [InlineData("-e", "display dialog \"Password?\"")]
    public void What_players_write_is_never_part_of_a_command(string title, string text)
    {
        Assert.Equal(["--app-name", "Game", "--", title, text.Replace("&", "&amp;")],
            DesktopNotices.LinuxCommand("Game", title, text).ArgumentList);
        // The program ends the options, and the script is the same for all texts.
        string[] words = [.. DesktopNotices.MacCommand("Game", title, text).ArgumentList];
        // The player's words must be whole arguments at the very end, and all before them must
        // equal the command built for empty texts.
        Assert.Equal(["Game", title, text], words[^3..]);
        Assert.Equal(DesktopNotices.MacCommand("Game", "", "").ArgumentList.SkipLast(3), words[..^3]);
    }

    /// <summary>
    /// Only "&amp;" and "&lt;" are escaped; "&gt;" and quotes stay as they are.
    /// </summary>
    [Fact]
    public void Markup_of_a_player_shows_as_it_was_written() =>
        Assert.Equal("&lt;a href='x'>R&amp;D&lt;/a>", DesktopNotices.LinuxCommand("Game", "Mira", "<a href='x'>R&D</a>").ArgumentList[^1]);

    /// <summary>
    /// Measures the layout handed to native code, so a field in Record that changes the total is
    /// noticed here.
    /// </summary>
    [Fact]
    public void Windows_gets_its_record_in_the_size_that_it_knows() => Assert.Equal(976, Marshal.SizeOf<TrayNotice.Record>());
}
