namespace Solvane.LocalServer.World;

/// <summary>
/// Players whom the server plays scout the cities of others, and some time later come to raid them. They bring fewer troops than stand in
/// the city, but not so few that it would be in vain. Where nobody can bring enough, they go for those who gather outside. They leave
/// newcomers alone, and those who are away for long, and keep the pacts of their alliance until they are attacked themselves.
/// </summary>
internal static class Raiders
{
    /// <summary>Somebody thinks of a player; the plan is the player's.</summary>
    public const string Look = "/neighbour/look";

    /// <summary>Somebody sets out; the plan is the raider's.</summary>
    public const string Raid = "/neighbour/raid";

    /// <summary>Somebody sets out for a player's march; the plan is the player's.</summary>
    public const string Ambush = "/neighbour/ambush";

    /// <summary>Whose headquarters is lower than this is a newcomer.</summary>
    private const int SafeUntilLevel = 6;

    private const int Hour = CommonTimeUtils.SecondsPerHour;

    /// <summary>From so many of about the same power one is drawn.</summary>
    private const int Rivals = 10;

    /// <summary>How strong raiders are beside those whom they have seen in the city.</summary>
    private const double LeastShare = 0.3;
    private const double MostShare = 0.8;

    /// <summary>
    /// Whoever has just ceased to be a newcomer has hardly any beds for the wounded, so fewer come; with each level more of them.
    /// </summary>
    private const double MostShareAtFirst = 0.4;
    private const double ShareOfLevel = 0.1;

    /// <summary>Outside there are neither walls nor allies, so they bring so many times as large a share.</summary>
    private const double CourageOutside = 1.5;

    /// <summary>Marks the next look at a player whom nobody could raid: until then somebody waits for those who gather outside.</summary>
    private const string Waiting = "waiting=1";

    /// <summary>Marks the plan of a raider who was attacked first, and whom no pact holds back.</summary>
    private const string Provoked = "provoked";

    /// <summary>A player has signed in: from now on others think of them.</summary>
    public static void Notice(StoreChange store, long player) => PlanLook(store, player, Hour);

    /// <summary>A player's march begins to gather at that time. Whoever has waited for it sets out soon.</summary>
    public static void NoticeGatherers(StoreChange store, long player, long time)
    {
        if (store.Plans.Withdraw(player, Look, Waiting))
            store.Plans.Add(time + CommonTimeUtils.SecondsPerMinute, player, Ambush, "");
    }

    /// <summary>
    /// Whoever was attacked by a player soon thinks of them, before all others do. Of several victims in an hour only the last one does.
    /// </summary>
    public static void Provoke(StoreChange store, long player, long victim)
    {
        store.Plans.Withdraw(player, Look, $"{WireWords.TargetUid}=");
        store.Plans.Add(store.Now + Hour, player, Look, $"{WireWords.TargetUid}={victim}");
    }

    /// <summary>Sends a scout to the player, if there is anyone who could raid them and whom they can bear, and plans the raid.</summary>
    public static void SendScout(GameWorld world, StoreChange store, Plan plan)
    {
        if (Neighbours.IsLongAway(store, plan.Player))
            return;
        if (FindPrey(world, store, plan.Player) is not { } prey)
        {
            PlanLook(store, plan.Player, 2 * Hour);
            return;
        }

        var random = new Random((int)plan.Id);
        long victim = new FormParameters(plan.Parameters).Long(WireWords.TargetUid, 0);
        long raider = Array.Find(
            FindRivals(store, prey, victim, random),
            one => NeighbourMarch.FindStrength(world, store, one) > prey.City.Strength * LeastShare);
        Rest(store, plan.Player, random, hasCome: raider > 0 && Scout(world, store, raider, prey, isProvoked: raider == victim));
    }

    /// <summary>Attacks a player's march on its field, if somebody can be there in time.</summary>
    public static void Surprise(GameWorld world, StoreChange store, Plan plan)
    {
        var random = new Random((int)plan.Id);
        bool hasCome = false;
        if (FindPrey(world, store, plan.Player) is { Field: { } field } prey)
        {
            double share = CourageOutside * DrawShare(prey, random);
            hasCome = Array.Exists(FindRivals(store, prey, victim: 0, random),
                one => Attack(world, store, one, field, MarchIntent.AttackMarch, share));
        }

        Rest(store, plan.Player, random, hasCome);
    }

    /// <summary>
    /// Sets out for a player who was scouted, unless they have covered themselves, made a pact or left the realm since, or seem too strong.
    /// </summary>
    public static void SetOut(GameWorld world, StoreChange store, Plan plan)
    {
        var parameters = new FormParameters(plan.Parameters);
        JsonData raider = store.Documents.Read(WireWords.Player, plan.Player)!;
        // In the raider's own realm somebody else may live on the same tile.
        if (FindPrey(world, store, parameters.Long(WireWords.TargetUid)) is not { HasDecoys: false } prey || prey.Realm != raider.GetRealm()
            || (parameters.Long(Provoked, 0) == 0
                && AllianceRegister.FindPartners(store, prey.Alliance).Contains(raider.GetAlliance())))
            return;
        Attack(world, store, plan.Player, prey.City, MarchIntent.AttackPlayerRaid, DrawShare(prey, new Random((int)plan.Id)));
    }

