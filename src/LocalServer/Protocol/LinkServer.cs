using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Solvane.LocalServer.Protocol;

/// <summary>The game link: takes clients in on this machine's own address and brings them what concerns them.</summary>
internal sealed class LinkServer : IAsyncDisposable
{
    /// <summary>Stands for all players where one is named.</summary>
    private const long Everyone = 0;

    /// <summary>
    /// So many letters may wait for all clients together. Many who do not read would fill the memory, however little each of them takes.
    /// </summary>
    private const long MostWaiting = 128 << 20;

    private static readonly TimeSpan timeToFree = TimeSpan.FromMilliseconds(100);

    /// <summary>After a restart or maintenance, games that nobody has touched load within so much time of each other.</summary>
    private static readonly TimeSpan timeToReturn = TimeSpan.FromSeconds(20);

    private readonly ServerOptions options;
    private readonly GameWorld world;
    private readonly TcpListener listener;
    private readonly ConcurrentDictionary<LinkConnection, bool> connections = new();

    /// <summary>The newest link of everyone who is here.</summary>
    private readonly ConcurrentDictionary<long, LinkConnection> present = new();
    private readonly WakingTimers wakings;
    private readonly LinkPlaces places;
    private readonly SemaphoreSlim settling = new(1);
    private readonly CancellationTokenSource stop = new();
    private readonly Task work;

    /// <summary>Since when the server lets players in.</summary>
    private long openedAt;

    public LinkServer(ServerOptions options, GameStore store, GameWorld world, LoginCodes loginCodes)
    {
        (this.options, this.world) = (options, world);
        Store = store;
        LoginCodes = loginCodes;
        ClientLog = new LimitedLog(LogPlace.Framework, options.Clock);
        wakings = new WakingTimers(options.Clock, Wake);
        places = new LinkPlaces(Math.Min(options.MostLinks, OpenFiles.Free / 4 * 3), options.MostLinksOfOne, ClientLog);
        LoadPace = new LoadPace(options.Clock);
        Runner = new CallRunner(store, world, new CommandTable(options.CommandAssemblies), options.Switches, ClientLog);
        listener = new TcpListener(IPAddress.Loopback, options.LinkPort);
        try
        {
            listener.Start();
        }
        catch (SocketException fault)
        {
            throw new IOException($"The game link cannot use port {options.LinkPort}: {fault.Message}", fault);
        }

        Store.Change(change => change.Players.ForgetPresence(store.LastRun));
        NoteOpening();
        Switches.MaintenanceChanged += NoteOpening;
        world.IsPresent = IsPresent;
        world.NextEndChanged += WakeAt;
        world.NextStepChanged += WakeAllAt;
        work = Task.WhenAll(AcceptAsync(), RepeatEventsAsync());
    }

    public string Address => listener.LocalEndpoint.ToString()!;

    public string Version => options.Version;

    public TimeProvider Clock => options.Clock;

    public ServerSwitches Switches => options.Switches;

    public GameStore Store { get; }

    public LoginCodes LoginCodes { get; }

    public CallRunner Runner { get; }

    public LoadPace LoadPace { get; }

    public LimitedLog ClientLog { get; }

    public void Deliver(PushList pushes)
    {
        if (pushes.Players.Count == 0 && pushes.Pushes.Count == 0)
            return;
        foreach (long player in pushes.Players)
        {
            if (present.TryGetValue(player, out LinkConnection? link))
                link.Events.Send();
        }

        foreach (Push push in pushes.Pushes)
        {
            OutgoingText? packet = null;
            foreach (var (link, _) in connections)
            {
                if (!link.Hears(push))
                    continue;
                link.Send(packet ??= new OutgoingText(push.Packet.ToJson(Store.Now)));
                if (push.Audience == Audience.Session)
                    link.Close();
            }
        }
    }

    /// <summary>When too much waits for clients, the one for whom most does loses the link.</summary>
    public void LimitWaiting()
    {
        if (connections.Sum(one => one.Key.Waiting) > MostWaiting)
            connections.MaxBy(one => one.Key.Waiting).Key?.Drop();
    }

