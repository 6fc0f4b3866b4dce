using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Solvane.LocalServer.World;

/// <summary>
/// What players whom the server plays are going to do soon. They do it with the same commands as everyone, and take their time.
/// </summary>
internal static class NeighbourPlans
{
    private static readonly Dictionary<string, Func<CommandCall, ServerReply>> skills =
        new CommandHandler[]
            {
                new AllianceHelpMember(), new AllianceJoin(), new AllianceDecline(), new AllianceApply(),
                new AllianceDeclineApplication(), new StructureRally(), new CityMarch(), new PlayerMessage(),
                new MarchItem(), new CityRecall(),
            }
            .ToDictionary<CommandHandler, string, Func<CommandCall, ServerReply>>(one => one.Path, one => one.Handle);

    /// <summary>What takes more than one command.</summary>
    private static readonly Dictionary<string, Action<GameWorld, StoreChange, Plan>> ventures = new()
    {
        [Raiders.Look] = Raiders.SendScout,
        [Raiders.Ambush] = Raiders.Surprise,
        [Raiders.Raid] = Raiders.SetOut,
        [Spoils.Hunt] = Spoils.ShareHunt,
        [NeighbourSupport.Supply] = NeighbourSupport.SendSupplies,
        [NeighbourRequests.Ask] = NeighbourRequests.AskForHelp,
        [NeighbourRequests.Finish] = NeighbourRequests.Complete,
        [NeighbourGrowth.Work] = NeighbourGrowth.PassDay,
        [CityGround.Grow] = CityGround.Win,
        [Campaigns.Go] = Campaigns.Lead,
        [RealmMap.Renewal] = (world, store, _) => world.OpenMap(store),
        [RealmMap.Refill] = (world, store, plan) =>
            world.OpenMap(store).FillEmptiedParts(long.Parse(plan.Parameters, CultureInfo.InvariantCulture)),
        [RealmClosing.Move] = RealmClosing.MoveEveryone,
        [RealmClosing.Arrive] = RealmClosing.Settle,
    };

    static NeighbourPlans()
    {
        skills[SmallTalk.Skill] = SmallTalk.Speak;
        skills[CommandInterface.Alliance + WireWords.Invite] = Neighbours.Accept;
    }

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

    /// <summary>Does what comes next, at the time for which it was planned.</summary>
    public static void CarryOutNext(GameWorld world, StoreChange store)
    {
        Plan due = store.Plans.Next()!;
        // The plan is carried out once, whatever comes of it.
        store.Plans.Delete(due.Id);
        store.At(due.Time, () => Do(world, store, due));
    }

    private static void Do(GameWorld world, StoreChange store, Plan plan)
    {
        try
        {
            store.Attempt(() =>
            {
                if (!ventures.TryGetValue(plan.Path, out var venture))
                    return Neighbours.Act(world, store, plan.Player, plan.Parameters, skills[plan.Path]);
                venture(world, store, plan);
                return ServerReply.Success();
            });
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
