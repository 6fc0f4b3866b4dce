/*
 * Plays two games against one local server by text deeds and compares both games and the server as
 * it goes. Own and Other do a deed and then call Agree; a deed sent straight to games.Own or
 * games.Other skips that comparison, either because one side must still be behind or because its
 * answer is needed. Tests that need a shared alliance start with Gather. Those that send troops
 * wait in ComeHome until nothing is away, and then check the counts or the inbox. TwoGames starts
 * before each test and is disposed after it.
 */
using Solvane.LocalServer;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>
/// Two players come to an alliance and leave it while something is under way between them. Both games and the
/// server agree after every step.
/// </summary>
public sealed class AllianceChangesTests : IAsyncLifetime
{
    /// <summary>
    /// Set in InitializeAsync, which xUnit awaits before the test body, because a constructor could
    /// not await the start.
    /// </summary>
    private TwoGames games = null!;

    private string First => games.OwnUid.ToString();

    private string Second => games.OtherUid.ToString();

    public async Task InitializeAsync() => games = await TwoGames.StartAsync();

    public async Task DisposeAsync() => await games.DisposeAsync();

    [Fact]
    public void Members_come_rise_lead_and_go()
    {
        // Both leave first, so that no earlier alliance of either player stands in the way of the
        // founding.
        Own("leave");
        Other("leave");
        string alliance = Own("found", "SRD");
        Other("apply", alliance);
        Other("withdraw", alliance);
        Own("invite", Second);
        Other("decline", alliance);
        // Whoever asks after that is invited again.
        Other("apply", alliance);
        Own("invite", Second);
        Other("join", alliance);
        // Two steps up and one down leave the second player one step above where they joined when
        // the crown comes.
        Own("promote", Second);
        Own("promote", Second);
        Own("demote", Second);

        // The new leader has not looked at the alliance yet.
        games.Other.Do("restart");
        // Sent without a comparison, since the other game has just restarted and must first learn
        // of its new rank. Only after the wait below can the two be expected to agree.
        games.Own.Do("crown", Second);
        games.Until(() => games.Other.Do("rank") == "leader");
        Agree("the second player leads");
        Other("demote", First);
        Other("kick", First);
        Own("apply", alliance);
        Other("invite", First);
        Own("join", alliance);
        // The leader goes, which leaves the first player to turn the new application away.
        Other("leave");
        Other("apply", alliance);
        Own("turn-away", Second);
    }

    [Fact]
    public void Whoever_acts_before_they_have_heard_what_another_member_did_has_the_same_alliance_in_the_end()
    {
        Gather();
        Own("promote", Second);
        Own("promote", Second);
        // Takes the first stored player with a higher uid than the second player's and no
        // alliance, so neither of the two can be picked. First throws if the world has no such
        // neighbour.
        long neighbour = games.Game.Server.Change(store => store.Documents.ReadAll(WireWords.Player))
            .First(one => one.Id > games.OtherUid && one.Document["alliance"] == null).Id;
        Player wanted = games.Own.Meet(neighbour);
        PlayerProfileCompact.Open(wanted);
        // Not sent through Other, whose comparison would let the first game catch up. It must
        // still think the neighbour uninvited when it sends its own invitation, which the server
        // then refuses.
        games.Other.Do("invite", $"{neighbour}");
        Assert.Equal(Error.AllianceAlreadyInvited,
            games.Game.Refuse(new AllianceInviteTask(wanted, Player.GetCurrentPlayer()!.NetworkAlliance)));
        // Neighbours accept within a minute and a half.
        games.Game.Until(() => games.Game.Text("PlayerProfileCompactButton[3]/buttonText") == "Invited");
        Agree("both have invited the same player");

        // Who has lost the rank for it changes nothing, and plays on.
        Own("crown", Second);
        // Again without a comparison, so that the first game still acts on its old rank when it
        // tries to change the description.
        games.Other.Do("demote", First);
        Assert.Equal(Error.Sync, games.Game.Refuse(new AllianceEditTextTask(AllianceSetting.Description, "Everyone is welcome")));
        Agree("the first player wrote about the alliance while they lost their rank");
    }

    [Fact]
    public void Troops_and_goods_come_home_when_their_player_leaves_the_alliance()
    {
        Gather();
        (string troops, string goods) = (games.Own.Do("troops"), games.Own.Do("goods"));
        Own("send", $"Assist {games.Other.Do("place")} 50");
        games.Until(() => games.Own.Do("marches").Length == 0);
        Agree("the troops have arrived");
        // The count is unchanged while the 50 stand with the ally, so it includes troops that are
        // not at home.
        Assert.Equal(troops, games.Own.Do("troops"));
        Own("trade", games.Other.Do("place"));
        Other("send", $"Assist {games.Own.Do("place")} 50");
        Own("leave");
        ComeHome();
        Assert.Equal((troops, troops), (games.Own.Do("troops"), games.Other.Do("troops")));
        // Only the tax is lost.
        Assert.InRange(long.Parse(games.Own.Do("goods")), long.Parse(goods) - 500, long.MaxValue);
    }

