/*
 * Checks single widgets of the HUD: the recommended objective, the count of new items, hints,
 * currency counters, rewards that fly to them, and the fading of windows. A test puts its state
 * into the session, the inventory or a reward, lets time pass and reads labels, opacity, scale or
 * canvas order. Much of this is animated, so the seconds given to Run belong to the pauses and
 * fades of the widgets and have to change together with them. Each case has its own new city,
 * which Dispose ends.
 */
namespace Solvane.Game.Tests.Hud;

public sealed class HudWidgetTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    /// <summary>
    /// Goes through the HUD to the part made for the platform. The counter of the premium currency
    /// is taken from GameHUD itself instead.
    /// </summary>
    private static PlatformSpecificHUD Hud => GameHUD.Get()!.currentHUD!;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The banner follows a rhythm: it waits, appears, goes when it has been used, and returns
    /// after a pause. Selecting a building also takes it away.
    /// </summary>
    [Fact]
    public void The_next_objective_is_recommended_for_a_while_and_leads_to_its_place()
    {
        game.Session.ObjectiveCache = new ObjectiveCache(game.Session.ServerMolds, """{"objective_headquarters": 2}""");
        Assert.False(game.IsShown("banner"));
        // The banner is absent at first and has to be there within six seconds.
        game.Run(6);
        Assert.Equal("Next: Headquarters at level 2", game.Text("recommendedMissionLabel"));

        game.Click("showMeButton");
        game.Run(1);
        Assert.Contains("Headquarters to level 2", game.Text("windowTitle"));
        ActivityManager.Close(false);
        CitySelectionController.GetSelectionController()!.GetCurrentSelection().Deselect();
        Assert.False(game.IsShown("banner"));
        // Closing the window and deselecting do not bring the banner back at once. It returns
        // after the pause for a player who has collected nothing.
        game.Run(MissionsHUDRecommendedSlider.GetPause(0));
        Assert.True(game.IsShown("banner"));
        game.Click("Headquarters0");
        game.Run(1);
        Assert.False(game.IsShown("banner"));
    }

    /// <summary>
    /// An objective whose work is already running is recommended once and then left alone, until
    /// finishing the work is free.
    /// </summary>
    [Fact]
    public void The_recommendation_of_running_work_comes_back_when_its_end_costs_nothing()
    {
        game.Session.ObjectiveCache = new ObjectiveCache(game.Session.ServerMolds, """{"objective_headquarters": 2}""");
        Structure headquarters = game.Home().GetStructureByBuildingType(StructureType.Headquarters)!;
        headquarters.SetUpgradeTimer(new UpgradeTimer(headquarters, game.Session.Now + 7200, 7200, allowAllianceHelp: false));
        game.Run(6);
        Assert.True(game.IsShown("banner"));

        // Long enough for the banner to go and for a whole pause to pass after it. That it is
        // still hidden shows that the running work is not repeated.
        game.Run(11 + MissionsHUDRecommendedSlider.GetPause(0));
        Assert.False(game.IsShown("banner"));
        // Of the 7200 seconds at most 10 are left after this, and the button then reads Free.
        game.Session.Wait(7190);
        game.Run(MissionsHUDRecommendedSlider.GetPause(0));
        Assert.Equal("Free", game.Text("showMeButton"));

        // Whoever hears nothing would think that the button is broken.
        game.Click("showMeButton");
        game.Server.Refuse(Error.Sync);
        game.Run(0.5f);
        Assert.True(game.IsShown("NotificationBox"));
    }

    /// <summary>
    /// The game stays in the city throughout, so the message must not depend on the map having been
    /// opened.
    /// </summary>
    [Fact]
    public void A_missile_is_told_before_the_player_has_looked_at_the_map()
    {
        string shot =
            """{"source": "nuke", "alliance_name": "Mira's Own", "from_x": 113, "from_y": 488, "target_x": 130, "target_y": 120}""";
        // The line carries the present server time, because a missile told hours away from it
        // opens nothing.
        GameHUD.Get()!.OnChatReceived(this, new NetworkChatEventArgs(1, new ChatMold
        {
            display = (int)ChatDisplayType.System, content = shot, sent_ts = TimerManager.GetServerTimeSeconds(),
        }));
        game.Run(0.5f);
        Assert.True(game.IsShown("NuclearLaunchPopupPanel"));
    }

    [Fact]
    public void A_recommendation_in_the_middle_fades_in_and_can_be_interrupted()
    {
        game.Session.ObjectiveCache = new ObjectiveCache(game.Session.ServerMolds, """{"objective_headquarters": 2}""");
        RecommendedMissionLabel label = SceneObject.Clone(Resources.Load<RecommendedMissionLabel>("RecommendedMissionLabel")!,
            UIController.GetUIController()!.Transform);
        CanvasGroup plate = label.Object.GetInChildren<CanvasGroup>()!;
        game.Run(1);
        // Opacity and touch are compared together: a plate that is still invisible must not
        // swallow taps meant for what lies under it.
        Assert.Equal((0, false), (plate.Alpha, plate.BlocksTouches));
        game.Run(5);
        Assert.Equal((1, true), (plate.Alpha, plate.BlocksTouches));
        Assert.Equal("Next: Headquarters at level 2", label.Object.GetInChildren<Label>()!.Text);

        // The interruption comes while the label is fully visible, and a second is enough for it
        // to be gone.
        label.Interrupt();
        game.Run(1);
        Assert.Equal(0, plate.Alpha);
    }

    /// <summary>
    /// The rows stand on both sides of the two limits. Up to 19 collected the pause is 30, from 20
    /// to 99 it is 120, and from 100 on it is 240.
    /// </summary>
    [Theory]
    [InlineData(19, 30)]
    [InlineData(20, 120)]
    [InlineData(99, 120)]
    [InlineData(100, 240)]
    public void Who_has_come_far_is_advised_less(long collected, float pause) =>
        Assert.Equal(pause, MissionsHUDRecommendedSlider.GetPause(collected));

    [Fact]
    public void New_items_are_counted_until_the_player_uses_them_or_looks_at_them()
    {
        // The widget was there before the player.
        HudPlace.Show(Hud.itemsHUDPanel!.Object, false);
        // What the new city already owns does not count as new, so the badge is hidden when the
        // widget first appears.
        Show(Hud.itemsHUDPanel);
        Assert.False(game.IsShown("itemsHUDPanel/badge"));

        game.Player.Inventory.AddItem("shield_8h", 9, ignoreMax: true);
        game.Run(0.1f);
        Assert.Equal("9", game.Text("itemsHUDPanel/badge"));
        game.Player.Inventory.AddItem("shield_8h", 1, ignoreMax: true);
        game.Run(0.1f);
        Assert.Equal("9+", game.Text("itemsHUDPanel/badge"));
        // The badge showed 9+ for ten new items, but the count behind it is exact. Ten less four
        // gives 6, where counting down from the shown nine would give 5.
        game.Player.Inventory.TakeItem("shield_8h", 4);
        game.Run(0.1f);
        Assert.Equal("6", game.Text("itemsHUDPanel/badge"));

        // Stands for the player looking at the items, which clears the count although six are
        // still owned.
        Hud.itemsHUDPanel!.ResetNewItemCount();
        Assert.False(game.IsShown("itemsHUDPanel/badge"));
    }

    /// <summary>The HUD makes room for what the player selects in the city.</summary>
    [Fact]
    public void A_button_that_was_leaving_a_window_is_there_when_the_HUD_comes_back()
    {
        SceneObject button = Hud.itemsHUDPanel!.Object;
        ActivityManager.NewActivity(UIController.Window<SupportPanel>()!, false);
        button.Get<HudPeek>()!.Show(0.2f);
        game.Run(0.5f);
        // Makes sure that the fade is caught halfway, otherwise the rest of the test would prove
        // nothing.
        Assert.InRange(button.Get<CanvasGroup>()!.Alpha, 0.01f, 0.99f);

        // Switching the object off interrupts the fade. When it is switched on again, the button
        // must become fully opaque and not keep the opacity at which it was caught.
        button.SetActive(false);
        button.SetActive(true);
        game.Run(0.5f);
        Assert.Equal(1, button.Get<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void A_hint_goes_by_itself_and_stays_on_the_screen()
    {
        game.Click("energyButton");
        // The hint is still there after 2.5 seconds and gone after 3.5.
        game.Run(2.5f);
        Assert.True(game.IsShown("energyTooltip"));
        game.Run(1);
        Assert.False(game.IsShown("energyTooltip"));

        ((UIRect)game.Find("heroAndPowerHUDPanel").Transform).AnchoredPosition -= new Vector2(280, 0);
        // The panel has been moved 280 units to the left, which would carry its hint along past
        // the edge. A viewport X of 0 is the left edge of the screen, so the corner has to lie to
        // the right of it.
        game.Click("energyButton");
        Assert.True(Camera.Main!.WorldToViewport(game.Corners("energyTooltip")[0]).X > 0);
    }

    [Fact]
    public void The_heros_energy_has_room_on_one_line_in_every_language()
    {
        game.Click("energyButton");
        Label energy = game.Find("energyTooltip").GetInChildren<Label>()!;
        foreach (string language in UILanguageUtils.DefaultLanguages)
        {
            ShippedTexts.Load(language);
            energy.Text = LanguageContext.GetText("hud_hero_energy", "12,500", "12,500");
            // The layout needs a moment to take in the new text before the widths are compared. A
            // failure prints the text, which shows the language concerned.
            game.Run(0.1f);
            Assert.True(energy.UIRect!.Rect.Width >= energy.PreferredWidth, energy.Text);
        }
    }

    /// <summary>
    /// The source of a reward decides whether it flies. A generated one is granted quietly, while
    /// one from an objective sends its pieces to their counters.
    /// </summary>
    [Fact]
    public void What_is_collected_in_a_window_flies_to_its_counter_which_comes_out_over_the_window()
    {
        ActivityManager.NewActivity(UIController.Window<BlockedListPanel>()!, false);
        var reward = (Reward)game.Session.Read<RewardMold>(
            """{ "currencies": [{ "subtype": "currency4", "quantity": 90 }], "items": [{ "subtype": "boost_1h", "quantity": 1 }] }""");
        game.Player.Controller!.GrantReward(reward, RewardSource.Generated);
        game.Run(0.3f);
        Assert.False(IsFlying());

        game.Player.Controller.GrantReward(reward, RewardSource.Objective);
        game.Run(0.3f);
        Assert.True(IsFlying());
        // The reward pays food and no oil. The food counter is therefore raised to order 2 to be
        // seen over the window, while the oil counter keeps 0.
        Assert.Equal((2, 0), (OrderOf(CurrencyType.Food), OrderOf(CurrencyType.Oil)));
        Transform bag = Hud.itemsHUDPanel!.Transform;
        Assert.Equal(1, bag.LocalScale.X);
        // One second after the grant the bag is swollen by what arrives. Before that, and again
        // two seconds later, its scale is exactly 1.
        game.Run(0.7f);
        Assert.True(bag.LocalScale.X > 1);
        game.Run(2);
        Assert.Equal(1, bag.LocalScale.X);
        Assert.False(IsFlying());
        Assert.Equal(0, OrderOf(CurrencyType.Food));

        bool IsFlying() => game.Find("rewardFlights").GetInChildren<CollectResourceTrailIndicator>() != null;
        int OrderOf(CurrencyType type) => Hud.mainCurrencyHUDPanel!.GetCurrencyPanelFromCurrencyType(type)!.Object.Get<Canvas>()!.Order;
    }

    /// <summary>
    /// The reward is granted before its window opens, but the counter must keep the old amount
    /// until the player has pressed the button and the pieces have had time to arrive.
    /// </summary>
    [Fact]
    public void What_a_chapter_pays_is_counted_when_the_player_takes_it()
    {
        CurrencyPanel shards = GameHUD.Get()!.premiumCurrencyHUDPanel!;
        string before = Amount();
        var reward = (Reward)game.Session.Read<RewardMold>("""{ "currencies": [{ "subtype": "currency1", "quantity": 50 }] }""");
        game.Player.Controller!.GrantReward(reward, RewardSource.Unknown);
        UIController.Window<TutorialCompletePanel>()!.ShowTutorialCompletePanel(reward);
        game.Run(3);
        Assert.Equal(before, Amount());

        game.Click("continueButton");
        game.Run(0.5f);
        // Half a second after the press the amount is still the old one, as the pieces are on
        // their way.
        Assert.Equal(before, Amount());
        game.Run(2);
        Assert.NotEqual(before, Amount());

        string Amount() => shards.Object.GetInChildren<Label>()!.Text;
    }

    [Fact]
    public void A_counter_waits_for_what_flies_to_it_but_not_with_what_is_spent()
    {
        CurrencyPanel counter = Hud.mainCurrencyHUDPanel!.GetCurrencyPanelFromCurrencyType(CurrencyType.Food)!;
        string before = Amount();

        // Announces one piece that will never land in this test. The counter holds back the gain
        // even when told to update, but gives up waiting before 1.8 seconds have passed.
        counter.Expect(1);
        game.Player.CurrencySet.Add("currency4", 5000, RewardSource.Objective);
        game.Run(0.8f);
        counter.UpdateCurrency(animate: false);
        Assert.Equal(before, Amount());
        game.Run(1);
        Assert.NotEqual(before, Amount());

        counter.Expect(5);
        // Five pieces are announced, yet spending is shown without waiting for them. The 5000
        // gained before and the 5000 spent now cancel out, so the label reads as it did at the
        // start.
        game.Player.CurrencySet.Subtract("currency4", 5000, RewardSource.Objective);
        game.Run(1);
        Assert.Equal(before, Amount());

        string Amount() => counter.Object.GetInChildren<Label>()!.Text;
    }

    /// <summary>
    /// A window fades in when the city is behind it. One that replaces another, or is returned to,
    /// stands there fully opaque at once, so that the city does not shine through between them.
    /// </summary>
    [Fact]
    public void A_window_comes_in_over_the_city_and_stands_there_at_once_in_place_of_another()
    {
        ActivityManager.Show(UIController.Window<ResearchOverviewPanel>(), true);
        Assert.Equal(0, Alpha<ResearchOverviewPanel>());
        game.Run(0.5f);
        Assert.Equal(1, Alpha<ResearchOverviewPanel>());

        ActivityManager.Show(UIController.Window<InventoryPanel>(), true);
        Assert.Equal(1, Alpha<InventoryPanel>());
        game.Step();
        ActivityManager.Back();
        Assert.Equal(1, Alpha<ResearchOverviewPanel>());

        // The city behind them does not flash up either.
        ActivityQueue.CloseAnd(() => UIController.Show<InventoryPanel>());
        // Read without a step in between, so the background has to be dimmed in the very frame in
        // which one window gives way to the other.
        Material behind = game.Find("panelBackgroundBlur").GetInChildren<RawImage>()!.OwnMaterial();
        Assert.Equal(PanelBackgroundBlur.DimColor, behind.GetColour("_Color"));

        static float Alpha<T>()
            where T : WindowPanel => UIController.Window<T>()!.Object.GetInChildren<CanvasGroup>()!.Alpha;
    }

    /// <summary>
    /// Marks the widget's place as always shown, so that its condition on the city cannot hide it,
    /// and gives it two steps to appear.
    /// </summary>
    private void Show(Component widget)
    {
        widget.Object.Get<HudPlace>()!.IsAlwaysShown = true;
        HudPlace.Show(widget.Object, true);
        game.Step(2);
    }
}
