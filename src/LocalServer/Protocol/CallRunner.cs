using Microsoft.Data.Sqlite;

namespace Solvane.LocalServer.Protocol;

/// <summary>Does the commands of the clients, each one once, however often it comes.</summary>
internal sealed class CallRunner(GameStore store, GameWorld world, CommandTable commands, ServerSwitches switches)
{
    /// <summary>The reply packet to a command; null when it came too late and nothing was done.</summary>
    /// <param name="player">Who asks.</param>
    /// <param name="call">The command.</param>
    /// <param name="isFirstAfterLoss">The link was lost before: the command may be the last one again, under a new number.</param>
    /// <param name="isTooLate">Asked when nothing else can happen any more before the command is done.</param>
    /// <param name="pushes">What clients must hear of.</param>
    public string? Run(long player, CallLine call, bool isFirstAfterLoss, Func<bool> isTooLate, out PushList pushes)
    {
        try
        {
            return store.Change(change => isTooLate() ? null : Answer(change, player, call, isFirstAfterLoss), out pushes);
        }
        catch (SqliteException fault)
        {
            FrameworkLogger.Error($"Server: {call.Path} could not be stored: {fault.Message}");
            pushes = new PushList();
            return ServerReply.Failure(Error.DatabaseError, fault.Message).ToJson(store.Now, call.RequestId);
        }
    }

    private string Answer(StoreChange change, long player, CallLine call, bool isFirstAfterLoss)
    {
        if (change.LastCalls.Read(player) is { } last && last.Call == call.Call && IsRepetition(last, call, isFirstAfterLoss))
        {
            string again = Repeat(last, call.RequestId);
            change.LastCalls.Write(player, last with { RequestId = call.RequestId });
            return again;
        }

        ServerReply reply = switches.Refusal() ?? Do(change, player, call);
        // What had just ended was taken back with the refused command, and the server was to be woken for what comes after it.
        if (!reply.IsSuccess)
            world.CatchUp(change);
        string packet = reply.ToJson(change.Now, call.RequestId);
        // A command that the client is told to try again must be done when it comes again.
        if (!ErrorUtils.IsRetryError((int)reply.Error))
            change.LastCalls.Write(player, new LastCall(call.RequestId, call.Call, packet, Received: false));
        return packet;
    }

    /// <summary>Whether the client means its last command, and not the same wish once more.</summary>
    private static bool IsRepetition(LastCall last, CallLine call, bool isFirstAfterLoss)
    {
        if (!last.Received)
            return last.RequestId == call.RequestId || isFirstAfterLoss;
        // A client whose main thread hangs receives replies and sends its commands again all the same. One that reloads on a standing link
        // counts anew from its first command, which asks how things are now.
        return last.RequestId == call.RequestId && call.Call != CommandInterface.Player + WireWords.Load;
    }

    private ServerReply Do(StoreChange change, long player, CallLine call)
    {
        if (commands.Find(call.Path) is not { } handler)
        {
            // The player's wish fails, but the game goes on.
            FrameworkLogger.Error($"Server: there is no command {call.Path}.");
            return ServerReply.Failure(Error.LookupNotFound, $"There is no command {call.Path}.");
        }
        try
        {
            return change.Attempt(() => handler.Handle(new CommandCall(player, call.Parameters, change, world)));
        }
        catch (RefusedException refusal)
        {
            return ServerReply.Failure(refusal.Error, refusal.Message);
        }
        catch (Exception fault) when (fault is not SqliteException)
        {
            FrameworkLogger.Error($"Server: {call.Path} failed.");
            FrameworkLogger.Exception(fault);
            return ServerReply.Failure(Error.InternalServerError, $"{call.Path} failed: {fault.Message}");
        }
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
