/*
 * Holds a single name, which is empty until one is set.
 */
namespace Solvane.GameModel.Data;

public partial class CombatType : GameData
{
    [From("name")] public string Name { get; set; } = "";
}
