namespace Solvane.GameModel.Data;

/// <summary>A level of an objective, by name: what the lists of recommended objectives are made of.</summary>
public partial class PriorityObjective(string objectiveSubtype, int level) : INameable, IJsonDocument
{
    public readonly string objectiveSubtype = objectiveSubtype;
    public readonly int level = level;

    private ObjectiveMold? objectiveMold;
    private Objective? objective;

    public ObjectiveMold? GetObjectiveMold() => objectiveMold ??= MoldManager.Get()?.GetMold<ObjectiveMold>(objectiveSubtype);

    public string? GetName() => GetObjectiveMold()?.name;

    public string GetDocumentType() => "objective";

    public string GetDocumentSubtype() => objectiveSubtype;

    public ObjectiveLevel? GetObjectiveLevel()
    {
        ObjectiveLevel? entry = GetObjective()?.GetLevelAt(level);
        if (entry == null)
            LogUtils.LogWarning("Objective level not in objective: " + objectiveSubtype);
        return entry;
    }

    /// <summary>The number that is shown as the goal of a level; below 0 without one.</summary>
    public static int GetObjectiveValue(ObjectiveMold objectiveMold, int level)
    {
        if (objectiveMold.GetLevelAt(level) is not { } entry)
        {
            LogUtils.LogWarning($"Null objective level mold for {objectiveMold.subtype} at lv {level}.");
            return -1;
        }
        ObjectiveCategoryType category = ObjectiveCategoryTypeConverter.Get(objectiveMold.category?.subtype);
        // In a sequence the first requirements are the steps before.
        RequirementMold? goal = (entry.requirements ?? [])
            .FirstOrDefault(requirement => category != ObjectiveCategoryType.MapSequential || requirement.subtype != "objective");
        if (goal == null)
            return -1;
        // A hero begins at level 1, so the first level-up makes it 2.
        if (category == ObjectiveCategoryType.Hero)
            return goal.target_subtype == "hero_levelups" ? goal.quantity + 1 : goal.quantity;
        return goal.quantity > 1 ? goal.quantity : goal.level;
    }

    /// <summary>The objective as a player has it who has reached this level.</summary>
    public Objective? GetObjective()
    {
        if (objective == null && GetObjectiveMold() is { } mold)
        {
            objective = (Objective)mold;
            objective.Level = level;
        }
        return objective;
    }
}
