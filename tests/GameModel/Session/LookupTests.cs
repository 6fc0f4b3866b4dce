/*
 * Checks when questions to the server are sent, shared, dropped, repeated or put in order. The
 * tests start them through containers or tasks, then play the server: Reply and Refuse answer the
 * oldest open request, and Sent lists what went out. Reading Sent also empties it, so each check
 * covers only the requests since the one before. The place of a check between two answers
 * therefore matters.
 */
namespace Solvane.GameModel.Tests;

public sealed class LookupTests : IDisposable
{
    private readonly TestSession game = new(player: """{ "uid": 1, "realm": 5 }""");

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_player_is_asked_for_once_and_everybody_who_waits_hears_the_answer()
    {
        PlayerContainer other = game.Players.GetContainer(7, 600);
        var names = new List<string?>();
        other.PlayerRetrieved.Add((_, player) => names.Add(player.Name));
        Assert.Null(other.LookupPlayer());
        // The first question is still open, so this call joins it and sends nothing.
        Assert.Null(other.LookupPlayer());
        Assert.Equal(["/player/lookup?lookup_uid=7"], game.Server.Sent);

        game.Server.Reply("""{ "result": { "uid": 7, "name": "Ada" } }""");
        Assert.Equal("Ada", other.LookupPlayer()!.Name);
        Assert.Equal(["Ada"], names);
        // Sent was emptied by the check before the reply, so this shows that the lookup after the
        // answer was served from the container.
        Assert.Empty(game.Server.Sent);
    }

    /// <summary>The third cannot be asked, for nobody is signed in.</summary>
    [Fact]
    public void Only_the_answer_to_the_last_question_counts()
    {
        PlayerContainer other = game.Players.GetContainer(7, 600);
        // Two real questions go out here, one from Retrieve and one from the forced lookup, and
        // their answers arrive in that order.
        other.Player.Retrieve();
        other.ForcePlayerLookup();
        Player own = game.Player;
        // Without a signed-in player the third lookup is not sent. If it still counted as the last
        // question, the answer New would be thrown away as well.
        game.Player = null!;
        other.ForcePlayerLookup();
        game.Player = own;
        game.Server.Reply("""{ "result": { "uid": 7, "name": "Old" } }""");
        // The answer Old belongs to the first question, and the second has replaced it, so nothing
        // is stored.
        Assert.False(other.HasPlayerCached());
        game.Server.Reply("""{ "result": { "uid": 7, "name": "New" } }""");
        Assert.Equal("New", other.LookupPlayer()!.Name);
    }

    /// <summary>Whoever waits must not wait for ever, and an alliance may be there the next time.</summary>
    [Fact]
    public void A_failed_lookup_ends_the_wait()
    {
        int failed = 0;
        PlayerContainer player = game.Players.GetContainer(7, 600);
        AllianceContainer alliance = game.Alliances.GetContainer(9, 300);
        player.Player.Failed.Add((_, _) => failed++);
        alliance.AllianceRetrieveFailed.Add((_, _) => failed++);
        player.LookupPlayer();
        alliance.LookupAlliance();
        game.Server.Refuse(Error.LookupNotFound);
        game.Server.Refuse(Error.LookupNotFound);
        Assert.Equal(2, failed);
        Assert.Equal(2, game.Server.Sent.Length);

        // After the same refusal the two differ: the player is not asked for again, but the
        // alliance is.
        player.LookupPlayer();
        alliance.LookupAlliance();
        Assert.Equal(["/alliance/lookup?lookup_uid=9"], game.Server.Sent);
    }

    /// <summary>What the order waits for may never come.</summary>
    [Fact]
    public void What_an_order_makes_old_is_asked_for_again_when_the_order_has_ended()
    {
        game.Player = (Player)game.Read<PlayerMold>("""{ "uid": 1, "alliance": 5, "_alliance": { "uid": 5 } }""");
        var id = new UniqueIdObject();
        var order = new NetCommand("/structure/upgrade");
        // The order is queued but held back until id has a value, which leaves time to ask both
        // questions while it is pending.
        order.Prerequisite = new UniqueIdPrerequisite(order, id);
        Assert.True(game.Server.Network.CommandHandler.QueueCommand(order));
        string[] questions = ["/player/load?fields[]=_news", "/alliance/lookup?lookup_uid=5"];
        Assert.True(new PlayerReloadNewsTask().Execute());
        Assert.True(new AllianceLookupTask(5).Execute());

        AnswerBoth();
        // Each question went out once. Their answers alone bring no repetition, because the order
        // has not ended.
        Assert.Equal(questions, game.Server.Sent);

        // The value releases the order. Its reply ends it, and both questions are then sent a
        // second time, since their first answers may date from before its effect.
        id.SetUniqueId(3);
        game.Server.Reply();
        AnswerBoth();
        Assert.Equal(["/structure/upgrade", .. questions], game.Server.Sent);

        // The replies must come in the order of the questions, news first, because each one
        // answers the oldest open request.
        void AnswerBoth()
        {
            game.Server.Reply("""{ "result": { "_news": [] } }""");
            game.Server.Reply("""{ "result": { "uid": 5 } }""");
        }
    }

