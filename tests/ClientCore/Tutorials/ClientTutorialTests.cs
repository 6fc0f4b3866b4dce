/*
 * Checks how a tutorial controller starts, advances, skips and completes tutorials, and which
 * playlist a player gets. Runner is a controller that builds its tutorials from the molds, with
 * one Substep per step, whose Action ends when a test calls Finish. Listen writes the tutorial
 * events into a list, and the fake server holds the commands, so a test can compare the order of
 * both. Rule lets a step claim to be complete or invalid, for the test that moves a tutorial to
 * where the player stands.
 */
using Solvane.ClientCore.Tutorials;
using Solvane.GameModel.Tutorials;

namespace Solvane.ClientCore.Tests;

/// <summary>Tutorials of the client's documents, run by actions that end when the test says so.</summary>
public sealed class ClientTutorialTests
{
    private const string Molds = """
        { "preference": { "_subtypes": { "tutorial": {} } },
          "tutorial": { "_subtypes": { "first": { "steps": [{}, {}, {}] }, "second": { "steps": [{}, {}] }, "long": { "steps": [{}, {}, {}, {}, {}, {}] } } } }
        """;

    /// <summary>
    /// The playlist "old" belongs to the category ftue_tutorial, and "new" has no category. A
    /// player without a stored choice gets "old", while "new" is still followed by those who have
    /// it stored.
    /// </summary>
    private const string Playlists = """
        { "tutorial": { "_subtypes": { "first": {}, "second": {} } },
          "tutorial_playlist_category": { "_subtypes": { "ftue_tutorial": {}, "extended_tutorial": {} } },
          "tutorial_playlist": { "_subtypes": {
            "old": { "category": { "subtype": "ftue_tutorial" }, "tutorials": [{ "subtype": "first" }] },
            "new": { "ftue": true, "tutorials": [{ "subtype": "second" }] },
            "empty": { "category": { "subtype": "extended_tutorial" } } } } }
        """;

    [Fact]
    public void A_tutorial_goes_step_by_step_and_the_next_one_follows()
    {
        // The record puts "second" at the last of its two steps, which counts as complete, so the
        // queue begins with "first".
        using var game = new TestSession(Molds, """{ "tutorials": [{ "subtype": "second", "step": 1 }] }""");
        var runner = new Runner { First = ["second", "first", "long"] };
        List<string> told = Listen(game);
        runner.Attach(game.Player);
        runner.StartQueuedTutorial();

        // "first" has three steps in the molds and therefore two in the runner: this call moves it
        // on, and the next one completes it.
        runner.Finish("first");
        Assert.Equal(["/player/stepup_tutorial?tutorial_subtype=first"], game.Server.Sent);
        told.Clear();
        runner.Finish("first");

        // The next tutorial starts while the old one is being completed, so "Completed first"
        // comes last.
        Assert.Equal(
            ["SubstepAdvanced first", "StepAdvanced first", "CompletedImmediate first",
                "StartedImmediate long", "Started long", "Completed first"],
            told);
        Assert.True(game.Player.tutorials.Get("first")!.IsComplete());
        runner.Detach();
        // Shown is back at 0 when each action that was set has also been unset.
        Assert.Equal((false, 0), (runner.IsTutorialActive(), runner.Shown));
    }

    [Fact]
    public void A_tutorial_that_is_given_up_or_cannot_be_shown_makes_room()
    {
        using var game = new TestSession(Molds);
        var runner = new Runner { First = ["first", "second", "long"], Unknown = "second" };
        // The listener throws when "first" has started, which makes the controller skip that
        // tutorial. For "second" no action can be made, so it is passed over without an event, and
        // "long" runs.
        List<string> told = Listen(game, failsOn: "Started first");
        game.Player.Controller = new CorePlayerController();
        ((CorePlayerController)game.Player.Controller).SetTutorialController(runner);
        runner.Attach(game.Player);
        runner.StartQueuedTutorial();

        // Except removes the event that threw, which Listen had noted before throwing. It would
        // also drop repeated entries.
        Assert.Equal(["StartedImmediate first", "StartedImmediate long", "Started long", "Skipped first"], told.Except(["Started first"]));
        Assert.Empty(game.Server.Sent);
        var action = (TutorialAction)runner.GetTutorialAction("long")!;
        action.Skip();
        // A second Skip has no effect but a line in the log.
        action.Skip();
        Assert.False(runner.IsTutorialActive());
        Assert.Contains(game.Log, line => line.Contains("already skipped for: long"));
    }

    /// <summary>What the steps say of themselves: c(omplete), i(nvalid), or nothing.</summary>
    [Theory]
    [InlineData(2, "--cc-", 4, 2, 0)]
    [InlineData(2, "--c-c", 5, 0, 1)]
    [InlineData(3, "-i---", 1, 0, 0)]
    [InlineData(2, "ii---", 0, 0, 0)]
    [InlineData(0, "-----", 0, 0, 0)]
    public void A_tutorial_goes_on_where_the_city_stands(int record, string steps, int expected, int stepUps, int completions)
    {
        // The tutorial "long" has steps 0 to 5 in the molds and 0 to 4 here. From step 2, "--cc-"
        // passes two complete steps and stops at 4 with two step-ups. "--c-c" reaches 5, as the
        // complete last step also covers the silent one before it, and sends one completion
        // instead. An invalid step leads back to the earliest such step without any command.
        using var game = new TestSession(Molds, $$"""{ "tutorials": [{ "subtype": "long", "step": {{record}} }] }""");
        var tutorial = new ClientTutorial("long");
        for (int index = 0; index < steps.Length; index++)
        {
            var step = new ClientTutorialStep(index);
            // The scene alone says nothing.
            step.validationRules.Add(new InitialSceneRule());
            if (steps[index] != '-')
                step.validationRules.Add(new Rule(steps[index]));
            tutorial.steps.Add(step);
        }

        tutorial.SetActiveStep(record);
        var runner = new Runner();
        runner.Attach(game.Player);
        // Clears what attaching may have sent, so that the commands counted below come from
        // AdjustTutorialStep.
        game.Server.RefuseAll();
        runner.AdjustTutorialStep(tutorial);

        Assert.Equal(expected, tutorial.GetActiveStep());
        // One command goes at a time.
        var sent = new List<string>();
        while (game.Server.Sent is { Length: > 0 } next)
        {
            sent.AddRange(next);
            game.Server.Reply();
        }

        Assert.Equal((stepUps, completions),
            (sent.Count(one => one.Contains("stepup_tutorial")), sent.Count(one => one.Contains("complete_tutorial"))));
    }

