/*
 * Takes timed research bonuses through their cycle: ready, active, cooling down and ready again.
 * Whether a bonus works is seen from outside, by comparing the upgrade time in the headquarters'
 * confirm window. Open and AskForTime both go through ClickHeadquarters, which closes any window
 * first, so the operations window has to be opened again after a time was asked for. Pass moves
 * the session's clock and then runs the game so that the windows catch up.
 */
namespace Solvane.Game.Tests.CityPanels;

/// <summary>Researches that are switched on for a while.</summary>
public sealed class OperationsTests : IDisposable
{
    private const string Researches = """{ "research": [{ "subtype": "operationsconstructionknowledge", "level": 4 }],""";

    /// <summary>
    /// The constant brings its own opening brace and ends with a comma. The player's first
    /// character, the brace that is left after trimming, is therefore cut off, and the two parts
    /// make one object.
    /// </summary>
    private readonly TestGame game = NewCity.Open(player => Researches + player.TrimStart()[1..]);

    public void Dispose() => game.Dispose();

    [Fact]
    public void An_operation_works_recovers_and_can_be_started_again()
    {
        string time = AskForTime();
        OperationsPanel window = Open();
        // Rows counts from 0 and the names in brackets from 1, so Rows[1] and
        // OperationsBuffComponent[2] are the same line.
        Assert.Equal((8, OperationsPanelState.Unlearned, OperationsPanelState.BuffInactive),
            (window.Rows.Count, window.Rows[0].State, window.Rows[1].State));
        Assert.Equal("Bonus: 8%", game.Text("OperationsBuffComponent[2]/buffModifierValue"));

        game.Click("startBuff");
        Assert.Equal("/research/activate?research_subtype=operationsconstructionknowledge", Assert.Single(game.Server.Sent));
        game.Server.Reply();
        Assert.Equal(OperationsPanelState.BuffActive, window.Rows[1].State);
        Assert.Equal("2h", game.Text("OperationsBuffComponent[2]/timerValue"));
        Assert.NotEqual(time, AskForTime());

        Open();
        // One second more than the two hours that the bonus lasts.
        Pass(7201);
        Assert.Equal(OperationsPanelState.Cooldown, window.Rows[1].State);
        // The rest takes 22 hours, or 79200 seconds. A moment of it has passed already, so the
        // text shows 21h 59m.
        Assert.Equal("21h 59m", game.Text("OperationsBuffComponent[2]/timerValue"));
        Pass(79200);
        Assert.Equal(OperationsPanelState.BuffInactive, window.Rows[1].State);
        Assert.Equal(time, AskForTime());

        // The same while the window is open.
        game.Player.BuffManager.AddBuff(
            Buff.CreateBuff("structure_speed_modifier", BuffSourceType.Research, 0, 0.5, 60, permanent: false), 1);
        game.Step(2);
        Assert.NotEqual(time, game.Text("BaseConfirmPanel/timerText"));
        Pass(61);
        Assert.Equal(time, game.Text("BaseConfirmPanel/timerText"));

        // A level that is researched meanwhile counts from the next start on.
        Open();
        game.Click("startBuff");
        game.Server.Reply();
        // Goes from level 4 to 5. The running bonus keeps its 8%, and the row tells 10% only after
        // it has ended.
        game.Player.research.Get("operationsconstructionknowledge")!.LevelUp(wasInstant: false, upgrading: true);
        game.Run(0.1f);
        Assert.Equal("Bonus: 8%", game.Text("OperationsBuffComponent[2]/buffModifierValue"));
        Pass(7201);
        Assert.Equal("Bonus: 10%", game.Text("OperationsBuffComponent[2]/buffModifierValue"));
    }

    [Fact]
    public void What_is_not_researched_yet_is_shown_in_its_tree()
    {
        Open();
        game.Click("gotoResearch");
        game.Run(0.5f);
        Assert.Equal("Scientific Knowledge", game.Text("selectedResearchName"));

        // Back must lead to the operations window, where the player came from.
        game.Click("ResearchPanel/backButton");
        game.Run(0.5f);
        Assert.True(game.IsShown("OperationsPanel"));
    }

    /// <summary>The window that lists them is shared by all that is built and researched.</summary>
    [Fact]
    public void What_a_level_brings_is_read_from_the_top()
    {
        Structure headquarters = game.Home().GetStructureByBuildingType(StructureType.Headquarters)!;
        headquarters.Level = 2;
        AskForTime();
        BaseConfirmPanel window = UIController.Window<BaseConfirmPanel>()!;
        // Empties the list, so the next opening has to fill it again and place it anew.
        window.PopulateRewards([]);
        game.Run(0.1f);
        ActivityManager.Close(false);
        // While the window is closed, something is finished of which it will want to know.
        SharedPlayerUtils.Raise(
            hub => hub.InvokeStructureEvent(new StructureEventArgs(headquarters, StructureEventType.StructureInstantCompleted)));
        AskForTime();

        ScrollView list = game.Find("rewardsScrollView").Get<ScrollView>()!;
        // Only a list taller than its viewport can be scrolled, so without this the next check
        // would prove little. A normalized position of 1 is the top.
        Assert.True(list.Content.Rect.Size.Y > list.Viewport!.Rect.Size.Y);
        Assert.Equal(1, list.VerticalNormalizedPosition, 2);
    }

    private OperationsPanel Open()
    {
        ClickHeadquarters("Operations");
        return UIController.Window<OperationsPanel>()!;
    }

    /// <summary>How long the next headquarters takes.</summary>
    private string AskForTime()
    {
        ClickHeadquarters("Upgrade");
        return game.Text("BaseConfirmPanel/timerText");
    }

    private void Pass(int seconds)
    {
        game.Session.Wait(seconds);
        game.Run(2);
    }

    private void ClickHeadquarters(string button)
    {
        ActivityManager.Close(false);
        game.Run(0.5f);
        // The building may still be selected from the last call, with its buttons on show.
        if (!game.IsShown(button))
            game.Click("Headquarters0");
        game.Click(button);
        game.Run(0.5f);
    }
}
