/*
 * Takes a new player through tutorials, account links, friends, message settings and chats, and
 * checks what the client shows against what the server grants or refuses. InitializeAsync starts a
 * game for each test and enters the city. Linking takes two steps: SignInAsync obtains a code and
 * fills in the browser page, then a register task hands that code in. If the account already has
 * an owner, FindOwnerAsync returns who it is, and Choose builds the task that settles the matter
 * with the same code. Restarts in several tests show that a result outlasts the loaded player.
 */
namespace Solvane.Tests.EndToEnd;

/// <summary>What players do beside their city, in their own client and on the server, which must agree after every step.</summary>
public sealed class AccountActionTests : PlayedTests
{
    private const string Shards = "currency1";

    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
    }

    [Fact]
    public void A_tutorial_pays_each_step_once()
    {
        // Read before the tutorials are removed, because the first one then starts by itself and
        // could have paid already.
        long shards = Player.CurrencySet.Quantity(Shards);
        game.Prepare(player => player.tutorials.RemoveAll(one => one.subtype is "1_build_hq" or "4_level_headquarters"));

        // What the first one teaches stands already, so it ends as soon as its cards are read.
        for (int card = 0; card < 2; card++)
        {
            game.Until(() => game.IsShown("continueButton"));
            game.Click("continueButton");
        }

        // The entry was removed above and may not be back yet. Comparing with true counts a
        // missing one as not complete.
        game.Until(() => Player.tutorials.Get("1_build_hq")?.IsComplete() == true);
        game.Do(new CompleteTutorialTaskSLV("4_level_headquarters", skipTutorialUi: true));
        game.Do(new CompleteTutorialTaskSLV("4_level_headquarters", skipTutorialUi: false));
        Assert.False(new TutorialTaskSLV("1_build_hq").Execute());
        Assert.Equal(shards + 150, Player.CurrencySet.Quantity(Shards));

        // A client that forgets what it had is not paid again.
        Player.tutorials.Get("1_build_hq")!.Step = 1;
        game.Refuse(new TutorialTaskSLV("1_build_hq"));
        game.Restart();
        game.EnterCity();
        Assert.Equal(shards + 150, Player.CurrencySet.Quantity(Shards));
    }

    [Fact]
    public async Task An_account_elsewhere_is_linked_in_the_browser()
    {
        long shards = Player.CurrencySet.Quantity(Shards);
        // The page is not filled in here, so the code exists but stands for no account yet, and
        // registering with it is refused.
        string code = await SignInAsync(SocialLinkType.Tarnwick, "Mira", finish: false);
        Assert.Equal(Error.ConnectCodeNotFound, game.Refuse(new TarnwickRegisterTask(Player, code)));

        game.Do(new TarnwickRegisterTask(Player, await SignInAsync(SocialLinkType.Tarnwick, "Mira")));
        string id = Player.TarnwickId!;
        Assert.Equal(shards + 200, Player.CurrencySet.Quantity(Shards));
        game.Do(new FacebookPCRegisterTask(Player, await SignInAsync(SocialLinkType.FacebookStandalone, "Mira")));
        Assert.Equal(shards + 200, Player.CurrencySet.Quantity(Shards));

        game.Run(new ThirdPartyDeregisterTask(Player, SocialLinkType.Tarnwick, "tarnwick_id"));
        // The test clears the client's id itself, so that the id compared below can only come from
        // the new link. The name is in small letters this time and must still lead to the same
        // account.
        Player.TarnwickId = null;
        game.Do(new TarnwickRegisterTask(Player, await SignInAsync(SocialLinkType.Tarnwick, "mira")));
        Assert.Equal(id, Player.TarnwickId);
    }

    /// <summary>Who signs in with an account that belongs to another player takes it along, or goes on as that player.</summary>
    [Theory]
    [InlineData(ThirdPartyAction.MoveId)]
    [InlineData(ThirdPartyAction.MoveDevice)]
    public async Task An_account_of_another_player_is_moved_or_taken_up(ThirdPartyAction choice)
    {
        long own = Player.UniqueId;
        long other = game.AddFriend("Joel");
        AccountEventRegisterArgs existing = await FindOwnerAsync("Joel");
        Assert.Equal((true, "Joel", 1), (existing.hasExistingPlayer, existing.playerName, existing.hqLevel));
        Assert.Null(Player.GooglePlayId);

        game.Do(Choose(existing, choice));
        game.Restart();
        game.EnterCity();

        // With MoveId the player stays who they were and the other one loses the id. With
        // MoveDevice the restart loads the other player, who keeps it. Either way the loaded
        // player has the id.
        Assert.Equal(choice == ThirdPartyAction.MoveId ? own : other, Player.UniqueId);
        Assert.NotNull(Player.GooglePlayId);
        Assert.Equal(choice == ThirdPartyAction.MoveDevice, game.Server.GetPlayer(other)["googleplay_id"] != null);
    }

    /// <summary>Somebody may take the account to a third city while the player is choosing.</summary>
    [Fact]
    public async Task Nobody_is_led_to_another_city_than_the_one_they_have_chosen()
    {
        game.AddFriend("Joel");
        AccountEventRegisterArgs existing = await FindOwnerAsync("Joel");
        long third = game.AddFriend("Mira");
        // Gives Joel's account to Mira's city after the client has been told of Joel's. The code
        // in hand was answered with Joel's city, so it must not lead to Mira's.
        game.Server.Change(store =>
            store.OuterAccounts.Link(store.OuterAccounts.SignIn("googleplay_id", "Joel", "secret")!.Value.Account, third));
        Assert.Equal(Error.ConnectCodeNotFound, game.Refuse(Choose(existing, ThirdPartyAction.MoveDevice)));
    }

    [Fact]
    public async Task Friends_are_found_and_give_something_once_a_day()
    {
        long friend = game.AddFriend("Joel");
        game.Prepare(player =>
        {
            player.GetHome()!.PutUp("shardcondenser");
        });
        Assert.Equal(Error.FacebookSessionExpired, game.Refuse(new FriendsPollTask("made up", limitedLogin: false)));

        string? token = null;
        // The token comes as a pushed event and not with a task's answer, so the handler has to be
        // there before the sign-in. Only the first token is kept.
        GameSession.GetCurrentSession()!.NetworkEventHandler.NetworkEvents.Add((_, pushed) =>
            token ??= (pushed as NetworkPlayerThirdPartyEvent)?.accessToken);
        await SignInAsync(SocialLinkType.FacebookMobile, "Mira");
        game.Until(() => token != null);
        game.Do(new FacebookMobileRegisterTask(Player, token));
        game.Do(new FriendsPollTask(token, limitedLogin: false));
        Friend joel = Player.friends.Single();
        Assert.Equal((friend, "Joel", "Joel", 1), (joel.Target, joel.RealName, joel.TargetName, joel.TargetLevel));

        Player? target = game.Ask(new PlayerLookupTask(friend));
        long shards = Player.CurrencySet.Quantity(Shards);
        FriendCollectTask collect = SharedFriendUtils.CreateCollect(Player, joel, target!);
        game.Do(collect);
        // Without this, a gift worth nothing would pass the next check too.
        Assert.True(collect.Worth > 0);
        Assert.Equal(shards + collect.Worth, Player.CurrencySet.Quantity(Shards));

        // Whoever leaves has given all the same.
        game.Server.Change(store => store.OuterAccounts.Unlink("facebook_id", friend));
        game.Do(new FriendsPollTask(token, limitedLogin: false));
        // The friend stays in the list, marked as removed, and the gift still counts as claimed.
        Assert.Equal((true, 1), (Player.friends.Single().Removed, SharedFriendUtils.GetNumClaimedFriends(Player)));
        Assert.Equal(Error.Sync, game.Refuse(new FriendCollectTask(joel)));
        game.AssertInStep();
    }

    [Fact]
    public void The_player_says_what_messages_are_welcome()
    {
        Device device = Player.GetActiveDevice()!;
        Assert.Equal((true, true, false), (device.PushEnabled, device.IsPushPreferenceSet(PushPreferenceType.MarchIncomingMarch),
            device.IsPushPreferenceSet(PushPreferenceType.ProgressStructureLevelup)));
        game.Do(new DisablePushTask());
        // While messages are off, the client itself turns down a change of preferences.
        Assert.False(new SetPushPreferencesTask(1, 0).Execute());
        game.Do(new EnablePushTask());
        // The value 5 sets bits 0 and 2. The other sets bit 40, which an int cannot hold, so
        // finding it again after the restart shows that it was not cut to 32 bits on the way.
        game.Do(new SetPushPreferencesTask(5, 1L << 40));
        Assert.False(new EnablePushTask().Execute());

        var registration = new PushRegistrationData { pushToken = "token", snsEndpointArn = "endpoint" };
        game.Run(new RegisterPushTask(registration));
        game.Restart();
        game.EnterCity();
        Assert.Equal((true, 5, 1L << 40), (
            Player.GetActiveDevice()!.PushEnabled, Player.GetActiveDevice()!.PushPreferences,
            Player.GetActiveDevice()!.PushPreferencesExtra));
        Assert.False(new RegisterPushTask(registration).Execute());
        game.Do(new DisablePushTask());
    }

    [Fact]
    public void The_chats_know_their_player_and_end_before_the_game_loads_anew()
    {
        var chats = new List<string>();
        // Each new session gets a Chats object of its own, but all of them write to one list,
        // which therefore shows the order of events across sessions.
        GameManager.Instance.SetGameSessionHandler(FakeService.Of<IGameSessionHandler>((
            nameof(IGameSessionHandler.CreateGameSession),
            (Func<object?[], object?>)(arguments => new ChattingSession((GameManager)arguments[0]!, new Chats(chats))))));
        string told = "of " + Player.UniqueId;
        // The session that runs before the first restart has none of these chats, so the first
        // round hears only the new player. The second adds "end" from the session being left,
        // which must come before the next one names its player.
        foreach (string[] expected in new string[][] { [told], [told, "end", told] })
        {
            GameManager.Instance.RestartGame();
            game.Until(() => chats.Count == expected.Length);
            game.EnterCity();
            Assert.Equal(expected, chats);
        }

        Assert.Same(GameSession.GetCurrentSession()!.GetChatManager(), SharedPlayerUtils.GetService<IChatManager>());
    }

    /// <summary>Signs in with another player's account, and hears of them.</summary>
    private async Task<AccountEventRegisterArgs> FindOwnerAsync(string name)
    {
        var link = new GooglePlayPCRegisterTask(Player, await SignInAsync(SocialLinkType.GooglePlayStandalone, name));
        AccountEventRegisterArgs? existing = null;
        // The owner is told through this event, which may come after Do has returned, hence the
        // wait below.
        link.RegisterResultEvent.Add((_, args) => existing = args);
        game.Do(link);
        game.Until(() => existing != null);
        return existing!;
    }

    private static ThirdPartyActionTask Choose(AccountEventRegisterArgs existing, ThirdPartyAction choice) =>
        new(Player, new AccountEventExistingPlayerArgs(
            Player, SocialLinkType.GooglePlayStandalone, existing.thirdPartyCode, choice));

    /// <summary>Opens the page that the server names, and fills it in.</summary>
    private async Task<string> SignInAsync(SocialLinkType type, string name, bool finish = true)
    {
        var task = new ThirdPartyCodeTask(Player, type);
        AccountEventThirdPartyCodeArgs? begun = null;
        task.CodeResultEvent.Add((_, args) => begun = args);
        game.Run(task);
        game.Until(() => begun != null);
        if (!finish)
            return begun!.thirdPartyCode!;

        Assert.Contains("You are signed in.", await OuterSignIn.SignInAsync(begun!.targetUrl!, name, "secret"), StringComparison.Ordinal);
        // The same page is tried again with one letter of the password in the other case. That
        // must fail and leave the finished sign-in valid, because callers use the code afterwards.
        Assert.Contains("This password does not fit.", await OuterSignIn.SignInAsync(begun.targetUrl!, name, "Secret"),
            StringComparison.Ordinal);
        return begun.thirdPartyCode!;
    }

    private sealed class ChattingSession(GameManager manager, IChatManager chats) : GameSession(manager)
    {
        protected override IChatManager? CreateChatManager() => chats;
    }

    private sealed class Chats(List<string> heard) : IChatManager
    {
        /// <summary>
        /// Writes down the player known when the chats start. Without one the entry would be just
        /// "of ", and the comparison would fail.
        /// </summary>
        public void Init() => heard.Add("of " + Player.GetCurrentPlayer()?.UniqueId);

        public void Dispose() => heard.Add("end");

        public string GetContentForLanguage(IMessage message, string language) => message.Content;
    }
}
