/*
 * Checks the settings window tab by tab: sounds, account, notifications, graphics, languages and
 * the hidden menu. The constructor replaces the static platform, opens a city whose player has an
 * active device, adds the graphics manager and shows the window, so a test can begin with a click
 * on a tab. Most of the checks compare three things: what the page shows, what is stored, and what
 * is really in force. Dispose closes the game and puts the former platform back.
 */
using System.Text.RegularExpressions;

namespace Solvane.Game.Tests.Settings;

public sealed class SettingsPanelTests : IDisposable
{
    private readonly HostPlatform host = HostPlatform.Current;
    private readonly TestGame game;

    public SettingsPanelTests()
    {
        HostPlatform.Current = new HostPlatform { HasDesktopSettings = true, QuitEndsProgram = true, IsMobileBuild = false };
        // The device is written into the player's text right after its first brace: { "a": 1 }
        // becomes { "devices": [...], "a": 1 }. The rest of the player stays as NewCity has it.
        game = NewCity.Open(player => """{ "devices": [{ "subtype": "device", "active": true }],""" + player[(player.IndexOf('{') + 1)..]);
        new SceneObject("graphics").Add<GraphicsManager>();
        game.Show<SettingsPanel>();
    }

    public void Dispose()
    {
        game.Dispose();
        HostPlatform.Current = host;
    }

    [Theory]
    [InlineData("musicSound", "MusicEnabled")]
    [InlineData("interfaceSound", "SoundFXEnabled")]
    [InlineData("worldSound", "WorldSoundFXEnabled")]
    [InlineData("voicesSound", "VoiceOverPaEnabled")]
    public void A_kind_of_sound_that_is_switched_off_says_so_and_keeps_its_volume(string row, string key)
    {
        game.Click("generalTab");
        Slider slider = game.Find(row + "/slider").Get<Slider>()!;
        // Shown as 26%, so the value is rounded and not cut off at 25.
        slider.Value = 0.255f;
        Assert.Equal("26%", game.Text(row + "/state"));

        game.Click(row + "/toggle");
        // With 1 as the fallback, a 0 can only have been stored. The slider is locked but keeps
        // its value, which is why 26% is back after the second click.
        Assert.Equal(("Off", false, 0), (game.Text(row + "/state"), slider.Interactable, Preferences.GetInt(key, 1)));

        game.Click(row + "/toggle");
        Assert.Equal(("26%", true, 1), (game.Text(row + "/state"), slider.Interactable, Preferences.GetInt(key)));
    }

    [Fact]
    public void The_day_is_that_of_todays_reward_until_tomorrow()
    {
        // The day shown is the number of rewards collected, plus one while today's is still open.
        // AdjustCounter adds to the counter, so the four calls leave it at 0, 1, 1 and last, and
        // the label reads 1, 1, 2 and last.
        Player player = game.Player;
        int last = player.dailyRewards.Count;
        Assert.Equal("1", ReadDay(collected: 0, today: false));
        Assert.Equal("1", ReadDay(collected: 1, today: true));
        Assert.Equal("2", ReadDay(collected: 0, today: false));
        Assert.Equal($"{last}", ReadDay(collected: last - 1, today: true));

        string ReadDay(int collected, bool today)
        {
            player.AdjustCounter(Counter.Dailies, collected);
            // A time of 0 lies long before today, so today's reward counts as not collected. The
            // panel reads both values only when it is refreshed, hence the call below.
            player.LastDailyRewardTime = today ? TimerManager.GetServerTimeSeconds() : 0;
            ((SettingsPanel)ActivityManager.GetCurrentPanel()!).OnPanelRefresh();
            return Regex.Match(game.Text("dailyRewardsLabel"), @"\d+").Value;
        }
    }

