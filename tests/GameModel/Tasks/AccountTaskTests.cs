/*
 * Runs the tasks that link outside accounts, poll and collect from friends, and register a device,
 * each against a test server that records commands and is answered by hand. A task changes the
 * model or sends its command on Execute, and the test then supplies the reply and looks at the
 * player, the raised events and the log. Several tests depend on the order of replies, because an
 * answer may be older than what the player has done since.
 */
namespace Solvane.GameModel.Tests;

/// <summary>Accounts elsewhere, friends from there, and what is sent to the player's device.</summary>
public class AccountTaskTests
{
    /// <summary>
    /// The reward of 5 currency4 is what the linking tests count through Food, so a changed
    /// quantity here changes their expected payments too.
    /// </summary>
    private const string Molds = """
        { "player": {}, "currency": { "_subtypes": { "currency4": {} } },
          "reward": { "_subtypes": { "thirdparty_reward": { "currencies": [{ "subtype": "currency4", "quantity": 5 }] } } } }
        """;

    /// <summary>What each provider sends, and nothing at all without its proof.</summary>
    [Theory]
    [InlineData("amazon", "thirdparty_register?type=amazon_id&oauth_token=T")]
    [InlineData("apple", "thirdparty_register?type=apple_id&apple_id=U&apple_token=T")]
    [InlineData("facebook", "thirdparty_register?type=facebook_id&oauth_token=T")]
    [InlineData("facebook cloud", "thirdparty_register?type=facebook_id&oauth_token=T")]
    [InlineData("facebook pc", "thirdparty_action?thirdparty_code=T&thirdparty_action=0")]
    [InlineData("google", "thirdparty_register?type=googleplay_id&oauth_token=T")]
    [InlineData("google pc", "thirdparty_action?thirdparty_code=T&thirdparty_action=0")]
    [InlineData("tarnwick", "thirdparty_action?thirdparty_code=T&thirdparty_action=0")]
    public void Each_kind_of_account_has_its_proof(string provider, string expected)
    {
        using var game = new TestSession(Molds);
        // Neither a missing proof nor a missing player may reach the server. The single command
        // expected below covers this, since it would be joined by others if one of these two had
        // been sent.
        Assert.False(Make(provider, game.Player, null).Execute());
        Assert.False(Make(provider, null, "T").Execute());
        Assert.True(Make(provider, game.Player, "T").Execute());
        Assert.Equal(["/player/" + expected], game.Server.Sent);

        game.Server.Reply("""{ "value": "A1", "player_name": "Mira" }""");
        Assert.Equal("Mira", game.Player.Name);
        // The id must land in exactly one kind of account. Distinct keeps an account that is
        // listed under several keys from being counted more than once.
        Assert.Single(SocialAccount.All.Values.Distinct(), account => account.GetId(game.Player) == "A1");
        // The session records different events in one list, so the first argument is taken from
        // each and then sorted out by its type.
        object?[] raised = [.. game.Raised.Select(one => one.Arguments[0])];
        Assert.Single(raised.OfType<PlayerRenameEventArgs>(), one => one.newName == "Mira");
        AccountEventRegisterArgs told = raised.OfType<AccountEventRegisterArgs>().Single();
        Assert.Equal(("A1", false), (told.thirdPartyCode, told.hasExistingPlayer));
        // The event names the social type under which the id can be looked up again, which ties
        // the event to the stored account.
        Assert.Equal("A1", CoreSocialUtils.GetSocialId(game.Player, told.socialType));
    }

