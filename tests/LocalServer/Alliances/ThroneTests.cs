namespace Solvane.LocalServer.Tests;

public sealed class ThroneTests : AllianceWorld
{
    private const string Ruler = "realm_leader";

    [Fact]
    public async Task Whoever_leads_the_winners_of_the_capital_rules_in_place_of_the_former_ruler()
    {
        await FoundAsync();
        Visit(Joel, player => SharedTitleUtils.GrantTitleByAlliance(player, Ruler, 77));
        (int X, int Y) capital = Put("mothership", 105, 105);
        OnMap(map =>
        {
            Location location = map.LocationAt(Realms.Home, capital.X, capital.Y)!;
            location.allianceControl.Add(new AllianceControl("alliance_control", "alliance_control") { Alliance = 77, Points = 10 });
            location.allianceControl.Add(new AllianceControl("alliance_control", "alliance_control") { Alliance = Alliance, Points = location.PointsRequired - 60 });
            map.Change(location);
        });

        await SendAsync(Mira, MarchIntent.Secure, (capital.X + 2, capital.Y), units: 10);
        Wait(minutes: 90);

        Assert.Equal((Ruler, null), (Read(Mira, player => player.Title?.subtype), Read(Joel, player => player.Title?.subtype)));
        Location won = Find(capital)!;
        Assert.Equal([Alliance], won.allianceControl.Select(one => one.Alliance));
        Assert.True(won.LockTime > Clock.GetUtcNow().ToUnixTimeSeconds());
        Assert.Contains("title_granted", Read(Mira, player => player.notifications.Select(one => one.GetData("source")).ToArray()));
    }
}
