/*
 * Checks rules about cities, rewards, costs, messages, alliances, landmarks, offers and languages
 * on small documents written into each test. A TestSession takes the molds first and the player
 * second, and either can be left out. Several helpers are static and take no session, so it has to
 * be created before they are called. Tests then often change the loaded objects in place and ask
 * again, which shows that the answer follows the present state.
 */
using System.Globalization;

namespace Solvane.Game.Tests.Widgets;

public class RulesTests
{
    [Fact]
    public void Places_for_marches_still_to_come_stand_by_level()
    {
        // Entries in levels count from level 0. The headquarters allow a second march at index 4
        // and a third at index 6, and the airstrip adds its first at index 4, which gives the
        // levels expected below.
        string molds = $$"""
            {
              "structure": { "_subtypes": {
                "headquarters": { "levels": [{{Levels(1, 1, 1, 1, 2, 2, 3, 3)}}] },
                "airstrip": { "level": 0, "levels": [{{Levels(0, 0, 0, 0, 1, 1)}}] } } },
              "research": { "_subtypes": {
                "operationsunlockdeploymentslot1": { "levels": [{}, {{Requires(4)}}] },
                "operationsunlockdeploymentslot2": { "levels": [{}, {{Requires(5)}}] },
                "operationsunlockdeploymentslot3": { "levels": [{}, {{Requires(2)}}] } } }
            }
            """;
        // The player could not pay when they ordered the second research.
        using var game = new TestSession(molds, """
            {
              "cities": [{ "subtype": "home", "structures": [{ "subtype": "headquarters", "level": 1 }] }],
              "research": [
                { "subtype": "operationsunlockdeploymentslot1", "level": 0 }, { "subtype": "operationsunlockdeploymentslot2", "level": 0 },
                { "subtype": "operationsunlockdeploymentslot3", "level": 1 }]
            }
            """);
        // A research under way still has level 0, so its place counts as yet to come. The third
        // research is at level 1 already and is left out, although it asks for the lowest level.
        game.Player.research[0].upgradeTimer = new UpgradeTimer(null, game.Now + 60, 60, false);

        // Sorted by level; at level 4 the headquarters come before the airstrip and the airstrip
        // before the research.
        Assert.Equal(
            [
                new(CarrierUnlockType.Headquarters, 4),
                new(CarrierUnlockType.Airstrip, 4),
                new(CarrierUnlockType.Research, 4, "operationsunlockdeploymentslot1"),
                new(CarrierUnlockType.Research, 5, "operationsunlockdeploymentslot2"),
                new(CarrierUnlockType.Headquarters, 6),
            ],
            CarrierUtils.GetCarrierUnlocks());

        // Level 7 is past both steps of the headquarters, 4 and 6, so neither may be listed any
        // longer.
        game.Player.GetHome()!.structures[0].Level = 7;
        Assert.DoesNotContain(CarrierUtils.GetCarrierUnlocks(), unlock => unlock.Type == CarrierUnlockType.Headquarters);

        static string Levels(params int[] marches) =>
            string.Join(",", marches.Select(count => $$"""{ "stats": [{ "subtype": "march_maximum", "value": {{count}} }] }"""));
        // The item stands first and with a higher level, so a helper that read the first
        // requirement, whatever its kind, would answer 9.
        static string Requires(int level) =>
            $$"""{ "requirements": [{ "subtype": "item", "level": 9 }, { "subtype": "structure", "level": {{level}} }] }""";
    }

