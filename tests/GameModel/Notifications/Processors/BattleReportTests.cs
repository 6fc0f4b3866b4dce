/*
 * Sends battle news to a player with 100 troopers, 100 food and a hero, and checks what is left of
 * marches, city, goods and counters. Most tests send or create a march, push one report and
 * compare the result with plain arithmetic on the starting numbers. By describes a march of the
 * player, Against an enemy on the way to the player's city, and both are completed with the
 * outcome and the troops of the test. Where a city moves, the report only prepares this, and a
 * later player_teleport event carries it out.
 */
namespace Solvane.GameModel.Tests;

/// <summary>What the server tells of battles. The player is 7 and lives at (10, 10); Mira is 20 and lives at (20, 12).</summary>
public sealed class BattleReportTests : IDisposable
{
    /// <summary>
    /// Each structure has a part in the results: the hero starts in the commandpost, the wounded go
    /// to the medicalbay, allied troops stand in the securitystation, the farm holds 30 food to
    /// steal, and captives go to the hostilecontainment.
    /// </summary>
    private const string Structures = """
        { "subtype": "commandpost", "uid": 11, "level": 1, "heroes": [{ "subtype": "general", "uid": 70, "ownerUid": 7 }] },
        { "subtype": "medicalbay", "uid": 12, "level": 1 }, { "subtype": "securitystation", "uid": 13, "level": 1 },
        { "subtype": "hydroponicfarm", "uid": 14, "level": 1, "currencies": [{ "subtype": "currency4", "quantity": 30 }] },
        { "subtype": "hostilecontainment", "uid": 15, "level": 1 }
        """;

    /// <summary>
    /// The purse of 100 is the food that game.Food() starts from, and the shield of 600 seconds is
    /// what the test of the destroyed home counts down from.
    /// </summary>
    private readonly TestSession game = SmallWorld.Open(
        Structures, "\"home_realm\": 3, \"_challenges\": {}, " + SmallCity.Purse(100), """{ "game": { "random_teleport_shield": 600 } }""");

    private readonly Pushes pushes;

    public BattleReportTests() => pushes = new Pushes(game);

    private Player Own => game.Player;

    private City Home => game.Home();

    private long Wounded => game.Structure("medicalbay").GetTotalUnitCount();

    /// <summary>
    /// The pushes work on the session, so they go first.
    /// </summary>
    public void Dispose()
    {
        pushes.Dispose();
        game.Dispose();
    }

    /// <summary>The attacker's view decides who has won, whoever reads the report.</summary>
    [Theory]
    [InlineData(CombatOutcome.VictoryPower, "victories", "losses")]
    [InlineData(CombatOutcome.VictoryAnnihilation, "victories", "losses")]
    [InlineData(CombatOutcome.DefeatPower, "losses", "victories")]
    [InlineData(CombatOutcome.DrawPower, "draws", "draws")]
    public void A_battle_counts_for_both_sides(CombatOutcome outcome, string attacker, string defender)
    {
        March march = game.Send(MarchIntent.AttackPlayerRaid, 20, 12, units: 10);
        Push("interact_attack_city", $"{By(march)} outcome={(int)outcome} attacker_unit_trooper_7=10");
        Assert.Equal(1, Own.GetCounterQuantity("player_combat_" + attacker));
        // Has to be read after the first battle: a draw counts under the same name for both sides,
        // so the second one brings it from 1 to 2.
        long before = Own.GetCounterQuantity("player_combat_" + defender);

        Push("attacked", $"{Against()} outcome={(int)outcome} attacker_unit_trooper_20=10");
        Assert.Equal(before + 1, Own.GetCounterQuantity("player_combat_" + defender));
    }

    [Fact]
    public void Who_wins_comes_home_with_the_loot_and_without_the_dead()
    {
        March march = game.Send(MarchIntent.AttackPlayerRaid, 20, 12, units: 40);
        long power = Own.Power;
        // Of the 40 troopers 10 are dead, and 4 of these are saved, so the march keeps 30 and the
        // hospital gets 4. The saved ones do not return to the march.
        Push("interact_attack_city", $"""
            {By(march)} outcome=4 currency_currency4=25 saved_attacker_unit_trooper=4
            attacker_unit_trooper_7=40 dead_attacker_unit_trooper_7=10 defender_unit_trooper_20=30 dead_defender_unit_trooper_20=12
            """);

        Assert.Equal((MarchStage.Returning, 30, 4), (march.Stage, march.GetTotalUnitCount(), Wounded));
        // All 10 dead cost power, 2 each, even the 4 in the hospital. The enemy's 12 dead count
        // both as units and as 24 power.
        Assert.Equal((power - 20, 12), (Own.Power, Own.GetCounterQuantity("infantry_t1_killed")));
        Assert.Equal((12, 24), (Own.GetCounterQuantity("units_killed"), Own.GetCounterQuantity("units_power_killed")));
        Push("return", $"{By(march)} unit_trooper=30 currency_currency4=25");
        // 60 stayed at home and 30 return, which makes 90. The loot is paid once, on the return:
        // 100 + 25 = 125.
        Assert.Equal((90, 125), (Home.GetUnitCountByUnit("trooper"), game.Food()));
        Assert.Empty(game.Log);
    }

