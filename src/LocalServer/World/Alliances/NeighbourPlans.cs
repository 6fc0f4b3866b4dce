using Microsoft.Data.Sqlite;

namespace Solvane.LocalServer.World;

/// <summary>
/// What players whom the server plays are going to do soon. They do it with the same commands as everyone, and take their time.
/// </summary>
internal static class NeighbourPlans
{
    private static readonly Dictionary<string, Func<CommandCall, ServerReply>> skills =
        new CommandHandler[] { new AllianceHelpMember(), new AllianceJoin(), new AllianceDecline(), new StructureRally(), new CityMarch() }
            .ToDictionary<CommandHandler, string, Func<CommandCall, ServerReply>>(one => one.Path, one => one.Handle);

    static NeighbourPlans() => skills[SmallTalk.Skill] = SmallTalk.Speak;

    /// <param name="store">Keeps the plan.</param>
    /// <param name="neighbour">Who will do it.</param>
    /// <param name="seconds">After how long.</param>
    /// <param name="verb">The alliance's command.</param>
    /// <param name="parameters">What comes with it.</param>
    public static void Add(StoreChange store, long neighbour, int seconds, string verb, string parameters) =>
        AddCommand(store, neighbour, seconds, CommandInterface.Alliance + verb, parameters);

    /// <inheritdoc cref="Add"/>
    /// <param name="path">The whole path of the command.</param>
    public static void AddCommand(StoreChange store, long neighbour, int seconds, string path, string parameters) =>
        store.Plans.Add(store.Now + seconds, neighbour, path, parameters);

    /// <summary>When somebody does something next.</summary>
    public static long FindNext(StoreChange store) => store.Plans.Next()?.Time ?? long.MaxValue;

    /// <summary>Does what is due, and tells whether there was anything.</summary>
    public static bool CarryOut(GameWorld world, StoreChange store)
    {
        bool any = false;
        while (store.Plans.Next() is { } due && due.Time <= store.Now)
        {
            any = true;
            // It is done once, whatever comes of it.
            store.Plans.Delete(due.Id);
            Do(world, store, due);
        }

        return any;
    }

    private static void Do(GameWorld world, StoreChange store, Plan plan)
    {
        var call = new CommandCall(plan.Player, new FormParameters(plan.Parameters), store, world);
        try
        {
            store.Attempt(() => skills[plan.Path](call));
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
