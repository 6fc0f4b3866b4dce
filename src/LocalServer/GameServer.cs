using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.DependencyInjection.Extensions;
using Microsoft.Extensions.Hosting;

namespace Solvane.LocalServer;

/// <summary>
/// The game server that comes with the client: HTTP for start-up and content, the game link for play,
/// both reachable from this machine only.
/// </summary>
/// <example><code>
/// await using GameServer server = await GameServer.StartAsync(new ServerOptions { DataFolder = folder });
/// Connect(server.Address);
/// </code></example>
public sealed class GameServer : IAsyncDisposable
{
    /// <summary>
    /// The longest letter to support takes a fifth of it, in whatever script it is written. A crowd that never ends its requests fills the
    /// memory with as much for each.
    /// </summary>
    private const int RequestLimit = 1 << 17;

    private readonly GameStore store;
    private readonly LinkServer link;
    private readonly WebApplication web;

    private GameServer(ServerOptions options)
    {
        Switches = options.Switches;
        var loginCodes = new LoginCodes();
        // The design comes first, and follows the world's season from then on.
        var content = new ContentFiles(options.ContentFolder, () => store?.Now ?? options.Clock.GetUtcNow().ToUnixTimeSeconds());
        content.RequireWhole();
        World = new GameWorld(
            new GameDesign(content, options.HasSamplePlayer, options.HasTutorial) { IsLive = options.Type == ServerType.Live })
        {
            Switches = Switches,
        };
        store = new GameStore(options.DataFolder, options.Clock, World.Unvisited.Enter);
        // Whoever has moved the old world, or mistyped its folder, would look for the reason elsewhere.
        if (store.LastRun == 0)
            FrameworkLogger.Message($"Server: a new world begins in {Path.GetFullPath(options.DataFolder)}.");
        try
        {
            KnownDesign.Follow(store, World.Design.Documents, $"{options.Protocol} {content.Rules}");
            store.Change(World.SetDamagedAside);
            store.Change(change => World.FoundRealms(change, options.Seed));
            link = new LinkServer(options, store, World, loginCodes);
        }
        catch (Exception fault)
        {
            store.Dispose();
            if (store.Explain(fault) is { } obstacle)
                throw obstacle;
            throw;
        }
        web = BuildWeb(options.HttpPort, link.ClientLog);
        new AuthEndpoints(options, store, content, loginCodes, link.Address, link.ClientLog).Map(web);
        ContentEndpoints.Map(web, content, link.ClientLog);
        new SignInPage(this, content, options.Clock).Map(web);
        SupportEndpoint.Map(web, options.DataFolder);
    }

    /// <summary>Where clients begin: "http://127.0.0.1:" and the port.</summary>
    public string Address => web.Urls.First();

    /// <summary>Address and port of the game link.</summary>
    public string LinkAddress => link.Address;

    public ServerSwitches Switches { get; }

    /// <summary>In seconds, as all times that players are told.</summary>
    public long Now => store.Now;

    /// <summary>The players and their rules; changed inside <see cref="Change{T}"/>.</summary>
    public GameWorld World { get; }

    public static async Task<GameServer> StartAsync(ServerOptions options)
    {
        ClientOwned.Hide();
        var server = new GameServer(options);
        try
        {
            await server.web.StartAsync();
            server.World.Address = server.Address;
            return server;
        }
        catch (SocketException fault)
        {
            await server.DisposeAsync();
            throw new IOException($"The server cannot use port {options.HttpPort}: {fault.Message}", fault);
        }
        catch
        {
            await server.DisposeAsync();
            throw;
        }
    }

    /// <summary>Changes the world outside of any command, such as when time has passed, and tells the clients concerned.</summary>
    public T Change<T>(Func<StoreChange, T> work) => link.Change(work);

    /// <inheritdoc cref="Change{T}"/>
    public void Change(Action<StoreChange> work) => Change(change =>
    {
        work(change);
        return true;
    });

    /// <summary>A player's document, with everything that was due until now.</summary>
    public JsonData GetPlayer(long player) => Change(change =>
    {
        World.PassTime(change, player);
        return GameWorld.ReadPlayer(change, player);
    });

    /// <summary>Throws one player out, or everyone.</summary>
    public void Kick(long? player = null) => link.End(WireWords.Kick, player);

    /// <summary>Sends all players away because the server is about to stop.</summary>
    public void AnnounceShutdown() => link.End(WireWords.Shutdown);

    public async ValueTask DisposeAsync()
    {
        await link.DisposeAsync();
        await web.DisposeAsync();
        store.Dispose();
    }

    private static WebApplication BuildWeb(int port, LimitedLog log)
    {
        WebApplicationBuilder builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.Limits.MaxRequestBodySize = RequestLimit;
            kestrel.Limits.MaxConcurrentConnections = VisitorDoor.Served;
            kestrel.Listen(IPAddress.Loopback, port);
        });
        builder.Services.Replace(ServiceDescriptor.Singleton<IConnectionListenerFactory, VisitorDoor>());
        builder.Services.AddRoutingCore();
        // A web page open in this machine's browser must not get in under a name of its own that leads here.
        builder.Services.AddHostFiltering(filter => filter.AllowedHosts = ["127.0.0.1", "localhost"]);
        // The program around the server decides what an interrupt ends; the host's own lifetime would swallow it.
        builder.Services.AddSingleton<IHostLifetime, OuterLifetime>();
        WebApplication app = builder.Build();
        // Requests come on threads that have nothing to do with the one that has started the server.
        app.Use((context, next) =>
        {
            ClientOwned.Hide();
            return next(context);
        });
        app.UseHostFiltering();
        // Clients take an answer without a body for a fault of the connection.
        app.UseStatusCodePages();
        app.Use(new RequestGuard(log).HandleAsync);
        return app;
    }

    private sealed class OuterLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
