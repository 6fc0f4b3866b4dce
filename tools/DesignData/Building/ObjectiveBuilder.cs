/*
 * Adds objectives for structures, researches, counters and the calendar, and writes the order in
 * which they are proposed. The Add helper makes an objective with an empty entry 0, and its
 * callers fill the levels from 1 on. WriteOrder gives each objective level a time on a common
 * scale and sorts by it; TimeResearches first moves needed researches ahead of those that need
 * them. Both entry points look up research molds, so these must be on the design beforehand.
 */
namespace Solvane.DesignData.Building;

/// <summary>The long aims, and the order in which the game proposes them.</summary>
internal static class ObjectiveBuilder
{
    private const string Structures = "category1";
    private const string Researches = "category2";
    private const string Calendar = "objective_advent_calendar";
    private const int SecondsPerDay = 24 * 3600;
    /// <summary>
    /// The length of the window in which calendar days can be claimed. It is independent of the
    /// number of rows in the calendar table.
    /// </summary>
    private const int CalendarDays = 28;

    /// <summary>Researches so deep in their tree cost much from their first level on.</summary>
    private const int DearRank = 5;

    /// <summary>Between the times of two aims of which one needs the other.</summary>
    private const double Moment = 0.0001;

    public static void Build(Design design)
    {
        foreach (DesignRow row in design.Tables["objective_category"])
            design.Add<ObjectiveCategoryMold>(row.Name);
        foreach (DesignRow row in InCity(design))
            AddLevels(design, row.Name, Structures, "structure", row.Int("levels"));
        // The number of levels is taken from the finished research mold, not from the table.
        foreach (DesignRow row in design.Tables["research_objective"])
            AddLevels(design, row.Name, Researches, "research", design.Molds.FindMold<ResearchMold>(row.Name)!.GetMaxLevel());
        foreach (DesignRow row in design.Tables["objective"])
            AddGoals(design, row);
        AddCalendar(design);
    }

    /// <summary>Objective and level, the next thing to do first; an objective returns with each of its levels.</summary>
    public static string WriteOrder(Design design)
    {
        // A structure level waits for the first number in the allowed list. For the third row with
        // a first number of 4, levels 1 to 4 fall on 4.02 and level 5 on 5.02. The row's place
        // breaks ties between structures.
        IEnumerable<(double When, string Name, int Level)> structures = InCity(design).SelectMany((row, place) =>
            Enumerable.Range(1, row.Int("levels")).Select(level =>
                (Math.Max(level, int.Parse(row.List("allowed")[0])) + place * 0.01, ObjectiveOf(row.Name), level)));
        IEnumerable<(double When, string Name, int Level)> researches =
            TimeResearches(design).Select(one => (one.Value, ObjectiveOf(one.Key.Name), one.Key.Level));
        // The first row's goals fall on 1.8, 5.8 and 9.8, and the next row's follow 0.1 later,
        // which spreads them among the structures and researches.
        IEnumerable<(double When, string Name, int Level)> goals = design.Tables["objective"].SelectMany((row, place) =>
            row.List("goals").Select((_, index) => (1.8 + index * 4.0 + place * 0.1, row.Name, index + 1)));
        // OrderBy is stable, so levels with equal times keep their rising order. An objective's
        // name is repeated as a key for each level, so a reader that folds the text into a
        // dictionary would lose entries.
        string[] lines = [.. structures.Concat(researches).Concat(goals).OrderBy(one => one.When).Select(one =>
            $"  \"{one.Name}\": {one.Level}")];
        return "{\n" + string.Join(",\n", lines) + "\n}\n";
    }

