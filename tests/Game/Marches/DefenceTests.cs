/*
 * Tests what a player has against attacks: the shelter for troops, alarms and notices of marches
 * on their way, troops stationed with or by allies, and the missions of drones. Build puts a
 * structure of level 1 into the new city, and March makes the notification of a coming march. The
 * tests of the alarm hand such marches to ShowCombatDetectedPanel, take them back with Withdraw,
 * and look whether the window or a toast tells of them. Another open window or writing in the chat
 * holds the alarm back, so the order of opening, warning and closing decides the result.
 */
using Solvane.Game.Tests.WorldMap;

namespace Solvane.Game.Tests.Marches;

/// <summary>Hiding troops, troops of and with allies, and drones.</summary>
public sealed class DefenceTests : IDisposable
{
    private const string Light = "tier_1_light_infantry";
    private const string Heavy = "tier_1_heavy_infantry";
    private const string Better = "tier_2_light_infantry";

    private readonly TestGame game = NewCity.Open();

    public void Dispose() => game.Dispose();

    /// <summary>Whoever expects an attack opens the shelter before the last troops are home.</summary>
    [Fact]
    public void Troops_that_come_home_can_hide_at_once()
    {
        Build("shelter");
        game.Home().units.Clear();
        game.Home().AddUnits(Unit.Create(Heavy, game.Player.UniqueId, 50));
        game.Show<ShelterPanel>();
        game.Click("protect/fillButton");

        // These troops arrive after the first were chosen, and the event below tells of their
        // return while the window is open. A row with 0 must join, and the 50 chosen before must
        // stay. Sorting by amount keeps the check free of the order of the rows.
        game.Home().AddUnits(Unit.Create(Better, game.Player.UniqueId, 20));
        CorePlayerEvents.Get()!.InvokeMarchEvent(
            new MarchEventArgs(game.Player, new March("march", "march"), MarchEventType.MarchComplete, silent: true));
        game.Run(0.1f);
        Assert.Equal([(Better, 0), (Heavy, 50)],
            All<ScrollElementShelterUnit>("protect").Select(row => (row.GetUnit().subtype, row.GetAmount())).OrderBy(row => row.Item2));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_chooses_who_hides_next_keeps_that_and_nothing_else_when_the_first_have_gone(bool looksAway)
    {
        Build("shelter");
        game.Home().units.Clear();
        game.Home().AddUnits(Unit.Create(Heavy, game.Player.UniqueId, 50));
        game.Home().AddUnits(Unit.Create(Better, game.Player.UniqueId, 20));
        game.Show<ShelterPanel>();
        // 10 of the 20 better troops are sent off, and the next choice is made before the server
        // answers. The answer must clear the 10 that have gone and leave the 10 chosen since, also
        // when the other tab was open while it came.
        Choose(Better, 10);
        game.Click("protect/moveTroopsButton");
        Choose(Heavy, 10);
        if (looksAway)
            game.Click("recallTab");
        game.Server.Reply();
        game.Run(0.3f);
        if (looksAway)
            game.Click("protectTab");
        Assert.Equal([(Better, 0), (Heavy, 10)],
            All<ScrollElementShelterUnit>("protect").Select(row => (row.GetUnit().subtype, row.GetAmount())).OrderBy(row => row.Item2));

        void Choose(string kind, long amount)
        {
            All<ScrollElementShelterUnit>("protect").First(row => row.GetUnit().subtype == kind).SetAmount(amount);
            game.Run(0.1f);
        }
    }

    [Fact]
    public void The_best_troops_hide_first_and_move_when_the_server_agrees()
    {
        Structure shelter = Build("shelter");
        // Fills the shelter up to 300 free places, so that the 700 troops at home cannot all go
        // in.
        shelter.units.Add(Unit.Create(Light, game.Player.UniqueId, shelter.GetUnitCapacity(game.Player) - 300)!);
        game.Home().units.Clear();
        foreach (var (kind, count) in ((string, long)[])[(Heavy, 500), (Better, 200)])
            game.Home().AddUnits(Unit.Create(kind, game.Player.UniqueId, count));
        game.Show<ShelterPanel>();

        game.Click("protect/fillButton");
        // The 300 places take the 200 of tier 2 and then 100 of the 500 of tier 1. With no place
        // left, filling is no longer offered.
        Assert.Equal([200, 100], All<ScrollElementShelterUnit>("protect").Select(row => row.GetAmount()).OrderDescending());
        Assert.False(game.IsEnabled("protect/fillButton"));

        game.Click("protect/moveTroopsButton");
        // Nothing moves before the server answers. Neither changing tabs nor choosing anew may
        // offer the button again meanwhile, or the same troops could be sent twice. Afterwards 700
        // - 300 = 400 are at home.
        Assert.Equal(700, game.Home().GetTotalUnitCount());
        game.Click("recallTab");
        game.Click("protectTab");
        game.Click("protect/clearButton");
        game.Click("protect/fillButton");
        Assert.False(game.IsEnabled("protect/moveTroopsButton"));
        Assert.False(IsTold());
        game.Server.Reply();
        game.Run(0.3f);
        Assert.True(IsTold());
        Assert.Equal((400, 0), (game.Home().GetTotalUnitCount(), shelter.GetFreeUnitCapacity(game.Player)));
        Assert.True(game.IsShown("upgradeBunkerBlurb"));

        // Recalling also takes the troops that were in the shelter from the start, which leaves it
        // empty.
        game.Click("recallTab");
        game.Click("recall/fillButton");
        game.Click("recall/moveTroopsButton");
        game.Server.Reply();
        game.Run(0.3f);
        Assert.Equal(0, shelter.GetTotalUnitCount());
        Assert.True(game.IsShown("recall/noTroopsContainer"));

        static bool IsTold() => ToastAreaPanel.GetPanel()!.Get<BunkerMoveTroopsToastPanel>()!.Object.ActiveSelf;
    }

    /// <summary>
    /// A march is known by its owner and its id together: 7 and 3 withdraw the warning, while 8 and
    /// 3 or 7 and 4 leave it. The rows with false ask the same while another window holds the alarm
    /// back.
    /// </summary>
    [Theory]
    [InlineData(true, 7, 3, false)]
    [InlineData(true, 8, 3, true)]
    [InlineData(true, 7, 4, true)]
    [InlineData(false, 7, 3, false)]
    [InlineData(false, 8, 3, true)]
    public void The_warning_of_a_march_leaves_when_it_has_come(bool isFree, long owner, long id, bool isStillComing)
    {
        if (!isFree)
            game.Show<ItemsPanel>();
        CombatDetectedPanel window = UIController.Window<CombatDetectedPanel>()!;
        window.ShowCombatDetectedPanel(CombatDetectedPanel.AttackType.incoming_warning, March(7, 3));
        Assert.Equal(isFree, window.IsActiveAndEnabled);

        window.Withdraw(March(owner, id));
        if (!isFree)
            ActivityManager.Close(false);
        Assert.Equal(isStillComing, window.IsActiveAndEnabled);
    }

    /// <summary>
    /// Both marches have the id 3 and differ by owner. Whichever turns back, the window stays for
    /// the other, and closing it once must bring up no second one.
    /// </summary>
    [Theory]
    [InlineData(7)]
    [InlineData(8)]
    public void Of_two_marches_the_one_that_still_comes_is_warned_of(long turned)
    {
        CombatDetectedPanel window = UIController.Window<CombatDetectedPanel>()!;
        window.ShowCombatDetectedPanel(CombatDetectedPanel.AttackType.incoming_warning, March(7, 3));
        window.ShowCombatDetectedPanel(CombatDetectedPanel.AttackType.incoming_warning, March(8, 3));

        window.Withdraw(March(turned, 3));
        game.Run(0.5f);
        Assert.True(window.IsActiveAndEnabled);

        ActivityManager.Close(false);
        game.Run(0.5f);
        Assert.False(window.IsActiveAndEnabled);
    }

    [Fact]
    public void Each_march_that_has_come_up_behind_a_window_is_warned_of_by_name()
    {
        game.Show<ItemsPanel>();
        CombatDetectedPanel window = UIController.Window<CombatDetectedPanel>()!;
        // All four wait behind the open window, and one is withdrawn there. The rest must come one
        // at a time in the order in which they were told.
        foreach (long owner in new[] { 7, 8, 9, 10 })
            window.ShowCombatDetectedPanel(CombatDetectedPanel.AttackType.incoming_warning, March(owner, 3));
        window.Withdraw(March(8, 3));

        ActivityManager.Close(false);
        foreach (long owner in new[] { 7, 9, 10 })
        {
            game.Run(0.5f);
            Assert.Contains($"Enemy {owner}", game.Text("informationText"), StringComparison.Ordinal);
            game.Click("CombatDetectedPanel/closeButton");
            // The next one comes in anew, or it would look as if this one had not closed.
            Assert.True(!window.IsActiveAndEnabled || window.Object.GetInChildren<CanvasGroup>()!.Alpha < 1);
        }

        game.Run(0.5f);
        Assert.False(window.IsActiveAndEnabled);
    }

    /// <summary>A neighbour with eight dropships could open a window every three seconds. Yet no march comes unannounced.</summary>
    [Fact]
    public void One_enemy_opens_the_alarm_three_times_a_minute_and_notices_tell_of_further_marches()
    {
        CombatDetectedPanel window = UIController.Window<CombatDetectedPanel>()!;
        Assert.All([1, 2, 3], march => Assert.True(Opens(7, march)));
        Assert.False(Opens(7, 4));
        Assert.Contains("Enemy 7", game.Text("toastAreaPanel/messageText"), StringComparison.Ordinal);
        // The next notice is of the march that nobody has told of yet, though another one arrives before it.
        Assert.False(Opens(7, 5, seconds: 400));
        game.Wait(10);
        Assert.Contains("6m", game.Text("toastAreaPanel/messageText"), StringComparison.Ordinal);
        // Their march has become faster, and others come. Many of them together would open one window after the other, too.
        Assert.True(Opens(7, 1));
        Assert.Equal([true, true, false], new long[] { 8, 9, 10 }.Select(owner => Opens(owner, 1)));
        // Whoever makes one march faster over and over opens no more windows by that.
        Assert.False(Opens(7, 1));

        // What was held back gets its window later: none after 40 seconds, but one after 80.
        game.Wait(40);
        Assert.False(window.IsActiveAndEnabled);
        game.Wait(40);
        Assert.True(window.IsActiveAndEnabled);

        // Closes the window after looking, so that the next call shows what its own march does.
        bool Opens(long owner, long id, int seconds = 290)
        {
            window.ShowCombatDetectedPanel(CombatDetectedPanel.AttackType.incoming_warning, March(owner, id, wait: seconds));
            game.Run(0.5f);
            bool isOpen = window.IsActiveAndEnabled;
            ActivityManager.Close(false);
            return isOpen;
        }
    }

    /// <summary>An enemy next door sends one man after the other while an army comes from further away.</summary>
    /// <param name="troops">How many there are in the army; 0 when the radar does not tell.</param>
    /// <param name="told">How the player hears of the army.</param>
    [Theory]
    [InlineData(20_000, "Arrival: ")]
    [InlineData(0, "Enemies on the way: 5, ")]
    public void No_army_hides_behind_single_men(int troops, string told)
    {
        CombatDetectedPanel window = UIController.Window<CombatDetectedPanel>()!;
        List<MarchNotification> marches = [];
        HashSet<string> texts = [];
        // Marches with 15 seconds to go are sent every 3 seconds, and at second 21 the army with
        // 240, as the eighth of the list.
        for (int second = 0; second < 42; second += 3)
        {
            if (second == 21)
                Send(wait: 240, troops);
            else
                Send(wait: 15, troops / 20_000);
            // From second 15 to 33 this takes back the first seven marches, each 15 seconds after
            // it was sent, when it has arrived: 15 / 3 - 5 = 0 is the first index. At 36 the army
            // would be next, so it stops before.
            if (second is > 12 and < 36)
                window.Withdraw(marches[(second / 3) - 5]);
            game.Wait(3);
            // Collects what the player can read at this moment: the arrival in the window,
            // otherwise the notice, otherwise nothing. The set drops repeated texts.
            texts.Add(game.IsShown("CombatDetectedPanel") ? game.Text("arrivalText")
                : game.IsShown("toastAreaPanel/messageText")
                    ? $"{game.Text("toastAreaPanel/titleText")}, {game.Text("toastAreaPanel/messageText")}" : "");
            ActivityManager.Close(false);
        }

        // Only the army is minutes away: 3 seconds after it was sent 237 are left, which is 3m
        // 57s. Exactly one text may tell of it in that way.
        Assert.Single(texts, text => text.StartsWith(told, StringComparison.Ordinal) && text.Contains("3m ", StringComparison.Ordinal));

        void Send(int wait, int size)
        {
            marches.Add(March(7, marches.Count + 1, wait: wait, troops: size));
            window.ShowCombatDetectedPanel(CombatDetectedPanel.AttackType.incoming_warning, marches[^1]);
        }
    }

    /// <summary>Whoever takes it for a raid on the city would pay for a shield that helps nobody.</summary>
    [Theory]
    [InlineData(MarchIntent.AttackMarch, "is about to attack your march at ")]
    [InlineData(MarchIntent.AttackPlayerRaid, "is coming to raid")]
    public void An_alarm_tells_what_is_in_danger(MarchIntent intent, string deed)
    {
        UIController.Window<CombatDetectedPanel>()!.ShowCombatDetectedPanel(
            CombatDetectedPanel.AttackType.incoming_warning, March(7, 3, intent));

        Assert.Contains(deed, game.Text("informationText"), StringComparison.Ordinal);
    }

    /// <summary>Windows wait until the player has written to the end.</summary>
    [Fact]
    public void Whoever_writes_in_the_chat_is_warned_of_a_march_meanwhile()
    {
        // Stands for the writing. While it lasts the alarm is only a toast, and Complete has to
        // open the window at once, without any time passing.
        LiteAction writing = game.Player.Controller!.BeginLiteAction();
        CombatDetectedPanel window = UIController.Window<CombatDetectedPanel>()!;
        window.ShowCombatDetectedPanel(CombatDetectedPanel.AttackType.incoming_warning, March(7, 3));
        game.Run(0.5f);
        Assert.Contains("Enemy 7", game.Text("toastAreaPanel/messageText"), StringComparison.Ordinal);
        Assert.False(window.IsActiveAndEnabled);

        writing.Complete();
        Assert.True(window.IsActiveAndEnabled);
    }

    /// <summary>Windows cover the HUD, and a notice is gone after some seconds, but a march takes minutes.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_looks_at_a_window_for_long_is_warned_of_a_march_until_it_has_come(bool isAnnounced)
    {
        game.Show<ItemsPanel>();
        CombatDetectedPanel window = UIController.Window<CombatDetectedPanel>()!;
        window.ShowCombatDetectedPanel(CombatDetectedPanel.AttackType.incoming_warning, March(7, 3));
        game.Run(0.5f);
        Assert.Contains("Arrival: <", game.Text("toastAreaPanel/messageText"), StringComparison.Ordinal);

        // The notice is gone after 6 seconds and back after the next 5, as the march is still
        // coming and the other window still open.
        game.Run(6);
        Assert.False(game.IsShown("toastAreaPanel/messageText"));
        game.Run(5);
        Assert.Contains("Enemy 7", game.Text("toastAreaPanel/messageText"), StringComparison.Ordinal);

        // Who wins the battle, the HUD learns a moment later.
        if (isAnnounced)
            window.Withdraw(March(7, 3));
        else
            game.Session.Wait(290);
        // 10 seconds let a notice that is already there run out. Then every second is looked at,
        // since one that lasts only some seconds could slip between two checks further apart.
        game.Run(10);
        for (int second = 0; second < 30; second++)
        {
            game.Run(1);
            Assert.False(game.IsShown("toastAreaPanel/messageText"));
        }
    }

    /// <summary>Notices that pile up would tell of enemies long after the last one has come, and nothing else had its turn.</summary>
    [Fact]
    public void Many_marches_at_once_leave_no_pile_of_warnings_behind()
    {
        game.Show<ItemsPanel>();
        CombatDetectedPanel window = UIController.Window<CombatDetectedPanel>()!;
        // The owners have the numbers 7 to 46. After a minute all their marches are withdrawn, and
        // 12 seconds later the queue must be empty and no notice shown.
        long[] owners = [.. Enumerable.Range(7, 40)];
        foreach (long owner in owners)
            window.ShowCombatDetectedPanel(CombatDetectedPanel.AttackType.incoming_warning, March(owner, 3));

        game.Run(60);
        Array.ForEach(owners, owner => window.Withdraw(March(owner, 3)));
        game.Run(12);
        Assert.Equal((0, false), (ToastAreaPanel.GetPanel()!.QueueCount, game.IsShown("toastAreaPanel/messageText")));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_asks_to_see_a_march_sees_the_map_before_the_next_alarm(bool isInCity)
    {
        OpenMap.Visit(game, 100, 120);
        if (isInCity)
            HudStateManager.Get()!.ShowCity();
        game.Run(1);
        CombatDetectedPanel window = UIController.Window<CombatDetectedPanel>()!;
        foreach (long owner in new[] { 7, 8 })
            window.ShowCombatDetectedPanel(CombatDetectedPanel.AttackType.incoming_warning, March(owner, 3));

        // The map must have its turn: no alarm after 3 seconds, and that of the second march after
        // 6.
        game.Click("viewCombatButton");
        game.Run(3);
        Assert.Equal((true, false), (OpenMap.IsShown(), window.IsActiveAndEnabled));
        game.Run(3);
        Assert.Contains("Enemy 8", game.Text("informationText"), StringComparison.Ordinal);
        Assert.True(window.IsActiveAndEnabled);
    }

    [Fact]
    public void Troops_with_the_same_ally_on_one_tile_belong_together()
    {
        // Send takes the host, the column and the count. 100 and 50 of host 7 on column 10 make
        // one entry of 150, while the 30 on column 11 and the 5 of host 8 stay apart: 3 entries
        // and 185 troops.
        game.Player.stationedUnits.AddRange([Send(7, 10, 100), Send(8, 20, 5), Send(7, 10, 50), Send(7, 11, 30)]);
        game.Show<SecurityStationPanel>().Init(Build("securitystation"));
        // Without allies nobody can send any, and there the player finds some.
        Assert.Equal((false, true), (game.IsShown("noStationedNote"), game.IsShown("findAllianceButton")));
        game.Click("donatedTroopsButton");
        Assert.False(game.IsShown("findAllianceButton"));
        Assert.Equal(["150", "30", "5"], Totals());
        Assert.Equal("185", game.Text("deployedTroopValued"));
        Assert.StartsWith("3 / ", game.Text("deployLimit"));

        // One click recalls the whole entry of 150, both of its parts, so the count goes from 3 to
        // 2.
        game.Click("recallButton");
        game.Run(0.1f);
        Assert.Equal(["5", "30"], Totals());
        Assert.StartsWith("2 / ", game.Text("deployLimit"));

        // The index in the name of the text starts at 1, that of the rows at 0.
        string[] Totals() => [.. All<StationedTroopHeader>("spawnArea").Select((_, row) => game.Text($"playerTotalTroopCount[{row + 1}]"))];
    }

    [Fact]
    public void An_ally_who_could_not_be_sent_home_can_be_asked_again()
    {
        Structure station = Build("securitystation");
        station.units.Add(new Unit(MoldManager.Get()!.FindMold<UnitMold>(Light)!) { Owner = 7, Quantity = 40, NetworkOwnerName = "Pim" });
        SecurityStationPanel window = TestGame.Make<SecurityStationPanel>();
        window.Init(station);
        game.Show<SecurityStationPanel>();
        Assert.Equal("Pim", game.Text("playerName"));
        game.Click("dismissButton");
        Assert.False(game.IsEnabled("dismissButton"));
        // While the request runs the button is off. A refusal has to give it back, so that the
        // same troops can be sent home in a second try.
        game.Server.Refuse(Error.Sync);
        game.Run(0.2f);
        Assert.True(game.IsEnabled("dismissButton"));

        game.Click("dismissButton");
        game.Server.Reply();
        game.Run(0.2f);
        // The troops are still on their way out.
        Assert.False(game.IsEnabled("dismissButton"));
    }

    [Theory]
    [InlineData("""{ "results": [{ "quantity": 1, "subtype": "FIND" }] }""", true)]
    [InlineData("""{ "results": [] }""", false)]
    public void What_a_drone_has_found_is_the_players_once_even_if_they_have_left(string reply, bool isSuccess)
    {
        // The name of a reward is looked up in the molds and replaces FIND in the reply below, so
        // the test depends on no single name.
        RandomRewardMold find = MoldManager.Get()!.GetMolds<RandomRewardMold>()!.First(
            one => one.subtype.StartsWith("drone_collect", StringComparison.Ordinal));
        Structure uplink = Build("satelliteuplink");
        var command = (Research)MoldManager.Get()!.CloneMold<ResearchMold>("dronecommand1")!;
        command.Level = 1;
        game.Player.research.Add(command);
        TestGame.Make<DroneDeploymentPanel>().Init(uplink);
        game.Show<DroneDeploymentPanel>();
        game.Server.RefuseAll();
        game.Click("rescueTab");
        game.Click("duration24h");
        game.Click("dispatchButton");
        Assert.Contains(game.Server.Sent, one => one.Contains("drone_mission_subtype=rescue_24h"));
        Assert.Equal("Rescue | 1d", game.Text("missionTypeLabel"));
        game.Server.Reply();

        // Brings the end of the mission from a day to one second ahead, and the wait passes it.
        uplink.Drone!.CompleteTime = TimerManager.GetServerTimeSeconds() + 1;
        game.Wait(2);
        // The window is closed before the server answers. The reward must be booked all the same,
        // and the panel with the result must still appear.
        game.Click("collectRewardButton");
        game.Click("DroneDeploymentPanel/closeButton");
        game.Run(0.5f);
        long before = Count();
        game.Server.Reply(reply.Replace("FIND", find.subtype));
        game.Run(0.5f);
        Assert.True(game.IsShown(isSuccess ? "missionSuccessPanel" : "missionFailurePanel"));
        Assert.Equal(isSuccess, Count() > before);
        Assert.Equal(Drone.DroneState.OnCooldown, uplink.Drone.GetState());

        // Sums up all currencies, so the test need not know which one the reward pays.
        long Count() => game.Player.CurrencySet.GetCurrencies().Sum(one => one.Quantity);
    }

    /// <summary>
    /// The second coordinate is always 5, so x alone tells the tiles apart.
    /// </summary>
    private static StationedUnits Send(long host, int x, long count) =>
        StationedUnits.Create(x, 5, host, "Ally", 0, [Unit.Create(Light, 1, count)!]);

    private List<T> All<T>(string place)
        where T : Component
    {
        List<T> all = [];
        game.Find(place).GetAll(all);
        return all;
    }

    /// <summary>
    /// Makes a new notification at each call, with the server time of that call as its sending
    /// time. A second call with the same owner and id stands for the same march, which is how
    /// Withdraw can be given a new object. By default it is a raid that arrives in 290 seconds,
    /// with 0 as the estimate of its troops.
    /// </summary>
    private static IncomingMarchMarchNotification March(
        long owner, long id, MarchIntent intent = MarchIntent.AttackPlayerRaid, int wait = 290, int troops = 0) =>
        new(new Notification(new NotificationMold
        {
            subtype = "march",
            sent_ts = TimerManager.GetServerTimeSeconds(),
            data =
            [
                new DataMold { key = "source", value = "incoming_march" }, new DataMold { key = "owner_uid", value = $"{owner}" },
                new DataMold { key = "owner_name", value = $"Enemy {owner}" }, new DataMold { key = "id", value = $"{id}" },
                new DataMold { key = "intent", value = $"{(int)intent}" }, new DataMold { key = "seconds_to_arrival", value = $"{wait}" },
                new DataMold { key = "estimate_total_units", value = $"{troops}" },
            ],
        }));

    private Structure Build(string subtype)
    {
        var structure = (Structure)MoldManager.Get()!.CloneMold<StructureMold>(subtype)!;
        // The number grows with the structures of the city, so two built one after the other do
        // not share it. Number and level are set before the city gets the structure.
        structure.uniqueId.SetUniqueId(900 + game.Home().structures.Count);
        structure.Level = 1;
        game.Home().AddStructure(structure);
        return structure;
    }
}
