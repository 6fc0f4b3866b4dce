/*
 * Compares what players see of the same events when they are here and when they were away.
 * Marches, an upgrade, alliance commands and a missile notice are set going, and the tests look at
 * which windows open and which rows the report holds. For an absence the later events run in the
 * callback of game.Restart, so they reach the server before the player is back. Call lets an
 * alliance leader act on the server, and ReadRows takes the titles from a report.
 */
using Solvane.Game.HomeNews;
using Solvane.LocalServer.Commands;
using Solvane.LocalServer.Protocol;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>Whoever comes back is told of what would have been told at once.</summary>
public sealed class ReturnTests : PlayedTests
{
    /// <summary>
    /// Length of the absence, and also the longest time that whoever is here is watched. The
    /// upgrade of 300 seconds ends well within it.
    /// </summary>
    private const int Minutes = 15;

    private static readonly string[] windows =
    [
        "AllianceInvitePopupPanel", "AttackReportPanel", "BattleNewsPanel", "HeadquartersUpgradePanel", "HeroLevelUpPanel",
        "NotificationBox", "TutorialHeroCapturePanel",
    ];

    /// <summary>
    /// The expected names have to stand in ordinal order, because the opened ones are sorted that
    /// way before the comparison. For whoever comes back, AttackReportPanel takes the place of four
    /// windows, and its four rows are checked as well.
    /// </summary>
    [Theory]
    [InlineData(false, "AllianceInvitePopupPanel", "BattleNewsPanel", "HeadquartersUpgradePanel",
        "HeroLevelUpPanel", "NotificationBox", "TutorialHeroCapturePanel")]
    [InlineData(true, "AttackReportPanel", "HeadquartersUpgradePanel", "TutorialHeroCapturePanel")]
    public void What_opens_many_windows_for_whoever_is_here_stands_in_one_for_whoever_comes_back(bool isAway, params string[] expected)
    {
        List<string> told = [];
        game.Prepare(player =>
        {
            Hero hero = player.GetHero()!;
            // One point short of the level, so even the smallest gain from a march lifts the hero
            // to it.
            hero.SetXpWithoutLevelUp(hero.GetLevelXp(Hero.HeroCaptureLevel) - 1);
            Structure headquarters = player.GetHome()!.GetStructureByBuildingSubtype("headquarters")!;
            headquarters.UpgradeDuration = 300;
            headquarters.SetUpgradeTimer(new UpgradeTimer(headquarters, TimerManager.GetServerTimeSeconds() + 300, 300, false));
        });
        Location[] places = [.. game.FindPlaces(one => one.HasUnits() || one.IsMonsterTile())];
        Location camp = places.First(one => one.HasUnits()), monster = places.First(one => one.IsMonsterTile());
        game.March(MarchIntent.AttackNpc, (camp.X, camp.Y), units: 200);
        game.March(MarchIntent.Hunt, (monster.X, monster.Y), hits: 1);
        (long player, long alliance) = (Player.UniqueId, Player.GetAllianceUid());
        HashSet<string> opened = [];
        if (isAway)
        {
            game.Restart(Minutes * 60, () =>
            {
                // Whoever is still at work outside would be called back.
                game.Clock.Advance(TimeSpan.FromMinutes(5));
                SendAway();
                Invite();
            });
            game.EnterCity();
            DailyGreeting.IsWanted = true;
        }
        else
        {
            SendAway();
            Watch(5);
            Invite();
        }

        Watch(isAway ? 60 : Minutes * 60);

        Assert.Equal(expected, opened.Intersect(windows).Order(StringComparer.Ordinal));
        Assert.Equal(isAway ? ["Alliance", "Defeat", "Hero level up", "Invitation"] : [], told.Order(StringComparer.Ordinal));

        void SendAway() => Call<AllianceKick>(player, one => one == alliance);

        void Invite() => Call<AllianceInvitePlayer>(player, one => one != alliance);

        // Each window is closed as soon as it is there. What awaits somebody who comes back does so soon, and nothing else may follow.
        void Watch(int seconds)
        {
            // Whoever is here is watched only until all expected windows have opened. Whoever
            // comes back is watched for the full time, so that a window too many is noticed.
            for (int second = 0; second < seconds && (isAway || !expected.All(opened.Contains)); second++)
            {
                game.Pass(1);
                if (ActivityManager.GetActivityManager().GetActivity()?.GetCurrentPanel() is not Component window)
                    continue;
                opened.Add(window.Object.Name);
                if (window is AttackReportPanel)
                    told.AddRange(ReadRows(window));
                ActivityManager.Close(false);
            }
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_is_hit_by_a_missile_hears_that_the_city_is_about_to_fall(bool isAway)
    {
        // Hit only posts a notice and takes no health, so the damage is set here: of 1000 points,
        // 400 are left.
        game.Prepare(player => player.GetHome()!.Health = player.GetHome()!.MaxHealth * 2 / 5);
        (long player, long city) = (Player.UniqueId, Home.GetUniqueId());
        if (isAway)
        {
            game.Restart(60, () =>
            {
                game.Clock.Advance(TimeSpan.FromMinutes(1));
                Hit();
            });
            // On a busy machine the greeting's time can come before the city is entered.
            DailyGreeting.IsWanted = true;
            game.EnterCity();
            game.Until(() => game.IsShown("AttackReportPanel"), frame: 0.25f);
            Assert.Equal(["Missile strike: City"], ReadRows(UIController.Window<AttackReportPanel>()!));
            // The report is closed first; the warning is then awaited just as for whoever was
            // here.
            ActivityManager.Close(false);
        }
        else
        {
            Hit();
        }

        game.Until(() => game.IsShown("CritialHealthPanel"), frame: 0.25f);

        // Puts the notice straight into the player's inbox, with the city's id and its coordinates
        // as the target, so that no missile has to fly.
        void Hit() => game.Server.Change(store => game.Server.World.Visit(store, player, one => Inbox.Tell(
            store, one, NotificationType.Misc, NotificationSource.CityNuked,
            new Report().Add(NotificationWords.CityUid, city).Add(NotificationWords.TargetX, one.GetHome()!.X)
                .Add(NotificationWords.TargetY, one.GetHome()!.Y))));
    }

    /// <summary>The titles of what a window tells as the inbox does.</summary>
    private static IEnumerable<string> ReadRows(Component window)
    {
        List<NotificationRow> rows = [];
        window.Object.GetAll(rows);
        // The titles are read only when the caller goes through them, which therefore has to
        // happen before the window is closed.
        return rows.Select(one => one.Words.Title);
    }

    /// <summary>The leader of an alliance decides something about the player.</summary>
    private void Call<T>(long player, Predicate<long> isWanted)
        where T : CommandHandler, new() => game.Server.Change(store =>
    {
        // Takes the first leader whose alliance fits isWanted and throws if there is none. For a
        // player of alliance 7, SendAway finds the leader of 7 and Invite a leader of some other
        // one.
        long leader = store.Documents.ReadAll(WireWords.Player).First(one =>
            one.Document["alliance_rank"].Get("subtype").GetString(warn: false) == "leader"
            && isWanted(one.Document["alliance"].GetLong(warn: false))).Id;
        // The handler is called directly in the leader's name. If it refuses, the test ends here
        // instead of waiting in vain for a window.
        var call = new CommandCall(leader, new FormParameters($"{WireWords.TargetUid}={player}"), store, game.Server.World);
        Assert.True(store.Attempt(() => new T().Handle(call)).IsSuccess);
    });
}