    [Fact]
    public void News_of_a_later_server_in_the_inbox_keeps_no_march_from_coming_home()
    {
        // Puts an entry of a kind the client does not know into the inbox before the battle.
        // Handling the report must get past it, or the march would never turn back.
        Own.notifications.Add(Inbox.Entry("misc gossip"));
        March march = game.Send(MarchIntent.AttackPlayerRaid, 20, 12, units: 40);
        Push("interact_attack_city", $"{By(march)} outcome=4 attacker_unit_trooper_7=40");
        Assert.Equal(MarchStage.Returning, march.Stage);
    }

    [Theory]
    [InlineData("interact_attack_city")]
    [InlineData("interact_attack_march")]
    [InlineData("interact_attack_npc")]
    [InlineData("interact_attack_territory_node")]
    public void Of_an_army_that_is_wiped_out_nobody_comes_home(string source)
    {
        March march = game.Send(MarchIntent.AttackPlayerDestroy, 20, 12, units: 40);
        // All 40 die, so the march has to vanish at once, as no return will follow for it. The 60
        // that were left at home remain.
        Push(source, $"{By(march)} subtype=camp outcome=2 attacker_unit_trooper_7=40 dead_attacker_unit_trooper_7=40");

        Assert.Empty(Own.marches);
        Assert.Equal(60, Home.GetUnitCountByUnit("trooper"));
    }

    [Fact]
    public void Who_leads_a_rally_without_troops_of_their_own_loses_those_of_others_and_counts_the_enemys()
    {
        March march = March.Create(Home, Own, 20, 12, MarchIntent.Rally);
        // The march is built by hand because all its troops belong to 21. The dead are looked up
        // by the owner in the key, so the entry ending in 21 has to reach this group.
        march.AddUnitGroups([new UnitGroup { Owner = 21, units = { Unit.Create("trooper", 21, 40)! } }]);
        Own.AddMarch(march);
        Push("interact_rally", $"""
            {By(march)} outcome=4 attacker_unit_trooper_21=40 dead_attacker_unit_trooper_21=10
            defender_unit_trooper_20=30 dead_defender_unit_trooper_20=12
            """);
        // The kills count for the leader, although none of the troops is the leader's own.
        Assert.Equal((30, 12), (march.GetTotalUnitCount(), Own.GetCounterQuantity("units_killed")));
    }

    /// <summary>Troops that only the hospital's count names are no reason to send the others away.</summary>
    [Fact]
    public void A_march_keeps_its_troops_when_others_were_in_the_battle()
    {
        March march = game.Send(MarchIntent.AttackNpc, 20, 12, units: 40);
        // The report names 5 troopers of 21 that the march does not have. They must be passed
        // over, and only the one dead of player 7 is taken off: 40 - 1 = 39.
        Push("interact_attack_npc", $"""
            {By(march)} subtype=camp outcome=4 attacker_unit_trooper_21=5 attacker_unit_trooper_7=40 dead_attacker_unit_trooper_7=1
            """);
        Assert.Equal(39, march.GetTotalUnitCount());
    }

    [Fact]
    public void An_attacked_city_loses_troops_goods_and_health()
    {
        game.Structure("securitystation").AddUnit(Unit.Create("trooper", 21, 20)!);
        // The prefix tells where goods are taken from: structure_currency empties the farm, 30 -
        // 10 = 20, and player_currency the purse, 100 - 40 = 60. The dead are split by owner in
        // the same way: 100 - 30 of the player and 20 - 8 of the ally in the securitystation.
        Push("attacked", $"""
            {Against()} outcome=4 city_subtype=home city_life_remaining=4000 structure_currency_currency4=10 player_currency_currency4=40
            saved_defender_unit_trooper=5
            defender_unit_trooper_7=100 dead_defender_unit_trooper_7=30 defender_unit_trooper_21=20 dead_defender_unit_trooper_21=8
            """);

        Assert.Equal((70, 5, 12), (Home.GetUnitCountByUnit("trooper"), Wounded, game.Structure("securitystation").GetTotalUnitCount()));
        Assert.Equal((60, 20, 4000), (game.Food(), game.Structure("hydroponicfarm").CurrencySet.Quantity("currency4"), Home.Health));
        Assert.Empty(game.Log);
    }