    [Fact]
    public void Structures_are_found_by_kind()
    {
        using var game = new TestSession(
            """{ "structure": { "_subtypes": { "barracks": { "slot": { "subtype": "slot2" } }, "headquarters": { "slot": { "subtype": "slot1" } } } } }""",
            """
            { "cities": [{ "subtype": "home", "uid": 5,
                "structures": [{ "subtype": "moon_base" }, { "subtype": "barracks", "level": 2 }, { "subtype": "headquarters", "level": 1 }, { "subtype": "barracks", "level": 2, "position": 1 }],
                "structure_allowances": [
                  { "subtype": "a", "target_subtype": "barracks", "quantity": 3 }, { "subtype": "b", "target_subtype": "headquarters", "quantity": 1 },
                  { "subtype": "c", "target_subtype": "barracks", "quantity": 1 }, { "subtype": "d", "target_subtype": "moon_base", "quantity": 1 }] }] }
            """);
        City home = game.Player.GetHome()!;

        // Both barracks have level 2; on a tie the one that comes first in the city wins.
        Assert.Same(home.structures[1], home.GetHighestLevelStructureByBuildingType(StructureType.Barracks));
        Assert.Equal(2, home.GetStructureLevelByType(StructureType.Barracks));
        // A kind that the city lacks has level 0 and raises no error.
        Assert.Equal(0, home.GetStructureLevelByType(StructureType.Airstrip));
        Assert.True(home.HasOneLevelOneStructure(StructureType.Headquarters));
        Assert.False(home.HasOneLevelOneStructure(StructureType.Barracks));
        // The kinds asked for are not made distinct: two barracks, found once for each of the two
        // entries, make 4.
        Assert.Equal(4, home.GetStructureListByBuildingTypes([StructureType.Barracks, StructureType.Barracks]).Count);
        // Barracks have two allowances but are listed once. The headquarters belong to another
        // slot, and moon_base has no mold in this document.
        Assert.Equal([StructureType.Barracks], home.GetAllowedStructures(EnumUtils.GetStructureSlotType(StructureType.Barracks)));
        // An extension method can be called on null, and here a missing city simply has no
        // structure.
        Assert.Null(((City?)null).GetStructureByBuildingType(StructureType.Barracks));
    }

    [Theory]
    [InlineData("""{ "currencies": [{ "subtype": "oil", "quantity": 1500 }], "hero_xp": 5 }""", "1,500 x Oil")]
    [InlineData("""{ "items": [{ "subtype": "core", "quantity": 0 }], "hero_xp": 5 }""", "Core")]
    [InlineData("""{ "items": [{ "subtype": "core", "quantity": 2 }] }""", "2 x Core")]
    [InlineData("""{ "hero_xp": 250 }""", "250 hero experience")]
    [InlineData("{}", "")]
    public void A_reward_reads_as_one_line(string reward, string line)
    {
        // The comma in 1,500 comes from the culture, so the result would otherwise vary with the
        // machine.
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("en-US");
        using var game = new TestSession(
            """{ "currency": { "_subtypes": { "oil": { "name": "~oil" } } }, "item": { "_subtypes": { "core": { "name": "~core" } } } }""");
        using var texts = new LoadedTexts(("~oil", "Oil"), ("~core", "Core"),
            ("~script_objective_component_hero_xp", "{0} hero experience"));

        // A currency or an item takes precedence over hero experience, which is read only when
        // there is neither. A quantity of 0 leaves the bare name, and an empty reward gives an
        // empty line.
        Assert.Equal(line, ((Reward)game.Read<RewardMold>(reward)).GetRewardString());
    }

    [Fact]
    public void Only_the_first_cost_that_is_too_high_is_told()
    {
        using var game = new TestSession(
            """{ "currency": { "_subtypes": { "gold": {}, "iron": {} } } }""",
            """{ "currencies": [{ "subtype": "gold", "quantity": 5 }] }""");
        // The player owns 5 gold and no iron, so the first cost is just met and the other two are
        // not.
        Cost[] costs = [new("currency", "gold", 5), new("currency", "iron", 1), new("currency", "gold", 9)];

        Assert.True(costs[..1].CheckCostsMet(game.Player));
        // A check that succeeds must raise no event, or the count of one below would be wrong.
        Assert.Empty(game.Raised);
        Assert.Equal("iron", costs.GetMissingCost(game.Player)?.TargetSubtype);
        // One event for two unmet costs: the search ends at iron and never tells of the 9 gold.
        Assert.Equal("iron", ((Cost)Assert.Single(game.Raised).Arguments[0]!).TargetSubtype);
    }

