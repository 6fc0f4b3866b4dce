namespace Solvane.GameModel.Session;

/// <summary>The objectives in the order in which players should reach them, found by what they ask for.</summary>
public interface IObjectiveCache
{
    /// <summary>Until then nothing else may be asked.</summary>
    bool IsInitialised();

    /// <summary>Another player may have reached less.</summary>
    void ResetIndex();

    /// <summary>Starts the recommendations over from the first objective that is not complete, which is the answer.</summary>
    PriorityObjective? RecalculateIndex();

    IReadOnlyList<PriorityObjective>? GetObjectiveCategory(ObjectiveCategoryType categoryType);

    /// <summary>The subtypes of the objectives that a counter counts for.</summary>
    IReadOnlyList<string>? GetCounterObjectives(string counterSubtype);
}
