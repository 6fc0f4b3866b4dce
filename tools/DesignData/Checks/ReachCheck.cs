/*
 * Simulates a player's progress and reports each document that stops short of its last level. Run
 * turns structures, research, hero skills and units into goals, each with its requirements by
 * level, and Climb raises them until nothing moves. Time and costs play no part; requirements
 * alone decide. The missions tested at the end of Run have nothing to do with the climb.
 */
namespace Solvane.DesignData.Checks;

/// <summary>Lets a player without hurry build, research and learn everything, and names what stays out of reach.</summary>
internal sealed class ReachCheck
{
    /// <summary>
    /// The highest level reached so far, by kind and subtype. What is not in it stands at level 0.
    /// </summary>
    private readonly Dictionary<(string Kind, string Subtype), int> reached = [];

    private ReachCheck()
    {
    }

    public static void Run(MoldManager molds, Faults faults)
    {
        var goals = new List<(string Kind, JsonGameMold Document, RequirementMold[]?[] Levels)>();
        foreach (StructureMold one in molds.GetMolds<StructureMold>() ?? [])
            goals.Add(("structure", one, [.. (one.levels ?? []).Select(level => level.requirements)]));
        foreach (ResearchMold one in molds.GetMolds<ResearchMold>() ?? [])
            goals.Add(("research", one, [.. (one.levels ?? []).Select(level => level.requirements)]));
        foreach (HeroSkillMold one in molds.GetMolds<HeroSkillMold>() ?? [])
            goals.Add(("hero_skill", one, [.. (one.levels ?? []).Select(level => level.requirements)]));
        // A unit has no levels, so it gets an empty level 0 and its requirements as level 1: to
        // unlock it is to reach level 1.
        foreach (UnitMold one in molds.GetMolds<UnitMold>() ?? [])
            goals.Add(("unit", one, [null, one.requirements]));
        new ReachCheck().Climb(goals, faults);
        foreach (MissionMold one in molds.GetMolds<MissionMold>() ?? [])
            faults.AddUnless(one.category?.quantity > 0, one, "no player is offered missions of its category");
    }

    private void Climb(List<(string Kind, JsonGameMold Document, RequirementMold[]?[] Levels)> goals, Faults faults)
    {
        bool climbs = true;
        // A goal rises by one level at most in a pass, and a rise may open the way for goals
        // already passed over, so passes repeat until one changes nothing. This ends, because
        // levels never fall and each table is finite.
        while (climbs)
        {
            climbs = false;
            foreach ((string kind, JsonGameMold document, RequirementMold[]?[] levels) in goals)
            {
                int next = LevelOf(kind, document.subtype) + 1;
                // Stops at the end of the table. A level without requirements is open at once.
                if (next >= levels.Length || !(levels[next] ?? []).All(IsMet))
                    continue;
                reached[(kind, document.subtype)] = next;
                climbs = true;
            }
        }
        foreach ((string kind, JsonGameMold document, RequirementMold[]?[] levels) in goals)
        {
            // First finds an unmet need here, because the climb ended with this very level still
            // closed. The search must therefore come after the loop above.
            int level = LevelOf(kind, document.subtype);
            if (level < levels.Length - 1 && (levels[level + 1] ?? []).First(need => !IsMet(need)) is var need)
                faults.Add(document, $"level {level + 1} is out of reach: it needs {need.subtype} {need.target_subtype} {need.level}");
        }
    }

    /// <summary>
    /// A need of a kind that is not among the goals stays at level 0, so it is met only if it asks
    /// for no more than that.
    /// </summary>
    private bool IsMet(RequirementMold need) => LevelOf(need.subtype, need.target_subtype ?? "") >= need.level;

    private int LevelOf(string kind, string subtype) => reached.GetValueOrDefault((kind, subtype));
}
