/*
 * Turns the order text and the objective documents into lookups by category, counter and chapter,
 * built once in the constructor. Over the ordered list runs one index, completedObjectiveIndex,
 * which marks how far the player's leading run of complete objectives reaches. MoveIndex advances
 * it, and the queries for current and claimable objectives use it to spare requirement checks.
 * Complete means that a level's requirements are met; claimed means that the player's own record
 * has reached that level.
 */
namespace Solvane.GameModel.Session;

/// <summary>
/// The objectives in the order in which players should reach them, with what opens each chapter. The order comes with the program as a flat
/// JSON object of subtypes and levels, in which a subtype may stand several times.
/// </summary>
public sealed class ObjectiveCache : IObjectiveCache
{
    private const string CounterRequirement = "counter";

    private readonly List<PriorityObjective> priorityObjectives = [];
    private readonly Dictionary<string, List<PriorityObjective>> categoryMap = new(StringComparer.Ordinal);
    private readonly Dictionary<string, List<string>> counterMap = new(StringComparer.Ordinal);
    private readonly Dictionary<string, List<PriorityObjective>> openingObjectives = new(StringComparer.Ordinal);

    private readonly bool isInitialised;

    /// <summary>All objectives before this one were complete when somebody last looked.</summary>
    private int completedObjectiveIndex;

    /// <summary>Before the documents are there.</summary>
    public ObjectiveCache()
    {
    }

    public ObjectiveCache(MoldManager moldManager, string order)
    {
        isInitialised = true;
        // FileByCategory goes through this field, so the order must be read first.
        priorityObjectives = ReadOrder(order);
        FileByCategory(moldManager);
        List<ObjectiveMold> all = moldManager.GetMolds<ObjectiveMold>() ?? [];
        FileByCounter(all);
        ChapterObjectives = FindChapters(all, ObjectiveCategoryType.Chapter,
            (mold, requirement) => mold.GetSingleRequirementLevel(requirement));
        MapSequentialObjectives =
            FindChapters(all, ObjectiveCategoryType.MapSequentialChapters, (mold, requirement) => mold.GetRequirementLevel(requirement));
    }

    public IReadOnlyList<ObjectiveMold> ChapterObjectives { get; } = [];

    public IReadOnlyList<ObjectiveMold> MapSequentialObjectives { get; } = [];

    public bool IsInitialised() => isInitialised;

    public void ResetIndex() => completedObjectiveIndex = 0;

    /// <summary>
    /// Checks from the front, so it also notices an objective that is no longer complete. Gives the
    /// first incomplete one, or null without a player or when none is left.
    /// </summary>
    public PriorityObjective? RecalculateIndex() => MoveIndex(from: 0);

    /// <summary>
    /// Starts at the stored index and takes what lies before it as complete, so it never moves the
    /// index back.
    /// </summary>
    public void RecalculateIndexFast() => MoveIndex(completedObjectiveIndex);

    public IReadOnlyList<PriorityObjective>? GetObjectiveCategory(ObjectiveCategoryType categoryType) =>
        GetObjectiveCategory(ObjectiveCategoryTypeConverter.Get(categoryType));

    public IReadOnlyList<PriorityObjective>? GetObjectiveCategory(string? categorySubtype) =>
        categorySubtype == null ? null : categoryMap.GetValueOrDefault(categorySubtype);

    public IReadOnlyList<string>? GetCounterObjectives(string counterSubtype) => counterMap.GetValueOrDefault(counterSubtype);

    /// <summary>The first objective of these categories that is still to do.</summary>
    public PriorityObjective? GetCurrentObjective(params ObjectiveCategoryType[] categories) =>
        priorityObjectives.Skip(completedObjectiveIndex).FirstOrDefault(one =>
            !IsComplete(one) && one.GetObjectiveMold()?.category is { } category
            && categories.Contains(ObjectiveCategoryTypeConverter.Get(category.subtype)));

    /// <summary>Adds what can be claimed, category by category, and then what is still to do. Below 1 the maximum does not count.</summary>
    public void AddFilteredObjectives(List<PriorityObjective> list, ObjectiveCategoryType[] categoryTypes, int maximum)
    {
        // Counts what this call adds; entries that the caller brings do not use up the maximum.
        int added = 0;
        // Two passes over the same entries: the first lets through what is complete and unclaimed,
        // the second also what is incomplete. ContainsObjective keeps the second from repeating
        // the first. It compares subtypes alone, so with levels 1 and 2 of one objective
        // unclaimed, just one of them gets in.
        foreach (bool onlyComplete in new[] { true, false })
        {
            foreach (PriorityObjective objective in categoryTypes.SelectMany(type => GetObjectiveCategory(type) ?? []))
            {
                if (ContainsObjective(list, objective) || IsClaimed(objective) || (onlyComplete && !IsComplete(objective)))
                    continue;
                list.Add(objective);
                if (++added == maximum)
                    return;
            }
        }
    }

    /// <summary>Whether the objective is there, at whatever level.</summary>
    public static bool ContainsObjective(List<PriorityObjective> list, PriorityObjective other) =>
        list.Exists(objective => objective.objectiveSubtype == other.objectiveSubtype);

    public int GetCompletedObjectiveCount() => GetCompletedObjectives().Count;

