namespace Solvane.LocalServer.World;

/// <summary>Lets neighbours ask their alliance for help with what they build, as long as a player is there who could give it.</summary>
internal static class NeighbourRequests
{
    /// <summary>A neighbour begins to build, and asks.</summary>
    public const string Ask = "/neighbour/ask";

    /// <summary>What the neighbour has built is complete.</summary>
    public const string Finish = "/neighbour/finish";

    private const int FirstRequest = 90;
    private const int ShortestPause = 600;
    private const int LongestPause = 1800;

    /// <summary>Work that is done sooner needs no help.</summary>
    private const long ShortestWork = 120;

    /// <summary>
    /// A player has come online, or members have come to an alliance: soon somebody there asks, unless they are going to.
    /// </summary>
    public static void Expect(GameWorld world, StoreChange store, long alliance, int seconds = FirstRequest)
    {
        if (alliance < 1 || AllianceRegister.FindListeners(store, alliance).Count == 0)
            return;
        long[] neighbours = [.. AllianceRegister.FindNeighbours(store, alliance)];
        if (neighbours.Length == 0 || store.Plans.WhoPlans(Ask).Exists(neighbours.Contains))
            return;
        store.Plans.Add(store.Now + seconds, neighbours[new Random((int)store.Now).Next(neighbours.Length)], Ask, "");
        world.AnnounceNextStep(store);
    }

    public static void AskForHelp(GameWorld world, StoreChange store, Plan plan)
    {
        (long alliance, long structure, long end) = world.Visit(store, plan.Player, player =>
            player.HasAlliance() && FindWork(player) is { } work
                ? (player.GetAllianceUid(), work.GetUniqueId(), Begin(work))
                : (player.GetAllianceUid(), 0, 0));
        if (structure > 0)
        {
            Neighbours.Act(world, store, plan.Player, $"{WireWords.StructureUid}={structure}", new StructureRequestHelp().Handle);
            store.Plans.Add(end, plan.Player, Finish, "");
        }

        // When nobody is here, the next player who comes wakes them.
        if (alliance > 0 && AllianceRegister.FindListeners(store, alliance)
            .Exists(one => world.IsPresent(one) && !Neighbours.IsLongAway(store, one)))
            Expect(world, store, alliance, new Random((int)plan.Id).Next(ShortestPause, LongestPause));
    }

    /// <summary>Visits the neighbour, which completes what is due by then.</summary>
    public static void Complete(GameWorld world, StoreChange store, Plan plan) => world.Visit(store, plan.Player, _ => { });

    /// <summary>What takes longest. The headquarters rise when nothing below them is left.</summary>
    public static Structure? FindWork(Player player) => player.GetHome()?.structures
        .Where(one => one.Level > 0 && one.GetUpgradeTimeRemaining() <= 0 && one.GetNextLevel() != null
            && (one.Level < player.GetHomeLevel() || one.subtype == "headquarters")
            && SharedUpgradeUtils.GetUpgradeTimeSeconds(one, useStats: true) >= ShortestWork)
        .OrderBy(one => one.subtype == "headquarters")
        .ThenByDescending(one => SharedUpgradeUtils.GetUpgradeTimeSeconds(one, useStats: true))
        .FirstOrDefault();

    /// <summary>Neighbours pay nothing for it.</summary>
    public static long Begin(Structure work)
    {
        work.UpgradeDuration = SharedUpgradeUtils.GetUpgradeTimeSeconds(work, useStats: true);
        long end = TimerManager.GetServerTimeSeconds() + work.UpgradeDuration;
        work.SetUpgradeTimer(new UpgradeTimer(work, end, work.UpgradeDuration, allowAllianceHelp: true));
        return end;
    }
}
