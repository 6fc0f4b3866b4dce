using System.Collections.Concurrent;
using Microsoft.Data.Sqlite;

namespace Solvane.LocalServer.Protocol;

/// <summary>Does the commands of the clients, each one once, however often it comes.</summary>
internal sealed class CallRunner(GameStore store, GameWorld world, CommandTable commands, ServerSwitches switches, LimitedLog log)
{
    /// <summary>Asks for the whole player, with whom a client begins.</summary>
    public const string Load = CommandInterface.Player + WireWords.Load;

    /// <summary>The last replies that have arrived. To store each would cost as much as a command.</summary>
    private readonly ConcurrentDictionary<long, int> received = new();

    /// <summary>
    /// Whose turn it is. Whoever waited inside the store would each hold a thread, until none is left to send the replies.
    /// </summary>
    private readonly SemaphoreSlim turn = new(1);

    /// <summary>Whether places in challenges have to be decided before this command.</summary>
    public bool HasToSettle(CallLine call) =>
        world.IsUnsettled(store.Now) && commands.Find(call.Path)?.SettlesChallenges(call.Parameters) == true;

    /// <summary>Does a command: at once where it only asks for something, and otherwise when its turn comes.</summary>
    /// <param name="player">Who asks.</param>
    /// <param name="call">The command.</param>
    /// <param name="events">What the client who asks is told beside the replies.</param>
    /// <param name="isTooLate">Asked when nothing else can happen any more before the command is done.</param>
    /// <returns>The reply packet, null when it came too late and nothing was done; and what clients must hear of.</returns>
    public async Task<(string? Reply, PushList Pushes)> RunAsync(long player, CallLine call, EventDelivery events, Func<bool> isTooLate)
    {
        var pushes = new PushList();
        if (commands.Find(call.Path)?.IsQuestion == true && Try(call, () => Ask(player, call, isTooLate)) is { } answer)
            return (answer, pushes);
        string? reply = await TakeTurnAsync(() =>
            Try(call, () => store.Change(change => isTooLate() ? null : Answer(change, player, call, events), out pushes)));
        return (reply, pushes);
    }

    /// <summary>
    /// Does what a client brings about without a command. It takes its turn, too: whoever sent one such word after the other would leave
    /// nobody else a chance to get into the store.
    /// </summary>
    /// <returns>What clients must hear of.</returns>
    public Task<PushList> ChangeAsync(Action<StoreChange> work) => TakeTurnAsync(() =>
    {
        store.Change(
            change =>
            {
                work(change);
                return true;
            },
            out PushList pushes);
        return pushes;
    });

    /// <summary>
    /// The player turns to another device, or their game loads anew by itself. Nobody may have sat there since they ordered something, so
    /// what has come since then is news elsewhere, and what they have won is news everywhere.
    /// </summary>
    public void TurnTo(LoginCodes.Visitor visitor, bool isUnattended) => store.Change(change =>
    {
        bool isElsewhere = change.Players.FindDevice(visitor.Player) != visitor.Device;
        (long time, JsonData? unseen) = change.Players.FindSeen(visitor.Player);
        if (time == 0 || !(isElsewhere || isUnattended))
            return;
        // The last device may have fallen asleep long after that.
        if (isElsewhere && change.Players.GetLeaveTime(visitor.Player, change.Now) is var left && (left == 0 || left > time))
            change.Players.StayAway(visitor.Player, time);
        if (unseen != null)
            Winnings.Keep(change, visitor.Player, unseen);
    });

    /// <summary>The player begins anew, and so do the numbers of their commands.</summary>
    /// <param name="visitor">Who begins, and where.</param>
    /// <param name="code">Of their login.</param>
    /// <param name="isUnattended">The game does so by itself, as after a night without a network.</param>
    public void Begin(LoginCodes.Visitor visitor, string code, bool isUnattended)
    {
        store.Change(change =>
        {
            if (!isUnattended)
                change.Players.NoteSeen(visitor.Player, change.Now);
            GiveUp(change, visitor.Player, Recall(change, visitor.Player));
            change.LastCalls.Forget(visitor.Player);
            change.Players.Begin(visitor.Player, visitor.Device, code);
        });
        received.TryRemove(visitor.Player, out _);
    }

