/*
 * Checks that the player cache keeps six containers and which one it gives up for a seventh, and
 * that SharedPlayerUtils.ModifyCachedPlayer changes only players whose data is known.
 */
namespace Solvane.GameModel.Tests;

public class RecentCacheTests
{
    [Fact]
    public void The_seventh_player_takes_the_place_of_the_one_seen_the_longest_ago_but_never_of_the_own_one()
    {
        using var game = new TestSession(player: """{ "uid": 1 }""");
        game.Players.AddPlayer(game.Player);
        for (long uid = 2; uid <= 6; uid++)
        {
            game.Wait(1);
            game.Players.GetContainer(uid, 600);
        }
        game.Wait(1);
        // Asking again makes 2 recent, so 3 is now the oldest after the own player, who is spared.
        game.Players.GetContainer(2, 600);

        game.Players.GetContainer(7, 600);

        Assert.Equal([1, 2, 4, 5, 6, 7], Enumerable.Range(1, 7).Where(uid => game.Players.HasContainer(uid)));
        Assert.True(SharedPlayerUtils.ModifyCachedPlayer(1, player => player.Name = "Mira"));
        // Player 2 has a container but no data, so the action must not run.
        Assert.False(SharedPlayerUtils.ModifyCachedPlayer(2, _ => Assert.Fail("Nothing is known of this player")));
        Assert.Equal("Mira", game.Player.Name);
    }
}
