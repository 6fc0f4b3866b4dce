using System.Globalization;

namespace Solvane.LocalServer.World;

/// <summary>Lets players whom the server plays take part in the rallies of their alliance, and call some of their own.</summary>
internal static class NeighbourRallies
{
    private const int MostHelpers = 4;

    /// <summary>How long they think before they send somebody.</summary>
    private const int FewestSecondsToAnswer = 8;
    private const int MostSecondsToAnswer = 45;

    /// <summary>Troops must be there so long before the rally leaves.</summary>
    private const int SecondsToSpare = 5;

    /// <summary>So many speed-ups are worth a rally to them.</summary>
    private const int MostBoosts = 2;

    /// <summary>From when an ally comes online until a neighbour calls them, if none does so already.</summary>
    private const int FirstCall = 600;

    /// <summary>From one call to the next.</summary>
    private const int NextCall = 4 * CommonTimeUtils.SecondsPerHour;

    /// <summary>How far from home they look for an enemy.</summary>
    private const int Sight = 20;

    private static readonly string callPath = CommandInterface.Structure + "rally";

    /// <summary>Neighbours hear of a rally that has just been called: some of them join it, if they can be there in time.</summary>
    public static void Answer(CommandCall call, Gathering rally)
    {
        var random = new Random((int)(rally.End + rally.Leader));
        long[] members = FindNeighbours(call.Store, rally.Alliance);
        long[] helpers = Array.FindAll(members, one => one != rally.Leader);
        random.Shuffle(helpers);
        Array.Resize(ref helpers, Math.Min(helpers.Length, MostHelpers));
        // The leader and other players want room, too.
        long room = rally.Capacity / (MostHelpers + 2);
        if (Neighbours.IsNeighbour(rally.Leader))
        {
            helpers = [rally.Leader, .. helpers];
            PlanNext(call.World, call.Store, rally.Alliance, NextCall);
        }

        foreach (long helper in helpers)
            Join(call.World, call.Store, helper, rally, room, random.Next(FewestSecondsToAnswer, MostSecondsToAnswer));
    }

    /// <summary>A player has come online, or into the alliance: sooner or later an ally calls a rally that they could join.</summary>
    public static void Greet(GameWorld world, StoreChange store, long player)
    {
        if (store.Documents.Read(WireWords.Player, player)?["alliance"] is { } alliance)
            PlanNext(world, store, (long)alliance, FirstCall);
    }

    private static long[] FindNeighbours(StoreChange store, long alliance) =>
        [.. AllianceRegister.FindNeighbours(store, alliance)];

    private static void Join(GameWorld world, StoreChange store, long helper, Gathering rally, long room, int wait) =>
        world.Visit(store, helper, player =>
        {
            March march = AlliedMarch.Muster(player, rally.X, rally.Y, MarchIntent.JoinRally, room);
            if (march.units.Count == 0)
                return;
            // Neighbours who live far away hurry.
            long left = rally.End - SecondsToSpare - wait - store.Now;
            int boosts = 0;
            for (long way = march.CalculateMarchDuration(); way > left && boosts <= MostBoosts; way = (way / 2) + 1)
                boosts++;
            if (boosts <= MostBoosts)
                AlliedMarch.Plan(store, player, march, wait, boosts);
        });

    /// <summary>Lets a neighbour call the alliance, unless one is going to, or nobody would hear it.</summary>
    private static void PlanNext(GameWorld world, StoreChange store, long alliance, int seconds)
    {
        long[] neighbours = FindNeighbours(store, alliance);
        if (neighbours.Length == 0 || AllianceRegister.FindListeners(store, alliance).Count == 0
            || store.Plans.WhoPlans(callPath).Exists(neighbours.Contains))
            return;
        new Random((int)store.Now).Shuffle(neighbours);
        foreach (long leader in neighbours)
        {
            if (world.Visit(store, leader, player => TryPlan(world, store, player, seconds)))
                return;
        }
    }

    private static bool TryPlan(GameWorld world, StoreChange store, Player leader, int seconds)
    {
        if (SharedRallyUtils.FindRoom(leader) is not { Level: > 0 } room || leader.HasRallyInProgress()
            || FindEnemy(world.OpenMap(store), store, leader) is not { } enemy
            || SharedRallyUtils.GetRallyDurations() is not { Length: > 0 } durations)
            return false;
        // The leader must be able to pay for it.
        if (!SharedRallyUtils.CanAffordRallyCost())
        {
            leader.CurrencySet.Add(
                SharedRallyUtils.GetRallyStartCostCurrencySubtype(), SharedRallyUtils.GetRallyStartCost(), RewardSource.Unknown);
        }

        NeighbourPlans.AddCommand(store, leader.UniqueId, seconds, callPath, string.Create(
            CultureInfo.InvariantCulture,
            $"{WireWords.StructureUid}={room.GetUniqueId()}&x={enemy.X}&y={enemy.Y}&seconds={durations[durations.Length / 2]}"));
        return true;
    }

    /// <summary>The strongest enemy nearby whom the leader's own part could nearly beat alone.</summary>
    private static Location? FindEnemy(RealmMap map, StoreChange store, Player leader)
    {
        City home = leader.GetHome()!;
        long strength = home.GetDeployableUnits().GetCurrentPower() / AlliedMarch.ShareThatGoes;
        return store.Places.In(leader.GetRealmUid(), TileBox.Around(home.X, home.Y, Sight))
            .Where(place => place.IsLocation)
            .Select(place => map.LocationAt(place.Realm, place.X, place.Y))
            .OfType<Location>()
            .Where(location => location.IsUnitTile() && location.SpawnAmount > 0 && location.units.GetCurrentPower() <= strength)
            .MaxBy(location => location.units.GetCurrentPower());
    }

    /// <summary>A rally that gathers.</summary>
    /// <param name="Leader">Who has called it.</param>
    /// <param name="Alliance">Who may join.</param>
    /// <param name="X">The tile where the leader lives.</param>
    /// <param name="Y">Its row.</param>
    /// <param name="End">When it leaves.</param>
    /// <param name="Capacity">How many troops it takes.</param>
    internal sealed record Gathering(long Leader, long Alliance, int X, int Y, long End, long Capacity);
}
