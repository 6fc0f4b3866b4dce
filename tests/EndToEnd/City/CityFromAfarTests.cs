/*
 * Starts the sample player, goes out to the world map and checks what still reaches the city from
 * there: collecting goods by key, and opening a research while a plot is selected.
 */
namespace Solvane.Tests.EndToEnd;

/// <summary>What concerns the city while the player looks at the world.</summary>
public sealed class CityFromAfarTests : PlayedTests
{
    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartSamplePlayerAsync();
        game.Run(0.5f);
        HudStateManager.Get()!.ShowWorld();
        // Both are awaited because the realm, which a test uses without a null check, may come
        // later than the map.
        game.Until(() => WorldMapController.Get()?.IsActive == true && Player.NetworkRealm != null);
    }

    [Fact]
    public void The_citys_goods_come_in_at_the_press_of_a_key()
    {
        // Binds the key itself, so the test does not depend on the default.
        KeybindingsManager.instance!.States.Set(KeybindType.CollectAll, new Keybind(KeyCode.C));
        Assert.True(CollectButtonPanel.CanCollect());
        game.Press(KeyCode.C);
        Assert.False(CollectButtonPanel.CanCollect());
        game.AssertInStep();
    }

    [Fact]
    public void The_bar_of_a_plot_stays_there_when_a_research_is_looked_up()
    {
        bool isThere = false;
        var visit = new ViewRegionAction(Player.NetworkRealm!.relocateAllowed.Single().Realm);
        // Subscribed before ShowRegion, or a quick completion would be missed.
        visit.RegionCompleted += () => isThere = true;
        visit.ShowRegion();
        game.Until(() => isThere && HudStateManager.GetHudState() == HudState.RegionView);
        CityUtils.GoToResearch(Player.research.First(one => one.GetNextLevel() != null && !one.IsUpgrading()).subtype);
        Assert.True(game.IsShown("BaseConfirmPanel"));
        ActivityManager.Close(false);
        game.Run(0.3f);
        Assert.Null(SlotSelectionPanel.Shown);
    }
}
