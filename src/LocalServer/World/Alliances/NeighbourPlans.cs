using Microsoft.Data.Sqlite;

namespace Solvane.LocalServer.World;

/// <summary>
/// What players whom the server plays are going to do soon. They do it with the same commands as everyone, and take their time.
/// </summary>
internal static class NeighbourPlans
{
    private const string Kind = "neighbour_plan";

    private static readonly Dictionary<string, CommandHandler> skills =
        new CommandHandler[] { new AllianceHelpMember(), new AllianceJoin(), new AllianceDecline() }.ToDictionary(one => one.Path);

    /// <param name="store">Keeps the plan.</param>
    /// <param name="neighbour">Who will do it.</param>
    /// <param name="seconds">After how long.</param>
    /// <param name="verb">The alliance's command.</param>
    /// <param name="parameters">What comes with it.</param>
    public static void Add(StoreChange store, long neighbour, int seconds, string verb, string parameters) =>
        store.Documents.Write(Kind, GameWorld.NextId(store), new JsonData
        {
            ["player"] = neighbour,
            ["time"] = store.Now + seconds,
            ["path"] = CommandInterface.Alliance + verb,
            ["parameters"] = parameters,
        });

    /// <summary>When somebody does something next.</summary>
    public static long FindNext(StoreChange store) =>
        store.Documents.ReadAll(Kind).Select(one => (long)one.Document["time"]).DefaultIfEmpty(long.MaxValue).Min();

    /// <summary>Does what is due, and tells whether there was anything.</summary>
    public static bool CarryOut(GameWorld world, StoreChange store)
    {
        bool any = false;
        while (store.Documents.ReadAll(Kind).Where(one => (long)one.Document["time"] <= store.Now)
            .OrderBy(one => (long)one.Document["time"]).Select(one => ((long Id, JsonData Plan)?)one).FirstOrDefault() is { } due)
        {
            any = true;
            // It is done once, whatever comes of it.
            store.Documents.Delete(Kind, due.Id);
            Do(world, store, due.Plan);
        }

        return any;
    }

    private static void Do(GameWorld world, StoreChange store, JsonData plan)
    {
        var call = new CommandCall((long)plan["player"], new FormParameters((string)plan["parameters"]), store, world);
        try
        {
            store.Attempt(() => skills[(string)plan["path"]].Handle(call));
        }
        catch (RefusedException)
        {
            // Others were faster, or the player has changed their mind.
        }
        catch (Exception fault) when (fault is not SqliteException)
        {
            FrameworkLogger.Exception(fault);
        }
    }
}
