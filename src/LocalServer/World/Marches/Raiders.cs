namespace Solvane.LocalServer.World;

/// <summary>
/// Players whom the server plays scout the cities of others, and some time later come to raid them. They bring fewer troops than stand in
/// the city, but not so few that it would be in vain, and leave newcomers alone, and those who are away for long.
/// </summary>
internal static class Raiders
{
    /// <summary>Somebody thinks of a player; the plan is the player's.</summary>
    public const string Look = "/neighbour/look";

    /// <summary>Somebody sets out; the plan is the raider's.</summary>
    public const string Raid = "/neighbour/raid";

    /// <summary>Whose headquarters is lower than this is a newcomer.</summary>
    private const int SafeUntilLevel = 6;

    private const int Hour = CommonTimeUtils.SecondsPerHour;

    /// <summary>From so many of about the same power one is drawn.</summary>
    private const int Rivals = 10;

    /// <summary>How strong raiders are beside those whom they have seen in the city.</summary>
    private const double LeastShare = 0.3;
    private const double MostShare = 0.8;

    /// <summary>Whoever has just ceased to be a newcomer has hardly any beds for the wounded, so fewer come; with each level more of them.</summary>
    private const double MostShareAtFirst = 0.4;
    private const double ShareOfLevel = 0.1;

    /// <summary>A player has signed in: from now on others think of them.</summary>
    public static void Notice(StoreChange store, long player)
    {
        if (!store.Plans.Has(player, Look))
            store.Plans.Add(store.Now + Hour, player, Look, "");
    }

    /// <summary>Whoever was attacked by a player soon thinks of them, before all others do. Of several victims in an hour only the last one does.</summary>
    public static void Provoke(StoreChange store, long player, long victim)
    {
        store.Plans.Withdraw(player, Look, $"{WireWords.TargetUid}=");
        store.Plans.Add(store.Now + Hour, player, Look, $"{WireWords.TargetUid}={victim}");
    }

    /// <summary>Sends a scout to the player, if there is anyone whom they can bear, and plans the raid.</summary>
    public static void SendScout(GameWorld world, StoreChange store, Plan plan)
    {
        if (Neighbours.IsLongAway(store, plan.Player))
            return;
        var random = new Random((int)plan.Id);
        long victim = new FormParameters(plan.Parameters).Long(WireWords.TargetUid, 0);
        bool isFound = FindPrey(world, store, plan.Player) is { } prey && FindRival(world, store, prey, victim, random) is { } raider
            && Scout(world, store, raider, prey);
        if (!store.Plans.Has(plan.Player, Look))
            store.Plans.Add(store.Now + (isFound ? random.Next(9 * Hour, 18 * Hour) : 2 * Hour), plan.Player, Look, "");
    }

    /// <summary>Sets out for a player who was scouted, unless they have covered themselves since.</summary>
    public static void SetOut(GameWorld world, StoreChange store, Plan plan)
    {
        long target = new FormParameters(plan.Parameters).Long(WireWords.TargetUid);
        if (FindPrey(world, store, target) is not { } prey)
            return;
        double most = Math.Min(MostShare, MostShareAtFirst + (ShareOfLevel * (prey.Level - SafeUntilLevel)));
        double share = LeastShare + ((most - LeastShare) * new Random((int)plan.Id).NextDouble());
        long strength = (long)(share * prey.Strength);
        NeighbourMarch.Send(world, store, plan.Player, (prey.X, prey.Y), MarchIntent.AttackPlayerRaid, _ => strength, least: strength / 2);
    }

    /// <summary>Whoever has sent a scout comes back with others.</summary>
    private static bool Scout(GameWorld world, StoreChange store, long raider, Prey prey)
    {
        if (!NeighbourMarch.Send(world, store, raider, (prey.X, prey.Y), MarchIntent.AttackScout, _ => 0))
            return false;
        store.Plans.Add(store.Now + new Random((int)raider).Next(Hour / 4, Hour / 2), raider, Raid, $"{WireWords.TargetUid}={prey.Player}");
        return true;
    }

    /// <summary>The player as others see them; null for one who must be left alone.</summary>
    private static Prey? FindPrey(GameWorld world, StoreChange store, long uid)
    {
        Prey? prey = null;
        world.Visit(store, uid, player =>
        {
            if (player.GetHome() is { } home && player.GetRealmUid() > 0 && player.GetHomeLevel() >= SafeUntilLevel && !home.HasShield() && !home.HasAntiScout())
                prey = new Prey(uid, player.GetRealmUid(), player.GetAllianceUid(), home.X, home.Y, player.GetHomeLevel(), player.Power, home.GetTotalUnitPower());
        });
        return prey;
    }

    /// <summary>The victim of an attack, or anyone else who could come with enough troops. If nobody can, somebody looks all the same.</summary>
    private static long? FindRival(GameWorld world, StoreChange store, Prey prey, long victim, Random random)
    {
        long[] rivals =
        [
            .. store.Documents.ReadAll(WireWords.Player)
                .Where(one => Neighbours.IsNeighbour(one.Id)
                    && one.Document.GetRealm() == prey.Realm
                    && one.Document.GetCoreLevel() >= SafeUntilLevel
                    && (prey.Alliance == 0 || one.Document.GetAlliance() != prey.Alliance))
                .OrderBy(one => one.Id == victim ? 0 : Math.Abs(one.Document.GetPower() - prey.Power))
                .Take(Rivals)
                .Select(one => one.Id),
        ];
        random.Shuffle(rivals);
        return rivals.OrderByDescending(one => one == victim)
            .Where(one => NeighbourMarch.FindStrength(world, store, one) > prey.Strength * LeastShare)
            .Concat(rivals).Cast<long?>().FirstOrDefault();
    }

    /// <param name="Player">Who it is.</param>
    /// <param name="Realm">Where they live.</param>
    /// <param name="Alliance">Whose members do not raid them.</param>
    /// <param name="X">The home's column.</param>
    /// <param name="Y">The home's row.</param>
    /// <param name="Level">Of the headquarters.</param>
    /// <param name="Power">What raiders compare themselves with.</param>
    /// <param name="Strength">The power of the troops in the city.</param>
    private sealed record Prey(long Player, long Realm, long Alliance, int X, int Y, int Level, long Power, long Strength);
}
