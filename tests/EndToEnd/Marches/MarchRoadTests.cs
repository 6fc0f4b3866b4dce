/*
 * Goes through the windows of marches as a player with troops does: starting, speeding up,
 * recalling, watching a fight and conquering. Send opens the march window for the first fitting
 * place, and Go sends off what is prepared and returns the march; tests that come from another
 * window call Go alone. Stages are reached by letting the game run, in larger steps for long ways.
 * Where a result is decided by strength, the server's place is changed beforehand.
 */
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>The windows of marches against the real server, with a player who has troops.</summary>
public sealed class MarchRoadTests : PlayedTests
{
    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartSamplePlayerAsync();
        game.Run(0.5f);
        HudStateManager.Get()!.ShowWorld();
        // The world around the home is loaded while the game runs, and the tests need places in it
        // to march to.
        game.Until(() => Places.Any());
    }

    /// <summary>
    /// Empty as long as the cache or the grid is missing. Asking also requests the realm, so
    /// repeating the question in Until is what brings the places in.
    /// </summary>
    private static IEnumerable<Location> Places =>
        RealmController.Get()?.GetRealmCache(Player.GetRealmUid(), autoRequestRealm: true)
            .GetGridDataFromTile(Player.GetHome()!.X, Player.GetHome()!.Y)?.GetLocations() ?? [];

    [Fact]
    public void Troops_gather_are_hurried_along_and_called_back()
    {
        March march = Send(MarchIntent.Gather, place => place.IsResourceTile());
        // With the march window closed, the player must be back at the ordinary view, of the world
        // or of the city.
        Assert.True(game.IsShown("worldButton") || game.IsShown("cityButton"));

        UIController.Window<DeploymentPanel>()!.Open();
        game.Run(0.5f);
        game.Click("expandButton");
        game.Click("boostButton");
        game.Run(0.5f);
        long left = march.GetStageTimeRemaining();
        game.Click("useButton");
        // The time left has to fall below about four fifths. From 100 it waits for less than 81;
        // the added one makes up for the division, which rounds down.
        game.Until(() => march.GetStageTimeRemaining() < (left * 4 / 5) + 1);
        ActivityManager.Close(false);

        UIController.Show<RecallConfirmPanel>(window => window.Init(march));
        game.Run(0.5f);
        game.Click("recallButton");
        game.Until(() => march.Stage == MarchStage.Returning);
        game.Until(() => Player.marches.Count == 0, frame: 1);
        Assert.Empty(game.Errors);
    }

    /// <summary>Whoever hears that they are to be attacked has no time to look for them.</summary>
    [Fact]
    public void Gatherers_are_called_back_straight_from_the_list_of_marches()
    {
        March march = Send(MarchIntent.Gather, place => place.IsResourceTile());
        // Gatherers at work are recalled here, not troops still on their way.
        game.Until(() => march.Stage == MarchStage.Interacting, frame: 1);
        UIController.Window<DeploymentPanel>()!.Open();
        game.ClickThrough("expandButton", "goToButton", "bar/Recall", "locationRecallButton");
        game.Until(() => march.Stage == MarchStage.Returning);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Troops_attack_are_watched_and_come_home()
    {
        long troops = Player.GetHome()!.GetTotalUnitCount();
        March march = Send(MarchIntent.AttackNpc, place => place.IsUnitTile());
        // The troops have left the city as soon as the march exists, not only when it fights.
        Assert.True(Player.GetHome()!.GetTotalUnitCount() < troops);
        game.Until(() => march.Stage == MarchStage.Returning, frame: 1);

        ActivityManager.Show(UIController.Window<NotificationsPanel>()!, false);
        game.Run(0.5f);
        game.Click("passiveTab");
        game.Until(() => game.IsShown("watchButton"));
        game.Click("watchButton");
        // Set while the fight is being shown and null again when it is over. Only then can the
        // results be read.
        Assert.NotNull(CombatPanel.Watched);
        game.Until(() => CombatPanel.Watched == null);
        game.Until(() => game.IsShown("acquiredLostText"));
        game.Click("CombatResultsPanel/closeButton");

        game.Until(() => Player.marches.Count == 0, frame: 1);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Troops_win_ground_beside_that_of_the_alliance()
    {
        City home = Player.GetHome()!;
        // Searches the tiles around the home for the first one that is not blocked and that the
        // rules let the player capture.
        WorldTarget tile = TileArea.Box(home.X, home.Y, 31, 31)
            .Select(one => new WorldTarget(Player.GetRealmUid(), new RealmVector(one.x, one.y), March: null))
            .First(one => !one.IsBlocked && WorldActionRules.GetActions(one).Contains(WorldActionType.Capture));
        WorldActions.Run(WorldActionType.Capture, tile);
        March march = Go();
        Assert.Equal(MarchIntent.Contest, march.Intent);
        game.Until(() => march.Stage == MarchStage.Interacting, frame: 1);
        game.Until(() => Player.marches.Count == 0, frame: 1);

        RealmCache map = RealmController.Get()!.GetRealmCache(Player.GetRealmUid(), autoRequestRealm: false);
        // The client may learn of the new owner only after the march is home, so this waits
        // instead of checking once.
        game.Until(() => map.GetTerritoryFromTile(tile.Position.x, tile.Position.y)!.IsFriendlyTerritory());
        Assert.Contains(Player.notifications, one => one["source"] == "interact_contest");
        game.AssertInStep();
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Whoever_drives_the_aliens_out_of_a_landmark_lives_there()
    {
        LocationMold landmark = MoldManager.Get()!.FindMold<LocationMold>("enemy_city_corvane")!;
        (int x, int y) = (landmark.GetValidTile()!.x, landmark.GetValidTile()!.y);
        game.Visit(Player.UniqueId, (player, map) =>
        {
            Location place = map.LocationAt(player.GetRealmUid(), x, y)!;
            // Leaves ten defenders, so that the player's troops win without fail.
            place.units[0].Quantity = 10;
            map.Change(place);
        });
        MapJump.To(x, y);
        // The jump only moves the view. The tile can be selected in earnest once the client knows
        // what stands on it.
        game.Until(() => new WorldTarget(Player.GetRealmUid(), new RealmVector(x, y), March: null).Location != null);
        WorldSelectionController.GetSelectionController()!.selection.SelectTile(new RealmVector(x, y), null, force: true);
        Assert.Contains("Corvane", game.Text("TileInfoPanelActivity/locationName"), StringComparison.Ordinal);

        game.ClickThrough("Attack", "NotificationBoxButton[2]/button");
        March march = Go();
        Assert.Equal(MarchIntent.AttackNpcCapturable, march.Intent);
        // Victory moves the home itself: its coordinates become those of the landmark, while the
        // march may still be out.
        game.Until(() => (Player.GetHome()!.X, Player.GetHome()!.Y) == (x, y), frame: 1);
        game.Until(() => Player.marches.Count == 0, frame: 1);
        game.AssertInStep();
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_hero_hunts_an_invader_and_strikes_as_often_as_asked()
    {
        Location invader = game.FindPlaces(place => place.IsMonsterTile()).First();
        Hero hero = Player.GetHero()!;
        int energy = hero.Energy;
        InvaderAttackPanel hunt = UIController.Window<InvaderAttackPanel>()!;
        hunt.Init(invader);
        ActivityManager.Show(hunt, false);
        game.Run(0.5f);
        // Asks for as many strikes as the panel allows, which must arrive in the march as a chain
        // of more than one.
        game.Click("addMaxHitsButton");
        game.ClickThrough("deployHeroButton");
        March march = Go();

        Assert.Equal(MarchIntent.Hunt, march.Intent);
        Assert.True(march.ChainAttack > 1);
        game.Until(() => Player.marches.Count == 0, frame: 1);
        // The hero is the same object before and after, so the energy had to be noted at the
        // start.
        Assert.True(hero.Energy < energy);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_question_about_a_place_has_no_yes_once_the_place_is_gone()
    {
        const string agree = "NotificationBoxButton[2]/button";
        long credits = Player.CurrencySet.Quantity(CurrencyType.Alliance);
        // An attack would end the shield, and a rally could cost credits. Both are compared at the
        // end to show that no yes had an effect.
        Home.ApplyShield(3600);
        // An attack asks straight from the map and has no button. The other two open a window
        // first, whose button brings up the question.
        foreach (var (action, button) in new[] { (WorldActionType.Attack, null),
            (WorldActionType.ViewAlien, "attackButton"), (WorldActionType.Rally, "createButton") })
        {
            Location camp = game.FindPlaces(place => place.HasUnits() && !place.RequireRally && !place.IsLandmark()).First();
            // The target holds only the tile and looks up what stands there each time, so the same
            // object shows the stronger camp first and then none.
            var target = new WorldTarget(Player.GetRealmUid(), new RealmVector(camp.X, camp.Y), March: null);
            // Too strong to be attacked without a question.
            ChangeCamp((map, place) =>
            {
                place.units[0].Quantity = 10_000_000;
                map.Change(place);
            });
            // The question depends on the strength the client knows, so the million-strong camp
            // must have arrived there before the action runs.
            game.Until(() => target.Location!.units[0].Quantity == 10_000_000);
            WorldActions.Run(action, target);
            if (button != null)
                game.ClickThrough(button);
            game.Until(() => game.IsShown(agree));

            // The camp vanishes while the question is open, which is the moment this test is
            // about.
            ChangeCamp((map, place) => map.Remove(place));
            game.Until(() => target.Location == null);
            game.Run(0.5f);
            // From the map, the question stands alone. Others have gone with the window that asked.
            if (game.IsShown(agree))
                game.Click(agree);
            game.Run(0.5f);
            Assert.StartsWith("The target is gone", game.Text("NotificationBox/messageText"), StringComparison.Ordinal);
            // After the message is confirmed, neither it nor the question nor the window behind
            // them may remain.
            game.Click("NotificationBoxButton/button");
            game.Run(0.5f);
            Assert.False(ActivityManager.HasActivity(), $"{action}: something is left of the question.");

            // Looks the camp up on the server by its id at each call, so it works only as long as
            // the camp has not been removed.
            void ChangeCamp(Action<RealmMap, Location> change) =>
                game.Visit(Player.UniqueId, (_, map) => change(map, map.FindLocation(camp.UniqueId)!));
        }

        Assert.Equal((true, credits), (Home.HasShield(), Player.CurrencySet.Quantity(CurrencyType.Alliance)));
        Assert.Empty(game.Errors);
    }

    private March Send(MarchIntent intent, Func<Location, bool> isWanted)
    {
        // Takes the first place that fits and throws if there is none.
        Location target = game.FindPlaces(isWanted).First();
        MarchUIUtils.OpenMarchUI(
            new StagingMarch(Player.GetRealmUid(), new RealmVector(target.X, target.Y), intent, (Player?)null), animate: false);
        return Go();
    }

    private March Go()
    {
        game.SendOff();
        // Waits for exactly one march, so no other may be out when this is called; the first in
        // the list is then the new one.
        game.Until(() => Player.marches.Count == 1);
        game.Until(() => !ActivityManager.HasActivity());
        return Player.marches[0];
    }
}
