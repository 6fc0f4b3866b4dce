using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>Looks at a tile, and tells as much of it as the scouts have learned to see.</summary>
internal static class ScoutErrand
{
    // What each level of the research adds. Level 0 guesses how many troops there are.
    private const int SeesGround = 1;
    private const int SeesGoods = 2;
    private const int CountsTroops = 3;
    private const int SeesHero = 4;
    private const int KnowsHero = 5;
    private const int SeesTypes = 6;
    private const int SeesTroops = 7;
    private const int SeesStats = 8;
    private const int SeesTurrets = 9;
    private const int SeesThroughDecoys = 10;

    /// <summary>A decoy army looks like so many times the troops that are there.</summary>
    private const int DecoyFactor = 2;

    private static readonly string[] combatStats =
        ["city_combat_modifier", "march_combat_modifier", "hero_city_unit_attack_modifier", "hero_city_unit_defense_modifier"];

    public static void Run(Journey journey)
    {
        int level = 0;
        Player scout = null!;
        Report report = null!;
        journey.Lead((player, march) =>
        {
            scout = player;
            level = (int)player.GetStatValue("scout_level");
            report = Report.About(player, march).Add(ScoutLevel, level);
            if (level >= SeesGround)
                DescribeGround(report, journey);
            if (journey.FindLocation() is { } location)
                Describe(report, location, level);
        });

        Error refusal = Error.None;
        if (journey.FindOtherCity() is { } place)
        {
            journey.Visit(place.Owner, player =>
            {
                City city = player.GetCity(place.X, place.Y)!;
                refusal = city.HasShield() ? Error.TargetShielded : city.HasAntiScout() ? Error.TargetAntiScout : Error.None;
                if (refusal != Error.None)
                    return;
                Describe(report, player, city, level);
                TellScouted(journey, player, scout);
            });
        }
        else if (journey.FindOtherMarch() is { } found)
        {
            journey.Visit(found.Player, player =>
            {
                Describe(report, player, player.GetMarch(found.Id)!, level);
                TellScouted(journey, player, scout);
            });
        }

        if (refusal != Error.None)
            journey.Fail(refusal);
        else
            journey.Lead((player, _) => journey.Tell(player, NotificationSource.InteractScout, report));
    }

    private static void TellScouted(Journey journey, Player player, Player scout)
    {
        March march = scout.GetMarch(journey.Entry.Id)!;
        Report seen = Report.From(scout, march);
        if (march.carriers.FirstOrDefault() is { } carrier)
            seen.Add(CarrierSubtype, carrier.carrierSubtype).Add(NotificationWords.CarrierLevel, carrier.carrierLevel);
        journey.Tell(player, NotificationSource.Scouted, seen);
    }

    private static void DescribeGround(Report report, Journey journey)
    {
        Hold hold = journey.Map.Ground.At(journey.Entry.Realm, journey.Entry.X, journey.Entry.Y);
        report.Add(TerritoryPoints, hold.Strength);
        if (hold.Alliance < 1)
            return;
        JsonData? alliance = journey.FindAlliance(hold.Alliance);
        report.Add(TerritoryAllianceUid, hold.Alliance)
            .Add(TerritoryAllianceName, alliance.Get("name").GetString(warn: false))
            .Add(TerritoryAllianceTag, alliance.Get("tag").GetString(warn: false));
    }

    private static void Describe(Report report, Location location, int level)
    {
        report.Add(LocationSubtype, location.subtype);
        if (level >= SeesGoods)
            report.AddCurrencies(LocationCurrencyPrefix, location.CurrencySet.GetCurrencies());
        if (location.HasUnits())
            Describe(report.Add(TargetOwnerUid, 0), location.units, level);
    }

    private static void Describe(Report report, Player player, City city, int level)
    {
        report.AddTarget(player)
            .Add(TargetPower, player.Power)
            .Add(CitySubtype, city.subtype)
            .Add(CityCoreSubtype, city.GetCoreStructure()?.subtype)
            .Add(CityCoreLevel, city.GetLevel())
            .Add(CityLife, city.Health);
        if (level >= SeesGoods)
            report.AddCurrencies(CityCurrencyPrefix, Plunder.Of(player, city).Select(one => Currency.Create(one.Subtype, one.Total)!));
        if (level >= SeesStats)
        {
            foreach (string stat in combatStats)
                report.Add(StatPrefix + stat, player.GetStatValue(stat));
        }

        if (level >= SeesTurrets)
            report.Add(CityAttack, Armies.GetTurrets(city));

        Describe(report, city.GetDeployableHero(), level);
        int factor = city.HasFakeArmy() && level < SeesThroughDecoys ? DecoyFactor : 1;
        // Nobody would know troops that the design has given up.
        Describe(report, [.. city.units.Concat(Garrison.ListUnits(city)).Select(one => one.Copy(factor * one.Quantity)).OfType<Unit>()], level);
    }

    private static void Describe(Report report, Player player, March march, int level)
    {
        report.AddTarget(player).Add(TargetPower, player.Power).Add(TargetIntent, (int)march.Intent);
        Describe(report, march.Hero, level);
        Describe(report, march.units, level);
    }

    private static void Describe(Report report, Hero? hero, int level)
    {
        if (level < SeesHero)
            return;
        report.Add(TargetHeroPresent, hero != null);
        if (hero == null)
            return;
        report.Add(TargetHeroName, hero.Name).Add(TargetHeroIcon, hero.Icon);
        if (level >= KnowsHero)
            report.Add(TargetHeroXp, hero.Xp);
    }

    private static void Describe(Report report, List<Unit> units, int level)
    {
        long count = units.GetTotalCount();
        if (level >= CountsTroops)
            report.Add(TotalUnits, count);
        else
            report.Add(EstimateTotalUnits, Report.Estimate(count));
        if (level >= SeesTroops)
            report.AddUnits(TargetUnitPrefix, units);
        else if (level >= SeesTypes)
            report.AddTypes(TargetUnitPrefix, units);
    }
}
