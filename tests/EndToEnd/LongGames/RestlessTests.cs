using System.Globalization;
using Xunit.Abstractions;

namespace Solvane.Tests.EndToEnd;

public sealed class RestlessTests(ITestOutputHelper output)
{
    private const int Deeds = 600;

    /// <summary>
    /// Whoever has changed the rules of marches or alliances finds more with other dice: SOLVANE_DICE is the first and
    /// SOLVANE_GAMES how many games follow.
    /// </summary>
    /// <param name="isAtHome">Whether everything happens in the city, or all around it.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nothing_that_happens_at_a_bad_moment_parts_client_and_server(bool isAtHome)
    {
        int first = Read("SOLVANE_DICE");
        var game = new RestlessGame(output.WriteLine);
        for (int seed = first; seed < first + Read("SOLVANE_GAMES"); seed++)
            game.Play(seed, isAtHome, Deeds);
        Assert.Empty(game.Faults);
    }

    /// <summary>Half of the orders are refused. Each is taken back whole, or the game loads anew because the server says so.</summary>
    [Theory]
    [InlineData(3, false)]
    [InlineData(2, true)]
    public void No_refusal_leaves_half_of_a_deed(int seed, bool isAtHome)
    {
        var game = new RestlessGame(output.WriteLine) { IsUnlucky = true };
        game.Play(seed, isAtHome, Deeds);
        Assert.Empty(game.Faults);
    }

    /// <summary>Every order takes its time, and the player waits for no answer. The program's word "slow" plays more such games.</summary>
    [Theory]
    [InlineData(11, false)]
    [InlineData(14, true)]
    public void Nothing_parts_them_over_a_slow_link(int seed, bool isAtHome)
    {
        var game = new RestlessGame(output.WriteLine);
        game.PlayFarAway(seed, isAtHome, Deeds);
        Assert.Empty(game.Faults);
    }

    /// <summary>The same through the windows. The program's word "hand" clicks for longer.</summary>
    [Fact]
    public async Task Nothing_that_a_mouse_can_reach_parts_them()
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        game.EnterCity();
        var hand = new RestlessHand(game, seed: 1, output.WriteLine);
        hand.Play(deeds: 30, milliseconds: 300);
        Assert.Empty(hand.Faults);
    }

    /// <summary>The program's word "pair" plays more such games.</summary>
    [Fact]
    public async Task Nothing_that_two_allies_do_on_the_map_parts_them()
    {
        await using TwoGames games = await TwoGames.StartAsync();
        Assert.Null(new RestlessPair(games, seed: 1, output.WriteLine).Play(deeds: 30));
    }

    private static int Read(string name) => int.Parse(Environment.GetEnvironmentVariable(name) ?? "1", CultureInfo.InvariantCulture);
}