    /// <summary>When each level of a research is proposed. What it needs comes right before it, so that nobody is sent to a locked one.</summary>
    private static Dictionary<(string Name, int Level), double> TimeResearches(Design design)
    {
        // Times before any shifting: the first row has 3.5 for level 1 and 5.5 for level 2, the
        // second row 4.0 and 6.0.
        Dictionary<(string Name, int Level), double> times = design.Tables["research_objective"].SelectMany((row, place) =>
            Enumerable.Range(1, design.Molds.FindMold<ResearchMold>(row.Name)!.GetMaxLevel()).Select(level =>
                (Key: (row.Name, level), When: 1.5 + place * 0.5 + level * 2))).ToDictionary(one => one.Key, one => one.When);
        // The keys are copied first because Prepare changes the dictionary during the loop.
        foreach ((string name, int level) in times.Keys.ToArray())
            Prepare(name, level);
        return times;

        // Puts the level below and the needed researches ahead of this one. It calls Bring, which
        // calls it again for whatever was moved, so a shift travels down the whole chain. Needs
        // must not form a circle, or the times would sink without end.
        void Prepare(string name, int level)
        {
            double before = times[(name, level)] - Moment;
            if (level > 1)
                Bring(name, level - 1, before);
            foreach (RequirementMold need in design.Molds.FindMold<ResearchMold>(name)!.GetLevelAt(level)!.requirements ?? [])
            {
                if (need.subtype == "research")
                    Bring(need.target_subtype!, need.level, before);
            }
        }

        // Moves a research level to the given time if it stands later. If one at 7.5 needs one at
        // 9, the latter goes to 7.4999, and what that one needs to 7.4998 at the latest.
        void Bring(string name, int level, double before)
        {
            // A needed research, or a level of it, without a time has no objective to propose, so
            // the build stops and names it.
            if (!times.TryGetValue((name, level), out double when))
                throw new DesignException($"research_objective, {name}", "is missing, and another one needs it");
            if (when <= before)
                return;
            // The new time must be stored before Prepare runs, because Prepare reads it to place
            // the needs.
            times[(name, level)] = before;
            Prepare(name, level);
        }
    }

    private static string ObjectiveOf(string target) => "objective_" + target;

    private static IEnumerable<DesignRow> InCity(Design design) => design.Tables["structure"].Where(row => row.Has("allowed"));

    // A level without a reward of its own pays a share of what its target costs.
    private static void AddLevels(Design design, string target, string category, string kind, int levels) =>
        Add(design, ObjectiveOf(target), category, levels, (made, level) =>
        {
            made.requirements = [design.Need(kind, target, level, kind == "structure" ? 1 : 0)];
            // The reward stays unset for dear researches, and for levels that have no
            // first_objective row named after their number.
            if (!IsDear(design, target) && design.Tables["first_objective"].FirstOrDefault(row => row.Name == $"{level}") is { } first)
                made.reward = design.Reward(first, "gives");
        });

    /// <summary>
    /// A structure isn't found in the research table; its rank is then null, the comparison is
    /// false, and it never counts as dear.
    /// </summary>
    private static bool IsDear(Design design, string target) =>
        design.Tables["research"].FirstOrDefault(row => row.Name == target)?.Int("rank") >= DearRank;

    private static void AddGoals(Design design, DesignRow row)
    {
        string[] goals = row.List("goals");
        Add(design, row.Name, row["category"], goals.Length, (made, level) =>
        {
            // Level N asks for the Nth number in the goals list, which is why the index is one
            // lower.
            made.requirements = [design.Need("counter", row["counter"], 0, int.Parse(goals[level - 1]))];
            // Rewards are asked for with the square of the level: 1, 4, 9 and so on.
            made.reward = design.Reward(row, "gives", level * level);
        });
    }

    // Its times are seconds of the season, from 1. The server makes dates of them.
    private static void AddCalendar(Design design)
    {
        DesignRow[] days = [.. design.Tables["calendar"]];
        Add(design, Calendar, "hidden", days.Length, (made, day) =>
        {
            // Day 1 opens at second 1 and day 2 at second 86401. They share one end, second
            // 2419200, so a missed day can still be claimed later.
            made.requirements =
            [
                design.Need("global", "server_time_gte", ((day - 1) * SecondsPerDay) + 1),
                design.Need("global", "server_time_lte", CalendarDays * SecondsPerDay),
            ];
            made.reward = design.Reward(days[day - 1], "gives");
        });
        // Add doesn't hand back the mold, so it is looked up again. This has to follow the call
        // above.
        design.Molds.FindMold<ObjectiveMold>(Calendar)!.temporary = true;
    }

    private static void Add(Design design, string subtype, string category, int levels, Action<ObjectiveLevelMold, int> fill) =>
        design.Add<ObjectiveMold>(subtype, objective =>
        {
            objective.category = design.Part<ObjectiveCategoryMold>(category);
            objective.levels = [design.Part<ObjectiveLevelMold>(), .. Enumerable.Range(1, levels).Select(level =>
                design.Part<ObjectiveLevelMold>(null, made => fill(made, level)))];
        });
}
