namespace Solvane.GameModel.Data;

[Document("objective", Runtime = typeof(Objective))]
public partial class ObjectiveMold : JsonGameMold, INameable
{
    [Key] public ObjectiveCategoryMold? category;
    [Key] public string? name;
    [Key] public int level;
    [Key] public ObjectiveLevelMold[]? levels;
    [Key] public bool temporary;
    [Key] public int priority;

    /// <summary>The entry of a level; null outside the table.</summary>
    public ObjectiveLevelMold? GetLevelAt(int index) => levels.At(index);

    /// <summary>The level that asks for exactly this one requirement, or -1.</summary>
    public int GetSingleRequirementLevel(string? requirement, string? target, int level, int quantity) =>
        GetLevelAt(1)?.HasSingleRequirement(requirement, target) == true ? FindRequirementLevel(requirement, target, level, quantity) : -1;

    public int GetSingleRequirementLevel(RequirementMold requirement) =>
        GetSingleRequirementLevel(requirement.subtype, requirement.target_subtype, requirement.level, requirement.quantity);

    /// <summary>1 when the first level to reach asks for this requirement among others, or -1.</summary>
    public int GetRequirementLevel(string? requirement, string? target, int level, int quantity) =>
        GetLevelAt(1)?.HasRequirement(requirement, target, level, quantity) == true ? 1 : -1;

    public int GetRequirementLevel(RequirementMold requirement) =>
        GetRequirementLevel(requirement.subtype, requirement.target_subtype, requirement.level, requirement.quantity);

    private int FindRequirementLevel(string? requirement, string? target, int level, int quantity) =>
        Array.FindIndex(levels!, 1, entry => entry?.HasRequirement(requirement, target, level, quantity) == true);

    public string? GetName() => name;
}
