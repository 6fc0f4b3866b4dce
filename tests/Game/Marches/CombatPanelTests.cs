/*
 * Runs battles from sample inboxes through the windows around them: the battle itself, its
 * results, its report, the news of battles and the alarm. ReadEntry and Read turn an inbox entry
 * into the data of a battle, which a test then starts with Watch, hands to a window or tells to
 * BattleNewsPanel. Run lets game time pass between the clicks, so the seconds given to it decide
 * which window is open at a check. Some tests change the data or build notifications of their own,
 * to set losses and outcomes exactly.
 */
using Solvane.Game.Gallery;

namespace Solvane.Game.Tests.Marches;

public sealed class CombatPanelTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_battle_plays_to_its_end_and_leads_to_its_results()
    {
        Watch("sample_battle.txt", "attacked");
        game.Run(4);
        Assert.Equal("Attacker\n<color=#FFFFFF>Vex</color><color=#FF2717> [RUST]</color>", game.Text("attackerPanel/sideText"));
        Assert.True(game.IsShown("attackerPanel/unitCount"));
        Assert.Contains(game.Sounds, sound => sound.StartsWith("ui_combat_gun", StringComparison.Ordinal));

        game.Run(45);
        // Watched is null once the battle has ended by itself, although its results are open now.
        // Playing it again sets it anew and takes the results away.
        Assert.Null(CombatPanel.Watched);
        Assert.Equal("Defeat", game.Text("mainHeaderText"));
        Assert.Equal("Your troops were wiped out by Vex!", game.Text("subHeaderText"));
        Assert.Equal("Dead: 3.63K, wounded: 0", game.Text("troopLostWithValue"));
        Assert.Equal("Your hero has fallen", game.Text("extraImportantText"));

        game.Click("playAgainButton");
        game.Run(4);
        Assert.NotNull(CombatPanel.Watched);
        Assert.False(game.IsShown("CombatResultsPanel"));
        Assert.True(game.IsShown("attackerPanel/unitCount"));
        game.Click("skipButton");
        game.Run(5);
        Assert.Equal("Defeat", game.Text("mainHeaderText"));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Whoever_was_about_to_close_the_program_can_go_on_watching()
    {
        new SceneObject("keys").Add<BaseInputController>();
        Watch("sample_battle.txt", "attacked");
        game.Run(1);
        BaseInputController.ShowConfirmQuit();
        game.Run(0.5f);
        Assert.True(ActivityManager.HasActivity());

        // Escape must close the question about quitting and nothing else. A battle does not count
        // as an activity, so Watched has to tell whether it is still there.
        game.Press(KeyCode.Escape);
        game.Run(0.5f);
        Assert.False(ActivityManager.HasActivity());
        Assert.NotNull(CombatPanel.Watched);
    }

    /// <summary>Also those of marches that met where no city stands.</summary>
    [Fact]
    public void Every_kind_of_battle_can_be_watched()
    {
        string[] kinds =
            ["attacked", "interact_attack_city", "interact_attack_march", "interact_attack_npc",
                "interact_rally", "interact_rally_march", "interact_rally_npc"];
        // One game plays the seven battles in turn, so each pass has to skip its battle and close
        // what follows before the next one begins.
        foreach (string source in kinds)
        {
            Watch("sample_inbox.txt", source);
            game.Run(3);
            Assert.Equal((source, true, true), (source, game.IsShown("attackerPanel/unitCount"), game.IsShown("defenderPanel/unitCount")));
            game.Click("skipButton");
            game.Run(0.5f);
            ActivityManager.Close(false);
        }

        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Armies_stand_there_in_the_shares_of_their_troops()
    {
        Watch("sample_battle.txt", "attacked");
        game.Until(() => game.IsShown("defenders"));
        CombatDots defenders = game.Find("defenders").Get<CombatDots>()!;
        var images = new List<Image>();
        // The images are gathered once, and Shown filters them anew at each call by their alpha,
        // so it follows dots that appear or fall.
        defenders.Object.GetAll(images);
        // All of them stand there before the first one falls. When that is depends on whether the ground has been read before.
        game.Until(() => Shown().Count() == 20);
        // The four groups make up the 20 dots waited for, 2 + 5 + 6 + 7; Shown leaves out the
        // hero's dot and the city.
        Assert.Equal(["battle_own_ground_defender 2", "battle_own_guns 5", "battle_own_heavy_defender 6", "battle_own_light_defender 7"],
            Shown().CountBy(one => one.Sprite!.Name).OrderBy(one => one.Key).Select(one => $"{one.Key} {one.Value}"));

        IEnumerable<Image> Shown() => images.Where(one => one.Colour.A > 0 && one != defenders.HeroDot && one != defenders.City);
    }

    /// <summary>Also by the key that goes back, which must not close what lies under the battle.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_battle_can_be_skipped_and_leaves_the_scene_as_it_was(bool withKey)
    {
        new SceneObject("keys").Add<BaseInputController>();
        Camera camera = Camera.Main!;
        // A battle sets the mask of the main camera to 0 while it covers the scene. The value from
        // before is kept here, as the end of the battle must bring back exactly that one.
        int mask = camera.Mask;
        Watch("sample_inbox.txt", "interact_attack_city");
        game.Until(() => camera.Mask == 0);
        if (withKey)
            game.Press(KeyCode.Escape);
        else
            game.Click("skipButton");
        game.Run(5);
        Assert.Equal(mask, camera.Mask);
        Assert.Equal("Victory", game.Text("mainHeaderText"));
        game.Click("CombatResultsPanel/closeButton");
        game.Run(0.5f);
        Assert.False(ActivityManager.HasActivity());
        game.Click("Barracks0");
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData("attacked", "Defeat", "You")]
    [InlineData("interact_attack_npc", "Victory", "You")]
    [InlineData("interact_attack_march", "Draw", "Neither side gave way!")]
    [InlineData("interact_rally", "Defeat", "Your")]
    public void Results_tell_the_end_from_where_the_player_stands(string source, string end, string beginning)
    {
        // The results are opened without a battle before them, so their data has to be set before
        // the window is shown.
        TestGame.Make<CombatResultsPanel>().SetDisplayData(Read("sample_inbox.txt", source));
        game.Show<CombatResultsPanel>();
        game.Run(6);
        Assert.Equal(end, game.Text("mainHeaderText"));
        Assert.StartsWith(beginning, game.Text("subHeaderText"), StringComparison.Ordinal);
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData("watchBattleButton", false)]
    [InlineData("viewCombatButton", true)]
    public void The_key_that_goes_back_does_not_offer_a_watched_battle_again(string watch, bool isAlarm)
    {
        new SceneObject("keys").Add<BaseInputController>();
        // Two windows offer to show the battle, the alarm and the news. Either must be gone when
        // the results come, because one Escape has to leave no window at all.
        if (isAlarm)
            UIController.Window<CombatDetectedPanel>()!.ShowCombatDetectedPanel(CombatDetectedPanel.AttackType.defensive_attack,
                ReadEntry("sample_inbox.txt", "interact_attack_city"));
        else
            BattleNewsPanel.Tell(ReadEntry("sample_inbox.txt", "interact_attack_city"));
        game.Run(1);
        game.Click(watch);
        game.Run(0.5f);
        game.Click("skipButton");
        game.Run(6);
        Assert.Equal("Victory", game.Text("mainHeaderText"));
        game.Press(KeyCode.Escape);
        game.Run(0.5f);
        Assert.False(ActivityManager.HasActivity());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Who_closes_the_report_of_a_battle_has_closed_its_news_too()
    {
        BattleNewsPanel.Tell(ReadEntry("sample_inbox.txt", "interact_attack_city"));
        game.Run(1);
        game.Click("reportButton");
        game.Run(0.5f);
        Assert.True(game.IsShown("BattleReportPanel"));
        ActivityManager.Back();
        game.Run(0.5f);
        Assert.False(ActivityManager.HasActivity());
    }

    /// <summary>A victory that follows hides no defeat, and nobody hears again what they have read in the inbox.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Battles_that_end_behind_a_window_are_told_together(bool isRead)
    {
        game.Show<ItemsPanel>();
        CombatMarchNotification[] fights =
            [.. new[] { "attacked", "interact_attack_city" }.Select(one => ReadEntry("sample_inbox.txt", one))];
        // The open window holds the news back. The entries are marked as read only after they were
        // told, so what counts is their state when the window closes, not when they came.
        Array.ForEach(fights, BattleNewsPanel.Tell);
        Array.ForEach(fights, one => one.notification.Read = isRead);
        ActivityManager.Close(false);
        game.Run(0.5f);

        Assert.Equal(!isRead, game.IsShown("BattleNewsPanel"));
        if (isRead)
            return;
        // The defeat came first and takes the headline. The other battle is the victory, hence 1
        // other and 0 lost.
        Assert.Equal("Defeat", game.Text("BattleNewsPanel/resultText"));
        Assert.StartsWith("Other battles meanwhile: 1, lost: 0. Dead: ", game.Text("BattleNewsPanel/adviceText"), StringComparison.Ordinal);
    }

    [Fact]
    public void Raids_that_follow_each_other_are_told_once_a_minute_with_all_that_they_have_taken()
    {
        // Counted in seconds: raid 1 opens the window at 0, raids 2 and 3 stay quiet at about 21,
        // and so does raid 4 at about 66. At about 82 one window tells of the three that waited:
        // one heads it, the text counts the other 2, and 600 food equal 2 x 300.
        Assert.True(IsTold(Raid(1)));
        game.Wait(20);
        Assert.False(IsTold(Raid(2), Raid(3)));
        game.Wait(45);
        Assert.False(IsTold(Raid(4)));
        game.Wait(16);
        Assert.Equal("Other battles meanwhile: 2, lost: 2. Dead: 0, wounded: 0. Resources taken: Food x 600. The details are in your inbox.",
            game.Text("BattleNewsPanel/adviceText").Replace('\u00a0', ' '));
        ActivityManager.Close(false);

        // Raid 5 comes too soon after the last window and is told 61 seconds later. Then nothing
        // new is left, so a further 61 seconds open no window.
        Assert.False(IsTold(Raid(5)));
        game.Wait(61);
        Assert.True(IsTold());
        game.Wait(61);
        Assert.False(IsTold());

        game.Show<ItemsPanel>();
        // This raid comes while another window is open and has killed a hero, whose health is 0 of
        // 800. A toast tells of it without waiting for that window to close.
        BattleNewsPanel.Tell(Raid(6, ("defender_hero_uid", "1"), ("defender_hero_health", "0"), ("defender_hero_max_health", "800")));
        game.Run(0.5f);
        Assert.Contains("Your hero has fallen. Resources taken: Food", game.Text("toastAreaPanel/messageText"), StringComparison.Ordinal);

        // Builds a raid that the player has lost: the outcome is told from the attacker's side, so
        // a victory is the enemy's. The sending time is the server time of the call, and no troops
        // are named, which gives 0 dead and wounded.
        CombatMarchNotification Raid(int id, params (string Key, string Value)[] more)
        {
            (string Key, string Value)[] told =
            [
                ("source", "attacked"), ("id", $"{id}"), ("owner_uid", "70"), ("owner_name", "Vex"),
                ("target_owner_uid", $"{game.Player.UniqueId}"), ("city_subtype", City.HomeSubtype),
                ("outcome", $"{(int)CombatOutcome.VictoryPower}"), ("currency_currency4", "300"), ("player_currency_currency4", "300"),
                .. more,
            ];
            return (CombatMarchNotification)new NotificationParser().Create(new Notification(new NotificationMold
            {
                subtype = "march",
                sent_ts = TimerManager.GetServerTimeSeconds(),
                data = [.. told.Select(one => new DataMold { key = one.Key, value = one.Value })],
            }));
        }

        // Tells the raids, if any, and looks half a second later whether the news are open. It
        // closes them afterwards, so the next call finds only what has opened since.
        bool IsTold(params CombatMarchNotification[] raids)
        {
            Array.ForEach(raids, BattleNewsPanel.Tell);
            game.Run(0.5f);
            bool isOpen = game.IsShown("BattleNewsPanel");
            ActivityManager.Close(false);
            return isOpen;
        }
    }

    /// <summary>An enemy next door can send twenty a minute with one man each, also to a city that has nothing left to lose.</summary>
    [Theory]
    [InlineData(CombatOutcome.DefeatAnnihilation)]
    [InlineData(CombatOutcome.VictoryPower)]
    public void Attacks_that_do_no_harm_open_a_window_once_a_minute(CombatOutcome outcome)
    {
        // Goes up with every attack, so the enemies have the numbers 70, 71, 72 and so on, and the
        // limit must hold for all of them together.
        int enemies = 0;
        // Select passes each number as dead and its index as id, so these attacks have the ids 0
        // to 3. The third kills 5 and opens a window in spite of the limit; the fourth does no
        // harm and stays quiet.
        Assert.Equal([true, false, true, false], new[] { 0, 0, 5, 0 }.Select(Opens));
        game.Session.Wait(60);
        Assert.True(Opens(dead: 0, id: 9));

        bool Opens(int dead, int id)
        {
            Notification attack = SampleInbox.Read(game.Player).Last(one => one.GetSource() == NotificationSource.Attacked);
            (attack["id"], attack["owner_uid"], attack["outcome"]) = ($"{id}", $"{70 + enemies++}", $"{(int)outcome}");
            (attack["city_damage"], attack["defender_hero_health"]) = ("0", "1");
            attack[$"dead_defender_unit_tier_1_light_infantry_{game.Player.UniqueId}"] = $"{dead}";
            BattleNewsPanel.Tell((CombatMarchNotification)new NotificationParser().Create(attack));
            game.Run(0.5f);
            bool isOpen = game.IsShown("BattleNewsPanel");
            ActivityManager.Close(false);
            return isOpen;
        }
    }

    [Fact]
    public void The_numbers_of_several_battles_tell_own_losses_from_those_of_allies()
    {
        CombatDisplayData rally = Read("sample_inbox.txt", "interact_rally_npc");
        MarchTroopCombatData ally = rally.combatResult.attacker.troopData.Single(troops => troops.playerUid == 80);
        // Adds 300 dead to the troops of another player, so the two battles together cost 2,300
        // while the player's own 2,000 stay as they are.
        ally.deadUnits.Add(ally.units[0].Copy(300)!);
        Assert.Equal("Dead: 2.3K, wounded: 0, yours among them: 2K",
            BattleStory.CountLosses(Read("sample_inbox.txt", "interact_rally"), rally));
    }

    /// <summary>Whoever attacked and was beaten reads which troops are gone, and of a rally only their own.</summary>
    [Fact]
    public void A_lost_attack_shows_the_troops_that_it_has_cost()
    {
        CombatDisplayData fight = Read("sample_inbox.txt", "interact_rally");
        // This fight must have brought no loot. The results then list losses, and only those of
        // the player's own troops.
        Assert.Empty(BattleLoot.GetAllMarchCurrencies(fight));
        TestGame.Make<CombatResultsPanel>().SetDisplayData(fight);
        game.Show<CombatResultsPanel>();
        game.Run(8);
        Assert.Equal("Lost", game.Text("acquiredLostText"));
        Assert.Equal(fight.combatResult.attacker.GetByOwner(game.Player.UniqueId)!.GetTotalDeaths(),
            BattleLoot.GetOwnLosses(fight).Sum(line => line.Quantity));
        Assert.Empty(game.Errors);
    }

    /// <summary>Allies may fall for a city whose own troops are out.</summary>
    [Fact]
    public void Whoever_had_no_troops_in_a_battle_does_not_read_that_they_are_gone()
    {
        CombatDisplayData fight = Read("sample_inbox.txt", "attacked");
        List<MarchTroopCombatData> defenders = fight.combatResult.defender.troopData;
        var ally = new MarchTroopCombatData(game.Player.UniqueId + 1);
        // The dead are taken over before the list is cleared, as they are read through it. The
        // city then has losses, but all of them belong to an ally.
        ally.deadUnits.AddRange(defenders.SelectMany(one => one.deadUnits));
        defenders.Clear();
        defenders.Add(ally);
        Assert.Empty(BattleLoot.GetOwnLosses(fight));
    }

    [Theory]
    [InlineData("attacked", "Defeat", "Nobody defended the place. Opponent: ")]
    [InlineData("interact_attack_city", "Victory", "Nobody defended the place. Opponent: ")]
    // Turrets have held it.
    [InlineData("interact_rally", "Defeat", "Your troops were wiped out by ")]
    public void Nobody_reads_of_beaten_troops_where_there_were_none(string source, string end, string story)
    {
        CombatDisplayData fight = Read("sample_inbox.txt", source);
        fight.combatResult.defender.troopData.Clear();
        TestGame.Make<CombatResultsPanel>().SetDisplayData(fight);
        game.Show<CombatResultsPanel>();
        game.Run(8);
        Assert.Equal(end, game.Text("mainHeaderText"));
        Assert.StartsWith(story, game.Text("subHeaderText"), StringComparison.Ordinal);
    }

    [Fact]
    public void Results_are_there_at_once_for_whoever_comes_back_from_the_report()
    {
        TestGame.Make<CombatResultsPanel>().SetDisplayData(Read("sample_inbox.txt", "interact_attack_npc"));
        game.Show<CombatResultsPanel>();
        game.Run(6);
        string end = game.Text("subHeaderText");
        game.Click("viewReportButton");
        game.Run(0.5f);
        game.Click("BattleReportPanel/closeButton");
        // The first showing was given 6 seconds, this one gets two steps. Text and buttons must
        // therefore stand there complete, and the last sound must be that of a window.
        game.Step(2);
        Assert.Equal(end, game.Text("subHeaderText"));
        Assert.Equal(1, game.Find("CombatResultsPanel/buttons").Get<CanvasGroup>()!.Alpha);
        Assert.StartsWith("ui_window", game.Sounds.Last());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Whoever_leaves_a_battle_by_its_report_hears_the_music_begin_once()
    {
        var source = MusicManager.Instance!.Object.GetInChildren<AudioSource>()!;
        Watch("sample_inbox.txt", "interact_attack_city");
        game.Until(() => source.Clip?.Name == "music_combat");
        game.Click("skipButton");
        game.Run(5);
        game.Click("viewReportButton");
        game.Until(() => source.Clip?.Name.StartsWith("music_city", StringComparison.Ordinal) == true);
        game.Run(2);

        game.Click("BattleReportPanel/closeButton");
        game.Run(0.5f);
        // The same volume before and after closing the results is the sign that the music has not
        // been started anew.
        float volume = source.Volume;
        game.Click("CombatResultsPanel/closeButton");
        game.Run(0.5f);
        Assert.Equal(volume, source.Volume);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void What_is_told_during_a_battle_is_read_after_it()
    {
        Watch("sample_inbox.txt", "interact_attack_city");
        NotificationBox.Show("Recalled", "An ally has called the troops back.");
        GenericToastPanel.ShowToast("Trained", "200 troops are ready.");
        // Neither message may open a window over the battle. After it the box and the toast are
        // there, and the test closes the box before it looks for the results.
        game.Run(8);
        Assert.False(ActivityManager.HasActivity());

        game.Click("skipButton");
        game.Run(0.5f);
        Assert.Equal("An ally has called the troops back.", game.Text("notificationBackground/messageText"));
        Assert.Equal("200 troops are ready.", game.Text("toastAreaPanel/line/messageText"));
        game.Click("NotificationBoxButton");
        game.Run(5);
        Assert.Equal("Victory", game.Text("mainHeaderText"));
        Assert.Empty(game.Errors);
    }

    private void Watch(string file, string source)
    {
        CombatPanel battle = UIController.Window<CombatPanel>()!;
        battle.SetDisplayData(Read(file, source));
        battle.Show();
    }

    private CombatDisplayData Read(string file, string source) => CombatDisplayData.Of(ReadEntry(file, source));

    /// <summary>
    /// Takes the last entry with this source. Last throws if the sample holds none, so a wrong name
    /// fails here and not later in a window.
    /// </summary>
    private CombatMarchNotification ReadEntry(string file, string source) =>
        (CombatMarchNotification)new NotificationParser().Create(
            SampleInbox.Read(game.Player, file).Last(one => one.GetData("source") == source));
}
