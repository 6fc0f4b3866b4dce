/*
 * Checks how deployment settings are read from a file: which missing pages are reported, which
 * page address is refused, and how tested values reach ABTestManager. The tests write their
 * settings as JSON members without the outer braces, and Read adds these, stores the text in a
 * temporary folder and parses it.
 */
namespace Solvane.ClientCore.Tests;

public sealed class DeploymentSettingsTests
{
    /// <summary>
    /// Having no outer braces, this can be extended with a comma and further members.
    /// </summary>
    private const string Elsewhere = """ "environment": "Live", "servers": { "Live": "https://solvane.test" } """;

    [Theory]
    [InlineData(""" "environment": "Dev", "servers": { "Dev": "local" } """, "")]
    [InlineData(""" "environment": "Dev", "servers": { "Dev": "http://127.0.0.1:8080" } """, "")]
    [InlineData(Elsewhere, "download_page support_page")]
    [InlineData(Elsewhere + """, "support_page": "https://solvane.test/help" """, "download_page")]
    public void Who_deploys_the_game_hears_what_its_players_will_miss(string settings, string missing) =>
        Assert.Equal(missing, string.Join(' ', Read(settings).MissingPages));

    [Fact]
    public void A_page_that_could_start_a_program_is_refused() =>
        Assert.Contains("support_page",
            Assert.Throws<InvalidDataException>(() => Read(Elsewhere + """, "support_page": "file:///bin/sh" """)).Message);

    [Fact]
    public void Values_can_be_tried_out_from_the_settings()
    {
        DeploymentSettings before = DeploymentSettings.Current;
        DeploymentSettings.Current = Read(Elsewhere + """, "tested_values": { "chat_unlock_lvl": 5, "ads_killswitch": true } """);
        Assert.Equal((5, true), (ABTestManager.GetLong("chat_unlock_lvl"), ABTestManager.GetBool("ads_killswitch")));
        // A value of the wrong kind reads as 0, and an unknown name as false.
        Assert.Equal((0, false), (ABTestManager.GetLong("ads_killswitch"), ABTestManager.GetBool("unknown")));
        // Current is static, so the former settings are put back for the tests that follow.
        DeploymentSettings.Current = before;
    }

    private static DeploymentSettings Read(string settings)
    {
        using var folder = new TempFolder();
        string path = folder.File(DeploymentSettings.FileName);
        File.WriteAllText(path, $"{{{settings}}}");
        return DeploymentSettings.Read(path);
    }
}