    [Fact]
    public void An_outpost_is_robbed_before_it_falls()
    {
        var outpost = new City("city", City.OutpostSubtype) { X = 30, Y = 30 };
        Own.AddCity(outpost);
        outpost.AddStructure((Structure)game.Read<StructureMold>(
            """{ "subtype": "hydroponicfarm", "uid": 16, "level": 1, "currencies": [{ "subtype": "currency4", "quantity": 30 }] }"""));
        // Against() is of no use here, since it leads to the home at (10, 10) and this attack is
        // on the outpost at (30, 30).
        Push("attacked", """
            id=1 owner_uid=20 target_owner_uid=7 intent=15 start_x=20 start_y=12 destination_x=30 destination_y=30
            outcome=1 city_subtype=outpost city_life_remaining=0 structure_currency_currency4=10
            """);

        Assert.DoesNotContain(outpost, Own.cities);
        // Goods are taken from the structures of a city that is lost by the same report, so the
        // robbery has to come before the removal. A step that misses the city would leave a
        // message.
        Assert.Empty(game.Log);
    }

    /// <summary>The shield lasts ten minutes from the battle on, whenever the client hears of it.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(400)]
    public void A_destroyed_home_rises_elsewhere_behind_a_shield(int late)
    {
        Home.Health = 10;
        March march = game.Send(MarchIntent.Gather, 20, 12, units: 10);
        // The last argument is how many seconds late the news arrives. With 400, only 600 - 400 =
        // 200 seconds of the shield are left.
        pushes.Notify(
            "march", "attacked",
            $"{Against()} outcome=1 city_subtype=home city_life_remaining=0 city_teleport_x=40 city_teleport_y=50", late);

        Assert.Equal((5000, game.Now + 600 - late, true), (Home.Health, Home.ShieldExpireTime, Home.Teleporting));
        // The city has not moved yet, it only knows where it will go. The gathering march turns
        // back, though it had no part in the battle.
        Assert.Equal((40, 50, MarchStage.Returning), (Home.TeleportX, Home.TeleportY, march.Stage));
        // This event completes the move; until then X and Y are the old ones.
        pushes.Event("player_teleport", """{ "realm_uid": 3, "x": 40, "y": 50 }""");
        Assert.Equal((40, 50), (Home.X, Home.Y));
    }

    [Theory]
    [InlineData(MarchIntent.AttackMarch, CombatOutcome.VictoryAnnihilation, null)]
    [InlineData(MarchIntent.AttackMarch, CombatOutcome.VictoryPower, MarchStage.Returning)]
    [InlineData(MarchIntent.Rally, CombatOutcome.DefeatPower, MarchStage.Interacting)]
    public void A_march_that_is_surprised_at_its_work_stays_flees_or_dies(MarchIntent attack, CombatOutcome outcome, MarchStage? stage)
    {
        // The march has to be at work when it is hit, because staying in that stage is one of the
        // three possible ends. All three lose the same 15 of 40.
        March march = game.Send(MarchIntent.Gather, 20, 12, units: 40);
        march.SetInteracting(game.Now, game.Now + 100);
        Push("attacked", $"""
            id=1 owner_uid=20 target_owner_uid=7 target_march_id={march.Id} intent={(int)attack} original_intent=8 destination_x=20 destination_y=12
            outcome={(int)outcome} target_stage_start_ts=5 target_stage_complete_ts=9999999999
            defender_unit_trooper_7=40 dead_defender_unit_trooper_7=15
            """);

        // Null means that the march is gone. The object itself still shows its 25 troops below,
        // although the player no longer has it.
        Assert.Equal(stage, Own.marches.SingleOrDefault()?.Stage);
        // Only a march that stays takes over the end of its stage from target_stage_complete_ts.
        Assert.Equal(stage == MarchStage.Interacting ? 9999999999 : march.StageCompleteTime, march.StageCompleteTime);
        Assert.Equal(25, march.GetTotalUnitCount());
        Assert.Empty(game.Log);
    }

