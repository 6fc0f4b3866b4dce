namespace Solvane.Game.Tests;

public sealed class ContentTests
{
    [Fact]
    public void All_scenes_templates_and_data_files_fit_the_code()
    {
        // The check takes the engine to itself, as a host does.
        using var host = HeadlessHost.Start();

        var faults = ContentCheck.Run(Repository.Content);

        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }
}
