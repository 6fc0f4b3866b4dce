/*
 * Drives challenges in a test city and reads back what the HUD, the challenge window, toasts and
 * desktop notices show. Set gives the player new lists of active, future and past challenges,
 * whose JSON comes from Write with times relative to the server clock. A test then fills in the
 * contribution, lets Finish give it a place, moves the clock and compares texts. Requests are
 * answered by the test itself with Reply or Refuse, so claims and rankings can be checked halfway.
 * The order matters: Set first, then the contribution, its points, and Finish last.
 */
namespace Solvane.Game.Tests.Challenges;

public sealed class ChallengeTests : IDisposable
{
    private const string Power = "challenge_gain_power_event";
    private const string FlashPower = "challenge_flash_gain_power_event";
    private const string AlliancePower = "challenge_alliance_gain_power_event";

    private readonly TestGame game = NewCity.Open();

    public ChallengeTests()
    {
        // The events panel is hidden for a player without a region id, so the tests that read the
        // HUD need one from the start.
        game.Player.realmUID.SetUniqueId(1);
        // The schedule is reached through a static class and not through the game, so it is
        // emptied here before a test counts its notices.
        SharedPushNotificationUtils.CancelAllScheduledNotifications();
    }

    private Player Player => game.Player;

    /// <summary>
    /// The query runs anew each time it is read, so it shows what Sent holds at that moment: first
    /// the claim of the tiers, and after its answer the claim of the place.
    /// </summary>
    private IEnumerable<string> Claims => game.Server.Sent.Where(one => one.StartsWith("/challenge/collect", StringComparison.Ordinal));

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Below a day the text goes down to seconds, from a day on only to minutes: 90,061 seconds are
    /// 1 day, 1 hour, 1 minute and 1 second, and the last second is dropped. Zero still shows
    /// minutes and seconds.
    /// </summary>
    [Theory]
    [InlineData(0, "00m 00s")]
    [InlineData(3_725, "1h 02m 05s")]
    [InlineData(36_000, "10h 00m 00s")]
    [InlineData(86_400, "1d 00h 00m")]
    [InlineData(90_061, "1d 01h 01m")]
    public void Times_are_written_for_the_eye(long seconds, string text) => Assert.Equal(text, ChallengePanel.GetFormattedTime(seconds));

    /// <summary>
    /// CurrentShare is the way from the reached tier to the next, WholeShare the way through all of
    /// them, with equal room for each tier. The normal event has five: 1,000 points are one full
    /// tier and half of the next, (1 + 0.5) / 5 = 0.3. The flash event has three: 3,500 points are
    /// two and a half, 2.5 / 3. At the last tier both shares stay at 1.
    /// </summary>
    [Theory]
    [InlineData(Power, 499, "No medal", 0.998, 0.1996)]
    [InlineData(Power, 500, "Recruit", 0, 0.2)]
    [InlineData(Power, 1_000, "Recruit", 0.5, 0.3)]
    [InlineData(Power, 25_000, "Platinum", 1, 1)]
    [InlineData(FlashPower, 400, "No medal", 0.5, 0.5 / 3)]
    [InlineData(FlashPower, 3_500, "Silver", 0.5, 2.5 / 3)]
    public void Points_reach_one_tier_after_the_other(string kind, long points, string tier, double share, double whole)
    {
        // A running event has a contribution as soon as the lists are set, so the next line can
        // write points into it without adding one.
        Set(active: Write(1, -100, 100, kind));
        Player.GetChallengeContribution(1)!.Points = points;
        ChallengeStanding standing = ChallengeStanding.Of(Find(1), Player);
        Assert.Equal(tier, standing.TierName);
        Assert.Equal(share, standing.CurrentShare, 0.001);
        Assert.Equal(whole, standing.WholeShare, 0.001);
    }

