using System.Globalization;

namespace Solvane.LocalServer.World;

/// <summary>
/// Lets neighbours stand by the players of their alliance: with troops when somebody marches against them, and with goods when their stores
/// run low.
/// </summary>
internal static class NeighbourSupport
{
    /// <summary>Somebody asks how a player's stores look; the plan is the player's.</summary>
    public const string Supply = "/neighbour/supply";

    private const int Hour = CommonTimeUtils.SecondsPerHour;

    /// <summary>From when a player comes online until an ally looks after them for the first time.</summary>
    private const int FirstSupply = 600;

    /// <summary>So many come to a city in danger, and stay for so long.</summary>
    private const int MostDefenders = 2;
    private const int Stay = 4 * Hour;

    /// <summary>Stores that are fuller than this need nothing, and this much of their room is sent.</summary>
    private const double LowStore = 0.25;
    private const double Gift = 0.1;

    /// <summary>A player has signed in: from now on their allies look after them.</summary>
    public static void Greet(StoreChange store, long player)
    {
        if (!store.Plans.Has(player, Supply))
            store.Plans.Add(store.Now + FirstSupply, player, Supply, "");
    }

    /// <summary>
    /// Somebody marches against a city. The nearest neighbours of its player's alliance send troops there, if there is room for them.
    /// </summary>
    public static void Defend(Journey journey, Place target)
    {
        if (Neighbours.IsNeighbour(target.Owner))
            return;
        StoreChange store = journey.Store;
        (long alliance, long room, HashSet<long> here) = journey.Visit<(long, long, HashSet<long>)>(target.Owner, host =>
        {
            if (host.GetCity(target.Uid) is not { } city)
                return (0, 0, []);
            Garrison.Count(city);
            IEnumerable<long> coming = store.Marches.To(target.Realm, target.X, target.Y)
                .Where(one => one.Intent == MarchIntent.Assist).Select(one => one.Player);
            return (host.GetAllianceUid(), city._station_capacity - city._station_unit_count, [.. Garrison.FindOwners(city), .. coming]);
        });
        int wanted = MostDefenders - here.Count;
        if (alliance < 1 || room < 1 || wanted < 1)
            return;
        var random = new Random((int)store.Now);
        IEnumerable<long> nearest = AllianceRegister.FindMembers(store, alliance)
            .Where(one => Neighbours.IsNeighbour(one.Id) && !here.Contains(one.Id))
            .OrderBy(one => GetDistance(one.Document.GetHome(), target))
            .Select(one => one.Id);
        foreach (long ally in nearest.Take(wanted))
            journey.Visit(ally, player => Reinforce(store, player, target, room / MostDefenders, random.Next(5, 25)));
    }

    /// <summary>Sends goods to the player if their stores run low, and looks again later.</summary>
    public static void SendSupplies(GameWorld world, StoreChange store, Plan plan)
    {
        if (Neighbours.IsLongAway(store, plan.Player))
            return;
        (int x, int y, long alliance, Currency? goods) = world.Visit(store, plan.Player, player =>
            (player.GetHome()?.X ?? 0, player.GetHome()?.Y ?? 0, player.GetAllianceUid(), FindNeed(player)));
        var random = new Random((int)plan.Id);
        bool isSent = false;
        if (alliance > 0 && goods != null)
        {
            long[] allies = [.. AllianceRegister.FindNeighbours(store, alliance)];
            random.Shuffle(allies);
            isSent = Array.Exists(allies, ally => world.Visit(store, ally, player => TryDeliver(store, player, x, y, goods)));
        }

        store.Plans.Add(store.Now + (isSent ? random.Next(8 * Hour, 16 * Hour) : 2 * Hour), plan.Player, Supply, "");
    }

    private static void Reinforce(StoreChange store, Player ally, Place target, long room, int wait)
    {
        March march = AlliedMarch.Muster(ally, target.X, target.Y, MarchIntent.Assist, room);
        if (march.units.Count == 0 || !AlliedMarch.Plan(store, ally, march, wait))
            return;
        NeighbourPlans.AddCommand(
            store, ally.UniqueId, wait + (int)march.CalculateMarchDuration() + Stay, CommandInterface.City + WireWords.Recall,
            string.Create(CultureInfo.InvariantCulture, $"city_uid={ally.GetHome()!.GetUniqueId()}&x={target.X}&y={target.Y}"));
    }

    /// <summary>Sends goods that the ally can spare; what it costs them is theirs again soon.</summary>
    private static bool TryDeliver(StoreChange store, Player ally, int x, int y, Currency goods)
    {
        long quantity = Math.Min(goods.Quantity, (long)ally.GetStatValue("march_currency_capacity"));
        if (quantity < 1)
            return false;
        long price = quantity + GameMath.Ceiling(ally.GetStatValue("march_currency_tax_modifier") * quantity);
        ally.CurrencySet.SetCurrency(goods.subtype, Math.Max(price, ally.CurrencySet.Quantity(goods.subtype)), RewardSource.Unknown);
        March march = March.Create(ally.GetHome(), ally, x, y, MarchIntent.Delivery);
        march.AdjustCurrency(goods.subtype, quantity);
        return AlliedMarch.Plan(store, ally, march, seconds: 0);
    }

    /// <summary>What the player has least of, measured by the room for it; null when there is enough of everything.</summary>
    private static Currency? FindNeed(Player player) => (MoldManager.Get()?.GetMolds<CurrencyMold>() ?? [])
        .Where(currency => currency.req_storage)
        .Select(one => (one.subtype, Room: player.GetStorageLimit(one.subtype), Stock: player.CurrencySet.Quantity(one.subtype)))
        .Where(one => one.Stock < one.Room * LowStore)
        .OrderBy(one => (double)one.Stock / one.Room)
        .Select(one => Currency.Create(one.subtype, (long)(one.Room * Gift)))
        .FirstOrDefault();

    private static int GetDistance(JsonData city, Place target) =>
        Math.Abs((int)city[WireWords.X] - target.X) + Math.Abs((int)city[WireWords.Y] - target.Y);
}