    /// <summary>
    /// A client has come back after a lost link. Its last command may come again under a new number, if it has had no reply.
    /// </summary>
    /// <param name="player">Who has come back.</param>
    /// <param name="answered">The last number whose reply the client has had; 0 when it does not tell.</param>
    /// <returns>Null when the reply has arrived.</returns>
    public LostAnswer? FindLost(long player, int answered) => store.Change(change =>
    {
        if (Recall(change, player) is not { Received: false } last)
            return null;
        if (answered >= last.RequestId)
        {
            // The link was gone before the client could confirm it.
            change.LastCalls.MarkReceived(player, answered);
            return null;
        }

        if (answered > 0)
            return new LostAnswer(int.MaxValue, last.EarlierEvent);
        // On each link it is sent once, with the next number. What has a higher one was sent for the first time after the reply.
        last = last with { RequestId = last.RequestId + 1 };
        change.LastCalls.Write(player, last);
        return new LostAnswer(last.RequestId, last.EarlierEvent);
    });

    /// <summary>Whether the client has got its player, and has ordered and confirmed nothing since.</summary>
    public bool HasOnlyLoaded(long player) => store.Ask(view => view.LastCalls.Read(player)?.Call == Load);

    /// <summary>The client is known to have had this reply.</summary>
    public void NoteReceived(long player, int requestId) => received[player] = requestId;

    /// <summary>The player's last link has ended: what is known of it outlives the server.</summary>
    public void Leave(StoreChange change, long player)
    {
        if (received.TryRemove(player, out int requestId))
            change.LastCalls.MarkReceived(player, requestId);
    }

    private async Task<T> TakeTurnAsync<T>(Func<T> work)
    {
        await turn.WaitAsync();
        try
        {
            return work();
        }
        finally
        {
            turn.Release();
        }
    }

    /// <summary>Whatever the store cannot do becomes the reply.</summary>
    private string? Try(CallLine call, Func<string?> work)
    {
        try
        {
            return work();
        }
        catch (SqliteException fault)
        {
            log.MessageLogError($"Server: {call.Path} failed. {store.Explain(fault).Message}");
            return ServerReply.Failure(Error.DatabaseError, fault.Message).ToJson(store.Now, call.RequestId);
        }
    }

    /// <summary>A refusal or a fault of the game becomes the reply.</summary>
    private ServerReply? Guard(CallLine call, Func<ServerReply?> work)
    {
        try
        {
            return work();
        }
        catch (RefusedException refusal)
        {
            return ServerReply.Failure(refusal.Error, refusal.Message);
        }
        catch (Exception fault) when (fault is not SqliteException)
        {
            log.MessageLogError($"Server: {call.Path} failed.");
            log.MessageLogException(fault);
            return ServerReply.Failure(Error.InternalServerError, $"{call.Path} failed: {fault.Message}");
        }
    }

    /// <summary>Answers a question beside all changes; null when it has to take its turn.</summary>
    private string? Ask(long player, CallLine call, Func<bool> isTooLate) => store.Ask(view =>
        isTooLate() ? null : (switches.Refusal() ?? Do(view, player, call, isQuestion: true))?.ToJson(view.Now, call.RequestId));

    private string Answer(StoreChange change, long player, CallLine call, EventDelivery events)
    {
        LastCall? last = Recall(change, player);
        if (last != null && last.Call == call.Call && IsRepetition(last, call, events))
        {
            string again = Repeat(last, call.RequestId);
            change.LastCalls.Write(player, last with { RequestId = call.RequestId });
            return again;
        }

        bool isUnattended = call.Parameters.Has(LinkWords.Unattended);
        // Of what waits for its answer, the game asks much by itself.
        if ((call.Parameters.Has(WireWords.OrderTime) || call.Parameters.Has(WireWords.Pressed)) && !isUnattended)
            change.Players.NoteSeen(player, change.Now);
        // A client that begins anew finds in its player what has happened until then.
        if (call.Call == Load)
            GiveUp(change, player, last);
        else
            Guard(call, () => change.Attempt(() => EndWhatIsEarlier(change, player, call)));
        long earlierEvent = change.Events.FindNewest(player);
        events.AwaitAnswer(earlierEvent);
        ServerReply reply = switches.Refusal() ?? RefuseByChoice(change, player, call) ?? Do(change, player, call)!;
        // What was taken back may have told when the server is to be woken.
        if (!reply.IsSuccess)
            world.CatchUp(change);
        if (isUnattended && reply.Winnings is { } winnings)
        {
            change.Players.AddUnseen(player, winnings);
            reply.Winnings = null;
        }

        string packet = reply.ToJson(change.Now, call.RequestId);
        // A command that the client is told to try again must be done when it comes again.
        if (!ErrorUtils.IsRetryError((int)reply.Error))
        {
            // A client that reloads on a standing link counts anew, and must not seem to have had this reply.
            received.TryRemove(player, out _);
            change.LastCalls.Write(player, new LastCall(call.RequestId, call.Call, packet, Received: false, earlierEvent, reply.Winnings));
        }

        return packet;
    }

