/*
 * Holds what one level of an item requires, costs and gives; Item picks the entry by its Level.
 */
namespace Solvane.GameModel.Data;

public partial class ItemLevel : GameData, IAttributed
{
    [From("requirements")] public readonly List<Requirement> requirements = [];
    [From("costs")] public readonly List<Cost> costs = [];
    [From("attributes")] public readonly List<Attribute> attributes = [];
    [From("stats")] public readonly List<Stat> stats = [];

    IReadOnlyList<Attribute> IAttributed.Attributes => attributes;
}
