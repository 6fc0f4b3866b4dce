using Solvane.Game.CityScene;
using Solvane.Game.HomeNews;
using Solvane.LocalServer.Commands;
using Solvane.LocalServer.Storage;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>What players find who were away: attacks, and what allies have sent.</summary>
public sealed class AttackedTests : PlayedTests
{
    /// <summary>It counts the attacks that have done harm.</summary>
    private const string HarmButton = "marchWarningHUDPanel/buttonPanel";

    [Fact]
    public void Items_and_caches_from_allies_are_told_on_return()
    {
        long alliance = Player.GetAllianceUid();
        game.Do(new RequestItemHelpTaskSLV("crafting_steel"));
        game.Restart(1800, () =>
        {
            game.Clock.Advance(TimeSpan.FromMinutes(1));
            game.Server.Change(store => Spoils.ShareHunt(
                game.Server.World, store,
                new Plan(0, store.Now, AllianceRegister.FindNeighbours(store, alliance).First(), Spoils.Hunt, "")));
        });
        game.Until(() => IsTold("Alliance cache received"));
        game.Until(() => IsTold("Steel: 5/5"));
        game.AssertInStep();
    }

    [Fact]
    public void Each_attack_counts_and_everyone_who_fought_is_named()
    {
        long enemy = FindEnemy();
        (int x, int y) = (Player.GetHome()!.X, Player.GetHome()!.Y);
        game.Restart(meanwhile: () =>
        {
            // The first leaves nobody who could stand up to the second.
            Attack(enemy, x, y, MarchIntent.AttackPlayerRaid);
            Attack(enemy, x, y, MarchIntent.AttackPlayerDestroy);
            game.Clock.Advance(TimeSpan.FromMinutes(40));
        });
        game.EnterCity();

        OfflineAttacks attacks = OfflineAttacks.Of(Player)!;
        Assert.Equal(2, attacks.Count);
        Assert.True(attacks.CityDamage > 0);
        game.Until(() => game.IsShown("AttackReportPanel"));

        List<MarchTroopCombatData> defenders = OfflineAttacks.GetUnread(Player)
            .Select(one => one.combatResult.defender.troopData).MaxBy(one => one.Count)!;
        Assert.Equal(3, defenders.Count);
        Assert.All(defenders, one => Assert.False(string.IsNullOrEmpty(one.playerName)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_has_lost_all_troops_is_offered_help(bool isAway)
    {
        long enemy = FindEnemy();
        (int x, int y) = (Home.X, Home.Y);
        game.Run(1);
        if (isAway)
        {
            game.Restart(3600, () => Attack(enemy, x, y, MarchIntent.AttackPlayerRaid));
            game.EnterCity();
        }
        else
        {
            Attack(enemy, x, y, MarchIntent.AttackPlayerRaid);
        }

        game.Until(() => Player.sales.Exists(one => one.subtype == "facility_zeroed_pack"), frame: 0.25f);
    }

    [Theory]
    [InlineData(MarchIntent.AttackPlayerCapture, "Your hero was captured")]
    [InlineData(MarchIntent.AttackPlayerRaid, "Your hero has fallen")]
    public void Whoever_comes_back_hears_at_once_what_has_become_of_the_hero(MarchIntent intent, string fate)
    {
        long enemy = FindEnemy();
        (int x, int y) = (Home.X, Home.Y);
        game.Prepare(player => player.GetHero()!.SetXpWithoutLevelUp(player.GetHero()!.GetLevelXp(Hero.HeroCaptureLevel)));

        game.Restart(3600, () => Attack(enemy, x, y, intent));
        game.EnterCity();
        game.Until(() => game.IsShown("AttackReportPanel"));

        Assert.Contains(fate, game.Text("worstLabel").Split('\n'));
    }

    /// <summary>
    /// Nobody plays while the computer sleeps, and living through all these days would take the server longer than the client waits.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_stays_away_for_long_is_left_alone_after_two_days(bool isAsleep)
    {
        long left = TimerManager.GetServerTimeSeconds();
        float absence = (float)TimeSpan.FromDays(12).TotalSeconds;
        GameSession first = GameSession.GetCurrentSession()!;
        if (isAsleep)
            game.Sleep(absence);
        else
            game.Restart(absence);
        game.Until(() => GameSession.GetCurrentSession() != first);
        game.EnterCity();

        // What has happened since then is news.
        Assert.InRange(Player.lastSessionEndTs, left - 60, left + 60);
        long last = Player.notifications.Last(one => one.GetSource() == NotificationSource.Attacked).SentTime;
        Assert.InRange(TimeSpan.FromSeconds(last - left).TotalDays, 1, 3);
        // Nor have allies asked for help all the time, and grown by it.
        Assert.Empty(Player.NetworkAlliance!.helpRequests);
    }

    [Fact]
    public void Whoever_loses_the_city_sees_the_air_raid_and_not_a_battle_of_some_march()
    {
        long enemy = FindEnemy();
        (int x, int y) = (Home.X, Home.Y);
        game.Prepare(player => player.GetHome()!.AdjustHealth(1 - player.GetHome()!.Health));
        Attack(enemy, x, y, MarchIntent.AttackPlayerDestroy);

        game.Until(() => CityAttackController.GetCityAttackController()!.AttackActive, frame: 0.25f);

        Assert.NotEqual((x, y), (Home.X, Home.Y));
        Assert.False(game.IsShown("CombatDetectedPanel"));
    }

    [Fact]
    public void A_raid_that_the_city_has_beaten_is_told_as_a_victory_and_not_as_an_alarm()
    {
        Attack(FindEnemy(), Home.X, Home.Y, MarchIntent.AttackPlayerRaid, troops: 10);

        game.Until(() => game.IsShown("BattleNewsPanel"), frame: 0.25f);

        Assert.Equal("Victory", game.Text("BattleNewsPanel/resultText"));
        Assert.False(game.IsShown(HarmButton));
        Assert.False(CityAttackController.GetCityAttackController()!.AttackActive);
    }

    [Theory]
    [InlineData(HudState.WorldMap)]
    [InlineData(HudState.PlayerBase)]
    public void Whoever_looks_at_the_map_or_at_a_window_reads_that_the_city_was_raided(HudState view)
    {
        if (view == HudState.WorldMap)
            HudStateManager.Get()!.ShowWorld();
        else
            UIController.Show<ItemsPanel>();
        game.Until(() => HudStateManager.GetHudState() == view);
        Attack(FindEnemy(), Home.X, Home.Y, MarchIntent.AttackPlayerRaid);
        if (view == HudState.PlayerBase)
        {
            game.Until(() => CityAttackController.GetCityAttackController()!.AttackActive, frame: 0.25f);
            ActivityManager.Close(false);
        }

        game.Until(() => game.IsShown("BattleNewsPanel"), frame: 0.25f);

        Assert.Equal("Defeat", game.Text("BattleNewsPanel/resultText"));
    }

    /// <summary>It sleeps behind another program, or the player comes back to a message that the server stops.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_attack_that_was_told_behind_another_program_is_told_again_by_the_next_load(bool isMessage)
    {
        game.IsInFront = false;
        game.Run(1);
        Attack(FindEnemy(), Home.X, Home.Y, MarchIntent.AttackPlayerRaid, troops: 10);
        game.Until(() => game.IsShown("BattleNewsPanel"), frame: 0.25f);
        game.Run(60);

        GameSession first = GameSession.GetCurrentSession()!;
        if (isMessage)
        {
            game.Server.AnnounceShutdown();
            game.Until(() => game.Notices.Count > 0);
            game.IsInFront = true;
            game.Run(1);
            game.Answer();
        }
        else
        {
            game.Sleep(3600);
        }

        game.Until(() => GameSession.GetCurrentSession() != first);
        game.IsInFront = true;
        game.EnterCity();

        game.Until(() => game.IsShown("AttackReportPanel"));
    }

    /// <summary>The link breaks when the whole player has just come, or the player turns to another program or closes the game.</summary>
    [Theory]
    [InlineData("cut off")]
    [InlineData("turned away")]
    [InlineData("closed")]
    [InlineData("closed twice")]
    public void What_the_first_load_could_show_to_nobody_is_told_by_the_second(string trouble)
    {
        (long enemy, int x, int y, long left) = (FindEnemy(), Home.X, Home.Y, TimerManager.GetServerTimeSeconds());
        game.Restart(3600, () => Attack(enemy, x, y, MarchIntent.AttackPlayerRaid));
        game.Until(() => GameSession.GetCurrentSession()?.GetLoadingManager()?.GetCurrentState() == LoadingState.LoadGameData
            && GameManager.Instance.GetNetworkHandler().CommandHandler.GetRequestQueue().LastAnswered > 0, frame: 0.001f);
        GameSession first = GameSession.GetCurrentSession()!;
        if (trouble.StartsWith("closed", StringComparison.Ordinal))
        {
            game.Until(() => first.IsPlayerInitialised(), frame: 0.001f);
            game.Restart(60);
            if (trouble == "closed twice")
            {
                // The server has counted this attempt, whose answer never comes.
                game.Server.Switches.RepliesToLose = 1;
                game.Until(() => game.Server.Switches.RepliesLost == 1, frame: 0.001f);
                game.Restart(60);
            }
        }
        else if (trouble == "cut off")
        {
            game.CutLink();
            game.Until(() => game.Notices.Count > 0);
            game.Answer();
        }
        else
        {
            game.IsInFront = false;
            game.EnterCity();
            game.Until(() => game.IsShown("AttackReportPanel"));
            game.Sleep(3600);
            game.Until(() => GameSession.GetCurrentSession() != first);
            game.IsInFront = true;
        }

        game.EnterCity();
        game.Until(() => game.IsShown("AttackReportPanel"));
        Assert.InRange(Player.lastSessionEndTs, left, left + 10);

        // Once is enough.
        long told = TimerManager.GetServerTimeSeconds();
        game.Restart(60);
        game.EnterCity();
        Assert.InRange(Player.lastSessionEndTs, told, long.MaxValue);
    }

    /// <summary>The next start here must not sum up once more what the player has lost before they went there.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_was_told_on_another_device_is_not_told_here_again(bool sleeps)
    {
        (long player, long left) = (Player.UniqueId, TimerManager.GetServerTimeSeconds() + 20_000);
        game.Restart(3600);
        game.Until(() => GameSession.GetCurrentSession()?.IsPlayerInitialised() == true, frame: 0.001f);
        if (sleeps)
        {
            game.EnterCity();
            game.IsInFront = false;
            game.Run(1);
            GameSession first = GameSession.GetCurrentSession()!;
            PlayElsewhere();
            game.Sleep(36_000);
            game.Until(() => GameSession.GetCurrentSession() != first);
        }
        else
        {
            game.Restart(36_000, PlayElsewhere);
        }

        game.EnterCity();
        Assert.Equal(left, Player.lastSessionEndTs);

        void PlayElsewhere() => game.Server.Change(store =>
        {
            game.Server.World.Visit(store, player, one => one.LastSessionId++);
            store.Players.StayAway(player, left);
        });
    }

    /// <summary>The server slept on the same computer, and thinks that the player was here.</summary>
    /// <param name="looksAway">Whether the player turns to another program before the game knows the time again.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_attack_while_the_computer_slept_is_told_once_when_it_wakes_up(bool looksAway)
    {
        (long enemy, (int, int) home) = (FindEnemy(), (Home.X, Home.Y));
        game.Run(1);
        game.Server.Change(store =>
            Assert.True(NeighbourMarch.Send(game.Server.World, store, enemy, home, MarchIntent.AttackPlayerRaid, _ => 10)));
        GameSession first = GameSession.GetCurrentSession()!;
        game.Sleep(8 * 3600);
        game.Until(() => GameSession.GetCurrentSession() != first);
        game.IsInFront = !looksAway;
        game.Run(0.1f);
        game.IsInFront = true;
        game.EnterCity();
        game.Until(() => game.IsShown("AttackReportPanel"));

        // What was there by then is no news for the next load.
        long seen = TimerManager.GetServerTimeSeconds();
        GameSession second = GameSession.GetCurrentSession()!;
        game.Server.Kick();
        game.Until(() => game.Notices.Count > 0);
        game.Answer();
        game.Until(() => GameSession.GetCurrentSession() != second);
        game.EnterCity();
        Assert.InRange(Player.lastSessionEndTs, seen, long.MaxValue);
    }

    /// <summary>The computer has slept during a purchase, or somebody has set its clock: the game goes on, and hears of all at once.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3600)]
    public void Nobody_is_warned_of_a_march_that_has_come_and_gone(int leap)
    {
        ActivityManager.NewActivity(UIController.Window<ItemsPanel>()!, false);
        game.Run(1);
        (long enemy, (int, int) home) = (FindEnemy(), (Home.X, Home.Y));
        game.Server.Change(store =>
            Assert.True(NeighbourMarch.Send(game.Server.World, store, enemy, home, MarchIntent.AttackPlayerRaid, _ => 10)));
        game.Clock.Advance(TimeSpan.FromSeconds(leap));

        // Notices wait for one another.
        bool isWarned = false;
        for (int i = 0; i < 80; i++)
        {
            game.Run(0.25f);
            isWarned |= IsTold("Enemies on the way");
        }

        Assert.Equal(leap == 0, isWarned);
    }

    [Fact]
    public void An_outpost_that_falls_is_told_at_once()
    {
        City outpost = Player.cities.Find(one => one.IsOutpost())!;
        game.Visit(Player.UniqueId, player => player.GetCity(outpost.GetUniqueId())!.AdjustHealth(1 - outpost.Health));
        Attack(FindEnemy(), outpost.X, outpost.Y, MarchIntent.AttackPlayerDestroy);

        game.Until(() => game.IsShown("BattleNewsPanel"), frame: 0.25f);

        Assert.EndsWith("\nOutpost overrun", game.Text("storyText"), StringComparison.Ordinal);
        Assert.DoesNotContain(outpost, Player.cities);
    }

    [Fact]
    public void A_march_that_falls_behind_a_window_is_told_at_once_and_in_full_when_it_is_closed()
    {
        Location field = game.FindPlaces(one => one.IsResourceTile()).First();
        March march = game.March(MarchIntent.Gather, (field.X, field.Y), units: 200);
        game.Until(() => march.Stage == MarchStage.Interacting, frame: 1);
        UIController.Show<ItemsPanel>();
        Attack(FindEnemy(), field.X, field.Y, MarchIntent.AttackMarch);

        game.Until(() => IsTold("Defeat"), frame: 0.25f);
        ActivityManager.Close(false);
        game.Until(() => game.IsShown("BattleNewsPanel"), frame: 0.25f);

        Assert.EndsWith($"! Your march ({field.X}, {field.Y})", game.Text("BattleNewsPanel/storyText"), StringComparison.Ordinal);
        Assert.Contains("Dead: 100, wounded: 100", game.Text("BattleNewsPanel/lossesText"), StringComparison.Ordinal);
    }

    [Fact]
    public void The_notice_above_a_window_tells_what_the_city_has_suffered()
    {
        UIController.Show<ItemsPanel>();
        Attack(FindEnemy(), Home.X, Home.Y, MarchIntent.AttackPlayerDestroy);

        game.Until(() => IsTold("Defeat"), frame: 0.25f);

        List<Label> lines = [];
        ToastAreaPanel.GetPanel()!.Object.GetAll(lines);
        Assert.Contains(lines, one => one.Text.Contains("damage taken", StringComparison.Ordinal));
    }

    [Fact]
    public void Gatherers_who_are_driven_from_their_field_bring_what_they_have()
    {
        Location field = game.FindPlaces(one => one.IsResourceTile()).First();
        (long before, long wounded) = (Player.GetCounterQuantity("currency_gathered"), CountWounded());
        March march = game.March(MarchIntent.Gather, (field.X, field.Y), units: 200);
        game.Until(() => march.Stage == MarchStage.Interacting, frame: 1);
        Attack(FindEnemy(), field.X, field.Y, MarchIntent.AttackMarch, troops: 100);
        game.Until(() => march.IsCompleted(), frame: 1);

        Assert.True(Player.GetCounterQuantity("currency_gathered") > before);
        // Half of those who fell there are only wounded, and the report says so.
        var report = new AttackedNotification(Player.notifications.Last(one => one.GetSource() == NotificationSource.Attacked));
        Assert.Equal(report.combatResult.defender.GetTotalDeaths() / 2, CountWounded() - wounded);
        Assert.Equal(CountWounded() - wounded, report.CountWoundedDefenders());
        game.AssertInStep();

        static long CountWounded() => Home.structures.Where(one => one.IsHospital()).Sum(one => one.GetTotalUnitCount());
    }

    [Fact]
    public void Whoever_comes_back_while_enemies_are_on_their_way_is_warned()
    {
        long enemy = FindEnemy();
        (int x, int y) = (Home.X, Home.Y);
        game.Restart(meanwhile: () => game.Server.Change(store => NeighbourMarch.Send(
            game.Server.World, store, enemy, (x, y), MarchIntent.AttackPlayerRaid, _ => 1000)));
        game.EnterCity();

        game.Until(() => game.IsShown("CombatDetectedPanel"), frame: 0.25f);
    }

    /// <summary>The player's own march has the same number, and goes on.</summary>
    [Fact]
    public void An_alarm_ends_when_the_enemies_turn_around()
    {
        (long enemy, (int, int) home) = (FindEnemy(), (Home.X, Home.Y));
        March own = game.March(
            MarchIntent.Gather, game.FindPlaces(one => one.IsResourceTile()).Select(one => (one.X, one.Y)).Last(), units: 200);
        game.Server.Change(store =>
            Assert.True(NeighbourMarch.Send(game.Server.World, store, enemy, home, MarchIntent.AttackPlayerRaid, _ => 1000)));
        game.Until(() => game.IsShown("CombatDetectedPanel"), frame: 0.25f);

        TurnAround(enemy, own.Id);
        game.Until(() => !game.IsShown("CombatDetectedPanel"), frame: 0.25f);

        Assert.Equal((false, MarchStage.Marching), (IsRed(), own.Stage));
        game.AssertInStep();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_alarm_ends_when_the_city_has_moved_away(bool isOtherRegion)
    {
        (long enemy, (int X, int Y) home) = (FindEnemy(), (Home.X, Home.Y));
        long next = Player.NetworkRealm!.relocateAllowed.Single().Realm;
        RealmController.Get()!.GetRealmCache(next, autoRequestRealm: true);
        game.Server.Change(store =>
            Assert.True(NeighbourMarch.Send(game.Server.World, store, enemy, home, MarchIntent.AttackPlayerRaid, _ => 1000)));
        game.Until(() => game.IsShown("CombatDetectedPanel") && IsRed(), frame: 0.25f);

        // The tile has the same numbers there.
        BaseTask move = isOtherRegion
            ? CityRelocateTask.Create(home.X, home.Y, next, RealmMold.DefaultRealmMold)!
            : new UseRandomTeleportTask(Home);
        Assert.True(move.Execute());
        game.Until(() => (Player.GetRealmUid() == next, (Home.X, Home.Y) == home) == (isOtherRegion, isOtherRegion) && !Home.Teleporting);
        game.Run(0.5f);

        Assert.Equal((false, false), (game.IsShown("CombatDetectedPanel"), IsRed()));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_alarm_for_those_who_gather_lasts_until_they_or_the_enemies_leave(bool isEnemy)
    {
        (int X, int Y) field = game.FindPlaces(one => one.IsResourceTile()).Select(one => (one.X, one.Y)).Last();
        March own = game.March(MarchIntent.Gather, field, units: 200);
        game.Until(() => own.Stage == MarchStage.Interacting, frame: 1);
        long enemy = FindEnemy();
        game.Server.Change(store =>
            Assert.True(NeighbourMarch.Send(game.Server.World, store, enemy, field, MarchIntent.AttackMarch, _ => 1000)));
        game.Until(IsRed, frame: 0.25f);

        SharedPlayerUtils.Raise(hub => hub.InvokeCityEvent(new CityEventArgs(Home, CityEventType.Healed)));
        game.Run(0.3f);
        Assert.True(IsRed());

        if (isEnemy)
            TurnAround(enemy, own.Id);
        else
            game.Do(new RecallMarchTask(own, ActionLocation.March));
        game.Until(() => !IsRed(), frame: 0.25f);
    }

    [Fact]
    public void Harm_is_counted_until_the_player_has_looked_at_it()
    {
        Attack(FindEnemy(), Home.X, Home.Y, MarchIntent.AttackPlayerRaid);
        game.Until(() => game.IsShown(HarmButton), frame: 0.25f);

        game.Restart();
        game.EnterCity();
        game.ClickThrough(HarmButton);

        game.Until(() => game.IsShown("NotificationsPanel") && !game.IsShown(HarmButton));

        int known = Player.notifications.Count;
        Attack(FindEnemy(), Home.X, Home.Y, MarchIntent.AttackPlayerRaid);
        game.Until(() => Player.notifications.Skip(known).Any(one => one.GetSource() == NotificationSource.Attacked), frame: 0.25f);
        game.Run(0.5f);
        ActivityManager.Close(false);
        game.Run(0.5f);
        Assert.False(game.IsShown(HarmButton));
    }

    [Fact]
    public void The_players_card_counts_a_battle_that_is_won_while_it_is_open()
    {
        PlayerProfileExpanded card = UIController.Window<PlayerProfileExpanded>()!;
        card.Init(Player);
        ActivityManager.NewActivity(card, false);
        game.Run(0.1f);
        string before = game.Text("totalCombatWins");

        Attack(FindEnemy(), Home.X, Home.Y, MarchIntent.AttackPlayerRaid, troops: 10);
        game.Until(() => PlayerTexts.GetCombatWins(Player) != before, frame: 0.25f);
        game.Run(0.1f);

        Assert.Equal(PlayerTexts.GetCombatWins(Player), game.Text("totalCombatWins"));
    }

    [Fact]
    public void Prisoners_whom_the_enemy_frees_leave_the_open_windows()
    {
        ActivityManager.NewActivity(UIController.Window<ContainmentPanel>()!, false);
        game.ClickThrough("renameButton");
        game.Until(() => game.IsShown("HeroRenamePanel"));

        Attack(FindEnemy(), Home.X, Home.Y, MarchIntent.AttackPlayerRaid);
        game.Until(() => Player.GetCapturedHeroes().Count == 0, frame: 0.25f);
        game.Run(0.5f);

        Assert.Equal((false, false), (game.IsShown("HeroRenamePanel"), game.IsShown("releaseButton")));
    }

    [Fact]
    public void A_scout_crosses_the_sky_in_the_ship_that_was_sent()
    {
        long enemy = FindEnemy();
        (int x, int y) = (Home.X, Home.Y);
        game.Visit(enemy, player =>
        {
            March march = March.Create(player.GetHome(), player, x, y, MarchIntent.AttackScout);
            march.carriers.Add(new AssignedCarrier(1, "speed", 3, 0));
            player.AddMarch(march);
        });
        ScoutEffectController sky = Scenes.Active.Find<ScoutEffectController>()!;

        game.Until(() => sky.scoutState == ScoutEffectController.ScoutEffectState.Scouting, frame: 0.25f);

        Assert.Equal("dropship_3_speed", sky.dropshipSprite.Sprite!.Name);
    }

    [Fact]
    public void The_inbox_is_red_until_the_scouts_have_come_and_leads_to_whoever_sent_them()
    {
        (long enemy, (int, int) home) = (FindEnemy(), (Home.X, Home.Y));
        game.Server.Change(store =>
            Assert.True(NeighbourMarch.Send(game.Server.World, store, enemy, home, MarchIntent.AttackScout, _ => 0)));
        game.Until(IsRed, frame: 0.25f);

        game.Until(() => Player.notifications.Exists(one => one.GetSource() == NotificationSource.Scouted), frame: 0.25f);
        game.Run(0.3f);

        Assert.False(IsRed());

        (int x, int y) theirs = default;
        game.Visit(enemy, player => theirs = (player.GetHome()!.X, player.GetHome()!.Y));
        ActivityManager.Show(UIController.Window<NotificationsPanel>()!, false);
        game.Run(0.3f);
        game.ClickThrough("NotificationsPanel/ComponentPanelBasicNotification/button");
        game.Until(() => WorldMapController.Get()?.GetCameraTile() == new RealmVectorStruct(theirs.x, theirs.y));
    }

    /// <summary>The enemy's only march goes home, and has this number.</summary>
    private void TurnAround(long enemy, long id)
    {
        game.Visit(enemy, player => player.marches.ForEach(march => (march.Id, march.FreeRecall) = (id, true)));
        game.Server.Change(store => Neighbours.Act(game.Server.World, store, enemy, $"march_id={id}", new MarchRecall().Handle));
    }

    private static bool IsRed() =>
        UIController.Part<NotificationsHUDPanel>()!.Object.GetInChildren<Button>(inactive: true)!.Looks.Normal != Colour.White;

    private long FindEnemy()
    {
        (long own, long realm, long alliance) = (Player.UniqueId, Player.GetRealmUid(), Player.GetAllianceUid());
        (int x, int y) = (Player.GetHome()!.X, Player.GetHome()!.Y);
        return game.Server.Change(store => store.Places.In(realm, new TileBox(x - 60, y - 60, x + 60, y + 60))
            .Where(one => one.IsCity && one.Owner != own)
            .First(one => store.Documents.Read("player", one.Owner)!["alliance"].GetLong(warn: false) != alliance).Owner);
    }

    private void Attack(long enemy, int x, int y, MarchIntent intent, int troops = 60_000) => game.Visit(enemy, player =>
    {
        player.GetHome()!.BuildPrison();
        March march = March.Create(player.GetHome(), player, x, y, intent);
        march.AddUnits([Unit.Create("tier_2_heavy_infantry", enemy, troops)!]);
        player.AddMarch(march);
    });
}