    [Fact]
    public void A_captured_hero_is_held_until_the_captor_lets_it_go()
    {
        Hero hero = Own.GetHero()!;
        Push("attacked", $"""
            {Against()} owner_name=Mira outcome=1 captured_hero_uid=70 captured_hero_name=Rex captured_hero_xp=0 captured_hero_icon=1
            captured_hero_city_x=20 captured_hero_city_y=12
            """);
        Assert.Null(Own.GetHero());
        // The hero is the same object as before, now kept among the captured, and is due back
        // after 172800 seconds, which is 48 hours.
        Assert.Equal((hero, game.Now + 172800), (Own.GetHeroCapturedByEnemy(), hero.ReturnTime));

        // The release creates a march of the player's own. It gives no name, so "Mira" has to come
        // from the owner_name remembered at the capture.
        Push("hero_released", "id=0 intent=11 owner_uid=7 start_x=10 start_y=10 destination_x=20 destination_y=12");
        March march = Own.marches.Single();
        Assert.Equal((hero, "Mira", null), (march.Hero, march.DestinationName, Own.NetworkCapturedHeroes));
        Assert.False(hero.IsAway());
        // The hero is back in the commandpost only when this march returns.
        Push("return", By(march));
        Assert.Same(hero, game.Structure("commandpost").GetHero());
    }

    /// <summary>The hero that comes back is the one that was taken, with all it has learnt.</summary>
    [Theory]
    [InlineData(CombatOutcome.VictoryAnnihilation)]
    [InlineData(CombatOutcome.VictoryPower)]
    public void A_hero_is_taken_out_of_a_march(CombatOutcome outcome)
    {
        Hero hero = Own.GetHero()!;
        // The march carries the hero and no troops, so the report has to find the hero in the
        // march and not at home.
        March march = March.Create(Home, Own, 20, 12, MarchIntent.Contest);
        march.Hero = hero;
        Own.AddMarch(march);
        Push("attacked", $"""
            id=1 owner_uid=20 target_owner_uid=7 target_march_id={march.Id} intent=1 original_intent=9 destination_x=20 destination_y=12
            outcome={(int)outcome} captured_hero_uid=70 captured_hero_name=Rex captured_hero_xp=0 captured_hero_icon=1
            """);

        // The report describes the hero only by uid, name, xp and icon. Comparing with the object
        // from the start shows that it was moved and not built anew from these.
        Assert.Equal((hero, null, null), (Own.GetHeroCapturedByEnemy(), march.Hero, Own.GetHero()));
        Assert.Empty(game.Log);
    }

    [Fact]
    public void Heroes_fall_are_taken_prisoner_and_are_freed()
    {
        // A health of 0 sends the hero from the commandpost to the medicalbay, without any
        // capture.
        Push("attacked", $"""
            {Against()} outcome=4 defender_hero_uid=70 defender_hero_name=Rex defender_hero_xp=0 defender_hero_icon=1 defender_hero_health=0
            defender_unit_trooper_7=100
            """);
        Assert.Equal(70, game.Structure("medicalbay").GetHero()!.UniqueIdObject.GetUniqueId());

        March march = game.Send(MarchIntent.AttackPlayerCapture, 20, 12, units: 40);
        Push("interact_attack_city", $"""
            {By(march)} target_owner_name=Mira target_alliance_uid=5 target_alliance_tag=RED outcome=1 attacker_unit_trooper_7=40
            captured_hero_uid=80 captured_hero_name=Vex captured_hero_xp=0 captured_hero_icon=1
            """);
        Hero captive = game.Structure("hostilecontainment").GetHero()!;
        // The captive's owner is taken from the target of the march, since the captured_hero keys
        // tell nothing about it.
        Assert.Equal(("Mira", 5, "RED"), (captive.NetworkOwnerName, captive.NetworkOwnerAllianceUID, captive.NetworkOwnerAllianceTag));

        // The uid of the rescued hero is part of the key, here 80, which is how it is matched with
        // the captive.
        Push("attacked", $"{Against()} outcome=4 defender_unit_trooper_7=60 rescued_hero_name_80=Vex rescued_hero_owner_uid_80=20");
        Assert.Null(game.Structure("hostilecontainment").GetHero());
    }

