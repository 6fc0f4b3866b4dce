namespace Solvane.LocalServer.Tests;

/// <summary>What a satellite uplink shows of the world.</summary>
public sealed class SightTests : MarchWorld
{
    [Theory]
    [InlineData(0, null, null, null, null, 0)]
    [InlineData(3, 50L, null, null, null, 0)]
    [InlineData(4, 50L, true, 1, null, 0)]
    [InlineData(5, 50L, null, 3, null, 0)]
    [InlineData(6, 50L, null, 3, 309L, 0)]
    [InlineData(8, 50L, null, 3, 309L, 3)]
    public async Task A_radar_tells_more_with_each_level(int level, long? troops, bool? hasHero, int? heroLevel, long? power, int stats)
    {
        Visit(Mira, player => player.GetHero()!.SetXpWithoutLevelUp(700));
        Visit(Joel, player => Learn(player, "radar_level", level));
        await SendAsync(Mira, MarchIntent.AttackPlayerRaid, Home(Joel), units: 50, hero: true);
        IncomingMarchMarchNotification seen = Read(
            Joel, player => new IncomingMarchMarchNotification(player.notifications.Find(one => one["source"] == "incoming_march")!));
        Assert.Equal(
            (level, troops, hasHero, heroLevel, power, stats),
            (seen.radarLevel, seen.totalUnits, seen.heroPresent, seen.hero?.level, seen.totalPower, seen.stats.Count));
    }

    [Fact]
    public async Task A_scan_reaches_further_with_each_level()
    {
        (int x, int y) = Home(Mira);
        Visit(Mira, player => Build(player, "satelliteuplink"));
        var reached = new List<double>();
        for (int learned = 0; learned < 3; learned++)
        {
            Visit(Mira, player => Learn(player, "scan_range", 1 + learned));
            JsonData found = (await CallAsync(Mira, "/player/scan?location_subtypes[]=farm_1"))["data"]!["result"]!;
            reached.Add(found.Items.Max(one => Math.Max(Math.Abs((int)one!["x"] - x), Math.Abs((int)one["y"] - y))));
        }

        Assert.True(reached[0] < reached[1] && reached[1] < reached[2], string.Join(", ", reached));
    }

    private static void Learn(Player player, string stat, int value) =>
        player.BuffManager.AddBuff(Buff.CreateBuff(stat, BuffSourceType.Item, value, 0, 3600, permanent: false), 1);
}
