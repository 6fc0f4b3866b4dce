/*
 * Claims rewards in the window of the missions during one long session, and compares client and
 * server after each kind of claim. It first collects everything from the multiple claim, then
 * takes a daily alliance mission through waiting and through finishing at once, and last claims a
 * trial and follows the shortcuts to the map and the city. The stages share one running game, so
 * each starts from what the one before has left.
 */
namespace Solvane.Tests.EndToEnd;

/// <summary>What the window of the missions pays, the server has to pay as well.</summary>
public sealed class MissionTests
{
    [Fact]
    public async Task Claims_leave_both_sides_with_the_same_player()
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        game.Run(1);
        game.Click("missionHUDPanel/hudButton");
        game.Run(0.5f);

        MissionPanel window = UIController.Window<MissionPanel>()!;
        List<Button> buttons = [];
        window.Object.GetAll(buttons);
        Button claim = buttons.Single(one => one.Object.Name == "collectMultiButton");
        // The city has reached many levels at once, more than one claim pays for.
        int claims = 0;
        // The button stays as long as something is left to claim, so clicks and claims are the
        // same number. Waiting until it is interactable again keeps the next click from coming too
        // early.
        for (; game.IsShown("collectMultiButton"); claims++)
        {
            game.Click("collectMultiButton");
            game.Until(() => claim.Interactable);
        }

        Assert.True(claims > 1);
        game.AssertInStep();

        window.OpenDailyPanel();
        game.Run(0.1f);
        game.Click("dailyPage/dailyAllianceMissionStartButton");
        game.Run(0.5f);
        // Four hours pass while the game is off, and the mission started above has to be ready to
        // collect on return.
        game.Restart(seconds: 4 * 3600);
        game.EnterCity();
        MissionPanel.ToggleMissionsPanel(MissionPanel.PanelType.DailyMissions, playSound: false);
        game.Run(0.5f);
        Assert.Equal("Collect", game.Text("dailyPage/dailyAllianceMissionStartButton"));
        game.Click("dailyPage/dailyAllianceMissionStartButton");
        game.Run(0.5f);
        game.AssertInStep();

        game.Prepare(player =>
        {
            // The points that level 6 requires are added on top of what the player has, so the
            // level is reached from any starting point. With an hour of VIP time, the button
            // offers to finish the mission at once.
            player.AddVipPoints(player.GetVipLevelAt(6)!.PointsRequired);
            player.AddVipTime(3600);
        });
        MissionPanel.ToggleMissionsPanel(MissionPanel.PanelType.DailyMissions, playSound: false);
        game.Run(0.5f);
        Assert.Equal("Finish now", game.Text("dailyPage/dailyAllianceMissionStartButton"));
        game.Click("dailyPage/dailyAllianceMissionStartButton");
        game.Run(0.5f);
        game.AssertInStep();

        MissionPanel.ToggleMissionsPanel(MissionPanel.PanelType.Routine, playSound: false);
        game.Run(0.5f);
        MissionPanel.ToggleMissionsPanel(MissionPanel.PanelType.Routine, playSound: false);
        game.Run(0.5f);
        // The city has finished two structures meanwhile.
        Assert.Equal("Collect", game.Text("trialView/button"));
        game.Click("trialView/button");
        game.Run(0.5f);
        Assert.Equal("Collected", game.Text("trialView/button"));
        game.AssertInStep();
        game.Click("trialView/button[2]");
        game.Until(() => HudStateManager.GetHudState() == HudState.WorldMap);

        // The saucer's sign stands in the city, be there one to salvage or not.
        MissionPanel.ToggleMissionsPanel(MissionPanel.PanelType.Routine, playSound: false);
        game.Run(0.5f);
        // FindTrialHelp only returns the action; the second pair of brackets runs it, which has to
        // lead from the map back to the city.
        MissionUtils.FindTrialHelp(Player.GetCurrentPlayer()!.dailyTrials.Get("trial_visitors")!)!();
        game.Until(() => HudStateManager.GetHudState() == HudState.PlayerBase);
    }
}
