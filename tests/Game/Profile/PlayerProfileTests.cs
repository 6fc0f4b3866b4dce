/*
 * Follows the compact card and the full profile of a player through a fake server, from the lookup
 * to blocking, inviting, promoting and renaming. Open shows a card for a player of whom little is
 * known, which sends a lookup, and Answer replies with a document built on Mira. Replies go to the
 * oldest request that waits, so the order of Open, Answer and Refuse decides which card is filled.
 * Reading Server.Sent also empties it, and tests discard it before the step whose requests they
 * check. State of the player is changed first and the event is raised after it, since windows read
 * the state when they hear of the event.
 */
namespace Solvane.Game.Tests.Profile;

/// <summary>The card of a player, and what can be done from it.</summary>
public sealed class PlayerProfileTests : IDisposable
{
    /// <summary>
    /// Holds the fields without the outer braces, which Read and Answer add, so that tests can
    /// append more fields. The name contains markup to show that it is escaped.
    /// </summary>
    private const string Mira = """
        "uid": 7, "name": "Mira <b>", "power": 1234567, "player_icon": 2, "realm": 1, "home_realm": 1, "vip_points": 0,
        "counters": [{"subtype": "player_combat_victories", "quantity": 1200}, {"subtype": "npc_combat_victories", "quantity": 34}],
        "cities": [{"subtype": "home", "uid": 1, "x": 100, "y": 90, "structures": [{"subtype": "headquarters", "uid": 1, "level": 9}]}]
        """;

    private readonly TestGame game = NewCity.Open();

