/*
 * Checks which marches may be sent and which refusal is given when several reasons apply. The
 * first test walks one staging march through the whole validation, removing one obstacle at a
 * time; since it keeps that state, its steps can't be reordered. The theories after it look at one
 * part each: composition, troops at home, the target as city, location, node or bare ground, and
 * what marches already on their way have claimed. Many of them go through the helper Check, which
 * builds a staging march without troops and leaves the composition out.
 */
using static Solvane.GameModel.Data.MarchValidationResult;

namespace Solvane.GameModel.Tests;

public class MarchValidationTests
{
    private const int X = 20;
    private const int Y = 10;
    /// <summary>
    /// The inside of a location's JSON, put after its subtype; the cost of 4 counts for each attack
    /// of a chain.
    /// </summary>
    private const string Monster = """ "monster_health": 50, "monster_energy_cost": 4, "level": 3 """;

    /// <summary>Everything is wrong at first; what is mended shows what is looked at next.</summary>
    [Fact]
    public void The_first_check_that_fails_decides()
    {
        using TestSession game = SmallWorld.Open(
            player: SmallCity.Purse(0),
            config: """{ "combat": { "march_cost_currency": "currency4", "march_cost_quantity": 10 } }""");
        Location camp = game.Place("""{ "subtype": "camp" }""", X, Y);
        camp.Level = 1;
        var staging = new StagingMarch(SmallWorld.RealmUid, new RealmVector(X, Y), MarchIntent.Prisoner, (Player?)null);
        // The camp stands on the target tile, so the target is removed by hand, and again after
        // CreateMarch; it stays away until SetTarget(camp) gets past InvalidDestination.
        staging.SetTarget(null);
        AssertNext(CostsNotMet);

        game.Player.CurrencySet.Add("currency4", 100, RewardSource.Admin);
        AssertNext(UnableToMarch);
        staging.SetOrigin(game.Home());
        March march = staging.CreateMarch()!;
        staging.SetTarget(null);
        // Prisoner is refused as an intent before the missing troops are noticed.
        AssertNext(InvalidMarchIntent);
        staging.SetMarchIntent(MarchIntent.AttackNpc);
        AssertNext(InvalidMarchComposition);
        // 150 is more than the 100 at home, but that is noticed only near the end, at
        // UnitsNotAvailable.
        march.AdjustUnit("trooper", 150);
        AssertNext(CarrierRequired);
        // Id 3 is enough to count as a carrier here; that the player doesn't own it matters later,
        // at CarrierNotUnlocked.
        var assigned = new AssignedCarrier("assigned_carrier", "assigned_carrier") { id = 3 };
        march.carriers.Add(assigned);
        AssertNext(InvalidDestination);
        staging.SetTarget(camp);
        game.Home().Teleporting = true;
        AssertNext(PlayerTeleporting);
        game.Home().Teleporting = false;
        AssertNext(TargetNoUnits);
        camp.units.Add(Unit.Create("trooper", 0, 5)!);
        // Two marches fill the places there are. Both hold carrier 1, so after one is removed the
        // other still keeps it busy for CarrierInUse.
        for (int i = 0; i < 2; i++)
        {
            game.Player.marches.Add(new March("march", "march"));
            game.Player.marches[i].carriers.Add(new AssignedCarrier("assigned_carrier", "assigned_carrier") { id = 1 });
        }
        AssertNext(NoMarchesAvailable);
        game.Player.marches.RemoveAt(1);
        AssertNext(CarrierNotUnlocked);
        assigned.id = 1;
        game.Player.marchCarriers.Add(new Carrier("carrier", "van") { Id = 1 });
        AssertNext(CarrierInUse);
        game.Player.marches.Clear();
        // Five stats are one too many. Removing the last leaves four, one for marches and three
        // for rallies, and now the mixture is refused.
        for (int i = 0; i < 5; i++)
        {
            string stat = i == 0 ? "march_combat_modifier" : "rally_combat_modifier";
            assigned.activeStats.Add(new ActiveStat("active_stat", "active_stat") { TargetSubtype = stat });
        }
        AssertNext(InvalidCarrierActiveStatsQuantity);
        assigned.activeStats.RemoveAt(4);
        AssertNext(CarrierActiveStatsInvalidCombination);
        assigned.activeStats.Clear();
        staging.SetBoostItemSubtype("march_25_percent_capacity");
        AssertNext(ItemNotAvailable);
        staging.SetBoostItemSubtype(null);
        AssertNext(UnitsNotAvailable);
        // AdjustUnit sets the number and doesn't add to it: 150 becomes 100, exactly what is at
        // home.
        march.AdjustUnit("trooper", 100);
        march.Hero = new Hero("hero", "general");
        AssertNext(HeroNotAvailable);
        march.Hero = null;
        AssertNext(Success);

        void AssertNext(MarchValidationResult expected) =>
            Assert.Equal(expected, SharedMarchValidationUtils.ValidateStagingMarch(staging));
    }

