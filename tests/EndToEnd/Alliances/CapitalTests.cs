/*
 * Hands the capital or a missile silo to an alliance on the server and then checks what its
 * holders can do through the windows of the running game. Take does the handing over while the
 * game is closed, so the game finds the landmark already held when it starts again; TakeCapital
 * adds the title of the realm's leader. The alliance must exist before either is called, as its
 * uid is written into the landmark. A second player shows whether the effects reach others, and
 * HearStat and ReadStat compare that player's own numbers with the server's.
 */
using System.Globalization;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>What the holder of the capital can do for others, and to them.</summary>
public sealed class CapitalTests : PlayedTests
{
    private const string Bonus = "march_speed_modifier";

    private AllyDeeds own = null!;

    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
        game.Prepare(player => player.CurrencySet.SetCurrency("currency1", 100_000, RewardSource.Unknown));
        own = new AllyDeeds(game);
        own.Do("settle");
    }

    [Fact]
    public void A_title_granted_from_a_players_card_counts_for_them_at_once()
    {
        StartOther();
        long uid = long.Parse(other.Do("uid"));
        game.Do(new AllianceCreateTask("SRD", "Salt Road", AllianceStatus.InviteOnly, 2));
        // Restarts the game, so the numbers before the title are read only after it.
        TakeCapital(Player.UniqueId, Player.GetAllianceUid());
        double before = HearStat();
        // Both sources must agree before the title is given, or the comparison afterwards would
        // prove nothing about it.
        Assert.Equal(before, ReadStat(uid), 5);

        var lookup = new Fetched<Player>(() => new PlayerLookupTask(uid));
        // Lookup gives null until the player has arrived, and the card can be opened only with the
        // loaded value.
        game.Until(() => lookup.Lookup() != null);
        PlayerProfileCompact.Open(lookup.Value!);
        own.Do("click", "PlayerProfileCompact/titleEditButton");
        own.Do("click", "ScrollElementTitleBuff[7]/toggle");
        Assert.Equal("The Motivator", game.Text("titleDetails/titleName"));
        own.Do("click", "assignTitleButton");
        game.Until(() => game.IsShown("toastAreaPanel/messageText"));
        // Only the end is compared, as the sentence begins with the name of the player who got the
        // title.
        Assert.EndsWith(" carries the title The Motivator now.", game.Text("toastAreaPanel/messageText"));

        // The title reaches the other game through the server, so the test waits for any rise
        // first and checks its exact size afterwards. A value of 1.0 must become 1.15.
        game.Until(() => HearStat() > before);
        Assert.Equal(before + 0.15, HearStat(), 5);
        Assert.Equal(before + 0.15, ReadStat(uid), 5);
        game.Until(() => !game.IsShown("WonderTitleApplicationPanel"));
    }

    [Theory]
    [InlineData("leave")]
    [InlineData("crown")]
    public void Whoever_leads_the_holders_of_the_capital_no_more_hands_the_realm_to_the_next_leader(string deed)
    {
        // The second player joins after the capital is taken, so that there is somebody to inherit
        // it.
        StartOther();
        game.Do(new AllianceCreateTask("SRD", "Salt Road", AllianceStatus.Open, 2));
        TakeCapital(Player.UniqueId, Player.GetAllianceUid());
        Assert.True(SharedTitleUtils.IsRealmLeader(Player));
        other.Do("join", Player.GetAllianceUid().ToString());
        // A known name, by which the open window can later be seen to have changed.
        other.Do("rename", "Joel");

        own.Listen();
        own.Do("visit", Player.GetAllianceUid().ToString());
        own.Do("click", "mothershipButton/button");
        // The window has to be open before the leader goes, because it must change by itself.
        game.Until(() => game.IsShown("WonderControlledPanel"));
        // The uid matters for "crown", which needs to know whom to choose; both cases pass it so
        // that one line serves them.
        own.Do(deed, other.Do("uid"));
        game.Until(() => Player.Title == null);
        game.Until(() => other.Do("title") == "realm_leader");
        game.Until(() => game.Text("WonderControlledPanel/playerName") == "Joel");
        game.AssertInStep();
    }

    [Fact]
    public void The_card_of_its_holders_leads_to_the_capital_before_anybody_has_looked_at_the_map()
    {
        game.Do(new AllianceCreateTask("SRD", "Salt Road", AllianceStatus.Open, 2));
        // Restarts the game and enters the city, so no map has been opened when the card is
        // clicked.
        TakeCapital(Player.UniqueId, Player.GetAllianceUid());
        own.Do("visit", Player.GetAllianceUid().ToString());
        own.Do("click", "mothershipButton/button");
        game.Until(() => game.IsShown("WonderControlledPanel"));
    }

    [Fact]
    public void A_missile_is_launched_from_the_silos_window_and_allies_know_whether_there_is_one()
    {
        (int x, int y) = (301, 327);
        game.Do(new AllianceCreateTask("SRD", "Salt Road", AllianceStatus.Open, 2));
        StartOther();
        other.Do("join", Player.GetAllianceUid().ToString());
        // The other game sees this place before it changes hands, then goes back to the city. The
        // second look below must show the new holder and not what was remembered.
        other.Do("map", $"{x} {y}");
        other.Do("city");
        // The silo stays with the alliance for an hour, long enough for both launches.
        Take(Player.UniqueId, Player.GetAllianceUid(), (x, y), (silo, _) => silo.ExpireTime = TimerManager.GetServerTimeSeconds() + 3600);
        other.Do("map", $"{x} {y}");
        game.Until(() => other.Do("see", "missilePanel") == "1");
        own.Do("click", "worldButton");
        game.Until(() => WorldMapController.Get()?.IsActive == true);
        game.Until(() => game.IsShown("missilePanel"));
        Assert.Equal(("1", "1/9"), (game.Text("missilePanel"), game.Text("siloPanel")));
        own.Do("click", "missileHUDPanel/hudButton");
        own.Do("click", "launchControlButton");
        Assert.Equal("READY", game.Text("siloStatus"));
        own.Do("click", "selectTarget");
        game.Until(() => game.IsShown("targetSelectionPanel"));

        // Five tiles beside the silo, at (306, 327). It aims at a place and not at a march, so
        // March is null.
        var target = new WorldTarget(Player.GetRealmUid(), new RealmVector(x + 5, y), March: null);
        // A refused missile is still there.
        game.Server.Switches.PvpDisabledUntil = TimerManager.GetServerTimeSeconds() + 3600;
        // With fighting between players switched off on the server, this launch is refused and a
        // notice appears. The missile must still be on offer once the switch is back at zero.
        Launch();
        game.Until(() => game.IsShown("NotificationBox"));
        game.Click("NotificationBoxButton/button");
        game.Until(() => !game.IsShown("NotificationBox"));
        game.Server.Switches.PvpDisabledUntil = 0;
        game.Until(() => game.IsShown("missilePanel"));

        Launch();
        // C# demands a value here, as it cannot see that the inner lambda sets it before the
        // comparison.
        int left = 1;
        game.Until(() =>
        {
            // Asks the server's map on each round whether the silo has a launch left. It goes from
            // 1 to 0 when the missile is really gone, whatever the windows show.
            game.Visit(Player.UniqueId, (_, map) => left = map.LocationAt(Realms.Home, x, y)!.Activates);
            return left == 0;
        });
        game.Until(() => !game.IsShown("missilePanel"));
        game.Until(() => other.Do("see", "missilePanel").Length == 0);
        // Opened anew, so that the window is built from the state after the launch.
        own.Do("click", "missileHUDPanel/hudButton");
        own.Do("click", "launchControlButton");
        Assert.Equal(
            ("FIRED", "Your alliance must hold a silo whose missile is ready."),
            (game.Text("NuclearLaunchControlPanel/siloStatus"), game.Text("missilesReadyMessage")));

        void Launch()
        {
            WorldActions.Run(WorldActionType.NukeLaunch, target);
            // Nobody is there.
            game.Until(() => game.IsShown("NotificationBox"));
            // The second button confirms the launch in spite of the warning.
            game.Click("NotificationBoxButton[2]/button");
            game.Settle();
        }
    }

    private void TakeCapital(long uid, long alliance) => Take(uid, alliance, (233, 278), (capital, player) =>
    {
        capital.LockTime = 1;
        // Must come before the line that changes GrantedTime, since the player may have no title
        // until then.
        SharedTitleUtils.GrantTitleByAlliance(player, "realm_leader", alliance);
        // Long enough ago to be given away.
        player.Title!.GrantedTime -= CommonTimeUtils.SecondsPerDay;
    });

    /// <summary>Gives a landmark to an alliance while the game is closed.</summary>
    private void Take(long uid, long alliance, (int X, int Y) tile, Action<Location, Player> change)
    {
        // The change is made on the server between closing and starting, so the game never sees it
        // happen and simply loads the result.
        game.Restart(meanwhile: () => game.Visit(uid, (player, map) =>
        {
            Location place = map.LocationAt(Realms.Home, tile.X, tile.Y)!;
            place.allianceControl.Add(new AllianceControl("alliance_control", "alliance_control") { Alliance = alliance });
            change(place, player);
            // Comes last, so that the map is told of the place after both the new control and the
            // caller's own change.
            map.Change(place);
        }));
        game.EnterCity();
    }

    /// <summary>The other player's own number.</summary>
    private double HearStat() => double.Parse(other.Do("stat", Bonus), CultureInfo.InvariantCulture);

    /// <summary>The server's number for that player.</summary>
    private double ReadStat(long uid)
    {
        // Visit hands the player to a callback, so the value leaves through this variable.
        double value = 0;
        game.Visit(uid, (player, _) => value = player.GetStatValue(Bonus));
        return value;
    }
}