    /// <summary>Over a slow link something is being asked nearly always, so both would be asked for ever.</summary>
    [Fact]
    public void Another_question_makes_no_answer_old()
    {
        game.Player = (Player)game.Read<PlayerMold>("""{ "uid": 1, "alliance": 5, "_alliance": { "uid": 5 } }""");
        Assert.True(new PlayerReloadNewsTask().Execute());
        Assert.True(new AllianceRalliesTask().Execute());
        // Both questions overlap here, but neither changes anything on the server, so Sent holds
        // each of them just once.
        game.Server.Reply("""{ "result": { "_news": [] } }""");
        game.Server.Reply("""{ "results": { "players": [] } }""");
        Assert.Equal(["/player/load?fields[]=_news", "/alliance/rallies"], game.Server.Sent);
    }

    /// <summary>Over a slow link each question takes its time. But an order may be about a list that is on its way.</summary>
    [Fact]
    public void An_order_goes_out_before_questions_and_behind_lists()
    {
        game.Player = (Player)game.Read<PlayerMold>("""{ "uid": 1, "alliance": 5, "_alliance": { "uid": 5 } }""");
        Assert.True(new RealmRetrieveTask(3).Execute());
        Assert.True(new AllianceRalliesTask().Execute());
        Assert.True(new ChatPollTask(ChatRoomType.Alliance, ChatDisplayRoomType.Alliance, 0, 50, -1).Execute());
        Assert.True(new PlayerReloadNewsTask().Execute());
        // Only the first request is on its way; the three others wait behind it.
        Assert.Equal(["/realm/load?realm_uid=3"], game.Server.Sent);
        // The order is queued last, yet it overtakes the rallies and the chat. It stays behind the
        // player load, which was itself queued after those two.
        Assert.True(new StorePayTask("pack", "").Execute());
        // Five requests were queued in all, and each refusal ends one and lets the next go out.
        for (int i = 0; i < 5; i++)
            game.Server.Refuse(Error.LookupNotFound);
        Assert.Equal(
            ["/player/load", "/store/pay", "/alliance/rallies", "/alliance/chat_poll"], game.Server.Sent.Select(one => one.Split('?')[0]));
    }

    /// <summary>Nobody asks again by itself after a failure, so a later search is over at once.</summary>
    [Fact]
    public void A_search_among_members_always_ends()
    {
        var ends = new List<string>();
        Search(7);
        // The members of alliance 9 are not known yet, so the search neither finds nor gives up
        // before the server has answered.
        Assert.Empty(ends);
        game.Server.Refuse(Error.LookupNotFound);
        game.Frame();
        Search(7);
        // The first search ended through the refusal, the second at once, because no question is
        // open that could still bring members.
        Assert.Equal(["nobody", "nobody"], ends);

        // Opens a new question, so that the next two searches wait for its answer instead of
        // ending at once as the last one did.
        game.Alliances.GetContainer(9, 300).ForceMemberRefresh();
        Search(8);
        Search(7);
        game.Server.Reply("""{ "results": [{ "uid": 7, "name": "Ada" }] }""");
        game.Frame();
        Assert.Equal("Ada", Search(7)!.Name);
        // The reply holds only player 7: the search for 8 ends with nobody and the one for 7 with
        // Ada. The last Ada comes from the third search, which finds her in the list and calls
        // back at once.
        Assert.Equal(["nobody", "nobody", "nobody", "Ada", "Ada"], ends);

        Player? Search(long uid) => SharedAllianceUtils.SearchMember(
            9, one => one.UniqueId == uid, found => ends.Add(found.Name!), () => ends.Add("nobody"));
    }

    [Fact]
    public void A_ranking_is_kept_for_a_while_and_for_one_realm()
    {
        var power = new LeaderboardContainer(RealmTopListType.PlayerPower, refreshTime: 60);
        int told = 0;
        power.ToplistRetrieved.Add((_, _) => told++);
        Assert.Null(power.LookupPlayerToplist(5));
        Assert.Null(power.LookupPlayerToplist(6));
        Assert.Null(power.LookupPlayerToplist(6));
        // Realm 6 is wanted while the question about realm 5 is open, so it has to wait and only
        // one request is out.
        Assert.Single(game.Server.Sent);
        game.Server.Reply("""{ "position": 3, "results": [{ "uid": 7, "name": "Of another realm" }] }""");
        // The answer is about realm 5, which is no longer wanted. It is dropped without telling
        // the listener, and the question about realm 6 follows.
        Assert.Equal(0, told);
        Assert.Equal(["/realm/toplist?toplist=0&realm_uid=6"], game.Server.Sent);
        game.Server.Reply("""{ "position": 4, "results": [{ "uid": 8, "name": "Ada" }] }""");
        Assert.Equal(1, told);
        Assert.Equal("Ada", power.LookupPlayerToplist(6)!.Single().Name);
        Assert.Equal(4, power.GetPosition());
        Assert.Empty(game.Server.Sent);

        FriendsLeaderboardContainer friends = new FriendsTopListSystemCache().GetContainer(
            (long)RealmTopListType.PlayerPower, refreshTime: 60);
        friends.SetToplist(power, game.Player);
        // Only friends are taken over from the ranking, and the player has none until 8 is added
        // below.
        Assert.Empty(friends.Players);
        game.Player.friends.Add((Friend)new FriendMold { target = 8 });
        friends.SetToplist(power, game.Player);
        Assert.Equal("Ada", friends.Players.Single().Name);

        // One second more than the refresh time of 60, so the list is no longer given out and is
        // asked for anew.
        game.Wait(61);
        Assert.Null(power.LookupPlayerToplist(6));
        Assert.Single(game.Server.Sent);
        game.Server.Refuse(Error.LookupNotFound);
        Assert.Null(power.LookupPlayerToplist(6));
        // A refusal does not block the ranking: the next lookup asks again.
        Assert.Single(game.Server.Sent);
    }
}
