/*
 * Measures what sign-ins, rankings, events and closing realms cost when many players are stored,
 * and checks that the outcome stays right. Tests open a GameStore and a GameWorld together through
 * Open, act inside store.Change, and often reopen the same folder so that a new world has to start
 * from what was written. Time stands still until a test advances the shared clock, and the tests
 * that play on then call LeadWorld to let the world follow. Cost is taken as bytes allocated by
 * the thread, as object identity or through weak references, not as elapsed time.
 */
using System.Runtime.CompilerServices;
using Microsoft.Extensions.Time.Testing;

namespace Solvane.LocalServer.Tests;

/// <summary>
/// Accounts are free. If all of them were read whenever somebody signs in or looks at a ranking, a few thousand would hold up everybody's
/// orders for seconds, and for minutes when all come back at once.
/// </summary>
public sealed class CrowdTests : IDisposable
{
    private const int Crowd = 400;
    /// <summary>
    /// The uids of the crowd run from 1001 to 1400. Fill gives more power and more points to higher
    /// uids, so this one is expected at the head of each ranking.
    /// </summary>
    private const long Last = 1000 + Crowd;

    private readonly TempFolder folder = new();
    private readonly FakeTimeProvider clock = new(new DateTimeOffset(2030, 1, 1, 12, 0, 30, TimeSpan.Zero));

    public void Dispose() => folder.Dispose();

    /// <summary>
    /// The answers have to stay within the byte limit of Ask both in the world that wrote the crowd
    /// and in one opened later on the same folder. Equal answers show that places do not depend on
    /// what the first world held in memory.
    /// </summary>
    [Fact]
    public void Nobody_reads_the_documents_of_all_players_to_rank_them_or_to_let_one_in()
    {
        string[] before, after;
        using (GameStore store = Open(out GameWorld world))
        {
            store.Change(change => Fill(change, world));
            before = Ask(store, world);
        }

        // An older game has left the documents alone.
        OlderStore.Put(folder.Path, unknown: "people");
        using (GameStore store = Open(out GameWorld world))
            after = Ask(store, world);

        Assert.Equal(before, after);
    }

    /// <summary>
    /// Two have gone while events ran, and one has been away since before they began. Others can order something between their visits.
    /// </summary>
    [Fact]
    public void Events_end_alike_whether_all_who_take_part_are_visited_at_once_or_one_by_one()
    {
        // Enter uses these numbers as uids without looking at what the store hands out, so the
        // test rests on a new store counting its accounts from 1.
        long[] players = [1, 2, 3];
        using (GameStore store = Open(out GameWorld world))
        {
            store.Change(change => world.FoundRealms(change, seed: 1));
            foreach (long player in players)
                store.Change(change => Enter(change, world, player));
            Pass(store, world, days: 4);
            // Player 2 gets 2000 points and player 3 gets 3000 in each active event, so that their
            // places differ. Player 1 gets none.
            foreach (long player in players.Skip(1))
                store.Change(change => Play(change, world, player));
            Pass(store, world, days: 2);
        }

        using var copy = new TempFolder();
        // The block above has disposed the store before its file is copied. Both ways of settling
        // thus start from the same data.
        File.Copy(Path.Combine(folder.Path, "game.db"), Path.Combine(copy.Path, "game.db"));
        string[] atOnce = End(folder.Path, (store, world) => store.Change(world.SettleChallenges));
        string[] oneByOne = End(copy.Path, (store, world) =>
        {
            HashSet<long> visited = [], all = [];
            // A change of the next end serves as the sign of a visit. Clearing the set before each
            // step lets the range check show that one step touches at most one player, while the
            // union must come to all three, the absent one included.
            world.NextEndChanged += (player, _) => visited.Add(player);
            foreach (Action<StoreChange> step in world.SettleChallengesInSteps())
            {
                visited.Clear();
                store.Change(step);
                Assert.InRange(visited.Count, 0, 1);
                all.UnionWith(visited);
            }

            Assert.Equal(players, all.Order());
            Assert.False(world.IsUnsettled(store.Now));
        });
        // If nothing had been settled, both results would be equal too. A second place in some
        // document shows that places were really given.
        Assert.Contains(atOnce, document => document.Contains("\"position\":2", StringComparison.Ordinal));
        Assert.Equal(atOnce, oneByOne);
    }

