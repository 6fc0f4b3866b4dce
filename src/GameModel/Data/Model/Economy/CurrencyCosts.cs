/*
 * Groups costs with requirements; a currency holds a list of such groups.
 */
namespace Solvane.GameModel.Data;

public partial class CurrencyCosts : GameData
{
    [From("requirements")] public readonly List<Requirement> requirements = [];
    [From("costs")] public readonly List<Cost> costs = [];
}
