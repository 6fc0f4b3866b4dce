using Solvane.Game.Tests.CityPanels;

namespace Solvane.Game.Tests.WorldMap;

/// <summary>What signs on the map tell of a city or a place.</summary>
public sealed class PlaceTests : IDisposable
{
    private const int X = 100;
    private const int Y = 120;

    private readonly TestGame game = NewCity.Open();

    public PlaceTests()
    {
        var realms = new RealmController();
        game.Session.Realms = realms;
        game.Player.realmUID.SetUniqueId(1);
        (game.Home().X, game.Home().Y) = (X, Y);
        realms.GetRealmCache(1, autoRequestRealm: false).SetRealm((Realm)game.Session.ServerMolds.CloneMold<RealmMold>("generic")!);
        game.Click("worldButton");
        OpenMap.Await(() => game.Step());
    }

    private static WorldMapController Map => WorldMapController.Get()!;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(1000, 1000, 0, true, 1, false)]
    [InlineData(500, 1000, 0, true, 0.5625f, false)]
    [InlineData(200, 1000, 0, true, 0.3f, false)]
    [InlineData(190, 1000, 0, true, 0.29125f, true)]
    [InlineData(0, 0, 0, true, 1, true)]
    [InlineData(1000, 1000, 60, false, 1, false)]
    public void A_city_shows_how_it_is(int health, int most, int shieldSeconds, bool hasBar, float fill, bool burns)
    {
        Player player = ReadNeighbour();
        City city = player.cities[0];
        (city.Health, city.MaxHealth, city.ShieldExpireTime) = (health, most, TimerManager.GetServerTimeSeconds() + shieldSeconds);

        CityCanvas shown = Show<CityCanvas>(player);

        Assert.Equal((hasBar, burns, !hasBar), (IsOn(shown, "healthBarBG"), IsOn(shown, "worldStructureSmoke"), IsOn(shown, "shield")));
        Assert.Equal(fill, Part(shown, "healthBarFill").Get<Image>()!.FillAmount, 4);

        Map.RemoveCity(city, teleportAnimation: false);
        Assert.DoesNotContain("fire_large_1", game.Sounds);
    }

    [Fact]
    public void Damage_is_seen_at_once()
    {
        Player player = ReadNeighbour();
        (player.cities[0].Health, player.cities[0].MaxHealth) = (300, 1000);
        CityCanvas shown = Show<CityCanvas>(player);
        Assert.False(IsOn(shown, "worldStructureSmoke"));

        player.cities[0].Nuke();
        game.Step();

        Assert.True(IsOn(shown, "worldStructureSmoke"));
    }

    [Fact]
    public void An_alliances_tag_is_asked_for_when_nobody_has_told_it()
    {
        CityCanvas shown = Show<CityCanvas>(ReadNeighbour(""" "alliance": 5, """));
        Assert.False(IsOn(shown, "allianceText"));

        SharedAllianceUtils.GetAllianceContainer(5)!.SetAlliance((Alliance)game.Session.Read<AllianceMold>("""{ "uid": 5, "tag": "SRD" }"""));
        game.Step(2);

        Assert.True(IsOn(shown, "allianceText"));
        Assert.Equal("[SRD]", Part(shown, "allianceText").Get<Label>()!.Text);
    }

    [Theory]
    [InlineData("realm_leader", -1, "icon_title_defender")]
    [InlineData("coward", -1, "icon_title_debuff")]
    [InlineData("builder", 1, "icon_title_buff")]
    public void A_title_is_worn_on_the_map(string title, int modifier, string medal)
    {
        CityCanvas shown = Show<CityCanvas>(ReadNeighbour(
            $$""" "title": { "subtype": "{{title}}", "stats": [{ "subtype": "attack", "modifier": {{modifier}} }] }, """));

        Assert.Equal(medal, Part(shown, "titleMedalIcon").Get<Image>()!.Sprite!.Name);
    }

    private static SceneObject Part(Component canvas, string name) => Below(canvas.Transform).Single(one => one.Name == name);

    private static IEnumerable<SceneObject> Below(Transform top) => top.Children.SelectMany(one => Below(one).Prepend(one.Object));

    private static bool IsOn(Component canvas, string name) => Part(canvas, name).ActiveSelf;

    private T Show<T>(Player player)
        where T : CityBaseCanvas
    {
        City city = player.cities[0];
        Map.UpdateCity(player, city, Map.GetCameraTile(), spawn: true);
        game.Step();
        Assert.Empty(game.Errors);
        return (T)Map.GetWorldMapObjectPools().Select(pool => pool.GetObjectAt(city.X, city.Y)).First(one => one != null)!;
    }

    private Player ReadNeighbour(string more = "") => (Player)game.Session.Read<PlayerMold>(
        $$"""{ "uid": 7, "name": "Mira", {{more}} "realm": 1, "cities": [{ "subtype": "home", "uid": 7, "x": {{X + 3}}, "y": {{Y}} }] }""");
}
