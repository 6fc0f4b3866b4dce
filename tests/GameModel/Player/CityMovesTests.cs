/*
 * Checks what happens to a player's outposts, marches, prisoners, title and goods when the home
 * moves to another realm, teleports within its own, or an outpost is demolished. The constructor
 * puts in fake structure and city services, reads a player with a home and two outposts, attaches
 * the core controller that the tests drive, and then empties the log and the raised events. Each
 * test therefore sees only what its own calls cause, starting from the same player.
 */
namespace Solvane.GameModel.Tests;

public sealed class CityMovesTests : IDisposable
{
    /// <summary>
    /// The camp at level 1 is what gives the numbers below: 5 power lost and 3 food paid when it is
    /// demolished. Types without settings are still listed, so that they can be read from JSON.
    /// </summary>
    private const string Molds = """
        {
          "city": { "_subtypes": { "home": {}, "outpost": {} } }, "trial": {}, "toplist_position": {}, "march": {}, "reward": {},
          "item": { "_subtypes": { "mobile_outpost_vehicle": {} } }, "currency": { "_subtypes": { "food": {} } }, "structure_level": {},
          "structure": { "_subtypes": { "prison": { "levels": [{}, {}] }, "camp": { "levels": [{}, { "power": 5, "demolition_reward": { "currencies": [{ "subtype": "food", "quantity": 3 }] } }] } } },
          "hero": {}, "unit": { "_subtypes": { "trooper": {} } }
        }
        """;

    private readonly TestSession game = new(Molds);

    public CityMovesTests()
    {
        // The fakes go by the subtype of what they are given, so "prison" is the only structure
        // that counts as one.
        Func<object?[], object?> isPrison = structure => ((Structure)structure[0]!).subtype == "prison";
        game.Services.AddService(FakeService.Of<IStructureService>((nameof(IStructureService.IsPrison), isPrison)));
        Func<object?[], object?> findPrison = city => ((City)city[0]!).structures.Find(one => one.subtype == "prison");
        game.Services.AddService(FakeService.Of<ICityService>((nameof(ICityService.GetPrisonStructure), findPrison)));
        // The home holds one prisoner and a landmark, one outpost stores 4 food and the other is
        // bare. The march is under way but has no destination yet.
        game.Player = (Player)game.Read<PlayerMold>("""
            { "uid": 7, "realm": 1, "home_realm": 1, "weekly_positions": [{}], "marches": [{ "stage": 1 }], "cities": [
              { "subtype": "home", "uid": 1, "x": 4, "y": 9, "capturable": "brenholt", "teleporting": true, "teleport_realm": 2,
                "structures": [{ "subtype": "prison", "level": 1, "heroes": [{}] }] },
              { "subtype": "outpost", "uid": 2, "structures": [{ "subtype": "camp", "level": 1, "currencies": [{ "subtype": "food", "quantity": 4 }] }] }, { "subtype": "outpost", "uid": 3 }] }
            """);
        game.Player.Controller = new CorePlayerController();
        // A round start value, so that the 5 points of the lost camp show as 95.
        game.Player.SetPower(100, PowerChangeSource.Init);
        _ = game.Raised;
        _ = game.Log;
    }

    private City Home => game.Player.GetHome()!;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Only the weekly positions depend on invading. Everything else is given up in both cases.
    /// </summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void Who_moves_to_another_realm_gives_up_what_cannot_come_along(bool invading, int weeklyPositions)
    {
        game.Player.Title = new Title("title", "ruler");
        game.Player.Controller!.RelocateCity(Home, 30, 40, 2, null, invading);

        Assert.Equal((30, 40, null, 2), (Home.X, Home.Y, Home.Capturable, game.Player.GetRealmUid()));
        // Both outposts are demolished on the way. The food adds up to 7: 4 that lay in the camp
        // and 3 as its demolition reward.
        Assert.Equal([Home], game.Player.cities);
        // One vehicle for each outpost, although the home is leaving the realm.
        // What lay in them comes along, although no storage has room for it.
        Assert.Equal((2, 7), (game.Player.Inventory.Quantity("mobile_outpost_vehicle"), game.Player.CurrencySet.Quantity("food")));
        Assert.Equal((weeklyPositions, 95), (game.Player.weeklyPositions.Count, game.Player.Power));
        Assert.Empty(Home.structures[0].heroes);
        Assert.Equal((true, MarchStage.Returning), (game.Player.marches[0].Hidden, game.Player.marches[0].Stage));

        // Kept in a variable because reading the events empties them, and several are looked at:
        // the landmark is given up first and the move itself is told last, with the old position.
        var events = game.Raised;
        Assert.Equal("brenholt", ((LandmarkPlayerStateEventArgs)events[0].Arguments[0]!).landmarkSubtype);
        Assert.Null(game.Player.Title);
        Assert.Equal(TitleEventType.Revoked, Assert.Single(events.Select(one => one.Arguments[0]).OfType<TitleEventArgs>()).eventType);
        var moved = (CityEventArgs)events[^1].Arguments[0]!;
        Assert.Equal((CityEventType.CityRelocated, 4, 9), (moved.EventType, moved.PreviousX, moved.PreviousY));
    }

