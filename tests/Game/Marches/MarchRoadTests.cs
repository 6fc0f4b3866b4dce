/*
 * Plays the way from a target to a march in a simulated game and checks what the player reads and
 * what the server is asked. A test puts cities, units or reports straight into the game data,
 * opens a target through the shared MarchRoad, clicks widgets by name and then compares their
 * texts. Nothing answers by itself: requests wait until the test replies to them or refuses them.
 * Time also moves only when a test lets it, through Step, Run, Wait or Until, so a check right
 * after a click sees the state before the next frames.
 */
using Solvane.Game.Gallery;
using Solvane.Game.Tests.WorldMap;

namespace Solvane.Game.Tests.Marches;

public sealed class MarchRoadTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of this class for each test and each row of a theory, and
    /// disposes it afterwards. What one test does to the game, its clock or its settings therefore
    /// does not reach the next through this field.
    /// </summary>
    private readonly MarchRoad road = new();

    private TestGame Game => road.Game;

    public void Dispose() => road.Dispose();

    [Fact]
    public void Two_taps_lead_from_the_target_to_a_march_on_its_way()
    {
        // The home begins with 700 units, and 500 of them go on the march. The numbers in this
        // test and in the next one rest on that split.
        road.ChooseTroops();
        Game.Click("deployButton");
        Game.Step(3);
        Assert.Equal("Home City", Game.Text("startPlace/description"));
        Assert.Equal("Farmland", Game.Text("endPlace/description"));
        Assert.Equal("500", Game.Text("troopsText"));

        // The toggle is hidden because this march is planned from the city. The next test visits
        // the map first and can click it.
        Assert.False(Game.IsShown("snapToggle"));
        Game.Click("deployButton");
        Assert.Contains("/city/march?city_uid=", Game.Server.Sent[^1], StringComparison.Ordinal);
        // Between the click and the answer there is no way back, since the march may already exist
        // on the server. The reply must come after this check.
        Assert.False(Game.IsEnabled("backButton"));
        Game.Server.Reply("""{ "march_id": 1 }""");
        Game.Step(3);
        // The window is still closing.
        Assert.False(Game.IsEnabled("deployButton"));
        Game.Run(0.5f);

        Assert.False(ActivityManager.HasActivity());
        // 700 less the 500 sent leaves 200, all of the other kind. The filter on Quantity passes
        // over a stack that was emptied but is still in the list.
        Assert.Equal((MarchRoad.Others, 200L),
            (Assert.Single(Game.Home().units, unit => unit.Quantity > 0).subtype, Game.Home().GetTotalUnitCount()));
        // The comparison is by reference: the march that was composed is itself the one the player
        // now owns, and there is no second one built from the reply.
        Assert.Same(road.March, Assert.Single(Game.Player.marches));
        Assert.Empty(Game.Errors);
    }

    /// <summary>
    /// A refusal must undo what the click on the deploy button did: the buttons work again, and the
    /// troops are both selected and still counted at home.
    /// </summary>
    [Fact]
    public void A_refused_march_can_be_changed_and_sent_again()
    {
        // From the city, the dropship could not be shown on the map.
        OpenMap.Visit(Game, 100, 120);
        road.ChooseTroops();
        Game.Click("deployButton");
        Game.Click("snapToggle");
        // Other requests may be waiting by now. Refusing them first leaves the march as the one
        // that the next refusal meets.
        Game.Server.RefuseAll();
        Game.Click("deployButton");
        Game.Server.Refuse(Error.TargetHasRally);
        Game.Run(0.5f);

        // The choice made with the toggle is stored although the march was refused, so it holds
        // for the next attempt too.
        Assert.False(StoredSettings.SnapToDeployedMarch.Value);
        Assert.True(Game.IsEnabled("backButton"));
        Game.Click("backButton");
        Game.Run(0.5f);
        // Who goes back finds the troops as they were.
        Assert.Equal("500/500", Game.Text("troopCountText"));
        // All 700 are at home again. With only 200 here, the refused march would have kept its
        // 500.
        Assert.Equal(700, Game.Home().GetTotalUnitCount());
    }

    /// <summary>Behind the question about the target it would wait for all that the map asks meanwhile.</summary>
    [Fact]
    public void How_much_room_an_ally_has_is_asked_for_as_the_window_opens()
    {
        var ally = (Player)Game.Session.Read<PlayerMold>(
            """{ "uid": 9, "name": "Ada", "realm": 1, "cities": [{ "subtype": "home", "uid": 90, "x": 110, "y": 120 }] }""");
        var march = new StagingMarch(ally, new RealmVector(110, 120), MarchIntent.Assist, rally: null);
        // The ally's city as known so far is set as the place to stay. The end of the test waits
        // until another object has taken its place, which is how it knows that the answer to the
        // lookup was used.
        march.SetStationCity(ally.GetHome());
        MarchUIUtils.OpenMarchUI(march, animate: false);
        string[] sent = [];
        // Sent is copied into a local inside the condition, so the check below looks at the very
        // requests that ended the wait.
        Game.Until(() => (sent = Game.Server.Sent).Length > 0);
        Assert.StartsWith("/player/lookup?lookup_uid=9", sent[0], StringComparison.Ordinal);

        // The answer counts, also when it is here before the target is known.
        Game.Server.Reply(
            """{ "result": { "uid": 9, "name": "Ada", "realm": 1, "cities": [{ "subtype": "home", "uid": 90, "x": 110, "y": 120 }] } }""");
        // The lookup has been answered, so what is waiting now is the question about the target.
        // Replying in this order covers the case where the ally's room is known first.
        Game.Until(() => Game.Server.Sent.Length > 0);
        Game.Server.Reply("""{ "contains": {} }""");
        Game.Until(() => march.GetStationCity() != ally.GetHome());
    }

    [Fact]
    public void An_ally_without_room_is_the_reason_why_nobody_can_be_sent()
    {
        road.ChooseTroops();
        road.Composed.SetMarchIntent(MarchIntent.Assist);
        // A city without any structures has no room for foreign troops, which makes the station
        // full from the start.
        road.Composed.SetStationCity(new City("city", "home"));
        // With nobody selected there are two reasons why the button is off, no troops and no room.
        // The note must name the room, because choosing troops would not help.
        Game.Click("clearButton");
        OffNote note = Game.Find("deployButton").Get<OffNote>()!;
        // The note is reached through its own pointer handlers, first down and then click, because
        // the button it belongs to is switched off.
        note.OnPointerDown(new PointerEvent());
        note.OnPointerClick(new PointerEvent());
        Assert.Equal(LanguageContext.GetText("unit_station_full_error"), Game.Text("noteText"));
        // What is missing there can be read without a click.
        Assert.EndsWith("Security Station", Game.Text("outlookText"), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_chooses_troops_for_a_rally_sees_that_others_have_joined_and_that_it_is_over(bool hasLeft)
    {
        // The leader's war room holds the rally, with its capacity of 450 and a start 300 seconds
        // ahead. The window reads the room that is left from there, so the test changes the room
        // and the rally directly and then raises the event.
        var leader = (Player)Game.Session.Read<PlayerMold>(
            """{ "uid": 9, "name": "Ada", "cities": [{ "subtype": "home", "uid": 90, "x": 110, "y": 120 }] }""");
        var room = new Structure("structure", "war_room") { City = leader.GetHome(),
            RallyStartTime = Game.Session.Now + 300, RallyCapacity = 450 };
        var rally = new Rally("Ada", 0, 1, room, march: null);
        Game.Player.allianceUID.SetUniqueId(5);
        road.Open(MarchIntent.JoinRally, leader.GetHome());
        Game.Step(2);
        road.Composed.SetRally(rally);
        // What was asked while the window opened is cleared away, so a request for the rallies
        // found after the wait was made by the open window.
        Game.Server.RefuseAll();
        Game.Wait(1);
        // Nobody tells the ally of those who join.
        Assert.Contains("/alliance/rallies", Game.Server.Sent);

        var others = new UnitGroup { Owner = 9 };
        others.AddUnit(Unit.Create(MarchRoad.Best, 9, 400)!);
        room.unitGroups.Add(others);
        // This player has not arrived yet. Marches on their way to the rally must take up room
        // just as the troops already in the war room do.
        March coming = March.Create((Player)new PlayerMold { uid = 11 }, 100, 100, 110, 120, MarchIntent.JoinRally);
        coming.AddUnits([Unit.Create(MarchRoad.Best, 11, 30)!]);
        rally.AddJoinMarch(coming);
        Tell(RallyEventType.CacheUpdated);
        // 450 less the 400 in the room and the 30 on their way leaves 20. The selection is cut
        // down to those 20, and 400 + 30 + 20 fills the capacity of 450.
        Assert.Equal(("20/20", "450/450"), (Game.Text("troopCountText"), Game.Text("capacityText")));

        // A rally can end for those who still choose by setting out or by being called off. Both
        // are told with the same event below and must close the window with the same message.
        if (hasLeft)
            rally.Start(March.Create(leader.GetHome(), leader, 130, 120, MarchIntent.Rally));
        else
            room.ClearRally();
        Tell(RallyEventType.Cancelled);
        Assert.False(Game.IsShown("MarchDeployContentPanel"));
        Assert.Equal("This rally no longer gathers troops.", Game.Text("NotificationBox/messageText"));

        void Tell(RallyEventType change)
        {
            // The event is only raised here; the windows hear of it in a later frame, so the game
            // has to run before anything is checked.
            SharedPlayerUtils.Raise(hub => hub.InvokeRallyEvent(new RallyEventArgs(change, rally)));
            Game.Run(0.5f);
        }
    }

    [Fact]
    public void Whoever_scouts_headquarters_reads_whose_they_are()
    {
        var holder = new Alliance(new AllianceMold { name = "Salt Lanterns" });
        road.Open(MarchIntent.AttackScout, new TerritoryNode("territory_node", "headquarters") { alliance = holder });
        Game.Step(3);
        // Headquarters have no player as owner. The upper line says what the place is, and the
        // lower one carries the name of the alliance that holds it.
        Assert.Equal(("Alliance headquarters", "Salt Lanterns"), (Game.Text("endPlace/ownerName"), Game.Text("endPlace/description")));
    }

    /// <summary>
    /// The upper line already says "Invader", so the lower one gives only what is new: the level
    /// for the plain kind, the name of the type for the saucer.
    /// </summary>
    [Theory]
    [InlineData("invader_3", "Level 3")]
    [InlineData("invader_ufo_6", "Saucer")]
    public void Whoever_hunts_an_invader_does_not_read_twice_that_it_is_one(string subtype, string expected)
    {
        Location invader = Location.Create(subtype)!;
        invader.MonsterHealth = 50;
        road.Open(MarchIntent.Hunt, invader);
        Game.Step(3);
        Assert.Equal(("Invader", expected), (Game.Text("endPlace/ownerName"), Game.Text("endPlace/description")));
    }

    [Fact]
    public void Whoever_leaves_an_outpost_that_is_taken_down_reads_that_the_march_will_be_called_back()
    {
        const string warning = "This outpost is being taken down. Its marches that are still out by then will be called back.";
        // The warning depends on the time at which the city that sends the troops is gone, here
        // 600 seconds ahead. The home plays the part of the outpost.
        Game.Home().DemolitionCompleteTime = TimerManager.GetServerTimeSeconds() + 600;
        road.ChooseTroops();
        Assert.Equal(warning, Game.Text("outlookText"));
        ActivityManager.Close(false);
        road.Open(MarchIntent.AttackNpc, Location.Create("scavengers_sector_1"));
        Game.Step(2);
        // The warning comes after the forecast on a line of its own and does not replace it, so
        // both can be read before an attack.
        Assert.EndsWith($"You should win.\n{warning}", Game.Text("outlookText"), StringComparison.Ordinal);
        ActivityManager.Close(false);
        // This is how its troops are brought to safety.
        road.Open(MarchIntent.Transfer, new City("city", "home"));
        Game.Step(2);
        // A transfer takes the troops out of the city for good, so the warning would only keep
        // players from doing the right thing.
        Assert.False(Game.IsShown("outlookNote"));
    }

    [Fact]
    public void Before_an_attack_the_player_reads_whether_the_troops_are_enough()
    {
        Location camp = Location.Create("scavengers_sector_1")!;
        road.Open(MarchIntent.AttackNpc, camp);
        Game.Step(2);
        Assert.EndsWith("You should win.", Game.Text("outlookText"), StringComparison.Ordinal);
        Game.Click("clearButton");
        // Without troops there is nothing to forecast, so the whole note is hidden instead of
        // promising a defeat.
        Assert.False(Game.IsShown("outlookNote"));
        // The camp is changed in place while the window is open. Its text is worked out again when
        // the selection changes, which is why a click on clear or fill follows each such change.
        camp.units[0].Quantity = 1_000_000;
        Game.Click("fillButton");
        Assert.EndsWith("You could lose this.", Game.Text("outlookText"), StringComparison.Ordinal);
        // So does a hero who goes alone.
        Game.Click("clearButton");
        Game.Click("heroToggle");
        Assert.EndsWith("You could lose this.", Game.Text("outlookText"), StringComparison.Ordinal);
        // Even a clear victory costs more when those who are wounded in it cannot be healed.
        Game.Session.Configure("""{ "combat": { "npc_dead_to_hospital": true } }""");
        camp.units[0].Quantity = 1;
        // 100,000 wounded fill the hospital far beyond its beds. Together with the setting above,
        // this turns a victory over a single unit into one that costs lives.
        Game.Home().structures.Find(one => one.IsHospital())!.units.Add(Unit.Create(MarchRoad.Best, Game.Player.UniqueId, 100_000)!);
        Game.Click("clearButton");
        Game.Click("fillButton");
        Assert.EndsWith("You should win. No free beds: the wounded will die.", Game.Text("outlookText"), StringComparison.Ordinal);
        ActivityManager.Close(false);

        var city = (City)Game.Session.Read<CityMold>("""{ "subtype": "home", "uid": 92, "x": 110, "y": 120 }""");
        city.Owner = (Player)new PlayerMold { uid = 7 };
        road.Open(MarchIntent.AttackPlayerRaid, city);
        Game.Step(2);
        Assert.StartsWith("You have no scouting report of this city", Game.Text("outlookText"), StringComparison.Ordinal);
        // The report is for the owner and the place of the opened city, so its number appears. A
        // report sent just now is shown without an age.
        Scout(owner: 7, troops: 900);
        Assert.Equal("Troops there, roughly: 900\nWhoever falls there is lost.", Game.Text("outlookText"));
        // Others may be at home by now.
        Scout(owner: 7, troops: 800, minutes: 8);
        // This report was sent earlier than the one with 900 but was added later, and it is the
        // one shown. Its age of 8 minutes is now written beside the number.
        Assert.StartsWith("Troops there, roughly: 800 (8m ago)\n", Game.Text("outlookText"), StringComparison.Ordinal);
        // Who stands there now has come later.
        Scout(owner: 8, troops: 300);
        // The newest report names owner 8 while the city belongs to owner 7. It is passed over,
        // and the 800 from the last fitting report stays.
        Assert.Contains(": 800", Game.Text("outlookText"), StringComparison.Ordinal);
        Assert.Empty(Game.Errors);

        // Adds a scouting report for the place at 110, 120 and changes the selection twice, so the
        // window looks through the reports again. The values are texts, as in the data of other
        // notifications, and the owner is what ties a report to whoever lives there now.
        void Scout(long owner, int troops, int minutes = 0)
        {
            Game.Player.notifications.Add(new Notification(new NotificationMold
            {
                subtype = "march",
                sent_ts = TimerManager.GetServerTimeSeconds() - (minutes * 60),
                data =
                [
                    new DataMold { key = "source", value = "interact_scout" },
                    new DataMold { key = "estimate_total_units", value = $"{troops}" },
                    new DataMold { key = "destination_x", value = "110" }, new DataMold { key = "destination_y", value = "120" },
                    new DataMold { key = "target_owner_uid", value = $"{owner}" },
                ],
            }));
            Game.Click("clearButton");
            Game.Click("fillButton");
        }
    }

    /// <summary>
    /// For gathering, the cargo ship of level 5 beats the one of level 2. For a camp, the combat
    /// ship of level 3 wins over cargo of level 5, because the kind counts before the level. A
    /// contest has no kind of its own and gets the generic ship, although that has the lowest
    /// level.
    /// </summary>
    [Theory]
    [InlineData(MarchIntent.Gather, "cargo", 5)]
    [InlineData(MarchIntent.AttackNpc, "combat", 3)]
    [InlineData(MarchIntent.Contest, "generic", 0)]
    public void The_best_free_dropship_for_the_purpose_is_proposed(MarchIntent intent, string kind, int level)
    {
        Game.Session.Configure("""{ "carriers": { "optional": true } }""");
        string[] kinds = ["generic", "combat", "cargo", "cargo"];
        int[] levels = [0, 3, 2, 5];
        // The first four dropships of the player are changed in place, so the test needs at least
        // four of them.
        for (int i = 0; i < kinds.Length; i++)
        {
            Carrier carrier = Game.Player.marchCarriers[i];
            (carrier.subtype, carrier.Level) = (kinds[i], levels[i]);
        }

        road.Open(intent, Location.Create(intent == MarchIntent.Gather ? "farm_1" : "black_ops_sector_1"));
        Game.Click("assignButton");

        AssignedCarrier chosen = Assert.Single(road.March.carriers);
        Assert.Equal((kind, level), (chosen.carrierSubtype, chosen.carrierLevel));
    }

    [Fact]
    public void To_a_field_go_only_as_many_as_are_needed_beside_the_dropship()
    {
        road.ChooseTroops();
        // Two loads are measured: with all selected troops, and after the click on clear with the
        // dropship alone. The deposit is then put halfway between them, so that some troops are
        // needed but not all.
        long most = SharedMarchUtils.GetMarchLoadValue(road.Composed);
        Game.Click("clearButton");
        long withoutTroops = SharedMarchUtils.GetMarchLoadValue(road.Composed);
        Assert.InRange(withoutTroops, 1, most - 1);

        Location farm = Location.Create("farm_1")!;
        long deposit = (most + withoutTroops) / 2;
        farm.CurrencySet.SetCurrency(farm.GetGeneratingCurrency()!.subtype, deposit, default);
        road.Open(MarchIntent.Gather, farm);
        Game.Step(2);
        // With loads of 1,000 and 200, say, the deposit is 600, and the selection may carry from
        // 600 to 620. It must never fall short, but whole units rarely fit exactly, so a fiftieth
        // of the full load is allowed on top.
        Assert.InRange(SharedMarchUtils.GetMarchLoadValue(road.Composed), deposit, deposit + (most / 50));
    }

    [Fact]
    public void A_dropship_that_comes_home_can_take_the_place_of_the_chosen_one()
    {
        Game.Session.Configure("""{ "carriers": { "optional": true } }""");
        // The first dropship is out with this march, so the window has to propose the second.
        March away = March.Create(Game.Home(), Game.Player, 130, 120, MarchIntent.Gather);
        away.carriers.Add(new AssignedCarrier(Game.Player.marchCarriers[0]));
        Game.Player.marches.Add(away);
        road.Open(MarchIntent.Gather, Location.Create("farm_1"));
        Assert.Equal("Dropship 2", Game.Text("dropshipName"));

        Game.Player.RemoveMarch(away);
        // Removing the march tells nobody, so the event is raised by hand. The window then offers
        // the first dropship again but keeps the one already chosen until the player clicks.
        CorePlayerEvents.Get()!.InvokeMarchEvent(new MarchEventArgs(Game.Player, away, MarchEventType.MarchComplete, silent: true));
        Game.Run(0.2f);
        Assert.Equal("Dropship 2", Game.Text("dropshipName"));
        Game.Click("clickableArea[1]");
        Assert.Equal("Dropship 1", Game.Text("dropshipName"));
    }

    [Fact]
    public void Whoever_looks_into_the_hangar_goes_on_with_the_dropship_they_have_chosen()
    {
        Game.Session.Configure("""{ "carriers": { "optional": true } }""");
        road.Open(MarchIntent.Gather, Location.Create("farm_1"));
        // The areas are counted from 1, so this one belongs to "Dropship 2", which is not the one
        // proposed at first. Otherwise the check after the way back would prove nothing.
        Game.Click("clickableArea[2]");
        HangerBayPanel.Open();
        Game.Run(0.5f);
        ActivityManager.Back(false);
        Game.Run(0.5f);
        Assert.Equal("Dropship 2", Game.Text("dropshipName"));
        // The next march begins with the best one again.
        road.Open(MarchIntent.Gather, Location.Create("farm_1"));
        Assert.Equal("Dropship 1", Game.Text("dropshipName"));
    }

    [Fact]
    public void Without_a_free_dropship_the_player_hears_of_it_at_once()
    {
        Game.Player.marchCarriers.Clear();
        City outpost = (City)Game.Session.Read<CityMold>("""{ "subtype": "outpost", "uid": 91, "x": 130, "y": 120 }""");
        outpost.AddUnits(Unit.Create(MarchRoad.Best, Game.Player.UniqueId, 10));
        Game.Player.AddCity(outpost);
        // Home is nearer and has more troops, so nobody is asked where they leave from.
        road.Open(MarchIntent.Gather, Location.Create("farm_1"));
        Assert.True(Game.IsShown("nothingSelectedPanel"));
        ActivityManager.Close(false);

        // Now the outpost is the nearer one while the home still has more troops, so the player is
        // asked where to leave from. The missing dropship must be told already there, and not only
        // after that choice.
        outpost.X = 112;
        road.Open(MarchIntent.Gather, Location.Create("farm_1"));
        Assert.Equal("No dropship is free.", Game.Text("noDropshipNote"));
    }

    [Fact]
    public void An_attack_asks_before_it_ends_the_players_shield()
    {
        Game.Home().ShieldExpireTime = Game.Session.Now + 1000;
        // The setting lists intents by their number. An intent in it counts as hostile and so
        // would end the shield.
        Game.Session.Configure("""{ "combat": { "hostile_intents": [2, 3, 4, 5] } }""");
        road.Open(MarchIntent.AttackNpc, Location.Create("black_ops_sector_1"));
        // As long as the question is open, no march has been made, so whoever says no has nothing
        // to undo.
        Assert.Null(road.Composed.March);
        Assert.True(Game.IsShown("NotificationBox"));

        Game.Click("NotificationBoxButton[2]/button");
        Game.Run(0.5f);
        road.AwaitStep();
        Assert.Equal((true, false), (Game.IsShown("MarchDeployContentPanel"), Game.IsShown("NotificationBox")));
    }

    [Theory]
    [InlineData(MarchIntent.AttackPlayerRaid)]
    [InlineData(MarchIntent.AttackPlayerDestroy)]
    [InlineData(MarchIntent.AttackPlayerCapture)]
    public void A_second_wave_has_the_aim_of_the_first(MarchIntent aim)
    {
        var enemy = (Player)Game.Session.Read<PlayerMold>(
            """{ "uid": 9, "cities": [{ "subtype": "home", "uid": 90, "x": 110, "y": 120 }] }""");
        // The first wave is recognised by its destination, the same 110, 120 as the enemy's home.
        // The window is opened with the aim to destroy in each row, so the first and the last row
        // show that the running march decides.
        Game.Player.marches.Add(
            new March("march", "march") { Intent = aim, Stage = MarchStage.Marching, DestinationX = 110, DestinationY = 120 });
        road.Open(MarchIntent.AttackPlayerDestroy, enemy.GetHome());
        Game.Step(3);
        Assert.Equal(aim, road.Composed.Intent);
    }

    /// <summary>
    /// The chosen aim is remembered across windows: option0 is a raid and option2 a capture. The
    /// strategic outpost cannot be raided, so in the last row the remembered raid gives way to the
    /// aim the window was opened with.
    /// </summary>
    [Theory]
    [InlineData("home", "", "option0", MarchIntent.AttackPlayerRaid)]
    [InlineData("home", "", "option2", MarchIntent.AttackPlayerCapture)]
    [InlineData("outpost", "outpost_strategic", "option0", MarchIntent.AttackPlayerDestroy)]
    public void The_next_attack_has_the_aim_of_the_last_one_where_that_is_possible(
        string place, string core, string chosen, MarchIntent expected)
    {
        road.Open(MarchIntent.AttackPlayerDestroy, Enemy("home", ""));
        Game.Step(3);
        Game.Click("attackDropdown");
        Game.Click(chosen);
        ActivityManager.Close(false);
        Game.Run(0.5f);

        road.Open(MarchIntent.AttackPlayerDestroy, Enemy(place, core));
        Game.Step(3);
        Assert.Equal(expected, road.Composed.Intent);

        // With two dollar signs only doubled braces are filled in, so the single ones stay JSON.
        // An empty structure name leaves an empty list.
        City Enemy(string kind, string structure) => ((Player)Game.Session.Read<PlayerMold>($$"""
            { "uid": 9, "cities": [{ "subtype": "{{kind}}", "uid": 90, "x": 110, "y": 120,
              "structures": [{{(structure == "" ? "" : $$"""{ "subtype": "{{structure}}", "level": 1 }""")}}] }] }
            """)).cities[0];
    }

    /// <summary>
    /// The enemy's home stands at 110, 120. A prison at 110 is that very city, while one at 111 is
    /// somewhere else, so a victory here would not help the hero.
    /// </summary>
    [Theory]
    [InlineData(110, "A victory here sets your hero free.")]
    [InlineData(111, "Your hero is a prisoner.")]
    public void Whoever_attacks_the_prison_of_their_hero_reads_that_a_victory_frees_it(int prison, string told)
    {
        Hero hero = Game.Player.GetHero()!;
        // The hero is taken out of the home first, so that it is not free and captured at the same
        // time.
        Game.Home().GetPrimaryHeroStructure()!.RemoveHero(hero);
        CapturedHeroes captivity = CapturedHeroes.Create(prison, 120, 9, "Joel");
        captivity.heroes.Add(hero);
        Game.Player.NetworkCapturedHeroes = [captivity];
        var captor = (Player)Game.Session.Read<PlayerMold>(
            """{ "uid": 9, "cities": [{ "subtype": "home", "uid": 90, "x": 110, "y": 120 }] }""");
        road.Open(MarchIntent.AttackPlayerRaid, captor.GetHome());
        Game.Step(2);
        Assert.Equal(told, Game.Text("heroBox/statusText"));
    }

    /// <summary>
    /// The reasons have an order: without a prison the player reads that first, even though the
    /// city has no hero either. Then come a missing hero and one below level 20. With enough
    /// experience nothing stands in the way, and the usual note about the missing report is shown.
    /// </summary>
    [Theory]
    [InlineData(null, "Build a hostile containment first.", false)]
    [InlineData(null, "There is no hero in this city", true)]
    [InlineData(0, "Their hero is only level 1. Heroes can be captured from level 20.", true)]
    [InlineData(1_000_000_000, "You have no scouting report", true)]
    public void The_hero_can_always_be_the_aim_and_the_player_reads_why_none_would_be_captured(
        int? experience, string expected, bool hasPrison)
    {
        if (hasPrison)
            Game.Home().structures.Add(new Structure("structure", "hostilecontainment"));
        string hero = experience == null ? "" : $$"""{ "subtype": "general", "uid": 5, "xp": {{experience}} }""";
        string profile = $$"""
            { "uid": 9, "cities": [{ "subtype": "home", "uid": 90, "x": 110, "y": 120,
              "structures": [{ "subtype": "commandpost", "uid": 91, "heroes": [{{hero}}] }] }] }
            """;
        road.Open(MarchIntent.AttackPlayerRaid, ((Player)Game.Session.Read<PlayerMold>(profile)).GetHome());
        Game.Step(2);
        // The window asks for the enemy's full profile. The answer repeats the same one, so the
        // hero, or its absence, is known for certain before the aim is chosen.
        Game.Server.Reply($$"""{ "result": {{profile}} }""");
        Game.Step(2);
        Game.Click("attackDropdown");
        Game.Click("option2");
        Assert.Equal(MarchIntent.AttackPlayerCapture, road.Composed.Intent);
        Assert.StartsWith(expected, Game.Text("outlookText"), StringComparison.Ordinal);
    }

    [Fact]
    public void An_ally_is_sent_what_the_dropship_holds_and_the_tax_comes_on_top()
    {
        string tax = "march_currency_tax_modifier";
        // The stats are set before the window opens: a quarter as tax, a hold of 1,000, and 1,200
        // of each of two currencies to send.
        Game.Session.ServerMolds.FindMold<StatMold>(tax)!.modifier = 0.25;
        Game.Session.ServerMolds.FindMold<StatMold>("march_currency_capacity")!.value = 1000;
        Game.Player.CurrencySet.SetCurrency("currency4", 1200, default);
        Game.Player.CurrencySet.SetCurrency("currency5", 1200, default);
        var ally = (Player)Game.Session.Read<PlayerMold>(
            """{ "uid": 9, "name": "<b>Ada", "cities": [{ "subtype": "home", "uid": 90, "x": 110, "y": 120 }] }""");
        road.Open(MarchIntent.Delivery, ally.GetHome());
        Game.Step(3);
        // The name contains markup on purpose. It has to appear as typed and must not change how
        // the label looks.
        Assert.Equal(Label.Escape("<b>Ada"), Game.Text("receiverName"));
        Assert.False(Game.IsEnabled("continueButton"));

        Type("amountField[1]", "5000");
        // 1,200 less a quarter of it.
        Assert.Equal("900/1K", Game.Text("totalAmountText"));
        Type("amountField[2]", "5000");
        // After 900 of the first currency only 100 fit, so the second 5,000 is cut to 100. The tax
        // is a quarter of the 1,000 sent, 250, and takes no room in the hold.
        Assert.Equal(("1K/1K", "250"), (Game.Text("totalAmountText"), Game.Text("taxAmountText")));

        Game.Click("continueButton");
        Game.Step(3);
        Assert.Equal([("currency4", 900L), ("currency5", 100L)], road.March.currencies.Select(one => (one.subtype, one.Quantity)));
        Assert.Equal(("900", "100", false), (Game.Text("foodText"), Game.Text("oilText"), Game.IsShown("alloyText")));
    }

    /// <summary>The home may fall, and a boost begin or end, while the player still thinks about it.</summary>
    [Theory]
    [InlineData(nameof(CreateRallyPanel), "deploymentTime")]
    [InlineData(nameof(InvaderAttackPanel), "heroContainer/timerText")]
    public void Whoever_plans_an_attack_reads_how_long_the_way_is_now(string window, string time)
    {
        Game.Player.allianceUID.SetUniqueId(5);
        Assert.Null(WindowPreview.Show(window));
        March march = March.Create(Game.Home(), Game.Player, 110, 120, MarchIntent.Gather);
        ((IWorldTargetPanel)UIController.Window(window)!).SetTarget(new WorldTarget(1, new RealmVector(110, 120), march));
        Game.Run(0.2f);
        string first = Game.Text(time);

        // The target stays at 110, 120 while the home moves to 300, 300, so a time worked out only
        // once, when the window opened, would now be wrong.
        Game.Player.Controller!.TeleportCity(Game.Home(), 300, 300);
        Game.Run(0.2f);
        string far = Game.Text(time);
        Assert.NotEqual(first, far);

        Game.Player.BuffManager.AddBuff(Buff.CreateBuff("march_speed_modifier", BuffSourceType.Item, 0, 1, 600, permanent: false), 1);
        Game.Run(0.2f);
        Assert.NotEqual(far, Game.Text(time));
    }

    /// <summary>
    /// Puts a text into a field and ends the edit by hand, since setting the text is not the same
    /// as leaving the field. The amounts checked above are those after the edit has ended.
    /// </summary>
    private void Type(string field, string text)
    {
        InputField input = Game.Find(field).Get<InputField>()!;
        input.Text = text;
        input.EndEdit.Raise(default);
    }
}