    [Theory]
    [InlineData(MarchIntent.AttackScout, "", Success)]
    [InlineData(MarchIntent.Collect, "troops", InvalidMarchComposition)]
    [InlineData(MarchIntent.Assist, "troops", Success)]
    [InlineData(MarchIntent.JoinRally, "troops hero", InvalidMarchComposition)]
    [InlineData(MarchIntent.Reinforce, "", InvalidMarchComposition)]
    [InlineData(MarchIntent.Hunt, "hero", Success)]
    [InlineData(MarchIntent.Hunt, "troops hero", InvalidMarchComposition)]
    [InlineData(MarchIntent.Delivery, "goods", Success)]
    [InlineData(MarchIntent.Delivery, "troops goods", InsufficientCurrencies)]
    [InlineData(MarchIntent.Rally, "groups", Success)]
    [InlineData(MarchIntent.Gather, "hero", Success)]
    [InlineData(MarchIntent.Gather, "troops goods", InvalidMarchComposition)]
    public void Each_intent_takes_along_only_what_it_needs(MarchIntent intent, string along, MarchValidationResult expected)
    {
        using TestSession game = SmallWorld.Open();
        March march = March.Create(game.Home(), game.Player, X, Y, intent);
        march.AdjustUnit("trooper", along.Contains("troops") ? 1 : 0);
        march.AdjustCurrency("currency4", along.Contains("goods") ? 1 : 0);
        march.Hero = along.Contains("hero") ? new Hero("hero", "general") : null;
        march.AddUnitGroups(along.Contains("groups") ? [new UnitGroup()] : []);

        // The return value has to agree with the out result: true goes with Success, false with a
        // reason. Goods alone pass as a delivery, but with a trooper added the reason is
        // InsufficientCurrencies and not InvalidMarchComposition.
        bool isValid = SharedMarchValidationUtils.ValidateComposition(march, out MarchValidationResult result);

        Assert.Equal((expected == Success, expected), (isValid, result));
    }

    /// <summary>The home has 100 troopers and 50 veterans, the rally room for 120.</summary>
    [Theory]
    [InlineData(100, 20, true)]
    [InlineData(100, 21, false)]
    [InlineData(1, 51, false)]
    public void Troops_must_be_at_home_and_fit_all_together(long troopers, long veterans, bool expected)
    {
        using TestSession game = SmallWorld.Open("""{ "subtype": "war_room", "level": 1, "rally_capacity": 120 }""");
        var rally = new Rally(null, 0, SmallWorld.RealmUid, game.Structure("war_room"), null);
        var staging = new StagingMarch(SmallWorld.RealmUid, new RealmVector(X, Y), MarchIntent.JoinRally, rally);
        staging.SetOrigin(game.Home());
        March march = staging.CreateMarch()!;
        march.AdjustUnit("trooper", troopers);
        march.AdjustUnit("veteran", veterans);

        // 100 + 20 fill the room of 120 and one more is too many; 1 + 51 would fit, but only 50
        // veterans are at home.
        Assert.Equal(expected, SharedMarchValidationUtils.HasUnits(game.Player, game.Home(), staging, march.units));
    }

