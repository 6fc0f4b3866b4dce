namespace Solvane.LocalServer.Tests;

public sealed class LaunchTests : AllianceWorld
{
    [Fact]
    public async Task An_alliance_fires_the_missile_of_the_silo_that_it_holds()
    {
        await FoundAsync();
        await TakeInAsync();
        long silo = 0;
        OnMap(map =>
        {
            Location location = Location.Create(SharedWonderUtils.MissileSiloSubtype)!;
            (int x, int y) = map.FindFree(Realms.Home, 200, 200)!.Value;
            (location.Realm, location.X, location.Y) = (Realms.Home, x, y);
            location.ExpireTime = Clock.GetUtcNow().ToUnixTimeSeconds() + 3600;
            location.allianceControl.Add(new AllianceControl("alliance_control", "alliance_control") { Alliance = Alliance });
            map.Add(location);
            silo = location.UniqueId;
        });
        (int X, int Y) home = Home(Joel);
        int health = Read(Joel, player => player.GetHome()!.Health);
        string launch = $"/alliance/activate_location?location_uid={silo}&x={home.X}&y={home.Y}";

        Assert.Equal(Error.SecurityLimit, await RefusedAsync(Joel, launch));
        await DoAsync(Mira, launch);
        Assert.Equal((health * 2 / 5, true), Read(Joel, player =>
            (player.GetHome()!.Health, player.notifications.Exists(one => one.GetData("source") == "city_nuked"))));
        Assert.Equal(Error.SecurityLimit, await RefusedAsync(Mira, launch));
        JsonData said = (await DoAsync(Joel, $"/realm/chat_poll?realm_uid={Realms.Home}&last_id=0&limit=5"))["chat"]![0]!;
        Assert.Equal("nuke", (string)JsonData.Parse((string)said["content"])!["source"]);
    }
}
