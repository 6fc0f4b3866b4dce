/*
 * Sends marches from a new player's city in a running game and checks what comes home with them.
 * InitializeAsync starts the game and stocks the city; a test then calls Send, which puts a target
 * on the server's map, waits until the client knows it and launches the march. AwaitReturn plays
 * on until the player has no march left, and then checks that client and server are in step.
 * Player and Home are looked up anew at each use.
 */
using Solvane.LocalServer.Protocol;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>Marches as players send them: client and server agree on everything that comes home.</summary>
public sealed class MarchActionTests : IAsyncLifetime
{
    private const string Infantry = "tier_1_light_infantry";

    private RunningGame game = null!;

    private static Player Player => Player.GetCurrentPlayer()!;

    private static City Home => Player.GetHome()!;

    public async Task InitializeAsync()
    {
        game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
        game.Prepare(player =>
        {
            City home = player.GetHome()!;
            // These 150 come on top of the 50 a new player has: the tests send 200 and find 0 left
            // at home.
            home.AddUnits(Unit.Create(Infantry, player.UniqueId, 150));
            player.realmUID.SetUniqueId(Realms.Home);
            player.HomeRealm = Realms.Home;
            (home.X, home.Y) = (100, 100);
        });
    }

    public async Task DisposeAsync() => await game.DisposeAsync();

    [Fact]
    public void Troops_fight_a_camp_and_come_home_with_their_wounded_and_finds()
    {
        Send(MarchIntent.AttackNpc, "scavengers_sector_1", units: 200);
        Assert.Equal(0, Home.GetTotalUnitCount());
        AwaitReturn();

        long wounded = Home.structures.Where(one => one.IsHospital()).Sum(one => one.GetTotalUnitCount());
        // At least one and at most a quarter of the 200 may be wounded; the next check adds them
        // to those at home, so a single death would fail it.
        Assert.InRange(wounded, 1, 50);
        Assert.Equal(200, wounded + Home.GetTotalUnitCount());
        Assert.Equal((1, 1), (Player.GetCounterQuantity("defeated_locations"), Player.LastMarchId));
    }

    [Fact]
    public void A_field_is_gathered_until_the_march_is_full()
    {
        Send(MarchIntent.Gather, "farm_1", units: 20);
        AwaitReturn();
        // Each of the 20 carries 12, so 240 are gathered, and the 20 rejoin the 180 who stayed.
        Assert.Equal((20 * 12, 200), (Player.GetCounterQuantity("currency_gathered"), Home.GetTotalUnitCount()));
    }

    [Fact]
    public void A_hero_hunts_a_monster_to_death()
    {
        Send(MarchIntent.Hunt, "invader_1", hits: 5);
        // The only hero is on the march, so none can be deployed until it returns.
        Assert.Null(Home.GetDeployableHero());
        AwaitReturn();
        Assert.True(Home.GetDeployableHero()!.Xp > 0);
        Assert.Equal(5, Player.GetCounterQuantity("hunt_locations_attacks"));
    }

    /// <summary>Puts a target beside the player's home, and sends a march there as the map's windows do.</summary>
    private void Send(MarchIntent intent, string target, int units = 0, int hits = 0)
    {
        long realm = Player.GetRealmUid();
        (int x, int y) = Put(target, realm, Home.X + 3, Home.Y + 3);
        RealmController.Get()!.GetRealmCache(realm, autoRequestRealm: true);
        game.Until(() => RealmController.Get()!.GetRealmCache(realm, false).Realm != null);
        ((RealmController)RealmController.Get()!).RequestGridSingle(realm, x, y, force: true);
        // The march can be staged only once the client has the new location, which the forced
        // request above fetches.
        game.Until(() => SharedDestinationUtils.GetDestinationLocation(realm, x, y) != null);

        var staging = new StagingMarch(realm, new RealmVector(x, y), intent, (Player?)null);
        staging.SetOrigin(Home);
        staging.SetChainAttacks(hits);
        March march = staging.CreateMarch()!;
        march.carriers.Add(new AssignedCarrier(Player.GetCarrier(1)!));
        if (units > 0)
            march.AdjustUnit(Infantry, units);
        if (hits > 0)
            march.Hero = Home.GetDeployableHero();
        game.Do(new MarchTask(staging, ActionLocation.March));
    }

    private void AwaitReturn()
    {
        while (Player.marches.Count > 0)
            game.Wait(5);
        game.AssertInStep();
    }

    private (int X, int Y) Put(string subtype, long realm, int x, int y)
    {
        (int X, int Y) tile = default;
        // The callback hands its result out through the captured tile, since its own return value
        // is the server's reply.
        game.Server.Change(store => game.Server.World.Visit(store, Player.UniqueId, _ =>
        {
            RealmMap map = game.Server.World.OpenMap(store);
            tile = map.FindFree(realm, x, y)!.Value;
            Location location = Location.Create(subtype)!;
            (location.Realm, location.X, location.Y) = (realm, tile.X, tile.Y);
            map.Add(location);
            return ServerReply.Success();
        }));
        return tile;
    }
}
