/*
 * Asks a running server over real HTTP and checks the addresses it hands out, its status codes and
 * the error numbers in its JSON replies. Each test starts a server of its own and disposes of it
 * at the end. Ordinary forms go through TestServer.PostAsync, which gives the reply as JsonData.
 * Where the method, a header or the status matters, a test uses the shared HttpClient, and where
 * the request itself must be broken, it writes to a bare socket.
 */
using System.Net;
using System.Net.Http.Headers;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;

namespace Solvane.LocalServer.Tests;

public sealed class HttpTests
{
    /// <summary>
    /// One client for all tests, since HttpClient can be used by several at once and keeps
    /// connections for reuse. Headers are set on single requests, so none passes from one test to
    /// another.
    /// </summary>
    private static readonly HttpClient http = new();

    [Fact]
    public async Task Clients_find_every_content_file_with_its_checksum_under_a_number_made_from_its_bytes()
    {
        using var content = new TempFolder();
        Write(content, "data/molds.json", "{}");
        Write(content, "data/schema.gz", "packed");
        Write(content, "languages/en-US.json", """{"yes":"Yes"}""");
        Write(content, "languages/de-DE.json", """{"yes":"Ja"}""");
        Write(content, "languages/client_en-US.json", "{}");
        Write(content, "bundles/dev/static/index", "bundle");
        await using TestServer test = await TestServer.StartAsync(content.Path);

        JsonData files = (await TestServer.PostAsync(test.Server.Address, "/auth/version", "language=de-DE"))["data"]!;

        Assert.Equal("15.5.0", (string)files["version"]);
        // No such file was written, so the reply has no address for it.
        Assert.Null(files["client_molds"]);
        Assert.EndsWith("/schema.gz", (string)files["schema"]);
        string molds = (string)files["molds"];
        Assert.Matches(@"^http://127\.0\.0\.1:\d+/content/\d+/molds\.json$", molds);
        Assert.Equal("{}", await http.GetStringAsync(molds));
        // The address with .md5 gives the checksum in lower-case hex on its first line; Split
        // drops whatever follows.
        Assert.Equal(Convert.ToHexStringLower(MD5.HashData("{}"u8)), (await http.GetStringAsync(molds + ".md5")).Split('\n')[0]);
        Assert.Equal("""{"yes":"Ja"}""", await http.GetStringAsync((string)files["language"]));
        // On the disk the file is client_en-US.json, but it is offered as en-US_client.json. There
        // is none for de-DE, so the English one is given.
        Assert.EndsWith("/en-US_client.json", (string)files["client_language"]);
        Assert.Equal("{}", await http.GetStringAsync((string)files["client_language"]));
        Assert.Equal("bundle", await http.GetStringAsync(test.Server.Address + "/bundles/dev/static/index"));
        // Whoever plays from the folder for players asks for those of live games.
        Assert.Equal("bundle", await http.GetStringAsync(test.Server.Address + "/bundles/live/static/index"));

        // An update lies ready, and the server goes on by the old rules until it starts anew.
        Write(content, "data/molds.json", """{"unit":{}}""");
        Write(content, "languages/de-DE.json", """{"yes":"Jawohl"}""");
        JsonData changed = (await TestServer.PostAsync(test.Server.Address, "/auth/version", "language=de-DE"))["data"]!;
        // The molds keep their address and their bytes until the next start. The language file is
        // taken up at once, and because the number in its address comes from its bytes, the
        // address must change too.
        Assert.Equal(molds, (string)changed["molds"]);
        Assert.Equal("{}", await http.GetStringAsync(molds));
        Assert.NotEqual((string)files["language"], (string)changed["language"]);
        // A language without a file gets the English one.
        JsonData foreign = (await TestServer.PostAsync(test.Server.Address, "/auth/version", "language=xx-XX"))["data"]!;
        Assert.EndsWith("/en-US.json", (string)foreign["language"]);
    }

