/*
 * Follows a missile silo through one whole round, once against a shielded city and once against an
 * open one. Two alliances get shares in the silo, Mira's troops win it in two stays, and its
 * missile is fired at Joel's city, after which the silo becomes free again. The steps build on
 * each other: the same launch request is refused before the silo is won, obeyed once, and refused
 * again afterwards.
 */
namespace Solvane.LocalServer.Tests;

public sealed class LaunchTests : AllianceWorld
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task An_alliance_wins_a_silo_and_fires_its_missile(bool isShielded)
    {
        await FoundAsync();
        long other = await FoundOtherAsync();
        (int X, int Y) silo = Put(SharedWonderUtils.MissileSiloSubtype, 105, 105);
        OnMap(map =>
        {
            Location location = map.LocationAt(Realms.Home, silo.X, silo.Y)!;
            // The 10 points of the other alliance cannot win anything, but they make it a party to
            // the fight, so it too is told below who took the silo.
            foreach (var (alliance, points) in new[] { (Alliance, 7000), (other, 10) })
            {
                location.allianceControl.Add(
                    new AllianceControl("alliance_control", "alliance_control") { Alliance = alliance, Points = points });
            }

            map.Change(location);
        });
        Assert.Equal(Error.ControlFailure, await RefusedAsync(Mira, "/alliance/leave"));
        (int X, int Y) home = Home(Joel);
        // The missile hits what stands two tiles away as well.
        string launch = $"/alliance/activate_location?location_uid={Find(silo)!.UniqueId}&x={home.X + 2}&y={home.Y - 2}";
        Assert.Equal(Error.Sync, await RefusedAsync(Mira, launch));

        await SendAsync(Mira, MarchIntent.Secure, (silo.X + 1, silo.Y), units: 10);
        Wait(minutes: 30);
        Assert.Equal(MarchStage.Interacting, Read(Mira, player => player.marches.Single().Stage));
        // Whoever is called back has held the ground until then.
        await DoAsync(Mira, $"/march/stop?march_id={Read(Mira, player => player.marches.Single().Id)}");
        // 7000 points and at most 1800 for the 30 minutes make 8800. The lower bound allows 300
        // seconds for the journey.
        Assert.InRange(Find(silo)!.allianceControl[0].Points, 8500, 8800);
        Wait(minutes: 5);
        await SendAsync(Mira, MarchIntent.Secure, (silo.X + 1, silo.Y), units: 10);
        Wait(minutes: 65);
        Assert.Empty(Read(Mira, player => player.marches));
        Assert.True(Find(silo)!.ExpireTime > Clock.GetUtcNow().ToUnixTimeSeconds());
        // The stay that was called back reports no victory; the second one, which won the silo,
        // does.
        Assert.Equal((string?[])[null, "1"], Read(Mira,
            player => player.notifications.Where(one => one["source"] == "interact_secure").Select(one => one["victory"]).ToArray()));
        foreach (long fighter in new[] { Mira, Joel })
            Assert.Contains("capturable_taken", (await DoAsync(fighter, "/alliance/chat_poll?last_id=0&limit=50")).ToJson());

        // No time passes between here and the launch, so 60 seconds are enough to cover it.
        if (isShielded)
            Visit(Joel, player => player.GetHome()!.ShieldExpireTime = TimerManager.GetServerTimeSeconds() + 60);
        int health = Read(Joel, player => player.GetHome()!.Health);
        // Joel's alliance does not hold the silo, so the request that Mira may send is refused to
        // him.
        Assert.Equal(Error.Sync, await RefusedAsync(Joel, launch));
        Server.Switches.PvpDisabledUntil = Server.Now + 60;
        Assert.Equal(Error.PvPDisabled, await RefusedAsync(Mira, launch));
        Server.Switches.PvpDisabledUntil = 0;
        // The request ends with the y coordinate, so the zeros multiply it by ten million and the
        // target lies far off the map.
        Assert.Equal(Error.MarchDestination, await RefusedAsync(Mira, launch + "0000000"));
        // An open city keeps two fifths of its health, in whole numbers: 1000 would become 400,
        // and the 600 lost would count as points for Mira. Behind a shield nothing is lost,
        // reported or scored.
        await DoAsync(Mira, launch);
        Assert.Equal((isShielded ? health : health * 2 / 5, !isShielded), Read(Joel, player =>
            (player.GetHome()!.Health, player.notifications.Exists(one => one.GetData("source") == "city_nuked"))));
        IEnumerable<JsonData> scores = Server.Change(store => store.Events.Waiting(Mira))
            .Where(one => one.Type == "player_challenge_contrib").Select(one => one.Data);
        Assert.Equal(isShielded ? [] : [((int)ChallengePoint.DamageCities, health - (health * 2 / 5))],
            scores.Select(one => ((int)one["source"], (int)one["points"])));
        // One capture gives one shot, even while the silo is still held.
        Assert.Equal(Error.Sync, await RefusedAsync(Mira, launch));
        JsonData said = (await DoAsync(Joel, $"/realm/chat_poll?realm_uid={Realms.Home}&last_id=0&limit=5"))["chat"]![0]!;
        Assert.Equal("nuke", (string)JsonData.Parse((string)said["content"])!["source"]);

        // Whoever looks on sees it become free, without asking.
        Location held = Find(silo)!;
        Clock.Advance(TimeSpan.FromSeconds(held.ExpireTime - Clock.GetUtcNow().ToUnixTimeSeconds() + 1));
        // Reads the stored text directly, before Find asks the map for the silo, to show that the
        // end of the hold was written down by itself.
        Assert.DoesNotContain("expire_ts", Server.Change(store => store.Places.Find(held.UniqueId)!.Json), StringComparison.Ordinal);
        Assert.Equal((1, 0), (Find(silo)!.Activates, Find(silo)!.allianceControl.Count));
    }
}
