/*
 * Compares the reply that a command handler gives inside a change with the one it gives to a view
 * of the store, and checks that a store still answers after its folder has been renamed.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>Questions are answered beside whatever is being done, on any thread.</summary>
public sealed class QuestionTests(GrownWorld world) : IClassFixture<GrownWorld>
{
    [Theory]
    [InlineData("/realm/toplist_firsts?realm_uid=2")]
    [InlineData("/realm/toplist?realm_uid=2&toplist=0")]
    [InlineData("/realm/toplist?realm_uid=2&toplist=1")]
    [InlineData("/realm/grid?realm_uid=2&grid_x=3&grid_y=3")]
    [InlineData("/player/lookup?lookup_uid={ally}")]
    public void A_question_beside_other_work_has_the_same_answer_as_in_its_turn(string question)
    {
        (string inTurn, string? beside) = world.Ask(question);
        // A null beside, which Ask returns when the handler's CanAnswer says no, fails here too:
        // each listed question must be answerable without a change.
        Assert.Equal(inTurn, beside);
    }

    [Fact]
    public void Questions_are_answered_although_somebody_has_moved_the_folder()
    {
        using var folder = new TempFolder();
        using var store = new GameStore(folder.File("here"), TimeProvider.System);
        long player = store.Change(change => change.Players.Enter("friend", "key"));

        Directory.Move(folder.File("here"), folder.File("there"));

        Assert.False(store.Ask(view => view.Players.IsOvertaken(player, "", "")));
    }
}
