namespace Solvane.LocalServer.World;

/// <summary>
/// Lets the cities of neighbours grow beside those of the players. Each has a pace of its own: few build and train all day long.
/// </summary>
internal static class NeighbourGrowth
{
    /// <summary>The plan of the next day's work; it is the neighbour's.</summary>
    public const string Work = "/neighbour/work";

    private const int Day = (int)CommonTimeUtils.SecondsPerDay;

    /// <summary>Few are eager: the middle one of them works for a quarter of each day.</summary>
    private const int Reluctance = 2;

    /// <summary>
    /// So many structures stand in a grown city. The headquarters of others rise more slowly, or they would
    /// outgrow all that stands below them.
    /// </summary>
    private const double FullCity = 55;

    /// <summary>So many times as many as a barracks trains at once are an army's share of a kind. Nobody needs more.</summary>
    private const int FullArmy = 20;

    /// <summary>A player has signed in: the world goes on for all who have slept.</summary>
    public static void Expect(StoreChange store)
    {
        foreach (long neighbour in store.Documents.FindFrom(WireWords.Player, PlayerTable.FirstServed).Except(store.Plans.WhoPlans(Work)))
            store.Plans.Add(store.Now + new Random((int)neighbour).Next(Day), neighbour, Work, "");
    }

    public static void PassDay(GameWorld world, StoreChange store, Plan plan)
    {
        if (Neighbours.IsWorldAsleep(store))
            return;
        store.Plans.Add(store.Now + Day, plan.Player, Work, "");
        double eagerness = Math.Pow(new Random((int)plan.Player).NextDouble(), Reluctance);
        world.Visit(store, plan.Player, neighbour =>
        {
            Build(neighbour, eagerness * Day * neighbour.GetHome()!.structures.Count / FullCity, new Random((int)plan.Id));
            Train(neighbour, eagerness);
        });
    }

    /// <summary>
    /// Completes as much as one builder can in so many seconds. What takes longer than that is complete on one of several days.
    /// </summary>
    private static void Build(Player neighbour, double seconds, Random random)
    {
        while (NeighbourRequests.FindWork(neighbour) is { } work
            && SharedUpgradeUtils.GetUpgradeTimeSeconds(work, useStats: true) is var needed
            && seconds > needed * random.NextDouble())
        {
            seconds -= needed;
            NeighbourRequests.Begin(work);
            work.GetTimer()!.Complete();
        }
    }

    /// <summary>
    /// Whatever trains troops begins with a part of what it takes at once: the best of the kind of which there are fewest.
    /// </summary>
    private static void Train(Player neighbour, double share)
    {
        City home = neighbour.GetHome()!;
        foreach (Structure barracks in home.structures.Where(one => one.ProductionQueue != null && !one.IsHospital()))
        {
            if (barracks.GetCurrentLevel() is not { } level
                || home.GetProductionQueue(barracks.ProductionQueue) is not { } queue || !queue.IsEmpty()
                || level.production.GroupBy(unit => unit.UnitType?.subtype).Select(kind => kind.MaxBy(unit => unit.Tier)!)
                    .MinBy(unit => home.GetUnitCountByUnit(unit.subtype)) is not { } wanted)
                continue;
            int room = level.GetRoomForTroops();
            long quantity = Math.Min((long)(room * share),
                barracks.GetFreeDefencesCapacity() ?? ((FullArmy * room) - home.GetUnitCountByUnit(wanted.subtype)));
            if (quantity > 0)
                queue.Add(Unit.Create(wanted.subtype, neighbour.UniqueId, quantity)!);
        }
    }
}
