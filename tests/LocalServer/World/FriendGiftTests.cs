namespace Solvane.LocalServer.Tests;

public sealed class FriendGiftTests : MarchWorld
{
    private const string Facebook = "facebook_id";

    /// <summary>Each fetched list takes the place of the one in which the gift was noted.</summary>
    [Fact]
    public async Task A_friend_gives_once_a_day_and_only_so_many_do_whatever_lists_are_fetched()
    {
        (string token, string friend) = Server.Change(store =>
        {
            store.OuterAccounts.Link(store.OuterAccounts.SignIn("steam_id", "joel", "secret")!.Value.Account, Joel);
            OuterAccount joel = store.OuterAccounts.SignIn(Facebook, "joel", "secret")!.Value.Account;
            store.OuterAccounts.Link(joel, Joel);
            (OuterAccount mira, string given) = store.OuterAccounts.SignIn(Facebook, "mira", "secret")!.Value;
            store.OuterAccounts.Link(mira, Mira);
            return (given, joel.Id);
        });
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
        Server.Change(store => Server.World.Visit(store, Mira, _ =>
        {
            for (int other = 11; other <= 20; other++)
                Assert.True(FriendGifts.Add(store, Mira, other));
        }));
        Assert.False(await IsGivenAsync());

        void Play() => Server.Change(store =>
        {
            store.Players.Return(Joel);
            store.Players.Leave(Joel, store.Now);
        });

        async Task<bool> IsGivenAsync()
        {
            await CallAsync(Mira, "/player/poll_steam_friends");
            await CallAsync(Mira, $"/player/poll_facebook_friends?oauth_token={token}");
            return (string)(await CallAsync(Mira, $"/player/collect_facebook_friend?{Facebook}={friend}"))["type"] == "success";
        }
    }
}