    /// <summary>Only the first link pays. One kind of account pays nothing, and leaves the payment to the next.</summary>
    [Theory]
    [InlineData(SocialLinkType.Steam, "steam_id", 0)]
    [InlineData(SocialLinkType.Tarnwick, "tarnwick_id", 5)]
    [InlineData(SocialLinkType.Tarnwick, "unheard_of", 5)]
    public void An_account_that_moves_here_is_the_players(SocialLinkType type, string field, long paid)
    {
        using var game = new TestSession(Molds);
        game.Player.Controller = new CorePlayerController();
        Assert.False(new ThirdPartyActionTask(game.Player, type, "", ThirdPartyAction.MoveId).Execute());
        // The first reply names a field but has no value, so it must neither pay nor announce A1.
        // The second carries the id and completes the link. Had both paid, Food would show 10
        // instead of 5.
        foreach (string reply in new[] { $$"""{ "field": "{{field}}" }""", $$"""{ "field": "{{field}}", "value": "A1" }""" })
        {
            Assert.True(new ThirdPartyActionTask(game.Player, type, "T", ThirdPartyAction.MoveId).Execute());
            game.Server.Reply(reply);
        }

        // Both rounds send the same command, so Distinct leaves one.
        Assert.Equal(["/player/thirdparty_action?thirdparty_code=T&thirdparty_action=2"], game.Server.Sent.Distinct());
        Assert.Equal(paid, game.Food());
        // An unknown field finds no account and stores no id, yet the payment and the event still
        // follow.
        Assert.Equal(SocialAccount.Find(field) == null ? null : "A1", SocialAccount.Find(field)?.GetId(game.Player));
        Assert.Single(game.Raised,
            one => one.Arguments[0] is AccountEventRegisterArgs { thirdPartyCode: "A1", action: ThirdPartyAction.MoveId });

        // A second link shows whether the reward is still open. After Steam nothing was paid, so
        // this one pays 5; after Tarnwick the 5 were already paid and the total stays the same.
        new TarnwickRegisterTask(game.Player, "T").Execute();
        game.Server.Reply("""{ "value": "A2" }""");
        Assert.Equal(5, game.Food());
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("""{ "player": 7, "code": "C" }""")]
    public void An_answer_that_makes_no_sense_links_nothing(string reply)
    {
        using var game = new TestSession(Molds);
        new TarnwickRegisterTask(game.Player, "T").Execute();
        game.Server.Reply(reply);
        // Both a reply without a player and one whose player is a number end here: the problem is
        // logged and no event is raised.
        Assert.Contains(game.Log,
            line => line.Contains("Did not receive a player in the expected location in json", StringComparison.Ordinal));
        Assert.Empty(game.Raised);
    }

    [Theory]
    [InlineData(SocialLinkType.FacebookCloud, "F")]
    [InlineData(SocialLinkType.GooglePlayMobile, "G")]
    [InlineData(SocialLinkType.Apple, null)]
    [InlineData(SocialLinkType.GameCenter, null)]
    public void A_sign_in_in_the_browser_has_the_page_of_its_kind(SocialLinkType type, string? expected)
    {
        using var game = new TestSession(Molds);
        var task = new ThirdPartyCodeTask(game.Player, type);
        AccountEventThirdPartyCodeArgs? begun = null;
        // The listener has to be in place before the reply, since the result is handed out when
        // the answer is processed.
        task.CodeResultEvent.Add((_, args) => begun = args);
        task.Execute();
        // The reply offers both addresses, and the type of the task picks one. Apple and
        // GameCenter still receive the code, but with a null address.
        game.Server.Reply("""{ "code": "C", "facebook_url": "F", "google_url": "G" }""");
        Assert.Equal(("C", expected), (begun!.thirdPartyCode, begun.targetUrl));
    }

    [Theory]
    [InlineData(FriendSocialType.Facebook, "", null, 1)]
    [InlineData(FriendSocialType.NotSupported, "T", null, 1)]
    [InlineData(FriendSocialType.Facebook, "T", "poll_facebook_friends?oauth_token=T", 2)]
    [InlineData(FriendSocialType.Steam, "T", "poll_steam_friends", 0)]
    [InlineData(FriendSocialType.Epic, "", "poll_epic_friends", 0)]
    public void Friends_are_those_whom_the_platform_names(FriendSocialType type, string token, string? expected, int count)
    {
        using var game = new TestSession(Molds, """{ "uid": 7, "friends": [{ "facebook_id": "old" }] }""");
        // Facebook without a token and an unsupported platform are refused before sending, so the
        // old friend stays and the count is 1. Epic is polled even with an empty token.
        Assert.Equal(expected != null, new FriendsPollTask(type, token, limitedLogin: false).Execute());
        Assert.Equal(expected == null ? [] : ["/player/" + expected], game.Server.Sent);
        if (expected != null)
        {
            // For Facebook this leaves two friends, a and b: the entry with target 7 is the
            // player, and the one with target 2 has no facebook_id. The old friend is not in the
            // reply and goes. For Steam and Epic the same reply leaves nobody.
            game.Server.Reply("""
                { "friends": [{ "facebook_id": "a", "target": 1 }, { "facebook_id": "me", "target": 7 }, { "target": 2 }, { "facebook_id": "b" }] }
                """);
        }

        Assert.Equal(count, game.Player.friends.Count);
    }

    [Theory]
    [InlineData("[]", 0)]
    [InlineData("{}", 1)]
    public void The_last_friend_can_go_too(string answer, int left)
    {
        using var game = new TestSession(Molds, """{ "uid": 7, "friends": [{ "facebook_id": "old" }] }""");
        new FriendsPollTask("T", limitedLogin: false).Execute();
        // An empty list is a valid answer and removes the last friend, while an object in place of
        // the list is no answer at all and leaves the friends as they were.
        game.Server.Reply($$"""{ "friends": {{answer}} }""");
        _ = game.Log;
        Assert.Equal(left, game.Player.friends.Count);
    }

