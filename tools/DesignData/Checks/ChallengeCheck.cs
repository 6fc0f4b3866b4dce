/*
 * Checks that the brackets of a challenge cover the levels of the headquarters and that the goals
 * within a bracket rise strictly.
 */
namespace Solvane.DesignData.Checks;

/// <summary>Challenges are for everyone, and ask for more with each tier.</summary>
internal static class ChallengeCheck
{
    public static void Run(MoldManager molds, Faults faults)
    {
        // Without a headquarters the highest level is 0, the range is empty and the cover check
        // passes.
        int highest = molds.FindMold<StructureMold>("headquarters")?.GetStructureMaxLevel() ?? 0;
        foreach (ChallengeMold challenge in molds.GetMolds<ChallengeMold>() ?? [])
        {
            ChallengeBracketMold[] brackets = challenge.brackets ?? [];
            // Both bounds are inclusive and overlaps are allowed: 1 to 5 and 7 to 10 fail for
            // level 6.
            faults.AddUnless(
                Enumerable.Range(1, highest)
                    .All(level => Array.Exists(brackets, one => one.min_core_level <= level && level <= one.max_core_level)),
                "challenge_bracket", "leaves out some levels of the headquarters");
            faults.AddUnless(Array.TrueForAll(brackets, Rises), challenge, "its tiers must rise");
        }
    }

    private static bool Rises(ChallengeBracketMold bracket)
    {
        // Compares neighbours: 10, 20, 20 fails, a single tier passes, and none at all fails.
        long[] goals = [.. (bracket.tiers ?? []).Select(tier => tier.points_required)];
        return goals.Length > 0 && goals.Zip(goals.Skip(1), (low, high) => low < high).All(rises => rises);
    }
}
