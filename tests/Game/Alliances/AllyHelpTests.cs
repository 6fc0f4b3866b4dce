/*
 * Checks help between allies, gifts of items, caches, the alliance store and the removal of
 * members in a test game whose player has already joined alliance 5. Ask and Share make requests
 * and caches, which the tests put straight into the lists of the alliance or the player. An event
 * or a click then sets the windows going, and frames have to run before texts and rows are read.
 * Many effects show before the server replies, so a test looks at Sent and at the quantities first
 * and calls Reply or Refuse afterwards. Listed gives the ids of the shown requests from top to
 * bottom.
 */
namespace Solvane.Game.Tests.Alliances;

/// <summary>What allies do for each other: help with time and items, and caches.</summary>
public sealed class AllyHelpTests : IDisposable
{
    private const string Ceramics = "crafting_ceramics";

    private readonly TestGame game = NewCity.Open();
    /// <summary>
    /// The player's alliance is this very object, so a request added here is seen by the windows.
    /// That ends when the alliance is fetched from the server, which puts a new object in its
    /// place.
    /// </summary>
    private readonly Alliance alliance = (Alliance)new AllianceMold { name = "Night Watch", tag = "NW" };

    /// <summary>
    /// Runs before each test, since the test framework makes a new instance for every case; no game
    /// or alliance is shared.
    /// </summary>
    public AllyHelpTests()
    {
        game.Player.realmUID.SetUniqueId(1);
        game.Player.HomeRealm = 1;
        alliance.UID.SetUniqueId(5);
        game.Player.JoinAlliance(alliance);
        // Joining changes the data, and the event tells the panels that are already there; the
        // short run lets them take it in.
        CorePlayerEvents.FireAllianceEvent(new AllianceEventArgs(alliance, AllianceEventType.Join));
        game.Run(0.2f);
        // The tests count on these numbers: a helper gives at most 5 of an item, a request takes
        // at most 10, and help is paid in currency8.
        game.Session.Configure("""
            { "game": { "cache_limit": 200, "help_currency": "currency8", "donations_per_helper_core": 5, "donations_per_helper_uncommon": 5,
              "donations_per_req_core": 10, "donations_per_req_uncommon": 10 } }
            """);
        // What the start of the game has asked is refused and then dropped from Sent, so that each
        // test finds only its own requests there.
        game.Server.RefuseAll();
        _ = game.Server.Sent;
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_list_has_whom_the_player_can_help_and_one_press_helps_them_all()
    {
        long own = game.Player.UniqueId;
        // Three of the six can be helped: 1, 2 and 6. Request 3 is the player's own, 4 has had the
        // player's help already, and 5 has reached its limit of one helper.
        alliance.helpRequests.AddRange(
        [
            Ask(1, "structure", player: 7, level: 5), Ask(2, "structure", player: 8), Ask(3, "research", player: own),
            Ask(4, "research", player: 9, helpers: [own]),
            Ask(5, "production_queue", player: 9, limit: 1, helpers: [7]), Ask(6, "item", Ceramics, player: 9),
        ]);
        CorePlayerEvents.FireAllianceEvent(new AllianceEventArgs(alliance, AllianceEventType.Join));
        game.Run(0.2f);
        Assert.Equal("3", game.Text("allianceHelpPanel/allianceAssistNotification"));

        game.Click("allianceHelpPanel/helpButton");
        game.Run(0.5f);
        // The request for items stands first, and among the others the later one comes before the
        // earlier.
        Assert.Equal([6, 2, 1], Listed());
        // A request holds the level that the structure has now: level 5 reads as an upgrade to 6,
        // and level 0 reads as a new building.
        Assert.Equal(("Building: Barracks lv 0", "Upgrading: Barracks lv 6"),
            (game.Text("ComponentAllianceAssistPanel/assistInfoText"), game.Text("ComponentAllianceAssistPanel[2]/assistInfoText")));
        // The test has given the player no ceramics, so there is nothing to send for request 6.
        Assert.False(game.IsEnabled("sendButton"));

        long pay = game.Player.CurrencySet.Quantity("currency8");
        game.Click("assistAllAllianceMemberButton");
        game.Click("assistAllAllianceMemberButton");
        Assert.StartsWith("/alliance/help_all?", Assert.Single(game.Server.Sent), StringComparison.Ordinal);
        // Pay for requests 1 and 2 is there before the server has replied, and only once despite
        // two presses. Request 6 is not part of it, since items have to be sent one request at a
        // time.
        Assert.Equal(pay + (2 * SharedAllianceUtils.GetHelpCurrencyQuantity()), game.Player.CurrencySet.Quantity("currency8"));
        game.Run(2);
        Assert.Equal([6], Listed());
        Assert.Equal("1", game.Text("allianceHelpPanel/allianceAssistNotification"));

        AllianceHelpRequest late = Ask(7, "research", player: 8);
        alliance.helpRequests.Add(late);
        CorePlayerEvents.FireAllianceEvent(new AllianceHelpRequestEventArgs(alliance, AllianceEventType.HelpAdded, late));
        game.Run(0.2f);
        // A request that comes later still goes below the one for items.
        Assert.Equal([6, 7], Listed());
        // This reply belongs to the help for all; the one for request 7 is asked only by the click
        // that follows.
        game.Server.Reply();
        game.Click("assistButton");
        Assert.Equal(["/alliance/help?alliance_help_request_id=7"], game.Server.Sent);
        game.Server.Reply();
        game.Run(3);
        // Nothing here has closed the window: it goes by itself once the player can help with
        // nothing more, although request 6 is still open.
        Assert.False(ActivityManager.HasActivity());
        // Each press is told in its turn.
        Assert.Equal("Help given: <b>2</b>", game.Text("toastAreaPanel/titleText"));
        game.Run(3);
        Assert.Equal("Help given: <b>1</b>", game.Text("toastAreaPanel/titleText"));
    }

    [Fact]
    public void Whoever_asks_while_all_are_being_helped_is_helped_too()
    {
        alliance.helpRequests.Add(Ask(1, "structure"));
        game.Show<AllianceAssistsPanel>();
        game.Run(0.5f);
        game.Click("assistAllAllianceMemberButton");
        // The request comes between the press and the reply. The reply names both ids, and the
        // window has to go by those ids and not by what was listed when the button was pressed.
        AllianceHelpRequest late = Ask(2, "research");
        alliance.helpRequests.Add(late);
        CorePlayerEvents.FireAllianceEvent(new AllianceHelpRequestEventArgs(alliance, AllianceEventType.HelpAdded, late));
        game.Run(0.2f);
        game.Server.Reply("""{ "results": [1, 2] }""");
        game.Run(3);
        Assert.Empty(Listed());
    }

    /// <summary>Allies help with troops of every kind, not with the wounded alone.</summary>
    [Theory]
    [InlineData("hospital", "Healing", "Healing")]
    [InlineData("infantry", "Training: Infantry", "Training")]
    [InlineData("specialized", "Building: Specialists", "Building")]
    public void A_request_for_troops_says_what_happens_to_whom(string queue, string told, string action)
    {
        // The troops are put in the player's own queue, from which the window of own requests
        // takes the "5 x Marines". The ally's request carries only the name of the queue.
        game.Home().GetProductionQueue(queue)!.units.Add(Unit.Create("tier_1_light_infantry", game.Player.UniqueId, 5)!);
        // The same kind of request is made twice, by an ally and by the player, because each of
        // the two windows lists only one of them and words it in its own way.
        alliance.helpRequests.AddRange(
            [Ask(1, "production_queue", queue, player: 9), Ask(2, "production_queue", queue, player: game.Player.UniqueId)]);
        game.Show<AllianceAssistsPanel>();
        game.Run(0.5f);
        Assert.Equal(told, game.Text("ComponentAllianceAssistPanel/assistInfoText"));
        game.Show<AllianceMyAssistsRequestPanel>();
        game.Run(0.5f);
        Assert.Equal((action, "5 x Marines"),
            (game.Text("ComponentMyAssistsRequestPanel/taskLabel"), game.Text("ComponentMyAssistsRequestPanel/targetLabel")));
    }

    /// <summary>How many the player has, and what others have given; then how many can be sent.</summary>
    [Theory]
    [InlineData(50, 0, 5)]
    [InlineData(3, 0, 3)]
    [InlineData(50, 8, 2)]
    public void Nobody_sends_more_items_than_they_have_or_the_ally_needs(int owned, int given, int most)
    {
        game.Player.Inventory.AddItem(Ceramics, owned, ignoreMax: true);
        AllianceHelpRequest request = Ask(1, "item", Ceramics, player: 9, limit: 10, helpers: given > 0 ? [7] : []);
        // Ask counts one item for each helper, so the quantity given is set afterwards.
        request.helpers.ForEach(one => one.Quantity = given);
        alliance.helpRequests.Add(request);
        game.Show<AllianceAssistsPanel>();
        game.Run(0.5f);
        game.Click("sendButton");
        game.Run(0.5f);
        game.Click("AllianceAssistAlliesPanel/maxButton");
        game.Click("AllianceAssistAlliesPanel/SendButton");
        // The most is the smallest of three numbers: what the player has, 5 for each helper, and
        // what is missing from 10. So 50 owned gives 5, 3 owned gives 3, and 8 already given
        // leaves 2.
        Assert.Equal([$"/alliance/help?alliance_help_request_id=1&quantity={most}"], game.Server.Sent);
        // The items are taken at once, without waiting for a reply.
        Assert.Equal(owned - most, game.Player.Inventory.Quantity(Ceramics));
        game.Run(3);
        Assert.Empty(Listed());
        Assert.True(game.IsShown("AllianceAssistsPanel/noRequestsNote"));
    }

    [Fact]
    public void Whoever_gives_too_late_is_told_once_and_can_give_again_while_the_ally_waits()
    {
        game.Session.Services.AddService(new NotificationBoxService());
        game.Player.Inventory.AddItem(Ceramics, 2, ignoreMax: true);
        alliance.helpRequests.Add(Ask(1, "item", Ceramics, player: 8));
        game.Show<AllianceAssistsPanel>();
        game.Run(0.5f);
        game.Click("sendButton");
        game.Run(0.5f);
        game.Click("AllianceAssistAlliesPanel/SendButton");
        game.Server.Refuse(Error.LookupNotFound);
        game.Run(0.5f);
        // The items had been taken when they were sent, and a refusal has to bring them back.
        Assert.Equal(2, game.Player.Inventory.Quantity(Ceramics));
        Assert.True(game.IsShown("NotificationBox"));
        // One refusal must give one message, so the box may not be joined by a note.
        Assert.False(game.IsShown("FrameNote"));
        game.Click("NotificationBoxButton/button");
        game.Run(3);
        Assert.False(game.IsShown("NotificationBox"));
        // The ally still waits in this alliance's list, so the row stays and its button works
        // again.
        Assert.Equal([1], Listed());
        Assert.True(game.IsEnabled("sendButton"));
    }

    [Fact]
    public void What_one_ally_was_given_is_not_offered_to_the_next()
    {
        game.Player.Inventory.AddItem(Ceramics, 2, ignoreMax: true);
        alliance.helpRequests.AddRange([Ask(1, "item", Ceramics, player: 8), Ask(2, "item", Ceramics, player: 9)]);
        game.Show<AllianceAssistsPanel>();
        game.Run(0.5f);
        // The later request is on top, so the second button is that of request 1.
        game.Click("sendButton[2]");
        game.Run(0.5f);
        game.Click("AllianceAssistAlliesPanel/maxButton");
        game.Click("AllianceAssistAlliesPanel/SendButton");
        game.Run(3);
        Assert.Equal([2], Listed());
        // Both pieces went to the first ally. The row that is left has to read the inventory
        // again: 0 of the 5 that one helper may give, and no button to press.
        Assert.Equal(("You have: <color=#9AD5FE>0/5</color>", false),
            (game.Text("youHaveAmount"), game.IsEnabled("sendButton")));

        // New items reach the open row without any event fired by the test.
        game.Player.Inventory.AddItem(Ceramics, 3, ignoreMax: true);
        game.Run(0.2f);
        Assert.Equal(("You have: <color=#9AD5FE>3/5</color>", true),
            (game.Text("youHaveAmount"), game.IsEnabled("sendButton")));
    }

    [Fact]
    public void Requests_and_pacts_go_on_when_the_alliance_was_fetched_anew_while_they_are_shown()
    {
        game.Player.AllianceRank = AllianceRank.Create("leader");
        alliance.AddNapAlliance(8, "Salt Road", "SRD", 1, 0, 0);
        alliance.helpRequests.Add(Ask(6, "item", Ceramics, player: 9));
        game.Show<AllianceAssistsPanel>();
        game.Run(0.5f);
        // Requests still open are refused first, so that the reply below goes to the lookup.
        game.Server.RefuseAll();
        new AllianceLookupTask(5).Execute();
        game.Server.Reply($$"""
            { "result": { "uid": 5, "nap_alliances": [{ "alliance": 8, "_alliance_name": "Salt Road", "_alliance_tag": "SRD" }],
              "help_requests": [{ "id": 6, "subtype": "item", "target_subtype": "{{Ceramics}}", "player": 9, "limit": 10 }] } }
            """);
        // The rest of the test has a point only if the lookup has really put another object in
        // place of the old one.
        Assert.NotSame(alliance, game.Player.NetworkAlliance);
        // The help is added to the new object alone. A window that held on to the old request
        // would still say 0/10.
        game.Player.NetworkAlliance!.helpRequests[0].helpers.Add(new AllianceHelp(7, "Mira", 0, 3));
        CorePlayerEvents.FireAllianceEvent(new AllianceEventArgs(game.Player.NetworkAlliance, AllianceEventType.HelpResponseReceived));
        game.Run(0.2f);
        Assert.Equal("Donated: <color=#9AD5FE>3/10</color>", game.Text("ammountDonated"));

        // Whoever opened it has got the alliance before the answer came.
        UIController.Window<AllianceNapPanel>()!.Init(alliance);
        game.Show<AllianceNapPanel>();
        game.Run(0.5f);
        game.Click("AllianceNapPanel/removeButton");
        game.Run(0.2f);
        Assert.True(game.IsShown("noPactsLabel"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_ally_who_has_enough_or_has_left_is_sent_nothing_more(bool hasLeft)
    {
        game.Player.Inventory.AddItem(Ceramics, 50, ignoreMax: true);
        AllianceHelpRequest request = Ask(1, "item", Ceramics, player: 9, limit: 10);
        alliance.helpRequests.Add(request);
        game.Show<AllianceAssistsPanel>();
        game.Run(0.5f);
        game.Click("sendButton");
        game.Run(0.5f);
        game.Click("AllianceAssistAlliesPanel/maxButton");
        // The picker stood at 5, the most for one helper. With 8 of 10 given there is room for
        // only 2, so it has to come down while the window is open.
        Give(8);
        Assert.Equal("2", game.Find("AllianceAssistAlliesPanel/amount").Get<AmountPicker>()!.Value.ToString());
        if (hasLeft)
            alliance.RemoveHelpRequest(request.Id);
        // The window closes in two ways: 8 and 2 fill the request, or the request is gone from the
        // alliance and the event alone makes the window look for it in vain.
        Give(hasLeft ? 0 : 2);
        Assert.False(game.IsShown("AllianceAssistAlliesPanel"));
        Assert.Equal("Your ally needs no more of this. You keep your items.", game.Text("NotificationBox/messageText"));

        // Adds to the request and tells the windows. Gifts of the same helper add up, so two calls
        // with 8 and 2 reach the limit of 10.
        void Give(int quantity)
        {
            request.helpers.Add(new AllianceHelp(7, "Mira", 0, quantity));
            CorePlayerEvents.FireAllianceEvent(new AllianceEventArgs(alliance, AllianceEventType.HelpResponseReceived));
            game.Run(0.5f);
        }
    }

    [Fact]
    public void Work_that_is_done_leaves_the_list_of_own_requests()
    {
        Structure farm = game.Home().structures[0];
        // The structure and the request know each other only by this id; without it the request
        // would belong to no work.
        farm.HelpRequestId = 1;
        alliance.helpRequests.Add(Ask(1, "structure", player: game.Player.UniqueId));
        game.Show<AllianceMyAssistsRequestPanel>();
        game.Run(0.5f);
        Assert.False(game.IsShown("noRequestsNote"));
        farm.ClearAllianceHelpRequest();
        game.Run(0.2f);
        // The row says first why it goes and is removed only some time later, so the test looks
        // twice.
        Assert.Equal("No longer needed", game.Text("completeText"));
        game.Run(3);
        Assert.True(game.IsShown("noRequestsNote"));
    }

    [Fact]
    public void Own_requests_tell_who_has_helped_until_they_are_complete()
    {
        AllianceHelpRequest items = Ask(2, "item", Ceramics, player: game.Player.UniqueId, limit: 20, helpers: [7]);
        // Items are counted by how many were given, 12 of 20 from one helper, while other requests
        // count the helpers themselves.
        items.helpers[0].Quantity = 12;
        AllianceHelpRequest healing = Ask(1, "production_queue", "hospital", player: game.Player.UniqueId, limit: 2);
        alliance.helpRequests.AddRange([healing, items]);
        // The same button that opens the requests of allies leads to the player's own when there
        // are no others to help.
        game.Click("allianceHelpPanel/helpButton");
        game.Run(0.5f);
        Assert.Equal(("0/2", "12/20"), (game.Text("assistNumber"), game.Text("ComponentMyAssistsRequestPanel[2]/assistNumber")));
        game.Click("checkHelpersButton");
        Assert.Equal("----", game.Text("helpersText"));

        // A name with markup has to be shown as it is written, in the open list of helpers too.
        healing.helpers.Add(new AllianceHelp(7, "Mira <b>", 0, 1));
        CorePlayerEvents.FireAllianceEvent(new AllianceEventArgs(alliance, AllianceEventType.HelpResponseReceived));
        game.Run(0.2f);
        Assert.Equal(("1/2", Label.Escape("Mira <b>")), (game.Text("assistNumber"), game.Text("helpersText")));

        healing.helpers.Add(new AllianceHelp(8, "Joel", 0, 1));
        CorePlayerEvents.FireAllianceEvent(new AllianceEventArgs(alliance, AllianceEventType.HelpResponseReceived));
        game.Run(3);
        // The second helper makes 2/2, so the healing request leaves and the items move up to the
        // first row.
        Assert.Equal("12/20", game.Text("assistNumber"));
    }

    [Fact]
    public void Caches_open_once_and_show_what_was_in_them()
    {
        long now = game.Session.Now;
        // The first cache is more than two days old and has run out; only the other two count, as
        // 1 and 3, which gives the 4 expected below.
        game.Player.caches.AddRange([Share("basic_alliance_cache", now - 200_000),
            Share("silver_alliance_cache", now - 300), Share("gold_alliance_cache", now - 100, 3)]);
        game.Show<AllianceCachesPanel>();
        game.Run(0.5f);
        Assert.Equal(["/alliance/load?fields[]=cache_xp"], game.Server.Sent);
        game.Server.Reply("""{"result": {"cache_xp": 2500}}""");
        game.Run(0.2f);
        Assert.Equal(("Gold Cache x 3", "Collect 4", "4"),
            (game.Text("cacheNameText"), game.Text("collectButtonText"), game.Text("AllianceCachesPanel/cacheBadge")));

        game.Click("AllianceCachePanel/collectButton");
        // The button is gone after the first press, so a second click finds nothing to press and
        // throws.
        Assert.Throws<InvalidOperationException>(() => game.Click("AllianceCachePanel/collectButton"));
        // The id is the place in the player's list, counted from zero: the gold caches are third.
        // A whole stack is claimed with one request.
        Assert.Equal(["/cache/claim?cache_id=2&quantity=3"], game.Server.Sent);
        game.Run(1);
        Assert.True(game.IsShown("loadingSwirl"));
        long food = game.Player.CurrencySet.Quantity("currency4");
        game.Server.Reply(
            """{"rewards": [{"subtype": "gold_alliance_cache_1", "quantity": 1}, {"subtype": "gold_alliance_cache_1", "quantity": 1}]}""");
        game.Run(0.5f);
        Assert.False(game.IsShown("loadingSwirl"));
        // Two equal rewards in the reply are put together in one row.
        Assert.Single(game.Find("rewardList").Transform.Children);
        Assert.Equal(food, game.Player.CurrencySet.Quantity("currency4"));
        // Those that are too old go with the first answer.
        Assert.Equal(["/player/dismiss_caches"], game.Server.Sent);
        // The gold caches were claimed and the oldest one dismissed, so only the silver one is
        // left.
        Assert.Equal("silver_alliance_cache", Assert.Single(game.Player.caches).subtype);

        // Nobody opens more than they have.
        Assert.False(new AllianceClaimCachesTaskSLV(2).Execute());
        // One cache is left, so a claim for two is turned down before anything is sent, and a
        // claim for one goes through.
        Assert.True(new AllianceClaimCachesTaskSLV(1).Execute());
    }

    [Theory]
    [InlineData(2, "Several allies")]
    [InlineData(1, "An ally")]
    public void What_is_left_of_the_caches_of_several_allies_names_none_of_them(int left, string expected)
    {
        Cache stack = Share("silver_alliance_cache", game.Session.Now, left);
        stack.SourcePlayerName = "";
        game.Player.caches.Add(stack);
        game.Show<AllianceCachesPanel>();
        game.Run(0.5f);
        // Only the quantity differs between the two cases, so it alone decides between several
        // allies and one.
        Assert.Equal(expected, game.Text("sourcePlayerNameText"));
    }

    [Fact]
    public void A_cache_that_runs_out_before_the_players_eyes_is_not_counted_any_more()
    {
        Cache last = Share("silver_alliance_cache", game.Session.Now);
        // Moves the time of creation back until the cache has two seconds left.
        last.CreatedTime -= last.Duration - 2;
        game.Player.caches.Add(last);
        game.Show<AllianceCachesPanel>();
        game.Run(0.5f);
        Assert.Equal("Collect 1", game.Text("collectButtonText"));
        // Only the clock goes on here; the window has had no frame in which to notice, so the task
        // itself has to check the time.
        game.Session.Wait(2);
        // Its button is there for up to a second more.
        Assert.False(new AllianceCacheTask(last, 0, 1).Execute());
        game.Run(1.5f);
        Assert.Equal("Collect 0", game.Text("collectButtonText"));
        Assert.True(game.IsShown("dismissButton"));
    }

    [Fact]
    public void Credits_buy_what_the_alliance_store_has_for_them()
    {
        game.Player.CurrencySet.SetCurrency("currency8", 1200, RewardSource.Unknown);
        game.Show<AllianceStoreCategoryPanel>();
        game.Run(0.5f);
        game.Click("AllianceStoreCategoryPanel/speedUpsButton");
        game.Run(0.5f);
        Assert.Equal("1,200", game.Text("allianceCurrency"));
        List<ScrollElementShopExpanded> rows = [];
        game.Find("AllianceStorePanel/scrollView").GetAll(rows);
        // Goods that cannot be bought with credits must not be listed at all.
        Assert.All(rows, row => Assert.True(row.GetItem()!.CanPurchaseWith("currency8")));

        game.Click("AllianceStorePanel/buyButton");
        game.Run(0.5f);
        game.Click("MultipleBuyItemPanel/maxButton");
        game.Click("MultipleBuyItemPanel/buyButton");
        // A piece costs 500, so 1200 credits pay for two at most and leave the 200 expected below.
        Assert.Equal("/player/buy?item_subtype=boost_3m&quantity=2&itemcosts_id=1", Assert.Single(game.Server.Sent));
        game.Run(0.5f);
        Assert.Equal("200", game.Text("allianceCurrency"));
    }

    [Fact]
    public void Nobody_is_removed_before_the_player_has_ticked_that_they_mean_it()
    {
        AskAboutMember();
        game.Click("kickButton");
        game.Run(0.5f);
        Assert.True(game.IsShown("NotificationBox"));
        Assert.Empty(game.Server.Sent);
        // Closes the message and leaves the question about the member open, where the box is then
        // ticked.
        ActivityManager.Back(false);
        game.Run(0.5f);

        game.Click("checkbox");
        game.Click("kickButton");
        game.Click("kickButton");
        // The first press without a tick sent nothing, and two presses with it send one request.
        Assert.Equal(["/alliance/kick?target_uid=8"], game.Server.Sent);
        game.Server.Reply();
        game.Run(0.5f);
        Assert.False(ActivityManager.HasActivity());
    }

    [Fact]
    public void Nobody_is_asked_again_about_a_member_whom_another_officer_has_just_removed()
    {
        AskAboutMember();
        game.Click("checkbox");
        game.Click("kickButton");
        // The news that the member is gone arrives while the player's own request is still under
        // way, and the refusal follows after it. The refusal must not bring the question back.
        CorePlayerEvents.FireAllianceEvent(new AlliancePlayerSourceTargetUidEventArgs(alliance, AllianceEventType.MemberKicked, 8, 7));
        game.Run(0.2f);
        game.Server.Refuse(Error.LookupNotFound);
        game.Run(0.5f);
        Assert.False(game.IsShown("AllianceKickConfirmationPanel"));
    }

    [Fact]
    public void Whoever_opens_caches_is_not_kept_waiting_and_still_reads_what_was_in_them()
    {
        game.Player.caches.Add(Share("silver_alliance_cache", game.Session.Now));
        game.Show<AllianceCachesPanel>();
        game.Run(0.5f);
        // Leaves the claim as the only request that waits for a reply.
        game.Server.RefuseAll();
        game.Click("cacheCollectAllButton");
        game.Run(4);
        Assert.True(game.IsShown("AllianceCacheRewardsPanel/loadingSwirl"));
        // After six seconds in all the window gives up waiting and closes, but the claim goes on
        // and its answer can still come.
        game.Run(2);
        Assert.False(game.IsShown("AllianceCacheRewardsPanel"));
        Assert.True(game.IsShown("AllianceCachesPanel"));

        ActivityManager.Close(false);
        game.Step();
        // The windows are closed by now, so the late answer has to be told by a toast.
        game.Server.Reply(
            """{ "results": [{ "cache_subtype": "silver_alliance_cache", "cache_quantity": 1, "reward": [{ "subtype": "spin_low_1", "quantity": 2 }] }] }""");
        game.Run(0.5f);
        Assert.Equal("From the caches of your allies", game.Text("toastAreaPanel/titleText"));
    }

    [Fact]
    public void Whoever_opens_the_next_cache_before_the_first_answer_sees_what_was_in_both()
    {
        game.Player.caches.AddRange([Share("silver_alliance_cache", game.Session.Now), Share("gold_alliance_cache", game.Session.Now)]);
        game.Show<AllianceCachesPanel>();
        game.Run(0.5f);
        game.Server.RefuseAll();
        for (int cache = 0; cache < 2; cache++)
        {
            game.Click("AllianceCachePanel/collectButton");
            game.Run(0.5f);
            // Only the first wait is closed by hand, to reach the next cache; the second stays
            // open to show the rewards.
            if (cache == 0)
                game.Click("AllianceCacheRewardsPanel/loadingSwirl/CloseButton");
            game.Run(0.5f);
        }

        game.Server.Reply("""{"rewards": [{"subtype": "gold_alliance_cache_1", "quantity": 1}]}""");
        game.Server.Reply("""{"rewards": [{"subtype": "spin_low_1", "quantity": 1}]}""");
        game.Run(0.5f);
        // Both answers came after the second claim, and the later one must add to the first
        // instead of taking its place.
        Assert.Equal(2, game.Find("rewardList").Transform.Children.Count);

        // What was seen does not come again.
        game.Click("AllianceCacheRewardsPanel/okayButton");
        game.Run(0.5f);
        // An empty result adds nothing, so any row seen afterwards would have been kept from
        // before the button was pressed.
        UIController.Window<AllianceCacheRewardsPanel>()!.SetRewards(new CacheCollectResult([], []));
        game.Run(0.1f);
        Assert.Empty(game.Find("rewardList").Transform.Children);
    }

    /// <summary>
    /// Makes a cache from its mold, sent by Mira. The time is in seconds of the session's clock and
    /// decides whether the cache has run out.
    /// </summary>
    private static Cache Share(string subtype, long time, int quantity = 1)
    {
        var cache = (Cache)MoldManager.Get()!.GetMold<CacheMold>(subtype)!;
        (cache.Quantity, cache.CreatedTime, cache.SourcePlayerName) = (quantity, time, "Mira");
        return cache;
    }

    /// <summary>
    /// Makes a request by ally 7 for the barracks unless told otherwise. Each id in helpers becomes
    /// one helper who has given 1; null means that nobody has helped yet.
    /// </summary>
    private static AllianceHelpRequest Ask(
        long id, string kind, string target = "barracks", long player = 7, int level = 0, int limit = 10, long[]? helpers = null)
    {
        var asked = (AllianceHelpRequest)new AllianceHelpRequestMold { id = id, subtype = kind,
            target_subtype = target, player = player, level = level, limit = limit };
        asked.helpers.AddRange((helpers ?? []).Select(one => new AllianceHelp(one, "Somebody", 0, 1)));
        return asked;
    }

    /// <summary>A leader is about to remove somebody.</summary>
    private void AskAboutMember()
    {
        // The player is already in this alliance as the tests begin and joins again only to get
        // the rank of leader.
        game.Player.JoinAlliance(alliance, "leader");
        var member = (Player)new PlayerMold { uid = 8, name = "Odalys" };
        member.JoinAlliance(alliance, "recruit");
        PlayerWindows.Open(PlayerWindows.Kick, member, PanelType.Popup, animate: false);
        game.Run(0.5f);
    }

    /// <summary>
    /// Reads the ids from the rows on the screen and not from the alliance, so a row that is still
    /// on its way out counts until it is removed.
    /// </summary>
    private List<long> Listed()
    {
        List<AbstractComponentAllianceAssist> rows = [];
        game.Find("assistAllianceScrollView").GetAll(rows);
        return [.. rows.Select(one => one.Assist.Id)];
    }
}
