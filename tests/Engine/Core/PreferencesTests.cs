/*
 * Checks that Preferences keeps values and their kinds on disk, writes them with a delay, and
 * recovers from a blocked, damaged or missing file. Preferences is static and does its delayed
 * writing as the host's frames pass, so each test has a host and a folder of its own. Opening the
 * path again makes it read back what was written.
 */
namespace Solvane.Engine.Tests;

public sealed class PreferencesTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("preferences").FullName;
    private readonly HeadlessHost host = HeadlessHost.Start();

    /// <summary>
    /// The folder "sub" does not exist at first, so saving has to create it. The name hides
    /// System.IO.File, which is why that is written out in full below.
    /// </summary>
    private string File => Path.Combine(folder, "sub", "preferences.json");

    public void Dispose()
    {
        host.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// The frames add up to 0.9 seconds, when nothing may be written yet, and then to 1.1, when the
    /// file must be there.
    /// </summary>
    [Fact]
    public void Values_keep_their_kind_and_reach_the_disk_a_second_after_a_change()
    {
        Preferences.Open(File);
        Preferences.SetInt("whole", -5);
        Preferences.SetFloat("fraction", 3);
        Preferences.SetFloat("tiny", 1.5e-30f);
        Preferences.SetText("SLV.text", "é \"\n");
        Preferences.SetText("gone", "");
        Preferences.Delete("gone");
        host.Run(0.9f);
        Assert.False(System.IO.File.Exists(File));
        host.Run(0.2f);

        Preferences.Open(File);
        Assert.Equal(-5, Preferences.GetInt("whole"));
        Assert.Equal(3, Preferences.GetFloat("fraction"));
        // The 3 was stored as a float and must not come back as an int, though it is whole; the
        // fallback 7 is returned.
        Assert.Equal(7, Preferences.GetInt("fraction", 7));
        Assert.Equal(1.5e-30f, Preferences.GetFloat("tiny"));
        Assert.Equal("é \"\n", Preferences.GetText("SLV.text"));
        Assert.False(Preferences.Has("gone"));

        // Close writes the change at once, without the second's wait, and empties the values in
        // memory.
        Preferences.SetInt("last", 1);
        Preferences.Close();
        Assert.False(Preferences.Has("last"));
        Preferences.Open(File);
        Assert.True(Preferences.Has("last"));
        Preferences.Open(null);
    }

    [Fact]
    public void What_another_program_keeps_from_being_written_is_written_once_it_lets_go()
    {
        // A folder in the file's place refuses as a file does that a virus scanner holds.
        Directory.CreateDirectory(File);
        Preferences.Open(File);
        Preferences.SetInt("volume", 7);
        // Long enough for the first attempt after a second and for more time in which writing is
        // refused; the obstacle must still be there afterwards.
        host.Run(3.5f);
        Assert.True(Directory.Exists(File));

        Directory.Delete(File);
        // The disk takes its own time, whatever the frames' clock says.
        host.Until(() => System.IO.File.Exists(File));
        Preferences.Open(File);
        Assert.Equal(7, Preferences.GetInt("volume"));
        Preferences.Open(null);
    }

    /// <summary>Something outside has damaged the file.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("{\"volume\": 7, ")]
    [InlineData(null)]
    public void The_last_good_copy_takes_the_place_of_a_file_that_is_damaged_or_gone(string? content)
    {
        // Setting and closing leaves both the file and its copy on disk; then only the file is
        // emptied, cut short or, for null, deleted.
        Preferences.Open(File);
        Preferences.SetInt("volume", 7);
        Preferences.Close();
        if (content == null)
            System.IO.File.Delete(File);
        else
            System.IO.File.WriteAllText(File, content);

        Preferences.Open(File);
        Assert.Equal(7, Preferences.GetInt("volume"));
        Preferences.Close();

        // With the copy gone, the 7 can only come from the main file, so the opening before must
        // have restored it.
        System.IO.File.Delete(File + ".copy");
        Preferences.Open(File);
        Assert.Equal(7, Preferences.GetInt("volume"));
        Preferences.Open(null);
    }

    /// <summary>
    /// Broken off, not an object, or holding a value of a wrong kind. No copy exists in this fresh
    /// folder, so there is nothing to fall back on.
    /// </summary>
    [Theory]
    [InlineData("{\"a\": 1, ")]
    [InlineData("[1]")]
    [InlineData("{\"a\": {}}")]
    public void An_unreadable_file_costs_one_line_in_the_log_and_is_kept_aside(string content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(File)!);
        System.IO.File.WriteAllText(File, content);
        Preferences.Open(File);
        // Even the first case, where "a" is readable before the text breaks off, must yield no
        // values.
        Assert.False(Preferences.Has("a"));
        Assert.Single(host.Errors);
        Assert.Equal(content, System.IO.File.ReadAllText(File + ".broken"));
        Preferences.Open(null);
    }
}
