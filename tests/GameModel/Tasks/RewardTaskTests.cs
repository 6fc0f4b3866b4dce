/*
 * Covers rewards that are claimed once (news gifts, daily trials, inbox entries, the mailing list)
 * and the casino wheel. Each test opens a small city through Open, runs a task, and checks the
 * command, the player's balance and whether a second attempt is turned down. The tasks differ in
 * when they pay: some book the reward on Execute, while the wheel and the mailing list wait for
 * the server's reply. Refuse and Reply in the test bodies bring out that difference.
 */
namespace Solvane.GameModel.Tests;

/// <summary>What the player claims at once, and what the casino's wheel says.</summary>
public class RewardTaskTests
{
    /// <summary>
    /// Spliced into the player's JSON wherever a reward is needed; the 5 is the amount that
    /// game.Food() is later compared with.
    /// </summary>
    private const string Food = """{ "currencies": [{ "subtype": "currency4", "quantity": 5 }] }""";

    /// <summary>
    /// The player was created at 100, so news starting at 100 still counts and news from 99 does
    /// not. The other rows name a gift that is not in the list, which holds only uid 3.
    /// </summary>
    [Theory]
    [InlineData(3, 100, true)]
    [InlineData(3, 99, false)]
    [InlineData(-1, 100, false)]
    [InlineData(0, 100, false)]
    public void A_gift_in_the_news_is_for_those_who_were_there(long gift, long startTime, bool expected)
    {
        using TestSession game = Open($$""" "created_ts": 100, "_news_rewards": [{ "uid": 3, "reward": {{Food}} }] """);
        var news = new News("news", "news") { NewsRewardUid = gift, StartTime = startTime };

        Assert.Equal(expected, new ClaimNewsRewardTask(news).Execute());
        Assert.Equal(expected ? ["/player/claim_news_reward?news_reward_uid=3"] : [], game.Server.Sent);
        Assert.Equal(expected ? 5 : 0, game.Food());
        // Turned down without any reply in between, so the claim is remembered on the client at
        // once.
        Assert.False(new ClaimNewsRewardTask(news).Execute());
    }

    [Theory]
    [InlineData(Error.Sync, 0)]
    [InlineData(Error.SecurityLimit, 10)]
    public void A_trial_pays_twice_if_asked_to_and_is_taken_back_only_when_out_of_step(Error refusal, long kept)
    {
        using TestSession game = Open($$""" "daily_trials": [{ "subtype": "hunter", "progress": 5, "reward": {{Food}} }] """);

        // The reward of 5 is doubled to 10 before the server answers.
        Assert.True(new ClaimDailyTrialTask("hunter", doubleReward: true).Execute());
        Assert.False(new ClaimDailyTrialTask("hunter", doubleReward: true).Execute());
        Assert.Equal(["/player/claim_daily_trial?trial_subtype=hunter&double=1"], game.Server.Sent);
        Assert.Equal(10, game.Food());

        game.Server.Refuse(refusal);
        // Sync undoes both the payment and the claimed mark; SecurityLimit leaves both. One number
        // serves for the two checks, as kept is above 0 exactly when the trial stays claimed.
        Assert.Equal((kept, kept > 0), (game.Food(), game.Player.dailyTrials.Get("hunter")!.Claimed));
    }

    [Fact]
    public void An_inbox_entry_pays_once()
    {
        using TestSession game = Open("");
        game.Player.notifications.Add(Notification.ParseNotification(JsonData.Parse($$"""
            { "subtype": "misc", "id": 9, "reward": {{Food}}, "reward_source": 29, "data": [] }
            """)));

        Assert.True(new CollectNotificationRewardTask(9, "starter").Execute());
        Assert.False(new CollectNotificationRewardTask(9, "starter").Execute());
        Assert.Equal(["/player/collect_notification?notification_id=9"], game.Server.Sent);
        Assert.Equal(5, game.Food());
        // The second constructor argument never reaches the command; it shows up only in this
        // event.
        Assert.Contains(game.Raised, one => one.Arguments[0] is PlayerPurchaseRewardEventArgs { purchaseSubtype: "starter" });
    }

    /// <summary>The first spin of a day is free, once the server has agreed.</summary>
    [Fact]
    public void The_wheel_costs_chips_except_once_a_day()
    {
        using TestSession game = Open(""" "currencies": [{ "subtype": "currency2", "quantity": 7 }], "high_spin_enabled": true """);
        game.Configure("""{ "game": { "spin_cost": 3, "high_spin_cost": 5 } }""");
        var results = new List<CasinoSpinEventArgs>();

        // The refused spin takes no chips and does not use up the free one, so the next spin is
        // still free. The third costs 3 and leaves 7 - 3 = 4, too few for the high spin at 5.
        Spin(highSpin: false, refused: true);
        Assert.Equal(7, Chips());
        Spin(highSpin: false);
        Assert.Equal(7, Chips());
        Spin(highSpin: false);
        Assert.Equal(4, Chips());
        Assert.False(new SpinTask(highSpin: true).Execute());
        // Two results for three spins: a refused one reports nothing.
        Assert.Equal([(2, 0), (2, 3)], results.Select(one => (one.quantity, one.cost)));

        long Chips() => game.Player.CurrencySet.Quantity("currency2");

        void Spin(bool highSpin, bool refused = false)
        {
            var task = new SpinTask(highSpin);
            task.SpinResultEvent.Add((_, result) => results.Add(result));
            Assert.True(task.Execute());
            if (refused)
                game.Server.Refuse(Error.SecurityLimit);
            else
                game.Server.Reply("""{ "subtype": "jackpot", "quantity": 2 }""");
        }
    }

    /// <summary>
    /// The domain needs a dot and a space is not accepted, while dots and a plus sign before the @
    /// are fine.
    /// </summary>
    [Theory]
    [InlineData("mira@example.com", true)]
    [InlineData("Mira.B+news@mail.example.com", true)]
    [InlineData("mira@example", false)]
    [InlineData("mira b@example.com", false)]
    [InlineData("", false)]
    public void Who_gives_an_address_for_news_has_one_gift(string address, bool expected)
    {
        using TestSession game = Open("");
        game.Configure("""{ "game": { "mail_list_reward": "gift" } }""");

        Assert.Equal(expected, new JoinMailingListTask(address).Execute());
        if (!expected)
            return;
        Assert.Equal([$"/player/join_mailing_list?email_address={address}"], game.Server.Sent);
        game.Server.Refuse(Error.SecurityLimit);
        // After a refusal the address may be sent again and nothing has been paid. Only the reply
        // brings the 5 and closes the offer.
        Assert.Equal((true, 0), (new JoinMailingListTask(address).Execute(), game.Food()));
        game.Server.Reply();
        Assert.Equal((false, 5), (new JoinMailingListTask(address).Execute(), game.Food()));
    }

    /// <summary>
    /// Pending requests are refused after entering the city, so that the tests can compare Sent
    /// with exactly their own commands.
    /// </summary>
    private static TestSession Open(string player)
    {
        TestSession game = SmallCity.Open(player: player);
        game.EnterCity();
        game.Server.RefuseAll();
        return game;
    }
}
