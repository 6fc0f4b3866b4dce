using Solvane.Game.Gallery;

namespace Solvane.Tests.EndToEnd;

public sealed class LongPlayTests
{
    private const int WindowsPerRound = 12;
    private const int Rounds = 2;

    /// <summary>A sign or a message may stand somewhere at one look and not at the other.</summary>
    private const int Chance = 8;

    private const int KilobytesOfARound = 3000;

    /// <summary>Pictures, texts and compiled code may fill the memory once more; what piles up does so each time.</summary>
    private const int Looks = 3;

    /// <summary>
    /// For an evening of it, with all windows: <c>dotnet tests/EndToEnd/bin/Debug/net10.0/Solvane.EndToEnd.Tests.dll play 20</c>.
    /// </summary>
    [Fact]
    public async Task However_long_the_game_is_played_nothing_piles_up()
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        string[] names = [.. WindowPreview.Names];
        var play = new LongPlay(game, [.. names.Where((_, i) => i % (names.Length / WindowsPerRound) == 0)]);
        await AssertSteadyAsync(PlayAsync);
        // Each round ends with a game that loads anew, and takes along what its windows have left behind.
        await AssertSteadyAsync(OpenWindowsAsync);
        Assert.Empty(play.Faults);

        Task<PlayCounts> OpenWindowsAsync()
        {
            for (int round = 0; round < Rounds; round++)
                play.OpenWindows();
            return Task.FromResult(PlayCounts.Take());
        }

        async Task<PlayCounts> PlayAsync()
        {
            for (int round = 0; round < Rounds; round++)
                await play.PlayRoundAsync();
            return PlayCounts.Take();
        }
    }

    private static async Task AssertSteadyAsync(Func<Task<PlayCounts>> play)
    {
        PlayCounts before = await play();
        for (int look = 1; ; look++)
        {
            PlayCounts after = await play();
            Assert.InRange(after.Objects, 0, before.Objects + Chance);
            Assert.InRange(after.Routines + after.Calls + after.Tweens, 0, before.Routines + before.Calls + before.Tweens + Chance);
            Assert.InRange(after.Listeners, 0, before.Listeners);
            long most = before.Kilobytes + (Rounds * KilobytesOfARound);
            if (after.Kilobytes <= most)
                return;
            Assert.True(look < Looks, $"The memory grew in each of {Looks} looks, at last from {before.Kilobytes} to {after.Kilobytes} KB.");
            before = after;
        }
    }
}