    /// <summary>Short events have no recruits, and begin with bronze.</summary>
    [Theory]
    [InlineData(Power, 500, "Recruit", 0)]
    [InlineData(FlashPower, 800, "Bronze", 1)]
    [InlineData(FlashPower, 5_000, "Gold", 3)]
    public void The_profile_counts_the_medal_that_the_event_has_named(string kind, long points, string name, int medal)
    {
        // A past event gets its contribution by hand. It is created from the challenge that Find
        // returns, so the lists must be set first.
        Set(past: Write(1, -200, -10, kind, ", \"processed\": true"));
        Player.challengeContrib.Add(ChallengeContrib.Create(Player, Find(1)));
        Player.GetChallengeContribution(1)!.Points = points;
        Finish(1, position: 3);
        Assert.Equal(name, ChallengeStanding.Of(Find(1), Player).TierName);

        // The claim is made directly, without the window, and must report success before the
        // medals are counted.
        Assert.True(SharedChallengeUtils.ClaimChallenge(Find(1)));
        // The index of the last count above zero is the best medal held. A flash event's first
        // tier must land on index 1, as bronze, and not on index 0, which belongs to recruits.
        Assert.Equal(medal, PlayerCounts.GetMedals(Player).ToList().FindLastIndex(count => count > 0));
    }

    [Fact]
    public void The_HUD_tells_what_comes_what_runs_and_what_is_over()
    {
        // The assignment is skipped when the player has no active device.
        Player.GetActiveDevice()?.PushEnabled = true;
        Set(future: Write(1, 30, 3_640));
        Assert.Equal(("Starts", "00m 30s"), Shown());
        // One second past the start the event is still in the future list, as no new lists have
        // come. The HUD then says "now" instead of counting below zero, and the toast appears.
        game.Wait(31);
        Assert.Equal(("Starts", "now"), Shown());
        Assert.True(HasToast());

        // The end lies nine seconds more than an hour ahead, so that the test can watch the
        // remaining time fall to 3,600 seconds.
        Set(active: Write(1, -1, 3_609));
        Assert.Equal(("Event", "1h 00m 09s"), Shown());
        game.Run(8);
        // The toast of the start has to be gone by now, or the next check for one would prove
        // nothing.
        Assert.False(HasToast());
        // These nine seconds use up what was left above the hour, and a second toast comes.
        game.Wait(9);
        Assert.True(HasToast());

        // It stays listed until the server has been asked again.
        game.Wait(1);
        Set(active: Write(1, -3_700, -1));
        Assert.Equal(("Event", "now"), Shown());
        // Of an event that has ended and one that still runs, the HUD takes the running one,
        // although it stands second in the list.
        Set(active: Write(1, -3_700, -1) + "," + Write(2, -5, 60));
        Assert.Equal(("Event", "01m 00s"), Shown());
        // With empty lists the HUD first reports the event it showed last as completed, and a
        // second later goes over to "Soon".
        Set();
        Assert.Equal("Completed", Shown().Item2);
        game.Wait(1);
        Assert.Equal(("Starts", "Soon"), Shown());

        (string, string) Shown() => (game.Text("eventsHudPanel/eventNameText"), game.Text("eventsHudPanel/countdownTimerText"));
    }

    [Fact]
    public void What_has_come_and_gone_while_the_computer_slept_is_no_news()
    {
        Set(active: Write(1, -5, 9_000), future: Write(2, 30, 9_000));
        // The jump of 10,000 seconds passes the start of the second event and the end of both at
        // 9,000. The frames that follow find nothing that still runs, so no toast may appear.
        game.Session.Wait(10_000);
        game.Run(3);
        Assert.False(HasToast());
    }

    /// <summary>The next one is planned in the second in which the first begins.</summary>
    [Fact]
    public void A_start_is_told_on_the_desktop_although_another_event_follows()
    {
        // A value of -1 has all bits set, so no kind of notice is switched off by the preferences.
        Player.devices.Add((Device)new DeviceMold { active = true, push_enabled = true, push_preferences = -1 });
        // Notices on the desktop are for a player who is looking at something else, so the window
        // loses its focus before the events are set.
        game.Display.Focused = false;
        // The starts lie at 30 and 90 seconds. The first wait ends at 33 and passes one of them,
        // the second ends at 93 and passes the other, so the count goes from one to two.
        Set(future: Write(1, 30, 3_640) + "," + Write(2, 90, 3_640));
        game.Wait(33);
        Assert.Single(game.Notices);
        game.Wait(60);
        Assert.Equal(2, game.Notices.Count);
    }

    [Fact]
    public void Who_lives_in_no_region_has_no_events()
    {
        Set(active: Write(1, -5, 60));
        Assert.True(game.IsShown("eventsHudPanel"));
        Player.realmUID.hasUniqueId = false;
        // The lists are empty here and also in the last step, where the panel is back. It is
        // therefore the region and not the lack of events that hides it.
        Set();
        Assert.False(game.IsShown("eventsHudPanel"));
        Player.realmUID.SetUniqueId(1);
        Set();
        Assert.True(game.IsShown("eventsHudPanel"));
    }

