namespace Solvane.GameModel.Data;

/// <summary>Lists of troops, as wholes.</summary>
public static class UnitExtensions
{
    /// <summary>Adds to the troops of this kind; the given stack stays on its own.</summary>
    public static void Join(this List<Unit> units, Unit unit)
    {
        if (units.Get(unit.subtype) is { } known)
            known.Quantity += unit.Quantity;
        else if (unit.Copy(unit.Quantity) is { } added)
            units.Add(added);
    }

    public static long GetTotalCount(this List<Unit> units)
    {
        long count = 0;
        foreach (Unit unit in units)
            count += unit.Quantity;
        return count;
    }

    /// <summary>How many of them can march: defenses stay on the wall.</summary>
    public static long CountTroops(this IEnumerable<Unit> units) => units.Where(unit => !unit.IsDefenseUnit()).Sum(unit => unit.Quantity);

    public static long GetTotalPower(this List<Unit> units)
    {
        long power = 0;
        foreach (Unit unit in units)
            power += unit.GetCurrentPower();
        return power;
    }

    public static long GetCount(this List<Unit> units, string subtype)
    {
        long count = 0;
        foreach (Unit unit in units)
            count += unit.subtype == subtype ? unit.Quantity : 0;
        return count;
    }
}
