#if DEBUG
namespace Solvane.Engine.Tests;

public sealed class StatsDisplayTests
{
    [Fact]
    public void F3_shows_and_hides_the_cost_of_a_frame()
    {
        using var stage = new Stage();
        stage.Host.Press(KeyCode.F3);
        stage.Host.Run(1.2f);
        var label = stage.Host.Find("Stats").GetInChildren<Label>()!;
        Assert.Matches(@"^\d+\.\d ms  \d+ B  \d+ calls  \d+ draws", label.Text);
        stage.Host.Press(KeyCode.F3);
        Assert.False(label.Object.ActiveInHierarchy);
        Assert.Empty(stage.Host.Errors);
    }
}
#endif