    /// <summary>
    /// No new lists arrive until the last part, so the window has to move the entries by the clock
    /// alone. Challenge 1 folds up and reads "Ended", then leaves for the past page while challenge
    /// 3 comes over from the future list.
    /// </summary>
    [Fact]
    public void A_challenge_ends_and_another_begins_while_their_window_is_open()
    {
        Set(active: Write(1, -100, 8) + "," + Write(2, -100, 900, FlashPower), future: Write(3, 7, 950));
        // With 1,600 points a normal event has reached bronze, so there is a reward to wait for
        // once it is over.
        Player.GetChallengeContribution(1)!.Points = 1_600;
        game.Show<ChallengePanel>();
        game.Run(0.5f);
        game.Click("currentPage/expandedChallengePanelButton");
        // An opened challenge has the page to itself, hence challenge 2 is missing here.
        Assert.Equal([1], Open("currentPage"));

        game.Wait(4);
        Assert.Equal([1, 2], Open("currentPage"));
        Assert.Equal("Ended", game.Text("currentPage/challengeStartOrEndText"));
        game.Wait(5);
        Assert.Equal([2, 3], Open("currentPage"));
        game.Click("MissionTab[1]");
        game.Run(0.5f);
        Assert.Equal([1], Open("pastPage"));
        // Challenge 1 is over by the clock, but the server has not marked it as processed, so its
        // button can only ask for patience.
        Assert.Equal("Any moment now", game.Text("pastPage/claimReward"));

        // The server tells the result.
        Set(active: Write(2, -109, 891, FlashPower), past: Write(1, -109, -1, more: ", \"processed\": true"));
        // The contribution and its 1,600 points have outlived the new lists, so only the place is
        // missing. With it the reward can be collected and is counted on the tab.
        Finish(1, position: 3);
        game.Wait(1);
        Assert.Equal(("Collect reward", "1"), (game.Text("pastPage/claimReward"), game.Text("MissionTab[1]/waitingCount")));
    }

    [Fact]
    public void A_reward_is_claimed_once_however_often_its_button_is_pressed()
    {
        Set(past: Write(1, -200, -10, more: ", \"processed\": true"));
        Player.challengeContrib.Add(ChallengeContrib.Create(Player, Find(1)));
        Player.GetChallengeContribution(1)!.Points = 1_600;
        Finish(1, position: 3);
        game.Show<ChallengePanel>();
        game.Click("MissionTab[1]");
        game.Run(0.5f);
        // The balance must be read before the claim, as the test compares the gain and not the
        // total.
        long shards = Player.CurrencySet.Quantity("currency1");
        Button claim = game.Find("pastPage/claimReward").Get<Button>()!;
        // Raising the event directly presses the same button twice with no frame between. The
        // second press must not send a second claim.
        claim.Clicked.Raise();
        claim.Clicked.Raise();
        game.Run(0.5f);

        Assert.Equal(["/challenge/collect_tiers?challenge_uid=1"], Claims);
        // The two claims follow each other: the one for the place goes out only after the one for
        // the tiers has been answered.
        game.Server.Reply();
        Assert.Equal(["/challenge/collect_position?challenge_uid=1"], Claims);
        // All 120 shards are already booked while the claim for the place still waits for its
        // answer.
        Assert.Equal(shards + 120, Player.CurrencySet.Quantity("currency1"));
        Assert.Equal(("Bronze", "3"), (game.Text("ChallengeRewardPanel/positionText"), game.Text("ChallengeRewardPanel/positionValue")));
        Assert.Contains("40 x Pass points", All<Label>(game.Find("ChallengeRewardPanel/rewardPanel")).Select(label => label.Text));
        game.Click("ChallengeRewardPanel/collectButton");
        game.Run(0.5f);
        // Once the reward has been taken, the button and the count on the tab must both go, or the
        // player would be invited to claim again.
        Assert.False(game.IsShown("pastPage/claimReward"));
        Assert.False(game.IsShown("MissionTab[1]/waitingCount"));
    }

