/*
 * Pushes announcement lines of the server's system chat into a small game session and checks which
 * events are raised and what is known of players and titles afterwards. The constructor opens the
 * session, puts player 20 into its player cache and then attaches the pushes. xUnit builds a new
 * instance for each test case, so no case sees the titles or events of another one.
 */
namespace Solvane.GameModel.Tests;

/// <summary>What the server announces in chats.</summary>
public sealed class ChatEventTests : IDisposable
{
    private readonly TestSession game = SmallWorld.Open();
    private readonly Pushes pushes;

    public ChatEventTests()
    {
        // The mold gives a uid and no title, so a title found on player 20 later has come from a
        // pushed line.
        game.Players.AddPlayer((Player)game.Read<PlayerMold>("""{ "uid": 20 }"""));
        pushes = new Pushes(game);
    }

    public void Dispose()
    {
        pushes.Dispose();
        game.Dispose();
    }

    [Fact]
    public void Landmarks_change_hands()
    {
        const string Holder = """
            "capturable": "brenholt", "player_uid": 20, "player_name": "20", "alliance_uid": 5, "alliance_faction": 2
            """;
        pushes.SystemLine($$"""{ "source": "capturable_taken", {{Holder}} }""");
        // Names the old holder and the marching player in one line; the holder's fields must not
        // end up in the marcher's data or the other way round.
        pushes.SystemLine($$"""{ "source": "capturable_lost", {{Holder}}, "march_player_uid": 30, "march_player_home_realm_uid": 4 }""");

        LandmarkPlayerStateEventArgs[] heard = [.. game.Raised.Select(one => one.Arguments[0]).OfType<LandmarkPlayerStateEventArgs>()];
        Assert.Equal([LandmarkEventType.Taken, LandmarkEventType.Lost], heard.Select(one => one.eventType));
        Assert.All(heard, one => Assert.Equal("brenholt", one.landmarkSubtype));
        Assert.All(heard, one => Assert.Equal(("Player#20", 2), (one.playerData.playerName, one.playerData.allianceFaction)));
        // The cast demands the more specific type of arguments for a loss. The line names no
        // faction for the marcher, so 0 is expected and not the holder's 2.
        LandmarkEventPlayerData taker = ((LandmarkLostStateEventArgs)heard[1]).marchPlayerData;
        Assert.Equal((30, 4, 0), (taker.playerUid, taker.homeRealmUid, taker.allianceFaction));
    }

    [Fact]
    public void Others_are_known_by_their_titles()
    {
        pushes.SystemLine("""
            { "source": "title_granted", "target_uid": 20, "title_subtype": "duke", "alliance_uid": 0, "player_uid": 30 }
            """);
        // The looked-up player is kept in a variable, so the revocation below has to change this
        // very object and not merely replace the cache entry.
        Player other = game.Players.GetContainer(20, 600).LookupPlayer()!;
        Assert.Equal(("duke", 30), (other.Title!.subtype, other.Title.GrantedByPlayer));

        pushes.SystemLine("""{ "source": "title_revoked", "target_uid": 20 }""");
        Assert.Null(other.Title);
        // The player's own title comes with an inbox entry.
        pushes.SystemLine("""{ "source": "title_granted", "target_uid": 7, "title_subtype": "duke", "alliance_uid": 5 }""");
        Assert.Null(game.Player.Title);
        // Granted to 20, revoked from 20 and granted to 7 make three: the event is raised for the
        // player's own title too, although the title itself is not set.
        Assert.Equal(3, game.Raised.Count(one => one.Name == "InvokeTitleEvent"));
    }

    [Fact]
    public void A_title_that_is_granted_right_after_its_holder_was_looked_up_is_known()
    {
        PlayerContainer holder = game.Players.GetContainer(30, 600);
        holder.Player.Retrieve();
        // The reply carries no title, so "duke" can come from nothing but the line pushed through
        // next. A lookup result that overwrote or missed that line would leave the title null.
        game.Server.Reply("""{ "result": { "uid": 30 } }""", next: () => pushes.SystemLine("""
            { "source": "title_granted", "target_uid": 30, "title_subtype": "duke", "alliance_uid": 0, "player_uid": 20 }
            """));
        game.Frame();
        Assert.Equal("duke", holder.Player.Value!.Title?.subtype);
    }

    /// <summary>
    /// The cases fail at successive steps: text that does not parse, JSON that is no object, an
    /// object without a source, and a source that is not known.
    /// </summary>
    [Theory]
    [InlineData("no json")]
    [InlineData("[1]")]
    [InlineData("""{ "subtype": "march" }""")]
    [InlineData("""{ "source": "tomorrow" }""")]
    public void Other_lines_change_nothing(string content)
    {
        pushes.SystemLine(content);
        Assert.Empty(game.Raised);
    }
}
