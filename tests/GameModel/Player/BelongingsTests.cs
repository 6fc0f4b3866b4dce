/*
 * Checks where a player's belongings are and where they go: heroes between city, march, hospital
 * and captivity, cities and dropships by number, troops in rallies and with allies, and attacks
 * under a shield. Each test builds its own small session from JSON fragments, calls the model
 * directly and compares state, log and raised events. Reading the log or the raised events empties
 * them, so some tests read them once beforehand to drop what the set-up caused.
 */
using static Solvane.GameModel.Data.HeroLocationType;

namespace Solvane.GameModel.Tests;

/// <summary>A player's cities, heroes, marches, dropships and troops with allies.</summary>
public class BelongingsTests
{
    private const string General = """ [{ "subtype": "general" }] """;

    /// <summary>
    /// An empty structure together with stage -1 puts the hero nowhere at home or on a march, which
    /// counts as captured. Only a march at stage 1 makes the hero deployed; at stage 0 the hero is
    /// on the march but not deployed yet.
    /// </summary>
    [Theory]
    [InlineData("commandpost", -1, PrimaryHeroStructure, true, true, false)]
    [InlineData("medicalbay", -1, Hospital, true, false, false)]
    [InlineData("", 0, HeroLocationType.March, true, true, false)]
    [InlineData("", 1, HeroLocationType.March, true, true, true)]
    [InlineData("", -1, Captured, false, true, false)]
    public void A_hero_is_in_one_place(string structure, int stage, HeroLocationType place, bool isThere, bool isAlive, bool isDeployed)
    {
        using TestSession game = SmallCity.Open(
            string.Join(',', new[] { "commandpost", "medicalbay" }.Select(one =>
                $$"""{ "subtype": "{{one}}", "level": 1, "heroes": {{(one == structure ? General : "[]")}} }""")),
            player: stage < 0 ? "" : $$""" "marches": [{ "id": 1, "stage": {{stage}}, "hero": { "subtype": "general" } }] """);
        Player player = game.Player;

        Assert.Equal((place, isThere), (player.GetHeroLocation(), player.GetHero() != null));
        // GetHeroAlive needs both: in the hospital the hero is there but not alive, in captivity
        // alive but not there, and both give null.
        Assert.Equal((isAlive, isThere && isAlive), (player.IsHeroAlive(), player.GetHeroAlive() != null));
        Assert.Equal(isDeployed, player.GetDeployedHero() != null);
    }

    [Theory]
    [InlineData(Hospital)]
    [InlineData(Captured)]
    public void A_hero_who_cannot_fight_learns_from_rewards_as_well(HeroLocationType place)
    {
        // The hero is put in exactly one place, either in the hospital's list or among those held
        // by others.
        string hero = place == Hospital ? General : "[]", held = $$""" "_heroes": [{ "heroes": {{General}} }] """;
        using TestSession game = SmallCity.Open($$"""{ "subtype": "medicalbay", "level": 1, "heroes": {{hero}} }""",
            player: place == Captured ? held : "");
        game.Player.Controller = new CorePlayerController();
        game.Player.Controller.GrantReward(new Reward("reward", "lesson") { HeroXpGain = 10 }, RewardSource.Objective);
        // FindHero is asked because GetHero gives null for a captured hero.
        Assert.Equal(10, game.Player.FindHero()!.Xp);
    }

    [Fact]
    public void Each_hospital_has_a_bed_for_one_fallen_hero_and_the_prison_room_for_all()
    {
        using TestSession game = SmallCity.Open("""
            { "subtype": "medicalbay", "uid": 11, "level": 1 }, { "subtype": "hostilecontainment", "uid": 12, "level": 1 }
            """);
        City city = game.Home();
        Hero[] heroes = [.. Enumerable.Range(1, 4)
            .Select(uid => (Hero)game.Read<HeroMold>($$"""{ "subtype": "general", "uid": {{uid}} }"""))];

        // The only medical bay takes the first hero. The second finds no free bed, so there is one
        // warning and just one Died event for two calls.
        city.AddDeadHero(heroes[0]);
        city.AddDeadHero(heroes[1]);
        city.AddCapturedHero(heroes[2]);
        city.AddCapturedHero(heroes[3]);

        Assert.Equal([(11, heroes[0])], game.Structure("medicalbay").heroes.Select(one => ((int)one.StructureUid, one)));
        Assert.Equal([heroes[2], heroes[3]], game.Player.GetCapturedHeroes());
        Assert.Equal(game.Now + Hero.HeroCaptureTime, heroes[2].ReturnTime);
        // Releasing a prisoner raises no event, as the three expected at the end all come from the
        // adding.
        city.RemoveCapturedHero(heroes[2]);
        Assert.Equal([heroes[3]], game.Player.GetCapturedHeroes(city)!);
        Assert.Equal(["W Player does not have a medical bay?"], game.Log);
        Assert.Equal(
            [HeroEventType.Died, HeroEventType.ImprisonedEnemyHero, HeroEventType.ImprisonedEnemyHero],
            game.Raised.Select(one => ((HeroEventArgs)one.Arguments[0]!).EventType));
    }

