/*
 * Describes a mission category by name and quantity, and whether it requires an alliance.
 */
namespace Solvane.GameModel.Data;

public partial class MissionCategory : GameData, INameable
{
    [From("name")] public string Name { get; set; } = "";
    [From("quantity")] public int Quantity { get; set; }
    [From("require_alliance")] public bool RequireAlliance { get; set; }

    public string? GetName() => Name;
}