    /// <summary>As an event ends, all who are here ask for their places. To read the points of all for each would take minutes.</summary>
    [Fact]
    public void Points_in_events_are_read_anew_only_when_somebodys_have_changed()
    {
        using GameStore store = Open(out GameWorld world);
        store.Change(change => Fill(change, world));
        Look();
        // The first look may still bring player 1 up to date, so the instance to compare with is
        // taken from the second.
        KnownScores known = Look();
        Assert.Same(known, Look());

        // Visit hands the result of its callback on to Attempt, so the failure takes back the
        // 5,000,000 points and the scores read afterwards must be as before.
        store.Change(change => change.Attempt(() => world.Visit(change, 1, player =>
        {
            Score(player);
            return ServerReply.Failure(Error.Sync, "It is taken back.");
        })));
        Assert.Equal(GetPoints(known), GetPoints(Look()));
        // Here the scores are read between the gain and the failure. They must show the new points
        // inside the attempt and the old ones after it, so a reading kept from within the attempt
        // would break the second check.
        store.Change(change => change.Attempt(() =>
        {
            world.Visit(change, 1, Score);
            Assert.NotEqual(GetPoints(known), GetPoints(change.People.ReadScores()));
            return ServerReply.Failure(Error.Sync, "It is taken back.");
        }));
        Assert.Equal(GetPoints(known), GetPoints(Look()));
        store.Change(change => world.Visit(change, 1, Score));
        Assert.NotEqual(GetPoints(known), GetPoints(Look()));

        KnownScores Look() => store.Change(change =>
        {
            world.LookUp(change, 1, change.Now, ["_challenges"]);
            return change.People.ReadScores();
        });

        static void Score(Player player) =>
            player.GetChallengeContribution(player.NetworkChallenges!.activeChallenges[0])!.AddPoints(5_000_000);

        // Compares the contributions of player 1 as text. A player who is missing from the scores
        // gives null.
        static string? GetPoints(KnownScores scores) =>
            scores.Players.Find(one => (long)one[WireWords.Uid] == 1)?["challenge_contrib"]?.ToJson();
    }

    /// <summary>While players are read and moved, everybody else waits. Most of that can be done before, a few in each second.</summary>
    [Fact]
    public void Players_of_a_realm_that_closes_have_been_read_before_all_of_them_move()
    {
        const int people = 25;
        (long surprised, long prepared) = (Close(seconds: 1), Close(seconds: 60));
        // With time to prepare, the last second must cost at least 25,000,000 bytes less, which is
        // a million for each of the 25 players. The lower bound of 1 shows that something was
        // counted at all.
        Assert.InRange(prepared, 1, surprised - (people * 1_000_000));

        long Close(int seconds)
        {
            using var place = new TempFolder();
            using (GameStore store = Open(out GameWorld world, place.Path))
            {
                store.Change(change => world.FoundRealms(change, seed: 1));
                for (int player = 1; player <= people; player++)
                    store.Change(change => Enter(change, world, player));
                store.Change(change => world.EnterRealm(change, Realms.Home + 1));
            }

            using GameStore opened = Open(out GameWorld again, place.Path);
            // Store and world have just been opened anew, so nothing read while the players
            // entered can help. With 1 second the loop below does not run and all is left to the
            // last call; with 60 it calls LeadWorld 59 times before that.
            opened.Change(change => again.CloseRealm(change, Realms.Home, TimeSpan.FromSeconds(seconds)));
            for (int second = 1; second < seconds; second++)
            {
                clock.Advance(TimeSpan.FromSeconds(1));
                opened.Change(again.LeadWorld);
            }

            clock.Advance(TimeSpan.FromSeconds(1));
            // The counter covers this thread alone and does not fall when memory is collected, so
            // the difference is what the last LeadWorld allocates. The players are checked only
            // afterwards, or reading them would be counted too.
            long allocated = GC.GetAllocatedBytesForCurrentThread();
            opened.Change(again.LeadWorld);
            allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
            Assert.Equal(Enumerable.Repeat(Realms.Home + 1, people), opened.Change(change => Enumerable.Range(1, people)
                .Select(player => change.Documents.Read(WireWords.Player, player)!.GetHomeRealm()).ToArray()));
            return allocated;
        }
    }

    /// <summary>Each event visits all who have ever lived here, and each of them takes almost a megabyte.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_is_away_leaves_the_memory_when_thousands_of_others_are_visited(bool isRefusedAtLast)
    {
        using GameStore store = Open(out GameWorld world, hasSamplePlayer: false);
        // Only the first one is checked below, as it has the most visits after it.
        WeakReference[] visited = [.. Enumerable.Range(1, 3002).Select(player => Visit(store, world, player, isRefusedAtLast))];
        GC.Collect();
        Assert.False(visited[0].IsAlive);
    }

