/*
 * Holds an item set's bonuses, reached through Item's ItemSet property.
 */
namespace Solvane.ClientCore.Data;

public partial class ItemSet : GameData
{
    [From("bonuses")] public readonly List<ItemSetBonus> bonuses = [];
}
