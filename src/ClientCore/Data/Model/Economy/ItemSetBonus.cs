/*
 * Holds the attributes and stats that one bonus grants.
 */
namespace Solvane.ClientCore.Data;

public partial class ItemSetBonus : GameData
{
    [From("attributes")] public readonly List<Attribute> attributes = [];
    [From("stats")] public readonly List<Stat> stats = [];
}
