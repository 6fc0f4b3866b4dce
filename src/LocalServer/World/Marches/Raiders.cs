using System.Globalization;

namespace Solvane.LocalServer.World;

/// <summary>
/// Players whom the server plays scout the cities of others, and some time later come to raid them. They bring fewer troops than stand in
/// the city, and leave newcomers alone, and those who are away for long.
/// </summary>
internal static class Raiders
{
    /// <summary>Somebody thinks of a player; the plan is the player's.</summary>
    public const string Look = "/neighbour/look";

    /// <summary>Somebody sets out; the plan is the raider's.</summary>
    public const string Raid = "/neighbour/raid";

    /// <summary>Whose headquarters is lower than this is a newcomer.</summary>
    public const int SafeUntilLevel = 6;

    private const int Hour = 3600;
    private const long LongestAbsence = 2 * 24 * Hour;

    /// <summary>From so many of about the same power one is drawn.</summary>
    private const int Rivals = 6;

    /// <summary>How strong raiders are beside those whom they have seen in the city.</summary>
    private const double LeastShare = 0.3;
    private const double MostShare = 0.8;

    /// <summary>Even an empty city is worth so many of them.</summary>
    private const long FewestRaiders = 20;

    /// <summary>A player has signed in: from now on others think of them.</summary>
    public static void Notice(StoreChange store, long player)
    {
        if (!store.Plans.Has(player, Look))
            store.Plans.Add(store.Now + Hour, player, Look, "");
    }

    /// <summary>Sends a scout to the player, if there is anyone whom they can bear, and plans the raid.</summary>
    public static void SendScout(GameWorld world, StoreChange store, Plan plan)
    {
        if (!world.IsPresent(plan.Player) && store.Players.GetSnapshotTime(plan.Player) < store.Now - LongestAbsence)
            return;
        var random = new Random((int)plan.Id);
        bool isFound = FindPrey(world, store, plan.Player) is { } prey && FindRival(store, prey, random) is { } raider
            && March(world, store, raider, prey, MarchIntent.AttackScout, share: 0);
        store.Plans.Add(store.Now + (isFound ? random.Next(9 * Hour, 18 * Hour) : 2 * Hour), plan.Player, Look, "");
    }

    /// <summary>Sets out for a player who was scouted, unless they have covered themselves since.</summary>
    public static void SetOut(GameWorld world, StoreChange store, Plan plan)
    {
        long target = new FormParameters(plan.Parameters).Long(WireWords.TargetUid);
        double share = LeastShare + ((MostShare - LeastShare) * new Random((int)plan.Id).NextDouble());
        if (FindPrey(world, store, target) is { } prey)
            March(world, store, plan.Player, prey, MarchIntent.AttackPlayerRaid, share);
    }

    /// <summary>The player as others see them; null for one who must be left alone.</summary>
    private static Prey? FindPrey(GameWorld world, StoreChange store, long uid)
    {
        Prey? prey = null;
        world.Visit(store, uid, player =>
        {
            if (player.GetHome() is { } home && player.GetRealmUid() > 0 && player.GetHomeLevel() >= SafeUntilLevel && !home.HasShield() && !home.HasAntiScout())
                prey = new Prey(uid, player.GetRealmUid(), player.GetAllianceUid(), home.X, home.Y, player.Power, home.GetTotalUnitPower());

            return ServerReply.Success();
        });
        return prey;
    }

    private static long? FindRival(StoreChange store, Prey prey, Random random)
    {
        long[] rivals =
        [
            .. store.Documents.ReadAll(WireWords.Player)
                .Where(one => Neighbours.IsNeighbour(one.Id)
                    && one.Document["realm"].GetLong(warn: false) == prey.Realm
                    && one.Document["core_level"].GetLong(warn: false) >= SafeUntilLevel
                    && (prey.Alliance == 0 || one.Document["alliance"].GetLong(warn: false) != prey.Alliance))
                .OrderBy(one => Math.Abs(one.Document["power"].GetLong(warn: false) - prey.Power))
                .Take(Rivals)
                .Select(one => one.Id),
        ];
        return rivals.Length == 0 ? null : rivals[random.Next(rivals.Length)];
    }

    /// <summary>Calls the command that every player's client calls, so the same rules decide.</summary>
    private static bool March(GameWorld world, StoreChange store, long raider, Prey prey, MarchIntent intent, double share)
    {
        string parameters = "";
        world.Visit(store, raider, player =>
        {
            parameters = string.Create(
                CultureInfo.InvariantCulture,
                $"city_uid={player.GetHome()!.GetUniqueId()}&x={prey.X}&y={prey.Y}&intent={(int)intent}&carrier_ids[]={FindCarrier(player)}");
            if (intent != MarchIntent.AttackScout)
                parameters += string.Concat(Muster(player, (long)(share * prey.Strength)).Select(one => $"&unit_subtypes[]={one.subtype}&unit_quantities[]={one.Quantity}"));
            return ServerReply.Success();
        });
        ServerReply reply = store.Attempt(() => new CityMarch().Handle(new CommandCall(raider, new FormParameters(parameters), store, world)));
        if (reply.IsSuccess && intent == MarchIntent.AttackScout)
            store.Plans.Add(store.Now + new Random((int)raider).Next(Hour / 4, Hour / 2), raider, Raid, $"{WireWords.TargetUid}={prey.Player}");
        return reply.IsSuccess;
    }

    private static long FindCarrier(Player raider)
    {
        if (raider.marchCarriers.Count == 0)
            raider.AddCarrier(MoldManager.Get()!.FindMold<CarrierMold>("generic")!, 0);
        return (raider.marchCarriers.Find(one => SharedCarrierUtils.IsCarrierAvailable(raider, one)) ?? raider.marchCarriers[0]).Id;
    }

    /// <summary>Some of each kind that the raider has, together as strong as asked. What was lost in earlier raids has been trained again.</summary>
    private static IEnumerable<Unit> Muster(Player raider, long strength)
    {
        City home = raider.GetHome()!;
        List<Unit> kinds = home.GetDeployableUnits().FindAll(one => one.Power > 0);
        if (kinds.Count == 0)
            kinds = [Unit.Create("tier_1_light_infantry", raider.UniqueId, 1)!];
        long room = (long)raider.GetStatValue("march_unit_capacity") / kinds.Count;
        foreach (Unit kind in kinds)
        {
            long count = Math.Max(1, Math.Min(room, Math.Max(strength / kinds.Count / Math.Max(1, kind.Power), FewestRaiders / kinds.Count)));
            if (home.GetUnitCountByUnit(kind.subtype) is var here && here < count)
                home.AddUnits(Unit.Create(kind.subtype, raider.UniqueId, count - here));
            yield return Unit.Create(kind.subtype, raider.UniqueId, count)!;
        }
    }

    /// <param name="Player">Who it is.</param>
    /// <param name="Realm">Where they live.</param>
    /// <param name="Alliance">Whose members do not raid them.</param>
    /// <param name="X">The home's column.</param>
    /// <param name="Y">The home's row.</param>
    /// <param name="Power">What raiders compare themselves with.</param>
    /// <param name="Strength">The power of the troops in the city.</param>
    private sealed record Prey(long Player, long Realm, long Alliance, int X, int Y, long Power, long Strength);
}
