using System.Collections.Concurrent;
using System.Globalization;
using System.Net.Sockets;

namespace Solvane.LocalServer.Protocol;

/// <summary>One client on the game link: greets it, logs it in, answers its commands and brings it its events.</summary>
internal sealed class LinkConnection
{
    /// <summary>No line of a client comes near this many bytes, packed or not.</summary>
    private const int LineLimit = 1 << 18;

    /// <summary>Before the login anybody may be there, and there is little to say.</summary>
    private const int StrangerLimit = 1 << 14;

    /// <summary>
    /// So many letters may wait for a client that does not read them. One answer more is always taken, however long it is.
    /// </summary>
    private const int WaitingLimit = 4 << 20;

    /// <summary>From so many letters on it matters how much waits for the others.</summary>
    private const int NoticedWaiting = 1 << 16;

    /// <summary>So many times events are sent again before a client that confirms none of thousands loses the link.</summary>
    private const int RepetitionsUntilLost = 6;

    /// <summary>A client listens to the realm it shows, and to a few channels.</summary>
    private const int MostAudiences = 100;

    /// <summary>Clients tell how they stand after a time-out. Whoever did so all the time would fill the log.</summary>
    private const int MostStates = 20;

    private static readonly Dictionary<string, Func<LinkConnection, string, Task>> lines = new()
    {
        [LinkWords.Login] = (link, rest) => link.LoginAsync(new FormParameters(rest)),
        [WireWords.Unpause] = (link, _) => link.GoOnAsync(),
        [LinkWords.Ping] = AtOnce((link, _) => link.Send(LinkWords.Pong)),
        [LinkWords.Pong] = AtOnce((link, _) => link.Ponged()),
        [WireWords.Watch] = AtOnce((link, rest) => link.Listen(Audience.Realm, rest, true)),
        [WireWords.Unwatch] = AtOnce((link, rest) => link.Listen(Audience.Realm, rest, false)),
        [WireWords.Subscribe] = AtOnce((link, rest) => link.Listen(Audience.Channel, rest, true)),
        [WireWords.Unsubscribe] = AtOnce((link, rest) => link.Listen(Audience.Channel, rest, false)),
        [WireWords.State] = AtOnce((link, rest) => link.NoteState(rest)),
        [WireWords.Pause] = AtOnce((link, _) => link.isPaused = true),
        [WireWords.Quit] = (link, _) => link.QuitAsync(),
    };

    private readonly TcpClient client;
    private readonly LinkServer server;
    private readonly LinkOutbox outbox;
    private readonly HashSet<(Audience, long)> audiences = [];
    private readonly ConcurrentQueue<int> pinged = new();
    private int states;
    private volatile bool isReplaced;
    private volatile bool isPaused;

    /// <summary>Whether the client has what it plays with: it has asked for the whole player, or goes on with what it knew.</summary>
    private bool hasBegun;

    public LinkConnection(TcpClient client, LinkServer server)
    {
        (this.client, this.server, Since) = (client, server, server.Clock.GetTimestamp());
        outbox = new LinkOutbox(client, server.Switches, server.Clock);
        Events = new EventDelivery(server.Store, server.Clock, Send);
    }

    public EventDelivery Events { get; }

    /// <summary>The player who has logged in here; 0 before the login.</summary>
    public long Player { get; private set; }

    /// <summary>When the client has come, by the clock's timestamps.</summary>
    public long Since { get; }

    /// <inheritdoc cref="LinkOutbox.Waiting"/>
    public long Waiting => outbox.Waiting;

    /// <summary>Ends with the link.</summary>
    public Task Served { get; set; } = Task.CompletedTask;

    /// <summary>Serves the client until either side ends the link.</summary>
    public async Task RunAsync()
    {
        Task writing = outbox.RunAsync();
        try
        {
            NetworkStream stream = client.GetStream();
            Send(new JsonData { [LinkWords.Version] = server.Version }.ToJson());
            for (; ;)
            {
                // What has come while something else was on its way arrives together with it.
                bool isBehind = stream.DataAvailable;
                if (await ReadAsync(stream) is not { } line)
                    return;
                if (server.Switches.Link is { } slow && !isBehind)
                    await server.Switches.HoldAsync(slow.DrawUp(), server.Clock, outbox.Patience);
                if (line.StartsWith(LinkWords.Call + " ", StringComparison.Ordinal))
                    await CallAsync(line[(LinkWords.Call.Length + 1)..]);
                else
                    await ReceiveAsync(line);
            }
        }
        catch (Exception fault) when (fault is IOException or SocketException
            or ObjectDisposedException or OperationCanceledException or RefusedException)
        {
            // A client that just went away is no news; one that sent rubbish is.
            if (fault is IOException { InnerException: null } or RefusedException)
                server.ClientLog.MessageLog($"Server: dropped the link of player {Player}: {fault.Message}");
        }
        finally
        {
            Close();
            await writing;
        }
    }

