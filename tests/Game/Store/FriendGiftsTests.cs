/*
 * Checks how the friend gift window sorts and marks its rows and when a gift can be taken, with
 * the server's answers given by hand. The tests open a new city, add friends made from molds to
 * the player and show the panel; then they move the clock, take a gift or answer commands, and
 * read rows and buttons. Session.Wait moves the clock that timestamps are compared with, whereas
 * Run and Step let frames pass in which the open window can react, so both are needed before an
 * assert that depends on time.
 */
namespace Solvane.Game.Tests.Store;

public sealed class FriendGiftsTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void At_midnight_friends_begin_anew_in_the_open_window(bool haveGiven)
    {
        using TestGame game = NewCity.Open();
        game.Server.RefuseAll();
        // Five seconds are left of the old day, so what is taken now still counts for it.
        game.Session.Wait(CommonTimeUtils.GetMidnight() - game.Session.Now - 5);
        int limit = SharedFriendUtils.GetFriendCollectLimit();
        int given = haveGiven ? limit : 0;
        // One friend more than the limit is added. With the limit used up, that friend's gift has
        // not been taken and can't be, which is the 1 expected for Unclaimable.
        for (int i = 0; i <= limit; i++)
        {
            game.Player.friends.Add((Friend)new FriendMold
            {
                facebook_id = $"{i}", target = 100 + i, _last_active_ts = game.Session.Now,
                last_collected_ts = i < given ? game.Session.Now : 0,
            });
        }

        var window = game.Show<ShardCondenserPanel>();
        Assert.Equal((given, haveGiven ? 1 : 0), (CountOf(FriendStyle.Claimed), CountOf(FriendStyle.Unclaimable)));

        // One of them all is here on the new day, too.
        game.Player.friends[0].LastActiveTs = game.Session.Now + 10;
        // This leads to two seconds past midnight. The first friend was last active five seconds
        // past it, on the new day, and the other friends before it, hence one active row and as
        // many inactive ones as the limit.
        game.Session.Wait(7);
        game.Run(1.5f);
        Assert.Equal((0, limit, 1), (CountOf(FriendStyle.Claimed), CountOf(FriendStyle.Inactive), CountOf(FriendStyle.Active)));
        Assert.StartsWith("0 of", game.Text("claimCountLabel"), StringComparison.Ordinal);

        int CountOf(FriendStyle style) => RowsOf(window).Count(row => row.CurrentStyle == style);
    }

    [Fact]
    public void A_friend_whose_gift_is_refused_is_back_in_their_place()
    {
        using TestGame game = NewCity.Open();
        foreach ((string id, int level) in ((string, int)[])[("a", 3), ("b", 9), ("c", 6)])
        {
            game.Player.friends.Add((Friend)new FriendMold
            {
                facebook_id = id, target = level, _target_name = $"{level}", _target_level = level, _last_active_ts = game.Session.Now,
            });
        }

        var window = game.Show<ShardCondenserPanel>();
        // The friends were added as a, b, c but are listed by level from the top: b with 9, c with
        // 6, a with 3.
        Assert.Equal("Player#9", game.Text("playerNameLabel"));
        // What the window asked for on opening is turned down first, so that the later refusal
        // meets the gift.
        game.Server.RefuseAll();

        Assert.True(new FriendCollectTask(game.Player.friends[1]).Execute());
        game.Step(2);
        // While the gift is under way, b stands behind the others.
        Assert.Equal("cab", Order());
        game.Server.Refuse(Error.LookupNotFound);
        game.Step(2);
        Assert.Equal("bca", Order());

        string Order() => string.Concat(RowsOf(window).Select(row => row.Friend.FacebookId));
    }

    /// <summary>What a gift is worth is asked for again whenever something was built.</summary>
    [Fact]
    public void Gifts_that_are_known_can_be_taken_while_they_are_asked_for_again()
    {
        using TestGame game = NewCity.Open();
        game.Player.friends.Add((Friend)new FriendMold
        {
            facebook_id = "a", target = 7, _target_level = 3, _last_active_ts = game.Session.Now,
        });
        game.Show<ShardCondenserPanel>();
        Assert.Equal((false, ""), Read());
        game.Server.Reply("""{ "result": { "uid": 7, "core_level": 9 } }""");
        game.Step(2);
        (bool, string) known = Read();
        Assert.True(known.Item1);

        // The finished structure makes the window ask again. No reply follows here, so the old
        // value has to stay visible and the button enabled.
        SharedPlayerUtils.Raise(hub => hub.InvokeStructureEvent(
            new StructureEventArgs(game.Player.GetHome()!.structures[0], StructureEventType.StructureConstructionCompleted)));
        game.Step(2);
        Assert.Equal(known, Read());

        (bool, string) Read() => (game.IsEnabled("claimButton/unclaimedContainer/claimButton"),
            game.Text("shardValueText"));
    }

    /// <summary>Over a slow link the answers take longer than the minute after which everyone is asked for again.</summary>
    [Fact]
    public void Slow_answers_tell_in_the_end_what_each_of_many_friends_gives()
    {
        using TestGame game = NewCity.Open();
        game.Server.RefuseAll();
        const int friends = 12;
        for (int i = 0; i < friends; i++)
        {
            game.Player.friends.Add((Friend)new FriendMold
            {
                facebook_id = $"{i}", target = 100 + i, _target_level = 3, _last_active_ts = game.Session.Now,
            });
        }

        game.Show<ShardCondenserPanel>();
        // Twelve answers at seven seconds each take 84 seconds, so the first round already
        // outlasts the minute. The second round gives those asked for again their answer.
        for (int answers = 0; answers < 2 * friends; answers++)
        {
            // Single also demands that one question at a time is out. The uid for the reply is cut
            // from its text, between the first equals sign and the next ampersand.
            string asked = Assert.Single(game.Server.Sent);
            game.Server.Reply($$"""{ "result": { "uid": {{asked.Split('=')[1].Split('&')[0]}}, "core_level": 9 } }""");
            game.Session.Wait(7);
            game.Run(0.1f);
        }

        List<Button> buttons = [];
        game.Find("ShardCondenserPanel").GetAll(buttons);
        Assert.Equal(friends, buttons.Count(one => one.Object.Name == "claimButton" && one.Interactable));
    }

    private static List<ShardCondenserFriendElement> RowsOf(ShardCondenserPanel window)
    {
        List<ShardCondenserFriendElement> rows = [];
        window.Object.GetAll(rows);
        return rows;
    }
}
