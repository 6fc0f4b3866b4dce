/*
 * Counts the clicks that everyday marches and requests for help take, and fails if one more or
 * less is needed. TapTile and Press do the clicking and the counting, while clicks made directly
 * through game are not counted. AwaitMarch then waits for the march and for the windows to close,
 * so that the next way starts from a clear map.
 */
namespace Solvane.Tests.EndToEnd;

/// <summary>What players do all the time takes few clicks. A tap on the map counts.</summary>
public sealed class FewClicksTests : PlayedTests
{
    private const string Send = "MarchConfirmContentPanel/deployButton";

    /// <summary>
    /// Starts at zero for each test, as xUnit creates a new instance for it. Within a test it has
    /// to be reset by hand before the next way is counted.
    /// </summary>
    private int clicks;

    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
        game.Prepare(player => player.GetHome()!.AddUnits(Unit.Create("tier_1_light_infantry", player.UniqueId, 150)));
        HudStateManager.Get()!.ShowWorld();
        // The map has to be active and the placing of the new city over before a tap can select a
        // tile.
        game.Until(() => !RealmUIStateController.CanPlace() && WorldMapController.Get()?.IsActive == true);
    }

    [Fact]
    public void Marches_leave_after_three_or_four()
    {
        Location field = game.FindPlaces(place => place.IsResourceTile()).First();
        TapTile((field.X, field.Y));
        Press("Harvest", "MarchDeployContentPanel/deployButton", Send);
        AwaitMarch(MarchIntent.Gather);
        // One tap on the field and three buttons.
        Assert.Equal(4, clicks);
        // The march has to be home before the next one, as its troops are needed again and the
        // count of marches has to start from none.
        game.Until(() => Player.marches.Count == 0, frame: 1);

        clicks = 0;
        TapTile(FindNeighbour());
        // The first scouts end the newcomer's shield, which takes a yes.
        Press("Scout", "NotificationBoxButton[2]/button", Send);
        March scout = AwaitMarch(MarchIntent.AttackScout);
        Assert.Equal(4, clicks);
        game.Until(() => Player.marches.Count == 0, frame: 1);

        // From the report it is a click less: the scouts know the way.
        clicks = 0;
        ScoutingReportPanel report = UIController.Window<ScoutingReportPanel>()!;
        report.Init(new InteractScoutMarchNotification(Player.notifications.Last(one => one["source"] == "interact_scout")));
        ActivityManager.Show(report, false);
        Press("ScoutingReportPanel/attackButton", "MarchDeployContentPanel/deployButton", Send);
        March attack = AwaitMarch(MarchIntent.AttackPlayerRaid);
        // There is no tap on the map this time, which leaves three. The report must also lead to
        // the very tile that was scouted.
        Assert.Equal((3, scout.DestinationX, scout.DestinationY), (clicks, attack.DestinationX, attack.DestinationY));

        // Who looks on sees the fight before a window covers it.
        game.Until(() => WorldMapController.Get()!.Passing.Object.GetInChildren<MarchBattle>() != null, frame: 0.25f);
        Assert.False(game.IsShown("BattleNewsPanel"));

        // How it ended is told as soon as that is over, and not as an alarm.
        game.Until(() => game.IsShown("BattleNewsPanel"), frame: 0.25f);
        Assert.False(game.IsShown("marchWarningHUDPanel/buttonPanel"));
        Press("watchBattleButton");
        Assert.NotNull(CombatPanel.Watched);
        game.Until(() => CombatPanel.Watched == null);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task Allies_are_asked_for_everything_at_once()
    {
        // The new player's game is shut down before the sample player's takes its place, because
        // this test needs several timers that allies can help with.
        await game.DisposeAsync();
        game = await RunningGame.StartSamplePlayerAsync();
        game.EnterCity();
        GameTimer[] waiting = [.. TimerLists.GetRunning().Where(TimerLists.CanAskForHelp)];
        // With only one or two timers, asking for each singly could take as few clicks.
        Assert.True(waiting.Length > 2);
        Press("TimerComponentPanel/row", "askAllButton");
        // Two clicks, and none of the timers noted before may still be able to ask.
        Assert.Equal((2, false), (clicks, waiting.Any(TimerLists.CanAskForHelp)));
        game.AssertInStep();
        Assert.False(game.IsShown("askAllButton"));
        Assert.Empty(game.Errors);
    }

    /// <summary>The nearest one who lets scouts in.</summary>
    private (int X, int Y) FindNeighbour() => game.Fetch(Player.GetRealmUid(), Home.X, Home.Y).GetPlayers()!
        .SelectMany(player => player.cities).Select(city => (city.X, city.Y))
        .Where(tile => WorldActionRules.GetActions(new WorldTarget(Player.GetRealmUid(), new RealmVector(tile.X, tile.Y), March: null))
            .Contains(WorldActionType.Scout))
        .MinBy(tile => Math.Abs(tile.X - Home.X) + Math.Abs(tile.Y - Home.Y));

    private void TapTile((int X, int Y) tile)
    {
        clicks++;
        WorldMapController.Get()!.SnapToTile(tile.X, tile.Y);
        WorldSelectionController.GetSelectionController()!.selection.SelectTile(new RealmVector(tile.X, tile.Y), null, force: true);
    }

    private void Press(params string[] buttons)
    {
        game.ClickThrough(buttons);
        // A tap counts as one and each button as one, whatever window it is in.
        clicks += buttons.Length;
    }

    private March AwaitMarch(MarchIntent intent)
    {
        game.Until(() => Player.marches.Exists(march => march.Intent == intent));
        // The march can be there before its window has closed.
        game.Until(() => !ActivityManager.HasActivity());
        return Player.marches.Find(march => march.Intent == intent)!;
    }
}
