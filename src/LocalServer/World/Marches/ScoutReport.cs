/*
 * Writes what scouts of a given level learn of a tile into one report. Callers add the ground, a
 * location, a city with its player, or a march; the private overloads then add the hero and the
 * troops in the same way for each kind of target. Every detail beyond the basic ones is checked
 * against the least level that shows it, so a higher level mostly adds entries, but an exact count
 * replaces the estimate and decoys stop working.
 */
using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>What scouts tell of a tile: as much as they have learned to see.</summary>
internal sealed class ScoutReport(Report report, int level)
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

    /// <summary>
    /// Set once at construction, so the level stands in the report before any other entry.
    /// </summary>
    public Report Report { get; } = report.Add(ScoutLevel, level);

    public void AddGround(Journey journey)
    {
        if (level < SeesGround)
            return;
        Hold hold = journey.Map.Ground.At(journey.Entry.Realm, journey.Entry.X, journey.Entry.Y);
        Report.Add(TerritoryPoints, hold.Strength);
        // Below 1 no alliance holds the ground; its strength has been told all the same.
        if (hold.Alliance < 1)
            return;
        JsonData? alliance = AllianceRegister.DescribeToAll(journey.Store, hold.Alliance);
        Report.Add(TerritoryAllianceUid, hold.Alliance)
            .Add(TerritoryAllianceName, alliance.Get("name").GetString(warn: false))
            .Add(TerritoryAllianceTag, alliance.Get("tag").GetString(warn: false));
        // Where nobody is, the scouts have met those who hold the ground.
        if (journey.Destination.FindOtherCity() == null && journey.Destination.FindOtherMarch() == null)
            Report.Add(TargetAllianceUid, hold.Alliance);
    }

    public void Add(Location location)
    {
        Report.Add(LocationSubtype, location.subtype);
        if (level >= SeesGoods)
            Report.AddCurrencies(LocationCurrencyPrefix, location.CurrencySet.GetCurrencies());
        if (location.HasUnits())
        {
            // These troops belong to no player, so the owner is written as 0.
            Report.Add(TargetOwnerUid, 0);
            Add(location.units);
        }
    }

    public void Add(Player player, City city)
    {
        Report.AddTarget(player)
            .Add(TargetPower, player.Power)
            .Add(CitySubtype, city.subtype)
            .Add(CityCoreSubtype, city.GetCoreStructure()?.subtype)
            .Add(CityCoreLevel, city.GetLevel())
            .Add(CityLife, city.Health);
        if (level >= SeesGoods)
            Report.AddCurrencies(CityCurrencyPrefix, Plunder.Of(player, city).Select(one => Currency.Create(one.Subtype, one.Total)!));
        if (level >= SeesStats)
        {
            foreach (string stat in combatStats)
                Report.Add(StatPrefix + stat, player.GetStatValue(stat));
        }

        if (level >= SeesTurrets)
            Report.Add(CityAttack, Armies.GetTurrets(city));

        Add(city.GetDeployableHero());
        // The factor is applied before the troops are added, so estimate, count and list all agree
        // on the false number. With a decoy, 300 troops look like 600 up to level 9 and like 300
        // from level 10. Garrison troops are multiplied too.
        int factor = city.HasFakeArmy() && level < SeesThroughDecoys ? DecoyFactor : 1;
        // Nobody would know troops that the design has given up.
        Add([.. city.units.Concat(Garrison.ListUnits(city)).Select(unit => unit.Copy(factor * unit.Quantity)).OfType<Unit>()]);
    }

    /// <summary>
    /// The owner, their power and the march's intent are told at every level; only hero and troops
    /// depend on it.
    /// </summary>
    public void Add(Player player, March march)
    {
        Report.AddTarget(player).Add(TargetPower, player.Power).Add(TargetIntent, (int)march.Intent);
        Add(march.Hero);
        Add(march.units);
    }

    private void Add(Hero? hero)
    {
        if (level < SeesHero)
            return;
        // Written as false too, so that a missing entry means the scouts could not see, not that
        // there is no hero.
        Report.Add(TargetHeroPresent, hero != null);
        if (hero == null)
            return;
        Report.Add(TargetHeroName, hero.Name).Add(TargetHeroIcon, hero.Icon);
        if (level >= KnowsHero)
            Report.Add(TargetHeroXp, hero.Xp);
    }

    private void Add(List<Unit> units)
    {
        long count = units.GetTotalCount();
        // The report gets either the exact total or the estimate, never both: level 2 estimates,
        // level 3 counts.
        if (level >= CountsTroops)
            Report.Add(TotalUnits, count);
        else
            Report.Add(EstimateTotalUnits, Report.Estimate(count));
        // The fuller list is tested first, as level 7 would also pass the test for types; only
        // level 6 ends there.
        if (level >= SeesTroops)
            Report.AddUnits(TargetUnitPrefix, units);
        else if (level >= SeesTypes)
            Report.AddTypes(TargetUnitPrefix, units);
    }
}
