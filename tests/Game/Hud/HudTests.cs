/*
 * Plays the HUD as a player meets it, from placing the city to chat, timers, touch handling and
 * long texts. Xunit builds a new instance of the class for each case, so a case starts in its own
 * new city and Dispose ends that game afterwards. The tests click or open panels, answer requests
 * through the fake server, let time pass with Run, Step or Until, and then read what is shown by
 * path. Upgrade gives several of them a running timer without a request to the server.
 */
namespace Solvane.Game.Tests.Hud;

public sealed class HudTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    /// <summary>
    /// Looked up at each use instead of being kept in a field. If there is no HUD, the test breaks
    /// at the first member it touches.
    /// </summary>
    private static GameHUD Hud => GameHUD.Get()!;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Several wishes to go out share one request while the server has not answered. A refusal
    /// forgets the callbacks that were waiting, and a later success runs the new one alone.
    /// </summary>
    [Fact]
    public void The_city_gets_its_place_once_however_the_player_wants_to_go_out()
    {
        var controller = Scenes.Active.Find<RealmUIStateController>()!;
        List<string> ways = [];

        game.Show<TradePanel>();
        game.Click("TradePanel/allianceButton");
        controller.Place(CityPlaceSource.World, () => ways.Add("world"));
        controller.Place(CityPlaceSource.Ranking, () => ways.Add("ranking"));
        // Three wishes were made, one by the button and two by calls, yet one request has gone
        // out.
        Assert.Equal("/city/place?city_uid=1", Assert.Single(game.Server.Sent));
        game.Server.Refuse(Error.SecurityLimit);
        Assert.Empty(ways);
        ActivityManager.Close(false);

        controller.Place(CityPlaceSource.Alliance, () => ways.Add("alliance"));
        // What opens by itself does not come between.
        ActivityQueue.ShowActivityQueued(() =>
        {
            ways.Add("news");
            return false;
        });
        // The news was queued before this reply, so its second place in the list shows that the
        // callback of the placing goes first. The absence of "world" and "ranking" shows that the
        // refused wishes did not come back to life.
        game.Server.Reply("""{ "realm_uid": 1, "x": 20, "y": 30 }""");
        Assert.Equal(["alliance", "news"], ways);
        Assert.False(RealmUIStateController.CanPlace());
    }

    /// <summary>
    /// The jump has to wait because the city has no place yet. Opening a window in the meantime
    /// gives the jump up, so the reply may neither close that window nor run the callback.
    /// </summary>
    [Fact]
    public void Whoever_turns_elsewhere_before_the_city_has_its_place_is_not_led_out()
    {
        bool isLed = false;
        MapJump.To(20, 30, () => isLed = true);
        game.Show<VipPanel>();
        game.Server.Reply("""{ "realm_uid": 1, "x": 20, "y": 30 }""");
        game.Run(1);
        Assert.True(game.IsShown("VipPanel"));

        // The player now goes to the map by himself. The flag is read after the view has changed
        // and one more second has passed, so that a jump which was merely postponed would be
        // noticed.
        HudStateManager.Get()!.ShowWorld();
        game.Until(() => HudStateManager.GetHudState() == HudState.WorldMap);
        game.Run(1);
        Assert.False(isLed);
    }

    [Fact]
    public void Chat_makes_room_for_what_the_player_looks_at()
    {
        game.Player.realmUID.SetUniqueId(1);
        Upgrade(allowAllianceHelp: false);
        game.Click("Headquarters0");
        Assert.False(game.IsShown("mainChatPanel"));
        game.Click("Information");
        // The selection is gone but the window is still open. Each of the two hides the chat by
        // itself, so it returns with the closing of the window.
        CitySelectionController.GetSelectionController()!.GetCurrentSelection().Deselect();
        Assert.False(game.IsShown("mainChatPanel"));
        ActivityManager.Close(false);
        Assert.True(game.IsShown("mainChatPanel"));
        Hud.SetTimerPanelState(expanded: true);
        Assert.False(game.IsShown("mainChatPanel"));
        Hud.SetTimerPanelState(expanded: false);
        Assert.True(game.IsShown("mainChatPanel"));

        // Whoever writes to somebody looks at the chat.
        game.Click("Headquarters0");
        // The chat now has two reasons to stay away, a selected building and the open timer list.
        // Beginning a conversation has to overrule both and clear them from the screen.
        Hud.SetTimerPanelState(expanded: true);
        ChatUtils.BeginConversation(this, (Player)new PlayerMold { uid = 77, name = "Mira" });
        Assert.True(game.IsShown("chatPanelExpanded"));
        Assert.False(game.IsShown("expandedTimerPanel") || game.IsShown("currentlySelectedText"));
    }

    /// <summary>
    /// In a new city the headquarters satisfies level 0 but not level 2, and the war room does not
    /// satisfy level 1. The rows cover a condition that is met, a level not yet reached and a
    /// second structure.
    /// </summary>
    [Theory]
    [InlineData("headquarters", 0, true)]
    [InlineData("headquarters", 2, false)]
    [InlineData("war_room", 1, false)]
    public void A_place_is_shown_when_the_city_has_use_for_it(string structure, int level, bool isShown)
    {
        var place = new SceneObject("Place", Hud.Transform).Add<HudPlace>();
        (place.structure, place.level) = (structure, level);
        HudPlace.Show(place.Object, true);
        Assert.Equal(isShown, place.Object.ActiveSelf);

        HudPlace.Show(place.Object, false);
        // Refresh weighs the condition again. The first row meets its condition, so it shows that
        // a place hidden by a call stays hidden nevertheless.
        place.Refresh();
        Assert.False(place.Object.ActiveSelf);
    }

    [Fact]
    public void A_tap_on_anything_that_can_be_read_stays_out_of_the_city()
    {
        // The timer and the selection bring more labels onto the HUD, so that these are examined
        // too.
        Upgrade(allowAllianceHelp: false);
        game.Click("Headquarters0");
        game.Run(0.5f);
        List<Label> texts = [];
        Hud.Object.GetAll(texts);

        // Guards the next assertion, which would also hold if no labels had been found at all.
        Assert.Contains(texts, text => text.Object.Path.Contains("foodPanel", StringComparison.Ordinal));
        // Empty labels have nothing to tap on and are left out. Comparing paths instead of labels
        // makes a failure name the places in question.
        Assert.Empty(texts.Where(text => text.Text != "" && !IsTouchable(text)).Select(text => text.Object.Path));
    }

    /// <summary>
    /// Turns the label's position into a share of the screen, then into pixels, and asks what a
    /// touch there would hit. A hit on something else at that point, such as a plate behind the
    /// text, counts as well.
    /// </summary>
    private static bool IsTouchable(Label text)
    {
        List<UIHit> hits = [];
        Picking.UIHits(Camera.Main!.WorldToViewport(text.Transform.Position) * Application.ScreenSize, hits);
        return hits.Count > 0;
    }

    /// <summary>
    /// The same timer passes through two stages. The first press asks the alliance, and once that
    /// is answered a press on the row opens the speed-ups.
    /// </summary>
    [Fact]
    public void A_timer_offers_the_alliances_help_once_and_then_speed_ups()
    {
        game.Player.allianceUID.SetUniqueId(5);
        Upgrade(allowAllianceHelp: true);
        game.Run(0.5f);
        game.Click("TimerComponentPanel/row");

        game.Click("ExpandedTimerComponentPanel/speedUpButton");
        Assert.Equal("/structure/request_help?structure_uid=1", Assert.Single(game.Server.Sent));
        // The request is on its way but unanswered, so nothing may be announced yet. The toast
        // comes with the reply.
        Assert.False(game.IsShown("toastAreaPanel/titleText"));
        game.Server.Reply();
        game.Run(0.1f);
        Assert.Equal("Your allies have been told", game.Text("toastAreaPanel/titleText"));
        Assert.Equal("Construction: Headquarters", game.Text("toastAreaPanel/messageText"));
        game.Run(4.5f);
        Assert.False(game.IsShown("toastAreaPanel/titleText"));
        game.Click("ExpandedTimerComponentPanel/clickableArea");
        Assert.True(game.IsShown("SpeedUpPanel"));
    }

    /// <summary>
    /// The open list puts the work that ends first on top. Barracks with 300 seconds begin ahead of
    /// the headquarters with 400.
    /// </summary>
    [Fact]
    public void Work_that_is_sped_up_past_another_one_moves_up_in_the_open_list()
    {
        Upgrade(allowAllianceHelp: false, "barracks", seconds: 300);
        Upgrade(allowAllianceHelp: false, seconds: 400);
        game.Run(0.5f);
        game.Click("TimerComponentPanel/row");
        Assert.Equal("5m", game.Text("ExpandedTimerComponentPanel/timerLabel"));

        game.Player.Inventory.AddItem("boost_3m", 1, ignoreMax: true);
        Structure headquarters = game.Home().GetStructureByBuildingSubtype("headquarters")!;
        Assert.True(new UseBoostItemTask("boost_3m", headquarters, ActionLocation.BoostPanel).Execute());
        game.Step(2);
        // The boost takes 180 seconds from 400 and leaves 220, which is 3m 40s and less than the
        // 300 of the barracks. The same path now reads the headquarters, so the row has moved up.
        Assert.Equal("3m 40s", game.Text("ExpandedTimerComponentPanel/timerLabel"));
    }

    [Fact]
    public void Timers_of_the_same_work_change_in_the_same_moment()
    {
        Upgrade(allowAllianceHelp: false);
        game.Run(0.5f);
        SpeedUpPanel.Open(game.Home().GetStructureByBuildingSubtype("headquarters"));
        game.Run(0.3f);
        Assert.Equal("1m 40s", game.Text("SpeedUpPanel/timeRemaining"));

        game.Session.Wait(1);
        // A single step has to bring both labels from 100 to 99 seconds. A widget that refreshed
        // at its own pace could still show 1m 40s here.
        game.Step();
        Assert.Equal(("1m 39s", "1m 39s"), (game.Text("TimerComponentPanel/timerText"), game.Text("SpeedUpPanel/timeRemaining")));
    }

    [Fact]
    public void A_name_that_looks_like_a_tag_is_shown_as_it_was_written()
    {
        game.Player.Name = "<b>Mira";

        // Called by hand because the name was changed after the city had been opened.
        game.Session.OnPlayerInitialised();
        game.Step();

        Assert.Equal(Label.Escape("<b>Mira"), game.Text("playerNameText"));
    }

    [Fact]
    public void A_text_that_is_too_long_for_the_HUD_slides_to_its_end_and_begins_anew()
    {
        // The timer is set from inside a routine, one frame later, and Until stops as soon as the
        // panel shows. The label must have its width by then, since the overflow is measured
        // against it.
        Hud.StartRoutine(UpgradeLateInFrame());
        game.Until(() => game.IsShown("TimerComponentPanel"));
        SceneObject shown = game.Find("TimerComponentPanel/targetText");
        Assert.True(shown.Get<Label>()!.UIRect!.Rect.Width > 0);
        var scroller = shown.Get<HudTextOverflowScroller>()!;
        var place = (UIRect)shown.Transform;
        Assert.Equal(0, place.AnchoredPosition.X);

        shown.Get<Label>()!.Text = "Headquarters of the Seventh Expedition beyond the Frozen Sea";
        game.Run(0.2f);
        float overflow = scroller.GetOverflowAmount();
        Assert.True(overflow > 50);
        Assert.Equal(5, place.AnchoredPosition.X);
        // The text rests at 5 and slides until it stands at minus the overflow minus 5. With an
        // overflow of 200 this waits 3 seconds and expects -205, a way of 210 units. One second
        // later it is back at its start.
        game.Run(1 + (overflow / 100));
        Assert.Equal(-overflow - 5, place.AnchoredPosition.X);
        game.Run(1);
        Assert.Equal(5, place.AnchoredPosition.X);

        IEnumerator<Wait> UpgradeLateInFrame()
        {
            yield return Wait.Frame;
            Upgrade(allowAllianceHelp: false);
        }
    }

    /// <summary>
    /// Sets the timer directly on the structure, ending the given seconds after the session's
    /// present time. The subtype has to exist in the new city, as a missing structure is not caught
    /// here.
    /// </summary>
    private void Upgrade(bool allowAllianceHelp, string subtype = "headquarters", int seconds = 100)
    {
        Structure structure = game.Home().GetStructureByBuildingSubtype(subtype)!;
        structure.SetUpgradeTimer(new UpgradeTimer(structure, game.Session.Now + seconds, 1200, allowAllianceHelp));
    }
}
