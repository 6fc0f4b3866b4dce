/*
 * Gives tests a command with visible effects: a run raises the player's counter and adds an event
 * with the new count. Only then does it look at the fail parameter, so a failing run has already
 * written something that must be taken back.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>A command whose every run leaves a trace: it counts, tells the player, and can be made to fail halfway.</summary>
public sealed class CountUp : CommandHandler
{
    public const string At = "/test/count";

    public override string Path => At;

    /// <summary>
    /// A player without the document counts as 0, so the first run writes 1.
    /// </summary>
    public static long Read(StoreChange store, long player) =>
        store.Documents.Read("counter", player) is { } counter ? (long)counter["count"] : 0;

    public override ServerReply Handle(CommandCall call)
    {
        long count = Read(call.Store, call.Player) + 1;
        call.Store.Documents.Write("counter", call.Player, new JsonData { ["count"] = count });
        call.Store.Events.Add(call.Player, "counted", new JsonData { ["count"] = count });
        return call.Parameters.Text("fail", "") switch
        {
            "no" or "" => ServerReply.Result(count),
            "refuse" => throw new RefusedException(Error.LookupNotFound, "Refused halfway."),
            "crash" => throw new NotSupportedException("Crashed halfway."),
            _ => ServerReply.Failure(Error.RetryRequest, "Try again."),
        };
    }
}
