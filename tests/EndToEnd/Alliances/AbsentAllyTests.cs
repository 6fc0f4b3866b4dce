using Solvane.LocalServer.Commands;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>Allies leave or take another name while the player is busy with them.</summary>
public sealed class AbsentAllyTests : PlayedTests
{
    [Fact]
    public void Whoever_loads_goods_for_an_ally_who_leaves_reads_so_and_chooses_another_one()
    {
        ActivityManager.Show(UIController.Window<TradePanel>()!, false);
        game.ClickThrough("ScrollElementAllianceMemberTrade[3]", "selectAllyPanel/nextButton");
        game.Run(0.5f);
        Player ally = UIController.Window<TradePanel>()!.Object.GetInChildren<GlobalNetworkSelectAllyPanel>(inactive: true)!.Selected!;
        int allies = CountRows();
        Act<AllianceLeave>(ally.UniqueId);
        game.Run(0.5f);

        Assert.Equal((true, false), (game.IsShown("selectAllyPanel"), game.IsShown("selectResourcesPanel")));
        Assert.Equal(allies - 1, CountRows());
        Assert.False(game.IsShown("radioOn"));
        Assert.EndsWith($"{ally.Name} has left the alliance.", game.Text("FrameNote"), StringComparison.Ordinal);
        Assert.Empty(game.Errors);
    }

    private static int CountRows()
    {
        List<ScrollElementAllianceMemberTrade> rows = [];
        UIController.Window<TradePanel>()!.Object.GetAll(rows, inactive: true);
        return rows.Count;
    }

    private void Act<T>(long ally, string command = "")
        where T : CommandHandler, new() =>
        game.Server.Change(store => Assert.True(Neighbours.Act(game.Server.World, store, ally, command, new T().Handle).IsSuccess));
}
