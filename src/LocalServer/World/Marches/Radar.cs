using static Solvane.GameModel.Net.NotificationWords;
using static Solvane.GameModel.Rules.RadarLevels;

namespace Solvane.LocalServer.World;

/// <summary>Tells players of those who come to them, enemies and friends, as much as their radar can see.</summary>
internal static class Radar
{
    /// <summary>What the last level tells of those who come, beside their troops.</summary>
    private static readonly string[] combatStats =
        ["march_combat_modifier", "hero_march_unit_attack_modifier", "hero_march_unit_defense_modifier"];

    /// <summary>
    /// A march leaves, and its owner is visited. Whoever lives where it is heading, or has the troops that it is
    /// to attack, is warned afterwards.
    /// </summary>
    public static void Warn(Journey journey, Player owner, March march)
    {
        if (march.Intent == MarchIntent.AttackMarch || SharedMarchUtils.IsAttackOnCity(march.Intent))
            Blame(journey, owner, march);
        TellOf(journey, owner, march, isKnown: false);
        if (IsEnemy(march.Intent) && journey.Destination.FindOtherCity() is { } city)
            journey.Afterwards(() => NeighbourSupport.Defend(journey, city));
    }

    /// <summary>A march has become faster, and its owner is visited. Who was warned of it hears afterwards when it comes now.</summary>
    public static void Correct(Journey journey, Player owner, March march) => TellOf(journey, owner, march, isKnown: true);

    private static void TellOf(Journey journey, Player owner, March march, bool isKnown)
    {
        if (FindTarget(journey, march) is not { } target)
            return;
        (string Stat, double Value)[] bonuses = ListBonuses(march);
        journey.Afterwards(() =>
        {
            Report? seen = journey.Visit(target, player =>
            {
                // Without a radar nobody knows when it comes.
                if (isKnown && player.GetStatValue("radar_level") < 1)
                    return null;
                Report told = Describe(owner, march, player, bonuses);
                Report warning = told.Copy();
                if (SharedMarchUtils.IsAttackOnCity(march.Intent))
                    LetTurnBack(warning, player);
                journey.Tell(player, NotificationSource.IncomingMarch, warning);
                return told;
            });
            if (seen != null)
                VisitAllies(journey, target, march, ally => journey.Tell(ally, NotificationSource.IncomingMarch, seen));
        });
    }

    /// <summary>
    /// Troops have joined an ally's at the destination. Their owner reads which enemies had set out for that city
    /// before; a rally was told to all.
    /// </summary>
    public static void WarnGuest(Journey journey)
    {
        if (Neighbours.IsNeighbour(journey.Entry.Player))
            return;
        long host = journey.Destination.FindOtherCity()!.Owner;
        foreach (Journey attack in journey.FindComing()
            .Where(one => one.Entry.Intent != MarchIntent.Rally && SharedMarchUtils.IsAttackOnCity(one.Entry.Intent)))
        {
            (Player attacker, March march, var bonuses) = attack.Lead((player, own) => (player, own, ListBonuses(own)));
            Report seen = journey.Visit(host, player => Describe(attacker, march, player, bonuses));
            journey.Visit(journey.Entry.Player, guest => journey.Tell(guest, NotificationSource.IncomingMarch, seen));
        }
    }

    /// <summary>Whoever was warned of a march reads that it has turned around.</summary>
    public static void GiveAllClear(Journey journey, Player owner, March march)
    {
        if (FindTarget(journey, march) is not { } target)
            return;
        Report report = Report.From(owner, march);
        journey.Afterwards(() =>
        {
            journey.Visit(target, Tell);
            VisitAllies(journey, target, march, Tell);
        });

        void Tell(Player warned) => journey.Tell(warned, NotificationSource.Recall, report);
    }

    /// <summary>
    /// Visits those allies whom an attack concerns. Against many, one player needs all others; else it is whoever has troops there.
    /// </summary>
    private static void VisitAllies(Journey journey, long target, March attack, Action<Player> step)
    {
        if (attack.Intent == MarchIntent.Rally)
        {
            journey.VisitAllies(target, step);
        }
        else if (SharedMarchUtils.IsAttackOnCity(attack.Intent))
        {
            foreach (long guest in Garrison.FindOwners(journey).Where(one => one != target && !Neighbours.IsNeighbour(one)))
                journey.Visit(guest, step);
        }
    }

