/*
 * Describes a mission rarity by its name and a whole-number weight.
 */
namespace Solvane.GameModel.Data;

public partial class MissionRarity : GameData, INameable
{
    [From("name")] public string Name { get; set; } = "";
    [From("weight")] public int Weight { get; set; }

    public string? GetName() => Name;
}
