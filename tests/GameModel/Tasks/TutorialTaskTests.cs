/*
 * Checks the task that moves a tutorial on by one step and the one that finishes it outright. Both
 * go through Check, which starts a player at a given step, runs the task, and compares the
 * command, the new step and the amount paid. Each reward is a different power of ten, so the
 * digits of the sum tell which steps paid.
 */
namespace Solvane.GameModel.Tests;

/// <summary>A tutorial of five steps, of which the first is where it begins; the others pay 1, 10, 100 and 1000.</summary>
public class TutorialTaskTests
{
    private const string Molds = """
        { "currency": { "_subtypes": { "currency4": {} } }, "tutorial": { "_subtypes": { "first": { "steps": [{},
            { "reward": { "currencies": [{ "subtype": "currency4", "quantity": 1 }] } },
            { "reward": { "currencies": [{ "subtype": "currency4", "quantity": 10 }] } },
            { "reward": { "currencies": [{ "subtype": "currency4", "quantity": 100 }] } },
            { "reward": { "currencies": [{ "subtype": "currency4", "quantity": 1000 }] } }] } } } }
        """;

    /// <summary>
    /// Without an entry the player counts as standing on step 0, so the first call leads to step 1
    /// and pays 1. From step 4, the last, the task is refused.
    /// </summary>
    [Theory]
    [InlineData("first", null, 1, 1)]
    [InlineData("first", 3, 4, 1000)]
    [InlineData("first", 4, null, 0)]
    [InlineData("unknown", null, null, 0)]
    public void A_step_pays_once_and_none_follows_the_last(string tutorial, int? from, int? expected, long paid) =>
        Check(new TutorialTask(tutorial), tutorial, from, expected, paid, "stepup_tutorial");

    /// <summary>
    /// Only the steps still ahead are paid: from step 1 that is 10 + 100 + 1000 = 1110. Unlike a
    /// single step, finishing is accepted on the last step too, where it pays 0.
    /// </summary>
    [Theory]
    [InlineData("first", null, 4, 1111)]
    [InlineData("first", 1, 4, 1110)]
    [InlineData("first", 4, 4, 0)]
    [InlineData("unknown", null, null, 0)]
    public void Who_finishes_or_skips_a_tutorial_gets_what_all_its_steps_pay(string tutorial, int? from, int? expected, long paid) =>
        Check(new CompleteTutorialTask(tutorial), tutorial, from, expected, paid, "complete_tutorial");

    /// <summary>
    /// A null expected means refusal: no command, and the step stays at from.
    /// </summary>
    private static void Check(BaseTask task, string tutorial, int? from, int? expected, long paid, string command)
    {
        using var game = new TestSession(Molds, from == null ? "{}" : $$"""{ "tutorials": [{ "subtype": "first", "step": {{from}} }] }""");
        game.Player.Controller = new CorePlayerController();

        Assert.Equal(expected != null, task.Execute());
        Assert.Equal(expected == null ? [] : [$"/player/{command}?tutorial_subtype={tutorial}"], game.Server.Sent);
        Assert.Equal((expected ?? from, paid), (game.Player.tutorials.Get("first")?.Step, game.Player.CurrencySet.Quantity("currency4")));
    }
}
