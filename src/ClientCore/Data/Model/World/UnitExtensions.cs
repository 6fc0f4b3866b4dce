/*
 * Adds up quantities and power over unit lists for callers such as March; an empty list gives 0.
 */
namespace Solvane.ClientCore.Data;

/// <summary>Sums over lists of troops.</summary>
public static class UnitExtensions
{
    public static long GetTotalCount(this List<Unit> units)
    {
        long count = 0;
        foreach (Unit unit in units)
            count += unit.Quantity;
        return count;
    }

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
        // Entries of the same subtype add up: 100 and 50 give 150. The comparison is
        // case-sensitive.
        foreach (Unit unit in units)
            count += unit.subtype == subtype ? unit.Quantity : 0;
        return count;
    }
}