    private ServerReply EndWhatIsEarlier(StoreChange change, long player, CallLine call)
    {
        // Behind a question that tells no second there may be orders that are earlier than now.
        FormParameters told = call.Parameters;
        world.EndWhatIsEarlier(change, player, told.Long(WireWords.OrderTime, told.Long(WireWords.WishTime, 0)));
        return ServerReply.Success();
    }

    /// <summary>
    /// The client begins anew and will not ask for its last answer again. What the player would have read there is told in another way.
    /// </summary>
    private static void GiveUp(StoreChange change, long player, LastCall? last)
    {
        if (last is not { Received: false })
            return;
        if (last.Winnings is { } untold)
            Winnings.Keep(change, player, untold);
        if (last.Call != Load)
            return;
        // Whoever was cut off while the game loaded has not seen yet what had come in their absence.
        JsonData? snapshot = JsonData.Parse(last.Reply).Get(LinkWords.Data).Get(LinkWords.Result);
        MissedGifts.KeepAgain(change, player, snapshot);
        if (snapshot.Get("_last_session_end_ts").GetLong(warn: false) is > 0 and var left)
            change.Players.StayAway(player, left);
    }

    private LastCall? Recall(StoreChange change, long player) => change.LastCalls.Read(player) is { } last
        ? last with { Received = last.Received || received.GetValueOrDefault(player) >= last.RequestId }
        : null;

    /// <summary>Whether the client means its last command, and not the same wish once more.</summary>
    private static bool IsRepetition(LastCall last, CallLine call, EventDelivery events)
    {
        if (!last.Received)
            return last.RequestId == call.RequestId || events.MayRepeat(call.RequestId);
        // A client whose main thread hangs receives replies and may send its commands again all the same. One that reloads on a standing
        // link counts anew from its first command, which asks how things are now.
        return last.RequestId == call.RequestId && call.Call != Load;
    }

    /// <summary>The reply of the command's handler; null for a question that cannot be answered beside the others.</summary>
    private ServerReply? Do(StoreChange change, long player, CallLine call, bool isQuestion = false)
    {
        if (commands.Find(call.Path) is not { } handler)
        {
            // The player's wish fails, but the game goes on.
            log.MessageLogError($"Server: there is no command {call.Path}.");
            return ServerReply.Failure(Error.LookupNotFound, $"There is no command {call.Path}.");
        }

        return Guard(call, () =>
        {
            var asked = new CommandCall(player, call.Parameters, change, world);
            return isQuestion && !handler.CanAnswer(asked) ? null : change.Attempt(() => handler.Handle(asked));
        });
    }

    /// <summary>The client gets the same answer as to an order that cannot be carried out.</summary>
    private ServerReply? RefuseByChoice(StoreChange change, long player, CallLine call)
    {
        if (!call.Parameters.Has(WireWords.OrderTime) || !switches.RefusesOrder())
            return null;
        ServerReply refusal = ServerReply.Failure(Error.Sync, $"The server was told to refuse {call.Path}.");
        return commands.Find(call.Path) is PlayerCommand command
            ? command.Tell(new CommandCall(player, call.Parameters, change, world), refusal)
            : refusal;
    }

    /// <summary>The same reply, its time included: what it tells was true then.</summary>
    private static string Repeat(LastCall last, int requestId)
    {
        JsonData packet = JsonData.Parse(last.Reply)!;
        packet[LinkWords.Repeated] = true;
        packet[LinkWords.Data]![LinkWords.RequestId] = requestId;
        packet[LinkWords.Data]![LinkWords.LastCommand] = last.Call;
        return packet.ToJson();
    }
}
