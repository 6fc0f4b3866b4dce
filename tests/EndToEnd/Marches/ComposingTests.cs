/*
 * Plays the windows in which a march is put together, against a running game and its server, and
 * changes the world behind them while they are open. InitializeAsync leaves a test at the
 * assignment of troops with the hero chosen; tests go on from there, or close that window and open
 * another march with Begin. Attack plants a hostile march in the server's data, and LoseEveryone
 * uses it to have the hero captured. What the server changes reaches the client only while the
 * game runs, so tests wait with Until or Run before they look at a window or click on.
 */
using Solvane.LocalServer.Commands;
using Solvane.LocalServer.Protocol;
using Solvane.LocalServer.Storage;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>What others do while the player puts a march together.</summary>
public sealed class ComposingTests : PlayedTests
{
    private const string Confirm = "MarchConfirmContentPanel/deployButton";

    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartSamplePlayerAsync();
        game.Run(0.5f);
        Begin();
        game.ClickThrough("selectButton", "assignButton", "heroToggle");
        // Makes sure that the hero is really chosen before a test begins; otherwise the tests in
        // which he is lost could pass with nobody selected.
        Assert.Equal("Comes along", game.Text("heroToggle"));
    }

    [Fact]
    public void Whoever_is_lost_meanwhile_is_not_offered_any_more()
    {
        LoseEveryone();
        // LoseEveryone returns as soon as the client knows of the capture. The open window gets
        // another half second to follow.
        game.Run(0.5f);
        Assert.False(game.IsShown("heroToggle"));
        // The button can still be clicked although nobody is left, so the click itself has to be
        // answered with a message, and the window then says that there are no units.
        game.ClickThrough("MarchDeployContentPanel/deployButton");
        Assert.Equal("Some of these troops are no longer in the city.", game.Text("NotificationBox/messageText"));
        Assert.True(game.IsShown("noUnitsNote"));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_last_step_tells_who_is_missing()
    {
        game.ClickThrough("MarchDeployContentPanel/deployButton");
        // The loss has to come after the troops were accepted by the step before, so that only the
        // last step can notice it.
        game.Until(() => game.IsShown(Confirm));
        LoseEveryone();
        game.ClickThrough(Confirm);
        Assert.Equal("This march cannot leave. Some of these troops are no longer in the city.", game.Text("NotificationBox/messageText"));
        Assert.Empty(Player.marches);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_message_that_comes_while_the_march_leaves_waits_until_it_is_read()
    {
        game.ClickThrough("MarchDeployContentPanel/deployButton");
        game.Until(() => game.IsShown(Confirm));
        game.Run(0.5f);
        // Slows the server's answers just before the click, so that the kick below falls into the
        // time between the order to march and its answer.
        game.Server.Switches.ReplyDelay = TimeSpan.FromSeconds(2);
        game.Click(Confirm);
        (long alliance, var player) = (Player.GetAllianceUid(), new FormParameters($"{WireWords.TargetUid}={Player.UniqueId}"));
        game.Server.Change(store =>
        {
            // The kick is handled in the name of the alliance's leader, who is looked up by rank,
            // while the form parameters name the player as the one to go.
            long leader = store.Documents.FindAllies(alliance)
                .Find(one => one.Document["alliance_rank"]?["subtype"].GetString(warn: false) == "leader").Id;
            // Checks the kick itself, so that a refused one fails here and not later as a message
            // that never comes.
            Assert.True(store.Attempt(() =>
                new AllianceKick().Handle(new CommandCall(leader, player, store, game.Server.World))).IsSuccess);
        });
        game.Until(() => Player.marches.Count > 0);
        game.Run(0.5f);
        // Two windows are involved: that of the march must have closed by itself, while the
        // message stays until Escape is pressed. After that nothing may be left open.
        Assert.False(game.IsShown(Confirm));
        Assert.StartsWith("Your alliance has gone on without you.", game.Text("NotificationBox/messageText"));
        game.Press(KeyCode.Escape);
        game.Run(0.5f);
        Assert.False(ActivityManager.HasActivity());
    }

    [Fact]
    public void The_last_step_tells_the_way_from_where_the_home_stands_now()
    {
        game.ClickThrough("MarchDeployContentPanel/deployButton");
        game.Until(() => game.IsShown(Confirm));
        (int, int) left = (Home.X, Home.Y);
        // AdjustHealth takes a difference, so 1 minus the present health leaves exactly 1: from
        // 500 it would be -499. The attack that follows then destroys the home, which puts it on
        // another tile.
        game.Visit(Player.UniqueId, player => player.GetHome()!.AdjustHealth(1 - player.GetHome()!.Health));
        Attack(MarchIntent.AttackPlayerDestroy);
        // Moving is the sign that the home has fallen. The coordinates in the open window are
        // compared with the new place, not with the one remembered before.
        game.Until(() => (Home.X, Home.Y) != left, frame: 0.1f);
        game.Run(0.5f);
        Assert.Equal($"({Home.X}, {Home.Y})", game.Text("startPlace/coordinates"));
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// Each row names a step and the label that tells the travel time there. The second row needs
    /// one more click to get to its step.
    /// </summary>
    [Theory]
    [InlineData("MarchDeployContentPanel", "marchDurationText")]
    [InlineData("MarchConfirmContentPanel", "marchTimeText")]
    public void A_dropship_that_is_refitted_meanwhile_carries_the_march_as_what_it_is_now(string step, string time)
    {
        if (step == "MarchConfirmContentPanel")
            game.ClickThrough("MarchDeployContentPanel/deployButton");
        game.Until(() => game.IsShown(step));
        game.Run(0.5f);
        string before = game.Text(time);
        // The hangar opens over the march window. Once it is closed, the same step has to be back,
        // with another time than the one read before.
        game.Press(KeyCode.K);
        game.ClickThrough("HangerBayPanel/changeClassButton", "HangarBayChangeDropshipClassPanel/useButton", "HangerBayPanel/closeButton");
        game.Until(() => game.IsShown(step));
        Assert.NotEqual(before, game.Text(time));

        game.SendOff();
        game.Until(() => Player.marches.Count > 0);
        // The label alone could be right while the old class is sent, so the carrier of the march
        // that left is checked as well.
        Assert.Equal("speed", Player.marches[0].carriers[0].carrierSubtype);
        game.AssertInStep();
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// The last entry is not clicked but waited for: it is the step at which the outpost falls.
    /// With "selectButton" and "assignButton", the first is clicked and the attack comes while the
    /// second is shown.
    /// </summary>
    [Theory]
    [InlineData("selectButton", "assignButton")]
    [InlineData("selectButton", "assignButton", "MarchDeployContentPanel/deployButton")]
    public void From_an_outpost_that_falls_nobody_leaves(params string[] steps)
    {
        City outpost = BeginAtWeakOutpost(MarchIntent.AttackNpc);
        game.ClickThrough(steps[..^1]);
        game.Until(() => game.IsShown(steps[^1]));
        Attack(MarchIntent.AttackPlayerDestroy, outpost);
        game.Until(() => game.IsShown("NotificationBox"), frame: 0.1f);
        Assert.Equal("This march cannot leave. Outpost destroyed.", game.Text("NotificationBox/messageText"));
        Assert.False(game.IsShown(steps[^1]));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void From_an_outpost_that_falls_while_its_player_thinks_about_the_shield_nobody_leaves()
    {
        // With an hour of shield left, choosing troops for a raid on another player brings up a
        // question first. That question is open while the outpost falls.
        Home.ShieldExpireTime = TimerManager.GetServerTimeSeconds() + 3600;
        City outpost = BeginAtWeakOutpost(MarchIntent.AttackPlayerRaid);
        game.ClickThrough("selectButton");
        game.Until(() => game.IsShown("NotificationBox"));
        Attack(MarchIntent.AttackPlayerDestroy, outpost);
        // The yes may be given only after the client has lost the outpost; earlier, it would be an
        // ordinary start from a city that still stands.
        game.Until(() => !Player.HasCity(outpost), frame: 0.1f);
        game.ClickThrough("NotificationBoxButton[2]/button");
        game.Run(0.5f);
        Assert.Equal("This march cannot leave. Outpost destroyed.", game.Text("NotificationBox/messageText"));
        Assert.False(game.IsShown("assignButton"));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_hero_comes_from_home_also_to_where_an_outpost_has_most_troops()
    {
        // Without troops at home, the outpost has more than the home. The camp is also chosen to
        // be nearer to the outpost, so neither troops nor distance speak for the home.
        game.Prepare(player => player.GetHome()!.units.Clear());
        City outpost = Player.cities.Find(one => one.IsOutpost())!;
        Location camp = game.FindPlaces(one => one.HasUnits()).First(one => Distance(one, outpost) < Distance(one, Home));
        Begin(target: camp);
        game.Until(() => game.IsShown("selectButton"));
        GlobalWindowFactory.Instance!.GetMarchStartWindow().GetContentPanel<MarchStartContentPanel>()!.SetSelectedCity(Home);
        game.ClickThrough("selectButton", "assignButton", "heroToggle", "MarchDeployContentPanel/deployButton", Confirm);
        // Matches only if there is exactly one march and a hero goes with it.
        game.Until(() => Player.marches is [{ Hero: not null }]);

        // Without the hero, there is nothing left to choose.
        game.Until(() => !ActivityManager.HasActivity());
        // This time "selectButton" is not clicked: the window has to arrive at the assignment by
        // itself.
        Begin(target: camp);
        game.Until(() => game.IsShown("assignButton"));
        Assert.Empty(game.Errors);

        static float Distance(Location place, City city) => SharedMarchUtils.GetDistance(new RealmVector(place.X, place.Y), city);
    }

    [Fact]
    public void A_march_that_has_left_is_not_put_together_any_more()
    {
        game.ClickThrough("MarchDeployContentPanel/deployButton", Confirm);
        game.Until(() => Player.marches.Count > 0);
        // Catches the moment in which the march exists but its window is still open. The city
        // event that follows gives the window a reason to refresh, and it has to close all the
        // same.
        Assert.True(game.IsShown(Confirm));
        CorePlayerEvents.FireCityEvent(new CityEventArgs(Home, CityEventType.Healed));
        game.Run(0.5f);
        Assert.False(game.IsShown(Confirm));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_hunt_is_not_offered_without_the_hero()
    {
        // The window opened by InitializeAsync has to go first, since a hunt has a panel of its
        // own.
        ActivityManager.Close(false);
        InvaderAttackPanel hunt = UIController.Window<InvaderAttackPanel>()!;
        hunt.Init(game.Fetch(Player.GetRealmUid(), Home.X, Home.Y).GetLocations()!.Find(one => one.IsMonsterTile())!);
        ActivityManager.Show(hunt, false);
        game.ClickThrough("InvaderAttackPanel/infoButton");
        game.Run(0.5f);
        Assert.True(game.IsEnabled("deployHeroButton"));
        LoseEveryone();
        game.Run(0.5f);
        // The button may be hidden or merely disabled. IsEnabled is asked only if it is shown.
        Assert.False(game.IsShown("deployHeroButton") && game.IsEnabled("deployHeroButton"));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_player_reckons_with_what_others_have_left_of_the_target()
    {
        ActivityManager.Close(false);
        HudStateManager.Get()!.ShowWorld();
        game.Until(() => WorldMapController.Get()?.IsActive == true);
        Begin();
        game.ClickThrough("selectButton", "assignButton");
        Location camp = game.FindPlaces(one => one.HasUnits()).First();
        // The outlook is driven to both extremes, first a million defenders and then one, so a
        // text that never changes cannot pass.
        Follow("outlookText", "You could lose this.", camp, one => one.units[0].Quantity = 1_000_000);
        Follow("outlookText", "You should win.", camp, one => one.units[0].Quantity = 1);

        ActivityManager.Close(false);
        Location invader = game.FindPlaces(one => one.IsMonsterTile()).First();
        WorldActions.Run(
            WorldActionType.Attack, new WorldTarget(Player.GetRealmUid(), new RealmVector(invader.X, invader.Y), March: null));
        Follow("hitsCount", "It will survive that.", invader, one => one.MonsterHealth = 1_000_000);
        Follow("hitsCount", "That is enough.", invader, one => one.MonsterHealth = 1);
        Assert.Empty(game.Errors);

        // Changes the place on the server while the window is open. The server's own copy is found
        // by its id and handed to the map as changed; then the label has to follow without a
        // click.
        void Follow(string label, string outlook, Location place, Action<Location> change)
        {
            game.Visit(Player.UniqueId, (_, map) =>
            {
                Location there = map.FindLocation(place.UniqueId)!;
                change(there);
                map.Change(there);
            });
            game.Until(() => game.IsShown(label) && game.Text(label).Contains(outlook, StringComparison.Ordinal));
        }
    }

    /// <summary>The player goes for the nearest camp, or for another one.</summary>
    private void Begin(MarchIntent intent = MarchIntent.AttackNpc, Location? target = null)
    {
        Location camp = target ?? game.FindPlaces(one => one.HasUnits()).First();
        MarchUIUtils.OpenMarchUI(
            new StagingMarch(Player.GetRealmUid(), new RealmVector(camp.X, camp.Y), intent, (Player?)null), animate: false);
    }

    /// <summary>The player has chosen to leave from an outpost that the next attack destroys.</summary>
    private City BeginAtWeakOutpost(MarchIntent intent)
    {
        ActivityManager.Close(false);
        City outpost = Player.cities.Find(one => one.IsOutpost())!;
        // Leaves the server's outpost with a health of 1. The difference is reckoned from the
        // client's copy, so both sides must agree on the health beforehand.
        game.Visit(Player.UniqueId, player => player.GetCity(outpost.GetUniqueId())!.AdjustHealth(1 - outpost.Health));
        Begin(intent);
        game.Until(() => game.IsShown("selectButton"));
        // The start is set by hand once the window is there. The caller still has to click
        // "selectButton" to go on from this outpost.
        GlobalWindowFactory.Instance!.GetMarchStartWindow().GetContentPanel<MarchStartContentPanel>()!.SetSelectedCity(outpost);
        return outpost;
    }

    /// <summary>The hero is taken along.</summary>
    private void LoseEveryone()
    {
        // The level is set on the client's hero and on the server's, so that the two do not differ
        // when the attack is reckoned.
        Home.GetDeployableHero()!.Level = Hero.HeroCaptureLevel;
        game.Visit(Player.UniqueId, player => player.GetHome()!.GetDeployableHero()!.Level = Hero.HeroCaptureLevel);
        Attack(MarchIntent.AttackPlayerCapture);
        game.Until(() => Player.GetHeroLocation() == HeroLocationType.Captured, frame: 0.1f);
    }

    /// <summary>A neighbour who is no ally comes with more troops than anybody can withstand.</summary>
    private void Attack(MarchIntent intent, City? city = null)
    {
        (long realm, long alliance, int x, int y) = (Player.GetRealmUid(), Player.GetAllianceUid(), (city ?? Home).X, (city ?? Home).Y);
        game.Server.Change(store =>
        {
            // Takes the first neighbour's city within the box whose owner has another alliance
            // than the player, or none. First throws if there is no such city.
            long enemy = store.Places.In(realm, TileBox.Around(x, y, 150))
                .Where(one => one.IsCity && Neighbours.IsNeighbour(one.Owner))
                .First(one => store.Documents.Read(WireWords.Player, one.Owner)!["alliance"].GetLong(warn: false) != alliance).Owner;
            game.Server.World.Visit(store, enemy, player =>
            {
                player.GetHome()!.BuildPrison();
                March attack = March.Create(player.GetHome(), player, x, y, intent);
                // The troops are made for this march and not taken from the enemy's city, so it
                // does not matter what stands there.
                attack.AddUnits([Unit.Create("tier_1_light_infantry", enemy, 1_000_000)!]);
                player.AddMarch(attack);
                // Set after the march was added, this replaces its arrival time: it is there in
                // two seconds, however far the enemy lives.
                attack.StageCompleteTime = TimerManager.GetServerTimeSeconds() + 2;
            });
        });
    }
}
