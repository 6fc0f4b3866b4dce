/*
 * Holds a race's name and its NPC flag as plain data.
 */
namespace Solvane.GameModel.Data;

public partial class Race : GameData, INameable
{
    [From("name")] public string Name { get; set; } = "";
    [From("npc_only")] public bool NpcOnly { get; set; }

    public string? GetName() => Name;
}