    [Fact]
    public void Messages_are_chosen_one_by_one_only_while_there_are_any()
    {
        // Two bits are set while messages are off, and no row may be ticked. 1L is needed because
        // a shift of an int wraps round at 32.
        Device device = game.Player.GetActiveDevice()!;
        (device.PushEnabled, device.PushPreferences) =
            (false, (1L << (int)PushPreferenceType.ProgressStructureLevelup) | (1L << (int)PushPreferenceType.AlertReceived));
        game.Click("notificationsTab");
        Assert.Equal((60, 0), Count());

        game.Click("pushNotificationToggle");
        // Two bits are stored but one row is ticked: AlertReceived does not show up as a choice.
        // Switching the other one off must leave its bit alone, which the last check proves.
        Assert.Equal((60, 1), Count());
        Assert.Contains("/player/enable_push", game.Server.Sent[^1]);

        game.Click("pushPreferenceContainer/toggle");
        Assert.Equal((60, 0), Count());
        Assert.Equal(1L << (int)PushPreferenceType.AlertReceived, device.PushPreferences);

        (int Rows, int Ticked) Count()
        {
            List<PushPreference> rows = [];
            game.Find("pushPreferenceContainer").GetAll(rows);
            return (rows.Count, rows.Count(row => row.Object.GetInChildren<Toggle>()!.IsOn));
        }
    }

    [Fact]
    public void Without_messages_the_device_does_not_remind_either()
    {
        SharedPushNotificationUtils.CancelAllScheduledNotifications();
        // A saucer due in 60 seconds and a device that wants to hear of it give one reminder, but
        // only while messages are on. Switching them on plans it, switching them off takes it
        // back.
        game.Player.NextPeriodTime = TimerManager.GetServerTimeSeconds() + 60;
        game.Player.GetActiveDevice()!.SetPushPreference(PushPreferenceType.PeriodRewardReady);
        game.Click("notificationsTab");
        game.Click("pushNotificationToggle");
        Assert.Single(SharedPushNotificationUtils.Planned);
        game.Click("pushNotificationToggle");
        Assert.Empty(SharedPushNotificationUtils.Planned);
    }

    /// <summary>
    /// The first button of the box keeps everything, the second one deletes.
    /// </summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void Open_payments_and_saved_marches_are_forgotten_only_after_a_yes(int answer, bool isKept)
    {
        LoadoutManager saved = LoadoutManager.Instance!;
        saved.LoadLoadouts();
        saved.GetCurrentLoadouts(game.Player)!.AddLoadout(new MarchLoadout());
        // The key prefix must be the one the game itself uses, or the button would clear other
        // entries than those read here.
        var purchases = new StoredPurchases(GameInformation.Get()?.GetPreferenceKeyPrefix() ?? "");
        purchases.Add(new PurchaseJson("mf_pack", "pack", "shop"));
        game.Click("generalTab");
        // The fifth click opens the hidden menu, where the tools for support are.
        for (int i = 0; i < 5; i++)
            game.Click("versionButton");
        game.Click("resetPurchasesButton");
        game.Run(0.5f);
        // The click on the button has only asked; nothing may be gone before the answer.
        Assert.NotNull(purchases.GetPurchase("mf_pack"));
        game.Click($"NotificationBoxButton[{answer}]/button");
        Assert.Equal(isKept, purchases.GetPurchase("mf_pack") != null);

        game.Run(0.5f);
        game.Click("clearLoadoutButton");
        game.Run(0.5f);
        game.Click($"NotificationBoxButton[{answer}]/button");
        // No list at all counts as 0, since clearing may remove the list as well as what is in it.
        Assert.Equal(isKept ? 1 : 0, saved.GetCurrentLoadouts(game.Player)?.GetLoadouts()?.Count ?? 0);
    }

    [Fact]
    public void Blocked_players_are_listed_over_the_settings_and_counted_anew()
    {
        // Two are blocked and one is removed in the list, so the label must be read anew once the
        // list closes and say 1. The number stands between markup tags, hence the search for >1<.
        game.Player.blockedPlayers.AddRange(
            [(BlockedPlayer)new BlockedPlayerMold { target = 7 }, (BlockedPlayer)new BlockedPlayerMold { target = 8 }]);
        game.Click("blockedButton");
        game.Run(0.5f);
        game.Click("removeButton");
        game.Click("BlockedListPanel/closeButton");
        game.Run(0.5f);

        Assert.False(game.IsShown("BlockedListPanel"));
        Assert.True(game.IsShown("blockedPlayersLabel"));
        Assert.Contains(">1<", game.Text("blockedPlayersLabel"), StringComparison.Ordinal);
    }