    /// <summary>
    /// The first gap counts, not the highest number plus one: 1, 2 and 4 give 3. Numbering starts
    /// at 1 when there are no cities.
    /// </summary>
    [Theory]
    [InlineData("1 2 4", 3)]
    [InlineData("1 2 3", 4)]
    [InlineData("", 1)]
    public void A_new_city_gets_the_lowest_free_number(string taken, int next)
    {
        var player = new Player("player", "player");
        foreach (string tag in taken.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            player.AddCity(new City("city", City.OutpostSubtype) { Tag = int.Parse(tag) });

        Assert.Equal(next, player.GetNextCityTag());
    }

    [Fact]
    public void A_dropship_too_many_waits_until_there_is_room()
    {
        // There is room for one carrier, and the last number is negative. It is first corrected to
        // 0, with an error in the log, so the first carrier gets number 1.
        using var game = new TestSession(
            """{ "carrier": { "_subtypes": { "hawk": {} } } }""", """{ "carrier_limit": 1, "last_carrier_id": -4 }""");
        var hawk = (Carrier)game.ServerMolds.GetMold<CarrierMold>("hawk")!;

        game.Player.AddCarrier(hawk);
        // A different level makes the second carrier recognisable in the overflow.
        hawk.Level = 3;
        game.Player.AddCarrier(hawk);

        Assert.Equal((1, 1), (game.Player.marchCarriers.Single().Id, game.Player.LastCarrierId));
        // The waiting carrier has no number yet, and LastCarrierId stays at 1 until it gets a
        // place.
        Assert.Equal((0, 3), (game.Player.CarrierOverflow!.Id, game.Player.CarrierOverflow.Level));
        Assert.Equal(CarrierEventType.Overflow, ((CarrierEventArgs)Assert.Single(game.Raised).Arguments[0]!).EventType);
        Assert.Equal(["E Corrected LastCarrierId to 0"], game.Log);
    }

    /// <summary>Three wait in an ally's rally and five in the player's own, which the move of the city calls off.</summary>
    [Theory]
    [InlineData(true, 5)]
    [InlineData(false, 8)]
    public void Troops_of_rallies_come_home_when_the_city_moves(bool ignoreRallies, long atHome)
    {
        using TestSession game = SmallCity.Open("""
            { "subtype": "war_room", "level": 1, "rally_capacity": 50 }, { "subtype": "securitystation", "level": 1, "units": [{ "subtype": "trooper", "quantity": 9 }] }
            """);
        // At home are counted the 5 from the player's own rally and, unless rallies are ignored,
        // the 3 from the ally's: 5 or 8. The 9 in the security station and the 1 with player 20
        // leave their places but do not add to this total.
        Player player = game.Player;
        var group = new UnitGroup { Owner = player.UniqueId };
        group.AddUnit(Unit.Create("trooper", player.UniqueId, 3)!);
        player.AddRalliedUnits(20, 1, 1, group);
        game.Structure("war_room").AddUnitGroups(player.UniqueId, 1, [Unit.Create("trooper", player.UniqueId, 5)!]);
        player.AddStationedUnits(StationedUnits.Create(1, 1, 20, "Mira", 1, [Unit.Create("trooper", player.UniqueId, 1)!]));
        // With this set, the war room is emptied in both cases. Ignoring rallies spares only the
        // troops in the ally's rally.
        game.Home().TeleportingRallyCancel = true;

        player.RecallAndReturnStationedUnits(ignoreRallies);

        Assert.Equal((atHome, ignoreRallies), (game.Home().GetTotalUnitCount(), player.HasRalliedUnits()));
        Assert.Equal((0, 0), (game.Structure("securitystation").GetTotalUnitCount(), game.Structure("war_room").GetUnitGroupCount()));
        Assert.Empty(player.stationedUnits);
        // When rallies were not ignored there is nothing left to remove, and the call must bear
        // that. Either way the list ends as null, not as an empty one.
        player.RemoveRalliedUnits(20);
        Assert.Null(player.NetworkRalliedUnits);
    }

    /// <summary>
    /// Two things decide: the intent must be among the hostile ones in the configuration, and the
    /// march must not be on its way back already. Interacting at the target does not protect a
    /// march from the recall.
    /// </summary>
    [Theory]
    [InlineData(MarchStage.Marching, MarchIntent.AttackPlayerDestroy, true)]
    [InlineData(MarchStage.Interacting, MarchIntent.AttackPlayerDestroy, true)]
    [InlineData(MarchStage.Marching, MarchIntent.Gather, false)]
    [InlineData(MarchStage.Returning, MarchIntent.AttackPlayerDestroy, false)]
    public void A_shield_calls_every_attack_back(MarchStage stage, MarchIntent intent, bool isCalledBack)
    {
        using TestSession game = SmallWorld.Open(
            config: $$"""{ "combat": { "hostile_intents": [{{(int)MarchIntent.AttackPlayerDestroy}}] } }""");
        March march = game.Send(intent, 20, 10, units: 5);
        game.Wait(10);
        (march.Stage, _) = (stage, game.Raised);

        game.Player.RecallHostileMarches();

        // A march that was returning before ends in the same stage as a recalled one, so only the
        // missing event shows that it was left alone.
        Assert.Equal(isCalledBack, game.Raised.Length > 0);
        Assert.Equal(isCalledBack || stage == MarchStage.Returning, march.Stage == MarchStage.Returning);
    }
}