    [Fact]
    public void The_inbox_answers_who_wrote_last_and_who_invites()
    {
        using var game = new TestSession(player: """
            {
              "conversations": [
                { "target": 1, "messages": [{ "sent_ts": 5 }, { "sent_ts": 20 }] }, { "target": 2 }, { "target": 3, "messages": [{ "sent_ts": 20 }, { "sent_ts": 9 }] }],
              "notifications": [
                { "subtype": "social", "data": [{ "key": "source", "value": "invite" }, { "key": "alliance_uid", "value": "8" }] },
                { "subtype": "social", "data": [{ "key": "source", "value": "invite" }, { "key": "alliance_uid", "value": "soon" }] }]
            }
            """);

        // Conversations 1 and 3 both have a newest message at 20, at different places in their
        // lists, and the first one wins the tie. The one without messages must not break the
        // search.
        Assert.Equal(1, game.Player.GetMostRecentConversation()?.Target);
        Assert.Same(game.Player.notifications[0], game.Player.GetInviteNotification(8));
        // A value that is no number reads as 0, so the broken invitation matches no alliance 8.
        Assert.Equal(0, game.Player.notifications[1].ParseLong("alliance_uid"));
    }

    [Theory]
    [InlineData("US", PlayerAlignmentType.Friendly)]
    [InlineData("PAX", PlayerAlignmentType.NonAggression)]
    [InlineData("BAD", PlayerAlignmentType.Enemy)]
    [InlineData("", PlayerAlignmentType.Enemy)]
    public void Alliances_have_the_colour_of_how_they_stand_to_ours(string tag, PlayerAlignmentType alignment)
    {
        // Our own tag is friendly and a tag from the pact list is neutral; everything else, the
        // empty tag included, counts as an enemy.
        using var game = new TestSession(
            player: """{ "alliance": 3, "_alliance": { "tag": "US", "nap_alliances": [{ "_alliance_tag": "PAX" }] } }""");
        (Colour colour, string hex) = alignment switch
        {
            PlayerAlignmentType.Friendly => (TextUtils.friendlyColor, TextUtils.friendlyHex),
            PlayerAlignmentType.NonAggression => (TextUtils.pactColor, TextUtils.pactHex),
            _ => (TextUtils.enemyColor, TextUtils.enemyHex),
        };

        Assert.Equal(colour, AllianceUtils.AllianceColor(game.Player, tag));
        Assert.Equal(hex, AllianceUtils.AllianceColorHex(game.Player, tag));
        // A player without an alliance has no friends or pacts, so even US and PAX get the enemy's
        // colour.
        Assert.Equal(TextUtils.enemyColor, AllianceUtils.AllianceColor((Player)game.Read<PlayerMold>("{}"), tag));
    }

    [Theory]
    [InlineData(0, CapitalCityStatusType.Contested)]
    [InlineData(1, CapitalCityStatusType.Secured)]
    [InlineData(-1, CapitalCityStatusType.Controlled)]
    public void A_landmark_is_contested_until_its_lock_and_controlled_after_it(int secondsToLock, CapitalCityStatusType state)
    {
        using var game = new TestSession();
        // The case 0 keeps LockTime at 0, which stands for no lock at all, not for a lock at this
        // moment. A lock 1 second ahead gives Secured, and one that passed 1 second ago gives
        // Controlled.
        var location = new Location("location", "mothership") { LockTime = secondsToLock == 0 ? 0 : game.Now + secondsToLock };

        Assert.Equal(state, AllianceUtils.GetMothershipState(location));
    }

