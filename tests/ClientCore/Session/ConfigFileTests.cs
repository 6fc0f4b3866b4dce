/*
 * Saves a ConfigFile in a temporary folder and loads it again: key and version must come back
 * unchanged, and a null Hwid must stay null.
 */
namespace Solvane.ClientCore.Tests.Session;

public sealed class ConfigFileTests
{
    [Fact]
    public async Task A_device_comes_back_with_the_record_it_saved()
    {
        using var folder = new TempFolder();
        string path = folder.File("config.json");
        var saved = new ConfigFile { MoldVersion = "12", Hwid = null };

        await saved.Save(path);
        ConfigFile? loaded = ConfigFile.Load(path);

        Assert.Equal((saved.Key, "12", null), (loaded?.Key, loaded?.MoldVersion, loaded?.Hwid));
    }
}
