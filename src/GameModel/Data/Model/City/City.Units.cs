/*
 * Keeps the city's own troops as one stack for each subtype, while allies' troops lie in the unit
 * lists of the station structures and are not part of the totals here. Additions merge into a
 * stack that is already there, and the public removals all end in the private RemoveUnits, which
 * shrinks or drops it. Requests that cannot be met in full are logged, not thrown. The owner's
 * power is left to the caller, as AddDeadUnits does for defense units.
 */
namespace Solvane.GameModel.Data;

/// <content>Troops at home, in the shelter, and those of allies.</content>
public partial class City
{
    private const int Untrainable = 999;

    /// <summary>The troops at home, one stack for each kind.</summary>
    [From("units")] public readonly List<Unit> units = [];

    /// <summary>
    /// The shelter's own list, or a new empty one when there is no shelter; use it for reading
    /// only, since additions to the empty one would be lost.
    /// </summary>
    private List<Unit> Sheltered => Service?.GetShelterStructure(this)?.units ?? [];

    public Unit? GetUnit(string subtype) => units.Get(subtype);

    /// <summary>
    /// A new stack is created from the subtype, owner and quantity, so the caller's object does not
    /// itself enter the list.
    /// </summary>
    public void AddUnits(Unit? unit)
    {
        if (unit == null || unit.Quantity == 0)
            LogUtils.LogWarning("Attempted to add zero units.");
        else if (GetUnit(unit.subtype) is { } known)
            known.Quantity += unit.Quantity;
        else if (Unit.Create(unit.subtype, Owner?.UniqueId ?? unit.Owner, unit.Quantity) is { } added)
            units.Add(added);
    }

    public void AddUnits(IReadOnlyList<Unit>? list)
    {
        for (int i = 0; i < (list?.Count ?? 0); i++)
            AddUnits(list![i]);
    }

    public void RemoveUnits(string? unitSubtype, long quantity) =>
        RemoveUnits(unitSubtype, quantity, $" Unit: {unitSubtype} Quantity: {quantity}");

    /// <summary>
    /// A null unit turns into a null subtype and zero troops, which ends in a warning.
    /// </summary>
    public void RemoveUnits(Unit? unit) => RemoveUnits(unit?.subtype, unit?.Quantity ?? 0, "");

    public long GetUnitCountByUnit(string unitSubtype) => GetUnit(unitSubtype)?.Quantity ?? 0;

    public long GetTotalUnitCount() => units.GetTotalCount();

    public long GetTotalUnitPower() => units.GetTotalPower();

    /// <summary>The troops that can march.</summary>
    public List<Unit> GetDeployableUnits() => units.FindAll(unit => !unit.IsDefenseUnit());

    public long GetTotalDeployableUnitCount() => GetDeployableUnits().GetTotalCount();

    /// <summary>How many of the troops at home are of those that the queue makes.</summary>
    /// <param name="queueSubtype">The production queue.</param>
    /// <param name="ignoreRenownUnits">Whether to leave out those that no structure can train.</param>
    public long GetUnitCountByQueue(string queueSubtype, bool ignoreRenownUnits)
    {
        long count = 0;
        foreach (Unit unit in units)
        {
            // Tested before the queue is looked up, so that units left out here cannot log the
            // error below.
            if (ignoreRenownUnits && unit.requirements.Get("structure")?.Level == Untrainable)
                continue;
            if (GetProductionQueue(unit) is not { } queue)
                LogUtils.LogError($"Unit {unit.Name} has no production queue, owner: {Owner?.UniqueId ?? -1}");
            else if (queue.subtype == queueSubtype)
                count += unit.Quantity;
        }
        return count;
    }

    public long GetBunkerUnitCountByUnit(string unitSubtype) => Sheltered.Get(unitSubtype)?.Quantity ?? 0;

    /// <summary>Takes in an ally's troops.</summary>
    public void StationAssistUnits(IReadOnlyList<Unit> assistUnits, string? ownerName, int ownerIcon)
    {
        foreach (Unit unit in assistUnits)
            AddStationedUnits(unit, ownerName, ownerIcon);
    }

    /// <summary>Fills the stations one after the other; what has no room in any of them is turned away.</summary>
    public void AddStationedUnits(Unit unit, string? ownerName, int ownerIcon)
    {
        long rest = unit.Quantity;
        foreach (Structure station in structures.Where(structure => structure.IsUnitStation()))
        {
            // With 100 troops and free room for 60 and 30, the stations get 60 and 30, and 10 are
            // reported as left over. A full station, or a rest of zero, gives less than 1 and is
            // skipped.
            long added = Math.Min(rest, station.GetFreeUnitCapacity(Owner));
            if (added < 1 || unit.Copy(added) is not { } stationed)
                continue;
            (stationed.NetworkOwnerName, stationed.NetworkOwnerIcon) = (ownerName, ownerIcon);
            station.AddUnit(stationed);
            rest -= added;
        }
        if (rest > 0)
            LogUtils.LogWarning($"Could not add all the units: {unit.subtype} Amount: {unit.Quantity} Added: {unit.Quantity - rest}");
    }

    /// <summary>Sends the allies' troops away.</summary>
    public void ReturnAllAssistUnits()
    {
        // Only empties the lists; whoever still needs these troops has to read them first.
        foreach (Structure station in structures.Where(structure => structure.IsUnitStation()))
            station.units.Clear();
    }

    private void RemoveUnits(string? unitSubtype, long quantity, string details)
    {
        if (unitSubtype == null || quantity == 0)
        {
            LogUtils.LogWarning("Attempted to remove zero units.");
            return;
        }
        if (GetUnit(unitSubtype) is not { } held)
        {
            LogUtils.LogWarning("There were no units to remove." + details);
            return;
        }
        if (held.Quantity > quantity)
        {
            held.Quantity -= quantity;
            return;
        }
        // Asking for 50 of 30 still removes the whole stack, and the missing 20 are only logged.
        // An exact match comes here too, without the warning, so no empty stack stays behind.
        if (held.Quantity < quantity)
            LogUtils.LogWarning("Insufficient units to remove." + details);
        units.Remove(held);
    }
}