    [Fact]
    public void A_city_that_arrives_tells_where_it_came_from()
    {
        // No realm is given, so the player's own realm 1 replaces the 2 that was read with the
        // city. The city itself stays at 4, 9 until TeleportCity.
        game.Player.Controller!.BeginTeleportCity(Home, 6, 6, "tower");
        Assert.Equal((true, 6, 6), (Home.Teleporting, Home.TeleportX, Home.TeleportY));
        Assert.Equal((1, "tower"), (Home.TeleportRealm, Home.TeleportCapturable));

        // This march started from the home's old position and is called back. The one from the
        // set-up has no such start and goes on.
        game.Player.marches.Add((March)game.Read<MarchMold>("""{ "stage": 1, "start_x": 4, "start_y": 9 }"""));
        game.Player.Controller.TeleportCity(Home, 6, 6);
        Assert.Equal([MarchStage.Marching, MarchStage.Returning], game.Player.marches.Select(one => one.Stage));
        Assert.Equal(
            [(WorldMapEventType.BeginTeleportCity, 4, 6), (WorldMapEventType.MoveCity, 4, 6)],
            game.Raised.Select(one => one.Arguments[0]).OfType<WorldMapEventArgs>().Select(one => (one.eventType, one.oldX, one.x)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_lived_in_an_outpost_or_was_on_the_way_there_comes_home(bool destroyedByEnemy)
    {
        (City outpost, March guests) = (game.Player.cities[1], game.Player.marches[0]);
        outpost.AddUnits(Unit.Create("trooper", 7, 5)!);
        (guests.DestinationX, guests.DestinationY) = (outpost.X, outpost.Y);

        // The march to the outpost turns round with its 0 units, and a second march is made for
        // the 5 troopers who lived there. Who destroyed the outpost makes no difference to them.
        game.Player.Controller!.DemolishCity(outpost, destroyedByEnemy);

        Assert.Equal([(MarchStage.Returning, 0L), (MarchStage.Returning, 5L)],
            game.Player.marches.Select(one => (one.Stage, one.units.GetTotalCount())));
    }

    [Fact]
    public void A_destroyed_outpost_pays_nothing_and_others_cities_are_left_alone()
    {
        City outpost = game.Player.cities[1];
        game.Player.Controller!.DemolishCity(outpost, destroyedByEnemy: true);
        // Neither the vehicle, nor the reward of 3, nor the 4 food in store reaches the player.
        Assert.Equal((0, 0), (game.Player.Inventory.Quantity("mobile_outpost_vehicle"), game.Player.CurrencySet.Quantity("food")));
        Assert.Equal(CityEventType.DestroyedOutpost, ((CityEventArgs)game.Raised[^1].Arguments[0]!).EventType);

        var other = (Player)game.Read<PlayerMold>("""{ "uid": 8, "cities": [{ "subtype": "home", "uid": 9 }] }""");
        // Drops what reading the second player may have logged, so that the refusal stands alone.
        _ = game.Log;
        game.Player.Controller.DemolishCity(other.cities[0], destroyedByEnemy: false);
        Assert.Equal(["E Attempted to call Demolish on a City that does not belong to player."], game.Log);
        Assert.Single(other.cities);
    }
}
