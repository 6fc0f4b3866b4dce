/*
 * Lets days pass and compares the power of the neighbours before and after, first while players
 * are around and then after both have left.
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
        // A neighbour that goes from 1000 to 1030 has a growth of 1.03 and counts as grown. The
        // fastest must exceed twice the median.
        double[] growth = [.. later.Zip(first, (now, before) => (double)now / before)];
        Assert.True(growth.Count(one => one > 1.02) > growth.Length / 2, "Most of them have stood still.");
        Assert.True(growth.Max() > 2 * growth.Order().ElementAt(growth.Length / 2), "All of them are equally eager.");

        Server.Change(store =>
        {
            foreach (long player in new[] { Mira, Joel })
                store.Players.Leave(player, store.Now);
        });
        PassDays(3);
        // Read only after three days, since neighbours may still grow for a while once the players
        // are gone.
        long[] asleep = ReadPowers();
        PassDays(3);
        Assert.Equal(asleep, ReadPowers());
    }

    private void PassDays(int days)
    {
        for (int day = 0; day < days; day++)
            Wait(24 * 60);
    }

    private long[] ReadPowers() => Server.Change(store => store.Documents.ReadAll("player")
        .Where(one => Neighbours.IsNeighbour(one.Id)).Select(one => one.Document.GetPower()).ToArray());
}
