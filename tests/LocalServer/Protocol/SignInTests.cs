/*
 * Checks from outside, over HTTP, the page on which a player signs in with an account, against a
 * server started for the test. A LinkPeer logs in as a player, BeginAsync asks over that link for
 * the page's address and a code, and SignInAsync posts the code with a name and a password. A name
 * that is new to the server opens an account with the password given, so tests open one first and
 * guess at it afterwards. The page tells the outcomes apart as done, wrong, or wait for whoever
 * has guessed too often.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>The page on which players sign in with accounts elsewhere.</summary>
public sealed class SignInTests
{
    /// <summary>
    /// Stands for the player's browser, which knows no more than the address and the code and has
    /// no part in the game's own link.
    /// </summary>
    private static readonly HttpClient browser = new();

    [Fact]
    public async Task Wrong_passwords_come_to_an_end_for_their_account()
    {
        await using TestServer test = await TestServer.StartAsync();
        (string address, string code) = await BeginAsync(await test.LoginAsync());
        // This opens the account. It uses up none of the guesses, since ten wrong ones are still
        // judged below.
        Assert.Contains("<p>done</p>", await SignInAsync(address, code, "mira", "secret"));
        // One more digit makes it another code, and then the right password does not help.
        Assert.DoesNotContain("<p>done</p>", await SignInAsync(address, code + "0", "mira", "secret"));

        // The guesses arrive together, so the count must hold under concurrency: ten are judged
        // and two have to wait, in whatever order they come. They also name the account with a
        // capital, and still count against "mira".
        string[] pages = await Task.WhenAll(Enumerable.Range(0, 12).Select(i => SignInAsync(address, code, "Mira", $"guess {i}")));
        Assert.Equal((10, 2), (pages.Count(one => one.Contains("<b>wrong</b>")), pages.Count(one => one.Contains("<b>wait</b>"))));
        // The right password has to wait as well, or a guesser could simply go on. The block holds
        // for this account: joel gets through with the same code.
        Assert.Contains("<b>wait</b>", await SignInAsync(address, code, "mira", "secret"));
        Assert.Contains("<p>done</p>", await SignInAsync(address, code, "joel", "secret"));
    }

    [Fact]
    public async Task Nobody_keeps_the_owner_of_an_account_from_signing_in_on_another_computer()
    {
        await using TestServer test = await TestServer.StartAsync();
        (string address, string code) = await BeginAsync(await test.LoginAsync());
        Assert.Contains("<p>done</p>", await SignInAsync(address, code, "mira", "secret"));
        (string enemysAddress, string enemysCode) = await BeginAsync(await test.LoginAsync("enemy"));
        // Twelve wrong guesses are enough to block an account for the player who makes them, as
        // the test above shows with its limit of ten.
        await Task.WhenAll(Enumerable.Range(0, 12).Select(i => SignInAsync(enemysAddress, enemysCode, "mira", $"guess {i}")));

        (address, code) = await BeginAsync(await test.LoginAsync("another computer"));
        // The answer is wrong and not wait, so the enemy's guesses have not been charged to the
        // owner's new login, and a slip of the owner does not shut them out either.
        Assert.Contains("<b>wrong</b>", await SignInAsync(address, code, "mira", "secrte"));
        Assert.Contains("<p>done</p>", await SignInAsync(address, code, "mira", "secret"));
    }

    [Fact]
    public async Task Whoever_tries_out_passwords_as_one_new_player_after_the_other_comes_to_an_end()
    {
        await using TestServer test = await TestServer.StartAsync();
        var pages = new List<string>();
        // With three guesses each, no player comes near the limit of ten, yet 36 guesses gather at
        // one account.
        for (int i = 0; i < 12; i++)
        {
            (string address, string code) = await BeginAsync(await test.LoginAsync($"{i}"));
            // Without this the first guess would open the account and be its password.
            if (i == 0)
                Assert.Contains("<p>done</p>", await SignInAsync(address, code, "mira", "secret"));
            pages.AddRange(await Task.WhenAll(
                Enumerable.Range(0, 3).Select(guess => SignInAsync(address, code, "mira", $"guess {guess}"))));
        }

        // Of the 36 guesses 30 are judged and 6 have to wait, so there is a count over several
        // players too, beside the one for a single player.
        Assert.Equal((30, 6), (pages.Count(one => one.Contains("<b>wrong</b>")), pages.Count(one => one.Contains("<b>wait</b>"))));
    }

    /// <summary>
    /// In the last pair the accent is a combining character of its own, so two ways of writing the
    /// same letter must lead to one account, not just two cases.
    /// </summary>
    [Theory]
    [InlineData("Mira", "MIRA")]
    [InlineData("Мира", "мира")]
    [InlineData("Élodie", "e\u0301lodie")]
    public async Task An_account_is_the_same_with_small_letters_and_capitals_of_every_script(string name, string again)
    {
        await using TestServer test = await TestServer.StartAsync();
        (string address, string code) = await BeginAsync(await test.LoginAsync());
        Assert.Contains("<p>done</p>", await SignInAsync(address, code, name, "secret"));
        // The wrong password comes first on purpose: if the other spelling passed for a new name,
        // it would open a second account and the page would say done.
        Assert.Contains("<b>wrong</b>", await SignInAsync(address, code, again, "another"));
        Assert.Contains("<p>done</p>", await SignInAsync(address, code, again, "secret"));
    }

    /// <summary>All players seem to come from the same address, so it must not be the one that has to wait.</summary>
    [Fact]
    public async Task Whoever_tries_out_many_accounts_keeps_only_themselves_from_signing_in()
    {
        await using TestServer test = await TestServer.StartAsync();
        (string address, string code) = await BeginAsync(await test.LoginAsync());
        (string othersAddress, string othersCode) = await BeginAsync(await test.LoginAsync("joel"));
        string[] accounts = [.. Enumerable.Range(0, 10).Select(i => $"account {i}")];
        // The accounts have to exist before the guesses start, or a guess could open one.
        await Task.WhenAll(accounts.Select(name => SignInAsync(address, code, name, "secret")));
        // Three guesses for each of ten accounts are 30 for the player but only 3 for an account,
        // so the wait below cannot come from the count of one account.
        await Task.WhenAll(accounts.SelectMany(name => Enumerable.Range(0, 3).Select(i => SignInAsync(address, code, name, $"guess {i}"))));

        // Nobody has opened this account or guessed at it, so it is the player who has to wait.
        Assert.Contains("<b>wait</b>", await SignInAsync(address, code, "mira", "secret"));
        Assert.Contains("<p>done</p>", await SignInAsync(othersAddress, othersCode, "joel", "secret"));
    }

    [Fact]
    public async Task Whoever_opens_an_account_with_a_double_click_does_not_read_that_the_password_is_wrong()
    {
        await using TestServer test = await TestServer.StartAsync();
        (string address, string code) = await BeginAsync(await test.LoginAsync());
        // Both posts may find that the name is still free. The later one must then be checked
        // against the account that the first has just opened, instead of being refused.
        string[] pages = await Task.WhenAll(Enumerable.Range(0, 2).Select(_ => SignInAsync(address, code, "mira", "secret")));
        Assert.All(pages, page => Assert.Contains("<p>done</p>", page));
    }

    [Fact]
    public async Task Nobody_waits_for_a_crowd_that_signs_in()
    {
        await using TestServer test = await TestServer.StartAsync();
        LinkPeer client = await test.LoginAsync("player");
        (string ownAddress, string ownCode) = await BeginAsync(client);
        var crowd = new List<Task>();
        // Six players with 25 new accounts each put 150 sign-ins before the server at once.
        for (int i = 0; i < 6; i++)
        {
            (string address, string code) = await BeginAsync(await test.LoginAsync($"{i}"));
            crowd.AddRange(Enumerable.Range(0, 25).Select(account => SignInAsync(address, code, $"{i} {account}", "secret")));
        }

        // From here on the crowd is being served. If no more than 50 are through after the call,
        // and no more than 100 after the sign-in, neither had to wait for the whole crowd.
        await Task.WhenAny(crowd);
        await client.CallAsync(2, CountUp.At);
        Assert.InRange(crowd.Count(one => one.IsCompleted), 1, 50);
        Assert.Contains("<p>done</p>", await SignInAsync(ownAddress, ownCode, "mira", "secret"));
        Assert.InRange(crowd.Count(one => one.IsCompleted), 1, 100);
        await Task.WhenAll(crowd);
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

        // This server reads the folder that the first one left. Only path and query of the old
        // address are used, since the address of the server itself may have changed.
        await using (GameServer server = await GameServer.StartAsync(TestServer.OptionsFor(folder.Path)))
        {
            using LinkPeer client = await TestServer.LoginAsync(server.Address, "mira", isNew: false);
            Assert.Contains("<p>done</p>", await SignInAsync(server.Address + new Uri(address).PathAndQuery, code, "mira", "secret"));
            Assert.Equal(code, (string)(await client.ReadEventsAsync()).Single()!["data"]!["code"]);
        }
    }

    /// <summary>Whoever signs in at the address of somebody else would give them the account.</summary>
    [Fact]
    public async Task The_page_names_the_city_that_it_is_for()
    {
        await using TestServer test = await TestServer.StartAsync(Repository.Content);
        LinkPeer client = await test.LoginAsync();
        await client.CallAsync(1, "/player/load");
        test.Server.Change(store =>
        {
            // The record of player 1 has to exist by now, which is why the player loads first.
            // Name and realm are then changed in the store, so the page must take them from there.
            JsonData player = store.Documents.Read("player", 1)!;
            (player["name"], player["home_realm"]) = ("Mira Vale", Realms.Home);
            store.Documents.Write("player", 1, player);
        });
        (string address, _) = await BeginAsync(client);

        Assert.Contains("Mira Vale, Varrow Reach", await browser.GetStringAsync(address));
    }

    /// <summary>
    /// Asks for a code as call number 1 of the link, so a later call on it goes on with 2. Code and
    /// address belong to the player whom the client has logged in.
    /// </summary>
    private static async Task<(string Address, string Code)> BeginAsync(LinkPeer client)
    {
        JsonData begun = (await client.CallAsync(1, "/player/thirdparty_code"))["data"]!;
        return ((string)begun[SocialAccount.Find("steam_id")!.AddressKey ?? "steam_url"], (string)begun["code"]);
    }

    /// <summary>
    /// Gives back the page whatever its status, because PostAsync does not throw for an error
    /// status. Tests can so read a refusal like any other page.
    /// </summary>
    private static async Task<string> SignInAsync(string address, string code, string name, string password)
    {
        using var form = new FormUrlEncodedContent([new("code", code), new("name", name), new("password", password)]);
        return await (await browser.PostAsync(address, form)).Content.ReadAsStringAsync();
    }
}
