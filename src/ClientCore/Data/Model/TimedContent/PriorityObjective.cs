namespace Solvane.ClientCore.Data;

/// <summary>A level of an objective, by name: what the lists of recommended objectives are made of.</summary>
public partial class PriorityObjective(string objectiveSubtype, int level)
{
    public readonly string objectiveSubtype = objectiveSubtype;
    public readonly int level = level;

    private ObjectiveMold? objectiveMold;
    private Objective? objective;

    public ObjectiveMold? GetObjectiveMold() => objectiveMold ??= MoldManager.Get()?.GetMold<ObjectiveMold>(objectiveSubtype);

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
