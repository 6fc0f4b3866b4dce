/*
 * Checks what the server does when it cannot simply start: a damaged, lost or emptied world,
 * content that is missing, cut short or smaller than before, a crash, a taken port. Most tests
 * start a server on the folder once to get a world, close it, spoil something and start again.
 * They then look at the message of the IOException, at the log and at the files, since trouble has
 * to be named and must cost players nothing. StartAsync, CountPlacesAsync and LoginAsync work on
 * the same folder, so one server must be closed before the next is started.
 */
using System.Globalization;
using System.Net;
using System.Net.Sockets;
using Microsoft.Data.Sqlite;

namespace Solvane.LocalServer.Tests;

[Collection("The log of the process")]
public sealed class StartTroubleTests : IDisposable
{
    /// <summary>
    /// The usual page size of SQLite, by which the tests place damage and measure files.
    /// </summary>
    private const int PageSize = 4096;

    private readonly TempFolder folder = new();
    private readonly LogRecorder log = new();

    /// <summary>
    /// SQLite keeps its write-ahead log beside this file, under the same name with "-wal" at the
    /// end.
    /// </summary>
    private string World => folder.File("game.db");

    public void Dispose()
    {
        log.Dispose();
        folder.Dispose();
    }

    /// <summary>
    /// First the page with the header of the database, then everything behind it with the header
    /// intact, so that the damage shows only later in reading.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, int.MaxValue)]
    public async Task A_damaged_world_is_named_and_left_as_it_is(int firstPage, int pages)
    {
        await (await StartAsync(Repository.Content)).DisposeAsync();
        byte[] damaged = await File.ReadAllBytesAsync(World);
        // The product is taken as long because int.MaxValue pages would overflow an int. For a
        // file of 40,960 bytes the second case fills the 36,864 bytes from 4,096 on.
        damaged.AsSpan(firstPage * PageSize, (int)Math.Min((long)pages * PageSize, damaged.Length - (firstPage * PageSize))).Fill(0xAA);
        await File.WriteAllBytesAsync(World, damaged);

        IOException refusal = await Assert.ThrowsAsync<IOException>(() => StartAsync(Repository.Content));

        Assert.StartsWith($"{World} is damaged", refusal.Message);
        // Byte for byte the same, so the refused start has not tried to repair anything or begun a
        // new world.
        Assert.Equal(damaged, await File.ReadAllBytesAsync(World));
    }

    /// <summary>Whoever has edited the file by hand would have to look through thousands.</summary>
    [Fact]
    public async Task A_damaged_record_that_the_world_cannot_do_without_is_named()
    {
        await (await StartAsync(Repository.Content)).DisposeAsync();
        // The database itself stays sound here and only the JSON in one row is broken, so the
        // message has to name kind and id instead of the file alone.
        using (var file = new SqliteConnection($"Data Source={World};Pooling=False"))
        {
            file.Open();
            using var sql = new Sql(file);
            sql.Run("UPDATE documents SET json = '{ \"x' WHERE kind = 'realm_landing' AND id = $1", Realms.Home);
        }

        IOException refusal = await Assert.ThrowsAsync<IOException>(() => StartAsync(Repository.Content));

        Assert.Contains($"record of realm_landing {Realms.Home} is damaged", refusal.Message);
    }

    [Fact]
    public async Task Half_a_design_takes_nothing_from_players()
    {
        await (await StartAsync(Repository.Content)).DisposeAsync();
        byte[] world = await File.ReadAllBytesAsync(World);
        string molds = Path.Combine(Directory.CreateDirectory(folder.File("content/data")).FullName, "molds.json");
        // The first million bytes end in the midst of the JSON. A server that took what it could
        // read would miss the rest of the design.
        await File.WriteAllBytesAsync(molds,
            (await File.ReadAllBytesAsync(Path.Combine(Repository.Content, "data/molds.json")))[..1_000_000]);

        IOException refusal = await Assert.ThrowsAsync<IOException>(() => StartAsync(folder.File("content")));

        Assert.StartsWith($"{molds} is damaged", refusal.Message);
        Assert.Equal(world, await File.ReadAllBytesAsync(World));
    }

