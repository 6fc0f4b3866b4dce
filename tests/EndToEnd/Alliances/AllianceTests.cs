/*
 * Plays one game inside the test process and a second one by text deeds, both on the same server,
 * and checks that what one player does reaches the other. The own game acts in two ways: tasks
 * given to game.Do skip the windows, while own.Do clicks and reads them as a player would. Since
 * news travels through the server, expectations about the other side mostly wait in game.Until.
 * AgreeWith compares the two games, and AssertInStep closes most tests. InitializeAsync prepares a
 * player rich enough for all of this, and tests start the second game themselves when they need
 * it.
 */
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>Two players in their own games, one server, one alliance.</summary>
public sealed class AllianceTests : PlayedTests
{
    private const string Infantry = "tier_1_light_infantry";

    private AllyDeeds own = null!;

    /// <summary>
    /// Looked up at each use, so a test that restarts the game does not hold on to a structure from
    /// before.
    /// </summary>
    private static Structure Barracks => Player.GetHome()!.GetStructureByBuildingSubtype("barracks")!;

    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
        game.Prepare(player =>
        {
            // The headquarters must come after this loop, which would set them back to 5. They end
            // one level above the barracks that the tests upgrade.
            player.GetHome()!.structures.ForEach(one => one.Level = 5);
            player.GetHome()!.GetStructureByBuildingSubtype("headquarters")!.Level = 6;
            foreach (string currency in new[] { "currency1", "currency3", "currency4", "currency5", "currency6" })
                player.CurrencySet.SetCurrency(currency, 100_000_000, RewardSource.Unknown);
            // Used up by the test that renames the alliance while the other player has its window
            // open.
            player.Inventory.AddItem(SharedItemDefines.AllianceRenameItem, 1, ignoreMax: true);
            // Who can't change it is not asked for a better name in the middle of a test.
            player.Inventory.TakeAllItems(SharedItemDefines.PlayerRenameItem);
            // These 500 are there for the test that heals troops with an ally's help; without them
            // its hospital would have nothing to do.
            player.GetHome()!.AddDeadUnits([Unit.Create(Infantry, player.UniqueId, 500)!]);
        });
        own = new AllyDeeds(game);
        own.Do("settle");
    }

    [Fact]
    public void Two_players_share_an_alliance_from_its_founding_to_their_parting()
    {
        StartOther();
        long ally = ShareAlliance();

        game.Do(new UpgradeStructureTask(Barracks));
        // Read before anybody can help. With 600 seconds left here, the wait below ends once fewer
        // than 570 remain.
        long left = Barracks.GetUpgradeTimeRemaining();
        game.Do(new RequestHelpTask(Barracks));
        own.AgreeWith(other);
        other.Do("help");
        game.Until(() => Barracks.GetUpgradeTimeRemaining() < left - 30);
        game.AssertInStep();
        own.AgreeWith(other);

        own.Do("say", "Thank you");
        game.Until(() => other.Do("heard") == "Thank you");
        other.Do("say", "Any time");
        game.Until(() => own.Do("heard") == "Any time");

        game.Do(new AllianceEditMotdTask("Meet at dawn", isPushed: false));
        game.Do(new AllianceEditMemberTaskSLV(AllianceMemberActionType.Promote, Member(ally)));
        // One promotion takes a plain member to veteran.
        Assert.Equal("veteran", Member(ally).AllianceRank?.subtype);
        own.AgreeWith(other);
        game.Do(new AllianceEditMemberTaskSLV(AllianceMemberActionType.Kick, Member(ally)));
        // The kick is done in the own game, so the other has to hear of it from the server before
        // the next message is sent.
        game.Until(() => other.Do("alliance") == "none");
        own.Do("say", "Alone again");
        // Still the last message from before the parting: what was said after the kick must not
        // reach somebody outside the alliance.
        Assert.Equal("Thank you", other.Do("heard"));
        Assert.Equal(1, Player.NetworkAlliance!.NetworkMemberCount);
    }

    [Fact]
    public void Founding_inviting_and_joining_by_hand_show_on_both_screens()
    {
        StartOther();
        own.Do("click", "allianceHUDPanel/hudButton");
        own.Do("click", "AllianceRecommendedPanel/createButton");
        own.Do("click", "allianceNameInput");
        // Typing goes to the field that was clicked last, so each click on an input must stand
        // right before its text.
        game.Type("Salt Road");
        own.Do("click", "allianceTagInput");
        // Typed in small letters on purpose; the assertion below expects the tag as SRD.
        game.Type("srd");
        // The third emblem gives icon 2 below, as places in a path count from one and icons from
        // zero.
        own.Do("click", "EmblemElement[3]/emblemButton");
        // The button can only be clicked once it is enabled, which need not be the case right
        // after the last entry.
        game.Until(() => game.IsEnabled("AllianceCreatePanel/createButton"));
        own.Do("click", "AllianceCreatePanel/createButton");
        game.Until(() => own.Do("see", "allianceNumMembers") == "1/50");
        Assert.Equal(("Salt Road [SRD]", 2), (own.Do("see", "allianceName"), Player.NetworkAlliance!.Icon));

        // The task wants a Player and not a uid, so Find first waits until the own game has loaded
        // the other one.
        game.Do(new AllianceInviteTask(Find(long.Parse(other.Do("uid"))), Player.NetworkAlliance));
        other.Do("click", "acceptButton");
        game.Until(() => own.Do("see", "allianceNumMembers") == "2/50");
        other.Do("click", "allianceHUDPanel/hudButton");
        game.Until(() => other.Do("see", "allianceNumMembers") == "2/50");
        Assert.Equal("Salt Road [SRD]", other.Do("see", "allianceName"));
        game.AssertInStep();
    }

    [Fact]
    public void What_one_does_in_an_alliance_shows_in_the_windows_that_the_other_has_open()
    {
        StartOther();
        // Founded by a task, since the windows for founding are not what is tested here.
        // InviteOnly makes the other player apply instead of joining at once.
        game.Do(new AllianceCreateTask("SRD", "Salt Road", AllianceStatus.InviteOnly, 2));
        string alliance = Player.GetAllianceUid().ToString();
        long ally = long.Parse(other.Do("uid"));
        own.Do("click", "allianceHUDPanel/hudButton");
        own.Do("click", "applicationsButton");
        other.Do("visit", alliance);
        other.Do("click", "applyButton");
        own.Do("click", "inviteButton");
        // The list must be empty again before the second application. Otherwise the next click on
        // the invite button could meet the old entry.
        game.Until(() => own.Do("see", "nobodyNote").Length > 0);
        // Whoever thinks again can ask again, in the window that they have open.
        other.Do("click", "declineButton");
        other.Do("click", "applyButton");
        own.Do("click", "inviteButton");
        other.Do("click", "acceptButton");
        // Both sides must know of the joining: the own game by its member count, the other by
        // having an alliance.
        game.Until(() => Player.NetworkAlliance!.NetworkMemberCount == 2 && other.Do("alliance") != "none");

        other.Do("visit", alliance);
        // The second row belongs to the player who has just joined; the founder stands in the
        // first. The window stays open from here, so each later change has to appear in it without
        // another visit.
        game.Until(() => other.Do("see", "AllianceInformationPanel/playerRank[2]") == "Member");
        game.Do(new AllianceEditMemberTaskSLV(AllianceMemberActionType.Promote, Member(ally)));
        game.Until(() => other.Do("see", "AllianceInformationPanel/playerRank[2]") == "Veteran");
        game.Do(new UseAllianceRenameTask(Player.NetworkAlliance, SharedItemDefines.AllianceRenameItem, "Salt Way", "SWY"));
        game.Until(() => other.Do("see", "AllianceInformationPanel/allianceName") == "Salt Way [SWY]");
        own.Do("say", "Well done");
        game.Until(() => other.Do("heard") == "Well done");
        game.Do(new AllianceEditMemberTaskSLV(AllianceMemberActionType.Kick, Member(ally)));
        // An empty answer means that nothing of that name is shown, so the window about the
        // alliance must have closed for the player sent away.
        game.Until(() => other.Do("see", "AllianceInformationPanel/allianceName").Length == 0);
        game.Until(() => Player.NetworkAlliance!.NetworkMemberCount == 1);

        // Whoever looks at an alliance while its last member goes cannot join it any more, and reads why.
        other.Do("visit", alliance);
        // The button has to be on the screen before the last member goes, or the click would not
        // come from an outdated window.
        game.Until(() => other.Do("see", "applyButton").Length > 0);
        own.Do("leave");
        other.Do("click", "applyButton");
        game.Until(() => other.Do("see", "FrameNote").Contains("alliance", StringComparison.Ordinal));
    }

    [Fact]
    public void Whoever_stays_behind_leads_and_hears_of_it_in_the_open_window()
    {
        StartOther();
        game.Do(new AllianceCreateTask("SRD", "Salt Road", AllianceStatus.InviteOnly, 2));
        string alliance = Player.GetAllianceUid().ToString();
        game.Do(new AllianceInviteTask(Find(long.Parse(other.Do("uid"))), Player.NetworkAlliance));
        other.Do("click", "acceptButton");
        game.Until(() => other.Do("alliance") != "none");
        other.Do("visit", alliance);
        // A path without a number means the first row. It shows the founder now and must show the
        // second player after the founder has left.
        game.Until(() => other.Do("see", "AllianceInformationPanel/playerRank") == "Leader");

        // Whose card is open while they leave, is an ally there no more either.
        other.Do("click", "AllianceInformationPanel/openMenuButton");
        // The menu of the first row opens the card of the own player, whose alliance it names
        // until they leave.
        game.Until(() => other.Do("see", "PlayerProfileCompact/allianceTagLabel") == "(SRD) Salt Road");
        own.Listen();
        own.Do("leave");
        game.Until(() => other.Do("see", "PlayerProfileCompact/allianceTagLabel") == "No alliance");
        other.Do("click", "PlayerProfileCompact/closeButton");
        game.Until(() => other.Do("see", "AllianceInformationPanel/allianceNumMembers") == "1/50");
        Assert.Equal("Leader", other.Do("see", "AllianceInformationPanel/playerRank"));
        // Cuts the entry about the new leader out of the alliance's text: what follows the last
        // "leader", up to the next "leave". From «"leader" A "leave" B» only A remains. It must
        // name the player who went.
        string handover = other.Do("alliance").Split("\"leader\"")[^1].Split("\"leave\"")[0];
        Assert.Contains($"\"player_uid\",\"value\":\"{Player.UniqueId}\"", handover, StringComparison.Ordinal);
        // The roles are now exchanged: the founder applies from outside, and the second player
        // answers as leader.
        own.Do("visit", alliance);
        own.Do("click", "applyButton");
        other.Do("click", "applicationsButton");
        other.Do("click", "inviteButton");
        own.Do("click", "acceptButton");
        game.Until(() => other.Do("see", "AllianceInformationPanel/allianceNumMembers") == "2/50");
        own.Do("say", "Back again");
        game.Until(() => other.Do("heard") == "Back again");
        game.AssertInStep();
    }

    [Fact]
    public void Whoever_is_sent_away_while_reading_the_alliances_chat_comes_to_that_of_the_region()
    {
        StartOther();
        long ally = ShareAlliance();
        // The second player must lead to be able to send the founder away. The comparison below
        // makes sure that both know it before the chat is opened.
        game.Do(new AllianceEditMemberTaskSLV(AllianceMemberActionType.AssignLeader, Member(ally)));
        Assert.Equal("leader", Member(ally).AllianceRank?.subtype);
        own.AgreeWith(other);

        own.Do("click", "unfoldButton");
        own.Do("click", "chatPanelExpanded/allianceButton");
        other.Do("say", "You talk too much");
        // Once this has arrived, the alliance's chat is known to hold something, which gives the
        // check for an empty chat its meaning.
        game.Until(() => own.Do("heard") == "You talk too much");
        other.Do("kick", Player.UniqueId.ToString());
        // The notice about being sent away lies over the game and has to be closed before the chat
        // can be unfolded again.
        own.Do("click", "NotificationBoxButton");
        own.Do("click", "unfoldButton");
        // Only this step waits. Once the chat of the region is shown, the rest of the change must
        // be complete, and the checks below look just once.
        game.Until(() => game.IsShown("realmChatPanel"));
        Assert.False(Player.HasAlliance());
        Assert.False(game.IsShown("allianceChatPanel"));
        Assert.Empty(ChatManager.Get()!.AllianceChannel!.chat);
        Assert.False(ChatUtils.Panel!.chatPanelExpanded.roomButtonPanel.Find(ChatRoomType.Alliance).IsSelectable);
        // Goes to the chat of the region, which both still share, while "say" speaks to the
        // alliance.
        own.Do("shout", "Is anybody there?");
        game.Until(() => other.Do("heard") == "Is anybody there?");
        game.AssertInStep();
    }

    [Fact]
    public void Whoever_is_sent_away_gets_what_they_have_won_with_the_alliance_and_not_collected()
    {
        // The player is alone until the challenge has ended, and the second game starts only after
        // the jump in time. It therefore never has to be moved forward itself.
        game.Do(new AllianceCreateTask("SRD", "Salt Road", AllianceStatus.InviteOnly, 2));
        Challenge power = Player.NetworkChallenges!.activeChallenges.Find(one => one.subtype == "challenge_alliance_gain_power_event")!;
        // Far more points than needed, so that a prize is certain to be waiting.
        game.Prepare(player => player.GetChallengeContribution(power.UniqueId)!.AddPoints(100_000_000));
        // Closes the game until a minute after the end. If the challenge ends at 5000 and it is
        // 2000 now, the game sleeps 3060 seconds and wakes at 5060.
        game.Restart(seconds: power.EndTime - TimerManager.GetServerTimeSeconds() + 60);
        game.EnterCity();
        StartOther();
        long ally = long.Parse(other.Do("uid"));
        game.Do(new AllianceInviteTask(Find(ally), Player.NetworkAlliance));
        other.Do("join", Player.GetAllianceUid().ToString());
        // Member reads from this same container and does not check for a missing player, so the
        // list must have both before the leadership is handed over.
        game.Until(() => SharedAllianceUtils.GetAllianceContainer(Player.GetAllianceUid())!.LookupMembers()?.Count == 2);
        game.Do(new AllianceEditMemberTaskSLV(AllianceMemberActionType.AssignLeader, Member(ally)));
        own.AgreeWith(other);
        // The prize must still be open here, or the kick would have nothing left to pay out.
        Assert.True(SharedChallengeUtils.CanClaim(Player.NetworkChallenges!.GetChallenge(power.UniqueId)).HasClaim());
        // Both balances are taken right before the kick, so that the differences below come from
        // the prize alone.
        long shards = Player.CurrencySet.Quantity("currency1");
        long season = CountSeasonPoints();

        other.Do("kick", Player.UniqueId.ToString());
        game.Until(() => !Player.HasAlliance());
        var parser = new NotificationParser();
        // Single also fails on a second notification, so the prize must be announced exactly once.
        Reward came = Assert.Single(Player.notifications.Select(parser.Create).OfType<EventRewardsNotification>()).reward!;
        // Added up, because a reward may list the same currency in more than one entry.
        long promised = came.currencies.Where(one => one.subtype == "currency1").Sum(one => one.Quantity);
        Assert.True(promised > 0);
        // An exact comparison: a prize that was promised but not paid, or paid twice, fails here.
        Assert.Equal(shards + promised, Player.CurrencySet.Quantity("currency1"));
        Assert.True(came.battlePassPoints > 0);
        Assert.Equal(season + came.battlePassPoints, CountSeasonPoints());
        game.AssertInStep();

        static long CountSeasonPoints() => Player.battlePassContrib.Sum(one => one.Points);
    }

    [Fact]
    public void One_asks_for_help_and_the_other_gives_it_with_a_click()
    {
        StartOther();
        game.Do(new AllianceCreateTask("SRD", "Salt Road", AllianceStatus.InviteOnly, 2));
        game.Do(new AllianceInviteTask(Find(long.Parse(other.Do("uid"))), Player.NetworkAlliance));
        other.Do("click", "acceptButton");
        game.Until(() => Player.NetworkAlliance!.NetworkMemberCount == 2);
        game.Do(new UpgradeStructureTask(Barracks));
        long left = Barracks.GetUpgradeTimeRemaining();
        game.Do(new RequestHelpTask(Barracks));

        game.Until(() => other.Do("see", "allianceAssistNotification") == "1");
        other.Do("click", "allianceHelpPanel/helpButton");
        // InitializeAsync took all rename items away, so one has to be bought before the name can
        // change.
        game.Do(new BuyItemTask(SharedItemDefines.PlayerRenameItem, 0, ActionLocation.PlayerProfile, ActionType.Buy));
        game.Do(new PlayerRenameTask("Mira Vale", ActionLocation.PlayerProfile));
        // The other player already has the request open, and the new name must appear there
        // without opening it again.
        game.Until(() => other.Do("see", "ComponentAllianceAssistPanel/sourcePlayerNameText") == "Mira Vale");
        other.Do("click", "assistButton");
        game.Until(() => Barracks.GetUpgradeTimeRemaining() < left - 30);
        game.Until(() => game.IsShown("toastAreaPanel")
            && game.Text("toastAreaPanel/titleText").Contains("is helping you", StringComparison.Ordinal));
        // Once helped, the request no longer counts for the helper, and the number on the button
        // goes away.
        game.Until(() => other.Do("see", "allianceAssistNotification").Length == 0);
        game.AssertInStep();
    }

    /// <summary>The last alliance has helped with it. The button that asks for help stands where the work can be sped up.</summary>
    [Fact]
    public void Whoever_gets_no_more_help_with_an_upgrade_can_speed_it_up()
    {
        game.Do(new AllianceCreateTask("SRD", "Salt Road", AllianceStatus.InviteOnly, 2));
        game.Do(new UpgradeStructureTask(Barracks));
        long uid = Player.UniqueId;
        // Notes 50 helps on the server alone. The running game is not told, which is the state
        // this test needs.
        game.Server.Change(store => game.Server.World.Visit(store, uid, player =>
        {
            for (int i = 0; i < 50; i++)
                HelpsTaken.Note(store, player, player.GetHome()!.GetStructureByBuildingSubtype("barracks")!);
        }));
        // The game does not know yet that the help is used up, so its last button still asks for
        // more.
        Assert.Equal(SlotButtonType.RequestHelp, SlotActions.GetAvailableButtons(Barracks)[^1]);
        // The refusal is how the game learns of the limit; from then on it offers to speed the
        // work up.
        Assert.Equal(Error.AllianceJoinFloodLimit, game.Refuse(new RequestHelpTask(Barracks)));
        Assert.Equal(SlotButtonType.Speedup, SlotActions.GetAvailableButtons(Barracks)[^1]);
        game.Restart();
        game.EnterCity();
        // After a restart the game must know this from what it loads, without being refused again.
        Assert.Equal(SlotButtonType.Speedup, SlotActions.GetAvailableButtons(Barracks)[^1]);
        game.AssertInStep();
    }

    [Fact]
    public void Whoever_asks_for_items_gets_as_many_as_an_ally_has_chosen_to_send()
    {
        const string item = "crafting_steel";
        // Not started through StartOther, because the items have to be put on the server first.
        // The restart then makes the second game load them before it settles.
        other = new SecondGame(game.Server.Address);
        long uid = long.Parse(other.Do("uid"));
        game.Server.Change(store => game.Server.World.Visit(store, uid, player => player.Inventory.AddItem(item, 5, ignoreMax: true)));
        other.Do("restart");
        other.Do("settle");
        game.Do(new AllianceCreateTask("SRD", "Salt Road", AllianceStatus.InviteOnly, 2));
        game.Do(new AllianceInviteTask(Find(uid), Player.NetworkAlliance));
        other.Do("click", "acceptButton");
        game.Until(() => Player.NetworkAlliance!.NetworkMemberCount == 2);
        int before = Player.Inventory.Quantity(item);
        game.Do(new RequestItemHelpTaskSLV(item));

        game.Until(() => other.Do("see", "allianceAssistNotification") == "1");
        other.Do("click", "allianceHelpPanel/helpButton");
        other.Do("click", "ComponentAllianceAssistDonateItemPanel/sendButton");
        // The amount begins at one, so a single click makes it two. The ally has five and keeps
        // three.
        other.Do("click", "AllianceAssistAlliesPanel/plusButton");
        other.Do("click", "AllianceAssistAlliesPanel/SendButton");
        game.Until(() => Player.Inventory.Quantity(item) == before + 2);
        game.AssertInStep();
    }

    [Fact]
    public void Whoever_plays_alone_gets_company_and_help()
    {
        game.Do(new AllianceCreateTask("SRD", "Salt Road", AllianceStatus.Open, 2));
        // An open alliance lets neighbours in without an invitation, but they need some time to
        // come.
        game.Wait(60);
        game.Until(() => Player.NetworkAlliance!.NetworkMemberCount == 2);

        Structure bay = Player.GetHome()!.GetStructureByBuildingSubtype("medicalbay")!;
        ProductionQueue beds = Player.GetHome()!.GetProductionQueue("hospital")!;
        game.Do(new UpgradeStructureTask(Barracks));
        // Takes as many as the bay holds, so that one order covers them all.
        Unit wounded = Unit.Create(Infantry, Player.UniqueId, bay.GetTotalUnitCount())!;
        game.Do(new HealUnitTask(bay, [wounded]));
        game.Do(new RequestHelpTask(Barracks));
        game.Do(new RequestHelpTask(beds));
        (long barracks, long hospital) = (Barracks.GetUpgradeTimeRemaining(), beds.GetRemainingProductionTime());
        game.Wait(30);
        // The neighbour may ask for something, too.
        AllianceHelpRequest[] asked = Player.NetworkAlliance!.helpRequests.FindAll(one => one.Player == Player.UniqueId).ToArray();
        // TrueForAll also holds for an empty array, which is why the number of requests is checked
        // as well below.
        game.Until(() => Array.TrueForAll(asked, one => one.helpers.Count == 1));
        // More than a minute must be gone, while the wait above accounts for only 30 seconds. From
        // 600 seconds, waiting alone would leave 570, and the test wants fewer than 540.
        Assert.True(Barracks.GetUpgradeTimeRemaining() < barracks - 60);
        Assert.True(beds.GetRemainingProductionTime() < hospital - 60, $"{hospital} seconds, then {beds.GetRemainingProductionTime()}");
        Assert.Equal(2, asked.Length);

        game.Wait(120);
        // The neighbour now has a request of their own, which the player could help with.
        game.Until(() => AllianceAssistsPanel.GetHelpableCount(assistAll: true) == 1);
        game.AssertInStep();
    }

    [Fact]
    public void What_was_read_of_the_alliances_log_is_read_on_another_device_too()
    {
        game.Do(new AllianceCreateTask("SRD", "Salt Road", AllianceStatus.Open, 2));
        game.Wait(60);
        game.Until(() => Player.GetNotificationUnreadCount(NotificationType.Alliance) > 0);
        // Opening the log is what marks its entries as read.
        ActivityManager.NewActivity(UIController.Window<AllianceLogPanel>()!, false);
        game.Until(() => Player.GetNotificationUnreadCount(NotificationType.Alliance) == 0);
        game.AssertInStep();

        // The other device knows who plays, and nothing else.
        game.Restart(meanwhile: () => Array.ForEach(Directory.GetFiles(game.DeviceFolder, "preferences.json*"), File.Delete));
        game.EnterCity();
        // Entries must still be there, or the zero below would only mean that the log is empty.
        Assert.NotEmpty(Player.NetworkAlliance!.notifications);
        Assert.Equal(0, Player.GetNotificationUnreadCount(NotificationType.Alliance));
        ActivityManager.NewActivity(UIController.Window<AllianceLogPanel>()!, false);
        // Waits for an entry to be drawn first. Before that, the mark for new entries would be
        // missing in any case.
        game.Until(() => game.IsShown("AllianceLogPanel/scrollView/info"));
        Assert.False(game.IsShown("AllianceLogPanel/scrollView/newIndicator"));
    }

    /// <summary>Founds an alliance into which the second player is invited, and returns who that is.</summary>
    private long ShareAlliance()
    {
        // InviteOnly keeps out the neighbours, who come into an open alliance by themselves, so
        // the two players stay alone.
        game.Do(new AllianceCreateTask("SRD", "Salt Road", AllianceStatus.InviteOnly, 2));
        own.Listen();
        long ally = long.Parse(other.Do("uid"));
        game.Do(new AllianceInviteTask(Find(ally), Player.NetworkAlliance));
        other.Do("join", Player.GetAllianceUid().ToString());
        own.AgreeWith(other);
        return ally;
    }

    private Player Find(long uid)
    {
        PlayerContainer container = Player.GetContainer(uid)!;
        // Lookup gives null until the player has been loaded, so Value may be used only after this
        // wait.
        game.Until(() => container.Player.Lookup() != null);
        return container.Player.Value!;
    }

    /// <summary>
    /// Read from the members cached for the own alliance at each call, so a rank is seen as it is
    /// now. The uid must belong to a loaded member, as nothing here checks for null.
    /// </summary>
    private static Player Member(long uid) => SharedAllianceUtils.GetAllianceContainer(Player.GetAllianceUid())!.GetCachedPlayer(uid)!;
}
