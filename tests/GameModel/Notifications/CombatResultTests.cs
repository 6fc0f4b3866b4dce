/*
 * Checks how the flat key=value data of a battle become armies, heroes, carriers and plunder.
 * Inbox.Open sets up the documents and the way battles are fought, and Inbox.Read turns a text
 * into the notification whose results are compared. The shared Battle text serves the tests on
 * troops, losses and reports, so a changed number there shifts their expected values; those on
 * carriers and prisoners bring their own text.
 */
namespace Solvane.GameModel.Tests;

public class CombatResultTests
{
    /// <summary>Two players with a hero and a carrier against one, whose hero falls.</summary>
    private const string Battle = """
        march interact_rally owner_uid=7 owner_name=Mira target_owner_uid=30 target_owner_name=Rolf outcome=4
        hero_uid=1 hero_name=Ada hero_xp=500 defender_hero_uid=2 defender_hero_name=Bo
        player_7_name=Mira player_20_icon=6
        attacker_unit_trooper_7=100 attacker_unit_trooper_2_7=10 attacker_unit_trooper_20=50 dead_attacker_unit_trooper_7=10
        dead_attacker_unit_trooper_20=5 saved_attacker_unit_trooper=30
        defender_unit_trooper_2_30=8 dead_defender_unit_trooper_2_30=8 defender_unit_trooper=3 defender_unit_power_lost=90
        attacker_hero_health=150 attacker_hero_max_health=200
        attacker_carrier_0_subtype=falcon attacker_carrier_0_level=2 attacker_carrier_0_health=30 attacker_carrier_0_max_health=40
        """;

    /// <summary>
    /// A trailing number names the player, also behind a subtype that itself ends in one:
    /// trooper_2_7 is trooper_2 of player 7. Troops without a number go to player -1.
    /// </summary>
    [Fact]
    public void Troops_stand_with_their_owners()
    {
        using TestSession game = Inbox.Open();
        CombatResult result = Inbox.Read<CombatMarchNotification>(Battle).combatResult;

        // Player 7 brought 100 + 10 = 110 troops. The 30 saved ones carry no player number and are
        // taken from this entry, which leaves 80; the dead are counted apart and not subtracted.
        Assert.Equal(["7 Mira 0: 80 of 110, 10 dead", "20  6: 50 of 50, 5 dead"], Show(result.attacker));
        Assert.Equal(["30  0: 8 of 8, 8 dead", "-1  0: 3 of 3, 0 dead"], Show(result.defender));
        Assert.Equal((130, 15), (result.attacker.GetTotalUnits(), result.attacker.GetTotalDeaths()));
        Assert.Equal((true, false), (result.attacker.ContainsPlayer(20), result.defender.ContainsPlayer(7)));
        // The attacker's hero has 150 health left. The text gives none for the defender's, and
        // that hero counts as dead.
        Assert.Equal((false, true), (result.attacker.IsHeroDead(), result.defender.IsHeroDead()));
        Assert.Empty(game.Log);

        static IEnumerable<string> Show(MarchArmy army) => army.troopData.Select(one =>
            $"{one.playerUid} {one.playerName} {one.playerIcon}: {one.GetTotalUnits()} of {one.units.GetTotalCount()}, "
            + $"{one.GetTotalDeaths()} dead");
    }

    /// <summary>
    /// Ten dead troopers at power 2 make 20 for player 7, and 15 make 30 for all. The hero lost 50
    /// of 200 health, a quarter of power 1000, so 250; the carrier lost 10 of 40, a quarter of 400,
    /// so 100, which counts in advanced mode alone.
    /// </summary>
    [Theory]
    [InlineData("regular", 20, 30 + 250)]
    [InlineData("advanced", 20 + 100, 30 + 250 + 100)]
    public void Losses_are_counted_in_power(string mode, long own, long all)
    {
        using TestSession game = Inbox.Open(combatMode: mode);
        MarchArmy army = Inbox.Read<CombatMarchNotification>(Battle).combatResult.attacker;

        Assert.Equal(own, army.GetPowerLoss(7));
        // The 50 adds half of the hero's power of 1000.
        Assert.Equal(own + 500, army.GetPowerLoss(7, 50));
        Assert.Equal((30, all), (army.GetTotalPowerLoss(false), army.GetTotalPowerLoss(true)));
    }

