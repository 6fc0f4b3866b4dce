/*
 * Describes an objective whose per-level entries sit in an array. GetLevelAt reads it by
 * zero-based index, so 0 gives the first entry and an array of 3 ends at 2.
 */
namespace Solvane.ClientCore.Data;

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

    /// <summary>
    /// Returns the stored string unchanged; it may be null.
    /// </summary>
    public string? GetName() => name;
}
