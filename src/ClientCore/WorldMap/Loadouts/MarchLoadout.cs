/*
 * Holds the make-up of one march and turns it into JSON and back. The constructor copies live
 * units and carriers into entries of its own, while ParseKey fills the same properties key by key
 * and WriteContent puts them out again. Keys it doesn't know go to the base class.
 */
namespace Solvane.ClientCore.WorldMap;

/// <summary>The troops, dropship and hero of a march.</summary>
public sealed class MarchLoadout : IndexedLoadout
{
    public const string Subtype = "march";

    public MarchLoadout()
    {
    }

    public MarchLoadout(string? name, IEnumerable<Unit>? units, int index, IEnumerable<AssignedCarrier>? carriers, bool heroPresent)
    {
        (this.name, this.index, this.heroPresent) = (name, index, heroPresent);
        // A null list becomes an empty one. The entries are built at once, so later changes to the
        // caller's lists don't reach this loadout.
        marchUnits = [.. (units ?? []).Select(static unit => new LoadoutMarchUnit { subtype = unit.subtype, unitCount = unit.Quantity })];
        marchCarriers = [.. (carriers ?? []).Select(static carrier => new LoadoutMarchCarrier(carrier))];
    }

    public IReadOnlyList<LoadoutMarchCarrier> marchCarriers { get; private set; } = [];

    public IReadOnlyList<LoadoutMarchUnit> marchUnits { get; private set; } = [];

    public bool heroPresent { get; private set; }

    public override string GetSubtype() => Subtype;

    public override void ParseKey(MoldManager? registry, string key, JsonData? value)
    {
        // Both names of a list are read, but WriteContent uses only "units" and "carriers". A list
        // found under a later key replaces the earlier one.
        if (key is "units" or "marchUnits")
            marchUnits = Read<LoadoutMarchUnit>(registry, value);
        else if (key is "carriers" or "warlords")
            marchCarriers = Read<LoadoutMarchCarrier>(registry, value);
        else if (key == "heroPresent")
            heroPresent = value.GetBoolean(warn: false);
        else if (key == RallyLoadout.OnlyCarrier)
            marchCarriers = RallyLoadout.ReadOnlyCarrier(value) ?? marchCarriers;
        else
            base.ParseKey(registry, key, value);
    }

    protected override void WriteContent(JsonData entry)
    {
        entry["units"] = JsonData.NewArray(marchUnits.Select(static one => one.Write()));
        // Left out when empty, unlike "units", which is written even without entries.
        if (marchCarriers.Count > 0)
            entry["carriers"] = JsonData.NewArray(marchCarriers.Select(static carrier => carrier.Write()));
        if (heroPresent)
            entry["heroPresent"] = true;
    }
}
