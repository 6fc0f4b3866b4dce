/*
 * Closes a box of two buttons by its first button or its close button, then checks that
 * ResultEvent came once with the matching result and that the box is gone from the activity stack.
 */
namespace Solvane.Game.Tests;

public sealed class NotificationBoxTests
{
    [Theory]
    [InlineData("NotificationBoxButton[1]/button", NotificationBoxResult.Cancel)]
    [InlineData("closeButton", NotificationBoxResult.Close)]
    public void A_box_tells_once_how_it_was_closed(string touched, NotificationBoxResult expected)
    {
        using var game = TestGame.With();
        var results = new List<NotificationBoxResult>();
        NotificationBox box = NotificationBox.Show(
            "Leave?", "Your staff will hold the line.", NotificationBoxStyle.Attention, NotificationButtonStyle.DefaultButtonNo, NotificationButtonStyle.DefaultButtonYes)!;
        box.ResultEvent += (_, result) => results.Add(result);
        game.Run(0.5f);

        game.Click(touched);
        game.Step(2);

        // Comparing the whole list fails on a second event as well as on a wrong result.
        Assert.Equal([expected], results);
        Assert.True(box.IsDestroyed);
        Assert.False(ActivityManager.HasActivity());
        Assert.Empty(game.Errors);
    }
}
