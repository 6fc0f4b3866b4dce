/*
 * Checks that troops stationed with an ally, gathering or marching with a rally get back to their
 * owner's cities, none lost and none doubled, when homes, alliance, realm or server change
 * meanwhile. SpreadAsync sets up the starting position and has to run first, because it also
 * stores the outpost that ChangeAsync later looks up by its tile. ChangeAsync then makes the one
 * change that the string names. The first test compares CountAll from before the change with what
 * stands in the cities hours later; the second looks at the marches right after an emigration,
 * before the clock moves on.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>Joel has troops wherever an ally can have some, as the world around them changes.</summary>
public sealed class FarFromHomeTests : AllianceWorld
{
    /// <summary>
    /// The size of each group sent out after the outpost is founded. With a rally Joel parts with 4
    /// * 10 = 40 men, which the 50 added in SpreadAsync cover.
    /// </summary>
    private const int Lent = 10;

    private (int X, int Y) outpost;

    [Theory]
    [InlineData("nothing")]
    [InlineData("the owner moves")]
    [InlineData("the host moves")]
    [InlineData("the owner emigrates")]
    [InlineData("the host emigrates")]
    [InlineData("the owner leaves")]
    [InlineData("the host leaves")]
    [InlineData("the owner is sent away")]
    [InlineData("the outpost is taken down")]
    [InlineData("the realm closes")]
    [InlineData("both are away")]
    [InlineData("the server starts anew")]
    public async Task Everyone_comes_home_once_whatever_changes_around_them(string change)
    {
        // Nobody emigrates from a rally.
        await SpreadAsync(withRally: !change.EndsWith("emigrates", StringComparison.Ordinal));
        // These sums include troops that are stationed, marching or rallied. The check at the end
        // counts cities alone, so the two agree only once everybody is back.
        long[] before = [CountAll(Mira), CountAll(Joel)];
        await ChangeAsync(change);
        Wait(minutes: 90);
        // Where the change has already sent the garrisons home, there is nothing left to recall.
        // The array is made during the visit, so the recalls do not disturb the loop.
        foreach (StationedUnits troops in Read(Joel, player => player.stationedUnits.ToArray()))
            await DoAsync(Joel, $"/city/recall?city_uid={HomeUid(Joel)}&x={troops.X}&y={troops.Y}");
        Wait(minutes: 10 * 60);

        foreach (var (uid, troops) in new[] { (Mira, before[0]), (Joel, before[1]) })
        {
            Assert.Equal((troops, 0, false, false, HeroLocationType.PrimaryHeroStructure), Read(uid, player => (
                player.cities.Sum(city => city.GetTotalUnitCount()), player.marches.Count,
                player.HasRalliedUnits(), player.HasRallyInProgress(), player.GetHeroLocation())));
            Assert.Empty(Read(uid, player => player.cities.SelectMany(Garrison.FindOwners).ToArray()));
        }
    }

    [Fact]
    public async Task Whoever_emigrates_gets_troops_back_that_nobody_sees_fly_over_the_new_realm()
    {
        await SpreadAsync(withRally: false);
        (int, int) home = Home(Joel);
        await ChangeAsync("the owner emigrates");
        // The three are the two garrisons, now marches, and the gatherers. Their start is still
        // the tile that was read before the move.
        Assert.Equal(Enumerable.Repeat((true, home), 3),
            Read(Joel, player => player.marches.Select(march => (march.Hidden, (march.StartX, march.StartY))).ToArray()));
        JsonData shown = PublicProfile.Of(Server.GetPlayer(Joel));
        Assert.All(shown["marches"]!.Items, march => Assert.True((bool)march!["hidden"]));
    }

    /// <summary>Some stay with an ally at home and in an outpost, some gather, and some march with a rally.</summary>
    private async Task SpreadAsync(bool withRally)
    {
        await FoundAsync();
        await TakeInAsync();
        outpost = await SendSettlersAsync(Mira);
        foreach (long uid in new[] { Mira, Joel })
        {
            Visit(uid, player =>
            {
                player.GetHome()!.AddUnits(Unit.Create(Infantry, uid, 50));
                // The count of a city leaves out the wounded in its hospitals, so losses in the
                // rally's battle would upset the comparison of the sums. The modifier raises the
                // defence against that.
                Learn(player, "light_infantry_defense_modifier", modifier: 100);
            });
        }

        Visit(Mira, player =>
        {
            BuildWarRoom(player);
            Build(player, "securitystation");
        });
        // The settlers have to arrive first, as the loop below sends troops to the outpost they
        // found.
        Wait(minutes: 2);
        foreach ((int X, int Y) city in new[] { Home(Mira), outpost })
        {
            await SendAsync(Joel, MarchIntent.Assist, city, Lent);
            Wait(minutes: 3);
        }

        if (withRally)
        {
            await CallRallyAsync(Put("scavengers_sector_1", 200, 200));
            foreach (long uid in new[] { Mira, Joel })
                await SendAsync(uid, MarchIntent.JoinRally, Home(Mira), Lent);
            // A rally gathers for 300 seconds by default, so after six minutes it has set out with
            // those who joined.
            Wait(minutes: 6);
        }

        // The gatherers leave last so that they are still out when the change comes, and the hero
        // with them gives the check of his location a meaning.
        await SendAsync(Joel, MarchIntent.Gather, Put("farm_1", 115, 100), Lent, hero: true);
        Wait(minutes: 1);
        Assert.Equal(
            (2, withRally, 1), Read(Joel, player => (player.stationedUnits.Count, player.HasRalliedUnits(), player.marches.Count)));
        Assert.Equal(withRally, Read(Mira, player => player.GetRallyMarch() != null));
    }

    /// <summary>
    /// A string without a case here, such as "nothing", leaves the world as it is, so each new
    /// change needs its own case.
    /// </summary>
    private async Task ChangeAsync(string change)
    {
        switch (change)
        {
            case "the owner moves":
                await MoveAnywhereAsync(Joel);
                break;
            case "the host moves":
                await MoveAnywhereAsync(Mira);
                break;
            case "the owner emigrates":
                // A refused move would leave everything in place, and the first test would then
                // only repeat the case of "nothing".
                Assert.Equal(Success, (string)(await EmigrateAsync(Joel))["type"]);
                break;
            case "the host emigrates":
                Assert.Equal(Success, (string)(await EmigrateAsync(Mira))["type"]);
                break;
            case "the owner leaves":
                await DoAsync(Joel, "/alliance/leave");
                break;
            case "the host leaves":
                await DoAsync(Mira, "/alliance/leave");
                break;
            case "the owner is sent away":
                await DoAsync(Mira, $"/alliance/kick?target_uid={Joel}");
                break;
            case "the outpost is taken down":
                await DoAsync(Mira, $"/city/demolish?city_uid={Read(Mira, player => player.GetCity(outpost.X, outpost.Y)!.GetUniqueId())}");
                break;
            case "the realm closes":
                Server.Change(store => Server.World.CloseRealm(store, Realms.Home, TimeSpan.FromSeconds(1)));
                Wait(minutes: 1);
                await ReloadAsync();
                break;
            case "both are away":
                Close(Mira);
                Close(Joel);
                Wait(minutes: 40 * 24 * 60);
                await ReloadAsync();
                break;
            case "the server starts anew":
                // The new server has to be up before ReloadAsync, which logs both players in at
                // its address.
                await Server.DisposeAsync();
                await InitializeServerAsync();
                await ReloadAsync();
                break;
        }
    }

    private async Task ReloadAsync()
    {
        foreach (long uid in new[] { Joel, Mira })
        {
            await ReturnAsync(uid);
            await DoAsync(uid, "/player/load");
        }
    }

    /// <summary>
    /// A rally led by the player is left out of the last sum, because CountOwn already finds their
    /// share of it in their own march.
    /// </summary>
    private long CountAll(long uid) => Read(uid, player => player.cities.Sum(city => city.GetTotalUnitCount())
        + player.marches.Sum(CountOwn)
        + player.stationedUnits.Sum(one => one.units.GetTotalCount())
        + (player.NetworkRalliedUnits ?? []).Where(one => one.Player != uid).Sum(one => one.GetUnitGroup(uid)!.GetUnitCount()));

    private static long CountOwn(March march) =>
        march.units.GetTotalCount() + (march.GetUnitGroup(march.owner!.UniqueId)?.GetUnitCount() ?? 0);

    private long HomeUid(long uid) => Read(uid, player => player.GetHome()!.GetUniqueId());
}
