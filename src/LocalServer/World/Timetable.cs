using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Solvane.LocalServer.World;

/// <summary>
/// Does what is planned for a later time (<see cref="StoreChange.Plans"/>), each thing in its own second, whether anybody is here or not:
/// commands of neighbours, and what no command does. Marches have a list of their own.
/// </summary>
internal static class Timetable
{
    /// <summary>What is no command of a neighbour's, by the path of its plan.</summary>
    private static readonly Dictionary<string, Action<GameWorld, StoreChange, Plan>> deeds = new()
    {
        [Raiders.Look] = Raiders.SendScout,
        [Raiders.Ambush] = Raiders.Surprise,
        [Raiders.Raid] = Raiders.SetOut,
        [Spoils.Hunt] = Spoils.ShareHunt,
        [NeighbourSupport.Supply] = NeighbourSupport.SendSupplies,
        [NeighbourRequests.Ask] = NeighbourRequests.AskForHelp,
        [NeighbourRequests.Finish] = NeighbourRequests.Complete,
        [NeighbourGrowth.Work] = NeighbourGrowth.PassDay,
        [Conversations.Alert] = Conversations.BringAlert,
        [CityGround.Grow] = CityGround.Win,
        [Campaigns.Go] = Campaigns.Lead,
        [RealmMap.Renewal] = (world, store, _) => world.OpenMap(store),
        [RealmMap.Refill] = (world, store, plan) =>
            world.OpenMap(store).FillEmptiedParts(long.Parse(plan.Parameters, CultureInfo.InvariantCulture)),
        [RealmRankings.WeekBegins] = (_, store, _) => RealmRankings.BeginWeek(store),
        [RealmClosing.Prepare] = RealmClosing.ReadSome,
        [RealmClosing.Move] = RealmClosing.MoveEveryone,
        [RealmClosing.Arrive] = RealmClosing.Settle,
    };

    /// <summary>When something is planned next.</summary>
    public static long FindNext(StoreChange store) => store.Plans.Next()?.Time ?? long.MaxValue;

    /// <summary>Does what comes next, as of the second for which it was planned.</summary>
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
                if (!deeds.TryGetValue(plan.Path, out var deed))
                    return NeighbourPlans.Call(world, store, plan);
                deed(world, store, plan);
                world.BringGuestsHome(store);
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