    /// <summary>Tells one player, or all of them, why their link ends now, and ends it.</summary>
    public void End(string reason, long? player = null)
    {
        var packet = new OutgoingText(EventPacket.Now(reason, Store.Now).ToJson(Store.Now));
        foreach (LinkConnection link in connections.Keys.Where(link => link.Player != 0 && (player ?? link.Player) == link.Player))
        {
            link.Send(packet);
            link.Close();
        }
    }

    /// <summary>
    /// A player has one link: the newest. On the older one either nobody listens any more, or another game of the same player, which
    /// would come back for ever if it did not hear why.
    /// </summary>
    public void ReplaceOthers(long player, LinkConnection newest)
    {
        string packet = WriteKick();
        foreach (LinkConnection link in connections.Keys.Where(link => link.Player == player && link != newest))
            link.Replace(packet);
    }

    public bool IsPresent(long player) => present.ContainsKey(player);

    /// <summary>
    /// Whether the player is here, or comes back in the next seconds because the server does. Another device of theirs can be quicker.
    /// </summary>
    public async Task<bool> ComesBackAsync(long player)
    {
        while (!IsPresent(player) && Clock.GetElapsedTime(openedAt) < timeToReturn)
            await Switches.HoldAsync(TimeSpan.FromSeconds(1), Clock, stop.Token);
        return IsPresent(player);
    }

    /// <summary>The player of a link has logged in. Another link may have done so in the same moment, and is not replaced yet.</summary>
    public void Enter(LinkConnection link)
    {
        LinkConnection? other = null;
        present.AddOrUpdate(link.Player, link, (_, last) =>
        {
            other = last;
            return link;
        });
        other?.Replace(WriteKick());
    }

    /// <summary>A player goes on after a lost link, or a sleep.</summary>
    public async Task ReturnAsync(long player, Func<bool> isTooLate) => Deliver(await Runner.ChangeAsync(change =>
    {
        if (!isTooLate())
            world.Return(change, player);
    }));

    /// <summary>
    /// Challenges have begun or ended. Each player whom that concerns is visited in a change of their own, and what others order is done in
    /// between. Only whoever asks about challenges waits for all of them.
    /// </summary>
    /// <param name="loading">Who is about to load the game, and need not begin anew whatever happens meanwhile; 0 for nobody.</param>
    public async Task SettleChallengesAsync(long loading)
    {
        await settling.WaitAsync();
        try
        {
            // Somebody else may have waited for it just now.
            if (!world.IsUnsettled(Store.Now))
                return;
            foreach (Action<StoreChange> step in world.SettleChallengesInSteps().TakeWhile(_ => !stop.IsCancellationRequested))
            {
                PushList pushes = await Runner.ChangeAsync(step);
                pushes.KeepSession(loading);
                Deliver(pushes);
            }
        }
        catch (Exception fault)
        {
            // The command that waits for it tries the rest itself, and tells its player when that fails.
            ClientLog.MessageLogException(fault);
        }
        finally
        {
            settling.Release();
        }
    }

    /// <summary>Changes the world, and tells the clients concerned.</summary>
    public T Change<T>(Func<StoreChange, T> work)
    {
        T result = Store.Change(work, out PushList pushes);
        Deliver(pushes);
        return result;
    }

    /// <summary>Tells a client that its player has gone on elsewhere.</summary>
    public string WriteKick() => EventPacket.Now(WireWords.Kick, Store.Now).ToJson(Store.Now);

    public async ValueTask DisposeAsync()
    {
        await stop.CancelAsync();
        listener.Dispose();
        Switches.MaintenanceChanged -= NoteOpening;
        world.NextEndChanged -= WakeAt;
        world.NextStepChanged -= WakeAllAt;
        await wakings.DisposeAsync();
        await work;
        ICollection<LinkConnection> last = connections.Keys;
        foreach (LinkConnection link in last)
            link.Close();
        await Task.WhenAll(last.Select(link => link.Served));
        stop.Dispose();
    }