    [Fact]
    public void Graphics_count_once_they_are_saved_and_from_the_next_start_on()
    {
        // The smallest of these four is left out of the list, which therefore has three entries,
        // and index 1 is 1600 x 900.
        game.Display.Modes = [new(1280, 720, false), new(1366, 768, false), new(1600, 900, false), new(1920, 1080, true)];
        game.Click("graphicsTab");
        Button save = game.Find("saveButton").Get<Button>()!;
        Assert.False(save.Interactable);

        Dropdown sizes = game.Find("resolutionDropdown").Get<Dropdown>()!;
        Assert.Equal(["1366 x 768", "1600 x 900", "1920 x 1080"], sizes.Options.Select(one => one.Text));
        sizes.Index = 1;
        game.Find("brightnessSlider").Get<Slider>()!.Value = 30;
        BrightnessTKW effect = HudStateManager.Get()!.cityCamera!.Object.Get<BrightnessTKW>()!;
        // The slider counts in hundredths above normal: 1 + 30 / 100 = 1.3. Brightness is tried
        // out at once on both the city and the windows, while the size of the screen waits for the
        // save button.
        Assert.Equal(1.3f, effect.Brightness);
        Assert.Equal(1.3f, CoreCanvasScene.Current!.GetCanvas().Object.Get<BrightnessTKW>()!.Brightness);
        Assert.Equal(new Vector2(1920, 1080), Application.ScreenSize);

        // What was only tried out does not stay.
        game.Click("generalTab");
        Assert.False(effect.Enabled);

        game.Click("graphicsTab");
        // Leaving the page has dropped the earlier choice, so it has to be made again.
        sizes.Index = 1;
        foreach (string choice in (string[])["vsyncCheckbox", "antiAliasingCheckbox", "anisotropicTexturesCheckbox"])
            game.Find(choice).Get<Toggle>()!.IsOn = true;
        Assert.Equal((false, false), (Application.AntiAliasing, Application.AnisotropicFiltering));
        game.Click("saveButton");
        Assert.Equal((true, true), (Application.AntiAliasing, Application.AnisotropicFiltering));
        // With everything applied there is nothing left to save, and the button is locked again.
        Assert.Equal((new Vector2(1600, 900), true, false), (Application.ScreenSize, Application.VerticalSync, save.Interactable));
        Assert.Equal(GraphicsManager.instance!.SavedSettings, GraphicsManager.GetGraphicsSettings());

        game.Find("windowedDropdown").Get<Dropdown>()!.Index = 0;
        // Full screen takes no size of its own, so the list is locked. It still has to name the
        // stored 1600 x 900 when the page is opened again.
        Assert.False(sizes.Interactable);
        game.Click("saveButton");
        Assert.True(Application.IsFullScreen);
        game.Click("generalTab");
        game.Click("graphicsTab");
        Assert.Equal(("1600 x 900", false), (sizes.Caption!.Text, save.Interactable));
    }

    /// <summary>Whoever pulls at the window's edge while they look at the page does not want it back as it was.</summary>
    [Fact]
    public void A_window_that_was_made_larger_by_hand_stays_so_when_something_else_is_saved()
    {
        game.Click("graphicsTab");
        // The second size is none of the usual modes, and by then the first one is stored. Saving
        // only the vertical sync must not bring that stored size back.
        foreach (Vector2 size in (Vector2[])[new(1600, 900), new(1700, 950)])
        {
            game.Display.Size = size;
            // Lets the game notice the new size before anything is clicked.
            game.Step();
            game.Click("vsyncCheckbox");
            game.Click("saveButton");
            // The checkbox flips on each pass, so it is compared with what was saved and not with
            // a fixed value.
            Assert.Equal((size, GraphicsManager.instance!.SavedSettings.Vsync), (Application.ScreenSize, Application.VerticalSync));
        }

        // What was chosen here and not saved yet is no size of the window.
        Dropdown sizes = game.Find("resolutionDropdown").Get<Dropdown>()!;
        game.Display.Modes = [new(1366, 768, false), new(1600, 900, false)];
        // Leaving the tab and coming back makes the page read the new modes, so that index 0 is
        // 1366 x 768.
        game.Click("generalTab");
        game.Click("graphicsTab");
        sizes.Index = 0;
        // The window changes after the choice was made; the choice has to win when it is saved.
        game.Display.Size = new Vector2(1800, 1000);
        game.Step();
        game.Click("saveButton");
        Assert.Equal((new Vector2(1366, 768), false), (Application.ScreenSize, game.IsEnabled("saveButton")));

        // Nor is the way back to it barred by its being stored.
        game.Display.Size = new Vector2(1800, 1000);
        game.Step();
        sizes.Index = 0;
        game.Click("saveButton");
        Assert.Equal(new Vector2(1366, 768), Application.ScreenSize);
    }