    /// <summary>Years of letters have moved to another table, or somebody has thrown them away.</summary>
    [Fact]
    public void Room_that_the_world_needs_no_more_is_given_back_at_the_next_start()
    {
        // 20 << 20 is 20,971,520 letters of one byte each, so the file grows beyond 20 MiB.
        Change(documents => documents.Write("letters", 1, new JsonData(new string('x', 20 << 20))));
        Change(documents => documents.Delete("letters", 1));
        // Deleting alone does not make the file smaller, because SQLite keeps the freed pages for
        // later use.
        Assert.InRange(new FileInfo(World).Length, 20 << 20, 30 << 20);
        // Changes nothing. The store is opened once more, and that is what shrinks the file.
        Change(_ => { });
        Assert.InRange(new FileInfo(World).Length, PageSize, 2 << 20);

        void Change(Action<DocumentTable> change)
        {
            // Opened and closed for each change, so every call counts as a start.
            using var store = new GameStore(folder.Path, TimeProvider.System);
            store.Change(one => change(one.Documents));
        }
    }

    /// <summary>It would take from players all that it does not know.</summary>
    [Fact]
    public async Task A_server_without_its_content_opens_no_world()
    {
        // The folder given as content does not exist. The program ends with 1 and leaves no file
        // behind.
        Assert.Equal(1, await LocalServer.Program.Main(["--data", folder.Path, "--content", folder.File("content")]));

        Assert.Empty(Directory.GetFiles(folder.Path));
    }

    [Fact]
    public async Task A_game_that_knows_less_keeps_a_copy_of_the_world_first()
    {
        // Whose years are counted otherwise finds the copy under the same date as everyone.
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("fa-IR");
        await (await StartAsync(Repository.Content)).DisposeAsync();
        long places = await CountPlacesAsync(Repository.Content);

        // The first start with less content already removes places from the map, so the copy has
        // to be made before that.
        Assert.InRange(await CountPlacesAsync(), 0, places - 1);
        // Knows no less than the start before it, so it must not add a second copy, on which
        // Single would fail.
        await (await StartAsync()).DisposeAsync();

        // The pattern expects a year that begins with 2, while the Persian calendar of this
        // culture would write one that begins with 1.
        string copy = Directory.GetFiles(folder.Path, "game.db.2*").Single();
        Assert.Contains(log.TakeLines(), line => line.Contains(copy));
        // Putting the copy in the place of the world is all that is needed to get every place
        // back.
        File.Move(copy, World, overwrite: true);
        Assert.Equal(places, await CountPlacesAsync(Repository.Content));
    }