    [Fact]
    public void Reports_show_the_troops_of_all_players_together_by_tier()
    {
        using TestSession game = Inbox.Open();

        var display = new CombatResultDisplay(Inbox.Read<CombatMarchNotification>(Battle).combatResult);

        // Both players' troopers are summed to 150 with 15 dead; the saved 30 are not taken off
        // here. A row with as many dead as troops, like the 8 of 8 below, is no survivor.
        Assert.Equal(["1 trooper 150 15 True", "2 trooper_2 10 0 True"], Show(display.GetArmy(true)));
        Assert.Equal(["1 trooper 3 0 True", "2 trooper_2 8 8 False"], Show(display.GetArmy(false)));

        static IEnumerable<string> Show(CombatDisplayArmy army) => army.tiers.SelectMany(tier =>
            tier.units.Select(one => $"{tier.tier} {one.unit.subtype} {one.unit.Quantity} {one.deathCount} {one.IsSurvivor}"));
    }

    /// <summary>
    /// Carrier 0 has health but no rank, carrier 1 a rank but no health, and carrier 2 only a
    /// subtype. Regular mode is content with a level, monster mode wants the rank and advanced mode
    /// the health, where 0 is enough.
    /// </summary>
    [Theory]
    [InlineData("regular", "falcon 1, falcon 2")]
    [InlineData("monster", "falcon 2")]
    [InlineData("advanced", "falcon 1")]
    public void What_makes_a_carrier_depends_on_how_battles_are_fought(string mode, string expected)
    {
        using TestSession game = Inbox.Open(combatMode: mode);

        var battle = Inbox.Read<CombatMarchNotification>("""
            march interact_attack_city
            defender_carrier_0_subtype=falcon defender_carrier_0_level=1 defender_carrier_0_health=0 defender_carrier_0_max_health=9
            defender_carrier_1_level=2 defender_carrier_1_subtype=falcon defender_carrier_1_rank=3 defender_carrier_2_subtype=falcon
            """);

        Assert.Equal(expected, string.Join(", ", battle.defenderCarriers.Select(one => $"{one.subtype} {one.level}")));
    }

    [Fact]
    public void A_battle_frees_and_takes_prisoners_and_plunders()
    {
        using TestSession game = Inbox.Open();

        var battle = Inbox.Read<CombatTerritoryNodeNotification>("""
            march interact_attack_territory_node owner_uid=7 target_owner_uid=30 target_owner_name=Rolf defender_hero_uid=2
            captured_hero_uid=2 captured_hero_city_x=5 rescued_hero_name_42=Eve rescued_hero_xp_42=500 rescued_hero_owner_uid_42=9
            currency_oil=5 currency_steel=6 structure_currency_oil=5 player_currency_steel=6 saved_defender_unit_trooper=4
            """);

        // Both heroes have uid 2, but only the defender's takes its owner from target_owner_uid;
        // the captured one stays at -1.
        Assert.Equal((30, -1, 5), (battle.defenderHero!.ownerUid, battle.capturedHero!.ownerUid, battle.capturedHeroCityX));
        Assert.Equal([new MarchHero(42, "Eve", 500, 0, 9)], battle.rescuedHeroes);
        // The total is 5 oil and 6 steel from the plain currency keys. The structure and player
        // lists say where these came from and are not added again.
        Assert.Equal((11, 5, 6), (
            battle.GetTotalResourcesStolen(), battle.structureCurrencies.Single().Quantity, battle.playerCurrencies.Single().Quantity));
        Unit saved = battle.savedDefenderUnits.Single();
        Assert.Equal((4, 30, true), (saved.Quantity, saved.Owner, saved.readOnly));
        Assert.Equal(0, battle.targetAllianceUid);
    }
}