    /// <summary>
    /// The content paths that must not be found include one with escaped slashes that climbs out of
    /// the folder and the bare name of the store. The address /auth/device exists, but not for GET,
    /// hence 405 and not 404. Even a refusal needs a body.
    /// </summary>
    [Theory]
    [InlineData("GET", "/content/1/nothing.json", 404)]
    [InlineData("GET", "/content/1/..%2F..%2Fgame.db", 404)]
    [InlineData("GET", "/content/1/game.db", 404)]
    [InlineData("GET", "/nowhere", 404)]
    [InlineData("GET", "/auth/device", 405)]
    [InlineData("POST", "/entry", 200)]
    [InlineData("POST", "/auth/config", 200)]
    public async Task No_answer_is_empty(string method, string path, int status)
    {
        await using TestServer test = await TestServer.StartAsync();
        using var request = new HttpRequestMessage(new HttpMethod(method), test.Server.Address + path);
        if (method == "POST")
            request.Content = new StringContent("&");

        HttpResponseMessage answer = await http.SendAsync(request);

        Assert.Equal(status, (int)answer.StatusCode);
        Assert.NotEmpty(await answer.Content.ReadAsStringAsync());
    }

    /// <summary>
    /// Without a file the reply holds 30000 and true. The file is written while the server runs and
    /// counts for the very next question: its 5000 is taken over, but purchase_notifications stays
    /// true although the file says false.
    /// </summary>
    [Fact]
    public async Task The_configuration_always_tells_how_long_a_reply_may_take_and_who_hands_out_purchases()
    {
        using var content = new TempFolder();
        await using TestServer test = await TestServer.StartAsync(content.Path);
        Assert.Equal((30000, true), await Read());

        Write(content, "data/server_config.json",
            """{"game":{"purchase_notifications":false},"client":{"command_response_timeout":5000}}""");
        Assert.Equal((5000, true), await Read());

        async Task<(int Timeout, bool FromInbox)> Read()
        {
            JsonData config = (await TestServer.PostAsync(test.Server.Address, "/auth/config", "&"))["data"]!;
            return (config["client"].GetInt("command_response_timeout"), config["game"].Get("purchase_notifications").GetBoolean());
        }
    }

    [Theory]
    [InlineData("Host", "evil.example", HttpStatusCode.BadRequest)]
    [InlineData("Origin", "https://evil.example", HttpStatusCode.Forbidden)]
    [InlineData("Origin", "null", HttpStatusCode.Forbidden)]
    [InlineData("Origin", null, HttpStatusCode.OK)]
    public async Task A_web_page_of_others_cannot_reach_the_server(string header, string? value, HttpStatusCode expected)
    {
        await using TestServer test = await TestServer.StartAsync();
        using var request = new HttpRequestMessage(HttpMethod.Post, test.Server.Address + "/auth/config");
        // A null in the row stands for the server's own address, which is known only once it runs.
        // The text null is what browsers send for a page that has no origin to tell.
        request.Headers.Add(header, value ?? test.Server.Address);

        Assert.Equal(expected, (await http.SendAsync(request)).StatusCode);
    }

    [Theory]
    [InlineData("a form without its end", "/support", "multipart/form-data; boundary=x", 0, 400)]
    [InlineData("the same on a page", "/signin/steam_id", "multipart/form-data; boundary=x", 0, 400)]
    [InlineData("a form longer than any", "/signin/steam_id", "application/x-www-form-urlencoded", 1 << 18, 413)]
    [InlineData("a question longer than any", "/auth/version", "text/plain", 1 << 18, 413)]
    public async Task What_is_cut_or_too_long_is_refused_in_a_plain_answer(string what, string path, string type, int length, int status)
    {
        // Breaks off within the first field, and the closing boundary --x-- never comes.
        const string body = "--x\r\nContent-Disposition: form-data; name=\"email\"\r\n\r\nmira@";
        await using TestServer test = await TestServer.StartAsync();
        var address = new Uri(test.Server.Address);
        using var socket = new TcpClient(address.Host, address.Port);
        NetworkStream stream = socket.GetStream();
        // Written by hand, because the announced length must be able to differ from what is sent.
        // A length of 0 in the row means the true one; 1 << 18 promises 262,144 bytes of which
        // only this short body arrives, so the server has to refuse without waiting for the rest.
        // Connection: close lets the reader below find an end.
        stream.Write(Encoding.ASCII.GetBytes(
            $"POST {path} HTTP/1.1\r\nHost: {address.Authority}\r\nConnection: close\r\nContent-Type: {type}\r\nContent-Length: {(length == 0 ? body.Length : length)}\r\n\r\n{body}"));

        string answer = await new StreamReader(stream).ReadToEndAsync();
        Assert.True(answer.StartsWith($"HTTP/1.1 {status}", StringComparison.Ordinal), $"{what}: {answer}");
    }

