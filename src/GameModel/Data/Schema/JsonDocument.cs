namespace Solvane.GameModel.Data;

/// <summary>The schema of one type key.</summary>
public sealed class JsonDocument(string name, IReadOnlyList<JsonConstraintSet> constraints)
{
    public readonly string name = name;
    public readonly IReadOnlyList<JsonConstraintSet> constraints = constraints;

    public JsonConstraintSet? GetConstraintSet(string? key) => constraints.FirstOrDefault(one => one.key == key);

    /// <summary>The documents that this one may hold, each once; null when there are none.</summary>
    public List<string>? GetDependencies()
    {
        var dependencies = new List<string>();
        foreach (JsonConstraintSet one in constraints)
            one.constraint.GetDependencies(dependencies);
        return dependencies.Count == 0 ? null : dependencies;
    }
}
