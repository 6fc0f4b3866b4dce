/*
 * Lets hours and days pass over a city and judges by the notifications in its owner's document
 * whether raiders have scouted it, announced themselves and attacked. Typically a test shapes the
 * city through Visit, loads the game as Mira and then advances time with Wait. ReadThreats and
 * ReadScouts turn the notifications into short lists that can be compared. FoundAllianceAsync has
 * to run before MakePacts, which needs the uid of the player's alliance. Plunder.Take is tested
 * directly, without any time passing.
 */
using System.Globalization;

namespace Solvane.LocalServer.Tests;

/// <summary>Players whom the server plays come to scout and to raid, in the measure that a player can bear.</summary>
public sealed class RaidTests : MarchWorld
{
    /// <summary>
    /// The core level at which the tests expect a full raid on an ordinary city. At level 5 the
    /// same city gets no news at all, while at 6 Fewer_come_to_a_small_city already counts attacks.
    /// </summary>
    private const int GrownUp = 8;

    /// <summary>A client of somebody's own need not load the game, neither at first nor when it comes back after days.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task Whoever_plays_without_loading_the_game_is_not_taken_for_absent(bool isNew)
    {
        await CallAsync(Joel, "/player/load?fields[]=uid");
        await ReturnAsync(Joel);
        Clock.Advance(TimeSpan.FromDays(5));
        await ReturnAsync(Joel, isNew);
        await CallAsync(Joel, "/player/load?fields[]=uid");
        // Both halves matter: raiders must have a plan to look at Joel, and he must not count as
        // long away, although five days have gone by and he has asked for nothing but his uid.
        Assert.Equal((true, false), Server.Change(store => (store.Plans.Has(Joel, Raiders.Look), Neighbours.IsLongAway(store, Joel))));
    }

    [Theory]
    [InlineData(GrownUp, false, false)]
    [InlineData(GrownUp, false, true)]
    [InlineData(5, false, false)]
    [InlineData(GrownUp, true, false)]
    public async Task A_raid_is_announced_and_told_in_its_order_unless_the_player_is_protected(int level, bool isShielded, bool isServerOff)
    {
        long sheltered = 0;
        Visit(Mira, player =>
        {
            City home = player.GetHome()!;
            home.GetCoreStructure()!.Level = level;
            Build(player, "shelter");
            home.AddUnits(Unit.Create(Infantry, Mira, 400));
            home.GetStructureByBuildingSubtype("shelter")!.units.Add(Unit.Create(Infantry, Mira, 300)!);
            // Counted before any time passes, because the raid must leave the units in the shelter
            // untouched.
            sheltered = home.GetStructureByBuildingSubtype("shelter")!.GetTotalUnitCount();
            if (isShielded)
                home.ApplyShield(24 * 3600);
        });
        await CallAsync(Mira, "/player/load");
        // With the server off, seven hours go by in one jump and the new server has to catch up;
        // otherwise they pass hour by hour. Both ways must lead to the same news.
        if (isServerOff)
        {
            await Server.DisposeAsync();
            Clock.Advance(TimeSpan.FromHours(7));
            await InitializeServerAsync();
        }
        else
        {
            for (int hour = 0; hour < 7; hour++)
                Wait(60);
        }

        List<(string Source, long Time)> news = Read(Mira, player => player.notifications
            .Where(one => one["source"] is "scouted" or "incoming_march" or "attacked")
            .Select(one => (one["source"]!, one.SentTime)).ToList());
        if (level < GrownUp || isShielded)
        {
            Assert.Empty(news);
            return;
        }

        Assert.Equal(["incoming_march", "scouted", "incoming_march", "attacked"], news.Select(one => one.Source));
        // OrderBy is stable, so entries with equal times keep their places. This fails only if a
        // later entry bears an earlier time.
        Assert.Equal(news.OrderBy(one => one.Time), news);
        // The first two entries belong to the scouts and the last two to the raid, so this is the
        // warning time in seconds between the raid's announcement and its attack.
        Assert.True(news[3].Time - news[2].Time >= 30, "Nobody could have prepared for it.");
        // The attack must bear the time when it happened and not the time when the server caught
        // up. After the seven hours it lies more than 3600 seconds back.
        Assert.True(news[3].Time < Clock.GetUtcNow().ToUnixTimeSeconds() - 3600, "It happened long ago.");
        Assert.Equal(sheltered, Read(Mira, player => player.GetHome()!.GetStructureByBuildingSubtype("shelter")!.GetTotalUnitCount()));
        Assert.True(Read(Mira, player => player.GetHome()!.GetTotalUnitCount()) > 0, "The raid took all that there was.");
    }