    /// <summary>Their game counts by the prices and times that it has fetched at its start.</summary>
    [Theory]
    [InlineData("{}", Error.None)]
    [InlineData("""{"game":{"spin_cost":7}}""", Error.CallHistoryLost)]
    public async Task Who_was_cut_off_while_the_rules_changed_loads_anew(string rules, Error expected)
    {
        string configuration = Path.Combine(Directory.CreateDirectory(folder.File("content/data")).FullName, "server_config.json");
        await File.WriteAllTextAsync(configuration, "{}");
        string begunWith = await LoginAsync("new=1", Error.None);
        // LoginAsync starts a server for each call, so the second login meets the rules written
        // here. With "{}" they are the same as before and the client may go on.
        await File.WriteAllTextAsync(configuration, rules);

        await LoginAsync($"new=0&answered=1&begun_with={begunWith}", expected);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task An_emptied_or_lost_world_is_told_and_set_aside_before_a_new_one_begins(bool isThere)
    {
        if (isThere)
            await File.WriteAllBytesAsync(World, []);
        // Stands for a log that has outlived its database. SQLite would take it for the log of
        // whatever new file gets the name game.db.
        await File.WriteAllTextAsync(World + "-wal", "the last moments");

        // The first start only reports the loss, and the second one goes ahead with a new world.
        IOException loss = await Assert.ThrowsAsync<IOException>(() => StartAsync());
        await (await StartAsync()).DisposeAsync();

        Assert.StartsWith($"{World} is {(isThere ? "empty" : "gone")}", loss.Message);
        Assert.True(new FileInfo(World).Length > 0);
        // The log has been moved under another name with its text unharmed, so it can still be
        // used to rescue something.
        Assert.Equal("the last moments", await File.ReadAllTextAsync(Directory.GetFiles(folder.Path, "game.db.*-wal").Single()));
    }

    /// <summary>The copy lacks what happened later, and the log of the file before it would damage it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_crash_costs_neither_the_last_moments_nor_the_copy_that_is_put_back(bool isCopy)
    {
        const string Kind = "last moment";
        await (await StartAsync(Repository.Content)).DisposeAsync();
        string killed = Directory.CreateDirectory(folder.File("killed")).FullName;
        string world = Path.Combine(killed, "game.db");
        if (isCopy)
        {
            using var file = new SqliteConnection($"Data Source={World};Pooling=False");
            file.Open();
            using var sql = new Sql(file);
            // Writes a whole copy of the database as it is now, before the last moment is added.
            sql.Run("VACUUM INTO $1", world);
        }

        await using (GameServer server = await StartAsync(Repository.Content))
        {
            // Ten pages of text, written after the copy was made.
            server.Change(store => store.Documents.Write(Kind, 1, new JsonData { ["text"] = new string('!', 10 * PageSize) }));
            // Taken while the server is open, as a kill would leave it: when the last connection
            // closes, SQLite moves the log into the database and deletes it.
            File.Copy(World + "-wal", world + "-wal");
            if (!isCopy)
                File.Copy(World, world);
        }

        await using GameServer next = await GameServer.StartAsync(TestServer.OptionsFor(killed, Repository.Content));

        Assert.Equal(isCopy, log.TakeLines().Any(line => line.Contains("a copy that was put back")));
        // After a crash the log belongs to the database and brings the last moment back. Beside
        // the older copy it must be left out, and the moment is missing.
        Assert.Equal(isCopy, next.Change(store => store.Documents.Read(Kind, 1)) == null);
        Assert.NotEmpty(next.Change(store => store.Places.In(Realms.Home, TileBox.Around(0, 0, 100_000)).ToArray()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task A_taken_port_is_named(bool isOfLink)
    {
        // Port 0 lets the system choose a free one, which this listener then holds during the
        // test.
        using var other = new TcpListener(IPAddress.Loopback, 0);
        other.Start();
        int port = ((IPEndPoint)other.LocalEndpoint).Port;

        IOException refusal = await Assert.ThrowsAsync<IOException>(() => GameServer.StartAsync(
            new ServerOptions { DataFolder = folder.Path, HttpPort = isOfLink ? 0 : port, LinkPort = isOfLink ? port : 0 }));

        Assert.Contains($"{port}", refusal.Message);
    }

    [Fact]
    public async Task Letters_that_come_at_once_are_all_kept_and_one_that_cannot_be_is_refused_and_logged()
    {
        await using GameServer server = await StartAsync();
        using var http = new HttpClient();
        string file = folder.File("support-tickets.txt");

        HttpResponseMessage[] answers = await Task.WhenAll(Enumerable.Range(0, 50).Select(number => SendLetterAsync($"Letter {number}")));

        Assert.All(answers, answer => Assert.Equal(HttpStatusCode.OK, answer.StatusCode));
        // Every letter begins a line of its own, so none is lost or written into another.
        Assert.Equal(50, (await File.ReadAllLinesAsync(file)).Count(line => line.StartsWith("info: Letter", StringComparison.Ordinal)));

        File.Delete(file);
        // A folder of the same name makes it impossible to write the file.
        Directory.CreateDirectory(file);
        HttpResponseMessage refusal = await SendLetterAsync("Too late");

        Assert.Equal(HttpStatusCode.InternalServerError, refusal.StatusCode);
        Assert.NotEmpty(await refusal.Content.ReadAsStringAsync());
        Assert.Contains("error: Server: POST /support failed.", log.TakeLines());

        async Task<HttpResponseMessage> SendLetterAsync(string text)
        {
            using var letter = new FormUrlEncodedContent([new("email", "mira@example.com"), new("info", text)]);
            return await http.PostAsync(server.Address + "/support", letter);
        }
    }

    /// <summary>All that stands on the map, once a game with this content has opened the world.</summary>
    private async Task<long> CountPlacesAsync(string? content = null)
    {
        await using GameServer server = await StartAsync(content);
        return server.Change(store => store.Places.In(Realms.Home, TileBox.Around(0, 0, 100_000)).Count());
    }

    /// <returns>The code of the login.</returns>
    private async Task<string> LoginAsync(string form, Error expected)
    {
        await using GameServer server = await StartAsync(folder.File("content"));
        (LinkPeer client, string code) = await TestServer.ConnectAsync(server.Address, "mira");
        // The login is sent by hand, since the tests need fields of their own choice and an answer
        // that may be an error.
        client.Send($"login login_code={code}&{form}");
        Assert.Equal(expected, (Error)(int)(await client.ReadJsonAsync())["error"]);
        client.Dispose();
        return code;
    }

    private Task<GameServer> StartAsync(string? content = null) => GameServer.StartAsync(TestServer.OptionsFor(folder.Path, content));
}