    [Theory]
    [InlineData(MarchIntent.AttackScout, SmallWorld.Enemy, "", Success)]
    [InlineData(MarchIntent.AttackScout, SmallWorld.Enemy, """, "shield_until_ts": 9999999999 """, TargetShielded)]
    [InlineData(MarchIntent.AttackScout, SmallWorld.Enemy, """, "antiscout_until_ts": 9999999999 """, TargetAntiScout)]
    [InlineData(MarchIntent.AttackScout, SmallWorld.Enemy, """, "teleporting": true """, TargetTeleporting)]
    [InlineData(MarchIntent.AttackScout, SmallWorld.Ally, "", TargetIsAlly)]
    [InlineData(MarchIntent.AttackPlayerRaid, SmallWorld.Enemy, "", Success)]
    [InlineData(MarchIntent.AttackPlayerRaid, SmallWorld.Ally, "", TargetIsAlly)]
    [InlineData(MarchIntent.AttackPlayerCapture, SmallWorld.Enemy, "", PrisonRequired)]
    [InlineData(MarchIntent.AttackNpc, SmallWorld.Enemy, "", InvalidDestination)]
    [InlineData(MarchIntent.Assist, SmallWorld.Enemy, "", TargetNotAlly)]
    [InlineData(MarchIntent.Assist, SmallWorld.Ally, "", Success)]
    [InlineData(MarchIntent.Delivery, SmallWorld.Ally, "", Success)]
    [InlineData(MarchIntent.JoinRally, SmallWorld.Enemy, "", TargetNotAlly)]
    [InlineData(MarchIntent.Transfer, SmallWorld.Ally, "", TargetNotAlly)]
    [InlineData(MarchIntent.Build, SmallWorld.Enemy, "", InvalidDestination)]
    public void Each_intent_has_its_own_demands_on_a_city(MarchIntent intent, long owner, string city, MarchValidationResult expected)
    {
        using TestSession game = SmallWorld.Open();
        game.Player.allianceUID.SetUniqueId(5);
        City target = game.Settle(owner, X, Y, city);
        if (owner == SmallWorld.Ally)
            target.Owner!.allianceUID.SetUniqueId(5);

        // The extra city JSON sets one obstacle at a time, with an end far ahead for the shields.
        // Being in one alliance isn't enough for Transfer, which still answers TargetNotAlly.
        Assert.Equal(expected, Check(game, intent));
    }

    [Theory]
    [InlineData(MarchIntent.Hunt, 1, 4, Monster, Success)]
    [InlineData(MarchIntent.Hunt, 2, 7, Monster, InsufficientHeroEnergy)]
    [InlineData(MarchIntent.Hunt, 0, 9, Monster, InsufficientChainAttacks)]
    [InlineData(MarchIntent.Hunt, 4, 99, Monster, InsufficientChainAttacks)]
    [InlineData(MarchIntent.Hunt, 1, 9, """ "monster_health": 50, "level": 6 """, MonsterLevelTooHigh)]
    [InlineData(MarchIntent.Hunt, 1, 9, """ "level": 1 """, TargetNotHuntable)]
    [InlineData(MarchIntent.Hunt, 1, 9, """ "monster_health": 50, "require_rally": true """, InvalidDestination)]
    [InlineData(MarchIntent.Gather, 0, 0, """ "level": 1 """, TargetNoCurrencies)]
    [InlineData(MarchIntent.Gather, 0, 0, """ "currencies_per_hour": [{ "subtype": "currency4", "quantity": 5 }] """, Success)]
    [InlineData(MarchIntent.Collect, 0, 0, """ "level": 6 """, CollectLevelTooHigh)]
    [InlineData(MarchIntent.Build, 0, 0, """ "level": 1 """, InvalidDestination)]
    [InlineData(MarchIntent.Assault, 0, 0,
        """ "costs": [{ "subtype": "currency", "target_subtype": "currency4", "quantity": 5 }] """, CostsNotMet)]
    public void Each_intent_has_its_own_demands_on_a_location(
        MarchIntent intent, int chain, int energy, string location, MarchValidationResult expected)
    {
        using TestSession game = SmallWorld.Open();
        game.Place($$"""{ "subtype": "place", {{location}} }""", X, Y);

        // Energy is needed for the whole chain: 1 × 4 passes with 4, 2 × 4 fails with 7. Chains of
        // 0 and 4 are refused with plenty of energy, so the length has its own limits. Level 3 may
        // be hunted and level 6 not, and a place without monster health isn't huntable even at
        // level 1. An hourly yield alone is enough for gathering.
        Assert.Equal(expected, Check(game, intent, chain, energy));
    }

