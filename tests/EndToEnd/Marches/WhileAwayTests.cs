using Solvane.Game.HomeNews;
using Solvane.LocalServer.Storage;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>What players find who were away: attacks, and what allies have sent.</summary>
public sealed class WhileAwayTests : EnemyTests
{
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

    /// <summary>Nobody has opened the inbox by then.</summary>
    [Fact]
    public void A_battle_that_is_told_on_return_can_be_shown_to_the_alliance_there()
    {
        (int X, int Y) foe = default;
        game.Visit(FindEnemy(), player => foe = (player.GetHome()!.X, player.GetHome()!.Y));
        Attack(Player.UniqueId, foe.X, foe.Y, MarchIntent.AttackPlayerRaid);
        game.Restart(3600);
        DailyGreeting.IsWanted = true;
        game.EnterCity();
        game.Until(() => game.IsShown("AttackReportPanel/shareButton"));

        game.ClickThrough("AttackReportPanel/shareButton");

        game.Until(() => IsTold(LanguageContext.GetText("notification_shared_combat_title")));
        Assert.Empty(game.Errors);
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

    /// <summary>
    /// It runs behind another program, or the player has left it open and gone. Then the computer falls asleep or is shut down, the network
    /// fails, or they come back to a message that the server stops.
    /// </summary>
    [Theory]
    [InlineData(true, "asleep")]
    [InlineData(true, "message")]
    [InlineData(true, "shut down")]
    [InlineData(false, "asleep")]
    [InlineData(false, "asleep twice")]
    [InlineData(false, "woken by hand")]
    [InlineData(false, "no network")]
    [InlineData(false, "message")]
    [InlineData(false, "shut down")]
    public void An_attack_that_was_told_to_nobody_is_told_again_by_the_next_load(bool isBehind, string trouble)
    {
        Attack(FindEnemy(), Home.X, Home.Y, MarchIntent.AttackPlayerRaid, troops: 10);
        // Whoever turns to another program may do so just before.
        game.Wait(isBehind ? 250 : 1);
        Touch();
        long went = TimerManager.GetServerTimeSeconds();
        game.IsInFront = !isBehind;
        game.Until(() => game.IsShown("BattleNewsPanel"), frame: 0.25f);
        game.Run(60);

        GameSession first = GameSession.GetCurrentSession()!;
        if (trouble == "message")
        {
            game.Server.AnnounceShutdown();
            game.Until(() => game.Notices.Count > 0);
            game.IsInFront = true;
            Touch();
            game.Answer();
        }
        else if (trouble == "shut down")
        {
            game.Restart(3600);
        }
        else if (trouble == "no network")
        {
            GameManager.Instance.GetNetworkHandler().ThrowDesync(Error.ClientConnectionTimeout);
        }
        else
        {
            game.Sleep(3600, isWokenByHand: trouble == "woken by hand");
        }

        if (trouble == "asleep twice")
        {
            game.Until(() => GameSession.GetCurrentSession() != first);
            game.EnterCity();
            game.Until(() => game.IsShown("AttackReportPanel"));
            game.Wait(180);
            first = GameSession.GetCurrentSession()!;
            game.Sleep(3600);
        }

        game.Until(() => GameSession.GetCurrentSession() != first);
        game.IsInFront = true;
        game.EnterCity();

        game.Until(() => game.IsShown("AttackReportPanel"));
        Assert.InRange(Player.lastSessionEndTs, went - 5, went + 5);

        void Touch()
        {
            game.Click(new Vector2(5, 5));
            game.Run(1);
        }
    }

    /// <summary>
    /// The link breaks when the whole player has just come, or the player turns to another program, closes the game or looks at a window.
    /// </summary>
    [Theory]
    [InlineData("cut off")]
    [InlineData("turned away")]
    [InlineData("closed")]
    [InlineData("closed twice")]
    [InlineData("busy")]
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
        else if (trouble == "busy")
        {
            // The report waits behind a window, and the game is closed before its turn comes.
            game.EnterCity();
            UIController.Show<ItemsPanel>();
            game.Run(5);
            Assert.False(game.IsShown("AttackReportPanel"));
            game.Restart(60);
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

        // Once is enough for whoever is there.
        long told = TimerManager.GetServerTimeSeconds();
        game.Click(new Vector2(5, 5));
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

    /// <summary>
    /// The game at home collects by itself what the day has left, and loads anew after the network was gone or the computer has slept. What
    /// comes it shows to nobody, and an open inbox marks it as read.
    /// </summary>
    [Theory]
    [InlineData("the day ends")]
    [InlineData("open inbox")]
    [InlineData("no network")]
    [InlineData("asleep")]
    [InlineData("still asleep")]
    [InlineData("server restarted")]
    [InlineData("shut down")]
    public async Task Whoever_left_the_game_open_overnight_learns_on_another_device_of_all_since_they_went(string meanwhile)
    {
        long player = Player.UniqueId;
        game.Restart(CommonTimeUtils.GetMidnight() - TimerManager.GetServerTimeSeconds() - 120);
        game.EnterCity();
        game.Until(() => GameScene.Get() != null);
        long went = game.Server.Now;
        GameSession first = GameSession.GetCurrentSession()!;
        if (meanwhile == "the day ends")
        {
            Assert.Contains(Player.GetDailyTrials(), one => one is { IsComplete: true, Claimed: false });
            game.Wait(130);
            Assert.DoesNotContain(Player.GetDailyTrials(), one => one is { IsComplete: true, Claimed: false });
        }
        else if (meanwhile == "open inbox")
        {
            NotificationsPanel inbox = UIController.Window<NotificationsPanel>()!;
            ActivityManager.Show(inbox, false);
            game.Until(() => inbox.IsActiveAndEnabled);
            inbox.ActivateTab(NotificationCategory.Hostile);
            game.Wait(60);
            game.Server.Change(store => game.Server.World.Visit(store, player, one => Inbox.Tell(
                store, one, NotificationType.March, NotificationSource.Scouted, Report.By(one).Add(NotificationWords.Intent, 0))));
            game.Until(() => Player.notifications.Exists(one => one.Read && one.SentTime >= went + 60));
            game.Wait(5);
        }
        else if (meanwhile == "still asleep")
        {
            game.Wait(60);
            game.CutLink();
            Assert.True(SpinWait.SpinUntil(() => !game.Server.World.IsPresent(player), TimeSpan.FromSeconds(20)));
        }
        else if (meanwhile == "shut down")
        {
            game.Wait(180);
            game.Close();
            Assert.True(SpinWait.SpinUntil(() => !game.Server.World.IsPresent(player), TimeSpan.FromSeconds(20)));
        }
        else if (meanwhile == "server restarted")
        {
            game.Wait(60);
            await game.WithoutServer(() => { });
            game.Until(() => game.Server.World.IsPresent(player), frame: 0.25f);
        }
        else
        {
            game.Wait(60);
            // What was paid for comes with the next load, and is collected by itself, too.
            game.Run(new StorePayTask("mf_shards_500", "shards_500"));
            if (meanwhile == "asleep")
                game.Sleep(3600);
            else
                GameManager.Instance.GetNetworkHandler().ThrowDesync(Error.ClientConnectionTimeout);
            game.Until(() => GameSession.GetCurrentSession() != first, frame: 0.25f);
            game.EnterCity();
            game.Until(() => game.IsShown("ShopPurchaseCompletePanel"));
        }

        Assert.InRange(TurnToOtherDevice(player), went - 30, went);
    }

    /// <summary>A march waits for its answer, and the game asks much by itself that does so, too.</summary>
    [Fact]
    public void Whoever_has_sent_troops_since_a_battle_does_not_read_of_it_again_on_another_device()
    {
        Location camp = game.FindPlaces(one => one.HasUnits()).First();
        game.Wait(60);
        long sent = game.Server.Now;
        MarchUIUtils.OpenMarchUI(
            new StagingMarch(Player.GetRealmUid(), new RealmVector(camp.X, camp.Y), MarchIntent.AttackNpc, (Player?)null), animate: false);
        game.SendOff();
        game.Until(() => Player.marches.Count == 1);
        long went = game.Server.Now;
        game.Wait(60);

        Assert.InRange(TurnToOtherDevice(Player.UniqueId), sent, went);
    }

    /// <returns>The server's second since which the player is told there what has come.</returns>
    private long TurnToOtherDevice(long player)
    {
        other = new SecondGame(game.Server.Address);
        long stranger = long.Parse(other.Do("uid"));
        game.Server.Change(store => store.Players.MoveDevice(stranger, player));
        other.Do("sleep", "1");
        Assert.Equal(player.ToString(), other.Do("uid"));
        return long.Parse(other.Do("left"));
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
}