    private static long? FindTarget(Journey journey, March march) =>
        !IsAnnounced(march.Intent) ? null
        : journey.Destination.FindOtherCity()?.Owner ?? march.Intent switch
        {
            MarchIntent.AttackMarch => journey.Destination.FindOtherMarch()?.Player,
            MarchIntent.Rally => journey.Destination.FindRalliedMarch(march.DestinationSubtype)?.Player,
            _ => null,
        };

    private static bool IsEnemy(MarchIntent intent) => SharedMarchUtils.IsHostileIntent(intent) && intent != MarchIntent.JoinRally;

    private static bool IsAnnounced(MarchIntent intent) =>
        IsEnemy(intent) || intent is MarchIntent.Assist or MarchIntent.Delivery or MarchIntent.JoinRally;

    /// <summary>An alliance hears when one of its own breaks a pact.</summary>
    private static void Blame(Journey journey, Player player, March march)
    {
        if ((journey.Destination.FindOtherCity()?.Owner ?? journey.Destination.FindOtherMarch()?.Player) is not { } victim)
            return;
        Player target = journey.Map.ReadPlayer(victim)!;
        if (player.NetworkAlliance?.HasNapAlliance(target.GetAllianceUid()) != true)
            return;
        Report news = Report.By(player)
            .Add(TargetUid, target.UniqueId)
            .Add(TargetName, target.Name)
            .Add(AllianceUid, target.GetAllianceUid())
            .Add(AllianceName, target.allianceName)
            .Add(AllianceTag, target.AllianceTag)
            .Add(Intent, (int)march.Intent);
        journey.Afterwards(() => journey.TellAlliance(player, NotificationSource.NapViolation, news));
    }

    private static (string Stat, double Value)[] ListBonuses(March march) =>
        Array.ConvertAll(combatStats, stat => (stat, march.GetMarchStatValue(stat)));

    private static Report Describe(Player attacker, March march, Player target, (string Stat, double Value)[] bonuses)
    {
        int level = (int)target.GetStatValue("radar_level");
        Report report = Report.From(attacker, march).Add(TargetPlayerUid, target.UniqueId)
            .Add(TargetOwnerName, target.Name).Add(RadarLevel, level)
            .Add(CitySubtype, target.GetCity(march.DestinationX, march.DestinationY)?.subtype);
        if (level > 0)
            report.Add(SecondsToArrival, march.GetStageTimeRemaining()).AddCarriers(CarrierPrefix, march);
        long count = march.GetTotalUnitCount();
        if (level >= CountsTroops)
            report.Add(TotalUnits, count);
        else if (level >= GuessesTroops)
            report.Add(EstimateTotalUnits, Report.Estimate(count));
        // Where it is said whether there is a hero, clients look for nothing more about them.
        if (level >= KnowsHero && march.HasHero())
            report.AddHero("", march.Hero);
        else if (level >= SeesHero)
            report.Add(HeroPresent, march.HasHero());
        if (level >= SeesPower)
            report.Add(TotalPower, march.GetTotalPower());
        IEnumerable<Unit> units = march.units.Concat(march.unitGroups.SelectMany(group => group.units));
        if (level >= SeesTroops)
        {
            report.AddUnits(UnitPrefix, units);
            Array.ForEach(bonuses, one => report.Add(StatPrefix + one.Stat, one.Value));
        }
        else if (level >= SeesTypes)
            report.AddTypes(UnitPrefix, units);
        return report;
    }

    /// <summary>
    /// Lets marches that are needed at home be called back without an item. Goods defend nobody, and a rally is not the player's alone.
    /// </summary>
    private static void LetTurnBack(Report report, Player target)
    {
        foreach (March away in target.marches.Where(
            one => one is { Stage: MarchStage.Marching, Intent: not (MarchIntent.Delivery or MarchIntent.Rally) }))
            report.Add(FreeRecallPrefix + away.Id, true);
    }
}
