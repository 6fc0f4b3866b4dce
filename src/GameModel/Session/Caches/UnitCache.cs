/*
 * Makes a unit from each document and records the highest value of each stat, apart for defence
 * units and the others. Init appends to the list, so Clear has to come before a second Init. The
 * grouping by type is made when first needed and kept until Clear, while the best values and the
 * highest tier stay until the next Init.
 */
namespace Solvane.GameModel.Session;

/// <summary>One unit of each kind, the units of each type, and the best values among them.</summary>
public sealed class UnitCache : IDataCache
{
    /// <summary>
    /// The position here is the index into both arrays of best values, so the number given to
    /// GetMaxValue must be that position.
    /// </summary>
    private static readonly UnitStatType[] statTypes = Enum.GetValues<UnitStatType>();

    private readonly List<Unit> units = [];
    private long[] unitMaxValueArray = [];
    private long[] defenseMaxValueArray = [];
    private Dictionary<string, List<Unit>>? categorised;
    private int maxUnitTier;

    /// <summary>The structure that makes a unit at its highest level; null when none does.</summary>
    public static string? GetStructureSubtypeFromUnitSubtype(string unitSubtype)
    {
        MoldManager? molds = MoldManager.Get();
        if (molds?.FindMold<UnitMold>(unitSubtype) == null)
            LogUtils.LogError("Not a unit: " + unitSubtype);
        return molds?.GetMolds<StructureMold>()?.Find(one => one.levels?.LastOrDefault()?.production.GetMold(unitSubtype) != null)?.subtype;
    }

    public void Init(MoldManager moldManager, MoldManager? clientMoldManager)
    {
        (unitMaxValueArray, defenseMaxValueArray) = (new long[statTypes.Length], new long[statTypes.Length]);
        foreach (UnitMold mold in moldManager.GetMolds<UnitMold>() ?? [])
        {
            var unit = new Unit(mold);
            units.Add(unit);
            // Units that nobody can train are no measure for the others.
            if (unit.costs.Count > 0)
                RaiseMaxValues(unit.IsDefenseUnit() ? defenseMaxValueArray : unitMaxValueArray, unit);
        }
        // DefaultIfEmpty puts in a 0, since Max throws on an empty sequence.
        maxUnitTier = units.Select(one => one.Tier).DefaultIfEmpty().Max();
    }

    public void Clear()
    {
        units.Clear();
        categorised = null;
    }

    /// <summary>
    /// The cache's own list, so Clear also empties it for whoever holds it.
    /// </summary>
    public List<Unit> GetUnits() => units;

    public List<Unit>? GetUnitsByUnitType(string unitType)
    {
        // Returns before grouping, so that no empty map is kept from a call before Init.
        if (units.Count == 0)
            return null;
        categorised ??= units.Where(unit => unit.UnitType != null)
            .GroupBy(unit => unit.UnitType!.subtype)
            .ToDictionary(type => type.Key, type => type.ToList(), StringComparer.Ordinal);
        return categorised.GetValueOrDefault(unitType);
    }

    public Unit? GetUnitByUnitType(string unitType, int tier) => GetUnitsByUnitType(unitType)?.Find(unit => unit.Tier == tier);

    public int GetMaxUnitTier() => maxUnitTier;

    public long GetUnitMaxValue(int statType) => GetMaxValue(statType, defenseUnit: false);

    public long GetDefenseMaxValue(int statType) => GetMaxValue(statType, defenseUnit: true);

    /// <summary>
    /// Gives 0 before Init and for a number outside the array.
    /// </summary>
    public long GetMaxValue(int statType, bool defenseUnit) =>
        (defenseUnit ? defenseMaxValueArray : unitMaxValueArray).ElementAtOrDefault(statType);

    /// <summary>
    /// The arrays start at 0, so values of 5, 12 and 9 leave 12, and a negative one leaves no
    /// trace.
    /// </summary>
    private static void RaiseMaxValues(long[] values, Unit unit)
    {
        for (int i = 0; i < statTypes.Length; i++)
            values[i] = Math.Max(values[i], unit.GetStatValue(statTypes[i]));
    }
}
