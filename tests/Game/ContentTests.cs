/*
 * Runs the content checker over the repository's content; a failure prints all faults found, one a
 * line.
 */
using Solvane.CheckContent;

namespace Solvane.Game.Tests;

public sealed class ContentTests
{
    [Fact]
    public void All_scenes_templates_and_data_files_fit_the_code()
    {
        IReadOnlyList<string> faults = ContentFaults.Find(Repository.Content);

        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }
}
