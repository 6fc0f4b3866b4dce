using Solvane.LocalServer.Storage;

namespace Solvane.Tests.EndToEnd;

/// <summary>Accounts elsewhere, and the browser in which players sign in with them.</summary>
internal static class OuterSignIn
{
    /// <summary>Fills in the page that the game has opened last.</summary>
    public static void SignIn(this RunningGame game, string name, string password = "secret") =>
        Assert.Contains("You are signed in.", SignInAsync(game.OpenedAddresses[^1], name, password).GetAwaiter().GetResult(),
            StringComparison.Ordinal);

    /// <returns>The page that follows.</returns>
    public static async Task<string> SignInAsync(string address, string name, string password)
    {
        using var browser = new HttpClient();
        Assert.Contains("<form", await browser.GetStringAsync(address), StringComparison.Ordinal);
        var form = new Dictionary<string, string> { ["code"] = address[(address.IndexOf('=') + 1)..],
            ["name"] = name, ["password"] = password };
        HttpResponseMessage answer = await browser.PostAsync(address, new FormUrlEncodedContent(form));
        return await answer.Content.ReadAsStringAsync();
    }

    /// <summary>Another player, who was here a moment ago and has linked all kinds of accounts under the same name.</summary>
    public static long AddFriend(this RunningGame game, string name) => game.Server.Change(store =>
    {
        long uid = store.Players.Enter(name, "elsewhere");
        store.Players.Leave(uid, store.Now);
        game.Server.World.Visit(store, uid, player =>
        {
            player.Name = name;
            foreach (SocialAccount kind in SocialAccount.All.Values.Distinct())
            {
                OuterAccount account = store.OuterAccounts.SignIn(kind.IdKey, name, "secret")!.Value.Account;
                store.OuterAccounts.Link(account, uid);
                kind.SetId(player, account.Id);
            }
        });
        return uid;
    });
}
