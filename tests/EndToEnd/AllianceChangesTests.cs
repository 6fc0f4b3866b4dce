/*
 * Runs two games against one server and lets their players found, join, leave and lead alliances,
 * also while troops or rallies are on the way. Deeds are given as words through Own and Other, and
 * each of them ends in Both, which makes the games and the server agree before the next step.
 * Gather sets up a common alliance, and Home waits for the marches to end and compares once more.
 */
namespace Solvane.Tests.EndToEnd;

/// <summary>Two players come to an alliance and leave it while something is under way between them. Both games and the server agree after every step.</summary>
public sealed class AllianceChangesTests : IAsyncLifetime
{
    /// <summary>
    /// Set in InitializeAsync. The test framework makes a new instance for each test case, so no
    /// case inherits the alliances or troops of another.
    /// </summary>
    private TwoGames games = null!;
    /// <summary>
    /// Holds what "found" told, and is handed on to the deeds that need to name the alliance; empty
    /// until then.
    /// </summary>
    private string alliance = "";

    private string First => games.OwnUid.ToString();

    private string Second => games.OtherUid.ToString();

    public async Task InitializeAsync() => games = await TwoGames.StartAsync();

    public async Task DisposeAsync() => await games.DisposeAsync();

    [Fact]
    public void Ranks_and_doors()
    {
        Both("the start");
        Own("leave");
        Other("leave");
        alliance = Own("found", "SRD");
        Other("apply", alliance);
        Other("withdraw", alliance);
        Own("invite", Second);
        Other("decline", alliance);
        // Whoever asks after that is invited again.
        Other("apply", alliance);
        Own("invite", Second);
        Other("join", alliance);
        Own("promote", Second);
        Own("promote", Second);
        Own("demote", Second);
        // From here on the second player leads, which is why the next deeds against the first come
        // from Other.
        Own("crown", Second);
        Other("demote", First);
        Other("kick", First);
        // The same doors the other way round: the first player, now outside, asks, is invited and
        // joins.
        Own("apply", alliance);
        Other("invite", First);
        Own("join", alliance);
        Other("leave");
        Other("apply", alliance);
        Own("turn-away", Second);
    }

    [Fact]
    public void Troops_with_an_ally()
    {
        Gather();
        // Counted after Gather and before anything is sent, as the measure for both comparisons
        // below.
        long troops = long.Parse(games.Own.Do("troops"));
        Own("send", $"Assist {games.Other.Do("place")} 50");
        games.Until(() => games.Own.Do("marches").Length == 0);
        Both("assist arrived");
        // The 50 sent to the ally must still be in the count: with 1000 before, 1000 again and not
        // 950.
        Assert.Equal(troops, long.Parse(games.Own.Do("troops")));
        Own("trade", games.Other.Do("place"));
        Other("send", $"Assist {games.Own.Do("place")} 50");
        // The first player leaves without waiting for the trade or the troops of the second, so
        // these have to cope with an alliance that ends under them.
        Own("leave");
        Home();
        Assert.Equal(troops, long.Parse(games.Own.Do("troops")));
        Console.Error.WriteLine(games.Own.Do("inbox"));
        Console.Error.WriteLine(games.Other.Do("inbox"));
    }

    [Theory]
    [InlineData("leave", "", false)]
    [InlineData("", "leave", false)]
    [InlineData("", "kick", false)]
    [InlineData("call-off", "", false)]
    [InlineData("leave", "", true)]
    [InlineData("", "leave", true)]
    [InlineData("", "kick", true)]
    public void Rallies(string own, string other, bool isMarching)
    {
        // The rows name a deed of the first player, one that concerns the second, and whether the
        // rally has already left when it happens. "kick" stands in the second column but is done
        // by the first player, as the leader.
        Gather();
        long troops = long.Parse(games.Own.Do("troops"));
        long others = long.Parse(games.Other.Do("troops"));
        Own("call");
        Own("send", $"JoinRally {games.Own.Do("place")} 100");
        // Troops that wait in the rally are no longer marches, so an empty list means they have
        // arrived.
        games.Until(() => games.Own.Do("marches").Length == 0, 200);
        Both("own troops in the rally");
        Other("rally");
        games.Until(() => games.Other.Do("marches").Length == 0, 280);
        Both("other troops in the rally");
        if (isMarching)
        {
            // The list was empty while the rally waited; a new entry shows that it has set out.
            games.Until(() => games.Own.Do("marches").Length > 0, 400);
            Both("the rally left");
        }

        if (own.Length > 0)
            Own(own);
        if (other == "kick")
            Own("kick", Second);
        else if (other.Length > 0)
            Other(other);
        Home();
        // The counts, inboxes and rallies are printed for the reader; what decides the test are
        // the comparisons after each step.
        Console.Error.WriteLine($"{troops} {games.Own.Do("troops")}, {others} {games.Other.Do("troops")}");
        Console.Error.WriteLine(games.Own.Do("inbox"));
        Console.Error.WriteLine(games.Other.Do("inbox"));
        Console.Error.WriteLine(games.Own.Do("rallies") + "; " + games.Other.Do("rallies"));
    }

    /// <summary>The first player leads an alliance of two.</summary>
    private void Gather()
    {
        // Both leave whatever alliance they start in, since founding and joining come next.
        Own("leave");
        Other("leave");
        alliance = Own("found", "SRD");
        Own("invite", Second);
        Other("join", alliance);
    }

    private void Home()
    {
        games.Until(() => games.Own.Do("marches").Length == 0 && games.Other.Do("marches").Length == 0);
        Both("all came home");
    }

    /// <summary>
    /// Returns what the deed told, which "found" needs for the alliance; the comparison comes
    /// first, so a disagreement is reported under the deed that caused it.
    /// </summary>
    private string Own(string deed, string about = "")
    {
        string told = games.Own.Do(deed, about);
        Both($"the first player did: {deed} {about}");
        return told;
    }

    private void Other(string deed, string about = "")
    {
        games.Other.Do(deed, about);
        Both($"the second player did: {deed} {about}");
    }

    private void Both(string after) => games.Agree(after);
}