    [Theory]
    [InlineData("leave")]
    [InlineData("kick")]
    [InlineData("call-off")]
    [InlineData("")]
    public void All_troops_of_a_rally_come_home_when_it_is_given_up_or_finds_nobody(string end)
    {
        Gather();
        string troops = games.Own.Do("troops");
        // The answer holds the camp's two coordinates as text: "310 295" would become 310 and 295.
        // Clear needs them later.
        int[] camp = [.. Own("call").Split(' ').Select(int.Parse)];
        Own("send", $"JoinRally {games.Own.Do("place")} 100");
        games.Until(() => games.Own.Do("marches").Length == 0);
        Other("rally");
        games.Until(() => games.Other.Do("marches").Length == 0);
        Agree("all have joined the rally");
        if (end == "kick")
        {
            // Only this case needs the second player to lead, as a leader cannot be kicked by a
            // plain member.
            Own("crown", Second);
            Other(end, First);
        }
        else if (end.Length > 0)
        {
            Own(end);
        }
        else
        {
            // A march shows again once the rally has set out. The camp is cleared only then, so
            // that the troops arrive and find nobody.
            games.Until(() => games.Own.Do("marches").Length > 0);
            Clear(camp[0], camp[1]);
            games.Other.Do("rallies");
            games.Other.Do("click", "RalliesOverviewPanel/deployedRalliesTab");
            games.Until(() => games.Other.Do("see", "stageLabel") == "Returning");
        }

        ComeHome();
        Assert.Equal((troops, troops), (games.Own.Do("troops"), games.Other.Do("troops")));
    }

    [Fact]
    public void Whoever_is_sent_away_with_the_game_closed_finds_all_troops_at_home()
    {
        // Raiders come later.
        const int seconds = 1200;
        Gather();
        (string troops, string first) = (games.Own.Do("troops"), First);
        Own("crown", Second);
        Own("call");
        Own("send", $"Assist {games.Other.Do("place")} 50");
        Other("send", $"Assist {games.Own.Do("place")} 50");
        Other("rally");
        games.Until(() => (games.Own.Do("marches"), games.Other.Do("marches")) == ("", ""));
        Agree("everyone has arrived");

        // The kick happens while the first game is closed, so it uses the uid copied beforehand.
        // The second game then sleeps the same 1200 seconds, which keeps both at the same time.
        games.Game.Restart(seconds, () => games.Other.Do("kick", first));
        games.Other.Do("sleep", $"{seconds}");
        games.Game.Until(() => GameSession.GetCurrentSession()?.IsPlayerInitialised() == true);
        ComeHome();
        Assert.Equal((troops, troops), (games.Own.Do("troops"), games.Other.Do("troops")));
        Assert.Contains("assist_departed", games.Own.Do("inbox"), StringComparison.Ordinal);
    }

    [Fact]
    public void A_pact_that_is_made_or_ended_during_a_march_changes_nothing_about_its_errand()
    {
        Own("leave");
        Other("leave");
        // Other returns nothing, so the second founding goes to the game directly to get the
        // alliance's uid.
        string own = Own("found", "SRD"), other = games.Other.Do("found", "OTH");
        Own("send", $"AttackPlayerRaid {games.Other.Do("place")} 300");
        Own("befriend", other);
        Other("befriend", own);
        ComeHome();
        // The reverse case: this march sets out under the pact and is still on its way when the
        // pact ends.
        Own("send", $"AttackScout {games.Other.Do("place")} 0");
        Own("break", other);
        ComeHome();
        Assert.EndsWith("attacked incoming_march scouted", games.Other.Do("inbox"), StringComparison.Ordinal);
    }

    /// <summary>The first player leads an alliance of two.</summary>
    private void Gather()
    {
        Own("leave");
        Other("leave");
        string alliance = Own("found", "SRD");
        Own("invite", Second);
        Other("join", alliance);
    }

    /// <summary>Somebody else has defeated all who were there.</summary>
    private void Clear(int x, int y)
    {
        (GameServer server, long uid) = (games.Game.Server, games.OwnUid);
        // Changes the server's world only; no game takes part. The camp must still stand there, as
        // the result of LocationAt is used without a check.
        server.Change(store => server.World.Visit(store, uid, player =>
        {
            RealmMap map = server.World.OpenMap(store);
            map.Remove(map.LocationAt(player.GetRealmUid(), x, y)!);
        }));
    }

    private void ComeHome()
    {
        // An empty list of marches would not be enough here: troops that stand with an ally have
        // no march and are still away.
        games.Until(() => (games.Own.Do("away"), games.Other.Do("away")) == ("0", "0"));
        Agree("everyone has come home");
    }

    private string Own(string deed, string about = "")
    {
        // The answer is kept before the comparison runs, and the deed's name goes along so that a
        // failure tells after which step the games parted.
        string told = games.Own.Do(deed, about);
        Agree($"the first player did: {deed} {about}");
        return told;
    }

    private void Other(string deed, string about = "")
    {
        games.Other.Do(deed, about);
        Agree($"the second player did: {deed} {about}");
    }

    private void Agree(string after) => games.Agree(after);
}
