/*
 * Checks how ConfigFile is saved, loaded and set aside when unreadable, and how a version is taken
 * from a content path. The tests that touch the disk use one file in a TempFolder of their own,
 * which Dispose removes after the framework host.
 */
namespace Solvane.GameModel.Tests;

public sealed class ConfigFileTests : IDisposable
{
    private readonly FrameworkHost framework = new();
    private readonly TempFolder folder = new();

    private string Path => folder.File(ConfigFile.ConfigFileName);

    public void Dispose()
    {
        framework.Dispose();
        folder.Dispose();
    }

    [Fact]
    public async Task The_device_keeps_its_key_from_run_to_run()
    {
        var file = new ConfigFile { AppVersion = "15.5.0", MoldVersion = "12", Language = "de-DE" };
        Assert.Equal(FileSaveResult.Success, await file.Save(Path));
        ConfigFile read = ConfigFile.Load(Path)!;
        // No key was set above, so ConfigFile made it itself, and it has to come back unchanged.
        // The text 12 is read as a number, and the unset Hwid stays null.
        Assert.Equal((file.Key, "15.5.0", 12, "de-DE", null),
            (read.Key, read.AppVersion, read.GetMoldVersionNumber(), read.Language, read.Hwid));
    }

    /// <summary>Whoever loses the key loses the account.</summary>
    [Fact]
    public void A_member_that_makes_no_sense_does_not_cost_the_key()
    {
        // The version is a number instead of text, so it is dropped and counts as 0, while the key
        // beside it is kept.
        File.WriteAllText(Path, """{ "Key": "mine", "MoldVersion": 12, "Hwid": null, "Unknown": [1] }""");
        ConfigFile read = ConfigFile.Load(Path)!;
        Assert.Equal(("mine", 0), (read.Key, read.GetMoldVersionNumber()));
    }

    [Fact]
    public void A_record_that_cannot_be_read_is_set_aside_for_support()
    {
        // No file exists yet, which gives null just as a broken one does.
        Assert.Null(ConfigFile.Load(Path));
        File.WriteAllText(Path, """{ "Key": "mi""");
        Assert.Null(ConfigFile.Load(Path));
        Assert.False(File.Exists(Path));
        // The broken text lies unchanged under another name in the same folder, and Single shows
        // that nothing else was left there.
        Assert.Equal("""{ "Key": "mi""", File.ReadAllText(Directory.GetFiles(folder.Path).Single()));
    }

    /// <summary>
    /// Only a segment made of digits alone counts, so v2 is passed over and 7 is found. Without
    /// such a segment, or without a path, the result is null.
    /// </summary>
    [Theory]
    [InlineData("/content/1204/molds.json", "1204")]
    [InlineData("/v2/content/7/molds.json", "7")]
    [InlineData("/12", "12")]
    [InlineData("/content/molds.json", null)]
    [InlineData(null, null)]
    public void The_version_of_a_content_file_stands_in_its_address(string? path, string? version) =>
        Assert.Equal(version, ConfigFile.GetJsonVersionString(path));
}