    /// <summary>They get the cache, and the player who collects the prize gets none.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2, "Each ally gets: Epic Event Cache")]
    public void The_cache_of_a_prize_is_promised_to_the_allies(int members, params string[] promised)
    {
        game.JoinAlliance(6, "leader");
        // The player joined 1,000 seconds ago and the event began 200 seconds ago, so they were a
        // member for the whole of it.
        Player.AllianceJoinTime = game.Session.Now - 1_000;
        // In a raw string with two dollar signs single braces are JSON and only double ones are
        // filled in, so the member count lands in the text.
        Player.NetworkAlliance = (Alliance)game.Session.Read<AllianceMold>(
            $$"""{ "uid": 6, "_members_count": {{members}}, "challenge_positions": [{ "challenge": 1, "points": 9000, "position": 1 }] }""");
        // The alliance is put into the shared container as well as on the player, so both ways to
        // it lead to the same object and member count.
        SharedAllianceUtils.GetAllianceContainer(6)!.SetAlliance(Player.NetworkAlliance);
        Set(past: Write(1, -200, -10, AlliancePower, ", \"processed\": true"));
        Player.challengeContrib.Add(ChallengeContrib.Create(Player, Find(1)));
        // No own points are set, so the prize rests on the place alone.
        Finish(1, position: 1);

        Assert.True(SharedChallengeUtils.ClaimChallenge(Find(1)));
        game.Run(0.5f);
        // The first three lines are the player's own prize. The line for the allies is added only
        // when there is at least one other member: with a count of 1 the list ends after the
        // chest.
        Assert.Equal(["300 x Shards", "1 x Speed-Up (1 day)", "1 x Speed-Up Chest", .. promised],
            All<Label>(game.Find("ChallengeRewardPanel/rewardPanel")).Select(label => label.Text));
    }

    [Fact]
    public void A_reward_that_waits_too_long_expires_while_it_is_looked_at()
    {
        // Seven days of 86,400 seconds.
        const int week = 604_800;
        // The event ended five seconds less than a week ago, so its reward can still be had when
        // the window opens.
        Set(past: Write(1, -week - 200, 5 - week, more: ", \"processed\": true"));
        Player.challengeContrib.Add(ChallengeContrib.Create(Player, Find(1)));
        Player.GetChallengeContribution(1)!.Points = 1_600;
        Finish(1, position: 3);
        game.Show<ChallengePanel>();
        game.Click("MissionTab[1]");
        game.Run(0.5f);
        Assert.Equal(("Collect reward", "1"), (game.Text("pastPage/claimReward"), game.Text("MissionTab[1]/waitingCount")));
        // Seven seconds carry the event past the full week while the page stays open, so the page
        // itself has to notice it.
        game.Wait(7);
        Assert.Equal(("Expired", false), (game.Text("pastPage/claimReward"), game.IsShown("MissionTab[1]/waitingCount")));
        // The button is still there and can be pressed, but an expired reward must not send a
        // claim.
        game.Click("pastPage/claimReward");
        Assert.Empty(Claims);
    }

    /// <summary>Own points and rank, those of the alliance, and what is shown of them.</summary>
    [Theory]
    [InlineData(AlliancePower, false, 700, 4, 9_000, 2, "700", "4")]
    [InlineData(AlliancePower, false, 0, -1, 9_000, 2, "9K", "2")]
    [InlineData(AlliancePower, false, 0, -1, null, 0, "-", "-")]
    [InlineData(AlliancePower, true, 700, 4, 9_000, 2, "9K", "2")]
    [InlineData(AlliancePower, true, 700, 4, null, 0, "0", "-")]
    [InlineData(Power, false, 700, 4, null, 0, "700", "4")]
    [InlineData(Power, false, 0, -1, null, 0, "-", "-")]
    public void What_is_over_shows_the_result_that_counts(
        string kind, bool isCombined, int points, int position, int? togetherPoints,
        int togetherPosition, string shownPoints, string shownRank)
    {
        // The text is appended inside the event's JSON object, so it begins with a comma. A
        // bracket marked as combined makes the alliance's points count instead of the player's
        // own.
        string combined = isCombined
            ? """, "brackets": [{ "combined": true, "min_core_level": 1, "max_core_level": 99, "tiers": [{ "points_required": 100 }] }]"""
            : "";
        Set(past: Write(1, -200, -10, kind, ", \"processed\": true" + combined));
        Player.challengeContrib.Add(ChallengeContrib.Create(Player, Find(1)));
        Player.GetChallengeContribution(1)!.Points = points;
        Finish(1, position);
        // Without points for the alliance the player belongs to none at all, which differs from an
        // alliance without a place.
        if (togetherPoints != null)
        {
            Player.allianceUID.SetUniqueId(5);
            Player.NetworkAlliance = (Alliance)game.Session.Read<AllianceMold>($$"""
                { "uid": 5, "challenge_positions": [{ "challenge": 1, "points": {{togetherPoints}}, "position": {{togetherPosition}}, "position_ts": {{game.Session.Now}} }] }
                """);
        }

        game.Show<ChallengePanel>();
        game.Click("MissionTab[1]");
        game.Run(0.5f);
        // Own results win if there are any: 700 points and place 4 are shown although the alliance
        // has 9,000 and place 2. Without own points, or when points are combined, the alliance's
        // result is shown, and a missing result becomes a dash. Only a combined event shows "0"
        // for missing points.
        Assert.Equal((shownPoints, shownRank), (Plain("pointsText"), Plain("rankText")));
        // An alliance event can show either result, so own points are marked as "Your points".
        // Normal events need no such mark.
        Assert.Equal(kind == AlliancePower && shownPoints == "700",
            game.Text("pastPage/pointsText").StartsWith("Your points: ", StringComparison.Ordinal));

        // The pattern takes away markup and everything up to the last colon and space: "Your rank:
        // <b>4</b>" becomes "4".
        string Plain(string label) => System.Text.RegularExpressions.Regex.Replace(game.Text("pastPage/" + label), "<.*?>|^.*: ", "");
    }