    /// <summary>
    /// A stored playlist that exists is kept and nothing is sent. With no entry, an unknown
    /// playlist or unreadable text, "old" is chosen and saved once, and a stored ftue_completed of
    /// true survives this.
    /// </summary>
    [Theory]
    [InlineData(null, "first", """{"active_playlists":["old"],"ftue_completed":false}""")]
    [InlineData("""{"active_playlists":["new"],"ftue_completed":false}""", "second", null)]
    [InlineData("""{"active_playlists":["gone"],"ftue_completed":false}""",
        "first", """{"active_playlists":["old"],"ftue_completed":false}""")]
    [InlineData("""{"ftue_completed":true}""", "first", """{"active_playlists":["old"],"ftue_completed":true}""")]
    [InlineData("not JSON", "first", """{"active_playlists":["old"],"ftue_completed":false}""")]
    public void Players_keep_the_playlist_that_they_began_with(string? stored, string expected, string? saved)
    {
        string player = stored == null ? "{}" : new JsonData { ["preferences"] =
            JsonData.NewArray([new JsonData { ["subtype"] = "tutorial", ["value"] = stored }]) }.ToJson();
        using var game = new TestSession(Molds, player, Playlists);
        // First stays empty here, so the tutorial that starts must come from a playlist.
        var runner = new Runner();
        runner.Attach(game.Player);
        runner.StartQueuedTutorial();

        Assert.NotNull(runner.GetTutorialAction(expected));
        string[] sent = game.Server.Sent;
        Assert.Equal(saved == null ? 0 : 1, sent.Length);
        // The JSON travels escaped in the address of the command, so it is unescaped before the
        // comparison.
        if (saved != null)
            Assert.Contains(saved, Uri.UnescapeDataString(sent[0]));
    }

    private static List<string> Listen(TestSession game, string? failsOn = null)
    {
        var told = new List<string>();
        game.GetPlayerEvents()!.TutorialEvent.Add((_, args) =>
        {
            if (args is not TutorialChangeEventArgs change)
                return;
            // The event is noted before the exception, so a failing event is in the list too.
            told.Add($"{change.changeEventType} {change.clientTutorial!.tutorialSubtype}");
            if (told[^1] == failsOn)
                throw new InvalidOperationException("A window has failed.");
        });
        return told;
    }

    private sealed class Runner : AbstractTutorialController
    {
        /// <summary>
        /// Goes up with each Set and down with each Unset, so it tells how many actions are on
        /// show.
        /// </summary>
        public int Shown { get; set; }

        /// <summary>A tutorial that nothing can run.</summary>
        public string? Unknown { get; init; }

        public override string[] FirstPlayTutorial => First;

        public string[] First { get; init; } = [];

        public override string[] ExtendedTutorial => [];

        /// <summary>
        /// Works while the tutorial has an action. Without one the call fails and ends the test.
        /// </summary>
        public void Finish(string tutorial) => ((Action)GetTutorialAction(tutorial)!).Finish();

        protected override void ToggleTutorialUIBlocking(bool blockUI)
        {
        }

        protected override ClientTutorial CreateClientTutorial(string tutorialSubtype)
        {
            var tutorial = new ClientTutorial(tutorialSubtype) { isFTUE = true };
            // One step fewer than in the molds, since reaching the last step there means that the
            // tutorial is complete.
            for (int index = 0; index < MoldManager.Get()!.FindMold<TutorialMold>(tutorialSubtype)!.steps!.Length - 1; index++)
            {
                var step = new ClientTutorialStep(index);
                step.substeps.Add(new Substep(this, tutorialSubtype != Unknown));
                tutorial.steps.Add(step);
            }

            return tutorial;
        }
    }

    private sealed class Substep(Runner runner, bool isKnown) : ClientTutorialSubstep
    {
        /// <summary>
        /// Null stands for a step that the client cannot carry out, and the controller must then
        /// turn to another tutorial.
        /// </summary>
        public override ITutorialAction? CreateTutorialAction(ClientTutorial tutorial) => isKnown
            ? new Action(runner, tutorial, this)
            : null;
    }

    /// <summary>
    /// Within the test class the name Action means this type and not the delegate of the System
    /// namespace.
    /// </summary>
    private sealed class Action(Runner runner, ClientTutorial tutorial, Substep step) : TutorialAction(tutorial, step)
    {
        public override void Set() => runner.Shown++;

        public override void Unset() => runner.Shown--;

        public void Finish() => Complete();
    }

    private sealed class Rule(char state) : ClientTutorialValidationRule
    {
        public override bool IsComplete() => state == 'c';

        public override bool IsInvalid() => state == 'i';
    }
}