    /// <summary>
    /// If this were inlined, a local or register of the test could still hold a player when the
    /// collector runs. Only the weak reference leaves the method.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference Visit(GameStore store, GameWorld world, long player, bool isRefusedAtLast) => store.Change(change =>
    {
        WeakReference visited = world.Visit(change, player, one => new WeakReference(one));
        // The refused visit comes after a good one, so that taking it back must not keep the
        // player in memory either.
        if (isRefusedAtLast)
            change.Attempt(() => world.Visit(change, player, _ => ServerReply.Failure(Error.Sync, "The rules do not allow this.")));
        return visited;
    });

    private static void Enter(StoreChange change, GameWorld world, long player)
    {
        change.Players.Enter($"player {player}", "test");
        world.TakeSnapshot(change, player);
        change.Players.Leave(player, change.Now);
    }

    /// <summary>The player has points in all that runs, and leaves.</summary>
    private static void Play(StoreChange change, GameWorld world, long player)
    {
        world.TakeSnapshot(change, player);
        world.Visit(change, player, one => one.NetworkChallenges!.activeChallenges.ForEach(
            challenge => one.GetChallengeContribution(challenge)!.AddPoints(1000 * player)));
        change.Players.Leave(player, change.Now);
    }

    /// <summary>Somebody else plays meanwhile, so the world goes on.</summary>
    private void Pass(GameStore store, GameWorld world, int days)
    {
        // The clock has to move first, so that LeadWorld finds the days already gone.
        clock.Advance(TimeSpan.FromDays(days));
        store.Change(world.LeadWorld);
    }

    /// <summary>
    /// Returns the text of the player and alliance documents in the order of ReadAll. Two runs are
    /// equal only if these match character for character.
    /// </summary>
    private string[] End(string place, Action<GameStore, GameWorld> settle)
    {
        using GameStore store = Open(out GameWorld world, place);
        settle(store, world);
        return store.Change(change => new[] { WireWords.Player, AllianceRegister.Kind }
            .SelectMany(kind => change.Documents.ReadAll(kind)).Select(one => one.Document.ToJson()).ToArray());
    }

    /// <summary>
    /// Only player 1 gets an account and a snapshot. The crowd are copies of that document, written
    /// directly: uid 1001 has a power of 1,001,001 and 1,000,001,001 points, and uid 1400 has the
    /// most of both.
    /// </summary>
    private static void Fill(StoreChange change, GameWorld world)
    {
        change.Players.Enter("player", "test");
        world.FoundRealms(change, seed: 1);
        world.TakeSnapshot(change, 1);
        string grown = change.Documents.ReadText(WireWords.Player, 1)!;
        for (long uid = 1001; uid <= Last; uid++)
        {
            // Parsed anew for each uid, so that each document is a tree of its own and a change to
            // one does not reach those written before.
            JsonData one = JsonData.Parse(grown)!;
            (one[WireWords.Uid], one["power"]) = (uid, 1_000_000 + uid);
            one["challenge_contrib"] = JsonData.NewArray([
                new JsonData { ["challenge"] = FindRunning(change, world), ["points"] = 1_000_000_000 + uid, ["points_ts"] = change.Now },
            ]);
            change.Documents.Write(WireWords.Player, uid, one);
        }
    }

    /// <summary>Who leads in each ranking. None of the answers needs as much room as the documents of the crowd.</summary>
    private static string[] Ask(GameStore store, GameWorld world) => store.Change(change =>
    {
        long challenge = FindRunning(change, world);
        string[] questions =
        [
            "/player/load?", "/alliance/rallies?", "/realm/capturable?realm_uid=2", "/realm/toplist?realm_uid=2&toplist=0",
            $"/challenge/toplist?realm_uid=2&challenge_uid={challenge}",
        ];
        var commands = new CommandTable(typeof(CommandHandler).Assembly);
        return Array.ConvertAll(questions, question =>
        {
            CallLine line = CallLine.Read($"1 {question}")!;
            // The two readings enclose finding and handling the command, not parsing its line. The
            // limit for one question is 400 times 100,000, that is 40,000,000 bytes.
            long allocated = GC.GetAllocatedBytesForCurrentThread();
            ServerReply reply = commands.Find(line.Path)!.Handle(new CommandCall(1, line.Parameters, change, world));
            Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - allocated, 1, Crowd * 100_000L);
            Assert.True(reply.IsSuccess);
            if (question.Contains("toplist", StringComparison.Ordinal))
                Assert.Equal(Last, (long)reply.Data[WireWords.Results]!.Items[0]![WireWords.Uid]);
            // Position and number of results are what the two runs are compared by. An answer that
            // lacks one of them gives empty text in its place.
            return $"{reply.Data[WireWords.Position]?.ToJson()} {reply.Data[WireWords.Results]?.Items.Count}";
        });
    });

    /// <summary>
    /// Takes the first event that has begun, goes on for more than 60 seconds and is open to
    /// players without an alliance. First throws when there is none.
    /// </summary>
    private static long FindRunning(StoreChange change, GameWorld world) => ChallengeCalendar
        .Between(change, world.Design.Documents, change.Now - 1, change.Now)
        .First(one => one.Start <= change.Now && one.End > change.Now + 60 && !one.Kind.require_alliance).Uid;

    /// <summary>
    /// The world has to exist before the store, which is given its Unvisited.Enter. Each call makes
    /// a new world, and the caller disposes the store.
    /// </summary>
    private GameStore Open(out GameWorld world, string? place = null, bool hasSamplePlayer = true)
    {
        world = new GameWorld(new GameDesign(new ContentFiles(Repository.Content), hasSamplePlayer));
        return new GameStore(place ?? folder.Path, clock, world.Unvisited.Enter);
    }
}
