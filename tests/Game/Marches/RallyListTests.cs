using Solvane.Game.Gallery;

namespace Solvane.Game.Tests.Marches;

public sealed class RallyListTests
{
    [Fact]
    public void Troops_that_were_unfolded_stay_so_when_somebody_joins()
    {
        using TestGame game = NewCity.Open();
        Assert.Null(WindowPreview.Show(nameof(RallyTroopInformationPanel)));
        game.Run(0.5f);
        game.Click("expandButton");
        Assert.True(game.IsShown("RallyTroopsComponent"));

        SharedPlayerUtils.Raise(hub => hub.InvokeRallyEvent(new RallyEventArgs(RallyEventType.UnitsContributed, null)));
        game.Run(0.2f);
        Assert.True(game.IsShown("RallyTroopsComponent"));
    }
}