    /// <summary>What the player can claim.</summary>
    public List<PriorityObjective> GetCompletedObjectives()
    {
        if (Player.GetCurrentPlayer() == null)
            return [];
        // Must come first, since entries before the index are taken as complete below without a
        // check. Those from the index onwards are checked one by one, because a later objective
        // can be complete while an earlier one is not.
        RecalculateIndexFast();
        return [.. priorityObjectives.Where((one, index) => !IsClaimed(one) && (index < completedObjectiveIndex || IsComplete(one)))];
    }

    /// <summary>
    /// Reads token by token, so that a repeated name keeps its entries: {"a":1,"b":1,"a":2} gives a
    /// at 1, b at 1 and a at 2, in that order. The first Read steps over the opening brace, and the
    /// loop ends at the first token that is not a name.
    /// </summary>
    private static List<PriorityObjective> ReadOrder(string order)
    {
        var objectives = new List<PriorityObjective>();
        var reader = new JsonTokenReader(order);
        reader.Read();
        while (reader.Read() && reader.Token == JsonToken.Name)
        {
            string subtype = reader.Text;
            reader.Read();
            // A level that is not an integer becomes 0, which FileByCategory logs and leaves out
            // of the categories.
            objectives.Add(new PriorityObjective(subtype, reader.Token == JsonToken.Int ? (int)reader.Long : 0));
        }

        return objectives;
    }

    /// <summary>
    /// An unknown objective, or a level that its document lacks, counts as incomplete, so MoveIndex
    /// stops there.
    /// </summary>
    private static bool IsComplete(PriorityObjective objective) =>
        objective.GetObjectiveMold()?.GetLevelAt(objective.level) is { } level && RequirementUtils.CheckRequirementsMet(level.requirements);

    /// <summary>
    /// A record at level 2 covers the entries for levels 1 and 2 but not 3. Without a player or a
    /// record the comparison is with null, which gives false.
    /// </summary>
    private static bool IsClaimed(PriorityObjective objective) =>
        Player.GetCurrentPlayer()?.GetObjective(objective.objectiveSubtype)?.Level >= objective.level;

    private PriorityObjective? MoveIndex(int from)
    {
        if (Player.GetCurrentPlayer() == null)
            return null;
        // FindIndex throws on a start beyond the list's end but accepts the end itself, where it
        // finds nothing.
        int index = priorityObjectives.FindIndex(Math.Min(from, priorityObjectives.Count), objective => !IsComplete(objective));
        // With nothing incomplete from here on the index stays where it was;
        // GetCompletedObjectives still finds the rest through IsComplete.
        if (index < 0)
            return null;
        completedObjectiveIndex = index;
        return priorityObjectives[index];
    }

    /// <summary>
    /// An entry that fails one of these tests is missing from categoryMap but stays in
    /// priorityObjectives, so MoveIndex still meets it.
    /// </summary>
    private void FileByCategory(MoldManager moldManager)
    {
        foreach (PriorityObjective objective in priorityObjectives)
        {
            string subtype = objective.objectiveSubtype;
            if (moldManager.FindMold<ObjectiveMold>(subtype) is not { } mold)
                LogUtils.LogError("Missing objective: " + subtype);
            else if (mold.category == null)
                LogUtils.LogError("No category set for objective: " + subtype);
            else if (objective.level == 0)
                LogUtils.LogError("Priority objective level is zero: " + subtype);
            else
                ListOf(categoryMap, mold.category.subtype).Add(objective);
        }
    }

    private void FileByCounter(List<ObjectiveMold> all)
    {
        foreach (ObjectiveMold mold in all)
        {
            // Looks at the first level alone; an objective without one adds nothing.
            foreach (RequirementMold requirement in mold.GetLevelAt(1)?.requirements ?? [])
            {
                if (requirement.subtype != CounterRequirement || requirement.target_subtype == null)
                    continue;
                List<string> objectives = ListOf(counterMap, requirement.target_subtype);
                if (!objectives.Contains(mold.subtype))
                    objectives.Add(mold.subtype);
            }
        }
    }

    private List<ObjectiveMold> FindChapters(
        List<ObjectiveMold> all, ObjectiveCategoryType category, Func<ObjectiveMold, RequirementMold, int> levelFor)
    {
        string subtype = ObjectiveCategoryTypeConverter.Get(category);
        List<ObjectiveMold> chapters = all.FindAll(objective => objective.category?.subtype == subtype);
        foreach (ObjectiveMold chapter in chapters.Where(objective => objective.GetLevelAt(1)?.requirements != null))
        {
            List<PriorityObjective> opening = openingObjectives[chapter.subtype] = [];
            foreach (RequirementMold requirement in chapter.GetLevelAt(1)!.requirements!)
            {
                // A result of levelFor below 1 counts as no match. Among several matches the first
                // in the order of the documents wins, and its level goes into the entry.
                if (all.Find(objective => levelFor(objective, requirement) >= 1) is { } found)
                    opening.Add(new PriorityObjective(found.subtype, levelFor(found, requirement)));
                else
                    LogUtils.LogWarning(
                        $"Not able to get priority objective for: {requirement.subtype}, {requirement.target_subtype}, chapter: {chapter.subtype}");
            }
        }

        return chapters;
    }

    private static List<T> ListOf<T>(Dictionary<string, List<T>> map, string key)
    {
        if (!map.TryGetValue(key, out List<T>? list))
            map[key] = list = [];
        return list;
    }
}