    /// <summary>The player has peace for a while, except those who gather if nobody has come.</summary>
    private static void Rest(StoreChange store, long player, Random random, bool hasCome) =>
        PlanLook(store, player, random.Next(9 * Hour, 18 * Hour), hasCome ? "" : Waiting);

    private static void PlanLook(StoreChange store, long player, int seconds, string parameters = "")
    {
        if (!store.Plans.Has(player, Look))
            store.Plans.Add(store.Now + seconds, player, Look, parameters);
    }

    private static double DrawShare(Prey prey, Random random)
    {
        double most = Math.Min(MostShare, MostShareAtFirst + (ShareOfLevel * (prey.Level - SafeUntilLevel)));
        return LeastShare + ((most - LeastShare) * random.NextDouble());
    }

    private static bool Attack(
        GameWorld world, StoreChange store, long raider, Target target, MarchIntent intent, double share) => NeighbourMarch.Send(
        world, store, raider, (target.X, target.Y), intent, _ => (long)(share * target.Strength),
        least: (long)(target.Strength * LeastShare / 2), target.End);

    /// <summary>Whoever has sent a scout comes back with others.</summary>
    private static bool Scout(GameWorld world, StoreChange store, long raider, Prey prey, bool isProvoked)
    {
        if (!NeighbourMarch.Send(world, store, raider, (prey.City.X, prey.City.Y), MarchIntent.AttackScout, _ => 0))
            return false;
        store.Plans.Add(store.Now + new Random((int)raider).Next(Hour / 4, Hour / 2), raider, Raid,
            $"{WireWords.TargetUid}={prey.Player}&{Provoked}={(isProvoked ? 1 : 0)}");
        return true;
    }

    /// <summary>The player as others see them; null for one who must be left alone.</summary>
    private static Prey? FindPrey(GameWorld world, StoreChange store, long uid) => world.Visit(store, uid, player =>
    {
        if (player.GetHome() is not { } home || player.GetRealmUid() < 1
            || player.GetHomeLevel() < SafeUntilLevel || home.HasShield() || home.HasAntiScout())
            return null;
        March? gatherers = player.marches.Where(one => one is { Intent: MarchIntent.Gather, Stage: MarchStage.Interacting })
            .MaxBy(one => one.StageCompleteTime);
        return new Prey(
            uid, player.GetRealmUid(), player.GetAllianceUid(), player.GetHomeLevel(), player.Power, home.HasFakeArmy(),
            new Target(home.X, home.Y, home.GetTotalUnitPower()),
            gatherers == null ? null
                : new Target(gatherers.DestinationX, gatherers.DestinationY, gatherers.GetTotalPower(), gatherers.StageCompleteTime));
    });

    /// <summary>Those who may come: the victim of an attack before all others.</summary>
    private static long[] FindRivals(StoreChange store, Prey prey, long victim, Random random)
    {
        long[] partners = AllianceRegister.FindPartners(store, prey.Alliance);
        long[] rivals =
        [
            .. store.Documents.ReadAll(WireWords.Player, PlayerTable.FirstServed)
                .Where(one => one.Document.GetRealm() == prey.Realm
                    && one.Document.GetCoreLevel() >= SafeUntilLevel
                    && (prey.Alliance == 0 || one.Document.GetAlliance() != prey.Alliance)
                    && (one.Id == victim || !partners.Contains(one.Document.GetAlliance())))
                .OrderBy(one => one.Id == victim ? 0 : Math.Abs(one.Document.GetPower() - prey.Power))
                .Take(Rivals)
                .Select(one => one.Id),
        ];
        random.Shuffle(rivals);
        return [.. rivals.OrderByDescending(one => one == victim)];
    }

    /// <param name="Player">Who it is.</param>
    /// <param name="Realm">Where they live.</param>
    /// <param name="Alliance">Whose members do not raid them.</param>
    /// <param name="Level">Of the headquarters.</param>
    /// <param name="Power">What raiders compare themselves with.</param>
    /// <param name="HasDecoys">Whether scouts see more troops at home than there are.</param>
    /// <param name="City">The home.</param>
    /// <param name="Field">Where a march gathers; null for none.</param>
    private sealed record Prey(long Player, long Realm, long Alliance, int Level, long Power, bool HasDecoys, Target City, Target? Field);

    /// <param name="X">The column.</param>
    /// <param name="Y">The row.</param>
    /// <param name="Strength">The power of the troops there.</param>
    /// <param name="End">When they leave.</param>
    private sealed record Target(int X, int Y, long Strength, long End = long.MaxValue);
}
