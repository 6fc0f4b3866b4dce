/*
 * Plays the shared events of the game against a local server and checks that client and server
 * agree on what is counted and paid. A usual test looks up a running challenge, gives the player
 * points through game.Prepare, jumps past the end with game.Restart and enters the city again
 * before it claims. A Challenge found before a restart serves for its UniqueId and EndTime, while
 * inventory, notifications and contributions are read anew from Player. Quantities are noted
 * before a claim and compared afterwards, and WaitForServer holds a test back until the server has
 * stored the claim.
 */
using Solvane.LocalServer;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>What all players take part in: rankings, challenges, the season's pass.</summary>
public sealed class EventTests : PlayedTests
{
    /// <summary>
    /// xUnit creates a new instance of the class and awaits this before every test, so points,
    /// claims and time jumps of one test do not reach the next.
    /// </summary>
    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
        game.Do(new CityPlaceTask());
    }

    [Fact]
    public void Rankings_show_the_player_among_neighbours_and_alliances()
    {
        LeaderboardEventArgs power = game.Ask(new RealmFetchRankingTask(Player.GetRealmUid(), RealmTopListType.PlayerPower))!;
        // The order check below would also pass on an empty or very short list, so the length is
        // checked first.
        Assert.True(power.Players!.Count > 30);
        // Position is a zero-based index in this ranking. The challenge rankings further down
        // count from 1 instead.
        Assert.Equal(Player.UniqueId, power.Players[power.Position].UniqueId);
        // The sort is stable, so players with equal power keep their places and a tie does not
        // fail the comparison.
        Assert.Equal(power.Players.OrderByDescending(one => one.NetworkPower), power.Players);

        // The stored weekly place counts from 1: the player at index 0 must have exactly one
        // entry, with Position 1.
        Assert.All(power.Players,
            one => Assert.Equal(power.Players.ToList().IndexOf(one) + 1, Assert.Single(one.weeklyPositions).Position));

        LeaderboardEventArgs ground = game.Ask(new RealmFetchRankingTask(Player.GetRealmUid(), RealmTopListType.AllianceTerritory))!;
        // The player has founded no alliance in this test, and -1 says that none of the listed
        // ones is their own; 0 would mean the first.
        Assert.Equal((4, 81, -1), (ground.Alliance!.Count, ground.Alliance[0].Territory, ground.Position));

        // Neighbours have done something, too, and their profiles tell the same.
        (RealmTopListType Type, string Counter)[] deeds =
        [
            (RealmTopListType.PlayerHuntsDefeated, "hunt_locations"), (RealmTopListType.PlayerEnemyPowerDefeated, "units_power_killed"),
            (RealmTopListType.PlayerCombatWins, "player_combat_victories"), (RealmTopListType.PlayerGathered, "currency_gathered"),
        ];
        Assert.All(deeds, deed =>
        {
            // The ranking does not expose its sort value here, so it is read from the counter in
            // each neighbour's profile. A list sorted by anything else would show up as a wrong
            // order.
            long[] done = [.. game.Ask(new RealmFetchRankingTask(Player.GetRealmUid(), deed.Type))!.Players!.Select(
                one => one.GetCounterQuantity(deed.Counter))];
            Assert.True(done.Length > 10);
            Assert.Equal(done.OrderDescending(), done);
        });

        // The leaders are players in some lists and alliances in others, hence the common GameData
        // value and the type checks below.
        IReadOnlyDictionary<RealmTopListType, GameData> first = game.Ask(new RealmFetchTopRanking(Player.GetRealmUid()))!.TopRanks;
        Assert.Equal(power.Players[0].UniqueId, Assert.IsType<Player>(first[RealmTopListType.PlayerPower]).UniqueId);
        Assert.IsType<Alliance>(first[RealmTopListType.AlliancePower]);
        Assert.Contains(RealmTopListType.PlayerHuntsDefeated, first.Keys);
    }

    [Fact]
    public void A_challenge_counts_what_the_player_does_and_pays_when_it_is_over()
    {
        Challenge power = FindChallenge("challenge_gain_power_event");
        // Starting from zero proves that the points found after the upgrade came from the upgrade.
        Assert.Equal(0, Contribution(power).Points);
        Structure headquarters = Player.GetHome()!.GetStructureByBuildingSubtype("headquarters")!;
        game.Do(new UpgradeStructureTask(headquarters));
        // One second more than the remaining time, so that the upgrade is surely over when the
        // points are read.
        game.Wait(headquarters.GetUpgradeTimeRemaining() + 1);
        game.AssertInStep();
        Assert.True(Contribution(power).Points > 0);
        game.Prepare(player => player.GetChallengeContribution(power.UniqueId)!.AddPoints(1600));

        LeaderboardEventArgs ranking = game.Ask(new ChallengeFetchRankingTask(power, power.UniqueId))!;
        // Position counts from 1 here, so place 1 is index 0.
        Assert.Equal(Player.UniqueId, ranking.Players![ranking.Position - 1].UniqueId);
        Assert.Equal(ranking.Players.OrderByDescending(one => one.Points), ranking.Players);
        // The points already suffice for a tier, as the claim after the end shows. What forbids
        // this one is that the challenge is still running.
        Assert.False(SharedChallengeUtils.ClaimChallenge(power));

        game.Restart(seconds: 12 * 3600);
        game.EnterCity();
        Challenge over = Assert.Single(Player.NetworkChallenges!.pastChallenges, one => one.UniqueId == power.UniqueId);
        // The final ranking must have been made with all of the player's points, none of them
        // missing from PositionPoints.
        Assert.Equal(Contribution(over).Points, Contribution(over).PositionPoints);
        long boosts = Player.Inventory.Quantity("boost_1h");
        Assert.True(SharedChallengeUtils.ClaimChallenge(over));
        // A single claim settles both rewards: the one for the tier reached with the points and
        // the one for the place in the ranking.
        Assert.Equal((1, true), (Contribution(over).ClaimedTier, Contribution(over).ClaimedPosition));
        // It has begun on the last day of a festival.
        Assert.True(over.DoubleRewards);
        Assert.True(Player.Inventory.Quantity("boost_1h") > boosts);
        WaitForServer("claimed_position");
        // Asked after the server has stored the first claim, so the refusal is not just a matter
        // of a command still on its way.
        Assert.False(SharedChallengeUtils.ClaimChallenge(over));
    }

    [Fact]
    public void What_was_not_collected_in_time_comes_with_a_letter_once()
    {
        Challenge power = FindChallenge("challenge_gain_power_event");
        game.Prepare(player => player.GetChallengeContribution(power.UniqueId)!.AddPoints(1600));
        int boosts = Player.Inventory.Quantity("boost_1h");
        // Rewards can be claimed from EndTime for as long as the expire time says; this moment
        // lies a minute beyond that.
        long tooLate = power.EndTime + SharedChallengeUtils.GetChallengeRewardsExpireTime() + 60;
        // Restart takes a span and not a point in time, so the present server time is subtracted.
        game.Restart(seconds: tooLate - TimerManager.GetServerTimeSeconds());
        game.EnterCity();

        Assert.False(SharedChallengeUtils.ClaimChallenge(Player.NetworkChallenges!.GetChallenge(power.UniqueId)));
        var parser = new NotificationParser();
        // The letter is picked out by its type because other notifications may lie beside it; a
        // second letter of this type would fail the test.
        Reward came = Assert.Single(Player.notifications.Select(parser.Create).OfType<EventRewardsNotification>()).reward!;
        // The same item can stand in several lines of the reward, so their quantities are added
        // up.
        int promised = came.items.Where(one => one.subtype == "boost_1h").Sum(one => one.Quantity);
        // With a promise of zero the comparison below would pass although nothing had come.
        Assert.True(promised > 0);
        Assert.Equal(boosts + promised, Player.Inventory.Quantity("boost_1h"));

        // A further start gives the server another chance to pay. The quantity must stay the same.
        game.Restart(seconds: 60);
        game.EnterCity();
        Assert.Equal(boosts + promised, Player.Inventory.Quantity("boost_1h"));
    }

    [Fact]
    public void Members_who_were_away_get_what_their_allies_have_won()
    {
        Challenge power = FoundAlliance();
        game.Prepare(player => player.GetChallengeContribution(power.UniqueId)!.AddPoints(100_000_000));
        game.Restart(seconds: power.EndTime - TimerManager.GetServerTimeSeconds() + 60);
        game.EnterCity();
        // The challenge is already over and the alliance has its points. Without points of their
        // own, the player stands for a member who did nothing, and what comes now is owed to the
        // alliance.
        game.Prepare(player => player.GetChallengeContribution(power.UniqueId)!.Points = 0);

        // The game already stands 60 seconds after the end, so a jump by the whole expire time
        // lands 60 seconds after the claim window.
        game.Restart(seconds: SharedChallengeUtils.GetChallengeRewardsExpireTime());
        game.EnterCity();
        var parser = new NotificationParser();
        Reward came = Assert.Single(Player.notifications.Select(parser.Create).OfType<EventRewardsNotification>()).reward!;
        Assert.NotEmpty(came.currencies);
        Assert.Empty(came.caches);
    }

    [Fact]
    public void What_was_claimed_on_another_device_is_not_paid_again()
    {
        // The number is all that is kept, because the challenge itself is looked up again after
        // the restart.
        long uid = FindChallenge("challenge_gain_power_event").UniqueId;
        game.Prepare(player => player.GetChallengeContribution(uid)!.AddPoints(1600));
        game.Restart(seconds: 12 * 3600);
        game.EnterCity();
        (long own, int boosts) = (Player.UniqueId, Player.Inventory.Quantity("boost_1h"));
        // Visit changes the player on the server without telling the running game, just as another
        // device would. That is why the claim below still succeeds locally.
        game.Visit(own, player =>
        {
            ChallengeContrib claimed = player.GetChallengeContribution(uid)!;
            (claimed.ClaimedTier, claimed.ClaimedPosition) = (4, true);
        });

        // The client decides from its own state and says yes; the server's objection arrives later
        // as a notice.
        Assert.True(SharedChallengeUtils.ClaimChallenge(Player.NetworkChallenges!.GetChallenge(uid)));
        game.Until(() => game.Notices.Count > 0);
        game.Restart();
        game.EnterCity();
        // After the restart the server's state counts, so what the client had paid itself in
        // advance is gone.
        Assert.Equal(boosts, Player.Inventory.Quantity("boost_1h"));
        Assert.False(SharedChallengeUtils.ClaimChallenge(Player.NetworkChallenges!.GetChallenge(uid)));
    }

    [Fact]
    public void The_result_of_a_challenge_comes_while_its_window_is_open()
    {
        Challenge power = FindChallenge("challenge_gain_power_event");
        game.Prepare(player => player.GetChallengeContribution(power.UniqueId)!.AddPoints(1600));
        // Fifteen seconds are left for entering the city and opening the window before the end.
        // The wait of 17 seconds then passes it, with the window open all the time.
        game.Restart(seconds: power.EndTime - TimerManager.GetServerTimeSeconds() - 15);
        game.EnterCity();
        game.Until(() => GameScene.Get() != null);
        ActivityManager.Show(UIController.Window<ChallengePanel>()!, false);
        game.Wait(17);
        game.Click("MissionTab[1]");
        game.Run(0.5f);
        // The challenge is over but its result is not there yet, so the button must not offer the
        // reward.
        Assert.Equal("Any moment now", game.Text("pastPage/claimReward"));

        // Nothing is clicked or reopened in between: the open window has to notice the result by
        // itself.
        game.Until(() => game.Text("pastPage/claimReward") == "Collect reward", frame: 0.25f);
        game.Click("pastPage/claimReward");
        game.Until(() => game.IsShown("ChallengeRewardPanel"));
        WaitForServer("claimed_position");
    }

    [Fact]
    public void Two_devices_that_claim_at_the_same_time_are_paid_once()
    {
        long uid = FindChallenge("challenge_gain_power_event").UniqueId;
        game.Prepare(player => player.GetChallengeContribution(uid)!.AddPoints(1600));
        game.Restart(seconds: 12 * 3600);
        game.EnterCity();
        int boosts = Player.Inventory.Quantity("boost_1h");

        // The second game shares the device folder and therefore plays the same player. It is
        // started before the first claim, so both see an unclaimed reward.
        other = new SecondGame(game.Server.Address, game.DeviceFolder);
        Assert.True(SharedChallengeUtils.ClaimChallenge(Player.NetworkChallenges!.GetChallenge(uid)));
        int paid = Player.Inventory.Quantity("boost_1h");
        Assert.True(paid > boosts);
        // The second game answers in text, so the result of its claim is compared with "True".
        // Both clients believe they were paid, and the server has to settle it.
        Assert.Equal("True", other.Do("claim", uid.ToString()));
        game.Until(() => game.Notices.Count > 0);
        Assert.Contains("another device", game.Notices[^1].Message, StringComparison.Ordinal);

        game.Restart();
        game.EnterCity();
        // The quantity after one claim is the right one. A second payment would raise it, and a
        // complete withdrawal would bring it back to the earlier number.
        Assert.Equal(paid, Player.Inventory.Quantity("boost_1h"));
        Assert.False(SharedChallengeUtils.ClaimChallenge(Player.NetworkChallenges!.GetChallenge(uid)));
    }

    [Fact]
    public void Alliances_compete_with_the_points_of_their_members()
    {
        Challenge power = FoundAlliance();
        game.Prepare(player => player.GetChallengeContribution(power.UniqueId)!.AddPoints(100_000_000));
        Assert.Equal(1, Player.NetworkAlliance!.GetChallengePosition(power)!.Position);
        AllianceContributionsEventArgs members = game.Ask(new ChallengeFetchAllianceContributionsTask(power))!;
        // The player is the sole contributor, so the alliance's list must hold exactly this one
        // pair.
        Assert.Equal([(Player.UniqueId, 100_000_000)], members.players!.Select(one => (one.UniqueId, one.Points)));

        game.Restart(seconds: 2 * 24 * 3600);
        game.EnterCity();
        Assert.Single(Player.NetworkAlliance!.challengePositions, one => one.Challenge == power.UniqueId && one.Position == 1);
        LeaderboardEventArgs ranking = game.Ask(new ChallengeFetchRankingTask(power, power.UniqueId))!;
        // Place 1 and index 0 mean the same alliance here, the player's own.
        Assert.Equal((5, 1, Player.GetAllianceUid()), (ranking.Alliance!.Count, ranking.Position, ranking.Alliance[0].GetUniqueId()));
        Assert.True(SharedChallengeUtils.ClaimChallenge(Player.NetworkChallenges!.GetChallenge(power.UniqueId)));
        WaitForServer("claimed_position");
    }

    [Fact]
    public void What_ends_while_a_member_is_away_counts_for_the_alliance()
    {
        Challenge power = FoundAlliance();
        game.Restart(seconds: power.EndTime - TimerManager.GetServerTimeSeconds() - 600);
        game.EnterCity();
        game.Do(new UpgradeStructureTask(Player.GetHome()!.GetStructureByBuildingSubtype("headquarters")!));
        // The upgrade has begun but is not finished, and starting it gives no points.
        Assert.Equal(0, Contribution(power).Points);

        // From 600 seconds before the end this leads to 100 seconds after it, so both the upgrade
        // and the challenge finish while nobody is playing.
        game.Restart(seconds: 700);
        game.EnterCity();
        Assert.True(Contribution(power).Points > 0);
        // Without a place for the alliance the right side is null and differs from the points,
        // which were just shown to be above zero.
        Assert.Equal(Contribution(power).Points, Player.NetworkAlliance!.GetChallengePosition(power)?.Points);
    }

    [Fact]
    public void What_a_member_does_in_the_last_second_counts_for_the_alliance_although_others_know_the_result()
    {
        Challenge power = FoundAlliance();
        game.Restart(seconds: power.EndTime - TimerManager.GetServerTimeSeconds() - 60);
        game.EnterCity();
        // The test needs one particular second, and short frames keep it from being stepped over.
        game.Until(() => TimerManager.GetServerTimeSeconds() == power.EndTime - 1, frame: 0.1f);
        // Slowed down just before the upgrade, so that its command is still on its way when the
        // server settles the challenge.
        game.Server.Switches.Link = SlowLink.Far(1500);
        Structure headquarters = Player.GetHome()!.GetStructureByBuildingSubtype("headquarters")!;
        // An instant upgrade gives its points at once, while the client's clock is still before
        // the end.
        Assert.True(new UpgradeStructureTask(headquarters, instantUpgrade: true).Execute());
        (long alliance, long points) = (Player.GetAllianceUid(), Contribution(power).Points);
        Assert.True(points > 0);
        game.Until(() => game.Server.Now >= power.EndTime);
        // Settling is forced now, and the zero below proves that the result was made without the
        // late points.
        game.Server.Change(game.Server.World.SettleChallenges);
        Assert.Equal(0, ReadAlliancePoints());

        // The late command must still be counted, by the time at which it was done and not by the
        // time at which it arrived.
        game.Until(() => ReadAlliancePoints() > 0);
        game.Server.Switches.Link = null;
        game.Wait(100);
        Assert.Equal((points, points), (Contribution(power).Points, Player.NetworkAlliance!.GetChallengePosition(power)?.Points));

        // Reads the ranking from the server's own store, because the client already shows points
        // that the server has not yet received.
        long ReadAlliancePoints() => game.Server.Change(store => new ChallengeScores(store)
            .RankAlliances(ChallengeCalendar.Find(store, game.Server.World.Design.Documents, power.UniqueId)!, Realms.Home)
            .Find(one => one.Alliance == alliance).Points);
    }

    /// <summary>
    /// Whoever comes before the next one ends gets it half a minute later; whoever is here when the lists are asked for again.
    /// </summary>
    [Theory]
    [InlineData(27 * 24 * 3600, 35)]
    [InlineData(-20, 160)]
    public void A_season_pays_for_what_was_reached_when_it_is_over(int secondsAfterEnd, int patience)
    {
        // Points and premium are given while the season runs. They suffice for tier 2 on both
        // tracks, as the claimed tiers below show.
        game.Prepare(player =>
        {
            player.AddBattlePassPoints(500);
            player.GrantBattlePassPremium("season");
        });
        BattlePass pass = Assert.Single(Player.GetActiveBattlePasses()!);
        int boosts = Player.Inventory.Quantity("boost_15m");

        // A positive offset starts the game after the season's end; -20 starts it 20 seconds
        // before, so that the player sees the end.
        game.Restart(seconds: pass.EndTime - TimerManager.GetServerTimeSeconds() + secondsAfterEnd);
        game.EnterCity();
        if (secondsAfterEnd < 0)
        {
            // Whoever is here then also gets what is left in the season's calendar, just before the end.
            game.Until(() => TimerManager.GetServerTimeSeconds() >= pass.EndTime - 1);
            // Noted again because the calendar's gifts may contain the same boost and would spoil
            // the difference of 2.
            boosts = Player.Inventory.Quantity("boost_15m");
        }

        game.Wait(patience);
        BattlePassContrib contrib = Player.GetBattlePassContrib(pass.UniqueId)!;
        Assert.Equal((2, 2), (contrib.ClaimedTier, contrib.ClaimedPremiumTier));
        Assert.Equal(boosts + 2, Player.Inventory.Quantity("boost_15m"));
        WaitForServer("claimed_premium_tier");
        // All of it can be read, after what else has come by itself.
        game.Until(() =>
        {
            // The condition also acts: as long as the prizes are not shown, it closes whatever is
            // open. Looking first keeps it from closing the prizes themselves.
            if (game.IsShown("PurchasableRewardCompletePanel"))
                return true;
            ActivityManager.Close(false);
            return false;
        });
        List<RewardItemPanel> prizes = [];
        UIController.Window<PurchasableRewardCompletePanel>()!.Object.GetAll(prizes);
        Assert.Equal(4, prizes.Count);
        game.Click("PurchasableRewardCompletePanel/okButton");
        game.Until(() => !game.IsShown("PurchasableRewardCompletePanel"));
    }

    [Fact]
    public void Offers_come_when_there_is_a_reason_and_not_again_at_once()
    {
        Assert.Equal(5, Player.sales.Count);
        game.Run(PlayerUpdateSalesTask.CreateCurrencyShortageTask("currency4"));
        game.Until(() => Player.sales.Count == 6);
        game.Do(PlayerUpdateSalesTask.CreateCurrencyShortageTask("currency4"));
        // Gives an unwanted seventh offer time to arrive before the count is checked.
        game.Wait(1);
        Assert.Equal(6, Player.sales.Count);

        game.Restart(seconds: 32 * 24 * 3600);
        game.EnterCity();
        game.Run(PlayerUpdateSalesTask.CreateCurrencyShortageTask("currency4"));
        // An expired offer for the same pack may still be in the list, so one that is still valid
        // is asked for.
        game.Until(() => Player.sales.Exists(one => one.TargetPurchase == "mega_builder_pack" && !one.IsExpired(false)));
        game.AssertInStep();
    }

    /// <summary>Claims go out in two commands; the second one leaves this mark.</summary>
    private void WaitForServer(string mark)
    {
        // Looks for the mark as plain text in the server's JSON of the player, so it proves
        // something only if the mark was not there before the claim.
        game.Until(() => game.Server.GetPlayer(Player.UniqueId).ToJson().Contains(mark));
        game.AssertInStep();
    }

    /// <returns>An event in which its members can win something together.</returns>
    private Challenge FoundAlliance()
    {
        game.Prepare(player => player.CurrencySet.SetCurrency("currency1", 10_000, RewardSource.Unknown));
        game.Do(new AllianceCreateTask("SRD", "Salt Road", AllianceStatus.InviteOnly, 2));
        return FindChallenge("challenge_alliance_gain_power_event");
    }

    /// <summary>
    /// Fails unless exactly one running challenge has this subtype. Finished ones are not searched,
    /// so tests call it before they jump in time.
    /// </summary>
    private static Challenge FindChallenge(string subtype) =>
        Assert.Single(Player.NetworkChallenges!.activeChallenges, one => one.subtype == subtype);

    /// <summary>
    /// Looks the contribution up on every call, so the same expression gives the new points after
    /// an action or a restart.
    /// </summary>
    private static ChallengeContrib Contribution(Challenge challenge) => Player.GetChallengeContribution(challenge)!;
}
