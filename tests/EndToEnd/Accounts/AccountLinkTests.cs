using Solvane.LocalServer.Storage;

namespace Solvane.Tests.EndToEnd;

/// <summary>Accounts elsewhere as players link them: in the settings, in the browser and on a second device.</summary>
public sealed class AccountLinkTests : PlayedTests
{
    private const string LinkButton = "accountRows/button";

    /// <summary>The second one of a question.</summary>
    private const string AgreeButton = "NotificationBoxButton[2]/button";

    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
        game.Until(() => GameScene.Get() != null);
        ActivityManager.Show(UIController.Window<SettingsPanel>()!, false);
        game.Run(0.5f);
    }

    /// <summary>All kinds, of which one also asks the player to confirm; none of them waits for that.</summary>
    [Theory]
    [InlineData(1, "tarnwick_id")]
    [InlineData(2, "facebook_id")]
    [InlineData(3, "googleplay_id")]
    [InlineData(4, "steam_id")]
    public void An_account_is_linked_as_soon_as_the_browser_is_done_and_unlinked_again(int row, string field)
    {
        string button = $"{LinkButton}[{row}]";
        Assert.Equal("Link account", game.Text(button));
        Begin(button);
        Assert.False(game.IsEnabled(button));
        game.SignIn("Mira");
        game.Until(() => SocialAccount.Find(field)!.GetId(Player) != null);
        AnswerBox("OK");
        Assert.Equal(("Connected", true), (game.Text(button), game.IsEnabled(button)));
        game.AssertInStep();

        game.Click(button);
        AnswerBox("OK");
        game.Until(() => SocialAccount.Find(field)!.GetId(Player) == null);
        AnswerBox("OK");
        Assert.Equal("Link account", game.Text(button));
        game.AssertInStep();
    }

    [Fact]
    public void Settings_that_were_opened_anew_meanwhile_know_of_the_link()
    {
        Begin(LinkButton);
        game.SignIn("Mira");
        game.Until(() => Box == null);
        ActivityManager.Close(false);
        ActivityManager.Show(UIController.Window<SettingsPanel>()!, false);
        game.Until(() => Player.TarnwickId != null);
        game.Run(0.5f);
        Assert.Equal("Connected", game.Text(LinkButton));
    }

    /// <summary>Nothing that goes wrong on the way takes the button away.</summary>
    [Fact]
    public void Who_gives_up_or_is_too_quick_can_begin_again()
    {
        Begin(LinkButton);
        AnswerBox("Cancel");
        Assert.True(game.IsEnabled(LinkButton));

        Begin(LinkButton);
        string given = game.OpenedAddresses[^1];
        AnswerBox("Continue");
        game.Until(() => Box != null);
        AnswerBox("OK");
        Assert.Equal((true, null), (game.IsEnabled(LinkButton), Player.TarnwickId));

        // The page of an attempt that was given up no longer counts for the next one.
        Begin(LinkButton);
        using var browser = new HttpClient();
        Assert.Contains("has ended", browser.GetStringAsync(given).GetAwaiter().GetResult(), StringComparison.Ordinal);
        game.SignIn("Mira");
        game.Until(() => Player.TarnwickId != null);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_second_device_takes_the_city_or_the_account_and_the_first_is_told(bool takesCity)
    {
        Begin(LinkButton);
        game.SignIn("Mira");
        game.Until(() => Player.TarnwickId != null);
        AnswerBox("OK");

        game.Do(new DisablePushTask());
        string city = Player.UniqueId.ToString();
        other = new SecondGame(game.Server.Address);
        string ownCity = other.Do("uid");
        other.Do("settings");
        other.Do("click", LinkButton);
        other.Do("sign-in", "Mira");
        other.Do("click", takesCity ? "socialSelected" : "currentSelected");
        other.Do("click", "useButton");
        other.Do("click", AgreeButton);
        if (takesCity)
        {
            other.Do("become", city);
            game.Until(() => game.Notices.Count > 0);
            Assert.Contains("another device", game.Notices[^1].Message, StringComparison.Ordinal);
            // Which messages come is decided on each device for itself.
            Assert.Equal("on", other.Do("messages"));
            Player known = Player;
            game.Answer();
            game.Until(() => Player.GetCurrentPlayer() is { } loaded && loaded != known);
            Assert.False(Player.GetActiveDevice()!.PushEnabled);
            return;
        }

        game.Until(() => Player.TarnwickId == null && Box != null);
        Assert.Contains("another city", string.Join(' ', Texts(Box!)), StringComparison.Ordinal);
        AnswerBox("OK");
        Assert.Equal("Link account", game.Text(LinkButton));
        Assert.Equal(ownCity, other.Do("uid"));
        game.AssertInStep();
    }

    [Fact]
    public void Whoever_was_away_reads_that_their_account_has_gone_to_another_city()
    {
        Begin(LinkButton);
        game.SignIn("Mira");
        game.Until(() => Player.TarnwickId != null);
        AnswerBox("OK");
        other = new SecondGame(game.Server.Address);
        other.Do("settings");
        other.Do("click", LinkButton);
        other.Do("sign-in", "Mira");
        other.Do("click", "currentSelected");

        game.Restart(meanwhile: () =>
        {
            other.Do("click", "useButton");
            other.Do("click", AgreeButton);
        });
        game.EnterCity();
        game.Until(() => Box != null);
        Assert.Contains("another city", string.Join(' ', Texts(Box!)), StringComparison.Ordinal);
        Assert.Null(Player.TarnwickId);
    }

    /// <summary>What belongs to a player waits for them, and shows to nobody else, even if the answer to the change was lost.</summary>
    [Fact]
    public void Two_who_share_a_device_each_find_their_own()
    {
        long own = Player.UniqueId, city = game.AddFriend("Mira");
        game.Server.Change(store => store.OuterAccounts.Unlink("googleplay_id", city));
        game.Visit(city, player => player.GooglePlayId = null);
        game.Do(new SetPushPreferencesTask(long.MaxValue, 0));
        DeviceReminders.PlanAll();
        string[] reminders = Reminders();
        Assert.NotEmpty(reminders);

        // Nothing would lead back to the first city yet.
        Choose(LinkButton, "Mira");
        game.Click("useButton");
        AnswerBox("Cancel");
        Assert.Equal((own, true), (Player.UniqueId, game.IsEnabled(LinkButton)));
        Begin($"{LinkButton}[3]");
        game.SignIn("Joel");
        game.Until(() => Player.GooglePlayId != null);
        AnswerBox("OK");

        Choose(LinkButton, "Mira");
        game.Server.Switches.RepliesToLose = 1;
        game.Click("useButton");
        game.Until(() => game.Server.Switches.RepliesToLose == 0);
        game.CutLink();
        Meet(city);
        Assert.Empty(Reminders());

        Choose($"{LinkButton}[3]", "Joel");
        game.Click("useButton");
        Meet(own);
        Assert.Equal(reminders, Reminders());
        game.AssertInStep();

        static string[] Reminders() => [.. SharedPushNotificationUtils.Planned.Select(one => one.Title)];

        void Choose(string button, string name)
        {
            ActivityManager.Show(UIController.Window<SettingsPanel>()!, false);
            Begin(button);
            game.SignIn(name);
            game.Until(() => game.IsShown("useButton"));
            game.Run(0.5f);
            game.Click("socialSelected");
        }

        void Meet(long player)
        {
            game.Until(() => GameClient.Session?.GetPlayer()?.UniqueId == player && GameScene.Get() != null);
            game.EnterCity();
            game.Run(1);
        }
    }

    [Fact]
    public void A_city_that_has_let_go_of_the_account_meanwhile_is_not_gone_on_with()
    {
        long own = Player.UniqueId, city = game.AddFriend("Mira");
        Begin(LinkButton);
        game.SignIn("Mira");
        game.Until(() => game.IsShown("useButton"));
        game.Server.Change(store => store.OuterAccounts.Unlink("tarnwick_id", city));
        game.Run(0.5f);
        game.Click("socialSelected");
        game.Click("useButton");
        // The question whether to leave the own city, and then why that can't be done.
        AnswerBox("OK");
        AnswerBox("OK");
        Assert.Equal((own, true), (Player.UniqueId, game.IsEnabled(LinkButton)));
        Assert.Empty(game.Notices);
    }

    /// <summary>
    /// A device that was cut off for so long must neither throw out who plays elsewhere nor go on with what it knew. After a longer sleep
    /// it loads anew by itself.
    /// </summary>
    [Theory]
    [InlineData(true, 0)]
    [InlineData(true, 3600)]
    [InlineData(false, 0)]
    public async Task A_device_that_comes_back_late_gives_way_or_loads_anew(bool isOtherThere, int secondsAsleep)
    {
        Begin(LinkButton);
        game.SignIn("Mira");
        game.Until(() => Player.TarnwickId != null);
        AnswerBox("OK");

        Player known = Player;
        var other = new SecondGame(game.Server.Address);
        other.Do("settings");
        other.Do("click", LinkButton);
        other.Do("sign-in", "Mira");
        other.Do("click", "socialSelected");
        game.CutLink();
        other.Do("click", "useButton");
        other.Do("click", AgreeButton);
        other.Do("become", known.UniqueId.ToString());
        game.Visit(known.UniqueId, player =>
        {
            player.CurrencySet.SetCurrency("currency1", 77, RewardSource.Unknown);
        });
        if (!isOtherThere)
        {
            other.Dispose();
            // The server still knows after a restart who has played last.
            await game.WithoutServer(() => { });
        }

        if (isOtherThere)
        {
            game.Sleep(secondsAsleep);
            game.Until(() => game.Notices.Count > 0);
            Assert.Contains("another device", game.Notices[^1].Message, StringComparison.Ordinal);
            Assert.True(game.Server.World.IsPresent(known.UniqueId));
            other.Dispose();
        }
        else
        {
            game.Until(() => Player.GetCurrentPlayer() is { } loaded && loaded != known);
            game.EnterCity();
            Assert.Equal(77, Player.CurrencySet.Quantity("currency1"));
            Assert.Empty(game.Notices);
        }
    }

    /// <summary>
    /// The network or the server comes up later than the game, which the player has started just now, or long ago and left alone.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_starts_the_game_without_a_server_takes_over_from_another_device_if_there_is_one_soon(bool takesLong)
    {
        long player = Player.UniqueId;
        other = new SecondGame(game.Server.Address);
        long stranger = long.Parse(other.Do("uid"));
        game.Restart(meanwhile: () =>
        {
            game.Server.Change(store => store.Players.MoveDevice(stranger, player));
            other.Do("sleep", "1");
            Assert.Equal(player.ToString(), other.Do("uid"));
        });
        game.Until(() => GameSession.GetCurrentSession() != null, frame: 0.001f);
        game.Server.Switches.Maintenance = takesLong;
        GameManager.Instance.GetNetworkHandler().ThrowDesync(takesLong ? Error.Maintenance : Error.ClientUnableToConnect);
        game.Until(() => game.Notices.Count > 0);
        if (takesLong)
        {
            // After ten minutes it tries twice in a row.
            game.Wait(700);
            game.Server.Switches.Maintenance = false;
            // The other device may have lost its link meanwhile, and time does not pass there.
            game.Until(() =>
            {
                other.Do("sleep", "1");
                return game.Server.World.IsPresent(player);
            }, frame: 0.001f);
            game.Until(() => game.Notices.Count > 1);
            ReadDocuments();
        }

        // In longer frames the server would miss the signs of life of the other device.
        game.Until(() => Player.GetCurrentPlayer() != null || IsSignedOff());
        Assert.Equal(takesLong, IsSignedOff());
    }

    /// <summary>The first one hears why its link has ended only when it has its documents.</summary>
    [Fact]
    public void Whoever_turns_to_another_device_while_the_game_still_loads_stays_there()
    {
        long player = Player.UniqueId;
        other = new SecondGame(game.Server.Address);
        long stranger = long.Parse(other.Do("uid"));
        game.Restart();
        game.Until(() => GameClient.GetManager()?.GetNetworkHandler()?.ConnectionHandler.GetConnectionState() == TcpConnectionState.Ready,
            frame: 0.001f);
        game.Server.Change(store => store.Players.MoveDevice(stranger, player));
        other.Do("sleep", "1");
        Assert.Equal(player.ToString(), other.Do("uid"));
        game.Until(() => game.Notices.Count > 0);
        ReadDocuments();
        game.Until(() => Player.GetCurrentPlayer() != null || IsSignedOff());
        Assert.True(IsSignedOff());
    }

    /// <summary>
    /// In the night the game has tried to load anew by itself, but the server let nobody in. Its message has a button and a cross, and can
    /// also go without a click, as something else takes its place.
    /// </summary>
    [Theory]
    [InlineData(NotificationBoxResult.Ok, true)]
    [InlineData(NotificationBoxResult.Close, true)]
    [InlineData(NotificationBoxResult.Close, false)]
    public void Whoever_comes_back_to_a_game_that_waits_takes_over_from_another_device(NotificationBoxResult answer, bool isHere)
    {
        Player known = Player;
        game.Server.Switches.Maintenance = true;
        game.Sleep(3600);
        game.Until(() => game.Notices.Count > 0, frame: 0.25f);
        game.Server.Switches.Maintenance = false;
        other = new SecondGame(game.Server.Address);
        long stranger = long.Parse(other.Do("uid"));
        game.Server.Change(store => store.Players.MoveDevice(stranger, known.UniqueId));
        other.Do("sleep", "1");
        Assert.Equal(known.UniqueId.ToString(), other.Do("uid"));
        if (isHere)
            game.Click(new Vector2(5, 5));
        game.Answer(answer);
        game.Until(() => (Player.GetCurrentPlayer() is { } loaded && loaded != known) || game.Notices.Count > 1, frame: 0.25f);
        Assert.Equal(isHere, game.Notices.Count == 1);
    }

    /// <summary>From the shard condenser to a friend's gift, which is paid once.</summary>
    [Fact]
    public void Friends_are_found_and_give_once_a_day()
    {
        long joel = game.AddFriend("Joel");
        game.Prepare(player =>
        {
            player.GetHome()!.PutUp("shardcondenser");
        });
        game.Until(() => GameScene.Get() != null);
        // The player has looked at the friend before, who has built since.
        game.Until(() => Player.GetContainer(joel)!.LookupPlayer() != null);
        game.Visit(joel, friend => friend.GetHome()!.GetCoreStructure()!.Level = 12);
        ActivityManager.Show(UIController.Window<ShardReactorLoadingPanel>()!, false);
        Begin("linkButton");
        AnswerBox("Cancel");
        AnswerBox("OK");
        Begin("linkButton");
        game.SignIn("Mira");
        game.Until(() => game.IsShown("ShardCondenserPanel") && game.IsEnabled("unclaimedContainer/claimButton"));

        long shards = Player.CurrencySet.Quantity("currency1");
        long gift = long.Parse(game.Text("shardValueText"));
        game.Click("unclaimedContainer/claimButton");
        game.Until(() => Player.CurrencySet.Quantity("currency1") == shards + gift);
        game.Run(0.5f);
        Assert.Equal((false, "1 of 10 collected"), (game.IsShown("unclaimedContainer"), game.Text("claimCountLabel")));
        game.AssertInStep();

        // Who has signed in once finds the friends again without it.
        game.Restart();
        game.EnterCity();
        game.Until(() => GameScene.Get() != null);
        // A client that believes that the day is new gets nothing, and has to give back what it showed.
        ActivityManager.Show(UIController.Window<ShardReactorLoadingPanel>()!, false);
        game.Until(() => game.IsShown("ShardCondenserPanel"));
        Player.friends[0].LastCollectedTime = 0;
        ActivityManager.Close(false);
        ActivityManager.Show(UIController.Window<ShardCondenserPanel>()!, false);
        game.Until(() => game.IsShown("unclaimedContainer/claimButton")
            && game.IsEnabled("unclaimedContainer/claimButton"));
        game.Click("unclaimedContainer/claimButton");
        game.Run(0.1f);
        game.Until(() => game.IsShown("unclaimedContainer"));
        game.Run(0.1f);
        Assert.Equal(shards + gift, Player.CurrencySet.Quantity("currency1"));
    }

    /// <summary>Those on many other devices end the one here.</summary>
    [Fact]
    public void Whose_sign_in_has_ended_is_asked_again_for_the_friends()
    {
        FindFriends();
        for (int i = 0; i < OuterAccountTable.MostSignIns; i++)
            game.Server.Change(store => store.OuterAccounts.SignIn("facebook_id", "Mira", "secret"));
        game.Restart();
        game.EnterCity();
        game.Until(() => GameScene.Get() != null);

        int opened = game.OpenedAddresses.Count;
        ActivityManager.Show(UIController.Window<ShardReactorLoadingPanel>()!, false);
        game.Until(() => game.OpenedAddresses.Count > opened && Box != null);
        AnswerBox("Cancel");
        game.Until(() => game.IsShown("ShardReactorLoadingPanel/retryButton"));
        game.Click("ShardReactorLoadingPanel/retryButton");
        Begin("linkButton");
        game.SignIn("Mira");
        game.Until(() => game.IsShown("ShardCondenserPanel"));
    }

    /// <summary>The browser may know somebody else of the family.</summary>
    [Fact]
    public void Who_signs_in_as_somebody_else_than_the_city_is_linked_to_is_told()
    {
        FindFriends();
        FacebookLibrary.Instance.LogOut();
        ActivityManager.Close(false);
        ActivityManager.Show(UIController.Window<ShardReactorLoadingPanel>()!, false);
        Begin("linkButton");
        game.SignIn("Noor");
        game.Until(() => Box != null && Texts(Box).Any(static text => text.Contains("another Facebook account")));
        AnswerBox("OK");
        Begin("linkButton");
        game.SignIn("Mira");
        game.Until(() => game.IsShown("ShardCondenserPanel"));
    }

    [Fact]
    public void Another_account_has_other_friends()
    {
        FindFriends();
        SharedSocialUtils.SocialDisconnect(SocialLinkType.FacebookMobile, null, null);
        game.Until(() => Player.FacebookId == null);
        game.AddFriend("Ada");
        ActivityManager.Close(false);
        ActivityManager.Show(UIController.Window<ShardReactorLoadingPanel>()!, false);
        Begin("linkButton");
        game.SignIn("Noor");
        game.Until(() => game.IsShown("ShardCondenserPanel"));
        Assert.Equal(["Ada", "Joel"], Player.friends.Select(friend => friend.RealName).Order());
    }

    /// <summary>Some wait for it with the window open, or come back right after it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Friends_who_are_here_at_midnight_give_again_at_once(bool isOpen)
    {
        long joel = FindFriends();
        game.Restart(CommonTimeUtils.GetMidnight() - TimerManager.GetServerTimeSeconds() - 20);
        game.EnterCity();
        game.Until(() => GameScene.Get() != null);
        game.Server.Change(store => store.Players.SnapshotTaken(joel, store.Now));
        ActivityManager.Show(UIController.Window<ShardReactorLoadingPanel>()!, false);
        game.Until(CanClaim);
        if (!isOpen)
            ActivityManager.Close(false);
        long midnight = CommonTimeUtils.GetMidnight();
        game.Until(() => TimerManager.GetServerTimeSeconds() > midnight + 2);
        if (!isOpen)
            ActivityManager.Show(UIController.Window<ShardReactorLoadingPanel>()!, false);
        game.Run(1);
        game.Settle();
        game.Run(1);
        Assert.True(CanClaim());

        bool CanClaim() => game.IsShown("unclaimedContainer/claimButton")
            && game.IsEnabled("unclaimedContainer/claimButton");
    }

    [Fact]
    public void A_game_that_loads_anew_ends_the_sign_in_without_a_word()
    {
        ActivityManager.Close(false);
        ActivityManager.Show(UIController.Window<ShardReactorLoadingPanel>()!, false);
        Begin("linkButton");
        GameManager.Instance.RestartGame();
        game.Run(0.5f);
        game.EnterCity();
        game.Until(() => GameScene.Get() != null);
        game.Run(1);
        // The link that the new start has overtaken may still have been opening.
        Assert.DoesNotContain(game.Errors, static error => !error.Contains("old connect response"));
        Assert.Null(Box);
    }

    private static NotificationBox? Box => ActivityManager.GetActivityManager().GetActivity()?.GetCurrentPanel() as NotificationBox;

    private static IEnumerable<string> Texts(Component part)
    {
        List<Label> labels = [];
        part.Object.GetAll(labels);
        return labels.Select(one => one.Text);
    }

    private bool IsSignedOff() => game.Notices.Exists(one => one.Message.Contains("another device", StringComparison.Ordinal));

    /// <summary>A game has done so long before it tries again, but here that time leaps.</summary>
    private void ReadDocuments() =>
        game.Until(() => GameManager.Instance.GetMoldManager()?.HasMoldsLoaded() == true, frame: 0.001f);

    /// <summary>Links the account by which the player is known to a friend, who is the answer.</summary>
    private long FindFriends()
    {
        long friend = game.AddFriend("Joel");
        ActivityManager.Close(false);
        ActivityManager.Show(UIController.Window<ShardReactorLoadingPanel>()!, false);
        Begin("linkButton");
        game.SignIn("Mira");
        game.Until(() => game.IsShown("ShardCondenserPanel"));
        return friend;
    }

    /// <summary>Presses the button that opens the browser, and waits for the box that stands there meanwhile.</summary>
    private void Begin(string button)
    {
        int opened = game.OpenedAddresses.Count;
        game.Until(() => game.IsShown(button));
        game.Run(0.5f);
        game.Click(button);
        game.Until(() => game.OpenedAddresses.Count > opened && Box != null);
    }

    private void AnswerBox(string caption)
    {
        game.Until(() => Box != null && Texts(Box).Contains(caption));
        game.Run(0.5f);
        List<Button> buttons = [];
        Box!.Object.GetAll(buttons);
        buttons.First(one => Texts(one).Contains(caption)).Click();
        game.Run(0.5f);
    }
}