    private void NoteOpening() => openedAt = Clock.GetTimestamp();

    private async Task AcceptAsync()
    {
        while (!stop.IsCancellationRequested)
        {
            try
            {
                TcpClient client = await listener.AcceptTcpClientAsync(stop.Token);
                LinkSocket.Prepare(client.Client);
                IPAddress address = ((IPEndPoint)client.Client.RemoteEndPoint!).Address;
                if (!places.HasRoom(address))
                    await SendStrangerAwayAsync();
                if (!places.Take(address))
                {
                    client.Dispose();
                    continue;
                }

                var link = new LinkConnection(client, this);
                connections[link] = true;
                link.Served = ServeAsync(link, address);
            }
            catch (SocketException fault) when (fault.SocketErrorCode is SocketError.TooManyOpenSockets
                or SocketError.NoBufferSpaceAvailable)
            {
                // Until some are closed, every further attempt would fail at once.
                await Task.Delay(timeToFree, stop.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            }
            catch (Exception fault) when (fault is SocketException or OperationCanceledException or InvalidOperationException)
            {
                // A client that gave up while being taken in must not keep the next one out, nor one that comes while the
                // server ends keep it from ending.
            }
        }
    }

    /// <summary>Links whose clients never log in cost nothing, and would keep everybody else out. The oldest one makes room.</summary>
    private async Task SendStrangerAwayAsync()
    {
        if (connections.Keys.Where(link => link.Player == 0).MinBy(link => link.Since) is not { } stranger)
            return;
        stranger.Close();
        await stranger.Served;
    }

    private async Task ServeAsync(LinkConnection link, IPAddress address)
    {
        await Task.Yield();
        try
        {
            await link.RunAsync();
        }
        catch (Exception fault)
        {
            ClientLog.MessageLogError($"Server: the link of player {link.Player} failed.");
            ClientLog.MessageLogException(fault);
        }
        finally
        {
            // The server waits for the links in this list before it closes the store, so the link leaves the list last.
            if (present.TryRemove(KeyValuePair.Create(link.Player, link)))
                Guarded.Run(link.Player, Leave, LogPlace.Framework);

            connections.TryRemove(link, out _);
            places.Leave(address);
        }
    }

    private void Leave(long player) => Store.Change(change =>
    {
        // The player may have come back on another link meanwhile.
        if (!IsPresent(player))
            change.Players.Leave(player, change.Now);
        Runner.Leave(change, player);
    });

    /// <summary>Players who are here hear at once of what ends for them.</summary>
    private void WakeAt(long player, long time) => wakings.Set(player, time - Store.Now);

    private void WakeAllAt(long time) => WakeAt(Everyone, time);

    private void Wake(long player)
    {
        // A player who is away may be marching to someone who is here, or has asked them for help with what ends now.
        if (connections.IsEmpty)
            return;
        Change(change =>
        {
            if (player == Everyone)
                world.LeadWorld(change);
            else if (IsPresent(player) || AllianceRegister.HasAsked(change, player))
                world.EndWhatIsDue(change, player);
            return true;
        });
    }

    private async Task RepeatEventsAsync()
    {
        using var timer = new PeriodicTimer(options.EventRepeat, options.Clock);
        DateTimeOffset last = options.Clock.GetUtcNow();
        try
        {
            while (await timer.WaitForNextTickAsync(stop.Token))
            {
                DateTimeOffset now = options.Clock.GetUtcNow();
                bool hasSlept = now - last > 2 * options.EventRepeat;
                if (hasSlept)
                    wakings.RingAll();
                last = now;
                foreach (LinkConnection link in connections.Keys)
                    Guarded.Run(() => link.RepeatEvents(options.EventRepeat), LogPlace.Framework);
            }
        }
        catch (OperationCanceledException)
        {
            // The server ends.
        }
    }
}