    /// <inheritdoc cref="LinkOutbox.Close"/>
    public void Close() => outbox.Close();

    /// <summary>The player has a newer link: commands that still wait on this one come again there.</summary>
    /// <param name="reason">What is said last.</param>
    public void Replace(string reason)
    {
        isReplaced = true;
        Send(reason);
        Close();
    }

    public void Send(string text) => Send(new OutgoingText(text));

    public void Send(OutgoingText text)
    {
        if (!outbox.TryAdd(text, Player == 0 ? StrangerLimit : WaitingLimit))
            Drop();
        else if (Waiting > NoticedWaiting)
            server.LimitWaiting();
    }

    /// <summary>Ends the link at once, as its client does not read.</summary>
    public void Drop()
    {
        if (outbox.Drop())
            server.ClientLog.MessageLog($"Server: dropped the link of player {Player}, who does not read what was asked for.");
    }

    public bool Hears(Push push)
    {
        if (push.Audience == Audience.Session)
            return push.Id == Player;
        lock (audiences)
            return audiences.Contains((push.Audience, push.Id)) && push.Only?.Contains(Player) != false;
    }

    /// <summary>
    /// Sends old events again. A client that has not read the last ones yet does not need that. For one that never says that they have
    /// arrived more and more would wait: it loses the link, and what waits has an end as for everybody who is away.
    /// </summary>
    public void RepeatEvents(TimeSpan age)
    {
        if (server.Store.Ask(view => view.Events.AreTooMany(Player, view.Now - (long)(RepetitionsUntilLost * age).TotalSeconds)))
            Close();
        else if (!isPaused && outbox.Waiting == 0 && !HasMissedTooMuch())
            Events.Send(age);
    }

    private bool HasMissedTooMuch() => server.Store.Ask(view => view.Events.AreTooMany(Player));

    private ValueTask<string?> ReadAsync(NetworkStream stream)
    {
        int limit = Player == 0 ? StrangerLimit : LineLimit;
        return TcpFrame.ReadAsync(stream, limit, limit);
    }

    private Task ReceiveAsync(string line)
    {
        string[] parts = line.Split(' ', 2);
        return lines.TryGetValue(parts[0], out var handle)
            ? handle(this, parts.Length > 1 ? parts[1] : "")
            : throw new IOException($"A line begins with \"{parts[0][..Math.Min(parts[0].Length, 40)]}\", which is no word of the link.");
    }

    private static Func<LinkConnection, string, Task> AtOnce(Action<LinkConnection, string> handle) => (link, rest) =>
    {
        handle(link, rest);
        return Task.CompletedTask;
    };

    private async Task LoginAsync(FormParameters parameters)
    {
        // The first player would seem to be here for ever.
        if (Player != 0)
            throw new IOException("A client has logged in twice.");
        if (await new LoginGate(server, this).AdmitAsync(parameters) is not { } visitor)
            return;
        (bool isNew, bool isUnattended) = (parameters.Flag(LinkWords.New), parameters.Flag(LinkWords.Unattended));
        if (isNew)
            server.Runner.TurnTo(visitor, isUnattended);
        server.ReplaceOthers(visitor.Player, this);
        server.Store.Change(change =>
        {
            PlayerLanguages.Set(change, visitor.Player, visitor.Language);
            // It is about to load a state in which all this has happened.
            if (change.Events.AreTooMany(visitor.Player))
                change.Events.DropMissed(visitor.Player, kept: 0);
        });
        LostAnswer? lost = null;
        if (isNew)
            server.Runner.Begin(visitor, parameters.Text(LinkWords.LoginCode), isUnattended);
        else
            lost = server.Runner.FindLost(visitor.Player, parameters.Int(LinkWords.Answered, 0));

        // The client takes the next packet for the answer to its login, so events begin behind it.
        Send(ServerReply.Success().ToJson(server.Store.Now));
        Player = visitor.Player;
        Events.Begin(Player, lost);
        // The link can break while the game still reads its documents.
        Events.NoteLoading(!isNew && server.Runner.HasOnlyLoaded(Player));
        server.Enter(this);
        Events.Send();
        if (!isNew)
            await GoOnAsBeforeAsync();
    }

