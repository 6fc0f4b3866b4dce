namespace Solvane.LocalServer.Tests;

public sealed class ChallengeCalendarTests : MarchWorld
{
    private const string Round = "challenge_round";
    private const int Day = 24 * 60;
    private const int RoundDays = 28;

    /// <summary>
    /// Its players keep what ends, runs and comes, whichever of the two weeks it is. Then all that is planned gets its turn.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(7)]
    public async Task A_world_that_knew_two_weeks_goes_on_with_more(int days)
    {
        Server.Change(store => store.Documents.Write(Round, 0, new JsonData { ["week"] = int.MaxValue }));
        // A Tuesday.
        Wait(days * Day);
        await LookAsync();
        Visit(Mira, player => player.challengeContrib.ForEach(one => one.AddPoints(1_000_000_000)));
        // A Saturday: some have ended, and next week's can be seen.
        Wait(4 * Day);
        string[] known = await LookAsync();
        long[] ended = Read(Mira, player => player.NetworkChallenges!.pastChallenges
            .Where(one => !one.RequireAlliance).Select(one => one.UniqueId).ToArray());
        Assert.True(ended.Length > 3);

        Server.Change(store => store.Documents.Delete(Round, 0));

        Assert.Equal(known, await LookAsync());
        foreach (long uid in ended)
        {
            JsonData reply = await CallAsync(Mira, $"/challenge/collect_tiers?challenge_uid={uid}");
            Assert.True((string)reply["type"] == "success", reply.ToJson());
        }

        HashSet<string> seen = [];
        for (int day = 0; day < RoundDays + 7; day += 3)
        {
            Wait(3 * Day);
            seen.UnionWith((await LookAsync()).Select(one => one.Split(' ')[1]));
        }

        string[] planned = Read(Mira, _ => MoldManager.Get()!.GetMolds<ChallengePlanMold>()!
            .SelectMany(week => week.schedule!).Select(one => one.challenge_subtype!).ToArray());
        Assert.Empty(planned.Except(seen));
    }

    /// <summary>Asks for the challenges as if nothing was known of them.</summary>
    private async Task<string[]> LookAsync()
    {
        Visit(Mira, player => player.NetworkChallenges = ChallengeBoard.CreateEmpty());
        await CallAsync(Mira, "/player/load?fields[]=_challenges");
        return Read(Mira, player => player.NetworkChallenges is { } board
            ? board.pastChallenges.Concat(board.activeChallenges).Concat(board.futureChallenges)
                .Select(one => $"{one.UniqueId} {one.subtype}").ToArray()
            : []);
    }
}
