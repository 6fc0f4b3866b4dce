/*
 * Describes an objective and its levels, of which Level selects the current one.
 */
namespace Solvane.ClientCore.Data;

public partial class Objective : GameData, INameable, IPowerContributor
{
    [From("category")] public ObjectiveCategory? Category { get; set; }
    [From("name")] public string Name { get; set; } = "";
    [From("level")] public int Level { get; set; }
    [From("temporary")] public bool Temporary { get; set; }
    [From("levels")] public readonly List<ObjectiveLevel> levels = [];
    [From("priority")] public int Priority { get; set; }

    public string? GetName() => Name;

    /// <summary>
    /// Power comes from the selected level's entry alone, not from a sum over levels; without such
    /// an entry it is 0.
    /// </summary>
    public long GetCurrentPower() => levels.At(Level)?.Power ?? 0;
}