    [Fact]
    public void Raiders_take_a_like_part_of_everything_and_no_more_than_there_is() => Visit(Mira, _ =>
    {
        List<Plunder> found = [new("currency4", InStructures: 600, InStock: 200), new("currency5", 0, 400)];
        // The room that everything found would fill, each currency weighted by its load
        // multiplier.
        long room = found.Sum(one => one.Total * Currency.Create(one.Subtype, 1)!.GetLoadMultiplier());

        // Half the room takes half of each place: of 600 in structures and 200 in stock come 300
        // and 100, of 400 in stock come 200. With twice the room the part stops at the whole, and
        // the list comes back as it was.
        Assert.Equal([new("currency4", 300, 100), new("currency5", 0, 200)], Plunder.Take(found, room / 2));
        Assert.Equal(found, Plunder.Take(found, room * 2));
    });

    [Theory]
    [InlineData(6, 0.3, 0.4)]
    [InlineData(12, 0.6, 0.8)]
    public async Task Fewer_come_to_a_small_city(int level, double least, double most)
    {
        const int garrison = 3000;
        Visit(Mira, player => player.GetHome()!.GetCoreStructure()!.Level = level);
        await CallAsync(Mira, "/player/load");
        for (int hour = 0; hour < 6 * 24; hour++)
        {
            // Each hour the city gets exactly 3000 infantry again. Otherwise losses would make it
            // weaker from raid to raid, and the strength by which the shares are divided below
            // would no longer fit.
            Visit(Mira, player =>
            {
                City home = player.GetHome()!;
                home.units.Clear();
                home.AddUnits(Unit.Create(Infantry, Mira, garrison));
            });
            Wait(60);
        }

        // For each attack, adds up the power of the units named under the keys unit_ plus subtype
        // and divides it by the power of the garrison. A share of 0.35 means raiders with 35
        // percent of the city's strength.
        double[] shares = Read(Mira, player =>
        {
            double strength = Unit.Create(Infantry, Mira, garrison)!.GetCurrentPower();
            return player.notifications.Where(one => one["source"] == "attacked").Select(raid =>
                MoldManager.Get()!.GetMolds<UnitMold>()!.Where(kind => raid["unit_" + kind.subtype] != null)
                    .Sum(kind => Unit.Create(kind.subtype, Mira,
                        long.Parse(raid["unit_" + kind.subtype]!, CultureInfo.InvariantCulture))!.GetCurrentPower()) / strength).ToArray();
        });
        // Max throws on an empty array, so six days without an attack fail the test as well.
        Assert.InRange(shares.Max(), least, most);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Nobody_scouts_a_city_that_is_far_too_strong_but_gatherers_are_attacked_unless_there_is_a_shield(bool isShielded)
    {
        Visit(Mira, player =>
        {
            City home = player.GetHome()!;
            home.GetCoreStructure()!.Level = GrownUp;
            home.AddUnits(Unit.Create(Infantry, Mira, 1_000_000));
        });
        await CallAsync(Mira, "/player/load");
        Wait(12 * 60);
        // The million infantry must have kept everybody away for twelve hours. It also makes sure
        // that whatever is read at the end concerns the gatherers.
        Assert.Empty(ReadThreats());

        if (isShielded)
            Visit(Mira, player => player.GetHome()!.ApplyShield(24 * 3600));
        await SendAsync(Mira, MarchIntent.Gather, Put("farm_1", 300, 100), units: 400);
        for (int i = 0; i < 12; i++)
            Wait(10);

        // Notifications keep the intent as the text of its number.
        string attack = $"{(int)MarchIntent.AttackMarch}";
        Assert.Equal(isShielded ? [] : [("incoming_march", attack), ("attacked", attack)], ReadThreats());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Raiders_keep_the_pacts_of_their_alliance(bool havePacts)
    {
        await FoundAllianceAsync();
        if (havePacts)
            MakePacts();
        await CallAsync(Mira, "/player/load");
        for (int hour = 0; hour < 4 * 24; hour++)
            Wait(60);
        // Without pacts at least one scout must belong to an alliance, or the case with pacts
        // would prove nothing.
        Assert.Equal(!havePacts, Array.Exists(ReadScouts(), HasAlliance));
    }

    [Fact]
    public async Task Whoever_has_scouted_a_city_does_not_raid_it_after_a_pact()
    {
        await FoundAllianceAsync();
        await CallAsync(Mira, "/player/load");
        // Goes minute by minute to stop right after the scouting, while the raid is still to come.
        // In longer steps it could be over before the pact is made.
        for (int minute = 0; minute < 4 * 24 * 60 && !Array.Exists(ReadScouts(), HasAlliance); minute++)
            Wait(1);
        Assert.True(HasAlliance(ReadScouts()[^1]), "Nobody has come whom a pact could bind.");
        (string, string)[] before = ReadThreats();

        MakePacts();
        Wait(60);
        Assert.Equal(before, ReadThreats());
    }

    [Fact]
    public async Task Whoever_has_scouted_a_fake_army_does_not_come_back()
    {
        Visit(Mira, player =>
        {
            City home = player.GetHome()!;
            home.GetCoreStructure()!.Level = GrownUp;
            home.AddUnits(Unit.Create(Infantry, Mira, 400));
            home.ApplyFakeArmy(8 * 3600);
        });
        await CallAsync(Mira, "/player/load");
        for (int hour = 0; hour < 7; hour++)
            Wait(60);
        // A raid would add a second incoming_march and an attacked. Seven hours are enough for
        // that, as the test of the announced raid shows with the same level and 400 infantry.
        Assert.Equal(["incoming_march", "scouted"], ReadThreats().Select(one => one.Source));
    }

    [Fact]
    public async Task Nobody_is_raided_in_place_of_a_player_who_has_moved_to_the_same_tile_of_another_realm()
    {
        Visit(Mira, player =>
        {
            player.GetHome()!.GetCoreStructure()!.Level = GrownUp;
            player.GetHome()!.AddUnits(Unit.Create(Infantry, Mira, 400));
        });
        await CallAsync(Mira, "/player/load");
        for (int minute = 0; minute < 24 * 60 && ReadScouts().Length == 0; minute++)
            Wait(1);
        Assert.NotEmpty(ReadScouts());

        await EmigrateAsync(Mira);
        (int x, int y) = Home(Mira);
        // Joel's city now has the coordinates that Mira has in her new realm. Raiders who went by
        // the tile alone would hit him.
        Visit(Joel, player => (player.GetHome()!.X, player.GetHome()!.Y) = (x, y));
        for (int i = 0; i < 24; i++)
            Wait(10);
        Assert.DoesNotContain(Read(Joel, player => player.notifications.ToArray()), one => one["source"] is "incoming_march" or "attacked");
    }

    private async Task FoundAllianceAsync()
    {
        Visit(Mira, player =>
        {
            player.GetHome()!.GetCoreStructure()!.Level = GrownUp;
            player.CurrencySet.SetCurrency("currency1", 1500, RewardSource.Unknown);
        });
        await CallAsync(Mira, "/alliance/create?alliance_tag=SRD&alliance_name=Salt%20Road&alliance_icon=2&alliance_status=0");
    }

    /// <summary>All other alliances promise not to attack the player's.</summary>
    private void MakePacts()
    {
        long own = Read(Mira, player => player.GetAllianceUid());
        Server.Change(store =>
        {
            foreach (var (uid, alliance) in store.Documents.ReadAll(AllianceRegister.Kind).Where(one => one.Id != own))
            {
                // Replaces the whole list, so the pact with the player's alliance is the only one
                // that the other alliance has afterwards.
                alliance["nap_alliances"] = JsonData.NewArray([new JsonData { ["alliance"] = own }]);
                store.Documents.Write(AllianceRegister.Kind, uid, alliance);
            }
        });
    }

    private bool HasAlliance(long player) => Server.Change(store => AllianceRegister.FindOwn(store, player) > 0);

    /// <summary>
    /// Keeps the order of the notifications, so the last element is the scout noted last. Whoever
    /// has come twice is listed twice.
    /// </summary>
    private long[] ReadScouts() => Read(Mira, player => player.notifications.Where(one => one["source"] == "scouted")
        .Select(one => long.Parse(one["owner_uid"]!, CultureInfo.InvariantCulture)).ToArray());

    private (string Source, string Intent)[] ReadThreats() => Read(Mira, player => player.notifications
        .Where(one => one["source"] is "scouted" or "incoming_march" or "attacked")
        .Select(one => (one["source"]!, one["intent"]!)).ToArray());

    [Fact]
    public async Task Whoever_was_attacked_writes_about_it_and_the_last_one_comes_too()
    {
        // The one attacked first has the higher number, so letters sorted by number would not pass
        // the comparison of senders below.
        const long first = PlayerTable.FirstServed + 10, last = PlayerTable.FirstServed + 8;
        Visit(Mira, player => player.GetHome()!.GetCoreStructure()!.Level = GrownUp);
        await CallAsync(Mira, "/player/load");
        await SendAsync(Mira, MarchIntent.AttackPlayerRaid, Home(first), units: 25);
        // The second raid sets out only when no march is left, which makes the order of the two
        // attacks certain.
        while (Read(Mira, player => player.marches.Count) > 0)
            Wait(5);
        await SendAsync(Mira, MarchIntent.AttackPlayerRaid, Home(last), units: 25);
        for (int i = 0; i < 12; i++)
            Wait(10);
        Assert.Equal([first, last],
            Read(Mira, player => player.conversations.SelectMany(one => one.messages).Select(one => one.Sender).ToArray()));
        string[] scouts = Read(Mira,
            player => player.notifications.Where(one => one["source"] == "scouted").Select(one => one["owner_uid"] ?? "").ToArray());
        Assert.Contains($"{last}", scouts);
        // The other one would have come anyway.
        Assert.Equal(2, scouts.Length);
    }
}