    [Fact]
    public void The_window_can_close_while_its_backdrop_is_away_for_the_brightness()
    {
        game.Click("graphicsTab");
        // The slider is pressed and never let go, so the backdrop is still away when the window
        // closes. It must not be brought back afterwards.
        game.Find("brightnessSlider").Get<HoldSwitch>()!.OnPointerDown(new PointerEvent());
        game.Run(0.5f);
        ActivityManager.Back();
        game.Run(1);
        Assert.False(game.IsShown("panelBackgroundBlur"));
    }

    [Fact]
    public void On_a_small_screen_the_window_keeps_its_size()
    {
        (game.Display.Size, game.Display.Modes) = (new Vector2(1280, 720), [new(1280, 720, false), new(1280, 720, true)]);
        game.Click("graphicsTab");
        Assert.Equal("1280 x 720", game.Text("resolutionDropdown"));
        Assert.False(game.IsEnabled("saveButton"));
    }

    [Fact]
    public void Another_language_is_asked_about_first()
    {
        game.Click("languageTab");
        List<Toggle> offered = [];
        // Toggles that are switched off are collected too. They are compared by object name, which
        // is the language code, and both sides are sorted because the order on the page does not
        // matter.
        game.Find("languages").GetAll(offered, inactive: true);
        Assert.Equal(UILanguageUtils.DefaultLanguages.Order(), offered.Select(one => one.Object.Name).Order());
        Assert.True(game.Find("en-US").Get<Toggle>()!.IsOn);
        game.Click("de-DE");
        game.Run(0.5f);
        // The first button declines, so the mark has to go back from the new language to the old
        // one.
        game.Click("NotificationBoxButton[1]");
        game.Run(0.5f);
        Assert.Equal((true, false), (game.Find("en-US").Get<Toggle>()!.IsOn, game.Find("de-DE").Get<Toggle>()!.IsOn));
    }

    [Fact]
    public void The_fifth_click_on_the_version_shows_what_the_support_team_asks_for()
    {
        game.Click("generalTab");
        // Four clicks, one short of the menu.
        for (int click = 1; click < 5; click++)
            game.Click("versionButton");
        Assert.False(game.IsShown("hiddenMenu"));
        game.Click("accountTab");
        game.Click("generalTab");
        // This would be the fifth click if leaving the tab did not start the count again. It is
        // now the first, and the four that follow complete the five.
        game.Click("versionButton");
        Assert.False(game.IsShown("hiddenMenu"));
        for (int click = 2; click <= 5; click++)
            game.Click("versionButton");
        Assert.True(game.IsShown("hiddenMenu"));
    }

    [Fact]
    public void A_size_that_nobody_could_play_in_is_not_applied()
    {
        (StoredSettings.ResolutionWidth.Value, StoredSettings.ResolutionHeight.Value, StoredSettings.Fullscreen.Value) = (700, 500, false);
        StoredSettings.GameBrightness.Value = 9;
        // The values are stored first and the old manager is destroyed, so that the new one reads
        // them as at a start. The size of 700 x 500 is refused and the screen stays as it was,
        // while the brightness of 9 is not refused but lowered to the highest one allowed.
        SceneObject.Destroy(GraphicsManager.instance!.Object);
        game.Step();
        GraphicsManager next = new SceneObject("graphics").Add<GraphicsManager>();
        game.Step();
        Assert.Equal(new Vector2(1920, 1080), Application.ScreenSize);
        Assert.Equal(GraphicsManager.MostBrightness, next.SavedSettings.Brightness);
    }
}