    [Fact]
    public void Friends_are_asked_for_again_after_a_gift_that_was_taken_meanwhile()
    {
        using var game = new TestSession(Molds, """{ "uid": 7, "friends": [{ "facebook_id": "a", "target": 1 }] }""");
        new FriendsPollTask("T", limitedLogin: false).Execute();
        // Collecting marks the friend with the current time at once, while the poll sent before it
        // is still unanswered.
        Assert.True(new FriendCollectTask(game.Player.friends[0]).Execute());
        const string old = """{ "friends": [{ "facebook_id": "a", "target": 1 }] }""";
        // This answers the earlier poll, so it knows nothing of the gift and has no collection
        // time.
        game.Server.Reply(old);
        // The order is still on its way, and until it has arrived the gift must not be offered once more.
        Assert.Equal(game.Now, game.Player.friends[0].LastCollectedTime);
        game.Server.Reply("""{ "premium_quantity": 1 }""");
        // After the gift is confirmed a further poll is waiting, and its answer now carries the
        // time from the server.
        game.Server.Reply($$"""{ "friends": [{ "facebook_id": "a", "target": 1, "last_collected_ts": {{game.Now}} }] }""");
        Assert.Equal(game.Now, game.Player.friends[0].LastCollectedTime);
    }

    [Theory]
    [InlineData("a", 9, true)]
    [InlineData("a", 10, false)]
    [InlineData("", 0, false)]
    [InlineData("gone", 0, false)]
    public void Only_so_many_friends_give_something_in_a_day(string id, int claimed, bool expected)
    {
        using var game = new TestSession(Molds);
        // These friends were collected from just now and use up the daily allowance. With 9 of
        // them a tenth gift is still allowed, with 10 the next is refused.
        for (int i = 0; i < claimed; i++)
            game.Player.friends.Add((Friend)game.Read<FriendMold>($$"""{ "last_collected_ts": {{game.Now}} }"""));
        var friend = (Friend)game.Read<FriendMold>($$"""{ "facebook_id": "{{id}}", "removed": {{(id == "gone" ? "true" : "false")}} }""");

        Assert.Equal(expected, new FriendCollectTask(friend).Execute());
        Assert.Equal(expected ? ["/player/collect_facebook_friend?facebook_id=a"] : [], game.Server.Sent);
        // A refused collection must leave the time at 0, or the friend would look as if the gift
        // had been taken.
        Assert.Equal(expected ? game.Now : 0, friend.LastCollectedTime);
    }

    [Theory]
    [InlineData("T", null, null, "push_token=T")]
    [InlineData("T", "new", "S", "push_token=T&sns_endpoint_arn=new&swrve_id=S")]
    [InlineData(null, "new", null, "sns_endpoint_arn=new")]
    [InlineData("T", "known", null, null)]
    public void A_device_is_told_of_once(string? token, string? endpoint, string? other, string? expected)
    {
        // The active device already holds the endpoint "known", so registering that endpoint again
        // sends nothing. Values that are null are left out of the command rather than sent empty.
        using var game = new TestSession(Molds, """{ "devices": [{}, { "active": true, "sns_endpoint_arn": "known" }] }""");
        var data = new PushRegistrationData { pushToken = token, snsEndpointArn = endpoint, swrveId = other };
        Assert.Equal(expected != null, new RegisterPushTask(data).Execute());
        Assert.Equal(expected == null ? [] : ["/player/register_push?" + expected], game.Server.Sent);
        _ = game.Log;
    }

    /// <summary>
    /// A name without an arm of its own ends in the last one, so a misspelt provider is tested as
    /// "tarnwick". Only Apple needs a user id beside its proof.
    /// </summary>
    private static ThirdPartyRegisterTask Make(string provider, Player? player, string? proof) => provider switch
    {
        "amazon" => new AmazonRegisterTask(player, proof),
        "apple" => new AppleRegisterTask(player, "U", proof),
        "facebook" => new FacebookMobileRegisterTask(player, proof),
        "facebook cloud" => new FacebookCloudRegisterTask(player, proof),
        "facebook pc" => new FacebookPCRegisterTask(player, proof),
        "google" => new GooglePlayMobileRegisterTask(player, proof),
        "google pc" => new GooglePlayPCRegisterTask(player, proof),
        _ => new TarnwickRegisterTask(player, proof),
    };
}
