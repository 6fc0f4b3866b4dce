/*
 * Sends the level tables of structures, research, hero skills, objectives and heroes through one
 * shared test, then adds rules that suit a single kind, such as a hero's speed or a unit's health.
 * Findings go into the Faults passed in, so a fault does not stop the run and one document can be
 * named for several reasons. A null list of molds counts as empty.
 */
namespace Solvane.DesignData.Checks;

/// <summary>Tables of levels begin with the level before the first, have no gap, and rise.</summary>
internal static class LevelCheck
{
    public static void Run(MoldManager molds, Faults faults)
    {
        foreach (StructureMold one in molds.GetMolds<StructureMold>() ?? [])
        {
            Check(one, one.levels, level => level.power, faults);
            faults.AddUnless(one.slot != null, one, "has no plot");
            faults.AddUnless(one.target_production_queue is not { } queue || molds.HasMold<ProductionQueueMold>(queue), one,
                "feeds an unknown queue");
        }
        foreach (ResearchMold one in molds.GetMolds<ResearchMold>() ?? [])
            Check(one, one.levels, level => level.power, faults);
        // Skills and objectives pass null for power, so their tables are tested for length and
        // gaps alone.
        foreach (HeroSkillMold one in molds.GetMolds<HeroSkillMold>() ?? [])
            Check(one, one.levels, null, faults);
        foreach (ObjectiveMold one in molds.GetMolds<ObjectiveMold>() ?? [])
            Check(one, one.levels, null, faults);
        foreach (HeroMold one in molds.GetMolds<HeroMold>() ?? [])
        {
            Check(one, one.levels, level => level.power, faults);
            faults.AddUnless(one.slots is { Length: > 0 }, one, "has no place for gear");
            // Level 0 may stand still. A missing table gives null, which is not true and so is a
            // fault.
            faults.AddUnless(one.levels?.Skip(1).All(level => level.GetSpeed() > 0) == true, one, "cannot march without speed");
        }
        foreach (UnitMold one in molds.GetMolds<UnitMold>() ?? [])
            faults.AddUnless(one.unit_type != null && one.GetHealth() > 0, one, "needs a class and health");
        foreach (ProductionQueueMold one in molds.GetMolds<ProductionQueueMold>() ?? [])
            faults.AddUnless(one.subtype != ProductionQueue.HospitalSubtype || !one.collection, one,
                "healed troops must not wait to be fetched");
    }

    private static void Check<T>(JsonGameMold owner, T?[]? levels, Func<T, long>? power, Faults faults)
        where T : JsonGameMold
    {
        // The index is the level, so a single entry means level 0 alone and fails. Gaps are ruled
        // out first because the power test reads entries without a null check. That test starts at
        // level 1 and wants a strict rise: powers 9, 5, 8 pass, while 0, 5, 5 fail.
        if (levels is not { Length: > 1 } || levels.Contains(null))
            faults.Add(owner, "needs level 0, level 1 and every one above");
        else if (power != null && levels.Skip(1).Zip(levels.Skip(2), (low, high) => power(low!) >= power(high!)).Any(falls => falls))
            faults.Add(owner, "must gain power with each level");
    }
}