    public PlayerProfileTests()
    {
        // Puts the player in realm 1, where Mira is, so that tests about another region have to
        // change it.
        game.Player.realmUID.SetUniqueId(1);
        // Requests that came from opening the city would otherwise take the replies meant for the
        // lookups.
        game.Server.RefuseAll();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_card_fills_with_the_answer_for_its_own_player_only()
    {
        Open(7, "Mira <b>");
        Assert.True(game.IsShown("contentSpinner"));
        Assert.False(game.IsShown("contentContainer"));
        // The second card is opened while the lookup for the first still waits.
        Open(8, "Odalys");

        // This answers the older lookup, for uid 7. The card now belongs to uid 8 and must keep
        // its name and go on waiting.
        Answer(Mira);
        Assert.Equal(["/player/lookup?lookup_uid=7", "/player/lookup?lookup_uid=8"], game.Server.Sent);
        Assert.Equal("Odalys", game.Text("playerNameHeaderText"));
        Assert.True(game.IsShown("contentSpinner"));

        // Now the lookup for uid 8 is refused, so the card says that the player is missing instead
        // of waiting on.
        game.Server.Refuse(Error.LookupNotFound);
        game.Step(2);
        Assert.True(game.IsShown("missingNote"));
        Assert.False(game.IsShown("contentContainer"));

        // The answer that came while another card was open was kept, so the content is there at
        // once.
        Open(7, "Mira <b>");
        Assert.True(game.IsShown("contentContainer"));
        // The victories are added up from both counters: 1200 against players and 34 against
        // others make 1,234.
        Assert.Equal((Label.Escape("Mira <b>"), "1,234,567", "1,234"),
            (game.Text("playerNameHeaderText"), game.Text("powerText"), game.Text("combatWinsValue")));
        Assert.Contains(">9<", game.Text("hqLabel"), StringComparison.Ordinal);

        // They grow while the card is open. It stays readable meanwhile, though a newer list of members makes the session forget them.
        Answer(Mira);
        game.Session.GetPlayerCache().RemoveFromCache(7);
        game.Wait(60);
        // The event makes the card look at its player again although the cache has just dropped
        // them. The content must not give way to the spinner.
        SharedPlayerUtils.Raise(hub => hub.InvokeTitleEvent(new TitleEventArgs(TitleEventType.ChatGranted)));
        game.Step(2);
        Assert.True(game.IsShown("contentContainer"));
        Answer(Mira);
        // The later answer carries a greater power, and the card takes it over without being
        // opened again.
        Answer(Mira.Replace("1234567", "1300000", StringComparison.Ordinal));
        Assert.Equal("1,300,000", game.Text("powerText"));
    }

    [Fact]
    public void The_own_card_loses_its_glow_with_the_last_second_of_vip_time()
    {
        // The time ends 3 seconds from now, so two steps later the glow is still there.
        game.Player.SetVipExpireTime(game.Session.Now + 3);
        PlayerProfileCompact.Open(game.Player);
        game.Step(2);
        Assert.True(game.IsShown("vipGlow"));
        // Passes the end of the VIP time without raising an event, so the card has to notice it by
        // the clock.
        game.Wait(4);
        Assert.False(game.IsShown("vipGlow"));
    }

    [Fact]
    public void The_name_of_a_region_is_asked_for_again_after_a_refusal()
    {
        // A new controller knows no realm names yet, so the card has to ask for the name of realm
        // 1.
        game.Session.Realms = new RealmController();
        Open(7, "Mira <b>");
        Answer(Mira);
        // Refuses the request for the name. A refusal must not count as an answer, or the name
        // would stay unknown for good.
        game.Server.RefuseAll();
        Open(7, "Mira <b>");
        Answer(Mira);
        Assert.Contains("/realm/load?realm_uid=1", game.Server.Sent);
    }

    /// <summary>
    /// The same alliance on both sides gives 0, and an alliance of theirs that is not ours gives 1.
    /// If they have none, it is 2 when our rank may invite and 3 when it may not or we have no
    /// alliance either.
    /// </summary>
    [Theory]
    [InlineData(null, null, false, 3)]
    [InlineData(5, null, false, 1)]
    [InlineData(5, 5, false, 0)]
    [InlineData(null, 5, true, 2)]
    [InlineData(null, 5, false, 3)]
    public void The_relation_follows_from_the_alliances(int? theirs, int? ours, bool canInvite, int expected)
    {
        Player other = Read(Mira);
        if (theirs != null)
            other.allianceUID.SetUniqueId(theirs.Value);
        // The rank decides whether one may invite: a leader may, a recruit may not.
        if (ours != null)
            game.JoinAlliance(ours.Value, canInvite ? "leader" : "recruit");

        Assert.Equal((PlayerProfileType)expected, PlayerProfileBase.GetProfileType(other, game.Player));
        Assert.Equal(PlayerProfileType.Self, PlayerProfileBase.GetProfileType(game.Player, game.Player));
    }

    [Fact]
    public void An_ally_is_offered_marches_and_a_touch_tells_what_they_need()
    {
        // As long as it is being built, it sends nothing.
        game.Home().AddStructure((Structure)game.Session.Read<StructureMold>("""{ "subtype": "globalnetwork", "uid": 40, "level": 0 }"""));
        game.JoinAlliance(5, "officer");
        Open(7, "Mira <b>");
        Answer(Mira + """, "alliance": 5, "alliance_rank": {"subtype": "member"}""");

        // The buttons that the filter removes do not depend on the alliance. What remains must be
        // exactly these, in this order.
        Assert.Equal(["Trade", "Reinforce", "Block"], Buttons().Where(text => text is not ("Profile" or "Message" or "Report")));
        // Paths count from 1 while IndexOf counts from 0, hence the added one.
        game.Click("buttonRows/" + nameof(PlayerProfileCompactButton) + $"[{Buttons().IndexOf("Trade") + 1}]/button");
        // The network stands at level 0, so the touch names it as what is missing and no trade
        // begins.
        Assert.Contains("Global Network", game.Text("hint"), StringComparison.Ordinal);
        Assert.True(game.IsShown("allianceOptionsContainer"));

        _ = game.Server.Sent;
        game.Click("promoteButton");
        // One step up from member is veteran.
        Assert.Equal(["/alliance/promote?target_uid=7&rank_subtype=veteran"], game.Server.Sent);
        // The rank on the card changes with this reply, without a new lookup.
        game.Server.Reply();
        game.Step(2);
        Assert.Equal("Veteran", game.Text("allianceRankLabel"));
        // The next step would be officer, the player's own rank, which they cannot give. The
        // button looks disabled but still takes the click, so that it can say why.
        Assert.False(game.IsEnabled("promoteButton"));
        game.Click("promoteButton");
        Assert.StartsWith("The next rank is your own.", game.Text("noteText"), StringComparison.Ordinal);
    }

    [Fact]
    public void A_card_offers_what_the_ranks_allow_while_they_change()
    {
        game.JoinAlliance(5, "officer");
        Open(7, "Mira <b>");
        Answer(Mira + """, "alliance": 5, "alliance_rank": {"subtype": "member"}""");
        Assert.True(game.IsEnabled("promoteButton"));

        // Somebody else has promoted them.
        Player known = Read(Mira + """, "alliance": 5, "alliance_rank": {"subtype": "veteran"}""");
        // The event carries a player read anew with the higher rank, and the card must take the
        // rank from there.
        CorePlayerEvents.FireAllianceEvent(
            new AllianceMemberEventArgs(game.Player.NetworkAlliance, AllianceEventType.MemberPromote, known));
        game.Step(2);
        Assert.Equal(("Veteran", false), (game.Text("allianceRankLabel"), game.IsEnabled("promoteButton")));

        // The player falls to veteran, the same rank as Mira. Over an equal there is nothing to
        // decide, so the options disappear altogether.
        game.Player.AllianceRank = AllianceRank.Create("veteran");
        CorePlayerEvents.FireAllianceEvent(
            new AllianceMemberEventArgs(game.Player.NetworkAlliance, AllianceEventType.MemberDemote, game.Player));
        game.Step(2);
        Assert.False(game.IsShown("allianceOptionsContainer"));
    }

    [Fact]
    public void Whoever_is_sent_away_while_a_card_is_open_gives_no_more_ranks()
    {
        game.JoinAlliance(5, "leader");
        Open(7, "Mira <b>");
        Answer(Mira + """, "alliance": 5, "alliance_rank": {"subtype": "member"}""");
        Assert.True(game.IsShown("allianceOptionsContainer"));
        _ = game.Server.Sent;

        // Leaves first and tells it afterwards, because the card works out its options from the
        // player's alliance as it is when the event arrives.
        game.Player.ExitAlliance();
        CorePlayerEvents.FireAllianceEvent(new AlliancePlayerUidEventArgs(null, AllianceEventType.Kicked, game.Player.UniqueId));
        game.Run(0.5f);
        // The card looks its player up again, since what it knew may depend on the alliance.
        Assert.Equal(["/player/lookup?lookup_uid=7"], game.Server.Sent);
        // The answer still puts Mira in alliance 5 as a member. The player is no longer in it, so
        // the options must stay hidden.
        Answer(Mira + """, "alliance": 5, "alliance_rank": {"subtype": "member"}""");
        Assert.False(game.IsShown("allianceOptionsContainer"));
    }

    [Fact]
    public void Rulers_read_that_their_title_goes_with_the_lead()
    {
        // Names the title that comes with the lead. The warning depends on the player holding this
        // one.
        game.Session.Configure("""{ "game": { "mothership_leader_title": "realm_leader" } }""");
        game.JoinAlliance(5, "leader");
        // The title is granted through alliance 5, which the player leads, so giving up the lead
        // or leaving would cost it.
        SharedTitleUtils.GrantTitleByAlliance(game.Player, "realm_leader", 5);
        Open(7, "Mira <b>");
        Answer(Mira + """, "alliance": 5, "alliance_rank": {"subtype": "member"}""");
        game.Click("makeLeaderButton");
        game.Run(0.5f);
        Assert.EndsWith("goes with the lead.", game.Text("NotificationBox/messageText"), StringComparison.Ordinal);
        // The first button of the box declines, so the player keeps the lead for the second half.
        game.Click("NotificationBoxButton[1]/button");
        game.Run(0.5f);

        // The list needs a second member here, so that there is somebody to whom the lead could
        // pass when the leader leaves.
        SharedAllianceUtils.GetAllianceContainer(5)!.SetMembers([game.Player, Read(Mira)]);
        game.Show<AllianceSettingsMenuPanel>();
        game.Click("leaveAllianceButton");
        game.Run(0.5f);
        Assert.EndsWith("goes with the lead.", game.Text("NotificationBox/messageText"), StringComparison.Ordinal);
    }

    [Fact]
    public void What_is_known_of_players_who_change_their_alliance_is_asked_for_anew()
    {
        Open(7, "Mira <b>");
        Answer(Mira);
        Assert.Equal("No alliance", game.Text("allianceTagLabel"));
        _ = game.Server.Sent;

        // Uid 8 is not on the card, so nothing is asked. The same event for uid 7 sends a lookup.
        CorePlayerEvents.FireAllianceEvent(new AlliancePlayerUidEventArgs(null, AllianceEventType.MemberJoin, 8));
        Assert.Empty(game.Server.Sent);
        CorePlayerEvents.FireAllianceEvent(new AlliancePlayerUidEventArgs(null, AllianceEventType.MemberJoin, 7));
        game.Step(2);
        Assert.Equal(["/player/lookup?lookup_uid=7"], game.Server.Sent);

        // The blank at the end keeps the last quotation mark apart from the three that close the
        // text.
        Answer(Mira + """, "alliance": 5, "_alliance_tag": "NW", "_alliance_name": "Night <b>Watch" """);
        Assert.Equal(Label.Escape("(NW) Night <b>Watch"), game.Text("allianceTagLabel"));

        ActivityManager.Close(false);
        game.Step(2);
        // With the card closed, the event sends nothing by itself. It still makes what is known of
        // uid 7 out of date.
        CorePlayerEvents.FireAllianceEvent(new AlliancePlayerUidEventArgs(null, AllianceEventType.MemberLeave, 7));
        game.Step(2);
        Assert.Empty(game.Server.Sent);
        Player? heard = null;
        // Because the old knowledge was dropped, this waits for a fresh answer instead of giving
        // back alliance 5. The answer has no alliance, so the uid is 0. If nobody were told, heard
        // would stay null and the check would fail.
        Player.GetContainer(7)!.Player.WhenKnown(found => heard = found);
        Answer(Mira);
        Assert.Equal(0, heard?.GetAllianceUid());
    }

    [Fact]
    public void Blocking_asks_first_and_then_tells_why_it_cannot_be_done_again_unless_it_was_refused()
    {
        // The first one reports the player.
        const string block = "unfriendlyRows/" + nameof(PlayerProfileCompactButton) + "[2]";
        // Room for two blocked players, so the limit does not stand in the way of this one.
        game.Session.Configure("""{"game": {"blocked_player_limit": 2}}""");
        Open(7, "Mira <b>");
        Answer(Mira);
        _ = game.Server.Sent;

        game.Click(block + "/button");
        game.Run(0.5f);
        // The first button of the box declines, and nothing is sent.
        game.Click("NotificationBoxButton[1]/button");
        Assert.Empty(game.Server.Sent);

        game.Click(block + "/button");
        game.Run(0.5f);
        // The second button agrees, and this sends the request.
        game.Click("NotificationBoxButton[2]/button");
        game.Run(0.5f);
        Assert.Equal(["/player/block?target_uid=7"], game.Server.Sent);

        // The request has not been answered yet. A second click gives a hint in place of the
        // question and sends nothing.
        game.Click(block + "/button");
        Assert.True(game.IsShown(block + "/hint"));
        Assert.Empty(game.Server.Sent);

        // After a refusal the player is not blocked, so the next click has to ask again.
        game.Server.Refuse(Error.LookupNotFound);
        game.Run(0.5f);
        game.Click(block + "/button");
        game.Run(0.5f);
        Assert.True(game.IsShown("NotificationBoxButton[2]/button"));
    }

    [Fact]
    public void An_invitation_that_comes_too_late_is_refused_with_a_word()
    {
        game.JoinAlliance(5, "leader");
        // The alliance starts in the same realm as Mira, so that the card offers the invitation at
        // first.
        game.Player.NetworkAlliance!.RealmUid = 1;
        Open(7, "Mira <b>");
        Answer(Mira);
        _ = game.Server.Sent;

        // They have moved to another region since.
        game.Player.NetworkAlliance.RealmUid = 2;
        string invite = "buttonRows/" + nameof(PlayerProfileCompactButton) + $"[{Buttons().IndexOf("Invite to alliance") + 1}]/button";
        // The button was drawn before the move, so the check has to happen again at the click. It
        // stops the request and explains itself in a box.
        game.Click(invite);
        game.Run(0.5f);
        Assert.Empty(game.Server.Sent);
        Assert.Contains("another region", game.Text("NotificationBox/messageText"), StringComparison.Ordinal);

        // Whoever comes back to the card reads it there.
        ActivityManager.Close(false);
        game.Step(2);
        Open(7, "Mira <b>");
        // The same click on a card opened after the move gives the reason as a hint on the card.
        // No answer is needed first, since Mira is already known.
        game.Click(invite);
        Assert.Contains("another region", game.Text("hint"), StringComparison.Ordinal);
    }

    [Fact]
    public void Whoever_has_declined_an_invitation_is_not_said_to_have_it_still()
    {
        game.JoinAlliance(5, "leader");
        game.Player.NetworkAlliance!.RealmUid = 1;
        // Creates an invitation from the player to uid 7 and adds it before the card opens, so the
        // button reads as invited from the start.
        AllianceInvite sent = AllianceInvite.Create(7, game.Player.UniqueId);
        game.Player.NetworkAlliance.AddInvite(sent);
        Open(7, "Mira <b>");
        Answer(Mira);
        string invited = "buttonRows/" + nameof(PlayerProfileCompactButton) + $"[{Buttons().IndexOf("Invited") + 1}]/button";
        game.Click(invited);
        // An invitation that is still open needs no explanation.
        Assert.False(game.IsShown("hint"));

        // A decline time marks the invitation as declined. The object is the one that the alliance
        // holds, so the change is seen there at once.
        sent.DeclineTime = sent.CreatedTime;
        // The event makes the card ask for its player again, and the answer after it redraws the
        // card.
        CorePlayerEvents.FireAllianceEvent(new AlliancePlayerUidEventArgs(game.Player.NetworkAlliance, AllianceEventType.Invite, 7));
        game.Run(0.5f);
        Answer(Mira);
        game.Click(invited);
        Assert.Contains("has declined our invitation", game.Text("hint"), StringComparison.Ordinal);
    }

    [Fact]
    public void Allies_are_told_more_than_others()
    {
        const string Deeds = Mira + """
            , "alliance": 5, "_toplist_position": 2, "title": {"subtype": "realm_buff_defender"}
            """;
        game.JoinAlliance(5, "recruit");
        Open(7, "Mira <b>");
        // Adds one more counter behind the last one in the list. Its 12345 is shown as 12 under
        // land taken.
        Answer(Deeds.Replace("\"quantity\": 34}", "\"quantity\": 34}, {\"subtype\": \"territory_contested\", \"quantity\": 12345}",
            StringComparison.Ordinal));
        // Goes on from the card to the full profile, using what the card has already learned.
        game.Click("buttonRows/button");
        game.Run(0.5f);

        // The position in the list counts from 0, so 2 is shown as rank 3.
        Assert.Equal(("3", "100, 90", "12"), (game.Text("leaderboardRank"), game.Text("baseCoords"), ValueOf("Land taken")));
        Assert.Equal("1,200", ValueOf("Victories over commanders"));

        // From another region nobody can look at the city, but may still write down where it stands.
        PlayerProfileExpanded profile = UIController.Window<PlayerProfileExpanded>()!;
        // The player is now in realm 2 and Mira's city in realm 1. The alliance is still the same,
        // so the coordinates stay although the way there is gone.
        game.Player.realmUID.SetUniqueId(2);
        profile.Init(Player.GetContainer(7)!.Player.Value!);
        game.Step(2);
        Assert.Equal((false, true), (game.IsShown("goToButton"), game.IsShown("baseCoords")));

        // Without the common alliance the coordinates and the facilities are hidden, while the
        // victories remain for anybody to read.
        game.Player.ExitAlliance();
        profile.Init(Player.GetContainer(7)!.Player.Value!);
        game.Step(2);
        Assert.False(game.IsShown("baseCoords"));
        Assert.False(game.IsShown("facilityInfoContainer"));
        Assert.Equal("1,200", ValueOf("Victories over commanders"));
    }

    [Fact]
    public void A_profile_follows_what_becomes_of_ranks_alliances_and_the_city()
    {
        game.JoinAlliance(5, "member");
        // Opens the player's own profile, so all changes below are made to the player that it
        // shows.
        PlayerWindows.Open(nameof(PlayerProfileExpanded), game.Player, PanelType.Window, animate: false);
        game.Step(2);
        Assert.Equal("Member", game.Text("allianceRank"));

        // Moving the city is enough for the profile to show the new place. No event is raised by
        // the test.
        game.Player.Controller!.TeleportCity(game.Home(), 12, 34);
        game.Step(2);
        Assert.Equal("12, 34", game.Text("baseCoords"));

        // The rank changes before the event tells of it, since the profile shows what the player
        // has when it hears the event.
        game.Player.AllianceRank = AllianceRank.Create("veteran");
        CorePlayerEvents.FireAllianceEvent(
            new AllianceMemberEventArgs(game.Player.NetworkAlliance, AllianceEventType.MemberPromote, game.Player));
        game.Step(2);
        Assert.Equal("Veteran", game.Text("allianceRank"));

        game.Player.ExitAlliance();
        CorePlayerEvents.FireAllianceEvent(new AlliancePlayerUidEventArgs(null, AllianceEventType.Kicked, game.Player.UniqueId));
        game.Step(2);
        Assert.False(game.IsShown("allianceInfoContainer"));
        // Where the player stands among others is asked for once.
        Assert.Single(game.Server.Sent, one => one.StartsWith("/player/lookup", StringComparison.Ordinal));
    }

    [Fact]
    public void Titles_and_the_right_to_grant_them_come_and_go_while_a_profile_is_open()
    {
        game.Session.Configure("""{ "game": { "mothership_leader_title": "realm_leader" } }""");
        Open(7, "Mira <b>");
        Answer(Mira);
        // The setting names the leading title, but the player does not hold it yet and so cannot
        // grant titles.
        Assert.False(game.IsShown("titleEditButton"));
        SharedTitleUtils.GrantTitleByAlliance(game.Player, "realm_leader", 5);
        // The card is not opened again: the event alone has to bring the button.
        Tell(TitleEventType.Granted);
        Assert.True(game.IsShown("titleEditButton"));

        PlayerWindows.Open(nameof(PlayerProfileExpanded), game.Player, PanelType.Window, animate: false);
        game.Step(2);
        Assert.True(game.IsShown("titleNameContainer"));
        // The title is taken away before the event, so the profile finds none and hides its name.
        game.Player.Title = null;
        Tell(TitleEventType.Revoked);
        Assert.False(game.IsShown("titleNameContainer"));

        // Raises the event for anyone listening and runs two steps, so that open windows have
        // redrawn before the next check.
        void Tell(TitleEventType type)
        {
            SharedPlayerUtils.Raise(hub => hub.InvokeTitleEvent(new TitleEventArgs(type)));
            game.Step(2);
        }
    }

    /// <summary>Rankings, troops and requests for help are told with a name that may be an old one.</summary>
    [Fact]
    public void The_player_and_allies_are_called_as_they_are_now()
    {
        game.JoinAlliance(5, "member");
        // The list of members holds the current name of uid 7, which must win over a name told
        // elsewhere.
        Player.GetAllianceContainer(5)!.SetMembers([Read("\"uid\": 7, \"name\": \"Mira\"")]);
        game.Player.Name = "Odalys";
        // The own uid gives the current name, a member the name from the list, and an unknown
        // player the name that was told. With no name at all, the uid makes one: 9 becomes
        // Player#9.
        Assert.Equal(
            ["Odalys", "Mira", "Tom", "Player#9"],
            new[] { (game.Player.UniqueId, "Old"), (7, "Old"), (8, "Tom"),
                (9, "") }.Select(one => PlayerTexts.GetName(one.Item2, one.Item1)));
        Assert.Equal("Mira", PlayerTexts.GetName((Player)new PlayerMold { uid = 7, name = "Old" }));

        (game.Player.NetworkAlliance!.Name, game.Player.NetworkAlliance.Tag) = ("Iron Road", "IRD");
        // This ally is in alliance 5 too but carries an older name and tag for it. The alliance
        // that the player is in knows better.
        Player ally = Read("\"uid\": 7, \"alliance\": 5, \"_alliance_name\": \"Salt Road\", \"_alliance_tag\": \"SRD\"");
        Assert.Equal("(IRD) Iron Road", PlayerTexts.GetAlliance(ally));
        Assert.Equal(TextUtils.friendlyColor, AllianceUtils.AllianceColor(game.Player, ally));
    }

    [Fact]
    public void Troops_of_every_tier_count_and_specialists_too()
    {
        City home = game.Player.GetHome()!;
        (long units, long defenses) = (PlayerCounts.GetUnitsAtHome(game.Player), PlayerCounts.GetDefensesAtHome(game.Player));
        // The infantry counts as units, 6 of tier 5 and 2 specialists of tier 4 making 8. The air
        // defense counts as defenses, 5.
        foreach ((string unit, string kind, int quantity) in ((string, string, int)[])
            [("tier_5_light_infantry", "light_infantry_t5", 6),
                ("tier_4_mech_infantry", "mech_infantry_t4", 2), ("tier_6_air_defense", "air_defense_t6", 5)])
        {
            home.AddUnits(Unit.Create(unit, game.Player.UniqueId, quantity)!);
            game.Player.AdjustCounter(kind + "_produced", quantity);
        }

        // A new city may already have troops, so the numbers at home are compared with those from
        // before.
        Assert.Equal((units + 8, defenses + 5), (PlayerCounts.GetUnitsAtHome(game.Player), PlayerCounts.GetDefensesAtHome(game.Player)));
        // The counters of what was produced must take in the same tiers and specialists, and here
        // nothing had been produced before.
        Assert.Equal((8, 5), (PlayerCounts.GetUnitsProduced(game.Player), PlayerCounts.GetDefensesProduced(game.Player)));
    }

    [Fact]
    public void A_new_name_is_paid_only_when_it_can_be_had()
    {
        // Everyone begins with one new name.
        game.Player.Name = "Odalys";
        game.Show<PlayerRenamePanel>();
        // Who is asked for a name writes it at once. The click takes them out of the field again.
        Assert.True(game.Find("playerNameInput").Get<InputFieldCustomised>()!.IsEditing);
        // This click ends the editing and does not yet try the name, so the loop below begins
        // outside the field.
        game.Click("useItemRenameButton");

        // The current name, one with two characters, and one of single letters with blanks between
        // them are refused. Each time the hint must give its own reason.
        foreach ((string name, string problem) in ((string, string)[])[("Odalys", "already carry"),
            ("Mi", "3 to 16"), ("a b c", "3 to 16")])
        {
            game.Find("playerNameInput").Get<InputFieldCustomised>()!.Text = name;
            game.Click("useItemRenameButton");
            Assert.Contains(problem, game.Text("hint"), StringComparison.Ordinal);
            // Nothing has been sent, so no item is used up for a name that cannot be had.
            Assert.Empty(game.Server.Sent);
        }

        ActivityManager.Close(false);
        game.Show<PlayerRenamePanel>();
        Assert.False(game.IsShown("hint"), "What was wrong before says nothing about the next name.");
        game.Click("useItemRenameButton");
        // Nobody sees a blank that has slipped in behind a name.
        game.Find("playerNameInput").Get<InputFieldCustomised>()!.Text = "Mira Vale ";
        game.Click("useItemRenameButton");
        // The name goes out without the blank at its end. The request also spends the item, so
        // both happen or neither does.
        Assert.Equal(["/player/item?item_subtype=player_rename&player_name=Mira Vale"], game.Server.Sent);
        // The new name, the loss of the item and the closing of the window follow from this reply.
        game.Server.Reply();
        game.Run(0.5f);

        Assert.Equal("Mira Vale", game.Text("playerNameText"));
        Assert.False(game.Player.Inventory.HasItem("player_rename"));
        Assert.False(ActivityManager.HasActivity());
    }

    [Fact]
    public void Another_name_waits_until_the_first_one_has_come()
    {
        PlayerRenamePanel window = game.Show<PlayerRenamePanel>();
        // The first round sends a name, the second repeats it and the third tries another. No
        // reply comes in between, so only the first may go out.
        foreach (string name in (string[])["Mira Vale", "Mira Vale", "Nora"])
        {
            // Switching the window off and on makes it begin afresh, as when it is opened again.
            // That a name is on its way must be remembered through this.
            window.Object.SetActive(false);
            window.Object.SetActive(true);
            // The first click only takes the player out of the field.
            game.Click("useItemRenameButton");
            game.Find("playerNameInput").Get<InputFieldCustomised>()!.Text = name;
            game.Click("useItemRenameButton");
        }

        Assert.Equal(["/player/item?item_subtype=player_rename&player_name=Mira Vale"], game.Server.Sent);
        Assert.Contains("still on its way", game.Text("noteText"), StringComparison.Ordinal);
    }

    [Fact]
    public void Every_window_that_is_opened_for_a_player_takes_one()
    {
        // The names are plain texts, so the compiler cannot see whether the window behind one
        // accepts a player.
        foreach (string name in PlayerWindows.Names)
            Assert.True(UIController.Window(name) is IPlayerPanel, $"{name} is opened for a player and must be an IPlayerPanel.");
    }

    [Fact]
    public void A_tap_on_ones_own_name_opens_ones_own_card_at_once()
    {
        game.Click("profileButton");

        // No reply was given, so the content can only come from what the game already knows of its
        // own player.
        Assert.True(game.IsShown("contentContainer"));
        Assert.DoesNotContain("Block", Buttons());
        // Other requests may have gone out meanwhile, so the check looks for lookups alone.
        Assert.DoesNotContain(game.Server.Sent, one => one.StartsWith("/player/lookup", StringComparison.Ordinal));
    }

    /// <summary>
    /// Gives the card no more than a uid and a name, as a list would. Two steps let it draw itself
    /// and send its lookup, if it needs one.
    /// </summary>
    private void Open(long uid, string name)
    {
        PlayerProfileCompact.Open((Player)new PlayerMold { uid = uid, name = name });
        game.Step(2);
    }

    /// <summary>
    /// Wraps the fields in braces and puts them under result, where the reply to a lookup is read.
    /// With several lookups waiting, the oldest gets it.
    /// </summary>
    private void Answer(string player)
    {
        game.Server.Reply($$"""{"result": { {{player}} } }""");
        game.Step(2);
    }

    /// <summary>
    /// Of the three braces on each side, two make one brace in the text and the third encloses the
    /// value.
    /// </summary>
    private Player Read(string player) => (Player)game.Session.Read<PlayerMold>($"{{{player}}}");

    /// <summary>
    /// Gives the texts of the card's buttons in the order in which they stand, from which tests
    /// work out the position in a path.
    /// </summary>
    private List<string> Buttons()
    {
        List<PlayerProfileCompactButton> buttons = [];
        game.Find("contentContainer").GetAll(buttons);
        return [.. buttons.Select(one => one.Object.GetInChildren<Label>()!.Text)];
    }

    private string ValueOf(string stat)
    {
        List<Label> texts = [];
        game.Find("sections").GetAll(texts);
        // The value is the label right after the one with the name of the stat. If the stat is not
        // shown, the search gives -1 and the first label of the sections comes back, which fails
        // the comparison but not with a word about the missing stat.
        return texts[texts.FindIndex(text => text.Text == stat) + 1].Text;
    }
}