    /// <summary>The alliance's place pays them too, as soon as it is known.</summary>
    [Theory]
    [InlineData(-1_000, true)]
    [InlineData(-5, false)]
    public void Who_was_a_member_waits_for_the_alliances_reward_without_own_points(int joined, bool isWaiting)
    {
        // The event has ended but is not processed yet, and the player has no points. Only the
        // alliance's second place can make the button appear.
        Set(past: Write(1, -200, -10, AlliancePower));
        Player.allianceUID.SetUniqueId(5);
        // The event ran from 200 to 10 seconds ago. Joining 1,000 seconds ago was before it and
        // counts, joining 5 seconds ago was after its end and does not.
        Player.AllianceJoinTime = game.Session.Now + joined;
        Player.NetworkAlliance = (Alliance)game.Session.Read<AllianceMold>(
            """{ "uid": 5, "challenge_positions": [{ "challenge": 1, "points": 9000, "position": 2 }] }""");
        Player.challengeContrib.Add(ChallengeContrib.Create(Player, Find(1)));

        game.Show<ChallengePanel>();
        game.Click("MissionTab[1]");
        game.Run(0.5f);
        Assert.Equal(isWaiting, game.IsShown("pastPage/claimReward"));
    }

    [Fact]
    public void A_ranking_lists_the_places_under_what_they_pay()
    {
        Set(active: Write(1, -100, 900));
        game.Show<ChallengePanel>();
        game.Run(0.5f);
        game.Click("currentPage/expandedChallengePanelButton");
        // Places 1 to 12 get 999 down to 988 points. The twelfth is the player, so that the own
        // row can be recognised by its bold name.
        string players = string.Join(',', Enumerable.Range(1, 12).Select(place =>
            $$"""{ "subtype": "player", "uid": {{(place == 12 ? Player.UniqueId : 100 + place)}}, "name": "P{{place}}", "_points": {{1000 - place}} }"""));
        // The request must have gone out before it is answered below. It names the challenge and
        // the player's home region.
        Assert.EndsWith("/challenge/toplist?challenge_uid=1&realm_uid=" + Player.HomeRealm, game.Server.Sent.Last());
        game.Server.Reply($$"""{ "position": 12, "results": [{{players}}] }""");
        game.Step(3);

        Transform list = game.Find("challengeLeaderBoardsPanel/fetchedRows").Transform;
        // Each group of places that shares a prize has a heading, also when nobody is in it, as
        // with the last two. A heading has no EventRankRow and its text is its first label, while
        // in a player's row the name is the third label.
        Assert.Equal(
            ["Rank 1", "P1", "Rank 2 - 10", .. Enumerable.Range(2, 9)
                .Select(one => $"P{one}"), "Rank 11 - 25", "P11", "<b>P12</b>", "Rank 26 - 50", "Rank 51 - 100"],
            list.Children.Select(row => All<Label>(row.Object)[row.Object.Get<EventRankRow>() == null ? 0 : 2].Text));
        Assert.Contains("12", game.Text("challengeLeaderBoardsPanel/yourRank"));
    }

