/*
 * Names a type of unit and lists the target types for its bonus, weakness and bypass; the lists
 * start empty.
 */
namespace Solvane.ClientCore.Data;

public partial class UnitType : GameData
{
    [From("name")] public string Name { get; set; } = "";
    [From("npc_only")] public bool NpcOnly { get; set; }
    [From("bonus")] public readonly List<TargetUnitType> bonus = [];
    [From("weakness")] public readonly List<TargetUnitType> weakness = [];
    [From("bypass")] public readonly List<TargetUnitType> bypass = [];
}
