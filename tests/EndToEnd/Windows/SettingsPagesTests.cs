/*
 * Switches a running game through all default languages, opens each tab of the settings in each of
 * them and gathers what WindowReview finds wrong there, so that one run tells every fault with its
 * language and tab.
 */
namespace Solvane.Tests.EndToEnd;

public sealed class SettingsPagesTests
{
    [Fact]
    public async Task Every_page_can_be_read_and_used_in_every_language()
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        game.Run(1);
        List<string> faults = [];
        foreach (string language in UILanguageUtils.DefaultLanguages)
        {
            bool? isChanged = null;
            LanguageSwitch.To(language, changed => isChanged = changed);
            // The window is opened only after the answer, so the review never reads a page in the
            // middle of a change.
            game.Until(() => isChanged != null);
            SettingsPanel window = UIController.Window<SettingsPanel>()!;
            ActivityManager.Show(window, false);
            foreach (SettingsPanel.SettingsTab tab in Enum.GetValues<SettingsPanel.SettingsTab>())
            {
                window.OnTabClick(tab);
                game.Run(0.2f);
                faults.AddRange(WindowReview.Find(window.Object).Select(fault => $"{language}, {tab}: {fault}"));
            }
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
        Assert.Empty(game.Errors);
    }
}
