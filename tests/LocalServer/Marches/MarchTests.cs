/*
 * Sends marches to farms, camps, monsters and cities and checks what they take, lose, report and
 * show to others. A test usually prepares the map and the players with Put and Visit, sends a
 * march with SendAsync, moves the clock on with Wait and then reads the outcome. WatchMarchAsync
 * takes the other side and collects the news of the map that reach Joel. The numbers rest on the
 * start of each player with 50 infantry at home, and the commands that stop or hasten a march rely
 * on the first one having the id 1.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>What a player's marches find outside, and what they bring home.</summary>
public sealed class MarchTests : MarchWorld
{
    /// <summary>
    /// What one infantryman adds to the load. With the dropship's hold, 50 of them bring home 2000
    /// + 50 * 12 = 2600.
    /// </summary>
    private const int Load = 12;

    /// <summary>What the dropship itself holds.</summary>
    private const int Hold = 2000;

    [Fact]
    public async Task A_march_gathers_as_much_as_it_can_carry()
    {
        (int, int) field = Put("farm_1", 105, 100);
        long food = Read(Mira, player => player.CurrencySet.Quantity("currency4"));
        await SendAsync(Mira, MarchIntent.Gather, field, units: 50);
        // All 50 have left home, and the first march has the id 1, which other tests write
        // straight into their commands.
        Assert.Equal((0, 1, 1), Read(Mira, player => (Troops(player), player.marches.Count, (int)player.LastMarchId)));

        Wait(1);
        Assert.Equal(MarchStage.Interacting, Read(Mira, player => player.marches.Single().Stage));
        Wait(10);

        Assert.Equal((50, 0), Read(Mira, player => (Troops(player), player.marches.Count)));
        Assert.Equal(Hold + (50 * Load), Read(Mira, player => player.GetCounterQuantity("currency_gathered")));
        // The farm loses exactly what the march has taken, 30,000 - 2600 = 27,400. The player's
        // own stock is only checked for a minimum, so other income in these minutes does no harm.
        Assert.Equal(30_000 - (Hold + (50 * Load)), Find(field)!.CurrencySet.Quantity("currency4"));
        Assert.True(Read(Mira, player => player.CurrencySet.Quantity("currency4")) >= food + (Hold + (50 * Load)));
    }

    /// <summary>How long a march stays follows from the boost with which it has begun.</summary>
    [Fact]
    public async Task A_boost_that_ends_while_a_march_gathers_costs_it_nothing()
    {
        Visit(Mira, player => Learn(player, "march_gather_modifier", modifier: 0.5, seconds: 120));
        await SendAsync(Mira, MarchIntent.Gather, Put("farm_1", 105, 100), units: 50);
        // The clock jumps far past the 120 seconds of the boost in one step, and still the full
        // 2600 has to come home.
        Wait(20);
        Assert.Equal(Hold + (50 * Load), Read(Mira, player => player.GetCounterQuantity("currency_gathered")));
    }

    [Fact]
    public async Task Whoever_is_called_back_has_gathered_as_fast_as_a_boost_allowed_that_has_ended()
    {
        const string Gathering = "march_gather_modifier";
        Visit(Mira, player => Learn(player, Gathering, modifier: 0.5));
        await SendAsync(Mira, MarchIntent.Gather, Put("farm_1", 105, 100), units: 50);
        Wait(1);
        Visit(Mira, player => player.BuffManager.RemoveBuff(Gathering, BuffSourceType.Item));
        // The clock stands still until the test moves it, so the stop below happens at the same
        // second as this reading. The stage began on arrival, so the way there does not count.
        long seconds = Read(Mira, player => TimerManager.GetServerTimeSeconds() - player.marches.Single().StageStartTime);
        await CallAsync(Mira, "/march/stop?march_id=1");

        // With the boost of 0.5 the march gathers 25 a second, for example 1000 in 40 seconds.
        // Less than a minute has passed since it arrived, so the sum stays below 1500 and the
        // limit of 2600 does not cut it off.
        Assert.Equal(25 * seconds, Read(Mira, player => player.GetCounterQuantity("currency_gathered")));
    }

    [Fact]
    public async Task Gatherers_come_home_to_where_the_city_is_by_then()
    {
        await SendAsync(Mira, MarchIntent.Gather, Put("farm_1", 105, 100), units: 50);
        Wait(1);
        await MoveAnywhereAsync(Mira);
        Wait(10);

        Assert.Equal(50, Read(Mira, Troops));
        // The report of the return is compared with the home as it is read after the move, so a
        // march that kept the old tile would fail here.
        MarchNotification news = Read(Mira, player =>
            new MarchNotification(player.notifications.Find(one => one.GetSource() == NotificationSource.Return)!));
        Assert.Equal(Home(Mira), (news.startX, news.startY));
    }

    [Theory]
    [InlineData(200, true)]
    [InlineData(50, true)]
    [InlineData(20, false)]
    [InlineData(10, false)]
    public async Task A_camp_falls_to_those_who_are_strong_enough(int units, bool isVictory)
    {
        // These come on top of the 50 at home, so exactly 50 stay behind when the march leaves.
        // That is why 50 is taken off again below.
        Visit(Mira, player => player.GetHome()!.AddUnits(Unit.Create(Infantry, Mira, units)));
        (int, int) camp = Put("scavengers_sector_1", 105, 100);
        await SendAsync(Mira, MarchIntent.AttackNpc, camp, units);
        Wait(3);

        (int home, int wounded) = Read(Mira, player => (Troops(player) - 50, Wounded(player)));
        Assert.Equal(isVictory, Find(camp) == null);
        Assert.Equal(isVictory ? 1 : 0, Read(Mira, player => player.GetCounterQuantity("defeated_locations")));
        // Nobody dies against a camp: whoever is not back among the troops lies in a hospital. A
        // victory wounds at least one and at most half, for 50 men 1 to 25, while a defeat may
        // wound them all.
        Assert.Equal(units, home + wounded);
        Assert.InRange(wounded, 1, isVictory ? units / 2 : units);
        if (!isVictory)
            Assert.InRange(Find(camp)!.units.GetTotalCount(), 1, 25);
    }

    /// <summary>That is what players are told before they attack.</summary>
    [Fact]
    public void Half_as_much_power_again_beats_whoever_holds_a_place() => Visit(Mira, player =>
    {
        // These are the kinds a player can attack with. A unit without a race passes the filter,
        // since only a race marked for NPCs rules it out.
        Unit[] kinds =
        [
            .. MoldManager.Get()!.GetMolds<UnitMold>()!.Select(kind => Unit.Create(kind.subtype, Mira, 1)!)
                .Where(unit => unit.Race?.NpcOnly != true && !unit.IsDefenseUnit()),
        ];
        // The query gathers the pairings that are lost as text, so a failure names the unit and
        // the place instead of stopping at the first.
        IEnumerable<string> lost =
            from kind in MoldManager.Get()!.GetMolds<LocationMold>()!.Where(kind => kind.units is { Length: > 0 })
            let place = Location.Create(kind.subtype)!
            from unit in kinds
            where !IsWon(unit, place)
            select $"{unit.subtype} against {place.subtype}";
        Assert.Empty(lost);

        bool IsWon(Unit unit, Location place)
        {
            March march = March.Create(player.GetHome(), player, 0, 0, MarchIntent.AttackNpc);
            // Rounding up keeps the power at one and a half times or more. Against a place with a
            // power of 100, units of 7 each need 150 / 7 = 21.4, so 22 of them fight.
            march.AddUnits([unit.Copy((long)Math.Ceiling(1.5 * place.units.GetTotalPower() / unit.Power))!]);
            return Battle.Fight(Armies.Of(march), Armies.Of(place)).IsVictory;
        }
    });

    [Fact]
    public async Task A_hero_hunts_with_energy_learns_and_comes_home()
    {
        (int, int) den = Put("invader_1", 105, 100);
        // The 0.98 counts as a whole 1, which doubles the experience: 2 * 3 * 45 = 270, where 1.98
        // would give only about 267. The notification has to show the rounded value too.
        Visit(Mira, player => Learn(player, "hero_xp_modifier", modifier: 0.98));
        await SendAsync(Mira, MarchIntent.Hunt, den, hero: true, more: "&chain=3");
        Wait(3);

        Hero hero = Read(Mira, player => player.GetHeroCity()!.GetDeployableHero()!);
        // Three strikes in a chain grow by one each, 20, 21 and 22, and leave 37 of the monster's
        // 100 health.
        Assert.Equal((100 - 20 - 21 - 22, 2 * 3 * 45), (Find(den)!.MonsterHealth, (int)hero.Xp));
        // Three strikes cost 135 energy, which leaves 865. The range reaches up to 910 because
        // some energy comes back with time.
        Assert.InRange(hero.Energy, 1000 - (3 * 45), 1000 - (2 * 45));
        Assert.Equal(3, Read(Mira, player => player.GetCounterQuantity("hunt_locations_attacks")));
        Assert.Equal("1", Read(Mira,
            player => player.notifications.Find(one => one.GetSource() == NotificationSource.InteractHunt)!["hero_xp_modifier"]));
    }

    [Theory]
    [InlineData(0, 1000 - 45)]
    [InlineData(5, 1000 - 40)]
    public async Task A_hero_who_has_learned_it_gets_energy_back_from_a_defeated_monster(int learned, int energy)
    {
        (int, int) den = Put("invader_1", 105, 100);
        Visit(Mira, player =>
        {
            // Else the minutes on the way bring more than the monster.
            Learn(player, "hero_energy_regen", -5);
            Learn(player, "hunt_defeated_energy_restore", learned);
            // The monster has to fall to a single strike, as the expected energy allows for just
            // one cost of 45. A hero without this experience takes only 20 of its 100 health with
            // the first.
            player.GetHero()!.SetXpWithoutLevelUp(1_000_000);
        });
        await SendAsync(Mira, MarchIntent.Hunt, den, hero: true, more: "&chain=1");
        Wait(5);
        Assert.Equal((null, energy), (Find(den), Read(Mira, player => player.GetHero()!.Energy)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Others_see_a_march_set_out_fight_return_and_end_but_no_fight_against_a_shield(bool isShielded)
    {
        (int, int) goal = isShielded ? Home(Joel) : Put("scavengers_sector_1", 95, 95);
        await SendAsync(Mira, isShielded ? MarchIntent.AttackPlayerRaid : MarchIntent.AttackNpc, goal, units: 50);
        // The shield goes up while the march is already on its way, so the march meets it only on
        // arrival and turns back without a fight.
        if (isShielded)
            Visit(Joel, player => player.GetHome()!.ApplyShield(3600));
        Wait(5);
        Visit(Mira, _ => { });

        (string, MarchStage?)[] fight = isShielded ? [] : [("change", MarchStage.Interacting)];
        Assert.Equal([("new", MarchStage.Marching), .. fight, ("change", MarchStage.Returning), ("remove", null)], await WatchMarchAsync());
    }

    [Fact]
    public async Task Others_see_no_march_any_more_whose_player_has_moved_to_another_realm()
    {
        await SendAsync(Mira, MarchIntent.AttackPlayerRaid, Home(Joel), units: 50);
        await EmigrateAsync(Mira);
        // It has not fallen on its way.
        Assert.Equal([("new", MarchStage.Marching), ("change", MarchStage.Returning), ("remove", null)], await WatchMarchAsync());
    }

    [Fact]
    public async Task What_happens_does_not_depend_on_who_looks()
    {
        (int, int) field = Put("farm_1", 105, 100);
        (int, int) other = Put("farm_1", 115, 100);
        // Both farms are asked for five tiles from their player's home, 100 to 105 and 110 to 115,
        // so the two marches can be compared.
        await SendAsync(Mira, MarchIntent.Gather, field, units: 50);
        await SendAsync(Joel, MarchIntent.Gather, other, units: 50);
        for (int minute = 0; minute < 20; minute++)
        {
            // Mira is looked at each minute, while Joel is first read after all twenty. His march
            // has to catch up in one go and end with the same troops, goods and counters.
            Clock.Advance(TimeSpan.FromMinutes(1));
            Server.GetPlayer(Mira);
        }

        Assert.Equal(Read(Mira, Describe), Read(Joel, Describe));

        static string Describe(Player player) =>
            $"{Troops(player)} {player.marches.Count} {player.GetCounterQuantity("currency_gathered")} "
            + player.CurrencySet.Quantity("currency4");
    }

    /// <summary>The inbox tells the end of a battle in place of its begin, and of a target that has gone there is no battle.</summary>
    [Theory]
    [InlineData(true, "interact_failed")]
    [InlineData(false, "interact_attack_npc")]
    public async Task A_battle_that_is_over_has_no_begin_in_the_inbox(bool isGone, string told)
    {
        Visit(Mira, player => player.GetHome()!.AddUnits(Unit.Create(Infantry, Mira, 200)));
        (int, int) camp = Put("scavengers_sector_1", 105, 100);
        await SendAsync(Mira, MarchIntent.AttackNpc, camp, 200);
        // The camp vanishes after the march has left, so the march finds its tile empty and
        // reports an error in place of a battle.
        if (isGone)
            OnMap(map => map.Remove(map.LocationAt(Realms.Home, camp.Item1, camp.Item2)!));
        Wait(3);

        Notification[] inbox = Read(Mira, player => player.notifications.ToArray());
        Assert.DoesNotContain(inbox, one => one.GetSource() == NotificationSource.Interacting);
        Notification report = Assert.Single(inbox, one => one["source"] == told);
        if (isGone)
            Assert.Equal($"{(int)Error.LocationMismatch}", report[NotificationWords.ErrorCode]);
    }

    [Fact]
    public async Task A_march_turns_and_hastens_with_items()
    {
        Visit(Mira, player =>
        {
            player.Inventory.AddItem("march_recall", 1, ignoreMax: true);
            player.Inventory.AddItem("march_50_percent_boost", 1, ignoreMax: true);
        });
        // The farm is far enough away for the march to be still under way when both items are
        // used.
        await SendAsync(Mira, MarchIntent.Gather, Put("farm_1", 140, 100), units: 50);
        long end = Read(Mira, player => player.marches[0].StageCompleteTime);
        JsonData times = (await CallAsync(Mira, "/march/item?item_subtype=march_50_percent_boost&march_id=1"))["data"]!["march"]!;
        // The item has to save at least 30 seconds, but the march may not arrive at once.
        Assert.InRange((long)times["stage_complete_ts"], Clock.GetUtcNow().ToUnixTimeSeconds() + 1, end - 30);

        Clock.Advance(TimeSpan.FromSeconds(20));
        Assert.Equal("success", (string)(await CallAsync(Mira, "/march/item?item_subtype=march_recall&march_id=1"))["type"]);
        // After some 20 seconds on the way out, the way back has to take between 20 and 60, so the
        // two minutes below are enough to get home.
        Assert.InRange(Read(Mira, player => player.marches[0].GetStageTimeRemaining()), 20, 60);
        Wait(2);
        Assert.Equal((50, 0), Read(Mira, player => (Troops(player), player.marches.Count)));
        Assert.Equal(0, Read(Mira, player => player.Inventory.GetQuantityAll("march_recall")));
    }

    [Theory]
    [InlineData("scavengers_sector_1")]
    [InlineData("invader_1")]
    [InlineData("farm_1")]
    public async Task What_has_to_be_won_cannot_be_picked_up(string kind)
    {
        (int, int) place = Put(kind, 105, 100);
        string before = Goods();
        // The march itself is allowed and SendAsync checks that it leaves. Only on arrival does it
        // come away with nothing, and the place stays.
        await SendAsync(Mira, MarchIntent.Collect, place);
        Wait(10);

        Assert.Equal(before, Goods());
        Assert.NotNull(Find(place));

        string Goods() => Read(Mira,
            player => string.Join(' ', player.Inventory.GetItems().Select(one => $"{one.subtype} {one.Quantity}")));
    }

    /// <summary>
    /// Each case goes to a farm, which does not suit the intents other than gathering. The first
    /// asks for one man more than the 50 at home, and the last text is added to a command that
    /// already names carrier 1.
    /// </summary>
    [Theory]
    [InlineData(MarchIntent.Gather, 51, false, "")]
    [InlineData(MarchIntent.Gather, 0, false, "")]
    [InlineData(MarchIntent.Gather, 10, false, "&currency_subtypes[]=currency4&currency_quantities[]=5")]
    [InlineData(MarchIntent.Gather, 10, false, "&carrier_ids[]=2")]
    [InlineData(MarchIntent.Gather, 10, false, "&item_subtype=march_50_percent_capacity")]
    [InlineData(MarchIntent.AttackNpc, 10, false, "")]
    [InlineData(MarchIntent.Hunt, 0, true, "&chain=1")]
    [InlineData(MarchIntent.Prisoner, 10, false, "")]
    [InlineData(MarchIntent.Rally, 10, false, "")]
    public async Task A_march_that_the_rules_forbid_does_not_leave(MarchIntent intent, int units, bool hero, string more)
    {
        (int, int) field = Put("farm_1", 105, 100);
        JsonData before = Server.GetPlayer(Mira);
        JsonData reply = await MarchAsync(Mira, intent, field, units, hero, more);

        Assert.True(ErrorUtils.IsClientSafeError((int)reply["error"]), reply.ToJson());
        // The clock does not move between the two readings, so any difference would be a trace of
        // the refused march.
        Assert.Equal(before.ToJson(), Server.GetPlayer(Mira).ToJson());
    }

    private static int Troops(Player player) => (int)player.GetHome()!.GetTotalUnitCount();

    /// <summary>
    /// The troops counted above do not include these, so the two can be added without counting
    /// anybody twice.
    /// </summary>
    private static int Wounded(Player player) =>
        (int)player.GetHome()!.structures.Where(one => one.IsHospital()).Sum(one => one.GetTotalUnitCount());

    /// <summary>What Joel sees of the one march on the map, until it is gone.</summary>
    private async Task<List<(string Type, MarchStage? Stage)>> WatchMarchAsync()
    {
        List<(string Type, MarchStage? Stage)> seen = [];
        // The loop ends only with the news of the removal, so the march has to be over, or its end
        // already brought about, before this is called.
        while (seen.LastOrDefault().Type != "remove")
        {
            JsonData news = await WatchAsync(Joel);
            if (!news.Contains("march_id"))
                continue;
            // The news carry the player as JSON within a string, and the march is the first in it.
            // News without data, as at the removal, give no stage.
            JsonData? march = news["data"] is { } player ? JsonData.Parse((string)player)!["marches"]![0] : null;
            seen.Add(((string)news["type"], march == null ? null : (MarchStage)(int)march["stage"]));
            // Whoever looks at one of them has to see it.
            if (march != null)
                Assert.Equal(news["intersects"]!.ToJson(), march["intersects"]!.ToJson());
        }

        return seen;
    }
}