    /// <summary>The player is in alliance 5; the node has room for 10.</summary>
    [Theory]
    [InlineData(MarchIntent.AttackTerritoryNode, 5, 0, TargetIsAlly)]
    [InlineData(MarchIntent.AttackTerritoryNode, 6, 0, Success)]
    [InlineData(MarchIntent.Reinforce, 6, 0, TargetNotAlly)]
    [InlineData(MarchIntent.Reinforce, 5, 10, Success)]
    [InlineData(MarchIntent.Reinforce, 5, 11, TerritoryNodeCapacity)]
    public void Each_intent_has_its_own_demands_on_a_node(MarchIntent intent, long owner, long stationed, MarchValidationResult expected)
    {
        using TestSession game = SmallWorld.Open();
        game.Player.allianceUID.SetUniqueId(5);
        // Check sends no troops, so 10 stationed in room for 10 still passes, and 11 is over.
        // Owner 5 is the player's own alliance: such a node can be reinforced but not attacked,
        // and one of alliance 6 the other way round.
        game.Grid().SetTerritoryNodes(((Alliance)game.Read<AllianceMold>($$"""
            { "uid": {{owner}}, "nodes": [{ "subtype": "headquarters", "x": {{X}}, "y": {{Y}}, "levels": [{ "unit_capacity": 10 }],
              "unit_groups": [{ "units": [{ "subtype": "trooper", "quantity": {{stationed}} }] }] }] }
            """)).nodes);

        Assert.Equal(expected, Check(game, intent));
    }

    /// <summary>Two places ask for 5 food each, and the purse holds 9.</summary>
    [Theory]
    [InlineData(MarchStage.Marching, CostsNotMet)]
    [InlineData(MarchStage.Returning, Success)]
    public void What_other_marches_have_yet_to_pay_is_not_there_to_spend(MarchStage other, MarchValidationResult expected)
    {
        const string Place =
            """{ "subtype": "place", "costs": [{ "subtype": "currency", "target_subtype": "currency4", "quantity": 5 }] }""";
        using TestSession game = SmallWorld.Open(player: SmallCity.Purse(9));
        game.Place(Place, X, Y);
        game.Place(Place, 30, 30);
        // A march on its way has 5 of the 9 food promised, which leaves 4 for a cost of 5; one
        // that returns has nothing left to pay, and 9 are enough.
        game.Send(MarchIntent.Assault, 30, 30, units: 1).Stage = other;

        Assert.Equal(expected, Check(game, MarchIntent.Assault));
    }

    /// <summary>There is one place for an outpost anyway.</summary>
    [Theory]
    [InlineData(1, 2, MarchStage.Marching, Success)]
    [InlineData(0, 2, MarchStage.Marching, OutpostCapacityReached)]
    [InlineData(1, 1, MarchStage.Marching, ItemNotAvailable)]
    [InlineData(0, 1, MarchStage.Returning, Success)]
    public void What_another_march_needs_to_found_an_outpost_is_promised_to_it(
        int more, int vehicles, MarchStage other, MarchValidationResult expected)
    {
        using TestSession game = SmallWorld.Open();
        game.Player.BuffManager.AddBuff(Buff.CreateBuff("outpost_maximum", BuffSourceType.Item, 0, more, 3600, permanent: false), 1);
        game.Player.Inventory.AddItem(SharedItemDefines.MobileOutpostVehicleItem, vehicles, ignoreMax: true);
        // While marching to (30, 30) this march claims one place and one vehicle. With two of each
        // a second outpost passes; with one place it fails on capacity, with two places but one
        // vehicle on the item. A returning march claims neither.
        game.Send(MarchIntent.Build, 30, 30, units: 1).Stage = other;

        Assert.Equal(expected, Check(game, MarchIntent.Build));
    }

    /// <summary>The ally has room for 60 more.</summary>
    [Fact]
    public void Troops_on_their_way_to_an_ally_take_up_their_room()
    {
        using TestSession game = SmallWorld.Open();
        City ally = game.Settle(SmallWorld.Ally, X, Y);
        (ally._station_capacity, ally._station_unit_count) = (100, 40);
        game.Send(MarchIntent.Assist, X, Y, units: 20);
        var staging = new StagingMarch(SmallWorld.RealmUid, new RealmVector(X, Y), MarchIntent.Assist, (Player?)null);
        staging.SetOrigin(game.Home());
        // The staging march learns of the ally's room through this city. 100 - 40 leaves 60, and
        // the 20 on their way lower it to 40.
        staging.SetStationCity(ally);
        staging.CreateMarch();

        Assert.Equal(40, staging.GetMarchUnitCapacity());
    }

