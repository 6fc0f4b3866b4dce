/*
 * Checks when a friend may give Mira a gift, how long her sign-ins stay valid and whom her list of
 * friends holds. InitializeAsync links the outer accounts of Joel and Mira and keeps her token and
 * his account id, which the helpers send along. IsGivenAsync fetches both lists of friends before
 * it collects, so each try meets new lists. Play makes Joel somebody who was here at the present
 * time, and Give notes gifts of others without an order.
 */
namespace Solvane.LocalServer.Tests;

public sealed class FriendGiftTests : MarchWorld
{
    /// <summary>
    /// Serves both as the kind of outer account and as the name of the parameter that tells
    /// collect_facebook_friend who gives.
    /// </summary>
    private const string Facebook = "facebook_id";

    private string token = "";
    private string friend = "";

    /// <summary>Joel is Mira's friend.</summary>
    public override async Task InitializeAsync()
    {
        // The base has to run first, because the accounts are linked in the server it sets up.
        await base.InitializeAsync();
        (token, friend) = Server.Change(store =>
        {
            store.OuterAccounts.Link(store.OuterAccounts.SignIn("steam_id", "joel", "secret")!.Value.Account, Joel);
            OuterAccount joel = store.OuterAccounts.SignIn(Facebook, "joel", "secret")!.Value.Account;
            store.OuterAccounts.Link(joel, Joel);
            (OuterAccount mira, string given) = store.OuterAccounts.SignIn(Facebook, "mira", "secret")!.Value;
            store.OuterAccounts.Link(mira, Mira);
            return (given, joel.Id);
        });
    }

    /// <summary>Each fetched list takes the place of the one in which the gift was noted.</summary>
    [Fact]
    public async Task A_friend_gives_once_a_day_and_only_so_many_do_whatever_lists_are_fetched()
    {
        Play();
        Assert.True(await IsGivenAsync());
        Assert.False(await IsGivenAsync());
        Wait(minutes: 24 * 60);
        // Nobody gives who was not here that day.
        Assert.False(await IsGivenAsync());
        Play();
        Assert.True(await IsGivenAsync());

        // Ten others have given before.
        Wait(minutes: 24 * 60);
        Play();
        // These are the uids 11 to 20, so Joel's gift would be the eleventh of the day.
        Give(Enumerable.Range(11, 10));
        Assert.False(await IsGivenAsync());
    }

    [Fact]
    public async Task A_friend_who_takes_the_account_to_another_city_does_not_give_once_more()
    {
        const long neighbour = 1_000_000;
        Play();
        Assert.True(await IsGivenAsync());
        // The account now belongs to another city. It is refused today and accepted a day later,
        // so the refusal comes from the gift already given and not from the move.
        Server.Change(store => store.OuterAccounts.Link(store.OuterAccounts.Find(Facebook, friend)!, neighbour));
        Assert.False(await IsGivenAsync());
        Wait(minutes: 24 * 60);
        Assert.True(await IsGivenAsync());
    }

    [Fact]
    public async Task A_gift_of_the_day_before_does_not_come_again_for_an_order_that_says_it_is_late()
    {
        Play();
        Assert.True(await IsGivenAsync());
        // Goes on to the next midnight; at 18:00 that would be six hours. The late order is then
        // dated 23:59:55, and the clock moves on to 00:00:05.
        Clock.Advance(TimeSpan.FromDays(1) - Clock.GetUtcNow().TimeOfDay);
        string late = $"&order_ts={Clock.GetUtcNow().ToUnixTimeSeconds() - 5}";
        Clock.Advance(TimeSpan.FromSeconds(5));
        Play();
        // Another friend's is the first of the new day.
        Give([11]);
        // The late order must fail, as the gift of the day before has been collected. It must not
        // use up Joel's gift for the new day either, which the next line collects.
        Assert.False(await IsGivenAsync(late));
        Assert.True(await IsGivenAsync());
    }

    [Fact]
    public async Task Friends_stay_known_on_a_computer_while_their_player_signs_in_on_others()
    {
        string first = token;
        // The sign-in of InitializeAsync counts as the first, so starting at 1 brings the number
        // to exactly MostSignIns. If that were 3, two more would follow here. The one after the
        // check pushes out the oldest.
        for (int i = 1; i < OuterAccountTable.MostSignIns; i++)
            token = SignIn();
        Assert.Equal((true, true), (await KnowsFriendsAsync(first), await KnowsFriendsAsync(token)));
        SignIn();
        Assert.Equal((false, true), (await KnowsFriendsAsync(first), await KnowsFriendsAsync(token)));

        string SignIn() => Server.Change(store => store.OuterAccounts.SignIn(Facebook, "mira", "secret")!.Value.Token);
    }

    /// <summary>Accounts are free, and each list of friends is written with every order of its player.</summary>
    [Fact]
    public async Task Of_a_crowd_only_those_are_friends_who_were_here_last()
    {
        JsonData stranger = Server.GetPlayer(Joel);
        Server.Change(store =>
        {
            for (int i = 0; i < 200; i++)
            {
                long uid = store.Players.Enter($"{i}", "test");
                store.Players.SnapshotTaken(uid, time: 1);
                // The times of leaving rise from 1000 to 1199, so 199 was here last and 0 has been
                // away longest.
                store.Players.Leave(uid, time: 1000 + i);
                store.Documents.Write(WireWords.Player, uid, stranger);
                // As the last but one to leave, 198 is recent enough to be on the list, where its
                // name has to come out empty.
                string name = i == 198 ? "Solvane team" : $"{i}";
                store.OuterAccounts.Link(store.OuterAccounts.SignIn(Facebook, name, salt: [1], password: [1])!.Value.Account, uid);
            }
        });

        JsonData answer = await CallAsync(Mira, $"/player/poll_facebook_friends?oauth_token={token}");
        string[] names = [.. answer["data"]!["friends"]!.Items.Select(one => (string)one!["real_name"])];
        Assert.Equal((99, true, true, false), (names.Length, names.Contains("joel"), names.Contains("199"), names.Contains("0")));
        // Of those who would pass for the game's own team only the player's name is read.
        Assert.Single(names, "");
    }

    private async Task<bool> KnowsFriendsAsync(string signIn) =>
        (string)(await CallAsync(Mira, $"/player/poll_facebook_friends?oauth_token={signIn}"))["type"] == "success";

    private void Play() => Server.Change(store =>
    {
        store.Players.Return(Joel);
        store.Players.Leave(Joel, store.Now);
    });

    private void Give(IEnumerable<int> others) => Server.Change(store => Server.World.Visit(store, Mira, _ =>
    {
        // Each gift has to be accepted here, or the number the calling test relies on would be
        // wrong.
        foreach (int other in others)
            Assert.True(FriendGifts.Add(store, Mira, other, $"{other}"));
    }));

    private async Task<bool> IsGivenAsync(string more = "")
    {
        await CallAsync(Mira, "/player/poll_steam_friends");
        await CallAsync(Mira, $"/player/poll_facebook_friends?oauth_token={token}");
        return (string)(await CallAsync(Mira, $"/player/collect_facebook_friend?{Facebook}={friend}{more}"))["type"] == "success";
    }
}
