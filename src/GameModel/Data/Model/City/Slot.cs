/*
 * Holds a quantity under a name, both read from the game data.
 */
namespace Solvane.GameModel.Data;

public partial class Slot : GameData, INameable
{
    [From("name")] public string Name { get; set; } = "";
    [From("quantity")] public int Quantity { get; set; }

    public string? GetName() => Name;
}