    [Theory]
    [InlineData("/support", HttpStatusCode.BadRequest)]
    [InlineData("/signin/steam_id", HttpStatusCode.OK)]
    public async Task What_is_no_form_is_answered_like_an_empty_one(string path, HttpStatusCode expected)
    {
        await using TestServer test = await TestServer.StartAsync();
        string crowded = string.Join('&', Enumerable.Range(0, 5000).Select(number => $"field{number}=1"));

        // Three bodies that give no usable form: one sent as plain text, one with 5000 fields, and
        // one whose character set is utf-7. Each must be treated as if no field had been given,
        // which /support refuses and the sign-in page accepts.
        foreach (StringContent content in new[] { new StringContent("email=mira&info=x"),
            new StringContent(crowded, Encoding.UTF8, "application/x-www-form-urlencoded"),
            new StringContent("email=mira&info=x", new MediaTypeHeaderValue("application/x-www-form-urlencoded", "utf-7")) })
            Assert.Equal(expected, (await http.PostAsync(test.Server.Address + path, content)).StatusCode);
    }

    [Fact]
    public async Task Device_authentication_refuses_with_the_reason()
    {
        await using TestServer test = await TestServer.StartAsync();
        ServerSwitches switches = test.Server.Switches;

        // Here login_hwid is missing; the questions after it give both keys, so that only the
        // switches decide.
        Assert.Equal((int)Error.InvalidRequest, await Refusal("login_key=mira"));
        // The switches act on the running server. Each is taken back before the next is set, or
        // its refusal could hide the one to be tested.
        switches.Maintenance = true;
        Assert.Equal((int)Error.Maintenance, await Refusal("login_key=mira&login_hwid=1"));
        Assert.True((bool)(await TestServer.PostAsync(test.Server.Address, "/auth/version", "&"))["data"]!["maintenance"]);
        switches.Maintenance = false;
        switches.Suspension = TimeSpan.FromHours(1);
        Assert.Equal((int)Error.Suspended, await Refusal("login_key=mira&login_hwid=1"));
        switches.Suspension = null;
        switches.RequiredClientVersion = "v16";
        // With v16 required, v15 is too old, v16 itself is enough, and the longer v16.0.1 counts
        // as no older.
        Assert.Equal((int)Error.UpdateRequired, await Refusal("login_key=mira&login_hwid=1&client_version=v15"));
        Assert.Equal((int)Error.None, await Refusal("login_key=mira&login_hwid=1&client_version=v16"));
        Assert.Equal((int)Error.None, await Refusal("login_key=mira&login_hwid=1&client_version=v16.0.1"));

        async Task<int> Refusal(string form) => (int)(await TestServer.PostAsync(test.Server.Address, "/auth/device", form))["error"];
    }

    [Theory]
    [InlineData("client_version=v15", Error.UpdateRequired)]
    [InlineData("protocol=1", Error.UpdateRequired)]
    [InlineData("protocol=2", Error.None)]
    [InlineData("protocol=3", Error.None)]
    public async Task A_game_that_is_too_old_for_the_server_is_told_to_update(string form, Error expected)
    {
        using var folder = new TempFolder();
        await using GameServer server = await GameServer.StartAsync(new ServerOptions { DataFolder = folder.Path, Protocol = 2 });

        JsonData reply = await TestServer.PostAsync(server.Address, "/auth/version", form);

        Assert.Equal(expected, (Error)(int)reply["error"]);
        // A form without a protocol is refused like protocol 1, while the newer 3 is accepted by a
        // server of 2. The server's number is told only to those accepted; otherwise GetInt gives
        // -1 here.
        Assert.Equal(expected == Error.None ? 2 : -1, reply["data"].GetInt("protocol"));
    }

    /// <summary>
    /// Makes the folders on the way and replaces a file that is there. GetBytes adds no byte order
    /// mark, so the file holds exactly the bytes from which the test computes the checksum.
    /// </summary>
    private static void Write(TempFolder folder, string name, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(folder.File(name))!);
        File.WriteAllBytes(folder.File(name), Encoding.UTF8.GetBytes(text));
    }
}
