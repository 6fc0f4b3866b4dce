/*
 * Tests how map tiles come to belong to an alliance, and what owned ground changes for gathering,
 * scouting and alliance chat. A typical test founds an alliance through the base class, takes its
 * headquarters away with LeaveLand, gives tiles to alliances with map.Ground.Win, sends a march
 * and moves the clock. FoundAsync has to come before LeaveLand and FindBorder, since both read the
 * founder's alliance. FindWay and FindBorder choose the tiles, while OwnerOf reads the result from
 * the realm cache that clients see; points still missing are read from map.Ground itself.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>Alliances win ground beside their cities by themselves, and more of it with marches.</summary>
public sealed class GroundTests : AllianceWorld
{
    /// <summary>
    /// No test founds this alliance. Win takes a bare uid, so a tile can be held against Mira
    /// without any player behind it.
    /// </summary>
    private const long Others = 77;

    [Fact]
    public async Task A_city_wins_the_free_ground_beside_it_and_marches_go_on_from_there()
    {
        await FoundAsync();
        // With the headquarters standing, the tiles around the city would be taken from the start,
        // and the check for owner 0 below would fail.
        LeaveLand(Mira);
        (int x, int y) = Home(Mira);
        ((int X, int Y) beside, (int X, int Y) next) = FindWay(x, y);
        Assert.Equal(0, OwnerOf(beside));
        // This march has to fail: the tile lies two steps from the city, and the one between them
        // is nobody's yet. The same order succeeds further down, once that tile is won.
        await SendAsync(Mira, MarchIntent.Contest, next, units: 10);
        Wait(minutes: 5);
        Assert.Contains("interact_failed", Read(Mira, player => player.notifications.Select(one => one["source"]).ToArray()));

        // Nobody marches during this time, so whatever is won beside the city comes from the city
        // alone.
        Wait(minutes: 150);
        Assert.Equal(Alliance, OwnerOf(beside));
        // Rocks around the city belong to nobody.
        int won = TileArea.SurroundingVectors.Count(step => OwnerOf((x + step.x, y + step.y)) == Alliance);
        // The city reaches the tiles next to it and no further; the second tile still needs a
        // march.
        Assert.Equal(0, OwnerOf(next));
        await SendAsync(Mira, MarchIntent.Contest, next, units: 10);
        Wait(minutes: 10);
        // Free ground takes 1000 seconds at one point a second, which is why the counter below
        // also shows 1000.
        Assert.Equal((MarchStage.Interacting, 1000L),
            Read(Mira, player => (player.marches.Single().Stage, player.marches[0].StageCompleteTime - player.marches[0].StageStartTime)));
        // 1800 seconds cover what is left of the 1000 and the way home, so the list of marches is
        // empty afterwards.
        Wait(minutes: 30);
        Assert.Equal((0, 1000L), Read(Mira, player => (player.marches.Count, player.GetCounterQuantity("territory_contested"))));
        Assert.Equal(Alliance, OwnerOf(next));
        StoredEvent score = Server.Change(store => store.Events.Waiting(Mira)).Single(one => one.Type == "player_challenge_contrib");
        Assert.Equal((ChallengePoint.TerritoryFlip, 1), ((ChallengePoint)(int)score.Data["source"], (int)score.Data["points"]));
        // The tiles the city won by itself plus the one taken by the march: with 5 free neighbours
        // the lookup would have to say 6.
        Assert.Equal(won + 1, (long)(await DoAsync(Mira, $"/alliance/lookup?lookup_uid={Alliance}"))["result"]!["territory"]);
    }

    [Fact]
    public async Task Ground_of_others_takes_longer_and_whoever_leaves_early_keeps_what_is_won()
    {
        await FoundAsync();
        (int X, int Y) next = FindBorder();
        Assert.Equal(Others, OwnerOf(next));
        // The tile needs 1800 points: 800 to wear down its holders and 1000 to win it. Half as
        // much again makes 1.5 points a second, and 1800 / 1.5 gives the 1200 seconds expected
        // below.
        Visit(Mira, player => Learn(player, "march_contest_modifier", modifier: 0.5));
        await SendAsync(Mira, MarchIntent.Contest, next, units: 10);
        Wait(minutes: 2);
        March march = Read(Mira, player => player.marches.Single());
        Assert.Equal(1200, march.StageCompleteTime - march.StageStartTime);
        // Stops the clock exactly 600 seconds into the stay, whatever part of the two minutes went
        // into travelling. 600 seconds at 1.5 points are the 900 checked below.
        Clock.Advance(TimeSpan.FromSeconds(march.StageStartTime + 600 - Clock.GetUtcNow().ToUnixTimeSeconds()));
        await DoAsync(Mira, $"/march/stop?march_id={march.Id}");
        Assert.Equal((MarchStage.Returning, 900L),
            Read(Mira, player => (player.marches.Single().Stage, player.GetCounterQuantity("territory_contested"))));
        // The 900 points have used up the 800 of the holders, but the 100 left over do not make
        // the tile Mira's yet. It belongs to nobody, and 1800 - 900 = 900 are still missing.
        Assert.Equal(0, OwnerOf(next));
        OnMap(map => Assert.Equal(900, map.Ground.GetResistance(Realms.Home, next.X, next.Y, Alliance)));

        // Who falls there has won as much.
        Wait(minutes: 2);
        // A single unit, so that Joel's 50 are sure to end its stay by force and not by an order
        // to return.
        await SendAsync(Mira, MarchIntent.Contest, next, units: 1);
        Wait(minutes: 2);
        await SendAsync(Joel, MarchIntent.AttackMarch, next, units: 50);
        Wait(minutes: 3);
        Assert.Equal(0, Read(Mira, player => player.marches.Count));
        // Anything below 900 shows that the time before the fall was counted. The lower bound
        // leaves room for travel: even five whole minutes at 1.5 points would take off 450 and
        // leave 450.
        OnMap(map => Assert.InRange(map.Ground.GetResistance(Realms.Home, next.X, next.Y, Alliance), 300, 899));
    }

    /// <summary>
    /// The order to come back may have been given while they were still on their way. A client of one's own can claim so each time, and the
    /// ground of its friends would become stronger than anybody can win.
    /// </summary>
    [Fact]
    public async Task Troops_called_back_before_they_came_have_changed_nothing_there()
    {
        await FoundAsync();
        (int X, int Y) next = FindBorder();
        (int X, int Y) capital = Put("mothership", 105, 105);

        // Both kinds of stay that earn points by the second go through the same steps. The tile
        // for the capital is two steps from its centre, because one step away still counts as
        // inside and is refused.
        foreach ((MarchIntent intent, (int, int) tile) in new[]
        {
            (MarchIntent.Contest, next), (MarchIntent.Secure, (capital.X + 2, capital.Y)),
        })
        {
            await SendAsync(Mira, intent, tile, units: 10);
            March march = Read(Mira, player => player.marches.Single());
            // One second after arrival, so the server already sees the troops at work when the
            // order comes in.
            long now = march.StageCompleteTime + 1;
            Clock.Advance(TimeSpan.FromSeconds(now - Clock.GetUtcNow().ToUnixTimeSeconds()));
            Assert.Equal(MarchStage.Interacting, Read(Mira, player => player.marches.Single().Stage));
            // The order claims to have been given 30 seconds ago, which is 29 seconds before the
            // troops arrived. It is obeyed, but the second they stood there must earn nothing.
            await DoAsync(Mira, $"/march/stop?march_id={march.Id}&wish_ts={now - 30}");
            Wait(minutes: 5);
        }

        // Still the full 800 + 1000 that FindBorder left to be won.
        OnMap(map => Assert.Equal(1800, map.Ground.GetResistance(Realms.Home, next.X, next.Y, Alliance)));
        Assert.Equal(0, Find(capital)!.allianceControl.Sum(one => one.Points));
    }

    /// <summary>
    /// Alloy is heavier than food, so troops are full sooner. Their alliance's ground gives them a quarter more an hour, as the map says.
    /// </summary>
    [Theory]
    [InlineData("farm_1", false, 60_000)]
    [InlineData("farm_1", true, 75_000)]
    [InlineData("alloy_mine_1", false, 36_000)]
    [InlineData("alloy_mine_1", true, 45_000)]
    [InlineData("neutronium_meteor_1", false, 1800)]
    public async Task Troops_stay_at_a_field_for_as_long_as_they_need_to_be_full(string kind, bool isOwnGround, double perHour)
    {
        await FoundAsync();
        // Otherwise the headquarters' land could reach the field, and the rows without own ground
        // would be measured at the higher rate.
        LeaveLand(Mira);
        (int X, int Y) field = Put(kind, 105, 100);
        // 1000 points make a free tile the alliance's own. The rates in the rows follow from it:
        // 60,000 * 1.25 = 75,000 for food and 36,000 * 1.25 = 45,000 for alloy.
        if (isOwnGround)
            OnMap(map => map.Ground.Win(Realms.Home, field.X, field.Y, Alliance, 1000));
        await SendAsync(Mira, MarchIntent.Gather, field, units: 50);
        Wait(minutes: 1);
        // Has to be read while the troops are at the field. Earlier the stage would give the
        // length of the journey, and after their return Single would find no march.
        long stay = Read(Mira, player => player.marches.Single().StageCompleteTime - player.marches[0].StageStartTime);
        Location found = Find(field)!;
        // What this march can carry of this field's goods. It depends on the kind of field, so it
        // is asked of the location and not written down as a number.
        long room = Read(Mira, player => SharedMarchUtils.GetMarchLoadValue(player.marches.Single(), found));
        Wait(minutes: 60);

        // Rounded up to whole seconds, as troops who left a moment sooner would not be full. Room
        // for 10,000 at 60,000 an hour would mean 600 seconds.
        Assert.Equal(Math.Ceiling(room * 3600 / perHour), stay);
        Assert.Equal(room, Read(Mira, player => player.GetCounterQuantity("currency_gathered")));
    }

    /// <summary>A quarter more on their own ground, and a quarter more again by a bonus: no fraction that computers know exactly.</summary>
    [Fact]
    public async Task Troops_who_can_carry_a_whole_field_leave_nothing_behind()
    {
        await FoundAsync();
        LeaveLand(Mira);
        (int X, int Y) field = Put("farm_1", 105, 100);
        OnMap(map => map.Ground.Win(Realms.Home, field.X, field.Y, Alliance, 1000));
        Visit(Mira, player => Learn(player, "march_gather_modifier", modifier: 0.25));
        // Raises the load so far that 50 units can take the whole field; otherwise their room, and
        // not the field, would end the stay.
        Visit(Mira, player => Learn(player, "march_load_modifier", modifier: 20));
        await SendAsync(Mira, MarchIntent.Gather, field, units: 50);
        // Long enough even without a bonus: 30,000 at 60,000 an hour are half an hour.
        Wait(minutes: 60);

        // A fraction lost in rounding would show twice: the counter would stop short of 30,000,
        // and the field would still be on the map with the rest in it.
        Assert.Equal((30_000L, null), (Read(Mira, player => player.GetCounterQuantity("currency_gathered")), Find(field)));
    }

    /// <summary>
    /// The tile holds the same 300 points in both rows. What Joel has learned decides alone whether
    /// his report names them; without it the report gives 0 points and no alliance.
    /// </summary>
    [Theory]
    [InlineData(0, 0, null)]
    [InlineData(1, 300, "Salt Road")]
    public async Task Scouts_who_have_learned_it_tell_whose_ground_they_have_seen(int level, long points, string? name)
    {
        await FoundAsync();
        LeaveLand(Mira);
        (int x, int y) = Home(Mira);
        (int X, int Y) tile = FindWay(x, y).Next;
        OnMap(map => map.Ground.Win(Realms.Home, tile.X, tile.Y, Alliance, 300));
        if (level > 0)
            Visit(Joel, player => Learn(player, "scout_level", level));
        await SendAsync(Joel, MarchIntent.AttackScout, tile);
        Wait(minutes: 5);
        var seen = new InteractScoutMarchNotification(
            Read(Joel, player => player.notifications.Find(one => one["source"] == "interact_scout")!));
        Assert.Equal((level, points, name), (seen.scoutLevel, seen.territoryPoints, seen.territoryAllianceName));
        Assert.Equal(level > 0 ? Alliance : null, seen.targetAllianceUid);
    }

    [Fact]
    public async Task An_alliance_reads_in_its_chat_what_land_it_has_lost()
    {
        await FoundAsync();
        LeaveLand(Mira);
        long rivals = await FoundOtherAsync();
        LeaveLand(Joel);
        (int x, int y) = Home(Joel);
        ((int X, int Y) beside, (int X, int Y) next) = FindWay(x, y);
        OnMap(map =>
        {
            map.Ground.Win(Realms.Home, beside.X, beside.Y, rivals, 1000);
            map.Ground.Win(Realms.Home, next.X, next.Y, Alliance, 600);
        });
        await SendAsync(Joel, MarchIntent.Contest, next, units: 10);
        // The march must wear down 600 points and win 1000 more, so 1600 seconds or about 27
        // minutes, and the rest of the hour is left for travel.
        Wait(minutes: 60);
        Assert.Equal(rivals, OwnerOf(next));

        string said = (await DoAsync(Mira, "/alliance/chat_poll?last_id=0&limit=50"))["chat"]!.ToJson();
        Assert.Contains("territory_lost", said, StringComparison.Ordinal);
        Assert.Contains("FAR", said, StringComparison.Ordinal);
    }

    /// <summary>The younger headquarters stands to the west, so the map lists it first.</summary>
    [Fact]
    public async Task Whoever_founds_an_alliance_beside_another_takes_none_of_its_ground()
    {
        await FoundAsync();
        long rivals = await FoundOtherAsync();
        // Clears the square of everything the world has put there, so that both headquarters can
        // be set down on chosen tiles.
        Server.Change(store => store.Places.In(Realms.Home, NodeGround.Around(200, 200)).ForEach(place => store.Places.Delete(place.Uid)));
        Build(Mira, Alliance, x: 200);
        // Asks for a place at the very spot where Mira's headquarters stands. The answer has to
        // lie outside her square, though it may be anywhere else.
        JsonData site = Server.Change(store => Headquarters.Choose(store, Server.World.OpenMap(store), Realms.Home, 200, 200))!;
        Assert.False(NodeGround.Around(200, 200).Contains((int)site["x"], (int)site["y"]));

        // Where there is no such room, they overlap.
        Build(Joel, rivals, x: 197);
        HashSet<long> owners = [];
        OnMap(map =>
        {
            map.Reveal(Realms.Home, 200, 200);
            RealmCache seen = RealmController.Get()!.GetRealmCache(Realms.Home, autoRequestRealm: false);
            // Taken from the cache of clients, tile by tile, since that is where the order of the
            // headquarters on the map could give a tile to the wrong side.
            owners = [.. NodeGround.Around(200, 200).Tiles.Select(tile => seen.GetTerritoryFromTile(tile.X, tile.Y)!.GetAllianceUid())];
            Assert.Equal((Alliance, rivals),
                (map.Ground.GetOwner(Realms.Home, 197, 200), map.Ground.GetOwner(Realms.Home, 195, 200)));
        });
        Assert.Contains(Alliance, owners);
        Assert.DoesNotContain(rivals, owners);
        // A headquarters holds 9 by 9 tiles, here x from 196 to 204 for Mira. Joel's would reach
        // from 193 to 201, but 196 to 201 are hers already, so 3 columns of 9 remain: 27. Even his
        // own centre at 197 stays hers.
        Assert.Equal((81, 27), (await CountAsync(Alliance), await CountAsync(rivals)));

        void Build(long founder, long alliance, int x)
        {
            long node = 0;
            Visit(founder, player =>
            {
                // The alliance's record and the map each keep the position, so both are changed.
                // The node keeps its uid, which ties the place on the map to the record.
                TerritoryNode own = player.NetworkAlliance!.nodes.Single();
                (node, own.X, own.Y) = (own.UniqueId, x, 200);
            });
            OnMap(map => map.PutNode(new Place(node, Realms.Home, x, 200, -alliance)));
        }

        async Task<int> CountAsync(long alliance) =>
            (int)(await DoAsync(Mira, $"/alliance/lookup?lookup_uid={alliance}"))["result"]!["territory"];
    }

    [Fact]
    public async Task Founders_learn_at_once_how_much_land_they_hold()
    {
        Visit(Mira, player => player.CurrencySet.SetCurrency("currency1", 1500, RewardSource.Unknown));
        JsonData founded = await DoAsync(
            Mira, "/alliance/create?alliance_tag=LAND&alliance_name=Land%20Owners&alliance_icon=2&alliance_status=2");
        long told = (long)founded["headquarters"]!["territory"];
        // Without this, two answers of 0 would agree and the test would pass with no land at all.
        Assert.True(told > 0);
        Assert.Equal(told, (long)(await DoAsync(Joel, $"/alliance/lookup?lookup_uid={founded["uid"]}"))["result"]!["territory"]);
    }

    [Fact]
    public async Task An_alliance_of_an_older_world_gets_its_headquarters()
    {
        await FoundAsync();
        LeaveLand(Mira);
        // With its node removed, the alliance looks like one from a world that had no
        // headquarters. Starting the server has to give it one, with its land.
        await RestartAsync();
        Assert.Equal("headquarters", Read(Mira, player => player.NetworkAlliance!.nodes.Single().subtype));
        (int x, int y) = Home(Mira);
        Assert.Equal(Alliance, OwnerOf((x + 1, y)));
        // A second start must find the first headquarters and add no other.
        await RestartAsync();
        Assert.Single(Read(Mira, player => player.NetworkAlliance!.nodes));
    }

    /// <summary>Takes down the headquarters, so that the land around the founder's city belongs to nobody yet.</summary>
    private void LeaveLand(long founder)
    {
        // The uids are noted before anything is removed. The map and the alliance's list are
        // cleared one after the other, and a node left in either would keep the headquarters half
        // alive.
        long[] nodes = Read(founder, player => player.NetworkAlliance!.nodes.Select(one => one.UniqueId).ToArray());
        OnMap(map => Array.ForEach(nodes, map.RemoveNode));
        Visit(founder, player => player.NetworkAlliance!.nodes.Clear());
    }

    /// <summary>A tile that others hold, beside one that Mira's alliance has won.</summary>
    private (int X, int Y) FindBorder()
    {
        LeaveLand(Mira);
        (int x, int y) = Home(Mira);
        ((int X, int Y) beside, (int X, int Y) next) = FindWay(x, y);
        OnMap(map =>
        {
            // Mira needs the first tile, because a march can contest ground only from a tile
            // beside her own. The second one starts with 800 points against her.
            map.Ground.Win(Realms.Home, beside.X, beside.Y, Alliance, 1000);
            map.Ground.Win(Realms.Home, next.X, next.Y, Others, 800);
        });
        return next;
    }

    /// <summary>An open tile beside the city, and the one behind it.</summary>
    private ((int X, int Y) Beside, (int X, int Y) Next) FindWay(int x, int y)
    {
        RealmVectorStruct way = default;
        // With a city at (100, 100) and the step (1, 0), the tiles are (101, 100) and (102, 100).
        // First throws if no direction has a free second tile, so a crowded map fails here and not
        // later.
        OnMap(map => way = TileArea.CrossVectors.First(step => map.IsFree(Realms.Home, x + (2 * step.x), y + (2 * step.y))));
        return ((x + way.x, y + way.y), (x + (2 * way.x), y + (2 * way.y)));
    }

    /// <summary>The alliance whose ground the tile is, as clients see it.</summary>
    private long OwnerOf((int X, int Y) tile)
    {
        long owner = 0;
        OnMap(map =>
        {
            // The cache knows a tile's territory once it has been revealed, so this has to come
            // before the lookup. An owner of 0 means nobody.
            map.Reveal(Realms.Home, tile.X, tile.Y);
            owner = RealmController.Get()!.GetRealmCache(Realms.Home, autoRequestRealm: false)
                .GetTerritoryFromTile(tile.X, tile.Y)!.GetAllianceUid();
        });
        return owner;
    }
}