    /// <summary>The camp itself gives 100, what is found there 10 or 1 each time, and going there costs 5.</summary>
    [Theory]
    [InlineData(CombatOutcome.VictoryAnnihilation, false, 95 + 100 + 20 + 3, 1)]
    [InlineData(CombatOutcome.VictoryPower, false, 95 + 20, 1)]
    [InlineData(CombatOutcome.VictoryAnnihilation, true, 95, 0)]
    public void Locations_pay_for_their_defeat(CombatOutcome outcome, bool surrender, long food, int defeated)
    {
        game.Place("""{ "subtype": "camp", "uid": 9 }""", 20, 12);
        March march = game.Send(MarchIntent.AttackNpc, 20, 12, units: 40);
        // Two of "many" at 10 are found after any fight that is won; three of "few" at 1 and the
        // camp's own 100 need annihilation. That gives 95 + 100 + 20 + 3 = 218, or 95 + 20 = 115
        // otherwise, and a surrender pays nothing.
        Push("interact_attack_npc", $"""
            {By(march)} subtype=camp outcome={(int)outcome} surrender={(surrender ? 1 : 0)} attacker_unit_trooper_7=40
            randomreward_subtype=many randomreward_quantity=2 annihilate_subtype=few annihilate_quantity=3
            """);

        Assert.Equal((food, defeated), (game.Food(), Own.GetCounterQuantity("defeated_locations_swarm")));
        // The camp leaves the map after annihilation, even if it surrendered; a win by power
        // leaves it standing.
        Assert.Equal(outcome == CombatOutcome.VictoryAnnihilation, game.Grid().GetLocationAt(20, 12) == null);
        // A surrender is no battle won, so the counter stays at 0.
        Assert.Equal(surrender ? 0 : 1, Own.GetCounterQuantity("npc_combat_victories"));
    }

    /// <summary>Guests of a realm can only burn its landmarks.</summary>
    [Theory]
    [InlineData(3, "brenholt")]
    [InlineData(4, null)]
    public void Whoever_takes_a_landmark_moves_there(long homeRealm, string? held)
    {
        game.Services.AddService(new PlayerService());
        Own.HomeRealm = homeRealm;
        Location landmark = game.Place("""{ "subtype": "brenholt", "uid": 9 }""", 30, 30);
        March march = game.Send(MarchIntent.AttackNpcCapturable, 30, 30, units: 40);
        Push("interact_attack_npc", $"{By(march)} subtype=brenholt outcome=1 attacker_unit_trooper_7=40");

        Assert.Equal((held, held != null), (Home.Capturable, Home.Teleporting));
        // The guest's case: the landmark is locked for 1800 seconds and the army marches home.
        if (held == null)
        {
            Assert.Equal((game.Now + 1800, MarchStage.Returning), (landmark.LockTime, march.Stage));
            return;
        }

        // The owner's case: the home is sent to the landmark, and the march ends there instead of
        // returning.
        Assert.Equal((1250, 2, 30, "brenholt"), (Home.Health, Home.Activates, Home.TeleportX, Home.TeleportCapturable));
        Assert.Empty(Own.marches);
        Assert.Contains(game.Raised, one => one.Arguments[0] is LandmarkEventArgs { eventType: LandmarkEventType.Conquered });
        // The move is confirmed with the landmark's name, so the city keeps it. The next event has
        // no such name, and the city has to give the landmark up.
        pushes.Event("player_teleport", """{ "realm_uid": 3, "x": 30, "y": 30, "capturable": "brenholt" }""");
        Assert.Equal(("brenholt", 30), (Home.Capturable, Home.X));
        pushes.Event("player_teleport", """{ "realm_uid": 3, "x": 10, "y": 10 }""");
        Assert.Null(Home.Capturable);
    }

    private void Push(string source, string data) => pushes.Notify("march", source, data);

    /// <summary>
    /// Id, intent and destination are read from the march, so the report fits one that the player
    /// really has. The pairs may be split by a line break as well as by a space.
    /// </summary>
    private static string By(March march) => $"""
        id={march.Id} owner_uid=7 intent={(int)march.Intent} start_x=10 start_y=10 target_owner_uid=20
        destination_x={march.DestinationX} destination_y={march.DestinationY}
        """;

    /// <summary>
    /// The same roles turned round: Mira's march 1 comes from (20, 12) to the player's home. No
    /// march of the player is named, so the report falls on the city.
    /// </summary>
    private static string Against() =>
        "id=1 owner_uid=20 target_owner_uid=7 intent=2 start_x=20 start_y=12 destination_x=10 destination_y=10";
}
