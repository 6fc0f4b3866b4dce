namespace Solvane.LocalServer.World;

/// <summary>
/// The commands that players whom the server plays are going to call. They call the same ones as everyone, and take their time.
/// </summary>
internal static class NeighbourPlans
{
    private static readonly Dictionary<string, Func<CommandCall, ServerReply>> skills =
        new CommandHandler[]
            {
                new AllianceHelpMember(), new AllianceJoin(), new AllianceDecline(), new AllianceApply(),
                new AllianceDeclineApplication(), new AllianceChangeLeader(), new StructureRally(), new CityMarch(),
                new PlayerMessage(), new MarchItem(), new CityRecall(),
            }
            .ToDictionary<CommandHandler, string, Func<CommandCall, ServerReply>>(one => one.Path, one => one.Handle);

    static NeighbourPlans()
    {
        skills[SmallTalk.Skill] = SmallTalk.Speak;
        skills[CommandInterface.Alliance + WireWords.Invite] = Neighbours.Accept;
    }

    /// <summary>
    /// Whoever is going to do the same already does it once: a player can give the cause for it thousands of times, and all would wait
    /// until it is done as often.
    /// </summary>
    /// <param name="store">Keeps the plan.</param>
    /// <param name="neighbour">Who will do it.</param>
    /// <param name="seconds">After how long.</param>
    /// <param name="verb">The alliance's command.</param>
    /// <param name="parameters">What comes with it.</param>
    public static void Add(StoreChange store, long neighbour, int seconds, string verb, string parameters)
    {
        string path = CommandInterface.Alliance + verb;
        if (!store.Plans.Has(neighbour, path, parameters))
            AddCommand(store, neighbour, seconds, path, parameters);
    }

    /// <param name="store">Keeps the plan.</param>
    /// <param name="neighbour">Who will do it.</param>
    /// <param name="seconds">After how long.</param>
    /// <param name="path">The whole path of the command.</param>
    /// <param name="parameters">What comes with it.</param>
    public static void AddCommand(StoreChange store, long neighbour, int seconds, string path, string parameters) =>
        store.Plans.Add(store.Now + seconds, neighbour, path, parameters);

    /// <summary>Calls the command, as its time has come.</summary>
    public static ServerReply Call(GameWorld world, StoreChange store, Plan plan) =>
        Neighbours.Act(world, store, plan.Player, plan.Parameters, skills[plan.Path]);
}