    [Theory]
    [InlineData(Power, "Points: ", "Rank:")]
    [InlineData(AlliancePower, "Your points: ", "Alliance:")]
    public void A_place_that_was_won_since_the_lists_came_is_asked_for(string kind, string points, string caption)
    {
        // On return the window is open and has asked for the missing place, and that request is
        // still unanswered.
        ShowEventOfMember(kind);
        Assert.Equal("--", game.Text("currentPage/playerLeaderboardRank"));
        Assert.StartsWith(points, game.Text("currentPage/playerScore"));

        Assert.StartsWith("/challenge/toplist?challenge_uid=1", Assert.Single(game.Server.Sent));
        game.Server.Refuse(Error.LookupNotFound);
        // After a refusal the question must not be repeated at once: half a minute later nothing
        // has been sent.
        game.Wait(30);
        game.Run(1.5f);
        Assert.Empty(game.Server.Sent);
        // A minute later it tries again.
        game.Wait(30);
        game.Run(1.5f);
        game.Server.Reply("""{ "position": 4, "results": [] }""");
        game.Wait(2);
        Assert.Equal((caption, "4"), (game.Text("currentPage/leaderboardCaption"), game.Text("currentPage/playerLeaderboardRank")));
        // Others go on as well.
        game.Wait(60);
        // A known place is asked for again after a minute too, because others may have passed the
        // player: the 4 becomes a 6.
        game.Run(1.5f);
        game.Server.Reply("""{ "position": 6, "results": [] }""");
        game.Wait(2);
        Assert.Equal("6", game.Text("currentPage/playerLeaderboardRank"));
    }

    [Fact]
    public void Whoever_reads_a_ranking_comes_into_it_with_their_first_points()
    {
        Set(active: Write(1, -100, 900));
        game.Show<ChallengePanel>();
        game.Run(0.5f);
        game.Click("currentPage/expandedChallengePanelButton");
        // A position of 0 means that the player has no place, which is shown as a dash.
        game.Server.Reply("""{ "position": 0, "results": [] }""");
        game.Run(1.5f);
        Assert.Equal("Your rank: <b>-</b>", game.Text("currentPage/yourRank"));

        Player.GetChallengeContribution(1)!.Points = 700;
        // The first points lead to two requests, one after the other. The first answer gives the
        // place, and because it is new the ranking is fetched again, so that the second answer
        // brings the player's row.
        game.Wait(2);
        game.Server.Reply("""{ "position": 1, "results": [] }""");
        game.Run(0.2f);
        game.Server.Reply($$"""{ "position": 1, "results": [{ "subtype": "player", "uid": {{Player.UniqueId}}, "name": "Ada" }] }""");
        game.Run(0.2f);
        Assert.Equal("Your rank: <b>1</b>", game.Text("currentPage/yourRank"));
        Assert.Single(All<EventRankRow>(game.Find("challengeLeaderBoardsPanel/fetchedRows")));
    }

    [Fact]
    public void Who_is_sent_away_loses_the_place_of_the_alliance_also_in_the_list_that_they_read()
    {
        // The first answer puts the alliance in place 1. Opening the challenge asks for the
        // ranking, whose answer says 2.
        ShowEventOfMember(AlliancePower);
        game.Server.Reply("""{ "position": 1, "results": [] }""");
        game.Click("currentPage/expandedChallengePanelButton");
        game.Server.Reply("""{ "position": 2, "results": [] }""");
        Assert.Equal(2, game.Server.Sent.Length);
        game.Wait(61);
        game.Run(1.5f);
        Assert.Empty(game.Server.Sent);
        // The newer answer counts in both spots: the 2 from the ranking has also replaced the 1 in
        // the entry.
        Assert.Equal(("2", "Your rank: <b>2</b>"), (game.Text("currentPage/playerLeaderboardRank"), game.Text("currentPage/yourRank")));

        // The alliance is left before the event is raised, so that whoever listens finds the
        // player without one. The event makes the open ranking ask again, which the next Reply
        // answers.
        Player.ExitAlliance();
        CorePlayerEvents.FireAllianceEvent(new AlliancePlayerUidEventArgs(null, AllianceEventType.Kicked, Player.UniqueId));
        game.Run(0.2f);
        game.Server.Reply("""{ "position": 0, "results": [] }""");
        game.Run(0.2f);
        Assert.False(game.IsShown("currentPage/playerLeaderboardRank"));
        Assert.Equal("Your rank: <b>-</b>", game.Text("currentPage/yourRank"));
    }

