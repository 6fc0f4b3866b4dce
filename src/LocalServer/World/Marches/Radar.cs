using static Solvane.ClientCore.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>Warns players of those who march against them, and tells as much as their radar can see.</summary>
internal static class Radar
{
    // What each radar level adds.
    private const int GuessesTroops = 2;
    private const int CountsTroops = 3;
    private const int SeesHero = 4;
    private const int KnowsHero = 5;
    private const int SeesPower = 6;
    private const int SeesTypes = 7;
    private const int SeesTroops = 8;

    /// <summary>Warns whoever lives where a march is heading that has just left.</summary>
    public static void Warn(Journey journey)
    {
        if (journey.FindOtherCity() is not { } place)
            return;
        (Player Player, March March)? attacker = null;
        journey.Lead((player, march) => attacker = SharedMarchUtils.IsHostileIntent(march.Intent) ? (player, march) : null);
        if (attacker is var (owner, attack))
            journey.Visit(place.Owner, player => journey.Tell(player, NotificationSource.IncomingMarch, Describe(owner, attack, player)));
    }

    private static Report Describe(Player attacker, March march, Player target)
    {
        int level = (int)target.GetStatValue("radar_level");
        Report report = Report.From(attacker, march).Add(TargetPlayerUid, target.UniqueId).Add(RadarLevel, level);
        if (level > 0)
            report.Add(SecondsToArrival, march.GetStageTimeRemaining());
        long count = march.GetTotalUnitCount();
        if (level >= CountsTroops)
            report.Add(TotalUnits, count);
        else if (level >= GuessesTroops)
            report.Add(EstimateTotalUnits, Report.Estimate(count));
        if (level >= SeesHero)
            report.Add(HeroPresent, march.HasHero());
        if (level >= KnowsHero && march.Hero is { } hero)
            report.Add(HeroName, hero.Name).Add(HeroIcon, hero.Icon);
        if (level >= SeesPower)
            report.Add(TotalPower, march.GetTotalPower());
        IEnumerable<Unit> units = march.units.Concat(march.unitGroups.SelectMany(one => one.units));
        if (level >= SeesTroops)
            report.AddUnits(UnitPrefix, units);
        else if (level >= SeesTypes)
            report.AddTypes(UnitPrefix, units);
        return report;
    }
}
