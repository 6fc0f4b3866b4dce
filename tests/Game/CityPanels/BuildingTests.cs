/*
 * Drives the city's building windows through a test game, by clicks and typed keys as well as by
 * direct calls on its model, and checks what the player then sees and which requests reach the
 * server. A typical test sets levels, timers or currencies, opens a window from a plot, lets some
 * time run so that the panels can follow, and then asserts. The fake server records each request
 * in a list and answers only when a test calls Reply or Refuse, so whatever is asserted before
 * that is the client's own state. UI names with an index count from 1, whereas the panels' Entries
 * and Rows count from 0.
 */
namespace Solvane.Game.Tests.CityPanels;

/// <summary>From a tap on a plot to a structure that grows.</summary>
public sealed class BuildingTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each fact and each row of a theory, so every
    /// test starts with a city of its own and Dispose ends it. Changes to levels, currencies or
    /// timers need not be undone.
    /// </summary>
    private readonly TestGame game = NewCity.Open();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_structure_is_chosen_confirmed_and_under_way()
    {
        // Wherever Exterior14 is clicked in these tests, this pull comes first; Headquarters0 and
        // Barracks0 are clicked without it.
        game.Pull(-200, 300);
        game.Click("Exterior14");
        game.Click("Build");
        game.Run(0.5f);
        // Each entry becomes its type and whether it can be chosen, so a single comparison checks
        // both the order and the availability. IsDisabled is negated, which makes "True" mean that
        // the structure can be built.
        string[] names = [.. ShownPanel<BuildStructurePanel>().Entries.Select(entry => $"{entry.StructureType} {!entry.IsDisabled}")];
        Assert.Equal(["AlloyRefinery True", "HydroponicFarm True", "OilRig True", "BlackMarket False", "SupplyDepot False"], names);

        // Index 1 is the first entry, the AlloyRefinery of the list above, as the window title
        // then confirms.
        game.Click("selectButton[1]");
        game.Run(0.5f);
        Assert.Equal("Build Alloy Refinery", game.Text("windowTitle"));
        game.Click("confirmButton");
        game.Run(0.5f);

        // Assert.Single fails on no request and on more than one, then hands over the only one.
        // Its position, 14, is the number of the plot that was clicked. No reply has been given,
        // so the upgrade and the timer checked below are already there before the server answers.
        Assert.StartsWith("/city/build?city_uid=1&structure_subtype=alloyrefinery&position=14", Assert.Single(game.Server.Sent));
        Assert.False(ActivityManager.HasActivity());
        Assert.True(game.Home().GetStructureByBuildingSubtype("alloyrefinery")!.IsUpgrading());
        Assert.Equal("Alloy Refinery", game.Text("TimerComponentPanel/targetText"));
    }

    [Fact]
    public void The_list_begins_with_what_the_player_was_led_to_the_plot_for()
    {
        // Without this lead the list starts with AlloyRefinery and has OilRig third, as the test
        // above shows. Coming by way of SelectEmptySlot moves OilRig to the front and marks its
        // panel, but not the second one.
        Assert.True(CityUtils.SelectEmptySlot(game.Home(), StructureType.OilRig));
        game.Run(0.5f);
        game.Click("Build");
        game.Run(0.5f);
        Assert.Equal(StructureType.OilRig, ShownPanel<BuildStructurePanel>().Entries[0].StructureType);
        Assert.Equal((true, false), (game.IsShown("StructurePanel[1]/wantedMark"), game.IsShown("StructurePanel[2]/wantedMark")));
    }

    [Fact]
    public void Windows_go_with_the_structure_that_the_server_refuses()
    {
        // The build is started by its task and not by clicks, so that two windows can be opened
        // for a structure the server has not confirmed yet: the info panel, and the upgrade window
        // reached from it.
        SlotInstance plot = SlotController.GetSlotController()!.Get(SlotType.Exterior, 14)!;
        Assert.True(new BuildStructureTaskSLV("alloyrefinery", plot).Execute());
        UIController.Show<BuildingInfoPanel>(window => window.SetSlot(game.Home(), plot));
        game.Run(0.5f);
        game.Click("upgradeButton");
        game.Run(0.5f);
        // Proves that the upgrade window is open before the refusal. Otherwise the last assertion
        // could pass because nothing had been opened.
        Assert.Equal("Build Alloy Refinery", game.Text("windowTitle"));

        game.Server.Refuse(Error.SecurityLimit);
        game.Run(0.5f);
        Assert.False(ActivityManager.HasActivity());
    }

    /// <summary>Else the structure would stand there without a way into its window. The supply shop has a sign of its own.</summary>
    [Fact]
    public void Whatever_a_structure_offers_has_its_button_and_leads_somewhere()
    {
        SlotSelectionPanel bar = UIController.Part<SlotSelectionPanel>()!;
        bar.Object.SetActive(true);

        // Collects every button type that has no button in the bar or that CanDo rejects, and
        // expects SupplyShop alone. A value added to the enum without both parts therefore fails
        // here and is named in the message.
        Assert.Equal([SlotButtonType.SupplyShop],
            Enum.GetValues<SlotButtonType>().Where(one => bar.GetButton(one) == null || !SlotSelectionPanel.CanDo(one)));
    }

    /// <summary>A structure that was paid with shards can be used before the server has answered.</summary>
    [Fact]
    public void What_a_structure_is_there_for_closes_when_the_server_refuses_it()
    {
        // The headquarters is raised until it has no next level, because its level limits what may
        // be built, and each structure in the list below has to pass ValidateBuild.
        Structure headquarters = game.Home().GetStructureByBuildingSubtype("headquarters")!;
        while (headquarters.GetNextLevel() != null)
            headquarters.LevelUp(wasInstant: false, upgrading: true);
        // All these levels would be celebrated in between.
        game.Run(0.5f);
        ActivityQueue.GetQueue()!.Clear();
        // The eleven structures are all built with instantFinish, which costs shards, so the
        // player needs plenty of them.
        game.Player.CurrencySet.Add(SharedCurrencyDefines.PremiumCurrencySubtype, 1_000_000, RewardSource.Unknown);
        // Windows that stay open are gathered here and asserted after the loop, so that one run
        // names all the structures concerned and not just the first.
        List<string> left = [];
        string[] useful =
        [
            "factory", "satelliteuplink", "securitystation", "airstrip", "shelter", "globalnetwork", "researchlab", "hostilecontainment",
            "engineering", "shardcondenser", "hero_armory",
        ];
        foreach (string subtype in useful)
        {
            // Takes the first plot on which this subtype may be built at once. First throws if
            // there is none, which ends the test instead of skipping the structure.
            SlotInstance plot = SlotController.GetSlotController()!.GetSlotInstances()
                .First(one => SharedStructureUtils.ValidateBuild(subtype, one, instantFinish: true) == StructureValidationResult.Success);
            var build = new BuildStructureTaskSLV(subtype, plot, instantFinish: true);
            Assert.True(build.Execute());
            Structure built = build.Structure!;
            // Opens the window that the structure exists for. A structure without a purpose would
            // throw at Value, and the subtype is passed as the message so that a failure tells
            // which one it was.
            Assert.True(SlotSelectionPanel.OpenFromHighest(SlotActions.GetPurpose(built)!.Value, built.GetStructureType()), subtype);
            game.Run(0.5f);
            // Where units are made, a second window is opened for the first unit on offer, because
            // that window too belongs to the refused structure and has to close.
            if (ActivityManager.GetCurrentPanel() is UnitProductionPanel maker)
            {
                UIController.Show<TroopBuildingPanel>(window => window.PopulatePanel(built, maker.Entries[0].Unit));
                game.Run(0.5f);
            }

            game.Server.Refuse(Error.SecurityLimit);
            game.Run(0.5f);
            if (ActivityManager.GetCurrentPanel() is { } open)
                left.Add($"{subtype}: {open}");
            // Closes whatever was left, so that a window of this structure is not counted against
            // the next one.
            ActivityManager.Close(false);
        }

        Assert.Empty(left);
    }

    [Fact]
    public void Busy_builders_are_sped_up_where_one_is_free_first()
    {
        // Both timers have a total of 5000 seconds, but the barracks have 4000 left and the
        // headquarters 5000. The speed-up window must pick the barracks, although the headquarters
        // got its timer first.
        foreach (var (subtype, seconds) in new[] { ("headquarters", 5000), ("barracks", 4000) })
        {
            Structure raised = game.Home().GetStructureByBuildingSubtype(subtype)!;
            raised.SetUpgradeTimer(new UpgradeTimer(raised, game.Session.Now + seconds, 5000, allowAllianceHelp: false));
        }

        game.Pull(-200, 300);
        game.Click("Exterior14");
        game.Click("Build");
        game.Run(0.5f);
        game.Click("selectButton[1]");
        game.Run(0.5f);
        game.Click("confirmButton");
        game.Run(0.5f);
        Assert.Equal("Barracks", game.Text("SpeedUpPanel/nameString"));
    }

    [Fact]
    public void What_is_under_way_is_not_sold_for_the_price_of_the_whole_level()
    {
        Structure headquarters = game.Home().GetStructureByBuildingSubtype("headquarters")!;
        // 600 of 1200 seconds are left, so half of the level's time has passed. The window is
        // reached through Information while the work runs, and its instant button must be
        // disabled.
        headquarters.SetUpgradeTimer(new UpgradeTimer(headquarters, game.Session.Now + 600, 1200, allowAllianceHelp: false));
        game.Click("Headquarters0");
        game.Click("Information");
        game.Run(0.5f);
        game.Click("upgradeButton");
        game.Run(0.5f);

        Assert.False(game.IsEnabled("instantButton"));
    }

    [Fact]
    public void Whoever_speeds_up_the_last_level_comes_back_to_the_structure()
    {
        Structure headquarters = game.Home().GetStructureByBuildingSubtype("headquarters")!;
        // The barracks are put one level below their maximum with the last upgrade running, and
        // the headquarters at its own maximum. When the timer ends there is no further level to
        // confirm.
        headquarters.Level = headquarters.GetMaxLevel();
        Structure barracks = game.Home().GetStructureByBuildingSubtype("barracks")!;
        barracks.Level = barracks.GetMaxLevel() - 1;
        barracks.SetUpgradeTimer(new UpgradeTimer(barracks, game.Session.Now + 600, 1200, allowAllianceHelp: false));
        game.Click("Barracks0");
        game.Click("Information");
        game.Run(0.5f);
        game.Click("upgradeButton");
        game.Run(0.5f);
        game.Click("confirmButton");
        game.Run(0.5f);
        Assert.True(game.IsShown("SpeedUpPanel"));

        // The boost equals the 600 seconds that were left, so the work ends while the speed-up
        // window is open. The confirm window has nothing more to offer and must be gone, which
        // leaves the info panel beneath it.
        barracks.Boost(600);
        game.Wait(3);
        Assert.Equal((false, true), (game.IsShown("BaseConfirmPanel"), game.IsShown("BuildingInfoPanel")));
    }

    /// <summary>
    /// The first row is a type of which a higher headquarters allows more, the second a type that
    /// the city already has in full.
    /// </summary>
    [Theory]
    [InlineData(StructureType.SupplyDepot, "Your headquarters allows no more of these. At a higher level it will.")]
    [InlineData(StructureType.CommandPost, "You have all of these")]
    public void What_the_city_has_enough_of_only_gets_a_message(StructureType type, string message)
    {
        game.Pull(-200, 300);
        game.Click("Exterior14");
        game.Click("Build");
        game.Run(0.5f);

        // Panel 5 is the SupplyDepot, the last of the five entries that the first test lists.
        Assert.Equal(("1/1", "More at Headquarters level 5"),
            (game.Text("StructurePanel[5]/currentStatusText"), game.Text("StructurePanel[5]/disabledText")));
        // The click is triggered on the panel by type, since CommandPost is not among the listed
        // entries and so has no button to press.
        ShownPanel<BuildStructurePanel>().TriggerButtonClick(type);
        game.Run(0.5f);

        Assert.Equal(message, game.Text("NotificationBox/messageText"));
        Assert.Empty(game.Server.Sent);
    }

    [Fact]
    public void The_headquarters_tells_what_its_next_level_brings()
    {
        game.Click("Headquarters0");
        game.Click("Upgrade");
        game.Run(0.5f);

        // The names and counts are joined by a non-breaking space, so a text with a plain space
        // would not match. Command Post is looked for by its beginning, which rules it out with
        // any count.
        string[] gains = [.. Texts("rewardText")];
        Assert.Contains("Research Lab\u00a0x1", gains);
        Assert.DoesNotContain(gains, gain => gain.StartsWith("Command Post", StringComparison.Ordinal));

        game.Click("confirmButton");
        game.Run(0.5f);
        Assert.StartsWith("/structure/upgrade?structure_uid=1", Assert.Single(game.Server.Sent));
    }

    [Fact]
    public void Without_resources_the_window_stays_and_says_so()
    {
        // With none of this currency the price cannot be met. The confirm click must then end in a
        // message, without a request to the server.
        game.Player.CurrencySet.SetCurrency("currency4", 0, default);
        game.Click("Headquarters0");
        game.Click("Upgrade");
        game.Run(0.5f);
        game.Click("confirmButton");
        game.Run(0.5f);

        Assert.Equal("We cannot build this yet", game.Text("NotificationBox/headerText"));
        Assert.Empty(game.Server.Sent);
    }

    [Fact]
    public void An_item_that_is_missing_comes_first_and_is_named()
    {
        // Walls are added, all structures are set to level 16 and the three goods are filled up,
        // so that the item is what still stands in the way. With a level or a resource missing as
        // well, the message could name that instead.
        game.Home().AddStructure((Structure)MoldManager.Get()!.CloneMold<StructureMold>("walls")!);
        game.Home().structures.ForEach(one => one.Level = 16);
        foreach (string goods in new[] { "currency4", "currency5", "currency6" })
            game.Player.CurrencySet.SetCurrency(goods, 20_000_000, default);
        game.Click("Headquarters0");
        game.Click("Upgrade");
        game.Run(0.5f);

        Assert.Equal("Data Disk x6", game.Text("RequirementPanel/descriptionText"));
        game.Click("confirmButton");
        game.Run(0.5f);
        Assert.Equal("You need more of this: Data Disk.", game.Text("NotificationBox/messageText"));
    }

    /// <summary>
    /// The barracks go from 24 to 25 in both rows, and only the depot differs. At level 25 the
    /// stores could hold the price, so the player is told to collect; at level 1 they could not, so
    /// the advice is to upgrade the depots.
    /// </summary>
    [Theory]
    [InlineData(25, "We are short of resources. Collect what is ready, or open a resource item.")]
    [InlineData(1, "Your stores cannot hold that much. Upgrade your supply depots, or open a resource item.")]
    public void Whoever_has_no_room_for_the_price_is_sent_to_the_depots(int depot, string told)
    {
        game.Home().GetStructureByBuildingSubtype("headquarters")!.Level = 25;
        game.Home().GetStructureByBuildingSubtype("supplydepot")!.Level = depot;
        game.Home().GetStructureByBuildingSubtype("barracks")!.Level = 24;
        game.Click("Barracks0");
        game.Click("Upgrade");
        game.Run(0.5f);
        game.Click("confirmButton");
        game.Run(0.5f);

        Assert.Equal(told, game.Text("NotificationBox/messageText"));
    }

    [Fact]
    public void A_structure_that_can_be_spared_is_taken_down_once_the_server_agrees()
    {
        game.Click("Barracks0");
        game.Step(2);
        // As the city starts, the barracks may not be taken down and the button is hidden. Setting
        // the minimum to 0 allows it, and the handler is then called directly instead of through a
        // click on the screen.
        Assert.False(game.IsShown("Demolish"));
        Structure barracks = game.Home().GetStructureByBuildingSubtype("barracks")!;
        barracks.DemolishMinimum = 0;
        SlotSelectionPanel.Shown!.OnClick(SlotButtonType.Demolish);
        Assert.Equal([$"/structure/demolish?structure_uid={barracks.GetUniqueId()}"], game.Server.Sent);
        // The reply comes before the structure is looked up again. After it the city no longer has
        // the barracks, and the plot, still selected, offers Build.
        game.Server.Reply();
        game.Step(2);
        Assert.Null(game.Home().GetStructureByBuildingSubtype("barracks"));
        Assert.True(game.IsShown("Build"));
    }

    [Fact]
    public void Whoever_collects_in_one_building_after_the_other_never_presses_in_vain()
    {
        Structure farm = game.Home().GetStructureByBuildingSubtype("hydroponicfarm")!;
        Structure rig = game.Home().GetStructureByBuildingSubtype("oilrig")!;
        // Each building gets 10 units of its own currency, so both have something to collect
        // without waiting for production.
        farm.CurrencySet.SetCurrency("currency4", 10, default);
        rig.CurrencySet.SetCurrency("currency5", 10, default);
        CityUtils.GoToStructure(farm);
        game.Run(1);
        game.Click("Collect");
        game.Server.Reply();
        // Selects the rig's plot straight after the farm was collected. The second press has to
        // reach the rig: the requests must name structure 2 and then 3, with none lost and none
        // sent twice.
        game.Click("Exterior1");
        game.Run(0.3f);
        game.Click("Collect");
        Assert.Equal(["/structure/collect?structure_uid=2", "/structure/collect?structure_uid=3"], game.Server.Sent);
    }

    [Fact]
    public void Resources_that_come_home_or_are_lost_count_while_the_player_looks()
    {
        // The currency goes from 0 to 10,000,000 and back to 0 with no click in between, so the
        // open window has to notice each change by itself within 0.1 seconds.
        game.Player.CurrencySet.SetCurrency("currency4", 0, default);
        game.Click("Headquarters0");
        game.Click("Upgrade");
        game.Run(0.5f);
        Assert.True(IsTooDear());

        game.Player.CurrencySet.SetCurrency("currency4", 10_000_000, default);
        game.Run(0.1f);
        Assert.False(IsTooDear());
        // Read while the currency suffices. Once it is gone the instant price must differ, because
        // it depends on what the player lacks.
        string price = game.Text("confirmInstant/instantPrice");

        game.Player.CurrencySet.Subtract("currency4", 10_000_000, default);
        game.Run(0.1f);
        Assert.True(IsTooDear());
        Assert.NotEqual(price, game.Text("confirmInstant/instantPrice"));

        // Looks up the labels anew on each call, so it also holds if the panel has rebuilt them.
        // One label in the problem colour is enough.
        bool IsTooDear()
        {
            List<Label> prices = [];
            game.Find("requirementPanel").GetAll(prices);
            return prices.Exists(one => one.Colour == TextUtils.problemColor);
        }
    }

    [Fact]
    public void Speed_ups_shorten_the_work_and_the_window_leaves_when_it_is_done()
    {
        Structure headquarters = game.Home().GetStructureByBuildingSubtype("headquarters")!;
        long end = game.Session.Now + 1000;
        headquarters.SetUpgradeTimer(new UpgradeTimer(headquarters, end, 1200, allowAllianceHelp: false));
        game.Click("Headquarters0");
        game.Click("Speedup");
        game.Run(0.5f);
        Assert.Equal("You have: 10", game.Text("itemNumHave[1]"));

        // The player has ten, but six are enough.
        game.Click("useButton[1]");
        game.Click("maxButton");
        // One item takes off 180 seconds and 1000 are left: five give 900, which is too little,
        // and six give 1080. The maximum is therefore 6, not the 10 that the player has.
        Assert.Equal("/ 6", game.Text("maximumAmountText"));
        game.Click("minusButton");
        game.Click("MultipleUseItemPanel/useButton");
        // One less than the maximum is used: 1000 - 5 x 180 = 100. The time is already shorter
        // before the server replies.
        Assert.Equal(100, headquarters.GetUpgradeTimeRemaining());
        Assert.Equal("/structure/item?item_subtype=boost_3m&structure_uid=1&quantity=5", Assert.Single(game.Server.Sent));
        game.Server.Reply();

        // For the remaining 100 seconds one item is enough, and using it ends the work, so the
        // window has to close by itself.
        game.Click("useButton[1]");
        Assert.Equal("/ 1", game.Text("maximumAmountText"));
        game.Click("MultipleUseItemPanel/useButton");
        game.Server.Reply();
        game.Wait(2);
        Assert.False(headquarters.IsUpgrading());
        Assert.False(game.IsShown("SpeedUpPanel"));
    }

    /// <summary>
    /// The player is asked when three hours would be spent on 1200 seconds, whether they own one
    /// item or two. The same item on 6000 seconds, or a one-hour item on 1200, is used without a
    /// question, so both the item and the wait matter.
    /// </summary>
    [Theory]
    [InlineData("boost_3h", 1200, 1, true)]
    [InlineData("boost_3h", 1200, 2, true)]
    [InlineData("boost_3h", 6000, 1, false)]
    [InlineData("boost_1h", 1200, 1, false)]
    public void One_click_wastes_no_precious_speed_up_on_a_short_wait(string item, int left, int owned, bool isAsked)
    {
        UseOne(item, left, owned);
        Assert.Equal(isAsked, game.IsShown("NotificationBox"));
        // The second button of the question goes ahead with the item. After that both cases must
        // end alike, with a single request that names it.
        if (isAsked)
            game.Click("NotificationBoxButton[2]");
        game.Run(0.5f);
        Assert.Contains(item, Assert.Single(game.Server.Sent), StringComparison.Ordinal);
    }

    [Fact]
    public void Nobody_is_asked_about_a_speed_up_for_work_that_has_ended()
    {
        Structure headquarters = UseOne("boost_3h", left: 1200, owned: 1);
        Assert.True(game.IsShown("NotificationBox"));

        // The boost covers the whole 1200 seconds while the question is still open. Both the
        // question and the speed-up window must go without an answer from the player.
        headquarters.Boost(1200);
        game.Wait(3);
        Assert.False(game.IsShown("NotificationBox"));
        Assert.False(game.IsShown("SpeedUpPanel"));
    }

    [Fact]
    public void While_the_player_thinks_the_work_needs_fewer_speed_ups_and_then_none()
    {
        Structure headquarters = game.Home().GetStructureByBuildingSubtype("headquarters")!;
        // 185 seconds need two items of 180. After the wait of 8 only 177 are left, so one is
        // enough, and the chosen amount has to come down together with the maximum.
        headquarters.SetUpgradeTimer(new UpgradeTimer(headquarters, game.Session.Now + 185, 1200, allowAllianceHelp: false));
        game.Click("Headquarters0");
        game.Click("Speedup");
        game.Run(0.5f);
        game.Click("useButton[1]");
        game.Click("maxButton");
        game.Wait(8);
        Assert.Equal(("/ 1", "1"), (game.Text("maximumAmountText"), game.Find("amountField").Get<InputField>()!.Text));

        // 200 is more than the 177 seconds that are left, so the work ends and both windows leave.
        // Nothing was used, hence no request.
        headquarters.Boost(200);
        game.Wait(3);
        Assert.False(game.IsShown("MultipleUseItemPanel"));
        Assert.False(game.IsShown("SpeedUpPanel"));
        Assert.Empty(game.Server.Sent);
    }

    [Fact]
    public void The_shop_sells_several_speed_ups_at_once()
    {
        Structure headquarters = game.Home().GetStructureByBuildingSubtype("headquarters")!;
        headquarters.SetUpgradeTimer(new UpgradeTimer(headquarters, game.Session.Now + 1000, 1200, allowAllianceHelp: false));
        game.Click("Headquarters0");
        game.Click("Speedup");
        game.Run(0.5f);
        game.Click("buyButton[2]");
        game.Click("amountField");
        // Removes the figure already in the field, so that 999 stands alone. It is cut down to 25,
        // as the request shows, and 500 shards for 25 items makes 20 each.
        game.Press(KeyCode.Backspace);
        game.Type("999");
        Assert.Equal("500", game.Text("buyButtonText"));
        long shards = game.Player.CurrencySet.Quantity(SharedCurrencyDefines.PremiumCurrencySubtype);
        game.Click("MultipleBuyItemPanel/buyButton");

        Assert.Contains("quantity=25", Assert.Single(game.Server.Sent));
        Assert.True(game.Player.CurrencySet.Quantity(SharedCurrencyDefines.PremiumCurrencySubtype) < shards);
    }

    [Fact]
    public void All_levels_of_a_structure_stand_in_a_table_with_the_present_one_marked()
    {
        game.Click("Barracks0");
        game.Click("Information");
        game.Run(0.5f);
        game.Click("levelsButton");
        game.Run(0.5f);

        ExtendedInfoPanel table = ShownPanel<ExtendedInfoPanel>();
        // The table has one row for each level up to the maximum, so ScrollElement[2] holds the
        // values of level 2. The barracks start at level 1, where the mark is at first.
        Assert.Equal(game.Home().GetStructureByBuildingSubtype("barracks")!.GetMaxLevel(), table.Rows.Count);
        Assert.Equal(["Training capacity", "Infantry armor"], [.. Labels("headings/dataFields")]);
        Assert.Equal(["74 troops", "+ 1%"], [.. Labels("ScrollElement[2]/dataFields")]);
        Assert.True(game.IsShown("ScrollElement[1]/atLevelImage"));
        Assert.False(game.IsShown("ScrollElement[2]/atLevelImage"));

        // Raised while the table is open: the mark must move from row 1 to row 2 without the table
        // being opened again.
        game.Home().GetStructureByBuildingSubtype("barracks")!.LevelUp(wasInstant: false, upgrading: true);
        game.Run(0.1f);
        Assert.False(game.IsShown("ScrollElement[1]/atLevelImage"));
        Assert.True(game.IsShown("ScrollElement[2]/atLevelImage"));

        // What has grown while the table was closed is where it opens.
        game.Click("ExtendedInfoPanel/closeButton");
        game.Run(0.5f);
        // Eighteen more levels on top of level 2 make 20, which is the row that must be marked
        // when the table opens again.
        for (int i = 0; i < 18; i++)
            game.Home().GetStructureByBuildingSubtype("barracks")!.LevelUp(wasInstant: false, upgrading: true);
        game.Click("levelsButton");
        game.Run(0.5f);
        Assert.True(game.IsShown("ScrollElement[20]/atLevelImage"));
        Assert.Equal(0, table.Rows[0].Object.GetInParents<ScrollView>()!.VerticalNormalizedPosition, 0.1f);
    }

    [Fact]
    public void What_has_grown_is_named_over_its_plot_for_a_moment()
    {
        Structure barracks = game.Home().GetStructureByBuildingSubtype("barracks")!;
        barracks.LevelUp(wasInstant: false, upgrading: true);
        game.Run(0.5f);
        // The expected level is read after LevelUp, so it is the new one.
        Assert.Equal(("Barracks", $"Level {barracks.Level}"), (game.Text("FinishedMessage/nameText"), game.Text("FinishedMessage/levelText")));
        game.Run(3);
        Assert.False(game.IsShown("FinishedMessage"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_larger_headquarters_is_celebrated_before_the_guide_tells_what_changes(bool isBehindWindow)
    {
        // The guide pages expected below are first taken out of the player's list, so that both
        // can come up in this test.
        game.Player.tutorials.RemoveAll(one => one.subtype is "16_operations" or "29_region_transfer_warning");
        Structure headquarters = game.Home().GetStructureByBuildingSubtype("headquarters")!;
        // Setting the level directly is not enough to start the celebration here, so the events
        // are raised by hand. Two of them come for the same level, yet the headquarters panel may
        // appear only once.
        headquarters.Level = 7;
        if (isBehindWindow)
            game.Show<MissionPanel>();
        foreach (StructureEventType type in new[] { StructureEventType.StructureConstructionCompleted,
            StructureEventType.StructureInstantCompleted })
            SharedPlayerUtils.Raise(hub => hub.InvokeStructureEvent(new StructureEventArgs(headquarters, type)));
        game.Run(0.2f);
        if (isBehindWindow)
            ActivityManager.Close(false);

        List<string?> shown = [];
        // Each round runs half a second longer than a celebration lasts, notes which of the three
        // panels is shown, and closes it to make way for the next. If none is shown a null is
        // noted, so a gap or a wrong order fails the comparison.
        for (int i = 0; i < 3; i++)
        {
            game.Run(WorldUIController.CelebrationSeconds + 0.5f);
            shown.Add(new[] { "HeadquartersUpgradePanel", "TutorialOperationsPanel", "TutorialRegionTransferPanel" }
                .FirstOrDefault(game.IsShown));
            ActivityManager.Close(false);
        }

        Assert.Equal(["HeadquartersUpgradePanel", "TutorialOperationsPanel", "TutorialRegionTransferPanel"], shown);
    }

    /// <summary>The refusal comes while the level waits behind a window, or while the city shows it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_level_that_the_server_refuses_is_not_celebrated(bool isBehindWindow)
    {
        Structure headquarters = game.Home().GetStructureByBuildingSubtype("headquarters")!;
        if (isBehindWindow)
            game.Show<MissionPanel>();
        headquarters.LevelUp(wasInstant: true, upgrading: true);
        game.Run(0.5f);
        // Lowering the level again stands for the refusal. Behind a window the level was still
        // waiting, so its message must not appear at all; in the open city the message is already
        // up and may stay, but no celebration may follow it.
        headquarters.Level--;
        ActivityManager.Close(false);

        game.Run(0.5f);
        Assert.Equal(!isBehindWindow, game.IsShown("FinishedMessage"));
        game.Run(WorldUIController.CelebrationSeconds + 0.5f);
        Assert.False(ActivityManager.HasActivity());
    }

    [Fact]
    public void Each_level_of_the_headquarters_is_celebrated_once_all_windows_are_closed()
    {
        Structure headquarters = game.Home().GetStructureByBuildingSubtype("headquarters")!;
        game.Click("Barracks0");
        game.Click("Information");
        game.Run(0.5f);
        // The first level comes from a timer that runs out during the wait of 2 seconds, the
        // second from the instant LevelUp below. Both fall while the info panel is open, so
        // neither may be celebrated yet.
        headquarters.SetUpgradeTimer(new UpgradeTimer(headquarters, game.Session.Now + 1, 30, allowAllianceHelp: false));
        game.Wait(2);
        // Whoever pays for it does not wait for the next level.
        headquarters.LevelUp(wasInstant: true, upgrading: true);
        game.Run(1);
        Assert.False(game.IsShown("HeadquartersUpgradePanel"));

        ActivityManager.Close(false);
        // One round for each of the two levels, in the order in which they were reached. The click
        // on continueButton closes the first celebration so that the second can come.
        foreach (string gain in new[] { "Research Lab\u00a0x1", "Airstrip\u00a0x1" })
        {
            game.Run(5);
            Assert.Equal("+250", game.Text("capacityIncrease"));
            Assert.Contains(gain, Texts("quantity"));
            game.Click("continueButton");
        }

        // A level that was celebrated twice would have opened another window by now.
        game.Run(5);
        Assert.False(ActivityManager.HasActivity());
    }

    [Fact]
    public void One_button_collects_all_that_the_city_has_produced()
    {
        Assert.False(game.IsShown("collectPanel/button"));

        // Lets the city produce for 120 seconds, since the button is hidden as long as there is
        // nothing to collect.
        game.Session.Wait(120);
        game.Run(0.5f);
        long food = game.Session.Food();
        game.Click("collectPanel/button");

        Assert.True(game.Session.Food() > food);
        // One request covers the whole city, in contrast to the one for each structure that the
        // Collect button on a plot sends. The food and the button change before any reply.
        Assert.Equal("/player/collect", Assert.Single(game.Server.Sent));
        Assert.False(game.IsShown("collectPanel/button"));
    }

    [Fact]
    public void The_button_that_collects_leaves_when_the_player_has_emptied_each_structure_within_a_second()
    {
        game.Session.Wait(120);
        game.Run(0.5f);
        Assert.True(game.IsShown("collectPanel/button"));

        // The structures are emptied one by one through the controller, a single step apart, and
        // not with the button. The button has to find out by itself that nothing is left.
        foreach (Structure structure in game.Home().GetGeneratingStructures().ToArray())
        {
            game.Player.Controller!.Collect(structure);
            game.Step();
        }

        game.Run(1.2f);
        Assert.False(game.IsShown("collectPanel/button"));
    }

    [Theory]
    [InlineData("supplydepot")]
    [InlineData("headquarters")]
    public void The_button_that_collects_is_back_as_soon_as_full_stores_have_grown(string store)
    {
        game.Session.Wait(120);
        // Fills each currency up to its storage limit, or to 1 where that limit is lower. ToArray
        // takes a copy first, because SetCurrency changes the set that is being read.
        foreach (Currency held in game.Player.CurrencySet.GetCurrencies().ToArray())
            game.Player.CurrencySet.SetCurrency(held.subtype, Math.Max(1, game.Player.GetStorageLimit(held.subtype)), RewardSource.Unknown);
        game.Run(1.2f);
        // The city has produced for 120 seconds, but full stores have no room for it, so the
        // button stays away. A level more for the depot or the headquarters makes room, and the
        // button must be back within 0.1 seconds.
        Assert.False(game.IsShown("collectPanel/button"));

        game.Home().GetStructureByBuildingSubtype(store)!.LevelUp(wasInstant: false, upgrading: true);
        game.Run(0.1f);
        Assert.True(game.IsShown("collectPanel/button"));
    }

    /// <summary>
    /// IsType wants exactly this type, so a derived panel fails as well. If no window is open, the
    /// call throws instead of returning null.
    /// </summary>
    private static T ShownPanel<T>()
        where T : Panel => Assert.IsType<T>(ActivityManager.GetActivityManager().GetActivity()!.GetCurrentPanel());

    /// <summary>
    /// Reads the direct children only, and each of them must carry a Label, or the read throws.
    /// </summary>
    private IEnumerable<string> Labels(string name) =>
        game.Find(name).Transform.Children.Select(child => child.Object.Get<Label>()!.Text);

    /// <summary>
    /// Counts up from 1 and stops at the first index that is not shown, so an absent name gives an
    /// empty sequence. The texts are read only as the caller goes through them.
    /// </summary>
    private IEnumerable<string> Texts(string name)
    {
        for (int index = 1; game.IsShown($"{name}[{index}]"); index++)
            yield return game.Text($"{name}[{index}]");
    }

    /// <summary>The headquarters is being upgraded, and the player clicks the only speed-up that they have.</summary>
    private Structure UseOne(string item, int left, int owned)
    {
        // All other items are taken away, so that the use button clicked below can only belong to
        // the given one. The copy is needed because taking items changes the inventory during the
        // loop.
        foreach (Item other in game.Player.Inventory.GetItems().ToArray())
            game.Player.Inventory.TakeAllItems(other.subtype);
        game.Player.Inventory.AddItem(item, owned, ignoreMax: true);
        Structure headquarters = game.Home().GetStructureByBuildingSubtype("headquarters")!;
        // The time left is also the total, so the work has only just begun. The structure is
        // returned so that a caller can end the work while the question is open.
        headquarters.SetUpgradeTimer(new UpgradeTimer(headquarters, game.Session.Now + left, left, allowAllianceHelp: false));
        game.Click("Headquarters0");
        game.Click("Speedup");
        game.Run(0.5f);
        game.Click("SpeedUpPanel/useButton");
        game.Run(0.5f);
        return headquarters;
    }
}
