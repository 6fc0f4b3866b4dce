namespace Solvane.LocalServer.Tests;

/// <summary>A server on free ports with a data folder of its own, and clients that talk to it.</summary>
internal sealed class TestServer : IAsyncDisposable
{
    private static readonly HttpClient http = new();

    private readonly TempFolder folder = new();
    private readonly List<LinkPeer> clients = [];

    public GameServer Server { get; private set; } = null!;

    public string DataFolder => folder.Path;

    public static async Task<TestServer> StartAsync(string? content = null, TimeProvider? clock = null)
    {
        var test = new TestServer();
        test.Server = await GameServer.StartAsync(OptionsFor(test.DataFolder, content, clock));
        return test;
    }

    public static ServerOptions OptionsFor(string folder, string? content = null, TimeProvider? clock = null) => new()
    {
        DataFolder = folder,
        ContentFolder = content,
        Clock = clock ?? TimeProvider.System,
        EventRepeat = TimeSpan.FromSeconds(1),
        CommandAssemblies = [typeof(CommandHandler).Assembly, typeof(CountUp).Assembly],
    };

    public static async Task<JsonData> PostAsync(string server, string path, string form)
    {
        HttpResponseMessage answer = await http.PostAsync(server + path, new StringContent(form));
        return JsonData.Parse(await answer.Content.ReadAsStringAsync())!;
    }

    /// <summary>Authenticates and connects, without logging in.</summary>
    public static async Task<(LinkPeer Client, string Code)> ConnectAsync(string server, string name)
    {
        JsonData device = await PostAsync(server, "/auth/device", $"login_key={name}&login_hwid=test");
        LinkPeer client = await LinkPeer.ConnectAsync((string)device["data"]!["server"]);
        Assert.NotNull((await client.ReadJsonAsync())["version"]);
        return (client, (string)device["data"]!["login_code"]);
    }

    /// <summary>A client that is logged in.</summary>
    /// <param name="server">Where.</param>
    /// <param name="name">Who.</param>
    /// <param name="isNew">Whether the client begins anew, or was cut off.</param>
    /// <param name="answered">The last command whose reply the client has had, if it tells.</param>
    public static async Task<LinkPeer> LoginAsync(string server, string name, bool isNew = true, int answered = 0)
    {
        var (client, code) = await ConnectAsync(server, name);
        client.Send($"login login_code={code}&new={(isNew ? 1 : 0)}{(answered > 0 ? $"&answered={answered}" : "")}");
        Assert.Equal("success", (string)(await client.ReadJsonAsync())["type"]);
        return client;
    }

    public async Task<LinkPeer> LoginAsync(string name = "mira", bool isNew = true, int answered = 0)
    {
        LinkPeer client = await LoginAsync(Server.Address, name, isNew, answered);
        clients.Add(client);
        return client;
    }

    public async ValueTask DisposeAsync()
    {
        foreach (LinkPeer client in clients)
            client.Dispose();
        await Server.DisposeAsync();
        folder.Dispose();
    }
}

internal static class CallingPeer
{
    /// <summary>Calls a command and returns its reply; events on the way are dropped.</summary>
    public static async Task<JsonData> CallAsync(this LinkPeer client, int id, string command)
    {
        client.Send($"call {id} {command}");
        JsonData reply = await client.ReadReplyAsync();
        Assert.Equal(id, (int)reply["data"]!["request_id"]);
        return reply;
    }

    /// <summary>The next reply to a command, whose reception the server then knows of.</summary>
    public static async Task<JsonData> ReadReplyAsync(this LinkPeer client)
    {
        while (true)
        {
            JsonData packet = await client.ReadJsonAsync();
            if (packet["data"]!["request_id"] == null)
                continue;
            if (await client.ReadAsync() == LinkWords.Ping)
                client.Send(LinkWords.Pong);
            return packet;
        }
    }

    /// <summary>The events of the next packet that carries some.</summary>
    public static async Task<IReadOnlyList<JsonData?>> ReadEventsAsync(this LinkPeer client)
    {
        while (true)
        {
            JsonData packet = await client.ReadJsonAsync();
            if (packet["data"]!["events"] is { } events)
                return events.Items;
        }
    }
}
