/*
 * Lets days pass on the test clock and compares what the players run by the server have become.
 * Both tests begin with Mira loading the game, since the region moves on only for somebody who
 * plays. The first compares powers through ReadPowers, the second the lists of planners through
 * ReadPlanners; LeaveAll takes both human players away.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>The region does not stand still beside those who play in it.</summary>
public sealed class NeighbourGrowthTests : MarchWorld
{
    [Fact]
    public async Task Neighbours_build_and_train_each_at_their_own_pace_until_everybody_is_long_away()
    {
        await CallAsync(Mira, "/player/load");
        long[] first = ReadPowers();
        PassDays(5);
        long[] later = ReadPowers();
        double[] growth = [.. later.Zip(first, (now, before) => (double)now / before)];
        Assert.True(growth.Count(one => one > 1.02) > growth.Length / 2, "Most of them have stood still.");
        // The middle of the sorted factors is the median. With a median of 1.5, somebody must have
        // grown to more than 3 times the former power.
        Assert.True(growth.Max() > 2 * growth.Order().ElementAt(growth.Length / 2), "All of them are equally eager.");

        LeaveAll();
        PassDays(3);
        // Three days bring all to rest, so the fourth must change no power.
        long[] asleep = ReadPowers();
        PassDays(1);
        Assert.Equal(asleep, ReadPowers());
    }

    [Fact]
    public async Task All_go_on_when_a_player_comes_back_while_some_have_fallen_asleep()
    {
        await CallAsync(Mira, "/player/load");
        long[][] busy = ReadPlanners();
        LeaveAll();
        PassDays(2);
        Wait(12 * 60);
        await CallAsync(Mira, "/player/load");
        Assert.Equal(busy, ReadPlanners());
    }

    private void LeaveAll() => Server.Change(store =>
    {
        foreach (long player in new[] { Mira, Joel })
            store.Players.Leave(player, store.Now);
    });

    /// <summary>Who is going to build, and who to lead an alliance.</summary>
    private long[][] ReadPlanners() => Server.Change(store =>
        new[] { NeighbourGrowth.Work, Campaigns.Go }.Select(path => store.Plans.WhoPlans(path).Order().ToArray()).ToArray());

    private void PassDays(int days)
    {
        for (int day = 0; day < days; day++)
            Wait(24 * 60);
    }

    private long[] ReadPowers() => Server.Change(store => store.Documents.ReadAll("player")
        .Where(one => Neighbours.IsNeighbour(one.Id)).Select(one => one.Document.GetPower()).ToArray());
}
