/*
 * Groups costs with the requirements that belong to them.
 */
namespace Solvane.ClientCore.Data;

public partial class ItemCosts : GameData
{
    [From("costs")] public readonly List<Cost> costs = [];
    [From("requirements")] public readonly List<Requirement> requirements = [];
}
