/*
 * Holds a drone mission category, whose displayed name comes from GetName.
 */
namespace Solvane.ClientCore.Data;

public partial class DroneMissionCategory : GameData, INameable
{
    [From("name")] public string Name { get; set; } = "";

    public string? GetName() => Name;
}
