/*
 * Lists the structure levels and researches that would still raise the number of marches.
 * GetCarrierUnlocks hands one list to the gatherers, which append to it, and sorts it at the end.
 * Built structures and molds differ only in where the marches of a level are read; both go through
 * Gather, which asks FindNext for one step after another until it answers -1.
 */
namespace Solvane.Widgets;

/// <summary>What the player still has to reach for more marches at a time.</summary>
public static class CarrierUtils
{
    private const string MarchMaximum = "march_maximum";

    private static readonly string[] researches =
        ["operationsunlockdeploymentslot1", "operationsunlockdeploymentslot2", "operationsunlockdeploymentslot3"];

    /// <summary>What is still to come for the signed-in player, nearest level first.</summary>
    public static List<CarrierUnlock> GetCarrierUnlocks()
    {
        var unlocks = new List<CarrierUnlock>();
        if (Player.GetCurrentPlayer() is not { } player || player.GetHome() is not { } home)
            return unlocks;
        // A home without headquarters makes this throw, whereas a missing airstrip is expected:
        // its mold then supplies the levels.
        GatherStructureCarrierUnlocks(CarrierUnlockType.Headquarters, home.GetStructureByType(StructureType.Headquarters), unlocks);
        if (home.GetStructureByType(StructureType.Airstrip) is { } airstrip)
            GatherStructureCarrierUnlocks(CarrierUnlockType.Airstrip, airstrip, unlocks);
        else
            GatherStructureMoldCarrierUnlocks(CarrierUnlockType.Airstrip, MoldManager.Get()?.GetMold<StructureMold>("airstrip"), unlocks);
        foreach (string research in researches)
            CheckResearch(player, research, unlocks);
        unlocks.Sort(SortComparison);
        return unlocks;
    }

    public static void GatherStructureCarrierUnlocks(CarrierUnlockType type, Structure? structure, List<CarrierUnlock> unlocks)
    {
        if (structure == null)
            throw new NullReferenceException("[structure] should not be null.");
        Gather(type, structure.Level, level => GetNextCarrierUpgradeLevel(structure, level), unlocks);
    }

    public static void GatherStructureMoldCarrierUnlocks(CarrierUnlockType type, StructureMold? structureMold, List<CarrierUnlock> unlocks)
    {
        if (structureMold == null)
            throw new NullReferenceException("[structureMold] should not be null.");
        Gather(type, structureMold.level, level => GetNextCarrierUpgradeLevelMold(structureMold, level), unlocks);
    }

    /// <summary>A research that is done unlocks nothing more; one in progress still does.</summary>
    public static void CheckResearch(Player player, string researchSubtype, List<CarrierUnlock> unlocks)
    {
        // A research that the player has no record of compares as null, which is not above 0, so
        // it counts as still to be done.
        if (player.research.Get(researchSubtype)?.Level > 0)
            return;
        RequirementMold[] requirements = MoldManager.Get()?.GetMold<ResearchMold>(researchSubtype)?.GetLevelAt(1)?.requirements ?? [];
        // Takes the highest structure level that the first research level asks for: structures at
        // 5 and 9 give 9, whatever other requirements say. Without a structure requirement, or
        // without a mold, DefaultIfEmpty makes it 0 instead of letting Max throw.
        int level = requirements.Where(requirement => requirement.subtype == "structure")
            .Select(requirement => requirement.level).DefaultIfEmpty().Max();
        unlocks.Add(new CarrierUnlock(CarrierUnlockType.Research, Math.Max(0, level), researchSubtype));
    }

    /// <summary>The next level that allows more marches than this one; -1 when there is none.</summary>
    public static int GetNextCarrierUpgradeLevel(Structure structure, int level) =>
        FindNext(structure.Level, structure.levels.Count - 1, level, index => structure.levels.At(index)?.stats.Get(MarchMaximum)?.Value);

    /// <inheritdoc cref="GetNextCarrierUpgradeLevel"/>
    public static int GetNextCarrierUpgradeLevelMold(StructureMold structureMold, int level) => FindNext(
        structureMold.level, structureMold.GetStructureMaxLevel(), level,
        index => structureMold.GetLevelAt(index)?.stats.GetMold(MarchMaximum)?.value);

    /// <summary>
    /// Orders by level, then by the enum's values: at equal levels headquarters come before the
    /// airstrip, and that before research. Researches of equal level compare as equal, and
    /// List.Sort promises no order for those.
    /// </summary>
    public static int SortComparison(CarrierUnlock a, CarrierUnlock b) => (a.Level, a.Type).CompareTo((b.Level, b.Type));

    private static void Gather(CarrierUnlockType type, int level, Func<int, int> findNext, List<CarrierUnlock> unlocks)
    {
        // Each level found is the base of the next search. From level 3, with 1 march at levels 3
        // and 4, 2 at 5 to 7 and 3 from 8 on, it adds 5, then 8, and then stops at -1.
        while ((level = findNext(level)) >= 0)
            unlocks.Add(new CarrierUnlock(type, level));
    }

    private static int FindNext(int currentLevel, int maxLevel, int level, Func<int, double?> getMarches)
    {
        if (level < 0 || level > maxLevel)
            return -1;
        // A level without the stat counts as 0 marches, and fractions are cut off, so a rise from
        // 2 to 2.5 is no step.
        int marches = (int)(getMarches(level) ?? 0);
        for (int next = currentLevel; next < maxLevel; next++)
        {
            // Must stay a strict comparison: every level returned allows more marches than the
            // last, which is what ends the loop in Gather.
            if ((int)(getMarches(next) ?? 0) > marches)
                return next;
        }
        return -1;
    }
}