    private async Task CallAsync(string text)
    {
        // After a lost link commands can come ahead of the login; they come again after it.
        if (Player == 0)
            return;
        if (CallLine.Read(text) is not { } call)
            throw new IOException("A command has no number or no path.");
        bool isLoad = call.Call == CallRunner.Load;
        if (isLoad)
        {
            hasBegun = true;
            Events.NoteLoading(true);
        }
        else if (call.Path == CommandInterface.Event + WireWords.Acknowledge)
        {
            // A game that is about to load anew begins with this, too.
            Events.NoteLoading(false);
        }
        else if (!hasBegun)
        {
            await GoOnAsBeforeAsync();
        }

        if (ReadsLetters(call) && server.LoadPace.Take(Player) is var wait && wait > TimeSpan.Zero)
            await Task.Delay(wait, server.Clock);
        if (server.Runner.HasToSettle(call))
            await server.SettleChallengesAsync(isLoad ? Player : 0);
        (string? reply, PushList pushes) = await server.Runner.RunAsync(Player, call, Events, () => isReplaced);
        if (reply == null)
            return;
        Events.Answer(() => _ = ReplyAsync(call.RequestId, reply), isLook: call.Path == CommandInterface.Player + WireWords.Load);
        server.Deliver(pushes);
    }

    /// <summary>Inbox and conversations can be many times as long as all the rest of a player.</summary>
    private static bool ReadsLetters(CallLine call) => call.Path == CallRunner.Load
        && call.Parameters.Texts(WireWords.Fields) is var fields
        && (fields.Count == 0 || fields.Contains("notifications") || fields.Contains("conversations"));

    private async Task ReplyAsync(int requestId, string reply)
    {
        if (server.Switches.LosesReply())
            return;
        if (server.Switches.ReplyDelay is var delay && delay > TimeSpan.Zero)
            await server.Switches.HoldAsync(delay, server.Clock);
        Send(reply);
        pinged.Enqueue(requestId);
        Send(LinkWords.Ping);
    }

    /// <summary>The link keeps its order, so whoever answers the ping has read the reply before it.</summary>
    private void Ponged()
    {
        // On the newer link the numbers may have begun anew.
        if (pinged.TryDequeue(out int requestId) && !isReplaced)
            server.Runner.NoteReceived(Player, requestId);
    }

    /// <summary>The computer has woken up. Whoever was still loading the game has not come back yet.</summary>
    private async Task GoOnAsync()
    {
        isPaused = false;
        if (hasBegun)
            await server.ReturnAsync(Player, () => isReplaced);
    }

    /// <summary>The player closes the game by hand, if they are there.</summary>
    private Task QuitAsync() =>
        Player == 0 || isPaused ? Task.CompletedTask : server.Runner.ChangeAsync(change => change.Players.NoteSeen(Player, change.Now));

    /// <summary>
    /// The player goes on with what they knew. So does whoever has a client of their own that never loads, and would seem to be away.
    /// </summary>
    private Task GoOnAsBeforeAsync()
    {
        hasBegun = true;
        return server.ReturnAsync(Player, () => isReplaced);
    }

    private void NoteState(string state)
    {
        if (Player != 0 && state.Length <= StrangerLimit && states++ < MostStates)
            server.ClientLog.MessageLog($"Server: state of player {Player}'s client: {state}");
    }

    private void Listen(Audience audience, string rest, bool listens)
    {
        // What is said in the world is for those who live there. Clients name everything once more after the login.
        if (Player == 0 || !long.TryParse(rest.Split(' ')[0], NumberStyles.None, CultureInfo.InvariantCulture, out long id))
            return;
        lock (audiences)
        {
            if (!listens)
                audiences.Remove((audience, id));
            else if (audiences.Count < MostAudiences)
                audiences.Add((audience, id));
        }
    }
}
