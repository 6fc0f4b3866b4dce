/*
 * Covers the HUD around the world map: the compass to the player's cities, the hiding of the HUD
 * during long travel, notices, and missiles reported through the chat. The constructor moves the
 * new city's game onto the map, so a test begins there with home in sight. Travel keeps the camera
 * moving for a given time, and Receive hands a system line to the HUD as the chat would. Most
 * outcomes depend on how much time has passed, so the lengths of the waits are part of what is
 * checked.
 */
using Solvane.Game.Tests.WorldMap;

namespace Solvane.Game.Tests.Hud;

public sealed class WorldHudTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    /// <summary>
    /// The field above is initialised before this body runs, so the game is already open. Home lies
    /// on the visited tile, and the compass tests rely on these coordinates.
    /// </summary>
    public WorldHudTests() => OpenMap.Visit(game, 100, 120);

    private static GameHUD Hud => GameHUD.Get()!;

    private static WorldMapController Map => WorldMapController.Get()!;

    /// <summary>
    /// Judged by opacity and not by whether the object is active, because the compass fades in and
    /// out.
    /// </summary>
    private bool IsCompassShown => game.Find("cityCompass").Get<CanvasGroup>()!.Alpha > 0.5f;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_compass_appears_when_home_is_out_of_sight_and_leads_there()
    {
        Assert.False(IsCompassShown);

        Map.SnapToTile(95, 125);
        game.Run(1.5f);
        Assert.True(IsCompassShown);
        Assert.EndsWith(" km", game.Text("distanceText"));
        (Vector2 middle, Vector2 arrow) = (Seen(game.Find("homeButton")), Seen(game.Find("compassRect/Image")));
        // Multiplied by the screen size so that both axes are in pixels. In viewport shares the
        // angle would be distorted on a screen that is not square.
        Vector2 home = Camera.Main!.WorldToViewport(Map.Builder.GetWorldPositionCenter(100, 120)) * Application.ScreenSize;
        // The product of two unit vectors is the cosine of the angle between them. A tolerance of
        // 0.0005 around 1 allows the arrow to be off by about 1.8 degrees.
        Assert.Equal(1, Vector2.Dot(Vector2.Normalize(arrow - middle), Vector2.Normalize(home - middle)), 0.0005f);

        game.Click("homeButton");
        game.Run(3);
        Assert.Equal(new RealmVectorStruct(100, 120), Map.GetCameraTile());
        Assert.False(IsCompassShown);

        // Takes the middle of the picture instead of the position of its transform, which need not
        // be the centre.
        static Vector2 Seen(SceneObject part)
        {
            Vector2 middleOfPicture = ((UIRect)part.Transform).Rect.Centre;
            return Camera.Main!.WorldToViewport(part.Transform.ToWorld(new Vector3(middleOfPicture, 0))) * Application.ScreenSize;
        }
    }

    /// <summary>
    /// The outpost is 60 tiles from home, while the camera still stands over home. The compass
    /// therefore appears for the outpost alone and must not carry the sign of home.
    /// </summary>
    [Fact]
    public void The_compass_shows_no_home_while_only_an_outpost_is_out_of_sight()
    {
        game.Player.AddCity((City)game.Session.Read<CityMold>("""{ "subtype": "outpost", "uid": 71, "x": 160, "y": 120 }"""));
        game.Run(1.5f);
        Assert.True(IsCompassShown);
        Assert.False(game.IsShown("homeSign"));
        Assert.True(game.IsShown("outpostSign"));
    }

    /// <summary>
    /// The axes weigh differently: 500 units along x are 7 kilometres, along z they are 13. The
    /// negative row shows that direction does not matter, and the shifted starting point that the
    /// difference counts.
    /// </summary>
    [Theory]
    [InlineData(500, 0, 7)]
    [InlineData(0, 500, 13)]
    [InlineData(-300, 200, 7)]
    public void Distances_are_told_in_whole_kilometres(float x, float z, int kilometres) =>
        Assert.Equal(kilometres, CityCompass.GetDistance(new Vector3(10, 0, 20), new Vector3(10 + x, 0, 20 + z)));

    [Fact]
    public void What_waits_for_a_window_to_close_opens_over_the_new_view()
    {
        game.Server.RefuseAll();
        game.Show<MissionPanel>();
        HudState? seen = null;
        // Notes the view in which the queue gets its turn, and returns true once a state was read.
        // If the queue never ran, seen would stay null and the test would fail as well.
        ActivityQueue.ShowActivityQueued(() => (seen = HudStateManager.GetHudState()) != null);
        HudStateManager.Get()!.ShowCity();
        game.Run(2);
        Assert.Equal(HudState.PlayerBase, seen);
    }

    [Fact]
    public void The_HUD_makes_room_for_a_long_look_around_and_comes_back()
    {
        // One second of travel is too short to hide anything, three seconds are enough.
        Travel(seconds: 1);
        Assert.Equal(1, Hud.premiumCurrencyHUDPanel!.Transform.LocalScale.Y);

        Travel(seconds: 3);
        // Compared to two decimals because the scale comes out of an animation. In the case above
        // nothing may have moved at all, so the comparison there is exact.
        Assert.Equal(0, Hud.premiumCurrencyHUDPanel.Transform.LocalScale.Y, 2);
        game.Run(6);
        Assert.Equal(1, Hud.premiumCurrencyHUDPanel.Transform.LocalScale.Y, 2);

        // While the camera follows a march, there is no end of its moving to wait for.
        Travel(seconds: 3);
        Assert.Equal(0, Hud.premiumCurrencyHUDPanel.Transform.LocalScale.Y, 2);
        var camera = (CameraController)Map.GetCameraController();
        // Following an object keeps the camera busy without the player travelling. The HUD has to
        // return within a second here, instead of waiting for the camera to rest.
        camera.SetFollowSelection(new SceneObject("March"));
        game.Run(1);
        Assert.Equal(1, Hud.premiumCurrencyHUDPanel.Transform.LocalScale.Y, 2);
        camera.ClearFollowSelection();

        StoredSettings.WorldScrollHudHiding.Value = false;
        // Hiding is asked for after the player's setting was turned off. The setting has to win,
        // so three seconds of travel leave the HUD in place.
        Hud.hudHidingController!.EnableHiding();
        Travel(seconds: 3);
        Assert.Equal(1, Hud.premiumCurrencyHUDPanel.Transform.LocalScale.Y);
    }

    /// <summary>The hand does not move on in each frame.</summary>
    [Fact]
    public void The_HUD_makes_room_at_four_frames_a_second_too()
    {
        // Six rounds of two quarter seconds make three seconds, as long as the travel that hides
        // the HUD elsewhere. The target moves once in a round, so a quarter second without a new
        // target must not count as the end of the travel.
        for (int step = 0; step < 6; step++)
        {
            Map.ZoomToTile(100 + (step * 4), 120 + (step * 4));
            game.Sleep(0.25f);
            game.Sleep(0.25f);
        }
        Assert.Equal(0, Hud.premiumCurrencyHUDPanel!.Transform.LocalScale.Y, 2);
    }

    /// <summary>A missile that is watched takes the camera over, also while it glides.</summary>
    [Fact]
    public void The_HUD_comes_back_when_the_map_is_stopped_while_it_glides()
    {
        Travel(seconds: 3);
        Assert.Equal(0, Hud.premiumCurrencyHUDPanel!.Transform.LocalScale.Y, 2);

        ((CameraController)Map.GetCameraController()).LockCamera(stopCamera: true);
        game.Run(1);
        Assert.Equal(1, Hud.premiumCurrencyHUDPanel.Transform.LocalScale.Y, 2);
    }

    [Fact]
    public void The_HUD_stays_at_the_first_short_pull_though_the_map_was_left_while_it_glided()
    {
        Travel(seconds: 1);
        // The map is left while the camera still glides, so the end of this travel is not seen
        // there. What was counted of it must not be added to the short pull after the return.
        HudStateManager.Get()!.ShowCity();
        game.Run(5);
        HudStateManager.Get()!.ShowWorld();
        game.Run(3);
        Travel(seconds: 1);
        Assert.Equal(1, Hud.premiumCurrencyHUDPanel!.Transform.LocalScale.Y);
    }

    /// <summary>
    /// The city shows the shield and the offers, the map the offers, and the aiming view neither.
    /// That last empty answer is why the expected text ends with a separator.
    /// </summary>
    [Fact]
    public void Protection_is_told_in_the_city_and_offers_do_not_disturb_who_aims()
    {
        GameViews views = (GameViews)HudStateManager.Get()!;
        Assert.Equal("shield offers | offers | ",
            string.Join(" | ", ((HudState[])[HudState.PlayerBase, HudState.WorldMap, HudState.NuclearWorldView]).Select(Look)));

        string Look(HudState state)
        {
            // Switched without delay, so that the panels can be read at once. Join asks for the
            // answers one after another, and each is read before the next state is set.
            views.SetHudState(state, force: true, delayed: false);
            return string.Join(' ', new[] { ("shield", "cityShieldHUDPanel"), ("offers", "premiumOfferHUDPanel") }
                .Where(one => game.IsShown(one.Item2)).Select(one => one.Item1));
        }
    }

    [Fact]
    public void A_ceasefire_is_told_until_it_ends()
    {
        ServerNoticePanel notice = Hud.currentHUD!.serverNoticePanel!;
        notice.Object.SetActive(true);
        notice.Init(game.Session.Now + 3);
        game.Step();
        Assert.EndsWith("It ends in 3s.", game.Text("serverNoticePanel/content"));

        // One second more than the three that were left, so the notice has passed its end and must
        // have hidden itself.
        game.Wait(4);
        Assert.False(game.IsShown("serverNoticePanel"));
    }

    /// <summary>
    /// The tag is spliced into the JSON behind the name. Without one its slot in the message stays
    /// empty, which leaves two spaces, and the brackets are missing too.
    /// </summary>
    [Theory]
    [InlineData("", "Mira's Own  has fired")]
    [InlineData(""", "alliance_tag": "MO" """, "Mira's Own [MO] has fired")]
    public void A_fired_missile_is_told_when_no_window_is_open(string tag, string message)
    {
        ActivityManager.NewActivity(UIController.Window<MedicalBayPanel>()!, false);
        Receive(
            $$"""{"source": "nuke", "alliance_name": "Mira's Own"{{tag}}, "from_x": 113, "from_y": 488, "target_x": 130, "target_y": 120}""");
        Assert.False(game.IsShown("NuclearLaunchPopupPanel"));

        ActivityManager.Close(false);
        game.Run(0.5f);
        Assert.Contains(message, game.Text("NuclearLaunchPopupPanel/message"));

        // It is seen from the start: the camera stays at the silo until the missile has left.
        game.Click("showButton");
        game.Run(2);
        Assert.False(game.IsShown("NuclearLaunchPopupPanel"));
        // The camera stands at 113, 488, where the missile starts, and not at its target, and it
        // is locked there.
        Assert.Equal((new RealmVectorStruct(113, 488), true), (Map.GetCameraTile(), Map.Camera.IsCameraLocked()));
    }

    [Fact]
    public void Of_two_missiles_fired_behind_a_window_the_last_is_told_once()
    {
        City home = game.Player.GetHome()!;
        ActivityManager.NewActivity(UIController.Window<MedicalBayPanel>()!, false);
        Receive("""{"source": "nuke", "alliance_name": "Mira's Own", "from_x": 113, "from_y": 488, "target_x": 130, "target_y": 120}""");
        // With two dollar signs, double braces insert a value and single ones remain part of the
        // JSON. The target is the player's own city, so the message can be checked for its name
        // and place.
        Receive(
            $$"""{"source": "nuke", "alliance_name": "The Others", "from_x": 113, "from_y": 488, "target_x": {{home.X}}, "target_y": {{home.Y}}}""");

        ActivityManager.Close(false);
        game.Run(0.5f);
        Assert.Matches($@"The Others .* {home.GetDisplayName()} \[{home.X}, {home.Y}\]", game.Text("NuclearLaunchPopupPanel/message"));
        // Closes the message of the second missile. If the first had been queued behind it, it
        // would open now.
        ActivityManager.Close(false);
        game.Run(0.5f);
        Assert.False(game.IsShown("NuclearLaunchPopupPanel"));
    }

    /// <summary>
    /// The missile aims at the tile under the camera, so its message is held back for between two
    /// and three seconds. For a target elsewhere half a second is enough in the other tests.
    /// </summary>
    [Fact]
    public void Whoever_looks_at_the_target_sees_it_hit_before_the_missile_is_told()
    {
        RealmVectorStruct target = Map.GetCameraTile();
        Receive(
            $$"""{"source": "nuke", "alliance_name": "Mira's Own", "from_x": 113, "from_y": 488, "target_x": {{target.x}}, "target_y": {{target.y}}}""");
        game.Run(2);
        Assert.False(game.IsShown("NuclearLaunchPopupPanel"));
        game.Run(1);
        Assert.True(game.IsShown("NuclearLaunchPopupPanel"));
    }

    /// <summary>
    /// The rows lack a coordinate of the target, lack the name of the alliance, come from another
    /// source, or are not JSON at all. They have to be passed over without an exception.
    /// </summary>
    [Theory]
    [InlineData("""{"source": "nuke", "alliance_name": "Mira's Own", "from_x": 1, "from_y": 1, "target_x": 5}""")]
    [InlineData("""{"source": "nuke", "from_x": 1, "from_y": 1, "target_x": 5, "target_y": 5}""")]
    [InlineData("""{"source": "title_granted", "alliance_name": "Mira's Own", "target_x": 5, "target_y": 5}""")]
    [InlineData("nuke")]
    public void Other_lines_of_the_chat_open_nothing(string content)
    {
        Receive(content);
        Assert.False(game.IsShown("NuclearLaunchPopupPanel"));
    }

    /// <summary>A computer that slept hears at once of all that was said meanwhile, sometimes before it has asked for the time.</summary>
    [Theory]
    [InlineData(-8)]
    [InlineData(8)]
    public void A_missile_of_hours_ago_can_no_longer_be_watched(int hours)
    {
        // Eight hours are 28,800 seconds, once before and once after the session's time. A line
        // from ahead is dropped too, since the game's own clock may be the one that lags.
        Receive(
            """{"source": "nuke", "alliance_name": "Mira's Own", "from_x": 113, "from_y": 488, "target_x": 130, "target_y": 120}""",
            hours * CommonTimeUtils.SecondsPerHour);
        // An accepted missile opens its message within this time, so its absence means that the
        // line was dropped.
        game.Run(0.5f);
        Assert.False(game.IsShown("NuclearLaunchPopupPanel"));
    }

    /// <summary>
    /// Builds a system line of the chat, hands it to the HUD and lets one step pass. The time is
    /// given in seconds from the session's present, and a negative value puts the line in the past.
    /// </summary>
    private void Receive(string content, long later = 0)
    {
        Hud.OnChatReceived(this, new NetworkChatEventArgs(1, new ChatMold
        {
            display = (int)ChatDisplayType.System, content = content, sent_ts = game.Session.Now + later,
        }));
        game.Step();
    }

    /// <summary>Keeps the camera on its way, as a player does who drags the map.</summary>
    private void Travel(int seconds)
    {
        // Five rounds of 0.2 seconds make one second. The target runs four tiles ahead on both
        // axes in each round, so three seconds end with 156, 176 as the last target. A new call
        // begins at 100, 120 again.
        for (int step = 0; step < seconds * 5; step++)
        {
            Map.ZoomToTile(100 + (step * 4), 120 + (step * 4));
            game.Run(0.2f);
        }
    }
}
