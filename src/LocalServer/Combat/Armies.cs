namespace Solvane.LocalServer.Combat;

/// <summary>
/// Reads armies from the model, with what research, buffs, heroes and carriers add. It is asked while their player is visited.
/// </summary>
public static class Armies
{
    /// <summary>The march's own troops, and those who have joined it.</summary>
    public static Army Of(March march) => Of(march.units.Concat(march.unitGroups.SelectMany(group => group.units)), march, march.Hero);

    /// <summary>Everyone in the city who is not hidden in the shelter: its own troops, defences and hero, and those of allies.</summary>
    public static Army Of(City city)
    {
        // Troops at home need not name their owner, and only the owner's bonuses help.
        IEnumerable<Unit> own = city.units.Select(unit => Unit.Create(unit.subtype, city.Owner!.UniqueId, unit.Quantity)).OfType<Unit>();
        IEnumerable<Unit> allies = city.structures.Where(structure => structure.IsUnitStation()).SelectMany(structure => structure.units);
        return Of(own.Concat(allies), city, city.GetDeployableHero()) with { Turrets = GetTurrets(city) };
    }

    /// <summary>How hard everything strikes that is built into the city.</summary>
    public static double GetTurrets(City city) =>
        city.structures.Sum(one => one.GetCurrentLevel()?.GetAttack() ?? 0) * (1 + city.Owner!.GetStatValue("structure_attack_modifier"));

    public static Army Of(Location location) => Of(location.units, location, null);

    /// <summary>With what the player adds who is visited, if the troops are theirs.</summary>
    public static Fighters Of(Unit unit, GameData place)
    {
        return new Fighters(unit.subtype, unit.Owner, unit.Quantity, Value("attack"), Value("defense"), Value("health"))
        {
            Power = unit.Power,
            Load = place is March march
                ? (double)SharedMarchUtils.GetMarchLoadNoCarrier(march.owner, [unit], null, march) / unit.Quantity
                : 0,
            Type = unit.UnitType?.subtype,
            StrongAgainst = [.. (unit.UnitType?.bonus ?? []).Select(one => one.TargetSubtype)],
            WeakAgainst = [.. (unit.UnitType?.weakness ?? []).Select(one => one.TargetSubtype)],
        };

        double Value(string attribute) => AtLeastOne(unit.CalculateAttribute(place, attribute, multiplyQuantity: false));
    }

    private static Army Of(IEnumerable<Unit> units, GameData place, Hero? hero) => new(
        [.. units.Where(unit => unit.Quantity > 0).Select(unit => Of(unit, place))], hero == null ? null : Read(hero, place));

    private static Fighters Read(Hero hero, GameData place)
    {
        return new Fighters(hero.subtype, hero.OwnerUniqueId, 1, Value("attack"), Value("defense"), Value("health"))
        {
            Power = hero.GetPower(),
        };

        double Value(string attribute) => AtLeastOne(hero.CalculateAttribute(place, attribute));
    }

    // All who take part can strike and be struck, also where a document says nothing of it.
    private static double AtLeastOne(double value) => Math.Max(1, value);
}