    [Fact]
    public void A_challenge_stays_open_while_somebody_from_its_ranking_is_looked_at()
    {
        Set(active: Write(1, -100, 900) + "," + Write(2, -100, 950, FlashPower));
        game.Show<ChallengePanel>();
        game.Run(0.5f);
        game.Click("currentPage/expandedChallengePanelButton");
        game.Run(0.2f);
        // Another window is laid over this one, and Back returns to it with the challenge still
        // open.
        ActivityManager.Show(UIController.Window<BuffPanel>(), false);
        game.Run(0.2f);
        ActivityManager.Back(false);
        game.Run(0.2f);
        Assert.Equal([1], Open("currentPage"));
        Assert.True(game.IsShown("currentPage/yourRank"));

        // Closing, unlike going back, ends the visit: the next time the window begins with the
        // whole list.
        ActivityManager.Close(false);
        game.Run(0.2f);
        game.Show<ChallengePanel>();
        game.Run(0.2f);
        Assert.Equal([1, 2], Open("currentPage"));
    }

    [Fact]
    public void Only_an_open_challenge_of_alliances_offers_its_contributors()
    {
        Set(active: Write(1, -100, 900, AlliancePower));
        game.Show<ChallengePanel>();
        game.Run(0.5f);
        // The button belongs to the opened entry, so a folded one must not show it.
        Assert.False(game.IsShown("currentPage/contributorsButton"));
        game.Click("currentPage/expandedChallengePanelButton");
        game.Run(0.2f);
        Assert.True(game.IsShown("currentPage/contributorsButton"));
    }

    /// <summary>
    /// The times count from the server clock at the moment of the call, so the same offsets mean
    /// another time after a wait. Further fields in more are pasted in as they are and must begin
    /// with a comma.
    /// </summary>
    private static string Write(long uid, int start, int end, string kind = Power, string more = "") =>
        $$"""{ "subtype": "{{kind}}", "uid": {{uid}}, "start_ts": {{TimerManager.GetServerTimeSeconds() + start}}, "end_ts": {{TimerManager.GetServerTimeSeconds() + end}}{{more}} }""";

    /// <summary>
    /// Replaces all three lists at once: whatever is not passed becomes empty. Several events are
    /// joined with commas. The two steps let the panels take up the change before a test reads
    /// them.
    /// </summary>
    private void Set(string active = "", string future = "", string past = "")
    {
        Player.SetChallenges((PlayerChallenges)game.Session.Read<PlayerChallengesMold>(
            $$"""{ "active": [{{active}}], "future": [{{future}}], "past": [{{past}}] }"""));
        game.Step(2);
    }

    /// <summary>The player belongs to an alliance and has points in a running event, whose place nobody has told yet.</summary>
    private void ShowEventOfMember(string kind)
    {
        Player.allianceUID.SetUniqueId(5);
        Player.NetworkAlliance = (Alliance)game.Session.Read<AllianceMold>("""{ "uid": 5 }""");
        Set(active: Write(1, -100, 900, kind));
        Player.GetChallengeContribution(1)!.Points = 700;
        // Older requests are cleared away before the window opens, so that a test finds only what
        // the window itself has asked.
        game.Server.RefuseAll();
        game.Show<ChallengePanel>();
        game.Run(1.5f);
    }

    private static bool HasToast() => ToastAreaPanel.GetPanel()!.Get<EventStartToastPanel>()!.Object.ActiveSelf;

    private Challenge Find(long uid) => Player.NetworkChallenges!.GetChallenge(uid)!;

    /// <summary>
    /// Copies the points as they are now into the result, so a test must set them before. Points
    /// that are set later would not be part of the placed result.
    /// </summary>
    private void Finish(long uid, int position)
    {
        ChallengeContrib contrib = Player.GetChallengeContribution(uid)!;
        (contrib.Position, contrib.PositionPoints, contrib.PositionTime) = (position, contrib.Points, game.Session.Now);
    }

    /// <summary>
    /// The ids of the challenges that have an entry on the page. An opened challenge stands there
    /// alone.
    /// </summary>
    private IEnumerable<long> Open(string page) => All<ChallengeEntry>(game.Find(page)).Select(entry => entry.Challenge.UniqueId);

    private static List<T> All<T>(SceneObject below)
        where T : class
    {
        List<T> found = [];
        below.GetAll(found);
        return found;
    }
}
