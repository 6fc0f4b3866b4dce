/*
 * Checks that gatherers who are interrupted come home with what they have earned so far, and that
 * the field has lost exactly as much. Some cases interrupt men sent from the home city, others
 * take down the outpost they came from, even while nobody looks at its owner. Further cases ask
 * who hears of an attack or a rally that ends early, and whether the price of a rally is paid
 * back. The helpers at the end set the scene with an outpost, a rally, a closed realm or a silo,
 * and found or join the alliance where they need it.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>Whatever calls gatherers back, their work until then was not in vain.</summary>
public sealed class CalledBackTests : AllianceWorld
{
    /// <summary>What the dropship and its troops can carry.</summary>
    private const int Room = 2000 + (50 * 12);

    [Theory]
    [InlineData("stop")]
    [InlineData("move")]
    [InlineData("emigrate")]
    [InlineData("close")]
    [InlineData("fall")]
    [InlineData("leave")]
    [InlineData("kick")]
    [InlineData("attack")]
    [InlineData("missile")]
    public async Task Whoever_is_called_back_from_a_field_brings_what_they_have(string reason)
    {
        await FoundAsync();
        // Only a member can leave the alliance or be kicked out of it. In the other cases Joel
        // stays outside, as Mira could not attack the gatherers of an ally.
        if (reason is "leave" or "kick")
            await TakeInAsync();
        (int, int) field = Put("farm_1", 105, 100);
        await SendAsync(Joel, MarchIntent.Gather, field, units: 50);
        // One minute brings the men to the field and to work, but does not fill their load; with a
        // full load nothing would be cut short.
        Wait(1);
        switch (reason)
        {
            case "stop":
                await DoAsync(Joel, "/march/stop?march_id=1");
                break;
            case "move":
                await MoveAnywhereAsync(Joel);
                break;
            case "emigrate":
                await EmigrateAsync(Joel);
                break;
            case "close":
                await CloseRealmAsync(Joel);
                break;
            case "fall":
                // With 10 health left the attack breaks Joel's city, and a broken city moves away,
                // which calls its gatherers back.
                Visit(Joel, player => player.GetHome()!.AdjustHealth(10 - player.GetHome()!.Health));
                await SendAsync(Mira, MarchIntent.AttackPlayerDestroy, Home(Joel), units: 50, hero: true);
                break;
            case "leave":
                await DoAsync(Joel, "/alliance/leave");
                break;
            case "attack":
                await SendAsync(Mira, MarchIntent.AttackMarch, field, units: 50, hero: true);
                break;
            case "missile":
                await DoAsync(Mira, $"/alliance/activate_location?location_uid={HoldSilo()}&x={field.Item1}&y={field.Item2}");
                break;
            // Stands for the kick, the one reason without a case of its own. A new reason added
            // above without a case would run as a kick too.
            default:
                await DoAsync(Mira, $"/alliance/kick?target_uid={Joel}");
                break;
        }

        Wait(2);
        (long home, int away) = Read(Joel, player => (player.GetHome()!.GetTotalUnitCount(), player.marches.Count));
        // Only the fight costs men, so home == 50 has to be false for the attack and true for the
        // rest. No march may be left over for any reason.
        Assert.Equal((reason != "attack", 0), (home == 50, away));
        long gathered = Read(Joel, player => player.GetCounterQuantity("currency_gathered"));
        // A full load is 2000 + 50 * 12 = 2,600, so at most 2,599 proves that the work was cut
        // short, and at least 1 that it was not in vain.
        Assert.InRange(gathered, 1, Room - 1);
        // Nothing may appear or vanish on the way: if 400 were gathered, the field of 30,000 must
        // still hold 29,600.
        Assert.Equal(30_000 - gathered, Find(field)!.CurrencySet.Quantity("currency4"));
    }

    /// <summary>
    /// The second run looks at the player only after 300 minutes. The load must still be a partial
    /// one, so it has to be reckoned up to the end of the outpost and not up to the moment of
    /// looking.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(300)]
    public async Task Gatherers_whose_outpost_is_taken_down_bring_what_they_have(int minutes)
    {
        (long outpost, (int, int) field) = await GatherFromOutpostAsync();
        Visit(Mira, player =>
        {
            Assert.Equal(MarchStage.Interacting, player.marches.Single().Stage);
            // StartDemolish takes the second at which the outpost is gone, not a duration: here 20
            // seconds from now.
            player.GetCity(outpost)!.StartDemolish(TimerManager.GetServerTimeSeconds() + 20);
        });

        // Perhaps nobody looks at the player until the work would have been done.
        Wait(minutes);
        // The value is thrown away. What counts is the visit, which lets the server catch up with
        // what has fallen due, so that the men can be home three minutes later.
        Read(Mira, player => player.GetNumOutposts());
        Wait(3);
        // The men come to the home city, since the outpost from which they set out no longer
        // exists.
        Assert.Equal((50, 0, 0),
            Read(Mira, player => (player.GetHome()!.GetTotalUnitCount(), player.GetNumOutposts(), player.marches.Count)));
        long gathered = Read(Mira, player => player.GetCounterQuantity("currency_gathered"));
        Assert.InRange(gathered, 1, Room - 1);
        Assert.Equal(30_000 - gathered, Find(field)!.CurrencySet.Quantity("currency4"));
    }

    /// <summary>Nobody has looked at them since the outpost was taken down.</summary>
    [Fact]
    public async Task Gatherers_whose_outpost_was_taken_down_are_not_met_on_their_field_any_more()
    {
        (long outpost, (int, int) field) = await GatherFromOutpostAsync();
        await SendAsync(Joel, MarchIntent.AttackMarch, field, units: 50, hero: true);
        long arrival = Read(Joel, player => player.marches.Single().StageCompleteTime);
        // The outpost ends one second before Joel arrives, and nothing visits Mira in between, so
        // his arrival has to take account of what has become due for her.
        Visit(Mira, player => player.GetCity(outpost)!.StartDemolish(arrival - 1));
        Wait(5);
        Assert.Equal((50, 0), Read(Mira, player => (player.GetHome()!.GetTotalUnitCount(), player.marches.Count)));
        // The list is compared whole and in order: the attack fails, then the march is back. A
        // report of a fight would be one entry too many.
        Assert.Equal(["interact_failed", "return"], Read(Joel, player => player.notifications.ConvertAll(one => (string?)one["source"])));
    }

    /// <summary>The server could stop before anything else happens, and would forget that they are to go.</summary>
    [Fact]
    public async Task Allies_leave_an_outpost_in_the_moment_in_which_its_gatherers_are_called_back()
    {
        await FoundAsync();
        await TakeInAsync();
        (long outpost, _) = await GatherFromOutpostAsync(allies: 30);
        long end = Read(Mira, player => player.marches.Single().StageCompleteTime);
        // The outpost goes one second before the gathering would be done, so both are due once the
        // clock reaches the end.
        Visit(Mira, player => player.GetCity(outpost)!.StartDemolish(end - 1));
        Close(Mira);
        // After a leap of the clock the server would look at everybody.
        while (Clock.GetUtcNow().ToUnixTimeSeconds() < end)
            Clock.Advance(TimeSpan.FromSeconds(1));
        Server.Change(store =>
        {
            // The check stands inside the same change as this step of the world. Joel's men must
            // already be returning within it, and not only after a later step.
            Server.World.LeadWorld(store);
            Assert.Equal(MarchStage.Returning, Assert.Single(store.Marches.Of(Joel)).Stage);
        });
    }

    [Fact]
    public async Task Whoever_was_to_be_attacked_hears_that_the_attacker_has_moved_to_another_realm()
    {
        await SendAsync(Mira, MarchIntent.AttackPlayerRaid, Home(Joel), units: 50);
        await EmigrateAsync(Mira);
        // Joel was warned when the raid set out, so the all-clear has to reach him, and only once.
        Assert.Single(Read(Joel, player => player.notifications.FindAll(one => one["source"] == "recall")));
    }

    /// <summary>Moves within a realm leave marches from an outpost alone. No window names a realm for a move to anywhere.</summary>
    [Fact]
    public async Task Nobody_hears_that_an_attack_is_over_while_it_goes_on()
    {
        (int X, int Y) outpost = await SendSettlersAsync(Mira);
        Wait(3);
        long camp = Read(Mira, player => player.GetCity(outpost.X, outpost.Y)!.GetUniqueId());
        Visit(Mira, player =>
        {
            // The raid starts from the outpost, which gets 50 men for it. The home city, which is
            // about to move, has no march of its own outside.
            player.GetCity(camp)!.AddUnits(Unit.Create(Infantry, Mira, 50));
            player.Inventory.AddItem(UseRandomTeleportTask.ItemSubtype, 1, ignoreMax: true);
        });
        (int x, int y) = Home(Joel);
        await DoAsync(Mira, $"/city/march?city_uid={camp}&x={x}&y={y}&intent={(int)MarchIntent.AttackPlayerRaid}&carrier_ids[]=1"
            + $"&unit_subtypes[]={Infantry}&unit_quantities[]=50");
        long home = Read(Mira, player => player.GetHome()!.GetUniqueId());
        // The realm named here must have no effect. If it were followed, the move would be an
        // emigration, which calls attacks off, as the case above shows.
        await DoAsync(Mira, $"/city/item?city_uid={home}&item_subtype={UseRandomTeleportTask.ItemSubtype}&realm_uid={Realms.Home + 1}");
        Assert.Equal(MarchStage.Marching, Read(Mira, player => player.marches.Single().Stage));
        Assert.DoesNotContain("recall", Read(Joel, player => player.notifications.ConvertAll(one => one["source"])));
    }

    [Fact]
    public async Task A_rally_ends_with_its_realm_and_is_paid_back()
    {
        Visit(Mira, BuildWarRoom);
        long credits = Read(Mira, Credits);
        // 900 seconds are 15 minutes, so the rally is still gathering when the realm closes soon
        // after the 2 minutes below.
        await GatherAsync(seconds: 900);
        Assert.True(Read(Mira, Credits) < credits);
        Wait(2);
        await CloseRealmAsync(Mira);
        // The same credits as before the call mean that the whole price has come back. The check
        // further up makes sure that there was a price at all.
        Assert.Equal((Realms.Home + 1, false, credits),
            Read(Mira, player => (player.GetRealmUid(), player.HasRallyInProgress(), Credits(player))));
        Assert.Equal((50, 0), Read(Joel, player => (player.GetHome()!.GetTotalUnitCount(), player.marches.Count)));

        static long Credits(Player player) => player.CurrencySet.Quantity("currency8");
    }

    [Fact]
    public async Task Whoever_marches_with_a_rally_hears_that_it_turns_back_as_its_realm_closes()
    {
        Visit(Mira, BuildWarRoom);
        // 300 seconds are 5 minutes, so after 6 the rally is on the march, unlike the one above,
        // which was still gathering.
        await GatherAsync(seconds: 300);
        Wait(6);
        Assert.Equal(MarchStage.Marching, Read(Mira, player => player.marches.Single().Stage));
        await CloseRealmAsync(Mira);
        Assert.Single(Read(Joel, player => player.notifications.FindAll(one => one["source"] == "recall")));
    }

    /// <summary>Mira founds an outpost, and its 50 men are at work on a field beside it.</summary>
    /// <param name="allies">So many men of Joel's stand there before.</param>
    private async Task<(long Outpost, (int X, int Y) Field)> GatherFromOutpostAsync(int allies = 0)
    {
        (int X, int Y) tile = await SendSettlersAsync(Mira);
        Wait(3);
        if (allies > 0)
        {
            // Only allies may assist, so a caller who asks for Joel's men must have taken him into
            // the alliance first.
            await SendAsync(Joel, MarchIntent.Assist, tile, units: allies);
            Wait(3);
        }

        long outpost = Read(Mira, player => player.GetCity(tile.X, tile.Y)!.GetUniqueId());
        (int x, int y) = Put("farm_1", tile.X + 2, tile.Y);
        await DoAsync(Mira, $"/city/march?city_uid={outpost}&x={x}&y={y}&intent={(int)MarchIntent.Gather}&carrier_ids[]=1"
            + $"&unit_subtypes[]={Infantry}&unit_quantities[]=50");
        // The field is two tiles from the outpost, so after this minute the men are at work, and
        // callers rely on that.
        Wait(1);
        return (outpost, (x, y));
    }

    /// <summary>Mira calls a rally, and Joel joins it.</summary>
    private async Task GatherAsync(int seconds)
    {
        await FoundAsync();
        await TakeInAsync();
        await CallRallyAsync(Put("scavengers_sector_3", 130, 130), seconds);
        // Joel's 20 men are still on their way to Mira when this returns; callers wait until they
        // have arrived.
        await SendAsync(Joel, MarchIntent.JoinRally, Home(Mira), units: 20);
    }

    /// <summary>The realm closes, and one of its players comes to the next one.</summary>
    private async Task CloseRealmAsync(long uid)
    {
        // The realm has one second left, so the minute that follows sees it closed before the
        // player comes back and loads.
        Server.Change(store => Server.World.CloseRealm(store, Realms.Home, TimeSpan.FromSeconds(1)));
        Wait(1);
        await ReturnAsync(uid);
        await DoAsync(uid, "/player/load");
        Wait(1);
    }

    /// <summary>A silo whose missile Mira's alliance can fire.</summary>
    private long HoldSilo()
    {
        (int X, int Y) silo = Put(SharedWonderUtils.MissileSiloSubtype, 105, 105);
        OnMap(map =>
        {
            // Control is written straight into the location, with an hour until it expires, so
            // that nobody has to fight for the silo first.
            Location location = map.LocationAt(Realms.Home, silo.X, silo.Y)!;
            location.allianceControl.Add(
                new AllianceControl("alliance_control", "alliance_control") { Alliance = Alliance, Points = 7000 });
            location.ExpireTime = Clock.GetUtcNow().ToUnixTimeSeconds() + 3600;
            map.Change(location);
        });
        return Find(silo)!.UniqueId;
    }
}