    /// <summary>A silo stands beside the blocked tile.</summary>
    [Theory]
    [InlineData(MarchIntent.Secure, 1, Success)]
    [InlineData(MarchIntent.Secure, 2, InvalidDestination)]
    [InlineData(MarchIntent.Build, 1, InvalidDestination)]
    [InlineData(MarchIntent.Contest, 1, InvalidDestination)]
    public void Blocked_ground_can_be_secured_around_a_silo_alone(MarchIntent intent, int distance, MarchValidationResult expected)
    {
        using TestSession game = SmallWorld.Open();
        var collision = new byte[100, 100];
        // The target tile alone is marked as blocked; it can be secured with a silo one tile away,
        // not two, and the silo doesn't help Build or Contest.
        collision[X, Y] = (byte)TileBlocking.Blocked;
        game.WorldMapCacheManager.GetDefaultWorldMapCache().WorldMap!.SetCollision(collision);
        game.Place("""{ "subtype": "missile_silo" }""", X + distance, Y);

        Assert.Equal(expected, Check(game, intent));
    }

    /// <summary>They cover the tiles around them, on open ground too.</summary>
    [Theory]
    [InlineData("missile_silo", 1, InvalidDestination)]
    [InlineData("missile_silo", 2, Success)]
    [InlineData("mothership", 2, InvalidDestination)]
    [InlineData("mothership", 3, Success)]
    public void Nobody_wins_the_ground_under_a_silo_or_the_capital(string landmark, int distance, MarchValidationResult expected)
    {
        using TestSession game = SmallWorld.Open(
            config: """{ "carriers": { "optional": true }, "game": { "mothership_subtype": "mothership" } }""");
        // A silo covers one tile around it and the capital two, so the nearest ground to be won
        // lies at distance 2 and 3.
        game.Place($$"""{ "subtype": "{{landmark}}" }""", X + distance, Y);

        Assert.Equal(expected, Check(game, MarchIntent.Contest));
    }

    /// <summary>The purse holds 100 food, the cart 100 in all; a twentieth of each load is tax.</summary>
    [Theory]
    [InlineData(95, 0, true)]
    [InlineData(96, 0, false)]
    [InlineData(10, 91, false)]
    [InlineData(10, 90, true)]
    public void The_tax_on_a_delivery_is_paid_on_top(long food, long shards, bool expected)
    {
        using TestSession game = SmallWorld.Open(player: SmallCity.Purse(100, 1_000));

        // 95 food cost 4.75 tax, counted as 5, and use up the purse; 96 need 101. The cart holds
        // the goods without tax: 10 + 90 fill it, 10 + 91 don't fit.
        Assert.Equal(expected, SharedMarchValidationUtils.CanAffordDelivery(
            game.Player, [Currency.Create("currency4", food)!, Currency.Create("currency1", shards)!]));
    }

    [Fact]
    public void Troops_on_their_way_to_an_ally_count_toward_the_limit_of_allies_once()
    {
        using TestSession game = SmallWorld.Open();
        City first = game.Settle(20, 20, 10);
        City second = game.Settle(21, 30, 10);
        Assert.True(SharedMarchValidationUtils.CanAssist(game.Player, first));

        // The limit here is one ally. The march makes the first city count, so more troops may go
        // there, while the second would be one ally too many.
        game.Send(MarchIntent.Assist, 20, 10, units: 5);

        Assert.True(SharedMarchValidationUtils.CanAssist(game.Player, first));
        Assert.False(SharedMarchValidationUtils.CanAssist(game.Player, second));
    }

    /// <summary>
    /// Builds a march from home to (20, 10) with a hero but no troops. The energy goes into the
    /// hero and the chain into the staging march, for the hunts; other cases leave both at 0.
    /// </summary>
    private static MarchValidationResult Check(TestSession game, MarchIntent intent, int chain = 0, int energy = 0)
    {
        var staging = new StagingMarch(SmallWorld.RealmUid, new RealmVector(X, Y), intent, (Player?)null);
        staging.SetOrigin(game.Home());
        staging.CreateMarch()!.Hero = new Hero("hero", "general") { Energy = energy };
        staging.SetChainAttacks(chain);
        // Composition is left out because the march is empty: Reinforce without troops, for one,
        // would otherwise end in InvalidMarchComposition and say nothing about the target.
        return SharedMarchValidationUtils.CheckMarchItent(staging, validateComposition: false);
    }
}
