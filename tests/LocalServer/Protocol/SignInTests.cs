namespace Solvane.LocalServer.Tests;

/// <summary>The page on which players sign in with accounts elsewhere.</summary>
public sealed class SignInTests
{
    private static readonly HttpClient browser = new();

    [Fact]
    public async Task Wrong_passwords_come_to_an_end_for_their_account_and_then_for_their_address()
    {
        await using TestServer test = await TestServer.StartAsync();
        (string address, string code) = await BeginAsync(await test.LoginAsync());
        Assert.Contains("<p>done</p>", await SignInAsync(address, code, "mira", "secret"));
        Assert.DoesNotContain("<p>done</p>", await SignInAsync(address, code + "0", "mira", "secret"));

        string[] pages = await Task.WhenAll(Enumerable.Range(0, 12).Select(i => SignInAsync(address, code, "Mira", $"guess {i}")));
        Assert.Equal((10, 2), (pages.Count(one => one.Contains("<b>wrong</b>")), pages.Count(one => one.Contains("<b>wait</b>"))));
        Assert.Contains("<b>wait</b>", await SignInAsync(address, code, "mira", "secret"));
        Assert.Contains("<p>done</p>", await SignInAsync(address, code, "joel", "secret"));

        var guard = new PasswordGuard(TimeProvider.System);
        Assert.All(Enumerable.Range(0, 30), i => Assert.Equal(TimeSpan.Zero, guard.Begin($"account {i}", "here")));
        Assert.Null(guard.Begin("another", "here"));
        Assert.NotNull(guard.Begin("another", "elsewhere"));
    }

    [Fact]
    public async Task A_sign_in_that_has_begun_is_still_known_after_the_server_has_started_anew()
    {
        using var folder = new TempFolder();
        string address, code;
        await using (GameServer server = await GameServer.StartAsync(TestServer.OptionsFor(folder.Path)))
        {
            using LinkPeer client = await TestServer.LoginAsync(server.Address, "mira");
            (address, code) = await BeginAsync(client);
        }

        await using (GameServer server = await GameServer.StartAsync(TestServer.OptionsFor(folder.Path)))
        {
            using LinkPeer client = await TestServer.LoginAsync(server.Address, "mira", isNew: false);
            Assert.Contains("<p>done</p>", await SignInAsync(server.Address + new Uri(address).PathAndQuery, code, "mira", "secret"));
            Assert.Equal(code, (string)(await client.ReadEventsAsync()).Single()!["data"]!["code"]);
        }
    }

    private static async Task<(string Address, string Code)> BeginAsync(LinkPeer client)
    {
        JsonData begun = (await client.CallAsync(1, "/player/thirdparty_code"))["data"]!;
        return ((string)begun[SocialAccount.Find("steam_id")!.AddressKey ?? "steam_url"], (string)begun["code"]);
    }

    private static async Task<string> SignInAsync(string address, string code, string name, string password)
    {
        using var form = new FormUrlEncodedContent([new("code", code), new("name", name), new("password", password)]);
        return await (await browser.PostAsync(address, form)).Content.ReadAsStringAsync();
    }
}