    [Fact]
    public void A_landmark_is_fought_for_by_those_who_secure_it_from_nearby()
    {
        // Just one of these three marches may count. The first ends 2 fields off in each
        // direction, the second 3 fields off, and the third on the very spot but at another stage.
        using var game = new TestSession(player: $$"""
            { "uid": 7, "realm": 1, "_alliance": { "uid": 3, "tag": "US" }, "marches": [{{March(1, 12, 8)}}, {{March(2, 13, 10)}}, {{March(3, 10, 10, stage: 1)}}] }
            """);
        var location = new Location("location", "mothership") { Realm = 1, X = 10, Y = 10 };
        var grid = new RealmGridData(1, 0, 0, 0);
        // Both marches end on the landmark, but the second player is in realm 2 and must be left
        // out.
        string[] others = [$$"""{ "uid": 8, "realm": 1, "marches": [{{March(1, 10, 10)}}] }""",
            $$"""{ "uid": 9, "realm": 2, "marches": [{{March(1, 10, 10)}}] }"""];
        grid.SetPlayers([.. others.Select(one => (Player)game.Read<PlayerMold>(one))]);

        // The player's own marches count although the grid was not given that player, and they
        // follow those from the grid.
        Assert.Equal([8, 7], AllianceUtils.GetMotherShipContestingMarches(location, grid).Select(one => one.player.UniqueId));
        // Narrowed to one tag, the march of player 8, who has no alliance, drops out.
        Assert.Equal(1, AllianceUtils.GetNumMotherShipContestingMarches(location, grid, "US"));

        static string March(int id, int x, int y, int stage = 2) =>
            $$"""{ "id": {{id}}, "intent": 13, "stage": {{stage}}, "destination_x": {{x}}, "destination_y": {{y}} }""";
    }

    [Fact]
    public void Allies_help_once_and_only_while_help_is_wanted()
    {
        using var game = new TestSession(player: """{ "uid": 7 }""");
        var request = new AllianceHelpRequest("alliance_help_request", "structure") { Player = 8, Limit = 2 };
        // Asks anew at each call, so the changes to the request below take effect.
        bool MayHelp() => request.CanHelp(game.Player, help => help.Player == 7);

        Assert.True(MayHelp());
        request.helpers.Add(new AllianceHelp("alliance_help", "help") { Player = 9 });
        // One of two helpers has come, and it was someone else, so there is room for player 7.
        Assert.True(MayHelp());
        request.helpers[0].Player = 7;
        // The only helper is now player 7, who may not help twice even with a place left.
        Assert.False(MayHelp());
        (request.helpers[0].Player, request.Limit) = (9, 1);
        // With a limit of 1 the single helper, again someone else, fills the request.
        Assert.False(MayHelp());
        (request.Limit, request.Player) = (2, 7);
        // There is room again, but nobody helps with their own request.
        Assert.False(MayHelp());
    }

    [Theory]
    [InlineData(50_000, 7, false)]
    [InlineData(50_001, 7, true)]
    [InlineData(50_001, 8, false)]
    [InlineData(300_001, 21, true)]
    [InlineData(1_000_000, 22, false)]
    public void Heavy_losses_bring_an_offer(long loss, int headquartersLevel, bool asks)
    {
        using var game = new TestSession();
        // The loss has to exceed a limit that depends on the level: 50,000 is not enough at level
        // 7 and 50,001 is. The same 50,001 falls short at level 8, and at level 22 even a million
        // brings nothing.
        PlayerUtils.HandleRecoveryConditions(loss, headquartersLevel);
        Assert.Equal(asks ? ["/player/update_sales?required_event=recovery_triggered"] : [], game.Server.Sent);
    }

    [Fact]
    public void The_server_chooses_the_languages_on_offer()
    {
        using var game = new TestSession();
        // Without a LanguageService no language is on offer, not even English.
        Assert.False(SharedUILanguageUtils.IsSupportedLanguage("en-US"));

        game.Services.AddService(new LanguageService());
        // Before any configuration names languages, the service has a list of its own that
        // includes French.
        Assert.True(SharedUILanguageUtils.IsSupportedLanguage("fr-FR"));

        // The configured list replaces the former one and is not added to it, so French disappears
        // while the service stays the same.
        game.Configure("""{ "client": { "supported_languages": ["en-US", "pt-BR"] } }""");
        Assert.True(SharedUILanguageUtils.IsSupportedLanguage("pt-BR"));
        Assert.False(SharedUILanguageUtils.IsSupportedLanguage("fr-FR"));
        Assert.False(SharedUILanguageUtils.IsSupportedLanguage(""));
    }
}
