using Solvane.Languages;

namespace Solvane.Game.Tests;

public sealed class ContentTests
{
    private const string GuiPrefix = "~gui_";

    [Fact]
    public void All_scenes_templates_and_data_files_fit_the_code()
    {
        // The check takes the engine to itself, as a host does.
        using var host = HeadlessHost.Start();
        // The templates hold the English texts themselves, so a key exists when the translations have it.
        var keys = TextFiles.Read(Repository.Content, "de-DE").Keys
            .Where(key => key.StartsWith(GuiPrefix, StringComparison.Ordinal)).Select(key => key[GuiPrefix.Length..]).ToHashSet();

        var faults = ContentCheck.Run(Repository.Content, keys);

        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }
}
