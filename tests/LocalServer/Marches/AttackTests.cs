/*
 * Drives marches of one player against another through the server, then reads what both sides
 * keep, lose and are told. A case alters players directly with Visit, sends a march with
 * SendAsync, or with MarchAsync where the reply itself matters, and lets time pass with Wait,
 * which counts minutes. Results come from the players' state and from their notifications, told
 * apart by source. The order of steps carries the meaning: a change made before sending shows what
 * is refused at departure, and the same change made after sending shows what the march finds on
 * arrival.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>What players do to each other, and what both are told.</summary>
public sealed class AttackTests : MarchWorld
{
    private const string Food = "currency4";

    [Fact]
    public async Task A_raid_costs_troops_on_both_sides_and_moves_what_nobody_protects()
    {
        // Both players begin with 50 infantry, so Mira has 250 men here, sends 200 and keeps 50 at
        // home.
        Visit(Mira, player => player.GetHome()!.AddUnits(Unit.Create(Infantry, Mira, 200)));
        Visit(Joel, player => player.CurrencySet.SetCurrency(Food, 500_000, RewardSource.Unknown));
        (long powerOfMira, long powerOfJoel) = (Read(Mira, player => player.Power), Read(Joel, player => player.Power));
        await SendAsync(Mira, MarchIntent.AttackPlayerRaid, Home(Joel), units: 200);
        Wait(3);

        Assert.True(Read(Mira, player => player.CurrencySet.Quantity(Food)) > 12_000 + 1000);
        // A count of 250 would mean a raid without losses, and one below 200 a raid that cost more
        // than 50 men. It also shows that the survivors are home again.
        Assert.InRange(Read(Mira, player => player.GetHome()!.GetTotalUnitCount()), 200, 249);
        // Of the 500,000 set above, between 1,000 and 10,000 may be gone; the rest has to stay
        // with Joel.
        Assert.InRange(Read(Joel, player => player.CurrencySet.Quantity(Food)), 490_000, 499_000);
        // Troops in hospital are not part of the city's own count, so the 50 defenders show up as
        // 0 here and as 50 in the medical bay: none of them is dead.
        Assert.Equal(0, Read(Joel, player => player.GetHome()!.GetTotalUnitCount()));
        Assert.Equal(50, Read(Joel, player => player.GetHome()!.GetStructureByBuildingSubtype("medicalbay")!.GetTotalUnitCount()));
        Assert.Equal((1, 0), Read(Mira, player => (player.GetCounterQuantity("player_combat_victories"), player.marches.Count)));
        Assert.Equal(1, Read(Joel, player => player.GetCounterQuantity("player_combat_losses")));
        Assert.True(Read(Mira, player => player.Power) < powerOfMira && Read(Joel, player => player.Power) < powerOfJoel);
    }

    /// <summary>
    /// A raid warns as soon as it is sent, so nothing waits before the check, while a rally warns
    /// only once it has gathered and set out.
    /// </summary>
    [Theory]
    [InlineData(MarchIntent.AttackPlayerRaid)]
    [InlineData(MarchIntent.Rally)]
    public async Task Whoever_lives_where_an_attack_is_heading_is_warned(MarchIntent intent)
    {
        (int x, int y) = Home(Joel);
        if (intent == MarchIntent.Rally)
        {
            Visit(Mira, player =>
            {
                player.allianceUID.SetUniqueId(7000);
                player.AllianceRank = AllianceRank.Create("member");
                BuildWarRoom(player);
            });
            await CallRallyAsync((x, y));
            Visit(Mira, player =>
            {
                // The rally is filled by hand with two groups of 5 men, one of Mira's and one of
                // another player's, instead of through marches that join it. Both groups name
                // Mira's home as their city.
                foreach (long member in new[] { Mira, PlayerTable.FirstServed + 1 })
                    WarRoom(player).AddUnitGroups(member, player.GetHome()!.GetUniqueId(), [Unit.Create(Infantry, member, 5)!]);
            });
            Assert.Empty(Read(Joel, Warnings));
            Wait(5);
        }
        else
        {
            await SendAsync(Mira, intent, (x, y), units: 10);
        }

        // Comparing the whole list also rules out a second warning for the same march. The intent
        // arrives as its number in text form, hence the cast.
        Assert.Equal([$"{(int)intent}"], Read(Joel, Warnings));

        static string[] Warnings(Player player) =>
            [.. player.notifications.Where(one => one["source"] == "incoming_march").Select(one => one["intent"] ?? "")];
    }

    /// <summary>A friend who attacks the attacker lets each of these marches turn back for nothing.</summary>
    [Fact]
    public async Task Nobody_raises_one_alarm_after_the_other_with_marches_that_turn_back()
    {
        // No Wait stands in this loop, so the marches follow each other at once. It ends with the
        // first reply that is not a success, which is how the limit shows itself; without a limit
        // it would go on.
        while ((string)(await MarchAsync(Mira, MarchIntent.AttackPlayerRaid, Home(Joel), units: 1))["type"] == "success")
        {
            Visit(Mira, player => player.marches[0].FreeRecall = true);
            await CallAsync(Mira, $"/march/recall?march_id={Read(Mira, player => player.marches[0].Id)}");
        }

        // The refused attempt must not raise an alarm either, so Joel has exactly as many warnings
        // as there were marches let through.
        Assert.Equal(Pace.Marches.Most, Read(Joel, player => player.notifications.Count(one => one["source"] == "incoming_march")));
        // The refusal holds only for a while: a minute later the same march may leave again.
        Wait(1);
        await SendAsync(Mira, MarchIntent.AttackPlayerRaid, Home(Joel), units: 1);
    }

    /// <summary>
    /// In both cases the protection begins after the raid has set out, so it is the arrival that
    /// has to notice it. Both armies must then be whole, with 50 men each.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_shield_or_a_ceasefire_sends_attackers_home(bool isForAll)
    {
        await SendAsync(Mira, MarchIntent.AttackPlayerRaid, Home(Joel), units: 50);
        if (isForAll)
            Server.Switches.PvpDisabledUntil = Server.Now + 3600;
        else
            Visit(Joel, player => player.GetHome()!.ApplyShield(3600));
        Wait(3);
        Assert.Equal((50, 0), Read(Mira, player => ((int)player.GetHome()!.GetTotalUnitCount(), player.marches.Count)));
        Assert.Equal(50, Read(Joel, player => player.GetHome()!.GetTotalUnitCount()));
        // Only the ceasefire is followed further. That a march to a shielded city is refused at
        // departure has a case of its own below.
        if (!isForAll)
            return;

        Assert.Equal((int)Error.PvPDisabled, (int)(await MarchAsync(Mira, MarchIntent.AttackPlayerRaid, Home(Joel), units: 50))["error"]);
        // The ceasefire lasts 3600 seconds, which is 60 minutes. With the 3 already waited, 63
        // have passed, and raids are possible again.
        Wait(60);
        await SendAsync(Mira, MarchIntent.AttackPlayerRaid, Home(Joel), units: 50);
    }

    /// <summary>
    /// A march is bound to the player it was aimed at and not merely to the tile. If another city
    /// stands there on arrival, it turns back whole and reports a location mismatch.
    /// </summary>
    [Fact]
    public async Task Nobody_bears_a_raid_that_was_meant_for_whoever_lived_there_before()
    {
        (int X, int Y) tile = Home(Joel);
        await SendAsync(Mira, MarchIntent.AttackPlayerRaid, tile, units: 50);
        // Joel gives up the tile before the other city is put on it, so that the two do not share
        // it.
        Visit(Joel, player => player.GetHome()!.X += 10);
        Visit(PlayerTable.FirstServed, player => (player.GetHome()!.X, player.GetHome()!.Y) = tile);
        Wait(3);
        Assert.Equal((50, $"{(int)Error.LocationMismatch}"), Read(Mira, player => (
            (int)player.GetHome()!.GetTotalUnitCount(),
            player.notifications.Find(one => one["source"] == "interact_failed")?[NotificationWords.ErrorCode])));
        Assert.DoesNotContain(Read(PlayerTable.FirstServed, player => player.notifications), one => one["source"] == "attacked");
    }

    /// <summary>
    /// All 40 gatherers fall against 450 men, and half of 40 is 20. The number is checked in Joel's
    /// hospitals and in the report he gets, since the two could drift apart.
    /// </summary>
    [Fact]
    public async Task Half_of_those_who_fall_at_a_field_are_only_wounded()
    {
        (int X, int Y) field = Put("neutronium_meteor_1", Home(Mira).X + 3, Home(Mira).Y);
        // Joel's city is put three tiles beyond the field, which itself lies three tiles from
        // Mira's, so both marches have an equally short way.
        Visit(Joel, player =>
        {
            Build(player, "medicalbay");
            (player.GetHome()!.X, player.GetHome()!.Y) = (field.X + 3, field.Y);
        });
        Visit(Mira, player => player.GetHome()!.AddUnits(Unit.Create(Infantry, Mira, 450)));
        await SendAsync(Joel, MarchIntent.Gather, field, units: 40);
        Wait(2);
        await SendAsync(Mira, MarchIntent.AttackMarch, field, units: 450);
        Wait(15);
        Assert.Equal((20, 20), Read(Joel, player => (
            player.GetHome()!.structures.Where(one => one.IsHospital()).Sum(one => one.GetTotalUnitCount()),
            new AttackedNotification(player.notifications.Find(one => one["source"] == "attacked")!).CountWoundedDefenders())));
    }

    [Fact]
    public async Task Whoever_works_outside_reads_who_has_scouted_them()
    {
        (int X, int Y) field = Put("neutronium_meteor_1", Home(Joel).X - 3, Home(Joel).Y);
        Visit(Joel, player => Learn(player, "march_load_modifier", modifier: 20));
        // The scout can only find Joel's men while they stand at the field, so they go first and
        // get two minutes to arrive.
        await SendAsync(Joel, MarchIntent.Gather, field, units: 50);
        Wait(2);
        await SendAsync(Mira, MarchIntent.AttackScout, field);
        Wait(3);
        // Single fails on a missing report and on a second one alike. A tuple prints as, say, (5,
        // 7), and the text built from the two coordinates has the same form, so the strings can be
        // compared.
        Assert.Equal($"{field}", Read(Joel, player => player.notifications.Where(one => one["source"] == "scouted")
            .Select(one => $"({one["destination_x"]}, {one["destination_y"]})").Single()));
    }

    [Fact]
    public async Task Turrets_fire_at_attackers_also_when_nobody_else_is_at_home()
    {
        Visit(Joel, player =>
        {
            // With the troops gone, the 5 deaths expected below cannot be the work of defending
            // units.
            player.GetHome()!.units.Clear();
            Build(player, "turret");
        });
        await SendAsync(Mira, MarchIntent.AttackPlayerRaid, Home(Joel), units: 50);
        Wait(3);
        // The outcome is the attackers' victory although the report is Joel's: 50 men came, 5 died
        // under fire, and 45 return.
        Assert.Equal((CombatOutcome.VictoryAnnihilation, 50, 5), Read(Joel, player =>
        {
            var report = new AttackedNotification(player.notifications.Find(one => one["source"] == "attacked")!);
            return (report.outcome, report.cityAttack, report.combatResult.attacker.GetTotalDeaths());
        }));
        Assert.Equal(45, Read(Mira, player => player.GetHome()!.GetTotalUnitCount()));
    }

    /// <summary>
    /// Each reason already holds when the march is sent, so the reply itself carries the refusal
    /// and no time has to pass. Assist needs no preparation, because the two players share no
    /// alliance to begin with.
    /// </summary>
    [Theory]
    [InlineData(MarchIntent.AttackPlayerRaid, Error.TargetShielded)]
    [InlineData(MarchIntent.AttackScout, Error.TargetAntiScout)]
    [InlineData(MarchIntent.AttackPlayerDestroy, Error.TargetIsAlly)]
    [InlineData(MarchIntent.Assist, Error.TargetNotAlly)]
    [InlineData(MarchIntent.AttackPlayerRaid, Error.LocationMismatch)]
    [InlineData(MarchIntent.JoinRally, Error.LocationMismatch)]
    public async Task Whoever_marches_too_late_learns_what_has_changed(MarchIntent intent, Error reason)
    {
        (int X, int Y) target = Home(Joel);
        Visit(Joel, player =>
        {
            if (reason == Error.LocationMismatch)
                player.GetHome()!.X += 6;
            else if (reason == Error.TargetShielded)
                player.GetHome()!.ApplyShield(3600);
            else if (reason == Error.TargetAntiScout)
                player.GetHome()!.ApplyAntiScout(3600);
        });
        if (reason == Error.TargetIsAlly)
        {
            Visit(Mira, player => player.allianceUID.SetUniqueId(7000));
            Visit(Joel, player => player.allianceUID.SetUniqueId(7000));
        }

        JsonData reply = await MarchAsync(Mira, intent, target, units: intent == MarchIntent.AttackScout ? 0 : 10);
        Assert.Equal(reason, (Error)(int)reply["error"]);
    }

    [Theory]
    [InlineData(MarchIntent.AttackMarch, 10)]
    [InlineData(MarchIntent.AttackScout, 0)]
    public async Task Nobody_attacks_or_scouts_the_troops_of_an_ally(MarchIntent intent, int units)
    {
        (int, int) field = Put("farm_1", 105, 100);
        await SendAsync(Joel, MarchIntent.Gather, field, units: 50);
        // The gatherers need this minute to reach the field. Troops still on their way cannot be
        // attacked, and the reply would be a location mismatch instead.
        Wait(1);
        Join(Mira, 7000);
        Join(Joel, 7000);
        Assert.Equal(Error.TargetIsAlly, (Error)(int)(await MarchAsync(Mira, intent, field, units))["error"]);

        // They become allies while the march is on its way.
        Join(Joel, 8000);
        // With Joel in alliance 8000 the march may depart, and he is back in 7000 before it
        // arrives. The refusal then comes as a notification that holds the number of the error,
        // not as a reply.
        await SendAsync(Mira, intent, field, units);
        Join(Joel, 7000);
        Wait(2);
        Assert.Equal($"{(int)Error.TargetIsAlly}",
            Read(Mira, player => player.notifications.Find(one => one["source"] == "interact_failed")?[NotificationWords.ErrorCode]));

        void Join(long uid, long alliance) => Visit(uid, player => player.allianceUID.SetUniqueId(alliance));
    }

    /// <summary>Nobody would warn them, as they are not there yet.</summary>
    [Fact]
    public async Task Nobody_lies_in_wait_for_troops_that_are_on_their_way()
    {
        (int X, int Y) field = Put("farm_1", 105, 100);
        await SendAsync(Joel, MarchIntent.Gather, field, units: 50);
        // For an attacker the field is empty until Joel's men stand on it: the same march is
        // refused now and accepted a minute later, when Joel can be warned of it.
        Assert.Equal(Error.LocationMismatch, (Error)(int)(await MarchAsync(Mira, MarchIntent.AttackMarch, field, units: 50))["error"]);
        Wait(1);
        await SendAsync(Mira, MarchIntent.AttackMarch, field, units: 50);
        Assert.Contains("incoming_march", Read(Joel, player => player.notifications.ConvertAll(one => one["source"])));
    }

    [Fact]
    public async Task Allies_who_strike_gatherers_at_the_same_time_do_not_meet_each_other()
    {
        const long enemy = PlayerTable.FirstServed + 1;
        (int X, int Y) field = Put("farm_1", 105, 100);
        Visit(enemy, player => (player.GetHome()!.X, player.GetHome()!.Y) = (field.X, field.Y + 5));
        // The assertion makes sure that the enemy really sets out, since without troops at the
        // field there would be nobody to strike.
        Server.Change(store =>
            Assert.True(NeighbourMarch.Send(Server.World, store, enemy, field, MarchIntent.Gather, home => home.GetTotalUnitPower())));
        Wait(2);
        Visit(Mira, player => player.allianceUID.SetUniqueId(7000));
        Visit(Joel, player => player.allianceUID.SetUniqueId(7000));
        await SendAsync(Joel, MarchIntent.AttackMarch, field, units: 10);
        // The clock moves to the very second of Joel's arrival. A wait of whole minutes could let
        // his fight end before Mira even sets out.
        Clock.Advance(TimeSpan.FromSeconds(Read(Joel, player => player.marches.Single().GetStageTimeRemaining())));
        await SendAsync(Mira, MarchIntent.AttackMarch, field, units: 10);
        // She is there before his fight is over.
        Visit(Mira, player => player.marches.Single().StageCompleteTime = TimerManager.GetServerTimeSeconds() + 1);
        Wait(1);
        // Each needs a report of a fight. Had one of them met the other's troops at the field, the
        // attack would have been turned away as one on an ally.
        Assert.All([Mira, Joel],
            uid => Assert.True(Read(uid, player => player.notifications.Exists(one => one["source"] == "interact_attack_march"))));
    }

    [Fact]
    public async Task A_city_that_is_broken_moves_away_under_a_shield()
    {
        (int, int) before = Home(Joel);
        // AdjustHealth adds a difference, so this leaves the city at 10 whatever it had before:
        // from 1,000 it would add -990. So little is left that one attack breaks the city.
        Visit(Joel, player => player.GetHome()!.AdjustHealth(10 - player.GetHome()!.Health));
        await SendAsync(Mira, MarchIntent.AttackPlayerDestroy, before, units: 50, hero: true);
        Visit(Joel, player => player.GetHome()!.units.Clear());
        Wait(3);
        Assert.NotEqual(before, Home(Joel));
        Assert.True(Read(Joel, player => player.GetHome()!.HasShield() && player.GetHome()!.Health == player.GetHome()!.MaxHealth));
        // The map has its own entry for the tile, apart from the coordinates of the city, so the
        // old entry has to be gone as well.
        OnMap(map => Assert.Null(map.At(Realms.Home, before.Item1, before.Item2)));
    }

    /// <summary>
    /// Follows one landmark through its holders: Mira takes it, Joel takes it from her, and he
    /// gives it up by moving away. While it is held, the holder's city stands on its tile in its
    /// place and has its bonus.
    /// </summary>
    [Fact]
    public async Task A_home_moves_to_a_landmark_until_another_takes_it()
    {
        (int X, int Y) tile = WeakenLandmark();
        // The hero is raised to level 60 for this fight and loses all experience after it, so that
        // Joel can beat Mira later.
        Visit(Mira, player => player.GetHero()!.SetXpWithoutLevelUp(player.GetHero()!.GetLevelXp(60)));
        await SendAsync(Mira, MarchIntent.AttackNpcCapturable, tile, units: 50, hero: true);
        Wait(10);
        Assert.Equal((tile, Landmark), (Home(Mira), Read(Mira, player => player.GetHome()!.Capturable)));
        Assert.Null(Find(tile));
        Assert.Equal(0.05, Read(Mira, Bonus));

        Visit(Mira, player =>
        {
            player.GetHome()!.units.Clear();
            player.GetHero()!.SetXpWithoutLevelUp(0);
        });
        Visit(Joel, player =>
        {
            City home = player.GetHome()!;
            // Together with his first 50 men these make the 200 whom Joel sends.
            home.AddUnits(Unit.Create(Infantry, Joel, 150));
            (home.X, home.Y) = (tile.X + 6, tile.Y);
        });
        await SendAsync(Joel, MarchIntent.AttackPlayerDestroy, tile, units: 200, hero: true);
        // One point of health is left, so the fight on arrival breaks Mira's city and drives it
        // off the tile.
        Visit(Mira, player => player.GetHome()!.AdjustHealth(1 - player.GetHome()!.Health));
        Wait(3);
        Assert.Equal((tile, Landmark), (Home(Joel), Read(Joel, player => player.GetHome()!.Capturable)));
        Assert.NotEqual(tile, Home(Mira));
        Assert.Null(Read(Mira, player => player.GetHome()!.Capturable));
        Assert.Null(Find(tile));
        Assert.Equal((0, 0.05), (Read(Mira, Bonus), Read(Joel, Bonus)));
        JsonData landmarks = (await CallAsync(Mira, $"/realm/capturable?realm_uid={Realms.Home}"))["data"]!;
        Assert.Equal(Joel, (long)Assert.Single(landmarks["players"]!.Items)![WireWords.Uid]);

        Visit(Joel, player => player.Inventory.AddItem(UseRandomTeleportTask.ItemSubtype, 1, ignoreMax: true));
        await CallAsync(Joel,
            $"/city/item?city_uid={Read(Joel, player => player.GetHome()!.GetUniqueId())}&item_subtype={UseRandomTeleportTask.ItemSubtype}");
        IEnumerable<JsonData> said = Server.Change(store =>
            ChatRooms.Poll(store, ChatRooms.OfRealm(Realms.Home), lastId: 0, limit: 100))["chat"]!.Items
            .Where(line => (int)line!["display"] == (int)ChatDisplayType.System).Select(line => JsonData.Parse((string)line!["content"])!);
        // A landmark that changes hands brings one message, which names the loser and then the
        // taker; there is no second one for Joel's gain. Where no other player took part, the last
        // value is -1.
        Assert.Equal(
            [("capturable_taken", Mira, -1), ("capturable_lost", Mira, Joel), ("capturable_abdicated", Joel, -1)],
            said.Select(one => ((string)one["source"], (long)one["player_uid"], one["march_player_uid"].GetLong(warn: false))));

        // Without a landmark there are no such buffs, and a sum over nothing is 0, the value
        // expected of Mira after her loss.
        static double Bonus(Player player) => player.BuffManager.GetValidBuffsBySource(BuffSourceType.Capturable).Sum(one => one.Modifier);
    }

    [Fact]
    public async Task Scouts_tell_what_they_have_learned_to_see_and_are_seen()
    {
        await SendAsync(Mira, MarchIntent.AttackScout, Home(Joel));
        Wait(3);
        Notification report = Read(Mira, player => player.notifications.Find(one => one["source"] == "interact_scout")!);
        // Mira has learned nothing about scouting here, so she gets an estimate of Joel's 50 men,
        // while the exact total is missing and reads as null.
        Assert.Equal(("2", "50", null), (report["target_owner_uid"], report["estimate_total_units"], report["total_units"]));
        Assert.Contains(Read(Joel, player => player.notifications), one => one["source"] == "scouted");
    }
}
